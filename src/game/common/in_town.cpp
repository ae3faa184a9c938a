/*
 * Keeps one queue of screens that wait to open by themselves. Every attempt goes through next(),
 * which opens the front one while isFree() allows it; attempts come from add() and takeAlong(),
 * and by timer after the main scene is entered or a view goes. last_ remembers the screen taken
 * last, so that the next one waits until it is closed.
 */
#include "game/common/in_town.hpp"

#include <deque>

#include "game/base/client.hpp"
#include "game/common/main_events.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "game/screens/role.hpp"
#include "platform/engine.hpp"

class Surprises : public Feature {
public:
    Surprises() {
        hear<MainSceneEntered>([this](const auto&) { lookAgain(); });
        hear<ViewGone>([this](const auto&) { lookAgain(); });
    }
    void add(const ViewName& screen, std::any data) {
        // Only the address of the name is kept, so the name must outlive the wait.
        waiting_.push_back({&screen, std::move(data)});
        next();
    }
    void takeAlong(const std::function<void()>& leave) {
        const bool wasSeen = isSeen();
        leave();
        if (!wasSeen || isSeen()) return;
        // A closing view only sets the timer in lookAgain(), so last_ still holds the lost screen
        // with its data. At the front it comes back before the others.
        waiting_.push_front(last_);
        next();
    }

private:
    struct Surprise {
        const ViewName* screen{};
        std::any data;
    };

    void lookAgain() {  // when what follows a battle, or an answer, has opened
        if (!waiting_.empty()) soon_ = engine().realTime().after(0, [this] { next(); });
    }
    void next() {
        while (!waiting_.empty() && isFree()) {
            // Set before the screen opens, so that isSeen() asks about this one from here on. If
            // it isn't open afterwards, the loop goes on to the next.
            last_ = std::move(waiting_.front());
            waiting_.pop_front();
            const Surprise first = last_;  // what opens may bring the next one
            mgr::ViewMgr().showView(*first.screen, first.data);
        }
    }
    bool isSeen() const { return last_.screen && mgr::ViewMgr().isOpen(*last_.screen); }
    bool isFree() const {
        const auto isOpen = [](const ViewName* screen) { return mgr::ViewMgr().isOpen(*screen); };
        constexpr const ViewName* others[] = {&view::LOADING_VIEW, &view::DIALOG_VIEW, &view::LEVEL_UP,
                                              &view::OPEN_FUNC};
        return mgr::SceneMgr().checkCurScene() == scene::MAIN && !isSeen() && std::ranges::none_of(others, isOpen);
    }

    std::deque<Surprise> waiting_;
    Surprise last_;
    Timer soon_;
};

namespace mgr {
::Surprises& Surprises();
}
FEATURE(mgr, Surprises, Surprises)

void whenInTown(const ViewName& screen, std::any data) { mgr::Surprises().add(screen, std::move(data)); }
void withNews(const std::function<void()>& leave) { mgr::Surprises().takeAlong(leave); }
