#pragma once
// The two pages about partners: to grow closer, and to hand over.
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"
#include "game/widgets/page_button.hpp"

class CardFriendTop : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void onCloseHandler() override;

private:
    void setData(const PartnerPage& wish);
    void updateMID(const PartnerSeen& seen) { card_ = seen.card; }
    bool openPage(int page);

    PageButton tabs_;
    ItemId card_{};
};
