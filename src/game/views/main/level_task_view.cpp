// A level to reach in time, and what waits there.
#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/level_task.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/main.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/welcome.hpp"

// Shows the current level task, its gifts and the time left. updateUi() fetches the task anew and
// closes the view when there is none; shown_ remembers the one on display. The button leads to the
// campaign until the level is reached, then asks for the gifts, and the reply closes the view.
class LeveLView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        constexpr ItemId postman = 231004003;
        find("owl")->add<StandingFigure>(postman, PropertyMap(), 200);
        words_ = find("words")->add<SpeechBubble>(290.0F, true);
        find("Button_sure")->onTap([this] { onBtnSure(); });
        hear<SecondPassed>([this](const auto&) { showTime(); });
        redrawOn<PropertyChanged>();
        hear<LevelTaskReply>([this](const auto&) { closeSelfView(); });
        redrawSoon();
    }

    // Back to where it can be found again.
    void onCloseSelfView() override {
        const BaseView* campaign = mgr::ViewMgr().get(view::COPY);
        const Node* entry = campaign ? campaign->seek("Button_task") : nullptr;
        // Without a campaign view, or with its button missing or out of reach, there is nowhere to
        // shrink to, so it closes at once.
        if (!entry || !entry->reachable()) return closeSelfView();
        cover();
        Node* panel = find("panel");
        // moveTo() works in the coordinates of the panel's parent, so the button's place in the
        // world is converted to those.
        const Point home = panel->parent()->toOwn(entry->worldBox().centre());
        // Moving and shrinking run together for 0.3 seconds, and the view closes only after both.
        panel->run(action::sequence(action::spawn(action::moveTo(0.3F, home), action::scaleTo(0.3F, 0)),
                                    action::call([this] { closeSelfView(); })));
    }

private:
    void updateUi() override {
        const LimitLevRow* task = levelTask();
        if (!task) return closeSelfView();
        // Stores the new task and compares the old one in one step. Level, gifts and speech are
        // thus set up once per task and not at each property change. isReached() below relies on
        // shown_ being set here.
        if (std::exchange(shown_, task) != task) {
            find<DigitLabel>("Text_level")->setText(toText(task->quota));
            showRewards(*find("gifts"), task->gifts);
            words_->sayInTurn(uiTexts(isReached() ? "LEVEL_TASK_REACHED" : "LEVEL_TASK_SAYS"), 5);
        }
        // The first text is for a level already reached, the second for one still ahead.
        find<Button>("Button_sure")->setTitle(uiTexts("XIANSHI_TASK_BTN")[isReached() ? 0 : 1].text());
        showIf(!isReached(), *find("left"));  // then it waits for him
        showTime();
    }
    void showTime() {
        const std::int64_t left = cache::Player().getProperty(property_index::ATT_40794);
        // A time below zero is shown as zero.
        find<Label>("Text_time")->setText(formatNumberToTimeString(std::max<std::int64_t>(0, left)));
    }

    // Needs shown_ to be set; updateUi() sets it before asking, and onBtnSure() tests it first.
    bool isReached() const { return cache::Player().getLevel() >= shown_->quota; }

    void onBtnSure() {
        // A tap may come before the first updateUi(), while no task is set.
        if (!shown_) return;
        if (!isReached()) return G_GoToView({"COPY"});
        request(LevelTaskAsk{});
    }

    const LimitLevRow* shown_{};
    SpeechBubble* words_{};
};

VIEW(LEVEL_TASK, LeveLView)
ENTRANCE(LEVEL_TASK, {.isOver = true})
