#pragma once
// What the server tells unasked: properties, money, items. And small requests about the role's counters.
#include "game/manager/proxy.hpp"
#include "message/pack.hpp"
#include "message/player.hpp"

class RadioProxy : public BaseProxy {
public:
    RadioProxy();

    void send101005(std::int32_t stype, std::int32_t count) { send(BuyCountAsk{stype, count}); }
    void send101006(std::int32_t stype) { send(BuyStaminaAsk{stype}); }  // how many can still be bought
    void send101009() { send(RoleInfoAsk{}); }
    void reqMaterialInfo(std::int32_t pageType) { request(MaterialAsk{pageType}); }

    bool getLevelup() const { return levelup_; }  // a new level has come and was not shown yet
    void setLevelup() { levelup_ = false; }

private:
    void onProperties(const PropertyPush& push);
    void onMoney(const MoneyPush& push);
    void onItems(const PackPush& push);
    void onChest(const ChestPush& push);
    void onChestRefused(int status);
    void onRole(const RoleInfoReply& reply);
    void onBought(const BuyCountReply& reply);
    void onBuyingRefused(int status);
    void onPurchases(const BuyStaminaReply& reply, const BuyStaminaAsk& asked);
    void celebrate(const std::function<void()>& news);

    bool levelup_{};
};

namespace proxy {
RadioProxy& Radio();
}
