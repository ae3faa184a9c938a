// One question, three answers. The right one stays, whatever was chosen; the server judges.
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/adventure.hpp"
#include "game/things/standing_figure.hpp"
#include "message/adventure.hpp"
#include "message/rules/adventure.hpp"
#include "platform/text.hpp"

// Asks a question, takes one answer and shows the right one before closing. choose stores the
// answer, reveal plays the solution on timers, and closing is what sends the answer to the server.
// The colours and marks come from the local table and don't wait for a reply. Closing early during
// the animation therefore sends the same request as waiting for its end.
class EncounterAnswerView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&EncounterAnswerView::setData);
    }
    // Who goes before the end has answered all the same.
    void onCloseHandler() override {
        // Leaving without a choice sends nothing, as answer_ is still 0.
        if (answer_ > 0) request(QuizAnswerAsk{met_.advenId, met_.subjectId, answer_});
    }

private:
    static constexpr std::int32_t middle = 2;

    void setData(const Encounter& met) {
        met_ = met;
        question_ = adventureTables().quizzes.find(met.subjectId);
        const EncounterKindRow* kind = adventureTables().kinds.find(met.advenType);
        // Without its rows there is nothing to ask, so the view closes and no answer goes out.
        if (!question_ || !kind) return closeSelfView();
        find<Label>("question")->setText(question_->dec);
        find<Label>("kind")->setText(kind->name);
        const auto figure = StandingFigure::ofModel(kind->src, 210);
        figure->setPosition({find("figure")->size().width / 2, 0});
        find("figure")->addChild(figure);
        for (std::int32_t place = 1; place <= 3; ++place) {
            // Places count from 1, like the answer in the table, but the texts from 0.
            const std::string& words = question_->dec_3[static_cast<std::size_t>(place - 1)];
            auto& button = answer(place);
            button.setTitle(words);
            TextStyle style = button.titleStyle();
            style.size = sizeFor(countCharacters(words));
            button.setTitleStyle(style);
            button.onTap([this, place] { choose(place); });
        }
    }
    // Longer answers get smaller type so that they fit: 3 characters use 36, 5 use 24, and 6 or
    // more use 20.
    static float sizeFor(std::size_t length) { return length <= 3 ? 36 : length == 4 ? 30 : length == 5 ? 24 : 20; }
    Button& answer(std::int32_t place) { return *find<Button>(text("answer_", place)); }

    void choose(std::int32_t place) {
        // The first choice counts; taps during the animation must not change it or start reveal
        // again.
        if (answer_ > 0) return;
        answer_ = place;
        constexpr double regret = 1.5;
        const bool isRight = place == question_->answer;
        if (!isRight) mark(answer(place), "word:×?look=red&size=110");
        // After a wrong choice the red mark stands for 1.5 seconds before the solution begins.
        after(isRight ? 0 : regret, [this] { reveal(); });
    }

    void reveal() {
        Button& right = answer(question_->answer);
        for (std::int32_t place = 1; place <= 3; ++place)
            if (place != question_->answer) answer(place).run(action::sequence(action::fadeOut(0.5F), action::hide()));
        // The right answer ends up in the middle. If it isn't there already, it waits 0.5 seconds
        // for the others to fade, since one of them occupies that place, and then slides for
        // another 0.5.
        const bool moves = question_->answer != middle;
        if (moves)
            right.run(action::sequence(action::delay(0.5F),
                                       action::moveTo(0.5F, answer(middle).position(), action::sineOut)));
        // The tick appears once the button has arrived, and the view closes a second later. A
        // wrong choice whose answer must move thus takes 1.5 + 2 = 3.5 seconds.
        after(moves ? 1 : 0, [this, &right] { mark(right, "theme:tick?size=76"); });
        after(moves ? 2 : 1, [this] { closeSelfView(); });
    }

    static void mark(Node& on, const std::string& picture) {
        auto* sign = on.add<Image>(picture);
        sign->setPosition({on.size().width / 2, on.size().height / 2});
        sign->setScale(2);
        sign->run(action::scaleTo(0.15F, 1, action::sineIn));
    }

    Encounter met_;
    const QuizRow* question_{};
    std::int32_t answer_{};  // 0: none yet
};

VIEW(ENCOUNTERANSWERVIEW, EncounterAnswerView)
