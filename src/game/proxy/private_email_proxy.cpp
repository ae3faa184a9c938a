#include "game/proxy/private_email_proxy.hpp"

FEATURE(proxy, PrivateEmail, PrivateEmailProxy)
