#pragma once
// The two pages of a craft, and the bar that leads from one to the other: what nobody needs is melted, and what has
// grown is taken back.
#include "game/manager/view.hpp"
#include "game/screens/workshop.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/page_button.hpp"

class FenjieTopView : public BaseView {
public:
    void init() override;
    void onCloseHandler() override;

private:
    enum Page { melting = 1, rebirth };

    void setCraft(const CraftPage& craft);
    void setRebirth(const Rebirth& thing);
    void show(craft::Kind kind, Page page);
    bool openPage(int page);

    PageButton tabs_;
    craft::Kind kind_{craft::cards};
    std::int32_t thing_{};  // the slot of what is to be taken back
};
