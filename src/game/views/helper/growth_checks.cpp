/*
 * Judges one fighter against one row of the helper's table and opens the screen where the lag is
 * mended. The row's id picks an entry in checks, which pairs a rule with a way: isLagging runs the
 * rule, mend the way, and an id without an entry neither lags nor leads anywhere. The rules read
 * level and worn gear from the caches, but skills, arcane and awakening from the LaggingCard, so
 * the caller must fill these first.
 */
#include "game/views/helper/growth_checks.hpp"

#include "game/cache/partners_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/entrances.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/arcane.hpp"
#include "game/screens/awakening.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/partners.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/partners.hpp"

namespace {

constexpr std::int32_t gearPart = 2, holyPart = 5, mediumPart = 6;  // those that are looked at

std::int64_t level() { return cache::Player().getLevel(); }
bool reaches(std::string_view name, std::int64_t value) { return value >= gate(name).integer(); }
std::int32_t qualityOf(const PackItem& thing) { return conf::Item().getItemQuality(thing.mId); }

// A part that is not worn gives null, and the rules and growGear test for that before they touch
// the piece.
std::shared_ptr<PackItem> piece(const LaggingCard& one, std::int32_t part) {
    const auto worn = wornBy(one.slot());
    const auto found = worn.find(part);
    return found == worn.end() ? nullptr : found->second;
}
// Parts from firstSpiritPart on count as spirits, those below it as plain gear.
std::ptrdiff_t wornPieces(const LaggingCard& one, bool spirit) {
    return std::ranges::count_if(wornBy(one.slot()),
                                 [spirit](const auto& worn) { return (worn.first >= firstSpiritPart) == spirit; });
}

// The first step of the list that the player has not left behind says what is needed.
bool isBelow(const HelperStrongRow& check, std::int64_t value) {
    // Steps are pairs of a level and a value and must rise by level, since the first match
    // decides. With (30, 2) and (60, 5), a player of level 45 passes over the first and needs 5,
    // so 4 lags and 5 does not. At level 61 no step is left and nothing lags.
    for (const Value& step : check.judgment_lv.list())
        if (step[0].integer() >= level()) return value < step[1].integer();
    return false;
}

// --- the checks ---

using Rule = bool (*)(const HelperStrongRow& check, const LaggingCard& one);
using Way = void (*)(const LaggingCard& one);

bool isYoung(const HelperStrongRow&, const LaggingCard& one) {
    // A card below level 1 counts as 1, so a player of level 1 is not told to raise it.
    return std::max<std::int64_t>(1, conf::Item().getLv(*one.card)) < level() &&
           reaches("card_color", qualityOf(*one.card));
}
bool isPlain(const HelperStrongRow& check, const LaggingCard& one) {
    return reaches("card_tp", qualityOf(*one.card)) && isBelow(check, one.card->property(item_property::EVOLUTION));
}
bool isUnskilled(const HelperStrongRow&, const LaggingCard& one) {
    // One skill below the card's own level is enough; with no skills filled in, the rule stays
    // silent.
    return reaches("card_skill", qualityOf(*one.card)) && std::ranges::any_of(one.skills, [&](const SkillLevel& skill) {
               return skill.level < conf::Item().getLv(*one.card);
           });
}
bool isBare(const HelperStrongRow&, const LaggingCard& one) { return wornPieces(one, false) < 4; }
bool isUnblessed(const HelperStrongRow&, const LaggingCard& one) { return wornPieces(one, true) < 2; }
bool isWeakGear(const HelperStrongRow&, const LaggingCard& one) {
    const auto gear = piece(one, gearPart);
    // Two steps of strengthening are expected for each player level: at level 40, 79 lags and 80
    // does not.
    return gear && isWorthStrengthening(*gear) && gear->property(item_property::STRENGTHEN) < 2 * level();
}
bool isRoughGear(const HelperStrongRow& check, const LaggingCard& one) {
    const auto gear = piece(one, gearPart);
    return gear && reaches("zbjingli", level()) && isWorthRefining(*gear) &&
           isBelow(check, gear->property(item_property::REFINE));
}
template <std::int32_t part>
bool isRoughSpirit(const HelperStrongRow& check, const LaggingCard& one) {
    const auto spirit = piece(one, part);
    return spirit && isWorthRefining(*spirit) && reaches("hunling_level", level()) &&
           isBelow(check, spirit->property(item_property::REFINE));
}
template <std::int32_t part>
bool isBoundSpirit(const HelperStrongRow& check, const LaggingCard& one) {
    const auto spirit = piece(one, part);
    return spirit && isWorthRefining(*spirit) && reaches("hunling_tupu", level()) &&
           isBelow(check, spirit->property(item_property::STRENGTHEN));
}
bool isUnread(const HelperStrongRow& check, const LaggingCard& one) {
    // arcane is tested before it is read, as it is empty until the player's trees are known.
    return one.arcane && level() >= constant("mf_openlimit").integer() && isBelow(check, *one.arcane);
}
bool isDistant(const HelperStrongRow& check, const LaggingCard& one) {
    const ItemRow* row = conf::Item().getItemConf(one.card->mId);
    if (!row || !isPartner(*row) || level() < partnersFromLevel()) return false;
    const Partner* partner = cache::CardFriend().getDataByMid(one.card->mId);
    // A partner without a record counts as feeling level 0, so he lags wherever the step asks for
    // more.
    return isBelow(check, partner ? partner->feeling.level : 0);
}
bool isAsleep(const HelperStrongRow& check, const LaggingCard& one) {
    return reaches("huoban", level()) && reaches("huoban_color", qualityOf(*one.card)) && isBelow(check, one.awakenLev);
}
// Here judgment_lv is read as one number instead of steps, and the fighter does not matter.
bool isBeginner(const HelperStrongRow& check, const LaggingCard&) { return level() < check.judgment_lv.integer(); }

// --- where it is mended ---

template <int page>
void growCard(const LaggingCard& one) {
    mgr::ViewMgr().showView(view::PROMOTE_LV, GrowingItem{one.card, page});
}
template <std::int32_t part, int page>
void growGear(const LaggingCard& one) {
    // The piece is looked up anew at this point, so one taken off since the check opens nothing.
    if (const auto gear = piece(one, part)) mgr::ViewMgr().showView(view::EQUIPMENT_QH, GrowingItem{gear, page});
}
void goToLineUp(const LaggingCard& one) { goTo(view::FORMATION, LineUpSlot{one.slot()}); }
void train(const LaggingCard& one) { mgr::ViewMgr().showView(view::PETSKILL, CardsToRead{one.lineUp, one.place}); }
void read(const LaggingCard&) { goTo(view::ARCANE_MAIN); }
void comeCloser(const LaggingCard& one) { goTo(view::CARD_FRIEND_TOP, PartnerPage{1, one.card->mId}); }
void awaken(const LaggingCard& one) { goTo(view::JX_MAIN, CardToAwaken{one.card}); }
void goOn(const LaggingCard&) { goTo(view::COPY); }

// By row of the table.
struct Check {
    std::int32_t id;
    Rule lags;
    Way way;
};
// Searched by id, so the order is free, but ids must match the table's rows and stay unique, as
// the first match wins. For plain gear page 1 goes with STRENGTHEN and page 2 with REFINE; for
// spirits it is the other way round.
constexpr Check checks[] = {
    {1, isYoung, growCard<1>},
    {2, isPlain, growCard<2>},
    {3, isUnskilled, train},
    {4, isBare, goToLineUp},
    {5, isWeakGear, growGear<gearPart, 1>},
    {6, isRoughGear, growGear<gearPart, 2>},
    {7, isUnblessed, goToLineUp},
    {8, isRoughSpirit<holyPart>, growGear<holyPart, 1>},
    {9, isRoughSpirit<mediumPart>, growGear<mediumPart, 1>},
    {10, isBoundSpirit<holyPart>, growGear<holyPart, 2>},
    {11, isBoundSpirit<mediumPart>, growGear<mediumPart, 2>},
    {12, isUnread, read},
    {13, isDistant, comeCloser},
    {14, isAsleep, awaken},
    {15, isBeginner, goOn},
};
const Check* checkOf(const HelperStrongRow& row) {
    const auto found = std::ranges::find(checks, row.id, &Check::id);
    return found == std::end(checks) ? nullptr : &*found;
}

}  // namespace

// Needs card to be set, as it is read without a test.
std::int32_t LaggingCard::slot() const { return static_cast<std::int32_t>(conf::Item().getBattleProperty(*card)); }

bool isLagging(const HelperStrongRow& row, const LaggingCard& one) {
    const Check* check = checkOf(row);
    return check && level() >= row.openlv && check->lags(row, one);
}

void mend(const HelperStrongRow& row, const LaggingCard& one) {
    if (const Check* check = checkOf(row)) check->way(one);
}
