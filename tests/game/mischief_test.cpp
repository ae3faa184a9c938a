// Whatever the server says, on whatever screen: the client goes on. Screens are drawn by lot; SCREENS=400 SEED=7 in the
// environment goes through all of them.
#include "support/mischief.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/arcane.hpp"
#include "game/screens/awakening.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/championship.hpp"
#include "game/screens/diamond_draws.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/lucky_star.hpp"
#include "game/screens/money_tree.hpp"
#include "game/screens/parade.hpp"
#include "game/screens/runes.hpp"
#include "game/screens/tips.hpp"
#include "message/adventure.hpp"
#include "message/arcane.hpp"
#include "message/awakening.hpp"
#include "message/championship.hpp"
#include "message/codec.hpp"
#include "message/diamond_draws.hpp"
#include "message/guild_dungeon.hpp"
#include "message/guild_tasks.hpp"
#include "message/lucky_star.hpp"
#include "message/money_tree.hpp"
#include "message/parade.hpp"
#include "message/rules/adventure.hpp"
#include "message/rules/rebirth.hpp"
#include "message/rules/skills.hpp"
#include "support/environment.hpp"
#include "support/play.hpp"
#include "tools/draw/example.hpp"

namespace {

// Trouble comes in two ways: say pushes an answer that nobody asked for, while spoilt damages the
// real answers on their way to the client. Both draw their values from the one mischief below, and
// errors has to stay 0.
class AnyAnswer : public Play {
protected:
    AnyAnswer() { server.trouble.plain = false; }  // nobody counts right by what isn't true

    // SEED is 1 unless set, so a draw that fails comes back on the next run. The min is needed
    // because resize would fill up with null pointers: SCREENS=400 with 150 screens has to give
    // 150.
    std::vector<const ViewName*> someScreens(std::uint32_t count) const {
        std::vector<const ViewName*> screens;
        for (const ViewName& name : allViewNames())
            if (mgr::ViewMgr().isBuilt(name) && !leadsAway(name)) screens.push_back(&name);
        std::ranges::shuffle(screens, std::minstd_rand{numberOf("SEED", 1)});
        screens.resize(std::min<std::size_t>(numberOf("SCREENS", count), screens.size()));
        return screens;
    }
    void open(const ViewName& screen) {
        enterGame(account);
        // BeyondItsTables takes the first equip card without asking whether there is one, so the
        // bag has to be there before anything else goes on.
        waitUntil([] { return !cache::Pack().getEquipCards().empty(); }, "the bag");
        openExample(screen);
        run(0.5);
    }
    bool isInTown() const {
        return mgr::NetMgr().isConnect() && mgr::SceneMgr().checkCurScene() == scene::MAIN &&
               !isOpen(view::NET_REST_TIPS);
    }

    // For one answer with chosen values. The screen is opened again only if the last answer closed
    // it or led out of town. The run of 8 gives slow consequences time to show before errors is
    // read.
    template <Described Answer>
    void say(const ViewName& screen, const Answer& answer) {
        SCOPED_TRACE(text(Answer::format().name, " on ", screen.constant));
        if (!isInTown() || !isOpen(screen)) open(screen);
        server.player(account).session->push(answer);
        run(8);
        EXPECT_EQ(errors, 0);
        EXPECT_TRUE(isInTown());
    }
    // Fills an empty message with mischief's values. Without a session nothing is sent;
    // WithAnyNumbers opens the screen again before the next message.
    void say(const Format& format) {
        const auto message = format.make();
        mischief.fill(format, message.get());
        if (Session* session = server.player(account, 1).session) session->push(format, message.get());
        run(0.07);
    }
    // Replies and pushes; battles and the end of the line lead elsewhere.
    static std::vector<const Format*> messages() {
        std::vector<const Format*> all;
        // Covers 500000 to 599999 and 800000 to 899999. Ids without a format come back null and
        // are passed over.
        for (const int first : {500'000, 800'000})
            for (int id = first; id < first + 100'000; ++id)
                if (const Format* format = findMessage(id);
                    format && id != ErrorPush::id && !std::ranges::count(format->fields, "fightReport", &Field::name))
                    all.push_back(format);
        return all;
    }

    // What the server answers, with something wrong in it. The login's answers stay as they are.
    std::string spoilt(std::string_view packets) {
        // 501999 goes on with its content as it was, 502000 is spoilt. Id and status are kept in
        // both cases, so only the body differs.
        constexpr int first = 502'000, last = 599'999;
        std::string all;
        PacketSplitter().take(packets, [&](const Packet& packet) {
            const Format* format = findMessage(packet.id);
            // Without a format the body can't be decoded, so the packet is left out of what the
            // client receives.
            if (!format) return;
            std::shared_ptr<void> said = format->make();
            decodeReply(*format, said.get(), packet.body);
            if (packet.id >= first && packet.id <= last) said = mischief.spoilt(*format, said.get());
            all += encodeReply(packet.id, packet.status, *format, said.get());
        });
        return all;
    }
    // Closing first makes the screen open anew and ask again; the test sets the trouble before
    // this call, so those answers arrive spoilt.
    void comeAgain(const ViewName& screen) {
        G_mainView();
        mgr::ViewMgr().closeView(screen);
        run(0.1);
        openExample(screen);
        run(0.5);
    }
    // The nodes are collected afresh for each touch, as the last one may have removed some. When
    // below(6) gives 0 the run is 4 instead of 0.3, which leaves room for longer consequences.
    void touchSomething() {
        std::vector<Node*> touchable;
        collect(*engine().scene(), touchable);
        if (!touchable.empty()) engine().tap(mischief.oneOf(touchable)->worldBox().centre());
        run(mischief.below(6) ? 0.3 : 4);
    }
    // An invisible node ends the search in its whole branch. A visible one counts only if a touch
    // at its centre reaches it, but its children are searched either way.
    static void collect(Node& node, std::vector<Node*>& into) {
        if (!node.visible()) return;
        if (node.touchable() && node.reachedAt(node.worldBox().centre())) into.push_back(&node);
        for (const auto& child : node.children()) collect(*child, into);
    }

    const std::string account{seasonedAccount};
    Mischief mischief{numberOf("SEED", 1)};
};

TEST_F(AnyAnswer, WithAnyNumbers) {
    enterGame(account);
    std::vector<const ViewName*> screens = someScreens(1);
    screens.push_back(&view::RUNE_MSG);  // keeps what the server says about places
    for (const ViewName* screen : screens) {
        open(*screen);
        for (const Format* format : messages()) {
            SCOPED_TRACE(text(format->name, " on ", screen->constant));
            // The message before may have closed the screen or cut the connection; without this
            // check the rest would miss the screen they are meant for.
            if (!isInTown() || !isOpen(*screen)) open(*screen);
            say(*format);
            ASSERT_EQ(errors, 0);
        }
    }
}

// As after an update that this client doesn't have yet.
TEST_F(AnyAnswer, BeyondItsTables) {
    // -much - 1 is -2147483648, reached without overflow.
    constexpr std::int32_t much = std::numeric_limits<std::int32_t>::max(), little = -much - 1;
    enterGame(account);
    say(view::ADVENTUREVIEW, AdventureReply{(*adventureTables().sleepers.begin()).id, much});
    say(view::ARCANE_DOOR, ArcaneReply{{.growthLev = much}});
    say(view::GUILD_FB_ENTER, GuildDungeonReply{.fbId = much});
    say(view::GUILD_TASK, GuildTasksReply{.level = 60, .leftItemList = {{-1, 1}, {4, 1}, {much, 1}}});
    say(view::ACTIVITYZHAOCAI, MoneyTreeReply{little, much});
    say(view::ACTIVE_LUCKY_VIEW, DiamondDrawsReply{much});
    say(view::ACTIVE_LUCKY_VIEW, DiamondDrawReply{.diamond = 300, .exDiamond = 200, .multiple = 520, .count = much});
    say(view::ACTIVE_LUCKY_RECORD_VIEW, DiamondRecordsReply{{{.count = much, .state = DiamondRecord::ready}}});
    for (const std::int32_t blown : {little, 0, much})
        say(view::ACT_MONOPOLY_VIEW, RollReply{.curStep = much, .movePoint = blown});
    for (const std::int32_t place : {little, much})
        say(view::LUCKY_STAR_VIEW, LuckyStar1::DrawReply{place, {{{221051002, 1}}}});
    say(view::JX_MAIN, AwakeningReply{.awakenLev = much});
    say(view::CROSS_2_GUESS, PairReply{.selfAb = much});
    say(view::CROSS_2_GUESS, DeclareReply{});

    const PackItem card = *cache::Pack().getEquipCards().front();
    const auto skillAt = [skill = skillsOf(card).front().id](std::int32_t level) {
        return std::vector<SkillLevel>{{skill, level}};
    };
    say(view::PETSKILL, CardDetailReply{{card.index, card.mId, card.propertys, skillAt(much)}});
    // A level beyond the table pays back like the highest one: 2147483647 gives the same refund as
    // Maxlevel.
    EXPECT_EQ(refundOf(card, *allBack(card), skillAt(much)), refundOf(card, *allBack(card), skillAt(Maxlevel)));
}

// Right on the whole, with something absurd, missing or double in it.
TEST_F(AnyAnswer, ToWhatTheScreenAsks) {
    enterGame(account);
    for (const ViewName* screen : someScreens(4)) {
        SCOPED_TRACE(screen->constant);
        // Visits 0 and 4 log in afresh; the others carry on with whatever state the spoilt answers
        // left, unless the client has dropped out of town.
        for (int visit = 0; visit < 8; ++visit) {
            // An empty function lets the answers through untouched, so that open can get its bag;
            // the spoiling starts once the screen stands.
            server.trouble.onTheWay = {};
            if (visit % 4 == 0 || !isInTown()) open(*screen);
            server.trouble.onTheWay = [this](std::string_view packets) { return spoilt(packets); };
            comeAgain(*screen);
            for (int touch = 0; touch < 4; ++touch) touchSomething();
            ASSERT_EQ(errors, 0);
        }
    }
}

}  // namespace
