// What greets new players: a gift for who stays a while, and levels to reach in time.
#include "message/welcome.hpp"

#include "message/rules/constants.hpp"
#include "message/rules/welcome.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"

namespace {

using namespace property_index;

int give(Player& player, const ItemEntries& items) {
    if (!hasRoom(player, items)) return status::bagFull;
    player.give(items);
    return 0;
}

// --- the gift for who stays ---

int giveOnlineGift(Player& player) {
    if (player.property(ATT_40914) > 0) return status::usedUp;
    if (player.property(ONLINE_TIME) < onlineGift().limit_time) return status::notYet;
    if (const int fault = give(player, onlineGift().awards)) return fault;
    player.setProperty(ATT_40914, 1);
    return 0;
}

// --- levels to reach in time ---

struct LevelTask {
    std::int64_t endsAt{};  // 0: he has not come to the first yet
    bool isReached{};       // in time: then the gift waits for as long as he likes
    FIELDS(LevelTask, endsAt, isReached);
};

void begin(Player& player, std::int32_t stage) {
    auto& task = player.state<LevelTask>();
    const LimitLevRow* next = levelTaskAfter(stage);
    task.endsAt = GameServer::now() + (next ? next->limit_time : 0);
    task.isReached = next && player.level() >= next->quota;
    player.setProperties({{ATT_40793, stage},
                          {ATT_40794, next ? next->limit_time : 0},
                          {ATT_40795, next ? task.isReached : level_task::over}});
}

// Who was too late goes on to the next, with all of its time: also after a month away he has missed only one.
void goOn(Player& player) {
    const auto& task = player.state<LevelTask>();
    const LimitLevRow* current = levelTaskAfter(player.property(ATT_40793));
    if (current && task.endsAt != 0 && !task.isReached && GameServer::now() >= task.endsAt)
        begin(player, current->quota);
}

void reach(Player& player, std::int64_t level) {
    auto& task = player.state<LevelTask>();
    if (level < gate("levelview").integer()) return;
    if (task.endsAt == 0) return begin(player, 0);
    goOn(player);
    const LimitLevRow* current = levelTaskAfter(player.property(ATT_40793));
    if (!current || task.isReached || level < current->quota) return;
    task.isReached = true;
    player.setProperty(ATT_40795, 1);
}

void claimLevel(Session& s, const LevelTaskAsk&) {
    Player& player = s.player();
    goOn(player);
    const LimitLevRow* current = levelTaskAfter(player.property(ATT_40793));
    if (!current || !player.state<LevelTask>().isReached) return s.refuse<LevelTaskReply>(status::notYet);
    if (const int fault = give(player, current->gifts)) return s.refuse<LevelTaskReply>(fault);
    begin(player, current->quota);
    s.reply(LevelTaskReply{current->gifts});
}

const Deeds levels{[](Player& player, Deed deed, std::int64_t count, std::int32_t) {
    if (deed == Deed::levelReached) reach(player, count);
}};
const Updates timeLeft{[](Player& player) {
    goOn(player);
    const std::int64_t left = player.state<LevelTask>().endsAt - GameServer::now();
    player.state<Properties>().byId[ATT_40794] = std::max<std::int64_t>(0, left);
}};
// All of it was long ago. But he has never come to fetch the last gift.
const SeasonedPlayers longAgo{[](Player& player) {
    constexpr std::int32_t lastButOne = 40;
    player.setProperty(ATT_40914, 1);
    begin(player, lastButOne);
}};

const Handlers welcome{
    on<OnlineGiftAsk>(
        [](Session& s, const OnlineGiftAsk&) {
            if (const int fault = giveOnlineGift(s.player())) s.refuse<OnlineGiftReply>(fault);
        },
        {ATT_40914}),
    on<LevelTaskAsk>(claimLevel),
};

}  // namespace
