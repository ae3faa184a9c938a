#include "game/base/features.hpp"

#include <array>

#include "game/base/client.hpp"

namespace {

// Each group may use those before it while it is built: managers, proxies, caches, accessors. Within a group these come
// in their turn, and then those that nobody needs so early: a new one needs no place here.
constexpr std::string_view managers[] = {"Pool",  "SceneMgr", "NetMgr", "ViewMgr", "BoneLoad", "Fight",    "effect",
                                         "Guide", "Sound",    "Clock",  "sdk",     "Till",     "Surprises"};
constexpr std::string_view proxies[] = {
    "Login",      "pack",     "head",         "Radio",        "shop",   "card",     "lucky",  "copy",    "Equipment",
    "Mail",       "task",     "Invatate",     "GiftPackCode", "Friend", "Chat",     "Horn",   "Redbag",  "Title",
    "Rune",       "DayFuben", "PrivateEmail", "Fruit",        "Boss",   "Tvx",      "Fenjie", "Juexing", "StoneSystem",
    "CardFriend", "XiangFu",  "WuQi",         "Arena",        "Tower",  "Recharge", "guide"};
constexpr std::string_view caches[] = {
    "Player",  "Pack",      "Material",  "Fortune",  "Shop",         "Lucky",       "Copy",     "Fight",
    "Mail",    "Equipment", "Adventure", "Taskinfo", "Guild",        "Chat",        "Friend",   "Horn",
    "Contest", "Redbag",    "Dig",       "Active",   "Camp",         "Rune",        "DayFuben", "Science",
    "Boss",    "BigWorld",  "Arcane",    "QiangDuo", "stoneSystem",  "CardFriend",  "XiangFu",  "WuQi",
    "Title",   "Arena",     "Tower",     "Recharge", "GuildDungeon", "Championship"};
constexpr std::string_view accessors[] = {
    "Role",    "Item",        "Card",        "Effect",   "Skill",    "CardGift", "Open",        "CardIntimacy",
    "CardExp", "Copy",        "CardJinghua", "CardTopo", "Recharge", "Suit",     "EquipmentQh", "EquipmentJh",
    "Sys",     "task",        "achieve",     "head",     "guide",    "active",   "Invitate",    "strategy",
    "Contest", "Title",       "Gonggao",     "Guize",    "Waresid",  "DayFuben", "Shop",        "Fenjie",
    "Lucky",   "StoneSystem", "WuQi",        "Helper",   "VipShop"};

}  // namespace

std::span<const std::string_view> creationOrder(Registry registry) {
    switch (registry) {
        case Registry::mgr: return managers;
        case Registry::proxy: return proxies;
        case Registry::cache: return caches;
        case Registry::conf: return accessors;
    }
    return {};
}

std::vector<RegisteredFeature>& registeredFeatures() {
    static std::vector<RegisteredFeature> all;
    return all;
}

int registerFeature(Registry registry, std::string_view member, FeatureMaker make) {
    registeredFeatures().push_back({registry, member, make});
    return static_cast<int>(registeredFeatures().size()) - 1;
}

Feature& feature(int place) { return Client::current().at(place); }
