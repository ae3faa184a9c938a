// The arcane trees: how far they have grown.
#include "message/arcane.hpp"

#include "server/server.hpp"

namespace {

struct ArcaneTrees {
    std::map<std::int32_t, std::int32_t> levels{{1, 0}, {2, 0}, {3, 0}};
    FIELDS(ArcaneTrees, levels);
};

const Handlers arcane{
    on<ArcaneAsk>([](Session& s, const ArcaneAsk&) { s.reply(ArcaneReply{s.player().state<ArcaneTrees>().levels}); })};

}  // namespace
