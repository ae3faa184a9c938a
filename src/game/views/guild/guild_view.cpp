// The hall of the player's guild. Whoever is here stands in it, and says there what he says in the guild's chat.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/markup.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/chat_proxy.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/shared.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/emblem.hpp"
#include "game/widgets/message_item.hpp"
#include "message/guild_dungeon.hpp"
#include "message/guild_red_bags.hpp"
#include "message/guild_research.hpp"
#include "message/guild_tasks.hpp"
#include "message/rules/guild.hpp"

namespace {

using namespace property_index;

template <std::int32_t... ids>
bool has() {
    // True as soon as one of the properties is above 0; the others are then not read.
    return ((cache::Player().getProperty(ids) > 0) || ...);
}
bool dungeonWaits() {
    constexpr std::int32_t boxesFrom = 30;  // the player's level
    // The first property counts at any level, the second only from level 30: at 29 it alone leaves
    // the dungeon unmarked.
    return has<REAND_GONGHUITONGGUOJL>() || (has<REAND_GONGHUIFUBENJL>() && cache::Player().getLevel() >= boxesFrom);
}
// Stands in for places without a mark, so updateUi can call waits without testing for null.
bool never() { return false; }

// What there is to do, by its place in the hall.
struct Place {
    // Both the name of the node in the hall and the key by which nextStep finds the place.
    const char* name;
    const ViewName& screen;
    // 0 means that the place has no sound.
    std::int32_t sound;
    bool (*waits)();
};
constexpr Place places[] = {
    {"redBags", view::GUILD_REDBAG, 7, has<RED_WELFARE, RED_REDBAG>},
    {"research", view::GUILD_SCIENCE, 9, has<SCIENCE_RESET>},
    {"dungeon", view::GUILD_FB_ENTER, 6, dungeonWaits},
    {"shop", view::GUILD_SHOP, 8, never},
    {"tasks", view::GUILD_TASK, 0, has<GUILD_TASK_RP>},
    {"prayer", view::GUIILD_QIFU, 0, never},
};

void visit(const Place& place) {
    // The sound is played only if goTo reports success, so a screen that did not open stays
    // silent.
    if (goTo(place.screen) && place.sound) G_PlaySoundByid(place.sound);
}

// Draws the hall from the caches and fills it with figures from the member list. updateUi runs at
// the start and on each change it is registered for, while showPeople, letSpeak and showEmblem
// answer single messages. people_ joins two of them: showPeople records whose figure is whose, and
// letSpeak looks the speaker up there.
class GuildView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        bottomType = 2;
        addSelfView();
        takes(&GuildView::nextStep);
        // The reference stays valid, since places lives as long as the program.
        for (const Place& place : places) find(place.name)->onTap([&place] { visit(place); });
        find("rename")->onTap(rename);
        redrawOn<GuildChanged, RoleChanged, MoneyChanged, PropertyChanged>();
        hear(&GuildView::showPeople);
        hear(&GuildView::letSpeak);
        hear(&GuildView::showEmblem);
        // Draws what the caches already hold, without waiting for the replies to the questions
        // below.
        updateUi();
        ask([] { mgr::NetMgr().unasked(GuildMembersAsk{}); });
        askAgain([] { request(GuildInfoAsk{}); });
    }
    void onCloseSelfView() override { G_mainView(); }

    void updateUi() override {
        // Badges do not need the guild's info, so they are set before the return below. A place
        // whose screen is not built gets no mark, whatever its properties say.
        for (const Place& place : places)
            setBadge(*find(place.name), mgr::ViewMgr().isBuilt(place.screen) && place.waits() ? -1 : 0, {{26, 26}});
        const GuildInfo* guild = cache::Guild().info();
        if (!guild) return;
        // The exchange gives the old value and sets the flag, so the emblem is asked for once,
        // however often this runs. It waits for the info because the page is worked out from the
        // guild's rank.
        if (!std::exchange(asksForEmblem_, true)) askForEmblem(*guild);
        find<Label>("name")->setText(cache::Player().getguildName());
        showGuildLevel(*this);
        find<Label>("members")->setText(text(guild->guildCount, "/", membersAllowed(guild->guildLevel)));
        find<Label>("points")->setText(G_transFormMoney(cache::Fortune().getMoneyByType(money::guildPoints)));
        find<Label>("power")->setText(G_FormatPower(guild->guildPower));
        find<Label>("notice")->setText(guild->guildGonggao);
        // Two conditions: the guild has a change of name open to it, and the player is its leader.
        find("rename")->setVisible(guild->changeNameSign > 0 && guild->job == guild::leader);
        placeChildren(*find("rename")->parent());
    }

private:
    void nextStep(const NextStep& step) {
        constexpr const char* byPage[] = {"redBags", "dungeon", "prayer"};
        // Steps count from 1: 1 is the red bags, 3 the prayer. Any other number leaves the player
        // in the hall.
        if (step.page < 1 || step.page > std::ssize(byPage)) return;
        // The result is used without a check, so each name in byPage must also stand in places.
        // The string_view makes the comparison go by text, not by pointer.
        visit(*std::ranges::find(places, std::string_view(byPage[step.page - 1]), &Place::name));
    }

    static void rename() {
        const auto send = [](const std::string& name) { request(GuildRenameAsk{name}); };
        mgr::ViewMgr().showView(view::CAHNGENAME, GuildRenaming{cache::Player().getguildName(), send});
    }

    // Only the ranking tells of it.
    static void askForEmblem(const GuildInfo& guild) {
        constexpr std::int32_t perPage = 10;
        // Ranks 1 to 10 are on page 1, and rank 11 gives 10 / 10 + 1 = 2. A guild without a rank
        // is treated as the first. perPage must match the size of the server's pages.
        const std::int32_t page = (std::max(1, guild.areaRank) - 1) / perPage + 1;
        mgr::NetMgr().unasked(GuildRankAsk{page});
    }
    void showEmblem(const GuildRankReply& reply) {
        const auto own = std::ranges::find(reply.rankInfos, cache::Player().getGuildId(), &GuildRankEntry::guildId);
        // If the guild is not on the page that came, the emblem stays as it is.
        if (own != reply.rankInfos.end()) find<Image>("emblem")->setPicture(emblemOf(own->guildIcon));
    }

    // Whoever is here, the player first, as far as there is room between the things.
    void showPeople(const GuildMembersReply& reply) {
        constexpr Point spots[] = {{214, 322}, {432, 318}, {206, 206}, {436, 204}, {62, 214}, {580, 220}};
        constexpr int size = 92;
        const Id64 own = cache::Player().getRoleId();
        std::vector<GuildMemberEntry> here;
        // A lastTime of 0 marks those who are here now; the player is taken in whatever his own
        // says.
        std::ranges::copy_if(reply.userList, std::back_inserter(here),
                             [own](const auto& one) { return one.lastTime == 0 || one.roleId == own; });
        // Brings the player to the front, and so to the first spot, without changing the order of
        // the rest.
        std::ranges::stable_partition(here, [own](const auto& one) { return one.roleId == own; });
        find("people")->removeChildren();
        // Cleared together with the nodes, or letSpeak would put words on figures no longer in the
        // hall.
        people_.clear();
        // There are six spots, so of nine people here the last three get no figure.
        for (std::size_t at = 0; at < std::min(here.size(), std::size(spots)); ++at) {
            const auto figure = StandingFigure::ofPlayer(here[at].roleIcon, size);
            figure->setPosition(spots[at]);
            if (here[at].roleId != own) figure->onTap([who = here[at].roleId] { proxy::Chat().reqFriendInfo(who); });
            find("people")->addChild(figure);
            people_[here[at].roleId] = figure;
        }
    }

    void letSpeak(const ChatPush& said) {
        constexpr double seconds = 5;
        constexpr float widest = 240;
        const auto speaker = people_.find(said.roleId);
        // Other channels are passed over, as are speakers who have no figure in the hall.
        if (said.chatType != chat::guild || speaker == people_.end() || !speaker->second) return;
        Node& figure = *speaker->second;
        // Each figure has one bubble at most: new words replace the old ones at once, even before
        // their five seconds are over.
        if (Node* before = figure.child("words")) before->remove();
        // A figure in the right half speaks to the left, so that its words stay inside the hall.
        const bool mirrored = figure.position().x > find("hall")->size().width / 2;
        auto* words = figure.add<MessageItem>(mirrored);
        // The name by which the next message finds this bubble and removes it.
        words->setName("words");
        words->setRuns(messageRuns(said.contentStr, {.size = 19}), widest);
        words->setAnchor({mirrored ? 1.0F : 0.0F, 0.5F});
        // On a figure 100 wide the bubble's left edge is at 90; mirrored, its right edge is at 10.
        words->setPosition({figure.size().width * (mirrored ? 0.1F : 0.9F), figure.size().height * 0.9F});
        words->run(action::sequence(action::delay(seconds), action::removeSelf()));
    }

    // Figures by role id, rebuilt with each member list; anyone without a spot is missing here.
    std::map<Id64, Ref<Node>> people_;
    bool asksForEmblem_{};
};

VIEW(GUILD_VIEW, GuildView)

}  // namespace
