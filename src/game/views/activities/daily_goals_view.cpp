// The goal of the day: five targets on the way to it.
#include "game/screens/daily_goals.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/daily_goals.hpp"
#include "message/tables.hpp"
#include "platform/tones.hpp"

namespace {

ACTIVITY(1034, {view::EVERY_DAY_VIEW, dotFor<property_index::RED_EVERY_DAY>})

class ActiveEverydayView : public ActivityPage {
public:
    void init() override {
        open("ActiveEverydayView");
        hear(&ActiveEverydayView::setData);
        // Claiming changes neither the goal nor the count, so the heading stays and just the steps
        // are drawn again.
        hear<DailyGoalClaimReply>([this](const DailyGoalClaimReply& reply) {
            state_.awardStateMap = reply.awardStateMap;
            showSteps();
        });
        ask(DailyGoalAsk{});
    }

private:
    // Kinds are numbered from 101, and this is taken off to get an index into the signs. Kind 104
    // differs in the word that follows the count.
    static constexpr std::int32_t firstKind = 101, stars = 104;

    void setData(const DailyGoalReply& reply) {
        lasts(reply.remainTime, [] { request(DailyGoalAsk{}); });
        state_ = reply;
        showGoal();
        showSteps();
    }

    void showGoal() {
        static constexpr std::string_view signs[] = {"crossed-swords", "treasure-map", "imprisoned", "stone-tower",
                                                     "black-flag",     "open-chest",   "drum"};
        // Kind 103 gives index 2, the third sign and the texts ending in 3. A kind outside the
        // list, below or above, falls back to the first, so neither the array nor the texts are
        // asked for something they lack.
        const std::int32_t told = state_.actType - firstKind;
        const std::int32_t kind = told >= 0 && told < std::ssize(signs) ? told : 0;
        // Texts are numbered from 1, the signs from 0.
        const auto words = [kind](std::string_view about) { return uiText(text(about, kind + 1)); };
        find<Image>("sign")->setPicture(text("sign:", signs[kind], "?size=92"));
        find<Label>("goal")->setText(uiText("COLLECT_25", {words("EVERY_DAY_NAME_")}));
        find<RichText>("done")->setRuns({{.text = words("EVERY_DAY_TYPE_") + " ", .color = tone::plain, .size = 20},
                                         {.text = toText(state_.count), .color = tone::good, .size = 20},
                                         {.text = " " + uiText(state_.actType == stars ? "COLLECT_27" : "COLLECT_26"),
                                          .color = tone::plain,
                                          .size = 20}});
    }

    // Draws the targets, the bar and the rows in one pass. The steps of a kind must stand in
    // rising order in the table, because the last one seen is taken as the full length of the bar.
    void showSteps() {
        std::vector<RewardRow> rows;
        // Starts at 1 and not 0, so the division for the bar holds even if no step belongs to
        // today's kind.
        std::int64_t last = 1;
        int number = 0;
        for (const DailyGoalRow& step : steps_) {
            // The table holds the steps of other kinds too; they must be skipped before number
            // goes up, or the targets would be misplaced.
            if (step.type != state_.actType) continue;
            const bool isReached = step.cons <= state_.count;
            // Comes before the row may be skipped, so a step without a gift still has its target
            // on the bar. The call also stores what this step needs in last.
            showTarget(++number, last = step.cons, isReached);
            // A state of 0 matters just for a reached step. One not yet reached is listed whatever
            // its state, and waits.
            const std::int32_t state = valueOf(state_.awardStateMap, step.id);
            if (isReached && state == 0) continue;  // it gives nothing
            rows.push_back({.caption = step.desc,
                            .items = step.awards,
                            .state = !isReached                       ? RewardRow::waits
                                     : state == DailyGoalReply::taken ? RewardRow::taken
                                                                      : RewardRow::ready,
                            .take = [id = step.id] { request(DailyGoalClaimAsk{id}); }});
        }
        // With a count of 30 and a last target of 50 the bar stands at 60 percent. The casts come
        // before the division, which would otherwise drop the fraction.
        find<ProgressBar>("bar")->setPercent(100 * static_cast<float>(state_.count) / static_cast<float>(last));
        showRows(std::move(rows));
    }

    // Hit, there is an arrow in it.
    void showTarget(int number, std::int64_t needs, bool isHit) {
        // The five targets are named target_20 to target_100, so the third step finds target_60.
        Node* target = find(text("target_", 20 * number));  // by its place on the bar
        target->find<Image>("target")->setPicture(isHit ? "sign:target-arrows?size=54&color=star"
                                                        : "sign:archery-target?size=50");
        target->find<Label>("needs")->setText(toText(needs));
    }

    Table<DailyGoalRow> steps_;
    DailyGoalReply state_;
};

}  // namespace

VIEW(EVERY_DAY_VIEW, ActiveEverydayView)
