#pragma once
// Single values that client and server go by: a number or a list each. Null where there is none.
#include <cstdint>
#include <string_view>

#include "platform/value.hpp"

const Value& setting(std::string_view table, std::int64_t id);
const Value& setting(std::string_view table, std::string_view name);

// The tables that all features share.
inline const Value& constant(std::string_view name) { return setting("sys_conf", name); }
inline const Value& gate(std::string_view name) { return setting("kai", name); }  // the level from which it is open
inline const Value& shopValue(std::string_view name) { return setting("shop_global", name); }
inline const Value& eventValue(std::string_view name) { return setting("special_active_var", name); }  // activities

// The level with which a feature opens: by its gate, or by the screen that opens. 0: it always is.
std::int64_t openingLevel(std::string_view feature);
std::int64_t openingLevel(std::int32_t activity);
