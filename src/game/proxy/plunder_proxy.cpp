#include "game/proxy/plunder_proxy.hpp"

FEATURE(proxy, QiangDuo, QiangDuoProxy)

QiangDuoProxy::QiangDuoProxy() { add<PlunderReply>(); }
