/*
 * Turns the arena's tables into shop goods, awards and pay by rank. The two lists are built along
 * with the tables, while pay and distance search the bands at each call.
 */
#include "message/rules/arena.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"

namespace {

struct Band {
    enum Type : std::int32_t { pays = 2, distance = 4 };
    std::int32_t id{}, type{}, rank_begin{}, rank_end{};  // behind the last rank
    std::int64_t money_hz{};
    std::vector<std::vector<std::int32_t>> items;  // id, amount; the fifth is a weight
    std::int32_t duishou_interval{};
    FIELDS(Band, id, type, rank_begin, rank_end, money_hz, items, duishou_interval);
};

template <class Row>
std::vector<Row> rowsOf(const Value& list) {
    std::vector<Row> rows;
    // A row written as a list fills the fields in FIELDS order.
    for (const Value& row : list.list()) rows.push_back(fromValue<Row>(row));
    return rows;
}

struct Tables {
    Table<Band> bands{"arena_award"};
    std::vector<ArenaGoods> goods;
    std::vector<ArenaAward> awards;

    Tables() {
        goods = rowsOf<ArenaGoods>(constant("arena_shop_items"));
        awards = rowsOf<ArenaAward>(shopValue("award_shop_items"));
        // The costs are a list of their own, matched by place: the first entry belongs to the
        // first award.
        for (std::size_t place = 0; place < awards.size(); ++place)
            awards[place].costs = rowsOf<Cost>(shopValue("award_shop_items_cost")[place]);
    }
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// The last one holds for all ranks behind it, too.
const Band& bandAt(std::int32_t rank, Band::Type type) {
    // Where no band fits, this one gives zeros and no prizes, and the returned reference stays
    // valid.
    static const Band none;
    const Band* found = &none;
    // The last match in table order wins and rank_end is not asked, so bands of a type must
    // ascend: with begins 1, 10 and 50, rank 70 gets the one from 50.
    for (const Band& band : tables().bands)
        if (band.type == type && band.rank_begin <= rank) found = &band;
    return *found;
}

}  // namespace

const std::vector<ArenaGoods>& arenaGoods() { return tables().goods; }
const std::vector<ArenaAward>& arenaAwards() { return tables().awards; }

ArenaPay arenaPayAt(std::int32_t rank) {
    const Band& band = bandAt(rank, Band::pays);
    ArenaPay pay{band.money_hz};
    for (const auto& prize : band.items)
        if (prize.size() > 4) pay.prizes.push_back({prize[0], prize[1], prize[4]});
    return pay;
}
// At least 1, even where no band fits or the table says 0.
std::int32_t arenaDistanceAt(std::int32_t rank) { return std::max(1, bandAt(rank, Band::distance).duishou_interval); }
