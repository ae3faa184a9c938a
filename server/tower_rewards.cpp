// What the tower's stars and first passes are worth.
#include "message/rules/tower.hpp"
#include "server/bag.hpp"
#include "server/tower.hpp"

namespace {

using namespace tower_reward;

// Rows that were reached: claimed, or waiting.
template <class Claimed>
Joined statesOf(const Table<TowerStarRow>& rows, std::int32_t stars, const Claimed& taken) {
    // Rows above the stars are left out altogether. With 12 stars and rows at 5, 10 and 15, the
    // first two are listed, each as claimed or claimable.
    Joined states;
    for (const TowerStarRow& row : rows)
        if (row.star <= stars)
            states.push_back(joined(row.id, std::ranges::count(taken, row.id) ? claimed : claimable));
    return states;
}
Joined firstPassesOf(Player& player) {
    Joined states;
    for (const auto& [floor, state] : towerOf(player).firstPasses) states.push_back(joined(floor, state));
    return states;
}

// The awards are joined into one list so that room is checked for their sum: either all of them
// are given or none. An empty list means that no row fitted the claim, be it unknown, not reached
// or already claimed, and is answered with notYet. Callers mark rows as claimed only after a 0.
int giveAll(Player& player, const std::vector<const ItemEntries*>& awards) {
    if (awards.empty()) return status::notYet;
    ItemEntries all;
    for (const ItemEntries* items : awards) std::ranges::copy(*items, std::back_inserter(all));
    if (!hasRoom(player, all)) return status::bagFull;
    player.give(all);
    return 0;
}

// `all`, or the one row.
int claimStars(Player& player, const Table<TowerStarRow>& rows, std::int32_t stars, std::vector<std::int32_t>& taken,
               bool all, std::int32_t index) {
    std::vector<const ItemEntries*> awards;
    // The ids wait here until giveAll has succeeded. Put into taken at once, they would be lost to
    // a player whose bag is full.
    std::vector<std::int32_t> now;
    for (const TowerStarRow& row : rows)
        if ((all || row.id == index) && row.star <= stars && !std::ranges::count(taken, row.id)) {
            awards.push_back(&row.items);
            now.push_back(row.id);
        }
    if (const int fault = giveAll(player, awards)) return fault;
    taken.insert(taken.end(), now.begin(), now.end());
    return 0;
}

int claimFirstPasses(Player& player, bool all, std::int32_t index) {
    std::vector<const ItemEntries*> awards;
    // std::map leaves its entries in place, so these pointers into it can be written through after
    // giveAll.
    std::vector<std::int32_t*> states;
    // A floor that has no row in the table is passed over and keeps its state.
    for (auto& [floor, state] : towerOf(player).firstPasses)
        if (const TowerFloorRow* row = getTowerInfo(floor); row && (all || floor == index) && state == claimable) {
            awards.push_back(&row->first_awards);
            states.push_back(&state);
        }
    if (const int fault = giveAll(player, awards)) return fault;
    for (std::int32_t* state : states) *state = claimed;
    return 0;
}

Joined runStars(Player& player) {
    const TowerRun& run = towerOf(player);
    return statesOf(getTowerPassStarList(), run.stars, run.starAwards);
}
Joined allStars(Player& player) {
    const TowerRun& run = towerOf(player);
    return statesOf(getTowerTotalstarList(), run.allStars, run.totalAwards);
}

// --- boxes ---

int buyBoxes(Player& player, std::int32_t count) {
    TowerRun& run = towerOf(player);
    const TowerBoxRow& box = towerBox();
    if (count != 1 && count != 10) return status::notHere;
    // Ten are never cut down to what is left: with a limit of 30 and 25 bought, ten are refused
    // while single ones still go.
    if (count > box.count - run.boxes) return status::usedUp;
    const ItemEntries items = repeated(box.items, count);
    if (!hasRoom(player, items)) return status::bagFull;
    // Paying comes after the other checks, so nothing has to be paid back. Ten have a price of
    // their own in the table.
    if (!player.pay(money::diamonds, count == 1 ? box.price : box.price10)) return status::tooFewDiamonds;
    run.boxes += count;
    player.give(items);
    return 0;
}

void showStars(Session& s, const TowerStarsAsk& ask) {
    // A count of 0 only asks for the state. Any other count buys first, so the reply tells what is
    // left afterwards.
    if (const int fault = ask.count ? buyBoxes(s.player(), ask.count) : 0) return s.refuse<TowerStarsReply>(fault);
    s.reply(TowerStarsReply{runStars(s.player()), towerBox().count - towerOf(s.player()).boxes});
}

const Handlers rewards{
    on<TowerStarsAsk>(showStars),
    on<TowerFirstsAsk>([](Session& s, const TowerFirstsAsk&) { s.reply(TowerFirstsReply{firstPassesOf(s.player())}); }),
    on<TowerTotalAsk>([](Session& s, const TowerTotalAsk&) { s.reply(TowerTotalReply{allStars(s.player())}); }),
    on<TowerStarsClaimAsk>([](Session& s, const TowerStarsClaimAsk& ask) {
        // This must be a reference: claimStars adds the claimed rows to run.starAwards, and
        // runStars reads that list again for the reply. With a type of 1 the index is ignored.
        TowerRun& run = towerOf(s.player());
        const int fault =
            claimStars(s.player(), getTowerPassStarList(), run.stars, run.starAwards, ask.type == 1, ask.index);
        if (fault) s.refuse<TowerStarsClaimReply>(fault);
        else s.reply(TowerStarsClaimReply{runStars(s.player())});
    }),
    on<TowerTotalClaimAsk>([](Session& s, const TowerTotalClaimAsk& ask) {
        // The same claim with allStars and a list of its own, so equal row ids in the two star
        // tables don't get in each other's way.
        TowerRun& run = towerOf(s.player());
        const int fault =
            claimStars(s.player(), getTowerTotalstarList(), run.allStars, run.totalAwards, ask.type == 1, ask.index);
        if (fault) s.refuse<TowerTotalClaimReply>(fault);
        else s.reply(TowerTotalClaimReply{allStars(s.player())});
    }),
    on<TowerFirstsClaimAsk>([](Session& s, const TowerFirstsClaimAsk& ask) {
        if (const int fault = claimFirstPasses(s.player(), ask.type == 1, ask.index))
            s.refuse<TowerFirstsClaimReply>(fault);
        else s.reply(TowerFirstsClaimReply{firstPassesOf(s.player())});
    }),
};

}  // namespace
