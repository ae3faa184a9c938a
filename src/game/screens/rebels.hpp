#pragma once
// The rebel army and its bosses.
#include "game/base/view_name.hpp"

VIEW_NAME(XF_MAIN, "xiangfu.XiangFuMain")
VIEW_NAME(XF_RANK, "xiangfu.XiangFuRank")
VIEW_NAME(XF_TIPS, "xiangfu.XiangFuTips")
