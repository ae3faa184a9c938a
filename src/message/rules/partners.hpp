#pragma once
// How partners grow closer, and what it gives them. Screens show these numbers, and the server grants them.
#include "message/item_row.hpp"
#include "message/tables.hpp"

struct PartnerTopRow {
    std::int32_t qm_att_pre{}, maxlv{};
    FIELDS(PartnerTopRow, qm_att_pre, maxlv);
};
struct FeelingRow {  // by an item's `qm_att_pre` and the level
    std::int32_t id{};
    PropertyMap att;  // 101: what fills the level
    FIELDS(FeelingRow, id, att);
};
struct FeelingTargetRow {  // from this level on, on top
    std::int32_t id{}, color{}, lev{};
    PropertyMap att;
    FIELDS(FeelingTargetRow, id, color, lev, att);
};
struct QuestionRow {
    std::int32_t id{};
    std::string dec;
    std::vector<std::string> dec_3;
    std::int32_t answer{};  // its place, from 1
    Value truth;            // where it stands: table, row, column, and so on
    FIELDS(QuestionRow, id, dec, dec_3, answer, truth);
};
struct PartnerTables {
    Table<PartnerTopRow> tops{"hbqm_maxlv"};
    Table<FeelingRow> levels{"hbqm_lv"};
    Table<FeelingTargetRow> targets{"hbqm_target"};
    Table<QuestionRow> questions{"hbqm_ask"};
};
const PartnerTables& partnerTables();

// --- who takes part, and what it costs ---

bool isPartner(const ItemRow& item);
std::int32_t partnersFromLevel();  // the player's
struct PartnerGame {
    std::int64_t gain{}, price{}, bonus{};  // experience, activity, experience for a round that is won
};
PartnerGame partnerGame(std::int32_t game);  // see `PartnerRoundAsk`
constexpr bool isSpent(std::int32_t freeSign, std::int32_t game) { return (freeSign & game) != 0; }

// --- how close they are ---

struct Feeling {
    std::int32_t level{};
    std::int64_t exp{};
    bool operator==(const Feeling&) const = default;
};
std::int32_t topFeeling(ItemId card);
std::int64_t neededAt(ItemId card, std::int32_t level);  // 0: there is nothing to fill
Feeling raised(ItemId card, Feeling feeling, std::int64_t exp);
std::int64_t gathered(ItemId card, Feeling feeling);  // all the experience that is in it
std::int64_t handOverPrice(ItemId card, Feeling feeling);

// 126: initiative. Of the level alone, and with the targets that are reached.
PropertyMap levelGifts(ItemId card, std::int32_t level);
PropertyMap worthOfFeeling(ItemId card, std::int32_t level);
std::vector<const FeelingTargetRow*> targetsOf(std::int32_t quality);
