#pragma once
// The texts of the screens, by key.
#include <string>
#include <string_view>

#include "platform/value.hpp"

// uiText("SYS_OPNE_LV", {12}): the placeholders are filled in order.
std::string uiText(std::string_view key, const Value::List& values = {});
// A text that is a list or a map.
const Value& uiTexts(std::string_view key);
