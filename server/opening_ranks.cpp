// The first seven days of a server: six rankings one after the other. The first three of each are paid when it is over,
// and whoever comes to its target has a gift, too.
#include "message/opening_ranks.hpp"

#include <ranges>

#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "platform/text.hpp"
#include "server/event_ranks.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/ranking.hpp"
#include "server/title.hpp"

namespace {

constexpr std::int32_t event = 3020;
constexpr std::size_t steps = 3;

struct Tables {
    Table<OpeningRankRow> pages;
    Table<OpeningAwardRow> awards;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// --- what counts ---

struct OpeningBests {
    // The highest value seen so far; it is kept here because the measured value itself may fall
    // again.
    std::map<std::int32_t, std::int64_t> best;  // by page
    FIELDS(OpeningBests, best);
};
// Brings the player's bests up to date for the pages up to `upTo`; a later page gets an entry of 0
// but isn't measured yet. Pages that are over are still measured, so their best can go on rising.
void measure(Player& player, std::int32_t upTo) {
    for (const OpeningRankRow& page : tables().pages)
        if (std::int64_t& best = player.state<OpeningBests>().best[page.id]; page.id <= upTo)
            best = std::max(best, measured(page.by).ofPlayer(player));
}

// Ranks inhabitants and players together: the first function gives the value of a `TeamSide`, the
// second the stored best of a player. Nothing is measured here, so a player's place is as recent
// as his last `measure`.
Ranking ranksOf(GameServer& server, const OpeningRankRow& page, bool isOver) {
    const Measured& by = measured(page.by);
    // The first page takes two days and each later one a single day, so page 1 ends with day 2 and
    // page 6 with day 7.
    const std::int64_t lastDay = page.id + 1;  // see `openingPageOn`
    return newcomers(
        server, lastDay,
        [&](const TeamSide& one) {
            const std::int64_t value = by.ofInhabitant(one);
            // A value that isn't daily counts as it is. A daily one goes through `doneByNight`
            // when the ranking is over and through `doneToday` while it runs.
            return !by.isDaily ? value : isOver ? doneByNight(one, value) : doneToday(one, value);
        },
        [&](Player& player) { return player.state<OpeningBests>().best[page.id]; });
}

// --- the end of each ---

struct Winner {
    std::int32_t page{};
    OpeningPlace place;
    FIELDS(Winner, page, place);
};
struct OpeningWinners {
    std::vector<Winner> all;
    // Counted up by `nextRanking` as it pays, so that no page is paid twice.
    std::int32_t settled{};  // the last page that is over
    FIELDS(OpeningWinners, all, settled);
};

// Records the first three and sends them their mail. Fewer are paid if the ranking is shorter.
void pay(GameServer& server, const OpeningRankRow& page) {
    constexpr std::int32_t letter = 100061;
    const Ranking all = ranksOf(server, page, true);
    for (std::size_t at = 0; at < std::min(steps, all.size()); ++at) {
        const Ranked& one = all[at];
        const auto place = static_cast<std::int32_t>(at) + 1;
        // Recorded before the player is looked up, so that a place held by somebody without a
        // `Player` still shows in the list, though it gets no mail.
        server.world.of<OpeningWinners>().all.push_back({page.id, {one.name, one.value, one.sex()}});
        Player* player = playerOf(server, one.who);
        const OpeningAwardRow* award = tables().awards.find(OpeningAwardRow::idOf(page.id, place));
        if (!player || !award) continue;
        sendMail(*player, letter, {{"what", page.desc}, {"rank", toText(place)}}, {}, award->awards);
        // Only the first place can get a title, and only on a page that has one.
        if (place == 1 && page.titleId) awardTitle(*player, page.titleId);
    }
}

// Pays every page that is over and not yet settled, so that midnights that were missed are made up
// for. With 1 settled and page 3 running, page 2 is paid and `settled` becomes 2; then 3 < 3 ends
// the loop. It is a reference into the world's state, and counting there is what keeps the payment
// from being repeated.
const Midnights nextRanking{[](GameServer& server, std::int64_t midnight) {
    std::int32_t& settled = server.world.of<OpeningWinners>().settled;
    const std::int64_t day = dayOfServer(server, midnight);
    while (settled < openingPages && settled + 1 < openingPageOn(day)) pay(server, *tables().pages.find(++settled));
}};

// --- what the player sees ---

bool isReached(Player& player, const OpeningRankRow& page) {
    return player.state<OpeningBests>().best[page.id] >= page.target;
}
constexpr std::int32_t leftOnTheSteps = 100065;
const EventGifts targets{event,
                         [](Player& player, EventPage& was) {
                             // The bests must be fresh before `isReached` compares them with the
                             // targets below.
                             measure(player, openingPageOn(dayIn(player, was)));
                             std::vector<EventGift> all;
                             for (const OpeningRankRow& page : tables().pages)
                                 all.push_back({page.id, isReached(player, page), page.target_award});
                             return all;
                         },
                         leftOnTheSteps};
const EventMark mark{event, property_index::KAIFURANK_RED};

void show(Session& s, const OpeningRanksAsk& ask) {
    Player& player = s.player();
    const auto run = runOf(player, event);
    if (!run) return s.refuse<OpeningRanksReply>(OpeningRanksReply::isOver);
    const std::int32_t now = openingPageOn(run->day());
    // A request for 0 means the page that is running now.
    const OpeningRankRow* page = tables().pages.find(ask.reqType == 0 ? now : ask.reqType);
    if (!page || page->id > now) return s.refuse<OpeningRanksReply>(status::notHere);
    // Before the ranking is made, so that the player's own line shows what he has at this moment.
    measure(player, now);

    // Only page 1 has another whole day after the next midnight: on day 1 that is 2 - 1 = 1 day
    // more, on day 2 none.
    const std::int64_t daysAfter = now == 1 ? 2 - run->day() : 0, time = GameServer::now();
    OpeningRanksReply reply{.reqType = page->id,
                            .curDay = run->day(),
                            .leftTime = nextMidnight(time) - time + daysAfter * aDay,
                            .targetSign = pageOf(player, event).taken[page->id]};
    const Ranking all = ranksOf(s.server, *page, page->id < now);
    // Recorded winners come first, since the values behind a new ranking may have changed after
    // the page ended. Without any record, the first three of the present ranking are shown.
    for (const Winner& winner : s.server.world.of<OpeningWinners>().all)
        if (winner.page == page->id) reply.rankList.push_back(winner.place);
    if (reply.rankList.empty())
        for (const Ranked& one : all | std::views::take(steps))
            reply.rankList.push_back({one.name, one.value, one.sex()});
    reply.myRankVo = {placeIn(all, player.role().roleId), player.state<OpeningBests>().best[page->id]};
    s.reply(reply);
}

void takeTarget(Session& s, const OpeningTargetAsk& ask) {
    Player& player = s.player();
    // The row is used below without a check for null; this rests on `claim` accepting only ids
    // that `targets` lists, which are the ids of pages.
    if (const int fault = claim(player, event, ask.index)) return s.refuse<OpeningTargetReply>(fault);
    s.reply(OpeningTargetReply{1, tables().pages.find(ask.index)->target_award});
}

const Handlers ranks{on<OpeningRanksAsk>(show), on<OpeningTargetAsk>(takeTarget, {property_index::KAIFURANK_RED})};
const OpensWithLevel later{event, {OpeningRanksAsk::id, OpeningTargetAsk::id}};

}  // namespace
