/*
 * Answers who counts as a partner, how experience turns into levels of feeling, and which
 * properties a level is worth. A card's row gives the `qm_att_pre` that leads to its top level and
 * its level rows, while its colour picks the targets that are added on top.
 */
#include "message/rules/partners.hpp"

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth_tables.hpp"
#include "platform/engine.hpp"

namespace {

// The rows of `hbqm_global`. The three numbers of the quiz stand behind those of the guessing game.
enum Setting : std::int32_t { gates = 1, firstGame = 2, handingOver = 8 };
constexpr std::int32_t numbersOfGame = 3;

const Value& setting(std::int32_t id) { return ::setting("hbqm_global", id); }

// An unknown card gets an empty row, so the callers below can read fields without a null check.
const ItemRow& rowOf(ItemId card) {
    static const ItemRow unknown;
    const ItemRow* row = growthTables().items.find(card);
    return row ? *row : unknown;
}
const FeelingRow* feelingRow(ItemId card, std::int32_t level) {
    return partnerTables().levels.find(rowOf(card).qm_att_pre + level);
}

}  // namespace

const PartnerTables& partnerTables() { return engine().files().kept<PartnerTables>(); }

bool isPartner(const ItemRow& item) {
    // The setting goes first; the general gate is asked only where the setting is null.
    const Value& quality = setting(gates)[0];
    return item.type == pack_type::SPRITE && item.isexpcard != 1 && item.no_tujian != 1 &&
           item.color >= (quality.isNull() ? gate("huoban_haogan_color") : quality).integer();
}
std::int32_t partnersFromLevel() { return static_cast<std::int32_t>(setting(gates)[1].integer()); }

PartnerGame partnerGame(std::int32_t game) {
    // Game 1 reads rows 2 to 4 and game 2 reads rows 5 to 7, so a third would run into
    // `handingOver` at 8.
    const std::int32_t first = firstGame + numbersOfGame * (game - 1);
    return {setting(first).integer(), setting(first + 1).integer(), setting(first + 2).integer()};
}

std::int32_t topFeeling(ItemId card) {
    const PartnerTopRow* top = partnerTables().tops.find(rowOf(card).qm_att_pre);
    return top ? top->maxlv : 1;
}

std::int64_t neededAt(ItemId card, std::int32_t level) {
    const FeelingRow* row = feelingRow(card, level);
    return row ? valueIn(row->att, property_index::EXP) : 0;
}

// What is left at the last level stays there.
Feeling raised(ItemId card, Feeling feeling, std::int64_t exp) {
    // If level 1 needs 100 and level 2 needs 150, then 260 points at level 1 lead to level 3 with
    // 10 left. The price is that of the level being left, hence the increment after the lookup. A
    // level without a row needs 0 and is passed at once.
    feeling.exp += exp;
    const std::int32_t top = topFeeling(card);
    while (feeling.level < top && feeling.exp >= neededAt(card, feeling.level))
        feeling.exp -= neededAt(card, feeling.level++);
    return feeling;
}

std::int64_t gathered(ItemId card, Feeling feeling) {
    // Undoes the subtractions of `raised`: the rest plus what each level below the present one has
    // taken, counted from level 0.
    std::int64_t sum = feeling.exp;
    for (std::int32_t level = 0; level < feeling.level; ++level) sum += neededAt(card, level);
    return sum;
}

std::int64_t handOverPrice(ItemId card, Feeling feeling) {
    return gathered(card, feeling) * setting(handingOver).integer(1);
}

PropertyMap levelGifts(ItemId card, std::int32_t level) {
    const FeelingRow* row = feelingRow(card, level);
    PropertyMap gifts = row ? row->att : PropertyMap();
    // The experience entry is what fills the level, not a gift, and must not reach the card's
    // properties.
    gifts.erase(property_index::EXP);
    return gifts;
}

PropertyMap worthOfFeeling(ItemId card, std::int32_t level) {
    PropertyMap worth = levelGifts(card, level);
    // Targets add up: at level 5 those for levels 3 and 5 both count, the one for 6 does not.
    for (const FeelingTargetRow* target : targetsOf(rowOf(card).color))
        if (target->lev <= level)
            for (const auto& [id, value] : target->att) worth[id] += value;
    return worth;
}

std::vector<const FeelingTargetRow*> targetsOf(std::int32_t quality) {
    std::vector<const FeelingTargetRow*> targets;
    for (const FeelingTargetRow& target : partnerTables().targets)
        if (target.color == quality) targets.push_back(&target);
    return targets;
}
