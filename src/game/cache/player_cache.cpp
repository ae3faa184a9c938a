/*
 * Holds the role that is logged in and answers for its properties by number, whether they stand in
 * the record or in a map. `updateProperty` writes to the right one of the two, and `tellChange`
 * then announces what really differs. `setRoleInfo` replaces record and map together and compares
 * old with new, so that screens hear of single changes after a second login too. Before that, the
 * account replies leave the sign and the id text here.
 */
#include "game/cache/player_cache.hpp"

#include "game/conf/guide_conf.hpp"
#include "message/guild_prayer.hpp"
#include "message/guild_red_bags.hpp"
#include "message/hatching.hpp"
#include "message/welcome.hpp"
#include "message/world_boss.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"

FEATURE(cache, Player, PlayerCache)

namespace {

// These stand in fields of their own.
constexpr std::int32_t ofRecord[] = {property_index::EXP, property_index::LV, property_index::POWER,
                                     property_index::VIPLV};

// These change with every second. Who shows them hears `SecondPassed`.
constexpr std::int32_t clocks[] = {property_index::SEVER_TIME, property_index::TILI_TIMES, property_index::ADVENT_TIMES,
                                   property_index::ATHLETICS_TIMES_LAST, property_index::ATT_40794};

// Reads the value back instead of being given it, so what is told is what `getProperty` answers,
// after any cast or fixed answer.
void tellChange(std::int32_t id, std::int64_t before) {
    const std::int64_t now = cache::Player().getProperty(id);
    if (now != before && std::ranges::count(clocks, id) == 0) announce(PropertyChanged{id, before, now});
}

}  // namespace

void PlayerCache::init() {
    // The choice about red bags, the locked functions and an invitation stay until their next writer.
    PlayerCache fresh;
    // Only what is moved or copied here outlives the reset; a new member that should stay needs a
    // line of its own.
    fresh.code = std::move(code);
    fresh.unOpenList = std::move(unOpenList);
    fresh.redBagsHiddenAt_ = redBagsHiddenAt_;
    *this = std::move(fresh);
}

// --- filled at login ---

void PlayerCache::setInfo(const AccountLoginReply& reply) {
    loginSign_ = reply.loginSign;
    roleIdStr_ = reply.roleIdStr;
    auth_ = reply.auth;
}

void PlayerCache::setCreated(const CreateRoleReply& reply) {
    // `auth_` is left as the account login set it.
    createLogin_ = true;
    loginSign_ = reply.loginSign;
    roleIdStr_ = reply.roleIdStr;
}

void PlayerCache::setRoleInfo(const RoleInfo& role) {
    // Has to be asked before `role_` is overwritten below.
    const bool isNews = static_cast<bool>(role_.roleId);  // of a role that screens show already
    PropertyMap before = std::move(propertys_);
    // The map has no reliable value for these, so they are read from the old record while it still
    // stands.
    for (const std::int32_t id : ofRecord) before[id] = getProperty(id);
    std::vector<Property> known = std::move(role_.roleProperty);
    role_ = role;
    // A role without a list of properties keeps the list that came before, and the map is filled
    // again from that.
    if (role_.roleProperty.empty()) role_.roleProperty = std::move(known);
    propertys_.clear();
    for (const Property& property : role_.roleProperty) propertys_[property.type] = property.value;
    if (role.roleProperty.empty())  // time doesn't go back with the old list
        for (const std::int32_t id : clocks) propertys_[id] = valueIn(before, id);
    // While the line was down he wasn't here, whatever the clock says.
    if (valueIn(propertys_, property_index::ONLINE_TIME) != valueIn(before, property_index::ONLINE_TIME))
        chargeTime.reset();
    announce(RoleChanged{});
    // The first record is announced only as a whole; there is nothing earlier to compare it with.
    if (!isNews) return;
    // A property that is new counts as 0 before: one that arrives with 3 is told as going from 0
    // to 3. Those missing from the new list are still in `before`, so their loss is compared as
    // well.
    for (const auto& [id, value] : propertys_) before.try_emplace(id, 0);
    for (const auto& [id, was] : before) tellChange(id, was);
}

void PlayerCache::openFuncData(std::int32_t roleLevel) {
    unOpenList.clear();
    // With the list left empty, `opensAtLevel` answers 0 for every key.
    if (inReview()) return;
    for (const OpenFuncRow& row : conf::guide().getOpenFunc()) {
        // At level 20 a row for 20 is left out, and one for 21 is kept.
        if (row.level <= roleLevel) continue;
        unOpenList[row.win_name] = row.level;
        print(row.win_name, " opens at level ", row.level);
    }
}

int PlayerCache::opensAtLevel(std::string_view viewKey) const {
    const auto closed = unOpenList.find(viewKey);
    // Compares with the level of now, as the list was made for an earlier one: an entry of 25
    // gives 25 at level 24 and 0 from level 25 on, without a new list.
    return closed == unOpenList.end() || closed->second <= role_.roleLevel ? 0 : closed->second;
}

// --- properties ---

std::int64_t PlayerCache::getProperty(std::int32_t id) const {
    switch (id) {
        case property_index::EXP: return role_.roleExp;
        case property_index::LV: return role_.roleLevel;
        case property_index::POWER: return role_.power;
        case property_index::VIPLV: return role_.vip;
        case property_index::HEAD_CODE: return role_.vipIcon;
        // The hatchery and the prayers of the guild are never marked.
        case property_index::HATCH:
        case property_index::REAND_GONGHUILJ: return 0;
        default: return valueIn(propertys_, id);
    }
}

void PlayerCache::updateProperty(std::int32_t id, std::int64_t value) {
    // Taken before the switch overwrites it. The cases that return hand the work to another call,
    // which makes its own announcement.
    const std::int64_t before = getProperty(id);
    switch (id) {
        case property_index::EXP: role_.roleExp = value; break;
        case property_index::LV: role_.roleLevel = static_cast<std::int32_t>(value); break;
        case property_index::POWER: role_.power = value; break;
        case property_index::VIPLV: role_.vip = static_cast<std::int32_t>(value); break;
        case property_index::HEAD_CODE: return setHead(static_cast<std::int32_t>(value));
        // A red bag has come: its own value says nothing.
        case property_index::RED_BAG_PUSH: return updateProperty(property_index::RED_REDBAG, 1);
        // The event's boss counts with the world boss.
        case property_index::WORLD_BOSS: return updateProperty(property_index::REAND_BOSS, value);
        // The two numbers that `getProperty` answers with 0 may be stored here too, but before and
        // after are then both 0 and nothing is told.
        default: propertys_[id] = value;
    }
    tellChange(id, before);
}

void PlayerCache::addToProperty(std::int32_t id, std::int64_t change) {
    // A count of 2 with a change of -3 becomes 0. It goes through `updateProperty`, so the change
    // is announced like any other.
    updateProperty(id, std::max<std::int64_t>(0, getProperty(id) + change));
}

// --- the record ---

void PlayerCache::setPlayerName(std::string name) {
    role_.roleName = std::move(name);
    announce(RoleChanged{});
}

void PlayerCache::setHead(std::int32_t head) {
    role_.vipIcon = head;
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

// Text that is no number gives 0, the same as when nothing was ever hidden.
void PlayerCache::setShowRedBag(const std::string& hiddenAt) { redBagsHiddenAt_ = parseInteger(hiddenAt).value_or(0); }

bool PlayerCache::getShowRedbag() const { return !isToday(redBagsHiddenAt_); }
