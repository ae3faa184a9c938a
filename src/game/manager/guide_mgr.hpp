#pragma once
// Leads new players. So far it lets everything pass; the gate of functions that open later works.
#include <functional>
#include <optional>
#include <string>
#include <string_view>

#include "game/base/features.hpp"
#include "game/base/view_names.hpp"
#include "platform/geometry.hpp"

class BaseView;

enum class plot_condition { chapter = 1, fight_start, fight_end, role_level };

// Where on the screen a step points: the screen's own answer, for something that it places itself. Screens take it.
struct GuidePlace {
    int index{};
    std::function<void(Point)> callFunc;
};
// A step for GUIDE_VIEW to show.
struct GuideEntry {
    std::int32_t id{};
    std::optional<Point> pos{};           // where the finger points, in place of the step's own
    std::function<void()> endPlotCall{};  // what waits for the end of its lines
};

class GuideMgr : public Feature {
public:
    // The level at which the function of a screen opens, while it is still closed; 0: it is open.
    int opensAtLevel(const ViewName& name) const;

    void initGuideId(int) {}
    void startGuide() {}
    void setGuideId(int) {}                             // the step that a screen can trigger next
    void continueGuide__(std::string_view, int = 0) {}  // the player did what a step of this list waits for
    void openFunc() {}
    bool isGuide() const { return false; }
    void completeGuide(std::string_view, bool = false) {}
    void completeGuide(int) {}
    void triggerGuide(std::string_view, BaseView&) {}
    void checkPlot(plot_condition, int, const std::function<void()>& then) {
        if (then) then();
    }
    void startFightPlot(const GuideEntry& plot);  // a step's lines, over whatever is on the screen
    void checkGuideEnd() {}                       // a step that pointed at nothing is over
};

namespace mgr {
GuideMgr& Guide();
}
