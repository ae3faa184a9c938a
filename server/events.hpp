#pragma once
// Activities come and go by the table event_days, which counts from the day on which this server opened. What a player
// does, takes and pays in one is kept on a page of its own, and the next time it is blank again. What he can earn there
// is described once. He claims it, a mark counts what waits, and what he has forgotten comes by letter at the end:
//
//     const EventGifts gifts{1007, [](Player&, EventPage& page) {
//         std::vector<EventGift> all;
//         for (const TierRow& tier : tiers()) all.push_back({tier.id, page.recharged() >= tier.quota, tier.gifts});
//         return all;
//     }};
//     const EventMark mark{1007, property_index::REAND_LEICHONG};
//     const Handlers handlers{on<TierClaimAsk>([](Session& s, const TierClaimAsk& ask) {
//         if (const int fault = claim(s.player(), 1007, ask.index)) return s.refuse<TierClaimReply>(fault);
//         s.reply(TierClaimReply{ask.index, tiers().find(ask.index)->gifts});
//     })};
#include "message/rules/costs.hpp"
#include "server/server.hpp"

struct EventRun {
    std::int64_t begun{};        // its first day, see `dayNumber`
    std::int64_t secondsLeft{};  // a long time, where there is no end

    std::int32_t day() const;  // the first is 1
};
std::int64_t today();                                               // see `dayNumber`
std::optional<EventRun> runOf(Player& player, std::int32_t event);  // none: it is closed
std::int64_t secondsLeft(Player& player, std::int32_t event);       // 0: likewise
std::int32_t daysOf(std::int32_t event);                            // of each run; 0: it has no end
std::int64_t openedAt(GameServer& server);
// Today, a run of his own, whatever the table says: for new roles and for those who return.
void begin(Player& player, std::int32_t event);
void end(Player& player, std::int32_t event);  // this run, where the table has no end for it

struct EventPage {
    std::int32_t event{};
    std::int64_t begun{};
    std::map<std::int32_t, std::int32_t> taken;  // how often, by row
    std::map<std::int32_t, std::int64_t> done;   // deeds, by the table event_kind, and whatever else it counts
    std::map<std::int32_t, std::int32_t> paid;   // recharges, by their diamonds: how often
    bool isSettled{};                            // it was over before
    FIELDS(EventPage, event, begun, taken, done, paid, isSettled);

    std::int64_t recharged() const;  // all of them
};
EventPage& pageOf(Player& player, std::int32_t event);
std::int32_t dayIn(Player& player, const EventPage& page);  // on which day of it he was here last: today, if he asks
std::int32_t daysHere(Player& player, EventPage& page);     // on how many
// How far he is in a task of the activity, on the way to `total`. What counts for its type says the table event_kind.
std::int64_t progressIn(const EventPage& page, std::int32_t type, std::int64_t total);

// What is earned, and waits to be fetched.
struct EventGift {
    std::int32_t row{};      // `taken` of its page
    std::int64_t earned{1};  // how often he may have had it by now
    ItemEntries items;
    std::int32_t lastDay{};                // of the run, on which it can be fetched; 0: that of the run itself
    std::function<void(Player&)> onTop{};  // what else it brings, each time
};
struct EventGifts {
    static constexpr std::int32_t leftBehind = 100067;
    // All of an activity, as its page stands: perhaps of a run that is over. `letter` brings what was left there.
    EventGifts(std::int32_t event, std::vector<EventGift> (*all)(Player&, EventPage&),
               std::int32_t letter = leftBehind);
};
std::vector<EventGift> giftsOf(Player& player, std::int32_t event);                       // while it runs
int claim(Player& player, std::int32_t event, std::int32_t row, std::int32_t times = 1);  // as below
std::int64_t countWaiting(EventPage& page, const std::vector<EventGift>& gifts);          // rows
// Of those that are earned, by row, with the numbers that the client knows.
std::map<std::int32_t, std::int32_t> giftStates(Player& player, std::int32_t event, std::int32_t waiting,
                                                std::int32_t taken);

// What is bought, drawn, or given for coming: one more of a row, of which he may have so many by now. Gives a status;
// 0: he has it.
struct Claim {
    std::int32_t event{}, row{};
    std::int64_t earned{1};
    const ItemEntries& items;
    std::vector<Cost> costs{};  // {{money::diamonds, 20}}
    std::int32_t times{1};      // more than one: what it brings and costs is multiplied
};
int claim(Player& player, const Claim& one);

// What waits for a player in an activity while it runs and he is old enough. A property tells the client, after each
// answer that has changed it; marks on the same property add up. Nothing says what: it is the gifts.
struct EventMark {
    EventMark(std::int32_t event, std::int32_t property, std::int64_t (*waiting)(Player&) = nullptr);
};

// What else is settled once when a run is over, beside the gifts: before anybody does anything on the day after it.
struct EventEnd {
    EventEnd(std::int32_t event, void (*settle)(Player&, const EventPage& was));
    // For everybody at once. `only`: the run was his alone, and nobody else has a part in it. `at`: when it was over.
    EventEnd(std::int32_t event, void (*settleAll)(GameServer&, const Player* only, std::int64_t at));
};
