#pragma once
// Fragments of spirit gear, which players take from each other.
#include "message/fight.hpp"
#include "message/item.hpp"

struct PlunderAsk {
    static constexpr int id = 129401;
    FIELDS(PlunderAsk);
};
struct PlunderReply {
    static constexpr int id = 529401;
    PackItems itemPack;
    std::vector<ItemId> firstSpcHc;  // what beginners were helped to put together, and have
    std::int64_t peaceEndTime{};     // until then nobody takes anything from the player
    FIELDS(PlunderReply, itemPack, firstSpcHc, peaceEndTime);
};

struct AssembleAsk {
    static constexpr int id = 129402;
    ItemId mid{};
    FIELDS(AssembleAsk, mid);
};
struct AssembleReply {
    static constexpr int id = 529402;
    ItemId mid{};
    FIELDS(AssembleReply, mid);
};

struct PlunderTargetsAsk {
    static constexpr int id = 129403;
    enum Kind : std::int32_t { anew, others };
    ItemId spMid{};  // the fragment that is wanted
    std::int32_t reqType{};
    FIELDS(PlunderTargetsAsk, spMid, reqType);
};
struct PlunderTarget {
    enum Chance : std::int32_t { high = 1, middle, low };
    Id64 roleId;  // of something that only looks like a player: with a negative half
    std::int32_t roleIcon{}, lev{};
    std::string roleName;
    std::int32_t rateType{};
    std::int64_t score{};
    FIELDS(PlunderTarget, roleId, roleIcon, lev, roleName, rateType, score);

    bool isPlayer() const {
        return static_cast<std::int32_t>(roleId.high) >= 0 && static_cast<std::int32_t>(roleId.low) >= 0;
    }
};
struct PlunderTargetsReply {
    static constexpr int id = 529403;
    ItemId spMid{};
    std::vector<PlunderTarget> playerList;
    FIELDS(PlunderTargetsReply, spMid, playerList);
};

struct PeaceAsk {
    static constexpr int id = 129404;
    std::int32_t opType{};  // from 0: the shorter one, the longer one
    FIELDS(PeaceAsk, opType);
};
struct PeaceReply {
    static constexpr int id = 529404;
    std::int64_t peaceEndTime{};
    FIELDS(PeaceReply, peaceEndTime);
};

struct QuickPlunderAsk {  // without a battle to look at
    static constexpr int id = 129405;
    ItemId spMid{};
    FIELDS(QuickPlunderAsk, spMid);
};
struct QuickPlunderReply {
    static constexpr int id = 529405;
    ItemEntries dropItems, flopItems;
    FIELDS(QuickPlunderReply, dropItems, flopItems);
};

struct PlunderFightAsk {
    static constexpr int id = 102010;
    Id64 roleId;
    FIELDS(PlunderFightAsk, roleId);
};
struct PlunderFight {
    static constexpr int id = 502010;
    FightReport fightReport;
    ItemEntries dropItems, flopItems;  // the fragment, if any; the card that is won, and the two that are not
    FIELDS(PlunderFight, fightReport, dropItems, flopItems);
};

namespace plunder_status {
inline constexpr int tired = 20010003, robbedJustNow = 21920001, atPeace = 21920002, gone = 21920003,
                     peaceIsLong = 21920004;
}
