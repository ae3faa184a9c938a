// Artifacts come with levels and with days of play. The first one is taken up at once.
#include "message/artifacts.hpp"

#include "server/server.hpp"

namespace {

bool earned(Player& player, const ArtifactRow& row) {
    switch (row.got_type) {
        case ArtifactRow::roleLevel: return player.level() >= row.got_arg;
        case ArtifactRow::loginDays: return player.property(property_index::ATT_40790) >= row.got_arg;
        default: return false;
    }
}

const Handlers artifacts{on<ArtifactListAsk>([](Session& s, const ArtifactListAsk&) {
    auto& owned = s.player().state<ArtifactListReply>().artifactList;
    for (const ArtifactRow& row : Table<ArtifactRow>())
        if (earned(s.player(), row) && !std::ranges::count(owned, row.id, &Artifact::id))
            owned.push_back({row.id, owned.empty(), GameServer::now()});
    s.reply(ArtifactListReply{owned});
})};

}  // namespace
