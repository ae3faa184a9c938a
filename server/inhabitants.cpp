#include "server/inhabitants.hpp"

// Nobody has moved in yet.
const std::vector<TeamSide>& inhabitants(GameServer&) {
    static const std::vector<TeamSide> nobody;
    return nobody;
}

TeamSide sideOf(Player& player) {
    const RoleInfo& role = player.role();
    TeamSide side{role.roleId, role.roleName, role.roleLevel, role.vipIcon, role.power};
    for (const PackItem& item : player.state<Pack>().items) {
        const TeamCard card{item.index, item.mId, item.propertys};
        if (item.property(item_property::TEAM_SLOT) > 0) side.tarCards.push_back(card);
        if (item.property(item_property::HELPER_SLOT) > 0) side.tarXhbs.push_back(card);
    }
    std::ranges::sort(side.tarCards, {},
                      [](const TeamCard& card) { return valueIn(card.propertys, item_property::TEAM_SLOT); });
    return side;
}
