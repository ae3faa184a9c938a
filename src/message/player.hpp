/*
 * Describes the player's own state and the messages that carry it. A role arrives as a record with
 * a list of numbered properties, and money as a record with one field per currency, whose type
 * number selects the field through a table of member pointers. Pushes bring later values keyed by
 * the same kind of number, so the numbering of the currencies, that table and the mapping from
 * money items have to agree. The asks and replies at the end cover the role, bought attempts,
 * stamina and the head.
 */
#pragma once
// The role, its properties and its money.
#include "message/item.hpp"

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
// The values count up from 1 and serve as indexes into the table of `Money::fieldOf`. A new name
// put in the middle would shift all later ones, so it belongs at the end, with `last` moved to it.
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

// What the login tells.
struct MoneyAtLogin {
    std::int64_t moneyJb{}, moneyZs{}, moneyHz{}, moneyGx{}, moneySh{}, moneyHy{}, moneyLd{}, moneyFs{}, moneyJf{},
        moneyMl{}, moneyBlackStone{}, moneyMh{}, moneyLs{}, moneyRy{}, moneyCrsytal{};
    FIELDS(MoneyAtLogin, moneyJb, moneyZs, moneyHz, moneyGx, moneySh, moneyHy, moneyLd, moneyFs, moneyJf, moneyMl,
           moneyBlackStone, moneyMh, moneyLs, moneyRy, moneyCrsytal);
};
// The two added amounts are not part of the login record, so they start at 0. The field list
// repeats the inherited names because the base's list lacks these two.
struct Money : MoneyAtLogin {
    std::int64_t moneyLy{}, moneyGj{};  // war jade and merit
    FIELDS(Money, moneyJb, moneyZs, moneyHz, moneyGx, moneySh, moneyHy, moneyLd, moneyFs, moneyJf, moneyMl,
           moneyBlackStone, moneyMh, moneyLs, moneyRy, moneyCrsytal, moneyLy, moneyGj);

    // By money type. The types that no field holds (arena challenges 14, stamina 17) give nothing.
    std::int64_t* ofType(std::int32_t type) {
        const auto field = fieldOf(type);
        return field ? &(this->*field) : nullptr;
    }
    // A type without a field gives 0 too, so the result can't tell an empty purse from an unknown
    // type; `ofType` can.
    std::int64_t amountOf(std::int32_t type) const {
        const auto field = fieldOf(type);
        return field ? this->*field : 0;
    }

private:
    static constexpr std::int64_t Money::*fieldOf(std::int32_t type) {
        // The position is the money type: 11 gives `moneyBlackStone`, 14 and 17 hold null to keep
        // the later ones in place. With 20 entries, types 1 to 19 are looked up, while 0,
        // negatives and 20 upwards give null.
        constexpr std::int64_t Money::*fields[] = {
            nullptr,         &Money::moneyJb,         &Money::moneyZs, &Money::moneyHz, &Money::moneyGx,
            &Money::moneySh, &Money::moneyHy,         &Money::moneyLd, &Money::moneyFs, &Money::moneyJf,
            &Money::moneyMl, &Money::moneyBlackStone, &Money::moneyMh, &Money::moneyLs, nullptr,
            &Money::moneyRy, &Money::moneyCrsytal,    nullptr,         &Money::moneyLy, &Money::moneyGj};
        return type > 0 && type < static_cast<std::int32_t>(std::size(fields)) ? fields[type] : nullptr;
    }
};

// Money as an item, in lists of rewards and prices.
namespace item_id {
enum Money : std::int32_t {
    GOLD = 221051001,
    DIAMONDS,
    BADGES,
    GUILD_POINTS,
    ACTIVITY = 221051006,
    NODES,
    TOOLS,
    BLACK_STONES,
    SOULS,
    HONOUR = 221051012,
    CHARM,
    CRYSTALS,
    MERIT = 221051017,
    WAR_JADE,
};
}
// The item numbers can't be turned into types by subtraction: they have gaps and another order.
// 221051009 is black stones, type 11, and merit comes before war jade here but after it among the
// types.
constexpr std::int32_t moneyOfItem(std::int32_t item) {  // its type; 0 for other items
    switch (item) {
        case item_id::GOLD: return money::gold;
        case item_id::DIAMONDS: return money::diamonds;
        case item_id::BADGES: return money::badges;
        case item_id::GUILD_POINTS: return money::guildPoints;
        case item_id::ACTIVITY: return money::activity;
        case item_id::NODES: return money::nodes;
        case item_id::TOOLS: return money::tools;
        case item_id::BLACK_STONES: return money::blackStones;
        case item_id::SOULS: return money::souls;
        case item_id::HONOUR: return money::honour;
        case item_id::CHARM: return money::charm;
        case item_id::CRYSTALS: return money::crystals;
        case item_id::MERIT: return money::merit;
        case item_id::WAR_JADE: return money::warJade;
        default: return 0;
    }
}
inline ItemEntries inDiamonds(std::int64_t amount) { return {{.mId = item_id::DIAMONDS, .amount = amount}}; }

struct PropertyPush {
    static constexpr int id = 801001;
    std::vector<Property> property;
    FIELDS(PropertyPush, property);

    // Takes the first entry of that type. An empty result means that the push doesn't mention the
    // property, which differs from a value of 0.
    std::optional<std::int64_t> find(std::int32_t type) const {
        const auto found = std::ranges::find(property, type, &Property::type);
        return found == property.end() ? std::nullopt : std::optional(found->value);
    }
};
struct MoneyPush {  // any of the amounts may be missing: hence a map, where the login tells a record
    static constexpr int id = 801002;
    std::map<std::int32_t, std::int64_t> money;  // by money type: only what changed
    FIELDS(MoneyPush, money);
};

struct RoleInfoAsk {
    static constexpr int id = 101009;
    FIELDS(RoleInfoAsk);
};
struct RoleInfoReply {
    // A reply's id is that of its ask plus 400000, here 101009 and 501009.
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
// Unlike `BuyCountReply`, this doesn't repeat the `stype` that was asked for.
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
// Carries no fields, so the chosen head code stands only in the ask.
struct HeadReply {
    static constexpr int id = 511005;
    FIELDS(HeadReply);
};
