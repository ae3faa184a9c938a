#pragma once
// Leads new players. So far it lets everything pass; the gate of functions that open later works.
#include <functional>
#include <string>
#include <string_view>

#include "game/base/features.hpp"
#include "game/base/view_names.hpp"

class BaseView;

enum class plot_condition { chapter = 1, fight_start, fight_end, role_level };

class GuideMgr : public Feature {
public:
    // The level at which the function of a screen opens, while it is still closed; 0: it is open.
    int opensAtLevel(const ViewName& name) const;

    void initGuideId(int) {}
    void startGuide() {}
    void setGuideId(int) {}  // the step that a screen can trigger next
    void openFunc() {}
    bool isGuide() const { return false; }
    void completeGuide(std::string_view, bool = false) {}
    void completeGuide(int) {}
    void triggerGuide(std::string_view, BaseView&) {}
    void checkPlot(plot_condition, int, const std::function<void()>& then) {
        if (then) then();
    }
};

namespace mgr {
GuideMgr& Guide();
}
