#pragma once
// Titles that a role has won, and the heads it can show.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t { TITLE_RED = 40753 };  // new titles not yet worn (line-up page badge)
}
namespace title_id {
enum : std::int32_t { champion = 301001, closestToTheSun = 302001, ownerOfTheArena = 303001, firstByStars = 304001 };
}
struct TitleRow {
    static constexpr auto table = "title_config";
    std::int32_t id{};
    std::string name, desc;
    std::string h_desc;  // the congratulation; "#" stands for the name
    std::string icon;
    std::int32_t show{}, sort{};
    std::optional<std::int64_t> time;  // seconds it lasts; 0: for good; absent: for good, and nothing is said of it
    enum TipWindow : std::int32_t { afterFight = 1, atLogin, atOnce };
    std::int32_t tip_window{}, send_mail{};
    std::vector<std::int32_t> mail_ids;
    std::map<std::int32_t, std::int64_t> att;  // what it adds to the role
    FIELDS(TitleRow, id, name, desc, h_desc, icon, show, sort, time, tip_window, send_mail, mail_ids, att);
};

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

struct HeadRow {
    static constexpr auto table = "head";
    std::int32_t id{};
    std::string desc;
    std::int32_t isGet{};  // until the server has said more
    std::int32_t sort{}, replace_sort{};
    std::int32_t lv{};  // the VIP level that brings it; 0: none does
    FIELDS(HeadRow, id, desc, isGet, sort, replace_sort, lv);
};

struct HeadListAsk {
    static constexpr int id = 101303;
    FIELDS(HeadListAsk);

    bool opens{};  // the choice, with the answer. The client's own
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
