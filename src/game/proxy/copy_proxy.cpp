#include "game/proxy/copy_proxy.hpp"

FEATURE(proxy, copy, CopyProxy)
