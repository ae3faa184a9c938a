#pragma once
// What the login and the server's pushes tell the stores and screens of all features.
#include "message/item.hpp"
#include "message/item_bands.hpp"
#include "message/login.hpp"

struct LoginWanted {
    AccountLoginAsk account;
};
struct RoleEntering {  // the role is known; the main scene comes next. Features fill their state and ask for the rest
    const RoleLoginReply& reply;
};
struct NewsMissed {};  // the line is back: what the server told meanwhile went nowhere
struct ItemPushed {    // one changed slot, for the store of its band
    ItemBand band;
    std::int32_t opType;  // PackChange::Operation
    std::shared_ptr<PackItem> item;
};
struct StoreChanged {  // one slot of what is worn, of materials, gems or runes. Of the bag: `BagChanged`
    ItemBand band;
    std::shared_ptr<const PackItem> before, now;  // none: it was, or is now, empty
};
struct ItemsPushed {};  // all slots of one push have reached their stores

// What was before and after a new level.
struct LevelUp {
    std::int32_t level{};
    std::int64_t tili_befor{}, oldadv{}, arencout{}, oldmaxtil{}, oldmaxadv{}, oldmaxaream{}, vip{};
    std::int64_t newTili{}, newadv{}, newarean{}, newvip{};
};
struct SecondPassed {  // of the game clock
    std::int64_t elapsed{}, serverTime{};
};
struct DayChanged {};  // just after midnight, once a day
struct TimeJumped {};  // the device slept, or its clock was set: what was counted by seconds is wrong
