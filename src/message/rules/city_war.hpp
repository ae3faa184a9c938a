#pragma once
// The six cities, what they ask and give, the veins that spirit power comes from, and what can be won and bought.
#include "message/city_war.hpp"
#include "message/tables.hpp"
#include "platform/value.hpp"

struct CityRow {
    static constexpr auto table = "wszd_city";
    std::int32_t id{};
    std::string name;
    std::int64_t min_li{}, score_speed{}, time{};  // to attack it; thousandths a second; seconds of peace afterwards
    FIELDS(CityRow, id, name, min_li, score_speed, time);
};
struct VeinRow {
    static constexpr auto table = "wszd_lm";
    std::int32_t id{};
    std::string name;
    std::int32_t color{};
    std::string desc;
    std::int64_t need_zs{};                   // diamonds that open it
    std::int32_t speed_conf{}, store_conf{};  // the rows of its first levels
    FIELDS(VeinRow, id, name, color, desc, need_zs, speed_conf, store_conf);
};
struct VeinSpeedRow {
    static constexpr auto table = "wszd_lm_speed";
    std::int32_t id{};
    std::int64_t speed{}, cost_zs{};  // thousandths a second
    std::int32_t vip{};
    FIELDS(VeinSpeedRow, id, speed, cost_zs, vip);
};
struct VeinStoreRow {
    static constexpr auto table = "wszd_lm_store";
    std::int32_t id{};
    std::int64_t max{}, cost_zs{};
    std::int32_t vip{};
    FIELDS(VeinStoreRow, id, max, cost_zs, vip);
};
struct CityRankRow {
    static constexpr auto table = "wszd_rank_awards";
    std::int32_t id{};
    std::vector<std::int32_t> rank_range;  // the first place and the last
    ItemEntries awards;
    FIELDS(CityRankRow, id, rank_range, awards);

    bool holds(std::int32_t rank) const { return rank >= rank_range.front() && rank <= rank_range.back(); }
};
struct CityGoodsRow {
    std::int32_t id{};
    ItemEntries items;  // the first one is sold
    std::int64_t cost_ly{};
    std::int32_t day_count{};
    std::int64_t max_score{};  // that the buyer must have reached on one day
    FIELDS(CityGoodsRow, id, items, cost_ly, day_count, max_score);
};

struct CityWarTables {
    Table<CityRow> cities;
    Table<VeinRow> veins;
    Table<VeinSpeedRow> speeds;
    Table<VeinStoreRow> stores;
    Table<CityRankRow> ranks;
    Table<CityGoodsRow> goods{"wszd_shop"}, awards{"wszd_award_shop"};
};
const CityWarTables& cityWarTables();
const Value& cityWarRule(std::string_view name);

struct CityWarHours {  // seconds of the day, both included
    std::int64_t start{}, end{};
};
CityWarHours cityWarHours();
inline std::int64_t cityWarLevel() { return cityWarRule("open_lev").integer(); }

constexpr std::int64_t perMinute(std::int64_t thousandths) { return thousandths * 60 / 1000; }
// Thousandths a second, of one who holds so many.
std::int64_t scoreSpeed(std::int32_t city, std::int64_t held);
// Seconds in which nobody can attack it, since it was taken.
std::int64_t peaceLeft(std::int32_t city, std::int64_t takenAt, std::int64_t now);

// None: there is no such level.
const VeinSpeedRow* veinSpeed(std::int32_t vein, std::int32_t level);
const VeinStoreRow* veinStore(std::int32_t vein, std::int32_t level);
std::int64_t powerSpeed(const std::vector<Vein>& veins);  // thousandths a second
std::int64_t storeOf(const std::vector<Vein>& veins);

const CityRankRow* cityRankAward(std::int32_t rank);  // none: too far behind
std::int32_t nextRankTarget(std::int32_t rank);       // the place that brings the next better award; 0: likewise

// What `events` tell of one battle, in ten parts.
struct CityBattle {
    struct Side {
        std::string name;
        std::int64_t before{}, after{};  // spirit power
    };
    std::int64_t time{};
    std::int32_t cityId{};
    Side attacker, defender;
    bool won{};  // by the attacker

    std::string written() const;
    static std::optional<CityBattle> read(std::string_view event);
};
