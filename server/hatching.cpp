// Eggs to be hatched, one at a time.
#include "message/hatching.hpp"

#include "message/tables.hpp"
#include "platform/engine.hpp"
#include "platform/text.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"
#include "server/mail.hpp"

namespace {

constexpr std::int32_t event = 1020;
// An `egg` of 0 means that nothing lies there. `readyAt` may still hold the time of the last one
// then, since `take` clears only `egg`, so `egg` has to be looked at first.
enum Done : std::int32_t { egg, readyAt };  // `done` of its page: which one lies there, and until when

const Table<HatchRow>& eggs() {
    struct Tables {
        Table<HatchRow> eggs;
    };
    return engine().files().kept<Tables>().eggs;
}

// Looked up anew for each answer and again at the claim, so a recharge made while the egg already
// lies there still doubles it.
bool isDouble(const EventPage& page) { return page.recharged() > 0; }

HatchingReply stateOf(Player& player) {
    EventPage& page = pageOf(player, event);
    HatchingReply state{.eggId = static_cast<std::int32_t>(page.done[egg]), .doubleReward = isDouble(page)};
    if (state.eggId == 0) return state;
    // What goes out is the time left, not the hour on the clock: ready at 1000 and asked at 940
    // gives 60, and from 1000 on it stays 0, which is what makes the egg `hatched`.
    state.finishTime = std::max<std::int64_t>(0, page.done[readyAt] - GameServer::now());
    state.state = state.finishTime > 0 ? HatchingReply::hatching : HatchingReply::hatched;
    return state;
}

ItemEntries hatch(const HatchRow& row) {
    ItemEntries items;
    for (const auto& reward : row.expect_reward) {
        // A reward is an item with its least and its greatest amount. For 2 to 5 `chance` is asked
        // with 4, the number of amounts from 2 to 5. The table must not put `most` below `least`,
        // for a negative difference would become a huge unsigned number.
        const std::int64_t least = reward.at(1), most = reward.at(2);
        const auto more = static_cast<std::int64_t>(chance(static_cast<std::size_t>(most - least + 1)));
        // A draw of 0 leaves no entry, so an egg may bring fewer kinds than its row names, or
        // none.
        if (least + more > 0) items.push_back({.mId = static_cast<ItemId>(reward[0]), .amount = least + more});
    }
    return items;
}

void start(Session& s, const HatchStartAsk& ask) {
    Player& player = s.player();
    const HatchRow* row = eggs().find(ask.eggId);
    if (!row || !runOf(player, event)) return s.refuse<HatchStartReply>(status::notHere);
    EventPage& page = pageOf(player, event);
    if (page.done[egg] != 0) return s.refuse<HatchStartReply>(status::notUsable);
    const ItemEntries costs = merged(row->cost_item);
    // Looks at one entry at a time, so an item must not be listed twice: with 5 held, costs of 3
    // and 4 would both pass though 7 are due.
    const auto isHeld = [&](const ItemEntry& cost) { return player.held(cost.mId) >= cost.amount; };
    if (!std::ranges::all_of(costs, isHeld)) return s.refuse<HatchStartReply>(status::tooFewItems);
    // Nothing is taken before the last refusal is behind us, so whoever is refused has paid
    // nothing.
    for (const ItemEntry& cost : costs) player.take(cost.mId, cost.amount);
    page.done[egg] = row->id;
    page.done[readyAt] = GameServer::now() + row->hatch_time;
    const HatchingReply now = stateOf(player);
    s.reply(HatchStartReply{now.eggId, now.state, now.finishTime, now.doubleReward});
}

void take(Session& s, const HatchClaimAsk& ask) {
    Player& player = s.player();
    // Without a run the page is left alone and an empty state goes through the checks below.
    const HatchingReply now = runOf(player, event) ? stateOf(player) : HatchingReply{};
    const HatchRow* row = eggs().find(now.eggId);
    if (!row || now.eggId != ask.eggId) return s.refuse<HatchClaimReply>(status::notHere);
    if (now.state != HatchingReply::hatched) return s.refuse<HatchClaimReply>(status::notYet);
    const ItemEntries items = hatch(*row);
    // The amounts are drawn once and then doubled: a draw of 3 gives 6, not two draws. A full bag
    // leaves the egg where it is, and the next attempt draws again.
    const ItemEntries all = repeated(items, now.doubleReward ? 2 : 1);
    if (!hasRoom(player, all)) return s.refuse<HatchClaimReply>(status::bagFull);
    player.give(all);
    pageOf(player, event).done[egg] = 0;
    HatchClaimReply reply{.doubleReward = now.doubleReward};
    // The single amounts are listed, not the doubled ones; `doubleReward` tells the rest.
    for (const ItemEntry& item : items) reply.itemList.push_back(text(item.mId, "_", item.amount));
    s.reply(reply);
}

// Whatever still lies there when the event ends is sent by mail, whether its time was up or not,
// as `readyAt` isn't asked. It is drawn and doubled as in `take`, by the recharges on the old
// page.
const EventEnd end{event, [](Player& player, const EventPage& was) {
                       constexpr std::int32_t hatchedAlone = 100049;
                       const auto left = was.done.find(egg);
                       const HatchRow* row = left == was.done.end() ? nullptr : eggs().find(left->second);
                       if (!row) return;
                       sendMail(player, hatchedAlone, {}, {}, repeated(hatch(*row), isDouble(was) ? 2 : 1));
                   }};

const Handlers hatchery{on<HatchingAsk>([](Session& s, const HatchingAsk&) {
                            if (!runOf(s.player(), event)) return s.refuse<HatchingReply>(status::notHere);
                            s.reply(stateOf(s.player()));
                        }),
                        on<HatchStartAsk>(start), on<HatchClaimAsk>(take)};

}  // namespace
