/*
 * Names the campaign's screens and carries the stage or chapter box two of them are opened for.
 */
#pragma once
// What the screens of the campaign are opened with.
#include <memory>

#include "game/base/view_name.hpp"
#include "message/campaign.hpp"

VIEW_NAME(CHAPTER_AWARD, "copy.CopyAwardView")
VIEW_NAME(COPY, "copy.CopyView")
VIEW_NAME(COPY_ANIMATION, "copy.CopyAnimation")
VIEW_NAME(COPY_ENTER_FIGHT_VIEW, "copy.CopyEnterFightView")
VIEW_NAME(COPY_RANK, "copy.CopyRankView")
VIEW_NAME(COPY_WIPE, "copy.CopyWipeView")
VIEW_NAME(FIGHT_OVER, "copy.FightOverView")
VIEW_NAME(FIGHT_WIN, "copy.FightWinView")

struct StageOffer {  // COPY_ENTER_FIGHT_VIEW
    // Shared, so the entry lives at least as long as the offer.
    std::shared_ptr<StageEntry> stage;
};

struct ChapterBox {  // CHAPTER_AWARD
    enum State { closed, waiting, opened };
    std::int32_t chapter{}, number{1};
    // Closed unless set, as the first enumerator is zero.
    State state{};
};
