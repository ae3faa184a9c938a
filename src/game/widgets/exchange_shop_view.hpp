#pragma once
// A shop with a money of its own: goods for everybody on one page, and awards for those who have come far on the other.
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/refreshes.hpp"
#include "message/item_row.hpp"
#include "message/rules/costs.hpp"
#include "message/stall.hpp"

inline constexpr std::int32_t endless = 99999;  // a limit that nobody needs to read

// What a row offers.
struct ShopOffer {
    ItemId item{};
    std::int64_t amount{};
    std::vector<Cost> costs{};
    std::vector<RichText::Run> note{};  // below the button: how often it can still be bought, or what is missing
    std::string need{};                 // behind the price, as how far one must have come; and the picture behind it
    std::string needPicture{};
    std::string button{};
    bool possible{};
    std::function<void()> buy{};
};

void showOffer(Node& row, const ShopOffer& offer);  // in a <ShopOffer>

class ExchangeShopView : public BaseView {
public:
    enum Page { goods = 1, awards, stall };

protected:
    struct Look {
        std::string title;
        std::int32_t money{};
        ItemId moneyItem{};  // tells where to get more
        std::string goodsTab, awardsTab;
        std::int32_t redPoint{};  // the role property that marks the awards
        std::int32_t keeper{};    // a fighter's model
    };
    void open(Look look);
    void refresh();
    void writeHeader(const std::string& caption, const std::string& value, const std::string& picture = "");
    Page page() const { return page_; }

    virtual void select(Page page) = 0;  // asks the server, where that is needed
    virtual void forget() {}             // what it has told: the line was lost, and the page is selected anew
    virtual std::vector<ShopOffer> offersOn(Page page) = 0;

    // An award can be bought: it gets a mark, which goes when the server has sold one.
    void markAwards(bool reachable);
    bool canPay(std::int64_t price);  // otherwise the player reads where to get more
    void askAmount(const ShopOffer& offer, std::int64_t price, std::int64_t left, const std::string& confirm,
                   const std::string& words, std::function<void(std::int32_t)> buy);

    // A third page, for what is there by chance. Only developers see it: the shops have never shown theirs.
    template <class Messages>
    void openStall(const Restocking& rules) {
        const auto take = [this](const auto& reply) { takeStall(reply.stall); };
        hear<typename Messages::StallReply>(take);
        hear<typename Messages::StallRefreshReply>(take);
        hear<typename Messages::StallBuyReply>([this](const auto& reply) { takeGoods(reply.itemList); });
        setStall(rules, {[] { request(typename Messages::StallAsk{}); },
                         [](std::int32_t index) { request(typename Messages::StallBuyAsk{index}); },
                         [](bool paid) { request(typename Messages::StallRefreshAsk{paid}); }});
    }

    // For shops whose messages are others: what asks for the goods, and what came.
    struct StallDesk {
        std::function<void()> ask;
        std::function<void(std::int32_t index)> buy;
        std::function<void(bool paid)> refresh;
    };
    void setStall(const Restocking& rules, StallDesk desk);
    void takeStall(const StallState& state);

private:
    void takeGoods(const std::vector<StallGoods>& things);
    void refreshStall();
    std::vector<ShopOffer> stallOffers();

    void askForPage();
    void layOut(std::vector<ShopOffer> offers, bool keepsPlace = true);
    void updateMoney();
    void updateMark();

    Look look_;
    Page page_{goods};
    PageButton tabs_;
    TableView* table_{};
    std::vector<ShopOffer> offers_;
    StallDesk desk_;
    std::vector<StallGoods> stall_;
    Refreshes refreshes_;
};

// "还能换3次", the number green, or red when nothing is left. `around`: the text before and the one behind.
std::vector<RichText::Run> timesLeft(const Value& around, std::int64_t left);

// Of a thing that is put together from many: how many there are already.
std::vector<RichText::Run> collectedPieces(const ItemRow& row);
