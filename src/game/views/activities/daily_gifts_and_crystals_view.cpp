// Three gifts a day, for different recharges, and what crystals buy.
#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/screens/daily_gifts.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/views/activities/crystal_packs.hpp"
#include "game/views/activities/ladder_rows.hpp"
#include "message/daily_gifts.hpp"

namespace {

ACTIVITY(1041, {view::EVERYDAYGIFT_NEW, dotFor<property_index::READND_TTHL_NEW>})

class EveryDayGiftViewNew : public ActivityPage {
public:
    void init() override {
        open("EveryDayGiftViewNew");
        packs_.showIn(*find<TableView>("packs"));
        tabs_.addTabs(*this, uiTexts("ACTIVE_EVERYDAY_TITLE"));
        tabs_.setBtnCallBack([this](int page, bool) { return changePage(page); });
        hear(&EveryDayGiftViewNew::setData);
        // A claim brings back the signs alone. The days and the time left stay as the last full
        // reply gave them, so nothing else is asked for.
        hear<LadderClaimReply>([this](const LadderClaimReply& reply) {
            state_.signMap = reply.signMap;
            showState();
        });
        hear<CrystalPacksReply>([this](const CrystalPacksReply& reply) { packs_.show(reply); });
        hear<MoneyChanged>([this](const auto&) { showFact(); });
        onRecharge([] { request(LaddersAsk{}); });
        // Both states are fetched at the start because changing the tab sends no request here: it
        // redraws from what has already come.
        ask(LaddersAsk{});
        ask(CrystalPacksAsk{});
        tabs_.initClick(1);
    }

private:
    // Tabs count from 1, and ladder n uses ladderRules[n - 1]. With three ladders they take tabs 1
    // to 3 and the packs tab 4.
    static constexpr int packs = static_cast<int>(std::ssize(ladderRules)) + 1;  // the last tab

    // When the time is up the ladders are asked for again, so a page left open passes into the
    // next period.
    void setData(const LaddersReply& reply) {
        lasts(reply.leftTime, [] { request(LaddersAsk{}); });
        state_ = reply;
        showState();
    }
    // page_ goes first, as both showFact and showState read it. The ladders share one list of
    // rows, hence the return to the first row, or a new ladder would open where the last one was
    // left.
    bool changePage(int page) {
        page_ = page;
        toFirstRow();
        find("frame")->setVisible(page != packs);
        find("shelf")->setVisible(page == packs);
        showFact();
        showState();
        return true;
    }
    // Needed on a change of tab as well as of money: the same line tells the crystals held on the
    // last tab and the rule of the ladder on the others.
    void showFact() {
        const std::int64_t held = cache::Fortune().getMoneyByType(money::crystals);
        tell(page_ == packs ? uiText("ACTIVE_CRYSTALS_HELD", {G_transFormMoney_w(held)})
                            : uiTexts("ACTIVE_EVERYDAY_INFO")[page_ - 1].text());
    }
    void showState() {
        // The keys of signMap are tab numbers. The marks are set before the return below, so they
        // are also renewed while the packs are open.
        for (const auto& [ladder, sign] : state_.signMap)
            tabs_.setNumber(ladder, sign == ladder_sign::waiting ? -1 : 0);
        // On the last tab the index below would run past the end of ladderRules. Before the first
        // reply signMap is empty, and there is nothing to draw yet.
        if (page_ == packs || state_.signMap.empty()) return;
        const LadderRule& rule = ladderRules[page_ - 1];
        // The page is copied into the button, so the claim names the ladder the row was drawn for,
        // even if page_ has changed since.
        showRows(ladderRows(dailyGifts().ladders, rule.rows, valueOf(state_.daysMap, page_),
                            valueOf(state_.signMap, page_), [page = page_] { request(LadderClaimAsk{page}); }));
    }

    int page_{1};
    LaddersReply state_;
    PageButton tabs_;
    CrystalPacks packs_;
};

}  // namespace

VIEW(EVERYDAYGIFT_NEW, EveryDayGiftViewNew)
