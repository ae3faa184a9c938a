/*
 * Enters the duel ladder's screens without data, so that they are opened as a seasoned player sees
 * them.
 */
#include "game/screens/duels.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::CROSS_WAR_MAIN, [] { return std::any(); }, Example::seasoned},  // from level 40 on
    {view::CROSS_WAR_XIN, [] { return std::any(); }, Example::seasoned},
    {view::CROSS_XIN_DUIHUAN, [] { return std::any(); }, Example::seasoned},
    {view::CROSS_WIN_WAR, [] { return std::any(); }, Example::seasoned},
};

}  // namespace
