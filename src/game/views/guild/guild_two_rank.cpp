// The guilds of this server by their strength.
#include "game/base/pages.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/rank_place.hpp"
#include "message/rules/guild.hpp"

namespace {

// Lists the guilds by rank, page by page, with the player's own rank beside them. The view asks
// for the first entries when it opens; showPage adds what comes to guilds_ and tells pages_ how
// far it got. Filling the last row calls askForMore, so scrolling to the end brings the next page.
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
        table_ = find<TableView>("ranks");
        table_->setSource({.count = [this] { return guilds_.size(); },
                           .fill =
                               [this](Node& row, std::size_t at) {
                                   showPlace(row, guilds_[at]);
                                   if (at + 1 == guilds_.size()) askForMore();
                               }});
        ask([] { mgr::NetMgr().send(GuildRankAsk{}); });
    }

private:
    void askForMore() {
        // pages_ decides whether there is a page to ask for; with an empty answer nothing is sent.
        if (const auto page = pages_.ask()) mgr::NetMgr().send(GuildRankAsk{*page});
    }
    void showPage(const GuildsRanked& ranked) {
        const auto& [reply, asked] = ranked;
        const bool isFirst = asked.pageIndex == 1;
        // Page 1 begins the list anew, and pages_ has to forget its progress along with it.
        if (isFirst) guilds_.clear(), pages_.restart();
        for (const GuildRankEntry& guild : reply.rankInfos)
            if (!std::ranges::count(guilds_, guild.guildId, &GuildRankEntry::guildId)) guilds_.push_back(guild);
        pages_.arrived(asked.pageIndex, reply.pageMax);
        // A rank of 0 means the guild has none, and the label is left blank.
        find<DigitLabel>("own")->setText(reply.selfRank > 0 ? toText(reply.selfRank) : "");
        table_->reload(!isFirst);
    }

    std::vector<GuildRankEntry> guilds_;
    Pages pages_;
    TableView* table_{};
};

VIEW(GUILD_TWO_RABK, GuildTwoRank)

}  // namespace
