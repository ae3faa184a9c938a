#pragma once
// A stage on the map of its chapter: who waits there, and the stars that were won.
#include <functional>
#include <memory>

#include "message/campaign.hpp"
#include "message/stage_row.hpp"
#include "platform/node.hpp"

// On a copy of the layout's template. Without an entry nobody has come there yet.
void showStage(Node& cell, const StageRow& row, const std::shared_ptr<StageEntry>& entry, std::function<void()> tap);
void popIn(Node& cell, int place);

void beckon(Node& arrow, bool isNext);  // the way goes on there
