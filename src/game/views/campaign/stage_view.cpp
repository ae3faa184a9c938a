// What awaits the player on a stage, and the two ways to win it: a battle, or a sweep.
#include "game/cache/campaign_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/navigation.hpp"
#include "game/common/spending.hpp"
#include "game/common/stages.hpp"
#include "game/common/tips.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/campaign_proxy.hpp"
#include "game/screens/campaign.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/campaign.hpp"
#include "message/rules/constants.hpp"

namespace {

// Shows one stage before it is played: its title, stars, remaining runs, cost, leader, gains and
// possible drops. A StageOffer brings the entry, which stage_ keeps for drawing and for both
// buttons; the table row is looked up anew by its id each time. updateUi redraws everything after
// a reset reply, and lookAgain swaps in a new entry when the chapter has changed. fight may tell a
// plot before the battle, while sweep passes a chain of checks and then starts a series that
// CopyWipeView carries on.
class CopyEnterFightView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void setInfo(const StageOffer& offer);
    void lookAgain();
    void showGain(const StageRow& row);
    void showDrops(const StageRow& row);
    void fight();
    void sweep();

    std::shared_ptr<StageEntry> stage_;
};

// The gate holds the VIP level first and the player's level second. Reaching either is enough, and
// review opens it regardless.
bool canSweep() {
    const Value& levels = gate("saodang");
    const PlayerCache& player = cache::Player();
    return inReview() || player.getVip() >= levels[0].integer() || player.getLevel() >= levels[1].integer();
}

}  // namespace

VIEW(COPY_ENTER_FIGHT_VIEW, CopyEnterFightView)

void CopyEnterFightView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CLICK_TO_CENTER;
    addSelfView();
    takes(&CopyEnterFightView::setInfo);
    find("Button_fight")->onTap([this] { fight(); });
    find("Button_sweep")->onTap([this] { sweep(); });
    redrawOn<ResetStageReply>();
    hear<ChapterChanged>([this](const auto&) { lookAgain(); });
    askAgain([this] {
        if (stage_) proxy::copy().askChapter(chapterOf(stage_->fId));
    });
    const Value& levels = gate("saodang");
    // The text takes the player's level first and the VIP level second, the reverse of their order
    // in the gate.
    find<Label>("Text_gate")->setText(inReview() ? uiText("CARD_84_IOS") : uiText("CARD_84", {levels[1], levels[0]}));
}

void CopyEnterFightView::setInfo(const StageOffer& offer) {
    stage_ = offer.stage;
    updateUi();
}

// What is known of the stage may have been told anew.
void CopyEnterFightView::lookAgain() {
    const auto known = stage_ ? cache::Copy().getStage(stage_->fId) : nullptr;
    // Compares pointers, not contents: a redraw follows when the cache holds another object for
    // this stage. A stage the cache doesn't know leaves the view as it is.
    if (known && known != stage_) setInfo({known});
}

void CopyEnterFightView::updateUi() {
    const StageRow* row = stage_ ? conf::Copy().getFbInfo(stage_->fId) : nullptr;
    // With no stage set yet, or no row for it, the view stays untouched. The code below relies on
    // both being there.
    if (!row) return;
    const ChapterRow* chapter = conf::Copy().getChapterInfo(chapterOf(row->id));
    find<Label>("Text_title")->setText(row->name);
    find<Label>("Text_place")
        ->setText(text(chapter ? chapter->name : "", "  ", numberOf(chapterOf(row->id)), "-", placeOf(row->id)));
    for (int star = 1; star <= 3; ++star)
        find<Image>(text("star_", star))
            ->setPicture(star <= stage_->start ? "theme:star?size=38" : "theme:star-off?size=38");
    find<Label>("Text_times")->setText(text(stage_->fbCount, "/", row->max_count));
    find<Label>("Text_cost")->setText(text("×", staminaFor(row->id)));
    find<Button>("Button_sweep")->setTitle(uiText("COPY_DESC_SDCS", {stage_->fbCount}));

    Node* place = find("leader");
    // updateUi runs more than once in the life of the view, so the former leader has to go first.
    place->removeChildren();
    const auto leader = StandingFigure::ofModel(row->model, 170);
    leader->setPosition({place->size().width / 2, 0});
    place->addChild(leader);
    showGain(*row);
    showDrops(*row);
}

void CopyEnterFightView::showGain(const StageRow& row) {
    // The gain depends on the player's present level as well as on the row, so it is worked out at
    // each redraw.
    const StageGain gain = gainOf(row, conf::Copy().getFblvExp(cache::Player().getLevel()));
    find<Label>("Text_gold")->setText(toText(gain.gold));
    find<Label>("Text_exp")->setText(toText(gain.exp));
    find<Label>("Text_diamonds")->setText(toText(row.money_zs));
    find("diamonds")->setVisible(row.money_zs > 0);
    rearrangeAround(*find("diamonds"));
}

// In the middle, as long as they fit.
void CopyEnterFightView::showDrops(const StageRow& row) {
    const ItemConf& items = conf::Item();
    const std::vector<ItemId> drops = dropsOf(row, [&](ItemId id) { return items.getItemQuality(id); });
    auto* list = find<ListView>("drops");
    list->clear();
    for (const ItemId id : drops) showReward(*addCopy(*find("drop"), *list), {id, 0});
    // The list is as wide as its contents, but at most its parent's width less 24. In a parent of
    // 500, drops needing 300 get 300 and are centred; drops needing 600 get 476.
    const float whole = list->parent()->size().width - 24, needed = list->innerSize().width;
    list->setSize({std::min(whole, needed), list->size().height});
    rearrangeAround(*list);
}

// --- the two ways ---

void CopyEnterFightView::fight() {
    if (!stage_) return;
    const StageRow* row = conf::Copy().getFbInfo(stage_->fId);
    // Takes its own share in the entry, because the plot calls this at its end, when the view may
    // have closed or moved to another entry.
    const auto begin = [stage = stage_] { fightStage(*stage); };
    // The plot comes first only on a stage without stars whose row names one, and only if the
    // cache says it is to be told. Otherwise the battle begins at once.
    if (stage_->start == 0 && row && row->plot && cache::Copy().tellsFirst(row->plot))
        mgr::Guide().startFightPlot({.id = row->plot, .endPlotCall = begin});
    else begin();
}

// The checks run in a fixed order and the first that fails decides the answer: runs left, three
// stars, the right to sweep, stamina. A stage with no runs left thus offers a fresh start even if
// it has fewer than three stars.
void CopyEnterFightView::sweep() {
    if (!stage_) return;
    if (stage_->fbCount <= 0) return offerFreshStart(*stage_);
    if (stage_->start < 3) return G_TipsOfstr(uiText("COPY_DESC_SXTGTZ"));
    if (!canSweep()) {
        const Value& levels = gate("saodang");
        onCloseSelfView();
        return askRecharge(uiText("ADVENTURE_WIPE", {levels[1], levels[0]}));
    }
    if (cache::Player().getProperty(property_index::TILI) < staminaFor(stage_->fId)) {
        if (inReview()) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
        return G_GoBuyTili();
    }
    // opens marks the first sweep of a series, at which CopyWipeView sets its count to 1. Closing
    // goes straight to closeSelfView, so the material's go view isn't cleared here as
    // onCloseSelfView would do.
    startSweep(SweepAsk{.fId = stage_->fId, .opens = true}, battle_state::campaign);
    closeSelfView();
}

void CopyEnterFightView::onCloseSelfView() {
    cache::Material().setGoView({});
    closeSelfView();
}
