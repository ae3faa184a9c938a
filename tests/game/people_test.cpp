// Two players at one server: one in front of the client, the other one behind a bare line.
#include <gmock/gmock.h>

#include "game/cache/pack_cache.hpp"
#include "game/cache/people_cache.hpp"
#include "game/cache/red_bags_cache.hpp"
#include "game/manager/scene.hpp"
#include "game/proxy/people_proxy.hpp"
#include "game/proxy/red_bags_proxy.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/horn.hpp"
#include "game/screens/invitations.hpp"
#include "game/screens/mail.hpp"
#include "game/screens/main.hpp"
#include "game/screens/people.hpp"
#include "game/screens/red_bags.hpp"
#include "game/screens/shared.hpp"
#include "message/chat.hpp"
#include "message/compare.hpp"
#include "message/invitations.hpp"
#include "message/item_kinds.hpp"
#include "message/mail.hpp"
#include "message/people.hpp"
#include "message/red_bags.hpp"
#include "platform/scrolling.hpp"
#include "server/chat.hpp"
#include "server/inhabitants.hpp"
#include "support/play.hpp"

namespace {

using ::testing::HasSubstr;

// Lets two players act on one server: ann through the client's screens, bob through a Caller that
// sends asks and reads replies and pushes. meet() has to run before bob does anything, since it
// creates both roles, logs bob in and brings the client into the game. A test then acts on one
// side and looks for the effect on the other, on the screen or in the server's records. Bob's chat
// pushes are taken one after another, so the next one heard can also prove that nothing was said
// before it.
constexpr std::int32_t redBag = 221015007;

class People : public Play {
protected:
    // Both are grown up.
    void meet(Id64 guild = {}) {
        // Level and guild are set before either of them logs in, so both start with them. With the
        // default argument they belong to no guild.
        for (const char* name : {"ann", "bob"}) {
            createRole(name);
            server.player(name).setProperty(property_index::LV, 40);
            server.player(name).role().guildId = guild;
        }
        bob_.emplace(server);
        // The account is logged in first and the role after it, on the same line.
        bob_->replyTo<AccountLoginReply>(AccountLoginAsk{.accountId = "bob", .serverId = 1});
        bob_->replyTo<RoleLoginReply>(RoleLoginAsk{});
        enterGame();
        run(0.5);
    }
    Player& ann() { return server.player("ann"); }
    Player& bob() { return server.player("bob"); }
    Id64 idOf(Player& player) { return player.role().roleId; }

    template <class Reply, class Ask>
    int bobAsks(const Ask& ask) {
        return bob_->replyTo<Reply>(ask).status;
    }
    // Takes the next chat push on bob's line, whoever spoke it.
    ChatPush bobHears() { return bob_->reply(ChatPush::id).as<ChatPush>(); }
    // Others may say something, too.
    ChatPush bobHears(const std::string& words) {
        // Reads up to five pushes and drops those with other words, so a later call cannot find
        // them again. If nothing fits, the test is marked as failed but goes on with an empty
        // push.
        for (int others = 0; others < 5; ++others)
            if (ChatPush heard = bobHears(); heard.contentStr == words) return heard;
        ADD_FAILURE() << "bob did not hear " << words;
        return {};
    }
    void open(const ViewName& page) {
        mgr::SceneMgr().getMainScene()->changeView(0, &page);
        run(0.5);
    }
    void say(const std::string& words) {
        type("message", words);
        tapOn("Button_send");
        run(0.3);
    }
    // Rows count from 0, and part is the name of a node in the cell, such as "act" or "head". The
    // row must exist already, so callers wait for somebody to appear first.
    void tapInRow(std::size_t row, const char* part) {
        run(0.2);
        engine().tap(the<TableView>("people").cell(row)->find(part)->worldBox().centre());
        run(0.5);
    }

    // What she has written isn't sent yet.
    void writeBackToBob() {
        // Calls meet() itself, so a test that starts here must not do it again. It ends with the
        // desk open and the answer typed.
        meet();
        EXPECT_EQ(bobAsks<LetterReply>(LetterAsk{idOf(ann()), "汤做好了"}), 0);
        open(view::MAILVIEW);
        tapOn("tab_3");
        waitFor("bob的来信:");
        tapOn("right");
        waitFor("PrivateEmailView");
        run(0.4);
        type("message", "马上来");
    }

    // Empty until meet() fills it. The helpers that speak for bob use it without asking.
    std::optional<Caller> bob_;
};

TEST_F(People, TalkToEverybodyAndToEachOther) {
    meet();
    EXPECT_EQ(bobAsks<ChatReply>(ChatAsk{"<font>6,晚上好</font>[02]"}), 0);
    // Sent right after the first message, with no time run between them, so the pause between two
    // messages refuses it.
    EXPECT_NE(bobAsks<ChatReply>(ChatAsk{"再说一句"}), 0) << "not so fast";
    EXPECT_NE(bobAsks<ChatReply>(ChatAsk{"官方客服"}), 0);
    waitUntil([&] { return !badge("btnChat").empty(); }, "a mark at the chat");
    open(view::CHATTING);
    waitFor("bob");
    look("chat");
    // The last part of the row holds the words. They are split into runs, and the tags must stand
    // in the first one as plain text, while "[02]" is no longer part of it.
    const auto& said = dynamic_cast<RichText&>(
        *the("ChattingView").find<ListView>("words")->row(0)->children().back()->children().front());
    EXPECT_EQ(said.runs().front().text, "<font>6,晚上好</font>") << "words are no markup";

    say("我在这里[05]");
    waitFor("ann");
    // The input is emptied when the message has gone out, so the next one does not begin with the
    // old words.
    EXPECT_EQ(textOf("message"), "");
    bobHears("我在这里[05]");

    tapOn("tab_3");
    type("addressee", "bob");
    say("只有你听得见");
    EXPECT_EQ(bobHears("只有你听得见").toName, "bob");
    look("whisper");

    // What looks like spam is read by its writer alone.
    say("便宜出钻，加QQ");
    // Gives the server time to deal with ann's message before bob writes. Otherwise bob's words
    // could be the first to arrive whatever becomes of hers.
    run(0.5);
    // Bob hears his own whisper as well, which makes it a marker: had ann's message reached him,
    // it would have come first.
    bob_->send(ChatAsk{"你好", {}, "ann"});
    EXPECT_EQ(bobHears().contentStr, "你好") << "nothing came before it";

    tapOn("tab_1");
    say("还有一句");
    EXPECT_EQ(toast(), uiText("CHAT_TIPS3", {5})) << "not so fast";
    // Thirty letters where 25 are allowed.
    say(std::string(30, 'a'));
    EXPECT_EQ(toast(), uiText("CHAT_TIPS11", {25}));
    tapOn("tab_2");
    // Nobody has a guild in this test, so the page shows the hint and speaking there brings the
    // same words as a toast.
    EXPECT_TRUE(sees(uiText("CHAT_TIPS8")));
    say("有人吗");
    EXPECT_EQ(toast(), uiText("CHAT_TIPS8"));
}

TEST_F(People, TalkWithoutAPause) {
    meet();
    open(view::CHATTING);
    for (int said = 0; said < 60; ++said) {
        // Pushed straight into ann's session, because asks from bob would be stopped by the pause
        // between messages.
        ann().session->push(spokenBy(bob(), toText(said), chat::world));
        run(0.2);
    }
    // The list may grow past chat::kept before it is cut, but never beyond twice that number,
    // however long the talk goes on.
    EXPECT_LE(the<ListView>("words").count(), 2 * chat::kept);
}

TEST_F(People, TalkAmongThemselvesInTheGuild) {
    // No guild is founded: the same id in both roles is enough for them to hear each other.
    const Id64 guild(5, 1);
    meet(guild);
    open(view::CHATTING);
    EXPECT_EQ(bobAsks<ChatReply>(ChatAsk{"今晚加餐", guild}), 0);
    // The chat is open on another page, so the message is counted at the guild's tab instead of
    // being read at once.
    waitUntil([&] { return badge("tab_2") == "1"; }, "a mark at the guild's page");
    tapOn("tab_2");
    waitFor("bob");
    tapOn("Button_face");
    waitFor("FacialsView");
    look("faces");
    // Children count from 0 and faces from 1, so the fifth child writes "[05]".
    engine().tap(the("faces").children()[4]->worldBox().centre());
    run(0.5);
    EXPECT_EQ(textOf("message"), "[05]");
    tapOn("Button_send");
    EXPECT_EQ(bobHears("[05]").chatType, chat::guild);
}

TEST_F(People, TalkOverTheMapAndAreThereAgain) {
    meet();
    open(view::FUNBENVIEW);
    mgr::ViewMgr().showView(view::CHATTING, ChatOverMap{});
    run(0.5);
    EXPECT_FALSE(sees("MainTopLayerView"));
    // Looked for inside the chat's own view, so that the tap cannot land on a button of the same
    // name in the map below.
    engine().tap(mgr::ViewMgr().get(view::CHATTING)->find("Button_close")->worldBox().centre());
    run(0.5);
    EXPECT_FALSE(isOpen(view::CHATTING));
    EXPECT_TRUE(isOpen(view::FUNBENVIEW));
}

TEST_F(People, BecomeFriendsAndGiveStamina) {
    meet();
    // A known amount to start from: the gift taken below must make it 11.
    ann().setProperty(property_index::TILI, 10);
    open(view::FRIEND);
    look("friends-none");
    tapOn("tab_2");
    waitUntil([&] { return the<TableView>("people").cell(0) != nullptr; }, "some strangers");
    look("friends-new");
    // The blanks around the name must not keep bob from being found.
    type("wanted", " bob ");
    tapOn("Button_search");
    waitFor("bob");
    tapInRow(0, "act");
    tapInRow(0, "act");
    EXPECT_EQ(toast(), uiText("FRIEND_TIPS6"));
    tapInRow(0, "act");
    EXPECT_EQ(toast(), "") << "he has been asked";

    const auto mails =
        bob_->replyTo<MailListReply>(MailListAsk{.stype = mail::letters, .pageIndex = 1}).as<MailListReply>();
    // Three taps have led to a single request. The assertion also ends the test before front() is
    // called on an empty list.
    ASSERT_EQ(mails.mailInfos.size(), 1);
    // Bob agrees by changing the state of the letter that carries the request. Only after that can
    // stamina be given.
    EXPECT_EQ(bobAsks<MailStateReply>(MailStateAsk{mails.mailInfos.front().mailId, mail::agreed}), 0);
    EXPECT_EQ(bobAsks<GiveStaminaReply>(GiveStaminaAsk{idOf(ann())}), 0);
    EXPECT_NE(bobAsks<GiveStaminaReply>(GiveStaminaAsk{idOf(ann())}), 0) << "once a day";

    tapOn("tab_1");
    waitFor("bob");
    tapInRow(0, "act");
    // What ann gives shows up in this property of bob's, and it is not added to the stamina he can
    // spend.
    waitUntil([&] { return bob().property(property_index::REAND_HAOYOUTL) == 1; }, "stamina for bob");
    look("friends");
    tapOn("tab_3");
    waitFor(uiText("HSUI_DESC27_1"));
    tapOn("Button_all");
    // A gift is worth 1 and counts only when it is taken: 10 before the button, 11 after it.
    waitUntil([&] { return ann().property(property_index::TILI) == 11; }, "stamina of bob's");
    waitFor(uiText("FRIEND_TAKEN"));
    look("friends-gifts");

    tapOn("tab_1");
    waitFor("bob");
    tapInRow(0, "head");
    waitFor("FriendInfoView");
    run(0.4);
    look("card");
    // The server refuses the comparison until the list of refusals is cleared, so the card has to
    // stay where it is.
    server.trouble.refuse[CompareAsk::id] = status::notHere;
    tapOn("Button_compare");
    run(0.5);
    EXPECT_TRUE(sees("FriendInfoView")) << "nothing has taken its place";
    server.trouble.refuse.clear();
    tapOn("Button_compare");
    waitFor("AthleticsCompareView");
    run(0.4);
    EXPECT_FALSE(sees("FriendInfoView"));
    mgr::ViewMgr().closeView(view::ATHLETICS_COMPARE);
    tapInRow(0, "head");
    waitFor("FriendInfoView");
    run(0.4);
    tapOn("Button_friend");
    waitFor("TestTipsView");
    run(0.4);
    // The question stands above the card, so its button is looked for inside the question's own
    // view.
    engine().tap(the("TestTipsView").find("sure")->worldBox().centre());
    waitFor(uiText("FRIEND_EMPTY_1"));
    EXPECT_NE(bobAsks<GiveStaminaReply>(GiveStaminaAsk{idOf(ann())}), 0);
}

TEST_F(People, WriteLettersUntilTheyHaveHadEnough) {
    meet();
    EXPECT_EQ(bobAsks<LetterReply>(LetterAsk{idOf(ann()), "汤做好了[01]"}), 0);
    open(view::MAILVIEW);
    tapOn("tab_3");
    waitFor("bob的来信:");
    look("letter");
    tapOn("right");
    waitFor("PrivateEmailView");
    run(0.4);
    type("message", "马上来");
    look("letter-answer");
    // Two quick touches must send one letter. Bob's list of letters proves it below.
    tapTwice("Button_send");
    waitFor(uiText("MAILVIEW_DEC7"));
    const auto mails =
        bob_->replyTo<MailListReply>(MailListAsk{.stype = mail::letters, .pageIndex = 1}).as<MailListReply>();
    ASSERT_EQ(mails.mailInfos.size(), 1);
    EXPECT_EQ(mails.mailInfos.front().contentStr, "马上来");
    // Bob wrote at the start of the test, so his next letter has to wait until the pause is over.
    run(5);
    EXPECT_EQ(bobAsks<LetterReply>(LetterAsk{idOf(ann()), "小心烫"}), 0) << "five seconds are enough";

    // Bob shuts his ears while ann knows nothing of it, so she can still open the desk and learns
    // of it only from the server's refusal.
    EXPECT_EQ(bobAsks<BlockReply>(BlockAsk{BlockAsk::add, idOf(ann())}), 0);
    tapOn("right");
    waitFor("PrivateEmailView");
    run(0.4);
    type("message", "你在吗");
    tapOn("Button_send");
    waitUntil([&] { return toast() == uiText("FRIEND_TIPS24"); }, "that bob does not listen");
    EXPECT_TRUE(sees("PrivateEmailView")) << "what was written is not lost";
}

TEST_F(People, HaveAnsweredALetterAlsoWhenTheyCloseTheirDeskAtOnce) {
    writeBackToBob();
    // Both places are noted while the desk is open. The two taps then follow each other with no
    // time between them, so the answer finds the desk already closed.
    const Point send = the("Button_send").worldBox().centre();
    const Point close = the("PrivateEmailView").find("Button_close")->worldBox().centre();
    engine().tap(send);
    engine().tap(close);
    waitUntil([] { return !isOpen(view::PRIVATEEMAIL); }, "a closed desk");
    run(1);
    EXPECT_TRUE(sees(uiText("MAILVIEW_DEC7")));
}

TEST_F(People, HaveAnsweredALetterAlsoWhenTheLineIsLost) {
    writeBackToBob();
    // The letter reaches the server but its answer does not reach the client, which must find out
    // by itself that the letter was sent.
    loseAnswer([this] { tapOn("Button_send"); });
    run(1);
    engine().tap(the("PrivateEmailView").find("Button_close")->worldBox().centre());
    waitFor(uiText("MAILVIEW_DEC7"));
}

TEST_F(People, ShutTheirEarsToEachOther) {
    meet();
    const auto& others = inhabitants(server);
    // Twenty-one others and then bob make 22, enough for two full pages of ten and a short third.
    for (std::size_t one = 0; one < 21; ++one) proxy::Friend().block(others[one].roleId);
    open(view::FRIEND);
    tapOn("tab_2");
    waitUntil([&] { return the<TableView>("people").cell(0) != nullptr; }, "some strangers");
    type("wanted", "bob");
    tapOn("Button_search");
    waitFor("bob");
    const auto openCard = [&] {
        tapInRow(0, "head");
        waitFor("FriendInfoView");
        run(0.4);
    };
    openCard();
    tapOn("Button_block");
    waitUntil([&] { return toast() == uiText("FRIEND_TIPS16"); }, "silence");
    // The status is told from bob's side. It changes as each of them blocks the other: first
    // heBlocksYou, then bothBlock, and youBlockHim once ann has relented.
    EXPECT_EQ(bobAsks<LetterReply>(LetterAsk{idOf(ann()), "怎么了？"}), friendship::heBlocksYou);
    EXPECT_EQ(bobAsks<BlockReply>(BlockAsk{BlockAsk::add, idOf(ann())}), 0);
    EXPECT_EQ(bobAsks<ChatReply>(ChatAsk{"喂", {}, "ann"}), friendship::bothBlock);
    openCard();
    tapOn("Button_whisper");
    EXPECT_EQ(toast(), uiText("FRIEND_TIPS20"));
    tapOn("Button_letter");
    EXPECT_EQ(toast(), uiText("FRIEND_TIPS21"));
    mgr::ViewMgr().closeView(view::FRIENDINFO);

    tapOn("tab_4");
    auto& table = the<TableView>("people");
    // Counts the people loaded so far. The list's number is the whole count and can be larger.
    const auto known = [] { return cache::Friend().list(FriendCache::blackList).people.size(); };
    // Pages come one by one: each scroll to the far end asks for the next, so 10 people become 20
    // and then 22.
    for (const std::size_t count : {10U, 20U, 22U}) {
        waitUntil([&] { return known() == count; }, text(count, " unwanted people"));
        if (count == 10) look("blacklist");
        table.scrollTo(100);
    }
    waitFor("bob");
    // Bob was blocked last and stands at the end, which is row 21 when counting from 0.
    tapInRow(21, "act");
    waitUntil([&] { return toast() == uiText("FRIEND_TIPS18"); }, "mercy");
    // The pardon makes the client load the list anew, so the number falls to 21 while only the
    // first ten people are known again.
    waitUntil([] { return cache::Friend().list(FriendCache::blackList).number == 21; }, "one less");
    EXPECT_EQ(known(), 10) << "the list begins anew";
    EXPECT_EQ(bobAsks<ChatReply>(ChatAsk{"喂", {}, "ann"}), friendship::youBlockHim);
}

TEST_F(People, BlowHornsAndRaceForRedBags) {
    meet();
    ann().give(redBag, 1);
    // Noted before the horn is blown: an unchanged sum shows that the horn came out of her pack
    // and was not paid for with diamonds.
    const std::int64_t diamonds = ann().money(money::diamonds);
    mgr::ViewMgr().showView(view::HORN);
    run(0.5);
    look("horn");
    say("今晚酒馆见");
    waitUntil([] { return !isOpen(view::HORN); }, "that it was heard");
    EXPECT_EQ(ann().held(item_id::HORN), 0);
    EXPECT_EQ(ann().money(money::diamonds), diamonds);
    EXPECT_EQ(bobHears().contentStr, "今晚酒馆见");
    run(2);
    look("horn-heard");

    // The view needs the place of the bag in the pack as well as its kind, so the item is looked
    // up in the client's cache first.
    const auto bag = cache::Pack().getIteminfoByMid(pack_type::PRO, redBag);
    ASSERT_TRUE(bag);
    mgr::ViewMgr().showView(view::SEND_REDBAG, ItemInUse{redBag, bag->index});
    run(0.5);
    look("redbag-send");
    tapOn("Button_send");
    waitUntil([] { return !isOpen(view::SEND_REDBAG); }, "that it is on its way");
    // The red bag is announced as a chat message, and ext01 carries the id by which it can be
    // grabbed.
    const ChatPush announced = bobHears();
    EXPECT_EQ(announced.contentStr, uiText("HSUI_DESC29"));
    const auto got = bob_->replyTo<GrabReply>(GrabAsk{announced.ext01}).as<GrabReply>();
    EXPECT_EQ(got.flag, GrabReply::got);
    // A second grab by the same player still gets a proper reply, but its flag says that he has
    // had his share.
    EXPECT_EQ(bob_->replyTo<GrabReply>(GrabAsk{announced.ext01}).as<GrabReply>().flag, GrabReply::hadOne);

    run(1);
    look("redbag-floats");
    tapOn("redbag");
    waitFor("ReceiveRedBagView");
    run(1);
    look("redbag-got");
    EXPECT_GT(ann().money(money::diamonds), diamonds);
    tapOn("Button_look");
    waitFor("bob");
    run(0.4);
    look("redbag-all");
    EXPECT_FALSE(sees("redbag")) << "it was the only one";
}

TEST_F(People, BlowOneHornWithTwoTouches) {
    meet();
    // More than one horn, or a second blow could fail for want of horns and the mistake would stay
    // unseen.
    ann().give(item_id::HORN, 5);
    for (const double between : {0.0, 0.15}) {  // the answer comes after the second touch, or before it
        mgr::ViewMgr().showView(view::HORN);
        type("message", "今晚酒馆见");
        const std::int64_t before = ann().held(item_id::HORN);
        // The place is noted before the first touch, because the view may be gone by the time of
        // the second.
        const Point send = the("Button_send").worldBox().centre();
        engine().tap(send);
        run(between);
        engine().tap(send);
        run(1);
        EXPECT_EQ(ann().held(item_id::HORN), before - 1);
        EXPECT_FALSE(isOpen(view::HORN));
    }
}

TEST_F(People, SeeAfterALostLineThatTheirHornWasBlown) {
    meet();
    mgr::ViewMgr().showView(view::HORN);
    type("message", "今晚酒馆见");
    loseAnswer([this] { tapOn("Button_send"); });
    run(1);
    // The second run holds two numbers with a stroke between them, and the 0 shows that the client
    // knows the horn is gone although the answer was lost.
    EXPECT_EQ(the<RichText>("about").runs()[1].text, "1/0");
}

TEST_F(People, SeeTheirOwnShareOfTheGuildsRedBagFirst) {
    meet();
    // The view is shown from this value alone, without asking the server. Ann has the smallest
    // share and stands last in it, so only a rule of her own can bring her to the top. The others
    // follow by money, 9 before 5, and the shares add up to 15.
    const GuildRedBag shared{.awards = {{.playerName = "cat", .money = 5},
                                        {.playerName = "bob", .money = 9, .isBest = 1},
                                        {.playerName = "ann", .money = 1}},
                             .redbagInfo = {.sendRedBagPlayerName = "bob", .count = 3, .totalMoney = 15}};
    mgr::ViewMgr().showView(view::REDBAG_DETAIL, shared);
    run(0.5);
    look("redbag-guild");
    std::string names;
    for (std::size_t row = 0; row < 3; ++row)
        names += the<TableView>("shares").cell(row)->find<Label>("name")->text() + " ";
    EXPECT_EQ(names, "ann bob cat ");
}

TEST_F(People, BringEachOtherAlong) {
    meet();
    const std::string code = bob_->replyTo<InvitationReply>(InvitationAsk{}).as<InvitationReply>().roleKey;
    mgr::ViewMgr().showView(view::INVITATEFRIEND_TW);
    // Her own code has to be there before it is read, as it is one of the codes tried below.
    waitUntil([&] { return textOf("own").starts_with("DUSK"); }, "a code of ann's own");
    // Types a code, sends it and gives back the words of the tip that follows. The wait is for the
    // tip itself, since refusals and success are both told by one.
    const auto write = [&](const std::string& typed) {
        type("code", typed);
        tapOn("Button_send");
        waitUntil([&] { return engine().scene()->child("tips") != nullptr; }, "an answer");
        return toast();
    };
    // The refusals come first, because the entry disappears once a code is accepted: blanks, her
    // own code, an unknown one, and at last bob's.
    EXPECT_EQ(write("  "), uiText("INVITATE_TIPS1"));
    EXPECT_EQ(write(textOf("own")), uiText("INVITATE_TIPS5"));
    EXPECT_EQ(write("DUSK0"), uiText("INVITATE_TIPS2"));
    // The reward looked for here goes to bob, whose code was used.
    const std::int64_t diamonds = bob().money(money::diamonds);
    EXPECT_EQ(write(code), uiText("INVITATE_TIPS4"));
    EXPECT_EQ(textOf("bound_code"), code);
    EXPECT_FALSE(sees("entry"));
    EXPECT_GT(bob().money(money::diamonds), diamonds);
    const auto guests = bob_->replyTo<InvitedReply>(InvitedAsk{}).as<InvitedReply>().roleKeyFriends;
    ASSERT_EQ(guests.size(), 1);
    EXPECT_EQ(guests.front().roleName, "ann");
    tapOn("Button_list");
    waitFor("InvitatedFriend");
}

TEST_F(People, HearTheTownBeforeEachOther) {
    meet();
    // The first horn is already running when the town calls. The call overtakes the second, which
    // is still waiting, so the order is first horn, town, second horn.
    for (const char* words : {"一", "二"}) ann().session->push(spokenBy(bob(), words, chat::horn));
    callOut(server, 300103, {{"role_name", "bob"}});
    // The words are the second run. With fewer than two runs nothing is being said, and the empty
    // text keeps the wait going.
    const auto nowRuns = [&] {
        const auto& runs = mgr::ViewMgr().get(view::HORNTIPS)->find<RichText>("words")->runs();
        return runs.size() < 2 ? "" : runs[1].text;
    };
    for (const char* words : {"一", "冠军是bob！今晚的灯都为他点着", "二"})
        waitUntil([&] { return nowRuns() == words; }, words);
    const std::string longCall = "恭喜提灯人在今晚的武道会上连胜十场，全镇的灯都为他点着，酒馆今晚免费";
    server.pushToAll(HornPush{.cType = 7, .roleName = "系统", .contentStr = longCall});
    waitUntil([&] { return nowRuns() == longCall; }, "a long call");
    run(1.5);
    look("horn_long");
    const Rect call = mgr::ViewMgr().get(view::HORNTIPS)->find("words")->worldBox();
    // Both edges of the words must lie within the screen, however long the call is.
    EXPECT_TRUE(call.x >= 0 && call.x + call.width <= screenSize.width);
}

TEST_F(People, AreOfferedThreeRedBagsAtOnce) {
    meet();
    std::uint32_t made = 0;
    // Numbers the bags from 1 in the low half of their ids, which is what waiting() prints. It
    // returns only when the client knows the bag, so the order in which they arrive is certain.
    const auto announce = [&](Player& from) {
        RedBagPush push;
        // Fills only the part that the push shares with a chat message. The id is set separately
        // on the next line.
        static_cast<ChatPush&>(push) = spokenBy(from, "发财", chat::world);
        push.ext01 = Id64(9, ++made);
        ann().session->push(push);
        waitUntil([&] { return cache::Redbag().getDataById(push.ext01); }, "another red bag");
    };
    const auto waiting = [] {
        std::string all;
        for (const Id64 one : cache::Redbag().waiting()) all += text(one.low, " ");
        return all;
    };
    // Three places for four bags: when 4 comes, 1 is floating and stays, and 2 gives way as the
    // oldest of those that wait.
    for (int bags = 0; bags < 4; ++bags) announce(bob());
    EXPECT_EQ(waiting(), "1 3 4 ") << "the one that floats about stays";
    // Ann's own bag goes to the front and 3 has to leave. When 6 arrives after that, 5 is the
    // first and stays, so 1 is dropped.
    announce(ann());
    EXPECT_EQ(waiting(), "5 1 4 ") << "one's own comes first";
    announce(bob());
    EXPECT_EQ(waiting(), "5 4 6 ");
    run(1);
    EXPECT_TRUE(sees("redbag"));
    const Point home = the("redbag").position();
    // Turns about every twentieth of a second, before a movement can finish, and ends with the bag
    // shown. Its height must then be the one noted before.
    for (const bool hidden : {true, false, true, false}) {
        RedBagProxy::hideForToday(hidden);
        run(0.05);
    }
    run(1);
    EXPECT_EQ(the("redbag").position().y, home.y) << "called back on its way, it still knows where it belongs";
    RedBagProxy::hideForToday(true);
    EXPECT_FALSE(sees("redbag"));
    // The client still learns of the bag, as announce() waits for that, but it is not offered
    // while bags are hidden.
    announce(bob());
    EXPECT_EQ(waiting(), "");
}

}  // namespace
