// Crystals for recharging, and what they buy.
#include "game/cache/fortune_cache.hpp"
#include "game/common/format.hpp"
#include "game/screens/crystals.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/views/activities/crystal_packs.hpp"
#include "message/rules/crystals.hpp"

namespace {

ACTIVITY(1039, {view::CRYSTALS_SHOP, dotFor<property_index::ATT_40797>})

class CrystalsShopView : public ActivityPage {
public:
    void init() override {
        open("CrystalsShopView");
        // Binds the table before a reply can arrive, so that the first packs are drawn at once.
        packs_.showIn(*find<TableView>("packs"));
        tabs_.addTabs(*this, uiTexts("ACTIVE_CRYSTALS_2"));
        tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
        hear(&CrystalsShopView::updateGet);
        hear<CrystalPacksReply>([this](const CrystalPacksReply& reply) { packs_.show(reply); });
        hear<MoneyChanged>([this](const auto&) { showHeld(); });
        // A recharge renews just the page that is open. The other one needs nothing, as choosing
        // it asks for its state anyway.
        onRecharge([this] { askForPage(); });
        hear<PropertyChanged>([this](const auto&) { checkRedPoint(); });
        askAgain([this] { askForPage(); });
        // The sum held and the dot come from what is already cached, so both can be shown before
        // any reply.
        showHeld();
        checkRedPoint();
        tabs_.initClick(tiers);
        lastsAsPlanned();
    }

private:
    enum Page { tiers = 1, exchange };

    // Asks anew at each change of page, so that what was bought or claimed meanwhile is counted.
    // page_ has to be set first, because askForPage reads it to pick the message.
    bool choose(int page) {
        page_ = page;
        find("frame")->setVisible(page == tiers);
        find("shelf")->setVisible(page == exchange);
        askForPage();
        return true;
    }
    void askForPage() {
        if (page_ == tiers) request(CrystalTiersAsk{});
        else request(CrystalPacksAsk{});
    }

    // Called at the start and whenever money changes, since a purchase or a claim alters the sum
    // without a reply that this line would otherwise follow.
    void showHeld() {
        const std::int64_t held = cache::Fortune().getMoneyByType(money::crystals);
        tell(uiText("ACTIVE_CRYSTALS_HELD", {G_transFormMoney_w(held)}));
    }
    // Uses the same property as the entry of the activity itself, so the dot outside and the dot
    // on the tab for tiers agree.
    void checkRedPoint() const { tabs_.setNumber(tiers, dotFor<property_index::ATT_40797>()); }

    // Rebuilds the rows of all tiers from the reply; tiers and their prizes come from the table,
    // the reply adds just the state of each.
    void updateGet(const CrystalTiersReply& reply) {
        std::vector<RewardRow> rows;
        for (const CrystalTierRow& tier : crystalTiers()) {
            // A state that is neither taken nor waiting, as for a tier the reply does not name,
            // falls through to a row that still waits for its recharge.
            const std::int32_t state = valueOf(reply.stateMap, tier.id);
            // The amount is shown as a tenth of the stored one: 600 becomes 60 in the caption.
            rows.push_back({.caption = uiText("ACTIVE_CRYSTALS_3", {tier.recharge_gold / 10}),
                            .items = {{.mId = CrystalTierRow::item, .amount = tier.crsytal_num}},
                            .state = state == CrystalTiersReply::taken     ? RewardRow::taken
                                     : state == CrystalTiersReply::waiting ? RewardRow::ready
                                                                           : RewardRow::waits,
                            .take = [id = tier.id] {
                                request(CrystalTiersAsk{CrystalTiersAsk::claim, id});
                            }});
        }
        showRows(std::move(rows));
    }

    // Has a valid page from the start, so a request made before any click picks the tiers.
    int page_{tiers};
    PageButton tabs_;
    CrystalPacks packs_;
};

}  // namespace

VIEW(CRYSTALS_SHOP, CrystalsShopView)
