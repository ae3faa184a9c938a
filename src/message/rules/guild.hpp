#pragma once
// Guilds by their tables: what a level brings, the dungeon below the house, prayers, goods, red bags, research, tasks.
#include "message/item.hpp"
#include "message/player.hpp"
#include "message/tables.hpp"

struct GuildChest {  // of the prayers
    ItemId item{};
    std::int64_t amount{};
    std::int32_t progress{};  // at which it opens
    FIELDS(GuildChest, item, amount, progress);
};
struct GuildLevelRow {
    std::int32_t id{};
    std::int64_t exp{};  // that leads to the next; 0: it is the highest
    std::int32_t limit_count{}, qf_jindu{};
    std::vector<GuildChest> qf_awards;
    FIELDS(GuildLevelRow, id, exp, limit_count, qf_jindu, qf_awards);
};
namespace guild {
inline constexpr ItemId contribution = item_id::GUILD_POINTS;
inline constexpr std::int32_t dungeonLevel = 2;  // the guild's
inline constexpr std::int64_t expOfFight = 10;   // likewise
}  // namespace guild
// A lamp burns for a watch of eight hours. Then whoever has lit one can pray again.
bool inSameWatch(std::int64_t one, std::int64_t other);
struct PrayerRow {
    std::int32_t id{};
    std::int64_t cost{};
    std::int32_t type{};  // of the money
    std::int64_t add_jingdu{}, add_exp{}, add_gongxian{};
    FIELDS(PrayerRow, id, cost, type, add_jingdu, add_exp, add_gongxian);
};

// --- the dungeon: chapters count from 5001; a stage is its chapter * 100 + 1 to 4, and so is a place in its ranks ---

struct GuildChapterRow {
    std::int32_t id{};
    std::string title, name, mapid, mapid2;  // the land of its battles; its room
    std::vector<std::int32_t> levels;
    ItemEntries award;
    std::vector<std::vector<Property>> strong_buff;  // by day, in hundredths of a percent
    bool forbiden{};
    std::int64_t min_gx{}, max_gx{};  // contribution for a fight
    FIELDS(GuildChapterRow, id, title, name, mapid, mapid2, levels, award, strong_buff, forbiden, min_gx, max_gx);
};
struct GuildLoot {
    ItemId item{};
    std::int64_t amount{};
    std::int32_t boxes{};
    FIELDS(GuildLoot, item, amount, boxes);
};
struct GuildStageRow {
    std::int32_t id{}, model{};
    std::string name;
    std::vector<std::string> speak;
    std::vector<std::int32_t> army;
    std::vector<GuildLoot> awards;
    FIELDS(GuildStageRow, id, model, name, speak, army, awards);
};
struct GuildPlaceRow {
    std::int32_t id{};
    ItemEntries itemList, time_items;  // for the damage, and for having been quick
    FIELDS(GuildPlaceRow, id, itemList, time_items);
};

// --- goods and red bags ---

struct GuildGoodsRow {  // one of those that change
    std::int32_t id{};
    ItemId item_id{};
    std::int64_t amount{}, money_gx{};
    std::int32_t weight{};
    FIELDS(GuildGoodsRow, id, item_id, amount, money_gx, weight);
};
struct GuildExchangeRow {
    std::int32_t id{};
    ItemId itemId{};
    std::int64_t amount{}, price{};
    std::int32_t count{}, guild_level{}, sort_id{};
    FIELDS(GuildExchangeRow, id, itemId, amount, price, count, guild_level, sort_id);
};
struct MeritGoodsRow {
    std::int32_t id{};
    ItemId mid{};
    std::int64_t amount{}, cost_count{};
    std::int32_t guild_lvl{}, limit_count{};
    FIELDS(MeritGoodsRow, id, mid, amount, cost_count, guild_lvl, limit_count);
};
struct GuildRedBagKind {
    std::int64_t price{};  // in diamonds
    std::int64_t holds{};
    std::int32_t shares{};
    std::int64_t exp{}, points{};  // for the guild, for whoever sends it
    FIELDS(GuildRedBagKind, price, holds, shares, exp, points);
};
struct GuildRedBagRow {
    std::int32_t id{};
    std::vector<GuildRedBagKind> red_bag_list;  // gold, diamonds, contribution
    FIELDS(GuildRedBagRow, id, red_bag_list);
};

struct WelfareChest {
    std::int32_t needed{};  // red bags that the guild has sent in a day
    ItemEntries awards;
};
const std::vector<WelfareChest>& welfareChests();

// --- research and tasks ---

struct GuildSettingRow {
    std::int32_t id{};
    Value value;
    FIELDS(GuildSettingRow, id, value);
};
struct ResearchPrize {
    std::int32_t index{};
    ItemId item{};
    std::int64_t amount{};
    bool isGrand{};
    std::int32_t unused1{}, unused2{}, weight{};
    FIELDS(ResearchPrize, index, item, amount, isGrand, unused1, unused2, weight);
};
struct GuildTaskRow {
    std::int32_t id{};
    std::string task_name;
    std::int32_t condition_type{};
    std::int64_t finish_value{};
    std::int32_t pre_task_id{}, open_task_level{}, achieve_awards{}, color{}, src{};
    Value viewid;
    FIELDS(GuildTaskRow, id, task_name, condition_type, finish_value, pre_task_id, open_task_level, achieve_awards,
           color, src, viewid);
};
struct MeritDayRow {
    std::int32_t id{};
    std::vector<std::int32_t> lvl, achieve_value;  // the first and the last level; at which merit the chests open
    ItemEntries awards;
    std::int32_t achieve_limit{};
    FIELDS(MeritDayRow, id, lvl, achieve_value, awards, achieve_limit);
};
struct MeritWeekRow {
    std::int32_t id{};
    std::vector<std::int64_t> guild_achieve;  // from, to
    std::int64_t zs_awards{};                 // diamonds
    FIELDS(MeritWeekRow, id, guild_achieve, zs_awards);
};

struct GuildTables {
    Table<GuildLevelRow> levels{"gonghui"};
    Table<PrayerRow> prayers{"gonghui_qifu"};
    Table<GuildChapterRow> chapters{"guild_chapter"};
    Table<GuildStageRow> stages{"guild_fuben"}, reviewStages{"guild_fuben_ios_sh"};
    Table<GuildPlaceRow> places{"guild_chapter_hurt_rank"};
    Table<GuildGoodsRow> goods{"guild_shop"};
    Table<GuildExchangeRow> exchanges{"guild_exchange_shop"};
    Table<MeritGoodsRow> meritGoods{"guild_achieve_shop"};
    Table<GuildRedBagRow> redBags{"guild_red_bag"};
    Table<GuildSettingRow> research{"guild_tech"}, taskSettings{"guild_task_var"};
    Table<GuildTaskRow> tasks{"guild_task_list"};
    Table<MeritDayRow> meritDays{"guild_dayachieve_awards"};
    Table<MeritWeekRow> meritWeeks{"guild_weekachieve_awards"};
};
const GuildTables& guildTables();

std::int64_t guildExpNeeded(std::int32_t level);  // 0: there is no higher one
std::int32_t membersAllowed(std::int32_t level);

inline constexpr std::int32_t guildStart = 500101;
constexpr std::int32_t chapterOfStage(std::int32_t stage) { return stage / 100; }
constexpr std::int32_t chapterNumber(std::int32_t chapter) { return chapter % 5000; }
constexpr std::int32_t nextGuildStage(std::int32_t stage) {
    constexpr std::int32_t inAChapter = 4;
    return stage % 100 < inAChapter ? stage + 1 : (chapterOfStage(stage) + 1) * 100 + 1;
}
bool isOpenChapter(std::int32_t chapter);  // the last one never is: it is still to come
const std::vector<Property>& strengthening(std::int32_t chapter, std::int32_t days);  // of whoever stands there
std::string guildProgress(std::int32_t stage);  // "第3章50%"; "100%" beyond the last chapter
std::int32_t getMaxChapterIdx();                // the end of the dungeon
const GuildStageRow* getGuildFb(std::int32_t stage, bool inReview = false);

namespace guild_setting {
enum Task : std::int32_t { taskGuildLevel = 1, taskPlayerLevel, usualMerit, shareBounds };
enum Research : std::int32_t { prizes = 1, cups, resets, records, prices, freeCups };
}  // namespace guild_setting
std::int32_t getTaskVar(guild_setting::Task id);
const Value& getTechVar(guild_setting::Research id);
const std::vector<ResearchPrize>& getAllTechList();
const ResearchPrize* getTechList(std::int32_t index);
std::int64_t researchPrice(std::int64_t uncovered);  // of the next cup, when so many are; the first ones are free
const MeritDayRow* getLimitAcieve(std::int32_t playerLevel);
