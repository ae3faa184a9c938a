#pragma once
// The fruit trees of one place in the line-up, step by step.
#include "game/manager/view.hpp"
#include "game/screens/orchard.hpp"
#include "game/widgets/page_button.hpp"
#include "message/rules/orchard.hpp"

class FruitPageView : public BaseView {
public:
    void init() override;

private:
    void setFidx(const Orchard& orchard);
    bool openPage(int page);
    void setData(const FruitInfoReply& reply);
    void composeCallback(const GrowFruitReply& reply);
    void showFigures(std::int64_t gift, std::int32_t percent);
    void fill(Node& row, std::int32_t step);
    void showHole(Node& place, const FruitRow& fruit);
    FruitState stateOf(const FruitRow& fruit) const;
    std::size_t growingStep() const;
    void follow();

    PageButton tabs_;
    std::int32_t place_{}, page_{}, shown_{};  // the tree that is wanted, and the one that is there
    bool turned_{};                            // to another tree, whose answer hasn't come yet
    std::map<std::int32_t, std::int32_t> fruitMap_;
};
