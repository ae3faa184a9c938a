// The lucky stars.
#include "message/lucky_star.hpp"

#include "message/rules/constants.hpp"
#include "message/rules/lucky_star.hpp"
#include "platform/calendar.hpp"
#include "platform/text.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/event_ranks.hpp"
#include "server/mail.hpp"

namespace {

// Runs three star events with one set of rules: LuckyStars takes event, table and message types
// from its Star argument. Draws bring items and luck, luck opens chests and ranks the players, and
// the leaders can be praised, which with their luck makes them popular. Luck and praise are
// tallies in the world under the start of the run, while draws, praises given and double cards are
// on the player's own page. In the last starShowTime seconds drawing, opening and praising are
// refused and the ranking stays to be seen; settle then sends the awards.
enum Row : std::int32_t { freeDraws, paidDraws, praises, firstChest = 10 };  // `taken` of its page
enum Done : std::int32_t { doubleCards };                                    // `done`: so many prizes will come twice
enum Counted : std::int32_t { luck, praised };
constexpr std::int32_t forgottenChests = 100043;  // a letter

template <class Star>
struct LuckyStars {
    using State = typename Star::Reply;

    // Looks in the table of this Star, so the three events can differ in every rule read here.
    static std::int64_t rule(std::string_view name) { return setting(Star::table, name).integer(); }

    // --- who leads ---

    static EventTally tally(std::int64_t begun, Counted what) { return {Star::event, begun, what}; }
    static Ranking luckiest(GameServer& server, std::int64_t begun) {
        constexpr std::int64_t bestDay = 45;
        const auto drawingDays = static_cast<std::int32_t>(rule("lucky_star_clearing_day"));
        return leadersOf(server, {tally(begun, luck), drawingDays, bestDay, rule("rank_min_lucky_value")});
    }
    // Luck makes popular, and praise does.
    static std::int64_t popularity(GameServer& server, std::int64_t begun, Id64 who, std::int64_t lucky) {
        // Divides in whole numbers: with luck 255, 4 praises and 3 points for a praise it is 25 +
        // 12 = 37.
        constexpr std::int64_t luckForOne = 10;
        return lucky / luckForOne + rule("praise_add_value") * tally(begun, praised).of(server, who);
    }
    // The order is by luck, but the king is the most popular among those shown, who need not be
    // the first. If two are equally popular, the one further up gets it.
    static std::vector<StarLeader> podium(GameServer& server, std::int64_t begun) {
        std::vector<StarLeader> leaders;
        for (const Ranked& one : luckiest(server, begun)) {
            if (std::ssize(leaders) == rule("rank_limit_count")) break;
            leaders.push_back({one.who, one.name, one.sex(), one.value, popularity(server, begun, one.who, one.value)});
        }
        const auto king = std::ranges::max_element(leaders, {}, &StarLeader::popValue);
        // Without leaders max_element returns end, which must not be written to.
        if (king != leaders.end()) king->isPopKing = 1;
        return leaders;
    }

    // --- a player ---

    static bool isOver(Player& player) { return secondsLeft(player, Star::event) <= starShowTime; }
    static std::int64_t begun(Player& player) { return pageOf(player, Star::event).begun; }
    static std::int64_t luckOf(Player& player, const EventPage& page) {
        return tally(page.begun, luck).of(player.server(), player.role().roleId);
    }
    static std::vector<EventGift> allChests(Player& player, EventPage& page) {
        std::vector<EventGift> all;
        // The row of a chest is its place in the table plus 10, so the third has row 12. open and
        // chests use the same sum, and it keeps clear of the counters in rows 0 to 2.
        for (const StarChest& chest : starChests(Star::table))
            all.push_back(
                {firstChest + static_cast<std::int32_t>(all.size()), luckOf(player, page) >= chest.luck, chest.items});
        return all;
    }
    const EventGifts gifts{Star::event, allChests, forgottenChests};
    // If a free draw takes 3 praises, 7 praises give 2. The praises go back to 0 on a new day, and
    // these draws with them.
    static std::int32_t drawsByPraise(Player& player) {
        return pageOf(player, Star::event).taken[praises] / static_cast<std::int32_t>(rule("praise_free_count"));
    }
    static std::map<std::int32_t, std::int32_t> chests(Player& player) {
        std::map<std::int32_t, std::int32_t> states;
        // Turns rows back into places from 0, the way ask.index counts in open.
        for (const auto& [row, state] : giftStates(player, Star::event, State::ready, State::opened))
            states[row - firstChest] = state;
        return states;
    }
    static void list(Session& s, const typename Star::Ask&) {
        Player& player = s.player();
        auto& taken = pageOf(player, Star::event).taken;
        const std::int64_t lucky = luckOf(player, pageOf(player, Star::event));
        const Id64 own = player.role().roleId;
        // The rank is looked up among the luckiest and not on the podium, so it can be lower than
        // the places shown there.
        s.reply(State{.remainTime = secondsLeft(player, Star::event),
                      .isShowType = isOver(player),
                      .freeTime = taken[freeDraws],
                      .praiseExFreeTime = drawsByPraise(player),
                      .praiseTime = taken[praises],
                      .treasureStateList = chests(player),
                      .luckyValue = lucky,
                      .popValue = popularity(s.server, begun(player), own, lucky),
                      .rank = placeIn(luckiest(s.server, begun(player)), own)});
    }

    // --- draws ---

    static std::size_t somePlace() {
        std::vector<std::int32_t> weights;
        for (const StarPrize& prize : starPrizes(Star::table)) weights.push_back(prize.weight);
        return chance(weights);
    }
    // cards is the number of double cards in hand. From 0, a card raises it to 1 and is marked 2;
    // the next ordinary prize takes it back to 0 and is marked 1; the one after is marked 0. A
    // double card does not double another.
    static StarPrizeDrawn drawn(const StarPrize& prize, std::int64_t& cards) {
        const bool isDoubleCard = prize.isDoubleCard(), comesDouble = !isDoubleCard && cards > 0;
        cards += isDoubleCard - comesDouble;
        return {prize.item, isDoubleCard ? 2 : comesDouble ? 1 : 0};
    }

    static void draw(Session& s, const typename Star::DrawAsk& ask) {
        using Reply = typename Star::DrawReply;
        Player& player = s.player();
        const std::int32_t draws = ask.type == 1 ? 10 : 1;
        if (isOver(player)) return s.refuse<Reply>(status::notHere);
        if (player.level() < rule("lucky_star_level_limit")) return s.refuse<Reply>(status::notUsable);
        // Asked for as many prizes as there are draws, before anything is drawn.
        if (!hasRoom(player, draws)) return s.refuse<Reply>(status::bagFull);  // whatever comes

        const std::vector<StarPrize> prizes = starPrizes(Star::table);
        EventPage& page = pageOf(player, Star::event);
        // Works on a copy, written back after claim. So a refused draw costs no card, while a card
        // drawn early in ten already doubles the next ordinary prize.
        std::int64_t cards = page.done[doubleCards];
        Reply reply;
        ItemEntries won;
        for (std::int32_t i = 0; i < draws; ++i) {
            const std::size_t place = somePlace();
            // Overwritten in each round, so the place of the last draw is what the client gets.
            reply.randIndex = static_cast<std::int32_t>(place);
            const StarPrizeDrawn& prize = reply.itemList.emplace_back(drawn(prizes[place], cards));
            // A double card is no item for the bag; it lives in cards. For the others the mark is
            // 0 or 1, so an amount of 50 becomes 50 or 100.
            if (!prizes[place].isDoubleCard())
                won.push_back({.mId = prize.item.mId, .amount = prize.item.amount * (1 + prize.isDoubleFlag)});
        }
        const std::int64_t free = rule("free_time") + drawsByPraise(player);
        // Ten at once are paid for even if free draws are left.
        const bool isFree = draws == 1 && page.taken[freeDraws] < free;
        const std::int64_t price = isFree ? 0 : rule(draws == 1 ? "one_cost_diamond" : "ten_cost_diamond");
        constexpr std::int64_t anyNumber = 1'000'000;
        // Free and paid draws count on separate rows, so paid ones do not use up the free limit.
        const int fault = isFree ? claim(player, {Star::event, freeDraws, free, won})
                                 : claim(player, {Star::event, paidDraws, anyNumber, won, {{money::diamonds, price}}});
        if (fault) return s.refuse<Reply>(fault);
        page.done[doubleCards] = cards;
        // A free draw brings the same luck as a paid single one.
        tally(begun(player), luck)
            .add(s.server, player.role().roleId, rule(draws == 1 ? "one_lucky_value" : "ten_lucky_value"));
        s.reply(reply);
    }

    static void open(Session& s, const typename Star::ChestAsk& ask) {
        using Reply = typename Star::ChestReply;
        Player& player = s.player();
        const std::vector<StarChest> all = starChests(Star::table);
        if (ask.index < 0 || ask.index >= std::ssize(all) || isOver(player)) return s.refuse<Reply>(status::notHere);
        // Claimed before the reply is built, so chests() there already shows the new state.
        if (const int fault = claim(player, Star::event, firstChest + ask.index)) return s.refuse<Reply>(fault);
        s.reply(Reply{chests(player), all[static_cast<std::size_t>(ask.index)].items});
    }

    // --- praise ---

    static void rank(Session& s, const typename Star::RanksAsk&) {
        s.reply(typename Star::RanksReply{podium(s.server, begun(s.player())), secondsLeft(s.player(), Star::event)});
    }
    static void praise(Session& s, const typename Star::PraiseAsk& ask) {
        using Reply = typename Star::PraiseReply;
        Player& player = s.player();
        if (isOver(player)) return s.refuse<Reply>(status::notHere);
        // Praise can go to those on the podium at this moment and to nobody else.
        if (std::ranges::count(podium(s.server, begun(player)), ask.roleId, &StarLeader::roleId) == 0)
            return s.refuse<Reply>(status::notHere);
        // Nothing is handed out or paid; the claim is there to count the praise against the day's
        // limit.
        if (const int fault = claim(player, {Star::event, praises, rule("praise_limit_time"), {}}))
            return s.refuse<Reply>(fault);
        tally(begun(player), praised).add(s.server, ask.roleId, 1);
        // Built anew, because this praise may have made somebody else king.
        s.reply(Reply{podium(s.server, begun(player)), secondsLeft(player, Star::event)});
    }

    // --- the end ---

    static void settle(Player& player, const EventPage& was) {
        constexpr std::int32_t ranked = 100041, popular = 100042;
        // Uses the start of the run that has ended, as its tallies are stored under that.
        const std::vector<StarLeader> leaders = podium(player.server(), was.begun);
        const auto own = std::ranges::find(leaders, player.role().roleId, &StarLeader::roleId);
        if (own != leaders.end()) {
            const auto place = static_cast<std::size_t>(own - leaders.begin());
            // The letter counts places from 1 and the awards from 0: the winner reads 1 and gets
            // award 0. The king gets a second letter besides.
            sendMail(player, ranked, {{"rank", toText(place + 1)}}, {}, starAwards(Star::table).at(place));
            if (own->isPopKing) sendMail(player, popular, {}, {}, popularityAward(Star::table));
        }
    }
    const EventEnd end{Star::event, settle};

    const EventMark mark{Star::event, Star::mark, [](Player& player) -> std::int64_t {
                             if (isOver(player)) return 0;
                             auto& taken = pageOf(player, Star::event).taken;
                             // Mirrors the tests in draw. If one changes without the other, the
                             // mark shows a free draw that would be refused, or hides one.
                             const bool canDraw = player.level() >= rule("lucky_star_level_limit") &&
                                                  taken[freeDraws] < rule("free_time") + drawsByPraise(player);
                             const auto states = chests(player);
                             const auto isReady = [](const auto& chest) { return chest.second == State::ready; };
                             // Lit by any of three things: a free draw, a praise still to give, or
                             // a chest ready to open.
                             return canDraw || taken[praises] < rule("praise_limit_time") ||
                                    std::ranges::any_of(states, isReady);
                         }};
    const NewDays again{[](Player& player) {
        if (!runOf(player, Star::event)) return;
        auto& taken = pageOf(player, Star::event).taken;
        // Paid draws, chests and double cards are left alone and last for the whole run.
        taken[freeDraws] = taken[praises] = 0;
    }};
    const Handlers handlers{on<typename Star::Ask>(list, {Star::mark}), on<typename Star::DrawAsk>(draw, {Star::mark}),
                            on<typename Star::ChestAsk>(open, {Star::mark}), on<typename Star::RanksAsk>(rank),
                            on<typename Star::PraiseAsk>(praise, {Star::mark})};
};

// These are not called by name; they exist so that gifts, end, mark, again and handlers are built
// once for each event.
const LuckyStars<LuckyStar1> first;
const LuckyStars<LuckyStar2> second;
const LuckyStars<LuckyStar3> third;

}  // namespace
