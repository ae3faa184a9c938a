/*
 * Opens the confirm dialog, its relatives and the connection dialog over the pack page, taps them
 * as a player would and checks what stays behind. The actions given to the dialogs write a word
 * into a shared list, so a test can tell which of them ran, how often and in what order. The
 * layout tests go through tables of texts and options and measure that nothing leaves the panel or
 * the screen. Others replace a dialog from within its own action, change the scene below it, or
 * cut the line to the server and bring it back.
 */
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/rules.hpp"
#include "game/screens/tips.hpp"
#include "support/play.hpp"

namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;

// Long running text without spaces, so lines have to be broken between characters, and with one
// line break of its own that must be kept.
constexpr const char* longText =
    "夜里的商队总是走得很慢。领头的老人说，灯照得到的地方才算路，照不到的地方只能算故事。你可以现在花费钻石雇他带路，"
    "也可以等到天亮之后自己去找那条小径；不过天亮以后，小径上就没有这么好的故事了。\n要现在出发吗？";

class Dialogs : public Play {
protected:
    Dialogs() {
        enterGame();
        mgr::SceneMgr().getMainScene()->changeView(0, &view::PACK);
    }

    // Nothing that is written or drawn there may stick out of the box around it.
    void expectTidy(std::string_view panel) {
        // The panel's box is widened by one unit on each side to forgive rounding: from 100 to 500
        // becomes 99 to 501. The screen's edges get no such allowance.
        const Rect box = the(panel).worldBox();
        expectInside(the(panel), {box.x - 1, box.y - 1, box.width + 2, box.height + 2});
        expectInside(the(panel), {0, 0, engine().screen().width, engine().screen().height});
    }
    // Walks down the tree. A hidden node ends its branch, so children of something hidden are not
    // measured. A box lies inside another when their common part is the whole box itself.
    void expectInside(const Node& node, const Rect& box) {
        if (!node.visible()) return;
        const Rect own = node.worldBox();
        EXPECT_EQ(own.common(box), own) << "\"" << node.name() << "\" sticks out";
        for (const auto& child : node.children()) expectInside(*child, box);
    }
    // Used where the dialog has a single button, which then has to stand in the middle and not in
    // its place beside the other.
    void expectInTheMiddle(std::string_view name) {
        EXPECT_NEAR(the(name).worldBox().centre().x, engine().screen().width / 2, 1);
    }

    // What the dialogs' actions have reported, in the order they ran.
    std::vector<std::string> done;
    // Makes an action that writes down its word. It keeps its own copy of the word but points to
    // the fixture, so it must not be called after the test has ended.
    auto doing(std::string what) {
        return [this, what = std::move(what)] { done.push_back(what); };
    }
};

// --- the confirm dialog ---

TEST_F(Dialogs, AskAnythingFromAWordToAStory) {
    const Color white{243, 235, 255}, gold{255, 226, 140};
    // The last two fields are what is expected: whether a cancel button is seen, and the words on
    // the other one.
    struct Case {
        const char* picture;
        TipsData tips;
        bool cancels;
        const char* sure;
    };
    // An action for cancelling is enough to bring the cancel button, as tips-long shows without
    // the flag. A missing surestr gives 确定, and cz puts 前往充值 on the button even where another word
    // was set, as in tips-recharge.
    const Case cases[] = {
        {"tips-short", {.richtext = "好"}, false, "确定"},
        {"tips-question", {.richtext = uiText("NO_ENOUGH_ZS"), .cancels = true, .surestr = "前往"}, true, "前往"},
        {"tips-long", {.richtext = longText, .cancel = [] {}, .cancelstr = "再想想"}, true, "确定"},
        {"tips-recharge",
         {.richtext = "今天的次数用完了。", .cancels = true, .surestr = "好", .cz = true},
         true,
         "前往充值"},
        {"tips-pieces",
         {.pieces = {{"花费 ", white}, {.img = "money:2?size=30"}, {"280", gold}, {" 刷新商店吗？", white}},
          .cancels = true},
         true,
         "确定"},
        {"tips-rich",
         {.pieces = {{"把 ", white},
                     {"看门石墩", {0, 222, 255}},
                     {" 送回从前，返还成长花掉的材料，\n花费 ", white},
                     {.img = "money:2?size=30"},
                     {"50", gold}},
          .cancels = true,
          .zs = true,
          .title = true,
          .checktext = "今天不再提醒"},
         true,
         "确定"},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.picture);
        // The table is constant, so each dialog gets a copy that carries its own reporting action.
        TipsData tips = one.tips;
        tips.sure = doing(one.picture);
        showTips(tips);
        run(1);
        look(one.picture);
        expectTidy("panel");
        EXPECT_EQ(sees("cancel"), one.cancels);
        if (!one.cancels) expectInTheMiddle("sure");
        EXPECT_EQ(textOf("sure"), one.sure);

        tapOn("sure");
        EXPECT_EQ(done.back(), one.picture);
        EXPECT_FALSE(isOpen(view::TIPS));
        EXPECT_FALSE(sees("panel"));
    }
    // One entry for each case: no action ran twice, and none was skipped.
    EXPECT_EQ(done.size(), std::size(cases));
}

TEST_F(Dialogs, TellTheirActionWhetherTheBoxIsTicked) {
    std::vector<bool> answers;
    // The tick changes with each tap, so 0, 1 and 2 taps give false, true, false. The last case
    // also shows that a new dialog begins without a tick. Had the one before left its tick behind,
    // two taps would have ended with true.
    for (const int taps : {0, 1, 2}) {
        showTips({.richtext = "?", .sure = [&](bool ticked) { answers.push_back(ticked); }, .checktext = "不再提醒"});
        for (int i = 0; i < taps; ++i) tapOn("tick");
        tapOn("sure");
    }
    EXPECT_THAT(answers, ElementsAre(false, true, false));
}

TEST_F(Dialogs, TakeTheirPlaceFromTheOneBefore) {
    // This one is replaced without an answer, so neither of its actions may run. That is why "no"
    // is missing from the list at the end.
    showTips({.richtext = "first", .sure = doing("first"), .cancel = doing("no")});
    showTips({.richtext = "second", .sure = [this] {
                  done.push_back("second");
                  // Opened while the second dialog is still handling its tap. Closing the second
                  // must not take the third away with it.
                  showTips({.richtext = "third", .cancel = doing("third")});
              }});
    EXPECT_FALSE(sees("first"));
    tapOn("sure");
    EXPECT_EQ(textOf("message"), "third");
    run(1);
    tapOn("cancel");
    EXPECT_FALSE(isOpen(view::TIPS));
    EXPECT_THAT(done, ElementsAre("second", "third"));
}

TEST_F(Dialogs, TakeNoTapThatWasMeantForTheOneBefore) {
    // The place is looked up once, before the first tap. The second tap follows 0.1 seconds later
    // and lands on the same spot, whatever stands there by then.
    const auto tapTwice = [this] {
        run(1);
        const Point button = the("sure").worldBox().centre();
        for (int i = 0; i < 2; ++i, run(0.1)) engine().tap(button);
    };
    showTips({.richtext = "first", .sure = [this] {
                  done.push_back("first");
                  showTips({.richtext = "second", .sure = doing("second")});
              }});
    // The first tap opens the second dialog, whose button lies under the same finger. The tap that
    // follows so soon must not answer it, while after a full second it takes taps as usual.
    tapTwice();
    EXPECT_THAT(done, ElementsAre("first"));
    tapTwice();
    EXPECT_THAT(done, ElementsAre("first", "second"));
}

TEST_F(Dialogs, GoWithTheirSceneAndOpenInTheNext) {
    // Opens four popups at once. Two of them report the same word, which tells only in which scene
    // they were opened.
    const auto openAll = [this](const std::string& words) {
        showRules(2);
        showNoEnough({.text = words, .sure = doing(words)});
        G_Buy_byinex(Attempts::stamina);
        showTips({.richtext = words, .sure = doing(words)});
    };
    const auto opened = {view::GUIZE, view::NOENOUGHTVIEW, view::BUY_FUNCK_VIEW, view::TIPS};
    openAll("old");
    run(0.1);
    // The callback runs once the new scene has taken over: the old popups must be gone by then,
    // and those opened inside it must stay. It refers to this test's local variables, so the wait
    // below has to last longer than the loading.
    mgr::SceneMgr().LoadingScene(scene::ROLE, {.completeCallFun = [&] {
                                     for (const ViewName& name : opened) EXPECT_FALSE(isOpen(name));
                                     openAll("new");
                                     G_PowerChange({1, 2});
                                     G_TipsOfstr("hello");
                                 }});
    run(1);
    EXPECT_FALSE(sees("old"));
    EXPECT_TRUE(sees("hello"));
    for (const ViewName& name : opened) EXPECT_TRUE(isOpen(name));
    tapOn("sure");
    // A single entry shows that the tap answered one popup and not both that have such a button,
    // and that nothing of the old scene ran.
    EXPECT_THAT(done, ElementsAre("new"));
}

TEST_F(Dialogs, FailingActionsLeaveNothingBehind) {
    showTips({.richtext = "?", .sure = [] { fail("on purpose"); }});
    tapOn("sure");
    // Reads the count of errors and sets it back to zero, since this one was meant. The dialog has
    // to be gone even though its action failed.
    EXPECT_EQ(std::exchange(errors, 0), 1);
    EXPECT_FALSE(isOpen(view::TIPS));
    EXPECT_FALSE(sees("panel"));
}

// --- the others on its layout ---

TEST_F(Dialogs, TellWhatIsUsedUp) {
    using Body = NoEnough::Body;
    // The last field says whether the tick box belongs to this kind of question.
    struct Case {
        const char* picture;
        NoEnough question;
        bool ticks;
    };
    // Only adv and cross have a box to tick. For cross and amount the text is a bare number and
    // not a sentence.
    const Case cases[] = {
        {"noenough-vip", {.body = Body::vip, .text = "今天的时光机已经飞累了", .surestr = "去充值"}, false},
        {"noenough-adv", {.body = Body::adv, .text = "一次探索十处，会花掉十次体力，\n要继续吗？"}, true},
        {"noenough-over", {.body = Body::over, .text = "这块磨刀石的经验会浪费一大半，真的要用吗？"}, false},
        {"noenough-vipshop", {.body = Body::vipshop, .text = longText}, false},
        {"noenough-cross", {.body = Body::cross, .text = "50"}, true},
        {"noenough-amount", {.body = Body::amount, .text = "3"}, false},
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.picture);
        NoEnough question = one.question;
        question.cancels = true;
        question.sure = [this](bool ticked) { done.push_back(ticked ? "ticked" : "plain"); };
        showNoEnough(question);
        run(1);
        look(one.picture);
        expectTidy("panel");
        // Stops the test here if the box is wrong, since the tap and the answer below depend on
        // it.
        ASSERT_EQ(sees("tick"), one.ticks);
        if (one.ticks) tapOn("tick");
        tapOn("sure");
        EXPECT_EQ(done.back(), one.ticks ? "ticked" : "plain");
        EXPECT_FALSE(isOpen(view::NOENOUGHTVIEW));
    }
}

TEST_F(Dialogs, ExplainTheRules) {
    showRules(2);
    run(1);
    look("rules");
    expectTidy("Image_bg");
    // This reference is used until the end of the test, so the popup has to be filled anew in
    // place and not be built again.
    const auto& list = the<ListView>("ListView_1");
    const std::size_t lines = list.count();
    EXPECT_GT(lines, 2U);
    // Reads the first row afresh at each call. The cast throws if the row is no rich text, and the
    // list must not be empty.
    const auto firstLine = [&] {
        const auto& line = dynamic_cast<const RichText&>(*list.row(0));
        return line.runs().front().text;
    };
    EXPECT_THAT(firstLine(), ::testing::StartsWith("1、"));

    // The same number of lines shows that the old ones were cleared before filling; otherwise
    // there would be twice as many. Rules 4 has nothing to show: the list is emptied and the
    // console says so.
    showRules(2);  // the same popup, filled anew
    EXPECT_EQ(list.count(), lines);
    showRules(4);
    EXPECT_EQ(list.count(), 0U);
    EXPECT_THAT(console, ::testing::Contains("需要配置规则"));
    tapOn("Button_1");
    EXPECT_FALSE(isOpen(view::GUIZE));
}

TEST_F(Dialogs, ShowWhatAnAdventureBrought) {
    // Once with three things and a story, once with a single thing and no story, so the popup has
    // to do without its text as well. The pictures are named after the number of things.
    for (const ItemEntries& items :
         {ItemEntries{{231001001, 1}, {221011001, 12}, {221051002, 500}}, ItemEntries{{231001001, 1}}}) {
        BaseView* found = mgr::ViewMgr().showView(view::ADVGETITEM, items);
        if (items.size() > 1)
            found->setData(std::vector<RichText::Run>{{.text = "翻过三座山，绕开两只熊，\n带回了"},
                                                      {.text = "这些", .color = {255, 226, 140}}});
        run(0.5);
        look(text("adventure-", items.size()));
        EXPECT_TRUE(sees("偷灯鼠"));
        tapOn("sure");
        EXPECT_FALSE(isOpen(view::ADVGETITEM));
    }
}

// --- the connection dialog ---

TEST_F(Dialogs, OfferToReconnect) {
    // Waits below the connection dialog all the while. It must neither be answered nor lost, and
    // the cancel at the end is for this one.
    showTips({.richtext = "a question that waits below", .cancel = doing("below")});
    server.dropLine();
    waitFor("重新连接");
    run(1);
    look("net-lost");
    expectTidy("panel");

    // Nobody answers there: the question comes back.
    const int port = std::exchange(vars().debug_port, 1);
    tapOn("重新连接");
    EXPECT_TRUE(isOpen(view::NET_REST_TIPS));
    EXPECT_FALSE(sees("重新连接"));
    waitFor("重新连接");

    vars().debug_port = port;
    tapOn("重新连接");
    // Both have to hold: the line is back and the dialog is gone. Only then is the question below
    // free to be tapped.
    waitUntil([] { return mgr::NetMgr().isConnect() && !isOpen(view::NET_REST_TIPS); });
    tapOn("cancel");
    EXPECT_THAT(done, ElementsAre("below"));
}

TEST_F(Dialogs, AskAgainToReconnectInTheNextScene) {
    server.dropLine();
    waitFor("重新连接");
    // The scene changes while the question is unanswered. In the role scene it isn't shown, but
    // the line is still down, so the main scene has to ask again.
    mgr::SceneMgr().LoadingScene(scene::ROLE);
    run(0.1);
    EXPECT_FALSE(sees("重新连接"));
    mgr::SceneMgr().LoadingScene(scene::MAIN);
    tapOn("重新连接");
    waitUntil([] { return mgr::NetMgr().isConnect() && !isOpen(view::NET_REST_TIPS); });
    EXPECT_FALSE(sees("重新连接"));
}

TEST_F(Dialogs, OfferNoWayBackAfterARefusal) {
    // A refusal is told by its number and leaves no choice: there is one button, and it leads to
    // the login scene.
    G_TipsError(21090001);
    waitFor(uiText("ERROR_DEC1"));
    run(1);
    look("net-refused");
    EXPECT_FALSE(sees("cancel"));
    tapOn("sure");
    waitForScene(scene::LOGIN);
    EXPECT_FALSE(isOpen(view::NET_REST_TIPS));
}

}  // namespace
