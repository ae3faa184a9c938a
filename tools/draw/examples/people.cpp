/*
 * Supplies made-up people for the screens about other players: a player card, a letter, red bags
 * and invitations. grabbed builds one finished red bag record that the receiving view and the
 * detail view both use, so a change to it shows in both. The strangers borrow the player's own
 * head picture, so no other picture id has to be chosen.
 */
#include "game/screens/people.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/red_bags_cache.hpp"
#include "game/screens/invitations.hpp"
#include "game/screens/main.hpp"
#include "game/screens/red_bags.hpp"
#include "game/screens/shared.hpp"
#include "message/invitations.hpp"
#include "message/people.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr ItemId redBag = 221015007;

RedBagRecord grabbed() {
    // said describes the bag itself and got what came out of it: the player's 17 first, then the
    // other shares from the loop below.
    RedBagRecord record{.said = {.contentStr = "愿每盏灯都亮着",
                                 .roleName = "不吃辣的水手",
                                 .vipLevel = 3,
                                 .vipIcon = cache::Player().getHead()}};
    record.got = {.flag = GrabReply::got, .mId = redBag, .moneyZs = 17};
    // The size is read before the new share is added, so the amounts are 8, 13, 18 and 23.
    for (const char* name : {"晚归的骑士", "嘴硬的石匠", "认死理的说书人", "慢半拍的药师"})
        record.got.awards.push_back({.roleName = name,
                                     .roleIcon = cache::Player().getHead(),
                                     .moneyZs = 8 + std::ssize(record.got.awards) * 5});
    // The last share is the largest, 23 against the player's 17, so it is the one to mark. Amounts
    // that no longer rise would need the mark elsewhere.
    record.got.awards.back().flag = RedBagShare::luckiest;
    return record;
}

const Example examples[] = {
    {view::FRIENDINFO,
     [] {
         return PlayerCardReply{.roleName = "不吃辣的水手",
                                .guildName = "夜灯教团",
                                .roleLevel = 87,
                                .power = 755000,
                                .vipLevel = 3,
                                .vipIcon = cache::Player().getHead(),
                                .isOnline = 1};
     }},
    {view::PRIVATEEMAIL,
     [] {
         // The first field stays empty; the letter is addressed by name alone.
         return LetterTo{{}, "不吃辣的水手"};
     }},
    {view::SEND_REDBAG,
     [] {
         return ItemInUse{redBag, 1};
     }},
    {view::RECEIVE_REDBAG, grabbed},
    {view::REDBAG_DETAIL, grabbed},
    {view::INVITATEAWARD,
     [] {
         return InvitationRewards{4, 2 + 8};
     }},
    {view::INVITATEDFRIENDLIST,
     [] {
         return InvitedReply{{{"晚归的骑士", 10000, 20}, {"嘴硬的石匠", 10000, 20}}};
     }},
};

}  // namespace
