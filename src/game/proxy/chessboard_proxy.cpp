// The chessboard: its screen walks to where the throw leads, and tells then what lay there.
#include "game/manager/proxy.hpp"
#include "message/chessboard.hpp"

namespace {

class ChessboardProxy : public BaseProxy {
public:
    ChessboardProxy() { add<ChessReply>(); }
};

LISTENER(Active, ChessboardProxy)

}  // namespace
