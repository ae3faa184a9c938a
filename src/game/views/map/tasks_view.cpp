// Where the player's people are at work, and what they still have to do.
#include "game/base/player_events.hpp"
#include "game/cache/map_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/map.hpp"
#include "game/views/map/standing.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"

// One row for each task and, after them, one for the flight if there is any. updateUi() builds the
// rows and showTimes() refills them by position, so both must go through the map's data in the
// same order.
class DWorldTasks : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        redrawOn<MapChanged>();
        // Each second only the times and the totals are written again; the rows are rebuilt when
        // the map changes.
        hear<SecondPassed>([this](const auto&) { showTimes(); });
        updateUi();
    }

    void updateUi() override {
        constexpr std::int32_t machineEffect = 404864;
        const BigWorldcache& map = cache::BigWorld();
        rows()->clear();
        for (const MapTask& task : map.getMineTasks()) {
            // The handler keeps a copy of the task, since the row may outlive the list it was made
            // from.
            Node& row = addRow(pointName(pointKey(task.modelId, task.resLev)), [this, task] {
                announce(MapPlaceWanted{worldGrid().tileOf(task.gridId)});
                closeSelfView();
            });
            // A leftNum of 1 stands for "not exhausted": with 0, fieldOf() would draw the empty
            // ground instead of the model.
            const std::shared_ptr<Node> field = standingOn(
                worldGrid().tileOf(task.gridId), {.gridId = task.gridId, .gridModelId = task.modelId, .leftNum = 1});
            field->setScale(0.9F);
            row.find("place")->addChild(field);
        }
        if (map.getFly()) {
            Node& row = addRow(map.getPlan().name, [this] {
                request(FindMachineAsk{});
                closeSelfView();
            });
            const auto art =
                mgr::BoneLoad().loadArmature(machineEffect, static_cast<std::size_t>(flightLook(map.getPlan(), false)));
            art->setPosition({0, 24});
            row.find("place")->addChild(art);
        }
        find("nothing")->setVisible(rows()->count() == 0);
        // The rows are new and still carry the template's texts, so they are filled at once rather
        // than at the next second.
        showTimes();
    }

private:
    ListView* rows() { return find<ListView>("rows"); }
    // The copy goes into the inner node of the list, which then owns it. The reference holds until
    // updateUi() clears the rows.
    Node& addRow(const std::string& name, std::function<void()> view) {
        Node& row = *addCopy(*find("task"), *rows()->inner());
        row.find<Label>("name")->setText(name);
        row.find("view")->onTap(std::move(view));
        rows()->arrange();
        return row;
    }

    void showTimes() {
        const BigWorldcache& map = cache::BigWorld();
        const std::int64_t now = cache::Player().getSeverTime();
        std::size_t place = 0;
        // Every call moves on to the next row. If the cache has more entries than there are rows,
        // the surplus is skipped.
        const auto show = [&](std::int64_t left, std::int64_t all) {
            Node* row = rows()->row(place++);
            if (!row) return;
            row->find<Label>("left")->setText(formatNumberToTimeString(left));
            // The bar shows the part already done: 150 seconds left of 600 give 75. Without a
            // total it stays at 0 and nothing is divided by zero.
            row->find<ProgressBar>("bar")->setPercent(
                all > 0 ? 100 * static_cast<float>(all - left) / static_cast<float>(all) : 0);
        };
        for (const MapTask& task : map.getMineTasks()) show(secondsLeft(task, now), collectTime(task));
        if (const MapFlight* out = map.getFly()) show(map.getFlytimes(), flightTime(*out));

        // The power is worked out for at least one task, while the label shows the real count, 0
        // included.
        const std::int64_t count = std::max<std::int64_t>(1, map.getCountTask());
        find<Label>("count")->setText(uiText("RES_BIG_97", {map.getCountTask()}));
        find<Label>("force")->setText(text(uiText("RES_BIG_98"),
                                           G_FormatPower(forcePower(cache::Player().getPower(), count)),
                                           uiText("RES_BIG_107", {forcePercent(count)})));
    }
};

VIEW(DWORLD_TASK, DWorldTasks)
