/*
 * Declares a proxy for composing, placing, rebirth and skills of cards. Each method wraps its
 * arguments in a question and passes it to sendAndWait(); only composing has a handler of its own.
 */
#pragma once
// Requests that make cards grow, or change the line-up.
#include "game/manager/proxy.hpp"
#include "message/card.hpp"
#include "message/card_growth.hpp"

class CardProxy : public BaseProxy {
public:
    CardProxy();

    void send_104014(ItemId wanted) { sendAndWait(ComposeAsk{wanted}); }
    void reqBattle(const PlaceCardAsk& ask) { sendAndWait(ask); }
    void resTuihua(std::int32_t index, CardRebirthAsk::Extent extent) { sendAndWait(CardRebirthAsk{index, extent}); }
    void send_104013(const RaiseSkillAsk& ask) { sendAndWait(ask); }

private:
    void onComposed(const ComposeReply& reply);
};

namespace proxy {
CardProxy& card();
}
