#pragma once
// Leads the player, in four ways:
//   the chain        the first evenings, step by step; the server keeps how far he is
//   triggered guides a few steps that a feature prepares, and that screens, events and replies begin and end
//   plots            stories that are told once: on entering a chapter, around a battle, at a level
//   function opening what a new level has opened, and the gate of what it has not
// It may lose anything, a control, the line, its own place, and the player still plays on: see `giveUp`.
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "game/base/features.hpp"
#include "game/base/view_name.hpp"
#include "platform/geometry.hpp"
#include "platform/value.hpp"

class BaseView;
struct GuideRow;

enum class plot_condition { chapter = 1, fight_start, fight_end, role_level };

// Where on the screen a step points: the screen's own answer, for something that it places itself. COPY takes it and
// answers at once, others may answer later.
struct GuidePlace {
    int index{};
    std::function<void(Point)> callFunc;
};
// A step for GUIDE_VIEW to show.
struct GuideEntry {
    std::int32_t id{};
    std::optional<Point> pos{};           // where the finger points, in place of the step's own
    std::function<void()> endPlotCall{};  // what waits for the end of its lines
    bool holds{true};                     // nothing else can be touched
};

struct GuideWaits {};  // to GUIDE_VIEW: it is not known yet where to point

// A story for DIALOG_VIEW to tell.
struct PlotEntry {
    std::int32_t plot{}, condition{};
    std::function<void()> onDone{};
};

class GuideMgr : public Feature {
public:
    GuideMgr();

    // --- the chain ---
    void initGuideId(int position);  // that the server has kept
    bool isGuide() const;
    void startGuide();  // shows the current step
    // Something happened that a step may have waited for; of the page bar, on which page.
    void continueGuide__(std::string_view event, int page = 0);
    void stageWon(std::int32_t stage);
    void wasDone(std::string_view event);  // the server says that it happened already
    void checkGuideEnd();                  // a step that pointed at nothing is over, unless it waits for something
    void killGuide();

    // --- triggered guides ---
    void setGuideId(int step) { newGuideId_ = step; }  // 0: none
    int newGuideId() const { return newGuideId_; }
    void triggerGuide(std::string_view name, BaseView* view = nullptr);
    void completeGuide(std::string_view what, bool fromCreate = false) { complete(std::string(what), fromCreate); }
    void completeGuide(int event) { complete(event, false); }
    void removeNewGuide();

    // --- when a step leads nowhere ---
    void skip(std::int32_t step);      // what it leads to is open already
    void giveUp(std::int32_t step);    // the player has tried, and nothing came of it
    void findBack(std::int32_t step);  // what it points at is out of reach

    // --- plots ---
    void checkPlot(plot_condition kind, int value, const std::function<void()>& then);
    void startFightPlot(const GuideEntry& plot);  // a step's lines, over whatever is on the screen

    // --- function opening ---
    void openFunc();
    // The level at which the function of a screen opens, while it is still closed; 0: it is open.
    int opensAtLevel(const ViewName& name) const;

private:
    bool isOver() const;
    void moveOn(const GuideRow& left);
    bool leaveLesson(std::int32_t step);
    void goTo(std::int32_t step);
    void enter(const GuideEntry& entry);
    const GuideRow* armedStep() const;
    void enterArmed(std::optional<Point> at);
    void complete(const Value& what, bool fromCreate);
    void collectPlots();
    std::int32_t takePlot(plot_condition kind, std::int32_t value);

    std::int32_t guideId_, lastGuideId_;  // now, and at the last login
    std::int32_t lostAt_{};               // where it had to find back last
    bool holds_{true};
    std::int32_t newGuideId_{};
    bool tells_{};                // lines that somebody waits for
    std::function<void()> then_;  // the chain waits for their end
    std::optional<std::map<plot_condition, std::map<std::int32_t, std::int32_t>>> dialog_;  // by their conditions
};

namespace mgr {
GuideMgr& Guide();
}
