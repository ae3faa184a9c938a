#include "tools/draw/draw.hpp"

namespace {

const Example map{view::DWORLD_MAIN, [] { return std::any(); }, Example::seasoned};

}  // namespace
