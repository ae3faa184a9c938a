#include "message/rules/strength.hpp"

#include <cmath>

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

namespace {

struct Knot {
    double level, strength;
};

// The player who is the measure: his cards are as old as he is, and have evolved as far as the gates of evolution let
// them at his level. He comes evenly from one gate to the next. What else he does for them (gear, skills, friends) puts
// him ahead of the curve.
struct Curve {
    std::vector<Knot> knots;

    Curve() {
        const ItemRow* card = measure();
        if (!card) return;
        knots.push_back(knot(*card, 1, 0));
        std::int64_t position = 0;
        for (const Value& gate : constant("lv_up_limite").list())
            knots.push_back(knot(*card, gate[1].integer(), position = gate[0].integer()));
        knots.push_back(knot(*card, card->max_lvl, position));
        const double first = knots.front().strength;
        for (Knot& one : knots) one.strength /= first;
    }

    // A card that passes all the gates.
    static const ItemRow* measure() {
        constexpr std::int32_t quality = 6;
        for (const ItemRow& row : growthTables().items)
            if (row.type == pack_type::SPRITE && row.color == quality && row.jh_att_pre) return &row;
        return nullptr;
    }
    static Knot knot(const ItemRow& card, std::int64_t level, std::int64_t position) {
        const PackItem grown{.mId = card.id,
                             .propertys = {{property_index::LV, level},
                                           {item_property::STAGE, position / (stepsOfStage + 1)},
                                           {item_property::EVOLUTION, position % (stepsOfStage + 1)}}};
        const PropertyMap worth = worthOf(grown), talents = worthOfTalents(grown);
        const auto value = [&](std::int32_t id) {
            return static_cast<double>(valueIn(worth, id)) *
                   (1 + static_cast<double>(valueIn(talents, id + 100)) / 10'000);
        };
        return {static_cast<double>(level), std::sqrt(value(property_index::ATK) * value(property_index::MAX_HP))};
    }
};

}  // namespace

double strengthAt(std::int64_t level) {
    const std::vector<Knot>& knots = engine().files().kept<Curve>().knots;
    const auto at = static_cast<double>(level);
    for (std::size_t i = 1; i < knots.size(); ++i)
        if (const Knot& from = knots[i - 1], &to = knots[i]; at < to.level || i + 1 == knots.size())
            return std::lerp(from.strength, to.strength,
                             std::clamp((at - from.level) / (to.level - from.level), 0.0, 1.0));
    return 1;
}
