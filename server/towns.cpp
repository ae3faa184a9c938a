/*
 * Answers requests to compare two line-ups, and gives everyone who is met abroad the name of a
 * town to come from. A player's town follows from his account, while others are put where no
 * player lives, as long as such a town is left. The comparison looks up both sides first and then
 * puts the town before each name, so nameAbroad must be given a name without one.
 */
#include "server/towns.hpp"

#include <set>

#include "message/compare.hpp"
#include "platform/text.hpp"
#include "server/championship.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"

namespace {

std::optional<TeamSide> sideMeant(GameServer& server, std::int32_t type, Id64 who) {
    if (type != CompareAcrossAsk::championship) return sideOf(server, who);
    // In the championship, who.low is a number that finalistAt turns into a role, not part of a
    // role's id.
    const auto finalist = finalistAt(server, static_cast<std::int32_t>(who.low));
    return finalist ? sideOf(server, *finalist) : std::nullopt;
}

void compare(Session& s, const CompareAcrossAsk& ask) {
    auto one = sideMeant(s.server, ask.tarType, ask.tarAId), other = sideMeant(s.server, ask.tarType, ask.tarBId);
    if (!one || !other) return s.refuse<CompareAcrossReply>(status::notHere);
    for (TeamSide* side : {&*one, &*other}) side->tarName = nameAbroad(s.server, *side);
    s.reply(CompareAcrossReply{*one, *other});
}

const Handlers lineUps{on<CompareAcrossAsk>(compare)};

// The account names it.
std::size_t homeOf(const std::string& account) {
    // Without an '@', rfind + 1 is 0 and the whole account is read; if that is no number, the
    // first town is taken. With 12 towns, an account ending in @14 gets (14 - 1) % 12 = 1, the
    // second.
    const auto number = static_cast<std::size_t>(parseInteger(account.substr(account.rfind('@') + 1)).value_or(1));
    return (number - 1) % towns().size();
}

}  // namespace

const std::vector<Town>& towns() {
    static const std::vector<Town> all{{"落日灯塔", 1}, {"旧船坞", 1}, {"盐镇", 1},   {"风车坡", 4},
                                       {"雾港", 2},     {"石桥", 1},   {"长夜集", 1}, {"纸鸢台", 1},
                                       {"听潮阁", 1},   {"铜铃巷", 0}, {"星落原", 0}, {"晨钟城", 3}};
    return all;
}

// Players have chosen theirs. Whoever else is met abroad comes from where none of them lives.
std::string townOf(GameServer& server, Id64 role) {
    std::set<std::size_t> homes;
    for (auto& [account, player] : server.players()) {
        if (!player.exists()) continue;
        const std::size_t home = homeOf(account);
        if (player.role().roleId == role) return towns()[home].name;
        homes.insert(home);
    }
    // From the town that fated names, the search goes on to the next free one and round the end:
    // from 3, with 3 and 4 lived in, it reaches 5. If players live in every town it must not
    // search, as it would never stop.
    std::size_t town = fated(towns().size(), {role.high, role.low});
    while (homes.contains(town) && homes.size() < towns().size()) town = (town + 1) % towns().size();
    return towns()[town].name;
}

std::string nameAbroad(GameServer& server, const TeamSide& side) {
    return text(townOf(server, side.roleId), ".", side.tarName);
}
