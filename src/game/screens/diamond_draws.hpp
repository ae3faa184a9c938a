/*
 * Names the lucky draw and its record, both under acitve.active_lucky.
 */
#pragma once
#include "game/base/view_name.hpp"

VIEW_NAME(ACTIVE_LUCKY_RECORD_VIEW, "acitve.active_lucky.ActiiveLuckyRecordView")
VIEW_NAME(ACTIVE_LUCKY_VIEW, "acitve.active_lucky.ActiveLuckyView")
