// The lottery. It is drawn when somebody asks for the first time after its hour: with the tickets of that evening.
#include "message/lottery.hpp"

#include "message/player.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "platform/text.hpp"
#include "server/chance.hpp"
#include "server/event_ranks.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"

namespace {

// Gives out tickets for days and spent diamonds, and draws winners among players and inhabitants.
// There is no timer: keepUp works out from the clock how many drawings are due, makes those that
// are missing and then books the player's new tickets, and it runs with the updates and with most
// requests. Drawings are kept in the world under the start of their run, so whoever comes first
// causes them and the others find them. Ticket numbers are not stored but computed again from run,
// holder and index wherever they are needed.
constexpr std::int32_t lottery = 3011, spentDiamonds = 101;  // see event_kind
constexpr std::int64_t hour = 21 * anHour;
constexpr std::int64_t leastPool = 2000, poolForATicket = 2;

const Table<LotteryPrizeRow>& prizes() {
    struct Tables {
        Table<LotteryPrizeRow> rows;
    };
    return engine().files().kept<Tables>().rows;
}

// --- tickets ---

// Three for each day on which he is here, and one for so many diamonds that he spends.
std::int32_t earnedBy(Player& player) {
    // Spending is divided in whole numbers: 3 days and 250 diamonds make 9 + 2 = 11 tickets.
    constexpr std::int32_t aDayBrings = 3, price = 100, most = 2000;
    EventPage& page = pageOf(player, lottery);
    return aDayBrings * daysHere(player, page) +
           static_cast<std::int32_t>(progressIn(page, spentDiamonds, most * price) / price);
}
// The draw and the list of own tickets each compute this for themselves, so it may depend on
// nothing but these four values. Otherwise a player would win with a number he was not shown.
std::int32_t numberOf(std::int64_t begun, Id64 who, std::int32_t ticket) {
    return 100'000 + static_cast<std::int32_t>(fated(900'000, {begun, who.high, who.low, ticket}));
}

struct Holder {
    Id64 who;
    std::string name;
    std::int32_t tickets{};
};
// Inhabitants get a number of tickets fixed by the run and their id. For players the booked tally
// counts, not earnedBy, so tickets that keepUp has not yet added take no part.
std::vector<Holder> holders(GameServer& server, std::int64_t begun) {
    constexpr std::size_t mostOfInhabitants = 9;
    std::vector<Holder> all;
    for (const TeamSide& one : inhabitants(server))
        all.push_back(
            {one.roleId, one.tarName, static_cast<std::int32_t>(fated(mostOfInhabitants, {begun, one.roleId.low}))});
    for (auto& [account, player] : server.players())
        if (player.exists())
            all.push_back({player.role().roleId, player.role().roleName,
                           static_cast<std::int32_t>(EventTally{lottery, begun}.of(server, player.role().roleId))});
    return all;
}
std::int32_t ticketsOf(const std::vector<Holder>& all) {
    std::int32_t sum = 0;
    for (const Holder& one : all) sum += one.tickets;
    return sum;
}
// With 150 tickets the pool holds 2000 + 2 * 150 = 2300 diamonds.
std::int64_t poolOf(const std::vector<Holder>& all) { return leastPool + poolForATicket * ticketsOf(all); }

// --- drawings ---

struct Drawing {
    std::int64_t begun{};  // of the activity
    std::int32_t period{};
    std::vector<LotteryWinner> winners;
    FIELDS(Drawing, begun, period, winners);
};
// Shared pointers, so that drawings handed out by drawings() stay valid while this list grows.
struct Drawings {
    std::vector<std::shared_ptr<Drawing>> all;
    FIELDS(Drawings, all);
};

// Someone for whom playerOf finds no player still stands among the winners but gets no letter.
void pay(GameServer& server, const LotteryWinner& winner, const std::string& prize, Id64 who) {
    constexpr std::int32_t won = 100046;
    if (Player* player = playerOf(server, who))
        sendMail(*player, won, {{"ticket", toText(winner.tickey)}, {"prize", prize}}, {}, inDiamonds(winner.gotZs));
}

// Each ticket wins once.
void draw(GameServer& server, Drawing& drawing) {
    // Fixed for the whole drawing, so the odds and the pool do not shift while letters go out.
    const std::vector<Holder> all = holders(server, drawing.begun);
    std::vector<std::int32_t> tickets;
    for (const Holder& one : all) tickets.push_back(one.tickets);
    std::set<std::int32_t> drawn;
    for (const LotteryPrizeRow& prize : prizes())
        for (std::int32_t place = 0; place < prize.places && std::ssize(drawn) < ticketsOf(all);) {
            // First a holder, weighted by his tickets, then one of his tickets. With 3 and 1
            // tickets, one of the three has 3/4 * 1/3 = 1/4, the same as the single one.
            const Holder& holder = all[chance(tickets)];
            const std::int32_t number = numberOf(
                drawing.begun, holder.who, static_cast<std::int32_t>(chance(static_cast<std::size_t>(holder.tickets))));
            if (!drawn.insert(number).second) continue;
            ++place;
            // Counts on through all prizes: if the first has one place, the second prize starts at
            // rank 2.
            const auto rank = static_cast<std::int32_t>(drawing.winners.size()) + 1;
            // A prize with 0 diamonds in the table stands for the pool.
            drawing.winners.push_back({rank, prize.diamonds ? prize.diamonds : poolOf(all), number, holder.name});
            pay(server, drawing.winners.back(), prize.name, holder.who);
        }
}

// Those that are due, the latest last.
std::vector<std::shared_ptr<Drawing>> drawings(GameServer& server, std::int64_t begun, std::int32_t due) {
    auto& all = server.world.of<Drawings>().all;
    std::vector<std::shared_ptr<Drawing>> own;
    std::ranges::copy_if(all, std::back_inserter(own), [&](const auto& one) { return one->begun == begun; });
    // Makes up for evenings on which nobody asked: with 1 stored and 3 due, periods 2 and 3 are
    // drawn now, one after the other. A second call finds them and draws nothing.
    while (std::ssize(own) < due) {
        own.push_back(
            all.emplace_back(std::make_shared<Drawing>(Drawing{begun, static_cast<std::int32_t>(own.size()) + 1})));
        draw(server, *own.back());
    }
    return own;
}

struct Evening {
    std::int32_t next{};  // from 1; -1: that was the last
    std::int64_t left{};  // seconds
    std::int32_t due{};
};
Evening evening(Player& player) {
    const auto run = runOf(player, lottery);
    if (!run) return {-1};
    // One second is taken off so that exactly one day left counts as 0 further days.
    const std::int64_t now = secondOfDay(GameServer::now()), daysLeft = (run->secondsLeft - 1) / aDay;
    // Before the hour today's drawing is still to come, so those of the earlier days are due: on
    // day 3 that is 2.
    if (now < hour) return {run->day(), hour - now, run->day() - 1};
    // At 22:00 on day 3 the next is number 4, in 21 + 24 - 22 = 23 hours, and 3 are due.
    if (daysLeft > 0) return {run->day() + 1, hour + aDay - now, run->day()};
    return {-1, 0, run->day()};
}

// What is due is drawn before he gets new tickets.
std::vector<std::shared_ptr<Drawing>> keepUp(Player& player) {
    const std::int64_t begun = pageOf(player, lottery).begun;
    auto drawn = drawings(player.server(), begun, evening(player).due);
    const EventTally tickets{lottery, begun};
    const Id64 own = player.role().roleId;
    // Adds the difference, so it can run any number of times: 11 earned and 8 booked adds 3, the
    // next time 0.
    tickets.add(player.server(), own, earnedBy(player) - tickets.of(player.server(), own));
    return drawn;
}
// Also for who never looks at it.
const Updates keeping{[](Player& player) {
    if (runOf(player, lottery)) keepUp(player);
}};
const EventEnd last{lottery, [](Player& player, const EventPage& was) {
                        // The run is over, so evening() cannot tell what is due. The days since
                        // its start are limited to its length: someone who returns 30 days after
                        // the start of a run of 7 asks for 7 drawings.
                        const auto days = static_cast<std::int32_t>(dayNumber(GameServer::now()) - was.begun);
                        drawings(player.server(), was.begun, std::min(days, daysOf(lottery)));
                    }};

// --- answers ---

void look(Session& s, const LotteryAsk&) {
    Player& player = s.player();
    const Evening next = evening(player);
    const auto drawn = keepUp(player);
    LotteryReply reply{.peiod = next.next,
                       .awardDownTime = next.left,
                       .actLeftTime = secondsLeft(player, lottery),
                       .tickyNum = earnedBy(player)};
    // A drawing without any tickets has no winners, so both must be tested before front().
    if (!drawn.empty() && !drawn.back()->winners.empty()) {
        const LotteryWinner& first = drawn.back()->winners.front();
        reply.lastSpecialTickey = first.tickey;
        reply.lastSpecialName = first.roleName;
        reply.specGotZs = first.gotZs;
    }
    // Counted after keepUp, so the tickets he has just been given are already in the pool.
    if (next.next > 0) reply.zsPool = poolOf(holders(s.server, pageOf(player, lottery).begun));
    s.reply(reply);
}

template <class Reply>
Reply pageOfTickets(const std::vector<std::int32_t>& all, std::int32_t page) {
    const auto count = static_cast<std::int32_t>(all.size());
    // The inner max gives an empty list one page, which also keeps the upper limit of clamp from
    // falling below 1. If 20 fit on a page, 45 numbers make 3 pages, and a request for page 9 gets
    // page 3 with the last five.
    Reply reply{std::clamp(page, 1, std::max(1, (count + ticketsOnAPage - 1) / ticketsOnAPage)), count};
    for (std::int32_t at = (reply.pageNum - 1) * ticketsOnAPage; at < std::min(count, reply.pageNum * ticketsOnAPage);
         ++at)
        reply.tickeyList.push_back(all[static_cast<std::size_t>(at)]);
    return reply;
}

const Handlers booth{on<LotteryAsk>(look), on<OwnTicketsAsk>([](Session& s, const OwnTicketsAsk& ask) {
                         Player& player = s.player();
                         std::vector<std::int32_t> own;
                         // Indices run from 0, as they do in draw, so the numbers agree.
                         for (std::int32_t ticket = 0; ticket < earnedBy(player); ++ticket)
                             own.push_back(numberOf(pageOf(player, lottery).begun, player.role().roleId, ticket));
                         s.reply(pageOfTickets<OwnTicketsReply>(own, ask.pageNum));
                     }),
                     on<WonTicketsAsk>([](Session& s, const WonTicketsAsk& ask) {
                         std::vector<std::int32_t> won;
                         // The winning numbers of the whole run so far, whoever holds them;
                         // WinnersAsk below shows the latest drawing alone.
                         for (const auto& drawing : keepUp(s.player()))
                             for (const LotteryWinner& winner : drawing->winners) won.push_back(winner.tickey);
                         s.reply(pageOfTickets<WonTicketsReply>(won, ask.pageNum));
                     }),
                     on<WinnersAsk>([](Session& s, const WinnersAsk&) {
                         const auto drawn = keepUp(s.player());
                         if (drawn.empty()) return s.reply(WinnersReply{});
                         s.reply(WinnersReply{drawn.back()->period, drawn.back()->winners});
                     })};

}  // namespace
