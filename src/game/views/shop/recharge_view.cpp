/*
 * Shows the VIP progress and the diamonds held, and sells diamonds in tiers. init draws what the
 * caches hold and then asks for the tiers; their arrival rebuilds the list, while changes of
 * properties, role or money redraw the progress and refresh the visible rows. A tap on a row hands
 * its price to the SDK, unless recharging is switched off.
 */
#include "game/views/shop/recharge_view.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/recharge_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/vip_progress.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/recharge_proxy.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/vip.hpp"
#include "game/sdk/sdk.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/item_kinds.hpp"
#include "message/month_cards.hpp"

VIEW(RECHARGEVIEW, RachargeView)
ENTRANCE(RECHARGEVIEW, {.isOver = true, .entered = [] { mgr::Sound().playViewCZ(); }})

namespace {

// While cards are promoted two tiers bring one, to whoever has none.
const char* cardWith(std::int32_t yuan) {
    using namespace property_index;
    const auto value = [](std::int32_t id) { return cache::Player().getProperty(id); };
    // The promotion property is the switch for both cards; at zero or below, no tier shows one.
    // Otherwise 30 yuan brings the first card while READND_MONTH_BUY is not above zero, and 200
    // yuan the other by READND_MONTH_ALL.
    if (value(READND_MONTH_ACIVE) <= 0) return nullptr;
    if (yuan == 30 && value(READND_MONTH_BUY) <= 0) return "MONYH_CARD";
    if (yuan == 200 && value(READND_MONTH_ALL) <= 0) return "MONYH_ALL_CARD";
    return nullptr;
}

}  // namespace

void RachargeView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    find("Panel_test")->setVisible(vars().platform == "win32");
    find("Button_vip")->onTap([] { goTo(view::VIP); });
    find<TableView>("ListView")->setList(tiers_, [this](Node& cell, const auto& one) { fill(cell, one); });
    // The tiers have their own listener, apart from updateUi, so a change of money or properties
    // does not sort and reload the whole list.
    hear<RechargeListChanged>([this](const auto&) { showTiers(); });
    redrawOn<PropertyChanged, RoleChanged, MoneyChanged>();
    updateUi();
    ask([] { proxy::Recharge().sendRechargeList(); });
}

// --- the VIP level ---

void RachargeView::updateUi() {
    find<Label>("Text_held")->setText(toText(cache::Fortune().getMoneyByType(money::diamonds)));
    const VipProgress vip = vipProgress();
    find("Panel_vip")->setVisible(!inReview());
    find<Image>("Image_vip")->setPicture(text("word:VIP", vip.level, "?look=gold&size=40"));
    // Experience can exceed what the level needs, so the bar gets the smaller of the two: 120 of
    // 100 is drawn as 100 of 100.
    showVipBar(*find("Panel_bar"), std::min(vip.exp, vip.need), vip.need);
    showIf(!vip.isTop, *find("next"));
    find<Label>("missing")->setText(vip.missing() > 0 ? toText(vip.missing()) : "");
    find<Image>("next_icon")->setPicture(text("word:VIP", vip.next, "?look=gold&size=24"));
    // The rows show cards that depend on the player's properties, so they have to be filled again
    // although the tiers are the same.
    find<TableView>("ListView")->refreshVisible();
}

// --- what is sold ---

void RachargeView::showTiers() {
    tiers_ = cache::Recharge().getRechargeList();
    // Sorted by diamonds, smallest first, whatever order the cache gives.
    std::ranges::sort(tiers_, {}, &RechargeTier::moneyZs);
    find<TableView>("ListView")->reload(true);
}

// May run again for a cell that was filled before, so whatever depends on the tier is set both
// ways: a card or gift that no longer applies is hidden, and the card's name is emptied.
void RachargeView::fill(Node& cell, const RechargeTier& tier) {
    const std::string diamonds = toText(tier.moneyZs) + uiText("MONEY_ZS");
    cell.find<Label>("Text_amount")->setText(diamonds);
    cell.find<Label>("Text_price")->setText(uiText("RES_TEAM_18") + toText(tier.moneyRmb));
    cell.find<Label>("Text_gift")->setText(uiText("RES_TEAM_19") + diamonds);
    ItemLook look = conf::Item().look(item_id::DIAMONDS);
    look.still = true;
    showItem(*cell.find("icon"), look);
    Node& first = *cell.find("first");
    // Here isFirst == 0 means that the bonus for a first purchase is still to be had. It equals
    // the tier's own diamonds, so a tier of 300 promises 300 more.
    first.setVisible(tier.isFirst == 0);
    cell.find("Text_gift")->setVisible(tier.isFirst == 0);
    const char* card = cardWith(tier.moneyRmb);
    cell.find("card")->setVisible(card);
    cell.find<Label>("card_name")->setText(card ? uiText(card) : "");
    // The effect is named so that a second filling finds it and does not lay another on top.
    if (!first.child("shine")) showEffect(first, "404810")->setName("shine");
    // The tier is captured by value, so the tap does not depend on tiers_, which a new list
    // replaces.
    cell.onTap([tier] { pay(tier); });
}

void RachargeView::pay(const RechargeTier& tier) {
    if (!vars().g_recharge) return G_TipsOfstr(uiText("ROLE_GONGHUI_RACHE"));
    mgr::sdk().pay({.name = uiText("MONEY_ZS"), .desc = uiText("MONEY_ZS"), .price = tier.moneyRmb});
}
