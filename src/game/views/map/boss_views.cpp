// The bosses of the world map: where they are, how one stands, and who has struck it hardest.
#include "game/base/player_events.hpp"
#include "game/base/ui_text.hpp"
#include "game/cache/map_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/map.hpp"
#include "game/things/fighter_card.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/map/dialog_parts.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"

namespace {

// The table is keyed by model and resource level together, so the same model can have other prizes
// at another level.
const FieldBossRow& rowOf(const MapBoss& boss) { return fieldBossOf(fieldBossKey(boss.bossModel, boss.resLev)); }
const FieldBossRow& heldBoss() { return fieldBossOf(cache::BigWorld().getBossId()); }
// Goes from grid id to tile to region. It is null where the table has no row for that region, and
// callers then leave the land out.
const MapRegionRow* regionOf(std::int32_t gridId) {
    return mapTables().regions.find(worldGrid().regionAt(worldGrid().tileOf(gridId)));
}
void showLand(Node& view) {
    if (const MapRegionRow* region = regionOf(cache::BigWorld().getBossValue().gridId))
        view.find<Image>("land")->setPicture(text("background:", region->land));
}
// Money has signs of its own.
void showPrizes(Node& row, const ItemEntries& prizes) {
    constexpr std::size_t most = 3;
    // There are always three places. Two prizes fill the first two and hide the third; a fourth
    // prize would not be shown.
    for (std::size_t i = 0; i < most; ++i) {
        Node& place = *row.find(text("prize_", i + 1));
        showIf(i < prizes.size(), place);
        // Prizes come as items, but the sign needs a money type, hence the conversion of the item
        // id.
        if (i < prizes.size()) showSum(place, moneyOfItem(prizes[i].mId), G_transFormMoney(prizes[i].amount));
    }
    placeChildren(*row.find("prizes"));
}

}  // namespace

// A list of the bosses, where a tap on one moves the map to it. show takes a copy of the cached
// list, and fill draws a cell from the boss and its table row.
class DWorldBossTasks : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<TableView>("bosses")->setList(bosses_, [this](Node& cell, const MapBoss& boss) { fill(cell, boss); });
        hear<MapChanged>([this](const auto&) {
            // Only an empty list is filled by a change of the map. Once bosses are shown they stay
            // as they are, so the rows do not move under the player's finger.
            if (bosses_.empty()) show();
        });
        show();
    }

private:
    void show() {
        // The table got this member in init, so new bosses reach it by refilling the member and
        // reloading.
        bosses_ = cache::BigWorld().getBossList();
        find<TableView>("bosses")->reload();
    }

    // The first of what it carries.
    static std::string treasureOf(const FieldBossRow& boss) {
        // Only the first icon counts: 1 and 2 have words of their own, and any other value, as
        // well as an empty list (0), falls to the third.
        const std::int32_t best = boss.icon.empty() ? 0 : boss.icon.front();
        return uiText("RES_BIG_125") + uiText(best == 1 ? "MONEY_JB" : best == 2 ? "MONEY_ZS" : "MONEY_HZ");
    }
    void fill(Node& cell, const MapBoss& boss) {
        constexpr int width = 92;
        const FieldBossRow& row = rowOf(boss);
        Node& ground = *cell.find("ground");
        // A cell can be filled more than once, and without this the ground pictures would pile up.
        ground.removeChildren();
        if (const MapRegionRow* region = regionOf(boss.gridId))
            ground.add<Image>(text("map/", region->ground, "-0.png"))->setPosition({60, 40});
        auto* figure = cell.find<Image>("figure");
        figure->setPicture(portraitOf(row.src, width));
        figure->setFilter(boss.die ? Filter::grey : Filter::none);
        cell.find("killed")->setVisible(boss.die != 0);
        cell.find<Label>("name")->setText(row.name);
        cell.find<Label>("carries")->setText(treasureOf(row));
        cell.find<Label>("place")->setText(text("(", boss.x, ",", boss.y, ")"));
        placeChildren(*cell.find("carries")->parent());
        // The boss is copied into the handler, since a later show replaces the elements of
        // bosses_.
        cell.find("view")->onTap([this, boss] {
            // Without a grid id the coordinates of the boss itself are used.
            announce(MapPlaceWanted{boss.gridId ? worldGrid().tileOf(boss.gridId) : Tile{boss.x, boss.y}});
            closeSelfView();
        });
    }

    std::vector<MapBoss> bosses_;  // as they were when it opened
};

// One boss with its life and prizes, drawn from the cached reply. Each FieldBossReply draws it
// again, and a timer keeps asking for the next one, so the life bar follows the blows of others
// while the view is open.
class DWorldBossView : public BaseView {
public:
    void init() override {
        constexpr std::int32_t rulesOfHunts = 26;
        showtype = view_show_type::UI;
        ShowAll = ShowBottom = true;
        addSelfView();
        find("rules")->onTap([] { showRules(rulesOfHunts); });
        find("first")->find<Label>("rank")->setText(uiTexts("RES_BIG_115")[0].text());
        find("ranks")->onTap([] { showOver(view::DWORLDREWARD, {}); });
        find("attack")->onTap([] {
            const FieldBossReply& boss = cache::BigWorld().getBossValue();
            // isMachineReady tells the player itself why the machine cannot go, so nothing more is
            // needed here when it says no.
            if (isMachineReady(worldGrid().tileOf(boss.gridId))) showOver(view::DWORLD_SELF_TOWAR, MapTarget(boss));
        });
        hear<FieldBossReply>([this](const auto&) { show(); });
        hear<Refused<FieldBossReply>>([this](const auto& refused) {
            // Only a boss that is gone closes the view. Other refusals leave the last known state
            // on the screen.
            if (refused.status != map_status::bossGone) return;
            closeSelfView();
            G_TipsOfstr(uiText("RES_BIG_87"));
        });
        every(1, [this] { askNowAndThen(); });
        show();
    }

private:
    // Every five seconds after the last answer.
    void askNowAndThen() {
        constexpr int pause = 5;
        const std::int32_t grid = cache::BigWorld().getBossValue().gridId;
        // Without a grid the seconds do not even count. show sets them back to 0, so the next
        // question comes five seconds after an answer; if none comes, it is repeated at 10, 15 and
        // so on.
        if (grid && ++seconds_ % pause == 0) mgr::NetMgr().unasked(FieldBossAsk{grid});
    }

    void show() {
        seconds_ = 0;
        const FieldBossReply& boss = cache::BigWorld().getBossValue();
        const FieldBossRow& row = heldBoss();
        // Either sign is enough, the flag or a life that has run out.
        const bool isKilled = boss.die == 1 || boss.curHp <= 0;
        showLand(*this);
        find<Label>("name")->setText(row.name);
        find("killed")->setVisible(isKilled);
        showFigure(row, isKilled);

        // A killed boss shows 0, and so does one whose full life is unknown, which also avoids a
        // division by zero. 90 of 400 gives 22.5.
        const double left =
            isKilled || boss.maxHp <= 0 ? 0 : 100 * static_cast<double>(boss.curHp) / static_cast<double>(boss.maxHp);
        constexpr double low = 10;
        // Rounded before it is compared, so the low bar appears below 10.5: 10.4 becomes 10 and is
        // low, 10.5 becomes 11 and is not.
        const bool isLow = std::floor(left + 0.5) <= low;
        find("life")->setVisible(!isLow);
        find("low")->setVisible(isLow);
        // Both bars get the value, though only one is visible, so the switch between them needs no
        // further step.
        for (const char* bar : {"life", "low"}) find<ProgressBar>(bar)->setPercent(static_cast<float>(left));
        find<Label>("percent")->setText(formatText("%.1f%%", {left}));
    }
    void showFigure(const FieldBossRow& row, bool isKilled) {
        constexpr int width = 380;
        constexpr Color lifeless{120, 116, 130};
        // The new pair is stored and the old one compared in one go. As answers come every few
        // seconds, the figure and prizes are built again only when the boss is another one or has
        // just been killed.
        if (std::exchange(shown_, std::pair(row.id, isKilled)) == std::pair(row.id, isKilled)) return;
        Node& place = *find("boss");
        place.removeChildren();
        const auto figure = StandingFigure::ofModel(row.src, width);
        figure->setPosition({place.size().width / 2, 0});
        if (isKilled) figure->setTint(lifeless);
        place.addChild(figure);
        // A row may have no prizes by rank; an empty list then hides all the places.
        showPrizes(*find("first"), row.rank_awards.empty() ? ItemEntries() : row.rank_awards.front());
        showPrizes(*find("killer"), row.atk_awards);
        showPrizes(*find("hunters"), row.join_awards);
    }

    int seconds_{};
    std::pair<std::int32_t, bool> shown_;
};

// Prizes by rank, with the names of those who hold the ranks. showBoss makes one row for each rank
// of the boss, and showRanks later writes the strikers into these rows when the reply comes.
class DWorldReward : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = ShowBottom = true;
        addSelfView();
        hear<FieldBossRanksReply>([this](const FieldBossRanksReply& ranks) { showRanks(ranks); });
        hear<FieldBossReply>([this](const auto&) {
            // Rows are built anew only for another boss; doing so at each reply would wipe the
            // names already filled in.
            if (shown_ != heldBoss().id) showBoss();
        });
        // The rows must stand before the ranks arrive, because showRanks fills only rows that
        // exist.
        showBoss();
        ask([] { request(FieldBossRanksAsk{cache::BigWorld().getBossValue().gridId}); });
    }

private:
    ListView* places() { return find<ListView>("places"); }

    void showBoss() {
        const FieldBossRow& boss = heldBoss();
        shown_ = boss.id;
        showLand(*this);
        places()->clear();
        showPrizes(*find("killer"), boss.atk_awards);
        showPrizes(*find("hunters"), boss.join_awards);
        const Value& names = uiTexts("RES_BIG_115");
        for (std::size_t rank = 0; rank < boss.rank_awards.size(); ++rank) {
            const std::shared_ptr<Node> row = find("place")->clone();
            places()->append(row);
            // The list of names needs an entry for each rank that has prizes.
            row->find<Label>("rank")->setText(names[rank].text());
            showPrizes(*row, boss.rank_awards[rank]);
        }
        // An empty reply stands in until the real one arrives: no damage and not ranked.
        showOwn({});
    }

    static void showHolder(Node& row, const std::string& name, const std::string& guild) {
        row.find<Label>("holder")->setText(name);
        row.find<Label>("guild")->setText(guild);
        placeChildren(*row.find("who"));
    }
    static std::string shareOf(std::int64_t hurt) {
        // At least 1, so that an unknown life does not divide by zero.
        const std::int64_t life = std::max<std::int64_t>(1, cache::BigWorld().getBossValue().maxHp);
        // Capped at 100 and cut down to whole percent: 500 of 20000 is 2.5 and reads "2", while
        // 150 of 20000 is 0.75 and reads "<1".
        const auto percent = std::min(100.0, 100 * static_cast<double>(hurt) / static_cast<double>(life));
        return percent < 1 ? "<1" : toText(static_cast<std::int64_t>(percent));
    }

    void showRanks(const FieldBossRanksReply& ranks) {
        // Stops at the shorter of the two, as there can be fewer strikers than ranks with prizes,
        // or more.
        for (std::size_t rank = 0; rank < ranks.rankList.size() && rank < places()->count(); ++rank) {
            const FieldBossRanksReply::Striker& striker = ranks.rankList[rank];
            Node& row = *places()->row(rank);
            showHolder(row, striker.roleName, striker.guidName);
            row.find<Label>("hurt")->setText(
                text(uiText("RES_BIG_119"), G_transFormMoney(striker.hurt), "(", shareOf(striker.hurt), "%)"));
        }
        // The name is empty when the reply knows no killer; the row then keeps what it shows.
        if (!ranks.atkName.empty()) showHolder(*find("killer"), ranks.atkName, ranks.atkGuild);
        showOwn(ranks);
    }
    void showOwn(const FieldBossRanksReply& ranks) {
        // The own share is written only when it is below one percent, which includes no damage at
        // all. From 1 percent on, just the amount is shown.
        const bool isLittle = shareOf(ranks.myHurt) == "<1";
        find<Label>("myHurt")->setText(
            text(uiText("RES_BIG_111"), G_transFormMoney(ranks.myHurt), isLittle ? "(<1%)" : ""));
        find<Label>("myRank")->setText(uiText("RES_BIG_112") +
                                       (ranks.myRank > 0 ? toText(ranks.myRank) : uiText("NOT_RANKED")));
        placeChildren(*find("myHurt")->parent());
    }

    // The id of the boss whose rows are built, set by showBoss.
    std::int32_t shown_{};
};

VIEW(DWORLD_BOSS_TASK, DWorldBossTasks)
VIEW(DWORLD_BOSS, DWorldBossView)
VIEW(DWORLDREWARD, DWorldReward)
