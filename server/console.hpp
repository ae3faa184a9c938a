#pragma once
// Commands that players type. Where others can reach the server it is closed.
#include "message/record.hpp"

struct Console {  // of the server's world
    bool isClosed{};
    FIELDS(Console, isClosed);
};
