// What is to be melted, ticked in a list; or the one thing whose growth is to be taken back.
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/screens/workshop.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "message/worn.hpp"

namespace {

// Works on its own copies: wanted_ keeps the request, chosen_ the ticks by place, shown_ the rows
// that pass the filter. When melting, ticks gather in chosen_ until "sure" hands them to finish().
// When a single thing is wanted, a tap on a row or its button calls finish() at once with that
// thing at place 1. The caller hears of a choice only through finish().
class FenjieChoose : public BaseView {
public:
    void init() override;

private:
    static constexpr std::size_t most = 5;

    void setData(const ThingsWanted& wanted);
    void showList();
    void showCount();
    void fill(Node& row, const std::shared_ptr<PackItem>& thing);
    void tick(CheckBox& box, const std::shared_ptr<PackItem>& thing);
    Chosen::iterator placeOf(const PackItem& thing);
    void finish(const Chosen& chosen);

    ThingsWanted wanted_;
    Chosen chosen_;
    PackItems shown_;
    TableView* table_{};
};

}  // namespace

VIEW(FENJIE_CHOOSE, FenjieChoose)

void FenjieChoose::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&FenjieChoose::setData);
    table_ = find<TableView>("things");
    table_->setList(shown_, [this](Node& row, const auto& one) { fill(row, one); });
    find<CheckBox>("unworn")->setChecked(true);
    find<CheckBox>("unworn")->onChange([this](bool) { showList(); });
    find("sure")->onTap([this] { finish(chosen_); });
}

void FenjieChoose::setData(const ThingsWanted& wanted) {
    wanted_ = wanted;
    chosen_ = wanted.chosen;
    // Kinds count from 1 and the text lists from 0, so kind 1 reads entry 0; a kind below 1 must
    // not come here.
    const auto craft = static_cast<std::size_t>(wanted.kind - 1);
    const std::string& what = uiTexts("FENJIE_CHOOSE")[craft][wanted.forRebirth ? 1 : 0].text();
    find<Label>("Text_title")->setText(uiText("RES_TEAM_47", {what}));
    const bool mayBeWorn = wanted.forRebirth && wanted.kind != craft::cards;
    // With nothing to tick there is nothing to confirm, so an empty melting list has neither
    // "sure" nor a count.
    const bool areCounted = !wanted.forRebirth && !wanted.things.empty();
    find("filter")->setVisible(mayBeWorn);
    find<Label>("filter_text")->setText(uiTexts("CARD_112")[craft].text());
    for (const char* part : {"sure", "count"}) find(part)->setVisible(areCounted);
    showIf(mayBeWorn || areCounted, *find("foot"));
    showList();
    showCount();
}

void FenjieChoose::showList() {
    // The box starts out ticked even when its filter is hidden, so its visibility must count too;
    // otherwise worn things would silently drop out of a list that offers no way to bring them
    // back.
    const bool unworn = find("filter")->visible() && find<CheckBox>("unworn")->checked();
    // Starts from the full list each time, so that unticking the filter brings the worn things
    // back. Ticks live in chosen_ and are not touched.
    shown_ = wanted_.things;
    if (unworn) std::erase_if(shown_, [](const auto& thing) { return isWorn(thing->index); });
    showIf(shown_.empty(), *find("nothing"));
    table_->reload();
}

void FenjieChoose::showCount() { find<Label>("count")->setText(text(chosen_.size(), "/", most)); }

Chosen::iterator FenjieChoose::placeOf(const PackItem& thing) {
    // Compares the index, not the pointer, so a thing chosen earlier is found again even if
    // another object now stands for it.
    return std::ranges::find_if(chosen_, [&](const auto& place) { return place.second->index == thing.index; });
}

void FenjieChoose::fill(Node& row, const std::shared_ptr<PackItem>& thing) {
    showThingRow(row, *thing);
    auto* box = row.find<CheckBox>("tick");
    box->setVisible(!wanted_.forRebirth);
    box->setChecked(placeOf(*thing) != chosen_.end());
    box->onChange([this, box, thing](bool) { tick(*box, thing); });
    Node& pick = *row.find("pick");
    pick.setVisible(wanted_.forRebirth);
    pick.onTap([this, thing] { finish({{1, thing}}); });
    row.onTap([this, box, thing] {
        if (wanted_.forRebirth) finish({{1, thing}});
        else tick(*box, thing);
    });
}

// Into the place that was tapped, then into the first free one.
void FenjieChoose::tick(CheckBox& box, const std::shared_ptr<PackItem>& thing) {
    if (const auto place = placeOf(*thing); place != chosen_.end()) {
        chosen_.erase(place);
    } else if (chosen_.size() < most) {
        // With wanted_.place 2 and nothing chosen, the first goes to 2, the next to 1, then 3, 4
        // and 5. Fewer than five are taken here, so the search from 1 ends at 5 at the latest.
        int free = wanted_.place;
        if (chosen_.contains(free))
            for (free = 1; chosen_.contains(free);) ++free;
        chosen_[free] = thing;
    } else {
        G_TipsOfstr(uiTexts("DEVOUR_DEC4")[static_cast<std::size_t>(wanted_.kind - 1)].text());
    }
    // A tap on the row has not changed the box, a tap on the box may have, and a sixth thing is
    // refused; setting it from chosen_ makes it right in each case.
    box.setChecked(placeOf(*thing) != chosen_.end());
    showCount();
}

void FenjieChoose::finish(const Chosen& chosen) {
    // Both are copied before closing, because `chosen` may be the member chosen_ and `done`
    // belongs to wanted_: the call below then needs nothing of this view.
    const auto done = wanted_.done;
    const Chosen result = chosen;
    closeSelfView();
    if (done) done(result);
}
