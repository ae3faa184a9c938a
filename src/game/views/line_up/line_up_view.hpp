#pragma once
// The line-up: the second page of the main scene. Six fighters to leaf through; each with what he wears, what he can
// do, and what could be done for him at once.
#include "game/manager/view.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/shared.hpp"
#include "game/views/line_up/strengthen_all.hpp"
#include "message/cards.hpp"

class FormationView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // from the stores, where anything may have changed
    std::any asSeen() const override { return LineUpSlot{slot()}; }

private:
    void slideIn();
    void hearNews();
    void showSlot(const LineUpSlot& wish);
    void goOn(const NextStep& step);

    // --- who is shown ---
    std::shared_ptr<PackItem> card() const;
    std::int32_t slot() const;
    int pageOf(std::int32_t slot) const;  // 0: nobody stands there
    void showPages();
    void turnTo(int page);
    void select(int page);
    void touchHead(int slot);

    // --- what is shown of him: formation_view_fighter.cpp ---
    void showCard();
    void showRaise();
    void showGear();
    void showMarks();  // that something waits behind the buttons
    void showTitles();

    // --- what can be done for him: formation_view_growth.cpp ---
    void touchGear(std::int32_t part);
    void wearBest();
    void learnAll();
    void awaken();
    void showMasters(bool shown);
    void openMasters(int page);
    void showTalents(const WearReply& worn);

    static constexpr const char* light = "404803";
    static constexpr std::size_t lightPasses = 1;  // its animation

    PackItems cards_;                                       // by their places
    int page_{1};                                           // from 1
    std::vector<std::pair<ItemId, std::int64_t>> figures_;  // whose pages there are, and at which stage
    CardDetail detail_;                                     // of the card that is shown, once it has come
    StrengthenAll strengthening_;
    bool woreSpirit_{};      // the player has looked for spirit gear last
    bool gearChanged_{};     // by the push that is on its way
    std::int32_t placed_{};  // the place that a card has just come to
    std::int64_t toMaster_{};
};
