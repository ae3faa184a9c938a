#pragma once
// What the screens of the campaign are opened with.
#include <memory>

#include "message/campaign.hpp"

struct StageOffer {  // COPY_ENTER_FIGHT_VIEW
    std::shared_ptr<StageEntry> stage;
};

struct ChapterBox {  // CHAPTER_AWARD
    enum State { closed, waiting, opened };
    std::int32_t chapter{}, number{1};
    State state{};
};
