#pragma once
// All that a fighter wears, his runes, too.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"
#include "message/item.hpp"

class WornView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void showSlot(const LineUpSlot& wish);
    void leaf(std::size_t by);
    void showRunes(const std::shared_ptr<PackItem>& card, std::int32_t slot);

    std::size_t page_{};
};
