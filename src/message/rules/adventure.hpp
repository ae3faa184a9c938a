#pragma once
// Whom one meets on an adventure, and what that brings.
#include "message/item.hpp"
#include "message/tables.hpp"

struct SleeperRow {  // one follows the other
    struct Left {    // behind by whom is sealed
        ItemId id{};
        std::int32_t weight{}, most{}, least{}, chance{};  // chance: of a hundred
        FIELDS(Left, id, weight, most, least, chance);
    };
    std::int32_t id{};
    std::string boosname;
    std::int64_t maxHp{};
    std::int32_t nextid{}, src{};
    std::vector<Left> awards;
    std::vector<std::string> normal, hurt, die;  // what he says
    FIELDS(SleeperRow, id, boosname, maxHp, nextid, src, awards, normal, hurt, die);
};

struct EncounterKindRow {
    std::int32_t id{};
    std::string name, img_icon;
    std::int64_t valid_time{}, use_time{};
    std::int32_t src{};  // who stands there. Of bosses, their own tables say it
    std::string land, words;
    FIELDS(EncounterKindRow, id, name, img_icon, valid_time, use_time, src, land, words);
};
struct EncounterBossRow {
    struct Lucky {  // one of them, by weight
        ItemId id{};
        std::int64_t amount{};
        std::int32_t weight{};
        FIELDS(Lucky, id, amount, weight);
    };
    std::int32_t id{};
    std::string boss_name;
    ItemEntries awards;
    std::vector<Lucky> gailv_awards;
    std::vector<std::int32_t> basic_army;  // by cell; the second one leads it
    std::int32_t harder{};                 // levels above the player
    std::int32_t gailv{};                  // how often he comes, against the others
    FIELDS(EncounterBossRow, id, boss_name, awards, gailv_awards, basic_army, harder, gailv);

    std::int32_t leader() const { return basic_army.at(1); }
};
struct MerchantRow {
    std::int32_t id{};
    ItemId mid{};
    std::int64_t amount{};
    std::int32_t money_type{};
    std::int64_t money_price{}, discount{};  // what it costs elsewhere, and here
    std::int32_t gailv{};
    FIELDS(MerchantRow, id, mid, amount, money_type, money_price, discount, gailv);
};
struct PracticeRow {
    std::int32_t id{};
    ItemEntries awards;
    std::int32_t gailv{};
    FIELDS(PracticeRow, id, awards, gailv);
};
struct QuizRow {
    std::int32_t id{};
    std::string dec;
    std::vector<std::string> dec_3;
    std::int32_t answer{};  // its place, from 1
    Value truth;            // where it stands: table, row, column, and so on
    ItemEntries awards, fail_awards;
    std::int32_t gailv{};
    FIELDS(QuizRow, id, dec, dec_3, answer, truth, awards, fail_awards, gailv);
};
struct EncounterSettingRow {
    std::int32_t id{};
    std::string name;
    std::vector<std::int32_t> value;
    FIELDS(EncounterSettingRow, id, name, value);
};

struct AdventureTables {
    Table<SleeperRow> sleepers{"adventure"};
    Table<EncounterKindRow> kinds{"qiyu_type"};
    Table<EncounterBossRow> bosses{"qiyu_boss"};
    Table<MerchantRow> merchants{"qiyu_shop"};
    Table<PracticeRow> practices{"qiyu_practice"};
    Table<QuizRow> quizzes{"qiyu_answer"};
    Table<EncounterSettingRow> settings{"qiyu_global", "name"};
};
const AdventureTables& adventureTables();

// Whether one tap can spend many attempts.
constexpr bool canSealAtOnce(std::int64_t level, std::int64_t vip) { return level >= 50 || vip >= 2; }
