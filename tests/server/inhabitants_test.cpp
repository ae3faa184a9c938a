// Whoever else lives on the local server, and what he can do there.
#include "server/inhabitants.hpp"

#include <gmock/gmock.h>

#include "message/arena.hpp"
#include "message/mail.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/tower.hpp"
#include "platform/engine.hpp"
#include "server/arena.hpp"
#include "server/names.hpp"
#include "server/tower.hpp"
#include "server/towns.hpp"
#include "support/caller.hpp"

namespace {

// The tests read the inhabitants straight from the server or meet them as a player through a
// Caller. The engine is declared before the server, so it is built first and destroyed last.
class Inhabitants : public ::testing::Test {
protected:
    // Finds the inhabitant whose level is nearest, and the first of them if several are equally
    // near. The result refers into the server's own list, which must not be empty.
    const TeamSide& ofLevel(std::int64_t level) {
        return *std::ranges::min_element(inhabitants(server), {},
                                         [&](const TeamSide& one) { return std::abs(one.tarLvl - level); });
    }
    // The floor at which a way up would end for him.
    std::int32_t climbs(const TeamSide& who, std::int32_t difficulty) {
        for (std::int32_t floor = 1;; ++floor) {
            const TowerFloorRow* row = getTowerInfo(TowerFloor{floor, difficulty}.id());
            if (!row) return floor;
            const LineUp own = lineUpOf(server, 1, who), others = guardians(server, row->army, row->power);
            if (server.fights.resolve(own, others, 1).start < 0 && server.fights.resolve(own, others, 2).start < 0)
                return floor;
        }
    }

    Engine engine{};
    GameServer server;
};

TEST_F(Inhabitants, HaveNamesOfTheirOwn) {
    std::set<std::string> names;
    for (const TeamSide& one : inhabitants(server)) {
        EXPECT_TRUE(names.insert(one.tarName).second) << one.tarName;
        // A player who wants to call himself like an inhabitant has to be refused, or two would
        // share a name.
        EXPECT_EQ(nameFault(server, one.tarName), status::nameTaken);
        EXPECT_FALSE(one.tarCards.empty());
    }
    EXPECT_GT(names.size(), 300U);
}

// Without any blessings. The first evening leads past a few floors, and nobody sees the top by age alone.
TEST_F(Inhabitants, ClimbHigherWhenTheyHaveGrown) {
    std::vector<std::int32_t> floors;
    for (const std::int64_t level : {27, 45, 64, 84, 108}) floors.push_back(climbs(ofLevel(level), 1));
    // The matcher sorts a copy of the floors and compares it with the floors as they came, so it
    // holds just when they never fall from one level to the next. Equal neighbours are allowed.
    EXPECT_THAT(floors, testing::WhenSorted(testing::ElementsAreArray(floors)));
    EXPECT_GT(floors.front(), 3);
    EXPECT_GT(floors.back(), 80);
    EXPECT_LT(floors.back(), 216);
    // The same inhabitant has to end lower on difficulty 3 than on difficulty 1, so the difficulty
    // must reach the guardians' strength.
    EXPECT_LT(climbs(ofLevel(108), 3), floors.back());
}

// What others see them wear counts in battle.
TEST_F(Inhabitants, FightWithWhatTheyWear) {
    const auto lifeOf = [](const PackItem& thing) { return valueIn(worthOf(thing), property_index::MAX_HP); };
    for (const std::int64_t level : {20, 60, 108}) {
        const TeamSide& one = ofLevel(level);
        std::int64_t worn = 0;
        // The life of the whole gear is summed up once, then expected on top of what each of his
        // cards is worth by itself. A card may have more than that, but not less.
        for (const PackItem& piece : gearAt(one.tarLvl, 1)) worn += lifeOf(piece);
        for (const TeamCard& card : one.tarCards)
            EXPECT_GE(valueIn(card.propertys, property_index::MAX_HP),
                      lifeOf({.mId = card.mId, .propertys = card.propertys}) + worn);
    }
}

// Who has played for long meets others on the ladder who have, too.
TEST_F(Inhabitants, TheSeasonedPlayerStandsAmongHisPeers) {
    Caller caller(server);
    caller.ask(AccountLoginAsk{.accountId = std::string(seasonedAccount), .serverId = 1});
    Player& player = server.player(std::string(seasonedAccount));
    caller.ask(RoleLoginAsk{});
    const auto ladder = caller.replyTo<ArenaReply>(ArenaAsk{}).as<ArenaReply>().arenaList;
    EXPECT_GT(arenaRankOf(server, player), 1);
    for (const LadderEntry& one : ladder)
        EXPECT_NEAR(static_cast<double>(one.uPower) / static_cast<double>(player.role().power), 1, 0.35) << one.uName;
}

// Every letter that he finds has all its words.
TEST_F(Inhabitants, WriteTheSeasonedPlayerWholeLetters) {
    Caller caller(server);
    caller.ask(AccountLoginAsk{.accountId = std::string(seasonedAccount), .serverId = 1});
    caller.ask(RoleLoginAsk{});
    const std::string own = server.player(std::string(seasonedAccount)).role().roleName;
    for (const mail::Tab tab : {mail::news, mail::reports}) {
        const auto letters = caller.replyTo<MailListReply>(MailListAsk{50, tab, 1}).as<MailListReply>().mailInfos;
        EXPECT_FALSE(letters.empty());
        for (const MailRecord& letter : letters) {
            // A '#' that is left in the title or the text counts as a gap which nobody filled.
            EXPECT_EQ((letter.titleStr + letter.contentStr).find('#'), std::string::npos) << letter.contentStr;
            // His name may stand in the news, but a report that names him would mean that he was
            // his own opponent.
            const bool isOwnDeed = tab == mail::reports && letter.contentStr.find(own) != std::string::npos;
            EXPECT_FALSE(isOwnDeed) << "he fought himself: " << letter.contentStr;
        }
    }
}

TEST_F(Inhabitants, ComeFromOtherTownsThanThePlayer) {
    constexpr std::int32_t windmills = 4;
    Caller caller(server);
    caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = windmills});
    caller.ask(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
    const std::string home = townOf(server, server.player("ann", windmills).role().roleId);
    // Server ids begin with 1 and the list of towns with 0, so server 4 is towns()[3].
    EXPECT_EQ(home, towns()[windmills - 1].name);
    for (const TeamSide& one : inhabitants(server)) EXPECT_NE(townOf(server, one.roleId), home) << one.tarName;
}

// Whoever sees two sides compared knows which one will begin.
TEST_F(Inhabitants, BeginWhenTheyAreQuicker) {
    const TeamSide &one = ofLevel(40), &other = ofLevel(41);
    LineUp own = lineUpOf(server, 1, one);
    const LineUp others = lineUpOf(server, 2, other);
    // The tens of atk tell the side that strikes first: 21 would give 2. The lambda holds own by
    // reference, so it sees the change made further down.
    const auto begins = [&] { return server.fights.resolve(own, others, 1).bouts.front().atk / 10; };
    EXPECT_EQ(server.fights.resolve(own, others, 1).selfSpeed, valueIn(one.tarCards.front().propertys, 126));
    EXPECT_EQ(begins(), 2);
    // Nothing but the initiative of the first card changes, so the new beginner can't be due to
    // anything else.
    own.front().att[property_index::INITIATIVE] *= 10;
    EXPECT_EQ(begins(), 1) << "though the others are stronger";
}

}  // namespace
