#pragma once
// Requests that make cards grow. So far: from fragments.
#include "game/manager/proxy.hpp"
#include "message/card.hpp"

class CardProxy : public BaseProxy {
public:
    CardProxy();

    void send_104014(ItemId wanted) { sendAndWait(ComposeAsk{wanted}); }

private:
    void onComposed(const ComposeReply& reply);
};

namespace proxy {
CardProxy& card();
}
