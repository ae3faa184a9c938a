// Places of the line-up awaken, and the materials for that are made of each other.
#include "server/awakening.hpp"

#include <sstream>

#include "message/pack.hpp"
#include "message/rules/awakening.hpp"
#include "message/rules/constants.hpp"
#include "message/worn.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"
#include "server/offers.hpp"

namespace {

// Holds for each place of the line-up its awakening level and the holes filled at that level. A
// hole takes materials; when all are filled, the level can be paid for and awakenTo starts the
// next one with empty holes. Materials can be made from others, where collect plans what is used
// up before make takes anything. The state belongs to the place and not to the card, so whoever
// stands there gets its worth through the growth. After changes the player is told what waits,
// ahead of the reply.
struct Awakenings {
    std::vector<AwakeningReply> places;
    FIELDS(Awakenings, places);
};
// Places count from 1. The resize creates the entries at first use and changes nothing later, so a
// reference stays good across further calls. Place 0 would make at() throw, so callers check the
// range first.
AwakeningReply& awakeningOf(Player& player, std::int32_t place) {
    auto& all = player.state<Awakenings>().places;
    all.resize(lineUpPlaces);
    return all.at(static_cast<std::size_t>(place - 1));
}

// Who stands there must be good enough for it.
int placeFault(Session& s, std::int32_t place) {
    const auto& items = s.player().state<Pack>().items;
    // The test place > 0 keeps a request for place 0 from matching a card whose TEAM_SLOT is 0.
    const auto card = std::ranges::find_if(
        items, [=](const PackItem& item) { return place > 0 && item.property(item_property::TEAM_SLOT) == place; });
    const bool isFit = place <= lineUpPlaces && card != items.end() &&
                       s.server.items.find(card->mId)->color >= gate("huoban_color").integer();
    return isFit ? 0 : status::notUsable;
}

// --- what waits: holes that could be filled, and a level that could be reached ---

std::int32_t waitingAt(Player& player, std::int32_t place) {
    const AwakeningReply& state = awakeningOf(player, place);
    const auto& levels = awakeningTables().levels;
    const AwakeningRow* row = levels.find(state.awakenLev);
    // At the highest level there is no next row, so nothing waits, however much the player holds.
    if (!row || !levels.find(state.awakenLev + 1)) return 0;
    // With all holes filled the answer is 1 or 0: whether level and money suffice for the next
    // step.
    if (areAllFilled(state, place)) return player.level() >= row->limitelv && !costsFault(player, row->cost_money);
    std::int32_t waiting = 0;
    for (std::int32_t hole = 1; hole <= holesOfLevel; ++hole)
        waiting += !isFilled(state, place, hole) && player.held(holeAt(state.awakenLev, hole)->fill_id.mId) > 0;
    return waiting;
}

// For what was done at a place, the client takes one off by itself when the reply comes.
void tellWaiting(Player& player, std::int32_t doneAt = 0) {
    AwakeningPush push;
    // All places are sent, because they draw on the same materials. If 2 still wait at the place
    // just worked on, 3 is sent and the client comes down to 2.
    for (std::int32_t place = 1; place <= lineUpPlaces; ++place)
        push.map[place] = waitingAt(player, place) + (place == doneAt);
    player.push(push);
}

// --- holes and levels ---

void fill(Session& s, const FillHoleAsk& ask) {
    Player& player = s.player();
    if (const int fault = placeFault(s, ask.fightSeq)) return s.refuse<FillHoleReply>(fault);
    AwakeningReply& state = awakeningOf(player, ask.fightSeq);
    const HoleRow* hole = holeAt(state.awakenLev, ask.holeIndex);
    PackItem* material = player.item(ask.index);
    // The slot that the client names just has to hold the right kind; what is taken below goes by
    // mId.
    if (!hole || isFilled(state, ask.fightSeq, ask.holeIndex) || !material || material->mId != hole->fill_id.mId)
        return s.refuse<FillHoleReply>(status::notUsable);
    // The last check, as it is the one that takes something. Nothing after it can refuse.
    if (!player.take(material->mId, hole->fill_id.amount))
        return s.refuse<FillHoleReply>(awakening_status::tooFewMaterials);
    // The level is part of the key, so a hole filled at one level doesn't count for the next.
    state.holeMap[holeKey(ask.fightSeq, state.awakenLev, ask.holeIndex)] = 1;
    reckon(player);
    tellWaiting(player, ask.fightSeq);
    s.reply(FillHoleReply{state.holeMap});
}

// When this returns 0, the row of the present level and the one after it exist; awaken relies on
// that and uses the row without a test.
int awakenFault(Session& s, std::int32_t place) {
    if (const int fault = placeFault(s, place)) return fault;
    const AwakeningReply& state = awakeningOf(s.player(), place);
    const auto& levels = awakeningTables().levels;
    const AwakeningRow* row = levels.find(state.awakenLev);
    if (!row || !levels.find(state.awakenLev + 1)) return status::notUsable;
    if (s.player().level() < row->limitelv) return status::notYet;
    if (!areAllFilled(state, place)) return awakening_status::tooFewMaterials;
    return costsFault(s.player(), row->cost_money);
}

void awaken(Session& s, const AwakenAsk& ask) {
    Player& player = s.player();
    if (const int fault = awakenFault(s, ask.fightSeq)) return s.refuse<AwakenReply>(fault);
    AwakeningReply& state = awakeningOf(player, ask.fightSeq);
    // Has to come before awakenTo: the cost is in the row of the level being left. Going from 4 to
    // 5 pays row 4; the other way round it would be row 5.
    charge(player, awakeningTables().levels.find(state.awakenLev)->cost_money);
    awakenTo(player, ask.fightSeq, state.awakenLev + 1);
    happened(player, Deed::slotAwakened);
    tellWaiting(player, ask.fightSeq);
    // state refers to the entry that awakenTo has overwritten, so this sends the new level and its
    // empty holes.
    s.reply(AwakenReply{state.awakenLev, state.holeMap, state.tfLev});
}

// --- making materials ---

using Amounts = std::map<ItemId, std::int64_t>;

// What goes into so many of them, as far as it is held; for the rest, what that is made of. False: there is too little.
bool collect(Player& player, const ItemEntry& wanted, std::int32_t way, Amounts& used) {
    const MaterialRow* recipe = awakeningTables().materials.find(wanted.mId);
    // A material without a recipe ends the descent. Recipes must not lead back to themselves, or
    // it might not end.
    if (!recipe || recipe->cost_items.empty()) return false;
    for (const ItemEntry& part : recipe->cost_items) {
        const std::int64_t needed = part.amount * wanted.amount;
        // What other parts have claimed no longer counts: with 5 held and 4 used already, 1 is
        // free.
        const std::int64_t held = std::min(needed, player.held(part.mId) - used[part.mId]);
        // Noted before going deeper, so that the recipes below can't claim the same pieces again.
        used[part.mId] += held;
        const bool all = way == MakeMaterialAsk::fromAll;
        // Needing 6 with 4 free leaves 2 to be made, each from its own recipe, if the player asked
        // for that. On failure used stays half filled, and make drops it.
        if (held < needed && !(all && collect(player, {part.mId, needed - held}, way, used))) return false;
    }
    return true;
}

// It costs what its own recipe says, as the player reads it, whatever is made on the way.
void make(Session& s, const MakeMaterialAsk& ask) {
    Player& player = s.player();
    const MaterialRow* recipe = awakeningTables().materials.find(ask.tarMid);
    if (!recipe || ask.num != 1) return s.refuse<MakeMaterialReply>(status::notUsable);
    if (const int fault = costsFault(player, recipe->cost_money)) return s.refuse<MakeMaterialReply>(fault);
    Amounts used;
    // Until here nothing has been taken: collect just fills used, so a refusal costs the player
    // nothing.
    if (!collect(player, {ask.tarMid, ask.num}, ask.opType, used))
        return s.refuse<MakeMaterialReply>(awakening_status::tooFewMaterials);
    charge(player, recipe->cost_money);
    for (const auto& [part, amount] : used) player.take(part, amount);
    player.give(ask.tarMid, ask.num);
    happened(player, Deed::composed);
    s.reply(MakeMaterialReply{ask.opType, ask.tarMid});
}

// --- who stands there ---

const Growth awakened{[](Player& player, const PackItem& card, PropertyMap& values) {
    const auto place = static_cast<std::int32_t>(card.property(item_property::TEAM_SLOT));
    // Cards outside the line-up have no place, and awakeningOf would throw for them.
    if (place < 1) return;
    const AwakeningReply& state = awakeningOf(player, place);
    addGift(values, worthOf(state));
    if (const AwakeningTalentRow* talents = talentsUpTo(state.awakenLev))
        for (const Property& percent : talents->props) values[percent.type] += percent.value;
}};

// No place is 0, so without doneAt the plain counts go out.
const RoleLogins waitingAtLogin{[](Player& player, RoleLoginReply&) { tellWaiting(player); }};
// Filling and awakening aren't listed, because they send their own push with the extra one.
const Deeds materialsCame{[](Player& player, Deed deed, std::int64_t, std::int32_t) {
    if (deed == Deed::stageWon || deed == Deed::stageSwept || deed == Deed::composed) tellWaiting(player);
}};

// The first place has come furthest.
const SeasonedPlayers awake{[](Player& player) {
    for (std::int32_t place = 1; place <= lineUpPlaces; ++place) {
        // Place 1 gets level 18, place 2 gets 15, and so on in steps of 3.
        awakenTo(player, place, 21 - 3 * place);
        AwakeningReply& state = awakeningOf(player, place);
        // The remainder is smaller than holesOfLevel, so at least one hole stays open at each
        // place.
        for (std::int32_t hole = 1; hole <= place % holesOfLevel; ++hole)
            state.holeMap[holeKey(place, state.awakenLev, hole)] = 1;
    }
    // awakenTo has reckoned with empty holes; the ones filled since then need another round.
    reckon(player);
}};

const Commands commands{{"awaken", "PLACE LEVEL", [](Session& s, std::istream& words) {
                             // Words that are missing or can't be read leave 0: without a place
                             // nothing happens, without a level the place goes back to 0.
                             std::int32_t place = 0, level = 0;
                             words >> place >> level;
                             if (place >= 1 && place <= lineUpPlaces) awakenTo(s.player(), place, level);
                         }}};

const OpensWithLevel later{"huoban", {FillHoleAsk::id, AwakenAsk::id}};
const Handlers awakening{
    on<AwakeningAsk>([](Session& s, const AwakeningAsk& ask) {
        // Unlike filling and awakening, looking needs no card at the place, just a valid number
        // for awakeningOf.
        if (ask.fightSeq < 1 || ask.fightSeq > lineUpPlaces) return s.refuse<AwakeningReply>(status::notUsable);
        tellWaiting(s.player());
        s.reply(awakeningOf(s.player(), ask.fightSeq));
    }),
    on<FillHoleAsk>(fill),
    on<AwakenAsk>(awaken),
    on<MakeMaterialAsk>(make),
};

}  // namespace

// The whole entry is replaced, which is what empties the holes. Below the first talent there is no
// row, and tfLev becomes 0.
void awakenTo(Player& player, std::int32_t place, std::int32_t level) {
    const AwakeningTalentRow* talents = talentsUpTo(level);
    awakeningOf(player, place) = {.awakenLev = level, .tfLev = talents ? talents->id : 0};
    reckon(player);
}
