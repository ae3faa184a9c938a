#pragma once
// What follows a battle. The screens that end it are the same for all modes; each mode says, in a source file of its
// own, what was won there and where it leads:
//
//     BattleResult floorTaken(const FightData& battle, bool won) {
//         const auto& reply = replyOf<TowerFightReply>(battle);
//         return {.gains = {{.sign = "money:1", .amount = reply.moneyJb}}, .things = {{reply.items}}};
//     }
//     AFTER_BATTLE(tower, {.result = floorTaken, .leave = [](auto&, bool won) { backTo(5, view::CLIMB_TOWER); }})
#include "game/cache/fight_cache.hpp"
#include "platform/widgets.hpp"

class BaseView;
struct ViewName;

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

struct AfterBattle {
    BattleResult (*result)(const FightData& battle, bool won){};
    void (*leave)(const FightData& battle, bool won){};  // without it, to the main page

    // Where opponents can be fought again: buttons of the defeat screen. `again` asks with `startBattle`; the screen
    // goes when the new battle begins.
    void (*again)(const FightData& battle){};
    void (*compare)(const FightData& battle){};
};
bool addAfterBattle(fight_vs_type type, AfterBattle after);
const AfterBattle& afterBattle(fight_vs_type type);
BattleResult resultOf(const FightData& battle, bool won);
void leaveBattle(const FightData& battle, bool won);

// The reply that the battle came with; a blank one where it came otherwise.
template <class Reply>
const Reply& replyOf(const FightData& battle) {
    static const Reply none{};
    const Reply* reply = std::any_cast<Reply>(&battle.reply);
    return reply ? *reply : none;
}

// To a page of the page bar, 0: none, and the screen of the mode that opens in its place. A screen that is not open
// leaves the player on the page, or on the main page.
void backTo(int page, const ViewName& screen, std::function<void(BaseView& opened)> then = {});

#define AFTER_BATTLE(type, ...) \
    static const bool after_##type = addAfterBattle(fight_vs_type::type, AfterBattle __VA_ARGS__);
