#pragma once
// What could be worn at one place of the line-up.
#include "game/manager/view.hpp"
#include "game/screens/gear.hpp"
#include "platform/scrolling.hpp"

class EquitmentListView : public BaseView {
public:
    void init() override;

private:
    void setData(const WornPlace& place);
    void showEquipment(bool onlyBag);
    const PackItems& shown() const { return onlyBag_ ? bag_ : all_; }
    void fill(Node& row, const PackItem& piece);
    void wear(std::int32_t piece);

    TableView* table_{};
    WornPlace place_;
    PackItems bag_, all_;  // the second one with what is worn
    bool onlyBag_{true};
};
