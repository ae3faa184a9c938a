// The stairs out of the sea: five fights decide whether the player goes a step up or down.
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/duels.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/parts.hpp"
#include "message/duel_ladder.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/vip.hpp"

namespace {

using namespace duel_ladder;

// Shows the player's figure on a flight of steps, with the results of the running series, and lets
// him fight or buy more fights. ladder_ holds the last state: setData replaces it whole, while a
// fight's reply patches it in serverCallBack. When a series is full, endSeries moves the figure
// and asks for the ladder anew after a pause; otherwise the ask goes out at once. Between replies,
// regain counts the fights up second by second. Until the first reply roleDw is zero, and fight,
// buy and regain do nothing.
UNOPENED(CROSS_WAR_MAIN)

// On room/duel-stairs.png, see `spots` of its maker.
struct Spot {
    Point at;
    float scale;
};
// One landing for each step, from the lowest up; the scale shrinks from 0.93 to 0.6, so the figure
// looks farther away the higher he stands.
constexpr Spot landings[steps] = {{{186, 63}, 0.93F},  {{440, 152}, 0.88F}, {{212, 231}, 0.83F}, {{418, 301}, 0.79F},
                                  {{232, 365}, 0.75F}, {{399, 422}, 0.71F}, {{249, 474}, 0.68F}, {{384, 522}, 0.65F},
                                  {{263, 566}, 0.62F}, {{371, 606}, 0.6F}};

// Steps count from 1 and the array from 0: step 3 gives landings[2], at 212, 231 with scale 0.83.
// A step out of range is drawn on the nearest end instead of reading past the array.
const Spot& spotOf(std::int32_t step) { return landings[std::clamp(step, 1, steps) - 1]; }
std::string nameOf(std::int32_t step) {
    return uiTexts("LADDER_STEPS")[static_cast<std::size_t>(std::clamp(step, 1, steps) - 1)].text();
}

class CrossWarMainView : public BaseView {
public:
    void init() override {
        constexpr int width = 150;
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        climber_ = find("climber");
        climber_->addChild(StandingFigure::ofPlayer(cache::Player().getHead(), width));
        find("fight")->onTap([this] { fight(); });
        find("buy")->onTap([this] { buy(); });
        find("altar")->onTap([] { mgr::ViewMgr().showView(view::CROSS_WAR_XIN); });
        find("shop")->onTap([] { mgr::ViewMgr().showView(view::CROSS_SHOP_SH); });
        find("season")->onTap([] { mgr::ViewMgr().showView(view::CROSS_WIN_WAR); });
        hear(&CrossWarMainView::setData);
        hear(&CrossWarMainView::serverCallBack);
        // The reply to a purchase is not counted in here; the whole ladder is asked for again.
        hear<BuyCountReply>([](const auto&) { request(DuelLadderAsk{}); });
        hear<MoneyChanged>([this](const auto&) { updateSh(); });
        hear<PropertyChanged>([this](const PropertyChanged& change) {
            if (change.id != property_index::READND_CROSS_COUNT) return;
            // Kept in ladder_ as well as on the label, because regain starts from ladder_ and
            // would otherwise write the old count back a second later.
            ladder_.figthCount = static_cast<std::int32_t>(change.now);
            find<Label>("fights")->setText(toText(change.now));
        });
        hear<SecondPassed>([this](const SecondPassed& time) { regain(time.elapsed); });
        updateSh();
        ask(DuelLadderAsk{});
    }

private:
    void setData(const DuelLadderReply& ladder) {
        // Compared before ladder_ is overwritten. After a series serverCallBack has already stored
        // the new step, so the ladder asked for by endSeries doesn't make him jump.
        if (ladder_.roleDw != ladder.roleDw) stand(ladder.roleDw, 0);
        ladder_ = ladder;
        show();
        // No time passes here; the call only brings the count and the line about the next fight up
        // to date.
        regain(0);
        countDown(*find<Label>("time"),
                  {.seconds = ladder_.nextTime, .over = [] { request(DuelLadderAsk{}); }, .write = G_getLeftTimeStr});
    }
    void updateSh() { find<Label>("souls")->setText(toText(cache::Fortune().getMoneyByType(money::warCoins))); }

    void show() {
        find<Label>("step")->setText(uiText("LADDER_STEP", {ladder_.roleDw, nameOf(ladder_.roleDw)}));
        find<Label>("points")->setText(toText(ladder_.pointShu));
        find<Label>("rate")->setText(text(ladder_.winRate, "%"));
        find<Label>("fights")->setText(toText(ladder_.figthCount));
        for (const auto& [slot, result] : ladder_.djs)
            if (Node* pip = seekPip(slot))
                pip->find<Image>("result")->setPicture(result == won    ? "word:胜?look=gold&size=32"
                                                       : result == lost ? "word:负?look=grey&size=32"
                                                                        : "");
    }
    // Fights come back up to what his VIP level allows.
    void regain(std::int64_t elapsed) {
        if (!ladder_.roleDw) return;
        // Built anew each second from ladder_, and count and countdown are written back below, so
        // ladder_ carries the state from one second to the next.
        Regeneration fights{ladder_.figthCount, vipLimit(cache::Player().getVip(), fightsBack),
                            ladder_.nextFightCountTime, constant("cross_time_back").integer()};
        fights.pass(elapsed);
        ladder_.figthCount = static_cast<std::int32_t>(fights.count);
        ladder_.nextFightCountTime = fights.countdown;
        find<Label>("fights")->setText(toText(fights.count));
        const bool isFull = fights.count >= fights.cap;
        showText(*this, "next", isFull ? "" : uiText("DUEL_NEXT", {formatNumberToTimeString(fights.countdown)}));
    }
    // A slot outside 1 to series has no pip; show skips it when this gives null.
    Node* seekPip(std::int32_t slot) { return slot >= 1 && slot <= series ? find(text("pip_", slot)) : nullptr; }

    // He walks to where he belongs now.
    void stand(std::int32_t step, float seconds) {
        const Spot& spot = spotOf(step);
        // A walk still under way would go on moving him away from the new place.
        climber_->stopActions();
        if (seconds == 0) {
            climber_->setPosition(spot.at);
            climber_->setScale(spot.scale);
        } else {
            climber_->run(action::spawn(action::moveTo(seconds, spot.at), action::scaleTo(seconds, spot.scale)));
        }
    }

    // --- fights ---

    void fight() {
        if (!ladder_.roleDw) return;
        // Without a fight left, the button offers to buy one instead.
        if (ladder_.figthCount < 1) return buy();
        request(DuelLadderFightAsk{});
    }
    void buy() {
        if (!ladder_.roleDw) return;
        if (inReview()) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
        const ItemRow* invitation = conf::Item().getItemConf(invitations[0]);
        // What one purchase brings is read from the item's exp. It is held at 1 or more, because
        // the next line divides by it.
        const std::int32_t each = invitation ? std::max(1, invitation->exp) : 1;
        // canBuyCount counts fights, not purchases: with 5 fights to a purchase, 10 still to buy
        // and 4 purchases allowed, 4 - 10 / 5 = 2 have been made.
        const std::int64_t bought = mostOf(Extra::ladder, cache::Player().getVip()) - ladder_.canBuyCount / each;
        offerAttempt(
            Extra::ladder, bought,
            [each] {
                request(BuyCountAsk{property_index::READND_CROSS_COUNT, each});
            },
            each, "COPY_5_0");
    }

    void serverCallBack(const DuelLadderFightReply& fought) {
        const bool hasWon = fought.fightReport.start > 0;
        G_TipsOfstr(uiText(hasWon ? "LADDER_WON" : "LADDER_LOST", {fought.shVal}));
        // A finished series stays on show until the ladder asked for by endSeries arrives. If
        // another fight is answered before that, its result needs an open slot, so all are opened
        // again first.
        if (isSeriesOver())  // he goes on before the last one was cleared away
            for (auto& [slot, result] : ladder_.djs) result = open;
        // The first slot still open takes the result, so the order of djs is the order of the
        // fights.
        const auto slot = std::ranges::find(ladder_.djs, open, [](const auto& one) { return one.second; });
        if (slot != ladder_.djs.end()) slot->second = hasWon ? won : lost;
        // The old step is kept for endSeries, which tells from it whether he went up or down. Here
        // and below, a value the reply leaves out stays as it was.
        const std::int32_t before = std::exchange(ladder_.roleDw, fought.roleDw.value_or(ladder_.roleDw));
        ladder_.shenhuen += fought.shVal;
        ladder_.figthCount = fought.pwCount.value_or(ladder_.figthCount);
        ladder_.pointShu = fought.pointShu.value_or(ladder_.pointShu);
        ladder_.winRate = fought.winRate.value_or(ladder_.winRate);
        show();
        // Asked after the result has been entered, so the fight that fills the last slot ends the
        // series at once.
        if (isSeriesOver()) endSeries(before);
        else mgr::NetMgr().send(DuelLadderAsk{});  // when the next fight comes back
    }
    bool isSeriesOver() const {
        // Over means that no slot is open, which also holds for an empty djs.
        return std::ranges::none_of(ladder_.djs, [](const auto& one) { return one.second == open; });
    }
    void endSeries(std::int32_t before) {
        constexpr float walk = 0.9F;
        constexpr double toRead = 1.6;
        const std::int32_t now = ladder_.roleDw;
        // The walk takes 0.9 seconds and the message comes after 1.6, so he has arrived before it
        // is read and before the new ladder is asked for.
        stand(now, walk);
        if (now > before) showEffect(*climber_, "404837");
        later_ = after(toRead, [before, now] {
            G_TipsOfstr(uiText(now > before   ? "LADDER_UP"
                               : now < before ? "LADDER_DOWN"
                                              : "LADDER_SAME",
                               {nameOf(now)}));
            request(DuelLadderAsk{});
        });
    }

    DuelLadderReply ladder_;
    Node* climber_{};
    Timer later_;
};

VIEW(CROSS_WAR_MAIN, CrossWarMainView)

}  // namespace
