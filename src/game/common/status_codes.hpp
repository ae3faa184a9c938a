#pragma once
// What the player is told when the server refuses a request.
#include <optional>

#include "message/record.hpp"

struct StatusCode {
    std::string text;      // key of the message
    std::string action;    // what happens in place of a toast, or besides it
    std::int32_t value{};  // in the message; for "shortage": the money type
    std::string gate;      // for "levelGate": whose level the message names

    FIELDS(StatusCode, text, action, value, gate);
};

// Nothing, and a console line, for a status that the table lacks.
std::optional<StatusCode> statusCode(int status);
