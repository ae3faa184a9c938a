#pragma once
// Requests that change cards and the line-up. A card is named by its slot in the bag; how it has changed follows as a
// push.
#include "message/item.hpp"

// What the server says no with.
namespace card_status {
enum Code : int {
    slotNotFree = 22000001,
    tooFewItems = 21040001,
    tooFewCards,
    topLevel,
    lastForm,
    notReady,  // for the last form
    inLineUp,
    wrongMaterial,
    skillAtCard,  // its level is the card's
    skillAtTop,
    skillUnknown,
    tooFewDiamonds = 21050003,
};
}

struct LevelUpAsk {
    static constexpr int id = 104002;
    enum Way : std::int32_t { feed, toLevel };
    std::int32_t index{}, opType{};
    // Fed: a stone's item id or another card's slot, as often as it is given. Else the one level that is wanted.
    std::vector<std::int32_t> packIndex;
    FIELDS(LevelUpAsk, index, opType, packIndex);
};
struct LevelUpReply {
    static constexpr int id = 504002;
    FIELDS(LevelUpReply);
};

// The next step of evolution, the breakthrough after the tenth, or the last form.
struct EvolveAsk {
    static constexpr int id = 104004;
    std::int32_t index{};
    std::vector<std::int32_t> toIndexs;  // what is given for it, gear first; a single 0: nothing
    FIELDS(EvolveAsk, index, toIndexs);
};
struct EvolveReply {
    static constexpr int id = 504004;
    ItemEntries backItemList;  // what had been spent on the cards and gear that were given
    FIELDS(EvolveReply, backItemList);
};

struct PlaceCardAsk {
    static constexpr int id = 104007;
    enum Deed : std::int32_t {
        enterCell = 1,   // of the battle grid, which is empty
        changeCell = 2,  // with whoever stands there
        enterSlot = 11,  // of the line-up, which is empty
        leave = 12,      // `toIndex`: the card's own cell
        replace = 13,    // the card of that slot
    };
    std::int32_t toIndex{}, index{}, mid{}, opType{};
    FIELDS(PlaceCardAsk, toIndex, index, mid, opType);
};
struct PlaceCardReply {
    static constexpr int id = 504007;
    FIELDS(PlaceCardReply);
};

struct HelperAsk {
    static constexpr int id = 104008;
    enum Deed : std::int32_t { enter = 1, replace };
    std::int32_t xhbIndex{}, packIndex{}, opType{};  // the helper slot, 1 to 6; the card
    FIELDS(HelperAsk, xhbIndex, packIndex, opType);
};
struct HelperReply {
    static constexpr int id = 504008;
    FIELDS(HelperReply);
};

struct CardRebirthAsk {
    static constexpr int id = 104005;
    enum Extent : std::int32_t { oneStep, all };
    std::int32_t index{}, opType{};
    FIELDS(CardRebirthAsk, index, opType);
};
struct CardRebirthReply {
    static constexpr int id = 504005;
    std::int32_t index{};
    FIELDS(CardRebirthReply, index);
};

// --- copies of other cards that a card takes in ---

struct TakeInAsk {
    static constexpr int id = 104009;
    std::int32_t index{};
    std::vector<std::int32_t> toIndexs;
    FIELDS(TakeInAsk, index, toIndexs);
};
struct TakeInReply {
    static constexpr int id = 504009;
    FIELDS(TakeInReply);
};
struct CopiesBackAsk {
    static constexpr int id = 104010;
    enum Extent : std::int32_t { oneStep, all };
    std::int32_t type{}, index{};
    FIELDS(CopiesBackAsk, type, index);
};
struct CopiesBackReply {
    static constexpr int id = 504010;
    std::int32_t index{};
    FIELDS(CopiesBackReply, index);
};
struct CopiesAsk {
    static constexpr int id = 104011;
    std::int32_t index{};
    FIELDS(CopiesAsk, index);
};
struct CopiesReply {
    static constexpr int id = 504011;
    std::vector<std::string> mergeEatIds;  // "231005001_3", the kind that came last at the end
    FIELDS(CopiesReply, mergeEatIds);
};

struct RaiseSkillAsk {
    static constexpr int id = 104013;
    enum Extent : std::int32_t { oneLevel = 1, all };
    std::int32_t index{}, type{oneLevel}, skillId{};
    FIELDS(RaiseSkillAsk, index, type, skillId);
};
struct RaiseSkillReply {
    static constexpr int id = 504013;
    FIELDS(RaiseSkillReply);
};
