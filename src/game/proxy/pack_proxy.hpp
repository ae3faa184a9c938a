#pragma once
// Requests about the things in the bag. What changes there comes by the server's pushes.
#include "game/manager/proxy.hpp"
#include "message/cards.hpp"
#include "message/pack.hpp"

struct ItemUsed {  // for screens that show what it restores
    ItemId mId{};
    std::int32_t amount{};
};

class PackProxy : public BaseProxy {
public:
    PackProxy();

    void reqGetPack(const UseItemAsk& use);
    void reqDetailed(std::int32_t index) { send(CardDetailAsk{index}); }
    void send_103005(const RenameAsk& rename) { request(rename); }
    void send_103101(const ActivateBondAsk& bond) { request(bond); }

private:
    void onUsed(const UseItemReply& reply, const UseItemAsk& use);
    void onUseRefused(int status);
    void onDetail(const CardDetailReply&) {}  // screens hear it
    void onDetailRefused(int status);
    void onRenamed(const RenameReply& reply);
    void onBond(const ActivateBondReply& reply);
};

namespace proxy {
PackProxy& pack();
}
