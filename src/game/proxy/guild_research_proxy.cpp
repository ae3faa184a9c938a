// The guild's game of cups.
#include "game/manager/proxy.hpp"
#include "message/guild_research.hpp"

namespace {

class GuildResearchProxy : public BaseProxy {
public:
    GuildResearchProxy() {
        add<ResearchReply>();
        add<ResearchRecordsReply>();
    }
};

LISTENER(GuildResearchProxy)

}  // namespace
