#pragma once
// The rebel army. So far: tells the server when the player leaves its camp.
#include "game/manager/proxy.hpp"

class XiangFuProxy : public BaseProxy {
public:
    XiangFuProxy();

private:
    Hearing pageChosen_;
};

namespace proxy {
XiangFuProxy& XiangFu();
}
