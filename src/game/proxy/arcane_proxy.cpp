#include "game/proxy/arcane_proxy.hpp"

FEATURE(proxy, Arcane, ArcaneProxy)
