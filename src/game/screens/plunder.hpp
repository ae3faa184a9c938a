#pragma once
// What the screens around plundered fragments are opened with.
#include "message/item.hpp"

struct SpiritChosen {  // QD_TOP_LIST, QD_MAIN_VIEW and QD_ONYKEY: spirit gear that is made of fragments
    ItemId spirit{};
};
struct FragmentWanted {  // QD_QDLIST: somebody has it
    ItemId fragment{};
};
