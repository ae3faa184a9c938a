// What the parade's way leads to: the lucky die, the gifts for whole rounds, the ranks, and a shop.
#include "game/cache/fortune_cache.hpp"
#include "game/common/activities.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/parade.hpp"
#include "game/screens/shop.hpp"
#include "game/widgets/exchange_shop_view.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rank_row.hpp"
#include "game/widgets/reward_row.hpp"
#include "message/parade.hpp"
#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/tones.hpp"

namespace {

// Four dialogs around the parade, which share no state with one another. The lucky die sends the
// point that was tapped and closes; its result is played by the parade's page, which hears
// LuckyDieReply. The other three ask the server when they open, and build their rows afresh from
// each reply and a table of their own.
class PetLuckyDiceView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        for (std::int32_t point = 1; point <= 6; ++point)
            find(text("dice_", point))->onTap([this, point] {
                request(LuckyDieAsk{point});
                closeSelfView();
            });
    }
};

// Two sources fill it: the ParadeReply that the parade's page hands to showView sets the line with
// rounds and step, and TourAwardsReply sets the gifts. Taking a gift sends the same kind of ask as
// opening does, but with 1 and the id.
class TourAwardsView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView("RewardsDialog");
        find<Label>("Text_title")->setText(uiText("NONO_TOUR_DESC1"));
        rows_.showIn(*find<TableView>("rows"));
        takes(&TourAwardsView::showWay);
        hear(&TourAwardsView::setData);
        ask(TourAwardsAsk{});
    }

private:
    void showWay(const ParadeReply& parade) {
        showText(*this, "done", uiText("MONO_MOVE_NUM", {parade.tourTimes, parade.curStep}));
    }
    void setData(const TourAwardsReply& reply) {
        std::vector<RewardRow> rows;
        for (const TourAwardRow& award : awards_) {
            // A gift that the reply does not name is still waited for. A named one is ready or,
            // with any other state, taken.
            const auto state = reply.awards.find(award.id);
            rows.push_back({.caption = award.desc,
                            .items = award.awards,
                            .state = state == reply.awards.end()               ? RewardRow::waits
                                     : state->second == TourAwardsReply::ready ? RewardRow::ready
                                                                               : RewardRow::taken,
                            .take = [id = award.id] {
                                request(TourAwardsAsk{1, id});
                            }});
        }
        rows_.show(std::move(rows));
        received(reply.items);
    }

    Table<TourAwardRow> awards_;
    RewardRows rows_;
};

class MonopolyRankView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        find<Label>("least")->setText(
            uiText("MONO_RANK_DESC3", {setting("parade_common", "limit_min_rankscore").integer()}));
        hear(&MonopolyRankView::setData);
        ask(ParadeRanksAsk{});
    }

private:
    static RankRow rowOf(const Parader& one) {
        return {.place = one.rankId, .name = one.name, .below = one.guildName, .value = toText(one.score)};
    }
    // The steps need this order: sort by place, fill up with empty places, then put the rewards
    // on. The filling takes the number of rows plus one as the next place, so with 10 reward rows
    // and 3 ranked players it adds places 4 to 10. This counts on the server's places running from
    // 1 without gaps.
    void setData(const ParadeRanksReply& reply) {
        rows_.clear();
        for (const Parader& one : reply.paradeRank) rows_.push_back(rowOf(one));
        std::ranges::sort(rows_, {}, &RankRow::place);
        while (rows_.size() < awards_.size()) rows_.push_back({.place = std::ssize(rows_) + 1});
        for (RankRow& row : rows_)
            if (const ParadeRankRow* award = awards_.find(row.place)) row.items = award->awards;
        find<TableView>("ranks")->setList(rows_, showRankRow);
        showRankRow(*find("own"), rowOf(reply.selfRankInfo));
    }

    Table<ParadeRankRow> awards_;
    std::vector<RankRow> rows_;
};

class MysteriousShopView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        hear(&MysteriousShopView::setData);
        ask(ParadeShopAsk{});
    }
    // It goes where it can be found again.
    void onCloseSelfView() override {
        constexpr float seconds = 0.3F;
        // The action has to be set before closeSelfView starts the closing. It moves the dialog to
        // the shop's button and shrinks it to nothing; if the parade's page is not open there is
        // no such button, and no action is set.
        if (BaseView* board = mgr::ViewMgr().get(view::ACT_MONOPOLY_VIEW))
            setColseAction(
                action::spawn(action::moveTo(seconds, board->find("Button_shop")->worldBox().centre(), action::sineIn),
                              action::scaleTo(seconds, 0, action::sineIn)));
        closeSelfView();
    }

private:
    void setData(const ParadeShopReply& reply, const ParadeShopAsk& asked) {
        offers_.clear();
        std::int64_t all = 0;
        // Goods missing from leftTimesMap or with a negative count are not offered. A count of 0
        // stays in the list as sold out.
        for (const ParadeGoodsRow& row : goods_)
            if (const auto left = reply.leftTimesMap.find(row.id);
                left != reply.leftTimesMap.end() && left->second >= 0) {
                offers_.push_back(offerOf(row, left->second));
                all += left->second;
            }
        find<TableView>("goods")->setList(offers_, showOffer);
        // Comes before the word on a purchase: when the last piece has been bought, only this tip
        // appears. The sum is also 0 when nothing is offered at all.
        if (all == 0) G_TipsOfstr(uiText("NONO_SHOP_ZERO"));
        else if (asked.type == ParadeShopAsk::buy) G_TipsOfstr(uiText("ACTIVE_OLD_BACK_15"));
    }
    // The buy callback holds row by reference. The row comes from goods_, which is declared before
    // offers_ and so outlives it; a row from a local table would not do.
    static ShopOffer offerOf(const ParadeGoodsRow& row, std::int32_t left) {
        const std::string note = uiText("MONO_SHOP_LEFT", {left}) + "\n" + uiText("MONO_SHOP_SCORE", {row.score});
        return {.item = row.itemId,
                .amount = row.amount,
                .costs = {{money::diamonds, row.price}},
                .note = {{.text = note, .color = tone::warm, .size = 19}},
                .button = uiText(left > 0 ? "ACTIVE_OLD_BACK_13" : "SOLD_OUT"),
                .possible = left > 0,
                .buy = [&row, left] { choose(row, left); }};
    }
    // Tests the price of one piece before anything opens. A last piece is bought straight away;
    // with more left, a dialog asks how many, up to left. Its callback carries a copy of the id
    // and calls the static buy, so it needs neither this view nor the row by then.
    static void choose(const ParadeGoodsRow& row, std::int32_t left) {
        if (!G_BuyAnything(money::diamonds, row.price)) return;
        if (left == 1) return buy(row.id, 1);
        mgr::ViewMgr().showView(view::PLURAL_BUY_TIPSVIEW,
                                AmountWanted{.mId = row.itemId,
                                             .amount = row.amount,
                                             .price = row.price,
                                             .myprices = cache::Fortune().getMoneyByType(money::diamonds),
                                             .maxcount = left,
                                             .figure_icon = "money:2?size=28",
                                             .text = uiText("ACTIVE_OLD_BACK_14"),
                                             .surestr = uiText("ACTIVE_OLD_BACK_13"),
                                             .sure = [id = row.id](std::int32_t times) { buy(id, times); }});
    }
    static void buy(std::int32_t id, std::int32_t times) { request(ParadeShopAsk{ParadeShopAsk::buy, id, times}); }

    Table<ParadeGoodsRow> goods_;
    std::vector<ShopOffer> offers_;
};

}  // namespace

VIEW(PETLUCKYDICEVIEW, PetLuckyDiceView)
VIEW(TOURAWARDSVIEW, TourAwardsView)
VIEW(MONO_RANK_VIEW, MonopolyRankView)
VIEW(MYSTERIUOUSSHOP, MysteriousShopView)
