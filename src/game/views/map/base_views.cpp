// A base with its line-up and its time machine. The player's own can be changed.
#include "game/base/ui_text.hpp"
#include "game/cache/map_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/common/tips.hpp"
#include "game/conf/head_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/map.hpp"
#include "game/views/map/dialog_parts.hpp"
#include "game/widgets/parts.hpp"
#include "message/texts.hpp"
#include "message/title.hpp"
#include "platform/layout.hpp"

// It starts as the player's own base, filled from the caches. A BaseReply turns it into somebody
// else's for good: the same facts are shown from the reply, and the parts for changing things are
// hidden.
class DWorldPosView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DWorldPosView::showOther);
        find("order")->onTap([this] {
            mgr::ViewMgr().showView(view::CHANGE_FORMATION);
            closeSelfView();
        });
        find("upgrade")->onTap([] { showOver(view::DWORLD_AIR_MSG, {}); });
        find("image")->onTap([] { request(HeadListAsk{.opens = true}); });
        redrawOn<MapChanged>();
        updateUi();
    }

    void updateUi() override {
        // Once another player's base is shown, a change of the map must not write the own one over
        // it.
        if (!isOwn_) return;
        const BigWorldcache& map = cache::BigWorld();
        const std::string& guild = cache::Player().getRoleInfo().guildName;
        showFacts(map.getSelfGrild(), guild, map.getPlan(), ownTeam());
        // Teams that are out against all there are: with 3 forces and 1 task it reads "1/3".
        setFact(*this, "tasks", text(map.getMineTasks().size(), "/", mapRules().forces.size()));
    }

private:
    void showFacts(const MapGrid& base, const std::string& guild, const MachineRow& machine,
                   const std::vector<MapFighter>& team) {
        const Tile tile = worldGrid().tileOf(base.gridId);
        showSight(*this, tile, base);
        setFact(*this, "who", base.showName);
        setFact(*this, "guild", guild.empty() ? uiText("GUILD_DEC58") : guild);
        setFact(*this, "place", placeName(tile));
        setFact(*this, "model", machine.name);
        setFact(*this, "speed", text(machine.prcent, "%"));
        showMachine(*find("machine"), machine, 0.9F);
        showTeam(*this, team);
    }
    void showOther(const BaseReply& other) {
        // Set before anything is drawn, so that later redraws leave the reply's facts alone.
        isOwn_ = false;
        std::vector<MapFighter> team;
        for (const BaseReply::Card& card : other.cards) {
            MapFighter& fighter = team.emplace_back(MapFighter{.card = card.mId});
            // If a type comes twice for one card, the later value stays.
            for (const Property& property : card.propertys) fighter.propertys[property.type] = property.value;
        }
        // A grid is made up from the reply, so that showFacts can serve both cases. The tile goes
        // in as an id and is turned back into a tile there.
        showFacts({.gridId = worldGrid().idOf({other.x, other.y}),
                   .gridModelId = MapModelRow::base,
                   .showName = other.roleName,
                   .imgId = other.imgId},
                  other.guildName, machineOf(other.planId), team);
        // The frame keeps its width and takes this height, as the row of buttons inside it is
        // hidden just below.
        constexpr float withoutButtons = 616;
        showIf(false, *find("tasks"));
        find("frame")->setSize({find("frame")->size().width, withoutButtons});
        find("own")->setVisible(false);
        find("image")->setVisible(false);
    }

    bool isOwn_{true};
};

// The present machine is set beside the next one, with the price of the step. At the last model
// only the present one remains, and the button is off.
class DWorldAirView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find("upgrade")->onTap([] {
            // While the machine is out it cannot be upgraded: the player gets a tip and nothing is
            // sent.
            if (cache::BigWorld().getFly()) return G_TipsOfstr(uiText("RES_BIG_109"));
            request(UpgradeMachineAsk{MachineRow::family});
        });
        redrawOn<MapChanged>();
        updateUi();
    }

    void updateUi() override {
        const BigWorldcache& map = cache::BigWorld();
        // Models follow each other by id, so the step from 3 looks for row 4. No such row means
        // that the last model is reached, and the pointer is null.
        const MachineRow* better = mapTables().machines.find(std::int64_t{map.getPlan().id} + 1);
        showModel(*find("now"), map.getPlan());
        if (better) showModel(*find("next"), *better);
        // The price stands in the row of the present model, not in that of the better one. An
        // empty list hides both price places.
        showPrices(better ? map.getPlan().cost_res : std::vector<Cost>{});
        find("next")->setVisible(better != nullptr);
        find("arrow")->setVisible(better != nullptr);
        auto* upgrade = find<Button>("upgrade");
        upgrade->setEnabled(better != nullptr);
        upgrade->setGrey(!better);
        if (better) return;
        // With nothing beside it, the present model moves to the middle at the same height, and
        // its level line says so in words.
        find("now")->setPosition({find("now")->parent()->size().width / 2, find("now")->position().y});
        find("now")->find<Label>("level")->setText(uiText("RES_BIG_108"));
    }

private:
    static void showModel(Node& place, const MachineRow& machine) {
        showMachine(place, machine, 1.4F);
        place.find<Label>("name")->setText(machine.name);
        place.find<Label>("speed")->setText(text(machine.prcent, "%"));
        placeChildren(*place.find("speed")->parent());
    }
    void showPrices(const std::vector<Cost>& prices) {
        // The layout has two places, price_1 and price_2. A third price would not be shown.
        for (std::size_t i = 0; i < 2; ++i) {
            Node& place = *find(text("price_", i + 1));
            showIf(i < prices.size(), place);
            if (i < prices.size()) showSum(place, prices[i].type, G_transFormMoney(prices[i].amount));
        }
        placeChildren(*find("prices"));
    }
};

// The view stays empty until a HeadListReply arrives. show joins that reply, which says what is
// unlocked, with the head table; a tap moves the choice, and the button sends it.
class DWorldRoleView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DWorldRoleView::show);
        find("change")->onTap([this] {
            // A choice equal to the present head closes the view without a request. With no choice
            // at all, the button does nothing.
            if (chosen_ && *chosen_ != current()) request(BaseImageAsk{*chosen_});
            if (chosen_) closeSelfView();
        });
    }

private:
    // The image id holds more than the icon, so it is split before it is compared with the ids of
    // the head table.
    static std::int32_t current() { return G_Split_Back(cache::BigWorld().getSelfGrild().imgId).icon; }

    void show(const HeadListReply& heads) {
        // Filled before setList, because fill reads the states for every cell it draws.
        states_ = heads.headImgs;
        rows_ = conf::head().getData();
        std::ranges::sort(rows_, {}, [](const HeadRow* row) { return row->id; });
        // The present head is marked from the start only if the table has it. Otherwise chosen_
        // stays empty and no cell is marked.
        if (std::ranges::count(rows_, current(), [](const HeadRow* row) { return row->id; })) chosen_ = current();
        auto* table = find<TableView>("heads");
        table->setList(rows_, [this](Node& cell, const HeadRow* row) { fill(cell, *row); });
    }
    void fill(Node& cell, const HeadRow& row) {
        const auto state = states_.find(row.id);
        // A head that the reply does not mention counts as locked.
        const bool isLocked = state == states_.end() || state->second == HeadListReply::locked;
        // The figure number is the sex followed by the id in two digits: sex 1 and id 7 give 107.
        // A sex of 0 is taken as 1.
        cell.find<Image>("figure")->setPicture(formatText("theme:hero?figure=%d%02d&list=portraits&size=150",
                                                          {std::max(1, cache::Player().getRoleSex()), row.id}));
        cell.find<Label>("desc")->setText(row.desc);
        cell.find<Label>("state")->setText(isLocked              ? wayToHead(row)
                                           : row.id == current() ? uiText("RES_BIG_49")
                                                                 : uiText("RES_BIG_48"));
        cell.find("chosen")->setVisible(chosen_ == row.id);
        cell.onTap([this, id = row.id] {
            chosen_ = id;
            // The visible cells are filled again, so that the mark leaves the old cell as well as
            // appearing on the new one.
            find<TableView>("heads")->refreshVisible();
        });
    }

    std::map<std::int32_t, std::int32_t> states_;
    std::vector<const HeadRow*> rows_;
    std::optional<std::int32_t> chosen_;
};

VIEW(DWORLD_SELF, DWorldPosView)
VIEW(DWORLD_AIR_MSG, DWorldAirView)
VIEW(DWORLD_ROLE_MSG, DWorldRoleView)
