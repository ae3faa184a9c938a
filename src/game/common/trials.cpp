#include "game/common/trials.hpp"

#include "platform/console.hpp"

namespace {

std::map<std::int32_t, Trial>& all() {
    static std::map<std::int32_t, Trial> modes;
    return modes;
}

}  // namespace

bool addTrial(std::int32_t id, Trial mode) {
    if (!all().emplace(id, mode).second) fail("two modes are entry ", id, " of the trial hub");
    return true;
}

const Trial* findTrial(std::int32_t id) {
    const auto mode = all().find(id);
    return mode == all().end() ? nullptr : &mode->second;
}
