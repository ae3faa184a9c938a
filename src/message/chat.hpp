#pragma once
// What players say to each other: in the channels of the chat, with the horn, and in letters.
#include "message/record.hpp"

namespace chat {
enum Channel : std::int32_t { world = 1, guild, whisper, horn = 6, systemHorn, worldRedBag, guildRedBag };
enum Refusal : int {
    nobodyNamed = 20010108,
    notHere,
    tooSoon,
    noGuild = 20010112,
    silenced = 20010115,  // only the writer sees it
    forbiddenWord = 20010117,
    noAddressee,
    tooLong,
    blank,
};
struct Limits {
    std::size_t characters{};
    std::size_t faces{3};
    bool countsFaces{true};  // as the four characters that they are written with
    bool mayBeBlank{};
};
inline constexpr Limits message{25}, letter{50}, hornCall{.characters = 15, .countsFaces = false},
    blessing{.characters = 15, .mayBeBlank = true};
inline constexpr std::size_t longestName = 15, kept = 20;
inline constexpr std::int64_t hornPrice = 10;  // diamonds, without a horn
}  // namespace chat

struct ChatPush {
    static constexpr int id = 818001;
    std::int32_t chatType{};
    std::string contentStr;
    Id64 roleId;
    std::string roleName;
    std::int32_t vipLevel{};
    std::int64_t power{};
    std::int32_t vipIcon{};
    std::string toName;
    std::int32_t titleId{};
    Id64 ext01;  // the red bag
    FIELDS(ChatPush, chatType, contentStr, roleId, roleName, vipLevel, power, vipIcon, toName, titleId, ext01);
};
struct RedBagPush : ChatPush {  // a red bag for everybody, whatever channel it names
    static constexpr int id = 1313;
    FIELDS(RedBagPush, chatType, contentStr, roleId, roleName, vipLevel, power, vipIcon, toName, titleId, ext01);
};

struct ChatAsk {
    static constexpr int id = 118101;
    std::string contentStr;
    Id64 guildId;
    std::string roleName;  // of a whisper
    FIELDS(ChatAsk, contentStr, guildId, roleName);
};
struct ChatReply {
    static constexpr int id = 518101;
    FIELDS(ChatReply);
};

struct LetterAsk {
    static constexpr int id = 109003;
    Id64 roleId;
    std::string content;
    FIELDS(LetterAsk, roleId, content);
};
struct LetterReply {
    static constexpr int id = 509003;
    FIELDS(LetterReply);
};

struct HornAsk {
    static constexpr int id = 118201;
    std::string contentStr;
    FIELDS(HornAsk, contentStr);
};
struct HornReply {
    static constexpr int id = 518201;
    FIELDS(HornReply);
};
struct HornPush {  // what the server itself has to say
    static constexpr int id = 818002;
    std::int32_t cType{};
    std::string roleName, contentStr;
    FIELDS(HornPush, cType, roleName, contentStr);
};
