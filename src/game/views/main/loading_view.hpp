#pragma once
// Covers the screen while the client waits.
#include "game/common/loading.hpp"
#include "game/manager/view.hpp"

class LoadingView : public BaseView {
public:
    void init() override;

private:
    void show(const LoadingStyle& style);
    void loadEnd(const LoadingEnd& end);
    void finish(std::function<void()> then);

    bool ready_{};  // it has been seen
    std::function<void()> then_;
};
