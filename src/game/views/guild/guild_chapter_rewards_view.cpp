// What the chapters of the guild's dungeon bring to each member.
#include "game/cache/guild_dungeon_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/widgets/reward_row.hpp"

namespace {

// The list is drawn anew from each ChapterRewardsReply. Taking a reward changes nothing here
// directly; its reply leads to another request for the list.
class GuildRewardView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        rows_.showIn(*find<TableView>("rows"));
        hear(&GuildRewardView::show);
        hear<TakeChapterRewardReply>([](const auto&) { request(ChapterRewardsAsk{}); });
        ask(ChapterRewardsAsk{});
    }

private:
    using State = ChapterRewardsReply;

    // Also those that the guild comes to next.
    void show(const ChapterRewardsReply& reply) {
        // Three chapters are tried, from the one the guild is at: from 4 these are 4, 5 and 6, and
        // closed ones are left out. emplace() does not replace an entry, so a state that came with
        // the reply wins over ahead. Until the dungeon's state is cached, just the reply's
        // chapters appear.
        constexpr std::int32_t ahead = 3;
        std::map<std::int32_t, std::int32_t> states = reply.fbAwards;
        if (const GuildDungeonReply* dungeon = cache::GuildDungeon().state())
            for (std::int32_t at = 0, next = chapterOfStage(dungeon->fbId); at < ahead; ++at, ++next)
                if (isOpenChapter(next)) states.emplace(next, State::ahead);
        std::vector<RewardRow> rows;
        // The map keeps the rows in order of chapter. A chapter without a row in the table is left
        // out.
        for (const auto& [chapter, state] : states)
            if (const GuildChapterRow* row = guildTables().chapters.find(chapter)) rows.push_back(rowOf(*row, state));
        rows_.show(std::move(rows));
    }

    // Whatever is neither ready nor taken becomes waits; the note tells chapters ahead from the
    // others.
    static RewardRow rowOf(const GuildChapterRow& chapter, std::int32_t state) {
        return {.caption = text(chapter.title, "  ", chapter.name),
                .note = state == State::ahead ? uiText("GUILD_REWARD_AHEAD") : "",
                .items = chapter.award,
                .state = state == State::ready   ? RewardRow::ready
                         : state == State::taken ? RewardRow::taken
                                                 : RewardRow::waits,
                .take = [id = chapter.id] { request(TakeChapterRewardAsk{id}); }};
    }

    RewardRows rows_;
};

VIEW(GUILD_FB_REWARD, GuildRewardView)

}  // namespace
