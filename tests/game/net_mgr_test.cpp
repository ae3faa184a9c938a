/*
 * Plays the client against a test server, breaks or spoils the line between them, and checks what
 * the player sees and what the network manager still holds. Most tests enter the game, lose the
 * connection or set one of the server's troubles, let the game run, and then look at dialogs,
 * scenes and isConnect(). The later fixture puts a bare listener in the server's place, so that a
 * test can write the replies by hand. What takes an unknown time is polled with waitUntil; a fixed
 * run() stands where something gets the chance to happen or must fail to happen.
 */
#include "game/manager/net_mgr.hpp"

#include "game/cache/player_cache.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/screens/people.hpp"
#include "game/screens/red_bags.hpp"
#include "game/screens/tips.hpp"
#include "message/islands.hpp"
#include "message/login.hpp"
#include "message/people.hpp"
#include "message/rebels.hpp"
#include "message/status.hpp"
#include "support/play.hpp"

namespace {

class Line : public Play {
protected:
    // Returns only when the client itself has noticed the loss, so what follows does not race
    // against the socket.
    void lose() {
        server.dropLine();
        waitUntil([] { return !mgr::NetMgr().isConnect(); }, "the loss");
    }
    bool waitsUnderOverlay() const { return mgr::ViewMgr().get(view::LOADING_VIEW) != nullptr; }
};

TEST_F(Line, ALossOffersToReconnectAndPlayGoesOn) {
    enterGame();
    lose();
    waitFor(uiText("NET_MGR_DESC1"));
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");
    // One second in which the dialog could come back, before its absence is checked.
    run(1);
    EXPECT_FALSE(sees(uiText("NET_MGR_DESC1")));

    // The server knows again who plays: it answers for this role.
    cache::Player().setPlayerName("somebody else");
    // The name was changed in the client's cache alone, so "ann" can return only with a new record
    // from the server.
    proxy::Radio().send101009();
    waitUntil([] { return cache::Player().getName() == "ann"; }, "the role record");
}

// Views and a dialog are open before the loss, and one more topmost view comes after it. The
// reconnect button must still be within reach of a tap, and the view opened first must outlive the
// reconnect.
TEST_F(Line, ALossIsToldAboveWhateverIsOpen) {
    enterGame();
    mgr::ViewMgr().showView(view::FRIENDINFO, {}, {.layer = ViewOptions::topmost});
    mgr::SceneMgr().getNowShowScene()->addDialogView();
    lose();
    waitFor(uiText("NET_MGR_DESC1"));
    mgr::ViewMgr().showView(view::REDBAG_DETAIL, {}, {.layer = ViewOptions::topmost});  // late
    look("lost");
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");
    EXPECT_TRUE(isOpen(view::FRIENDINFO));
}

// The wall clock jumps three hours while the game itself runs a few seconds, as on a device that
// slept. Stamina set to 5 has to end above 6, so a single point is not enough, and the client must
// show the same amount as the server.
TEST_F(Line, ASleepBringsBackAllThatIsDue) {
    enterGame();
    Player& ann = server.player("ann");
    ann.setProperty(property_index::TILI, 5);
    run(2);
    engine().setWallTime(engine().wallTime() + 3 * 3600);
    run(2);
    EXPECT_GT(ann.property(property_index::TILI), 5 + 1);
    EXPECT_EQ(cache::Player().getProperty(property_index::TILI), ann.property(property_index::TILI));
}

TEST_F(Line, AFailedRetryAsksAgainAndTheLoginRoadStaysOpen) {
    enterGame();
    lose();
    // std::exchange keeps the real port for later while the retry runs into port 1. It is put back
    // before the login, which needs it.
    const int port = std::exchange(vars().debug_port, 1);  // nobody listens there
    tapOn(uiText("NET_MGR_DESC2"));
    run(1);
    waitFor(uiText("NET_MGR_DESC1"));
    vars().debug_port = port;
    tapOn(uiText("CANCEL"));
    waitForScene(scene::LOGIN);
    type("LableAccount", "ann");
    tapOn("start");
    waitForScene(scene::MAIN);  // a plain login: no sign of the failed retry goes ahead
    EXPECT_EQ(mgr::NetMgr().state(), net_state::connect);
}

TEST_F(Line, ASecondOrTwoWithoutAServerDoNotMatter) {
    enterGame();
    lose();
    // The listener is a temporary that closes at the end of this statement, so the port was free a
    // moment ago and nobody serves it when the retry begins.
    vars().debug_port = Listener(0).port();
    tapOn(uiText("NET_MGR_DESC2"));
    run(1.5);
    // Somebody listens only now, after one and a half seconds. The attempt already under way has
    // to get through without another tap.
    const Listener late(vars().debug_port);
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");
}

TEST_F(Line, ALossInABattleIsToldAfterIt) {
    enterGame();
    // An empty scene is enough, since only being in FIGHT matters. The former maker is kept and
    // registered again below, so that later tests get the real scene.
    const SceneMaker fight = registerScene(scene::FIGHT, [] { return std::make_shared<BaseScene>(); });
    mgr::SceneMgr().LoadingScene(scene::FIGHT);
    waitForScene(scene::FIGHT);
    lose();
    run(1);
    EXPECT_FALSE(mgr::ViewMgr().get(view::NET_REST_TIPS));
    // Going back to the main scene is what lets the dialog appear; until then there is no button
    // to tap.
    mgr::SceneMgr().LoadingScene(scene::MAIN);
    registerScene(scene::FIGHT, fight);
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");
}

TEST_F(Line, ALossAtTheLoginLeavesItOpen) {
    // A silent server keeps the login question open, so the line breaks while the client still
    // waits for the answer.
    server.trouble.silent = true;
    start();
    type("LableAccount", "ann");
    tapOn("start");
    waitUntil([] { return mgr::NetMgr().isAsked<AccountLoginAsk>(); }, "the question");
    lose();
    waitFor(uiText("NET_MGR_DESC7"));
    // The overlay has to be gone, or the login form could not be used again. A cancel would lead
    // to the login, where the player already is.
    EXPECT_FALSE(waitsUnderOverlay() || sees(uiText("CANCEL")));
    tapOn(uiText("NET_MGR_DESC5"));
    server.trouble.silent = false;
    tapOn("start");
    waitForScene(scene::ROLE);
}

TEST_F(Line, AReplyThatNeverComesEndsTheWait) {
    enterGame();
    // Gives the questions of the entry time to be answered before the server falls silent.
    run(2);
    server.trouble.silent = true;
    proxy::Radio().reqMaterialInfo(1);
    run(6);
    EXPECT_TRUE(waitsUnderOverlay());
    proxy::Radio().reqMaterialInfo(1);  // guarded by the countdown that runs
    // Eleven seconds since the first question, but only five since the second. Had the second one
    // started the countdown anew, the overlay would still be up, as it was after six seconds
    // above.
    run(5);
    EXPECT_FALSE(waitsUnderOverlay());
    EXPECT_FALSE(mgr::NetMgr().isConnect());
    EXPECT_TRUE(sees(uiText("NET_MGR_DESC1")));

    // The countdown of the lost connection does not reach the next one.
    server.trouble.silent = false;
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");
    // Longer than the whole wait above, so a countdown left over from the old connection would
    // have run out by now.
    run(15);
    EXPECT_TRUE(mgr::NetMgr().isConnect());
}

TEST_F(Line, ARefusedReconnectIsNoSuccess) {
    enterGame();
    lose();
    // The socket comes up but the question sent over it is refused, so a connection alone must not
    // count as a success. The dialog then offers no cancel, just the way to the login.
    server.trouble.refuse[ReconnectAsk::id] = 20010102;  // the role plays elsewhere
    tapOn(uiText("NET_MGR_DESC2"));
    waitFor(uiText("NET_MGR_DESC4"));
    EXPECT_FALSE(sees(uiText("CANCEL")));
    tapOn(uiText("NET_MGR_DESC5"));
    waitForScene(scene::LOGIN);
}

TEST_F(Line, ARefusedHeartbeatSaysNothing) {
    enterGame();
    // The player never asked this question, so not even a status that bars the account may open a
    // tips view.
    server.trouble.refuse[HeartbeatAsk::id] = status::accountBarred;
    run(12);
    EXPECT_FALSE(isOpen(view::TIPS));
}

TEST_F(Line, ScreensHearOfRefusals) {
    enterGame();
    // Zero means that nothing was heard yet; the wait below ends with the first other value.
    int status = 0;
    const Hearing heard = ::hear<Refused<RenameReply>>([&](const auto& refusal) { status = refusal.status; });
    server.trouble.refuse[RenameAsk::id] = 21010002;
    mgr::NetMgr().send(RenameAsk{.name = "bob"});
    waitUntil([&] { return status != 0; }, "the refusal");
    EXPECT_EQ(status, 21010002);
}

// The server is silent throughout. With ignore_heart set, 200 seconds leave the connection up;
// once it is cleared, at most 16 more end it.
TEST_F(Line, SilenceEndsTheConnectionUnlessItIsIgnored) {
    enterGame();
    server.trouble.silent = true;
    vars().ignore_heart = true;
    run(200);
    EXPECT_TRUE(mgr::NetMgr().isConnect());
    vars().ignore_heart = false;
    run(16);
    EXPECT_FALSE(mgr::NetMgr().isConnect());
}

TEST_F(Line, ASecondTouchAsksNothingNew) {
    enterGame();
    std::vector<std::string> answered;
    mgr::NetMgr().add<RecommendReply, RecommendAsk>(
        [&](const RecommendReply&, const RecommendAsk& asked) { answered.push_back(asked.roleName); }, {});
    const RecommendAsk first{"ann"}, other{"eve"};
    // Four sends but two different questions: a repeat finds its equal still open and is dropped.
    // Content decides and not the type alone, so "eve" goes out beside "ann".
    for (const RecommendAsk& ask : {first, first, other, first}) mgr::NetMgr().send(ask);
    // With a value it looks for that very question, with a type alone for any question of that
    // type.
    EXPECT_TRUE(mgr::NetMgr().isAsked(first) && mgr::NetMgr().isAsked<RecommendAsk>());
    run(1);
    EXPECT_EQ(answered, (std::vector<std::string>{"ann", "eve"}));
    EXPECT_FALSE(mgr::NetMgr().isAsked<RecommendAsk>());
    // sendEach does not drop repeats, so two presses add two answers to the two from before.
    for (int press = 0; press < 2; ++press) mgr::NetMgr().sendEach(first);
    run(1);
    EXPECT_EQ(answered.size(), 4U);
}

TEST_F(Line, WhatTheServerNeverAnswersCanBeSaidAgain) {
    enterGame();
    for (const auto way : {RebelCampVisit::enter, RebelCampVisit::leave}) {
        // No reply follows a visit, so it must not stay among the open questions; an equal visit
        // later on would be dropped as a repeat.
        mgr::NetMgr().send(RebelCampVisit{way});
        EXPECT_FALSE(mgr::NetMgr().isAsked(RebelCampVisit{way}));
    }
    mgr::NetMgr().send(IslandHelpAsk{1});
    run(0.5);
    for (const std::string& line : console) EXPECT_FALSE(line.starts_with("a reply that nobody expects")) << line;
    server.trouble.silent = true;
    mgr::NetMgr().send(RecommendAsk{});
    EXPECT_TRUE(mgr::NetMgr().isAsked(RecommendAsk{}));
    // After eleven silent seconds the question is given up, which makes room to ask it again.
    run(11);
    EXPECT_FALSE(mgr::NetMgr().isAsked(RecommendAsk{}));
    server.trouble.silent = false;
    run(10);  // it answers something else
    std::string answered;
    // questionOf gives the question a reply was matched with. It has to be "eve" and not the one
    // that was given up during the silence.
    const Hearing heard =
        ::hear<RecommendReply>([&](const auto& reply) { answered = questionOf<RecommendAsk>(reply).roleName; });
    mgr::NetMgr().send(RecommendAsk{"eve"});
    run(1);
    EXPECT_EQ(answered, "eve");
}

TEST_F(Line, AServerThatPausesIsUnderstoodAfterwards) {
    enterGame();
    run(2);
    std::string held;
    // All that the server sends is gathered in held and an empty string goes on in its place, so
    // questions still arrive there while the client hears nothing.
    server.trouble.onTheWay = [&](std::string_view packets) {
        held += packets;
        return std::string();
    };
    std::vector<std::string> answered;
    const Hearing heard = ::hear<RecommendReply>(
        [&](const auto& reply) { answered.push_back(questionOf<RecommendAsk>(reply).roleName); });
    mgr::NetMgr().send(RecommendAsk{"ann"});
    // By now the question about "ann" has waited longer than a reply may take, yet its reply still
    // lies in held. It must not be taken for the reply to "eve" when both arrive together.
    run(11);
    mgr::NetMgr().send(RecommendAsk{"eve"});
    run(1);
    // Passes on what was held with the new packets behind it, in the order they were made. held is
    // emptied on the way, so later calls pass on just their own.
    server.trouble.onTheWay = [&](std::string_view packets) { return std::exchange(held, {}) += packets; };
    run(1);
    EXPECT_EQ(answered, (std::vector<std::string>{"ann", "eve"}));
}

// --- a server of another kind ---

class OtherEnd : public Line {
protected:
    // Connects the client to the listener before each test body runs. This must wait for the
    // server list, or the connection would belong to a client that is about to be replaced. Both
    // ends are awaited: the accepted peer and the client's own view of it.
    OtherEnd() {
        start();
        waitFor("星落原");  // the client is built anew on the way there
        mgr::NetMgr().connect("127.0.0.1", listener.port());
        waitUntil([this] { return listener.accept(peer); }, "the connection");
        waitUntil([] { return mgr::NetMgr().isConnect(); }, "the connection");
    }
    Listener listener{0};
    Socket peer;
};

// A record without fields; its encoding serves as a body from which RenameReply cannot be read.
struct Nothing {
    FIELDS(Nothing);
};

TEST_F(OtherEnd, WhatDoesNotFitItsRecordIsNamed) {
    peer.send(encodeReply(RenameReply::id, 0, Nothing::format(), Nothing::format().blank));
    const auto named = [](const std::string& line) { return line.starts_with("RenameReply does not fit"); };
    waitUntil([&] { return std::ranges::any_of(console, named); }, "a line about it");
    // Nobody waits for this reply, so the misfit is written to the console and the line stays up.
    EXPECT_TRUE(mgr::NetMgr().isConnect());
    mgr::NetMgr().wait(RenameReply::id);
    peer.send(encodeReply(RenameReply::id, 0, Nothing::format(), Nothing::format().blank));
    run(1);
    EXPECT_TRUE(sees("NetRestTipsView")) << "who waits for it reads that it will not come";
}

// Or nobody would ever get past the screen that asks for it.
TEST_F(OtherEnd, WhatCouldNotBeReadIsAskedAgainByThePlayerAlone) {
    // Plays a screen that asks again by itself after each reconnect. That repeat has to be held
    // back, or the same unreadable reply would end the line over and over; the request made by
    // hand at the end goes through.
    const Hearing openScreen = ::hear<ReconnectReply>([](const auto&) { request(RenameAsk{}); });
    request(RenameAsk{});
    peer.send(encodeReply(RenameReply::id, 0, Nothing::format(), Nothing::format().blank));
    waitUntil([] { return !mgr::NetMgr().isConnect(); }, "the end of the line");
    vars().debug_ip = "127.0.0.1";
    vars().debug_port = listener.port();
    mgr::NetMgr().restConnect();
    waitUntil([this] { return listener.accept(peer) && mgr::NetMgr().isConnect(); }, "the connection");
    // The reconnect is answered by hand with a blank record, which sets off the hearing above.
    peer.send(encodeReply(ReconnectReply::id, 0, ReconnectReply::format(), ReconnectReply::format().blank));
    run(1);
    EXPECT_FALSE(mgr::NetMgr().isAsked<RenameAsk>());
    request(RenameAsk{});
    EXPECT_TRUE(mgr::NetMgr().isAsked<RenameAsk>());
}

// A client that read until the socket was empty would never finish its frame against this sender.
// The test gets to its end only because reading stops in time for the game to go on.
TEST_F(OtherEnd, AnEndlessStreamLeavesTimeForTheGame) {
    const HeartbeatReply beat{.serverTime = 77};
    std::string beats;
    while (beats.size() < 1 << 18) beats += encodeReply(HeartbeatReply::id, 0, HeartbeatReply::format(), &beat);
    // A jthread asks its body to stop and joins it at the end of the scope, so the loop has to
    // watch the token. The next batch is sent only when nothing of the last is left unsent, which
    // keeps the queue from growing.
    const std::jthread stream([&](const std::stop_token& ends) {
        while (!ends.stop_requested())
            if (peer.poll() == Socket::State::connected && peer.unsent() == 0) peer.send(beats);
    });
    waitUntil([] { return vars().serverTime == 77; }, "the first of it");
    run(2);  // would never end
    EXPECT_TRUE(mgr::NetMgr().isConnect());
}

TEST_F(Line, ANewClientLeavesNothingOfTheOldOne) {
    const auto left = [] {
        // Linux lists the open descriptors of a process here. The iterator holds one itself, but
        // does so at both measurements, so they stay comparable.
        const auto open = std::filesystem::directory_iterator("/proc/self/fd");
        return std::tuple(std::distance(begin(open), end(open)), engine().realTime().count(),
                          engine().sceneTime().count());
    };
    const auto loginIsReady = [&] {
        waitFor("星落原");  // from the server list
        run(3);
    };
    start();
    loginIsReady();
    const auto before = left();
    enterGame();
    run(3);
    // This reference does not keep the scene alive; it reads as empty once the restart has
    // destroyed the scene.
    const Ref<> scene(engine().scene());
    app->restart();
    loginIsReady();
    EXPECT_FALSE(scene);
    EXPECT_EQ(left(), before);
}

TEST_F(Line, RepliesMeetTheirOwnQuestionsHoweverTheyAreCut) {
    enterGame();
    // Replies arrive in the smallest pieces, so the client has to join them before it can read
    // them.
    server.trouble.piece = 1;
    const std::vector<int> counters{property_index::TILI, property_index::ADVENT_COUNT, property_index::TILI};
    std::vector<int> order, questions;
    const Hearing levels = ::hear<BuyCountReply>([&](const BuyCountReply& reply) { order.push_back(reply.stype); });
    // sendEach is needed because TILI is asked twice; send would drop the second one as a repeat.
    for (int stype : counters) mgr::NetMgr().sendEach(BuyCountAsk{stype, 1});
    // Added after the questions went out but before the game runs on, so it still hears all three
    // replies.
    mgr::NetMgr().add<BuyCountReply, BuyCountAsk>(
        [&](const BuyCountReply&, const BuyCountAsk& asked) { questions.push_back(asked.stype); }, {});
    waitUntil([&] { return questions.size() == 3; }, "three replies");
    EXPECT_EQ(questions, counters);
    EXPECT_EQ(order, counters);
}

}  // namespace
