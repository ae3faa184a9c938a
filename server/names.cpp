#include "server/names.hpp"

namespace {

enum Refusal {
    taken = 21010002,
    blank = 21010003,
    notProper = 21010004,
    tooLong = 20010233,
    tooFewDiamonds = 20010005,
    notUsable = 21030008,
};
constexpr std::size_t longest = 36;  // bytes
constexpr std::int32_t nextIsFree = 40759, renamings = 40760;
constexpr std::int32_t roleCard = 221015011, guildCard = 221015012;

// Nobody may pass for one of us.
bool isProper(const std::string& name) {
    constexpr const char* reserved[] = {"系统", "管理员", "客服", "官方", "GM"};
    return std::ranges::none_of(reserved, [&](const char* word) { return name.find(word) != name.npos; });
}

struct Constant {
    std::string name;
    Value value;
    FIELDS(Constant, name, value);
};
Value constant(std::string_view name) {
    const Table<Constant> all("sys_conf", "name");
    const Constant* row = all.find(name);
    return row ? row->value : Value();
}

std::int64_t priceOf(std::int64_t renaming) {
    const Value prices = constant("change_name_zs");
    const auto last = static_cast<std::int64_t>(prices.list().size()) - 1;
    return prices[static_cast<std::size_t>(std::min(renaming, last))].integer();
}

// What is missing, or 0 once it is paid: with a free renaming, else with a card, else with diamonds.
int pay(Player& player) {
    constexpr std::int32_t diamonds = 2;
    if (player.property(nextIsFree) == 1) {
        player.setProperty(nextIsFree, 0);
        return 0;
    }
    if (player.take(roleCard, 1)) return 0;
    if (player.role().vip < constant("change_name_vip").integer()) return notUsable;
    return player.pay(diamonds, priceOf(player.property(renamings))) ? 0 : tooFewDiamonds;
}

int renameRole(Player& player, const std::string& name) {
    if (const int missing = pay(player)) return missing;
    player.setProperty(renamings, player.property(renamings) + 1);
    player.role().roleName = name;
    return 0;
}

int renameGuild(GameServer& server, Player& player, const std::string& name) {
    const Id64 guild = player.role().guildId;
    if (!guild || !player.take(guildCard, 1)) return notUsable;
    for (auto& [account, member] : server.players())
        if (member.role().guildId == guild) member.role().guildName = name;
    return 0;
}

void rename(Session& s, const RenameAsk& ask) {
    int fault = nameFault(s.server, ask.name);
    if (!fault && ask.reqType == RenameAsk::player) fault = renameRole(s.player(), ask.name);
    else if (!fault) fault = renameGuild(s.server, s.player(), ask.name);
    if (fault) s.refuse<RenameReply>(fault);
    else s.reply(RenameReply{ask.reqType, ask.name});
}

const Handlers names{on<RenameAsk>(rename)};

}  // namespace

int nameFault(GameServer& server, const std::string& name) {
    if (name.find_first_not_of(' ') == name.npos) return blank;
    if (name.size() > longest) return tooLong;
    if (!isProper(name)) return notProper;
    const auto sameName = [&](auto& entry) { return entry.second.role().roleName == name; };
    return std::any_of(server.players().begin(), server.players().end(), sameName) ? taken : 0;
}
