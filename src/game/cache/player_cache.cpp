#include "game/cache/player_cache.hpp"

#include "game/base/calendar.hpp"
#include "game/conf/guide_conf.hpp"

FEATURE(cache, Player, PlayerCache)

void PlayerCache::init() {
    // The choice about red bags and the locked functions stay until their next writer.
    PlayerCache fresh;
    fresh.unOpenList = std::move(unOpenList);
    fresh.showRedBag_ = showRedBag_;
    *this = std::move(fresh);
}

// --- filled at login ---

void PlayerCache::setInfo(const AccountLoginReply& reply) {
    loginSign_ = reply.loginSign;
    roleIdStr_ = reply.roleIdStr;
    auth_ = reply.auth;
}

void PlayerCache::setCreated(const CreateRoleReply& reply) {
    createLogin_ = true;
    loginSign_ = reply.loginSign;
    roleIdStr_ = reply.roleIdStr;
}

void PlayerCache::setRoleInfo(const RoleInfo& role) {
    role_ = role;
    propertys_.clear();
    for (const Property& property : role.roleProperty) propertys_[property.type] = property.value;
    announce(RoleChanged{});
}

void PlayerCache::openFuncData(std::int32_t roleLevel) {
    unOpenList.clear();
    if (vars().g_ios_state == 0) return;
    for (const OpenFuncRow& row : conf::guide().getOpenFunc())
        if (row.level > roleLevel) unOpenList[row.win_name] = row.level;
}

int PlayerCache::opensAtLevel(std::string_view viewKey) const {
    const auto closed = unOpenList.find(viewKey);
    return closed == unOpenList.end() || closed->second <= role_.roleLevel ? 0 : closed->second;
}

// --- properties ---

std::optional<std::int64_t> PlayerCache::findProperty(std::int32_t id) const {
    switch (id) {
        case property_index::EXP: return role_.roleExp;
        case property_index::LV: return role_.roleLevel;
        case property_index::POWER: return role_.power;
        case property_index::VIPLV: return role_.vip;
        default: break;
    }
    const auto found = propertys_.find(id);
    if (found == propertys_.end()) return {};
    return found->second;
}

void PlayerCache::updateProperty(std::int32_t id, std::int64_t value) {
    const std::optional<std::int64_t> before = findProperty(id);
    switch (id) {
        case property_index::EXP: role_.roleExp = value; break;
        case property_index::LV: role_.roleLevel = static_cast<std::int32_t>(value); break;
        case property_index::POWER: role_.power = value; break;
        case property_index::VIPLV: role_.vip = static_cast<std::int32_t>(value); break;
        // A red bag has come: its own value says nothing.
        case property_index::RED_BAG_PUSH: return updateProperty(property_index::RED_REDBAG, 1);
        // The event's boss counts with the world boss.
        case property_index::WORLD_BOSS: return updateProperty(property_index::REAND_BOSS, value);
        default: propertys_[id] = value;
    }
    if (before != value) announce(PropertyChanged{id, before.value_or(0), value});
}

void PlayerCache::addToProperty(std::int32_t id, std::int64_t change) {
    updateProperty(id, std::max<std::int64_t>(0, getProperty(id) + change));
}

// --- the record ---

void PlayerCache::setPlayerName(std::string name) {
    role_.roleName = std::move(name);
    announce(RoleChanged{});
}

void PlayerCache::setHead(std::int32_t code) {
    role_.vipIcon = code;
    announce(RoleChanged{});
}

void PlayerCache::setGuild(Id64 id, std::string name) {
    role_.guildId = id;
    role_.guildName = std::move(name);
    announce(RoleChanged{});
}

void PlayerCache::keepGongGao(std::string text) {
    gonggao_ = std::move(text);
    announce(NoticeChanged{});
}

void PlayerCache::setShowRedBag(const std::string& hiddenAt) {
    showRedBag_ = hiddenAt.empty() || !isToday(std::strtoll(hiddenAt.c_str(), nullptr, 10));
}
