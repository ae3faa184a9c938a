#pragma once
// The gift for those who stay a while after their first login.
#include <cstdint>
#include <optional>

std::optional<std::int64_t> secondsToOnlineGift();  // 0: it can be taken. None once it has been
