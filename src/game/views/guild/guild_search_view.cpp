// Which guilds there are, for those who are in none.
#include "game/base/pages.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/common/trimmed.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/guild.hpp"

namespace {

// Finds guilds by part of their name and lets the player apply to one or take the application
// back. A search goes out through searchFor, its reply comes to showPage, and filling the last row
// asks for the next page of the same name. A tap on a row's button ends in apply, which checks the
// power needed only when applying, not when withdrawing. The answer reaches markApplied, which
// changes the stored row and draws it again.
void apply(const GuildRow& guild) {
    const bool wishes = !guild.isShenqing;
    if (wishes && cache::Player().getPower() < guild.minPower) return G_TipsOfstr(uiText("GUILD_DEC55"));
    request(ApplyAsk{guild.guildId, wishes});
}

void showGuild(Node& row, const GuildRow& guild) {
    showGuildCard(row, {.icon = guild.guildIcon,
                        .level = guild.guildLevel,
                        .name = guild.guildName,
                        .leader = guild.adminName,
                        .fact = guildProgress(guild.fbId),
                        .power = guild.guildPower});
    row.find<Label>("count")->setText(text(guild.count, "/", membersAllowed(guild.guildLevel)));
    showText(row, "needs", guild.minPower > 0 ? uiText("GUILD_DEC54", {G_FormatPower(guild.minPower)}) : "");
    auto* button = row.find<Button>("apply");
    button->setTitle(uiText(guild.isShenqing ? "GUILD_DEC4" : "GUILD_DEC5"));
    button->setPictures(guild.isShenqing ? "theme:button-blue" : "theme:button");
    // The guild is copied into the tap, since guilds_ can be cleared or grow while the row is on
    // screen.
    button->onTap([guild] { apply(guild); });
}

class GuildSearchView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        withHead = true;
        addSelfView();
        takes(&GuildSearchView::showPage);
        table_ = find<TableView>("guilds");
        table_->setSource(
            {.count = [this] { return guilds_.size(); }, .fill = [this](Node& row, std::size_t at) { fill(row, at); }});
        find("Button_search")->onTap([this] { search(); });
        find("Button_create")->onTap([] { goTo(view::GUILD_CREATE); });
        hear(&GuildSearchView::markApplied);
        // After a lost line: he may be in one by now.
        hear<RoleInfoReply>([](const RoleInfoReply& reply) {
            if (reply.roleInfo.guildId) goTo(view::GUILD_VIEW);
        });
        askAgain([this] { searchFor(name_); });
    }
    void onCloseSelfView() override { G_mainView(); }

private:
    void search() {
        // A name of nothing but spaces is empty after trimming and gets the tip instead of a
        // search.
        const std::string name = trimmed(find<TextField>("wanted")->text());
        if (name.empty()) G_TipsOfstr(uiText("GUILD_DEC71"));
        else searchFor(name);
    }
    void searchFor(const std::string& name) { request(GuildSearchAsk{.guildName = name}); }

    // The reply carries its own question, which tells where it belongs. A first page replaces the
    // list whatever its name; a later one is added only if its name is still name_, and is
    // otherwise dropped before pages_ hears of it.
    void showPage(const GuildsFound& found) {
        const bool isFirst = found.asked.pageIndex == 1;
        if (!isFirst && found.asked.guildName != name_) return;  // he searches for another one by now
        if (isFirst) guilds_.clear(), pages_.restart();
        name_ = found.asked.guildName;
        for (const GuildRow& guild : found.reply.guildList)
            if (!std::ranges::count(guilds_, guild.guildId, &GuildRow::guildId)) guilds_.push_back(guild);
        pages_.arrived(found.asked.pageIndex, found.reply.maxPage);
        find("empty")->setVisible(guilds_.empty());
        table_->reload(!isFirst);
    }

    void fill(Node& row, std::size_t at) {
        showGuild(row, guilds_[at]);
        // With 20 guilds only row 19 gets past this, so the next page is asked for when the end
        // comes into view. An empty answer from pages_ sends nothing.
        if (at + 1 != guilds_.size()) return;
        if (const auto page = pages_.ask()) mgr::NetMgr().send(GuildSearchAsk{.pageIndex = *page, .guildName = name_});
    }

    void markApplied(const ApplyReply& reply) {
        const auto guild = std::ranges::find(guilds_, reply.guildId, &GuildRow::guildId);
        // The list may have been replaced by another search before the answer came.
        if (guild == guilds_.end()) return;
        guild->isShenqing = reply.isOk;
        table_->refresh(static_cast<std::size_t>(guild - guilds_.begin()));
    }

    std::vector<GuildRow> guilds_;
    Pages pages_;
    std::string name_;  // a part of it, that was searched for
    TableView* table_{};
};

VIEW(GUILD_LIST, GuildSearchView)

}  // namespace
