// What a card gets its experience from: stones, a row for each kind, and other cards where somebody offers them.
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/rebirth_offer.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/workshop.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/experience.hpp"
#include "message/rules/growth.hpp"
#include "platform/tones.hpp"

namespace {

// Works on two lists: foods_ holds what can be given, chosen_ holds indices into it. The order of
// foods_ must therefore stay fixed once something is chosen; setData sorts before it restores
// earlier choices. Every touch ends in showSum(), which adds up the experience and refills the
// rows.
class DevourMaterialListView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    struct Food {
        PackItem thing;
        // For a stone its item id, for a card its index in the pack.
        std::int32_t request{};  // what the request names it by
        // Upper limit of how often this row can be chosen: the amount in the pack for stones, 1
        // for a card.
        std::int64_t held{1};
    };
    void setData(const FoodWanted& wanted);
    void addStones();
    void fill(Node& row, std::size_t index);
    void press(std::size_t index, bool takesBack);
    void choose(std::size_t index);
    void takeBack(std::size_t index);
    void confirm(std::size_t index);
    void showSum();
    std::int64_t timesChosen(std::size_t index) const { return std::ranges::count(chosen_, index); }
    bool isFull() const;
    void finish(const std::vector<std::int32_t>& chosen);

    FoodWanted wanted_;
    std::vector<Food> foods_;
    std::vector<std::size_t> chosen_;  // in the order of choosing, as often as they are
};

constexpr std::int32_t lastPlain = 3;  // stars: better cards are only given after a question

bool isCard(const PackItem& thing) { return conf::Item().getType(thing.mId) == pack_type::SPRITE; }

}  // namespace

VIEW(DEVOUR_MATERIAL, DevourMaterialListView)

void DevourMaterialListView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&DevourMaterialListView::setData);
    find<TableView>("ListView")
        ->setSource({.count = [this] { return foods_.size(); },
                     .fill = [this](Node& row, std::size_t index) { fill(row, index); }});
    find("Button_sure")->onTap([this] {
        // A stone taken three times appears three times in the answer, in the order of choosing.
        std::vector<std::int32_t> chosen;
        for (const std::size_t index : chosen_) chosen.push_back(foods_[index].request);
        finish(chosen);
    });
}

void DevourMaterialListView::setData(const FoodWanted& wanted) {
    wanted_ = wanted;
    foods_.clear();
    chosen_.clear();
    addStones();
    // Cards in a helper slot are left out, as are offered things that aren't cards.
    for (const auto& card : wanted.cards)
        if (isCard(*card) && card->property(item_property::HELPER_SLOT) <= 0) foods_.push_back({*card, card->index});
    // false sorts before true, so stones stand above cards; within each group lower quality, level
    // and power come first.
    std::ranges::stable_sort(foods_, {}, [](const Food& food) {
        return std::tuple(isCard(food.thing), conf::Item().getItemQuality(food.thing.mId), levelOf(food.thing),
                          conf::Item().getPower(food.thing), food.thing.mId);
    });
    // Each earlier request claims one unit, and the break keeps it from claiming more. If a stone
    // was chosen three times but only two are held, the third finds no room and is dropped.
    for (const std::int32_t request : wanted.chosen)
        for (std::size_t index = 0; index < foods_.size(); ++index)
            if (foods_[index].request == request && timesChosen(index) < foods_[index].held) {
                chosen_.push_back(index);
                break;
            }
    for (const char* part : {"foot", "sums", "Button_sure"}) find(part)->setVisible(!foods_.empty());
    showIf(foods_.empty(), *find("Panel_empty"));
    find<Label>("Text_needed")
        ->setText(toText(std::max<std::int64_t>(1, experienceFor(wanted.card, levelOf(wanted.card) + 1))));
    showSum();
}

void DevourMaterialListView::addStones() {
    for (const ItemId stone : EXP_STONE_ID)
        if (const std::int64_t held = cache::Pack().getItemAmountByMid(pack_type::PRO, stone); held > 0)
            foods_.push_back({{.mId = stone}, stone, held});
}

void DevourMaterialListView::fill(Node& row, std::size_t index) {
    const PackItem& thing = foods_[index].thing;
    ItemLook look = conf::Item().look(thing);
    look.still = true;
    look.amount = foods_[index].held;
    showItem(*row.find("item"), look);
    showItemName(*row.find<Label>("Text_name"), thing);
    // The handlers below keep this count as it was when the row was filled, so the rows must be
    // refilled after each change.
    const std::int64_t times = timesChosen(index);
    row.find<Label>("Text_exp")->setText(text("+", experienceIn(thing), times > 1 ? text(" ×", times) : ""));
    auto* box = row.find<CheckBox>("CheckBox");
    box->setChecked(times > 0);
    box->onChange([this, index, times](bool) { press(index, times > 0); });
    // With a single piece the row works as a switch. With 5 held and 2 chosen, touching the row
    // makes it 3, while the tick makes it 1.
    row.onTap([this, index, times, single = foods_[index].held == 1] { press(index, single && times > 0); });
}

// --- choosing ---

// More than leads to its last level would be lost.
bool DevourMaterialListView::isFull() const {
    // Asked before adding, so the piece that reaches the top level is still accepted and the next
    // one refused. With a top of 60, food that leads to 59 leaves room for one more, even if that
    // overshoots. While nothing is chosen, only the allowed number counts.
    std::int64_t sum = 0;
    for (const std::size_t index : chosen_) sum += experienceIn(foods_[index].thing);
    const std::int64_t top = conf::Item().getCardMaxlv(wanted_.card.mId);
    return chosen_.size() >= wanted_.most || (!chosen_.empty() && levelOf(fed(wanted_.card, sum, top)) >= top);
}

// A touch on its row takes one more of a kind, its tick gives one back.
void DevourMaterialListView::press(std::size_t index, bool takesBack) {
    const PackItem& thing = foods_[index].thing;
    // Stones and cards up to lastPlain stars are taken at once. Better cards need a confirmation
    // if nothing was spent on them; grown ones and those of G_is7sCard lead to the offer of a
    // rebirth and are not chosen here.
    if (takesBack) takeBack(index);
    else if (!isCard(thing) || conf::Item().getItemQuality(thing.mId) <= lastPlain) choose(index);
    else if (!hasGrown(thing) && !G_is7sCard(thing.mId)) confirm(index);
    else offerRebirth(*this, thing, view::TUIVIEW);
    // Needed after a refusal or a pending question too: the refill sets the tick back to what is
    // really chosen.
    showSum();
}

void DevourMaterialListView::confirm(std::size_t index) {
    showTips({.pieces = {{uiText("DEVOUR_DEC1")}, {uiText("DEVOUR_DEC2"), tone::bad}, {uiText("DEVOUR_DEC3")}},
              .sure = whileOpen([this, index] {
                  choose(index);
                  showSum();
              }),
              .cancels = true});
}

void DevourMaterialListView::choose(std::size_t index) {
    if (isFull() || timesChosen(index) == foods_[index].held) G_TipsMoveUpStr(uiText("DEVOUR_DEC5"));
    else chosen_.push_back(index);
}

// Takes out the earliest entry of this row. There must be one, since erasing at the end is
// undefined; press() is told to take back only when the row's count is above 0.
void DevourMaterialListView::takeBack(std::size_t index) { chosen_.erase(std::ranges::find(chosen_, index)); }

void DevourMaterialListView::showSum() {
    std::int64_t sum = 0;
    for (const std::size_t index : chosen_) sum += experienceIn(foods_[index].thing);
    find<Label>("Text_sum")->setText(toText(sum));
    // Refilling gives the rows their new counts, and with them handlers that know the present
    // state.
    find<TableView>("ListView")->reload(true);
}

// --- away ---

void DevourMaterialListView::finish(const std::vector<std::int32_t>& chosen) {
    // Copied before closing, so that the call afterwards needs nothing from the view. The caller
    // hears of the choice when this list is already closed.
    const auto done = wanted_.done;
    closeSelfView();
    if (done) done(chosen);
}

// Closing without the button answers with an empty choice, so the caller still gets its reply.
void DevourMaterialListView::onCloseSelfView() { finish({}); }
