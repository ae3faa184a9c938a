#pragma once
// Lies over the main scene: words that run across its top, and a red bag that floats about.
#include <deque>

#include "game/manager/view.hpp"
#include "message/chat.hpp"

class HornTipsView : public BaseView {
public:
    void init() override;

private:
    struct Call {
        std::string name, words;
    };
    void setData(std::int32_t type, const Call& call);
    void showNext();

    void floatRedBag();
    void showRedBag(bool pops);
    void grab();

    std::deque<Call> data, sysData;  // of players, and of the server, which goes first
    bool isRun{};
    bool allowed_{true};
    bool arriving_{};  // the red bag is on its way home
    Point home_;
};
