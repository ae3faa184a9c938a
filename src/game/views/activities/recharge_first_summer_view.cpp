// A partner for the first purchase, shown as a gift of the summer. Nothing leads here.
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/screens/recharge.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/constants.hpp"

namespace {

class Active_Summer : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t likeIt = 3009;
        open("OneGiftView");
        showHost(likeIt);
        // The picture comes from this constant, as an item and its amount, while the quota and the
        // id to claim come from the first row of the gift table. The two have to agree.
        const Value& gift = constant("act_first_recharge_once_item")[0];
        showReward(*find("gift"), {static_cast<ItemId>(gift[0].integer()), gift[1].integer()});
        find<Label>("condition")->setText(uiText("RES_SUMMER_1", {yuan(first().quota)}));
        // isReached_ is read at the tap. Until a reply arrives it is false, and the tap leads to
        // the recharge.
        find("take")->onTap([this] {
            if (isReached_) request(FirstGiftAsk{first().id});
            else G_GoReCharge();
        });
        // Having recharged exactly the quota is enough.
        hear<FirstGiftsReply>([this](const auto& reply) { show(reply.czZs >= first().quota, reply.signMap); });
        hear<FirstGiftReply>([this](const FirstGiftReply& reply) {
            // A gift that was handed out proves that the quota was reached, so there is no need to
            // compare again.
            show(true, reply.signMap);
            showGotItems({.items = reply.items, .onlyOne = true});
        });
        ask(FirstGiftsAsk{});
    }

private:
    // The table must not be empty, as its first row is taken unchecked.
    static const FirstGiftRow& first() { return *conf::Recharge().getAllFirstAward().begin(); }

    void show(bool isReached, const GiftsTaken& taken) {
        isReached_ = isReached;
        // Taken goes before reached: a gift already claimed switches the button off, whatever was
        // recharged.
        const bool isTaken = taken.contains(first().id);
        auto* button = find<Button>("take");
        button->setEnabled(!isTaken);
        button->setTitle(uiText(isTaken ? "MAILVIEW_GET_OVER" : isReached ? "HSUI_DESC1" : "RECHARGE"));
    }

    bool isReached_{};
};

UNOPENED(ACTIVE_SUMMER)

}  // namespace

VIEW(ACTIVE_SUMMER, Active_Summer)
