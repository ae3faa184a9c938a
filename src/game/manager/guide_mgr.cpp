/*
 * Keeps two independent places in one table of steps, guideId_ for the chain and newGuideId_ for a
 * triggered guide, and puts both on the same GUIDE_VIEW through enter. Events, victories and
 * skipped steps move the chain on by way of moveOn, a lesson that is given up by way of
 * leaveLesson; goTo then records the new place and startGuide shows it. Lines told by
 * startFightPlot use that view too, so tells_ makes startGuide put itself off into then_ until
 * they end. Plots need initGuideId first, because it fills dialog_.
 */
#include "game/manager/guide_mgr.hpp"

#include "game/base/debug.hpp"
#include "game/cache/campaign_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/guide.hpp"
#include "game/utils/user_default.hpp"
#include "message/guide.hpp"

FEATURE(mgr, Guide, GuideMgr)

namespace {

constexpr std::int32_t firstStep = 1001;
constexpr std::int32_t firstUnkept = 2000;  // from here on, steps only lead back into the chain
// Bounds lessonFrom, which would never end if the `next` entries ran in a circle without meeting
// the beginning of a lesson.
constexpr std::size_t longestChain = 1000;

const GuideRow* rowOf(std::int32_t step) { return conf::guide().getGuideById(step); }

void keep(std::int32_t step) {
    if (vars().is_keep_guide) mgr::NetMgr().send(GuideSaveAsk{step});
}

const GuideRow* after(const GuideRow& row) { return rowOf(row.next.value_or(row.id + 1)); }

// A lesson begins where a new start would begin it, too.
bool beginsLesson(const GuideRow& row) { return row.start == row.id; }

// What is left of a lesson, this step first.
std::vector<const GuideRow*> lessonFrom(std::int32_t step) {
    std::vector<const GuideRow*> steps;
    for (const GuideRow* row = rowOf(step); row && steps.size() < longestChain; row = after(*row)) {
        // The first step is exempt, or a lesson entered at its own beginning would come out empty
        // and leaveLesson would end the whole chain.
        if (!steps.empty() && beginsLesson(*row)) break;
        steps.push_back(row);
    }
    return steps;
}

bool isInMainScene() { return mgr::SceneMgr().checkCurScene() == scene::MAIN; }
void closeOverlay() { mgr::ViewMgr().closeOpen({view::GUIDE_VIEW}); }

}  // namespace

GuideMgr::GuideMgr() : guideId_(firstStep), lastGuideId_(firstStep) {
    mgr::NetMgr().add<GuideSaveReply>({}, [](int, const GuideSaveReply&) {});
}

// --- the chain ---

void GuideMgr::initGuideId(int position) {
    if (inReview()) vars().no_guide = true;
    holds_ = true;
    lostAt_ = 0;
    if (position == 0) position = firstStep;
    lastGuideId_ = position;
    // The lesson starts over while lastGuideId_ keeps the exact place. If step 1005 has start
    // 1003, guideId_ becomes 1003 and lastGuideId_ 1005, so moveOn passes over a `once` step 1004
    // but still shows 1005.
    if (position == guideFinished) guideId_ = guideFinished;
    else if (const GuideRow* row = rowOf(position)) guideId_ = row->start;
    // Done for the first login only, since collecting again could bring back plots that takePlot
    // has already handed out.
    if (!dialog_) collectPlots();
}

bool GuideMgr::isGuide() const { return guideId_ != guideFinished; }
bool GuideMgr::isOver() const { return vars().no_guide || !isGuide(); }

void GuideMgr::startGuide() {
    if (isOver()) return;
    // The deferred call reads guideId_ when it runs, so it shows the step that is current by then.
    if (tells_ && mgr::ViewMgr().get(view::GUIDE_VIEW)) return void(then_ = [this] { startGuide(); });
    GuideEntry entry{.id = guideId_, .holds = holds_};
    const GuideRow* row = rowOf(guideId_);
    // The callback holds a reference to the local entry, so this relies on COPY answering before
    // startGuide returns. Without an answer pos stays empty and the step's own place counts.
    if (BaseView* map = row && row->real_pos ? mgr::ViewMgr().get(view::COPY) : nullptr)
        map->setData(GuidePlace{row->real_pos, [&entry](Point stage) { entry.pos = stage; }});
    enter(entry);
}

// Of the chain or a triggered guide: the step entered last is the one shown.
void GuideMgr::enter(const GuideEntry& entry) {
    if (!isInMainScene()) return;
    // The step replaces whatever lines the view was telling; if this stayed true, startGuide would
    // go on putting itself off.
    tells_ = false;
    mgr::ViewMgr().showView(view::GUIDE_VIEW, entry);
}

void GuideMgr::continueGuide__(std::string_view event, int page) {
    const GuideRow* left = isOver() ? nullptr : rowOf(guideId_);
    // Only the current step is compared. Page 2 of an event "page" has to match "page_2", while
    // page 0 means the bare name.
    if (left && left->guideIds == (page ? text(event, "_", page) : std::string(event))) moveOn(*left);
}

// A later stage counts, too: the answer to a victory may have been lost with the line.
void GuideMgr::stageWon(std::int32_t stage) {
    if (isOver()) return;
    // Several steps may fall to one victory: with stage 5 won, steps waiting for 3 and then 5 are
    // both left, and one waiting for 6 stays.
    for (const GuideRow* left = rowOf(guideId_); left && left->stage > 0 && left->stage <= stage;
         left = rowOf(guideId_))
        moveOn(*left);
}

// Its own answer was lost with the line: nobody is asked to do it, and perhaps to pay for it, again.
void GuideMgr::wasDone(std::string_view event) {
    if (isOver()) return;
    // The event may belong to a later step of the lesson, so all that remains of it is searched,
    // not just the current step.
    const auto lesson = lessonFrom(guideId_);
    if (std::ranges::none_of(lesson, [=](const GuideRow* step) { return step->guideIds == event; })) return;
    if (leaveLesson(guideId_)) startGuide();
}

// False: it was the last one.
bool GuideMgr::leaveLesson(std::int32_t step) {
    const auto lesson = lessonFrom(step);
    const GuideRow* next = lesson.empty() ? nullptr : after(*lesson.back());
    if (next) goTo(next->id);
    else killGuide();
    return next != nullptr;
}

void GuideMgr::moveOn(const GuideRow& left) {
    holds_ = true;
    std::int32_t step = left.id;
    const GuideRow* row = &left;
    // `once` steps are passed over only below the place reached at login; beyond it they are new
    // to the player and are shown.
    const auto isPassedOver = [&] {
        return row->no_multi == GuideRow::never || (row->no_multi == GuideRow::once && step < lastGuideId_);
    };
    do {
        step = row->next.value_or(step + 1);
        row = rowOf(step);
    } while (row && isPassedOver());
    if (!row) return killGuide();
    goTo(step);
    // Has to follow goTo, so that the finished mark is the last thing saved and not the next step.
    // After a step with pause `none` the next one appears at once, but only if the overlay is
    // already open.
    if (left.pause == GuideRow::last) killGuide();
    else if (left.pause == GuideRow::none && mgr::ViewMgr().get(view::GUIDE_VIEW)) startGuide();
}

void GuideMgr::goTo(std::int32_t step) {
    constexpr std::int32_t artifactWakes = 1053;
    guideId_ = step;
    if (step == artifactWakes) cache::Copy().cachecopy = true;
    // Step 1999 would be sent, 2000 not: the server then still holds the last step below the
    // limit, and a new login resumes from there. findBack sets guideId_ without coming here, so
    // going back is not saved either.
    if (step < firstUnkept) keep(step);
}

void GuideMgr::checkGuideEnd() {
    const GuideRow* row = rowOf(guideId_);
    if (!row) return;
    if (row->pause == GuideRow::last) {
        guideId_ = lastGuideId_ = guideFinished;
        keep(guideFinished);
    } else if (row->guideIds.empty() && row->stage == 0) {
        moveOn(*row);
    }
}

void GuideMgr::killGuide() {
    guideId_ = lastGuideId_ = guideFinished;
    // Sent directly, so the limit in goTo cannot hold the finished mark back.
    keep(guideFinished);
    closeOverlay();
}

// --- when a step leads nowhere ---

void GuideMgr::skip(std::int32_t step) {
    // A report about a step that the chain has left meanwhile is ignored.
    const GuideRow* row = step == guideId_ ? rowOf(step) : nullptr;
    if (!row) return;
    moveOn(*row);
    startGuide();
}

// The rest of the lesson is left out, and from now on the guide only points, until the player follows again.
void GuideMgr::giveUp(std::int32_t step) {
    debugprint(text("the guide gives up step ", step));
    if (step == newGuideId_) return removeNewGuide();
    // The view may still show a step that is no longer current in either guide; then only the
    // overlay goes and both places stay.
    if (step != guideId_) return closeOverlay();
    if (!leaveLesson(step)) return;
    // Must precede startGuide, which copies it into the entry. The next moveOn sets it back to
    // true.
    holds_ = false;
    startGuide();
}

// As after a new start. Whoever gets lost there again goes on without it.
void GuideMgr::findBack(std::int32_t step) {
    const GuideRow* row = step == guideId_ ? rowOf(step) : nullptr;
    if (!row || isOver()) return;
    // Lost at 1005 for the first time, the player returns to the lesson's start; lost at 1005
    // again, with no other step in between, he leaves the lesson.
    if (std::exchange(lostAt_, step) == step) return giveUp(step);
    guideId_ = row->start;
    startGuide();
}

// --- triggered guides ---

const GuideRow* GuideMgr::armedStep() const {
    if (newGuideId_ == 0) return nullptr;
    const GuideRow* step = rowOf(newGuideId_);
    if (!step) debugprint(text("there is no guide step ", newGuideId_));
    return step;
}

void GuideMgr::triggerGuide(std::string_view name, BaseView* view) {
    const GuideRow* step = armedStep();
    if (!step || step->trigger_c.empty() || step->trigger_c != name || !isInMainScene()) return;
    if (!view || step->real_pos == 0) return enterArmed({});
    // Shown before the view is asked: if the view answers at once, the waiting state would
    // otherwise cover the step. A later answer makes enterArmed look up the armed step afresh.
    mgr::ViewMgr().showView(view::GUIDE_VIEW, GuideWaits{});
    view->setData(GuidePlace{step->real_pos, [this](Point at) { enterArmed(at); }});
}

void GuideMgr::enterArmed(std::optional<Point> at) {
    const GuideRow* step = armedStep();
    if (!step) return;
    GuideEntry entry{.id = step->id, .pos = at};
    if (!at) entry.endPlotCall = [] { announce(GuideEndPlotCall{}); };
    enter(entry);
    // A step without an ending condition counts as done once entered, and its successor is armed
    // right away; the others stay armed until `complete` sees their event.
    if (!step->complete_c) newGuideId_ = step->next.value_or(0);
}

void GuideMgr::complete(const Value& what, bool fromCreate) {
    const GuideRow* step = armedStep();
    if (!step || !step->complete_c || step->complete_c != what) return;
    if (fromCreate && step->trigger_c == what.text()) return;  // what begins a step does not end it, too
    newGuideId_ = step->next.value_or(0);
    const GuideRow* next = armedStep();
    // Nothing would ever trigger a step without a trigger, so it follows immediately. If it is
    // marked `last`, it is not shown and just ends the guide.
    if (next && next->trigger_c.empty()) {
        if (next->pause == GuideRow::last) removeNewGuide();
        else enter({.id = next->id});
    } else if (step->pause == GuideRow::untilCalled) {
        closeOverlay();
    }
}

void GuideMgr::removeNewGuide() {
    newGuideId_ = 0;
    closeOverlay();
}

// --- plots ---

void GuideMgr::collectPlots() {
    const std::string seen = MyUserDefault::getStringForKey(user_default_keys::PLOT_IDS) + ",";
    dialog_.emplace();
    for (const PlotContextRow& plot : conf::guide().getPlotContext()) {
        const auto kind = static_cast<plot_condition>(plot.type);
        // The commas on both sides keep ids apart: in ",3,12," plot 12 is found but plot 2 is not.
        if (plot.type == PlotContextRow::followUp || seen.find(text(",", plot.id, ",")) != seen.npos) continue;
        // Level plots at or below the present level are left out: at level 10 the one for 10 is
        // dropped and the one for 11 waits.
        if (kind != plot_condition::role_level || cache::Player().getLevel() <= plot.condition)
            (*dialog_)[kind][plot.condition] = plot.id;
    }
}

std::int32_t GuideMgr::takePlot(plot_condition kind, std::int32_t value) {
    if (!dialog_ || mgr::ViewMgr().get(view::DIALOG_VIEW)) return 0;  // one story at a time: this one waits
    // Extracting removes the plot, so a second check with the same value finds nothing and gets 0.
    auto waiting = (*dialog_)[kind].extract(value);
    return waiting ? waiting.mapped() : 0;
}

void GuideMgr::checkPlot(plot_condition kind, int value, const std::function<void()>& then) {
    if (kind == plot_condition::role_level) value = cache::Player().getLevel();
    const std::int32_t plot = takePlot(kind, value);
    // `then` is handed to the dialog if that opens and is called here otherwise, so the caller
    // goes on in either case.
    if (plot && mgr::ViewMgr().showView(view::DIALOG_VIEW, PlotEntry{plot, value, then})) return;
    if (then) then();
}

void GuideMgr::startFightPlot(const GuideEntry& plot) {
    GuideEntry told = plot;
    told.endPlotCall = [this, then = plot.endPlotCall] {
        // Cleared before the waiting startGuide runs, which would otherwise put itself off again.
        tells_ = false;
        if (then) then();
        if (const auto waiting = std::exchange(then_, {})) waiting();
    };
    tells_ = rowOf(plot.id) != nullptr;
    // With no such step, or no view to show it, the end is reported at once, so that whoever waits
    // for the lines is not stuck.
    if (!tells_ || !mgr::ViewMgr().showView(view::GUIDE_VIEW, told)) told.endPlotCall();
}

// --- function opening ---

int GuideMgr::opensAtLevel(const ViewName& name) const { return cache::Player().opensAtLevel(name.key); }

void GuideMgr::openFunc() {
    if (!isInMainScene() || inReview()) return;
    auto& closed = cache::Player().unOpenList;
    for (const OpenFuncRow& row : conf::guide().getOpenFunc()) {
        // The level is tested first because erase already opens the function. At level 12, rows
        // for 10 and 12 are erased and one for 15 stays closed; a name erased earlier gives 0 and
        // is not presented twice.
        if (row.level > cache::Player().getLevel() || closed.erase(row.win_name) == 0) continue;
        const ViewName* screen = findView(row.win_name);
        // While one presentation is on the screen, further functions open without their own.
        const bool presents = screen && mgr::ViewMgr().isBuilt(*screen) && !mgr::ViewMgr().get(view::OPEN_FUNC);
        if (presents && mgr::ViewMgr().showView(view::OPEN_FUNC, row)) removeNewGuide();
    }
}
