/*
 * Checks and changes the names of players and guilds. A request is made readable and goes to
 * renameRole or renameGuild, which test the name, take the payment and only then write it. The
 * test has two layers: nameFlaw looks at the name alone, nameFault also at who bears it already.
 */
#include "server/names.hpp"

#include "message/pack.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/words.hpp"
#include "platform/font.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"

namespace {

// In characters and not in bytes, as nameFlaw measures with countCharacters.
constexpr std::size_t longest = 12;

// Nobody may pass for one of us.
bool isProper(const std::string& name) {
    // A reserved word is refused anywhere within a name, not only as the whole of it.
    constexpr const char* reserved[] = {crier, "系统", "管理员", "客服", "官方", "GM"};
    return !isContentSpecialChar(name) &&
           std::ranges::none_of(reserved, [&](const char* word) { return name.find(word) != name.npos; });
}

// Takes the number of renamings so far; past the end of the list the last price stays. With three
// prices, 0, 1 and 2 have their own, and 7 costs the same as 2.
std::int64_t priceOf(std::int64_t renaming) {
    const Value& prices = constant("change_name_zs");
    const auto last = static_cast<std::int64_t>(prices.list().size()) - 1;
    return prices[static_cast<std::size_t>(std::min(renaming, last))].integer();
}

// What is missing, or 0 once it is paid: with a free renaming, else with a card, else with diamonds.
int pay(Player& player) {
    if (player.property(property_index::ROLE_NAME_FREE) == 1) {
        player.setProperty(property_index::ROLE_NAME_FREE, 0);
        return 0;
    }
    if (player.take(item_id::RENAMING_CARD, 1)) return 0;
    // The vip level matters for diamonds only; a free renaming or a card has returned before this.
    if (player.role().vip < constant("change_name_vip").integer()) return status::notUsable;
    return player.pay(money::diamonds, priceOf(player.property(property_index::ROLE_NAME_TIMES)))
               ? 0
               : status::tooFewDiamonds;
}

int renameRole(Player& player, const std::string& name) {
    if (const int fault = nameFault(player.server(), name)) return fault;
    if (const int missing = pay(player)) return missing;
    // Free renamings and those by card are counted too, so they also move the player along the
    // list of prices. pay has to read the old count first.
    player.setProperty(property_index::ROLE_NAME_TIMES, player.property(property_index::ROLE_NAME_TIMES) + 1);
    player.role().roleName = name;
    return 0;
}

int renameGuild(Player& player, const std::string& name) {
    Guild* guild = guildOf(player);
    if (!guild || guild->leader().who != player.role().roleId) return guild::noRight;
    if (const int fault = guildNameFault(player.server(), name)) return fault;
    if (!player.take(item_id::GUILD_RENAMING_CARD, 1)) return status::notUsable;
    rename(player.server(), *guild, name);
    return 0;
}

void rename(Session& s, const RenameAsk& ask) {
    const std::string name = readable(ask.name);
    const bool ofRole = ask.reqType == RenameAsk::player;
    const int fault = ofRole ? renameRole(s.player(), name) : renameGuild(s.player(), name);
    if (fault) s.refuse<RenameReply>(fault);
    else s.reply(RenameReply{ask.reqType, name});
}

const NewPlayers freeRenaming{[](Player& player) { player.setProperty(property_index::ROLE_NAME_FREE, 1); }};

const Handlers names{on<RenameAsk>(rename)};

}  // namespace

int nameFlaw(const std::string& name) {
    if (name.empty()) return status::nameBlank;
    if (countCharacters(name) > longest) return status::nameTooLong;
    return isProper(name) && name == readable(name) ? 0 : status::nameNotProper;
}

int nameFault(GameServer& server, const std::string& name) {
    if (const int flaw = nameFlaw(name)) return flaw;
    // The player himself is not left out, so his own present name counts as taken, and he is
    // refused before he pays.
    const auto sameName = [&](auto& entry) { return entry.second.role().roleName == name; };
    const bool taken = isInhabitant(name) || std::any_of(server.players().begin(), server.players().end(), sameName);
    return taken ? status::nameTaken : 0;
}
