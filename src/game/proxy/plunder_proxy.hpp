/*
 * Lets callers ask for the fragments through the proxy that QiangDuo() returns.
 */
#pragma once
#include "game/manager/proxy.hpp"
#include "message/plunder.hpp"

class QiangDuoProxy : public BaseProxy {
public:
    QiangDuoProxy();

    void askFragments() { request(PlunderAsk{}); }
};

namespace proxy {
QiangDuoProxy& QiangDuo();
}
