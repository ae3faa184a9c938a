/*
 * Works out what can be done with cards and gear, for marks, lists and hints, by comparing the
 * bag, the player's means and the rule tables. Growth checks look at levels, gold and materials;
 * skill checks grade each learnt skill by what holds it back. Bonds of cards are matched either by
 * exact id or by `kindOf`, which treats the forms of a card alike, so the two sorts of check can
 * differ for the same card. Nothing here changes the bag or sends a request.
 */
#include "game/common/card_checks.hpp"

#include "game/cache/means.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/conf/card_growth_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/skills.hpp"
#include "message/worn.hpp"

namespace {

bool canLevelUp(const PackItem& card, const Means& means) {
    const std::int64_t level = levelOf(card);
    // The lower of the two caps counts: with `means.level` at 30 and a card maximum of 50, a card
    // stops at 30.
    if (level >= std::min<std::int64_t>(means.level, conf::Item().getCardMaxlv(card.mId))) return false;
    // The step between the two levels, less what the card has gathered. If the levels stand at 600
    // and 1000 and the card holds 150, 250 are needed, and three stones of 100 cover them.
    std::int64_t needed =
        experienceAt(card, level + 1) - experienceAt(card, level) - card.property(property_index::EXP);
    for (const ItemId stone : EXP_STONE_ID) needed -= means.held(stone) * conf::Item().getExp(stone);
    return needed <= 0;
}

bool canEvolve(const PackItem& card, const Means& means) {
    const std::optional<StepCost> cost = stepCost(card);
    // No cost means that there is no further step to take.
    if (!cost || cost->neededLevel > levelOf(card) || cost->gold > means.money.amountOf(money::gold)) return false;
    const auto held = [&](const ItemEntry& item) { return means.held(item.mId) >= item.amount; };
    // Spare cards and copies of the same card are counted in one go, so the total has to cover
    // both: 3 spare ones and 1 copy ask for 4.
    const auto cards =
        std::ranges::count_if(means.things, [&](const PackItem* thing) { return feeds(*thing, *cost, card); });
    return std::ranges::all_of(cost->items, held) && std::ranges::all_of(cost->gear, held) &&
           cards >= cost->spareCards + cost->sameCard.amount;
}

// What else lies in the bag for that part. `keys` puts the best last.
template <class Keys>
PackItems sortedGear(std::int32_t part, Keys keys) {
    PackItems found;
    for (const auto& [index, piece] : cache::Pack().getTypePackInfo(pack_type::EQUIPMENT))
        if (conf::Item().getItemPart(piece->mId) == part) found.push_back(piece);
    // `std::greater` turns the order round, so the best piece comes first. Pieces with equal keys
    // keep the order of the bag.
    std::ranges::stable_sort(found, std::greater(), keys);
    return found;
}

// Counts bonds that are not active although each member is a card found in the bag. A member that
// is equipment makes `came` false, so bonds of gear are not counted here.
int waitingBonds(const PackItem& card) {
    const auto waits = [&](std::int32_t id) {
        const BondRow* bond = conf::CardIntimacy().getIntimacy(id);
        const auto came = [](ItemId member) {
            return conf::Item().getType(member) == pack_type::SPRITE && cache::Pack().gettjListItemByid(member);
        };
        return bond && !G_isJiHuo(id, card.mId, static_cast<std::int32_t>(card.property(item_property::TEAM_SLOT))) &&
               std::ranges::all_of(bond->effect_ids, came);
    };
    return static_cast<int>(std::ranges::count_if(conf::Item().getIntimacyID(card.mId), waits));
}

const BondRow* tiesOf(ItemId card) {
    // The row is found through the kind, so all forms of a card share its ties.
    const ItemRow* kind = conf::Item().getItemConf(kindOf(card));
    return kind ? growthTables().bonds.find(kind->qm_id.integer()) : nullptr;
}
std::set<ItemId> kindsAmong(Among whom) {
    std::set<ItemId> kinds;
    // A place in the line-up is enough; `helpersToo` also lets in cards that are in use elsewhere,
    // that is, not spare. Two cards of one kind leave a single entry.
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE))
        if (card->property(item_property::TEAM_SLOT) > 0 || (whom == Among::helpersToo && !isSpare(*card)))
            kinds.insert(kindOf(card->mId));
    return kinds;
}

}  // namespace

// --- growth ---

CanUp G_isCanUp(const PackItem& card) {
    // Below this quality both answers stay at their defaults, and the means are not gathered.
    if (conf::Item().getItemQuality(card.mId) < growsFrom) return {};
    const Means held = means();
    return {.lv_is = canLevelUp(card, held), .color_is = canEvolve(card, held)};
}

bool G_isHeCompose(ItemId card, std::int64_t stage) {
    // The key is the card's id with the stage as its last digit: card 1234 at stage 2 is 12342.
    // The multiplication is done in 64 bits, so large ids do not overflow.
    const CopyRecipeRow* recipe = growthTables().recipes.find(std::int64_t{card} * 10 + stage);
    return recipe && conf::Item().getItemQuality(card) >= learnsFrom && !recipe->att_suffix.empty() &&
           !recipe->cost_card_ids.empty();
}

bool G_is7sCard(ItemId card) {
    const ItemRow* row = conf::Item().getItemConf(card);
    return row && row->zhuan > 0;
}

ItemId lastFormOf(ItemId card) {
    const ItemRow* row = conf::Item().getItemConf(card);
    return row ? row->new_id : 0;
}

// --- skills ---

std::vector<SkillToRaise> G_calculateSkillList(const CardDetail& card) {
    std::vector<SkillToRaise> learnt;
    if (conf::Item().getItemQuality(card.mId) < learnsFrom) return learnt;
    // The level and skill rules take a `PackItem`, so the card's details are put into one that
    // carries just the id and the properties.
    const PackItem state{.mId = card.mId, .propertys = card.propertys};
    const std::int64_t gold = means().money.amountOf(money::gold);
    for (const CardSkill& skill : skillsOf(state)) {
        const std::int32_t level = levelIn(card.skillInfo, skill.id);
        // Level 0 stands for a skill not learnt yet, which is left out of the list.
        if (level == 0) continue;
        // A skill has to stay below its card: at card level 40 a skill of 39 can rise, one of 40
        // cannot.
        const bool rises = level < levelOf(state) && level < Maxlevel;
        // Each price is held against all the gold, so two skills may both be ready though the gold
        // pays for one only.
        const bool paid = rises && skill.price(level, level + 1) <= gold;
        learnt.push_back({skill.id, paid                ? SkillToRaise::ready
                                    : rises             ? SkillToRaise::tooLittleGold
                                    : level == Maxlevel ? SkillToRaise::atTop
                                                        : SkillToRaise::atCard});
    }
    return learnt;
}

bool G_isCanSkillUp(const CardDetail& card) {
    return std::ranges::count(G_calculateSkillList(card), SkillToRaise::ready, &SkillToRaise::state) > 0;
}

// --- bonds ---

// Of friends the server tells it; what is worn works by itself.
bool G_isJiHuo(std::int32_t id, ItemId card, std::int32_t slot) {
    // A card outside the line-up has no valid slot, so none of its bonds are active.
    const BondRow* bond = slot >= 1 && slot <= lineUpPlaces ? conf::CardIntimacy().getIntimacy(id) : nullptr;
    if (!bond) return false;
    const auto isCard = [](ItemId member) { return conf::Item().getType(member) == pack_type::SPRITE; };
    // One card among the members makes it a bond of cards, settled by the cached list for exactly
    // this id. Otherwise a single member worn in the slot is enough.
    if (std::ranges::any_of(bond->effect_ids, isCard)) {
        const auto* active = cache::Pack().getQimiMapByMid(card);
        return active && active->contains(id);
    }
    return std::ranges::any_of(
        wornBy(slot), [&](const auto& piece) { return std::ranges::count(bond->effect_ids, piece.second->mId) > 0; });
}

int G_isQiMiCanJiHuo(ItemId card) {
    int sum = 0;
    // A card of 0 stands for the whole line-up.
    for (const auto& member : cache::Pack().getEquipCards())
        if (!card || member->mId == card) sum += waitingBonds(*member);
    return sum;
}

bool G_CanJiHuoEquipQm(ItemId card, ItemId thing) {
    const ItemConf& items = conf::Item();
    // What is not equipment itself is replaced by the piece that `getHcid` names for it; if that
    // is 0 or no equipment, the answer is no.
    const ItemId piece = items.getType(thing) == pack_type::EQUIPMENT ? thing : items.getHcid(thing);
    if (!piece || items.getType(piece) != pack_type::EQUIPMENT) return false;
    // Parts from here on are matched against the card's spirit talents, the lower ones against its
    // bonds.
    if (items.getItemPart(piece) >= firstSpiritPart)
        return std::ranges::any_of(items.getLingTiId(card), [&](std::int32_t suit) {
            const SpiritTalentRow* talent = growthTables().spiritTalents.find(suit);
            return talent && std::ranges::count(talent->need_ids, piece) > 0;
        });
    return std::ranges::any_of(items.getIntimacyID(card), [&](std::int32_t id) {
        const BondRow* bond = conf::CardIntimacy().getIntimacy(id);
        return bond && std::ranges::count(bond->effect_ids, piece) > 0;
    });
}

bool G_CheckFriend_qm(ItemId card) { return kindsAmong(Among::helpersToo).contains(kindOf(card)); }

// Looks for a kind that could still be added: a card whose kind is not among those in use and that
// is no experience card.
bool G_CheckFriend() {
    const auto taken = kindsAmong(Among::helpersToo);
    return std::ranges::any_of(cache::Pack().getTypePackInfo(pack_type::SPRITE), [&](const auto& slot) {
        const ItemRow* row = conf::Item().getItemConf(slot.second->mId);
        return row && !row->isexpcard && !taken.contains(kindOf(slot.second->mId));
    });
}

int G_CountQM(ItemId card, Among whom) {
    const BondRow* ties = tiesOf(card);
    const auto present = kindsAmong(whom);
    // Compared by kind, so another form of the named card counts, too.
    const auto isThere = [&](ItemId other) { return present.contains(kindOf(other)); };
    return ties ? static_cast<int>(std::ranges::count_if(ties->effect_ids, isThere)) : 0;
}

std::vector<std::string> bondsThrough(ItemId card, ItemId helper) {
    std::vector<std::string> names;
    const auto present = kindsAmong(Among::helpersToo);
    for (const std::int32_t id : conf::Item().getIntimacyID(card)) {
        const BondRow* bond = conf::CardIntimacy().getIntimacy(id);
        // The bond has to be complete with the kinds present, and `helper` must be a member. The
        // projection turns each member into its kind before comparing.
        if (bond && areTogether(*bond, present) && std::ranges::count(bond->effect_ids, kindOf(helper), kindOf))
            names.push_back(bond->name);
    }
    return names;
}

std::vector<std::string> tiesBetween(ItemId card, ItemId other) {
    std::vector<std::string> names;
    // Ids and names are parallel lists; the shorter one sets the end, so a missing name is never
    // read.
    if (const BondRow* ties = tiesOf(card))
        for (std::size_t at = 0; at < std::min(ties->effect_ids.size(), ties->effect_names.size()); ++at)
            if (kindOf(ties->effect_ids[at]) == kindOf(other)) names.push_back(ties->effect_names[at]);
    return names;
}

// --- equipment ---

bool G_isSuitonWear(ItemId piece, std::int32_t slot) {
    const std::int32_t suit = conf::Item().getItemSuitId(piece);
    // The piece counts itself when it is worn, hence more than one: a second piece of the suit is
    // needed. Suit 0 means none.
    return suit && std::ranges::count_if(wornBy(slot), [&](const auto& worn) {
                       return conf::Item().getItemSuitId(worn.second->mId) == suit;
                   }) > 1;
}

PackItems G_autoSearchEquipment(std::int32_t part) {
    // Fields are compared from left to right, so refinement and strengthening decide only between
    // pieces of the same quality and id.
    return sortedGear(part, [](const auto& piece) {
        return std::tuple(conf::Item().getItemQuality(piece->mId), piece->mId, piece->property(item_property::REFINE),
                          piece->property(item_property::STRENGTHEN));
    });
}

PackItems G_autoSearchEquipLQment(std::int32_t part) {
    // Here the id plays no part and strengthening goes before refinement: at equal quality,
    // strengthened to 10 and unrefined comes before strengthened to 5 and refined to 9.
    return sortedGear(part, [](const auto& piece) {
        return std::tuple(conf::Item().getItemQuality(piece->mId), piece->property(item_property::STRENGTHEN),
                          piece->property(item_property::REFINE));
    });
}
