// The arcane trees: their screens ask, and hear what has changed.
#include "game/cache/arcane_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/badges.hpp"
#include "game/manager/proxy.hpp"

namespace {

// Each handler ends in keep(), which stores the new state and then announces that badges may have
// changed.
class ArcaneProxy : public BaseProxy {
public:
    ArcaneProxy() {
        add(&ArcaneProxy::onTree);
        add(&ArcaneProxy::onGrown);
        add(&ArcaneProxy::onReset);
        add(&ArcaneProxy::onDoor);
    }

private:
    void onTree(const ArcaneReply& reply, const ArcaneAsk& asked) { keep(reply, asked.mfType); }
    // The question names only a node, so its tree is looked up in the tables; a node that is not
    // found gives tree 0.
    void onGrown(const ArcaneNodeReply& reply, const ArcaneNodeAsk& asked) {
        const ArcaneNodeRow* node = arcaneTables().nodes.find(asked.mfId);
        keep(reply, node ? node->tree_id : 0);
    }
    // Nothing is left of any tree.
    void onReset(const ArcaneResetReply& reply, const ArcaneResetAsk& asked) {
        // The cache is reset before keep() writes the new state into it, not after. Each tree of
        // the tables then stands at cost 0, as does the sum.
        cache::Arcane().resetTree();
        ArcaneState state = reply;
        for (const ArcaneTreeRow& tree : arcaneTables().trees) state.typeCostMlMap[tree.id] = 0;
        state.costMlSum = 0;
        keep(state, asked.mfType);
    }
    void onDoor(const ArcaneDoorReply& reply) { keep(reply, 0); }

    void keep(const ArcaneState& state, std::int32_t tree) {
        // A reply without ml leaves the charm balance as it is.
        if (state.ml) cache::Fortune().updateFortuneInfo(money::charm, *state.ml);
        cache::Arcane().keepData(state, tree);
        announce(BadgesChanged{});
    }
};

}  // namespace

LISTENER(ArcaneProxy)
BADGE(corps, []() -> std::int64_t { return cache::Arcane().isDoorReady() ? -1 : 0; })
