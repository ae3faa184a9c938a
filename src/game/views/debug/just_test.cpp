/*
 * Draws the world map as plain tile templates with pictures of what stands on them, and lets taps
 * send real requests. Just_test owns the conversation with the server, while BareField keeps one
 * node for each tile in sight. The first map reply moves the field to the player's own tile.
 * Coming to rest then asks for the surrounding window, and replies make the field redraw its
 * pictures from the map cache. Flights are drawn in a separate layer.
 */
#include "game/views/debug/just_test.hpp"

#include "game/cache/map_cache.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/widgets/tile_field.hpp"
#include "platform/tones.hpp"

class BareField : public TileField {
public:
    BareField(BaseView& screen, Size seen)
        : screen_(&screen), tiles_(inner()->add<Node>()), air_(inner()->add<Node>()) {
        spread(seen);
    }

    void showGrids() {
        for (auto& [place, ground] : grounds_) showGrid({place.first, place.second}, *ground);
    }
    // The trail spans the whole route, but the marker starts at placeOf, since the flight may
    // already be under way. Both hang on one node that removes itself when the remaining seconds
    // are over, so nothing has to keep track of flights.
    void fly(const MapFlight& flight) {
        const WorldGrid& grid = worldGrid();
        const Point from = grid.centreOf(grid.tileOf(flight.srcGridId)),
                    to = grid.centreOf(grid.tileOf(flight.tarGridId));
        auto* way = air_->add<Node>();
        way->add<Trail>(to - from, tone::bad)->setPosition(from);
        auto* marker = way->add<Image>("sign:air-balloon?size=44&color=warm");
        marker->setPosition(placeOf(flight));
        marker->run(action::moveTo(static_cast<float>(secondsLeft(flight)), to));
        way->run(action::sequence(action::delay(static_cast<float>(secondsLeft(flight))), action::removeSelf()));
    }

private:
    void tileCame(Tile tile) override {
        Node* ground = addCopy(*screen_->find(kindOf(tile)), *tiles_, worldGrid().centreOf(tile));
        ground->find<Label>("place")->setText(text(tile.x, ",", tile.y));
        grounds_[{tile.x, tile.y}] = ground;
        showGrid(tile, *ground);
    }
    // Counterpart of tileCame: the tile must have been recorded there, as the lookup is used
    // without a check. Node and map entry go together, so showGrids never meets a removed node.
    void tileWent(Tile tile) override {
        const auto ground = grounds_.find({tile.x, tile.y});
        ground->second->remove();
        grounds_.erase(ground);
    }
    // Picks the template by name. Beyond the world, x below 0 or y past the height gives "left"
    // and the other two sides "right": (-1, 3) is "left", (3, -1) is "right".
    static std::string_view kindOf(Tile tile) {
        if (!worldGrid().holds(tile)) return tile.x < 0 || tile.y >= worldGrid().height ? "left" : "right";
        return worldGrid().groundAt(tile) == WorldGrid::blocked ? "blocked" : "Image_1";
    }
    // Can be repeated on one tile: the old picture goes first, and a tile that has become empty in
    // the cache simply ends up without one.
    static void showGrid(Tile tile, Node& ground) {
        if (Node* old = ground.child("grid")) old->remove();
        const MapGrid* grid = cache::BigWorld().gridAt(tile);
        const MapModelRow* model = grid ? mapTables().models.find(grid->gridModelId) : nullptr;
        if (!model) return;
        auto* picture = ground.add<Image>(text("map/", model->src, ".png"));
        picture->setName("grid");
        picture->fit({90, 60});
        picture->setPosition({ground.size().width / 2, ground.size().height * 0.6F});
    }

    BaseView* screen_;  // with the templates
    Node *tiles_, *air_;
    std::map<std::pair<std::int32_t, std::int32_t>, Ref<>> grounds_;
};

void Just_test::init() {
    showtype = view_show_type::UI;
    ShowAll = ShowBottom = true;
    addSelfView("Just_test");
    field_ = find("Panel_2")->add<BareField>(*this, widget()->size());
    field_->onTile = touch;
    field_->onRest = [this] { look(); };
    field_->onEdge = [] { G_TipsOfstr("世界尽头"); };
    pad_.showIn(*this, [this] {
        // A coordinate left blank keeps that of the middle: with the middle at (3, 7), typing only
        // x = 12 goes to (12, 7).
        const auto& [x, y] = pad_.typed();
        field_->goTo({x.value_or(field_->middle().x), y.value_or(field_->middle().y)});
        look();
    });
    hear(&Just_test::setData);
    hear<MapWindowReply>([this](const auto&) { field_->showGrids(); });
    hear<MoveBaseReply>([this](const auto&) { field_->showGrids(); });
    hear<DispatchReply>([this](const DispatchReply& reply) {
        for (const MapFlight& flight : reply.mineEvents) field_->fly(flight);
    });
    ask(MapAsk{});
}

void Just_test::setData(const MapReply& map) {
    field_->goTo(worldGrid().tileOf(map.mineGridId));
    field_->showGrids();
}

// The server is asked for a little more than there is to see.
void Just_test::look() const {
    constexpr std::int32_t aside = 5;
    const Tile corner = field_->corner();
    // The window is shifted in x only: a corner at (20, 8) asks from (15, 8).
    mgr::NetMgr().send(MapWindowAsk{corner.x - aside, corner.y});
}

// An occupied tile is dispatched to at once, a free open one offers to move the base there after a
// confirmation. Bases and closed ground do nothing.
void Just_test::touch(Tile tile) {
    const MapGrid* grid = cache::BigWorld().gridAt(tile);
    if (grid && grid->gridModelId != MapModelRow::base) {
        request(DispatchAsk{.gridX = tile.x, .gridY = tile.y, .opType = DispatchAsk::go});
    } else if (!grid && worldGrid().isOpen(tile)) {
        showTips({.richtext = text("改变位置到", tile.x, ",", tile.y),
                  .sure =
                      [tile] {
                          request(MoveBaseAsk{tile.x, tile.y});
                      },
                  .cancels = true});
    }
}
