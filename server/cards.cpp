// How cards grow, and how their growth is taken back.
#include <set>

#include "message/card_growth.hpp"
#include "message/cards.hpp"
#include "message/rules/experience.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/rebirth.hpp"
#include "message/rules/skills.hpp"
#include "platform/text.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"

namespace {

using namespace item_property;
using property_index::EXP, property_index::LV, property_index::POWER;

// What a card has learnt and taken in.
struct Learnt {
    // Lessons are tied to the card by this index alone, not by its kind, so they outlast a change
    // of form.
    std::int32_t index{};
    std::vector<SkillLevel> skills;
    ItemEntries copies;  // the kind that came last at the end
    FIELDS(Learnt, index, skills, copies);
};
struct Lessons {
    std::vector<Learnt> cards;
    FIELDS(Lessons, cards);
};
// Since lessons are found by index alone, an entry left under the index of a new item would pass
// to that item; it is erased here first.
const NewItems unlearnt{[](Player& player, const PackItem& item) {
    std::erase_if(player.state<Lessons>().cards, [&](const Learnt& one) { return one.index == item.index; });
}};

// Finds the lessons of a card or starts empty ones, and fits the skills to the card at each call,
// so even a mere look may write. The reference points into a vector: a call for another card that
// adds an entry can leave it dangling, so don't keep it across such calls.
Learnt& learntBy(Player& player, const PackItem& card) {
    auto& all = player.state<Lessons>().cards;
    const auto found = std::ranges::find(all, card.index, &Learnt::index);
    Learnt& learnt = found == all.end() ? all.emplace_back(Learnt{.index = card.index}) : *found;
    learnt.skills = fitted(learnt.skills, card);
    return learnt;
}

// Turns the ordered list into counts by kind, and the order is lost. Amounts are assigned, not
// summed, which relies on each kind standing in the list once, as takeIn keeps it.
Copies copiesOf(const Learnt& learnt) {
    Copies copies;
    for (const ItemEntry& one : learnt.copies) copies[one.mId] = static_cast<std::int32_t>(one.amount);
    return copies;
}

const Growth lessons{[](Player& player, const PackItem& card, PropertyMap& values) {
    constexpr std::int64_t lifeOfPower = 32;  // a point of power is one of attack, or so much life
    const Learnt& learnt = learntBy(player, card);
    PropertyMap gained;
    for (const CardSkill& skill : skillsOf(card))
        for (const auto& [id, value] : skill.worth(levelIn(learnt.skills, skill.id))) gained[id] += value;
    // Only what the skills give is turned into power here; talents and copies are added below as
    // they come. Skills worth 100 attack and 640 life add 100 + 640 / 32 = 120 power.
    gained[POWER] += valueIn(gained, property_index::ATK) + valueIn(gained, property_index::MAX_HP) / lifeOfPower;
    for (const PropertyMap& more : {gained, worthOfTalents(card), worthOfCopies(card, copiesOf(learnt))})
        for (const auto& [id, value] : more) values[id] += value;
}};

// Gives null both for an index without an item and for an item whose level is not above zero, so
// callers need one check for both.
PackItem* cardAt(Player& player, std::int32_t index) {
    PackItem* card = player.item(index);
    return card && card->property(LV) > 0 ? card : nullptr;
}

// --- levels ---

std::int64_t topLevelOf(Session& s, const PackItem& card) {
    // The lower of two limits: a form that could reach 100 stops at 60 while its player is at
    // level 60.
    return std::min<std::int64_t>(s.server.items.find(card.mId)->max_lvl, s.player().level());
}

// What is to be eaten is gathered here before anything leaves the bag, so a refusal halfway costs
// the player nothing.
struct Meal {
    std::map<ItemId, std::int64_t> stones;
    std::vector<std::int32_t> cards;
    std::int64_t experience{};
};

// Returns 0 once the card is noted in the meal. The eater itself and an index named twice are
// refused, as one card would otherwise count its experience again or be eaten by itself.
int addCard(Session& s, const PackItem& eater, std::int32_t index, Meal& meal) {
    const PackItem* card = cardAt(s.player(), index);
    if (!card || card == &eater || std::ranges::count(meal.cards, index)) return card_status::wrongMaterial;
    if (!isSpare(*card)) return card_status::inLineUp;
    meal.cards.push_back(index);
    meal.experience += experienceIn(*card);
    return 0;
}

// What the client has chosen.
int serve(Session& s, const PackItem& eater, const std::vector<std::int32_t>& chosen, Meal& meal) {
    // The list mixes stone ids with bag indexes, and checkMid parts them. A stone is named once
    // for each piece: with two held, the third mention makes the count 3 > 2 and the whole meal is
    // refused.
    for (const std::int32_t one : chosen) {
        if (!checkMid(one, EXP_STONE_ID)) {
            if (const int fault = addCard(s, eater, one, meal)) return fault;
        } else if (++meal.stones[one] > s.player().held(one)) return card_status::tooFewItems;
        else meal.experience += experienceIn({.mId = one});
    }
    return meal.experience > 0 ? 0 : card_status::tooFewItems;
}

// Here the server picks the stones itself and no cards are eaten. The meal is filled in even when
// the stones fall short, so it may be used only after a result of 0.
int serveFor(Session& s, const PackItem& eater, std::int64_t level, Meal& meal) {
    const Stones stones = stonesFor(eater, level, [&s](ItemId stone) { return s.player().held(stone); });
    meal = {.stones = stones.taken, .cards = {}, .experience = stones.experience};
    return stones.experience >= experienceFor(eater, level) ? 0 : card_status::tooFewItems;
}

void levelUp(Session& s, const LevelUpAsk& ask) {
    Player& player = s.player();
    const PackItem* eater = cardAt(player, ask.index);
    if (!eater || ask.packIndex.empty()) return s.refuse<LevelUpReply>(card_status::wrongMaterial);
    const std::int64_t top = topLevelOf(s, *eater);
    // The first number in packIndex is the wanted level in this mode, and otherwise one of the
    // things to eat. The check for an empty list above must therefore come before it is read.
    const bool toLevel = ask.opType == LevelUpAsk::toLevel;
    if (levelOf(*eater) >= top || (toLevel && ask.packIndex[0] > top))
        return s.refuse<LevelUpReply>(card_status::topLevel);
    Meal meal;
    if (const int fault = toLevel ? serveFor(s, *eater, ask.packIndex[0], meal) : serve(s, *eater, ask.packIndex, meal))
        return s.refuse<LevelUpReply>(fault);

    // All checks are done by now, so from here on things are really taken. The indexes in the meal
    // were found by addCard, which is why they are looked up without a check.
    for (const auto& [stone, count] : meal.stones) player.take(stone, count);
    for (const std::int32_t index : meal.cards) player.takeFrom(*player.item(index), 1);
    // Found again by index, so that nothing rests on the pointer taken before the bag changed.
    PackItem& card = *player.item(ask.index);
    const std::int64_t before = levelOf(card);
    card = fed(card, meal.experience, top);
    reckon(player, card);
    // Reports the levels gained, not the meals: from 10 to 13 counts as 3, and a meal too small
    // for a level reports nothing.
    if (levelOf(card) > before) happened(player, Deed::cardLevelled, levelOf(card) - before);
}

// --- evolution ---

// The stages that some last form waits for.
struct Conquests {
    // Only the key matters, as isReadyFor asks whether a stage is present; winning it again
    // changes nothing.
    std::map<std::int32_t, std::int32_t> stages;
    FIELDS(Conquests, stages);
};
const Deeds conquests{[](Player& player, Deed deed, std::int64_t, std::int32_t stage) {
    if (deed == Deed::stageWon) player.state<Conquests>().stages[stage] = 1;
}};

// Only conditions of kind 1 with a second number are checked: {1, 205} asks for a win at stage
// 205. Other kinds, shorter entries and an empty list count as met.
bool isReadyFor(Player& player, const ItemRow& form) {
    constexpr std::int32_t stageWon = 1;
    return std::ranges::all_of(form.conditions, [&](const auto& condition) {
        return condition.size() < 2 || condition[0] != stageWon ||
               player.state<Conquests>().stages.contains(condition[1]);
    });
}

// Checks and changes in one go: on 0 the card already has its new form, and on any fault it is
// untouched.
int takeLastForm(Session& s, PackItem& card) {
    const ItemRow* form = s.server.items.find(s.server.items.find(card.mId)->new_id);
    if (!form) return card_status::lastForm;
    if (!isReadyFor(s.player(), *form)) return card_status::notReady;
    card.mId = form->id;
    // The new form begins at zero in both, which also makes evolve report this as a breakthrough.
    card.propertys[STAGE] = card.propertys[EVOLUTION] = 0;
    auto& owned = s.player().state<Pack>().owned;
    if (!std::ranges::count(owned, form->id)) owned.push_back(form->id);
    return 0;
}

// Everything that is wanted, and nothing else.
int givenFault(Player& player, const PackItem& card, const StepCost& cost, const std::vector<std::int32_t>& given) {
    ItemEntries gear = cost.gear;
    // Counts the cards still wanted. With 2 spare and 1 same card it starts at 3, and each card
    // that feeds the step lowers it; a rest above zero means too few, below zero too many.
    std::int64_t cards = cost.spareCards + cost.sameCard.amount;
    std::set<std::int32_t> seen;
    for (const std::int32_t index : given) {
        const PackItem* thing = player.item(index);
        // The insert fails for an index seen before, so one thing can't fill two places.
        if (!thing || !seen.insert(index).second) return card_status::wrongMaterial;
        const auto piece =
            std::ranges::find_if(gear, [&](const ItemEntry& one) { return one.amount > 0 && fits(one, *thing); });
        // Gear is tried first, and a filled place no longer matches because its amount is down to
        // 0. Only what fits no open place is judged as a card.
        if (piece != gear.end()) --piece->amount;
        else if (!isSpare(*thing)) return card_status::inLineUp;
        else if (feeds(*thing, cost, card)) --cards;
        else return card_status::wrongMaterial;
    }
    if (std::ranges::any_of(gear, [](const ItemEntry& one) { return one.amount > 0; })) return card_status::tooFewItems;
    return cards > 0 ? card_status::tooFewCards : cards < 0 ? card_status::wrongMaterial : 0;
}

// Paying comes last because it takes the gold at once: no later check may fail after it. A result
// of 0 thus means the gold is gone and the step must be carried out.
int stepFault(Player& player, const PackItem& card, const StepCost& cost, const std::vector<std::int32_t>& given) {
    if (levelOf(card) < cost.neededLevel) return card_status::notReady;
    if (const int fault = givenFault(player, card, cost, given)) return fault;
    const auto has = [&](const ItemEntry& item) { return player.held(item.mId) >= item.amount; };
    if (!std::ranges::all_of(cost.items, has)) return card_status::tooFewItems;
    return player.pay(money::gold, cost.gold) ? 0 : status::tooLittleGold;
}

// What had been spent on them comes back.
ItemEntries consume(Player& player, const std::vector<std::int32_t>& given) {
    Refund refund;
    for (const std::int32_t index : given) {
        PackItem& thing = *player.item(index);
        // The refund has to be reckoned before the thing is taken, as it reads both the thing and
        // its lessons. Where allBack yields nothing, nothing comes back.
        if (const auto fresh = allBack(thing)) refund.add(refundOf(thing, *fresh, learntBy(player, thing).skills));
        player.takeFrom(thing, 1);
    }
    player.give(refund.entries);
    return refund.entries;
}

void evolve(Session& s, const EvolveAsk& ask) {
    Player& player = s.player();
    PackItem* card = cardAt(player, ask.index);
    if (!card) return s.refuse<EvolveReply>(card_status::wrongMaterial);
    const std::optional<StepCost> cost = stepCost(*card);
    std::vector<std::int32_t> given = ask.toIndexs;
    // A list such as 0, 7, 0, 9 becomes 7, 9, so zeros are neither checked nor consumed.
    std::erase(given, 0);
    // Whether a step has a cost decides the way: with one, the gold is paid here and the rest is
    // taken below; without one, the card turns into its next form right here.
    if (const int fault = cost ? stepFault(player, *card, *cost, given) : takeLastForm(s, *card))
        return s.refuse<EvolveReply>(fault);

    EvolveReply reply;
    if (cost) {
        for (const ItemEntry& item : cost->items) player.take(item.mId, item.amount);
        reply.backItemList = consume(player, given);
        // The pointer is renewed because consume has taken things from the bag and put others in.
        card = player.item(ask.index);
        *card = stepOn(*card);
    }
    reckon(player, *card);
    happened(player, card->property(EVOLUTION) > 0 ? Deed::cardEvolved : Deed::cardBrokenThrough);
    s.reply(reply);
}

// --- back again ---

void takeBack(Session& s, const CardRebirthAsk& ask) {
    Player& player = s.player();
    PackItem* card = cardAt(player, ask.index);
    const bool all = ask.opType == CardRebirthAsk::all;
    // Stays empty when there is no card or nothing to take back, so one refusal covers both.
    const std::optional<PackItem> after = !card ? std::nullopt : all ? allBack(*card) : stepBack(*card);
    if (!after) return s.refuse<CardRebirthReply>(status::notUsable);
    // Both the old and the new state are needed for the refund, so it is worked out before the
    // card is overwritten.
    const ItemEntries refund = refundOf(*card, *after, learntBy(player, *card).skills);
    // Room is checked before the diamonds are paid, as nothing here would return them.
    if (!hasRoom(player, refund)) return s.refuse<CardRebirthReply>(status::bagFull);
    if (!player.pay(money::diamonds, all ? rebirthPrice(*card) : 1))
        return s.refuse<CardRebirthReply>(card_status::tooFewDiamonds);
    *card = *after;
    learntBy(player, *card);  // forgets what it can hold no longer
    reckon(player, *card);
    player.give(refund);
    happened(player, Deed::takenBack);
    s.reply(CardRebirthReply{ask.index});
}

// --- copies ---

void takeIn(Session& s, const TakeInAsk& ask) {
    Player& player = s.player();
    const PackItem* card = cardAt(player, ask.index);
    if (!card || ask.toIndexs.empty()) return s.refuse<TakeInReply>(card_status::wrongMaterial);
    std::int64_t gold = 0;
    Copies copies = copiesOf(learntBy(player, *card));
    // Starts with the card's own index, so that it can't take in itself.
    std::set<std::int32_t> seen{ask.index};
    for (const std::int32_t index : ask.toIndexs) {
        const PackItem* copy = cardAt(player, index);
        // The price depends on how many of the kind are already in. With 3 taken in, two more in
        // one request are priced with 3 and 4. The counts raised here are only a working set; the
        // stored list changes after payment.
        const std::int64_t price = copy ? priceOfCopy(*card, copy->mId, copies[copy->mId]++) : 0;
        // The price is 0 when there is no card at the index, and testing it first keeps the null
        // pointer from being read.
        if (price == 0 || hasGrown(*copy) || !seen.insert(index).second)
            return s.refuse<TakeInReply>(card_status::wrongMaterial);
        if (!isSpare(*copy)) return s.refuse<TakeInReply>(card_status::inLineUp);
        gold += price;
    }
    if (!player.pay(money::gold, gold)) return s.refuse<TakeInReply>(status::tooLittleGold);
    ItemEntries& taken = learntBy(player, *card).copies;
    for (const std::int32_t index : ask.toIndexs) {
        const ItemId kind = player.item(index)->mId;
        // Moves the kind to the end while the others keep their order: A 2, B 1 becomes B 1, A 2,
        // and then A 3. giveCopiesBack relies on this order.
        std::ranges::stable_partition(taken, [&](const ItemEntry& one) { return one.mId != kind; });
        if (taken.empty() || taken.back().mId != kind) taken.push_back({kind, 0});
        ++taken.back().amount;
        player.takeFrom(*player.item(index), 1);
    }
    PackItem& grown = *player.item(ask.index);
    grown.propertys[COMPOSED] = 1;
    reckon(player, grown);
}

// The kind that came last leaves first.
void giveCopiesBack(Session& s, const CopiesBackAsk& ask) {
    Player& player = s.player();
    PackItem* card = cardAt(player, ask.index);
    ItemEntries* taken = card ? &learntBy(player, *card).copies : nullptr;
    if (!taken || taken->empty()) return s.refuse<CopiesBackReply>(status::notUsable);
    std::int64_t count = 0;
    for (const ItemEntry& one : *taken) count += one.amount;
    if (ask.type == CopiesBackAsk::oneStep) count = 1;

    // Works on a duplicate, so a full bag or too few diamonds leave the stored copies as they
    // were.
    ItemEntries left = *taken;
    Refund refund;
    for (std::int64_t copy = 0; copy < count; ++copy) {
        ItemEntry& last = left.back();
        refund.add(last.mId, 1);
        // The amount is lowered before the price is asked, which mirrors takeIn: the third copy
        // was priced with 2 already in, and is refunded with 2.
        refund.gold(priceOfCopy(*card, last.mId, static_cast<std::int32_t>(--last.amount)));
        // Emptied kinds are dropped at once, so the last entry still holds a copy whenever the
        // loop goes round; count is never more than the sum.
        if (last.amount == 0) left.pop_back();
    }
    if (!hasRoom(player, refund.entries)) return s.refuse<CopiesBackReply>(status::bagFull);
    // One diamond for each copy that leaves.
    if (!player.pay(money::diamonds, count)) return s.refuse<CopiesBackReply>(card_status::tooFewDiamonds);
    *taken = std::move(left);
    card->propertys[COMPOSED] = !taken->empty();
    reckon(player, *card);
    player.give(refund.entries);
    s.reply(CopiesBackReply{ask.index});
}

void tellCopies(Session& s, const CopiesAsk& ask) {
    const PackItem* card = cardAt(s.player(), ask.index);
    if (!card) return s.refuse<CopiesReply>(status::notUsable);
    CopiesReply reply;
    // Each entry is written as kind and amount, such as 1203_2, with the kind that came last at
    // the end.
    for (const ItemEntry& one : learntBy(s.player(), *card).copies)
        reply.mergeEatIds.push_back(text(one.mId, "_", one.amount));
    s.reply(reply);
}

// --- skills ---

void tellDetail(Session& s, const CardDetailAsk& ask) {
    const PackItem* card = s.player().item(ask.index);
    if (!card) return s.refuse<CardDetailReply>(status::notUsable);
    s.reply(CardDetailReply{{card->index, card->mId, card->propertys, learntBy(s.player(), *card).skills}});
}

void raiseSkill(Session& s, const RaiseSkillAsk& ask) {
    Player& player = s.player();
    const PackItem* card = cardAt(player, ask.index);
    // Without a card the list is empty, so the search below fails and the same refusal answers
    // before card is read.
    const std::vector<CardSkill> skills = card ? skillsOf(*card) : std::vector<CardSkill>();
    const auto skill = std::ranges::find(skills, ask.skillId, &CardSkill::id);
    constexpr std::int32_t firstQuality = 5;
    if (skill == skills.end() || !skill->open || s.server.items.find(card->mId)->color < firstQuality)
        return s.refuse<RaiseSkillReply>(card_status::skillUnknown);
    // A reference into the stored lessons: raising it below is what saves the new level.
    std::int32_t& level = std::ranges::find(learntBy(player, *card).skills, skill->id, &SkillLevel::skillId)->level;
    if (level >= Maxlevel) return s.refuse<RaiseSkillReply>(card_status::skillAtTop);
    if (level >= levelOf(*card)) return s.refuse<RaiseSkillReply>(card_status::skillAtCard);

    // With all, the aim is the card's own level or Maxlevel, whichever is lower; otherwise just
    // one level more.
    const std::int64_t top =
        ask.type == RaiseSkillAsk::all ? std::min<std::int64_t>(levelOf(*card), Maxlevel) : level + 1;
    // Each level is paid for by itself, so raising stops where the gold runs out and keeps what
    // was paid for. It is refused only if not even one level was gained.
    const std::int32_t before = level;
    while (level < top && player.pay(money::gold, skill->price(level, level + 1))) ++level;
    if (level == before) return s.refuse<RaiseSkillReply>(status::tooLittleGold);
    happened(player, Deed::skillRaised, level - before, skill->id);
    reckon(player);
}

const Handlers cards{
    on<LevelUpAsk>(levelUp),           on<EvolveAsk>(evolve),
    on<CardRebirthAsk>(takeBack),      on<TakeInAsk>(takeIn),
    on<CopiesBackAsk>(giveCopiesBack), on<CopiesAsk>(tellCopies),
    on<CardDetailAsk>(tellDetail),     on<RaiseSkillAsk>(raiseSkill),
};

}  // namespace

// Sets all skills that fit the card to one level, without price or limit. It doesn't reckon the
// card anew, so that is left to the caller.
void train(Player& player, const PackItem& card, std::int32_t level) {
    for (SkillLevel& skill : learntBy(player, card).skills) skill.level = level;
}
