#pragma once
// What a card gets its experience from: stones, a row for each kind, and other cards where somebody offers them.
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
