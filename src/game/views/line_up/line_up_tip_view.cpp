// Tells of a new master level, for a moment. Touches pass through.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"
#include "game/widgets/parts.hpp"
#include "message/property_index.hpp"
#include "message/rules/gems.hpp"
#include "message/rules/masters.hpp"

namespace {

// Shows for a moment which master level has been reached, what it needed and what it gives. init
// starts the animation and the closing timer and registers setData, which fills in the texts once
// a MasterReached comes. The type in that message chooses both the titles and the table in which
// the level's row is looked up; without a row the page still shows the level, but no bonuses.
class FormationTipView : public BaseView {
public:
    void init() override;

private:
    void setData(const MasterReached& reached);
};

struct Titles {
    const char *first, *second;
};
Titles titlesOf(std::int32_t type) {
    switch (type) {
        case 320: return {"DASHI_1", "DASHI_2"};
        case 321: return {"JHDASHI_1", "JHDASHI_2"};
        case 322: return {"HLJHDASHI_1", "HLJHDASHI_2"};
        case 324: return {"HLTPDASHI_1", "HLTPDASHI_2"};
        default: return {"XQDASHI_1", "XQDASHI_1"};
    }
}

// Gem masters have a table of their own; the other types are found by the track whose ofCard
// equals the type. The result may be null, so callers have to check it.
const MasterRow* rowFor(const MasterReached& reached) {
    if (reached.type == item_property::GEM_MASTER) return gemMasterRow(reached.lv);
    const auto track = std::ranges::find(masterTracks, reached.type, &MasterTrack::ofCard);
    return track == std::end(masterTracks) ? nullptr : masterRow(*track, reached.lv);
}

}  // namespace

VIEW(FORMATIONTIP, FormationTipView)

void FormationTipView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    setTouchable(false);
    takes(&FormationTipView::setData);
    using namespace action;
    find("tip")->run(sequence(scaleTo(0.3F, 1.2F), scaleTo(0.3F, 1), delay(1), fadeOut(1)));
    // The animation takes 0.3 + 0.3 + 1 + 1 = 2.6 seconds, so the page closes after the tip has
    // faded out. Lengthen one and the other must follow.
    after(3, [this] { closeSelfView(); });
}

void FormationTipView::setData(const MasterReached& reached) {
    const Titles titles = titlesOf(reached.type);
    const MasterRow* row = rowFor(reached);
    find<Label>("Text_first")->setText(uiText(titles.first));
    find<Label>("Text_second")->setText(uiText(titles.second));
    // Without a row the reached level stands in for what was needed.
    find<Label>("Text_needed")->setText(text(row ? neededFor(*row) : reached.lv, uiText("DASHI_6")));
    find<Label>("Text_level")->setText(text(reached.lv, uiText("DASHI_6")));

    std::vector<std::string> lines;
    // A bonus of 0 gets no line, and those after it move up: with health and defence alone,
    // defence stands in line_2.
    for (const auto& [property, line] : {std::pair{+property_index::MAX_HP, "DASHI_3"},
                                         {property_index::ATK, "DASHI_4"},
                                         {property_index::DEF, "DASHI_5"}})
        if (const std::int64_t value = row ? valueIn(row->att, property) : 0) lines.push_back(uiText(line, {value}));
    // Filled up to three, so that unused lines are written as empty and do not keep their old
    // text.
    lines.resize(3);
    for (std::size_t place = 0; place < lines.size(); ++place) showText(*this, text("line_", place + 1), lines[place]);
}
