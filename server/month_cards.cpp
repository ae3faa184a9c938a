// Recharges switch a month card on, and so does the card from the bag. What a day brings is gone with it.
#include "message/month_cards.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "server/deeds.hpp"
#include "server/events.hpp"
#include "server/papers.hpp"

namespace {

using namespace property_index;

constexpr std::int32_t monthCards = 1013;

struct HeldCard {
    std::int64_t quota{};             // diamonds recharged towards it
    std::int64_t begun{}, takenOn{};  // days, see `dayNumber`; 0: never, and not yet today
    FIELDS(HeldCard, quota, begun, takenOn);

    std::int64_t day() const { return today() - begun; }
    bool isTaken() const { return takenOn != 0; }
    // The first day counts as 0. If monthCardDays were 30, a card begun on day 100 would run
    // through day 129, and on that last day only until it is taken.
    bool runs() const {  // with the last diamonds it has gone out
        return begun > 0 && day() < monthCardDays && !(day() == monthCardDays - 1 && isTaken());
    }
    bool waits() const { return runs() && !isTaken(); }
};
struct HeldCards {
    HeldCard common, extreme;
    FIELDS(HeldCards, common, extreme);
};
HeldCard& cardOf(Player& player, std::int32_t card) {
    HeldCards& cards = player.state<HeldCards>();
    return card == MonthCardRow::common ? cards.common : cards.extreme;
}

// isTaken asks only whether takenOn is zero and not which day it holds, so without this reset a
// card would pay out once and no more.
const NewDays paysAgain{[](Player& player) {
    auto& [common, extreme] = player.state<HeldCards>();
    common.takenOn = extreme.takenOn = 0;
}};

// --- how they are switched on ---

const Deeds counting{[](Player& player, Deed deed, std::int64_t diamonds, std::int32_t) {
    if (deed != Deed::recharged) return;
    std::int64_t won = 0;  // 1 the common one, 2 the extreme one, 3 both
    for (const MonthCardRow& row : Table<MonthCardRow>()) {
        HeldCard& card = cardOf(player, row.id);
        // A running card takes no part, so diamonds recharged meanwhile do not count towards its
        // next run. Of the cards that do not run, each gets the full sum.
        if (card.runs()) continue;
        card.quota += diamonds;
        if (card.quota < row.con_gold) continue;
        // Starts the card with quota and takenOn back at zero. What goes beyond the mark is
        // dropped: with con_gold at 300, a quota of 250 and 100 recharged, the 50 above it are not
        // carried over.
        card = {.begun = today()};
        won += row.id;
    }
    if (won) player.setProperty(READND_MONTH_WIN, won);
}};

// A card used while its own kind runs does not lengthen the run; it brings diamonds instead.
// Otherwise it starts the run and also clears the quota gathered by recharging.
template <std::int32_t card>
int switchOn(Player& player) {
    if (cardOf(player, card).runs()) {
        const char* const worth = card == MonthCardRow::common ? "month_card_compensate" : "extreme_card_compensate";
        player.earn(money::diamonds, constant(worth).integer());
        return ItemUse::runsAlready;
    }
    cardOf(player, card) = {.begun = today()};
    player.setProperty(READND_MONTH_WIN, card);
    return 0;
}
const ItemUse papers[] = {{item_id::MONTH_CARD, switchOn<MonthCardRow::common>},
                          {item_id::LIFELONG_CARD, switchOn<MonthCardRow::extreme>}};

const SeasonedPlayers subscriber{[](Player& player) { cardOf(player, MonthCardRow::common).begun = today() - 9; }};

// --- what they bring ---

void list(Session& s, const MonthCardsAsk&) {
    const auto& [common, extreme] = s.player().state<HeldCards>();
    // The day is sent as 0 unless the card runs, since for a card that was not begun day() would
    // give the number of today itself.
    s.reply(MonthCardsReply{common.runs(), common.quota, common.runs() ? common.day() : 0, common.isTaken(),
                            extreme.runs(), extreme.quota, extreme.runs() ? extreme.day() : 0, extreme.isTaken()});
}

void take(Session& s, const MonthCardClaimAsk& ask) {
    Player& player = s.player();
    // Requests count the cards from 0 and the rows from 1, so reqType 0 means row 1. Widening
    // before the addition keeps the largest reqType from overflowing.
    const MonthCardRow* row = Table<MonthCardRow>().find(std::int64_t{ask.reqType} + 1);
    if (!row) return s.refuse<MonthCardClaimReply>(status::notHere);
    HeldCard& card = cardOf(player, row->id);
    // On its last day a card that was taken no longer runs, but isTaken still holds, so the answer
    // is usedUp and not notUsable.
    if (!card.waits()) return s.refuse<MonthCardClaimReply>(card.isTaken() ? status::usedUp : status::notUsable);
    card.takenOn = today();
    player.earn(money::diamonds, row->award_gold);
    const auto& [common, extreme] = player.state<HeldCards>();
    s.reply(MonthCardClaimReply{ask.reqType, row->award_gold, common.isTaken(), extreme.isTaken()});
}

template <std::int32_t card>
std::int64_t runs(Player& player) {
    return cardOf(player, card).runs();
}
template <std::int32_t card>
std::int64_t waits(Player& player) {
    return cardOf(player, card).waits();
}
const EventMark marks[] = {{monthCards, READND_MONTH_BUY, runs<MonthCardRow::common>},
                           {monthCards, READND_MONTH_ALL, runs<MonthCardRow::extreme>},
                           {monthCards, READND_MONTH_SHOW, waits<MonthCardRow::common>},
                           {monthCards, READND_MONTH_SHOW, waits<MonthCardRow::extreme>}};

const Handlers cards{on<MonthCardsAsk>(list), on<MonthCardClaimAsk>(take, {READND_MONTH_SHOW})};

}  // namespace
