/*
 * Registers PlunderReply, for which this proxy has no handler of its own.
 */
#include "game/proxy/qiang_duo_proxy.hpp"

FEATURE(proxy, QiangDuo, QiangDuoProxy)

QiangDuoProxy::QiangDuoProxy() { add<PlunderReply>(); }
