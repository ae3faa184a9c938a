#pragma once
// What sets the battles of one mode apart, from the land behind them to the way back. Each mode registers its record in
// a source file of its own; how its battles begin stands in battles.hpp. Only what differs is named:
//
//     BattleResult floorTaken(const FightData& battle, bool won) {
//         const auto& reply = replyOf<TowerFightReply>(battle);
//         return {.gains = {moneyGain(money::gold, reply.moneyJb)}, .things = {{reply.items}}};
//     }
//     BATTLE(tower, {.land = "abyss", .result = floorTaken, .leave = leadTo<view::CLIMB_TOWER>})
#include "game/base/view_name.hpp"
#include "game/cache/fight_cache.hpp"
#include "platform/widgets.hpp"

class BaseView;

// Only what there is takes room.
struct BattleResult {
    // How clearly it was won or lost: 1 to 3, on a victory the stars. 0: neither, it is just over. Without it, as the
    // report says.
    std::optional<std::int32_t> grade{};
    std::string title{};  // a word in place of that for the grade

    struct Gain {
        std::string sign{};     // a picture that takes a size: "money:1", "money:exp", "theme:star"
        std::string caption{};  // a word before the number
        std::int64_t amount{};
    };
    std::vector<Gain> gains{};
    struct Ranks {
        std::int32_t before{}, now{};
    };
    std::optional<Ranks> ranks{};
    struct Things {
        ItemEntries items{};  // six at most are in sight
        std::string caption{};
    };
    std::vector<Things> things{};  // in rows
    std::vector<RichText::Run> words{};
    // Three, face down. The first one is the player's, whichever he turns over.
    ItemEntries cards{};

    bool advice{true};            // when it is lost, the ways to grow stronger
    std::int32_t attemptsLeft{};  // for `again`
};
BattleResult::Gain moneyGain(std::int32_t type, std::int64_t amount);
BattleResult::Gain gainOf(const ItemEntry& item);
ItemEntries firstOf(const ItemEntries& items, std::size_t most);
inline BattleResult justOver(const FightData&, bool) { return {.grade = 0}; }  // nobody won anything

struct BattleMode {
    // --- the field ---
    std::string land{"arena"};           // a landscape
    bool isGrave{};                      // has the grave music
    bool greatFigures{};                 // opponents fill their side: the armatures of their cards
    std::vector<std::int32_t> bosses{};  // cards that stand in a size of their own
    bool isLoadedWhole{};                // before it begins

    // --- what lies over it ---
    enum Opening { none, banner, versus } opening{};  // `versus` shows who fights: curFightName, curFightSex
    enum Names { nobody, opponent, both } names{};    // in sight all the time: curFightName, self_name
    bool countsTurns{true};
    bool skips{true};         // at once; a scripted battle always does
    std::string whyNoSkip{};  // for those who try

    // --- its end ---
    std::optional<bool> won{};  // whatever the report says
    BattleResult (*result)(const FightData& battle, bool won){};
    void (*leave)(const FightData& battle, bool won){};  // without it, to the main page
    // Where opponents can be fought again: buttons of the defeat screen. `again` asks with `startBattle`; the screen
    // goes when the new battle begins.
    void (*again)(const FightData& battle){};
    void (*compare)(const FightData& battle){};

    // Where one battle differs from the next, this says how: by the mode's own tables, or by the reply.
    void (*adapt)(BattleMode& mode, const FightData& battle){};
};
bool addBattleMode(fight_vs_type type, BattleMode mode);
BattleMode modeOf(const FightData& battle);
BattleMode battleMode();  // of the battle that the fight cache holds

bool isWon(const FightData& battle);
BattleResult resultOf(const FightData& battle, bool won);
void leaveBattle(const FightData& battle, bool won);
void leaveBattle();  // the one that the fight cache holds

// The reply that the battle came with; a blank one where it came otherwise.
template <class Reply>
const Reply& replyOf(const FightData& battle) {
    static const Reply none{};
    const Reply* reply = std::any_cast<Reply>(&battle.reply);
    return reply ? *reply : none;
}

// To the screen of the mode, as it was. One that is not open leaves the player at what lies below it.
void backTo(const ViewName& screen, std::function<void(BaseView& opened)> then = {});
template <const ViewName& screen>
void leadTo(const FightData&, bool) {
    backTo(screen);
}

#define BATTLE(type, ...) static const bool battle_##type = addBattleMode(fight_vs_type::type, BattleMode __VA_ARGS__);
