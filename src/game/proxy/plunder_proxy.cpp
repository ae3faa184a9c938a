// Fragments, and how they change hands: the screens ask, and hear what has come of it.
#include "game/common/battles.hpp"
#include "game/manager/proxy.hpp"
#include "message/plunder.hpp"

namespace {

class QiangDuoProxy : public BaseProxy {
public:
    QiangDuoProxy() {
        add<PlunderReply>();
        add<AssembleReply>();
        add<PlunderTargetsReply>();
        add<PeaceReply>();
        add<QuickPlunderReply>();
        add(&QiangDuoProxy::onFight);
    }

private:
    void onFight(const PlunderFight& reply) { battleCame(reply, fight_vs_type::plunder); }
};

}  // namespace

LISTENER(QiangDuoProxy)
