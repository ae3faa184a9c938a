#pragma once
// What is to be melted, ticked in a list; or the one thing whose growth is to be taken back.
#include "game/manager/view.hpp"
#include "game/views/workshop/workshop.hpp"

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
