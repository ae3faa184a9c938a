// The world map: travelling over it, what stands there, and how the player's machine is doing.
#include "game/base/colors.hpp"
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/map_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/map.hpp"
#include "game/screens/people.hpp"
#include "game/utils/user_default.hpp"
#include "game/views/map/map_field.hpp"
#include "game/views/map/moving.hpp"
#include "game/widgets/coordinate_pad.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/map.hpp"
#include "platform/tones.hpp"

namespace {

constexpr const char* wisp = "404862";
constexpr std::int64_t enoughRules = 5;  // whoever has read them so often knows them

}  // namespace

// The player's touches, buttons and typed coordinates become journeys over the field or requests
// to the server. Answers come back as events: MapReply sets the map up afresh through fill,
// MapWindowReply only refreshes what stands and flies there, and MapChanged redraws the status as
// well. Whenever the field comes to rest, look asks for the part now in view. A tick each second
// keeps the countdown going and notices finished tasks.
class DWorldMainView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        ShowBottom = true;
        addSelfView();
        // The field comes first, because the handlers below use it without asking whether it is
        // there.
        field_ = find("field")->add<MapField>(widget()->size());
        field_->onTile = [this](Tile tile) { touch(tile); };
        // Moving only updates the label and the air; what stands there is asked for once the field
        // is at rest.
        field_->onMove = [this] { showWhere(); };
        field_->onRest = [this] { look(); };
        field_->onEdge = [] { G_TipsOfstr(uiText("RES_BIG_19")); };
        wireButtons();
        // The pad is put in place before the kept coordinates are written into it.
        pad_.showIn(*this, [this] { keepWanted(); });
        restoreWanted();

        hear<MapReply>([this](const auto&) { fill(); });
        hear<MapWindowReply>([this](const auto&) { show(); });
        redrawOn<MapChanged>();
        hear<MapPlaceWanted>([this](const MapPlaceWanted& wanted) { travelTo(wanted.tile); });
        hear<MapLookWanted>([this](const MapLookWanted& wanted) { after(wanted.delay, [this] { look(); }); });
        hear<MachineLanded>([this](const MachineLanded& landed) { onLanded(landed); });
        hear<FieldBossReply>([this](const FieldBossReply& boss) {  // others ask how it is, too
            // Any such reply clears visited_, but only one for the boss that was touched opens the
            // view, and it does so once.
            if (std::exchange(visited_, 0) == boss.gridId) showOver(view::DWORLD_BOSS, {});
        });
        hear<Refused<FieldBossReply>>([this](const auto&) { look(); });  // it isn't what it was
        hear<MoneyChanged>([this](const auto&) { showMoney(); });
        every(1, [this] { tick(); });
        askAgain([this] {
            // Set before asking, so that fill leaves the field where it is when the answer comes,
            // and doesn't carry the player back home.
            isTravelling_ = true;
            request(MapAsk{});
        });
        mgr::Sound().enterPlace("bg_map");
        showMoney();
        // A map that is already known is shown at once; otherwise fill waits for the reply.
        if (cache::BigWorld().isKnown()) fill();
        else request(MapAsk{});
    }
    void onCloseSelfView() override { G_mainView(); }
    void onCloseHandler() override { mgr::Sound().enterPlace(""); }

    void updateUi() override {
        field_->showGrids();
        field_->flights().show();
        showHome();
        showStatus();
    }

private:
    void wireButtons() {
        find("home")->onTap([this] { travelTo(cache::BigWorld().getBirth()); });
        find("machine")->onTap([] { showOver(view::DWORLD_TASK, {}); });
        find("Button_notices")->onTap([] { request(MapNoticesAsk{}); });
        find("Button_chat")->onTap([] { goTo(view::CHATTING, ChatOverMap{}); });
        find("Button_bosses")->onTap([] { showOver(view::DWORLD_BOSS_TASK, {}); });
        find("Button_rules")->onTap([this] { readRules(); });
        find("Button_go")->onTap([this] {
            if (const auto tile = pad_.tile()) travelTo(*tile);
            else G_TipsOfstr(uiText("RES_BIG_103"));
        });
    }

    // --- the map ---

    void fill() {
        // Flights in the air are normally left alone, so they are cleared here to start again from
        // the new data in updateUi.
        field_->flights().clear();
        restoreWanted();
        // The flag is used up as it is read: the next fill goes home again unless it has been set
        // anew.
        if (std::exchange(isTravelling_, false)) look();
        else field_->goTo(cache::BigWorld().getBirth());
        updateUi();
        showRulesButton();
        // Whoever has never read the rules gets them unasked.
        if (rulesRead() == 0) readRules();
    }
    void show() {
        field_->showGrids();
        field_->flights().show();
    }
    void travelTo(Tile tile) {
        field_->goTo(tile);
        // The window is asked for right away, without waiting for the field to report that it
        // rests.
        look();
    }
    void look() {
        const Tile corner = field_->corner();
        mgr::NetMgr().send(MapWindowAsk{corner.x, corner.y});
    }
    void showWhere() {
        const Tile middle = field_->middle();
        // Where no region is found, the name is empty and the air fades out.
        const MapRegionRow* region = mapTables().regions.find(worldGrid().regionAt(middle));
        find<Label>("region")->setText(region ? region->name : "");
        breathe(region ? region->life : "");
        find<Label>("centre")->setText(text(middle.x, ",", middle.y));
        find("where")->setVisible(true);
        // The hiding begun by the last move is dropped, so the label goes a second after the final
        // one.
        find("where")->stopActions();
        find("where")->run(action::sequence(action::delay(1), action::hide()));
    }

    // Each region has an air of its own.
    void breathe(const std::string& life) {
        // This runs with every move, so the effect changes only when the region's air does.
        if (std::exchange(life_, life) == life) return;
        Node& air = *find("air");
        // The old air removes itself after its second of fading, while the new one is already
        // coming in.
        for (const auto& old : air.children()) old->run(action::sequence(action::fadeOut(1), action::removeSelf()));
        if (!life.empty()) showEffect(air, life)->run(action::fadeIn(1));
    }

    // --- what stands there ---

    void touch(Tile tile) {
        const MapGrid* grid = cache::BigWorld().gridAt(tile);
        const std::int32_t ground = worldGrid().groundAt(tile);
        // The order matters: a boss comes before whatever else the cache has on its tile, then
        // bases, then other things. Only a tile with nothing on it can count as part of a lair or
        // as bare ground.
        if (ground == WorldGrid::boss) return visitBoss(tile);
        if (grid && grid->gridModelId == MapModelRow::base) return visitBase(*grid);
        if (grid) return request(GridAsk{grid->gridId});
        if (ground == WorldGrid::lair) return visitBoss(lairAround(tile));
        if (worldGrid().holds(tile)) touchGround(tile, ground);
    }
    static void visitBase(const MapGrid& base) {
        // The own base opens directly, while another player's has to be asked for first.
        if (base.gridId == cache::BigWorld().getSelfGrild().gridId) showOver(view::DWORLD_SELF, {});
        else request(BaseAsk{base.crossRoleId});
    }
    void visitBoss(Tile tile) {
        const MapGrid* grid = cache::BigWorld().gridAt(tile);
        if (!grid || grid->bossModel <= 0) return;
        // Noted before the request, so that the reply can be told from those that others caused.
        visited_ = grid->gridId;
        request(FieldBossAsk{grid->gridId});
    }
    static Tile lairAround(Tile tile) {
        // Looks through the nine tiles around and including this one. If none has the boss, the
        // tile itself is returned, and visitBoss does nothing, as no grid is there.
        for (std::int32_t y = -1; y <= 1; ++y)
            for (std::int32_t x = -1; x <= 1; ++x)
                if (const Tile near{tile.x + x, tile.y + y}; worldGrid().groundAt(near) == WorldGrid::boss) return near;
        return tile;
    }
    void touchGround(Tile tile, std::int32_t ground) {
        // One touch at a time: until the effect has played out, further ones on the ground are
        // ignored.
        if (mark_) return;
        mark_ = &field_->markOn(tile);
        Armature* effect = showEffect(*mark_, wisp);
        // The answer waits for the end of the effect. Open ground leads to the question about
        // moving, blocked ground gets no answer, and other ground gets a tip.
        effect->onComplete([this, tile, ground] {
            if (mark_) mark_->remove();
            mark_ = nullptr;
            if (worldGrid().isOpen(tile)) askToMove(tile);
            else if (ground != WorldGrid::blocked) G_TipsOfstr(uiText("RES_BIG_88"));
        });
    }

    // --- the player's own ---

    void showHome() {
        const Tile home = cache::BigWorld().getBirth();
        find<Label>("home_x")->setText(text("X:", home.x));
        find<Label>("home_y")->setText(text("Y:", home.y));
    }
    void showMoney() {
        for (const std::int32_t type : {money::diamonds, money::gold, money::badges, money::nodes, money::tools})
            find<Label>(text("money_", type))->setText(G_transFormMoney(cache::Fortune().getMoneyByType(type)));
        // Amounts differ in width, so the purses are lined up again after the texts have changed.
        placeChildren(*find("purses"));
    }

    void tick() {
        constexpr int period = 20;
        // Counted up before the test, so the first request goes out after 20 seconds, and even
        // while the map isn't known.
        if (++seconds_ % period == 0) mgr::NetMgr().unasked(MapTasksAsk{});
        if (!cache::BigWorld().isKnown()) return;
        // Finished tasks are cleared away only while no machine is out. If there were some, the
        // player is told how many and the window is asked for again.
        if (!cache::BigWorld().getFly())
            if (const std::size_t done = cache::BigWorld().removeDone()) {
                G_TipsOfstr(uiText("RES_BIG_95", {static_cast<std::int64_t>(done)}));
                look();
            }
        showStatus();
    }
    // In the air, how long it takes; else how many places are worked at.
    void showStatus() {
        constexpr std::int32_t number = 5, unit = 3;
        const BigWorldcache& map = cache::BigWorld();
        const bool isOut = map.getFly() != nullptr;
        const std::size_t tasks = map.getMineTasks().size();
        const auto write = [this](std::string_view name, const std::string& words, Color color) {
            auto* label = find<Label>(name);
            label->setText(words);
            label->setColor(color);
        };
        // Flying comes before working. With 2 tasks and no flight, the countdown shows 2 with its
        // unit after it; in the air the same label holds the time left and the unit is empty.
        write("doing",
              isOut   ? uiText("RES_BIG_83")
              : tasks ? uiText("RES_BIG_68")
                      : uiText("MAP_AT_HOME"),
              tone::plain);
        write("countdown",
              isOut   ? formatNumberToTimeString(map.getFlytimes())
              : tasks ? toText(tasks)
                      : "",
              isOut ? tone::bright : COLOR(number));
        write("tasks", !isOut && tasks ? uiText("RES_BIG_96") : "", COLOR(unit));
        find("clock")->setVisible(isOut);
        // Comes after the texts and the clock are set, since both change the room that the row
        // needs.
        placeChildren(*find("status"));
    }
    void onLanded(const MachineLanded& landed) {
        constexpr double untilSettled = 3.5;
        // A landing at home asks for nothing. Elsewhere the tile is copied, because the event is
        // over before the delay is.
        if (!landed.isHome)
            after(untilSettled, [this, tile = landed.tile] {
                mgr::NetMgr().send(MapTasksAsk{tile.x, tile.y});
                look();  // his flag stands there now
            });
    }

    // --- rules ---

    static std::int64_t rulesRead() { return MyUserDefault::getIntegerForKey(user_default_keys::BIGWORLD_OPEN); }
    void readRules() {
        // A reading counts only if the rules did open.
        if (!showOver(view::DWORLD_DEC, {})) return;
        MyUserDefault::setIntegerForKey(user_default_keys::BIGWORLD_OPEN, rulesRead() + 1);
        showRulesButton();
    }
    void showRulesButton() {
        constexpr std::size_t shines = 2;
        Node& glow = *find("glow");
        // The old glow goes first, or each call would add another. With the fifth reading both the
        // glow and the button disappear.
        glow.removeChildren();
        if (rulesRead() < enoughRules) showEffect(glow, wisp, shines);
        showIf(rulesRead() < enoughRules, *find("Button_rules"));
    }

    // --- the coordinates that he typed last ---

    void keepWanted() const {
        // An empty field is kept as -1, so 12 with nothing beside it becomes "12,-1";
        // restoreWanted turns the negative number back into an empty field.
        const auto& [x, y] = pad_.typed();
        MyUserDefault::setStringForKey(user_default_keys::BIGWORLD_POS, text(x.value_or(-1), ",", y.value_or(-1)));
    }
    void restoreWanted() {
        const std::string kept = MyUserDefault::getStringForKey(user_default_keys::BIGWORLD_POS);
        // Without a comma everything counts as x. Both limits keep substr inside the text: for
        // "12" the second part starts at 2, not 3, and is empty.
        const std::size_t comma = std::min(kept.find(','), kept.size());
        const auto read = [](const std::string& digits) -> std::optional<std::int32_t> {
            const auto value = parseInteger(digits);
            if (!value || *value < 0) return {};
            // Cut to 9999 while still 64 bits wide, so that a huge number can't overflow in the
            // cast.
            return static_cast<std::int32_t>(std::min<std::int64_t>(*value, 9999));
        };
        pad_.set({read(kept.substr(0, comma)), read(kept.substr(std::min(comma + 1, kept.size())))});
    }

    MapField* field_{};
    Ref<> mark_;  // where a touch is being answered
    CoordinatePad pad_;
    std::string life_;
    int seconds_{};
    bool isTravelling_{};     // he stays where he is, whatever he asks for
    // Zero while no visit is waiting for its reply.
    std::int32_t visited_{};  // the boss that the player wants to see
};

VIEW(DWORLD_MAIN, DWorldMainView)
ENTRANCE(DWORLD_MAIN, {.ask = [](int) { request(MapAsk{.opens = true}); }})
TRIAL(worldMap, {view::DWORLD_MAIN})
