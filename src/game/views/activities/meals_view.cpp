// Three meals a day: on the table, or still in the pot.
#include "game/common/show_effect.hpp"
#include "game/screens/meals.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/countdown.hpp"
#include "message/meals.hpp"

namespace {

// Shows the day's meals, which of them is current and how long that lasts, and lets the player
// eat. The server decides whether a meal is served: MealReply feeds both the texts and the table.
// Eating plays a short animation and asks for the state again; eating_ keeps the answer from
// clearing the table too soon.
ACTIVITY(1002, {view::EATCHICKEN, countOf<property_index::REAND_CHIJI>})

class EatChickenView : public ActivityPage {
public:
    void init() override {
        open("EatChickenView");
        for (const MealRow& meal : menu_) find(text("pot_", meal.id))->find<Label>("time")->setText(meal.served());
        find("eat")->onTap([] { mgr::NetMgr().send(EatAsk{}); });
        hear(&EatChickenView::setTimeData);
        hear(&EatChickenView::setAwardData);
        ask(askForMeal);
    }

private:
    static constexpr const char* food = "404822";
    enum Food : std::size_t { served, eaten, plate, pot };

    static void askForMeal() { mgr::NetMgr().send(MealAsk{}); }

    void setTimeData(const MealReply& reply) {
        // The member serves layTable, which may run later from play(); the local copy is what the
        // countdown text captures, so its wording matches this reply.
        const bool isServed = isServed_ = reply.isGet == 1;
        showState(isServed, reply.timeTips);
        if (!eating_) layTable();
        // At zero the page asks again, and the next reply starts the following countdown.
        countDown(*find<Label>("left"),
                  {.seconds = reply.lastTime, .over = askForMeal, .write = [isServed](auto seconds) {
                       return uiText(isServed ? "EATCHICKEN_NOW" : "EATCHICKEN_LATER",
                                     {formatNumberToTimeString(seconds)});
                   }});
    }
    void setAwardData(const EatReply& reply) {
        showState(reply.isGet == 1, reply.timeTips);
        play();
        askForMeal();
    }

    void showState(bool isServed, const std::string& time) {
        auto* button = find<Button>("eat");
        button->setEnabled(isServed);
        button->setTitle(uiText(isServed ? "HSUI_DESC9" : "HSUI_DESC10"));
        bool isOnMenu = false;
        for (const MealRow& meal : menu_) {
            // The server's time is compared as text with the menu. If nothing matches, no row
            // lights up and the time itself is told below.
            const bool isNext = meal.served() == time;
            find<Image>(text("pot_", meal.id))->setPicture(isNext ? "theme:row-on" : "theme:row");
            isOnMenu = isOnMenu || isNext;
        }
        tell(isOnMenu ? "" : time);  // the server may serve at other times
    }

    // --- the table ---

    void layTable() {
        constexpr float plateSize = 0.4F, below = 90;
        Node& table = *find("table");
        table.removeChildren();
        // Both cases share one armature: the pot alone while waiting, or the served animation plus
        // a small plate set lower.
        showEffect(table, food, isServed_ ? served : pot);
        if (!isServed_) return;
        Armature* bowl = showEffect(table, food, plate);
        bowl->setScale(plateSize);
        bowl->setPosition(bowl->position() - Point{0, below});
    }
    void play() {
        constexpr double seconds = 1.5;
        Node& table = *find("table");
        table.removeChildren();
        showEffect(table, food, eaten);
        // For 1.5 seconds setTimeData leaves the table alone. Otherwise the reply to the request
        // sent right after play() would wipe out the eating animation. When the time is up,
        // layTable uses the newest isServed_.
        eating_ = true;
        after(seconds, [this] {
            eating_ = false;
            layTable();
        });
    }

    bool isServed_{}, eating_{};
    Table<MealRow> menu_;
};

}  // namespace

VIEW(EATCHICKEN, EatChickenView)
