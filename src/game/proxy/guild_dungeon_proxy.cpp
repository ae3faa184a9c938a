// The guild's way down: its battles, and what lies on it.
#include "game/cache/guild_dungeon_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "message/guild_dungeon.hpp"

namespace {

// Feeds the replies into the guild dungeon cache and keeps two player properties in step with it:
// REAND_GONGHUIFUBENJL through markDoor, REAND_GONGHUITONGGUOJL through fallen chapters and the
// reward list.
class GuildDungeonProxy : public BaseProxy {
public:
    GuildDungeonProxy() {
        add(&GuildDungeonProxy::onState);
        add(&GuildDungeonProxy::onFight, &GuildDungeonProxy::onNoFight);
        add(&GuildDungeonProxy::onBought);
        add(&GuildDungeonProxy::onBoxes, &GuildDungeonProxy::onNoBox);
        add(&GuildDungeonProxy::onOpened, &GuildDungeonProxy::onNotOpened);
        add(&GuildDungeonProxy::onRewards);
        add(&GuildDungeonProxy::onRewarded);
        add<GuildStrikersReply>();
        add<ChapterHurtsReply>();
        add<ChapterTimesReply>();
        // The others have been there.
        hear<PropertyChanged>([this](const PropertyChanged& changed) {
            using namespace property_index;
            // Either property changing while a dungeon screen is open hints that the shown state
            // is out of date, so the state is asked for again. With both screens closed nothing is
            // sent.
            const bool isMark = changed.id == REAND_GONGHUIFUBENJL || changed.id == REAND_GONGHUITONGGUOJL;
            const bool isSeen = mgr::ViewMgr().isOpen(view::GUILD_FB_ENTER) || mgr::ViewMgr().isOpen(view::GUILD_FB);
            // What his own battle brings is seen after it.
            if (isMark && isSeen && !isOnItsWay()) mgr::NetMgr().unasked(GuildDungeonAsk{});
        });
    }

private:
    void onState(const GuildDungeonReply& reply, const GuildDungeonAsk& asked) {
        cache::GuildDungeon().setState(reply);
        // The state is cached whatever the reason for asking; only an ask with opens set plays the
        // sound and brings up the entry screen.
        if (!asked.opens) return;
        mgr::Sound().playViewGonghuiFuben();
        reopen(view::GUILD_FB_ENTER);
    }

    void onFight(const GuildFight& reply, const GuildFightAsk& asked) {
        // The result has to be in the cache before markDoor runs, since markDoor reads the boxes
        // and the fights left from there.
        cache::GuildDungeon().take(reply, asked.fId);
        markDoor();
        // Compares the stage in the reply with the stage that was fought. If the fight was in
        // chapter 3 and the reply names a stage of chapter 4, a win means that chapter 3 fell and
        // one more is counted; a lost fight never counts.
        const bool chapterFell = reply.fightReport.win && chapterOfStage(reply.fId) != chapterOfStage(asked.fId);
        if (chapterFell) cache::Player().addToProperty(property_index::REAND_GONGHUITONGGUOJL, 1);
        // The reply is const, so a copy is made to carry the stage that was fought, which comes
        // from the ask.
        GuildFight battle = reply;
        battle.stage = asked.fId;
        battleCame(battle, fight_vs_type::guildCopy);
    }
    // Somebody else may have been there meanwhile.
    void onNoFight(int status) {
        if (status == guild::refused) G_TipsOfstr(uiText("SYS_DEC9"));
        else G_TipsError(status);
        // Goes out after every refusal, not only guild::refused; the answer brings the cache up to
        // date through onState.
        send(GuildDungeonAsk{});
    }

    void onBought(const BuyGuildFightReply& reply) {
        // Only the two counts are replaced; the boxes and the rest of the cached state stay as
        // they were.
        cache::GuildDungeon().change([&](GuildDungeonReply& state) {
            state.canBuyCount = reply.canBuyCount;
            state.fbCount = reply.fbCount;
        });
    }

    // --- boxes ---

    void onBoxes(const GuildBoxesReply& reply, const GuildBoxesAsk& asked) {
        if (asked.opens) mgr::ViewMgr().showView(view::GUILD_FB_AWARD, reply.boxes);
    }
    void onNoBox(int status) {
        if (status == guild::refused) G_TipsOfstr(uiText("GUILD_DEC_56"));
        else G_TipsError(status);
    }
    void onOpened(const OpenGuildBoxReply& reply, const OpenGuildBoxAsk&) {
        // The opened box must leave the cache before markDoor looks whether any are left, or the
        // last box would keep the mark alive.
        cache::GuildDungeon().change([&](GuildDungeonReply& state) { state.gkAwards.erase(reply.boxes.fbId); });
        markDoor();
        showGotItems({.items = reply.items, .onlyOne = true});
    }
    void onNotOpened(int status, const OpenGuildBoxReply&, const OpenGuildBoxAsk& asked) {
        onNoBox(status);
        // When the box is already taken, the list the player chose from is stale, so the boxes of
        // that stage are asked for again.
        if (status == guild::boxTaken) send(GuildBoxesAsk{asked.fbId});
    }

    void onRewards(const ChapterRewardsReply& reply) {
        // The mark is cleared only if no chapter is ready. An empty list has none ready either, so
        // it clears the mark too.
        const bool waits = std::ranges::any_of(
            reply.fbAwards, [](const auto& chapter) { return chapter.second == ChapterRewardsReply::ready; });
        if (!waits) cache::Player().updateProperty(property_index::REAND_GONGHUITONGGUOJL, 0);
    }
    void onRewarded(const TakeChapterRewardReply& reply) { showGotItems({.items = reply.items, .onlyOne = true}); }

    // Nothing is left to do below, or there is one box more.
    static void markDoor() {
        using property_index::REAND_GONGHUIFUBENJL;
        const GuildDungeonReply* state = cache::GuildDungeon().state();
        // Before the first state has come nothing is known about boxes or fights, so the mark is
        // left alone.
        if (!state) return;
        const std::int64_t marked = cache::Player().getProperty(REAND_GONGHUIFUBENJL);
        // With boxes waiting the mark is at least 1: 0 becomes 1, while 3 stays 3. Without boxes
        // it drops to 0 only when fbCount is 0; while fights are left it keeps its value.
        if (!state->gkAwards.empty())
            cache::Player().updateProperty(REAND_GONGHUIFUBENJL, std::max<std::int64_t>(1, marked));
        else if (state->fbCount == 0) cache::Player().updateProperty(REAND_GONGHUIFUBENJL, 0);
    }
};

LISTENER(GuildDungeonProxy)

}  // namespace
