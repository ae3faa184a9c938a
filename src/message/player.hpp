#pragma once
// The role, its properties and its money.
#include "message/record.hpp"

struct Property {
    std::int32_t type{};
    std::int64_t value{};
    FIELDS(Property, type, value);
};

struct RoleInfo {
    Id64 roleId, guildId;
    std::string roleIdStr, roleName, guildName;
    std::int32_t roleLevel{}, vip{}, sex{};
    std::int32_t vipIcon{};  // the head code
    std::int64_t roleExp{}, power{};
    std::vector<Property> roleProperty;
    FIELDS(RoleInfo, roleId, guildId, roleIdStr, roleName, guildName, roleLevel, vip, sex, vipIcon, roleExp, power,
           roleProperty);
};

// Prices, costs and icons name a currency by these numbers.
namespace money {
enum Type : std::int32_t {
    gold = 1,
    diamonds,
    badges,
    guildPoints,
    warCoins,
    activity,
    nodes,
    tools,
    points,
    charm,
    blackStones,
    souls,
    spirits,
    arenaAttempts,  // a property of the role, like stamina
    honour,
    crystals,
    tili,
    warJade,  // of the city war
    merit,    // of guild tasks
    last = merit
};
}

struct Money {
    std::int64_t moneyJb{}, moneyZs{}, moneyHz{}, moneyGx{}, moneySh{}, moneyHy{}, moneyLd{}, moneyFs{}, moneyJf{},
        moneyMl{}, moneyBlackStone{}, moneyMh{}, moneyLs{}, moneyRy{}, moneyCrsytal{}, moneyLy{}, moneyGj{};
    FIELDS(Money, moneyJb, moneyZs, moneyHz, moneyGx, moneySh, moneyHy, moneyLd, moneyFs, moneyJf, moneyMl,
           moneyBlackStone, moneyMh, moneyLs, moneyRy, moneyCrsytal, moneyLy, moneyGj);

    // By money type. The types that no field holds (arena challenges 14, stamina 17) give nothing.
    std::int64_t* ofType(std::int32_t type) {
        const auto field = fieldOf(type);
        return field ? &(this->*field) : nullptr;
    }
    std::int64_t amountOf(std::int32_t type) const {
        const auto field = fieldOf(type);
        return field ? this->*field : 0;
    }

private:
    static constexpr std::int64_t Money::*fieldOf(std::int32_t type) {
        constexpr std::int64_t Money::*fields[] = {
            nullptr,         &Money::moneyJb,         &Money::moneyZs, &Money::moneyHz, &Money::moneyGx,
            &Money::moneySh, &Money::moneyHy,         &Money::moneyLd, &Money::moneyFs, &Money::moneyJf,
            &Money::moneyMl, &Money::moneyBlackStone, &Money::moneyMh, &Money::moneyLs, nullptr,
            &Money::moneyRy, &Money::moneyCrsytal,    nullptr,         &Money::moneyLy, &Money::moneyGj};
        return type > 0 && type < static_cast<std::int32_t>(std::size(fields)) ? fields[type] : nullptr;
    }
};

// Money as an item, in lists of rewards and prices: its type; 0 for other items.
constexpr std::int32_t moneyOfItem(std::int32_t item) {
    switch (item) {
        case 221051001: return money::gold;
        case 221051002: return money::diamonds;
        case 221051003: return money::badges;
        case 221051004: return money::guildPoints;
        case 221051006: return money::activity;
        case 221051007: return money::nodes;
        case 221051008: return money::tools;
        case 221051009: return money::blackStones;
        case 221051010: return money::souls;
        case 221051012: return money::honour;
        case 221051013: return money::charm;
        case 221051014: return money::crystals;
        case 221051017: return money::merit;
        case 221051018: return money::warJade;
        default: return 0;
    }
}

struct PropertyPush {
    static constexpr int id = 801001;
    std::vector<Property> property;
    FIELDS(PropertyPush, property);

    std::optional<std::int64_t> find(std::int32_t type) const {
        const auto found = std::ranges::find(property, type, &Property::type);
        return found == property.end() ? std::nullopt : std::optional(found->value);
    }
};
struct MoneyPush {
    static constexpr int id = 801002;
    std::map<std::int32_t, std::int64_t> money;  // by money type: only what changed
    FIELDS(MoneyPush, money);
};

struct RoleInfoAsk {
    static constexpr int id = 101009;
    FIELDS(RoleInfoAsk);
};
struct RoleInfoReply {
    static constexpr int id = 501009;
    RoleInfo roleInfo;
    FIELDS(RoleInfoReply, roleInfo);
};

// Attempts of a counter, named by its property.
struct BuyCountAsk {
    static constexpr int id = 101005;
    std::int32_t stype{}, count{};
    FIELDS(BuyCountAsk, stype, count);
};
struct BuyCountReply {
    static constexpr int id = 501005;
    std::int32_t stype{}, count{};
    FIELDS(BuyCountReply, stype, count);
};
struct BuyStaminaAsk {
    static constexpr int id = 101006;
    std::int32_t stype{};
    FIELDS(BuyStaminaAsk, stype);
};
struct BuyStaminaReply {
    static constexpr int id = 501006;
    std::int32_t count{}, buyCount{};
    FIELDS(BuyStaminaReply, count, buyCount);
};

struct HeadAsk {
    static constexpr int id = 111005;
    std::int32_t vipIcon{};
    FIELDS(HeadAsk, vipIcon);
};
struct HeadReply {
    static constexpr int id = 511005;
    FIELDS(HeadReply);
};
