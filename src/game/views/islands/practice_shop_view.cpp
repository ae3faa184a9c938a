// Things that help somebody who practises, five for each money. Nothing leads here.
#include "game/cache/pack_cache.hpp"
#include "game/common/item_details.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/touch_hole.hpp"

namespace {

// Offers a row of practice things of one kind and hands the chosen one to the callback that came
// with the request. show keeps the request in wanted_, then fill sets up each cell from the item
// table and the pack. A touch either calls back and closes the view or, for a missing thing of the
// diamonds kind, offers the way to the guild. The ids are computed rather than listed, so the item
// table has to follow the same order.
constexpr ItemId firstItem = 221015050;
constexpr int inRow = 5;

class DigOneJingView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DigOneJingView::show);
    }

private:
    void show(const PracticeItems& wanted) {
        // Has to come before the cells are filled: itemAt and fill read the kind from here.
        wanted_ = wanted;
        find<Label>("Text_title")->setText(uiTexts("PRACTICE_ITEMS")[wanted.kind - 1].text());
        for (int place = 1; place <= inRow; ++place) fill(*find(text("thing_", place)), place);
        // Put off until the cells are filled, because pointAtBest measures the last one.
        if (wanted.isGuided) after(0, [this] { pointAtBest(); });
    }
    // Kinds and places both start at 1. Kind 2 at place 3 gives 221015050 + 5 + 3 - 1 = 221015057.
    ItemId itemAt(int place) const { return firstItem + inRow * (wanted_.kind - 1) + place - 1; }

    // The first one costs nothing. Those for diamonds are only found in the guild.
    void fill(Node& cell, int place) {
        const ItemId item = itemAt(place);
        const ItemRow* row = conf::Item().getItemConf(item);
        // For an id without a row the cell stays as it was, and a touch on it gets no handler
        // here.
        if (!row) return;
        const std::int64_t held = cache::Pack().getItemAmountByMid(pack_type::PRO, item);
        const bool isFree = place == 1, isFound = wanted_.kind == PracticeItems::diamonds;
        // A price is shown only for a thing that isn't free, isn't held and isn't of the diamonds
        // kind. One of that kind that is missing shows a held count of 0 instead.
        const bool isForSale = !isFree && held == 0 && !isFound;
        cell.find<Label>("effect")->setText(uiText("PRACTICE_EFFECT", {row->args.arg1}));
        showItemName(*cell.find<Label>("name"), item);
        showItem(*cell.find("item"), conf::Item().look(item),
                 [this, item, isMissing = isFound && !isFree && held == 0] {
                     if (isMissing) return askForGuild();
                     // A request may come without a callback; then a touch only closes the view.
                     if (wanted_.sure) wanted_.sure(item, wanted_.kind);
                     closeSelfView();
                 });
        showText(cell, "held", isFree ? uiText("PRACTICE_FREE") : isForSale ? "" : uiText("PRACTICE_HELD", {held}));
        showIf(isForSale, *cell.find("price"));
        cell.find<Image>("money")->setPicture(text("money:", row->buy_type, "?size=26"));
        cell.find<Label>("amount")->setText(toText(row->buy_price));
    }
    void askForGuild() {
        showTips({.richtext = uiText("PRACTICE_GUILD"),
                  .sure =
                      [this, self = Ref<>(this)] {
                          // Going to the guild may take this view away, so self is tested after it
                          // and before closing.
                          G_MainGuild();
                          if (self) closeSelfView();
                      },
                  .cancels = true,
                  .surestr = uiText("ACHIEVEME_GOTO")});
    }
    void pointAtBest() {
        // The last place in the row counts as the best.
        const Node& best = *find(text("thing_", inRow))->find("item");
        auto* hole = add<TouchHole>();
        hole->setSize(size());
        hole->open(best.worldBox().centre(), best.size());
        // The box is measured in world coordinates, while the effect is placed in those of the
        // hole.
        showEffect(*hole, "404816")->setPosition(hole->toOwn(best.worldBox().centre()));
    }

    PracticeItems wanted_;
};

VIEW(DIG_JING, DigOneJingView)
UNOPENED(DIG_JING, []() -> std::any {
    // Here the callback opens the chosen item itself and leaves the kind unused.
    return PracticeItems{PracticeItems::badges, [](ItemId item, std::int32_t) { G_openItem(item); }};
})

}  // namespace
