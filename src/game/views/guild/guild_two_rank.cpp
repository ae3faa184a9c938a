// The guilds of this server: by their strength, and by how far they have come in their dungeons.
#include "game/base/pages.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/shared.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rank_place.hpp"
#include "message/guild_dungeon.hpp"
#include "message/rules/guild.hpp"
#include "platform/layout.hpp"

namespace {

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
        takes(&GuildTwoRank::showPage);
        takes(&GuildTwoRank::comeForAPage);
        table_ = find<TableView>("ranks");
        table_->setSource({.count = [this] { return guilds_.size(); },
                           .fill =
                               [this](Node& row, std::size_t at) {
                                   showPlace(row, guilds_[at]);
                                   if (at + 1 == guilds_.size()) askForMore();
                               }});
        find<TableView>("furthest")->setList(furthest_, [this](Node& row, const GuildRow& guild) {
            showRank(row, &guild - furthest_.data() + 1);
            showGuildCard(row, cardOf(guild));
        });
        tabs_.addTabs(*this, uiTexts("GUILD_RANK_PAGES"));
        tabs_.setBtnCallBack([this](int page, bool) { return pageviewChange(page), true; });
        hear(&GuildTwoRank::showFurthest);
        tabs_.initClick(strongest);
        askAgain([this] { ask(); });
    }

private:
    enum Page { strongest = 1, deepest };

    void comeForAPage(const NextStep& step) { tabs_.initClick(step.page); }
    void pageviewChange(int page) {
        page_ = page;
        table_->setVisible(page == strongest);
        find("furthest")->setVisible(page == deepest);
        find("place")->setVisible(false);
        ask();
    }
    void ask() const {
        if (page_ == strongest) request(GuildRankAsk{});
        else request(ChapterTimesAsk{ChapterTimesAsk::all});
    }

    void showOwn(std::int32_t place, std::int32_t last) {
        const bool isFar = last > 0 && place > last;
        find("place")->setVisible(place > 0);
        find<DigitLabel>("own")->setText(isFar ? "" : toText(place));
        showIf(!isFar, *find("own"));
        find<Label>("far")->setText(isFar ? uiText("GUILD_DEC49") : "");
        placeChildren(*find("place"));
    }

    // --- by their strength ---

    void askForMore() {
        if (const auto page = pages_.ask()) mgr::NetMgr().send(GuildRankAsk{*page});
    }
    void showPage(const GuildsRanked& ranked) {
        const auto& [reply, asked] = ranked;
        const bool isFirst = asked.pageIndex == 1;
        if (isFirst) guilds_.clear(), pages_.restart();
        for (const GuildRankEntry& guild : reply.rankInfos)
            if (!std::ranges::count(guilds_, guild.guildId, &GuildRankEntry::guildId)) guilds_.push_back(guild);
        pages_.arrived(asked.pageIndex, reply.pageMax);
        if (isFirst && page_ == strongest) showOwn(reply.selfRank, 0);
        table_->reload(!isFirst);
    }

    // --- by their way down ---

    void showFurthest(const ChapterTimesReply& reply) {
        constexpr std::int32_t places = 10;
        if (reply.chapterId != ChapterTimesAsk::all) return;
        furthest_ = reply.guilds;
        find<TableView>("furthest")->reload();
        if (page_ == deepest) showOwn(reply.selfRank, places);
    }

    PageButton tabs_;
    int page_{};
    std::vector<GuildRankEntry> guilds_;
    std::vector<GuildRow> furthest_;
    Pages pages_;
    TableView* table_{};
};

VIEW(GUILD_TWO_RABK, GuildTwoRank)

}  // namespace
