#pragma once
// The mailbox: what the server writes to a player, and letters of others.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { REAND_YOUJIAN = 40201 };  // mail: above 0 puts a dot on the mail panel of the main screen
}
namespace mail {
enum Tab : std::int32_t { news = 1, reports, letters };
enum State : std::int32_t { unread, done, agreed = 6, refused = 7 };  // a letter: answered, or put away without
enum Type : std::int32_t {
    reward = 101,  // or a notice, without anything in it
    notice = 102,  // long: it is read in a screen of its own
    tournament = 103,
    arena = 201,
    islands = 202,
    friendship = 301,  // somebody asks for something
    membership = 303,
    letter = 304,
};
inline constexpr Id64 all{0, 0xFFFFFFFF};  // in place of a mail's id: the whole tab
constexpr std::int32_t wholeTab(std::int32_t tab) { return 996 + tab; }
}  // namespace mail

struct MailRecord {
    Id64 mailId;
    std::int32_t mtype{}, mState{};
    std::string titleStr, contentStr;
    std::int32_t lastTime{};  // its age in seconds
    ItemEntries items;
    Id64 sendRoleId;
    FIELDS(MailRecord, mailId, mtype, mState, titleStr, contentStr, lastTime, items, sendRoleId);
};

struct MailTemplate {
    static constexpr auto table = "mail_template";
    std::int32_t id{}, mail_type{};
    std::string title_str, content_str;
    ItemEntries items;
    FIELDS(MailTemplate, id, mail_type, title_str, content_str, items);
};

using MailCounts = std::map<std::int32_t, std::int32_t>;  // what waits, by tab

struct MailListAsk {
    static constexpr int id = 109001;
    std::int32_t pateCount{10}, stype{}, pageIndex{};
    FIELDS(MailListAsk, pateCount, stype, pageIndex);
};
struct MailListReply {
    static constexpr int id = 509001;
    std::int32_t maxPage{};
    MailCounts counts;
    std::vector<MailRecord> mailInfos;
    FIELDS(MailListReply, maxPage, counts, mailInfos);
};

struct MailStateAsk {
    static constexpr int id = 109002;
    Id64 mailId;
    std::int32_t mState{};  // of all: `wholeTab`
    FIELDS(MailStateAsk, mailId, mState);

    // What the player is told of the success. The client's own.
    enum class Told { gains, done, nothing } told{Told::gains};
};
struct MailStateReply {
    static constexpr int id = 509002;
    enum Refusal { gone = 21200012 };  // it was done already
    MailCounts counts;
    FIELDS(MailStateReply, counts);
};
