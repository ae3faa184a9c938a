/*
 * Puts two questions before the move of the base. askToMove names the price, the present place and
 * the new one; agreeing leads to askAgain, and only agreeing there sends the request. The tile is
 * copied into both callbacks, because they run after these functions have returned.
 */
#include "game/views/map/moving.hpp"

#include "game/base/ui_text.hpp"
#include "game/cache/map_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "platform/tones.hpp"

namespace {

std::string placeOf(Tile tile) { return text("(", tile.x, ",", tile.y, ")"); }

void askAgain(Tile to) {
    showTips({.pieces = {{uiText("RES_BIG_126"), tone::pale},
                         {placeOf(to), tone::good},
                         {uiText("RES_BIG_127"), tone::pale}},
              .sure =
                  [to] {
                      request(MoveBaseAsk{to.x, to.y});
                  },
              .cancels = true});
}

}  // namespace

void askToMove(Tile to) {
    std::vector<TipsPiece> pieces{{uiText("RES_BIG_35"), tone::pale}};
    for (bool isFirst = true; const Cost& price : mapRules().moving) {
        pieces.push_back({.img = text("money:", price.type, "?size=40"), .scale = 0.6F});
        pieces.push_back({toText(price.amount), tone::good});
        // The joining text follows the first price and not the second, so with two prices it
        // stands between them.
        if (std::exchange(isFirst, !isFirst)) pieces.push_back({uiText("RES_BIG_77"), tone::pale});
    }
    pieces.push_back({uiText("RES_BIG_36"), tone::pale});
    // The present place is read from the cache when the question is put together.
    pieces.push_back({placeOf(cache::BigWorld().getBirth()), tone::good});
    pieces.push_back({uiText("RES_BIG_37"), tone::pale});
    pieces.push_back({placeOf(to), tone::good});
    showTips({.pieces = std::move(pieces), .sure = [to] { askAgain(to); }, .cancels = true});
}
