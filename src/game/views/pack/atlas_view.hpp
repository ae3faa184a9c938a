#pragma once
// The atlas: all items there are, whether the player owns them or not.
#include <array>

#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"
#include "game/widgets/page_button.hpp"

struct ItemRow;

class mapView : public BaseView {
public:
    void init() override;
    std::any asSeen() const override { return AtlasPage{static_cast<int>(page_) + 1}; }
    void pageviewChange(const AtlasPage& page) { tabs_.initClick(page.page); }

private:
    void gather();
    void showPage(int page);
    void fill(Node& cell, const ItemRow& item);

    TableView* table_{};
    PageButton tabs_;
    std::array<std::vector<const ItemRow*>, 4> pages_;
    std::size_t page_{};
};
