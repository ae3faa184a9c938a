// The ranks of a chapter: its members by what they have done there, and the guilds by who was through first.
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/views/guild/guild_dungeon.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/guild_dungeon.hpp"
#include "message/rules/guild.hpp"

namespace {

// Tabs and arrows both end in turnTo(), which notes page and chapter and asks for their ranks. The
// reply fills rows_ by way of show().
class GuildFBRank : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&GuildFBRank::open);
        table_ = find<TableView>("ranks");
        table_->setList(rows_, showRankRow);
        tabs_.addTabs(*this, uiTexts("GUILD_CHAPTER_RANKS"));
        // Changing the tab goes back to the chapter the view was opened with, not the one the
        // arrows have led to. The comma makes the callback return true after the turn.
        tabs_.setBtnCallBack([this](int page, bool) { return turnTo(page, first_), true; });
        find("back")->onTap([this] { turnTo(page_, chapter_ - 1); });
        find("forward")->onTap([this] { turnTo(page_, chapter_ + 1); });
        hear(&GuildFBRank::showHurts);
        hear(&GuildFBRank::showTimes);
        askAgain([this] { ask(); });
    }

private:
    void open(const ChapterRanks& wish) {
        // Has to be set before the click, because the callback of the tabs reads it.
        first_ = wish.chapter;
        tabs_.initClick(wish.page);
    }
    void turnTo(int page, std::int32_t chapter) {
        // A closed chapter changes nothing, so page_ and chapter_ stay on what is shown. Below,
        // the row is used without a test: a chapter that counts as open needs one in the table.
        if (!isOpenChapter(chapter)) return;
        page_ = page;
        chapter_ = chapter;
        find("back")->setVisible(isOpenChapter(chapter - 1));
        find("forward")->setVisible(isOpenChapter(chapter + 1));
        const GuildChapterRow& row = *guildTables().chapters.find(chapter);
        find<Label>("chapter")->setText(text(row.title, "  ", row.name));
        ask();
    }
    void ask() const {
        if (page_ == ChapterRanks::hurts) request(ChapterHurtsAsk{chapter_});
        else request(ChapterTimesAsk{chapter_});
    }

    void showHurts(const ChapterHurtsReply& reply) {
        if (page_ != ChapterRanks::hurts || reply.chapterId != chapter_) return;  // he has gone on
        std::vector<RankRow> rows;
        for (const ChapterHurt& one : reply.rankingList)
            rows.push_back({.name = one.roleName, .below = G_transFormMoney(one.hurt)});
        // The last argument is the player's own row, shown apart from the list, so he sees his
        // rank even when he is not among the first. The member pointer chooses which prizes of a
        // place apply: itemList for damage, time_items for time.
        show(std::move(rows), &GuildPlaceRow::itemList,
             {reply.myRank, 0, cache::Player().getName(), G_transFormMoney(reply.myHurt)});
    }
    void showTimes(const ChapterTimesReply& reply) {
        // A late answer for another tab or chapter would overwrite the ranks now on show, so it is
        // dropped.
        if (page_ != ChapterRanks::times || reply.chapterId != chapter_) return;
        std::vector<RankRow> rows;
        for (const ChapterTime& one : reply.rankInfos)
            rows.push_back({.name = one.guildName, .below = momentThrough(one.useTime)});
        show(std::move(rows), &GuildPlaceRow::time_items,
             {reply.selfRank, 0, cache::Player().getguildName(), momentThrough(reply.useTime)});
    }

    // Each place has its reward, also while nobody stands there.
    void show(std::vector<RankRow> rows, ItemEntries GuildPlaceRow::*items, const RankRow& own) {
        constexpr std::size_t places = 6;
        // Brings the list to six rows: two entries get four empty rows after them, and of ten the
        // last four are cut.
        rows.resize(places);
        for (std::int32_t place = 1; RankRow & row : rows) {
            // Prizes are keyed by chapter and place together: chapter 3, place 2 is 302. The place
            // is raised after the key is made, so the key and the row agree. A missing prize
            // leaves the row without items.
            const GuildPlaceRow* prize = guildTables().places.find(chapter_ * 100 + place);
            row.place = place++;
            if (prize) row.items = prize->*items;
        }
        rows_ = std::move(rows);
        table_->reload();
        showRankRow(*find("own"), own);
    }

    PageButton tabs_;
    int page_{};
    std::int32_t first_{}, chapter_{};
    std::vector<RankRow> rows_;
    TableView* table_{};
};

VIEW(GUILD_GUILD_RANK, GuildFBRank)

}  // namespace
