#pragma once
// The altar where souls are spent: what is drawn there turns into souls again, or into shards, which buy things.
#include "message/item.hpp"
#include "message/tables.hpp"

struct SoulThingRow {  // what lies below the water
    static constexpr auto table = "soul_altar";
    std::int32_t id{};
    std::string name, src;
    std::int32_t quality{};
    std::int64_t souls{}, shards{};     // that it is worth
    std::vector<std::int32_t> weights;  // by the lamps that are lit
    FIELDS(SoulThingRow, id, name, src, quality, souls, shards, weights);
};
struct ShardGoodsRow {
    static constexpr auto table = "soul_altar_goods";
    std::int32_t id{};
    ItemId item{};
    std::int64_t amount{}, price{};  // shards
    FIELDS(ShardGoodsRow, id, item, amount, price);
};
namespace soul_altar {
inline constexpr std::int32_t lamps = 5;
inline constexpr std::int64_t forDrawing = 40;
constexpr std::int64_t forLamp(std::int32_t lit) { return std::int64_t{20} * lit; }  // one more
}  // namespace soul_altar

struct SoulThing {
    std::int32_t index{}, id{};  // a place of its own; a row
    FIELDS(SoulThing, index, id);
};
struct SoulAltarAsk {
    static constexpr int id = 122001;
    FIELDS(SoulAltarAsk);
};
struct SoulAltarReply {
    static constexpr int id = 522001;
    std::int32_t lzId{};             // lamps that are lit
    std::int64_t resNum{}, spNum{};  // souls, shards
    std::vector<SoulThing> items;
    FIELDS(SoulAltarReply, lzId, resNum, spNum, items);
};
struct SoulDrawAsk {
    static constexpr int id = 122002;
    std::int32_t lzId{};  // as the player sees them
    FIELDS(SoulDrawAsk, lzId);
};
struct SoulDrawReply {
    static constexpr int id = 522002;
    std::optional<std::int32_t> lzId;
    std::optional<std::int64_t> resNum;
    std::vector<SoulThing> gots;
    FIELDS(SoulDrawReply, lzId, resNum, gots);
};
struct SoulLampAsk {
    static constexpr int id = 122003;
    FIELDS(SoulLampAsk);
};
struct SoulLampReply {
    static constexpr int id = 522003;
    std::optional<std::int32_t> lzId;
    std::optional<std::int64_t> resNum;
    std::vector<SoulThing> gots;
    FIELDS(SoulLampReply, lzId, resNum, gots);
};
struct SoulConvertAsk {  // into souls
    static constexpr int id = 122004;
    std::vector<std::int32_t> indexs;
    FIELDS(SoulConvertAsk, indexs);
};
struct SoulConvertReply {
    static constexpr int id = 522004;
    std::optional<std::int64_t> resNum, spNum;
    std::vector<SoulThing> changeList;  // that are gone
    FIELDS(SoulConvertReply, resNum, spNum, changeList);
};
struct SoulBreakAsk {  // into shards
    static constexpr int id = 122005;
    std::vector<std::int32_t> indexs;
    FIELDS(SoulBreakAsk, indexs);
};
struct SoulBreakReply {
    static constexpr int id = 522005;
    std::optional<std::int64_t> resNum, spNum;
    std::vector<SoulThing> changeList;
    FIELDS(SoulBreakReply, resNum, spNum, changeList);
};
struct SoulExchangeAsk {
    static constexpr int id = 122006;
    std::int32_t goods{}, amount{1};
    FIELDS(SoulExchangeAsk, goods, amount);
};
struct SoulExchangeReply {
    static constexpr int id = 522006;
    std::int64_t spNum{};
    ItemEntries gots;
    FIELDS(SoulExchangeReply, spNum, gots);
};
