// A chapter of the guild's cellar. Its four stages are fought for one after the other, and behind each stand boxes.
#include "game/cache/fight_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/guild_dungeon_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/guild/guild_dungeon.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "platform/layout.hpp"

namespace {

constexpr Color beaten{96, 92, 108};
constexpr int stages = 4;

// Where they stand on the path.
Point placeOf(int cell) { return {cell % 2 ? 460.0F : 180.0F, 95 + 220 * static_cast<float>(cell)}; }

// The prompt gets the number already bought, which is what may be bought in all less what is left:
// 5 - 2 gives 3.
void offerFight(const GuildDungeonReply& state) {
    if (inReview()) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
    offerAttempt(
        Extra::guildDungeon, state.maxBuyCount - state.canBuyCount, [] { request(BuyGuildFightAsk{}); }, 1,
        "TIPS_TIMES_NO_ENOUGH", state.maxBuyCount);
}

// The first test that fails gives its reason and ends the attempt. An unknown guild level does not
// stop him here. Of the stages just the one in fbId can be fought, with different words for those
// after and before it. The attempts come last, so that none is offered for sale for a stage he
// could not fight anyway.
void fight(const GuildDungeonReply& state, std::int32_t stage) {
    const GuildInfo* guild = cache::Guild().info();
    if (guild && guild->guildLevel < guild::dungeonLevel)
        return G_TipsOfstr(uiText("GUILD_DEC_20", {guild::dungeonLevel}));
    if (state.joinDay == 1) return G_TipsOfstr(uiText("GUILD_DEC_52"));
    if (isClosed("guild_fb_lv_limit", "GUILD_DEC_21")) return;
    if (stage != state.fbId) return G_TipsOfstr(uiText(stage > state.fbId ? "GUILD_DEC_12" : "GUILD_DEC_13"));
    if (state.fbCount < 1) return offerFight(state);
    startBattle(GuildFightAsk{stage});
}

// The cached dungeon state drives the view: each GuildDungeonChanged runs updateUi(), which throws
// away the copies on the path and builds them again. Handlers on the copies therefore keep the
// stage's number and not a state that may grow old.
class GuildFB : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        bottomType = 2;
        addSelfView();
        wireDungeon(*this);
        // The chapter is read at the tap and not when the view is set up.
        find("hurts")->onTap([] { goTo(view::GUILD_GUILD_RANK, ChapterRanks{ChapterRanks::hurts, chapter()}); });
        find("times")->onTap([] { goTo(view::GUILD_GUILD_RANK, ChapterRanks{ChapterRanks::times, chapter()}); });
        way_ = find<ScrollArea>("way");
        way_->onScroll([this] { moveRoom(); });
        redrawOn<GuildDungeonChanged>();
        askAgain([] { request(GuildDungeonAsk{}); });
        updateUi();
    }
    void onCloseSelfView() override {
        // The entrance comes back, and a new request brings its state up to date.
        reopen(view::GUILD_FB_ENTER);
        mgr::NetMgr().send(GuildDungeonAsk{});
    }

    void updateUi() override {
        const GuildDungeonReply* state = cache::GuildDungeon().state();
        const GuildChapterRow* row = guildTables().chapters.find(chapter());
        // Until both are there nothing is drawn; the next change of the state tries again.
        if (!state || !row) return;
        showDungeon(*this, chapter());
        // The cast is to a reference, so a child of "rooms" that is no Image would throw.
        for (const auto& room : find("rooms")->children()) dynamic_cast<Image&>(*room).setPicture(row->mapid2 + ".png");
        // The copies of the last drawing go first, or they would pile up under the new ones.
        for (const auto& old : std::exchange(things_, {})) old->remove();
        // Stages take the even cells and their boxes the odd ones: stage number 2 stands in cell
        // 4, its box in cell 5.
        for (int number = 0; number < stages; ++number) {
            const std::int32_t stage = row->levels[static_cast<std::size_t>(number)];
            showStage(*state, stage, put("stage", 2 * number));
            showBoxes(*state, stage, put("box", 2 * number + 1));
        }
        if (std::exchange(seen_, state->fbId + chapter()) != seen_) lookAt(*state);
    }

private:
    static std::int32_t chapter() { return cache::GuildDungeon().chapter(); }

    // Copies a model of the layout onto the path and keeps it in things_ for removal at the next
    // drawing. The name counts pairs from 1: cell 5 holds "box_3".
    Node& put(std::string_view model, int cell) {
        Node* thing = addCopy(*find(model), *find("path"), placeOf(cell));
        thing->setName(text(model, "_", cell / 2 + 1));
        things_.emplace_back(thing);
        return *thing;
    }

    void showStage(const GuildDungeonReply& state, std::int32_t stage, Node& place) {
        constexpr int width = 168;
        // Without a row the copy stays as the model has it, with no figure and no tap.
        const GuildStageRow* row = getGuildFb(stage, inReview());
        if (!row) return;
        // fbId is the stage to be fought now. Those with a smaller id are beaten: they get the
        // mark and a darker figure.
        const bool isHere = stage == state.fbId;
        place.find<Label>("name")->setText(row->name);
        place.find("name")->parent()->setVisible(!row->name.empty());
        place.find("light")->setVisible(isHere);
        place.find("done")->setVisible(stage < state.fbId);
        const auto boss = StandingFigure::ofModel(row->model, width);
        boss->setPosition({place.find("boss")->size().width / 2, 0});
        if (stage < state.fbId) boss->setTint(beaten);
        place.find("boss")->addChild(boss);
        // The figure grows under the finger and goes back at any phase but a move, so it does not
        // stay large when the touch ends. The reference is tested because the figure may be gone
        // by then.
        place.onTouch([figure = Ref<Node>(boss)](TouchPhase phase, const Touch&) {
            if (figure && phase != TouchPhase::moved) figure->setScale(phase == TouchPhase::began ? 1.1F : 1);
        });
        place.onTap([stage] {
            // Takes the state of this moment, as attempts may have been used up or bought since
            // the drawing.
            if (const GuildDungeonReply* now = cache::GuildDungeon().state()) fight(*now, stage);
        });
        // The marker and the speech belong to the present stage alone.
        if (!isHere) return;
        showEffect(*place.find("marker"), "404802");
        if (row->speak.empty()) return;
        auto* words = place.add<SpeechBubble>(220.0F);
        words->setPosition({place.size().width - 40, 160});
        words->sayInTurn(row->speak);
    }

    void showBoxes(const GuildDungeonReply& state, std::int32_t stage, Node& box) {
        // There are three cases. A stage in gkAwards has boxes to take, so its chest glows; a
        // beaten one without them shows an opened chest; any other has a closed chest without the
        // glow.
        const bool waits = state.gkAwards.contains(stage), isOpen = stage < state.fbId && !waits;
        box.find<Image>("chest")->setPicture(isOpen ? "room/cellar-opened.png" : "room/cellar-chest.png");
        shineBehind(*box.find("glow"), waits, 0.7F);
        box.onTap([stage] { request(GuildBoxesAsk{.fbId = stage, .opens = true}); });
    }

    void lookAt(const GuildDungeonReply& state) {
        constexpr float seenBelow = 200;
        const bool isPast = chapterOfStage(state.fbId) > chapter();
        // The last two digits of the id count the stages from 1: 302 is the second, in cell 2, at
        // a height of 95 + 440 = 535. A chapter already passed is shown from its start.
        const float y = isPast ? seenBelow : placeOf(2 * (state.fbId % 100 - 1)).y;
        const float room = way_->innerSize().height - way_->size().height;
        // Heights grow upwards, while the scroll value falls from 100 to 0. With 1000 to scroll,
        // 535 gives 1 - 335 / 1000, so 66.5. The first stage would come out above 100 and is
        // clamped.
        way_->scrollTo(100 * std::clamp(1 - (y - seenBelow) / room, 0.0F, 1.0F));
    }

    // What lies deeper moves less.
    void moveRoom() {
        constexpr float slower = 0.05F, most = 140;
        Node* rooms = find("rooms");
        // The background follows at a twentieth of the way: an offset of -1000 moves it by -50.
        // From -2800 on it stays at -140, so it is not pulled further than that.
        rooms->setPosition({rooms->position().x, std::clamp(slower * way_->offset().y, -most, 0.0F)});
    }

    ScrollArea* way_{};
    // What put() has placed on the path since the last drawing.
    std::vector<Ref<Node>> things_;
    std::int32_t seen_{};
};

VIEW(GUILD_FB, GuildFB)

}  // namespace
