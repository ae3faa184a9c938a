// What has to be said before somebody can practise on an island.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/islands/island_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/islands.hpp"
#include "platform/tones.hpp"

// Gathers a card, a way and a duration for one island, shows what they cost and bring, and asks
// the server to start. The card and the way are chosen in other views and come back as events, the
// duration is touched here; each choice is kept in a member and followed by a redraw. The three
// numbers of island, way and duration together name one row of the practice table, from which
// cost, pause and finds are read. start checks the choices and has them confirmed before the
// request goes out.
class DigSetView : public IslandPage {
public:
    void init() override {
        openPage();
        takes(&DigSetView::setData);
        hear(&DigSetView::CardCallBack);
        hear(&DigSetView::setSureCallBack);
        showEffect(*find("plus"), "404808")->setScale(2);
        find("who")->onTap([this] { mgr::ViewMgr().showView(view::DIG_SET_CARD, CardForIsland{card_}); });
        find("way")->onTap([this] { mgr::ViewMgr().showView(view::DIG_CHOOSE, WayChosen{number(), way_, duration_}); });
        for (std::int32_t duration = 1; duration <= durations; ++duration)
            find(text("duration_", duration))->onTap([this, duration] {
                duration_ = duration;
                redrawSoon();
            });
        find("start")->onTap([this] { start(); });
        // The colour of the cost depends on the money held, so it has to follow each change.
        redrawOn<MoneyChanged>();
        // Somebody may be there already, and only the answer was lost.
        askAgain([this] { request(IslandAsk{cache::Player().getRoleId(), number()}); });
    }
    // Carries the island alone; the chosen card, way and duration are not part of it.
    std::any asSeen() const override { return IslandChosen{number()}; }
    void updateUi() override {
        for (std::int32_t duration = 1; duration <= durations; ++duration) {
            Node& box = *find(text("duration_", duration));
            // Each box looks up its own row with the present way, so the hours change when another
            // way is chosen.
            const IslandPracticeRow* row = rowOf(way_, duration);
            box.find<CheckBox>("tick")->setChecked(duration == duration_);
            box.find<Label>("hours")->setText(uiText("DIG_DEC13", {row ? row->time_hour : 0}));
        }
        find<Button>("way")->setTitle(uiTexts("ISLANDS_WAYS")[way_ - 1].text());
        const IslandPracticeRow* row = rowOf(way_, duration_);
        // Without a row the pause, cost and finds drawn before stay in place.
        if (!row) return;
        // Seconds shown as whole minutes: 600 gives 10, and 90 gives 1.
        find<Label>("pause")->setText(uiText("DIG_DEC14", {row->award_diff / 60}));
        // Needs at least one cost in the row. Only the first is shown here, while start names them
        // all.
        showCost(row->cost_money.front());
        showFinds(*row);
    }

private:
    // From colour 7 on, cards bring the things in seven_got and not things of their own.
    static constexpr std::int32_t durations = 3, great = 7;

    void setData(const IslandChosen& chosen) {
        show(chosen.number);
        updateUi();
    }
    void CardCallBack(const CardForIsland& chosen) {
        // Set before the redraw, since showFinds reads the card.
        card_ = chosen.card;
        Node& place = *find("figure");
        // A second choice comes through here too; without this both figures would stand there.
        place.removeChildren();
        place.add<StandingFigure>(card_.mId, card_.propertys, 240)->setPosition({place.size().width / 2, 0});
        find("plus")->setVisible(false);
        find("hint")->setVisible(false);
        updateUi();
    }
    void setSureCallBack(const WayChosen& chosen) {
        way_ = chosen.way;
        updateUi();
    }
    const IslandPracticeRow* rowOf(std::int32_t way, std::int32_t duration) const {
        // Gives null for a combination the table doesn't have, so callers test it.
        return islandTables().practices.find(practiceId(number(), way, duration));
    }

    void showCost(const Cost& cost) {
        find<Image>("money")->setPicture(text("money:", cost.type, "?size=32"));
        auto* amount = find<Label>("cost");
        amount->setText(toText(cost.amount));
        // Having exactly the amount is enough.
        amount->setColor(cache::Fortune().getMoneyByType(cost.type) >= cost.amount ? tone::good : tone::bad);
    }
    // What is certain stands first.
    void showFinds(const IslandPracticeRow& row) {
        auto& list = *find<ListView>("finds");
        // Runs at each redraw, so the list is built from nothing every time.
        list.clear();
        const auto add = [&](const ItemEntry& thing) { showReward(*addCopy(*find("find"), list), thing); };
        // Until a card is chosen only the row's general finds are listed.
        if (const ItemRow* card = card_.mId ? conf::Item().getItemConf(card_.mId) : nullptr) {
            // A card below `great` brings sp_num of the thing named by its dj_id. Without such an
            // id it gets seven_got like the great ones.
            if (card->color < great && card->dj_id) add({card->dj_id, row.sp_num});
            else
                for (const ItemEntry& thing : row.seven_got) add(thing);
        }
        for (const IslandPracticeRow::Find& find : row.items) add({find.id, find.amount});
    }

    void start() {
        const IslandPracticeRow* row = rowOf(way_, duration_);
        // The card is asked for first, so nobody is sent to find money for a practice that can't
        // start yet.
        if (!card_.mId) return G_TipsOfstr(uiText("DIG_DEC15"));
        // The row is tested first, as its costs are read next. If G_BuyAll refuses, the question
        // is never shown.
        if (!row || !G_BuyAll(row->cost_money)) return;
        std::vector<TipsPiece> question{{uiText("GUILD_DEC24"), tone::pale}};
        // Each cost adds a picture and an amount, so two costs make four pieces between the
        // opening words and the hours.
        for (const Cost& cost : row->cost_money) {
            question.push_back({.img = text("money:", cost.type, "?size=30")});
            question.push_back({toText(cost.amount), tone::gold});
        }
        question.insert(question.end(), {{uiText("DIG_DEC16"), tone::pale},
                                         {uiText("DIG_DEC13", {row->time_hour}), tone::gold},
                                         {uiText("DIG_DEC17"), tone::pale}});
        showTips({.pieces = std::move(question),
                  .sure = [ask = IslandPracticeAsk{number(), card_.index, row->id}] { request(ask); },
                  .cancels = true});
    }

    // A mId of 0 means that no card has been chosen yet.
    PackItem card_;
    // Ways and durations count from 1; a 0 would reach before the first name in updateUi.
    std::int32_t way_{1}, duration_{1};
};

VIEW(DIG_SET, DigSetView)
