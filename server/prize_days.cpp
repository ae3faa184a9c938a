// Seven prizes, one a day, until all are won.
#include "message/rules/prize_days.hpp"

#include "platform/calendar.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"

namespace {

constexpr std::int32_t drawnOn = 0;  // `done` of its page: the last day with a prize

// Days names the event, its mark and its messages, so both instances below share this code but
// keep their own pages.
template <class Days>
struct PrizeDays {
    static bool isDrawnToday(Player& player) { return pageOf(player, Days::event).done[drawnOn] == player.today(); }
    static std::vector<std::int32_t> got(Player& player) {
        std::vector<std::int32_t> places;
        for (const auto& [place, times] : pageOf(player, Days::event).taken)
            if (times > 0) places.push_back(place);
        return places;
    }
    // False both when today's prize is drawn and when all places are won; `list`, `draw` and the
    // mark go by it.
    static bool waits(Player& player) {
        return !isDrawnToday(player) && got(player).size() < dayPrizes(Days::event).size();
    }

    static void list(Session& s, const typename Days::Ask&) {
        Player& player = s.player();
        const std::int64_t now = GameServer::now();
        typename Days::Reply reply{{got(player), !waits(player), secondsLeft(player, Days::event)}};
        // Compiled only for a reply that has this field.
        if constexpr (requires { reply.dayLeft; }) reply.dayLeft = nextMidnight(now) - now;
        s.reply(reply);
    }

    static void draw(Session& s, const typename Days::DrawAsk&) {
        Player& player = s.player();
        if (!runOf(player, Days::event)) return s.refuse<typename Days::DrawReply>(status::notHere);
        if (!waits(player)) return s.refuse<typename Days::DrawReply>(Days::DrawReply::nothingWaits);
        const std::vector<DayPrize> prizes = dayPrizes(Days::event);
        std::vector<std::int32_t> places = got(player), weights;
        // A won place keeps its index with weight 0 instead of being left out, so the drawn index
        // is the place itself: with place 1 of three won, the weights are w0, 0 and w2, and a draw
        // of 2 is place 2. `waits` has made sure that one is left.
        for (std::int32_t place = 0; place < std::ssize(prizes); ++place)
            weights.push_back(std::ranges::count(places, place) > 0 ? 0
                                                                    : prizes[static_cast<std::size_t>(place)].weight);
        const std::size_t won = chance(weights);
        const ItemEntries items{prizes[won].item};
        const auto place = static_cast<std::int32_t>(won);
        if (const int fault = claim(player, {Days::event, place, 1, items}))
            return s.refuse<typename Days::DrawReply>(fault);
        // Written only after `claim` has succeeded, so a refused prize can still be drawn the same
        // day.
        pageOf(player, Days::event).done[drawnOn] = player.today();
        // `places` is a copy from before the claim, so the new one is added for the reply.
        places.push_back(place);
        s.reply(typename Days::DrawReply{places, 1, items});
    }

    const EventMark mark{Days::event, Days::mark, [](Player& player) -> std::int64_t { return waits(player); }};
    const Handlers handlers{on<typename Days::Ask>(list), on<typename Days::DrawAsk>(draw, {Days::mark})};
};

const PrizeDays<LimitedPrizeDays> limited;
const PrizeDays<FestivalPrizeDays> festival;

}  // namespace
