#pragma once
// The war for six cities. Whoever attacks one carries spirit power against what lies in it, and whoever holds one earns
// score until the next one takes it.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace city_war {
inline constexpr int changedHands = 2230001;  // the city is not what the attacker has seen. Nobody needs to read it
}

struct City {
    std::int32_t cityId{};
    std::string occupyName;             // "": nobody holds it
    std::int64_t ocpPower{}, leftLl{};  // his line-up's; what lies in the city
    std::int32_t sex{};                 // his; 1 male
    std::int64_t ocpTime{};             // since he has taken it, by the server's clock
    std::int64_t protectDownTime{};     // seconds in which nobody can attack it
    Id64 ocpCrossRoleId;
    FIELDS(City, cityId, occupyName, ocpPower, leftLl, sex, ocpTime, protectDownTime, ocpCrossRoleId);
};
struct Vein {
    std::int32_t lmId{}, speedLev{1}, storeLev{1};
    std::int32_t active{};  // 0: locked
    FIELDS(Vein, lmId, speedLev, storeLev, active);
};

struct CitiesAsk {
    static constexpr int id = 129901;
    FIELDS(CitiesAsk);
};
struct CitiesReply {
    static constexpr int id = 529901;
    std::int64_t leftTime{}, nextStartLeftTime{};  // seconds: above 0 the war is on; until it begins again
    std::int64_t curLl{}, storeMax{};              // spirit power that the player has, and can have
    std::vector<City> cityList;
    std::vector<Vein> myLmList;
    FIELDS(CitiesReply, leftTime, nextStartLeftTime, curLl, storeMax, cityList, myLmList);
};

struct CityAsk {
    static constexpr int id = 129902;
    std::int32_t cityId{};
    FIELDS(CityAsk, cityId);
};
struct CityReply {  // since when he holds it, and whether anybody can attack it, stands only in the list of all
    static constexpr int id = 529902;
    struct Info {
        std::int32_t cityId{};
        std::string cityName, occupyName;
        std::int64_t ocpPower{}, leftLl{};
        Id64 ocpCrossRoleId;
        FIELDS(Info, cityId, cityName, occupyName, ocpPower, leftLl, ocpCrossRoleId);
    };
    Info cityInfo;
    FIELDS(CityReply, cityInfo);
};

struct CityFightAsk {
    static constexpr int id = 129907;
    std::int32_t cityId{};
    std::int64_t carryLl{};
    FIELDS(CityFightAsk, cityId, carryLl);
};
struct CityFightReply {
    static constexpr int id = 529907;
    FightReport fightReport;
    std::int32_t emptyCity{};  // 1: nobody was there to fight with
    std::int64_t costLl{}, gotScore{}, tarLeftLl{};
    FIELDS(CityFightReply, fightReport, emptyCity, costLl, gotScore, tarLeftLl);
};

struct CityLogAsk {
    static constexpr int id = 129906;
    enum Page : std::int32_t { everybody = 1, own };
    std::int32_t reqType{everybody}, cityId{};
    FIELDS(CityLogAsk, reqType, cityId);
};
struct CityLogReply {
    static constexpr int id = 529906;
    std::vector<std::string> events;  // see `CityBattle`, the newest first
    FIELDS(CityLogReply, events);
};

// --- what the player puts into his cities ---

struct OwnCity {
    std::int32_t cityId{};
    std::int64_t leftLl{};
    std::int32_t autoPercent{};  // of all that his veins bring
    FIELDS(OwnCity, cityId, leftLl, autoPercent);
};
struct AllotmentAsk {
    static constexpr int id = 129903;
    enum Type : std::int32_t { show = 1, assign, share };
    std::int32_t cityId{}, reqType{show};
    std::vector<std::int32_t> assignValue{0};  // an amount; or percents, one for each city by its id
    FIELDS(AllotmentAsk, cityId, reqType, assignValue);
};
struct AllotmentReply {
    static constexpr int id = 529903;
    std::int32_t reqType{};
    std::vector<OwnCity> myCityList;
    FIELDS(AllotmentReply, reqType, myCityList);
};

// --- where it comes from ---

struct VeinAsk {
    static constexpr int id = 129904;
    enum Type : std::int32_t { unlock = 1, speed, store };
    std::int32_t reqType{}, lmId{};
    FIELDS(VeinAsk, reqType, lmId);
};
struct VeinReply {
    static constexpr int id = 529904;
    std::int32_t reqType{};
    std::vector<Vein> myLmList;
    FIELDS(VeinReply, reqType, myLmList);
};

// --- what it brings ---

struct CityRank {
    std::int32_t rank{}, roleIcon{}, lev{};
    std::int64_t score{}, power{};
    std::string crossRoleName;
    Id64 crossRoleId;
    FIELDS(CityRank, rank, roleIcon, lev, score, power, crossRoleName, crossRoleId);
};
struct CityRanksAsk {
    static constexpr int id = 129905;
    FIELDS(CityRanksAsk);
};
struct CityRanksReply {
    static constexpr int id = 529905;
    struct Own {
        std::int32_t rank{};  // 0: none
        FIELDS(Own, rank);
    };
    std::vector<CityRank> rankingList;
    Own myRankInfo;
    FIELDS(CityRanksReply, rankingList, myRankInfo);
};

struct CityShopAsk {
    static constexpr int id = 129908;
    enum Type : std::int32_t { goods = 1, awards, buyGoods = 11, buyAward };
    std::int32_t reqType{goods}, index{}, amount{};
    FIELDS(CityShopAsk, reqType, index, amount);
};
struct CityShopReply {
    static constexpr int id = 529908;
    std::map<std::int32_t, std::int32_t> shopStateMap, awardStateMap;  // bought today, by row
    std::int64_t historyMaxScore{};                                    // on the player's best day
    ItemEntries items;                                                 // that he has just bought
    FIELDS(CityShopReply, shopStateMap, awardStateMap, historyMaxScore, items);
};
