/*
 * Draws items into nodes of a layout. showItem finds or makes one ItemCell in the place and has it
 * show an ItemLook; the reward functions first add a name as caption and then go through showItem.
 * The item names set on separate labels share one helper, which colours them by quality.
 */
#include "game/widgets/item_cell.hpp"

#include "game/base/colors.hpp"
#include "game/common/format.hpp"
#include "game/common/item_details.hpp"
#include "game/common/name_color.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/path_mgr.hpp"
#include "platform/layout.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr const char* cellName = "item";
constexpr float margin = 5, captionHeight = 26;

// Its parts are laid out once for the size given here, so a place of another size needs a new
// cell; show changes just their content.
class ItemCell : public Image {
public:
    explicit ItemCell(Size size) {
        setName(cellName);
        fit(size);
        plate_ = add<Image>("theme:chip");
        amount_ = add<Label>("", TextStyle{.size = std::max(leastSize, size.width / 5), .outline = 1});
        amount_->setAnchor({1, 0});
        amount_->setPosition({size.width - margin - 3, margin});
        plate_->setAnchor({1, 0});
        plate_->setPosition({size.width - margin, margin});
        puzzle_ = add<Image>(text("sign:jigsaw-piece?size=", std::lround(size.width / 3)));
        // A third of the width wide and centred a sixth from the left and the top, the mark sits
        // flush in the upper left corner.
        puzzle_->setPosition({size.width / 6, size.height * 5 / 6});
        caption_ = add<Label>("", TextStyle{.size = 19, .outline = 1, .align = Align::centre});
        caption_->setAnchor({0.5F, 1});
        // Hangs below the cell's lower edge, in the strip that showItem leaves free.
        caption_->setPosition({size.width / 2, 0});
    }

    void show(const ItemLook& item, float widest, std::function<void()> tap) {
        const bool empty = item.id == 0;
        const std::string icon = item.icon.empty() ? toText(item.id) : item.icon;
        setPicture(empty ? "theme:slot" : PathMgr::getItemImagePath(icon, item.quality, size().width));
        setFilter(item.grey ? Filter::grey : Filter::none);
        puzzle_->setVisible(item.fragment);
        // A badge takes precedence over the amount, and an amount of 1 or less is not written.
        write(!item.badge.empty() ? item.badge : item.amount > 1 ? G_transFormMoney_w(item.amount) : "");
        caption_->setMaxWidth(widest);
        caption_->setText(item.caption);
        caption_->setColor(item.grey ? COLOR_TEXT(3) : nameColor(item.quality));
        // Keeps the id alone, as the look is a reference that may be gone by the time of the tap.
        if (!tap) tap = [id = item.id] { G_openItem(id); };
        onTap(std::move(tap));
        setTouchable(!empty && !item.still);
    }

private:
    void write(const std::string& badge) {
        amount_->setText(badge);
        amount_->setVisible(!badge.empty());
        plate_->setVisible(!badge.empty());
        // Measured after the new text is set. The 6 gives 3 on each side, matching the 3 by which
        // the amount stands in from the plate's right edge.
        plate_->fit({amount_->size().width + 6, amount_->size().height});
    }

    Image *plate_, *puzzle_;
    Label *amount_, *caption_;
};

}  // namespace

void showItem(Node& place, const ItemLook& item, std::function<void()> tap) {
    const float below = item.caption.empty() ? 0 : captionHeight;
    // In a place of 100 by 126 with a caption, the side is min(100, 126 - 26) = 100 and the centre
    // lies at (126 + 26) / 2 = 76, so the cell fills 26 to 126 and the caption the strip below.
    const float side = std::min(place.size().width, place.size().height - below);
    auto* cell = dynamic_cast<ItemCell*>(place.child(cellName));
    // A cell of the right size is used again; the cast gives null for a node that has the name but
    // is no ItemCell.
    if (!cell || cell->size().width != side) {
        if (Node* other = place.child(cellName)) other->remove();  // of a template that showed one, or in another form
        cell = place.add<ItemCell>(Size{side, side});
    }
    cell->setPosition({place.size().width / 2, (place.size().height + below) / 2});
    cell->show(item, place.size().width + 10, std::move(tap));
}

// --- names ---

static void showName(Label& label, const std::string& name, ItemId item) {
    label.setText(name);
    label.setColor(nameColor(conf::Item().getItemQuality(item)));
}
void showItemName(Label& label, ItemId item) { showName(label, conf::Item().getName(item), item); }
void showItemName(Label& label, const PackItem& item) { showName(label, conf::Item().getName(item), item.mId); }
void showItemName(Label& label, ItemId item, const PropertyMap& propertys) {
    showName(label, conf::Item().getName(item, propertys), item);
}

// --- rewards ---

ItemLook rewardLook(const ItemEntry& item) {
    ItemLook look = conf::Item().look(item.mId, item.amount, item.propertys);
    // Where no whole item is found for a fragment, the fragment's own name is used.
    const ItemId whole = look.fragment ? conf::Item().getHcid(item.mId) : 0;  // the picture marks it as a part of that
    look.caption = whole ? conf::Item().getName(whole) : conf::Item().getName(item.mId, item.propertys);
    return look;
}

void showReward(Node& place, const ItemEntry& item) { showItem(place, rewardLook(item)); }
void showRewards(Node& row, const ItemEntries& items) {
    // Counts the places filled so far; items beyond the number of places are not shown.
    std::size_t shown = 0;
    for (const auto& place : row.children()) {
        place->setVisible(shown < items.size());
        if (place->visible()) showReward(*place, items[shown++]);
    }
    // An empty row has no front child to start from.
    if (!row.children().empty()) rearrangeAround(*row.children().front());
}
