/*
 * Draws one view, which is given an item id and nothing else.
 */
#include "game/screens/helper.hpp"

#include "tools/draw/draw.hpp"

namespace {

const Example where{view::PETHELPERVIEW, [] { return WhereToGet{.id = 231006001}; }};

}  // namespace
