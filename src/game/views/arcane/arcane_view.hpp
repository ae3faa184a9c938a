#pragma once
// The arcane trees, one at a time: six lights in the branches, and strings of small ones along the ways between them.
#include "game/cache/arcane_cache.hpp"
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"

class ArcaneView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void hangLights();
    void choose(int tree);
    void setData(const ArcaneChanged& change);
    void showTree();
    void showConditions(const ArcaneTreeRow& tree);
    void showNode(int place, const ArcaneNodeRow& node);
    void showWays(const ArcaneTreeRow& tree);
    void askReset();

    PageButton tabs_;
    int wanted_{1}, page_{};                    // the tree that was asked for, and the one that is seen; 0: none yet
    std::vector<std::vector<Ref<Node>>> ways_;  // their small lights
};
