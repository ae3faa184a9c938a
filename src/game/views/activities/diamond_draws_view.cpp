// A ladder of draws: two digits roll, and that many times the diamonds come back.
#include "game/common/got_items.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/diamond_draws.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/draw_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rolling_digits.hpp"
#include "message/diamond_draws.hpp"
#include "message/item_kinds.hpp"
#include "message/tables.hpp"
#include "platform/tones.hpp"

namespace {

using property_index::ATT_40791;

ACTIVITY(1038, {view::ACTIVE_LUCKY_VIEW, dotFor<ATT_40791>})

std::string timesOf(std::int32_t multiple) { return text(multiple / 100, ".", multiple / 10 % 10); }

// Makes an entry to show as won; the second text, if given, tells where the diamonds came from.
ItemEntry diamonds(std::int64_t amount, std::string why = "") {
    ItemEntry entry{.mId = item_id::DIAMONDS, .amount = amount};
    entry.desc = std::move(why);
    return entry;
}

// An update may bring more draws than we know of.
const DiamondDrawRow& drawAt(const Table<DiamondDrawRow>& ladder, std::int32_t count) {
    // Static, so that the reference returned stays valid after the call. Its vipExType is the
    // factor used for the VIP part in the records.
    static const DiamondDrawRow unknown{.vipExType = 2};
    const DiamondDrawRow* row = ladder.find(count);
    return row ? *row : unknown;
}

// A draw passes through askFirst, which checks the price and asks the player, then draw, which
// starts the digits and sends the request, and setSvrData, which stops them at the result. A
// refusal or a fresh state also ends the rolling.
class ActiveLuckyView : public ActivityPage {
public:
    void init() override {
        open("ActiveLuckyView");
        digits_.showIn(*find("digits"));
        find("draw")->onTap([this] { askFirst(); });
        // The count is read at the tap, so the records are asked for with the number of draws
        // known by then.
        find("Button_record")->onTap([this] {
            mgr::ViewMgr().showView(view::ACTIVE_LUCKY_RECORD_VIEW, DiamondRecordsAsk{.count = count_});
        });
        hear(&ActiveLuckyView::setData);
        hear(&ActiveLuckyView::setSvrData);
        // The digits have been rolling since the request went out, and no result will stop them
        // now. The state is asked for again, as the refusal may mean that what is shown is out of
        // date.
        hear<Refused<DiamondDrawReply>>([this](const auto&) {
            digits_.show(0);
            request(DiamondDrawsAsk{});
        });
        hear<PropertyChanged>([this](const PropertyChanged&) { setRedPoint(); });
        setRedPoint();
        ask(DiamondDrawsAsk{});
    }

private:
    // A count of 1 leaves the button without a mark; it takes 2 or more.
    void setRedPoint() { setBadge(*find("Button_record"), countOf<ATT_40791>() >= 2 ? -1 : 0); }

    // Also after a draw whose answer was lost: its record tells what came.
    void setData(const DiamondDrawsReply& reply) {
        // Ends any rolling. setSvrData calls showLadder directly and so avoids this, because there
        // the digits must go on to their result.
        digits_.show(0);
        showLadder(reply);
    }
    // Draws the steps, the price and the waiting time for a number of draws made. Rows are looked
    // up by count, so their ids have to run from 1 without gaps.
    void showLadder(const DiamondDrawsReply& reply) {
        // Keeps the count within the ladder: with 8 rows, a reply of 9 becomes 8. The lookup of
        // the last row below depends on it.
        count_ = std::clamp<std::int32_t>(reply.count, 0, static_cast<std::int32_t>(ladder_.size()));
        for (const DiamondDrawRow& row : ladder_) {
            Node& step = *find(text("step_", row.id));
            // The highest multiple a step can bring. The list of chances must not be empty, as the
            // result is used unchecked.
            const auto best = std::ranges::max_element(row.ratio, {}, &DiamondDrawRow::Chance::multiple);
            step.find<Label>("price")->setText(toText(row.costDiamond));
            step.find<Label>("most")->setText(uiText("ACTIVE_LUCKY_STEP", {timesOf(best->multiple)}));
            // After 2 draws, steps 1 and 2 are marked done and lose their price, and step 3 is lit
            // as the next.
            step.find("done")->setVisible(row.id <= count_);
            step.find("cost")->setVisible(row.id > count_);
            dynamic_cast<Image&>(step).setPicture(row.id == count_ + 1 ? "theme:row-on" : "theme:row");
        }
        // Null once the ladder is finished. The button then keeps the price of the last step, but
        // is disabled.
        const DiamondDrawRow* next = ladder_.find(count_ + 1);
        showDrawPrice(*find("draw"), ladder_.find(next ? next->id : count_)->costDiamond);
        find<Button>("draw")->setEnabled(next && reply.coolDownTime <= 0);

        auto* time = find<Label>("time");
        // A countdown from an earlier reply writes into this same label, so it has to stop before
        // a new one starts or a fixed text is set.
        stopCountDown(*time);
        // The end of the wait does not enable the button by itself: it asks for the state, and the
        // reply does.
        if (next && reply.coolDownTime > 0)
            countDown(
                *time,
                {.seconds = reply.coolDownTime,
                 .over = [] { request(DiamondDrawsAsk{}); },
                 .write = [](auto left) { return uiText("ACTIVE_LUCKY_TIME", {formatNumberToTimeString(left)}); }});
        else time->setText(uiText(next ? "ACTIVE_LUCKY_READY" : "ACTIVE_LUCKY_NOT"));
    }

    // Needs a next step, which holds because the button is enabled just when there is one. Nothing
    // is sent yet: if the price can be met, the player is asked first.
    void askFirst() {
        const std::int64_t price = ladder_.find(count_ + 1)->costDiamond;
        if (!G_BuyAnything(money::diamonds, price)) return;
        // The text comes in two parts, which stand around the picture and the price.
        const Value& words = uiTexts("ACTIVE_LUCKY_GET");
        showTips({.pieces = {{words[0].text() + " ", tone::plain},
                             {.img = "money:2?size=30"},
                             {text(" ", price, " "), tone::gold},
                             {words[1].text(), tone::plain}},
                  .sure = whileOpen([this] { draw(); }),
                  .cancels = true});
    }
    // Rolling starts before the answer is known, so the wait for the server is part of the show.
    void draw() {
        digits_.roll();
        request(DiamondDrawAsk{});
    }
    // The multiple comes in hundredths and two digits are shown: 235 becomes 23, read as 2.3. The
    // ladder moves on at once, but the diamonds are told after the digits have stopped.
    void setSvrData(const DiamondDrawReply& reply) {
        const std::int32_t shown = reply.multiple / 10;
        showLadder({reply.count, reply.coolDownTime});
        // stopAt gives the time the digits still need, and the rest waits for it. The reply is
        // copied, since the reference does not last that long.
        watch(digits_.stopAt(shown), [this, reply, shown] {
            digits_.show(shown);
            // The total includes the VIP part, so it is taken off here and listed by itself: 1500
            // with 500 extra is shown as 500 for the VIP level, then 1000.
            ItemEntries won{diamonds(reply.diamond - reply.exDiamond, uiText("ACTIVE_LUCKY_ITEM_1"))};
            const std::int32_t vip = drawAt(ladder_, reply.count).vipLevel;
            if (reply.exDiamond > 0)
                won.insert(won.begin(), diamonds(reply.exDiamond, uiText("ACTIVE_LUCKY_ITEM_2", {vip})));
            received(won);
        });
    }

    Table<DiamondDrawRow> ladder_;
    RollingDigits digits_;
    std::int32_t count_{};
};

// What each draw has brought, and what a VIP gets on top.
class ActiiveLuckyRecordView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView("RewardsDialog");
        find<Label>("Text_title")->setText(uiText("ACTIVE_LUCKY_RECORDS"));
        rows_.showIn(*find<TableView>("rows"));
        hear(&ActiiveLuckyRecordView::setData);
        // The page that opens this view hands over a ready request; askFor sends it, so nothing is
        // asked for in init itself.
        takes(&ActiiveLuckyRecordView::askFor);
    }

private:
    void askFor(const DiamondRecordsAsk& records) { ask(records); }
    void setData(const DiamondRecordsReply& reply) {
        // Works on a copy, as the reply cannot be changed and is searched once more below in full.
        std::vector<DiamondRecord> records = reply.recordList;
        // Keeps the states from needsVip to taken, which relies on the order of these values.
        std::erase_if(records, [](const DiamondRecord& one) {
            return one.state < DiamondRecord::needsVip || one.state > DiamondRecord::taken;
        });
        // False sorts before true, so what can be claimed comes first, then what needs a VIP
        // level, then what was taken, each by count. Draws 1 taken, 2 needing VIP and 3 open are
        // listed as 3, 2, 1.
        std::ranges::sort(records, {}, [](const DiamondRecord& one) {
            return std::tuple(one.state == DiamondRecord::taken, one.state == DiamondRecord::needsVip, one.count);
        });
        showIf(records.empty(), *find("nothing"));
        std::vector<RewardRow> rows;
        for (const DiamondRecord& one : records) rows.push_back(rowOf(one));
        // The order was made above and must not be changed again by the list.
        rows_.show(std::move(rows), RewardRows::asGiven);

        // Taking wanted_ and setting it to 0 in one step lets the gift be shown once; later
        // replies find no draw 0. If the record is not marked as taken, the claim did not succeed
        // and nothing is shown.
        const auto claimed = std::ranges::find(reply.recordList, std::exchange(wanted_, 0), &DiamondRecord::count);
        if (claimed != reply.recordList.end() && claimed->state == DiamondRecord::taken) received({onTop(*claimed)});
    }
    // The factor comes from the row of the ladder: with 1500 diamonds, 500 of them extra, and a
    // factor of 2, the entry shows 2000.
    ItemEntry onTop(const DiamondRecord& one) const {
        return diamonds(drawAt(ladder_, one.count).vipExType * (one.diamond - one.extDiamond));
    }
    // A record that needs VIP is given as ready too, so that its button can be pressed; it leads
    // to a recharge in place of a claim.
    RewardRow rowOf(const DiamondRecord& one) {
        const bool needsVip = one.state == DiamondRecord::needsVip;
        return {.caption = uiText("ACTIVE_LUCKY_BEISHU", {one.count, timesOf(one.multiple)}),
                .note = uiText("ACTIVE_LUCKY_VIP", {drawAt(ladder_, one.count).vipLevel}),
                .items = {onTop(one)},
                .state = one.state == DiamondRecord::taken ? RewardRow::taken : RewardRow::ready,
                .button = needsVip ? uiText("RECHARGE") : "",
                .leads = needsVip,
                .take = [this, needsVip, count = one.count] {
                    if (needsVip) return askRecharge(uiText("ACTIVE_LUCKY_VIP_ASK"));
                    // Set before the request, so that setData knows which record to look for in
                    // the reply. The count is copied into the button, because the records are
                    // local to setData and gone by the time of a tap.
                    wanted_ = count;
                    request(DiamondRecordsAsk{1, count});
                }};
    }

    Table<DiamondDrawRow> ladder_;
    RewardRows rows_;
    // Zero while no claim is under way.
    std::int32_t wanted_{};  // whose part for VIPs he takes
};

}  // namespace

VIEW(ACTIVE_LUCKY_VIEW, ActiveLuckyView)
VIEW(ACTIVE_LUCKY_RECORD_VIEW, ActiiveLuckyRecordView)
