// The guilds of this server: by their strength, and by how far down they are.
#include "game/base/pages.hpp"
#include "game/cache/player_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/shared.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/views/guild/guild_dungeon.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rank_place.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/rules/guild.hpp"

namespace {

// Two rankings share one set of tabs and one line for the player's own guild. By strength, the
// list grows page by page: drawing its last row asks for the next page, and showPage() adds what
// arrives. By depth, turnTo() asks for the deepest open chapter, and addChapter() goes on asking
// one chapter further up until six guilds are found or no open chapter is left. Requests overlap
// with turns of the tabs, so replies are checked against the selected tab, and those by depth also
// against chapter_, before they touch the player's own line.
void showPlace(Node& row, const GuildRankEntry& guild) {
    showRank(row, guild.rank);
    showGuildCard(row, {.icon = guild.guildIcon,
                        .level = guild.guildLevel,
                        .name = guild.guildName,
                        .leader = guild.adminName,
                        .fact = text(guild.guildCount, "/", membersAllowed(guild.guildLevel)),
                        .power = guild.guildPower});
}

class GuildTwoRank : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&GuildTwoRank::nextStep);
        takes(&GuildTwoRank::showPage);
        hear(&GuildTwoRank::addChapter);
        strongest_ = find<TableView>("ranks");
        strongest_->setSource({.count = [this] { return guilds_.size(); },
                               .fill =
                                   [this](Node& row, std::size_t at) {
                                       showPlace(row, guilds_[at]);
                                       // Filling the last row is the only sign that the player has
                                       // reached the end, so this is what fetches more.
                                       if (at + 1 == guilds_.size()) askForMore();
                                   }});
        deepest_ = find<TableView>("deepest");
        deepest_->setList(pioneers_, showRankRow);
        tabs_.addTabs(*this, uiTexts("GUILD_RANKINGS"));
        tabs_.setBtnCallBack([this](int page, bool) { return turnTo(page), true; });
        tabs_.initClick(byStrength);
        askAgain([this] { turnTo(tabs_.getSelectedIndex()); });
    }

private:
    // These are the numbers that tabs_ works with, counted from 1, so their order has to match the
    // texts of GUILD_RANKINGS.
    enum Page { byStrength = 1, byDepth };

    void nextStep(const NextStep& step) { tabs_.initClick(step.page); }
    void turnTo(int page) {
        showIf(page == byStrength, *strongest_);
        showIf(page == byDepth, *deepest_);
        // Hidden until the answer for this page is there; otherwise the place from the other
        // ranking would stay in view.
        find("standing")->setVisible(false);
        if (page == byStrength) return request(GuildRankAsk{});
        pioneers_.clear();
        // Counts up while the next chapter is open: from chapter 1, with 2 and 3 open and 4
        // closed, it stops at 3.
        chapter_ = chapterOfStage(guildStart);
        while (isOpenChapter(chapter_ + 1)) ++chapter_;
        request(ChapterTimesAsk{chapter_});
    }
    void showOwn(std::int64_t place) {
        find("standing")->setVisible(true);
        // A place of 0 stands for unranked: the number is blanked and the other node is shown
        // instead.
        find<DigitLabel>("own")->setText(place > 0 ? toText(place) : "");
        showIf(place <= 0, *find("unranked"));
    }

    void askForMore() {
        // No request goes out when pages_ has no page to give.
        if (const auto page = pages_.ask()) mgr::NetMgr().send(GuildRankAsk{*page});
    }
    void showPage(const GuildsRanked& ranked) {
        // The question travels with its answer, and so the page that this is can be told.
        const auto& [reply, asked] = ranked;
        const bool isFirst = asked.pageIndex == 1;
        if (isFirst) guilds_.clear(), pages_.restart();
        // Ranks can shift between two requests: a guild that slips from the end of one page to the
        // start of the next would arrive twice, and its first entry is kept.
        for (const GuildRankEntry& guild : reply.rankInfos)
            if (!std::ranges::count(guilds_, guild.guildId, &GuildRankEntry::guildId)) guilds_.push_back(guild);
        pages_.arrived(asked.pageIndex, reply.pageMax);
        // Later pages don't touch the own line, nor does a first page that arrives after the
        // player has turned to the other tab.
        if (isFirst && tabs_.getSelectedIndex() == byStrength) showOwn(reply.selfRank);
        strongest_->reload(!isFirst);
    }

    // Whoever is through the last chapter stands before all others. Where few are, those of the one above follow.
    void addChapter(const ChapterTimesReply& reply) {
        constexpr std::size_t places = 6;  // as many as the server tells of a chapter
        // Drops an answer that comes after the tab was left, or that belongs to another chapter
        // than the one now awaited.
        if (tabs_.getSelectedIndex() != byDepth || reply.chapterId != chapter_) return;
        const GuildChapterRow& chapter = *guildTables().chapters.find(chapter_);
        // Chapters arrive deepest first, so a guild already listed keeps its better place. If
        // chapter 3 brings A and B and chapter 2 brings A, C and D, then C is third and D fourth.
        for (const ChapterTime& one : reply.rankInfos)
            if (pioneers_.size() < places && !std::ranges::count(pioneers_, one.guildName, &RankRow::name))
                pioneers_.push_back({.place = static_cast<std::int64_t>(pioneers_.size()) + 1,
                                     .name = one.guildName,
                                     .below = text(chapter.title, "  ", chapter.name),
                                     .value = momentThrough(one.useTime)});
        // chapter_ is lowered before the request goes out, so that the next reply passes the check
        // above. The list is redrawn only once this chain has ended.
        if (pioneers_.size() < places && isOpenChapter(chapter_ - 1)) return request(ChapterTimesAsk{--chapter_});
        // Looked up by name among the guilds gathered here, so a guild beyond these places counts
        // as unranked.
        const auto own = std::ranges::find(pioneers_, cache::Player().getguildName(), &RankRow::name);
        showOwn(own == pioneers_.end() ? 0 : own->place);
        deepest_->reload();
    }

    PageButton tabs_;
    std::vector<GuildRankEntry> guilds_;
    Pages pages_;
    std::vector<RankRow> pioneers_;
    std::int32_t chapter_{};  // the one that is asked for
    TableView *strongest_{}, *deepest_{};
};

VIEW(GUILD_TWO_RABK, GuildTwoRank)

}  // namespace
