// The parade: a die is thrown, and the player's figure hops from land to land.
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/parade.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/draw_button.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/parade.hpp"
#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/tones.hpp"

namespace {

// Plays each throw of the die as a walk over a way that layOut builds once from the step table.
// state_ is the last state settled. A roll's reply goes to play, which works out the walk by
// comparing it with state_, runs it on the figure and has land called at the end; land settles the
// new state and tells what was won. A plain ParadeReply settles at once, even in mid-walk, and
// isToldMore_ then keeps land from putting the older reply over it.
ACTIVITY(1044, {view::ACT_MONOPOLY_VIEW, dotFor<property_index::ATT_40915>})

struct StepLook {
    const char *picture, *amount;  // by its type, from 1
};
// A step type in the table needs its entry here, as layOut takes looks[type - 1]. An empty amount
// hides the label.
constexpr StepLook looks[] = {{"money:1?size=56", ""},
                              {"sign:ticket?size=58&color=ffb0d8", ""},
                              {"sign:ticket?size=62&color=ffd45e", "×20"},
                              {"money:2?size=52", ""},
                              {"money:2?size=60", "×100"},
                              {"sign:half-tornado?size=60&color=8fe9ff", ""},
                              {"sign:present?size=60&color=ff7a62", ""}};

constexpr float hopTime = 0.5F, faceTime = 0.09F;

std::int64_t rule(std::string_view name) { return setting("parade_common", name).integer(); }

class ActiveMonopolyView : public ActivityPage {
public:
    void init() override {
        open("ActiveMonopolyView");
        layOut();
        constexpr float greeting = 4;
        find("host")->run(action::sequence(action::delay(greeting), action::fadeOut(0.5F), action::hide()));
        find("roll_1")->onTap([this] { roll(1); });
        find("roll_10")->onTap([this] { askForMany(); });
        find("Button_rank")->onTap([] { mgr::ViewMgr().showView(view::MONO_RANK_VIEW); });
        find("Button_awards")->onTap([this] { mgr::ViewMgr().showView(view::TOURAWARDSVIEW, state_); });
        find("Button_luckdice")->onTap([this] {
            if (state_.luckyDiceTimes > 0) mgr::ViewMgr().showView(view::PETLUCKYDICEVIEW);
            else G_TipsOfstr(uiText("MONO_LUCK_COUNT"));
        });
        find("Button_shop")->onTap([] { mgr::ViewMgr().showView(view::MYSTERIUOUSSHOP); });
        find("Button_gz")->onTap([] { showRules(44); });
        hear<ParadeReply>([this](const auto& reply) {
            settle(reply);
            isToldMore_ = true;
        });
        hear<RollReply>([this](const auto& reply) { play(reply, times_ > 1); });
        hear<LuckyDieReply>([this](const auto& reply) {
            times_ = 0;
            play(reply, false);
        });
        hear<ViewGone>([](const ViewGone& gone) {  // there he may have taken something
            if (*gone.name == view::TOURAWARDSVIEW || *gone.name == view::MYSTERIUOUSSHOP) request(ParadeAsk{});
        });
        ask(ParadeAsk{});
    }

private:
    // --- the way ---

    void layOut() {
        const float land = find("land_1")->size().height;
        for (std::int32_t n = 1; n <= paradeSteps / stepsInALand; ++n)
            find(text("land_", n))->setPosition({0, land * static_cast<float>(n - 1)});
        Node *way = find("way"), *model = find("step");
        // The place of step n is kept at index n - 1, so the table has to list the steps in
        // walking order. Pages count from 1 and are stacked: with lands 1000 high, page 3 and y
        // 120 give 2120.
        for (const ParadeStepRow& row : steps_) {
            places_.push_back(
                {static_cast<float>(row.x), land * static_cast<float>(row.page - 1) + static_cast<float>(row.y)});
            const std::shared_ptr<Node> step = model->clone();
            const StepLook& look = looks[row.type - 1];
            step->find<Image>("sign")->setPicture(look.picture);
            step->find<Label>("amount")->setText(look.amount);
            step->find("much")->setVisible(*look.amount != 0);
            step->setVisible(true);
            step->setPosition(places_.back());
            way->addChild(step);
        }
        figure_ = find("figure");
        figure_->addChild(StandingFigure::ofPlayer(cache::Player().getHead(), 120));
        bubble_ = figure_->add<SpeechBubble>();
        bubble_->setPosition({30, 130});
        every(0, [this] { follow(); });
    }
    // Holds a step between 1 and paradeSteps, so that feetOn can look up its place; 0 becomes 1.
    // The argument has 64 bits so that play can subtract movePoint without overflow.
    static std::int32_t onTheWay(std::int64_t step) {
        return static_cast<std::int32_t>(std::clamp<std::int64_t>(step, 1, paradeSteps));
    }
    Point feetOn(std::int32_t step) const {
        return places_.at(static_cast<std::size_t>(onTheWay(step)) - 1) - Point{0, 10};
    }
    // While he walks, the lands pass by.
    Point seenFromHere() {
        // Puts the figure at two fifths of the window's height: in a window 1000 high, with the
        // figure at 1500, the offset is 400 - 1500 = -1100.
        constexpr float ahead = 0.4F;  // of the window lies behind him
        return {0, find("board")->size().height * ahead - figure_->position().y};
    }
    // Each call closes 0.09 of the gap, so the view glides after him: 100 away becomes 91, then
    // about 83. While he stands, the board is left where it is.
    void follow() {
        constexpr float lag = 0.09F;
        if (!walks_) return;
        auto* board = find<ScrollArea>("board");
        board->setOffset(board->offset() + (seenFromHere() - board->offset()) * lag);
    }

    // --- what the server says ---

    void settle(const ParadeReply& reply) {
        state_ = reply;
        // Stopped before it is placed, or a hop still running would carry it off its new step.
        figure_->stopActions();
        figure_->setPosition(feetOn(reply.curStep));
        if (!std::exchange(walks_, false)) find<ScrollArea>("board")->setOffset(seenFromHere());
        find("dice")->setVisible(false);

        // The last paradeRest of the time is a rest after the parade. Before that, the count
        // leaves this part out: with a paradeRest of 100 and 250 to go it shows 150, and at its
        // end a new ask lets the page change over.
        const bool rests = reply.actLastTime <= paradeRest;
        if (rests) staysAfter(reply.actLastTime, uiText("MONO_TIME_SHOW"));
        else lasts(reply.actLastTime - paradeRest, [] { request(ParadeAsk{}); });
        find<Label>("score")->setText(toText(reply.score));
        find<Label>("rank")->setText(reply.curRank > 0 ? toText(reply.curRank) : uiText("NOT_RANKED"));
        find<Label>("tours")->setText(toText(reply.tourTimes));
        find<Label>("free")->setText(uiText("MONO_FREE", {reply.freeDiceTimes}));
        find("Button_shop")->setVisible(reply.shopExists == 1);
        setBadge(*find("Button_awards"), reply.tourAwardTimes > 0 ? -1 : 0);
        setBadge(*find("Button_luckdice"), reply.luckyDiceTimes);
        showDrawPrice(*find("roll_1"), reply.freeDiceTimes > 0 ? 0 : rule("consume_count"));
        showDrawPrice(*find("roll_10"), rule("consume_count") * rule("shake_ten_times"));
    }

    // --- a roll ---

    void roll(std::int64_t times) {
        // Kept before the ask, because the RollReply handler tells one throw from many by it, and
        // land reads it again.
        times_ = times;
        request(RollAsk{static_cast<std::int32_t>(times)});
    }
    void askForMany() {
        const std::int64_t times = rule("shake_ten_times");
        showTips({.pieces = {{uiText("MONO_DICE_MON") + " ", tone::plain},
                             {.img = "money:2?size=30"},
                             {text(" ", rule("consume_count") * times, "\n"), tone::gold},
                             {uiText("MONO_DICE_MON2"), tone::plain}},
                  .sure = whileOpen([this, times] { roll(times); }),
                  .cancels = true});
    }

    // The die first, then step by step; and the wind may carry him on.
    void play(const ParadeReply& reply, bool many) {
        std::vector<Action> way;
        float seconds = throwDie(reply.point);
        way.push_back(action::delay(seconds));
        // Each hop takes hopTime, 0.35 seconds to jump and 0.15 to stand. What is added to way
        // must be added to seconds too, since land is timed by seconds alone.
        const auto hopTo = [&](std::int32_t step) {
            way.push_back(action::call([] { mgr::Sound().playHop(); }));
            way.push_back(action::jumpTo(hopTime * 0.7F, feetOn(step), 46));
            way.push_back(action::delay(hopTime * 0.3F));
            seconds += hopTime;
        };
        const bool isRound = reply.tourTimes > state_.tourTimes;
        // landing is where the die alone brings him, before the wind. From step 10 with a 4 and a
        // wind of 2, curStep is 16 and movePoint 2, so he hops to 14, speaks, and goes on to 16.
        // On a new round he walks to the last step, and settle then sets him on curStep. Many
        // throws at once show the die but no hops.
        const std::int32_t goal = onTheWay(reply.curStep),
                           landing = isRound ? paradeSteps : onTheWay(std::int64_t{reply.curStep} - reply.movePoint);
        if (!many)
            for (std::int32_t step = onTheWay(state_.curStep) + 1; step <= landing; ++step) hopTo(step);
        if (!many && !isRound && reply.movePoint != 0) {
            constexpr float words = 2;
            way.push_back(action::call([this, blown = reply.movePoint] {
                say(uiText(blown > 0 ? "MOMO_MOVE_DICE1" : "MOMO_MOVE_DICE2", {std::abs(std::int64_t{blown})}));
            }));
            way.push_back(action::delay(words));
            seconds += words;
            const std::int32_t on = reply.movePoint > 0 ? 1 : -1;
            // Comes to an end because landing and goal are both held to the way, and on points
            // from the one to the other.
            for (std::int32_t step = landing; step != goal;) hopTo(step += on);
        }
        walks_ = true;
        isToldMore_ = false;
        figure_->run(action::inOrder(std::move(way)));
        // The old state goes along as a copy: a ParadeReply during the walk replaces state_, and
        // land needs the counts from before the throw.
        watch(seconds, [this, reply, before = state_, isRound, many] { land(reply, before, isRound, many); });
    }

    // Runs the bounce and the change of faces on the die side by side, and returns how long it
    // takes: 7 * 0.09 + 0.6 = 1.23 seconds. The indexes run 1, 0, 5, 4, 3, 2, 1, so no two of
    // these in a row are alike; then the thrown point is held for 0.6 seconds.
    float throwDie(std::int32_t point) {
        static constexpr const char* names[] = {"one", "two", "three", "four", "five", "six"};
        constexpr int turns = 7;
        constexpr float rest = 0.6F, height = 260;
        auto* die = find<Image>("dice");
        const auto show = [die](int face) {
            return action::call([die, face] {
                die->setPicture(text("sign:perspective-dice-six-faces-", names[face], "?size=150&color=ffe9b8"));
            });
        };
        std::vector<Action> faces;
        for (int turn = 0; turn < turns; ++turn) {
            faces.push_back(show((turn * 5 + 1) % 6));
            faces.push_back(action::delay(faceTime));
        }
        faces.push_back(show(std::clamp(point, 1, 6) - 1));
        faces.push_back(action::delay(rest));
        faces.push_back(action::hide());
        mgr::Sound().playDice();
        die->stopActions();
        die->setVisible(true);
        die->setShift({0, height});
        die->run(action::each(faceTime * turns, [](Node& node, float part) {
            // As part goes from 0 to 1, the height sinks from 260 to 0, and the cosine passes zero
            // three times, which makes the bounces.
            node.setShift({0, height * (1 - part) * std::abs(std::cos(part * 7.9F))});
            node.setRotation(540 * (1 - part));
        }));
        die->run(action::inOrder(std::move(faces)));
        return faceTime * turns + rest;
    }

    void land(const ParadeReply& reply, const ParadeReply& before, bool isRound, bool many) {
        // The throw itself used something up, so it is added back to find what was won: 3 free
        // throws before, one used and 3 after means 1 gained. A lucky die, with times_ at 0, is
        // reckoned the same way.
        const bool wasFree = !many && times_ == 1 && before.freeDiceTimes > 0;
        const std::int32_t free = reply.freeDiceTimes - before.freeDiceTimes + wasFree,
                           lucky = reply.luckyDiceTimes - before.luckyDiceTimes + (times_ == 0);
        const bool isNewShop = reply.shopExists > before.shopExists,
                   isThanked = reply.tourAwardTimes > before.tourAwardTimes;
        if (!isToldMore_) settle(reply);
        // settle does not move the view when it ends a walk, and follow only comes near, so the
        // last stretch is done here.
        find<ScrollArea>("board")->setOffset(seenFromHere());
        if (isRound) G_TipsOfstr(uiText(isThanked ? "MONO_TOUR_DEC" : "MONO_TOUR_AGAIN"));
        if (free > 0) say(uiText("MONO_SPEAK_FREE", {free}));
        else if (lucky > 0) say(uiText("MONO_SPEAK_LUCK", {lucky}));
        if (isNewShop) mgr::ViewMgr().showView(view::MYSTERIUOUSSHOP);
        received(reply.awards);
    }
    void say(const std::string& words) {
        constexpr double seconds = 2;
        bubble_->say(words);
        after(seconds, [this] { bubble_->setVisible(false); });
    }

    Table<ParadeStepRow> steps_;
    std::vector<Point> places_;
    Ref<> figure_;
    Ref<SpeechBubble> bubble_;
    ParadeReply state_;
    bool isToldMore_{};     // since he set out: at midnight, or after a lost line
    std::int64_t times_{};  // of the roll that was asked for; 0: a lucky die
    // Set by play and cleared by settle; follow moves the view only in between.
    bool walks_{};
};

}  // namespace

VIEW(ACT_MONOPOLY_VIEW, ActiveMonopolyView)
