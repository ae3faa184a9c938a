/*
 * Opens the title, head and level-up views on values written here rather than on the player's real
 * state.
 */
#include "game/screens/role.hpp"
#include "game/base/player_events.hpp"
#include "game/screens/line_up.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::HONORVIEW, [] { return TitlePlace{}; }},
    {view::HONORVIEWTIP, [] { return Title{.titleId = 301001}; }},
    {view::SELECT_HEAD,
     [] {
         // One head in use and one merely owned, so that both states are seen.
         return HeadListReply{{{0, HeadListReply::used}, {11, HeadListReply::owned}}};
     }},
    {view::LEVEL_UP, [] { return LevelUp{.level = 24, .tili_befor = 8, .oldadv = 45, .newTili = 13, .newadv = 47}; }},
};

}  // namespace
