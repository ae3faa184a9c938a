#include "game/widgets/item_cell.hpp"

#include "game/common/format.hpp"
#include "game/common/item_details.hpp"
#include "game/conf/path_mgr.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr const char* cellName = "item";
constexpr float margin = 5;

class ItemCell : public Image {
public:
    explicit ItemCell(Size size) {
        setName(cellName);
        fit(size);
        setPosition({size.width / 2, size.height / 2});
        plate_ = add<Image>("theme:chip");
        amount_ = add<Label>("", TextStyle{.size = size.width / 5, .outline = 1});
        amount_->setAnchor({1, 0});
        amount_->setPosition({size.width - margin - 3, margin});
        plate_->setAnchor({1, 0});
        plate_->setPosition({size.width - margin, margin});
        puzzle_ = add<Image>(text("sign:jigsaw-piece?size=", std::lround(size.width / 3)));
        puzzle_->setPosition({size.width / 6, size.height * 5 / 6});
    }

    void show(const ItemLook& item, std::function<void()> tap) {
        const bool empty = item.id == 0;
        const std::string icon = item.icon.empty() ? toText(item.id) : item.icon;
        setPicture(empty ? "theme:slot" : PathMgr::getItemImagePath(icon, item.quality, size().width));
        puzzle_->setVisible(item.fragment);
        write(!item.badge.empty() ? item.badge : item.amount > 1 ? G_transFormMoney_w(item.amount) : "");
        if (!tap) tap = [id = item.id] { G_openItem(id); };
        onTap(std::move(tap));
        setTouchable(!empty);
    }

private:
    void write(const std::string& badge) {
        amount_->setText(badge);
        amount_->setVisible(!badge.empty());
        plate_->setVisible(!badge.empty());
        plate_->fit({amount_->size().width + 6, amount_->size().height});
    }

    Image *plate_, *puzzle_;
    Label* amount_;
};

}  // namespace

void showItem(Node& place, const ItemLook& item, std::function<void()> tap) {
    auto* cell = dynamic_cast<ItemCell*>(place.child(cellName));
    if (!cell) {
        if (Node* copied = place.child(cellName)) copied->remove();  // of a template that showed one
        cell = place.add<ItemCell>(place.size());
    }
    cell->show(item, std::move(tap));
}
