#pragma once
// Red bags that were announced: those that can still be looked at, and the few that the floating one offers.
#include <vector>

#include "game/base/cache.hpp"
#include "message/chat.hpp"
#include "message/red_bags.hpp"

struct RedBagRecord {
    chat::Channel chatType{};  // world or guild
    ChatPush said;             // `ext01` is the red bag
    GrabReply got;             // once the player has tried
};
struct RedBagsWaiting {  // the first one has changed
    bool pops{};         // something new
};

class RedbagCache : public BaseCache {
public:
    void init() override { data_ = {}, waiting_ = {}; }

    void addData(const RedBagRecord& record);
    RedBagRecord* getDataById(Id64 redBag);

    const std::vector<Id64>& waiting() const { return waiting_; }  // three at most, the one that is offered first
    void passed(Id64 redBag);                                      // the player has had his chance
    void forget(chat::Channel channel);                            // he has left it

private:
    void offer(const RedBagRecord& record);
    void dropOldest();

    std::vector<RedBagRecord> data_;
    std::vector<Id64> waiting_;
};

namespace cache {
RedbagCache& Redbag();
}
