#pragma once
// The practice islands: partners stay there for hours, and come back with what they have found.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_DIG = 40719,  // practice islands
    REAND_DIG_FUCHOU = 40722,
};
}
namespace island {
constexpr std::int32_t count = 6;
enum State : std::int32_t {
    idle,
    practising,
    lost,  // to a guard, and the player is called
    held,  // by a guard, who can wait
};
}  // namespace island
struct Island {
    std::int32_t islandId{}, state{};
    std::int64_t startTime{};
    ItemId cardId{};
    std::int32_t islandConfId{};  // see `IslandPracticeRow`
    std::int32_t riotState{};     // who makes trouble there; 0: nobody
    FIELDS(Island, islandId, state, startTime, cardId, islandConfId, riotState);
};

struct IslandsAsk {
    static constexpr int id = 129301;
    Id64 roleId;  // whose
    FIELDS(IslandsAsk, roleId);
};
struct IslandsReply {
    static constexpr int id = 529301;
    Id64 roleId;
    std::string roleName;
    std::vector<Island> islandList;
    std::int32_t passIslandCount{};  // that are open
    std::int32_t myHelpCount{};      // rescues that are left to whoever asks, today
    FIELDS(IslandsReply, roleId, roleName, islandList, passIslandCount, myHelpCount);
};

struct IslandAsk {
    static constexpr int id = 129302;
    Id64 roleId;
    std::int32_t daoId{};
    FIELDS(IslandAsk, roleId, daoId);

    bool opens{};  // the screen, with the answer. The client's own
};
struct IslandReply {
    static constexpr int id = 529302;
    std::int32_t islandId{}, state{};
    std::int64_t startTime{};
    ItemId cardId{};
    std::int32_t islandConfId{}, riotState{};
    Id64 roleId;
    std::int32_t styleId{};              // the figure of who practises
    std::vector<std::string> eventStrs;  // what happened: the event, when, and who or what
    ItemEntries randItems;               // found so far
    FIELDS(IslandReply, islandId, state, startTime, cardId, islandConfId, riotState, roleId, styleId, eventStrs,
           randItems);

    Island island() const { return {islandId, state, startTime, cardId, islandConfId, riotState}; }
};

struct IslandPracticeAsk {
    static constexpr int id = 129303;
    std::int32_t islandId{}, index{}, islandDetConfId{};  // index: of the card, in the bag
    FIELDS(IslandPracticeAsk, islandId, index, islandDetConfId);
};
struct IslandPracticeReply {
    static constexpr int id = 529303;
    FIELDS(IslandPracticeReply);
};

struct IslandCollectAsk {
    static constexpr int id = 129306;
    enum Type : std::int32_t { one, all };
    std::int32_t opType{};
    std::vector<std::int32_t> islandList;
    FIELDS(IslandCollectAsk, opType, islandList);
};
struct IslandCollectReply {
    static constexpr int id = 529306;
    std::int32_t opType{};
    ItemEntries items;  // what doesn't fit into the bag stays on its island
    FIELDS(IslandCollectReply, opType, items);
};

struct IslandHasteAsk {  // the practice ends at once
    static constexpr int id = 120006;
    std::int32_t daoId{};
    FIELDS(IslandHasteAsk, daoId);
};
struct IslandHasteReply {
    static constexpr int id = 520006;
    FIELDS(IslandHasteReply);
};

struct IslandFightAsk {
    static constexpr int id = 102006;
    std::int32_t fId{};  // see `IslandGuardRow`
    FIELDS(IslandFightAsk, fId);
};
struct IslandFightReply {
    static constexpr int id = 502006;
    static constexpr int tooEarly = 21020003;
    FightReport fightReport;
    FIELDS(IslandFightReply, fightReport);

    std::int32_t island{};  // for which it was. The client's own
};

// --- riots, and who ends them ---

struct IslandHelpAsk {  // to all friends
    static constexpr int id = 129307, reply = 0;
    std::int32_t islandId{};
    FIELDS(IslandHelpAsk, islandId);
};
struct IslandRescueAsk {  // of a friend's
    static constexpr int id = 129304;
    Id64 roleId;
    std::int32_t daoId{};
    FIELDS(IslandRescueAsk, roleId, daoId);
};
struct IslandRescueReply {
    static constexpr int id = 529304;
    std::int32_t state{};  // 1: won
    FIELDS(IslandRescueReply, state);
};
struct IslandFriend {
    Id64 roleId;
    std::int32_t roleIcon{}, level{};
    std::string roleName;
    std::int32_t helpCount{};  // riots on his islands
    std::int64_t lastTime{};   // seconds since he was here; 0: he is
    FIELDS(IslandFriend, roleId, roleIcon, level, roleName, helpCount, lastTime);
};
struct IslandFriendsAsk {
    static constexpr int id = 129305;
    FIELDS(IslandFriendsAsk);
};
struct IslandFriendsReply {
    static constexpr int id = 529305;
    std::vector<IslandFriend> friendList;
    FIELDS(IslandFriendsReply, friendList);
};
