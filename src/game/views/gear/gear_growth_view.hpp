#pragma once
// Where equipment grows: one worn piece on the anvil, with two pages for its kind. Gear is strengthened and refined,
// spirit gear refined and broken through.
#include <array>

#include "game/manager/view.hpp"
#include "game/screens/gear.hpp"
#include "game/views/gear/forge.hpp"
#include "game/widgets/page_button.hpp"

class GrowthPage;

class StrengthenView : public BaseView {
public:
    StrengthenView();
    ~StrengthenView() override;
    void init() override;
    void onCloseHandler() override;
    void updateUi() override;
    std::any asSeen() const override;

    // --- for its pages ---
    std::shared_ptr<PackItem> piece() const;  // as the store has it; none when it was taken off
    Forge& forge() { return forge_; }

private:
    void setData(const GrowingItem& growing);
    bool openPage(int number);
    bool isClosed(int number) const;
    void leaf(int way);
    bool visits(const PackItem& piece) const;
    void endShows();
    void showPiece(const PackItem& piece);
    void showGifts();
    void takeBack();
    const char* refusal(const PackItem& piece) const;  // why it cannot grow this way: a text, or none
    GrowthPage& page() const;

    WornPlace place_;
    bool isSpirit_{};
    int page_{1};
    PageButton tabs_;
    Forge forge_;
    std::array<std::unique_ptr<GrowthPage>, 4> pages_;  // of gear, then of spirit gear
};
