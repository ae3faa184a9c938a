// Lucky stars: what they give away, the ring, and the luckiest.
#include "game/cache/fortune_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/gates.hpp"
#include "game/common/head_code.hpp"
#include "game/common/item_details.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/lucky_star.hpp"
#include "game/screens/shared.hpp"
#include "game/things/spotlight.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/draw_button.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/star_ring.hpp"
#include "message/lucky_star.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/lucky_star.hpp"

namespace {

// Serves three star events with one page template, whose Star argument supplies the tables,
// settings and message types. The last reply stays in state_; draws, chests and praises are sent
// as requests, and their replies make the page ask for that state again, so counters are not
// reckoned locally. Rankings travel separately and are fetched when their tab is chosen or
// refreshed. Prizes and awards come from the tables and are drawn once, before the server has
// answered.
ACTIVITY(1032, {view::LUCKY_STAR_VIEW, dotFor<LuckyStar1::mark>})
ACTIVITY(1040, {view::LUCKY_STAR_VIEW2, dotFor<LuckyStar2::mark>})
ACTIVITY(1043, {view::LUCKY_STAR_VIEW3, dotFor<LuckyStar3::mark>})

enum Page { about = 1, ring, ranks };

// Star must provide table, event, rules, card and the request and reply types used below. A
// further event also needs its own branch in popup(), or it gets the third event's window.
template <class Star>
class StarView : public ActivityPage {
public:
    void init() override {
        open("LuckyStarView");
        tabs_.addTabs(*this, uiTexts("ACTIVE_LUCK_STAR_TABS"));
        tabs_.setBtnCallBack([this](int page, bool) {
            choose(page);
            return true;
        });
        showPrizes();
        find("rules")->onTap([] { showRules(Star::rules); });
        find("draw_1")->onTap([this] { press(false); });
        find("draw_10")->onTap([this] { press(true); });
        find("king")->onTap([this] { showKing(); });
        find("refresh")->onTap([this] {
            if (isOpen()) refresh();
        });
        find("recharge")->onTap([] { G_GoReCharge(); });
        showIf(!inReview() && !vars().banshu, *find("recharge"));
        tabs_.initClick(about);
        hear<typename Star::Reply>([this](const auto& reply) { keepData(reply); });
        hear<typename Star::DrawReply>([this](const auto& reply) { callback(reply); });
        hear<typename Star::ChestReply>([](const auto& reply) {
            received(reply.itemList);
            request(typename Star::Ask{});
        });
        hear<typename Star::RanksReply>([this](const auto& reply) { setRank(reply.rankList); });
        // The praise reply brings the new ranking with it, so that is drawn at once. The player's
        // own state is asked for too, because praises left and free draws depend on it.
        hear<typename Star::PraiseReply>([this](const auto& reply) {
            setRank(reply.rankList);
            request(typename Star::Ask{});
        });
        // Prices are drawn again when money changes, without waiting for a new state.
        hear<MoneyChanged>([this](const auto&) { showPrices(); });
        ask([this] { refresh(); });
    }

private:
    static std::int64_t rule(std::string_view name) { return setting(Star::table, name).integer(); }

    void refresh() {
        // The ranking is asked for only while its tab is open; choose() fetches it when the player
        // goes there.
        request(typename Star::Ask{});
        if (tabs_.getSelectedIndex() == ranks) request(typename Star::RanksAsk{});
    }
    void choose(int page) {
        for (int one = about; one <= ranks; ++one) find(text("page_", one))->setVisible(one == page);
        if (page == ranks) request(typename Star::RanksAsk{});
    }

    void keepData(const typename Star::Reply& reply) {
        state_ = reply;
        const bool isOver = reply.isShowType == 1;
        // remainTime includes a closing stretch of starShowTime. With starShowTime + 600 left, the
        // page counts 600 seconds and then asks again; the next reply falls into the closing
        // stretch and gets the caption instead.
        if (isOver || reply.remainTime <= starShowTime) lasts(reply.remainTime, uiText("ACTIVE_LUCK_STAR_26"));
        else lasts(reply.remainTime - starShowTime, [] { request(typename Star::Ask{}); });
        showPrices();
        showChestBar();
        const auto write = [this](const char* label, std::int64_t value) {
            find<Label>(label)->setText(toText(value));
        };
        write("luck", reply.luckyValue);
        write("own_luck", reply.luckyValue);
        write("own_praise", reply.popValue);
        // Once the event is over no praises are offered, whatever is left of the allowance.
        write("praises_left", isOver ? 0 : std::max<std::int64_t>(0, rule("praise_limit_time") - reply.praiseTime));
        find<Label>("own_rank")->setText(reply.rank > 0 ? toText(reply.rank) : uiText("NOT_RANKED"));
    }

    // --- what it gives away ---

    void showPrizes() {
        const auto card = static_cast<ItemId>(eventValue(Star::card).integer());
        showInLight(*find("stage"), card);
        find("stage")->onTap([card] { G_openItem(card); });
        showItemName(*find<Label>("card"), card);
        find<Label>("praising")->setText(uiText("ACTIVE_LUCK_STAR_13", {rule("praise_free_count")}));
        find<Label>("least")->setText(uiText("ACTIVE_LUCK_STAR_25", {rule("rank_min_lucky_value")}));
        // The nodes are numbered from 1, hence the increment before use; the counter starts again
        // for the award places below.
        int place = 0;
        for (const StarPrize& prize : starPrizes(Star::table))
            showItem(*find(text("cell_", ++place)), conf::Item().look(prize.item.mId, prize.item.amount));
        ring_.showIn(*find("ring"));
        place = 0;
        // The first entry stands for the whole award, so each award in the table must hold at
        // least one.
        for (const ItemEntries& award : starAwards(Star::table))
            showReward(*find(text("place_", ++place))->find("award"), award.front());
    }

    // --- the ring ---

    void showPrices() {
        const bool isOver = state_.isShowType == 1;
        // Praising adds free draws: 1 from the rules plus 2 earned, less 1 used, leaves 2. The
        // floor at 0 covers a count of used draws above the allowance.
        const std::int64_t free =
            isOver ? 0 : std::max<std::int64_t>(0, rule("free_time") + state_.praiseExFreeTime - state_.freeTime);
        find<Label>("free")->setText(uiText("ACTIVE_LUCK_STAR_5", {free}));
        // A free draw makes the single draw show 0. The tenfold draw keeps its price, since free
        // draws don't count towards it.
        showDrawPrice(*find("draw_1"), free > 0 ? 0 : rule("one_cost_diamond"));
        showDrawPrice(*find("draw_10"), rule("ten_cost_diamond"));
    }
    // This speaks as well as answers: after the event it shows the notice itself, so callers just
    // return on false. Before the first reply it refuses silently.
    bool isOpen() const {
        if (state_.remainTime == 0) return false;  // its word is still under way
        if (state_.isShowType == 0) return true;
        G_TipsOfstr(uiText("ACTIVE_LUCK_STAR_22"));
        return false;
    }
    void press(bool many) {
        if (!isOpen()) return;
        if (closedUntil(rule("lucky_star_level_limit"), "ACTIVE_LUCK_STAR_27")) return;
        request(typename Star::DrawAsk{many});
    }
    // The number of items won, not the button pressed, decides what follows: several are shown at
    // once, while a single one waits for the ring to run.
    void callback(const typename Star::DrawReply& reply) {
        ItemEntries won;
        for (const StarPrizeDrawn& prize : reply.itemList) {
            won.push_back(prize.item);
            // The double mark sits on the drawn record, not on its item, and would be lost if it
            // were not copied over.
            won.back().isDoubleFlag = prize.isDoubleFlag;
        }
        // Asked for before the ring starts, so luck and prices may already be up to date while it
        // turns.
        request(typename Star::Ask{});
        if (won.size() > 1) return received(won);
        // randIndex counts from 0 and the ring from 1, so 0 lands on place 1. It is widened before
        // the addition.
        const std::int64_t place = std::int64_t{reply.randIndex} + 1;
        // runTo returns how long the run takes. The prize is held in the callback and shown after
        // the ring has been stopped on its place.
        watch(ring_.runTo(place), [this, place, won] {
            ring_.stopAt(place);
            received(won);
        });
    }

    // --- its chests ---

    static const ViewName& popup() {
        return Star::event == LuckyStar1::event   ? view::LUCKY_STAR_AWARD
               : Star::event == LuckyStar2::event ? view::LUCKY_STAR_AWARD2
                                                  : view::LUCKY_STAR_AWARD3;
    }
    void showChestBar() {
        ChestBar bar{.reached = state_.luckyValue, .needs = "ACTIVE_LUCK_STAR_8", .popup = popup(), .evenly = true};
        bar.claim = [this](int number) {
            // The bar numbers its chests from 1, the server from 0.
            if (isOpen()) request(typename Star::ChestAsk{number - 1});
        };
        std::int32_t at = 0;
        for (const StarChest& chest : starChests(Star::table)) {
            // The map is keyed by the chest's position from 0. A chest that isn't listed has not
            // been reached; a listed one waits to be claimed if its state is ready, and otherwise
            // counts as taken.
            const auto state = state_.treasureStateList.find(at++);
            const bool isReached = state != state_.treasureStateList.end(),
                       waits = isReached && state->second == Star::Reply::ready;
            bar.chests.push_back({chest.luck, chest.items, isReached && !waits, waits});
            // Overwritten on each turn, so the last chest's luck becomes the full length of the
            // bar.
            bar.full = chest.luck;
        }
        showChests(*find("chests"), bar);
    }

    // --- the luckiest ---

    void setRank(const std::vector<StarLeader>& leaders) {
        // Cleared first, so that a ranking without a marked leader doesn't keep the previous name.
        king_.clear();
        // The award table sets the number of places, not the ranking. With 3 awards and 2 leaders
        // the third place is filled from an empty StarLeader and drawn as vacant.
        for (std::size_t at = 0; at < starAwards(Star::table).size(); ++at) {
            Node& place = *find(text("place_", at + 1));
            // The figure is added anew below; without this an update would stack a second one on
            // the first.
            place.find("figure")->removeChildren();
            const StarLeader leader = at < leaders.size() ? leaders[at] : StarLeader{};
            const bool isThere = !leader.playerName.empty();
            const std::int64_t head = headByName(leader.playerName, leader.sex);
            if (isThere) place.find("figure")->addChild(StandingFigure::ofPlayer(head, 190));
            place.find<Label>("name")->setText(isThere ? leader.playerName : uiText("ACTIVE_LUCK_STAR_24"));
            place.find<Label>("value")->setText(toText(leader.luckValue));
            place.find<Label>("praises")->setText(toText(leader.popValue));
            place.find("crown")->setVisible(leader.isPopKing == 1);
            if (leader.isPopKing == 1) king_ = leader.playerName;
            auto* praise = place.find<Button>("praise");
            praise->setEnabled(isThere);
            // The role id is copied because leader lives for one turn of the loop, while the tap
            // comes much later.
            praise->onTap([this, praise, who = leader.roleId] { applaud(*praise, who); });
        }
    }
    void applaud(Node& praise, Id64 who) {
        constexpr const char* hearts = "404858";
        if (!isOpen()) return;
        // Uses the count from the last state, so a spent allowance is answered here without a
        // request.
        if (state_.praiseTime >= rule("praise_limit_time")) return G_TipsOfstr(uiText("ACTIVE_TEXT68"));
        Node& air = *praise.find("applause");
        // A second tap replaces the hearts still in the air instead of piling more on top.
        air.removeChildren();
        Armature* applause = showEffect(air, hearts);
        // Rising and fading run side by side for one second, then the effect takes itself off the
        // page.
        applause->run(
            action::sequence(action::spawn(action::moveBy(1, {0, 100}), action::fadeOut(1)), action::removeSelf()));
        request(typename Star::PraiseAsk{who});
    }
    void showKing() {
        // The name falls back to a set text until a ranking with a marked leader has come. The
        // chest window is reused here, without a chest to claim.
        const std::string name = king_.empty() ? uiText("ACTIVE_LUCK_STAR_24") : king_;
        mgr::ViewMgr().showView(
            popup(), ChestSeen{.items = popularityAward(Star::table), .needs = uiText("ACTIVE_LUCK_STAR_12", {name})});
    }

    typename Star::Reply state_;
    std::string king_;
    PageButton tabs_;
    StarRing ring_;
};

using LuckyStarView = StarView<LuckyStar1>;
using LuckyStarView2 = StarView<LuckyStar2>;
using LuckyStarView3 = StarView<LuckyStar3>;

}  // namespace

VIEW(LUCKY_STAR_VIEW, LuckyStarView)
VIEW(LUCKY_STAR_VIEW2, LuckyStarView2)
VIEW(LUCKY_STAR_VIEW3, LuckyStarView3)
