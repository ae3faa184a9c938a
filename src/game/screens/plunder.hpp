#pragma once
// What the screens around plundered fragments are opened with.
#include "game/base/view_name.hpp"
#include "message/item.hpp"

VIEW_NAME(QD_MAIN_VIEW, "qiangduo.Qd_MainView")
VIEW_NAME(QD_MIANZHAN, "qiangduo.Qd_MianZhanView")
VIEW_NAME(QD_ONYKEY, "qiangduo.Qd_oneKeyView")
VIEW_NAME(QD_QDLIST, "qiangduo.Qd_roleView")
VIEW_NAME(QD_TOP_LIST, "qiangduo.QdTopListView")

struct SpiritChosen {  // QD_TOP_LIST, QD_MAIN_VIEW and QD_ONYKEY: spirit gear that is made of fragments
    ItemId spirit{};
};
struct FragmentWanted {  // QD_QDLIST: somebody has it
    ItemId fragment{};
};
