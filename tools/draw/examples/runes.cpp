/*
 * Opens the rune views by place, given as a pair of numbers.
 */
#include "game/screens/runes.hpp"

#include "game/cache/runes_cache.hpp"
#include "tools/draw/draw.hpp"

namespace {

const Example examples[] = {
    {view::RUNE_MSG,
     [] {
         return RunePlace{1, 1};
     },
     Example::seasoned},
    {view::RUNE_LIST_VIEW,
     [] {
         return RunePlace{2, 6};
     }},
    {view::RUNE_LV,
     [] {
         return RunePlace{1, 1};
     },
     Example::seasoned},
    {view::RUNE_LIST_TUNSHI,
     [] {
         // The place may hold no rune; then an item made up with id 400201001 takes its part, so
         // the view still gets one.
         const auto rune = cache::Rune().getRuneAt({1, 1});
         return RunesToDevour{rune ? *rune : PackItem{.mId = 400201001}, {}, {}};
     }},
};

}  // namespace
