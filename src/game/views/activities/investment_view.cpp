// The investment plan: what it pays back with the player's levels, and what the whole town gets for its investors.
#include "game/cache/fortune_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/screens/investment.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/page_button.hpp"
#include "message/investment.hpp"
#include "message/rules/constants.hpp"
#include "platform/tones.hpp"

namespace {

using namespace property_index;

// Shows the investment plan as two pages of rewards, one measured by the player's level and one by
// the number of investors. Each InvestmentReply is stored whole by keep, which then redraws the
// button, the counter, the badges and the rows. Buying and claiming leave the stored state alone:
// their replies only make the view ask for a fresh one. Both pages are drawn from the same reply,
// so changing the tab sends nothing.
ACTIVITY(1028, {view::ACTIVE_TOUZI, dotOrCountOf<GROWTH_DAY, WELARE_DAY, TOUZI_BUY>})

std::int64_t price() { return constant("invest_plan_cost").integer(); }
std::int64_t vipNeeded() { return constant("invest_vip_lev").integer(); }

class TouZiView : public ActivityPage {
public:
    void init() override {
        open("TouZiView");
        for (const char* tab : {"tab_1", "tab_2"}) tabs_.addButton(find<Button>(tab));
        tabs_.setBtnCallBack([this](int page, bool) {
            page_ = page;
            showPage();
            return true;
        });
        std::int64_t returns = 0;
        // Sums the first item of each growth row, so every row needs at least one: amounts of 100
        // and 200 show as 300.
        for (const InvestmentRow& row : growth_) returns += row.itemList.front().amount;
        find<Label>("price")->setText(toText(price()));
        find<Label>("returns")->setText(toText(returns));
        find("buy")->onTap([this] { buy(); });
        find("recharge")->onTap(G_GoReCharge);
        hear(&TouZiView::keep);
        hear<InvestmentBuyReply>([](const auto&) { request(InvestmentAsk{}); });
        hear<InvestmentClaimReply>([](const auto&) { request(InvestmentAsk{}); });
        redrawOn<PropertyChanged>();
        updateUi();
        tabs_.initClick(growth);
        ask(InvestmentAsk{});
    }
    void updateUi() override {
        const std::int64_t vip = cache::Player().getVip();
        find<Label>("vip")->setText(vip < vipNeeded() ? uiText("ACT_INVEST_VIP", {vipNeeded(), vip})
                                                      : uiText("ACT_INVEST_ONCE"));
        tabs_.setNumber(growth, dotOrCountOf<GROWTH_DAY>());
        tabs_.setNumber(welfare, dotOrCountOf<WELARE_DAY>());
        // The badge waits for a reply, as before that it is unknown whether the plan has been
        // bought.
        setBadge(*find("buy"), state_ && state_->investBuySign != 1 && vip >= investorsVip ? -1 : 0);
    }

private:
    // Starts at 1 because page_ takes the number that the tab callback gives.
    enum Page { growth = 1, welfare };

    void keep(const InvestmentReply& reply) {
        state_ = reply;
        auto* buy = find<Button>("buy");
        const bool isBought = state_->investBuySign == 1;
        buy->setBright(!isBought);
        buy->setTitle(uiText(isBought ? "ACT_INVEST_BOUGHT" : "ACT_INVEST_BUY"));
        // Capped at 9999 for the four digit labels, which are filled from the right: 1234 puts 4
        // into digit_4 and ends with 1 in digit_1, and 57 shows as 0057.
        std::int64_t investors = std::min<std::int64_t>(state_->welfareCount, 9999);
        for (int place = 4; place >= 1; --place, investors /= 10)
            find<Label>(text("digit_", place))->setText(toText(investors % 10));
        updateUi();
        showPage();
    }

    void showPage() {
        find("plan")->setVisible(page_ == growth);
        find("town")->setVisible(page_ == welfare);
        // Before the first reply only the visible half is chosen; keep calls this again when there
        // is something to fill it with.
        if (!state_) return;
        const bool isGrowth = page_ == growth;
        // The level counts only after the purchase: without it `own` is 0, so a growth row that
        // needs 10 still waits for a player of level 40. The town's rows go by the investors,
        // whether or not this player is one.
        const std::int64_t own = state_->investBuySign == 1 ? cache::Player().getLevel() : 0;
        const std::int64_t reached = isGrowth ? own : state_->welfareCount;
        const auto& taken = isGrowth ? state_->growthSignMap : state_->welfareSignMap;
        std::vector<RewardRow> rows;
        // Taken is tested before reached, or a claimed row would look ready again. The claimed
        // ones are looked up by need_con, while the claim itself is sent with the row's id.
        for (const InvestmentRow& row : isGrowth ? growth_ : welfare_)
            rows.push_back(
                {.caption = row.titleId,
                 .items = row.itemList,
                 .state = taken.contains(static_cast<std::int32_t>(row.need_con)) ? RewardRow::taken
                          : row.need_con <= reached                               ? RewardRow::ready
                                                                                  : RewardRow::waits,
                 .take = [type = isGrowth ? InvestmentClaimAsk::growth : InvestmentClaimAsk::welfare, id = row.id] {
                     request(InvestmentClaimAsk{type, id});
                 }});
        showRows(std::move(rows));
    }

    // Each test that fails ends the purchase: no reply yet, already bought, VIP level too low,
    // then the diamonds. The request goes out only from the confirmation.
    void buy() const {
        if (!state_) return;
        if (state_->investBuySign == 1) return G_TipsOfstr(uiText("ACT_INVEST_DESC7"));
        if (cache::Player().getVip() < vipNeeded()) return askRecharge(uiText("NO_ENOUGH_VIP", {vipNeeded()}));
        if (!G_BuyAnything(money::diamonds, price())) return;
        showTips({.pieces = {{uiText("ACT_INVEST_DESC3"), tone::pale},
                             {toText(price()), tone::warm},
                             {uiText("ACT_INVEST_DESC4"), tone::pale}},
                  .sure = [] { request(InvestmentBuyAsk{}); },
                  .cancels = true,
                  .zs = true});
    }

    const Table<InvestmentRow> growth_{InvestmentRow::growth}, welfare_{InvestmentRow::welfare};
    std::optional<InvestmentReply> state_;
    PageButton tabs_;
    int page_{growth};
};

}  // namespace

VIEW(ACTIVE_TOUZI, TouZiView)
