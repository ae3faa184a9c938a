#pragma once
// The adventure, a chain of runaway shadows that are sealed blow by blow, and whoever is met on the way there.
#include "message/fight.hpp"
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { QIYU_RED = 40911 };  // encounters
}

struct AdventureAsk {
    static constexpr int id = 112001;
    FIELDS(AdventureAsk);
};
struct AdventureReply {
    static constexpr int id = 512001;
    std::int32_t bossId{};                   // who stands there
    std::int64_t txCount{};                  // what is left of its life
    std::int64_t lastTime{}, countTime{};    // seconds to the next attempt, and from one to another
    std::int64_t lastCount{}, maxTxCount{};  // attempts left, and at most
    std::int32_t canBuyCount{};
    FIELDS(AdventureReply, bossId, txCount, lastTime, lastCount, countTime, maxTxCount, canBuyCount);
};

struct AdventureStrikeAsk {
    static constexpr int id = 112002;
    static constexpr bool quiet = true;
    std::int32_t atkCount{};
    FIELDS(AdventureStrikeAsk, atkCount);
};
struct AdventureStrikeReply {
    static constexpr int id = 512002;
    std::int32_t bossId{};  // who stands there now
    std::int64_t txCount{}, lastCount{};
    std::map<std::int32_t, std::int64_t> isCrits;  // the damage of each blow; above 1 it was a great one
    std::int64_t exp{}, money_jb{};
    ItemEntries items;  // of the boss that fell
    FIELDS(AdventureStrikeReply, bossId, txCount, lastCount, isCrits, exp, money_jb, items);
};

// --- encounters ---

namespace encounter {
enum Kind : std::int32_t { boss = 1, merchant, practice, quiz };
}
struct Encounter {
    std::int32_t advenId{}, advenType{};
    std::int64_t invalidTime{};                                  // when it ends. 0: a boss that was fought
    std::int32_t bossId{}, shopId{}, practiceId{}, subjectId{};  // the row of its kind
    std::int64_t useStopTime{};                                  // when the practice ends; 0: it has not begun
    FIELDS(Encounter, advenId, advenType, invalidTime, bossId, shopId, practiceId, useStopTime, subjectId);
};

struct EncounterListAsk {
    static constexpr int id = 130001;
    FIELDS(EncounterListAsk);

    bool opens{};  // the screen, with the answer. The client's own
};
struct EncounterListReply {
    static constexpr int id = 530001;
    std::vector<Encounter> advenList;  // the latest first
    FIELDS(EncounterListReply, advenList);
};
struct EncounterPush {
    static constexpr int id = 818008;
    Encounter advenInfo;
    FIELDS(EncounterPush, advenInfo);
};

struct QuizAnswerAsk {
    static constexpr int id = 130002;
    std::int32_t advenId{}, subjectId{}, answerId{};  // answers count from 1
    FIELDS(QuizAnswerAsk, advenId, subjectId, answerId);
};
struct QuizAnswerReply {
    static constexpr int id = 530002;
    ItemEntries itemList;
    FIELDS(QuizAnswerReply, itemList);
};

struct PracticeStartAsk {
    static constexpr int id = 130005;
    std::int32_t advenId{};
    FIELDS(PracticeStartAsk, advenId);
};
struct PracticeStartReply {
    static constexpr int id = 530005;
    std::int64_t stopTime{};
    FIELDS(PracticeStartReply, stopTime);
};
struct PracticeCollectAsk {
    static constexpr int id = 130003;
    std::int32_t advenId{};
    FIELDS(PracticeCollectAsk, advenId);
};
struct PracticeCollectReply {
    static constexpr int id = 530003;
    FIELDS(PracticeCollectReply);
};

struct MerchantAsk {
    static constexpr int id = 130004;
    enum Type : std::int32_t { buy = 1, ignore };
    std::int32_t type{}, advenId{};
    FIELDS(MerchantAsk, type, advenId);
};
struct MerchantReply {
    static constexpr int id = 530004;
    FIELDS(MerchantReply);
};

struct EncounterFightAsk {
    static constexpr int id = 102012;
    std::int32_t advenId{};
    FIELDS(EncounterFightAsk, advenId);
};
struct EncounterFightReply {
    static constexpr int id = 502012;
    FightReport fightReport;
    ItemEntries itemList;
    FIELDS(EncounterFightReply, fightReport, itemList);
};
