// The gifts for the first purchases: four, each for a larger sum, and each once.
#include "game/common/activities.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/recharge_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/things/spotlight.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "message/recharge.hpp"

namespace {

// Shows one gift per tab, with its items and a button to take it or to go and pay. show() takes
// the full reply and picks the tab, updateInfo() takes the answer to a claim. Both end in drawing
// from data_, so that has to be stored first.
class FristRechargeUi : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void show(const FirstGiftsReply& reply);
    void updateInfo(const FirstGiftReply& reply);
    bool onPageButtonCallBack(int page);
    void showButton(const FirstGiftRow& gift);
    void onbtnget();
    // Being a key in signMap is what counts; the value is not looked at.
    bool isTaken(const FirstGiftRow& gift) const { return data_.signMap.contains(gift.id); }

    FirstGiftsReply data_;
    PageButton tabs_;
};

}  // namespace

VIEW(FIRST_CHARGE, FristRechargeUi)
ENTRANCE(FIRST_CHARGE, {.ask = [](int) { request(FirstGiftsAsk{.opens = true}); }})

void FristRechargeUi::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&FristRechargeUi::show);
    hear(&FristRechargeUi::updateInfo);
    askAgain([] { request(FirstGiftsAsk{}); });
    // The id of a gift names its tab, and the page number that comes back is used as an id again.
    // Ids, tab names and pages therefore have to agree.
    for (const FirstGiftRow& gift : conf::Recharge().getAllFirstAward()) {
        auto* tab = find<Button>(text("tab_", gift.id));
        tab->setTitle(uiText("FIRST_STEP", {yuan(gift.quota)}));
        tabs_.addButton(tab);
    }
    tabs_.setBtnCallBack([this](int page, bool) { return onPageButtonCallBack(page); });
    find("Button_get")->onTap([this] { onbtnget(); });
}

// From the first gift that was not taken yet.
void FristRechargeUi::show(const FirstGiftsReply& reply) {
    data_ = reply;
    // Counts up from 1 past the gifts already taken. With 1 and 2 taken it opens 3, and with 1 and
    // 3 taken it opens 2. When all are taken the number has no row, and tab 1 is opened.
    int first = 1;
    while (data_.signMap.contains(first)) ++first;
    tabs_.initClick(conf::Recharge().getAllFirstAward().find(first) ? first : 1);
}

void FristRechargeUi::updateInfo(const FirstGiftReply& reply) {
    // The reply to a claim replaces the taken gifts alone; the sum paid stays from the last full
    // reply. The page is redrawn before the items are shown, so the button is already disabled
    // behind them.
    data_.signMap = reply.signMap;
    onPageButtonCallBack(tabs_.getSelectedIndex());
    showGotItems({.items = reply.items});
}

// Draws the page of that gift. Returns false and changes nothing if there is no such row.
bool FristRechargeUi::onPageButtonCallBack(int page) {
    const FirstGiftRow* gift = conf::Recharge().getAllFirstAward().find(page);
    if (!gift) return false;
    // Puts the first item on the stage, so a row needs at least one gift.
    showInLight(*find("stage"), gift->gifts.front().mId);
    // Where the second line begins: six gifts split into four and two, while three all go into the
    // first line and leave the second empty.
    const auto second = gift->gifts.begin() + std::min<std::ptrdiff_t>(4, std::ssize(gift->gifts));
    showRewards(*find("items_1"), {gift->gifts.begin(), second});
    showRewards(*find("items_2"), {second, gift->gifts.end()});
    showButton(*gift);
    return true;
}

void FristRechargeUi::showButton(const FirstGiftRow& gift) {
    // Only a taken gift disables the button. Below the quota it stays enabled, because it then
    // leads to the recharge screen. With 30 of 100 paid the text names the missing 70.
    const bool reached = data_.czZs >= gift.quota;
    auto* button = find<Button>("Button_get");
    button->setEnabled(!isTaken(gift));
    button->setTitle(uiText(isTaken(gift) ? "MAILVIEW_GET_OVER" : reached ? "MAILVIEW_GET" : "VIP_DEC_04"));
    find<Label>("Text_what")
        ->setText(reached ? uiText("FIRST_REACHED", {yuan(gift.quota)})
                          : uiText("FIRST_MISSING", {yuan(gift.quota - data_.czZs)}));
}

void FristRechargeUi::onbtnget() {
    const FirstGiftRow* gift = conf::Recharge().getAllFirstAward().find(tabs_.getSelectedIndex());
    // Tests gift before isTaken() uses it, and sends no second claim for a gift already taken.
    if (!gift || isTaken(*gift)) return;
    if (data_.czZs < gift->quota) G_GoReCharge();
    else proxy::Recharge().takeFirstGift(gift->id);
}

void FristRechargeUi::onCloseSelfView() { G_mainView(); }
