// The elite bosses: which of them shall it be today?
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/conf/path_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/extras.hpp"
#include "message/rules/vip.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

// Lets the player look through the elite bosses, fight those that are open and buy more attempts.
// Opening the view leads to choose(), which picks a boss, sets how far the list reaches and asks
// for news; the reply comes to updateData(), which draws the boss again. The selected boss ties it
// all together: the list marks it, showBoss() draws it and the challenge button fights it.
constexpr std::int32_t eliteAttempts = 40365;  // among the limits of the VIP levels

class TowerElite : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        // Pointers to the rows are kept for the life of the view, so the table must stay in place
        // that long.
        for (const TowerEliteRow& boss : getTowerEliteConf()) bosses_.push_back(&boss);
        table_ = find<TableView>("bosses");
        table_->setSource({.count = [this] { return shown_; },
                           .fill = [this](Node& cell, std::size_t index) { fill(cell, *bosses_[index]); }});
        find("challenge")->onTap([this] { onChallengeCallBack(); });
        takes(&TowerElite::choose);
        hear(&TowerElite::updateData);
        askAgain([] { proxy::Tower().send_115021(TowerEliteAsk::look); });
    }
    // The tower below counts the fights, too.
    void onCloseSelfView() override {
        closeSelfView();
        request(TowerAsk{});
    }

private:
    // Read from the cache at each call, so that a changed state counts from the next drawing on.
    static std::int32_t openTo() { return cache::Tower().state.bossMaxLevel; }
    const TowerEliteRow& boss() const { return *bosses_[selected_]; }

    // Two further ones can be looked at; the others are still behind their locks.
    void choose(const EliteChosen& chosen) {
        // What follows uses front() and back(), and boss() needs a row as well.
        if (bosses_.empty()) return;
        // A floor named by the caller goes first. Otherwise it is the highest open one, but not
        // below the first boss: with nothing open yet and a first boss on 10, it is 10.
        const std::int32_t floor = chosen.floor > 0 ? chosen.floor : std::max(openTo(), bosses_.front()->pass_level);
        const auto found = std::ranges::find(bosses_, floor, [](const TowerEliteRow* row) { return row->pass_level; });
        // A floor that belongs to no boss falls back to the first of the list.
        selected_ = found == bosses_.end() ? 0 : static_cast<std::size_t>(found - bosses_.begin());
        // The list ends four rows behind the selected one. With 20 bosses and index 3 selected, 8
        // rows are shown; index 5 is the last that can be looked at, and 6 and 7 are locked.
        shown_ = std::min(bosses_.size(), selected_ + 5);
        // Near the end there may be no second boss further on, and then the last one sets the
        // bound.
        seenTo_ = selected_ + 2 < bosses_.size() ? bosses_[selected_ + 2]->pass_level : bosses_.back()->pass_level;
        // The source reads shown_, selected_ and seenTo_ while the rows are filled, so all three
        // must be set before this.
        table_->reload();
        table_->scrollToCell(selected_, 0.5F);
        showBoss();
        proxy::Tower().send_115021(TowerEliteAsk::look);
    }

    void fill(Node& cell, const TowerEliteRow& row) {
        // A row is open, closed but worth a look, or hidden. If the player is open to 30 and may
        // see to 50, then 40 is grey and can be tapped, while 60 has a lock and ignores taps.
        const bool open = row.pass_level <= openTo(), hidden = !open && row.pass_level > seenTo_;
        cell.find<Image>("head")->setPicture(PathMgr::getImageHeadPath(conf::Card().getCard(row.card_id)->icon, 84));
        cell.find<Image>("head")->setFilter(open ? Filter::none : Filter::grey);
        cell.find<Label>("name")->setText(conf::Card().getName(row.card_id));
        cell.find<Label>("condition")->setText(open ? "" : uiText("CLIMB_DESC58", {row.pass_level}));
        cell.find("lock")->setVisible(hidden);
        // Both sides refer to rows of the same table, so equal addresses mean the same boss.
        cell.find("chosen")->setVisible(&row == &boss());
        // The handler keeps the hidden state from the time of filling, but asks for the selected
        // boss at the tap, as that may have changed since.
        cell.onTap([this, &row, hidden] {
            if (hidden || &row == &boss()) return;
            selected_ = static_cast<std::size_t>(std::ranges::find(bosses_, &row) - bosses_.begin());
            // Fills the rows in sight again, which moves the mark from the old boss to the new
            // one.
            table_->refreshVisible();
            showBoss();
        });
    }

    // Keeps the selection and draws only the boss. Calling choose() here would send the same
    // question again after each answer, without end.
    void updateData(const TowerEliteReply& reply) {
        beaten_ = reply.firstAwardInfo;
        showBoss();
    }

    void showBoss() {
        const TowerEliteRow& row = boss();
        // This is where the way back from a boss fight finds the boss to open the view on.
        cache::Tower().cur_eliteId = row.pass_level;
        find<Label>("Text_name")->setText(conf::Card().getName(row.card_id));
        Node& ground = *find("figure");
        // The figure of the boss shown before must go first, or they would stand in one another.
        ground.removeChildren();
        const auto figure = StandingFigure::ofModel(row.card_id, 270);
        figure->setPosition({ground.size().width / 2, 0});
        ground.addChild(figure);
        const auto beaten = beaten_.find(row.pass_level);
        find<Image>("first_money")->setPicture(text("money:", row.money_type, "?size=40"));
        find<Label>("first_amount")->setText(toText(row.first_award.front().amount));
        find("first_done")->setVisible(beaten != beaten_.end() && beaten->second == 1);
        showReward(*find("award"), row.award.front());
        // Should the count fall below zero, 0 is shown.
        find<Label>("Text_attempts")->setText(toText(std::max(0, cache::Tower().eliteFightsLeft())));
        // A boss that can be looked at but is not open yet leaves the button disabled.
        find<Button>("challenge")->setEnabled(row.pass_level <= openTo());
    }

    // --- fights, and more of them ---

    void onChallengeCallBack() {
        if (cache::Tower().eliteFightsLeft() > 0) proxy::Tower().fightElite(boss().pass_level);
        else onAddTimesCallBack();
    }

    void onAddTimesCallBack() {
        // The number of the next purchase, not of those made: after 2 it is 3, which a limit of 3
        // still allows.
        const std::int64_t purchase = cache::Tower().state.bossVipCount + 1;
        const std::int64_t limit = mostOf(Extra::towerElite, cache::Player().getVip());
        if (purchase <= limit) return offerAttempt(purchase, limit);
        // If no VIP level gives more than the player has now, a higher one would not help, and a
        // short tip is enough. Otherwise the dialog below points to the recharge.
        if (limit >= highestVipLimit(eliteAttempts)) return G_TipsOfstr(uiText("CLIMB_DESC61"));
        const Value& texts = uiTexts("CLIMB_DESC62");
        showTips(
            {.pieces = {{texts[0].text(), tone::pale}, {texts[1].text(), tone::gold}, {texts[2].text(), tone::pale}},
             .cancels = true,
             .surestr = uiText("CLIMB_DESC50"),
             .cz = true,
             .title = true});
    }

    // The price depends on which purchase this is, so it is worked out once here and the handler
    // carries the same number that the player reads.
    static void offerAttempt(std::int64_t purchase, std::int64_t limit) {
        const std::int64_t price = priceOf(Extra::towerElite, purchase);
        const Value& texts = uiTexts("CLIMB_DLG_STR")[11];
        showTips({.pieces = {{texts[0].text(), tone::pale},
                             {.img = "money:2?size=28"},
                             {toText(price), tone::gold},
                             {texts[1].text() + texts[2].text(), tone::pale},
                             {toText(purchase), tone::gold},
                             {texts[3].text(), tone::pale},
                             {texts[4].text(), tone::gold},
                             {texts[5].text(), tone::pale},
                             {toText(limit), tone::gold},
                             {texts[6].text(), tone::pale}},
                  .sure =
                      [price] {
                          // Looks at the balance when the player agrees, so diamonds gained while
                          // the question stood open count.
                          const bool enough = cache::Fortune().getMoneyByType(money::diamonds) >= price;
                          if (enough) proxy::Tower().send_115021(TowerEliteAsk::buyAttempt);
                          else askRecharge(uiText("CLIMB_DESC63"));
                      },
                  .cancels = true,
                  .title = true});
    }

    std::vector<const TowerEliteRow*> bosses_;
    TableView* table_{};
    std::size_t selected_{}, shown_{};
    std::int32_t seenTo_{};
    // By pass_level. The value 1 marks the first award as done; a boss that is missing counts as
    // not done.
    std::map<std::int32_t, std::int32_t> beaten_;
};

}  // namespace

VIEW(TOWER_ELITE, TowerElite)
