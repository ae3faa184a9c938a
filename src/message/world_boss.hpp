#pragma once
// The world boss: one for all players of a server, a new one each day.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t {
    REAND_BOSS = 40741,    // world boss attacks available
    BOSS_CHANGED = 40770,  // tells only that something happened
    WORLD_BOSS = 40904,    // a push is stored under REAND_BOSS
};
}

struct BossStriker {
    std::string roleName;
    std::int64_t hurt{};  // today
    FIELDS(BossStriker, roleName, hurt);
};

struct BossStateAsk {
    static constexpr int id = 126005;
    static constexpr bool quiet = true;
    FIELDS(BossStateAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct BossStateReply {
    static constexpr int id = 526005;
    std::int32_t bossId{};                         // see `WorldBossRow`
    std::int32_t curHpPercent{};                   // in hundredths
    std::int64_t remainTime{}, startToEndTime{};   // seconds until it comes; until it leaves. 0: it is there, or gone
    std::int32_t attackCount{}, addAttackCount{};  // attacks used, and bought or won
    std::int64_t attackRemainTime{};               // seconds until the next one comes back
    std::int32_t vipBuyCount{};                    // attacks bought today
    std::int64_t hurt{};                           // by the player, today
    std::int32_t rank{};                           // 0: he has not struck yet
    std::vector<BossStriker> ranking;              // those who struck hardest
    FIELDS(BossStateReply, bossId, curHpPercent, remainTime, startToEndTime, attackCount, addAttackCount,
           attackRemainTime, vipBuyCount, hurt, rank, ranking);
};

struct BossFightAsk {
    enum Type : std::int32_t { one, all };  // all: whatever attacks are left, without a look
    static constexpr int id = 126001;
    std::int32_t type{};
    FIELDS(BossFightAsk, type);
};
struct BossFightReply {
    static constexpr int id = 526001;
    struct Result {
        FightReport fightReport;
        std::int64_t totalHurt{}, accRy{};  // damage, honour
        FIELDS(Result, fightReport, totalHurt, accRy);
    };
    std::vector<Result> fightResultList;
    std::optional<std::int32_t> curHpPercent, attackCount, addAttackCount;
    std::optional<std::int64_t> attackRemainTime;
    FIELDS(BossFightReply, fightResultList, curHpPercent, attackCount, addAttackCount, attackRemainTime);
};

struct BuyBossAttackAsk {
    static constexpr int id = 126008;
    FIELDS(BuyBossAttackAsk);
};
struct BuyBossAttackReply {
    static constexpr int id = 526008;
    FIELDS(BuyBossAttackReply);
};

// The shop where honour is money.
struct HonourShopAsk {
    static constexpr int id = 126004;
    std::int32_t amount{}, index{}, type{};  // nothing: he looks
    FIELDS(HonourShopAsk, amount, index, type);

    bool opens{};  // the screen, with the answer. The client's own
};
struct HonourShopReply {
    static constexpr int id = 526004;
    std::map<std::int32_t, std::int32_t> bought;  // today, by the goods' number
    FIELDS(HonourShopReply, bought);
};
struct HonourBuyAsk {
    static constexpr int id = 126009;
    std::int32_t index{}, type{1}, amount{};
    FIELDS(HonourBuyAsk, index, type, amount);
};
struct HonourBuyReply {
    static constexpr int id = 526009;
    std::map<std::int32_t, std::int32_t> bought;
    FIELDS(HonourBuyReply, bought);
};
