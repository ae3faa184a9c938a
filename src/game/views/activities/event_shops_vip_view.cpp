// The counter for honoured guests: a pack a day for each VIP level. Who looks at those of other levels sees what he
// could have.
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/vip_progress.hpp"
#include "game/conf/event_shops_conf.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/screens/event_shops.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Offers one pack a day for the player's VIP level and lets him look at the packs of other levels.
// The reply sets the day and whether today's pack is bought, then the strip of levels is built and
// his own level chosen. choose stores the level seen, and setItemInfo draws its pack from the
// table by level and day. Purchases and recharges lead back to the same drawing code.
ACTIVITY(1014, {view::ACTIVEVIPSHOP})

class ActiveVipShopView : public ActivityPage {
public:
    void init() override {
        open("ActiveVipShopView");
        showProgress();
        find("Button_recharge")->onTap(G_GoReCharge);
        find("buy")->onTap([this] { buy(); });
        find("price")->setVisible(false);
        // Pack and price stay hidden until the first reply, since the day that selects the pack is
        // unknown before.
        showIf(false, *find("items"));
        hear(&ActiveVipShopView::setData);
        hear<VipPackPurchaseReply>([this](const VipPackPurchaseReply& reply) { setBuyState(reply.buySign); });
        ask(VipPackAsk{});
        onRecharge([] { request(VipPackAsk{}); });  // his level may have another pack now
    }

private:
    static std::int32_t own() { return cache::Player().getVip(); }

    void showProgress() {
        const VipProgress vip = vipProgress();
        tell(vip.isTop ? uiText("ACTIVE_TEXT47") : uiText("ACTIVE_TEXT46", {vip.missing(), vip.next}));
    }
    void setData(const VipPackReply& reply) {
        showProgress();
        // The day is part of the key of the pack and is kept within 0 to 99.
        day_ = std::clamp(reply.vipDay, 0, 99);
        isBought_ = reply.buySign > 0;
        lasts(reply.todayLeftTime, [] { request(VipPackAsk{}); });
        // The strip is filled once. Later replies, at the end of a day or after a recharge, would
        // otherwise add the same levels again.
        if (find<ListView>("levels")->count() == 0) listLevels();
        // Each state reply leads back to the player's own level, even if he was looking at
        // another.
        choose(own());
    }
    void setBuyState(std::int32_t buySign) {
        isBought_ = buySign > 0;
        setItemInfo();
    }

    // Whoever has no level yet finds his own pack here, too.
    void listLevels() {
        auto& strip = *find<ListView>("levels");
        // A player at level 0 gets a strip from 0, one at level 5 a strip from 1, so 0 is listed
        // just for those who are on it.
        for (std::int32_t vip = std::min(1, own()); vip <= conf::Recharge().getVipcount(); ++vip) {
            Node* level = addCopy(*find("level"), strip);
            level->find<Label>("number")->setText(text("VIP", vip));
            level->onTap([this, vip] { choose(vip); });
            levels_[vip] = level;
        }
        // Moves the strip so that his own level is in the middle: with a width of 600 and a cell
        // at 900, the offset is 300 - 900 = -600. A level beyond the last one listed has no cell,
        // and the strip stays put.
        if (const auto mine = levels_.find(own()); mine != levels_.end())
            strip.setOffset({strip.size().width / 2 - mine->second->position().x, 0});
    }
    void choose(std::int32_t vip) {
        seen_ = vip;
        for (const auto& [level, cell] : levels_) cell->find("chosen")->setVisible(level == vip);
        setItemInfo();
    }

    void setItemInfo() {
        // There may be no pack for this level and day. Then the items and the price are hidden,
        // and the rest is skipped because it reads the row.
        const VipPackRow* pack = conf::VipShop().getInfo(seen_, day_);
        const bool isOwn = seen_ == own();
        find<Label>("whose")->setText(isOwn ? uiText("ACTIVE_TEXT50", {seen_, isBought_ ? 0 : 1})
                                            : uiText("ACTIVE_TEXT51", {seen_}));
        showIf(pack, *find("items"));
        find("price")->setVisible(pack);
        if (!pack) return;
        showRewards(*find("items"), pack->goodsConf);
        find<Label>("before")->setText(toText(pack->old_price));
        find<Label>("now")->setText(toText(pack->price));
        auto* button = find<Button>("buy");
        // Packs of other levels can be seen but not bought, so the button shows for his own level
        // alone.
        button->setVisible(isOwn);
        button->setEnabled(!isBought_);
        button->setTitle(uiText(isBought_ ? "JUST_BUY" : "SHOP_DEC_01"));
    }
    void buy() const {
        // The price comes from his own level and not from the one seen, as the request names no
        // level.
        const VipPackRow* pack = conf::VipShop().getInfo(own(), day_);
        if (pack && G_BuyAnything(money::diamonds, pack->price)) request(VipPackPurchaseAsk{});
    }

    std::int32_t day_{}, seen_{};
    bool isBought_{};
    std::map<std::int32_t, Ref<Node>> levels_;
};

}  // namespace

VIEW(ACTIVEVIPSHOP, ActiveVipShopView)
