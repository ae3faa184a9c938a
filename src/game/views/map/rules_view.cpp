// How the world map is played: two sections with a look at what they tell of.
#include "game/base/ui_text.hpp"
#include "game/manager/view.hpp"
#include "game/screens/map.hpp"
#include "game/views/map/dialog_parts.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"

// Takes no message: both sections are built once in init() from the template node "section".
class DWorldGameDec : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        const Tile field{60, 40}, lair = lairIn(1);
        addSection(1, "RES_BIG_104", field, {.gridModelId = 1, .leftNum = 1});
        addSection(2, "RES_BIG_105", lair, {.resLev = 1, .bossModel = 1});
    }

private:
    // Walks the ids upwards from 1 and returns the lair with the lowest id in the region, or a
    // default tile if the region has none.
    static Tile lairIn(std::int32_t region) {
        const WorldGrid& grid = worldGrid();
        for (std::int32_t id = 1; id <= grid.width * grid.height; ++id)
            if (const Tile tile = grid.tileOf(id);
                grid.groundAt(tile) == WorldGrid::boss && grid.regionAt(tile) == region)
                return tile;
        return {};
    }
    // The number counts from 1, so section 1 takes title 0.
    void addSection(std::size_t number, std::string_view lines, Tile tile, const MapGrid& what) {
        const std::shared_ptr<Node> section = find("section")->clone();
        auto* list = find<ListView>("sections");
        list->append(section);
        showSight(*section, tile, what);
        section->find<Label>("heading")->setText(uiTexts("MAP_RULE_TITLES")[number - 1].text());
        // Each line is a copy of the "line" node, which must be a Label: the cast to a reference
        // throws otherwise.
        for (const Value& line : uiTexts(lines).list())
            dynamic_cast<Label&>(*addCopy(*section->find("line"), *section->find("lines"))).setText(line.text());
        // Worked from the inside out: first the lines find their places, then what surrounds them,
        // and last the list, which needs the final height of the section.
        placeChildren(*section->find("lines"));
        rearrangeAround(*section->find("lines"));
        list->arrange();
    }
};

VIEW(DWORLD_DEC, DWorldGameDec)
