/*
 * Declares the bag's screen, which keeps a list of items and a count of new ones for each of seven
 * tabs and shows one list at a time.
 */
#pragma once
// The bag.
#include <array>

#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/shared.hpp"
#include "game/widgets/page_button.hpp"
#include "message/item.hpp"

class PackView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void onCloseHandler() override;
    std::any asSeen() const override { return NextStep{tab_}; }

    void selectpage(const NextStep& step) { tabs_.initClick(step.page); }

private:
    static constexpr std::size_t tabCount = 7;

    void packSort();
    void add(int tab, const std::shared_ptr<PackItem>& item);
    void initAllPanle(int tab, bool keepOffset);
    void refresh();
    void passTime();
    void openAtlas();
    // tab_ has to lie between 1 and 7: 7 reads lists_[6], and 0 would index outside the array.
    const PackItems& shown() const { return lists_[static_cast<std::size_t>(tab_ - 1)]; }

    TableView* table_{};
    PageButton tabs_;
    int tab_{1};
    std::array<PackItems, tabCount> lists_;
    std::array<int, tabCount> newCounts_{};
};
