/*
 * Plays the mail window with letters that are put into the server's mailbox, and compares buttons,
 * badges, bag and money afterwards. Rows are found by their titles: a helper scrolls the table to
 * the letter, touches its button and reads the new state. That works only on the tab that is open,
 * which the fixture keeps in a field of its own. The last test needs no server; it fills the
 * letter templates with long words and counts the characters that would be shown.
 */
#include "game/screens/mail.hpp"
#include "game/cache/mail_cache.hpp"
#include "game/common/markup.hpp"
#include "game/manager/scene.hpp"
#include "game/proxy/mail_proxy.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/islands.hpp"
#include "game/screens/main.hpp"
#include "game/screens/pack.hpp"
#include "game/screens/tasks.hpp"
#include "game/screens/tips.hpp"
#include "message/tasks.hpp"
#include "platform/scrolling.hpp"
#include "server/bag.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "support/play.hpp"

namespace {

class Mails : public Play {
protected:
    // The player enters first and the letters are sent afterwards, so they reach the mailbox
    // before the window asks for it. The name holds a piece of markup on purpose, to show that a
    // player's words are not read as marks. The welcome letter is there without being sent, which
    // makes it a good sign that the list has come.
    void openMails(std::initializer_list<std::int32_t> templates = {}) {
        enterGame();
        for (const std::int32_t one : templates)
            sendMail(me(), one,
                     {{"name", "<font>6,老提灯人"}, {"rank", "7"}, {"guild_name", "夜灯教团"}, {"text", "汤好了[01]"}},
                     inhabitants(server).front().roleId);
        tapOn("Panel_mail");
        waitFor("欢迎来到镇上:");
    }
    void openTab(mail::Tab tab, const std::string& first) {
        shown = tab;
        tapOn(text("tab_", static_cast<int>(tab)));
        waitFor(first + ":");
    }
    Player& me() { return server.player("ann"); }
    // Has to match the tab on the screen, because tapIn() looks up the row number in the cached
    // list of this tab. Changing tabs through openTab() keeps the two together.
    mail::Tab shown{mail::news};
    // The label carries the title with a colon; the row is two levels above it.
    Node& rowOf(const std::string& title) { return *the(title + ":").parent()->parent(); }
    // The place in the cached list is also the number of the table's cell. The row is scrolled to
    // first, since rowOf() can only find what is on the screen, so the title must belong to the
    // open tab.
    void tapIn(const std::string& title, const char* button = "right") {
        auto& table = the<TableView>("mails");
        const auto& mails = cache::Mail().getMails(shown);
        table.scrollToCell(
            static_cast<std::size_t>(std::ranges::find(mails, title, &MailRecord::titleStr) - mails.begin()));
        run(0.1);
        engine().tap(rowOf(title).find(button)->worldBox().centre());
        run(0.1);
    }
    // A grey button is written as its title followed by \" -\", so one comparison covers both the
    // words and whether it can be touched.
    std::string buttonOf(const std::string& title) {
        const auto* button = rowOf(title).find<Button>("right");
        return button->title() + (button->touchable() ? "" : " -");
    }
    void waitForButton(const std::string& title, const std::string& state) {
        waitUntil([&] { return buttonOf(title) == state; }, text("the button ", state));
    }
    void fillBag() {
        constexpr ItemId sword = 112023001;
        while (hasRoom(me())) me().give(sword, 1);
    }
};

TEST_F(Mails, GiftsWaitWhileTheBagIsFullAndAreTakenOnce) {
    openMails();
    EXPECT_EQ(badge("tab_1"), "2");
    look("mail");
    // A copy of the whole bag, put back later to make room again in one step.
    const Pack before = me().state<Pack>();
    fillBag();
    const std::int64_t gold = me().money(money::gold);
    tapIn("欢迎来到镇上");
    waitUntil([] { return isOpen(view::TIPS); }, "a word about the bag");
    mgr::ViewMgr().closeView(view::TIPS);
    // Taking all at once has to meet the same limit as taking one: neither may mark the letter as
    // done nor pay out the gold.
    tapOn("Button_all");
    waitUntil([] { return isOpen(view::TIPS); }, "a word about the bag");
    mgr::ViewMgr().closeView(view::TIPS);
    EXPECT_EQ(buttonOf("欢迎来到镇上"), uiText("MAILVIEW_GET"));
    EXPECT_EQ(me().money(money::gold), gold);

    me().state<Pack>() = before;
    tapIn("欢迎来到镇上");
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "what was in it");
    look("mailTaken");
    mgr::ViewMgr().closeView(view::PACKGETITEM);
    EXPECT_EQ(buttonOf("欢迎来到镇上"), uiText("MAILVIEW_GET_OVER") + " -");
    // The gold was read after the bag had been filled, so the difference is the letter's 10000
    // alone. The badge falls from 2 to 1 for the one letter taken.
    EXPECT_EQ(me().money(money::gold), gold + 10000);
    EXPECT_EQ(badge("tab_1"), "1");

    // Whoever asks once more gets nothing more.
    proxy::Mail().sendGet(Id64(0, 2), mail::done);
    waitUntil([&] { return toast() == uiText("DEC_ERR_01"); }, "that it is done");
    EXPECT_EQ(me().money(money::gold), gold + 10000);
}

TEST_F(Mails, ABannerTakesNoTouchThatWasMeantForThem) {
    openMails();
    // Touches the same spot each time, the middle of Button_all, while the banner is up. Only the
    // time since its arrival differs.
    const auto touchAll = [this](double later) {
        server.pushToAll(TasksDonePush{{{.taskId = 410101}}});
        waitFor("go");
        run(later);
        engine().tap(the("Button_all").worldBox().centre());
    };
    // After 0.3 seconds the touch still belongs to the button below and the gifts are taken. After
    // a whole second the player has seen the banner, and the touch follows it.
    touchAll(0.3);
    waitForButton("欢迎来到镇上", uiText("MAILVIEW_GET_OVER") + " -");
    // Lets the first banner leave before the second one comes.
    run(3);
    touchAll(1);
    waitUntil([] { return isOpen(view::ACHIEVEMENTVIEW); }, "what the banner leads to");
}

TEST_F(Mails, EachKindHasItsOwnWayOn) {
    createRole();
    me().setProperty(property_index::LV, 40);
    openMails({100008, 100030, 100005, 100031, 100002, 100013, 100000});
    // The words before and after are keys for uiText(). Without a view in opens the touch is
    // settled inside the window; with once the button must be grey at the end, so \"教团收下你了\" ends
    // as MAILVIEW_DEC3 with \" -\".
    const struct {
        mail::Tab tab;
        std::string title;
        const char *before, *after;
        const ViewName* opens{};
        bool once{true};  // then the button is grey
    } kinds[] = {
        {mail::news, "欢迎来到镇上", "MAILVIEW_GET", "MAILVIEW_GET_OVER", &view::PACKGETITEM},
        {mail::news, "教团收下你了", "MAILVIEW_DEC2", "MAILVIEW_DEC3"},
        {mail::news, "邮局的几条规矩", "MAILVIEW_DEC2", "MAILVIEW_GET_OVER", &view::MAILVIEWBACK, false},
        {mail::news, "大会结束了", "MAILVIEW_DEC5", "MAILVIEW_DEC5", nullptr, false},
        {mail::reports, "有人来过擂台", "MAILVIEW_QJJ", "MAILVIEW_QJJ", &view::ATHLETICS, false},
        {mail::reports, "练功岛来报", "DEC_ERR_06", "DEC_ERR_06", &view::DIG_MIAN, false},
        {mail::letters, "想认识你的人", "MAILVIEW_ARGEE", "MAILVIEW_ARGEE"},
        {mail::letters, "教团的邀请", "MAILVIEW_ARGEE", "MAILVIEW_ARGEE"},
        {mail::letters, "<font>6,老提灯人的来信", "MAILVIEW_DEC6", "MAILVIEW_DEC8", &view::PRIVATEEMAIL, false},
    };
    for (const auto& kind : kinds) {
        SCOPED_TRACE(kind.title);
        openTab(kind.tab, kind.title);
        EXPECT_EQ(buttonOf(kind.title), uiText(kind.before));
        tapIn(kind.title);
        if (kind.opens) {
            waitUntil([&] { return isOpen(*kind.opens); }, text(kind.opens->constant, " to open"));
            run(0.5);
            look(text("mail", kind.opens->constant));
            // Closes the view by its own way out, so that whatever it does on closing happens too.
            dynamic_cast<BaseView&>(*mgr::ViewMgr().get(*kind.opens)).onCloseSelfView();
        }
        // Some of these views take the place of the mail window, so it is opened again where
        // needed. The tab is then chosen anew before the button is read.
        if (!isOpen(view::MAILVIEW)) mgr::SceneMgr().getMainScene()->changeView(0, &view::MAILVIEW);
        openTab(kind.tab, kind.title);
        waitForButton(kind.title, uiText(kind.after) + (kind.once ? " -" : ""));
    }
    for (const char* tab : {"tab_1", "tab_3"}) EXPECT_EQ(badge(tab), "") << "all of them were read";
}

TEST_F(Mails, WhatIsRefusedOrPutAwayIsDone) {
    openMails({100013, 100002, 100005});
    openTab(mail::letters, "教团的邀请");
    tapIn("教团的邀请", "left");
    waitForButton("教团的邀请", uiText("MAILVIEW_REF") + " -");
    EXPECT_FALSE(rowOf("教团的邀请").find("left")->visible());
    EXPECT_EQ(badge("tab_3"), "1");
    // On the tab of letters this button refuses what is still open, while among the news it takes
    // the gifts.
    tapOn("Button_all");
    waitForButton("想认识你的人", uiText("MAILVIEW_REF") + " -");
    EXPECT_EQ(badge("tab_3"), "");

    openTab(mail::reports, "有人来过擂台");
    const auto& words = dynamic_cast<RichText&>(*rowOf("有人来过擂台").find("body")->children().front());
    // The name's mark is still there as plain letters in the first run, so it has set no style.
    EXPECT_EQ(words.runs().front().text, "font>6,老提灯人") << "a name is no markup";
    look("mailReports");
    tapOn("Button_all");
    waitUntil([&] { return badge("tab_2").empty(); }, "all reports read");
}

// Two letters are there from the beginning, and 23 more make 25. They come in pages of ten, so the
// list grows from 10 to 20 and then to 25.
TEST_F(Mails, TheListGrowsAsItIsRead) {
    openMails();
    for (int letters = 0; letters < 23; ++letters) sendMail(me(), 100008);
    tapOn("tab_2");
    tapOn("tab_1");
    auto& table = the<TableView>("mails");
    const auto known = [] { return cache::Mail().getMails(mail::news).size(); };
    waitUntil([&] { return known() == 10; }, "the first page");
    for (const std::size_t count : {20U, 25U}) {
        table.scrollTo(100);
        waitUntil([&] { return known() == count; }, text(count, " letters"));
        // Cell 9 was the last one while ten were known, cell 19 while twenty were. Had the table
        // jumped to the top or the new end, that cell would be gone.
        EXPECT_TRUE(table.cell(count == 20 ? 9 : 19)) << "it stays where he was reading";
    }
    table.scrollTo(100);
    run(1);
    EXPECT_EQ(known(), 25U);
}

// A row cuts them after two lines, which are shorter beside gifts.
TEST(Letters, AreShownToTheirEndWhateverTheyTell) {
    // Declared first and so destroyed last, after the letters built in the loop.
    Engine engine;
    const std::string player = "名字有十二个字的一位玩家", fromAbroad = "落日灯塔." + player,
                      onTheMap = "囤雪涨价的团雪";
    const MailSlots longest{{"boss", "赖账小丑"},
                            {"chapter", "借不到光的走廊"},
                            {"city", "Quorvane社"},
                            {"count", "100"},
                            {"guild", "睡不着的磨坊主"},
                            {"guild_name", "睡不着的磨坊主"},
                            {"merit", "12345"},
                            {"money_hz", "12000"},
                            {"money_zs", "1600"},
                            {"name", player},
                            {"outcome", "赢了"},
                            {"place", "十六强"},
                            {"praises", "100"},
                            {"prize", "一等奖"},
                            {"rank", "100"},
                            {"score", "1234567"},
                            {"ticket", "12345"},
                            {"time", "12月24日20:15"},
                            {"times", "100"},
                            {"title", "离太阳最近的人"},
                            {"what", "世界Boss累计"},
                            {"who", player},
                            {"wins", "100"}};
    const std::set<std::int32_t> withoutGifts{100008, 100009, 100019, 100104, 100105, 100106};
    for (const MailTemplate& form : Table<MailTemplate>()) {
        if (form.mail_type == mail::notice || form.mail_type == mail::letter) continue;
        MailSlots slots = longest;
        if (form.id == 100019) slots["name"] = fromAbroad;
        if (form.id == 100056) slots["time"] = "100";  // so many rolls
        if (form.id > 100400) slots["name"] = onTheMap;
        // A reward with gifts has room for 35 characters, any other letter for 50. The set above
        // names the templates that count as having no gifts.
        const std::size_t room = form.mail_type == mail::reward && !withoutGifts.contains(form.id) ? 35 : 50;
        std::string shown;
        const auto letter = G_Split_Mail(filled(form.content_str, slots));
        // Adding up the runs leaves the marks out, so only characters that can be seen are
        // counted.
        for (const RichText::Run& run : letter->runs()) shown += run.text;
        EXPECT_LE(countCharacters(shown), room) << form.id << " " << shown;
        EXPECT_EQ(shown.find('#'), std::string::npos) << shown;
    }
}

}  // namespace
