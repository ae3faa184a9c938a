// Draws that give diamonds back several times over.
#include "message/diamond_draws.hpp"

#include "message/player.hpp"
#include "platform/engine.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"

namespace {

// Sells a ladder of draws, each paying back a drawn multiple of its price, with a share on top for
// players of a high enough VIP level. The page keeps the number of draws, the time of the next one
// and the multiple of each, so that the records can be worked out again later. Who lacked the VIP
// level at the draw can claim the share afterwards from the list.
constexpr std::int32_t diamondDraws = 1038;
// Row 0 counts the draws, and row 10 + id tells whether the share on top of that draw was taken:
// 13 for the third.
enum Row : std::int32_t { draws, extra = 10 };        // `taken`: of each draw
// Entry 0 is the time from which the next draw is allowed, and 10 + id the multiple that was
// drawn.
enum Done : std::int32_t { nextAt, multiples = 10 };  // `done`: likewise

const Table<DiamondDrawRow>& ladder() {
    struct Tables {
        Table<DiamondDrawRow> rows;
    };
    return engine().files().kept<Tables>().rows;
}

// Draws are numbered from 1 without gaps, so this count is also the id of the last one made.
std::int32_t made(Player& player) { return pageOf(player, diamondDraws).taken[draws]; }
std::int64_t toWait(Player& player) {
    // A time already past, or none set, gives 0 and not a negative wait.
    return std::max<std::int64_t>(0, pageOf(player, diamondDraws).done[nextAt] - GameServer::now());
}
bool isVipEnough(Player& player, const DiamondDrawRow& row) { return player.role().vip >= row.vipLevel; }

// Multiples are in hundredths: 500 diamonds at 150 give 750.
std::int64_t won(const DiamondDrawRow& row, std::int64_t multiple) { return row.costDiamond * multiple / 100; }

void draw(Session& s, const DiamondDrawAsk&) {
    Player& player = s.player();
    // The next draw is the count plus one; past the end of the table no draws are left.
    const DiamondDrawRow* row = ladder().find(made(player) + 1);
    if (!row) return s.refuse<DiamondDrawReply>(status::usedUp);
    if (toWait(player) > 0) return s.refuse<DiamondDrawReply>(status::notYet);
    std::vector<std::int32_t> weights;
    for (const auto& one : row->ratio) weights.push_back(one.weight);
    const std::int32_t multiple = row->ratio[chance(weights)].multiple;
    // The share on top is a multiple of the winnings: with 750 won and a vipExType of 1 it is
    // another 750.
    const std::int64_t all = won(*row, multiple), onTop = isVipEnough(player, *row) ? row->vipExType * all : 0;
    // The id serves as the number earned: for draw 3 it is 3 against 2 taken, so just this one
    // goes through.
    const Claim one{diamondDraws, draws, row->id, inDiamonds(all + onTop), {{money::diamonds, row->costDiamond}}};
    if (const int fault = claim(player, one)) return s.refuse<DiamondDrawReply>(fault);
    EventPage& page = pageOf(player, diamondDraws);
    // Noted only after the claim, so that a refused draw leaves neither a multiple nor a wait
    // behind.
    page.done[multiples + row->id] = multiple;
    page.done[nextAt] = GameServer::now() + row->coolDownTime;
    // Marks the share as given along with the draw, so that it cannot be claimed again from the
    // list.
    page.taken[extra + row->id] = onTop > 0;
    s.reply(DiamondDrawReply{all + onTop, onTop, multiple, toWait(player), made(player)});
}

DiamondRecord recordOf(Player& player, const DiamondDrawRow& row) {
    EventPage& page = pageOf(player, diamondDraws);
    const auto multiple = static_cast<std::int32_t>(page.done[multiples + row.id]);
    const bool isTaken = page.taken[extra + row.id] > 0;
    // The amounts are not stored but worked out from the kept multiple, so a change of price in
    // the table also changes old records.
    const std::int64_t all = won(row, multiple), onTop = isTaken ? row.vipExType * all : 0;
    return {row.id, multiple, all + onTop, onTop,
            isTaken                    ? DiamondRecord::taken
            : isVipEnough(player, row) ? DiamondRecord::ready
                                       : DiamondRecord::needsVip};
}
std::vector<DiamondRecord> records(Player& player) {
    std::vector<DiamondRecord> all;
    for (const DiamondDrawRow& row : ladder())
        if (row.id <= made(player)) all.push_back(recordOf(player, row));
    return all;
}

void list(Session& s, const DiamondRecordsAsk& ask) {
    Player& player = s.player();
    // Type 1 claims the share of one draw before listing; other types only list.
    if (ask.type == 1) {
        const DiamondDrawRow* row = ladder().find(ask.count);
        if (!row || row->id > made(player)) return s.refuse<DiamondRecordsReply>(status::notHere);
        const DiamondRecord record = recordOf(player, *row);
        // Taking off the part on top leaves the plain winnings, on which the share is reckoned.
        const ItemEntries onTop = inDiamonds(row->vipExType * (record.diamond - record.extDiamond));
        // What is earned is 1 with the VIP level and 0 without it. No price is given, as the draw
        // was already paid.
        if (const int fault = claim(player, {diamondDraws, extra + row->id, isVipEnough(player, *row), onTop}))
            return s.refuse<DiamondRecordsReply>(fault);
    }
    s.reply(DiamondRecordsReply{records(player)});
}

const EventMark mark{diamondDraws, property_index::ATT_40791, [](Player& player) -> std::int64_t {
                         const bool canDraw = ladder().find(made(player) + 1) && toWait(player) == 0;
                         const auto isReady = [](const DiamondRecord& one) {
                             return one.state == DiamondRecord::ready;
                         };
                         // Two signs in one number: 1 for a draw that can be made, 2 for a share
                         // that can be claimed, 3 for both.
                         return canDraw + 2 * std::ranges::any_of(records(player), isReady);
                     }};

const Handlers handlers{on<DiamondDrawsAsk>(
                            [](Session& s, const DiamondDrawsAsk&) {
                                s.reply(DiamondDrawsReply{made(s.player()), toWait(s.player())});
                            },
                            {property_index::ATT_40791}),
                        on<DiamondDrawAsk>(draw), on<DiamondRecordsAsk>(list)};

}  // namespace
