// The guild's cellar: its rooms up to the one that nobody has entered yet.
#include "game/cache/guild_dungeon_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/guild/guild_dungeon.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"

namespace {

constexpr Color inTheDark{58, 50, 92};

bool isSwept(const GuildDungeonReply& state, std::int32_t chapter) {
    // A chapter missing from the map counts as not swept, and so does any value but 1.
    const auto found = state.chapterCloseMap.find(chapter);
    return found != state.chapterCloseMap.end() && found->second == 1;
}

std::int64_t boxesIn(const GuildDungeonReply& state, std::int32_t chapter) {
    if (state.joinDay == 1 || isSwept(state, chapter)) return 0;
    // Each box is keyed by its stage, which is turned into a chapter before comparing: boxes from
    // chapters 2, 2 and 3 give 2 for chapter 2.
    return std::ranges::count(state.gkAwards, chapter, [](const auto& box) { return chapterOfStage(box.first); });
}

void visit(std::int32_t chapter) {
    const GuildDungeonReply* state = cache::GuildDungeon().state();
    if (!state) return;
    // From here on each refusal has its own words: first a chapter that is not open, then one
    // beyond the present fight, last one already swept.
    if (!isOpenChapter(chapter)) return G_TipsOfstr(uiText("GUILD_DEC_51"));
    if (chapter > chapterOfStage(state->fbId)) return G_TipsOfstr(uiText("GUILD_DEC_18"));
    if (isSwept(*state, chapter)) return G_TipsOfstr(uiText("GUILD_DEC_19"));
    // The cache learns the chapter before the view opens, as reopen() is not told which one was
    // meant.
    cache::GuildDungeon().enter(chapter);
    reopen(view::GUILD_FB);
}

// The rooms form a table with the deepest at cell 0 and the stair, number 0, in the last cell.
// What is shown comes from the cached state: a changed state leads to updateUi(), which draws the
// head, reloads the rooms and scrolls if the guild has moved on.
class GuildFBEnter : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        bottomType = 2;
        addSelfView();
        wireDungeon(*this);
        find("strikers")->onTap([] { mgr::ViewMgr().showView(view::GUILD_ZHANJI); });
        find("pioneers")->onTap([] { goTo(view::GUILD_TWO_RABK, 2); });
        rooms_ = find<TableView>("chapters");
        // Cells count down the numbers: with furthest() at 3 there are four cells, cell 0 shows
        // room 3 and cell 3 the stair.
        rooms_->setSource({.count = [this] { return furthest() + 1; },
                           .fill = [this](Node& room, std::size_t at) { show(room, furthest() - at); }});
        redrawOn<GuildDungeonChanged>();
        askAgain([] { request(GuildDungeonAsk{}); });
        // Draws at once what the cache already holds, without waiting for the answer.
        updateUi();
    }
    void onCloseSelfView() override { G_MainGuild(); }

    void updateUi() override {
        const GuildDungeonReply* state = cache::GuildDungeon().state();
        if (!state) return;
        // Turns a number, counted from 1, back into a chapter: if guildStart lies in chapter 101,
        // number 3 is chapter 103. The head stops at the last number but one, even when current()
        // is at the last.
        showDungeon(*this, chapterOfStage(guildStart) - 1 + std::min(current(), getMaxChapterIdx() - 1));
        showIf(state->leftRestTime > 0, *find("oldest"));
        if (state->leftRestTime > 0)
            countDown(*find<Label>("boxesLeft"), {cache::GuildDungeon().leftOf(state->leftRestTime),
                                                  [] { request(GuildDungeonAsk{}); }, leftInWords});
        // Has to come before the scrolling, because a new current() can change the number of
        // cells.
        rooms_->reload(true);
        // seen_ starts at 0, so the first draw with a state scrolls to the present room. Later
        // redraws leave the player where he has scrolled to, until current() changes. With
        // furthest() at 5 and current() at 4 the cell is 1.
        if (std::exchange(seen_, current()) != current())
            rooms_->scrollToCell(furthest() - static_cast<std::size_t>(current()), 0.5F);
    }

private:
    static std::int32_t current() {
        const GuildDungeonReply* state = cache::GuildDungeon().state();
        return state ? chapterNumber(chapterOfStage(state->fbId)) : 1;
    }
    // The next one is seen from its door.
    static std::size_t furthest() {
        constexpr std::int32_t fillTheScreen = 3;
        // One room beyond the present one, but at least 3 and at most the last: 1 gives 3, 5 gives
        // 6 if there are that many. std::clamp needs getMaxChapterIdx() to be no less than 3.
        return static_cast<std::size_t>(std::clamp(current() + 1, fillTheScreen, getMaxChapterIdx()));
    }

    // 0 is the stair that leads down.
    void show(Node& room, std::size_t number) {
        const GuildDungeonReply* state = cache::GuildDungeon().state();
        const auto at = static_cast<std::int32_t>(number), chapter = chapterOfStage(guildStart) - 1 + at;
        // The present number counts as the place of the fight only while its chapter is open;
        // otherwise the room shows neither fight nor boss.
        const bool isOpen = isOpenChapter(chapter), isHere = isOpen && at == current(), isAhead = at > current();
        const GuildChapterRow* row = guildTables().chapters.find(chapter);
        auto* place = room.find<Image>("room");
        // The stair and any chapter without a row share one picture.
        place->setPicture(text(row ? row->mapid2 : "room/cellar-0", ".png"));
        place->setTint(isAhead ? inTheDark : Color());
        room.onTap([chapter, at] {
            if (at > 0) visit(chapter);
        });
        showIf(isOpen, *room.find("plate"));
        // Reads the row unchecked, so every open chapter must have one in the table.
        if (isOpen) room.find<Label>("title")->setText(text(row->title, "  ", row->name));
        rearrangeAround(*room.find("title"));
        room.find("ahead")->setVisible(at > 0 && !isOpen);
        room.find("stamp")->setVisible(isOpen && at < current());
        room.find("fight")->setVisible(isHere);
        room.find("boss_light")->setVisible(isHere);
        const std::int64_t boxes = state && isOpen ? boxesIn(*state, chapter) : 0;
        room.find("boxes")->setVisible(boxes > 0);
        setBadge(*room.find("boxes"), boxes);
        // A room can be filled again with another number, so the former boss goes first; the
        // visibilities above are set both ways for the same reason.
        room.find("boss")->removeChildren();
        if (isHere && state) showFight(room, *state);
    }

    static void showFight(Node& room, const GuildDungeonReply& state) {
        constexpr int width = 168;
        // The chapter comes from the very stage being fought over, so here the bar shows 100 by
        // default only if maxHp is not above 0.
        showLife(room, state, chapterOfStage(state.fbId));
        const auto& more = strengthening(chapterOfStage(state.fbId), state.strongBuffDiffDay);
        // The value is in hundredths of a percent: 1500 shows 15%. Without an entry it is 0%.
        room.find<Label>("stronger")->setText(text(more.empty() ? 0 : more.front().value / 100, "%"));
        const GuildStageRow* stage = getGuildFb(state.fbId, inReview());
        // Without a row for the stage the life and the strengthening still show, just no figure.
        if (!stage) return;
        const auto boss = StandingFigure::ofModel(stage->model, width);
        boss->setPosition({room.find("boss")->size().width / 2, 0});
        room.find("boss")->addChild(boss);
    }

    TableView* rooms_{};
    std::int32_t seen_{};
};

VIEW(GUILD_FB_ENTER, GuildFBEnter)

}  // namespace
