// The chessboard: its screen walks to where the throw leads, and tells then what lay there.
#include "game/cache/player_cache.hpp"
#include "game/manager/proxy.hpp"
#include "message/chessboard.hpp"

namespace {

class ChessboardProxy : public BaseProxy {
public:
    ChessboardProxy() { add(&ChessboardProxy::onThrown); }

private:
    void onThrown(const ChessReply& reply) {
        cache::Player().updateProperty(property_index::CHESSBOARD_RP, reply.times);
    }
};

LISTENER(ChessboardProxy)

}  // namespace
