#pragma once
// The goods at the tavern's bar, each for what it costs today.
#include "message/tavern.hpp"
#include "platform/scrolling.hpp"

class BarPage {
public:
    explicit BarPage(TableView& list);

    void setShopData(const LuckyShopReply& shop);
    void offerMore();  // of what the player wanted last: a higher VIP level can buy it more often

private:
    void fill(Node& row, const LuckyShopRow& goods);
    void showLeft(Node& row, const LuckyShopRow& goods, std::int32_t left);
    void buy(const LuckyShopRow& goods);
    std::int32_t boughtOf(const LuckyShopRow& goods) const;

    TableView& list_;
    std::vector<const LuckyShopRow*> rows_;
    LuckyShopReply shop_;
    const LuckyShopRow* wanted_{};
};
