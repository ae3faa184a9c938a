/*
 * Carries what players type to one player, to a guild, to the whole world or into a mailbox, and
 * lets inhabitants without a player answer. `say` checks the words once, picks a channel and hands
 * them on; each channel returns 0 or the status with which the request is refused. World calls and
 * letters are slowed down by times kept in the player's own state. The functions at the end let
 * other code speak through the same pushes, and `flawOf` turns a flaw in a text into a status.
 */
#include "server/chat.hpp"

#include "message/item_kinds.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/words.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/names.hpp"
#include "server/people.hpp"
#include "server/title.hpp"

namespace {

constexpr std::int64_t pause = 5;  // seconds between two calls to the whole world, or two letters

// Two separate times, so that a letter doesn't hold up a call to the world, nor a call a letter.
struct LastCall {
    std::int64_t at{}, letterAt{};
    FIELDS(LastCall, at, letterAt);
};
// After a call at second 100, one at 103 is refused and one at 105 goes through.
bool isTooSoon(std::int64_t last) { return leftUntil(last + pause, pause, GameServer::now()) > 0; }

// --- the others have something to say, too ---

struct Talk {
    // The numbers are the ids of the rows in town_talk, so they have to change together with the
    // table.
    enum Kind : std::int32_t { aloud = 1, whispered, written, amongMembers, welcome };
    std::int32_t id{};
    std::vector<std::string> speak;
    FIELDS(Talk, id, speak);
};
struct Talks {
    Table<Talk> rows{"town_talk"};
};
// Picks one line by chance. The table must have a row with at least one line for every kind asked
// for, because neither is checked here.
const std::string& something(Talk::Kind kind) {
    const auto& lines = engine().files().kept<Talks>().rows.find(kind)->speak;
    return lines[chance(lines.size())];
}

ChatPush spokenBy(const TeamSide& inhabitant, std::string words, chat::Channel channel) {
    return {.chatType = channel,
            .contentStr = std::move(words),
            .roleId = inhabitant.roleId,
            .roleName = inhabitant.tarName,
            .power = inhabitant.tarPower,
            .vipIcon = inhabitant.vipIcon};
}

// Of the guild's members, if there is one who lives here without a player.
void letMemberSpeak(Player& player, Talk::Kind kind) {
    // Without a guild the list stays empty and nobody speaks. The same happens in a guild that
    // consists of players only.
    const Guild* guild = guildOf(player);
    std::vector<const TeamSide*> members;
    for (const TeamSide& one : inhabitants(player.server()))
        if (guild && std::ranges::count(guild->members, one.roleId, &GuildMember::who)) members.push_back(&one);
    if (!members.empty()) tellGuild(player, spokenBy(*members[chance(members.size())], something(kind), chat::guild));
}

// --- the channels: each says why it did not work ---

int whisper(Player& player, const std::string& name, const std::string& words) {
    // Players are searched before inhabitants, so a player's name wins if both bear it. Nothing is
    // sent before the checks for silence and presence are through.
    GameServer& server = player.server();
    ChatPush push = spokenBy(player, words, chat::whisper);
    push.toName = name;
    for (auto& [account, other] : server.players()) {
        if (!other.exists() || other.role().roleName != name) continue;
        if (const int silence = silenceBetween(player, other.role().roleId)) return silence;
        // Somebody who exists but isn't connected ends the search here; an inhabitant of the same
        // name doesn't answer in his place.
        if (!other.session) return chat::notHere;
        // Who whispers to himself gets his words once, through the line below, and not twice.
        if (&other != &player) other.push(push);
        player.push(push);
        return 0;
    }
    const auto& others = inhabitants(server);
    const auto found = std::ranges::find(others, name, &TeamSide::tarName);
    if (found == others.end()) return chat::notHere;
    if (const int silence = silenceBetween(player, found->roleId)) return silence;
    // His own words go first, so that the answer appears below them.
    player.push(push);
    ChatPush answer = spokenBy(*found, something(Talk::whispered), chat::whisper);
    // The answer is addressed to the one who asked, as a whisper from a player would be.
    answer.toName = player.role().roleName;
    player.push(answer);
    return 0;
}

int sayToGuild(Player& player, const std::string& words) {
    // This has to come before `tellGuild`, which compares guild ids only: with 0 it would reach
    // everybody who is in no guild.
    if (!player.role().guildId) return chat::noGuild;
    tellGuild(player, spokenBy(player, words, chat::guild));
    letMemberSpeak(player, Talk::amongMembers);
    return 0;
}

int sayToAll(Player& player, const std::string& words) {
    if (!hasOpened(player, "chat_world")) return status::notYet;
    // A reference into the player's state, so setting it below is what starts the next pause. A
    // refused call returns before that and doesn't lengthen the wait.
    std::int64_t& last = player.state<LastCall>().at;
    if (isTooSoon(last)) return chat::tooSoon;
    last = GameServer::now();
    player.server().pushToAll(spokenBy(player, words, chat::world));
    const auto& others = inhabitants(player.server());
    // `chance(3)` gives 0, 1 or 2, so an inhabitant joins in two times out of three.
    if (chance(3))
        player.server().pushToAll(spokenBy(others[chance(others.size())], something(Talk::aloud), chat::world));
    return 0;
}

void say(Session& s, const ChatAsk& ask) {
    Player& player = s.player();
    // The text is made readable first, and everything after it, checks and pushes alike, works on
    // that form and not on what was sent.
    const std::string words = readable(ask.contentStr);
    int fault = flawOf(words, chat::message);
    // A name goes before a guild, and a guild before the world, if a request carries more than
    // one.
    const chat::Channel channel = !ask.roleName.empty() ? chat::whisper : ask.guildId ? chat::guild : chat::world;
    // Such words are shown to the sender alone, and he still gets the usual reply and the deed, so
    // to him it looks like any other message.
    if (fault == 0 && checkChatWords(words))
        player.push(spokenBy(player, words, channel));  // nobody else wants to read it
    else if (fault == 0 && channel == chat::whisper) fault = whisper(player, ask.roleName, words);
    else if (fault == 0) fault = channel == chat::guild ? sayToGuild(player, words) : sayToAll(player, words);
    if (fault) return s.refuse<ChatReply>(fault);
    happened(player, Deed::chatted);
    s.reply(ChatReply{});
}

void blowHorn(Session& s, const HornAsk& ask) {
    constexpr int tooLowForHorns = 20010111;
    Player& player = s.player();
    const std::string words = readable(ask.contentStr);
    int fault = flawOf(words, chat::hornCall);
    // The order decides what is charged. Flawed words and too low a level cost nothing, then a
    // horn is taken, and only who has none pays diamonds. A missing level also replaces a flaw
    // found in the text.
    if (!hasOpened(player, "horn")) fault = tooLowForHorns;
    else if (!fault && !player.take(item_id::HORN, 1) && !player.pay(money::diamonds, chat::hornPrice))
        fault = status::tooFewDiamonds;
    if (fault) return s.refuse<HornReply>(fault);
    s.server.pushToAll(spokenBy(player, words, chat::horn));
    s.reply(HornReply{});
}

// --- letters ---

void write(Session& s, const LetterAsk& ask) {
    constexpr std::int32_t letter = 100000;
    Player& player = s.player();
    int fault = flawOf(ask.content, chat::letter);
    // The first fault found is kept, as each later check is skipped once there is one.
    if (!fault) fault = silenceBetween(player, ask.roleId);
    const auto reader = sideOf(s.server, ask.roleId);
    if (!fault && (!reader || ask.roleId == player.role().roleId)) fault = chat::noAddressee;
    std::int64_t& last = player.state<LastCall>().letterAt;
    if (!fault && isTooSoon(last)) fault = chat::tooSoon;
    if (fault) return s.refuse<LetterReply>(fault);
    // Noted only when the letter is really sent, so a refused one starts no pause.
    last = GameServer::now();
    // A player gets the letter in his mail. An inhabitant has no mail to read, so the sender at
    // once receives an answer in that inhabitant's name. `reader` is filled in both cases, since
    // an unknown addressee was refused above.
    if (Player* other = playerOf(s.server, ask.roleId))
        sendMail(*other, letter, {{"name", player.role().roleName}, {"text", ask.content}}, player.role().roleId);
    else sendMail(player, letter, {{"name", reader->tarName}, {"text", something(Talk::written)}}, reader->roleId);
    s.reply(LetterReply{});
}

// --- what the town itself has to say ---

struct Proclamation {
    std::int32_t id{};
    std::string content_str;
    FIELDS(Proclamation, id, content_str);
};
struct Proclamations {
    Table<Proclamation> rows{"laba_template"};
};

const Commands commands{{"proclaim", "TEMPLATE", [](Session& s, std::istream& words) {
                             std::int32_t id = 0;
                             words >> id;
                             callOut(s.server, id, {{"role_name", s.player().role().roleName}});
                         }}};

const Handlers chatting{on<ChatAsk>(say), on<HornAsk>(blowHorn), on<LetterAsk>(write)};

const NewPlayers firstHorn{[](Player& player) { player.give(item_id::HORN, 1); }};

}  // namespace

// Shows the first title of the list, or 0 if there is none.
ChatPush spokenBy(Player& player, std::string words, chat::Channel channel) {
    const RoleInfo& role = player.role();
    const std::vector<Title> titles = titlesAt(player, 1);
    return {.chatType = channel,
            .contentStr = std::move(words),
            .roleId = role.roleId,
            .roleName = role.roleName,
            .vipLevel = role.vip,
            .power = role.power,
            .vipIcon = role.vipIcon,
            .titleId = titles.empty() ? 0 : titles.front().titleId};
}

// The speaker is among those reached, so his own words come back to him here. The member must be
// in a guild.
void tellGuild(Player& member, const ChatPush& words) {
    for (auto& [account, other] : member.server().players())
        if (other.role().guildId == member.role().guildId) other.push(words);
}

// The newcomer has to be in the guild already, for the speaker is looked up through his guild.
void welcomeToGuild(Player& newcomer) { letMemberSpeak(newcomer, Talk::welcome); }

void callOut(GameServer& server, std::int32_t from, const MailSlots& slots) {
    // An id that isn't in the table is passed over in silence.
    const Proclamation* words = engine().files().kept<Proclamations>().rows.find(from);
    if (words) server.pushToAll(HornPush{.roleName = crier, .contentStr = filled(words->content_str, slots)});
}

// Gives 0 for a good text, so the result can be used as a fault directly. Too many faces are
// reported as too long.
int flawOf(std::string_view text, const chat::Limits& limits) {
    switch (flawIn(text, limits)) {
        case Flaw::none: return 0;
        case Flaw::blank: return chat::blank;
        case Flaw::forbidden: return chat::forbiddenWord;
        case Flaw::tooLong:
        case Flaw::tooManyFaces: return chat::tooLong;
    }
    return 0;
}
