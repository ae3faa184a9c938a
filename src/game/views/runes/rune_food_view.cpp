// Runes in the bag, to be ticked for another one's growth.
#include "game/cache/runes_cache.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/runes.hpp"
#include "game/views/runes/rune_parts.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Shows the runes of the bag as rows to tick and hands the chosen ones back to whoever opened the
// list. init takes the runes from the cache once and sorts them; setData then brings the rune to
// be fed and the choice made so far. Ticks change only the copy in wanted_, and the caller hears
// of them through done when the button is pressed. Closing in another way leaves the caller's
// choice as it was.
class RuneDevourListView : public BaseView {
public:
    void init() override;

private:
    void setData(const RunesToDevour& wanted);
    void fill(Node& row, const std::shared_ptr<PackItem>& rune);
    void tick(CheckBox& box, const std::shared_ptr<PackItem>& rune);
    bool isChosen(const PackItem& rune) const;

    RunesToDevour wanted_;
    PackItems runes_;
};

}  // namespace

VIEW(RUNE_LIST_TUNSHI, RuneDevourListView)

void RuneDevourListView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&RuneDevourListView::setData);
    for (const auto& [index, rune] : cache::Rune().getPackinfo()) runes_.push_back(rune);
    std::ranges::sort(runes_, {}, [](const auto& rune) {
        // The least valuable come first: by quality, then by power. The index settles ties, so the
        // order is always the same.
        return std::tuple(conf::Item().getItemQuality(rune->mId), conf::Item().getPower(*rune), rune->index);
    });
    for (const char* part : {"foot", "sums", "Button_sure"}) find(part)->setVisible(!runes_.empty());
    showIf(runes_.empty(), *find("Panel_empty"));
    leadToShop(*this);
    find<TableView>("ListView")->setList(runes_, [this](Node& row, const auto& one) { fill(row, one); });
    find("Button_sure")->onTap([this] {
        // The wish is copied before the view closes, so that calling done afterwards does not
        // touch a member of the view. The callback may be empty and is checked.
        const RunesToDevour wanted = wanted_;
        closeSelfView();
        if (wanted.done) wanted.done(wanted.chosen);
    });
}

void RuneDevourListView::setData(const RunesToDevour& wanted) {
    wanted_ = wanted;
    const PackItem& rune = wanted.rune;
    const RuneLevelRow* next = runeLevel(rune.mId, rune.property(item_property::RUNE_LEVEL) + 1);
    // What is still missing for the next level: a need of 300 with 120 gathered gives 180. At the
    // top level there is no next row and the result is 0, which the label raises to 1.
    const std::int64_t needed = next ? next->need_exp - rune.property(item_property::RUNE_EXP) : 0;
    find<Label>("Text_needed")->setText(toText(std::max<std::int64_t>(1, needed)));
    find<Label>("Text_sum")->setText(toText(experienceIn(wanted_.chosen)));
    // The rows must be filled again, because their check boxes depend on the choice that has just
    // arrived.
    find<TableView>("ListView")->reload();
}

void RuneDevourListView::fill(Node& row, const std::shared_ptr<PackItem>& rune) {
    showRune(*row.find("item"), *rune, true);
    showItemName(*row.find<Label>("Text_name"), *rune);
    row.find<Label>("Text_exp")->setText(text("+", G_ExpofRune(*rune)));
    auto* box = row.find<CheckBox>("CheckBox");
    box->setChecked(isChosen(*rune));
    // The box's new value is ignored: box and row both go through tick, which decides by
    // wanted_.chosen alone.
    box->onChange([this, box, rune](bool) { tick(*box, rune); });
    row.onTap([this, box, rune] { tick(*box, rune); });
}

bool RuneDevourListView::isChosen(const PackItem& rune) const {
    // Runes are compared by their index in the pack, not by pointer, so another object for the
    // same rune still matches.
    return std::ranges::any_of(wanted_.chosen, [&](const auto& one) { return one->index == rune.index; });
}

void RuneDevourListView::tick(CheckBox& box, const std::shared_ptr<PackItem>& rune) {
    // Taking a rune out is always allowed; only adding one has to pass whyNoMore, whose reason is
    // shown as a tip.
    if (isChosen(*rune)) std::erase_if(wanted_.chosen, [&](const auto& one) { return one->index == rune->index; });
    else if (const auto why = whyNoMore(wanted_.rune, wanted_.chosen); !why.empty()) G_TipsOfstr(uiText(why));
    else wanted_.chosen.push_back(rune);
    // Sets the box to the real choice. After a refused tick it would otherwise keep the mark that
    // the tap gave it.
    box.setChecked(isChosen(*rune));
    find<Label>("Text_sum")->setText(toText(experienceIn(wanted_.chosen)));
}
