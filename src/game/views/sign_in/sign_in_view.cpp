// The calendar: thirty pages, and a lamp for each day on which the player was here.
#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/got_items.hpp"
#include "game/common/item_details.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/sign_in.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/player.hpp"
#include "message/rules/sign_in.hpp"
#include "platform/calendar.hpp"
#include "platform/tones.hpp"

// Shows the sign-in calendar and claims its gifts. Each SignInReply goes through dataChanged(),
// which stores it in page_ and redraws the days, the streak gift and the spoken words from it. A
// claim changes nothing here by itself: its reply or refusal sends another SignInAsk, and the page
// that answers brings the new state. If that page shows the gift of the day as newly taken,
// isJustLit_ is set, and the lamp rises when GotItemsConfirmed is heard. shownAt_ is zero until
// the first page has come.
class SignInView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        showEffect(*find("sky"), "404872");
        constexpr ItemId lampChild = 231002001;
        find("child")->add<StandingFigure>(lampChild, PropertyMap(), 150);
        words_ = find("words")->add<SpeechBubble>(400.0F);
        find("btn_login_get")->onTap([] { request(SignInClaimAsk{SignInClaimAsk::ofStreak}); });
        // The page that the view is opened with and those heard later share one handler.
        takes(&SignInView::dataChanged);
        hear(&SignInView::dataChanged);
        hear<SignInClaimReply>([](const auto&) { request(SignInAsk{}); });
        // After a refusal the page on show may be out of date, so it is asked for again too.
        hear<Refused<SignInClaimReply>>([](const auto&) { request(SignInAsk{}); });
        hear<GotItemsConfirmed>([this](const auto&) { letLampRise(); });
        askAgain([] { request(SignInAsk{}); });
        hear<SecondPassed>([this](const SecondPassed& time) { updateTime(time.serverTime); });
        hear<PropertyChanged>([this](const PropertyChanged& change) {
            // A higher VIP level can open second helpings on days gone by.
            if (change.id == property_index::VIPLV) request(SignInAsk{});
        });
    }

    void onCloseSelfView() override { G_mainView(); }

private:
    static std::int32_t vip() { return cache::Player().getVip(); }

    void dataChanged(const SignInReply& page) {
        // Runs for the first page only, so the days do not pop in again after each claim.
        if (shownAt_ == 0) popIn();
        // Compares the old page with the new one, so it has to come before shownAt_ and page_ are
        // overwritten. A view opened on a day already claimed sends up no lamp.
        isJustLit_ = shownAt_ != 0 && page_.awardState != page.awardState && page.awardState == SignInReply::taken;
        shownAt_ = cache::Player().getSeverTime();
        page_ = page;
        // With thirty pages, day 31 becomes page 1 and day 60 page 30. It is taken off once, so
        // currDay must not pass twice the number of pages.
        if (const auto pages = static_cast<std::int32_t>(signInDays().size()); page_.currDay > pages)
            page_.currDay -= pages;  // it has begun anew
        updateUi();
    }

    void updateUi() override {
        for (const SignInRow& row : signInDays()) setItemData(*find(text("day_", row.id)), row);
        const SignInStreakRow& streak = signInStreak(page_);
        showRewards(*find("streak_items"), streak.award);
        find<Label>("text_curr")->setText(uiText("SIGNIN_TEXT1", {streak.id}));
        find<Label>("text_login_get")->setText(uiText("SIGNIN_TEXT3", {page_.seqDay, streak.id}));
        find<Button>("btn_login_get")->setEnabled(streakGiftWaits(page_));
        const bool waits = page_.awardState != SignInReply::taken;
        words_->sayInTurn(uiTexts(waits ? "SIGNIN_SAYS_WAITING" : "SIGNIN_SAYS_LIT"), 5);
    }

    void popIn() {
        // The wait grows from day to day, which makes a wave: the first starts after 0.015
        // seconds, the thirtieth after 0.45.
        for (float wait = 0; const auto& cell : find("days")->children()) {
            cell->setScale(0.1F);
            cell->run(action::sequence(action::delay(wait += 0.015F), action::scaleTo(0.2F, 1, action::backOut)));
        }
    }

    // --- a page ---

    bool isToday(const SignInRow& row) const {
        // Once its gift is taken, the current day no longer counts as today but as over.
        return row.id == page_.currDay && page_.awardState != SignInReply::taken;
    }
    // On day 5, days 1 to 4 are over before the claim and days 1 to 5 after it.
    bool isOver(const SignInRow& row) const { return row.id <= page_.currDay && !isToday(row); }
    // Its second helping is still there, whatever VIP level that takes.
    bool isHalfLeft(const SignInRow& row) const {
        // isOver() keeps the current day out until its first helping is taken, even if the list
        // names it already.
        return std::ranges::count(page_.vipNotGetAwardList, row.id) > 0 && isOver(row);
    }

    bool isLit(const SignInRow& row) const { return isOver(row) && !isHalfLeft(row); }

    void setItemData(Node& cell, const SignInRow& row) {
        // A past day with a second helping for VIP 2 shines for a player at VIP 2 and is dark at
        // VIP 1. A day to come is neither.
        const bool shines = isToday(row) || (isHalfLeft(row) && row.vip_lvl <= vip()), dark = isOver(row) && !shines;
        cell.find<Image>("page")->setPicture(shines ? "theme:page-on" : dark ? "theme:page-off" : "theme:page");
        cell.find<Label>("number")->setText(toText(row.id));
        const bool doubles = row.vip_lvl > 0 && !isLit(row) && !inReview();
        cell.find<Label>("vip")->setText(doubles ? uiText("SIGNIN_TEXT4", {row.vip_lvl}) : "");
        const ItemEntry& award = row.awards.front();
        cell.find<Label>("amount")->setText(award.amount > 1 ? G_transFormMoney_w(award.amount) : "");
        ItemLook look = conf::Item().look(award.mId);
        look.grey = dark;
        // The picture gets the same handler as the cell, so a tap does the same wherever it lands.
        showItem(*cell.find("thing"), look, [this, &row] { getReWard(row); });
        cell.onTap([this, &row] { getReWard(row); });
        cell.find("lamp")->setVisible(isLit(row) && !inReview());
        cell.find("half")->setVisible(isHalfLeft(row) && !inReview());
        // The cells stay from one update to the next. Without this, each update would add another
        // light, and a claimed day would keep its own.
        cell.find("light")->removeChildren();
        if (isToday(row)) showEffect(*cell.find("light"), "404847");
    }

    // The order decides: a day to come shows its item, a gift that can be had is claimed, and a
    // second helping beyond the player's level offers a way to recharge. Other past days show
    // their item, but while inReview() holds, past days with nothing to claim do nothing.
    void getReWard(const SignInRow& row) {
        if (row.id > page_.currDay) return G_openItem(row.awards.front().mId);
        if (isToday(row) || (isHalfLeft(row) && row.vip_lvl <= vip()))
            return request(SignInClaimAsk{SignInClaimAsk::ofDay, row.id});
        if (inReview()) return;
        if (isHalfLeft(row)) tips(row.vip_lvl);
        else G_openItem(row.awards.front().mId);
    }

    static void tips(std::int32_t level) {
        showTips({.pieces = {{uiText("SIGNIN_TEXT6"), tone::white},
                             {uiText("SIGNIN_TEXT7"), tone::white},
                             {text("VIP", level), tone::marked},
                             {uiText("SIGNIN_TEXT8"), tone::white}},
                  .sure = G_GoReCharge,
                  .cancels = true});
    }

    // Once the player has seen what he got, the lamp of today joins those above the bay.
    void letLampRise() {
        // The event is heard without a look at what was received, so the flag decides. Clearing it
        // as it is read lets one claim send up one lamp.
        if (!std::exchange(isJustLit_, false)) return;
        auto* lamp = add<Image>("light:ember/lantern");
        // The box of the day is in world coordinates, but the lamp is a child of this view.
        const Point from = toOwn(find(text("day_", page_.currDay))->worldBox().centre());
        lamp->setPosition(from);
        lamp->setScale(0.3F);
        // It swells for 0.4 seconds, then moves and shrinks together for 2.6, ending 60 above the
        // top edge before it is removed.
        lamp->run(
            action::sequence(action::scaleTo(0.4F, 1.2F, action::backOut),
                             action::spawn(action::moveTo(2.6F, {from.x + 40, size().height + 60}, action::sineIn),
                                           action::scaleTo(2.6F, 0.7F)),
                             action::removeSelf()));
    }

    // --- midnight ---

    void updateTime(std::int64_t now) {
        if (shownAt_ == 0 || sameDay(shownAt_, now)) return;
        // Set before the answer arrives; otherwise every second until then would send another ask.
        shownAt_ = now;
        request(SignInAsk{});
    }

    SignInReply page_;
    std::int64_t shownAt_{};
    bool isJustLit_{};
    SpeechBubble* words_{};
};

VIEW(SINGNIN, SignInView)
ENTRANCE(SINGNIN, {.ask = [](int) { request(SignInAsk{.opens = true}); }})
