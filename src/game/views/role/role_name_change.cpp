/*
 * Lets the player choose a new name and settles what it costs. confirm tries the ways in order: a
 * free renaming, a renaming card, then diamonds, which take a high enough VIP level and an offer
 * that the player accepts. Amounts and price are read from the caches when needed and not stored
 * here, so setData can simply run again when they change. Sending leaves the view open; it closes
 * on the reply, or once the player's name matches the typed one.
 */
#include "game/views/role/role_name_change.hpp"

#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/common/trimmed.hpp"
#include "game/conf/item_conf.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/role.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "message/rules/constants.hpp"
#include "platform/placement.hpp"

VIEW(ROLE_NAME_CHANGE, RoleNameChange)

namespace {

bool isFree() { return cache::Player().getProperty(property_index::ROLE_NAME_FREE) == 1; }
std::int64_t cardsHeld() { return cache::Pack().getItemAmountByMid(pack_type::PRO, item_id::RENAMING_CARD); }
std::int64_t diamondsHeld() { return cache::Fortune().getMoneyByType(money::diamonds); }

// It rises with each renaming, up to the last price of the list.
std::int64_t price() {
    const Value& prices = constant("change_name_zs");
    // A constant without a list holds one fixed price. This has to come before last is worked out,
    // as an empty list would make it -1 and turn the bounds of clamp around.
    if (prices.list().empty()) return prices.integer();
    const auto last = static_cast<std::int64_t>(prices.list().size()) - 1;
    const std::int64_t renamings = cache::Player().getProperty(property_index::ROLE_NAME_TIMES);
    // With three prices last is 2: no renaming so far gives the first price, one gives the second,
    // and five are held at the third.
    return prices[static_cast<std::size_t>(std::clamp<std::int64_t>(renamings, 0, last))].integer();
}

void send(const std::string& name) {
    // The index of a card goes along whenever one is held, even if the renaming is free; without a
    // card it is 0.
    const auto card = cache::Pack().getIteminfoByMid(pack_type::PRO, item_id::RENAMING_CARD);
    proxy::pack().send_103005({RenameAsk::player, name, card ? card->index : 0});
}

void showAmount(Label& label, std::int64_t amount, bool enough) {
    constexpr int green = 2, violet = 6;
    label.setText(toText(amount));
    label.setColor(COLOR(enough ? green : violet));
}

}  // namespace

void RoleNameChange::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    find("Button_sure")->onTap([this] { confirm(); });
    showItem(*find("card"), conf::Item().look(item_id::RENAMING_CARD));
    setData();
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        // Among the properties just these two bear on the cost, so a change of another one redraws
        // nothing.
        if (change.id == property_index::ROLE_NAME_FREE || change.id == property_index::ROLE_NAME_TIMES) setData();
    });
    hear<MoneyChanged>([this](const MoneyChanged&) { setData(); });
    hear<ItemsPushed>([this](const ItemsPushed&) { setData(); });
    hear<RenameReply>([this](const RenameReply&) { closeSelfView(); });
    hear<RoleChanged>([this](const RoleChanged&) {  // that answer was lost
        if (trimmed(find<TextField>("TextField")->text()) == cache::Player().getName()) closeSelfView();
    });
}

void RoleNameChange::setData() {
    find("Panel_free")->setVisible(isFree());
    find("Panel_cost")->setVisible(!isFree());
    if (inReview()) find<Label>("Text_cost")->setText("");
    showAmount(*find<Label>("Text_card"), cardsHeld(), cardsHeld() > 0);
    showAmount(*find<Label>("Text_price"), price(), diamondsHeld() >= price());
    // Comes after the texts are set, since a new amount can change the width of its label.
    rearrangeAround(*find("Panel_cost"));
}

void RoleNameChange::confirm() {
    const std::string name = trimmed(find<TextField>("TextField")->text());
    if (name.empty()) return G_TipsOfstr(uiText("LOGIN_DEC_06"));
    if (isFree() || cardsHeld() > 0) return send(name);
    if (cache::Player().getVip() >= constant("change_name_vip").integer()) return offerDiamonds(name);
    G_TipsOfstr(uiText(inReview() ? "ROLE_DEC_16_IOS" : "ROLE_DEC_16"));
}

void RoleNameChange::offerDiamonds(const std::string& name) {
    // The balance is checked before the offer is made, so a player who is short is led to the
    // recharge instead.
    if (diamondsHeld() < price())
        return showTips({.richtext = uiText("NO_ENOUGH_ZS"),
                         .sure = G_GoReCharge,
                         .cancels = true,
                         .surestr = uiText("VIP_DEC_04")});
    // The name is captured by value, because the answer comes after this call has ended.
    showTips({.pieces = {{uiText("ROLE_DEC_17")},
                         {.img = "money:2?size=32", .scale = 0.8F},
                         {text(price(), "\n"), {207, 78, 1}},
                         {uiText("ROLE_DEC_18")}},
              .sure = [name] { send(name); },
              .cancels = true});
}
