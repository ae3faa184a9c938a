// A pot with eight fields around it. A pointer says how many times the diamonds come back.
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/cornucopia.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/cornucopia.hpp"

namespace {

ACTIVITY(3015, {view::ACTIVITYCORNUCOPIA})

std::string timesOf(const PotField& field) { return toText(field.hundredths / 100.0); }

class CornucopiaView : public ActivityPage {
public:
    void init() override {
        open("CornucopiaView");
        int degrees = 0;
        // The nodes are named by their angle, field_0, field_45 and so on to field_315, in the
        // order of the table. The pointer relies on the same order in turn().
        for (const PotField& field : fields_) {
            find(text("field_", degrees))->find<Label>("times")->setText("×" + timesOf(field));
            degrees += 45;
        }
        int number = 0;
        for (const PotStep& step : steps_) {
            Node* place = find(text("step_", ++number));
            place->find<Label>("needed")->setText(uiText("ACT_C_RECHARGE", {yuan(step.recharge)}));
            place->find<Label>("cost")->setText(toText(step.price));
        }
        find("play")->onTap([this] { next(); });
        find("recharge")->onTap(G_GoReCharge);
        // Opening the page, a recharge and a countdown all work on the same step states, which
        // come as one list and replace the old one.
        hear<CornucopiaReply>([this](const auto& reply) {
            lasts(reply.remainTime);
            showSteps(reply.stateIndexs);
        });
        hear(&CornucopiaView::turn);
        // A recharge can unlock a step, and the states are known to the server, so they are asked
        // for again.
        onRecharge([] { request(CornucopiaAsk{}); });
        ask(CornucopiaAsk{});
    }

private:
    // Degrees from one field to the next. It has to agree with the step used for the node names in
    // init: eight fields of 45 make a full circle.
    static constexpr float aField = 45;

    // A step beyond the end of the list counts as not played, so an empty or short list is no
    // special case.
    bool isPlayed(std::size_t step) const { return step < states_.size() && states_[step] == CornucopiaReply::played; }
    // Finds the first step not yet played. With three steps, of which two are played, it gives 2;
    // with all three played it also gives 2, and isPlayed on the result tells the two cases apart.
    // The table needs at least one step, as callers use the result as an index.
    std::size_t current() const {  // the last one, when all are played
        std::size_t step = 0;
        while (step + 1 < steps_.size() && isPlayed(step)) ++step;
        return step;
    }

    void showSteps(const std::vector<std::int32_t>& states) {
        states_ = states;
        const std::size_t now = current();
        const bool isOver = isPlayed(now);
        for (std::size_t step = 0; step < steps_.size(); ++step) {
            // Nodes are numbered from 1, steps from 0.
            Node* place = find(text("step_", step + 1));
            place->find("played")->setVisible(isPlayed(step));
            place->find("chosen")->setVisible(step == now && !isOver);
        }
        std::int64_t most = 0;
        for (const PotField& field : fields_) most = std::max<std::int64_t>(most, field.hundredths);
        // Multiplying before dividing keeps the fraction: a price of 500 at 250 hundredths gives
        // 1250, while 250 / 100 first would leave 2 and give 1000.
        find<Label>("most")->setText(toText(steps_[now].price * most / 100));
        find<Label>("price")->setText(toText(steps_[now].price));
        find<Label>("notice")->setText(isOver ? uiText("ACT_C_DESC6") : isReady() ? uiText("ACT_C_DESC5") : locked());
        find<Button>("play")->setEnabled(!isOver);
    }
    bool isReady() const { return current() < states_.size() && states_[current()] == CornucopiaReply::ready; }
    std::string locked() const { return uiText("ACT_C_DESC4", {yuan(steps_[current()].recharge)}); }

    // Does nothing until the first states have come. The pointer does not move here; it starts
    // when the reply to the request reaches turn().
    void next() const {
        if (states_.empty()) return;
        if (!isReady()) return G_TipsOfstr(locked());
        if (G_BuyAnything(money::diamonds, steps_[current()].price)) request(CornucopiaPlayAsk{});
    }

    // Turns the pointer to the field the server chose. Index 3 means 135 degrees, reached after
    // four full rounds at 1575.
    void turn(const CornucopiaPlayReply& reply) {
        constexpr float seconds = 3, rounds = 4 * 360;
        const float goal = aField * static_cast<float>(reply.rangeIndex % std::ssize(fields_));
        Node* pointer = find("pointer");
        // Starting from 0 gives each turn the full four rounds; from the last resting place the
        // way would differ each time.
        pointer->setRotation(0);
        pointer->run(action::rotateTo(seconds, rounds + goal, action::sineOut));
        mgr::Sound().playChoujiang();
        // Waits a little longer than the turn, then sets the plain angle without the rounds, so
        // the pointer rests on the field even if the action was not quite done. The new states and
        // the diamonds are held back until now, so as not to tell the result early. The reply is
        // copied, as this runs long after the handler has returned.
        watch(seconds + 0.3F, [this, goal, reply] {
            find("pointer")->stopActions();
            find("pointer")->setRotation(goal);
            showSteps(reply.stateIndexs);
            received(inDiamonds(reply.diamond));
        });
    }

    const std::vector<PotField> fields_ = potFields();
    const std::vector<PotStep> steps_ = potSteps();
    // One state for each step, by index; empty until the first reply.
    std::vector<std::int32_t> states_;
};

}  // namespace

VIEW(ACTIVITYCORNUCOPIA, CornucopiaView)
