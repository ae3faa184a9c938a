#pragma once
// Titles that a role has won, and the heads it can show.
#include "message/record.hpp"

struct Title {
    std::int32_t titleId{};
    std::int32_t fightSeq{};  // the place of the line-up whose card wears it; 0: none
    std::int64_t gotTime{};   // in server time
    FIELDS(Title, titleId, fightSeq, gotTime);
};

struct TitleListAsk {
    static constexpr int id = 101301;
    FIELDS(TitleListAsk);
};
struct TitleListReply {
    static constexpr int id = 501301;
    std::vector<Title> titles;
    FIELDS(TitleListReply, titles);
};

struct WearTitleAsk {
    enum Kind : std::int32_t { wear = 1, takeOff };
    static constexpr int id = 101302;
    std::int32_t titleId{}, fightSeq{}, opType{};
    FIELDS(WearTitleAsk, titleId, fightSeq, opType);
};
struct WearTitleReply {
    static constexpr int id = 501302;
    enum Refusal { gone = 20010235 };
    std::int32_t opType{}, titleId{}, fightSeq{};
    FIELDS(WearTitleReply, opType, titleId, fightSeq);
};

struct TitlePush {
    // The last two are won, and shown at once; a `known` one is in the count of unworn titles already.
    enum Change : std::int32_t { won = 1, worn, lost, takenOff, wonAndShown, knownAndShown };
    static constexpr int id = 815001;
    std::int32_t changeType{}, titleId{}, fightSeq{};
    FIELDS(TitlePush, changeType, titleId, fightSeq);
};

struct HeadListAsk {
    static constexpr int id = 101303;
    FIELDS(HeadListAsk);
};
struct HeadListReply {
    enum State : std::int32_t { owned = 1, used, locked };
    static constexpr int id = 501303;
    std::map<std::int32_t, std::int32_t> headImgs;  // states; a head that is missing is locked
    FIELDS(HeadListReply, headImgs);
};

struct ReplaceHeadAsk {
    static constexpr int id = 101304;
    std::int32_t headId{};
    FIELDS(ReplaceHeadAsk, headId);
};
struct ReplaceHeadReply {
    static constexpr int id = 501304;
    std::int32_t headId{};
    FIELDS(ReplaceHeadReply, headId);
};
