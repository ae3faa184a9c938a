/*
 * Gives the campaign's screens a stage, a sweep, a chapter box and a star ranking, all made up
 * here without a request.
 */
#include "game/screens/campaign.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/shared.hpp"
#include "tools/draw/draw.hpp"

namespace {

StarRankReply ranking() {
    StarRankReply reply{.starSum = 87, .gotStars = {{40, 1}}};
    const char* names[] = {"提灯夜行", "半盏灯掌柜", "三更不睡",   "阿萤",   "路过的伞",
                           "晚风十里", "七座半钟",   "麦田守夜人", "不落叶", "回声"};
    for (std::int32_t place = 1; const char* name : names) {
        // The stars fall by 21 a place, from 279 to 90, so the player's own 87 fits place 11.
        // Places 3, 6 and 9 have no guild, which shows a row with that field empty.
        reply.ranking.push_back({place, name, place % 3 ? "长明会" : "", 300 - 21 * place});
        ++place;
    }
    reply.myRanking = {11, "", "长明会", 87};
    return reply;
}

const Example examples[] = {
    {view::COPY_ENTER_FIGHT_VIEW,
     [] { return StageOffer{std::make_shared<StageEntry>(StageEntry{.fId = 201105, .start = 3, .fbCount = 7})}; }},
    {view::COPY_WIPE,
     [] {
         return SweepReply{201105, 6, 900, 1680, {{231002003, 1}, {221062001, 5}, {221033002, 10}, {112022001, 1}}};
     }},
    {view::CHAPTER_AWARD,
     [] {
         return ChapterBox{2002, 3, ChapterBox::waiting};
     }},
    {view::COPY_RANK, [] { return ranking(); }},
    {view::ATHLETICS_ALERT,
     [] { return AttemptForSale{.price = 20, .amount = 10, .purchase = 1, .most = 2, .buy = [] {}}; }},
};

}  // namespace
