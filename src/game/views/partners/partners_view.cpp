// The two pages about partners: to grow closer, and to hand over.
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/partners.hpp"
#include "game/widgets/page_button.hpp"
#include "message/rules/partners.hpp"

namespace {

// Holds the two tabs and opens the page that belongs to the chosen one. A wish or a tap goes
// through tabs_ to openPage, which closes the old page and shows the new one. card_ carries the
// partner from one page to the other.
class CardFriendTop : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void onCloseHandler() override;

private:
    void setData(const PartnerPage& wish);
    // Remembers whom the player looked at last, so the other tab opens with the same partner.
    void updateMID(const PartnerSeen& seen) { card_ = seen.card; }
    bool openPage(int page);

    PageButton tabs_;
    ItemId card_{};
};

void closePages() { mgr::ViewMgr().closeOpen({view::CARD_FRIEND_FEEL, view::CARD_FRIEND_CHANGE}); }

}  // namespace

VIEW(CARD_FRIEND_TOP, CardFriendTop)
ENTRANCE(CARD_FRIEND_TOP, {.admits = [] { return !closedUntil(partnersFromLevel(), "CARD_87"); }})

void CardFriendTop::init() {
    showtype = view_show_type::TIPS;
    withHead = true;
    addSelfView();
    setTouchable(false);  // the page below it
    takes(&CardFriendTop::setData);
    hear(&CardFriendTop::updateMID);
    for (const char* tab : {"Button_feel", "Button_change"}) tabs_.addButton(find<Button>(tab));
    tabs_.setBtnCallBack([this](int page, bool) { return openPage(page); });
    // Put off so that a wish given on opening can choose its tab first. Tabs count from 1, so an
    // index below 1 means that none is selected.
    after(0, [this] {
        if (tabs_.getSelectedIndex() < 1) setData({});  // nobody has said more
    });
}

void CardFriendTop::setData(const PartnerPage& wish) {
    // A wish without a card keeps the partner known so far. This must come before the click, since
    // openPage passes card_ on.
    if (wish.card) card_ = wish.card;
    tabs_.initClick(wish.page);
}

bool CardFriendTop::openPage(int page) {
    closePages();
    mgr::ViewMgr().showView(page == 1 ? view::CARD_FRIEND_FEEL : view::CARD_FRIEND_CHANGE, PartnerSeen{card_});
    return true;
}

void CardFriendTop::onCloseSelfView() { G_mainView(); }

// The pages are views of their own and would stay open if they were not closed along with this
// one.
void CardFriendTop::onCloseHandler() { closePages(); }
