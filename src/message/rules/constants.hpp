#pragma once
// Values that client and server read by name.
#include <string_view>

#include "platform/value.hpp"

const Value& constant(std::string_view name);    // a number or a list; null when there is none
const Value& gate(std::string_view name);        // the level or quality from which something is open
const Value& shopValue(std::string_view name);   // what the shops go by
const Value& eventValue(std::string_view name);  // what activities go by

// The level with which a feature opens: by its gate, or by the screen that opens. 0: it always is.
std::int64_t openingLevel(std::string_view feature);
