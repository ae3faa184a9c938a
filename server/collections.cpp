// What is found in battles while an activity lasts: the collectors are ranked by it and exchange it, and others have
// gifts for so many.
#include "message/collections.hpp"

#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "platform/text.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/event_ranks.hpp"
#include "server/finds.hpp"
#include "server/mail.hpp"

namespace {

// The activity with gifts for so many. Its drops, its page and its claims are all found by this
// number.
constexpr std::int32_t gifts = 1033;

struct Tables {
    Table<EventDropRow> drops;
    Table<CollectorsExchangeRow> exchanges;
    Table<CollectorsPrizeRow> prizes;
    Table<CollectionGiftRow> gifts;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// --- what is found ---

std::int64_t& foundBy(EventPage& page) { return page.done[1]; }
std::int64_t& triesOf(EventPage& page) { return page.done[2]; }

constexpr std::int32_t searchDays = 5;

// The start of the run is part of the tally's key, so each run counts from nothing.
EventRace collectorsOf(std::int64_t begun) {
    return {.tally = {collectors::event, begun}, .days = searchDays, .bestDay = 36};
}
std::int64_t collected(Player& player, std::int64_t begun) {
    return collectorsOf(begun).tally.of(player.server(), player.role().roleId);
}
// The activity outlasts the search by its last days, when things are exchanged. If those are 2,
// then with 2 days and 3 hours left there are 3 hours to search, and after that 0.
std::int64_t searchLeft(Player& player) {  // seconds
    return std::max<std::int64_t>(0, secondsLeft(player, collectors::event) - collectors::lastDays * aDay);
}

const std::vector<EventDropRow::Drop>& dropsOf(const EventDropRow& row, Ground where) {
    switch (where) {
        case Ground::hardStage: return row.jy_drop;
        case Ground::nightmareStage: return row.em_drop;
        case Ground::tower: return row.tm_drop;
        case Ground::dailyDungeon: return row.wj_drop;
        // Every ground not named above shares the common drops.
        default: return row.pt_drop;
    }
}
void find(Player& player, const EventDropRow& row, const EventDropRow::Drop& drop, ItemEntries& spoils) {
    constexpr std::size_t whole = 10'000;
    // The count of tries goes up with each draw, found or not. Without it the same player would
    // get the same luck every time.
    const std::int64_t luck = fated(whole, {++triesOf(pageOf(player, row.id)), player.role().roleId.low, row.id});
    // Chances are in parts of 10,000: 250 means that 0 to 249 find something, or 2.5 percent. With
    // no room in the bag the find is lost and not counted.
    if (luck >= drop.chance || !hasRoom(player, {{drop.item, drop.amount}})) return;
    player.give(drop.item, drop.amount);
    spoils.insert(spoils.begin(), {drop.item, drop.amount});  // the first to be seen
    // Collectors are compared with each other, so theirs goes to the server's tally. For others
    // the player's own page is enough. The run is there, as canFind has made sure.
    if (row.id == collectors::event)
        collectorsOf(runOf(player, row.id)->begun).tally.add(player.server(), player.role().roleId, drop.amount);
    else foundBy(pageOf(player, row.id)) += drop.amount;
}
// For the collectors it is not enough that the activity is on: the search must not be over.
bool canFind(Player& player, std::int32_t event) {
    return event == collectors::event ? searchLeft(player) > 0 : runOf(player, event).has_value();
}
// Each drop of a row is drawn for itself, so one battle can bring several things or none.
const Finds hidden{[](Player& player, Ground where, ItemEntries& spoils) {
    for (const EventDropRow& row : tables().drops)
        if (canFind(player, row.id))
            for (const EventDropRow::Drop& drop : dropsOf(row, where)) find(player, row, drop, spoils);
}};

// --- the collectors ---

constexpr std::int32_t prizeRow = 100;  // on the same page as the exchanges

struct Standing {
    Ranking all;
    std::int32_t place{};
    const CollectorsPrizeRow* prize{};  // none: he has found nothing
};
// A place without a row of its own gets row 0, the prize for all the rest. Who has collected
// nothing gets null, so callers must test it.
Standing standingOf(Player& player, std::int64_t begun) {
    Standing own{leadersOf(player.server(), collectorsOf(begun))};
    own.place = placeIn(own.all, player.role().roleId);
    const CollectorsPrizeRow* prize = tables().prizes.find(own.place);
    if (collected(player, begun) > 0) own.prize = prize ? prize : tables().prizes.find(0);
    return own;
}

// What is left is the limit less the times already taken: 10 with 3 taken gives 7. Reading `taken`
// this way leaves a 0 there for rows never used.
std::map<std::int32_t, std::int32_t> exchangesLeft(Player& player) {
    std::map<std::int32_t, std::int32_t> left;
    for (const CollectorsExchangeRow& row : tables().exchanges)
        left[row.id] = row.limit_num - pageOf(player, collectors::event).taken[row.id];
    return left;
}

void showCollectors(Session& s, const CollectorsAsk&) {
    constexpr std::size_t places = 10;
    Player& player = s.player();
    const auto run = runOf(player, collectors::event);
    if (!run) return s.refuse<CollectorsReply>(status::notHere);
    const std::int32_t drop = tables().drops.find(collectors::event)->dropId;
    const Standing own = standingOf(player, run->begun);
    CollectorsReply reply{.leftTime = run->secondsLeft,
                          .dropLeftTime = searchLeft(player),
                          .dropId = drop,
                          .curPackNum = player.held(drop),
                          .myCollectNum = collected(player, run->begun),
                          .myRank = own.place,
                          .myRankAwardSign = pageOf(player, collectors::event).taken[prizeRow],
                          .exchMap = exchangesLeft(player)};
    // Fewer than ten collectors make a shorter list.
    for (std::size_t at = 0; at < std::min(places, own.all.size()); ++at)
        reply.ranking.push_back({own.all[at].name, own.all[at].value, static_cast<std::int32_t>(at) + 1});
    s.reply(reply);
}

int exchange(Player& player, const CollectorsClaimAsk& ask, ItemEntries& got) {
    const CollectorsExchangeRow* row = tables().exchanges.find(ask.awardId);
    // The upper limit is tested before multiplying, so a huge number never gets into the cost.
    if (!row || ask.exchgNum < 1 || ask.exchgNum > row->limit_num) return status::notHere;
    const std::int64_t cost = row->need_con.amount * ask.exchgNum;
    if (player.held(row->need_con.mId) < cost) return status::tooFewItems;
    const Claim one{.event = collectors::event,
                    .row = row->id,
                    .earned = row->limit_num,
                    .items = row->itemList,
                    .times = ask.exchgNum};
    // The claim goes before the taking: if it is refused, he keeps his things. That he has enough
    // of them was tested above.
    if (const int fault = claim(player, one)) return fault;
    player.take(row->need_con.mId, cost);
    got = repeated(row->itemList, ask.exchgNum);
    return 0;
}
int takePrize(Player& player, const CollectorsClaimAsk& ask, ItemEntries& got) {
    // The run is used without a test, because claimCollected has already refused when there is
    // none.
    const CollectorsPrizeRow* prize = standingOf(player, runOf(player, collectors::event)->begun).prize;
    // The prize he names must be the one his place gives now, not merely one from the table.
    if (!prize || prize->id != ask.awardId) return status::notUsable;
    got = prize->itemList;
    return claim(player, collectors::event, prizeRow);
}

void claimCollected(Session& s, const CollectorsClaimAsk& ask) {
    Player& player = s.player();
    if (!runOf(player, collectors::event)) return s.refuse<CollectorsClaimReply>(status::notHere);
    // While the search goes on, places can still change and things are still found, so both prizes
    // and exchanges wait for its end.
    if (searchLeft(player) > 0) return s.refuse<CollectorsClaimReply>(status::notYet);
    CollectorsClaimReply reply{.reqType = ask.reqType};
    const bool isPrize = ask.reqType == CollectorsClaimAsk::prize;
    // Both take the same arguments, so one call serves. Anything but a prize is treated as an
    // exchange. A refusal drops the items already put into the reply.
    if (const int fault = (isPrize ? takePrize : exchange)(player, ask, reply.gotItems))
        return s.refuse<CollectorsClaimReply>(fault);
    reply.curPackNum = player.held(tables().drops.find(collectors::event)->dropId);
    reply.exchMap = exchangesLeft(player);
    s.reply(reply);
}

constexpr std::int32_t prizeByLetter = 100063;
const EventGifts prize{collectors::event,
                       [](Player& player, EventPage& page) -> std::vector<EventGift> {
                           // Nothing is offered during the days of search. The test for zero also
                           // guards the line below, where the prize would be null.
                           if (EventRun{page.begun}.day() <= searchDays || collected(player, page.begun) == 0)
                               return {};
                           return {{prizeRow, 1, standingOf(player, page.begun).prize->itemList}};
                       },
                       prizeByLetter};
const EventMark prizeWaits{collectors::event, property_index::RED_COLLECT};

// --- gifts for so many ---

constexpr std::int32_t leftInTheSquare = 100064;
const EventGifts forSoMany{gifts,
                           [](Player&, EventPage& page) {
                               std::vector<EventGift> all;
                               // Each gift is measured against the same total, and nothing is used
                               // up: with a need of 30, 29 are too few, and 30 will do for this
                               // gift and for all smaller ones.
                               for (const CollectionGiftRow& row : tables().gifts)
                                   all.push_back({row.id, foundBy(page) >= row.need_con.amount, row.itemList});
                               return all;
                           },
                           leftInTheSquare};
const EventMark giftsWait{gifts, property_index::RED_SJ_GET};

void showGifts(Session& s, const CollectionGiftsAsk&) {
    EventPage& page = pageOf(s.player(), gifts);
    CollectionGiftsReply reply{.leftTime = secondsLeft(s.player(), gifts),
                               .spMap = {{tables().drops.find(gifts)->dropId, foundBy(page)}}};
    // Rows can stand in `taken` with 0, so only those really claimed are shown as such.
    for (const auto& [row, times] : page.taken)
        if (times > 0) reply.signMap[row] = times;
    s.reply(reply);
}
void takeGift(Session& s, const CollectionGiftAsk& ask) {
    Player& player = s.player();
    const CollectionGiftRow* row = tables().gifts.find(ask.reqType);
    if (!row) return s.refuse<CollectionGiftReply>(status::notHere);
    // The count is not compared here; that is done where forSoMany lists the gifts.
    if (const int fault = claim(player, gifts, row->id)) return s.refuse<CollectionGiftReply>(fault);
    s.reply(CollectionGiftReply{row->itemList});
}

const Handlers collections{on<CollectorsAsk>(showCollectors), on<CollectorsClaimAsk>(claimCollected),
                           on<CollectionGiftsAsk>(showGifts),
                           on<CollectionGiftAsk>(takeGift, {property_index::RED_SJ_GET})};

}  // namespace
