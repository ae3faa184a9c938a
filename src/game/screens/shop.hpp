#pragma once
// What the dialogs of the shops are opened with.
#include <functional>
#include <string>
#include <vector>

#include "game/base/view_name.hpp"
#include "message/item.hpp"
#include "message/rules/costs.hpp"

VIEW_NAME(ACTIVE_INTEGRAL, "acitve.JiFenShop")
VIEW_NAME(PLURAL_BUY_TIPSVIEW, "shop.PluralItemTipsView")
VIEW_NAME(RECHARGEVIEW, "shop.RachargeView")
VIEW_NAME(SHOP, "shop.ShopView")
VIEW_NAME(SHOP_BUY, "shop.ShopBuyView")
VIEW_NAME(SHOP_ENTRANCE, "shop.ShopEntranceView")
VIEW_NAME(SHOP_SHENHUN, "shop.shenhunShopView")

struct AmountWanted {  // PLURAL_BUY_TIPSVIEW: how often? An open one takes the new question
    ItemId mId{};
    std::int64_t amount{1};            // of it, for one price
    std::int64_t price{}, myprices{};  // and what the player has of that money
    std::int64_t maxcount{};           // purchases left
    std::string figure_icon{};         // of the money
    std::string text{}, surestr{};     // beside the total; on the button, "": the usual word
    std::function<void(std::int32_t times)> sure{};
};

struct GoodsChosen {  // SHOP_BUY: stays open until the server has agreed
    ItemId mId{};
    std::vector<Cost> prices;  // of one
    std::int64_t left{};       // 0: there is no end of them
    std::function<void(std::int32_t count)> buy{};
};
struct GoodsBought {};  // announced by the shops: the server has agreed
