/*
 * Checks the short-lived things that come up over a scene: toasts, dialogs, banners of gains,
 * achievements, a boss that steps forward and the bubble of the world chat. The tests call the
 * global functions directly or push a message from the server, let game time pass with run(), and
 * then read what is on the screen. Toasts are looked for among the children of the scene and the
 * dialog through the view manager, so a test can tell which of the two a text has become. Both
 * outlast the call that raised them, so the loops over cases clear the screen before the next one.
 */
#include <gmock/gmock.h>

#include "game/cache/fortune_cache.hpp"
#include "game/cache/tasks_cache.hpp"
#include "game/common/reveals.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/tips.hpp"
#include "game/widgets/chat_bubble.hpp"
#include "support/play.hpp"

namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

class Tips : public Play {
protected:
    Tips() {
        enterGame();
        mgr::SceneMgr().getMainScene()->changeView(0, &view::PACK);
    }

    // What stands on the screen as toasts, the older first.
    static std::vector<std::string> toasts() {
        std::vector<std::string> shown;
        // The text is expected in the toast's first child; the cast to a reference throws if that
        // child is no Label.
        for (const auto& child : mgr::SceneMgr().getNowShowScene()->children())
            if (child->name() == "tips") shown.push_back(dynamic_cast<Label&>(*child->children().front()).text());
        return shown;
    }
    static std::string dialog() {
        // No open dialog reads as "", which is how the cases below say that none is expected.
        const BaseView* open = mgr::ViewMgr().get(view::TIPS);
        return open ? open->seek<Label>("message")->text() : "";
    }
};

// --- toasts ---

TEST_F(Tips, ToastsRiseAndGo) {
    G_TipsOfstr("第一句");
    run(0.3);
    // The first toast is only 0.3 s old, yet the new one takes its place at once instead of
    // standing beside it.
    G_TipsOfstr("背包里的东西太多了，\n要去整理一下吗");
    EXPECT_THAT(toasts(), ElementsAre("背包里的东西太多了，\n要去整理一下吗"));
    run(0.7);
    look("toast");
    // With keep the toast already there stays, so there are two; one second later only one is
    // left, and after another second none.
    G_TipsOfstr("入会第一天先和大家打个招呼，明天再来挑战吧", {.keep = true});
    EXPECT_EQ(toasts().size(), 2U);
    run(1);
    EXPECT_EQ(toasts().size(), 1U);
    run(1);
    EXPECT_THAT(toasts(), IsEmpty());
    G_TipsOfstr("夜里的商队总是走得很慢，领头的老人说，灯照得到的地方才算路");
    look("toast-long");

    G_TipsMoveUpStr("经验 +500");
    look("toast-up");
    run(1.1);
    EXPECT_THAT(toasts(), IsEmpty());
}

TEST_F(Tips, SomeTextsLeadToTheRemedy) {
    struct Case {
        const char* key;
        std::string asks;  // "": nothing is shown
    };
    const Case cases[] = {
        {"NO_ENOUGH_ZS", uiText("NO_ENOUGH_ZS")},
        {"NO_ENOUGH_HY", uiText("NO_ENOUGH_HY")},
        {"NO_ENOUGH_PACK", uiText("NO_ENOUGH_PACK") + "," + uiText("NO_ENOUGH_COMPOSE") + "?"},
        {"ACT_HATCH_DESC5", uiText("ACT_HATCH_DESC5")},
        {"MAIL_NOMOREMESSAGE", ""},
    };
    for (const Case& one : cases) {
        // The text itself is handed over, not its key, so the way to the remedy is found by the
        // wording.
        G_TipsOfstr(uiText(one.key));
        EXPECT_EQ(dialog(), one.asks);
        EXPECT_THAT(toasts(), IsEmpty());
        // The dialog has to go before the next case, or dialog() could read the old one; where
        // nothing was shown there is no button to tap.
        if (!one.asks.empty()) tapOn("cancel");
    }
}

TEST_F(Tips, BannersTellOfGains) {
    G_TipsOfzs("今天的运气不错，获得", 288);
    run(0.5);
    G_TipsOfzs("再来一份", 1'200'000, "money:1?size=34");
    run(0.6);
    look("gain");
    run(1);
    EXPECT_FALSE(sees("G_TipsOfzs"));
}

// --- refused requests ---

TEST_F(Tips, EveryRefusalThatIsListedHasItsWord) {
    struct Case {
        int status;
        // At most one of the two is set; both empty means that the refusal passes without a word
        // on the screen.
        std::string toast, dialog;
    };
    const Case cases[] = {
        {20010001, uiText("NO_ENOUGH_JB"), ""},
        {20010009, "", uiText("NO_ENOUGH_HY")},
        {20010111, "15级开放，再加把劲吧", ""},
        {21030001, "", uiText("NO_ENOUGH_PACK") + "," + uiText("NO_ENOUGH_COMPOSE") + "?"},
        {21010005, "", uiText("RES_RES_92")},
        {21400001, "", uiText("DEC_NEW_62")},
        {21420003, "", uiText("DEC_NEW_61")},
        {21700007, "", uiText("RES_BIG_102")},
        {21700001, "", ""},
        {12345678, "", ""},
    };
    std::vector<int> heard;
    const Hearing ear = ::hear<RequestRefused>([&](const auto& refused) { heard.push_back(refused.status); });
    for (const Case& one : cases) {
        SCOPED_TRACE(one.status);
        G_TipsError(one.status);
        EXPECT_EQ(toasts().empty() ? "" : toasts().front(), one.toast);
        EXPECT_EQ(dialog(), one.dialog);
        // Both traces of this case are removed: the dialog at once, the toast by the two seconds
        // that follow. A toast left over would be the front one in the next case.
        mgr::ViewMgr().closeOpen({view::TIPS});
        run(2);
    }
    // All ten are heard, also 21700001 and 12345678, which show nothing.
    EXPECT_EQ(heard.size(), std::size(cases));

    // The same status opened a dialog in the loop above; with this variable at 0 it opens none.
    vars().g_ios_state = 0;
    G_TipsError(21420003);
    EXPECT_EQ(dialog(), "");
}

TEST_F(Tips, ALostSignLeadsBackToTheLogin) {
    G_TipsError(21010005);
    tapOn("sure");
    waitForScene(scene::LOGIN);
    EXPECT_FALSE(mgr::ViewMgr().get(view::NET_REST_TIPS));
}

// --- money ---

TEST_F(Tips, OnlyWhatCanBePaidIsBought) {
    cache::Fortune().updateFortuneInfo(money::gold, 100);
    cache::Fortune().updateFortuneInfo(money::diamonds, 10);
    // Twice 50 is exactly the 100 that he has, and that is enough; three times 50 is 150 and is
    // refused.
    EXPECT_TRUE(G_BuyAnything(money::gold, 50, 2));
    EXPECT_THAT(toasts(), IsEmpty());
    EXPECT_FALSE(G_BuyAnything(money::gold, 50, 3));
    EXPECT_THAT(toasts(), ElementsAre(uiText("NO_ENOUGH_JB")));
    EXPECT_FALSE(G_BuyAnything(money::gold, 50, 0));
    EXPECT_THAT(toasts(), ElementsAre(uiText("NO_ENOUGH_COUT")));
    // The price of a single piece is looked at before the count: 50 for none complains about the
    // count, 101 for none about the gold.
    EXPECT_FALSE(G_BuyAnything(money::gold, 101, 0));
    EXPECT_THAT(toasts(), ElementsAre(uiText("NO_ENOUGH_JB")));

    EXPECT_TRUE(G_BuyAll({{money::gold, 100}, {money::diamonds, 10}}));
    // Both are short by one, but only the diamonds, which come first in the list, are spoken of.
    EXPECT_FALSE(G_BuyAll({{money::diamonds, 11}, {money::gold, 101}}));
    EXPECT_EQ(dialog(), uiText("NO_ENOUGH_ZS"));
    EXPECT_THAT(toasts(), ElementsAre(uiText("NO_ENOUGH_JB")));  // that of before
}

// --- achievements ---

TEST_F(Tips, AchievementsAreShownOnceAndThoseOfBattlesLater) {
    writeFileSafely(folder / "conf/task_honor.json",
                    R"({"400001": {"id": 400001, "type": 102, "des": "获得500钻石", "award": [221051002, 10]},
                        "400002": {"id": 400002, "type": 208, "des": "在竞技场赢得第一场胜利", "award": [221051002, 20]},
                        "400003": {"id": 400003, "type": 102, "des": "获得1000钻石", "award": [221051002, 40]}})");
    // The last id has no row in the file written above, so three of the four count as done.
    server.pushToAll(TasksDonePush{{{.taskId = 400001}, {.taskId = 400002}, {.taskId = 400003}, {.taskId = 310001}}});
    waitFor("获得500钻石");
    EXPECT_FALSE(sees("获得1000钻石"));
    EXPECT_EQ(cache::Taskinfo().getCurDoneAchi().size(), 3U);

    // This call also brings out the one won in the arena, which the push alone had not shown.
    G_TaskShow(true);
    run(0.5);
    look("achievements");
    EXPECT_TRUE(sees("在竞技场赢得第一场胜利"));
    EXPECT_TRUE(sees("获得1000钻石"));
    run(3);
    G_TaskShow(true);
    EXPECT_FALSE(sees("获得1000钻石"));
}

// --- a boss, and a word from the world ---

TEST_F(Tips, ABossStepsForward) {
    int fights = 0;
    revealBoss(
        {.picture = "card:dragon-head?quality=7&size=260", .speak = "谁把灯点得这么亮？", .fight = [&] { ++fights; }});
    waitFor("谁把灯点得这么亮？");
    run(0.7);
    look("boss");
    tapOn("leave");
    EXPECT_FALSE(sees("fight"));

    G_FindEl_200203([&] { ++fights; });
    waitFor(uiText("COPY_73"));
    run(0.7);
    look("artifact");
    tapOn("fight");
    tapOn("fight");
    // Two taps on "fight" make two calls; leaving the first boss added none.
    EXPECT_EQ(fights, 2);
}

TEST_F(Tips, TheWorldSpeaksThroughABubble) {
    auto* button = mgr::SceneMgr().getNowShowScene()->add<Node>();
    button->setSize({76, 76});
    button->setPosition({60, 300});
    auto* bubble = button->add<ChatBubble>();
    G_world_chat({"老提灯人", "[05]商队今晚出发[12]，还差一位会做饭的，会讲故事的也行"});
    run(1);
    look("chat");
    EXPECT_EQ(bubble->scaleX(), 1);
    const auto& words = dynamic_cast<const RichText&>(*bubble->children().front());
    EXPECT_EQ(words.runs().size(), 5U);

    // The second message comes about four seconds after the first. The bubble is still there three
    // seconds later and gone after six, counted from the second.
    run(3);
    G_world_chat({"小灯", "我来"});
    run(3);
    EXPECT_EQ(bubble->scaleX(), 1);
    run(3);
    EXPECT_EQ(bubble->scaleX(), 0);

    for (const float place : {40, 260, 330, 600}) {  // wherever the player has drawn the button
        button->setPosition({place, 144});
        G_world_chat({"老提灯人", "商队今晚出发，还差一位会做饭的，会讲故事的也行，两样都会的请坐头车"});
        run(1);
        look(text("chat-at-", place));
        const Rect box = bubble->worldBox();
        EXPECT_GE(box.x, 0) << place;
        EXPECT_LE(box.x + box.width, screenSize.width) << place;
        // The bubble may move sideways to stay on the screen, but its y may not fall below that of
        // its button.
        EXPECT_GE(box.y, button->worldBox().y) << place;
    }
}

}  // namespace
