/*
 * Ties the identifiers of the cross-server duel screens to their paths: the war itself, its ranks,
 * records, awards and shop. It defines no struct to open them with.
 */
#pragma once
// Duels with players of other servers.
#include "game/base/view_name.hpp"

VIEW_NAME(CROSS_AWARDS, "cross.CrossAwardsView")
VIEW_NAME(CROSS_RANK, "cross.CrossRankView")
VIEW_NAME(CROSS_RECORD, "cross.CrossRecordView")
VIEW_NAME(CROSS_SHOP_SH, "cross.CrossShopView")
VIEW_NAME(CROSS_WAR, "cross.CrossWarView")
VIEW_NAME(CROSS_WAR_MAIN, "cross.CrossWarMainView")
VIEW_NAME(CROSS_WAR_XIN, "cross.CrossWarXinView")
VIEW_NAME(CROSS_WIN_WAR, "cross.CrossWinWarView")
VIEW_NAME(CROSS_XIN_DUIHUAN, "cross.CrossXinDuihuanView")
