#pragma once
// The cores of the stars: cards that the player has too often make them shine, step by step.
#include "message/item.hpp"

using CoreSteps = std::map<std::int32_t, std::int32_t>;  // by card: its slots that are filled, or `opened`

struct CoresAsk {
    static constexpr int id = 127001;
    FIELDS(CoresAsk);
};
struct CoresReply {
    static constexpr int id = 527001;
    CoreSteps allStep;
    std::map<std::int32_t, std::int64_t> starExp;   // by star
    std::map<std::int32_t, std::int32_t> starSign;  // likewise; above 0: its reward is taken
    FIELDS(CoresReply, allStep, starExp, starSign);
};

struct CoreFeedAsk {
    static constexpr int id = 127002;
    ItemId mid{};
    std::int32_t packIndex{};  // the copy
    FIELDS(CoreFeedAsk, mid, packIndex);
};
struct CoreFeedReply {
    static constexpr int id = 527002;
    ItemId mid{};
    std::int32_t step{};
    FIELDS(CoreFeedReply, mid, step);
};

struct CoreBoxAsk {  // of a card whose slots are full
    static constexpr int id = 127003;
    ItemId mid{};
    FIELDS(CoreBoxAsk, mid);
};
struct CoreBoxReply {
    static constexpr int id = 527003;
    ItemId mid{};
    std::int32_t step{}, starIndex{};
    std::int64_t starExp{};
    ItemEntries items;
    FIELDS(CoreBoxReply, mid, step, starIndex, starExp, items);
};

struct CoreTakeBackAsk {  // the last copy
    static constexpr int id = 127004;
    ItemId mid{};
    FIELDS(CoreTakeBackAsk, mid);
};
struct CoreTakeBackReply {
    static constexpr int id = 527004;
    ItemId mid{};
    std::int32_t step{};
    ItemEntries items;
    FIELDS(CoreTakeBackReply, mid, step, items);
};

struct StarRewardAsk {
    static constexpr int id = 127005;
    std::int32_t starIndex{};
    FIELDS(StarRewardAsk, starIndex);
};
struct StarRewardReply {
    static constexpr int id = 527005;
    std::int32_t starIndex{}, awardSign{};
    ItemEntries items;
    FIELDS(StarRewardReply, starIndex, awardSign, items);
};

namespace core_status {
inline constexpr int closed = 21600102, opened = 21600103, wrongCard = 21600104, inLineUp = 21600105, full = 21600106;
}
