#pragma once
// So many of a material are sold for gold.
#include "game/manager/view.hpp"
#include "game/screens/orchard.hpp"

class FruitSellView : public BaseView {
public:
    void init() override;

private:
    void setData(const MaterialForSale& sale);
    void showFirst();  // of what there is, while nobody has said more
    void change(std::int64_t by);
    void sellSucc();

    PackItem item_;
    std::int64_t num_{1}, cost_{};
};
