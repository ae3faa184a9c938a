#pragma once
// What nobody needs goes into the furnace: up to five things side by side, or all of them at once.
#include "game/manager/view.hpp"
#include "game/views/workshop/workshop.hpp"

class FenjieView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    static constexpr int places = 5;

    void setData(const CraftPage& craft);
    void show();
    void showPlace(int place);
    void showMoney();

    void choose(int place);
    void fillUp();
    void askForAll();
    void takeAll(std::int32_t bestQuality);
    void offer(const PackItems& things);
    void settled();
    void askFragments() const;

    std::string own(const char* key) const;  // the text of this craft

    craft::Kind kind_{craft::cards};
    PackItems things_;  // that can go into it, the least first
    Chosen chosen_;
    ItemEntries gains_;  // of what was sent
};
