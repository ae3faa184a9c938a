// The line-up, the helpers beside it, and what ties cards together.
#include "message/rules/line_up.hpp"
#include "message/card_growth.hpp"
#include "message/cards.hpp"
#include "message/compare.hpp"
#include "message/role_rows.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/growth_tables.hpp"
#include "message/worn.hpp"
#include "platform/engine.hpp"
#include "server/bonds.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"
#include "server/inhabitants.hpp"
#include "server/title.hpp"

namespace {

using namespace item_property;

// --- who stands where ---

// Nobody stands at 0.
PackItem* cardWith(Player& player, std::int32_t property, std::int64_t value) {
    auto& items = player.state<Pack>().items;
    const auto found =
        std::ranges::find_if(items, [=](const PackItem& one) { return value > 0 && one.property(property) == value; });
    return found == items.end() ? nullptr : &*found;
}

// 0 means that all places are taken. enter() refuses a slot or cell of 0, so place() can hand the
// result on as it is.
std::int64_t firstFree(Player& player, std::int32_t property) {
    for (std::int64_t place = 1; place <= lineUpPlaces; ++place)
        if (!cardWith(player, property, place)) return place;
    return 0;
}

bool isOpen(Player& player, std::int64_t slot) {
    return slot >= 1 && slot <= lineUpPlaces && levelForPlace(static_cast<std::int32_t>(slot)) <= player.level();
}

// The list holds one level for each helper slot, the slots counting from 1. The range is checked
// first, since the slot comes straight from the client.
bool isHelperOpen(Player& player, std::int32_t slot) {
    const Value& levels = constant("xhb_hole_lev");
    return slot >= 1 && slot <= std::ssize(levels.list()) &&
           levels[static_cast<std::size_t>(slot - 1)].integer() <= player.level();
}

// One of each character, in the line-up and beside it. `leaving` makes room for another of its own.
bool isWelcome(Session& s, const PackItem& card, const PackItem* leaving) {
    const auto& items = s.server.items;
    const ItemRow* row = items.find(card.mId);
    return row && row->type == pack_type::SPRITE && !row->isexpcard && isSpare(card) &&
           std::ranges::none_of(s.player().state<Pack>().items, [&](const PackItem& other) {
               // The card itself is spare by now and so can't stand in its own way. `leaving` is
               // compared by address and has to point into this player's pack.
               return &other != leaving && !isSpare(other) && items.find(other.mId)->type_id == row->type_id;
           });
}

// Slot and cell are set together: a card in the line-up has both, and 0 for both takes it out.
// Setting one alone would leave a place that looks free to one search and taken to the other.
void stand(PackItem& card, std::int64_t slot, std::int64_t cell) {
    card.propertys[TEAM_SLOT] = slot;
    card.propertys[GRID_CELL] = cell;
}

int enter(Session& s, PackItem& card, std::int64_t slot, std::int64_t cell) {
    Player& player = s.player();
    // Either slot or cell was asked for and the other is the first free one. That one may be a
    // slot the level hasn't opened yet, and then the card is refused, too.
    if (!isOpen(player, slot) || cell < 1 || cell > lineUpPlaces || cardWith(player, TEAM_SLOT, slot) ||
        cardWith(player, GRID_CELL, cell) || !isWelcome(s, card, nullptr))
        return card_status::slotNotFree;
    stand(card, slot, cell);
    return 0;
}

int replace(Session& s, PackItem& card, std::int64_t slot) {
    PackItem* other = cardWith(s.player(), TEAM_SLOT, slot);
    if (!other || !isWelcome(s, card, other)) return card_status::slotNotFree;
    // The other's cell has to be read before he is sent away, as that sets it to 0. His slot needs
    // no check for the level, since somebody already stands there.
    stand(card, slot, other->property(GRID_CELL));
    stand(*other, 0, 0);
    // placeCard() reckons just the card that was asked for, so the one who leaves is reported
    // here.
    s.player().changed(*other);
    return 0;
}

int changeCell(Player& player, PackItem& card, std::int64_t cell) {
    if (card.property(TEAM_SLOT) == 0 || cell < 1 || cell > lineUpPlaces) return card_status::slotNotFree;
    PackItem* other = cardWith(player, GRID_CELL, cell);
    // If somebody stands there, the two change places: from cell 2 to an occupied 5, the other
    // gets 2. If the cell is empty, the swap is with the parameter, which takes up the old cell
    // and is then forgotten. The same happens with the card's own cell, and nothing changes.
    std::swap(card.propertys[GRID_CELL], other && other != &card ? other->propertys[GRID_CELL] : cell);
    if (other && other != &card) player.changed(*other);
    return 0;
}

// Somebody has to stay.
int leave(Player& player, PackItem& card) {
    const auto inTeam = [](const PackItem& one) { return one.property(TEAM_SLOT) > 0; };
    if (!inTeam(card) || std::ranges::count_if(player.state<Pack>().items, inTeam) < 2) return card_status::slotNotFree;
    stand(card, 0, 0);
    return 0;
}

int place(Session& s, PackItem& card, const PlaceCardAsk& ask) {
    Player& player = s.player();
    switch (ask.opType) {
        case PlaceCardAsk::enterSlot: return enter(s, card, ask.toIndex, firstFree(player, GRID_CELL));
        case PlaceCardAsk::enterCell: return enter(s, card, firstFree(player, TEAM_SLOT), ask.toIndex);
        case PlaceCardAsk::replace: return replace(s, card, ask.toIndex);
        case PlaceCardAsk::changeCell: return changeCell(player, card, ask.toIndex);
        case PlaceCardAsk::leave: return leave(player, card);
        default: return status::notUsable;
    }
}

void placeCard(Session& s, const PlaceCardAsk& ask) {
    PackItem* card = s.player().item(ask.index);
    // The index alone could mean another card if the pack has changed since the client looked, so
    // the kind has to agree as well.
    if (!card || card->mId != ask.mid) return s.refuse<PlaceCardReply>(status::notUsable);
    if (const int fault = place(s, *card, ask)) return s.refuse<PlaceCardReply>(fault);
    reckon(s.player(), *card);
    // Moving about within the line-up is no joining, and a card that has just left has slot 0.
    if (card->property(TEAM_SLOT) > 0 && ask.opType != PlaceCardAsk::changeCell)
        happened(s.player(), Deed::cardJoined, 1, card->mId);
}

void placeHelper(Session& s, const HelperAsk& ask) {
    Player& player = s.player();
    PackItem *card = player.item(ask.packIndex), *other = cardWith(player, HELPER_SLOT, ask.xhbIndex);
    const bool replaces = ask.opType == HelperAsk::replace;
    // Replacing needs somebody in the slot, and anything else needs it empty. `other` may be null
    // here, which lets isWelcome() compare with all who are in use.
    if (!card || !isHelperOpen(player, ask.xhbIndex) || replaces != (other != nullptr) || !isWelcome(s, *card, other))
        return s.refuse<HelperReply>(card_status::slotNotFree);
    if (other) {
        other->propertys[HELPER_SLOT] = 0;
        player.changed(*other);
    }
    card->propertys[HELPER_SLOT] = ask.xhbIndex;
    reckon(player, *card);
    happened(player, Deed::helperPlaced);
}

// --- bonds ---

struct Bonds {
    std::vector<CardBonds> cards;
    FIELDS(Bonds, cards);
};

// The first member decides for the whole bond: if it is a character, the bond is among friends,
// otherwise it is about things worn. A bond without members is no friendship.
bool isFriendship(const Table<ItemRow>& items, const BondRow& bond) {
    const ItemRow* first = bond.effect_ids.empty() ? nullptr : items.find(bond.effect_ids[0]);
    return first && first->type == pack_type::SPRITE;
}

std::set<ItemId> present(Player& player) {
    std::set<ItemId> kinds;
    for (const PackItem& item : player.state<Pack>().items)
        if (!isSpare(item)) kinds.insert(kindOf(item.mId));
    return kinds;
}

// A card that isn't in the table has no bonds, and ids without a bond row are passed over.
std::vector<const BondRow*> bondsOf(ItemId card, const std::function<bool(const BondRow&)>& isActive) {
    std::vector<const BondRow*> active;
    if (const ItemRow* row = growthTables().items.find(card))
        for (const Value& id : row->qm_id.list())
            if (const BondRow* bond = growthTables().bonds.find(id.integer()); bond && isActive(*bond))
                active.push_back(bond);
    return active;
}

// Friends who play or help together need nobody who brings them together.
CardBonds toldOf(Player& player, ItemId card) {
    // This is a copy on purpose: bonds that hold because the friends are together now go into the
    // answer but not into the state, where they would outlast the line-up.
    CardBonds told = bondsOf(player, card);
    // The kinds present are gathered once, when the lambda is made, and not again for each bond.
    const auto areHere = [&, kinds = present(player)](const BondRow& one) {
        return isFriendship(growthTables().items, one) && areTogether(one, kinds);
    };
    for (const BondRow* bond : bondsOf(card, areHere)) told.activeMap[bond->id] = 1;
    return told;
}

void tellBonds(Session& s, const CardBondsAsk&) {
    CardBondsReply reply{.tjList = s.player().state<Pack>().owned};
    for (const ItemId card : reply.tjList)
        if (s.player().held(card) > 0) reply.qmInfos.push_back(toldOf(s.player(), card));
    s.reply(reply);
}

int bondFault(Session& s, const ActivateBondAsk& ask, const BondRow* bond) {
    Player& player = s.player();
    const ItemRow* card = s.server.items.find(ask.mid);
    const bool itsOwn = card && bond && std::ranges::count(card->qm_id.list(), Value(ask.qmId)) > 0;
    // This has to come before the members are looked at: a bond that doesn't exist ends here. So
    // does one that is active already, and nobody pays for it twice.
    if (!itsOwn || !player.held(ask.mid) || bondsOf(player, ask.mid).activeMap.contains(ask.qmId))
        return status::notUsable;
    const auto& owned = player.state<Pack>().owned;
    const auto came = [&](std::int32_t member) { return std::ranges::count(owned, member) > 0; };
    // It is enough that the members are in `owned`; he need not hold them any more.
    return std::ranges::all_of(bond->effect_ids, came) ? 0 : status::tooFewItems;
}

void activateBond(Session& s, const ActivateBondAsk& ask) {
    const BondRow* bond = growthTables().bonds.find(ask.qmId);
    if (const int fault = bondFault(s, ask, bond)) return s.refuse<ActivateBondReply>(fault);
    for (const Property& price : bond->cost)
        if (!s.player().pay(price.type, price.value)) return s.refuse<ActivateBondReply>(status::tooLittleGold);
    // The bond is entered before reckoning, because the growth below looks it up in this map.
    bondsOf(s.player(), ask.mid).activeMap[ask.qmId] = 1;
    reckon(s.player());
    happened(s.player(), Deed::bondActivated);
    s.reply(ActivateBondReply{ask.mid, toldOf(s.player(), ask.mid).activeMap});
}

void add(PropertyMap& values, const std::vector<Property>& bonus) {
    for (const Property& one : bonus) values[one.type] += one.value;
}

// What is worn works by itself.
bool isActive(Player& player, const PackItem& card, const BondRow& bond) {
    if (isFriendship(growthTables().items, bond))
        return bondsOf(player, card.mId).activeMap.contains(bond.id) || areTogether(bond, present(player));
    // The pieces are looked for at the card's own slot, each in the place for its part, and must
    // be of exactly that id. One of them is enough.
    const auto slot = static_cast<std::int32_t>(card.property(TEAM_SLOT));
    return std::ranges::any_of(bond.effect_ids, [&](ItemId id) {
        const ItemRow* piece = growthTables().items.find(id);
        const PackItem* worn = piece ? player.item(WornPlace{slot, piece->part}.index()) : nullptr;
        return worn && worn->mId == id;
    });
}

const Growth friendships{[](Player& player, const PackItem& card, PropertyMap& values) {
    // Helpers make friendships hold by being there, but without a slot in the line-up they gain
    // nothing from them here.
    if (card.property(TEAM_SLOT) <= 0) return;
    for (const BondRow* bond : bondsOf(card.mId, [&](const BondRow& one) { return isActive(player, card, one); }))
        add(values, bond->prop_affect);
}};

// --- what others see of it ---

FighterReply seenBy(Player& owner, const PackItem& card) {
    FighterReply reply{.cardInfo = {card.index, card.mId, card.propertys}};
    for (const BondRow* bond : bondsOf(card.mId, [&](const BondRow& one) { return isActive(owner, card, one); }))
        reply.cardInfo.qmList.push_back(bond->id);
    const auto slot = static_cast<std::int32_t>(card.property(TEAM_SLOT));
    for (const PackItem& item : owner.state<Pack>().items)
        if (isWorn(item.index) && WornPlace::at(item.index).slot == slot) reply.equipInfos.push_back(item);
    reply.titleInfos = titlesAt(owner, slot);
    return reply;
}

// Those who live here are friends with everybody in their line-up.
FighterReply seenBy(const TeamSide& inhabitant, const TeamCard& card) {
    const auto slot = static_cast<std::int32_t>(valueIn(card.propertys, TEAM_SLOT));
    FighterReply reply{.cardInfo = card, .equipInfos = gearAt(inhabitant.tarLvl, slot)};
    // An inhabitant has no stored bonds, so all members have to stand in his line-up, where a
    // player's may have been activated.
    const auto isThere = [&](ItemId id) { return std::ranges::count(inhabitant.tarCards, id, &TeamCard::mId) > 0; };
    for (const BondRow* bond :
         bondsOf(card.mId, [&](const BondRow& one) { return std::ranges::all_of(one.effect_ids, isThere); }))
        reply.cardInfo.qmList.push_back(bond->id);
    return reply;
}

std::optional<FighterReply> fighterOf(GameServer& server, Id64 role, std::int32_t slot) {
    // A player whose slot is empty is not the end of it: the search goes on among the inhabitants
    // before it gives up.
    if (Player* player = playerOf(server, role))
        if (const PackItem* card = cardWith(*player, TEAM_SLOT, slot)) return seenBy(*player, *card);
    if (const auto side = sideOf(server, role))
        for (const TeamCard& card : side->tarCards)
            if (valueIn(card.propertys, TEAM_SLOT) == slot) return seenBy(*side, card);
    return std::nullopt;
}

void tellFighter(Session& s, const FighterAsk& ask) {
    if (const auto fighter = fighterOf(s.server, ask.roleId, ask.fIndex)) s.reply(*fighter);
    else s.refuse<FighterReply>(status::notHere);
}

// All other servers are this one, too.
void tellFighterAcross(Session& s, const FighterAcrossAsk& ask) {
    // Where tellFighter() refuses, this answers with an empty fighter.
    const FighterReply told = fighterOf(s.server, ask.roleId, ask.fIndex).value_or(FighterReply());
    s.reply(FighterAcrossReply{told.cardInfo, told.equipInfos, told.titleInfos});
}

// --- what players come with ---

void lineUp(Player& player, std::initializer_list<ItemId> cards, const PropertyMap& growth = {},
            std::int32_t skills = 1) {
    // Whoever stood there before goes out first, as the places are dealt anew from 1. Neither
    // level nor isWelcome() is asked here, so the list itself must name each character once and no
    // more of them than there are places.
    for (PackItem& item : player.state<Pack>().items)
        if (item.property(TEAM_SLOT) > 0) stand(item, 0, 0);
    std::int64_t slot = 0;
    for (const ItemId card : cards) {
        player.give(card, 1);
        // This counts on give() having put the new card at the back. The reference is good for
        // this round only, since the next card may make the vector move.
        PackItem& held = player.state<Pack>().items.back();
        for (const auto& [id, value] : growth) held.propertys[id] = value;
        ++slot;
        stand(held, slot, slot);
        train(player, held, skills);
    }
    reckon(player);
}

// The third place is for the stranger from the tavern.
const NewPlayers firstFriends{[](Player& player) { lineUp(player, {231005003, 231003001}); }};
// The six take slots and cells 1 to 6 in this order, each with the same growth and with 80 handed
// to train().
const SeasonedPlayers oldFriends{[](Player& player) {
    lineUp(player, {231007001, 231007002, 231007003, 231007004, 231007005, 231007006},
           {{property_index::LV, 110}, {STAGE, 1}, {EVOLUTION, 4}}, 80);
}};

const Handlers handlers{
    on<PlaceCardAsk>(placeCard), on<FighterAsk>(tellFighter),       on<FighterAcrossAsk>(tellFighterAcross),
    on<HelperAsk>(placeHelper),  on<ActivateBondAsk>(activateBond), on<CardBondsAsk>(tellBonds),
};

}  // namespace

// Even asking makes an entry for a card that had none. That may move the vector, so a reference
// from an earlier call must not be used after one for another card.
CardBonds& bondsOf(Player& player, ItemId card) {
    auto& all = player.state<Bonds>().cards;
    const auto found = std::ranges::find(all, card, &CardBonds::mid);
    return found == all.end() ? all.emplace_back(CardBonds{.mid = card}) : *found;
}
