/*
 * Checks images, buttons, check boxes, text fields and rich texts as the player meets them:
 * widgets are put into a test stage, touched or typed into, and asked for their state. Listeners
 * count or record what they are told, which also shows what must stay silent, such as changes made
 * by code.
 */
#include "platform/widgets.hpp"

#include <gmock/gmock.h>

#include "platform/layout.hpp"
#include "support/stage.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class WidgetsTest : public testing::Test {
protected:
    template <class Widget>
    Widget* add(Rect place) {
        auto* widget = stage.scene().add<Widget>();
        // With the anchor in the corner, place gives the corner and the size, so points inside are
        // easily worked out.
        widget->setAnchor({0, 0});
        widget->setPosition({place.x, place.y});
        widget->setSize({place.width, place.height});
        return widget;
    }
    Stage stage;
};

TEST_F(WidgetsTest, ImagesTakeThePicturesSizeUnlessTheyHaveOne) {
    Image image("icon:anvil/32");
    EXPECT_EQ(image.size(), (Size{32, 32}));
    image.setPicture("icon:anvil/48");
    EXPECT_EQ(image.size(), (Size{48, 48}));
    // From here on the size is set by hand and outlasts a change of picture, until fitOwnSize
    // gives it back to the picture.
    image.fit({48, 48});
    image.setPicture("icon:anvil/32");
    EXPECT_EQ(image.size(), (Size{48, 48}));
    image.fitOwnSize();
    EXPECT_EQ(image.size(), (Size{32, 32}));
    image.setPicture("no such picture");
    EXPECT_EQ(image.picture(), nullptr);
}

TEST_F(WidgetsTest, ButtonsZoomWhileTheyAreHeld) {
    auto* button = add<Button>({100, 100, 100, 50});
    // Mirrored and flattened, to show that the zoom multiplies the button's own scale: -1 becomes
    // -1.1 and 0.5 becomes 0.55.
    button->setScale(-1, 0.5F);
    int taps = 0;
    button->onTap([&] { ++taps; });
    const Point centre = button->worldBox().centre();
    stage.engine.touch(TouchPhase::began, centre);
    EXPECT_FLOAT_EQ(button->scaleX(), -1.1F);
    EXPECT_FLOAT_EQ(button->scaleY(), 0.55F);
    // Cloned while held, the copy has to take the resting scale and not the zoomed one.
    const auto copy = button->clone();
    EXPECT_EQ(copy->scaleX(), -1);
    // Leaving the button ends the zoom at once, and letting go out there is no tap.
    stage.engine.touch(TouchPhase::moved, {500, 500});
    EXPECT_EQ(button->scaleX(), -1);
    stage.engine.touch(TouchPhase::ended, {500, 500});
    EXPECT_EQ(taps, 0);
    stage.engine.tap(centre);
    EXPECT_EQ(taps, 1);

    button->setBright(false);
    button->setGrey(true);
    button->setHighlighted(true);
    stage.engine.tap(centre);
    EXPECT_EQ(taps, 2);  // touchable is another matter
    button->setTouchable(false);
    stage.engine.tap(centre);
    EXPECT_EQ(taps, 2);
    // The copy was made before the original became untouchable, so it still takes touches.
    stage.scene().addChild(copy);
    stage.tap(*copy);  // takes the touch, calls nothing
    EXPECT_EQ(taps, 2);
}

TEST_F(WidgetsTest, DisabledControlsTakeNoTouch) {
    int taps = 0;
    auto* button = add<Button>({0, 0, 80, 40});
    auto* box = add<CheckBox>({0, 100, 40, 40});
    button->onTap([&] { ++taps; });
    // Disabled comes first, so the expected count, 0 and then 1, equals the flag itself.
    for (const bool enabled : {false, true}) {
        button->setEnabled(enabled);
        box->setEnabled(enabled);
        stage.tap(*button);
        stage.tap(*box);
        EXPECT_EQ(taps, enabled);
        EXPECT_EQ(box->checked(), enabled);
        EXPECT_EQ(button->bright(), enabled);
    }
}

TEST_F(WidgetsTest, CheckBoxesTellOnlyWhatThePlayerDid) {
    auto* box = add<CheckBox>({0, 0, 40, 40});
    std::vector<bool> told;
    box->onChange([&](bool checked) { told.push_back(checked); });
    // Set by code, which is not told. The first tap therefore unchecks the box, and the second
    // checks it again.
    box->setChecked(true);
    EXPECT_THAT(told, IsEmpty());
    stage.tap(*box);
    stage.tap(*box);
    // Starts on the box but ends outside it, so it does not count.
    stage.swipe({20, 20}, {200, 200});
    EXPECT_THAT(told, ElementsAre(false, true));
    EXPECT_TRUE(box->checked());
}

class TextFieldTest : public WidgetsTest {
protected:
    TextFieldTest() {
        // Adds one letter for each event, picked by the event's number, so that a single string
        // shows what was told and in which order.
        field->onEvent([this](TextField::Event event) { events += "bcer"[static_cast<int>(event)]; });
    }
    TextField* field = add<TextField>({0, 0, 200, 40});
    std::string events;
};

TEST_F(TextFieldTest, TakesChineseAndCountsCharacters) {
    // Five characters, not bytes: a Chinese one takes three bytes in UTF-8.
    field->setMaxLength(5);
    stage.tap(*field);
    // What is still being composed is not part of the text and raises no event.
    field->compose("mu se");
    EXPECT_EQ(field->text(), "");
    field->compose("");
    field->type("暮色");
    // The line break is dropped, and only three more characters fit after the first two, so the
    // last one is lost.
    field->type("\n旅人a公");
    EXPECT_EQ(field->text(), "暮色旅人a");
    field->type("!");
    // Three steps back from the end lead behind 色, which is then erased.
    field->moveCaret(-3);
    field->erase();
    EXPECT_EQ(field->text(), "暮旅人a");
    field->type("之");
    // Stops at the beginning, where there is nothing to erase and so nothing to tell.
    field->moveCaret(-9);
    field->erase();
    EXPECT_EQ(field->text(), "暮之旅人a");
    EXPECT_EQ(events, "bcccc");
    // Code may go beyond the limit without an event. The field is then full, and the x is refused.
    field->setText("set by code, as long as it likes");
    field->type("x");
    EXPECT_EQ(events, "bcccc");
}

TEST_F(TextFieldTest, WrapsAndFollowsTheFinger) {
    field->setSize({100, 90});
    field->setWraps(true);
    stage.tap(*field);
    field->type("一二三四五六七八九十");         // four on a line
    stage.engine.tap(field->toWorld({52, 40}));  // between the second and the third of the second line
    field->type("啊");
    EXPECT_EQ(field->text(), "一二三四五六啊七八九十");
    // The lowest line now holds 八九十, as y grows upwards. A touch to the right of it puts the caret
    // behind its last character.
    stage.engine.tap(field->toWorld({90, 5}));
    field->type("！");
    EXPECT_EQ(field->text(), "一二三四五六啊七八九十！");
}

TEST_F(TextFieldTest, EndsBeforeItReturns) {
    auto* other = add<TextField>({300, 0, 200, 40});
    stage.tap(*field);
    field->type("ab");
    field->enterKey();
    EXPECT_EQ(events, "bcer");
    EXPECT_FALSE(field->focused());

    events.clear();
    stage.tap(*field);
    // Touching another field ends this one, but without the r that the enter key brings.
    stage.tap(*other);
    EXPECT_TRUE(other->focused());
    EXPECT_EQ(events, "be");

    stage.tap(*field);
    const auto copy = std::dynamic_pointer_cast<TextField>(field->clone());
    EXPECT_FALSE(copy->focused());
    // Typing into the copy must not reach the original's listener.
    copy->type("x");
    EXPECT_EQ(events, "beb");
    field->remove();
    EXPECT_FALSE(field->focused());
    stage.run(0.1);
    EXPECT_EQ(stage.engine.typingInto(), nullptr);
}

TEST_F(WidgetsTest, RichTextsWrapAcrossTheirRuns) {
    // The texts of each line, from the top.
    const auto linesOf = [](const RichText& rich) {
        // Sorted by falling y, so the top line comes first. Pieces at the same height are joined
        // in the order of the children, and whatever is not a label becomes a star.
        std::map<float, std::string, std::greater<>> lines;
        for (const auto& piece : rich.children()) {
            const auto* label = dynamic_cast<Label*>(piece.get());
            lines[piece->position().y] += label ? label->text() : "*";
        }
        std::vector<std::string> texts;
        for (auto& [y, line] : lines) texts.push_back(line);
        return texts;
    };
    std::string thirty;
    for (int i = 0; i < 30; ++i) thirty += "字";
    RichText rich({{.text = thirty}}, 200);
    std::vector<std::size_t> counts;
    for (const auto& line : linesOf(rich)) counts.push_back(countCharacters(line));
    EXPECT_THAT(counts, ElementsAre(8, 8, 8, 6));
    EXPECT_EQ(rich.size().width, 200);

    // Three characters of size 30 fit beside the first four; with a fourth the line would be wider
    // than 200.
    rich.setRuns({{.text = "字字字字"}, {.text = "字字字字字字", .size = 30}}, 200);
    EXPECT_THAT(linesOf(rich), ElementsAre("字字字字字字字", "字字字"));
    // The empty line between the two breaks has no pieces and is not listed. The last word is too
    // wide for 90 and is broken inside.
    rich.setRuns({{.text = "two words\n"}, {.text = "\nverywideword"}}, 90);
    EXPECT_THAT(linesOf(rich), ElementsAre("two ", "words", testing::StartsWith("very"), testing::EndsWith("word")));
    rich.setRuns({{.text = "字字字"}, {.text = "，字"}}, 72);  // no line starts with a comma
    EXPECT_THAT(linesOf(rich), ElementsAre("字字字，", "字"));
    rich.setAlign(Align::centre);
    // Filled from the left these would be lines of eight and two; centred, they are shared out
    // evenly.
    rich.setRuns({{.text = "字字字字字字字字"}, {.text = "字字"}}, 200);
    EXPECT_THAT(linesOf(rich), ElementsAre("字字字字字", "字字字字字"));
    rich.setAlign(Align::left);
    // The picture counts as 40 by 40 after scaling and sets the height of the line. A width of 0
    // does not wrap.
    rich.setRuns({{.text = "a"}, {.picture = "icon:anvil/80", .scale = 0.5F}, {.text = "b"}}, 0);
    EXPECT_THAT(linesOf(rich), ElementsAre("a*b"));
    EXPECT_EQ(rich.size().height, 40);
    EXPECT_NEAR(rich.size().width, 40 + 2 * 13, 6);
    rich.setRuns({});
    EXPECT_EQ(rich.size(), Size{});
}

}  // namespace
