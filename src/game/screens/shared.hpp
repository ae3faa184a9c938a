#pragma once
// What the screens of several features are opened with. What those of one feature take stands in the file that is named
// like the feature's folder below `views`: a caller needs no more than that, also while the screen is still to be
// built.
#include <functional>
#include <memory>

#include "message/item.hpp"

// EQUIPMENT_MESSAGE, LINGTIMSG, PETDETAIL, RUNE_MSG: to read about it, with no way to change it.
struct ItemSeen {
    PackItem item;
    bool own{};  // with its owner's growth; otherwise as the tables describe it
};

// EQUIPMENT_QH, PROMOTE_LV, PET_ADD_VIEW: a thing that can grow, and the page for it.
struct GrowingItem {
    std::shared_ptr<PackItem> item;
    int page{1};
};

// SEND_REDBAG, CAHNGENAME: the thing in the bag that is used up there.
struct ItemInUse {
    ItemId mId{};
    std::int32_t index{};
};

// TASK_GET_HY, GUIILD_REWARAD, GUILD_TASK_GET, GUILD_REDBAG_WELFARE, DEVOURREWARD, LUCKY_STAR_AWARD
struct ChestSeen {
    enum State { closed, waiting, opened };
    State state{};
    ItemEntries items;
    std::string needs;
    std::function<void()> claim;  // none: only to look at
};

struct AttemptForSale {  // ATHLETICS_ALERT; an open one takes the new offer
    std::int64_t price{};
    std::int64_t amount{1};           // of attempts
    std::int64_t purchase{}, most{};  // the day's first, second, ..., and how many a day allows
    std::function<void()> buy;        // when the player can pay
};

struct NextStep {  // of `goTo`: which page of the screen, or what to do first there
    int page{};
};

struct FightEnd {  // COPY and ATHLETICS take it when the player comes back to them
    bool won{};
};
