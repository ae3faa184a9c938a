// The parade.
#include "message/parade.hpp"

#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "platform/text.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/event_ranks.hpp"
#include "server/mail.hpp"

namespace {

constexpr std::int32_t parade = 1044;
// The limit for rolls that `claim` should count but not stop.
constexpr std::int64_t anyNumber = 1'000'000;
constexpr ItemId oneMoreRoll = 221011021;  // a die in the bag

// These rows share `taken` with the ids of the tour gifts and the goods, so none of those ids may
// be one of 10 to 13.
enum Row : std::int32_t { freeRolls = 10, paidRolls, diceRolls, luckyRolls };  // `taken`, beside gifts and goods
// Keys of `done`. From `firstGoods` on, the key is the id of a good and the value how many are
// left, so goods need ids of at least 3.
enum Done : std::int32_t { stepsWalked, luckyDice, shopOpened, firstGoods };   // `done`, then its goods
// In the order of the weights in the setting `surprises`.
enum Surprise : std::size_t { luckyDie, freeRoll, shop };

std::int64_t rule(std::string_view name) { return setting("parade_common", name).integer(); }

struct Tables {
    Table<ParadeStepRow> steps;
    Table<ParadeGoodsRow> goods;
    Table<TourAwardRow> tours;
    Table<ParadeRankRow> ranks;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// --- who leads ---

EventRace race(std::int64_t begun) {
    constexpr std::int64_t bestDay = 260;
    // The time at which the parade began is part of what names the race, so the scores of one
    // parade stay apart from those of the next.
    return {{parade, begun}, daysOf(parade), bestDay, rule("limit_min_rankscore")};
}
std::int64_t begun(Player& player) { return pageOf(player, parade).begun; }
std::int64_t scoreOf(Player& player) { return race(begun(player)).tally.of(player.server(), player.role().roleId); }
void addScore(Player& player, std::int64_t more) {
    race(begun(player)).tally.add(player.server(), player.role().roleId, more);
}

// In its last hours nobody rolls or buys any more, and the ranks stand.
bool isUnderWay(Player& player) { return secondsLeft(player, parade) > paradeRest; }

// --- the way ---

using Kept = std::map<std::int32_t, std::int64_t>;

// The steps are added up over all rounds and never set back. If the way had 30 steps, 65 walked
// would be step 6 after 2 whole tours.
std::int64_t stepOf(Kept& kept) { return kept[stepsWalked] % paradeSteps + 1; }
std::int64_t toursOf(Kept& kept) { return kept[stepsWalked] / paradeSteps; }
// The day of opening is kept, not a flag, so the shop closes at midnight without anything being
// cleared.
bool isShopOpen(Kept& kept) { return kept[shopOpened] == dayNumber(GameServer::now()); }

// Draws one gift by weight. Each entry is a list whose places 2, 3 and 4 hold weight, item and
// amount.
ItemEntries giftOn(const ParadeStepRow& step) {
    constexpr int weight = 2, item = 3, amount = 4;
    std::vector<std::int32_t> weights;
    for (const Value& gift : step.awards.list()) weights.push_back(static_cast<std::int32_t>(gift[weight].integer()));
    // A step without gifts gives nothing; `chance` must not be asked to choose from an empty list.
    if (weights.empty()) return {};
    const Value& gift = step.awards[chance(weights)];
    return {{.mId = static_cast<ItemId>(gift[item].integer()), .amount = gift[amount].integer()}};
}

// Until midnight. As long as it stands there, no other comes.
void openShop(Kept& kept) {
    // Throws out the goods of an earlier shop. The counters have keys below `firstGoods` and stay.
    std::erase_if(kept, [](const auto& one) { return one.first >= firstGoods; });
    const auto count = static_cast<std::size_t>(rule("shop_item_count"));
    for (const ParadeGoodsRow* row : someOf(tables().goods, count, &ParadeGoodsRow::gailv)) kept[row->id] = row->count;
    kept[shopOpened] = dayNumber(GameServer::now());
}

// Only the free roll comes back as an item. The lucky die and the shop are written into `kept`,
// and the list is empty then.
ItemEntries surprise(Kept& kept) {
    std::vector<std::int32_t> weights;
    for (const Value& weight : setting("parade_common", "surprises").list())
        weights.push_back(static_cast<std::int32_t>(weight.integer()));
    // With a weight of 0 the shop can't be drawn again while it is open, so its goods aren't
    // replaced.
    if (isShopOpen(kept)) weights.at(shop) = 0;
    switch (chance(weights)) {
        case luckyDie: ++kept[luckyDice]; break;
        case freeRoll: return {{.mId = oneMoreRoll, .amount = 1}};
        default: openShop(kept);
    }
    return {};
}

// How far the wind carries, below zero for backwards. With {2, 70, 30} that is 2, 4 or 6 steps,
// forwards in 70 of 100 cases.
std::int32_t blow(const ParadeStepRow& step) {
    constexpr std::size_t furthest = 3;
    const std::int32_t steps = step.zs_count.at(0) * static_cast<std::int32_t>(1 + chance(furthest));
    return chance({step.zs_count.at(1), step.zs_count.at(2)}) == 0 ? steps : -steps;
}

struct Walk {
    // `point` is what the die showed, `movePoint` what the wind added or took away.
    std::int32_t point{}, movePoint{};
    ItemEntries awards;
};
// Moves on by one throw and gives what lies there. It works on the `kept` it is handed, which in
// `go` is a copy.
Walk walk(Kept& kept, std::int32_t point) {
    Walk way{point};
    kept[stepsWalked] += point;
    const ParadeStepRow* step = tables().steps.find(stepOf(kept));
    if (step->type == ParadeStepRow::wind) {
        // The wind blows once a throw: if it carries him to another windy step, he isn't moved on
        // but gets that step's gift, if it has one.
        kept[stepsWalked] += way.movePoint = blow(*step);
        step = tables().steps.find(stepOf(kept));
    }
    way.awards = step->type == ParadeStepRow::surprise ? surprise(kept) : giftOn(*step);
    return way;
}

// --- gifts for rounds ---

constexpr std::int32_t forgottenOnTheWay = 100045;
const EventGifts tours{parade,
                       [](Player&, EventPage& page) {
                           std::vector<EventGift> all;
                           for (const TourAwardRow& award : tables().tours)
                               all.push_back({award.id, toursOf(page.done) >= award.tour_amount, award.awards});
                           return all;
                       },
                       forgottenOnTheWay};

std::map<std::int32_t, std::int32_t> toursReached(Player& player) {
    return giftStates(player, parade, TourAwardsReply::ready, TourAwardsReply::taken);
}
std::int32_t toursWaiting(Player& player) {
    const auto states = toursReached(player);
    return static_cast<std::int32_t>(
        std::ranges::count(states, TourAwardsReply::ready, [](const auto& award) { return award.second; }));
}

// --- answers ---

std::int64_t freeToday(Player& player) { return rule("every_free_times") - pageOf(player, parade).taken[freeRolls]; }
// Dice in the bag count like the free rolls of the day.
std::int64_t freeRollsOf(Player& player) { return freeToday(player) + player.held(oneMoreRoll); }

template <class Reply>
Reply stateOf(Player& player, Walk way = {}) {
    // Reads everything anew from the player, so `go` has to store its results before it asks for
    // this.
    EventPage& page = pageOf(player, parade);
    return {.curStep = static_cast<std::int32_t>(stepOf(page.done)),
            .tourTimes = static_cast<std::int32_t>(toursOf(page.done)),
            .score = scoreOf(player),
            .curRank = placeIn(leadersOf(player.server(), race(page.begun)), player.role().roleId),
            .tourAwardTimes = toursWaiting(player),
            .actLastTime = secondsLeft(player, parade),
            .point = way.point,
            .movePoint = way.movePoint,
            .shopExists = isUnderWay(player) && isShopOpen(page.done),
            .luckyDiceTimes = static_cast<std::int32_t>(page.done[luckyDice]),
            .freeDiceTimes = static_cast<std::int32_t>(freeRollsOf(player)),
            .awards = std::move(way.awards)};
}

// Chance decides, he pays, and then it holds.
template <class Reply>
void go(Session& s, Row row, const std::vector<std::int32_t>& points, std::int64_t earned, std::vector<Cost> costs) {
    // The way is walked on a copy, `claim` takes the payment and gives the awards, and then the
    // copy is stored. `earned` is the limit for `row`, and `costs` may be empty.
    Player& player = s.player();
    if (!isUnderWay(player)) return s.refuse<Reply>(paradeIsOver);
    const auto times = static_cast<std::int32_t>(points.size());
    // One throw brings one kind of item at most, so a slot for each throw is asked for before
    // chance has a say.
    if (!hasRoom(player, times)) return s.refuse<Reply>(status::bagFull);  // whatever he finds
    // A copy, so that a refused claim leaves steps, lucky dice and shop as they were.
    Kept kept = pageOf(player, parade).done;
    Walk way;
    ItemEntries found;
    for (const std::int32_t point : points) {
        // Only the last throw stays in `way`, while the awards of all are gathered in `found`.
        way = walk(kept, point);
        std::ranges::copy(way.awards, std::back_inserter(found));
    }
    way.awards = merged(found);
    // Also in the copy, and after the walk: a lucky die found on the way is counted in before the
    // used one is taken off.
    if (row == luckyRolls) --kept[luckyDice];
    // From here on nothing is refused any more, so the die from the bag and the score come after
    // it.
    if (const int fault = claim(player, {parade, row, earned, way.awards, std::move(costs)}))
        return s.refuse<Reply>(fault);
    pageOf(player, parade).done = std::move(kept);
    if (row == diceRolls) player.take(oneMoreRoll, 1);
    // By the number of throws, not by the steps they led to.
    addScore(player, times * rule("dice_score"));
    s.reply(stateOf<Reply>(player, std::move(way)));
}

void roll(Session& s, const RollAsk& ask) {
    Player& player = s.player();
    const auto many = static_cast<std::int32_t>(rule("shake_ten_times"));
    // Other numbers are refused before any die is thrown, which also bounds the loop below.
    if (ask.times != 1 && ask.times != many) return s.refuse<RollReply>(status::notHere);
    std::vector<std::int32_t> points;
    while (std::ssize(points) < ask.times) points.push_back(static_cast<std::int32_t>(1 + chance(6)));
    // A single roll uses what is free first: the day's rolls, then a die from the bag, then
    // diamonds. Many at once are always paid for, even if free rolls are left.
    if (ask.times == 1 && freeToday(player) > 0)
        return go<RollReply>(s, freeRolls, points, rule("every_free_times"), {});
    if (ask.times == 1 && player.held(oneMoreRoll) > 0) return go<RollReply>(s, diceRolls, points, anyNumber, {});
    go<RollReply>(s, paidRolls, points, anyNumber, {{money::diamonds, rule("consume_count") * ask.times}});
}

void rollLucky(Session& s, const LuckyDieAsk& ask) {
    if (ask.point < 1 || ask.point > 6) return s.refuse<LuckyDieReply>(status::notHere);
    // Checked before the walk, because `go` takes the die off without looking.
    if (pageOf(s.player(), parade).done[luckyDice] < 1) return s.refuse<LuckyDieReply>(status::tooFewItems);
    go<LuckyDieReply>(s, luckyRolls, {ask.point}, anyNumber, {});
}

void rank(Session& s, const ParadeRanksAsk&) {
    const Ranking all = leadersOf(s.server, race(begun(s.player())));
    const RoleInfo& role = s.player().role();
    ParadeRanksReply reply;
    for (const Ranked& one : all) {
        const auto place = static_cast<std::int32_t>(reply.paradeRank.size()) + 1;
        // The table of ranks decides how long the list is: the first place without a row ends it.
        if (!tables().ranks.find(place)) break;
        reply.paradeRank.push_back({place, one.name, one.guild, one.value});
    }
    // His own line is sent even if he isn't in the list above.
    reply.selfRankInfo = {placeIn(all, role.roleId), role.roleName, role.guildName, scoreOf(s.player())};
    s.reply(reply);
}

// --- its shop ---

void trade(Session& s, const ParadeShopAsk& ask) {
    Player& player = s.player();
    if (!isUnderWay(player)) return s.refuse<ParadeShopReply>(paradeIsOver);
    // A reference this time, not a copy: what is sold goes straight into the stored page, so it is
    // changed only after the claim.
    Kept& kept = pageOf(player, parade).done;
    if (ask.type == ParadeShopAsk::buy) {
        const ParadeGoodsRow* row = tables().goods.find(ask.index);
        // The day is checked, too, since goods of an earlier shop stay in `kept` until the next
        // one opens. `contains` looks without adding an entry of 0.
        if (!row || !isShopOpen(kept) || !kept.contains(row->id)) return s.refuse<ParadeShopReply>(status::notHere);
        const ItemEntries bought{{.mId = row->itemId, .amount = row->amount}};
        // `taken` counts over the whole parade, but the shop may bring the same goods again. With
        // 4 bought earlier and 2 left now the limit becomes 6, so just 2 more can be had.
        const std::int64_t more = pageOf(player, parade).taken[row->id] + kept[row->id];
        if (const int fault =
                claim(player, {parade, row->id, more, bought, {{money::diamonds, row->price}}, ask.amount}))
            return s.refuse<ParadeShopReply>(fault);
        kept[row->id] -= ask.amount;
        addScore(player, std::int64_t{row->score} * ask.amount);
    }
    ParadeShopReply reply;
    // A closed shop sends an empty map. This answer is for mere looking as well as after a
    // purchase.
    if (isShopOpen(kept))
        for (const auto& [id, left] : kept)
            if (id >= firstGoods) reply.leftTimesMap[id] = static_cast<std::int32_t>(left);
    s.reply(reply);
}

void takeTour(Session& s, const TourAwardsAsk& ask) {
    TourAwardsReply reply;
    // Any other type only asks for the states.
    if (ask.type == 1) {
        if (const int fault = claim(s.player(), parade, ask.index)) return s.refuse<TourAwardsReply>(fault);
        reply.items = tables().tours.find(ask.index)->awards;
    }
    // Read after the claim, so that the gift just fetched shows as taken.
    reply.awards = toursReached(s.player());
    s.reply(reply);
}

// --- the end, and each day ---

void settle(Player& player, const EventPage& was) {
    constexpr std::int32_t ranked = 100044;
    // The race is found by the beginning of the page that ended, not by `begun`, which reads the
    // page that is current now.
    const std::int32_t place = placeIn(leadersOf(player.server(), race(was.begun)), player.role().roleId);
    // Places without a row, such as those too far down, get no mail.
    if (const ParadeRankRow* row = tables().ranks.find(place))
        sendMail(player, ranked, {{"rank", toText(place)}}, {}, row->awards);
}
const EventEnd end{parade, settle};

const NewDays freeAgain{[](Player& player) {
    // Only the free rolls start again. The other rows stay, and the limit in `trade` builds on the
    // goods counted there.
    if (runOf(player, parade)) pageOf(player, parade).taken[freeRolls] = 0;
}};

const EventMark mark{parade, property_index::ATT_40915, [](Player& player) -> std::int64_t {
                         // Once nobody can roll any more the mark goes out, even if dice or gifts
                         // are left.
                         if (!isUnderWay(player)) return 0;
                         return freeRollsOf(player) + pageOf(player, parade).done[luckyDice] + toursWaiting(player);
                     }};

void show(Session& s, const ParadeAsk&) { s.reply(stateOf<ParadeReply>(s.player())); }

const Handlers steps{on<ParadeAsk>(show, {property_index::ATT_40915}),
                     on<RollAsk>(roll, {property_index::ATT_40915}),
                     on<LuckyDieAsk>(rollLucky, {property_index::ATT_40915}),
                     on<ParadeRanksAsk>(rank),
                     on<ParadeShopAsk>(trade),
                     on<TourAwardsAsk>(takeTour)};
const OpensWithLevel later{
    parade, {ParadeAsk::id, RollAsk::id, LuckyDieAsk::id, ParadeRanksAsk::id, ParadeShopAsk::id, TourAwardsAsk::id}};

}  // namespace
