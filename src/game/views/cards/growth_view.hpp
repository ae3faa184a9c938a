#pragma once
// The cards of the line-up grow, one at a time: on one page in level, on the other by evolution.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/line_up.hpp"
#include "game/widgets/page_button.hpp"

class CardPage;

class SpirteLvUpView : public BaseView {
public:
    SpirteLvUpView();
    ~SpirteLvUpView() override;
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;
    std::any asSeen() const override { return GrowingItem{card(), page_}; }

    std::shared_ptr<PackItem> card() const;
    // For the time of a show the card stays as it was. `then` runs with the card as it is now.
    void play(float seconds, std::function<void()> then);
    void tellPower();  // its last change, once

private:
    void setData(const GrowingItem& growing);
    bool openPage(int number);
    void leaf(int by);
    void select(std::int32_t index);
    void follow(std::int32_t index);
    void takeBack();
    CardPage& page() const;

    PageButton tabs_;
    std::vector<std::unique_ptr<CardPage>> pages_;
    int page_{1};
    std::int32_t index_{};  // the card's slot in the bag
    PowerChange power_;
    bool playing_{};
};
