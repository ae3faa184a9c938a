// The observatory: one of four stars is held there, and shines the more of its cards are complete.
#include "game/cache/player_cache.hpp"
#include "game/cache/science_core_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/science_core.hpp"
#include "game/screens/shared.hpp"
#include "game/views/science_core/stars.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"

namespace {

// Shows the star in star_ in full and the others as tabs. choose changes the star, rebuilds the
// floating picture and then calls updateUi, which draws only what depends on the cached data. A
// plain redraw therefore leaves the floating star's movement alone.
class ScienceCoreView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override { G_mainView(); }

private:
    void choose(std::int32_t star);
    void showTabs();
    void showChest(const StarRow& star);
    void seeReward() const;

    std::int32_t star_{};
    Point home_;  // of the star that floats
};

VIEW(SCIENCECORE, ScienceCoreView)

constexpr std::int32_t rulesOfCores = 20;
constexpr const char* coreEffect = "404860";

// Stars up to this number are treated as open. It is worked out from the cache at each call, so a
// new level or new data counts at once.
std::int32_t reached() { return openStar(cache::Science().getData(), cache::Player().getLevel()); }

void ScienceCoreView::init() {
    showtype = view_show_type::UI;
    ShowAll = ShowBottom = true;
    addSelfView();
    showEffect(*find("sky"), coreEffect);
    // The tabs have to exist before the first choose, because showTabs finds them by the names
    // given here.
    for (const StarRow& star : coreTables().stars) {
        Node& tab = *addCopy(*find("tab"), *find("tabs"));
        tab.setName(text("star_", star.id));
        tab.onTap([this, id = star.id] { choose(id); });
    }
    // The star is read when tapped, so this one handler serves whichever star is chosen; the tabs
    // above keep their own id instead.
    find("star")->onTap([this] { mgr::ViewMgr().showView(view::DEVOUR, StarChosen{star_}); });
    find("chest")->onTap([this] { seeReward(); });
    find("Button_rules")->onTap([] { showRules(rulesOfCores); });
    // Such a change redraws the star that is chosen, while the replies below may switch to
    // another.
    redrawOn<CoresChanged>();
    // What has woken a star shows it.
    hear<CoresReply>([this](const auto&) { choose(reached()); });
    hear<CoreBoxReply>([this](const auto&) { choose(reached()); });
    hear<StarRewardReply>([this](const auto&) { choose(reached()); });
    ask(CoresAsk{});
    // Has to be read before the first choose, which puts the light back to this point.
    home_ = find("light")->position();
    // Draws from what is cached already; the reply to the request above draws again.
    choose(reached());
}

void ScienceCoreView::choose(std::int32_t star) {
    star_ = star;
    Node& place = *find("light");
    place.removeChildren();
    // The floating moves are relative, so a star stopped 12 above its home would go on floating
    // between 12 and 32. Stopping it and putting it back home prevents that drift.
    place.stopActions();
    place.setPosition(home_);
    showStar(place, star, 170);
    // Stars not reached yet are shown at rest and without the effect.
    if (star <= reached()) {
        showEffect(place, coreEffect, static_cast<std::size_t>(star), -1);
        // Up 20 in 3 seconds and down again in 3: a round ends where it began.
        place.run(action::forever(action::sequence(action::moveBy(3, {0, 20}), action::moveBy(3, {0, -20}))));
    }
    updateUi();
}

void ScienceCoreView::updateUi() {
    const StarRow* star = coreTables().stars.find(star_);
    if (!star) return;
    const std::int64_t percent = percentOf(cache::Science().getData(), *star);
    find<Image>("name")->setPicture(text("word:", starName(star_), "?look=blue&font=brush&size=54"));
    find("lock")->setVisible(star_ > reached());
    find<Label>("level")->setText(uiText("RES_GG_81", {star->lv}));
    find<Label>("dec")->setText(star->dec);
    find("about")->setVisible(star->lv > 1);
    find<Label>("percent")->setText(text(percent, "%"));
    // The label gets the percentage as it is, while the bar is held between 0 and 100.
    find<ProgressBar>("progress")->setPercent(static_cast<float>(std::clamp<std::int64_t>(percent, 0, 100)));
    showChest(*star);
    showTabs();
}

void ScienceCoreView::showTabs() {
    for (const StarRow& star : coreTables().stars) {
        Node& tab = *find(text("star_", star.id));
        const bool isLocked = star.id > reached();
        Node& sign = *tab.find("sign");
        // showStar adds pictures to the node, so the old ones have to go first, or they would pile
        // up with each redraw.
        sign.removeChildren();
        showStar(sign, star.id, 54, isLocked);
        tab.find("lock")->setVisible(isLocked);
        tab.find("chosen")->setVisible(star.id == star_);
        // A tab gets its badge when the star's own reward is ready or at least one of its cards
        // waits.
        const bool waits =
            rewardOf(cache::Science().getData(), star) == StarReward::ready ||
            std::ranges::any_of(coresOf(star.id), [](const CoreRow* row) { return cache::Science().waits(*row); });
        setBadge(tab, waits ? -1 : 0);
    }
}

void ScienceCoreView::showChest(const StarRow& star) {
    const StarReward reward = rewardOf(cache::Science().getData(), star);
    // A reward that is ready still shows the closed chest; it is the glow that sets it apart.
    find<Image>("box")->setPicture(reward == StarReward::taken ? "road/opened3.png" : "road/chest3.png");
    shineBehind(*find("glow"), reward == StarReward::ready, 0.6F);
}

void ScienceCoreView::seeReward() const {
    const StarRow* star = coreTables().stars.find(star_);
    if (!star) return;
    // The cast takes the number of a StarReward as a ChestSeen::State, so the matching values of
    // both enums have to stay equal.
    mgr::ViewMgr().showView(
        view::DEVOURREWARD,
        ChestSeen{static_cast<ChestSeen::State>(rewardOf(cache::Science().getData(), *star)), star->award,
                  uiText("RES_GG_82"), [id = star->id] { request(StarRewardAsk{id}); }});
}

}  // namespace
