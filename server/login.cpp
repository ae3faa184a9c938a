// Accounts, roles, and what keeps the connection alive.
#include "message/login.hpp"

#include <random>
#include <sstream>

#include "message/card.hpp"
#include "platform/console.hpp"
#include "server/names.hpp"
#include "server/titles.hpp"

namespace {

enum Refusal { noRole = 21010001, noAccount = 21010005, signLost = 21090005 };

struct Account {
    Secret loginSign;
    std::int32_t guideId{};
    std::int64_t createTime{};
    FIELDS(Account, loginSign, guideId, createTime);
};

struct Realm {
    std::int32_t roles{};  // made so far
    FIELDS(Realm, roles);
    // Not saved: what is announced holds until the server ends.
    std::string noticeStr{
        "今夜海面平静，宜出航|　　·　　酒馆刚开了一桶月光酒，先到先得#8|　　·　　夜里亮着灯的地方，都欢迎你#5"};
};

const std::string& newSign(Player& player) {
    static int signs = 0;
    return player.state<Account>().loginSign =
               md5Hex(text(GameServer::now(), " ", ++signs, " ", std::random_device()()));
}

void accountLogin(Session& s, const AccountLoginAsk& ask) {
    if (ask.accountId.empty()) return s.refuse<AccountLoginReply>(noAccount);
    Player& player = s.server.player(ask.accountId, ask.serverId);
    s.login(player);
    if (!player.exists()) return s.refuse<AccountLoginReply>(noRole);
    s.reply(AccountLoginReply{s.server.messageVersion, newSign(player), player.role().roleIdStr, 1});
}

void reconnect(Session& s, const ReconnectAsk& ask) {
    for (auto& [name, player] : s.server.players())
        if (!ask.loginSign.empty() && player.state<Account>().loginSign == ask.loginSign) {
            s.login(player);
            s.playing = true;
            return;
        }
    s.refuse<ReconnectReply>(signLost);
}

// What a new role starts with.
void equip(Player& player) {
    constexpr std::pair<std::int32_t, std::int64_t> properties[] = {
        {40411, 120}, {40412, 120}, {40337, 360},   // stamina: now, at most, seconds for one
        {40421, 10},  {40422, 10},  {40335, 1800},  // adventure attempts
        {40431, 10},  {40432, 10},  {40336, 1800},  // arena attempts
        {40321, 5},   {40322, 5},                   // purchases left
        {40751, 1},   {40759, 1},   {40765, 0},     // the first day
        {40201, 1},   {40701, 1},                   // a letter, and a day to sign
    };
    for (const auto& [id, value] : properties) player.setProperty(id, value);
    player.state<Money>() = {.moneyJb = 20000, .moneyZs = 500};
    std::int64_t slot = 0;
    for (std::int32_t card : {231005003, 231003001, 231003002}) {
        player.give(card, 1);
        PackItem& held = player.state<Pack>().items.back();
        held.propertys[308] = held.propertys[309] = ++slot;
    }
    for (std::int32_t prop : {221011001, 221015001}) player.give(prop, 5);
}

void createRole(Session& s, const CreateRoleAsk& ask) {
    Player& player = s.player();
    if (player.exists()) return s.refuse<CreateRoleReply>(noRole);
    if (const int fault = nameFault(s.server, ask.roleName)) return s.refuse<CreateRoleReply>(fault);
    const Id64 id(1, 10000 + ++s.server.world.of<Realm>().roles);
    player.role() = {.roleId = id,
                     .roleIdStr = id.key(),
                     .roleName = ask.roleName,
                     .roleLevel = 1,
                     .sex = ask.roleSex,
                     .vipIcon = ask.roleSex * 100'000'000,
                     .power = 1200};
    equip(player);
    const std::int64_t now = player.state<Account>().createTime = GameServer::now();
    player.setProperty(40788, now);
    s.reply(CreateRoleReply{newSign(player), id.key(), now});
}

RoleInfo roleOf(Player& player) {
    player.state<Properties>().byId[40203] = GameServer::now();
    RoleInfo role = player.role();
    for (const auto& [type, value] : player.state<Properties>().byId) role.roleProperty.push_back({type, value});
    return role;
}

void roleLogin(Session& s, const RoleLoginAsk&) {
    Player& player = s.player();
    if (!player.exists()) return s.refuse<RoleLoginReply>(noRole);
    s.playing = true;
    s.reply(RoleLoginReply{.roleInfo = roleOf(player),
                           .money = player.state<Money>(),
                           .guideId = player.state<Account>().guideId,
                           .notices = {s.server.world.of<Realm>().noticeStr}});
}

// Typed into the debug console: "money 2 500", "item 221015001 3", "property 40411 10", "level 30", "notice TEXT",
// "fight" (see showFight), "title 305001", and with a 1 behind it the title screen opens.
void command(Session& s, const CommandAsk& ask) {
    std::istringstream words(ask.cmdStr);
    std::string what;
    std::int64_t first = 0, second = 0;
    words >> what;
    if (what == "notice") {
        std::getline(words >> std::ws, s.server.world.of<Realm>().noticeStr);
        return s.server.pushToAll(NoticePush{s.server.world.of<Realm>().noticeStr});
    }
    if (what == "fight") return showFight(s, words);
    words >> first >> second;
    const auto id = static_cast<std::int32_t>(first);
    if (what == "money") s.player().earn(id, second);
    else if (what == "item") s.player().give(id, second);
    else if (what == "property") s.player().setProperty(id, second);
    else if (what == "level") s.player().reachLevel(first);
    else if (what == "title") winTitle(s.player(), id, second ? TitlePush::wonAndShown : TitlePush::won);
    else print("no such command: ", ask.cmdStr);
}

const Handlers login{
    on<AccountLoginAsk>(accountLogin),
    on<ReconnectAsk>(reconnect),
    on<CreateRoleAsk>(createRole),
    on<RoleLoginAsk>(roleLogin),
    on<CommandAsk>(command),
    on<CheckNameAsk>([](Session& s, const CheckNameAsk& ask) {
        if (const int fault = nameFault(s.server, ask.roleName)) s.refuse<CheckNameReply>(fault);
    }),
    on<HeartbeatAsk>([](Session& s, const HeartbeatAsk&) { s.reply(HeartbeatReply{GameServer::now()}); }),
    on<NoticeAsk>([](Session& s, const NoticeAsk&) { s.reply(NoticeReply{s.server.world.of<Realm>().noticeStr}); }),
    on<RoleInfoAsk>([](Session& s, const RoleInfoAsk&) { s.reply(RoleInfoReply{roleOf(s.player())}); }),
};

}  // namespace
