// Six bags, and what is in them; only not which is where.
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/lucky_bags.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/lucky_bags.hpp"
#include "message/rules/lucky_bags.hpp"
#include "platform/tones.hpp"

namespace {

// Runs a page of bags from the latest server state, kept in state_. Taps send requests and change
// nothing locally: after an opening or a renewal the page asks for the state again, and setData
// draws from the answer. An opening's reply waits in opened_ until that answer arrives, so the bag
// can shake before its new look appears. Free openings go straight to the server, while paid ones
// and renewals pass through askToPay.
ACTIVITY(3012, {view::ACTIVENEWABAG})

void askToPay(std::int64_t price, const char* what, std::function<void()> pay) {
    // When the price can't be met the question isn't put, so pay runs only after the check has
    // passed and the player has agreed.
    if (!G_BuyAnything(money::diamonds, price)) return;
    showTips({.pieces = {{uiText("GUILD_DEC24"), tone::pale},
                         {.img = "money:2?size=30"},
                         {toText(price), tone::warm},
                         {uiText(what), tone::pale}},
              .sure = std::move(pay),
              .cancels = true});
}

class ActiveNewBag : public ActivityPage {
public:
    void init() override {
        open("ActiveNewBag");
        for (std::int32_t bag = 1; bag <= luckyBags; ++bag) find(text("bag_", bag))->onTap([this, bag] { touch(bag); });
        find("refresh")->onTap([this] { renew(); });
        find("recharge")->onTap(G_GoReCharge);
        hear(&ActiveNewBag::setData);
        hear(&ActiveNewBag::setChouData);
        hear<LuckyBagsRenewReply>([](const auto&) { request(LuckyBagsAsk{}); });
        ask(LuckyBagsAsk{});
    }

private:
    void setData(const LuckyBagsReply& reply) {
        state_ = reply;
        lasts(reply.actLeftTime);
        countDown(*find<Label>("midnight"), {.seconds = reply.zeroLeftTime, .over = [] { request(LuckyBagsAsk{}); }});
        // A positive index means an opening was answered just before this state. shake() calls
        // show() itself when the shaking ends, so drawing here would give the result away early.
        if (opened_.index > 0) shake();
        else show();
    }
    void setChouData(const LuckyBagOpenReply& reply) {
        opened_ = reply;
        request(LuckyBagsAsk{});
    }

    // A bag missing from gotStatus and a bag listed with prize 0 both count as closed. This reads
    // state_ unchecked, so a state must have arrived first.
    bool isOpened(std::int32_t bag) const {
        const auto prize = state_->gotStatus.find(bag);
        return prize != state_->gotStatus.end() && prize->second > 0;
    }
    // freeLotteryTimes counts the openings used up: with 2 free and 3 used the result is 0, not
    // -1.
    std::int64_t freeLeft() const { return std::max<std::int64_t>(0, freeBags() - state_->freeLotteryTimes); }

    void touch(std::int32_t bag) const {
        // The state is tested before isOpened, which would otherwise read an empty optional.
        if (!state_ || isOpened(bag)) return;
        const auto openIt = [bag] { request(LuckyBagOpenAsk{bag}); };
        if (freeLeft() > 0) openIt();
        else askToPay(bagPrice(state_->costLottryTimes), "ACT_DEC_7", openIt);
    }
    void renew() const {
        if (!state_) return;
        // The limit is tested before the price, so a price is asked for only while a renewal
        // remains.
        if (state_->costRfeTimes >= bagRenewals()) return G_TipsOfstr(uiText("ACT_DEC_8"));
        askToPay(bagRenewalPrice(state_->costRfeTimes), "ACT_DEC_9", [] { request(LuckyBagsRenewAsk{}); });
    }

    // It struggles before it gives way.
    void shake() {
        using namespace action;
        // Emptying opened_ here keeps a later state, such as the one asked for at midnight, from
        // shaking the same bag again.
        const LuckyBagOpenReply opened = std::exchange(opened_, {});
        Node* bag = find(text("bag_", std::clamp(opened.index, 1, luckyBags)));
        bag->run(repeat(4, sequence(rotateTo(0.07F, 13), rotateTo(0.14F, -13), rotateTo(0.07F, 0))));
        mgr::Sound().playChoujiang();
        // One round takes 0.07 + 0.14 + 0.07 = 0.28 s and four take 1.12 s, so 1.2 s lets the
        // shaking end. The Ref holds on to the bag meanwhile.
        watch(1.2F, [this, bag = Ref<>(bag), won = opened.items] {
            bag->stopActions();
            bag->setRotation(0);
            show();
            received(won);
        });
    }

    void show() {
        for (std::int32_t bag = 1; bag <= luckyBags; ++bag) {
            Node* place = find(text("bag_", bag));
            place->find("closed")->setOpacity(isOpened(bag) ? 90 : 255);
            place->find("open")->setVisible(isOpened(bag));
        }
        std::vector<std::int32_t> gone;
        for (const auto& [bag, prize] : state_->gotStatus) gone.push_back(prize);
        for (std::size_t at = 0; at < luckyBags; ++at) {
            Node* place = find(text("prize_", at + 1));
            place->setVisible(at < state_->luckyBags.size());
            // The list may be shorter than the row of places; going on would read luckyBags past
            // its end.
            if (!place->visible()) continue;
            const LuckyPrize& prize = state_->luckyBags[at];
            // Two prizes may share a libId. If 7 is offered twice and drawn once, the first place
            // takes the 7 out of gone below, and the second stays unmarked.
            const auto taken = std::ranges::find(gone, prize.libId);
            showReward(*place->find("item"), {.mId = prize.mid, .amount = prize.amount});
            place->find("won")->setVisible(taken != gone.end());
            if (taken != gone.end()) gone.erase(taken);
        }
        const bool isFree = freeLeft() > 0;
        find<Label>("cost")->setText(isFree ? uiText("ACT_DEC_FREE", {freeLeft()})
                                            : uiText("ACT_DEC_PRICE", {bagPrice(state_->costLottryTimes)}));
        const std::int64_t renewals = std::max<std::int64_t>(0, bagRenewals() - state_->costRfeTimes);
        find<Label>("renewals")->setText(uiText("ACT_DEC_4", {bagRenewalPrice(state_->costRfeTimes), renewals}));
    }

    std::optional<LuckyBagsReply> state_;
    LuckyBagOpenReply opened_;  // `index` 0: none is under way
};

}  // namespace

VIEW(ACTIVENEWABAG, ActiveNewBag)
