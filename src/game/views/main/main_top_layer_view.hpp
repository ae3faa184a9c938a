#pragma once
// The page bar: stays while the pages of the main scene come and go. It also carries the notice that runs across the
// screen, and the chat button.
#include <optional>
#include <set>

#include "game/common/main_events.hpp"
#include "game/manager/view.hpp"
#include "game/views/main/marquee.hpp"
#include "game/widgets/page_button.hpp"

class MainTopLayerView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseHandler() override;

private:
    void wirePages();
    void hearWishes();
    bool turnTo(int page, bool byTouch);
    void setPageButtonIndex(int page);
    void floatChat();
    void showWhatFloats();

    PageButton pages_;
    int pageindex_{};  // the page last turned to; 0: none
    double campaignSince_{};
    std::optional<Marquee> marquee_;
    Ref<> btnChat_;
    bool hasNotice_{}, hasChat_{};       // this page
    std::set<std::string_view> covers_;  // screens that lie over the page
};
