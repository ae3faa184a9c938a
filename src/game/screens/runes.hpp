#pragma once
// What the screens about runes are opened with: RUNE_MSG and RUNE_LV, where a rune is looked at and grows, take the
// `RunePlace` of a worn one, RUNE_LIST_VIEW the one that is to be filled. RUNE_MSG also takes an `ItemSeen`, RUNE_PRO
// the runes that it adds up.
#include <functional>

#include "game/base/view_name.hpp"
#include "game/screens/shared.hpp"
#include "message/runes.hpp"

VIEW_NAME(RUNE_LIST_TUNSHI, "rune.RuneDevourListView")
VIEW_NAME(RUNE_LIST_VIEW, "rune.RuneListView")
VIEW_NAME(RUNE_LV, "rune.RunelvView")
VIEW_NAME(RUNE_MSG, "rune.RuneMsgView")
VIEW_NAME(RUNE_PRO, "rune.RuneProView")
VIEW_NAME(WORN, "rune.WornView")

struct RunesToDevour {  // RUNE_LIST_TUNSHI
    PackItem rune;      // that devours them
    PackItems chosen;
    std::function<void(const PackItems& chosen)> done;
};
