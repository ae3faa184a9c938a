// What the server tells of the player, and what the game clock makes of it.
#include <gmock/gmock.h>

#include "game/base/player_events.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/celebrations.hpp"
#include "game/common/dialogs.hpp"
#include "game/conf/open_conf.hpp"
#include "game/conf/role_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/proxy/login_proxy.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/main.hpp"
#include "game/screens/month_cards.hpp"
#include "game/screens/role.hpp"
#include "game/screens/vip.hpp"
#include "message/campaign.hpp"
#include "message/guild_prayer.hpp"
#include "message/guild_red_bags.hpp"
#include "message/hatching.hpp"
#include "message/item_kinds.hpp"
#include "message/month_cards.hpp"
#include "message/rules/constants.hpp"
#include "message/shop.hpp"
#include "message/title.hpp"
#include "message/welcome.hpp"
#include "message/world_boss.hpp"
#include "platform/calendar.hpp"
#include "support/play.hpp"
#include "support/running.hpp"
#include "support/stand_in.hpp"

namespace {

using namespace property_index;
using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::Pair;

// --- pushes ---

class Pushes : public Play {
protected:
    void SetUp() override {
        enterGame();
        // The bag arrives after the scene is up, so waiting for it keeps its first delivery apart
        // from what a test pushes. MasterLevelsOfCardsAreCelebrated also takes a card out of it.
        waitUntil([] { return !cache::Pack().getTypePackInfo(pack_type::PRO).empty(); }, "the bag");
    }
    // Returns when the client has taken it.
    template <class Push>
    void push(const Push& push) {
        // The empty notice sent behind the push serves as a marker. Messages are taken in order,
        // so once the notice is heard, the push before it has been handled and the caller may
        // check results at once. The hearing refers to a local flag and ends with this call.
        bool taken = false;
        const Hearing end = ::hear<NoticePush>([&](const NoticePush&) { taken = true; });
        server.player("ann").push(push);
        server.player("ann").push(NoticePush{});
        waitUntil([&] { return taken; }, Push::format().name);
    }
    static std::int64_t value(std::int32_t id) { return cache::Player().getProperty(id); }
};

// Covers properties that are kept under their own id, ones that are read under another id, and
// ones whose pushed value is not kept at all. An id the client has no name for is kept like the
// rest.
TEST_F(Pushes, PropertiesReachThePlacesWhereTheyAreRead) {
    constexpr std::int32_t headCode = 40202, unknown = 99999;
    struct Case {
        std::int32_t pushed;
        std::int64_t value;
        std::int32_t read;
        std::int64_t expected;
    };
    // The first pair is what the server sends, the second is where the test looks and what it must
    // find. WORLD_BOSS 3 is read as REAND_BOSS 3, while RED_BAG_PUSH 77 only raises RED_REDBAG to
    // 1. REAND_GONGHUILJ and HATCH still read 0 after their push.
    const Case cases[] = {
        {EXP, 120, EXP, 120},
        {VIPLV, 3, VIPLV, 3},
        {headCode, 200000011, headCode, 200000011},
        {TILI, 7, TILI, 7},
        {VIP_REWARD, 9, VIP_REWARD, 9},
        {unknown, 5, unknown, 5},
        {WORLD_BOSS, 3, REAND_BOSS, 3},
        {RED_BAG_PUSH, 77, RED_REDBAG, 1},
        {REAND_GONGHUILJ, 5, REAND_GONGHUILJ, 0},
        {HATCH, 1, HATCH, 0},
    };
    PropertyPush all;
    for (const Case& one : cases) all.property.push_back({one.pushed, one.value});
    // One property twice in the same push: the entries are applied in order, so the later value
    // stays.
    all.property.push_back({TITLE_RED, 1});
    all.property.push_back({TITLE_RED, 2});
    std::map<std::int32_t, int> heard;
    const Hearing hearing = ::hear<PropertyChanged>([&](const PropertyChanged& change) { ++heard[change.id]; });
    push(all);
    for (const Case& one : cases) EXPECT_EQ(value(one.read), one.expected) << one.pushed;
    EXPECT_EQ(value(TITLE_RED), 2);
    EXPECT_EQ(value(RED_BAG_PUSH), 0);
    EXPECT_EQ(cache::Player().getHead(), 200000011);
    EXPECT_EQ(cache::Player().getVip(), 3);
    EXPECT_EQ(heard[TILI], 1);

    heard.clear();
    // TITLE_RED stands at 2 when the list comes again, goes to 1 and back to 2, and so is
    // announced twice. Every other value equals the one on record and stays silent. ElementsAre
    // fails on any further id.
    push(all);  // nothing new but the two values of one property
    EXPECT_THAT(heard, ElementsAre(Pair(TITLE_RED, 2)));
}

TEST_F(Pushes, ChangesAreCelebrated) {
    const StandIn<view::POWER_CHANGE, PowerChange> power;
    const StandIn<view::VIP_TIPS, VipReached> vip;
    const StandIn<view::ACTIVEMONTH_AWARD, MonthCardsWon> cards;
    const std::int64_t before = cache::Player().getPower();
    // Values equal to those already on record must open nothing, even though they were pushed.
    push(PropertyPush{{{POWER, before}, {VIPLV, 0}}});
    EXPECT_FALSE(power.given() || vip.given());
    // A loss of power is shown just as a gain would be. The power screen does not hold up the
    // others: the month cards open from the same push while it is still there.
    push(PropertyPush{{{POWER, before - 200}, {READND_MONTH_WIN, 2}}});
    EXPECT_EQ(power.given()->after, before - 200);
    EXPECT_EQ(cards.given()->cards, 2);
    mgr::ViewMgr().closeView(view::ACTIVEMONTH_AWARD);
    // Here the VIP screen does hold the cards back. They come only after it has been closed and
    // the client has run a little, which is why the short run below is needed.
    push(PropertyPush{{{VIPLV, 4}, {READND_MONTH_WIN, 3}}});
    EXPECT_EQ(vip.given()->vip, 4);
    EXPECT_FALSE(cards.given());
    mgr::ViewMgr().closeView(view::VIP_TIPS);
    run(0.1);
    EXPECT_EQ(cards.given()->cards, 3);
}

// Within one push the level goes before the VIP level. A further level that arrives while the VIP
// screen is open waits its turn and does not replace it.
TEST_F(Pushes, NewLevelsOfBothKindsComeOneAfterTheOther) {
    const StandIn<view::LEVEL_UP, LevelUp> level;
    const StandIn<view::VIP_TIPS, VipReached> vip;
    const auto isOnlyOpen = [](const ViewName& one, const ViewName& other) { return isOpen(one) && !isOpen(other); };
    push(PropertyPush{{{LV, 12}, {VIPLV, 2}}});
    EXPECT_TRUE(isOnlyOpen(view::LEVEL_UP, view::VIP_TIPS));
    mgr::ViewMgr().closeView(view::LEVEL_UP);
    run(0.1);
    EXPECT_TRUE(isOnlyOpen(view::VIP_TIPS, view::LEVEL_UP));
    push(PropertyPush{{{LV, 13}}});
    EXPECT_TRUE(isOnlyOpen(view::VIP_TIPS, view::LEVEL_UP));
    mgr::ViewMgr().closeView(view::VIP_TIPS);
    run(0.1);
    EXPECT_TRUE(isOnlyOpen(view::LEVEL_UP, view::VIP_TIPS));
}

TEST_F(Pushes, CelebrationsWaitForTheEndOfABattle) {
    const StandIn<view::VIP_TIPS, VipReached> vip;
    // An empty scene takes the place of the real battle, since only the fact of being in that
    // scene matters. The former maker is kept and put back below, so later tests get the real one.
    const SceneMaker fight = registerScene(scene::FIGHT, [] { return std::make_shared<BaseScene>(); });
    mgr::SceneMgr().LoadingScene(scene::FIGHT);
    waitForScene(scene::FIGHT);
    push(PropertyPush{{{VIPLV, 4}}});
    // A full second, far longer than the waits between celebrations elsewhere, shows that the
    // screen is held back and not merely late.
    run(1);
    EXPECT_FALSE(vip.given());
    mgr::SceneMgr().LoadingScene(scene::MAIN);
    registerScene(scene::FIGHT, fight);
    run(1);
    EXPECT_EQ(vip.given()->vip, 4);
}

// The answer that would have told it went nowhere.
TEST_F(Pushes, WhatWasMissedIsToldWithTheNextLine) {
    const StandIn<view::LEVEL_UP, LevelUp> screen;
    std::map<std::int32_t, std::int64_t> heard;
    const Hearing hearing =
        ::hear<PropertyChanged>([&](const PropertyChanged& change) { heard[change.id] = change.now; });
    server.dropLine();
    run(0.2);
    // These changes happen on the server while the line is down, so no push carries them. The
    // client can learn of them only after the tap below has brought it back.
    server.player("ann").setProperties({{TILI, 33}, {RED_COPY_RANK, 2}});
    server.player("ann").reachLevel(12);
    tapOn(uiText("NET_MGR_DESC2"));
    waitUntil([&] { return heard.contains(LV); }, "the level");
    EXPECT_EQ(screen.given()->level, 12);
    EXPECT_EQ(heard[RED_COPY_RANK], 2);
    // Compared with the record and not with 33: what counts is that the last announcement and the
    // record agree.
    EXPECT_EQ(heard[TILI], value(TILI));
}

TEST_F(Pushes, RefusedOnesSayNothing) {
    // Sends the push with a failing status, straight through the session, so that no notice
    // follows it. The accepted MoneyPush below goes through push(), whose marker shows that the
    // refused ones have been dealt with.
    const auto refuse = [&](auto push) { server.player("ann").session->push(push, status::notUsable); };
    refuse(PropertyPush{});
    refuse(NoticePush{});
    refuse(ChestPush{});
    push(MoneyPush{});
    // The same silence is expected where the refusal answers a request of the client, not just
    // where it comes with a push.
    server.trouble.refuse = {{BuyStaminaAsk::id, status::notUsable}, {PackAsk::id, status::notUsable}};
    mgr::NetMgr().send(BuyStaminaAsk{});
    mgr::NetMgr().send(PackAsk{});
    push(MoneyPush{});
    EXPECT_EQ(toast(), "");
}

TEST_F(Pushes, ANewLevelKnowsWhatWasBefore) {
    const StandIn<view::LEVEL_UP, LevelUp> screen;
    push(PropertyPush{{{TILI, 40}, {MAX_TILI, 120}}});
    // The new level stands in the middle of the list, with TILI before it and MAX_TILI and VIPLV
    // after it. The screen must still get 40 and 120 as the old values, and 60 and VIP 2 as the
    // new ones. So the old values have to be taken before the first entry is applied, and the
    // screen filled after the last.
    push(PropertyPush{{{TILI, 60}, {LV, 12}, {MAX_TILI, 122}, {VIPLV, 2}}});
    const LevelUp change = screen.given().value();
    EXPECT_EQ(change.level, 12);
    EXPECT_EQ(change.tili_befor, 40);
    EXPECT_EQ(change.oldmaxtil, 120);
    EXPECT_EQ(change.newTili, 60);
    EXPECT_EQ(change.vip, 0);
    EXPECT_EQ(change.newvip, 2);
    EXPECT_TRUE(proxy::Radio().getLevelup());
    proxy::Radio().setLevelup();

    // With this state set, a new level opens no screen. Its parameters are left in the fight cache
    // instead, together with the state in fightLevelUp.
    cache::Fight().fightState = 2;
    push(PropertyPush{{{LV, 13}}});
    EXPECT_EQ(cache::Fight().fightLevelUp, 2);
    EXPECT_EQ(cache::Fight().fightLevelParams.level, 13);
    EXPECT_FALSE(screen.given());
}

TEST_F(Pushes, OnlyTheMoneyThatCameChanges) {
    const FortuneCache& purse = cache::Fortune();
    const std::int64_t gold = purse.getMoneyByType(money::gold);
    std::vector<std::int32_t> changed;
    const Hearing hearing = ::hear<MoneyChanged>([&](const MoneyChanged& change) { changed.push_back(change.type); });
    // Only the diamonds count here. The entry for tili and the unknown type 99 announce nothing,
    // as the list of changes below shows.
    push(MoneyPush{{{money::diamonds, 42}, {money::tili, 5}, {99, 5}}});
    EXPECT_EQ(purse.getMoneyByType(money::diamonds), 42);
    EXPECT_EQ(purse.getMoneyByType(money::gold), gold);
    // A zero that was sent is a real amount and empties the gold, unlike gold that is missing from
    // the list, which leaves it alone. The diamonds are the same as before and are not announced
    // again.
    push(MoneyPush{{{money::gold, 0}, {money::diamonds, 42}}});
    EXPECT_EQ(purse.getMoneyByType(money::gold), 0);

    push(PropertyPush{{{ATHLETICS_COUT, 3}, {TILI, 11}}});  // money, too
    EXPECT_EQ(purse.getMoneyByType(money::arenaAttempts), 3);
    EXPECT_EQ(purse.getMoneyByType(money::tili), 11);
    EXPECT_THAT(changed, ElementsAre(money::diamonds, money::gold, money::arenaAttempts, money::tili));
    // Types outside the known ones read as 0, including 99, for which an amount was pushed above.
    for (const std::int32_t unknown : {-1, 0, 18, 99}) EXPECT_EQ(purse.getMoneyByType(unknown), 0);
}

TEST_F(Pushes, ItemsOfEachBandReachTheirStore) {
    constexpr ItemId bread = 221011001, helmet = 112013001, flour = 710101001, gem = 910102001, none = 5;
    // The index decides the store, not the item id. The bands change at round hundred thousands:
    // 399999 is the last index tried for the bag and 400000 already means worn equipment. The same
    // gem id is used at 900000 and 1000000 to show this.
    const std::pair<std::int32_t, ItemId> slots[] = {{399999, bread}, {400000, helmet}, {500000, none}, {600000, none},
                                                     {700000, flour}, {800000, none},   {900000, gem},  {1000000, gem}};
    std::vector<ItemBand> bands;
    int ends = 0;
    const Hearing each = ::hear<ItemPushed>([&](const ItemPushed& pushed) { bands.push_back(pushed.band); });
    const Hearing end = ::hear<ItemsPushed>([&](const ItemsPushed&) { ++ends; });
    PackPush all;
    for (const auto& [index, id] : slots)
        all.packInfo.itemBaseInfo.push_back(
            std::make_shared<PackItem>(PackItem{.index = index, .mId = id, .amount = 2}));
    push(all);
    using enum ItemBand;
    // One announcement for each item, in the order of the list, and a single one at the end of the
    // whole push.
    EXPECT_THAT(bands, ElementsAre(bag, wornEquipment, runes, wornRunes, materials, fragments, gems, socketedGems));
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(cache::Pack().getItemByIndex(399999)->amount, 2);
    EXPECT_EQ(cache::Equipment().isKey(400000)->mId, helmet);
    EXPECT_EQ(cache::Material().getItemIdx(flour), 700000);
    // The gem at 1000000 is socketed and must not be counted among the loose ones.
    EXPECT_EQ(cache::stoneSystem().getStoneInfo().size(), 1U);
    EXPECT_EQ(cache::Pack().getNewAmount(), 2 + 2);

    // The same again: a new total for the bag, more of the material. What the bag does not know is not new.
    all.packInfo.itemBaseInfo.push_back(std::make_shared<PackItem>(PackItem{.index = 7777, .mId = flour, .amount = 9}));
    push(all);
    EXPECT_EQ(cache::Pack().getItemByIndex(399999)->amount, 2);
    EXPECT_EQ(cache::Material().getAmount(flour), 4);
    EXPECT_EQ(cache::Pack().getNewAmount(new_items::props), 2);
}

TEST_F(Pushes, MasterLevelsOfCardsAreCelebrated) {
    const StandIn<view::FORMATIONTIP, MasterReached> tip;
    // A copy of the card, so that changing it leaves the cached one alone. If the cached card
    // itself were raised, there would be no lower level left to compare the push with.
    const PackItem card = *cache::Pack().getEquipCards().at(0);
    // Each call starts from the first copy and not from the card grown last. Levels reached
    // earlier therefore have to be named again, as 321 is in the second call.
    const auto grow = [&](const PropertyMap& masters) {
        const auto grown = std::make_shared<PackItem>(card);
        for (const auto& [id, level] : masters) grown->propertys[id] = level;
        push(PackPush{{PackChange::add, {grown}}});
    };
    grow({{321, 2}});
    EXPECT_EQ(tip.given()->type, 321);
    mgr::ViewMgr().closeView(view::FORMATIONTIP);
    // A level that stays at 2 and one that is present but 0 are no progress.
    grow({{321, 2}, {323, 0}});
    EXPECT_FALSE(tip.given());
    // Two levels rise in one push. The second tip waits until the first is closed.
    grow({{321, 3}, {324, 1}});
    EXPECT_EQ(tip.given()->type, 321);
    mgr::ViewMgr().closeView(view::FORMATIONTIP);
    run(0.1);
    EXPECT_EQ(tip.given()->type, 324) << "one after the other";
}

TEST_F(Pushes, PurchasesAreCounted) {
    push(BuyCountReply{ATHLETICS_COUT, 1});
    EXPECT_EQ(value(ATHLETICS_CAN_BUY_COUNT), 5);
    proxy::Radio().send101005(ADVENT_COUNT, 1);
    proxy::Radio().send101006(ADVENT_COUNT);
    // The answers come over the line, so the count must be waited for. It is then found both in
    // its own field and in the property VIP_BUY_ADVENT.
    waitUntil([] { return cache::Player().advbuyCount == 1; }, "the count");
    EXPECT_EQ(value(VIP_BUY_ADVENT), 1);
    server.trouble.refuse[BuyCountAsk::id] = 20010001;  // means diamonds here
    proxy::Radio().send101005(ADVENT_COUNT, 1);
    waitFor(uiText("NO_ENOUGH_ZS"));
}

// --- the way in ---

class WayIn : public Play {
protected:
    // The account already has a role on the recommended server, so the way leads from the login
    // straight to the main scene. The client is not started here, which lets each test arrange
    // versions and refusals before it knocks.
    void SetUp() override { server.player("ann", recommended).role() = {.roleId = Id64(5)}; }
    void knock() {
        start();
        type("LableAccount", "ann");
        tapOn("start");
    }
    static constexpr int recommended = 11;  // the server that new players find chosen
};

TEST_F(WayIn, AnotherMessageVersionIsTurnedAway) {
    server.messageVersion = 7;
    knock();
    waitFor(uiText("DEC_ERR_28"));
    EXPECT_FALSE(mgr::NetMgr().isConnect());
    // The server still has the other version. Only the check is switched off, and the same attempt
    // now gets through.
    settings.set("on_msg_version", false);
    knock();
    waitForScene(scene::MAIN);
}

TEST_F(WayIn, RefusalsLeaveNothingOnTheScreen) {
    // A status without a text of its own: the general message appears and the connection is
    // closed.
    server.trouble.refuse[AccountLoginAsk::id] = 12345678;
    knock();
    waitFor(uiText("NET_MGR_DESC7"));
    EXPECT_FALSE(mgr::NetMgr().isConnect());

    // The assignment replaces the whole table, so the account login succeeds this time and only
    // the next step, the role login, is refused.
    server.trouble.refuse = {{RoleLoginAsk::id, 21030008}};
    knock();
    waitFor(uiText("RES_GG_86"));
    EXPECT_FALSE(isOpen(view::LOADING_VIEW));
    server.trouble.refuse.clear();
    // Tapped without a new start of the client: after a refusal the same screen must still be
    // usable, which a loading view left open would prevent.
    tapOn("start");
    waitForScene(scene::MAIN);
}

// The client asks for much that is still locked. Whoever has touched nothing hears of no refusal.
TEST_F(WayIn, WhatTheClientAsksByItselfIsRefusedInSilence) {
    start();
    type("LableAccount", "ann");
    // The refusals begin only when the role enters. Set any earlier, they would turn away the
    // login itself.
    const Hearing entering = ::hear<RoleEntering>([this](const auto&) { server.trouble.refuseAll = status::notHere; });
    tapOn("start");
    waitForScene(scene::MAIN);
    // Looks every tenth of a second for three seconds, since a toast could come and go before a
    // single look at the end.
    for (int moment = 0; moment < 30; ++moment) {
        run(0.1);
        EXPECT_EQ(toast(), "");
    }
}

TEST_F(WayIn, TheServerSpeaksAtAnyTime) {
    enterGame();
    for (const auto& [status, toast] :
         {std::pair(21010002, "LOGIN_ACCCOUNT_EXIT"), {21010003, "LOGIN_ACCCOUNT_EXIT_NO"}}) {
        // Both rounds use the same request, so the second status overwrites the first.
        server.trouble.refuse[CheckNameAsk::id] = status;
        proxy::Login().sendcheckName("灯");
        waitFor(uiText(toast));
    }
    Player& player = server.player("ann");
    player.push(NoticePush{"今晚有雾。"});
    waitUntil([] { return cache::Player().getGongGao() == "今晚有雾。"; }, "the notice");
    // An error may also come without any request before it, and is shown with the same text as
    // when it answers one.
    player.push(ErrorPush{21030008});
    waitFor(uiText("RES_GG_86"));
    player.push(ErrorPush{21090001});  // the account is closed
    waitFor(uiText("ERROR_DEC1"));
}

// --- the record ---

struct Record : ::testing::Test {
    // Must stand before the reference to the player cache: members are set up in the order of
    // their declaration, and the caches belong to the running client. There is no server here; the
    // tests write to the record directly.
    Running client;
    ConsoleTap quiet{[](std::string_view) {}};
    PlayerCache& player = cache::Player();
};

TEST_F(Record, AListOfPropertiesReplacesWhatWasKnown) {
    EXPECT_EQ(player.getProperty(TILI), 0);
    // TILI is listed twice and the later value, 2, counts.
    player.setRoleInfo({.roleName = "ann", .roleLevel = 5, .roleProperty = {{TILI, 1}, {TILI, 2}, {MAX_TILI, 9}}});
    EXPECT_EQ(player.getProperty(TILI), 2);
    player.updateProperty(TILI, 8);
    player.updateProperty(TITLE_RED, 1);
    player.updateProperty(SEVER_TIME, 600);
    // Falls back to the last list that was given: TILI returns from 8 to 2, and TITLE_RED, which
    // was not in that list, is gone. The server time is the exception and keeps its 600.
    player.setRoleInfo({.roleName = "bea", .roleLevel = 6});  // without a list: the last one counts again
    EXPECT_EQ(player.getProperty(SEVER_TIME), 600);
    EXPECT_EQ(player.getName(), "bea");
    EXPECT_EQ(player.getProperty(TILI), 2);
    EXPECT_EQ(player.getProperty(TITLE_RED), 0);
    // A property does not fall below zero.
    player.addToProperty(TITLE_RED, -1);
    EXPECT_EQ(player.getProperty(TITLE_RED), 0);
}

TEST_F(Record, OnlyWhatDiffersIsAnnounced) {
    std::map<std::int32_t, std::pair<std::int64_t, std::int64_t>> heard;
    const Hearing hearing = ::hear<PropertyChanged>([&](const PropertyChanged& change) {
        heard[change.id] = {change.before, change.now};
    });
    player.setRoleInfo({.roleId = Id64(7), .roleLevel = 5, .roleProperty = {{TILI, 1}, {MAX_TILI, 9}}});
    EXPECT_THAT(heard, IsEmpty()) << "nobody shows him yet";
    // The same role again. LV is announced although it comes from roleLevel and not from the list.
    // MAX_TILI is missing from the new list and so goes from 9 to 0, while TILI stays at 1 and is
    // silent.
    player.setRoleInfo({.roleId = Id64(7), .roleLevel = 6, .roleProperty = {{TILI, 1}, {TITLE_RED, 2}}});
    EXPECT_THAT(heard, ElementsAre(Pair(LV, Pair(5, 6)), Pair(MAX_TILI, Pair(9, 0)), Pair(TITLE_RED, Pair(0, 2))));
}

TEST_F(Record, FunctionsOpenWithTheLevel) {
    player.openFuncData(1);
    EXPECT_FALSE(player.unOpenList.empty());
    player.openFuncData(999);
    EXPECT_THAT(player.unOpenList, IsEmpty());
    // With this variable at 0 nothing counts as locked, not even at level 1.
    vars().g_ios_state = 0;
    player.openFuncData(1);
    EXPECT_THAT(player.unOpenList, IsEmpty());
}

TEST_F(Record, TablesAnswerForWhatTheyLack) {
    for (const auto& [slot, level] : {std::pair(4, 10), {6, 30}, {8, 5000}})
        EXPECT_EQ(conf::Open().getLockLv(slot), level) << slot;
    EXPECT_EQ(conf::Role().getExp(126), 2703167);
    // What a table lacks is told in its own way: an empty optional here, a null pointer from
    // getSysOpne, a null constant and an empty icon name below. Callers have to check for the
    // matching one.
    EXPECT_EQ(conf::Role().getExp(999), std::nullopt);
    EXPECT_EQ(conf::Role().getSysOpne("FUNBENVIEW", 12)->id, 29);
    EXPECT_EQ(conf::Role().getSysOpne("FUNBENVIEW", 5), nullptr);
    // The two tables must name the same level for the same function. A row without a counterpart
    // is compared with itself and passes; a row without a page is looked up with -1.
    for (const RoleLvUpRow* row : conf::Role().getOpenList()) {
        const RoleMiaoshuRow* way = conf::Role().getSysOpne(row->name, row->page.value_or(-1));
        EXPECT_EQ(row->lv, way ? way->lv : row->lv) << row->buy_tl;
    }
    EXPECT_TRUE(constant("nothing").isNull());
    EXPECT_EQ(conf::Title().getIcon(5), "");
}

TEST_F(Record, RedBagsAreHiddenForADay) {
    constexpr std::int64_t day = 86400;
    const auto now = static_cast<std::int64_t>(client.engine.wallTime());
    EXPECT_TRUE(player.getShowRedbag());
    player.setShowRedBag(toText(now));
    EXPECT_FALSE(player.getShowRedbag());
    // The choice must outlast the caches, or the red bags would be back after another login.
    Client::current().clearCaches();
    EXPECT_FALSE(player.getShowRedbag());
    // Exactly one day later is enough; the last second of the day is no longer hidden.
    client.engine.setWallTime(static_cast<double>(now + day));
    EXPECT_TRUE(player.getShowRedbag());
    // Hides them anew from the later time, so that the empty text has something to undo.
    player.setShowRedBag(toText(now + day));
    player.setShowRedBag("");
    EXPECT_TRUE(player.getShowRedbag());
}

// --- the game clock ---

TEST(Regenerating, GivesOneUnitATickBelowTheCap) {
    struct Case {
        const char* what;
        Regeneration before;
        std::int64_t elapsed, count, countdown;
    };
    // The state reads count, cap, countdown, interval. From {10, 12, 0, 360} one second first sets
    // the countdown to 360 and then takes one off, leaving 359. At countdown 1 the unit comes and
    // the countdown rests at 0 until the next tick. Even 5000 seconds in one tick give one unit.
    // At or above the cap nothing moves, not even the countdown.
    const Case cases[] = {
        {"a new countdown", {10, 12, 0, 360}, 1, 10, 359}, {"the unit", {10, 12, 1, 360}, 1, 11, 0},
        {"no surplus", {10, 12, 3, 360}, 5000, 11, 0},     {"full", {12, 12, 5, 360}, 1, 12, 5},
        {"more than full", {15, 12, 5, 360}, 1, 15, 5},    {"no cap", {0, 0, 5, 360}, 1, 0, 5},
        {"no interval", {10, 12, 0, 0}, 1, 11, 0},
    };
    for (const Case& one : cases) {
        Regeneration state = one.before;
        state.pass(one.elapsed);
        EXPECT_EQ(state.count, one.count) << one.what;
        EXPECT_EQ(state.countdown, one.countdown) << one.what;
    }
}

class Days : public Record {
protected:
    static constexpr std::int64_t hour = 3600;

    // Every test begins at ten in the evening, two hours before midnight. The counter of days and
    // its hearing are members, so they are ready before this body runs and would notice a day
    // announced by begin() itself.
    Days() {
        std::tm evening = calendarTime(now());
        evening.tm_hour = 22;
        evening.tm_min = evening.tm_sec = 0;
        client.engine.setWallTime(static_cast<double>(std::mktime(&evening)));
        begin();
    }
    // Stands for a login: the record is filled first, with the server time equal to the device's,
    // and then the clock starts. A test may call it again to log in once more.
    void begin() {
        player.setRoleInfo({.roleProperty = {{SEVER_TIME, now()},
                                             {TILI, 10},
                                             {MAX_TILI, 300},
                                             {TILI_TIMES_RESET, 360},
                                             {ATT_40790, 7},
                                             {ATT_40794, 100000}}});
        mgr::Clock().start();
    }
    std::int64_t now() const { return static_cast<std::int64_t>(client.engine.wallTime()); }
    // Goes second by second because a tick gives at most one unit. One step of 7200 seconds would
    // bring 1 TILI where 7200 steps bring 20.
    void pass(std::int64_t seconds) {
        for (; seconds > 0; --seconds) client.engine.step(1);
    }
    // Moves the device's clock without a tick. The game notices only at the next step.
    void setClock(std::int64_t change) {
        client.engine.setWallTime(client.engine.wallTime() + static_cast<double>(change));
    }
    std::int64_t value(std::int32_t id) const { return player.getProperty(id); }

    int newDays{};
    Hearing day = ::hear<DayChanged>([this](const DayChanged&) { ++newDays; });
};

TEST_F(Days, ADayWithASleepAndAClockSetBack) {
    const auto prop = std::make_shared<PackItem>(
        PackItem{.index = 1, .mId = 221015065, .amount = 1, .propertys = {{item_property::HELD, 0}}});
    cache::Pack().setPackInfo({prop});

    // Exactly midnight, which still belongs to the old day. 7200 seconds at 360 for a unit raise
    // TILI from 10 to 30.
    pass(2 * hour);
    EXPECT_EQ(newDays, 0);
    EXPECT_EQ(value(TILI), 30);
    pass(1);
    EXPECT_EQ(newDays, 1);
    EXPECT_EQ(value(ATT_40790), 8);
    pass(hour - 1);
    EXPECT_EQ(newDays, 1);
    EXPECT_EQ(value(TILI), 40);
    EXPECT_EQ(value(SEVER_TIME), now());

    // The next tick spans three hours and one second. Timers take it in full: ATT_40794 loses it
    // and HELD gains it. TILI gets a single unit, 41, not thirty.
    setClock(3 * hour);  // the device slept
    pass(1);
    EXPECT_EQ(value(SEVER_TIME), now());
    EXPECT_EQ(value(TILI), 41);
    EXPECT_EQ(value(ATT_40794), 100000 - 6 * hour - 1);
    EXPECT_EQ(prop->property(item_property::HELD), 6 * hour + 1);

    // Time that runs backwards is ignored: the first tick afterwards changes nothing, and from
    // then on the seconds count on from the old server time.
    setClock(-365 * 24 * hour);  // it was wrong
    const std::int64_t serverTime = value(SEVER_TIME);
    pass(1);
    EXPECT_EQ(value(SEVER_TIME), serverTime);
    EXPECT_EQ(value(TILI), 41);
    pass(10);
    EXPECT_EQ(value(SEVER_TIME), serverTime + 10);

    // The server time stood at 04:00:11, so twenty hours lead to eleven seconds past the next
    // midnight.
    pass(20 * hour);
    EXPECT_EQ(newDays, 2);
    EXPECT_EQ(value(ATT_40790), 9);
}

TEST_F(Days, OnlyWhatComesBackIsAnnouncedNotTheSecondsUntilThen) {
    std::map<std::int32_t, int> heard;
    const Hearing hearing = ::hear<PropertyChanged>([&](const PropertyChanged& change) { ++heard[change.id]; });
    // Two units in twelve minutes. The server time and the countdowns change every second, and
    // announcing those would call the listeners each time for nothing.
    pass(720);
    EXPECT_THAT(heard, ElementsAre(Pair(TILI, 2)));
}

TEST_F(Days, BringNoAdventureBeforeTheirPaceIsKnown) {
    // There is a cap but no interval yet. Regeneration would give a unit on every tick with an
    // interval of 0, so the clock has to hold this one back until the interval is known. After
    // that, 20 seconds at 10 each bring 2.
    player.updateProperty(ADVENT_MAXCOUNT, 60);
    pass(20);
    EXPECT_EQ(value(ADVENT_COUNT), 0);
    player.updateProperty(ADVENT_TIMES_RESET, 10);
    pass(20);
    EXPECT_EQ(value(ADVENT_COUNT), 2);
}

TEST_F(Days, BeginAlsoWhereTheDeviceSleptOverMidnight) {
    pass(1);
    // From just after ten in the evening to seven in the morning in one tick. No tick falls near
    // midnight, so the day must be found by comparing dates.
    setClock(9 * hour);
    pass(1);
    EXPECT_EQ(newDays, 1);
    pass(hour);
    EXPECT_EQ(newDays, 1);
}

TEST_F(Days, BeginAlsoWhereTheServersClockIsAhead) {
    pass(2 * hour - 2);
    // The device is at 23:59:58 and the server already at 00:00:03, so the day begins by the
    // server's time. Afterwards the server time is set back before midnight and passes it again,
    // which must not bring the same day twice.
    player.updateProperty(SEVER_TIME, now() + 5);  // past midnight
    pass(1);
    EXPECT_EQ(newDays, 1);
    player.updateProperty(SEVER_TIME, now());  // and not yet, after all
    pass(hour);
    EXPECT_EQ(newDays, 1);
}

TEST_F(Days, AnotherLoginAtMidnightBringsNoSecondDay) {
    pass(2 * hour + 2);
    Client::current().clearCaches();
    mgr::Clock().stop();
    pass(1);
    // The stopped clock must not write into the emptied record.
    EXPECT_EQ(value(SEVER_TIME), 0);
    begin();
    pass(hour);
    EXPECT_EQ(newDays, 1);
    // The value from the new login, untouched. It had risen to 8 before, and a second new day
    // would have raised it again.
    EXPECT_EQ(value(ATT_40790), 7);
}

}  // namespace
