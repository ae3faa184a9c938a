#pragma once
// Where the player is outside battles: seven layers, the pages, and the bars around them.
#include <array>

#include "game/manager/scene.hpp"
#include "platform/timers.hpp"

class MainScene : public BaseScene {
public:
    static constexpr int layers = 7;

    void loading(const std::function<void()>& done) override;
    void addView(std::shared_ptr<BaseView> view, int layer = 0) override;
    BaseView* addLoading(bool quiet) override;
    BaseView* changeView(int page, const ViewName* name = nullptr) override;
    void changePageView(int page) override;
    void entered() override;

    Node* getLayer(int index) const;
    BaseView* addGuideView();
    void closeLayer(view_show_type layer);
    void addUi();  // the first page, where none is open

private:
    void buildLayers();
    void showBars(const BaseView& page);
    void showHead();
    void showBar(const ViewName& name, bool shown);

    std::array<Node*, layers> listLayer_{};
    Timer tidying_;  // after a screen that has gone
};
