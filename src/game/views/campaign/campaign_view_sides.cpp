// What stands beside the road of the campaign: the player himself, and the ways to other places.
#include "game/cache/arcane_cache.hpp"
#include "game/cache/artifacts_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/rebels_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/level_task.hpp"
#include "game/common/main_events.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/common/online_gift.hpp"
#include "game/common/reveals.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/artifacts_conf.hpp"
#include "game/conf/role_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/rebels_proxy.hpp"
#include "game/screens/arcane.hpp"
#include "game/screens/artifacts.hpp"
#include "game/screens/main.hpp"
#include "game/screens/rebels.hpp"
#include "game/screens/welcome.hpp"
#include "game/views/campaign/campaign_view.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/arcane.hpp"
#include "message/campaign.hpp"
#include "message/property_index.hpp"
#include "message/rebels.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/rebels.hpp"
#include "message/welcome.hpp"

namespace {

using namespace property_index;

// The one that the player's own level brings.
const ArtifactRow* firstArtifact() {
    // The first such row in table order is taken; without one there is no artifact to introduce,
    // and passSecond hides the button.
    for (const ArtifactRow& row : conf::WuQi().getAllItem())
        if (row.got_type == ArtifactRow::roleLevel) return &row;
    return nullptr;
}

// The text is written in any case, but at 0 or below the frame is hidden.
void showTime(Node& entry, std::int64_t seconds) {
    entry.find<Label>("time")->setText(formatNumberToTimeString(seconds));
    entry.find("frame")->setVisible(seconds > 0);
}

}  // namespace

void CopyView::wireSides() {
    find("Button_zs")->onTap(G_GoReCharge);
    find("Button_gold")->onTap(buyGold);
    find("Button_tili")->onTap(buyStamina);
    find("Button_rank")->onTap([] { request(StarRankAsk{.opens = true}); });
    find("Button_rebels")->onTap([] { goTo(view::XF_MAIN); });
    find("Button_rebel")->onTap([] { proxy::XiangFu().askState(); });
    find("Button_arcane")->onTap([] { goTo(view::ARCANE_MAIN); });
    find("Button_artifact")->onTap([] { goTo(view::WUQI_SYS); });
    find("Button_task")->onTap(openLevelTask);
    find("Button_first")->onTap([] { goTo(view::ACT_FIRST_CHANGE); });
    find("Button_tili")->setVisible(!inReview());
    // Hidden to begin with. passSecond shows it when no guide is running and no artifact is in use
    // yet.
    find("Button_artifact")->setVisible(false);

    hear<MoneyChanged>([this](const auto&) { showRole(); });
    hear<SecondPassed>([this](const auto&) { passSecond(); });
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        // These three redraw the player's part; any other property may concern a badge or a way.
        if (change.id == LV || change.id == EXP || change.id == TILI) showRole();
        else showSides();
    });
    hear<RebelsChanged>([this](const auto&) { showSides(); });
    // Called once by hand, so that the times and the buttons are right before the first second has
    // passed.
    passSecond();
}

// --- the player ---

void CopyView::showRole() {
    const std::int32_t level = cache::Player().getLevel();
    find<Label>("Text_level")->setText(text("Lv.", level));
    find<Label>("Text_zs")->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(money::diamonds)));
    find<Label>("Text_gold")->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(money::gold)));
    find<Label>("Text_tili")->setText(toText(property(TILI)));
    const std::optional<std::int64_t> needed = conf::Role().getExp(level);
    // If no need is known for this level, the bar and its text keep what they had.
    if (!needed || *needed <= 0) return;
    // Whole numbers in tenths of a percent: 450 of 1200 is 375 and shows as 37.5%. More experience
    // than needed stays at 100%.
    const std::int64_t permille = std::min<std::int64_t>(1000, 1000 * cache::Player().getRoleInfo().roleExp / *needed);
    find<ProgressBar>("Bar_exp")->setPercent(static_cast<float>(permille) / 10);
    find<Label>("Text_exp")->setText(text(static_cast<double>(permille) / 10, "%"));
}

// --- the ways ---

void CopyView::showSides() {
    // The rank passes on its number; the other ways know only yes or no and pass -1 or 0.
    setBadge(*find("Button_rank"), property(RED_COPY_RANK));
    setBadge(*find("Button_arcane"), property(MIFA_RESET) > 0 || cache::Arcane().isDoorReady() ? -1 : 0);
    setBadge(*find("Button_rebels"),
             property(ATT40787) > 0 || property(ATT40786) > 0 || cache::XiangFu().getMyData() ? -1 : 0);
    showRebel();
    Node* task = find("Button_task");
    // The button needs all three: a task at hand, a state that is not over, and a level that
    // reaches the gate.
    const bool hasTask = levelTask() && property(ATT_40795) != level_task::over &&
                         cache::Player().getLevel() >= gate("levelview").integer();
    task->setVisible(hasTask);
    setBadge(*task, property(ATT_40795) > 0 ? -1 : 0);
    rearrangeAround(*task);
}

// The player's own, for as long as it is there.
void CopyView::showRebel() {
    const RebelBoss* boss = cache::XiangFu().getMyData();
    // A boss whose kind is not found in the table counts as none, and the button goes.
    const RebelRow* row = boss ? findRebel(boss->bossColor) : nullptr;
    Node* button = find("Button_rebel");
    // showSides runs at many property changes, so showIf is called only when the visibility really
    // has to change.
    if (button->visible() != (row != nullptr)) showIf(row != nullptr, *button);
    if (!row) return;
    showItem(*find("face"), {.id = row->id, .quality = row->quality(), .icon = row->head_icon_1, .still = true});
    // The bands count from 1 and the texts from 0.
    find<Label>("rebelKind")->setText(uiTexts("COPY_53")[row->band() - 1].text());
    find<Label>("rebelName")->setText(row->boss_name);
    for (const char* words : {"rebelKind", "rebelName"}) find<Label>(words)->setColor(nameColor(row->quality()));
}

void CopyView::passSecond() {
    showTime(*find("Button_task"), property(ATT_40794));
    Node* gift = find("Button_first");
    // No value means that there is no gift and hides the button. A positive one is counted down,
    // and from 0 on the gift gets its badge.
    const std::optional<std::int64_t> left = secondsToOnlineGift();
    gift->setVisible(left.has_value());
    if (left) showTime(*gift, *left);
    setBadge(*gift, left && *left <= 0 ? -1 : 0);
    rearrangeAround(*gift);

    const CopyCache& campaign = cache::Copy();
    // While the introduction is under way, its own steps decide about the artifact's button. Going
    // on here could show it before the artifact has landed.
    if (inReview() || campaign.cachecopy || campaign.cachewuqi) return;
    const ArtifactRow* artifact = firstArtifact();
    Node* shrine = find("Button_artifact");
    if (mgr::Guide().isGuide() || !artifact) shrine->setVisible(false);
    else if (!cache::WuQi().getUseData()) shrine->setVisible(true);
    if (artifact)
        showText(*this, "Text_artifact", text(cache::Player().getLevel(), "/", uiText("COPY_66", {artifact->got_arg})));
}

// --- the artifact's introduction ---

// Its guardian is beaten in a scripted battle; then the artifact flies to its place.
void CopyView::introduceArtifact(bool afterBattle) {
    // Two flags in the cache carry the introduction across the battle. `cachecopy` stands for the
    // guardian still to be fought, `cachewuqi` for the artifact still to be brought; tellStory
    // comes here again after the battle and finds the second one.
    if (cache::Copy().cachecopy)
        G_FindEl_200203([] {
            // The flags change before the battle starts, so that the map goes on with the flight
            // afterwards instead of the guardian.
            cache::Copy().cachecopy = false;
            cache::Copy().cachewuqi = true;
            // A sex of 2 picks her script, any other value his.
            const bool hers = cache::Player().getRoleSex() == 2;
            cache::Fight().setScript(hers ? "artifact_hers" : "artifact_his", fight_vs_type::artifact);
            playBattle();
        });
    else if (cache::Copy().cachewuqi) bringArtifact();
    else if (const ArtifactRow* artifact = firstArtifact(); afterBattle && artifact &&
                                                            find("Button_artifact")->visible() &&
                                                            cache::Player().getLevel() < artifact->got_arg)
        showEffect(*find("Button_artifact"), "404887");  // it comes nearer
}

void CopyView::bringArtifact() {
    Node* place = find("Button_artifact");
    // Hidden during the flight, so that the artifact is not seen at its goal before it arrives;
    // the end of the sequence shows the button again.
    place->setVisible(false);
    auto* flying = add<Image>("sign:sword-altar?size=160&color=cool");
    flying->setPosition({size().width / 2, size().height / 2});
    flying->setDepth(10);
    // After a second's rest it moves and shrinks to 0.3 together within 0.8 seconds. Only then is
    // the flag cleared, and the flying picture removes itself last.
    flying->run(action::sequence(
        action::delay(1),
        action::spawn(action::moveTo(0.8F, place->worldBox().centre(), action::sineIn), action::scaleTo(0.8F, 0.3F)),
        action::call([place = Ref(place)] {
            // Cleared before the button is tested, so the introduction is over even if the button
            // has gone meanwhile. From now on passSecond decides about the button again.
            cache::Copy().cachewuqi = false;
            if (!place) return;
            place->setVisible(true);
            rearrangeAround(*place);
        }),
        action::removeSelf()));
}
