// Artifacts come with levels, with days of play and with cards. The first one is taken up at once; the one in use makes
// the whole line-up stronger.
#include "message/rules/artifacts.hpp"
#include "message/month_cards.hpp"
#include "server/growth.hpp"

namespace {

// Keeps a player's artifacts in the very type that the list reply has, and adds the worth of the
// one in use to his cards. Artifacts are handed out while the list is asked for, so use finds
// nothing that an earlier list hasn't entered. Both handlers reckon the player anew after their
// change, and the growth at the end skips what has expired.
std::vector<Artifact>& artifactsOf(Player& player) { return player.state<ArtifactListReply>().artifactList; }

bool earned(Player& player, const ArtifactRow& row) {
    switch (row.got_type) {
        case ArtifactRow::roleLevel: return player.level() >= row.got_arg;
        case ArtifactRow::loginDays: return player.property(property_index::ATT_40790) >= row.got_arg;
        case ArtifactRow::monthCard: return player.property(property_index::READND_MONTH_BUY) > 0;
        case ArtifactRow::greatMonthCard: return player.property(property_index::READND_MONTH_ALL) > 0;
        default: return false;
    }
}

void list(Session& s, const ArtifactListAsk&) {
    Player& player = s.player();
    std::vector<Artifact>& owned = artifactsOf(player);
    for (const ArtifactRow& row : Table<ArtifactRow>()) {
        // Looked up afresh for each row, since push_back below may move the vector and leave older
        // iterators dangling.
        const auto found = std::ranges::find(owned, row.id, &Artifact::id);
        // This also passes over owned ones: an expired artifact whose condition no longer holds
        // keeps its old gotTime.
        if (!earned(player, row)) continue;
        // owned.empty() is read before the push, so it is true for the very first artifact alone.
        if (found == owned.end()) owned.push_back({row.id, owned.empty(), GameServer::now()});
        else if (isExpired(*found, row, GameServer::now())) found->gotTime = GameServer::now();
    }
    reckon(player);
    s.reply(ArtifactListReply{owned});
}

void use(Session& s, const ArtifactUseAsk& ask) {
    Player& player = s.player();
    std::vector<Artifact>& owned = artifactsOf(player);
    const auto wanted = std::ranges::find(owned, ask.artifactId, &Artifact::id);
    const ArtifactRow* row = Table<ArtifactRow>().find(ask.artifactId);
    if (wanted == owned.end() || !row) return s.refuse<ArtifactUseReply>(status::notHere);
    if (isExpired(*wanted, *row, GameServer::now())) return s.refuse<ArtifactUseReply>(status::notUsable);
    // At most one stays in use. With 1, 2 and 3 owned, asking for 2 with useType 1 leaves just 2
    // in use; any other useType lays all of them down.
    for (Artifact& artifact : owned) artifact.use = artifact.id == ask.artifactId && ask.useType == 1;
    reckon(player);
    s.reply(ArtifactUseReply{ask.artifactId, ask.useType});
}

const Growth inUse{[](Player& player, const PackItem& card, PropertyMap& values) {
    if (card.property(item_property::TEAM_SLOT) <= 0) return;
    const Table<ArtifactRow> rows;
    for (const Artifact& artifact : artifactsOf(player))
        if (const ArtifactRow* row = rows.find(artifact.id);
            artifact.use && row && !isExpired(artifact, *row, GameServer::now()))
            addGift(values, row->att);
}};

const Handlers artifacts{on<ArtifactListAsk>(list), on<ArtifactUseAsk>(use)};

}  // namespace
