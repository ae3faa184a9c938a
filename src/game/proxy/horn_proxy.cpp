/*
 * Registers HornProxy as a feature; all that it does is written in the class itself.
 */
#include "game/proxy/horn_proxy.hpp"

FEATURE(proxy, Horn, HornProxy)
