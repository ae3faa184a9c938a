#pragma once
// How a material is made, down to those that are found in stages, and the way there.
#include "game/manager/view.hpp"
#include "game/screens/awakening.hpp"
#include "game/widgets/way_rows.hpp"
#include "message/rules/awakening.hpp"

class JuXinCaiLiaoLastGo : public BaseView {
public:
    void init() override;
    void updateUi() override;         // amounts and price
    void onCloseSelfView() override;  // one step back, or away
    std::any asSeen() const override { return MaterialChain{path_}; }

private:
    void setData(const MaterialToMake& root);
    void setinfo(const MaterialChain& chain);

    // --- the material that is shown is the last of the path ---
    void show();
    void showPath();
    void showParts();
    void showWays();
    void showCell(Node& slot, const ItemEntry& material, std::function<void()> tap);
    std::int64_t needed(std::size_t step) const;  // for one of the material before it
    bool isThere(std::size_t step) const;

    void compose(std::int32_t way);
    void composeCallBack(const MakeMaterialReply& reply);
    void flyTogether();
    void stepBack();
    void finish();

    std::vector<ItemId> path_;
    WayRows ways_;
};
