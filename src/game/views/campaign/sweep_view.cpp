// Up to ten sweeps of a stage, one card for each as it comes in.
#include "game/cache/campaign_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/reveals.hpp"
#include "game/common/tips.hpp"
#include "game/common/trips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/awakening.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/guide.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/campaign.hpp"
#include "message/rules/campaign.hpp"

namespace {

// Runs a series of sweeps and adds a card to the list for each reply. rWipeInfo fills the card,
// slideIn moves its parts into place and sets a timer, and goOn then asks for the next sweep,
// whose reply comes back to rWipeInfo. The loop ends after ten sweeps, or sooner when runs or
// stamina give out. stage_ and sweeps_ carry the series from one reply to the next.
class CopyWipeView : public BaseView {
public:
    void init() override;
    void closeSelfView() override;
    void onCloseHandler() override;

private:
    void rWipeInfo(const SweepReply& sweep);
    void slideIn(const std::vector<Node*>& parts);
    void goOn();

    std::int32_t stage_{};
    int sweeps_{};
};

constexpr int seriesLength = 10;
constexpr std::size_t shownItems = 5;

}  // namespace

VIEW(COPY_WIPE, CopyWipeView)

void CopyWipeView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&CopyWipeView::rWipeInfo);
    find("Button_sure")->onTap([this] { closeSelfView(); });
    mgr::ViewMgr().closeOpen({view::JX_CL_HC, view::JX_CL_SEE, view::JX_CL, view::PET_ADD_VIEW});
}

void CopyWipeView::rWipeInfo(const SweepReply& sweep) {
    stage_ = sweep.sId;
    // The question that belongs to the reply tells whether a series begins. The first reply of a
    // series gives 1, and those that goOn asked for give 2, 3 and so on up to 10.
    sweeps_ = questionOf<SweepAsk>(sweep).opens ? 1 : sweeps_ + 1;  // he may begin another series over these results
    auto* list = find<ListView>("sweeps");
    Node* card = addCopy(*find("sweep"), *list);
    card->find<Label>("Text_number")->setText(uiText("COPY_SWEEP", {sweeps_}));
    card->find<Label>("Text_gold")->setText(toText(sweep.moneyJb));
    card->find<Label>("Text_exp")->setText(toText(sweep.exp));
    showRewards(*card->find("items"), bestFirst(sweep.items, shownItems));
    rearrangeAround(*card->find("items"));  // in the middle
    card->find("nothing")->setVisible(sweep.items.empty());
    list->scrollTo(100);

    std::vector<Node*> parts{card->find("gold"), card->find("exp")};
    const auto items = card->find("items")->children();
    // Gold and experience come first, then the visible items from the last to the first.
    for (std::size_t at = items.size(); at > 0; --at)
        if (items[at - 1]->visible()) parts.push_back(items[at - 1].get());
    slideIn(parts);
}

// One after the other, from the left; then the next sweep is asked for.
void CopyWipeView::slideIn(const std::vector<Node*>& parts) {
    constexpr float step = 0.1F, way = 500, pause = 0.5F;
    for (float wait = step; Node * part : parts) {
        // The place is read before the part is moved aside, and the part returns to exactly there.
        // The layout of the card must therefore be finished before this is called.
        const Point place = part->position();
        part->setPosition(place - Point{way, 0});
        part->run(action::sequence(action::delay(wait), action::moveTo(step, place, action::sineOut)));
        wait += step;
    }
    // The last part lands one step after its wait, and the pause follows. Four parts start at 0.1
    // to 0.4 seconds, the last lands at 0.5, and goOn runs at 1.0.
    after(step * static_cast<float>(parts.size() + 1) + pause, [this] { goOn(); });
}

// As often as the day and his stamina allow.
void CopyWipeView::goOn() {
    const auto stage = cache::Copy().getStage(stage_);
    // A stage the cache doesn't know isn't taken as used up; the count and the stamina still bound
    // the series.
    const bool isUsedUp = stage && stage->fbCount <= 0,
               isTired = cache::Player().getProperty(property_index::TILI) < staminaFor(stage_);
    // After nine sweeps the tenth is still asked for; after ten the series rests. opens isn't set
    // here, so that rWipeInfo counts on.
    if (sweeps_ < seriesLength && !isUsedUp && !isTired) startSweep(SweepAsk{stage_}, battle_state::campaign);
}

void CopyWipeView::closeSelfView() {
    G_BackToMaterial();
    BaseView::closeSelfView();
}

// The page bar closes it, too.
void CopyWipeView::onCloseHandler() {
    cache::Material().setGoView({});
    // A level-up waiting to be shown goes first. Without one, G_FindEl is called unless the
    // OPEN_FUNC view is there.
    if (cache::Fight().fightLevelUp > 0) G_DelayRoleUp();
    else if (!mgr::ViewMgr().get(view::OPEN_FUNC)) G_FindEl();
    cache::Fight().fightState = battle_state::none;
    G_TaskShow(true);
}
