#pragma once
// The soul shop: a few cards and pieces of cards for souls, and others for whoever asks. Its second page is for VIP
// levels.
#include "game/conf/shop_conf.hpp"
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/refreshes.hpp"

class ShenhunShopView : public BaseView {
public:
    void init() override;

private:
    bool choose(int page);
    void send(std::int32_t type, std::int32_t goods = 0) const;
    template <int page>
    void serveDispatchMsg(const SoulShopReply<page>& reply);

    void showMoney();
    void showGoods(const Joined& goods);
    void fill(Node& cell, const SoulGoodsRow& goods, bool bought);
    void buy(const SoulGoodsRow& goods);
    void showRefreshPanel(std::int64_t untilFree);
    void refresh();

    int page_{};
    Refreshes refreshes_;
    PageButton tabs_;
};
