#pragma once
// When an activity runs.
#include <cstdint>
#include <optional>

// Of days as `dayNumber` counts them; `end` is the one after the last.
struct EventSpan {
    std::int64_t first{}, end{};
};
// The run that is on, or the next one; none: there is no other. It lasts so many days, and begins again `every` so
// many; 0: never.
inline std::optional<EventSpan> eventSpan(std::int64_t first, std::int32_t days, std::int32_t every,
                                          std::int64_t today) {
    if (every > 0 && today > first) first = today - (today - first) % every;
    if (every > 0 && first + days <= today) first += every;
    if (first + days <= today) return {};
    return EventSpan{first, first + days};
}
