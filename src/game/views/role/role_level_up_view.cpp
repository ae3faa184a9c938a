// A new level is celebrated. Where the player goes from here depends on where it came: in a battle, or elsewhere.
#include "game/base/player_events.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/level_task.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/conf/role_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/main.hpp"
#include "game/screens/role.hpp"
#include "game/widgets/parts.hpp"
#include "platform/chance.hpp"
#include "platform/tones.hpp"

namespace {

// init starts everything at once: figures, list, lights and effects. The tap that closes comes
// later, through letClose, either when the title has settled or when longestWait is over. That tap
// and the tap on an open row both end in onCloseSelfView, where goOn picks the next step.
class RoleLevelUpView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void show(const LevelUp& change);
    void initlistView();
    void showOpening(Node& line, const RoleLvUpRow& row);
    void onbtnGoto(const RoleLvUpRow& row);
    void lightUp();
    void playAnimation();
    void shootFirework();
    void PlayWenzi();
    void letClose();
    void goOn();

    // Lets the title fall only once, even if the burst sends its event again.
    bool titleFell_{};
};

constexpr const char *glory = "404086", *burst = "404868", *gold = "404818";
constexpr float effectHeight = 140;  // above the middle of the screen
constexpr double longestWait = 3;    // for the title to fall

// Nobody knows what was before.
LevelUp asItIs() {
    const PlayerCache& player = cache::Player();
    LevelUp change;
    // Before and after are made equal, so the count has nothing to climb: 80 stands as 80 on both
    // sides.
    change.tili_befor = change.newTili = player.getProperty(property_index::TILI);
    change.oldadv = change.newadv = player.getProperty(property_index::ADVENT_COUNT);
    return change;
}

// What isn't built yet is not announced.
bool isToCome(const RoleLvUpRow& row) {
    const ViewName* screen = findView(row.name);
    // At level 20 a row for level 18 drops out, while those for 20 and 25 stay. For FUNBENVIEW a
    // trial must also exist for the row's page, and a row without a page counts as page 0.
    return row.lv >= cache::Player().getLevel() && screen && mgr::ViewMgr().isBuilt(*screen) &&
           (*screen != view::FUNBENVIEW || findTrial(row.page.value_or(0)));
}

Armature* playAbove(Node& layer, const char* effect) {
    Armature* played = showEffect(layer, effect, 0, 100);
    // The height is added to the position that showEffect chose, not put in its place.
    played->setPosition(played->position() + Point{0, effectHeight});
    return played;
}

}  // namespace

VIEW(LEVEL_UP, RoleLevelUpView)

void RoleLevelUpView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&RoleLevelUpView::show);
    mgr::Sound().playRoleLevelUp();
    find("Image_25")
        ->run(action::forever(action::sequence(action::fadeOut(0.5F), action::fadeIn(0.5F), action::delay(0.5F))));
    show(asItIs());
    initlistView();
    lightUp();
    playAnimation();
}

void RoleLevelUpView::show(const LevelUp& change) {
    countUp(*find<Label>("Lable_next"), change.tili_befor, change.newTili);
    countUp(*find<Label>("Lable_next_10"), change.oldadv, change.newadv);
    find<Label>("Lable_prv")->setText(toText(change.tili_befor));
    find<Label>("Lable_prv_8")->setText(toText(change.oldadv));
}

// --- what this level opens, and the next ones ---

void RoleLevelUpView::initlistView() {
    std::vector<const RoleLvUpRow*> rows = conf::Role().getOpenList();
    // Filtered before the cut, so that rows which drop out don't use up one of the three places.
    std::erase_if(rows, [](const RoleLvUpRow* row) { return !isToCome(*row); });
    constexpr std::size_t fitting = 3;
    // The min keeps resize from growing the list with null pointers: 7 rows become 3, but 2 stay
    // 2.
    rows.resize(std::min(rows.size(), fitting));
    for (const RoleLvUpRow* row : rows) showOpening(*addCopy(*find("Panel_clone"), *find("ListView_1")), *row);
}

void RoleLevelUpView::showOpening(Node& line, const RoleLvUpRow& row) {
    // isToCome has already dropped the lower levels, so just the rows of exactly the current level
    // count as open.
    const bool isOpen = row.lv <= cache::Player().getLevel();
    line.find<Label>("title")->setText(row.buy_tl);
    line.find<Label>("state")->setText(isOpen ? uiText("ROLE_OPEN_DONE") : uiText("ROLE_OPEN", {row.lv}));
    if (!isOpen) {
        line.find<Image>("mark")->setPicture("sign:padlock?size=28&color=soft");
        line.find<Label>("state")->setColor(tone::soft);
    }
    if (cache::Fight().fightLevelUp > 0) return;  // he is still on his way back from a battle
    // row refers to the row that the list's pointer leads to, not to the vector in initlistView,
    // which is gone by the time of a tap.
    line.onTap([this, isOpen, &row] {
        if (isOpen) onbtnGoto(row);
        else G_TipsOfstr(uiText("NOOPEN"));
    });
}

// Something new that is presented now leads there by itself.
void RoleLevelUpView::onbtnGoto(const RoleLvUpRow& row) {
    // Closing comes first because it runs goOn, which may present something new; only after that
    // does OPEN_FUNC tell whether to go to the row's screen. This view may be gone by then, so
    // nothing of it is used below.
    onCloseSelfView();
    if (!mgr::ViewMgr().get(view::OPEN_FUNC)) G_GoToView({row.name, row.page.value_or(0)});
}

// --- the celebration ---

void RoleLevelUpView::lightUp() {
    find("shade")->run(action::fadeTo(0.25F, 190));
    find("halo")->run(action::fadeTo(0.5F, 255));
    Node* rays = find("rays");
    rays->run(action::fadeTo(0.8F, 220));
    // Runs beside the fade: one turn in 24 seconds, which is 15 degrees a second, without end.
    rays->run(action::forever(action::rotateBy(24, 360)));

    Node* gains = find("Panel_1");
    // Shrunk to almost nothing at first. After a wait of 0.35 seconds it grows for 0.3, so the
    // gains stand in full size after 0.65.
    gains->setScale(0.01F);
    gains->run(action::sequence(action::delay(0.35F), action::scaleTo(0.3F, 1, action::backOut)));
}

void RoleLevelUpView::playAnimation() {
    Node& layer = *find("Panel_3");
    find<DigitLabel>("number")->setText(toText(cache::Player().getLevel()));
    playAbove(layer, glory);
    // The title waits for the event "1" of the burst, so that its fall keeps time with the effect.
    playAbove(layer, burst)->onEvent([this](const std::string& event) {
        if (event == "1") PlayWenzi();
    });
    // The way out in case that event doesn't come; without it the tap on the background would stay
    // without a handler.
    after(longestWait, [this] { letClose(); });
    every(0.9, [this] { shootFirework(); });
}

void RoleLevelUpView::shootFirework() {
    Node& sky = *find("sky");
    Armature* firework = showEffect(sky, gold);
    // In a sky 1000 wide and 500 high, that is x from 80 to 920 and y from 300 to 475.
    firework->setPosition({chance(0.08F, 0.92F) * sky.size().width, chance(0.6F, 0.95F) * sky.size().height});
    firework->setScale(chance(0.5F, 1));
    // A new one starts every 0.9 seconds, so each has to remove itself once played, or they would
    // pile up.
    firework->onComplete([firework] { firework->remove(); });
}

// The title falls and settles.
void RoleLevelUpView::PlayWenzi() {
    if (std::exchange(titleFell_, true)) return;
    Node* title = find("title");
    title->setVisible(true);
    const Point rest{title->position().x, size().height / 2 + 75};
    const auto to = [rest](float seconds, float above) { return action::moveTo(seconds, rest + Point{0, above}); };
    // The offsets are measured from rest: 20 below, 50 above, 10 below, 20 above, then 0, all
    // within 0.4 seconds.
    title->run(action::sequence(to(0.08F, -20), to(0.12F, 50), to(0.05F, -10), to(0.1F, 20), to(0.05F, 0),
                                action::call([this] {
                                    showEffect(*find("level"), gold, 0, -1);
                                    letClose();
                                })));
}

// --- and then ---

void RoleLevelUpView::letClose() {
    find("Image_18")->onTap([this] { onCloseSelfView(); });
}

void RoleLevelUpView::onCloseSelfView() {
    // goOn may take this view down, so self is asked again before closeSelfView is called.
    const Ref<RoleLevelUpView> self = this;
    goOn();
    proxy::Radio().setLevelup();
    mgr::Sound().playMainMusic();
    if (self) closeSelfView();
    G_TaskShow(true);
}

void RoleLevelUpView::goOn() {
    // After a level gained in battle the way leads out of the battle, and neither the welcome nor
    // the level task is shown.
    if (cache::Fight().fightLevelUp > 0) return leaveBattle();
    welcomeLevel();
    showLevelTask();
}
