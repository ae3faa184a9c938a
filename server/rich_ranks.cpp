// Who has recharged most today: six are listed, praised by all others, and paid at midnight.
#include "message/rules/rich_ranks.hpp"
#include "message/activities.hpp"

#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/events.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/ranking.hpp"

namespace {

// --- what a day has brought ---

struct Patron {
    Id64 who;
    std::int64_t diamonds{};
    std::int32_t praises{};  // by players
    FIELDS(Patron, who, diamonds, praises);
};
// One record for each event and day. It holds what players did; the figures of inhabitants are
// reckoned when needed and are not stored.
struct RichDay {
    std::int32_t event{};
    std::int64_t day{};
    std::vector<Patron> patrons;
    bool isPaid{};
    FIELDS(RichDay, event, day, patrons, isPaid);

    // Gives a copy, with zeros for someone unknown, and adds no entry, so reading the ranks leaves
    // the record as it is.
    Patron of(Id64 who) const {
        const auto own = std::ranges::find(patrons, who, &Patron::who);
        return own == patrons.end() ? Patron{who} : *own;
    }
    // Recharges pass 0 praises and praises pass 0 diamonds. An inhabitant who is praised by a
    // player therefore gets an entry with 0 diamonds.
    void add(Id64 who, std::int64_t diamonds, std::int32_t praises) {
        auto own = std::ranges::find(patrons, who, &Patron::who);
        if (own == patrons.end()) own = patrons.insert(own, Patron{who});
        own->diamonds += diamonds;
        own->praises += praises;
    }
};
struct RichDays {
    // Held by pointer, so that a RichDay& from dayOf stays valid when the list grows.
    std::vector<std::shared_ptr<RichDay>> all;
    FIELDS(RichDays, all);
};

// Makes the record if there is none, so even looking at a day can add an empty one.
RichDay& dayOf(GameServer& server, std::int32_t event, std::int64_t day) {
    auto& all = server.world.of<RichDays>().all;
    const auto found =
        std::ranges::find_if(all, [=](const auto& one) { return one->event == event && one->day == day; });
    return found == all.end() ? *all.emplace_back(std::make_shared<RichDay>(RichDay{event, day})) : **found;
}

// --- the six ---

// Few inhabitants are rich, and each day others.
std::int64_t doneBy(const TeamSide& inhabitant, const RichDay& of, std::int64_t most) {
    // A day that is over and the running one are reckoned by different functions: settle and
    // showYesterday get the first, show and praise the second.
    return of.day < today() ? doneByNight(inhabitant, most) : doneToday(inhabitant, most);
}
std::int64_t rechargedBy(const TeamSide& inhabitant, const RichDay& of) {
    constexpr std::int64_t richest = 9000, smallest = 60;
    // The draw depends on event, day and inhabitant alone, so it can be repeated instead of
    // stored. A luck of 0 leaves the full 9000 as the limit, 9 leaves 900, and 200 leaves 44,
    // which the rounding below turns into 0.
    const auto luck = static_cast<std::int64_t>(fated(400, {of.event, of.day, inhabitant.roleId.low}));
    const std::int64_t diamonds = doneBy(inhabitant, of, richest / (1 + luck));
    // Down to a multiple of 60: 890 becomes 840.
    return diamonds - diamonds % smallest;
}
std::int64_t praisesFor(const TeamSide& inhabitant, const RichDay& of) {
    return doneBy(inhabitant, of, 5 + static_cast<std::int64_t>(fated(60, {inhabitant.roleId.low, of.day, of.event})));
}

struct Rich {
    Id64 who;
    RichPlace place;
};
// Players and inhabitants are ranked together, the former by their record and the latter by
// rechargedBy. The list is made anew on each call, so it follows each recharge and praise at once.
std::vector<Rich> richest(GameServer& server, const RichDay& of) {
    const Ranking all = ranking(
        server, [&](const TeamSide& one) { return rechargedBy(one, of); },
        [&](Player& player) { return of.of(player.role().roleId).diamonds; });
    std::vector<Rich> six;
    for (const Ranked& one : all) {
        constexpr std::size_t places = 6;
        if (six.size() == places) break;
        // Empty for a player, who has just the praises that were really given. An inhabitant has
        // reckoned praises on top of those from players.
        const auto side = playerOf(server, one.who) ? std::nullopt : sideOf(server, one.who);
        const std::int64_t praises = of.of(one.who).praises + (side ? praisesFor(*side, of) : 0);
        // The place is taken from the size before the entry is added, so places run from 1 to 6.
        six.push_back({one.who,
                       {static_cast<std::int32_t>(six.size()) + 1, one.name, static_cast<std::int32_t>(praises),
                        one.value, one.sex()}});
    }
    return six;
}

template <class Ranks>
std::int64_t paybackOf(const RichPlace& place) {
    // Praises count like diamonds. With 5000 recharged, 40 praises and a share of 20 percent, 5040
    // * 20 / 100 gives 1008, unless the limit of the table is lower. Multiplying first keeps the
    // division from losing more than a fraction.
    const std::int64_t whole = place.czZs + place.dianZan;
    return std::min(setting(Ranks::table, Ranks::most).integer(), whole * shareOf<Ranks>(place.index) / 100);
}

// Once for each day, and for all six: by whoever comes first after midnight.
template <class Ranks>
void settle(GameServer& server) {
    constexpr std::int32_t letter = 100060;
    auto& all = server.world.of<RichDays>().all;
    for (const auto& day : all) {
        // The exchange must stand last: it is reached just for past days of this event, and so
        // today's record is not marked as paid. It marks the day before any mail goes out, and a
        // second call skips it.
        if (day->event != Ranks::event || day->day >= today() || std::exchange(day->isPaid, true)) continue;
        // Inhabitants keep their places in the six, but no mail is sent for them.
        for (const auto& [who, place] : richest(server, *day))
            if (Player* player = playerOf(server, who))
                sendMail(*player, letter, {{"rank", toText(place.index)}, {"praises", toText(place.dianZan)}}, {},
                         inDiamonds(paybackOf<Ranks>(place)));
        server.changed();
    }
    // Yesterday stays, because showYesterday still reads it. If today is 100, day 99 is kept and
    // day 98 goes once it is paid. Unpaid days of the other event wait for their own settle.
    std::erase_if(all, [](const auto& day) { return day->isPaid && day->day < today() - 1; });
}

template <class Ranks>
RichDay& todayOf(GameServer& server) {
    // Settling first means that the first request or recharge after midnight pays the day before,
    // even if no midnight call has come yet.
    settle<Ranks>(server);
    return dayOf(server, Ranks::event, today());
}

template <class Ranks>
void count(Player& player, std::int64_t diamonds) {
    // Recharges count just while the event runs for this player.
    if (runOf(player, Ranks::event)) todayOf<Ranks>(player.server()).add(player.role().roleId, diamonds, 0);
}
// One recharge counts for both lists if both events are running.
const Deeds recharges{[](Player& player, Deed deed, std::int64_t diamonds, std::int32_t) {
    if (deed != Deed::recharged) return;
    count<LimitedRichRank>(player, diamonds);
    count<OpeningRichRank>(player, diamonds);
}};

// --- praises ---

constexpr std::int32_t praised = 0;  // in all, of the rows that he has taken today; the others are the places

template <class Ranks>
std::int64_t praisesLeft(Player& player) {
    // The level and the run are checked here as well, so the mark and the reply show 0 to those
    // who may not praise.
    if (player.level() < richRankLevel() || !runOf(player, Ranks::event)) return 0;
    return setting(Ranks::table, Ranks::praises).integer() - pageOf(player, Ranks::event).taken[praised];
}
const EventMark marks[] = {{LimitedRichRank::event, property_index::RICHRANKNUM, praisesLeft<LimitedRichRank>},
                           {OpeningRichRank::event, property_index::OPEN_ACT_PRAISE, praisesLeft<OpeningRichRank>}};

// Clearing the rows resets both the day's total and the counts for each place.
const NewDays midnight{[](Player& player) {
    settle<LimitedRichRank>(player.server());
    settle<OpeningRichRank>(player.server());
    for (const std::int32_t event : {LimitedRichRank::event, OpeningRichRank::event})
        pageOf(player, event).taken.clear();
}};

std::vector<RichPlace> placesOf(const std::vector<Rich>& six) {
    std::vector<RichPlace> places;
    for (const Rich& one : six) places.push_back(one.place);
    return places;
}

template <class Ranks>
void show(Session& s, const typename Ranks::Ask&) {
    Player& player = s.player();
    const std::int64_t now = GameServer::now();
    typename Ranks::Reply reply{.todayZan = static_cast<std::int32_t>(praisesLeft<Ranks>(player)),
                                .lastTime = secondsLeft(player, Ranks::event),
                                .todayTime = nextMidnight(now) - now,
                                .qmthList = placesOf(richest(s.server, todayOf<Ranks>(s.server)))};
    // What all six would get back together, the inhabitants among them included.
    for (const RichPlace& place : reply.qmthList) reply.sumMoneyZs += paybackOf<Ranks>(place);
    s.reply(reply);
}

template <class Ranks>
void praise(Session& s, const typename Ranks::PraiseAsk& ask) {
    using Reply = typename Ranks::PraiseReply;
    constexpr std::int32_t mostForOne = 3;
    Player& player = s.player();
    RichDay& day = todayOf<Ranks>(s.server);
    // The index refers to the order at this moment, which may differ from the list the player last
    // saw.
    const std::vector<Rich> six = richest(s.server, day);
    // Places start at 1, so this check must come before the subtraction below.
    if (ask.index < 1 || ask.index > std::ssize(six)) return s.refuse<Reply>(status::notHere);
    const Rich& one = six[static_cast<std::size_t>(ask.index) - 1];
    if (player.level() < richRankLevel()) return s.refuse<Reply>(Reply::tooYoung);
    if (one.who == player.role().roleId) return s.refuse<Reply>(Reply::himself);
    // Counted by place and not by person: three praises for place 2 use it up for today, whoever
    // stands there later.
    if (pageOf(player, Ranks::event).taken[ask.index] >= mostForOne) return s.refuse<Reply>(Reply::oftenEnough);

    const Value& thanks = setting(Ranks::table, Ranks::thanks)[0];
    const ItemEntries gift{{.mId = static_cast<ItemId>(thanks[0].integer()), .amount = thanks[1].integer()}};
    const std::int64_t most = setting(Ranks::table, Ranks::praises).integer();
    // The claim guards the day's total under row 0, while the counts for single places use rows 1
    // to 6 of the same page. Those and the praise itself follow after it, so a refusal changes
    // neither.
    if (const int fault = claim(player, {Ranks::event, praised, most, gift})) return s.refuse<Reply>(fault);
    ++pageOf(player, Ranks::event).taken[ask.index];
    day.add(one.who, 0, 1);
    // Ranked once more, so that the reply already contains the new praise.
    s.reply(Reply{static_cast<std::int32_t>(praisesLeft<Ranks>(player)), gift.front().amount,
                  placesOf(richest(s.server, day))});
}

void showYesterday(Session& s, const YesterdayAsk&) {
    const auto run = runOf(s.player(), OpeningRichRank::event);
    // On the first day of the event there is no yesterday to show, and the reply stays empty.
    if (!run || run->day() == 1) return s.reply(YesterdayReply{});
    settle<OpeningRichRank>(s.server);
    YesterdayReply reply;
    for (const Rich& one : richest(s.server, dayOf(s.server, OpeningRichRank::event, today() - 1)))
        reply.preList.push_back({one.place.index, one.place.roleName, one.place.czZs, one.place.dianZan});
    s.reply(reply);
}

const Handlers ranks{on<LimitedRichRank::Ask>(show<LimitedRichRank>),
                     on<LimitedRichRank::PraiseAsk>(praise<LimitedRichRank>, {property_index::RICHRANKNUM}),
                     on<OpeningRichRank::Ask>(show<OpeningRichRank>, {property_index::OPEN_ACT_PRAISE}),
                     on<OpeningRichRank::PraiseAsk>(praise<OpeningRichRank>, {property_index::OPEN_ACT_PRAISE}),
                     on<YesterdayAsk>(showYesterday)};

}  // namespace
