#pragma once
// What the next levels of a place will ask for.
#include "game/manager/view.hpp"
#include "game/screens/awakening.hpp"

class JuXinCaiLiaoPreSee : public BaseView {
public:
    void init() override;
    void updateUi() override;  // how much of it there is

private:
    void setData(const AwakeningLevel& first);
    void showMaterial(Node& place, const ItemEntry& material);

    std::vector<std::pair<Ref<Node>, ItemEntry>> materials_;
};
