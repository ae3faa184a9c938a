#include "server/towns.hpp"

#include "message/compare.hpp"
#include "platform/text.hpp"
#include "server/championship.hpp"
#include "server/chance.hpp"
#include "server/inhabitants.hpp"

namespace {

std::optional<TeamSide> sideMeant(GameServer& server, std::int32_t type, Id64 who) {
    if (type != CompareAcrossAsk::championship) return sideOf(server, who);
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

}  // namespace

const std::vector<Town>& towns() {
    static const std::vector<Town> all{{"落日灯塔", 1}, {"旧船坞", 1}, {"盐镇", 1},   {"风车坡", 4},
                                       {"雾港", 2},     {"石桥", 1},   {"长夜集", 1}, {"纸鸢台", 1},
                                       {"听潮阁", 1},   {"铜铃巷", 0}, {"星落原", 0}, {"晨钟城", 3}};
    return all;
}

// A player's account names the one that he has chosen.
std::string townOf(GameServer& server, Id64 role) {
    for (auto& [account, player] : server.players())
        if (player.role().roleId == role) {
            const auto number =
                static_cast<std::size_t>(parseInteger(account.substr(account.rfind('@') + 1)).value_or(1));
            return towns()[(number - 1) % towns().size()].name;
        }
    return towns()[1 + fated(towns().size() - 1, {role.high, role.low})].name;
}

std::string nameAbroad(GameServer& server, const TeamSide& side) {
    return text(townOf(server, side.roleId), ".", side.tarName);
}
