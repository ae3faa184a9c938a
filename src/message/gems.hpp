#pragma once
// Requests about gems. Those in the bag are named by their slot, sockets by their `GemPlace`; what has changed follows
// as pushes.
#include "message/record.hpp"

namespace item_property {
enum : std::int32_t {
    GEM_MASTER = 323,  // of a card
    GEM_EXP = 325,     // gathered towards the gem's next level
};
}
namespace gem_status {
enum : int { bagFull = 22000001 };  // where gems lie that are in no socket
}

struct SetGemsAsk {
    static constexpr int id = 108012;
    std::int32_t equipIndex{};                         // the piece, by its place
    std::vector<std::int32_t> gemIndexList, slotList;  // each gem and its socket
    FIELDS(SetGemsAsk, equipIndex, gemIndexList, slotList);
};
struct SetGemsReply {
    static constexpr int id = 508012;
    FIELDS(SetGemsReply);
};

struct FeedGemAsk {
    static constexpr int id = 108013;
    std::int32_t slotIndex{};
    std::vector<std::int32_t> costGemIndexList;
    FIELDS(FeedGemAsk, slotIndex, costGemIndexList);
};
struct FeedGemReply {
    static constexpr int id = 508013;
    FIELDS(FeedGemReply);
};

struct TakeGemOutAsk {
    static constexpr int id = 108015;
    std::int32_t slotIndex{};
    FIELDS(TakeGemOutAsk, slotIndex);
};
struct TakeGemOutReply {
    static constexpr int id = 508015;
    FIELDS(TakeGemOutReply);
};

struct BuyGemsAsk {
    static constexpr int id = 108016;
    static constexpr std::int32_t most = 99;
    std::int32_t gemItemId{}, count{};
    FIELDS(BuyGemsAsk, gemItemId, count);
};
struct BuyGemsReply {
    static constexpr int id = 508016;
    FIELDS(BuyGemsReply);
};
