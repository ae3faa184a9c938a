#pragma once
// Which activities are open. Their hubs open with the server's word.
#include "game/manager/proxy.hpp"
#include "message/activities.hpp"

struct HubOpened {            // ACTIVITY, RANKENTY
    std::int32_t group{};     // see `ActivityRow`
    std::int32_t activity{};  // whose tab is chosen; 0: the first
    std::map<std::int32_t, std::int32_t> acts;
};

class ActiveProxy : public BaseProxy {
public:
    ActiveProxy();
    void reqSwitchState(std::int32_t activity);  // and opens its hub
    void openGroup(std::int32_t group);          // at its first activity

private:
    void onSwitch(const ActivitiesReply& reply, const ActivitiesAsk& asked);

    std::map<std::int32_t, std::int32_t> wanted_;  // by what is asked for
    std::int32_t shown_{};                         // the group that was opened last
};

namespace proxy {
ActiveProxy& Active();
}
