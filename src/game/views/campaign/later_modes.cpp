// What follows the battles of modes that have no screens yet. Whoever builds one takes its part over.
#include "game/base/colors.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/after_battle.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "message/battle_replies.hpp"

namespace {

using Gain = BattleResult::Gain;

// The sign is a picture name made from the type: type 3 gives "money:3".
Gain moneyGain(std::int32_t type, std::int64_t amount) { return {.sign = text("money:", type), .amount = amount}; }
Gain gainOf(const ItemEntry& item) {
    // A type other than 0 means the item stands for a currency, which is shown with the money's
    // sign and not with the item's icon.
    if (const std::int32_t type = moneyOfItem(item.mId)) return moneyGain(type, item.amount);
    return {.sign = "sign:" + conf::Item().getIcon(item.mId), .amount = item.amount};
}
// Takes the smaller of the two numbers, so a short list is copied whole: with `most` at 3, five
// items give three and two give two.
ItemEntries firstOf(const ItemEntries& items, std::size_t most) {
    return {items.begin(), items.begin() + static_cast<std::ptrdiff_t>(std::min(most, items.size()))};
}

// Makes a leave function out of a screen and a page, so that the table entries need no function
// each. The unnamed parameters are there to fit the signature that `leave` asks for.
template <const ViewName& screen, int page = 0>
void leadTo(const FightData&, bool) {
    backTo(page, screen);
}
// The page is turned in the callback, because it needs the main scene that backToMain hands over.
void leadToTrials(const FightData&, bool) {
    backToMain([](BaseScene& main) { main.changePageView(5); });
}

// --- replays and introductions: nobody wins anything ---

BattleResult over(const FightData&, bool) { return {.grade = 0}; }
BattleResult introduction(const FightData&, bool) { return {.words = {{.text = uiText("RES_RES_95"), .size = 22}}}; }

AFTER_BATTLE(contestVideo, {.result = over, .leave = leadTo<view::CONTEST_MAIN>})
AFTER_BATTLE(crossVideo, {.result = over, .leave = leadTo<view::CROSS_WAR_MAIN>})
AFTER_BATTLE(kingVideo, {.result = over, .leave = leadTo<view::CROSS_2_VIEDO>})
AFTER_BATTLE(bigWorldVideo, {.result = over, .leave = leadTo<view::DWORLD_MAIN>})
AFTER_BATTLE(contest, {.result = introduction, .leave = leadToTrials})

// --- the guild ---

BattleResult guildStage(const FightData& battle, bool won) {
    // The damage arrives as text, and text that is no number counts as 0. A lost battle gives the
    // default result, without gains.
    const auto& reply = replyOf<GuildFight>(battle);
    if (!won) return {};
    return {.grade = 0,
            .gains = {{.caption = uiText("RESULT_HURT"), .amount = parseInteger(reply.hitStr).value_or(0)},
                      moneyGain(money::guildPoints, reply.guildPoint)}};
}
// Unless the player has left it meanwhile.
void backToGuild(const FightData&, bool) {
    // The membership is read when the player leaves, not when the battle began. Without a guild
    // the main scene is loaded instead, and the tip waits for completeCallFun so that it appears
    // over the new scene.
    if (cache::Player().getRoleInfo().guildId) return backTo(0, view::GUILD_FB);
    mgr::SceneMgr().LoadingScene(scene::MAIN, {.completeCallFun = [] { G_TipsOfstr(uiText("GUILD_DEC31")); }});
}
AFTER_BATTLE(guildCopy, {.result = guildStage, .leave = backToGuild})

// --- islands ---

BattleResult islandTaken(const FightData& battle, bool won) {
    if (!won) return {};
    // Three awards at most are shown, all in one row without a caption.
    return {.grade = 0, .things = {{firstOf(replyOf<IslandFight>(battle).awards, 3)}}};
}
BattleResult islandRobbed(const FightData& battle, bool won) {
    const auto& reply = replyOf<IslandRobbery>(battle);
    if (!won) return {};
    // arg5 names the item in which the robbed resource is counted. If it is 0, the resource's own
    // id is used, and gainOf then decides between money and item.
    const ItemId worth = conf::Item().getArg1(reply.resType).arg5;
    Gain gain = gainOf({worth ? worth : reply.resType, reply.gotCount});
    gain.caption = uiText("DEC_ERR_09");
    return {.gains = {gain}};
}
AFTER_BATTLE(dig, {.result = islandTaken, .leave = leadTo<view::DIG_MIAN>})
AFTER_BATTLE(digRob, {.result = islandRobbed, .leave = leadTo<view::DIG_MIAN>})

// --- camps, duels, cities ---

BattleResult campReplay(const FightData& battle, bool won) {
    const auto& reply = replyOf<CampReplay>(battle);
    if (!won) return {};
    BattleResult result{.gains = {moneyGain(money::badges, reply.badges)}};
    // Each call adds three runs of text: the words before the number, the coloured number, and the
    // words after it with the given ending.
    const auto tell = [&](const char* what, std::int32_t victories, Color color, const char* end) {
        result.words.push_back({.text = uiText(what)});
        result.words.push_back({.text = toText(victories), .color = color});
        result.words.push_back({.text = uiText("DEC_ERR_68") + end});
    };
    // The ended streak is told only if there was one, and its line break puts the player's own
    // streak on the next line. That one is told even when it is 0.
    if (reply.endedStreak > 0) tell("DEC_ERR_69", reply.endedStreak, {255, 0, 0}, "\n");
    tell("DEC_ERR_67", reply.ownStreak, {18, 255, 0}, "");
    return result;
}
BattleResult duel(const FightData& battle, bool won) {
    const auto& reply = replyOf<DuelFight>(battle);
    // Honour is listed after a defeat too, while the score needs a victory or `dshu`.
    BattleResult result{.gains = {moneyGain(money::honour, reply.gotRy)}};
    if (won || reply.dshu) result.gains.push_back({.caption = uiText("RES_RES_33_0"), .amount = reply.gotDuelScore});
    return result;
}
// The outcome is not asked for: each such battle gets grade 3 and no advice. The title changes
// only when nothing is left of the target, that is at 0 or below.
BattleResult cityWar(const FightData& battle, bool) {
    const auto& reply = replyOf<CityFight>(battle);
    BattleResult result{.grade = 3,
                        .gains = {{.caption = uiText("RESULT_CITY_SPENT"), .amount = reply.costLl},
                                  {.caption = uiText("RESULT_CITY_SCORE"), .amount = reply.gotScore},
                                  {.caption = uiText("RESULT_CITY_LEFT"), .amount = reply.tarLeftLl}},
                        .advice = false};
    if (reply.tarLeftLl <= 0) result.title = uiText("CITY_FELL");
    return result;
}
AFTER_BATTLE(campVideo, {.result = campReplay, .leave = leadTo<view::CAMP_MIAN>})
AFTER_BATTLE(cross, {.result = duel, .leave = leadTo<view::CROSS_WAR>})
AFTER_BATTLE(cityWar, {.result = cityWar, .leave = leadTo<view::KING_MAIN, 5>})

// --- encounters, plunder ---

BattleResult encounter(const FightData& battle, bool won) {
    const ItemEntries& items = replyOf<EncounterFight>(battle).itemList;
    BattleResult result;
    if (!won) return result;
    // The first two items become gains and the rest a row of things: five items give two and
    // three. With two or fewer there is no such row, and the check also keeps begin() + 2 within
    // the list.
    for (const ItemEntry& item : firstOf(items, 2)) result.gains.push_back(gainOf(item));
    if (items.size() > 2) result.things = {{{items.begin() + 2, items.end()}}};
    return result;
}
BattleResult plunder(const FightData& battle, bool won) {
    const auto& reply = replyOf<PlunderFight>(battle);
    if (!won) return {};
    // The cards are handed on in the order of the reply, which matters: RewardCards gives the
    // first one to the player.
    BattleResult result{.cards = reply.flopItems};
    if (!reply.dropItems.empty()) result.things = {{firstOf(reply.dropItems, 1), uiText("RES_TEAM_113")}};
    return result;
}
void backFromEncounter(const FightData&, bool won) {
    // Takes one off the cached count after a victory only, and never below 0.
    if (won && cache::Player().getProperty(property_index::QIYU_RED) > 0)
        cache::Player().addToProperty(property_index::QIYU_RED, -1);
    backToMain([](BaseScene& main) { main.changePageView(4); });
}
// The `won` that `leave` receives is used by backFromEncounter alone; the other leave functions in
// this table ignore it.
AFTER_BATTLE(encounter, {.result = encounter, .leave = backFromEncounter})
AFTER_BATTLE(plunder, {.result = plunder, .leave = leadTo<view::QD_TOP_LIST>})

}  // namespace
