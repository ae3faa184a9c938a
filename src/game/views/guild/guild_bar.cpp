// The bar of the guild's pages, and its menu for what leaders decide.
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/parts.hpp"
#include "message/guild.hpp"
#include "platform/tones.hpp"

namespace {

// Screen and page are template arguments, so that each pair becomes a plain function without
// parameters, as the table of buttons needs.
template <const ViewName& screen, int page = 0>
void visit() {
    goTo(screen, page);
}

// From the guild's hall the button leads out to the main view, from elsewhere back to the hall.
void goHome() {
    if (mgr::ViewMgr().isOpen(view::GUILD_VIEW)) G_mainView();
    else G_MainGuild();
}

// One of the two editors at a time.
void editNotice() {
    if (!cache::Guild().leads()) return G_TipsOfstr(uiText("GUILD_DEC9"));
    mgr::ViewMgr().closeOpen({view::GUILD_JOB});
    goTo(view::GUILD_CHANGE);
}
// There is no test of rank here; updateUi() shows this button to the leader alone.
void editAdmission() {
    mgr::ViewMgr().closeOpen({view::GUILD_CHANGE});
    goTo(view::GUILD_JOB);
}

// A leader cannot go while others are in the guild, but with a guildCount of 1 he can. Leaving is
// sent as a DismissAsk with the player's own role id, once he has confirmed it.
void leaveGuild() {
    const GuildInfo* guild = cache::Guild().info();
    if (guild && guild->job == guild::leader && guild->guildCount > 1) return G_TipsOfstr(uiText("GUILD_DEC35"));
    const Value& words = uiTexts("GUILD_DEC18_1");
    constexpr Color highlight = tone::warm;
    showTips({.pieces = {{words[0].text()}, {words[1].text(), highlight}, {words[2].text()}},
              .sure = [] { request(DismissAsk{cache::Player().getRoleId()}); },
              .cancels = true,
              .surestr = uiText("SURE")});
}

// The names are those of nodes in the layout, and init() looks up every one of them.
constexpr std::pair<const char*, void (*)()> buttons[] = {
    {"home", goHome},
    {"members", visit<view::GUILD_MEMBER>},
    {"log", visit<view::GUILD_DT>},
    {"ranks", visit<view::GUILD_TWO_RABK>},
    {"leave", leaveGuild},
    {"applicants", visit<view::GUILD_MEMBER, 2>},
    {"editNotice", editNotice},
    {"admission", editAdmission},
};

class GuildBar : public BaseView {
public:
    void init() override {
        showtype = view_show_type::OTHER;
        addSelfView();
        setTouchable(false);
        for (const auto& [name, act] : buttons) find(name)->onTap(act);
        showIf(!inReview(), *find("ranks"));
        // The tap just notes what the menu should become. The watcher carries it out when the
        // touch has ended, so this button and a touch elsewhere go the same way.
        find("manage")->onTap([this] { opens_ = !find("menu")->visible(); });
        watchTouches();
        redrawOn<GuildChanged, PropertyChanged>();
        updateUi();
    }

    void updateUi() override {
        const GuildInfo* guild = cache::Guild().info();
        // Hiding the button would leave a gap, so its neighbours are arranged anew after each
        // change.
        find("admission")->setVisible(guild && guild->job == guild::leader);
        rearrangeAround(*find("admission"));
        find("ranks")->find<Label>("caption")->setText(
            guild && guild->areaRank > 0 ? uiText("GUILD_BAR_RANK", {guild->areaRank}) : uiText("GUILD_BAR_RANKS"));
        // The badge needs both: the player leads, and the count of those who wait is above 0.
        const bool someoneWaits = cache::Player().getProperty(property_index::REAND_SHENHE) > 0;
        setBadge(*find("members"), cache::Guild().leads() && someoneWaits ? -1 : 0);
    }

private:
    // Wherever the player touches next, the menu goes, once what he touched has heard of it.
    void watchTouches() {
        // The watcher covers the bar and lies above it, but does not swallow touches, so the
        // buttons below still get theirs. The delay of 0 lets their handlers run first. With the
        // menu closed, a tap on "manage" sets opens_ to true, and then the menu shows and opens_
        // falls back to false. The next touch finds false and hides it; a second tap on "manage"
        // sets false itself.
        Node* watcher = add<Node>();
        watcher->setSize(size());
        watcher->setDepth(1);
        watcher->setSwallows(false);
        watcher->onTouch([this](TouchPhase phase, const Touch&) {
            if (phase != TouchPhase::ended) return;
            after(0, [this] { find("menu")->setVisible(std::exchange(opens_, false)); });
        });
    }

    bool opens_{};
};

VIEW(GUILD_BAR, GuildBar)

}  // namespace
