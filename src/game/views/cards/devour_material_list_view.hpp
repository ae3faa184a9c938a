#pragma once
// What a card gets its experience from: stones, one by one, and other cards where somebody offers them.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"

class DevourMaterialListView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    struct Food {
        PackItem thing;
        std::int32_t request{};  // what the request names it by
    };
    void setData(const FoodWanted& wanted);
    void addStones();
    void fill(Node& row, std::size_t index);
    void press(CheckBox& box, std::size_t index);
    void choose(CheckBox& box, std::size_t index);
    void confirm(CheckBox& box, std::size_t index);
    void showSum();
    bool isChosen(std::size_t index) const { return std::ranges::count(chosen_, index) > 0; }
    bool isFull() const;
    void finish(const std::vector<std::int32_t>& chosen);

    FoodWanted wanted_;
    std::vector<Food> foods_;
    std::vector<std::size_t> chosen_;  // in the order of choosing
};
