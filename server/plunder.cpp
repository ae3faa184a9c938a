// Fragments of spirit gear: they are put together, and taken from each other.
#include "message/plunder.hpp"

#include "message/gear_tables.hpp"
#include "message/pack.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/plunder.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "server/offers.hpp"
#include "server/tower.hpp"

namespace {

constexpr std::string_view table = "soul_global";
// The numbers are rows of the table, read through `setting`. Names without one count on from the
// name before: peaceTimes is 10, energy 11, up to dummyPower, which is 15. A name put in between
// would move those after it to other rows.
enum Setting : std::int32_t {
    peacePrices = 2,
    prizes = 4,
    higherLevels = 5,
    likeLevels = 9,
    peaceTimes,
    energy,
    dummyNames,
    pause,
    dummyLevels,
    dummyPower,
    firstFinds = 17,
};

// `look` writes wanted, targets and shownAt together, and `rob` takes wanted as what the chosen
// target holds, so these must change as one.
struct Plunder {
    std::vector<ItemId> assembled, found;  // with the help that beginners get
    std::int64_t peaceEnds{}, robbedAt{};
    ItemId wanted{};
    std::vector<PlunderTarget> targets;  // that hold it, as they were shown
    std::int64_t shownAt{};
    FIELDS(Plunder, assembled, found, peaceEnds, robbedAt, wanted, targets, shownAt);
};
Plunder& plunderOf(Player& player) { return player.state<Plunder>(); }

// What was taken from inhabitants, who find another in the night.
struct Thefts {
    struct Theft {
        Id64 from;
        ItemId fragment{};
        std::int64_t at{};
        FIELDS(Theft, from, fragment, at);
    };
    std::vector<Theft> today;
    FIELDS(Thefts, today);
};
// Each call first drops what wasn't taken on the current day, so nothing has to clear the list at
// midnight. The result is the list in the world itself, and `lose` adds to it through the
// reference.
std::vector<Thefts::Theft>& theftsToday(GameServer& server) {
    auto& thefts = server.world.of<Thefts>().today;
    std::erase_if(thefts, [](const Thefts::Theft& one) { return dayNumber(one.at) != dayNumber(GameServer::now()); });
    return thefts;
}

constexpr std::int64_t longestPeace = 30 * aDay;
bool isAtPeace(Player& player) { return leftUntil(plunderOf(player).peaceEnds, longestPeace, GameServer::now()) > 0; }

void list(Session& s, const PlunderAsk&) {
    const Plunder& state = plunderOf(s.player());
    PlunderReply reply{.firstSpcHc = state.assembled, .peaceEndTime = state.peaceEnds};
    for (const PackItem& item : s.player().state<Pack>().items)
        if (itemBand(item.index) == ItemBand::fragments) reply.itemPack.push_back(std::make_shared<PackItem>(item));
    s.reply(reply);
}

// --- many become one ---

void assemble(Session& s, const AssembleAsk& ask) {
    Player& player = s.player();
    const AssemblyRow* recipe = gearTables().assemblies.find(ask.mid);
    if (!recipe) return s.refuse<AssembleReply>(status::notUsable);
    ItemEntries used;  // what he isn't lent
    // Pieces that are lent stay out of `used`, and so are neither asked for nor taken below.
    for (const ItemEntry& piece : recipe->id_list)
        if (!isLent(plunderOf(player).assembled, piece.mId)) used.push_back(piece);
    if (std::ranges::any_of(used, [&](const ItemEntry& piece) { return player.held(piece.mId) < piece.amount; }))
        return s.refuse<AssembleReply>(status::tooFewItems);
    if (!hasRoom(player, {{ask.mid, 1}})) return s.refuse<AssembleReply>(status::bagFull);
    // The gold comes last of the checks: a refusal after it would leave him with less gold and no
    // gear.
    if (const int fault = charge(player, {{money::gold, recipe->money}})) return s.refuse<AssembleReply>(fault);
    for (const ItemEntry& piece : used) player.take(piece.mId, piece.amount);
    // Fewer used than the recipe lists means that something was lent: with 4 pieces listed and 3
    // used, 3 < 4 notes the item in `assembled`, which `isLent` is given the next time. Paid in
    // full, it leaves no note.
    if (used.size() < recipe->id_list.size()) plunderOf(player).assembled.push_back(ask.mid);
    player.give(ask.mid, 1);
    happened(player, Deed::composed);
    s.reply(AssembleReply{ask.mid});
}

// --- who has one ---

constexpr std::uint32_t dummies = 0xFFFFFFFF;  // the upper half of their ids

bool isDummy(Id64 role) { return role.high == dummies; }

// 0: he is out of reach.
std::int32_t chanceWith(std::int64_t level, std::int64_t own) {
    // Both ends count, and the difference is the other's level minus his own. With ends of -5 and
    // 5, a player of level 40 reaches levels 35 to 45.
    const auto lies = [=](std::int32_t range) {
        const Value& ends = setting(table, range);
        return level - own >= ends[0].integer() && level - own <= ends[1].integer();
    };
    return lies(higherLevels) ? PlunderTarget::high : lies(likeLevels) ? PlunderTarget::middle : 0;
}

// Why nobody can take it from him now; 0: somebody can. Inhabitants find things every day.
int faultOfOwner(GameServer& server, Id64 owner, ItemId fragment) {
    if (isDummy(owner)) return 0;
    if (Player* player = playerOf(server, owner)) {
        if (isAtPeace(*player)) return plunder_status::atPeace;
        if (player->held(fragment) < 1) return plunder_status::gone;
        const bool justNow = passedSince(plunderOf(*player).robbedAt, GameServer::now()) < aMinute;
        return justNow ? plunder_status::robbedJustNow : 0;
    }
    // One of three outcomes means that he has it. The draw is keyed by owner, fragment and day
    // instead of using the dice, so the list and a later fight on that day ask the same question.
    const bool found = fated(3, {owner.low, fragment, dayNumber(GameServer::now())}) == 0;
    const bool lost = std::ranges::any_of(theftsToday(server), [&](const Thefts::Theft& theft) {
        return theft.from == owner && theft.fragment == fragment;
    });
    return found && !lost ? 0 : plunder_status::gone;
}

PlunderTarget dummy(ItemId fragment, std::uint32_t number) {
    // Picks from a list of the settings. The row is part of the key, so name and level are drawn
    // apart, and the number lets the dummies of one list differ.
    const auto one = [&](std::int32_t from) -> const Value& {
        const Value::List& all = setting(table, from).list();
        return all[fated(all.size(), {fragment, number, dayNumber(GameServer::now()), from})];
    };
    constexpr std::int32_t sexes = 2, sexPlace = 100'000'000;
    return {Id64(dummies, number),
            (1 + static_cast<std::int32_t>(number % sexes)) * sexPlace,
            static_cast<std::int32_t>(one(dummyLevels).integer()),
            one(dummyNames).text(),
            PlunderTarget::low,
            setting(table, dummyPower).integer()};
}

std::vector<PlunderTarget> targetsFor(Session& s, ItemId fragment) {
    constexpr std::size_t people = 3, all = 5;
    const std::int64_t own = s.player().level();
    std::vector<PlunderTarget> found;
    const auto consider = [&](const TeamSide& one) {
        const std::int32_t chance = chanceWith(one.tarLvl, own);
        if (chance && one.roleId != s.player().role().roleId && faultOfOwner(s.server, one.roleId, fragment) == 0)
            found.push_back({one.roleId, one.vipIcon, one.tarLvl, one.tarName, chance, one.tarPower});
    };
    for (auto& [account, player] : s.server.players())
        if (player.exists()) consider(sideOf(player));
    for (const TeamSide& one : inhabitants(s.server)) consider(one);
    // Without the shuffle, the cut to three would favour players over inhabitants, who are
    // considered after them.
    std::ranges::shuffle(found, dice());
    if (found.size() > people) found.resize(people);
    for (std::uint32_t number = 1; found.size() < all; ++number) found.push_back(dummy(fragment, number));
    // `easiest` takes the first whom he can beat and relies on this order: `isFound` gives
    // rateType 1 the best odds and 3 the worst.
    std::ranges::stable_sort(found, {}, &PlunderTarget::rateType);
    return found;
}

bool isFragment(GameServer& server, ItemId item) {
    const ItemRow* row = server.items.find(item);
    return row && gearTables().assemblies.find(row->hc_id);
}

// Replaces the whole list, and `fight` accepts only those on it. Whoever was shown before can't be
// attacked any more unless he was found again.
void look(Session& s, ItemId fragment) {
    Plunder& state = plunderOf(s.player());
    state.targets = targetsFor(s, fragment);
    state.wanted = fragment;
    state.shownAt = GameServer::now();
}

void showTargets(Session& s, const PlunderTargetsAsk& ask) {
    if (!isFragment(s.server, ask.spMid)) return s.refuse<PlunderTargetsReply>(status::notUsable);
    Plunder& state = plunderOf(s.player());
    // Asking again for the same fragment within the pause gives the old list and leaves shownAt
    // alone, so the pause runs from the last real look. Another fragment needs no wait.
    const bool isTooSoon =
        state.wanted == ask.spMid && passedSince(state.shownAt, GameServer::now()) < setting(table, pause).integer();
    if (!isTooSoon || state.targets.empty()) look(s, ask.spMid);
    s.reply(PlunderTargetsReply{ask.spMid, state.targets});
}

// --- taking it ---

LineUp lineUpOf(Session& s, const PlunderTarget& target) {
    if (isDummy(target.roleId)) return guardians(s.server, {631100201, 631100301, 631100401}, target.score);
    return lineUpOf(s.server, 2, *sideOf(s.server, target.roleId));
}

// `fight` and `robQuickly` call this right before `rob`, which spends the energy and takes the
// fragment without checks of its own. The owner is asked about again, as he may have bought peace
// or lost the fragment since the list was shown.
int robFault(Session& s, const PlunderTarget& target) {
    Player& player = s.player();
    if (player.property(property_index::ATHLETICS_COUT) < setting(table, energy).integer())
        return plunder_status::tired;
    if (!hasRoom(player)) return status::bagFull;
    return faultOfOwner(s.server, target.roleId, plunderOf(player).wanted);
}

// His client tells him that somebody's hands were in his bag.
void lose(Player& player, ItemId fragment) {
    auto& items = player.state<Pack>().items;
    // Counts on the fragment being there, which `robFault` has checked for this owner.
    const auto heap = std::ranges::find(items, fragment, &PackItem::mId);
    --heap->amount;
    // Told before the empty slot is erased, as `heap` can't be read after that; the client then
    // gets the slot with amount 0.
    player.push(PackPush{{PackChange::spend, {std::make_shared<PackItem>(*heap)}}});
    if (heap->amount == 0) items.erase(heap);
    plunderOf(player).robbedAt = GameServer::now();
}

void lose(GameServer& server, Id64 owner, ItemId fragment) {
    if (Player* player = playerOf(server, owner)) lose(*player, fragment);
    else if (!isDummy(owner)) theftsToday(server).push_back({owner, fragment, GameServer::now()});
}

bool isFound(Player& player, const PlunderTarget& target) {
    Plunder& state = plunderOf(player);
    // A fragment on this list is sure to be found the first time. Noting it in `found` makes that
    // happen once for each fragment; later tries go by the percentages.
    for (const Value& first : setting(table, firstFinds).list())
        if (first[0].integer() == state.wanted && !std::ranges::count(state.found, state.wanted)) {
            state.found.push_back(state.wanted);
            return true;
        }
    // Read by rateType less one: rateType 2 gets percents[1], so it succeeds when the draw from
    // 100 is below 50.
    constexpr std::size_t percents[] = {80, 50, 25};
    return chance(100) < percents[target.rateType - 1];
}

// Three cards; the first is the player's.
ItemEntries drawCards(Player& player) {
    ItemEntries cards;
    std::vector<std::int32_t> weights;
    const Value::List& all = setting(table, prizes).list();
    for (const Value& prize : all) weights.push_back(static_cast<std::int32_t>(prize[4].integer()));
    // A drawn prize gets weight 0, so the three cards are different entries. The loop ends only at
    // three, so the table needs at least that many with a weight.
    while (cards.size() < 3) {
        const std::size_t drawn = chance(weights);
        weights[drawn] = 0;
        cards.push_back({static_cast<ItemId>(all[drawn][0].integer()), all[drawn][1].integer()});
    }
    player.give(cards[0].mId, cards[0].amount);
    return cards;
}

PlunderFight rob(Session& s, const PlunderTarget& target) {
    using property_index::ATHLETICS_COUT;
    Player& player = s.player();
    Plunder& state = plunderOf(player);
    // Energy and peace go before the fight is resolved, so a lost fight costs them too.
    player.setProperty(ATHLETICS_COUT, player.property(ATHLETICS_COUT) - setting(table, energy).integer());
    state.peaceEnds = 0;
    happened(player, Deed::plundered);
    PlunderFight fought{.fightReport =
                            s.server.fights.resolve(s.server.fights.lineUpOf(player), lineUpOf(s, target), dice()())};
    if (fought.fightReport.start <= 0) return fought;
    if (isFound(player, target)) {
        fought.dropItems = {{state.wanted, 1}};
        lose(s.server, target.roleId, state.wanted);
        player.give(state.wanted, 1);
    }
    fought.flopItems = drawCards(player);
    return fought;
}

void fight(Session& s, const PlunderFightAsk& ask) {
    const std::vector<PlunderTarget>& shown = plunderOf(s.player()).targets;
    const auto target = std::ranges::find(shown, ask.roleId, &PlunderTarget::roleId);
    if (target == shown.end()) return s.refuse<PlunderFight>(plunder_status::gone);
    if (const int fault = robFault(s, *target)) return s.refuse<PlunderFight>(fault);
    s.reply(rob(s, *target));
}

// The best chance among those whom he can beat.
const PlunderTarget& easiest(Player& player) {
    const std::vector<PlunderTarget>& all = plunderOf(player).targets;
    // The list has the best odds first, so the first match is the best one. With power 500 and
    // scores of 800, 450 and 300 it is the 450, not the weakest.
    const auto weaker = std::ranges::find_if(
        all, [&](const PlunderTarget& one) { return one.score <= player.property(property_index::POWER); });
    // If he can beat none, the lowest score is taken. min_element needs a list that isn't empty,
    // and `look` has just filled it to five.
    return weaker == all.end() ? *std::ranges::min_element(all, {}, &PlunderTarget::score) : *weaker;
}

void robQuickly(Session& s, const QuickPlunderAsk& ask) {
    constexpr std::int32_t fromVip = 3;
    if (s.player().role().vip < fromVip) return s.refuse<QuickPlunderReply>(status::notYet);
    if (!isFragment(s.server, ask.spMid)) return s.refuse<QuickPlunderReply>(status::notUsable);
    look(s, ask.spMid);
    const PlunderTarget target = easiest(s.player());
    if (const int fault = robFault(s, target)) return s.refuse<QuickPlunderReply>(fault);
    const PlunderFight fought = rob(s, target);
    s.reply(QuickPlunderReply{fought.dropItems, fought.flopItems});
}

// --- peace ---

void makePeace(Session& s, const PeaceAsk& ask) {
    Player& player = s.player();
    const Value& prices = setting(table, peacePrices);
    // opType is an index into the prices and also into peaceTimes, so the two rows must be equally
    // long.
    if (ask.opType < 0 || ask.opType >= std::ssize(prices.list())) return s.refuse<PeaceReply>(status::notUsable);
    const auto option = static_cast<std::size_t>(ask.opType);
    std::int64_t& ends = plunderOf(player).peaceEnds;
    // A running peace is prolonged from its end, not from now: with 2 days left, 1 more day makes
    // 3. The sum is held against longestPeace before anything is paid.
    const std::int64_t longer =
        (isAtPeace(player) ? ends : GameServer::now()) + setting(table, peaceTimes)[option].integer();
    if (longer > GameServer::now() + longestPeace) return s.refuse<PeaceReply>(plunder_status::peaceIsLong);
    const Value &flag = prices[option][0], &pay = prices[option][1];
    // The flag item goes first; only when `take` fails, having taken nothing, is the other price
    // charged.
    if (!player.take(static_cast<ItemId>(flag[0].integer()), flag[1].integer()))
        if (const int fault = charge(player, {{static_cast<std::int32_t>(pay[0].integer()), pay[1].integer()}}))
            return s.refuse<PeaceReply>(fault);
    ends = longer;
    s.reply(PeaceReply{ends});
}

const OpensWithLevel later{"qiangduo.QdTopListView",
                           {PlunderTargetsAsk::id, PeaceAsk::id, QuickPlunderAsk::id, PlunderFightAsk::id}};
const Handlers plunder{
    on<PlunderAsk>(list),       on<AssembleAsk>(assemble),       on<PlunderTargetsAsk>(showTargets),
    on<PlunderFightAsk>(fight), on<QuickPlunderAsk>(robQuickly), on<PeaceAsk>(makePeace),
};

}  // namespace
