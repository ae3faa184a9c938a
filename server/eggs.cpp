// Eggs to be broken. What nobody took comes by mail when they are cleared away.
#include "message/eggs.hpp"

#include "message/activities.hpp"
#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/events.hpp"
#include "server/mail.hpp"

namespace {

// Two kinds of egg games share these tables. In the first, three eggs give the digits of a sum in
// diamonds and a fourth multiplies it; hitting, claiming and the closing letter all work on one
// event page per edition. In the second, recharging earns mallets through the day's tiers, and
// each mallet draws a prize from a weighted list. Its page must be reached through goldenPage,
// which clears the daily part when the day has changed. When an event ends, unclaimed sums and
// unused mallets are turned into mail.
struct Tables {
    Table<EggRow> eggs;
    Table<EggTimesRow> times;
    Table<MalletRow> mallets;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// --- four in a row: `taken` of their page tells which are broken, `done` what was in them ---

constexpr std::int32_t claimed = 0;

// Searches without inserting, so it works on a const page; a missing key counts as 0.
std::int32_t countIn(const std::map<std::int32_t, std::int32_t>& counts, std::int32_t key) {
    const auto found = counts.find(key);
    return found == counts.end() ? 0 : found->second;
}
bool isBroken(const EventPage& page, std::int32_t egg) { return countIn(page.taken, egg) > 0; }
std::int64_t valueOf(const EventPage& page, std::int32_t egg) {
    const auto found = page.done.find(egg);
    return found == page.done.end() ? 0 : found->second;
}
// Values 3, 0 and 7 make 307. An egg not yet broken counts as 0, and the fourth is left out
// because it multiplies.
std::int64_t numberIn(const EventPage& page) {
    return 100 * valueOf(page, 1) + 10 * valueOf(page, 2) + valueOf(page, 3);
}
bool isUnlocked(const EggEdition& edition, const EventPage& page) {
    return page.recharged() >= eventValue(edition.needs).integer();
}
std::int64_t worth(const EggEdition& edition, const EventPage& page) {
    // Both the fourth egg and the recharge are needed: 307 with a 2 is then worth 614, otherwise
    // 307.
    const bool isMore = isBroken(page, eggsInARow) && isUnlocked(edition, page);
    return numberIn(page) * (isMore ? valueOf(page, eggsInARow) : 1);
}

std::int32_t draw(const EggRow& egg, std::int64_t number) {
    if (egg.egg_number == eggsInARow)
        for (const EggTimesRow& row : tables().times) {
            // Both ends of the band belong to it. If no band holds the number, the fourth egg is
            // drawn from its plain range below.
            if (number < row.zs_field.at(0) || number > row.zs_field.at(1)) continue;
            std::vector<std::int32_t> weights;
            // In each pair the first value is the multiplier and the second its weight; the order
            // is kept, so the drawn index fits the row again.
            for (const auto& times : row.double_field) weights.push_back(times.at(1));
            return row.double_field[chance(weights)].at(0);
        }
    const std::int32_t least = egg.egg_section.at(0), most = egg.egg_section.at(1);
    // Both ends can be drawn: a section from 0 to 9 is one of ten values.
    return least + static_cast<std::int32_t>(chance(static_cast<std::size_t>(most - least + 1)));
}

// Gives nullptr for an activity that is no edition of this game and for one that does not run for
// the player.
const EggEdition* editionOf(Player& player, std::int32_t activity) {
    const auto edition = std::ranges::find(eggEditions, activity, &EggEdition::activity);
    return edition != std::end(eggEditions) && runOf(player, activity) ? edition : nullptr;
}

void list(Session& s, const EggsAsk& ask) {
    Player& player = s.player();
    const EggEdition* edition = editionOf(player, ask.actId);
    if (!edition) return s.refuse<EggsReply>(EggsReply::isOver);
    const EventPage& page = pageOf(player, ask.actId);
    // The claim is tested first, because a page stays unlocked after the sum has been taken.
    EggsReply reply{.czFlag = isBroken(page, claimed)      ? EggsReply::taken
                              : isUnlocked(*edition, page) ? EggsReply::ready
                                                           : EggsReply::needsRecharge,
                    .actStartTime = nextMidnight(GameServer::now()) - runOf(player, ask.actId)->day() * aDay,
                    .actEndTime = GameServer::now() + secondsLeft(player, ask.actId)};
    for (const EggRow& egg : tables().eggs) {
        // An egg without a predecessor can be hit at once. Broken eggs are told with their values,
        // the others with whether it is their turn.
        const bool isNext = egg.pre_egg_number == 0 || isBroken(page, egg.pre_egg_number);
        if (isBroken(page, egg.egg_number))
            reply.eggHisValue[egg.egg_number] = static_cast<std::int32_t>(valueOf(page, egg.egg_number));
        else reply.eggStatusMap[egg.egg_number] = isNext;
    }
    s.reply(reply);
}

int hit(EventPage& page, std::int32_t number) {
    const EggRow* egg = tables().eggs.find(number);
    if (!egg) return status::notHere;
    if (isBroken(page, number)) return status::usedUp;
    if (egg->pre_egg_number > 0 && !isBroken(page, egg->pre_egg_number)) return status::notUsable;
    // The number is read before this egg is marked. For the fourth it holds the digits that choose
    // the band of multipliers.
    page.done[number] = draw(*egg, numberIn(page));
    page.taken[number] = 1;
    return 0;
}

void hitOrClaim(Session& s, const EggHitAsk& ask) {
    Player& player = s.player();
    const EggEdition* edition = editionOf(player, ask.actId);
    if (!edition) return s.refuse<EggHitReply>(EggsReply::isOver);
    EventPage& page = pageOf(player, ask.actId);
    // Taken before anything changes. A claim pays and reports this sum, while a hit reads the
    // number again afterwards to include the new digit.
    const std::int64_t sum = worth(*edition, page);
    // Claiming needs the fourth egg as well as the recharge, so the sum paid this way is the
    // multiplied one.
    const bool isReady = isBroken(page, eggsInARow) && isUnlocked(*edition, page);
    const int fault = ask.type == EggHitAsk::hit ? hit(page, ask.index)
                                                 : claim(player, {ask.actId, claimed, isReady, inDiamonds(sum)});
    if (fault) return s.refuse<EggHitReply>(fault);
    s.reply(EggHitReply{ask.type == EggHitAsk::hit ? numberIn(page) : sum});
}

// The edition is a template argument because the mark below takes a function that receives the
// player alone.
template <std::size_t number>
std::int64_t waiting(Player& player) {
    const EggEdition& edition = eggEditions[number];
    const EventPage& page = pageOf(player, edition.activity);
    std::int64_t whole = 0;
    for (std::int32_t egg = 1; egg <= eggsInARow; ++egg) whole += !isBroken(page, egg);
    // As long as eggs are whole, their number is shown, from 4 down to 1; after that 1 if the sum
    // can be claimed, and 0 once it is taken or while the recharge is missing.
    return whole > 0 ? whole : isUnlocked(edition, page) && !isBroken(page, claimed);
}
const EventMark marks[] = {{eggEditions[0].activity, property_index::HIT_EGG_1, waiting<0>},
                           {eggEditions[1].activity, property_index::HIT_EGG_2, waiting<1>}};

// Whoever did not recharge gets what the three digits say.
template <std::size_t number>
void settle(Player& player, const EventPage& was) {
    constexpr std::int32_t leftOver = 100047;
    // Three broken eggs are enough here. The multiplier still counts for someone who met both
    // conditions and did not claim.
    if (isBroken(was, 3) && !isBroken(was, claimed))
        sendMail(player, leftOver, {}, {}, inDiamonds(worth(eggEditions[number], was)));
}
const EventEnd ends[] = {{eggEditions[0].activity, settle<0>}, {eggEditions[1].activity, settle<1>}};

// --- the golden egg: `taken` of its page holds the tiers that were reached today ---

constexpr std::int32_t golden = 3002;
// Keys into `done` of the golden page. Mallets outlast the day, while the recharged amount belongs
// to the day noted under the last key.
enum Done : std::int32_t { mallets, recharged, lastDay };

EventPage& goldenPage(Player& player) {
    EventPage& page = pageOf(player, golden);
    // Notes today and compares with the day noted before, so the first access of a day does the
    // clearing and later ones do nothing.
    if (std::exchange(page.done[lastDay], player.today()) != player.today()) {
        page.done[recharged] = 0;
        page.taken.clear();
    }
    return page;
}

const Deeds counting{[](Player& player, Deed deed, std::int64_t count, std::int32_t) {
    if (deed != Deed::recharged || !runOf(player, golden)) return;
    EventPage& page = goldenPage(player);
    page.done[recharged] += count;
    // The amount has been added already, so one large recharge can reach several tiers. With tiers
    // at 100 for 1 mallet and 500 for 3, a recharge of 600 brings 4, and another 100 that day
    // brings none. The comparison must stay in front, or the exchange would mark tiers that were
    // not reached.
    for (const MalletRow& tier : tables().mallets)
        if (tier.money_zs <= page.done[recharged] && std::exchange(page.taken[tier.id], 1) == 0)
            page.done[mallets] += tier.hammer;
}};

ItemEntry prize() {
    const Value& prizes = eventValue("zadan");  // item, how many, two numbers of old, and how likely
    std::vector<std::int32_t> weights;
    // One weight for each prize in the order of the list, so that the drawn index can be used on
    // the list itself.
    for (const Value& one : prizes.list()) weights.push_back(static_cast<std::int32_t>(one[4].integer()));
    const Value& drawn = prizes[static_cast<int>(chance(weights))];
    return {.mId = static_cast<ItemId>(drawn[0].integer()), .amount = drawn[1].integer()};
}

void hitGolden(Session& s, const GoldenEggHitAsk& ask) {
    Player& player = s.player();
    if (!runOf(player, golden)) return s.refuse<GoldenEggHitReply>(status::notHere);
    std::int64_t& left = goldenPage(player).done[mallets];
    // Whoever asks for ten with 7 mallets left makes 7 hits; a request other than ten makes one.
    const std::int64_t hits = std::min<std::int64_t>(left, ask.dztype == 10 ? 10 : 1);
    if (hits < 1) return s.refuse<GoldenEggHitReply>(GoldenEggHitReply::noMallets);
    if (!hasRoom(player)) return s.refuse<GoldenEggHitReply>(status::bagFull);  // whatever comes
    ItemEntries won;
    for (std::int64_t one = 0; one < hits; ++one) won.push_back(prize());
    // Merged before the room is checked, so that equal prizes are counted together.
    won = merged(won);
    if (!hasRoom(player, won)) return s.refuse<GoldenEggHitReply>(status::bagFull);
    // Mallets are taken after the last check, so a refusal for want of room costs none, though the
    // prizes drawn are dropped.
    left -= hits;
    player.give(won);
    s.reply(GoldenEggHitReply{static_cast<std::int32_t>(left), won, std::vector<std::int32_t>(won.size())});
}

const EventMark malletsLeft{golden, property_index::RICHRANKNUM,
                            [](Player& player) -> std::int64_t { return goldenPage(player).done[mallets]; }};

const EventEnd cleared{golden, [](Player& player, const EventPage& was) {
                           constexpr std::int32_t unused = 100048;
                           constexpr std::int64_t forOneEgg = 10;
                           const std::int64_t left = valueOf(was, mallets);
                           if (left < 1) return;
                           const auto egg = static_cast<ItemId>(eventValue("zadan_over_duihuan_mid").integer());
                           sendMail(player, unused, {}, {},
                                    {{.mId = egg, .amount = (left + forOneEgg - 1) / forOneEgg}});
                       }};

const Handlers eggs{on<EggsAsk>(list, {property_index::HIT_EGG_1, property_index::HIT_EGG_2}),
                    on<EggHitAsk>(hitOrClaim, {property_index::HIT_EGG_1, property_index::HIT_EGG_2}),
                    on<GoldenEggHitAsk>(hitGolden, {property_index::RICHRANKNUM}),
                    on<GoldenEggAsk>([](Session& s, const GoldenEggAsk&) {
                        // Also clears yesterday's amount and tiers before they are shown.
                        EventPage& page = goldenPage(s.player());
                        s.reply(GoldenEggReply{static_cast<std::int32_t>(page.done[mallets]),
                                               secondsLeft(s.player(), golden), page.done[recharged], page.taken});
                    })};

}  // namespace
