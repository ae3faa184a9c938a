#pragma once
// What the screens of the campaign are opened with.
#include <functional>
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

struct AttemptForSale {  // ATHLETICS_ALERT; an open one takes the new offer
    std::int64_t price{};
    std::int64_t amount{1};           // of attempts
    std::int64_t purchase{}, most{};  // the day's first, second, ..., and how many a day allows
    std::function<void()> buy;        // when the player can pay
};
