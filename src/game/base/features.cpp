#include "game/base/features.hpp"

#include <array>

#include "game/base/client.hpp"

namespace {

// Each group may use those before it while it is built: managers, proxies, caches, accessors.
constexpr std::string_view managers[] = {"Pool",  "SceneMgr", "NetMgr", "ViewMgr", "Animation", "BoneLoad",
                                         "Fight", "effect",   "Guide",  "Sound",   "Clock",     "sdk"};
constexpr std::string_view proxies[] = {"Login",
                                        "pack",
                                        "head",
                                        "Radio",
                                        "shop",
                                        "card",
                                        "lucky",
                                        "LuckyLottery",
                                        "copy",
                                        "Equipment",
                                        "Mail",
                                        "adventure",
                                        "task",
                                        "Active",
                                        "signIn",
                                        "zhaocai",
                                        "eatChicken",
                                        "Invatate",
                                        "GiftPackCode",
                                        "LevelGift",
                                        "ChargrPerDay",
                                        "ChargeSeven",
                                        "ChargeCount",
                                        "CrazyFeedBack",
                                        "ComeBack",
                                        "RichRank",
                                        "OpenAct",
                                        "friend",
                                        "Chat",
                                        "guild",
                                        "Horn",
                                        "Redbag",
                                        "Contest",
                                        "Title",
                                        "Dig",
                                        "Double",
                                        "Camp",
                                        "Rune",
                                        "DayFuben",
                                        "Cross",
                                        "ActVipShop",
                                        "EveryDayGift",
                                        "EveryDayGiftNew",
                                        "Test7DaysProxy",
                                        "ConsumeGift",
                                        "PrivateEmail",
                                        "Fruit",
                                        "ScienceCore",
                                        "Boss",
                                        "BigWorld",
                                        "Cornucopia",
                                        "Tvx",
                                        "Hatch",
                                        "OldPlay",
                                        "StartServer",
                                        "Arcane",
                                        "Fenjie",
                                        "RichShop",
                                        "Juexing",
                                        "QiangDuo",
                                        "StoneSystem",
                                        "CardFriend",
                                        "Collect",
                                        "XiangFu",
                                        "King",
                                        "WuQi",
                                        "Monopoly",
                                        "guide"};
constexpr std::string_view caches[] = {
    "Player",     "Pack",       "Material",  "Fortune",   "Shop",     "Lucky",   "LuckyLottery", "Copy",
    "Fight",      "Mail",       "Equipment", "Adventure", "Taskinfo", "Zhaocai", "Guild",        "Chat",
    "Friend",     "Horn",       "Contest",   "Redbag",    "Dig",      "Active",  "Camp",         "Rune",
    "DayFuben",   "Cross",      "Science",   "Boss",      "BigWorld", "Arcane",  "QiangDuo",     "stoneSystem",
    "CardFriend", "FubenCache", "XiangFu",   "WuQi",      "Title"};
constexpr std::string_view accessors[] = {"Role",
                                          "Item",
                                          "Card",
                                          "Effect",
                                          "Skill",
                                          "CardGift",
                                          "Open",
                                          "CardIntimacy",
                                          "CardExp",
                                          "Copy",
                                          "CardJinghua",
                                          "CardTopo",
                                          "Recharge",
                                          "Suit",
                                          "EquipmentQh",
                                          "EquipmentJh",
                                          "Sys",
                                          "Adventure",
                                          "task",
                                          "achieve",
                                          "head",
                                          "guide",
                                          "ActiveVar",
                                          "OpenActVar",
                                          "active",
                                          "OpenActJHSD",
                                          "qiandao",
                                          "Act2Charge",
                                          "zhaocai",
                                          "eatChicken",
                                          "bigGift",
                                          "ChargeCount",
                                          "ChargeSeven",
                                          "CustomGift",
                                          "ChargePerDay",
                                          "CrazyFeedBack",
                                          "Invitate",
                                          "HitEgg",
                                          "Palace",
                                          "GuildCmp",
                                          "strategy",
                                          "guild",
                                          "SensitiveWords",
                                          "Contest",
                                          "Title",
                                          "Gonggao",
                                          "Guize",
                                          "Tong",
                                          "Waresid",
                                          "Dig",
                                          "Camp",
                                          "DayFuben",
                                          "Cross",
                                          "Cross2",
                                          "Fruit",
                                          "Boss",
                                          "Shop",
                                          "Cornucopia",
                                          "OldPlayer",
                                          "StartServer",
                                          "Arcane",
                                          "Fenjie",
                                          "Juexing",
                                          "Lucky",
                                          "QiangDuo",
                                          "StoneSystem",
                                          "CardFriend",
                                          "Collect",
                                          "Corps",
                                          "XiangFu",
                                          "WuQi",
                                          "Helper",
                                          "King",
                                          "SevenDaysRankConf",
                                          "Encounter",
                                          "Monopoly",
                                          "ChessboardConf",
                                          "Rune",
                                          "BigWorld",
                                          "Tvx",
                                          "Double",
                                          "Hatch",
                                          "ScienceCore",
                                          "VipShop",
                                          "Compose"};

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
