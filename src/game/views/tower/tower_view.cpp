// The tower: three of its floors, one of them the next to be fought for.
#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/countdown.hpp"
#include "platform/layout.hpp"

namespace {

class ClimbTowerView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void updateUi() override;

private:
    void askSoon();
    void askWhatWaits() const;
    void showFloors();
    void showFloor(Node& place, int floor);
    void showBlessings();
    void showTreasures();
    void updateMarks();
    void onReset() const;

    bool asking_{};
};

constexpr int floorsAtOnce = 3;
constexpr std::int32_t rulesOfTower = 2;
constexpr Color inTheDark{86, 74, 122};

void askFirst(TowerQuestion question) { mgr::ViewMgr().showView(view::TOWER_CURRENT, question); }

}  // namespace

VIEW(CLIMB_TOWER, ClimbTowerView)
ENTRANCE(CLIMB_TOWER, {.below = main_page::trials, .ask = [](int) { request(TowerAsk{.opens = true}); }})
TRIAL(tower, {view::CLIMB_TOWER,
              []() -> std::int64_t { return cache::Player().getProperty(property_index::REAND_TOWER) == 1 ? -1 : 0; }})

void ClimbTowerView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();

    const auto on = [this](std::string_view button, std::function<void()> tap) { find(button)->onTap(std::move(tap)); };
    on("Button_rank", [] { request(TowerRankAsk{}); });
    on("Button_rules", [] { showRules(rulesOfTower); });
    on("Button_elite", [] { mgr::ViewMgr().showView(view::TOWER_ELITE, EliteChosen{}); });
    on("Button_rewards", [] { request(TowerStarsAsk{.opens = true}); });
    on("Button_shop", [] { goTo(view::TOWER_SHOP); });
    on("Button_more", [] { mgr::ViewMgr().showView(view::TOWER_BUFFINFO); });
    on("Button_reset", [this] { onReset(); });
    on("Button_sweep", [] { askFirst({.type = TowerQuestion::sweep}); });
    on("Button_treasure", [] { proxy::Tower().askTreasures(true); });
    showEffect(*find("Button_treasure"), "404831", 1, -1)->setScale(0.55F);
    redrawOn<TowerChanged>();
    hear<TowerState>([this](const auto&) { askSoon(); });
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == property_index::TOWER_SHOP_RP) updateMarks();
    });
    askAgain([] { request(TowerAsk{}); });
    updateUi();
    askSoon();
}

void ClimbTowerView::onCloseSelfView() { backToTrials(*this); }

// Blessings are offered after every third floor and after a defeat, treasures now and then.
void ClimbTowerView::askSoon() {
    if (std::exchange(asking_, true)) return;
    after(0.1, [this] {
        asking_ = false;
        askWhatWaits();
    });
}

void ClimbTowerView::askWhatWaits() const {
    const TowerCache& tower = cache::Tower();
    const int passed = tower.currentFloor() - 1;
    const bool passedThree = passed > 0 && passed % floorsAtOnce == 0;
    if (passedThree || (tower.state.lastFightResult == -1 && tower.livesLeft() > 0)) proxy::Tower().askOffers();
    if (tower.state.treasureFlag > 0 && (tower.treasures().empty() || tower.livesLeft() == 0))
        proxy::Tower().askTreasures();
}

// --- what is seen ---

void ClimbTowerView::updateUi() {
    const TowerCache& tower = cache::Tower();
    find<Label>("Text_guts")->setText(toText(tower.state.guts));
    find<Label>("Text_today")->setText(toText(tower.state.todayMaxStar));
    find<Label>("Text_stars")->setText(toText(tower.state.star));
    int life = 0;
    for (const auto& heart : find("lives")->children())
        dynamic_cast<Image&>(*heart).setFilter(life++ < tower.livesLeft() ? Filter::none : Filter::grey);
    find("Button_sweep")->setVisible(tower.canSweep());
    placeChildren(*find("deeds"));
    showFloors();
    showBlessings();
    showTreasures();
    updateMarks();
}

// The three among which the next one is. Above the last floor there is only sky, and a word for who has come there.
void ClimbTowerView::showFloors() {
    const int below = (cache::Tower().currentFloor() - 1) / floorsAtOnce * floorsAtOnce;
    for (int step = 1; step <= floorsAtOnce; ++step) showFloor(*find(text("floor_", step)), below + step);
    find("summit")->setVisible(!find("floor_1")->visible());
}

void ClimbTowerView::showFloor(Node& place, int floor) {
    const TowerFloorRow* row = towerFloorRow(TowerFloor{floor, 1}.id());
    place.setVisible(row != nullptr);
    if (!row) return;
    const int current = cache::Tower().currentFloor();
    place.find<Label>("name")->setText(towerFloorName(floor));
    place.find("tombstone")->setVisible(floor < current);
    place.find("here")->setVisible(floor == current);

    Node& ground = *place.find("guardian");
    ground.removeChildren();
    if (floor < current) return;
    const auto guardian = StandingFigure::ofModel(row->icon, 132);
    guardian->setPosition({ground.size().width / 2, 0});
    if (floor > current) guardian->setTint(inTheDark);
    ground.addChild(guardian);
    ground.onTouch([figure = Ref<Node>(guardian), open = floor == current](TouchPhase phase, const Touch&) {
        if (figure && open && phase != TouchPhase::moved) figure->setScale(phase == TouchPhase::began ? 1.08F : 1);
    });
    ground.onTap([floor, current] {
        if (floor > current) G_TipsOfstr(uiText("CLIMB_TIPS_LOCKED"));
        else mgr::ViewMgr().showView(view::TOWER_CHANGE);
    });
}

// The two strongest. What is missing is named all the same, so that the player knows what there could be.
void ClimbTowerView::showBlessings() {
    const PropertyMap blessings = cache::Tower().blessings();
    std::vector<std::pair<std::int32_t, std::int64_t>> lines(blessings.begin(), blessings.end());
    std::ranges::stable_sort(lines, std::greater(), [](const auto& one) { return one.second; });
    using namespace property_index;
    constexpr std::int32_t moreHurt = 127, steadiness = 108;
    if (lines.empty()) lines = {{moreHurt, 0}, {steadiness, 0}};
    if (lines.size() == 1) lines.emplace_back(lines[0].first == ATK ? steadiness : +ATK, 0);
    for (std::size_t line = 0; line < 2; ++line)
        find<Label>(text("Text_buff_", line + 1))
            ->setText(text(blessingName(lines[line].first), "：", percentOf(lines[line].second)));
}

// When the last one has gone, the server is asked what else there is.
void ClimbTowerView::showTreasures() {
    const std::vector<TowerTreasure> treasures = cache::Tower().treasures();
    Node* button = find("Button_treasure");
    button->setVisible(!treasures.empty());
    if (treasures.empty()) return;
    button->find<Image>("treasure")->setPicture(conf::Item().getItemSrcbymid(treasures.front().item.mId, {}, 64));
    const auto last = std::ranges::max(treasures, {}, &TowerTreasure::endsAt);
    countDown(*button->find<Label>("time"), {.seconds = last.secondsLeft(), .over = [] { request(TowerAsk{}); }});
}

void ClimbTowerView::updateMarks() {
    const TowerCache& tower = cache::Tower();
    setBadge(*find("Button_shop"), cache::Player().getProperty(property_index::TOWER_SHOP_RP) > 0 ? -1 : 0);
    setBadge(*find("Button_elite"), tower.eliteFightsLeft() > 0 && tower.state.bossMaxLevel > 0 ? -1 : 0);
}

// --- from the ground again ---

void ClimbTowerView::onReset() const {
    const TowerCache& tower = cache::Tower();
    const TowerState& state = tower.state;
    const bool alive = tower.livesLeft() > 0;
    if (getMsgById(tower_setting::freeResets).integer() > state.resetCount)
        return askFirst({.type = alive ? TowerQuestion::resetAlive : TowerQuestion::reset});
    if (inReview()) return G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
    constexpr std::int32_t buysAll = 7;  // the VIP level from which there are no more to be had
    if (state.buyResetCount < state.maxBuyResetCount)
        askFirst({.type = alive ? TowerQuestion::paidResetAlive : TowerQuestion::paidReset,
                  .price = towerResetPrice(state.resetCount, state.buyResetCount)});
    else if (cache::Player().getVip() < buysAll) askFirst({.type = TowerQuestion::moreResets});
    else G_TipsOfstr(uiText("CLIMB_TIPS13"));
}
