#pragma once
// The spare pieces that a step of growth uses up: the player ticks them.
#include "game/manager/view.hpp"
#include "game/screens/equipmentpromote.hpp"
#include "platform/scrolling.hpp"

class EquitmentJhListView : public BaseView {
public:
    void init() override;

private:
    void setData(const SparesWanted& wanted);
    void fill(Node& row, const std::shared_ptr<PackItem>& piece);
    void tick(CheckBox& box, const std::shared_ptr<PackItem>& piece);
    void showCount();
    bool isChosen(const PackItem& piece) const;

    TableView* table_{};
    SparesWanted wanted_;
    PackItems rows_;
};
