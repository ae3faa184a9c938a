// The gifts for the first purchases, as a page of the activities.
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/recharge.hpp"
#include "game/things/spotlight.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"

namespace {

UNOPENED(FIRST_VIEW_R)

}  // namespace

class ActiveFirstView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        addSelfView();
        // Tabs are added in the order of their pages, because the page number that comes back from
        // tabs_ is used as the key of the gift.
        for (std::int32_t page = 1; page <= pages; ++page) {
            auto* tab = find<Button>(text("tab_", page));
            // Quotas are in diamonds: 60 of them read as 6. The division drops what is left over.
            tab->setTitle(uiText("ACTIVE_FIRST_PAGE", {giftOf(page).quota / diamondsPerYuan}));
            tabs_.addButton(tab);
        }
        tabs_.setBtnCallBack([this](int page, bool) {
            changePage(page);
            return true;
        });
        find("Button_get")->onTap([this] { onbtnGet(); });
        // Follows setBtnCallBack, so that the choice of the first tab finds changePage in place.
        // No reply has come by then, so the page is drawn as not taken.
        tabs_.initClick(1);
        hear<FirstGiftsReply>([this](const FirstGiftsReply& reply) {
            state_ = reply;
            showState();
        });
        // Only the gifts taken are replaced. The sum recharged stays as the last FirstGiftsReply
        // gave it, and onbtnGet goes on using it.
        hear<FirstGiftReply>([this](const FirstGiftReply& reply) {
            state_.signMap = reply.signMap;
            showState();
            showGotItems({.items = reply.items});
        });
        ask(FirstGiftsAsk{});
    }
    void onCloseSelfView() override { G_mainView(); }

private:
    static constexpr std::int32_t pages = 3, diamondsPerYuan = 10;

    // Pages 1 to 3 are the keys of the table, and each must have a row.
    static const FirstGiftRow& giftOf(std::int32_t page) { return *conf::Recharge().getAllFirstAward().find(page); }
    const FirstGiftRow& shown() const { return giftOf(page_); }
    bool isTaken() const { return state_.signMap.contains(shown().id); }

    void changePage(std::int32_t page) {
        // Set before anything else, since shown, isTaken and showState all work from page_.
        page_ = page;
        const FirstGiftRow& gift = shown();
        find<DigitLabel>("Text_quota")->setText(toText(gift.quota / diamondsPerYuan));
        showInLight(*find("stage"), gift.gifts.front().mId);
        Node* row = find("gifts");
        // Exactly three things are shown, so each gift must have at least that many.
        showRewards(*row, {gift.gifts.begin(), gift.gifts.begin() + 3});
        // The places outlive a change of page. The child's name tells which have their light
        // already, otherwise each change would lay another over it.
        for (const auto& place : row->children())
            if (!place->child("light")) shine(*place);
        showState();
    }

    static void shine(Node& place) {
        Armature* light = showEffect(place, "404847");
        light->setName("light");
        light->setScale(1.45F);
        light->setPosition({place.size().width / 2, place.size().height / 2 + 13});  // above the name
    }

    // The sign and the button exclude each other. Called on a change of page as well as on
    // replies, because both can change the answer.
    void showState() {
        find("taken")->setVisible(isTaken());
        find("Button_get")->setVisible(!isTaken());
    }

    // Say the quotas are 60 and 300 and page 2 is open. With 30 recharged the player is asked to
    // recharge, with 100 he gets a tip that this page needs more, and from 300 on the gift is
    // requested.
    void onbtnGet() {
        if (state_.czZs < giftOf(1).quota) return askRecharge(uiText("ACTIVE_FIRST_2"));
        if (state_.czZs < shown().quota) return G_TipsOfstr(uiText("ACTIVE_FIRST_3"));
        request(FirstGiftAsk{shown().id});
    }

    std::int32_t page_{1};
    // Empty until the first reply, which counts as nothing recharged and nothing taken.
    FirstGiftsReply state_;
    PageButton tabs_;
};

VIEW(FIRST_VIEW_R, ActiveFirstView)
