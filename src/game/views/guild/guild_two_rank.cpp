// The guilds of this server by their strength.
#include "game/base/pages.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/rank_place.hpp"
#include "message/guild.hpp"
#include "message/rules/guild.hpp"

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
        table_ = find<TableView>("ranks");
        table_->setSource({.count = [this] { return guilds_.size(); },
                           .fill =
                               [this](Node& row, std::size_t at) {
                                   showPlace(row, guilds_[at]);
                                   if (at + 1 == guilds_.size()) askForMore();
                               }});
        hear(&GuildTwoRank::show);
        ask([this] {
            guilds_.clear();
            pages_.restart();
            askForMore();
        });
    }

private:
    void askForMore() {
        const auto page = pages_.ask();
        if (!page) return;
        page_ = *page;
        mgr::NetMgr().send(GuildRankAsk{page_});
    }
    void show(const GuildRankReply& reply) {
        const bool isFirst = guilds_.empty();
        for (const GuildRankEntry& guild : reply.rankInfos)
            if (!std::ranges::count(guilds_, guild.guildId, &GuildRankEntry::guildId)) guilds_.push_back(guild);
        pages_.arrived(page_, reply.pageMax);
        find<DigitLabel>("own")->setText(reply.selfRank > 0 ? toText(reply.selfRank) : "");
        table_->reload(!isFirst);
    }

    std::vector<GuildRankEntry> guilds_;
    Pages pages_;
    std::int32_t page_{};  // that was asked for last
    TableView* table_{};
};

VIEW(GUILD_TWO_RABK, GuildTwoRank)

}  // namespace
