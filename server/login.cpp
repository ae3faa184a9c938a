// Accounts, roles, and what keeps the connection alive.
#include "message/login.hpp"

#include <random>
#include <sstream>

#include "message/cards.hpp"
#include "message/guild.hpp"
#include "message/rules/words.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "server/console.hpp"
#include "server/deeds.hpp"
#include "server/names.hpp"

namespace {

// Takes a connection from an account name to a player who is playing. accountLogin binds the
// session to a player, createRole gives him a role if he has none, and roleLogin sends that role
// and sets s.playing; reconnect gets to the same point with the loginSign alone. The sign and the
// time of creation belong to the player, while the count of roles and the notice stand in Realm,
// shared by the whole world. The debug commands wait for s.playing, and the day hooks keep the
// counts of days that start from createTime.
struct Account {
    Secret loginSign;
    std::int64_t createTime{};
    FIELDS(Account, loginSign, createTime);
};

// roles is saved because newId builds ids from it: counted from 0 again, it would give out the
// same ids twice.
struct Realm {
    std::int32_t roles{};  // made so far
    FIELDS(Realm, roles);
    // Not saved: what is announced holds until the server ends.
    std::string noticeStr{
        "今夜海面平静，宜出航|　　·　　酒馆刚开了一桶月光酒，先到先得#8|　　·　　夜里亮着灯的地方，都欢迎你#5"};
};

// Overwrites the stored sign, so one from an earlier login no longer reconnects. The counter keeps
// the hashed texts apart when two signs are made in the same second.
const std::string& newSign(Player& player) {
    static int signs = 0;
    return player.state<Account>().loginSign =
               md5Hex(text(GameServer::now(), " ", ++signs, " ", std::random_device()()));
}

void makeRole(Player& player, const Id64& id, const std::string& name, std::int32_t sex) {
    player.role() = {.roleId = id,
                     .roleIdStr = id.key(),
                     .roleName = name,
                     .roleLevel = 1,
                     .sex = sex,
                     .vipIcon = sex * 100'000'000,
                     .power = 1200};
    // Must stand before NewPlayers::run, because firstDay copies createTime into a property.
    player.state<Account>().createTime = GameServer::now();
    player.state<Money>() = {{.moneyJb = 20000, .moneyZs = 500}};
    NewPlayers::run(player);
}

// With none made so far the first role gets 10001, the next 10002. createRole calls this after its
// checks, so a refused name uses up no number.
Id64 newId(GameServer& server) { return Id64(1, 10000 + ++server.world.of<Realm>().roles); }

void becomeSeasoned(Player& player) {
    // Numbers in this range for which Money has nothing are skipped. earn adds to what is there,
    // so the console command adds the sum again each time it is run.
    for (std::int32_t type = money::gold; type <= money::last; ++type)
        if (player.state<Money>().ofType(type)) player.earn(type, 5'000'000);
    player.setProperties({{property_index::LV, 110}, {property_index::POWER, 4'860'000}});
    SeasonedPlayers::run(player);
}

void accountLogin(Session& s, const AccountLoginAsk& ask) {
    if (ask.accountId.empty()) return s.refuse<AccountLoginReply>(status::accountBarred);
    Player& player = s.server.player(ask.accountId, ask.serverId);
    // Comes before the test for a role: createRole takes its player from the session, so one
    // refused with noRole can still create a role.
    s.login(player);
    // Holds at the first login of this account; afterwards the role exists and nothing is made or
    // added again.
    if (!player.exists() && ask.accountId == seasonedAccount) {
        makeRole(player, newId(s.server), "守灯人老穆", 1);
        becomeSeasoned(player);
    }
    if (!player.exists()) return s.refuse<AccountLoginReply>(status::noRole);
    s.reply(AccountLoginReply{s.server.messageVersion, newSign(player), player.role().roleIdStr, 1});
}

void reconnect(Session& s, const ReconnectAsk& ask) {
    // Looks through the players for the sign. An empty one is ruled out first, since a player who
    // has not been given a sign would match it.
    for (auto& [name, player] : s.server.players())
        if (!ask.loginSign.empty() && player.state<Account>().loginSign == ask.loginSign) {
            s.login(player);
            // roleLogin is passed over on this way, so the updates, the playing flag and the money
            // are seen to here. No ReconnectReply is sent on success.
            Updates::run(player);
            s.playing = true;
            player.tellMoney();
            return;
        }
    s.refuse<ReconnectReply>(status::signLost);
}

void createRole(Session& s, const CreateRoleAsk& ask) {
    Player& player = s.player();
    if (player.exists()) return s.refuse<CreateRoleReply>(status::noRole);
    // The text that is checked is also the text that is stored, and CheckNameAsk applies the same
    // two steps, so both give the same verdict.
    const std::string name = readable(ask.roleName);
    if (const int fault = nameFault(s.server, name)) return s.refuse<CreateRoleReply>(fault);
    if (ask.roleSex != 1 && ask.roleSex != 2) return s.refuse<CreateRoleReply>(status::notUsable);
    makeRole(player, newId(s.server), name, ask.roleSex);
    s.reply(CreateRoleReply{newSign(player), player.role().roleIdStr, player.state<Account>().createTime});
}

RoleInfo roleOf(Player& player) {
    // The updates can change properties, so they run before these are copied.
    Updates::run(player);
    player.state<Properties>().byId[property_index::SEVER_TIME] = GameServer::now();
    // A separate object: the properties are added for the message, not to the stored role.
    RoleInfo role = player.role();
    // The guild's record and the adventure tell these.
    constexpr std::int32_t toldElsewhere[] = {property_index::GUILD_LEVEL, property_index::ADVENT_TIMES_RESET};
    for (const auto& [type, value] : player.state<Properties>().byId)
        if (std::ranges::count(toldElsewhere, type) == 0) role.roleProperty.push_back({type, value});
    return role;
}

void roleLogin(Session& s, const RoleLoginAsk&) {
    Player& player = s.player();
    if (!player.exists()) return s.refuse<RoleLoginReply>(status::noRole);
    // The members are filled in order, so roleOf has run the updates before the money is read.
    RoleLoginReply reply{
        .roleInfo = roleOf(player), .money = player.state<Money>(), .notices = {s.server.world.of<Realm>().noticeStr}};
    s.playing = true;
    // The reply has no room for these.
    player.push(
        MoneyPush{{{money::warJade, player.money(money::warJade)}, {money::merit, player.money(money::merit)}}});
    RoleLogins::run(player, reply);
    s.reply(reply);
}

// --- the debug console ---

template <void (Player::*change)(std::int32_t, std::int64_t)>
void changeOne(Session& s, std::istream& words) {
    // A number that is missing or unreadable counts as 0: with 5 alone, id is 5 and amount 0.
    std::int32_t id = 0;
    std::int64_t amount = 0;
    words >> id >> amount;
    (s.player().*change)(id, amount);
}

const Commands commands{
    {"money", "TYPE AMOUNT", changeOne<&Player::earn>},
    {"item", "ID AMOUNT", changeOne<&Player::give>},
    {"property", "ID VALUE", changeOne<&Player::setProperty>},
    {"level", "LEVEL",
     [](Session& s, std::istream& words) {
         std::int64_t level = 0;
         words >> level;
         s.player().reachLevel(level);
     }},
    {"notice", "TEXT",
     [](Session& s, std::istream& words) {
         // A reference into Realm, so later logins and NoticeAsk get the new text too. Without any
         // text getline leaves the string alone, and the old notice is pushed once more.
         std::string& notice = s.server.world.of<Realm>().noticeStr;
         std::getline(words >> std::ws, notice);
         s.server.pushToAll(NoticePush{notice});
     }},
    {"fight", "[CARDS...] [against CARDS...]", showFight},
    {"seasoned", "", [](Session& s, std::istream&) { becomeSeasoned(s.player()); }},
};

void command(Session& s, const CommandAsk& ask) {
    if (s.server.world.of<Console>().isClosed) return s.refuse<CommandReply>(status::notHere);
    // The commands work on s.player(), so a role must have logged in first.
    if (!s.playing) return s.refuse<CommandReply>(status::noRole);
    if (!Commands::run(s, ask.cmdStr)) s.refuse<CommandReply>(status::notUsable);
}

// --- days ---

const NewPlayers firstDay{[](Player& player) {
    player.setProperties({{property_index::ATT_40788, player.state<Account>().createTime},
                          {property_index::CREATE_DAY, 1},
                          {property_index::ATT_40790, 1}});
    happened(player, Deed::loggedIn);
}};
const NewDays nextDay{[](Player& player) {
    ++player.state<Properties>().byId[property_index::ATT_40790];  // the client counts along by itself
    // Taken from the dates and not counted up: created on day 100 and now on day 103 gives 103 -
    // 100 + 1 = 4.
    const std::int64_t created = dayNumber(player.state<Account>().createTime);
    player.setProperty(property_index::CREATE_DAY, dayNumber(GameServer::now()) - created + 1);
    happened(player, Deed::loggedIn);
}};

const Handlers login{
    on<AccountLoginAsk>(accountLogin),
    on<ReconnectAsk>(reconnect),
    on<CreateRoleAsk>(createRole),
    on<RoleLoginAsk>(roleLogin),
    on<CommandAsk>(command),
    on<CheckNameAsk>([](Session& s, const CheckNameAsk& ask) {
        // A usable name gets no answer from here; a refusal carries the fault.
        if (const int fault = nameFault(s.server, readable(ask.roleName))) s.refuse<CheckNameReply>(fault);
    }),
    on<HeartbeatAsk>([](Session& s, const HeartbeatAsk&) { s.reply(HeartbeatReply{GameServer::now()}); }),
    on<NoticeAsk>([](Session& s, const NoticeAsk&) { s.reply(NoticeReply{s.server.world.of<Realm>().noticeStr}); }),
    on<RoleInfoAsk>([](Session& s, const RoleInfoAsk&) { s.reply(RoleInfoReply{roleOf(s.player())}); }),
};

}  // namespace
