/*
 * Declares a view that pages through three gift tables and keeps its lists and its asked flags
 * under the same page number.
 */
#pragma once
// Gifts for VIP levels: one of each, one a week, one a day.
#include "game/manager/view.hpp"
#include "game/views/shop/gift_list.hpp"
#include "game/widgets/page_button.hpp"
#include "message/shop.hpp"

class ShopView : public BaseView {
public:
    void init() override;

private:
    static constexpr int pages = 3;

    // tableOn(2) finds "gifts" inside "page_2". The outer lookup is dereferenced unchecked, so the
    // page must exist in the screen.
    TableView& tableOn(int page) { return *find(text("page_", page))->find<TableView>("gifts"); }
    bool choose(int page);
    void lookAgain();
    void setServerData(const VipGiftsReply& reply);
    void setServerAward(const VipGiftReply& reply);
    template <class Reply>
    void take(const Reply& reply);
    void countWeekDown(std::int64_t seconds);

    void fill(Node& row, int page, const ListedGift& gift);
    void showButton(Node& row, int page, const ListedGift& gift);
    void buy(int page, const VipGiftRow& gift);
    void claim(const VipGiftRow& gift);
    void updateMark();
    void refreshMystery();

    PageButton tabs_;
    // One slot more than there are pages, so that page 3 is a valid index.
    std::array<ListedGifts, pages + 1> gifts_;  // by page, from 1
    std::array<bool, pages + 1> asked_{};
    bool mysteryAsked_{};
};
