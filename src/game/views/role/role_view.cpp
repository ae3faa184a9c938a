// The player's own page.
#include "game/base/colors.hpp"
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tasks_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/common/main_events.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/role_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/radio_proxy.hpp"
#include "game/proxy/tasks_proxy.hpp"
#include "game/proxy/title_proxy.hpp"
#include "game/screens/main.hpp"
#include "game/screens/people.hpp"
#include "game/screens/role.hpp"
#include "game/screens/settings.hpp"
#include "game/screens/strategy.hpp"
#include "game/screens/tasks.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/hero.hpp"
#include "message/item_kinds.hpp"

namespace {

// Fills the player's page from the caches and keeps it current through events. Opening it draws
// everything once through updateUi, then ties each kind of event to the smallest update that
// covers it, so a change of money does not redraw the hero or the title. The class keeps no data
// of its own: each update reads the caches again and may run at any time and in any order. Leaving
// through onCloseSelfView also announces what the page bar and the red bag should do, while a
// plain closeSelfView skips that.
class RoleView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void wireButtons();
    void standHero();
    void updateRole();
    void updateExp();
    void updateTitle();
    void updateMoney();
    void updateCounters();
};

// The number of each type is part of a label's name, "money_" and the number, so a type added here
// needs such a label in the layout: updateMoney uses what find returns without a check.
constexpr money::Type purses[] = {money::diamonds, money::gold,        money::badges,
                                  money::souls,    money::blackStones, money::honour};

// This page is more generous with its frames than the lists of other players.
std::string frameByPower(std::int64_t power) {
    // The steps must stay in ascending order for upper_bound. A step counts as reached when the
    // power equals it: 4,999 gives frame 1, 5,000 gives frame 2, and 150,000 or more gives frame
    // 5.
    constexpr std::int64_t steps[] = {5'000, 15'000, 50'000, 150'000};
    return text("theme:frame-", 1 + (std::ranges::upper_bound(steps, power) - steps));
}

void write(Node& in, std::string_view name, const std::string& words, Color color) {
    auto* label = in.find<Label>(name);
    label->setText(words);
    label->setColor(color);
}

void showCounter(Node& row, const RoleCounter& counter) {
    constexpr int green = 2, violet = 6, yellow = 8;
    // Count, cap and both waiting times come from this one state, so the labels of a row agree
    // with each other.
    const Regeneration state = Regeneration::of(counter);
    // The count is violet while something is still missing and green from the cap upwards.
    write(row, "count", toText(state.count), COLOR(state.count < state.cap ? violet : green));
    write(row, "cap", text("/", state.cap), COLOR(green));

    const std::int64_t next = state.untilNext(), full = state.untilFull();
    const Color waiting = COLOR(next > 0 ? yellow : green);
    // The wait until full is a duration. Added to the server's time it becomes the moment at which
    // the counter is full, while "next" stays a countdown. A full counter passes 0 instead of the
    // present time.
    const std::int64_t fullAt = full > 0 ? G_severTime(cache::Player().getSeverTime() + full) : 0;
    write(row, "next", formatNumberToTimeString(next), waiting);
    write(row, "full", formatNumberToTimeString(fullAt), waiting);
    // A count above the cap, such as 12 of 10, is full as well. Of the two nodes "times" and
    // "rested" exactly one is visible.
    const bool isFull = state.count >= state.cap;
    row.find("times")->setVisible(!isFull);
    row.find("rested")->setVisible(isFull);
}

// The first one that a card of the line-up wears.
const TitleRow* wornTitle() {
    // The order of the title table decides when several titles are worn. Titles that the player
    // lacks, that no card wears or that are over are passed by, and null means that none is left.
    for (const TitleRow* row : conf::Title().getData()) {
        const Title* own = cache::Title().getTitle(row->id);
        if (own && own->fightSeq > 0 && !TitleCache::isOver(*own)) return row;
    }
    return nullptr;
}

void openSettings() {
    // The page is hidden by its key here, not closed as it is by the other buttons that lead away.
    mgr::ViewMgr().hideView(view::ROLE.key);
    mgr::ViewMgr().showView(view::SETTINGS);
}

}  // namespace

VIEW(ROLE, RoleView)

void RoleView::init() {
    showtype = view_show_type::TOP;
    G_mainView();
    addSelfView();
    standHero();
    wireButtons();
    updateUi();
    hear<RoleChanged>([this](const RoleChanged&) { updateRole(); });
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        using namespace property_index;
        // Other properties are ignored, since updateRole shows nothing of them. Whoever adds a
        // property to updateRole must add its index here too, or the page will go stale.
        if (change.id == LV || change.id == EXP || change.id == POWER || change.id == VIPLV) updateRole();
    });
    hear<MoneyChanged>([this](const MoneyChanged&) { updateMoney(); });
    hear<TitlesChanged>([this](const TitlesChanged&) { updateTitle(); });
    // The waiting times depend on the clock, so they are drawn again each second even when no
    // counter has changed.
    hear<SecondPassed>([this](const SecondPassed&) { updateCounters(); });
    // updateUi does not touch this badge; it is set only when this event comes.
    hear<AchievementsChanged>(
        [this](const auto&) { setBadge(*find("Button_achievements"), cache::Taskinfo().achievementsToClaim()); });
    ask([] { proxy::task().sendMessagetype(TaskListAsk::achievements); });
    proxy::Radio().send101009();
    // The counterpart with false is announced in onCloseSelfView.
    announce(RedBagWish{true});
}

void RoleView::wireButtons() {
    find("Button_head")->onTap([] { proxy::Title().reqHeadIcon(); });
    find("Button_name")->onTap([] { mgr::ViewMgr().showView(view::ROLE_NAME_CHANGE); });
    find("Button_set")->onTap(openSettings);
    find("Button_recharge")->onTap([this] {
        // Leaves through onCloseSelfView, so that its announcements are made before the recharge
        // page is called for.
        onCloseSelfView();
        G_GoReCharge();
    });
    for (const auto& [button, screen] :
         {std::pair{"Button_achievements", &view::ACHIEVEMENTVIEW}, {"Button_strategy", &view::STRATEGY}})
        find(button)->onTap([this, screen] {
            // The page stays when goTo refuses. The lambda copies the pointer to the screen,
            // because the list of pairs is gone once the loop ends.
            if (goTo(*screen)) closeSelfView();
        });
    find("Button_recharge")->setVisible(!vars().banshu);
    find("Image_vip")->setVisible(!inReview());
}

void RoleView::onCloseSelfView() {
    const ViewMgr& views = mgr::ViewMgr();
    // The page bar is asked for only when both main layers exist; the red bag depends on the chat
    // alone. Both wishes go out before the page closes.
    if (views.get(view::MAIN_TOP_LAYER) && views.get(view::MAIN))
        announce(PageBarWish{.notice = true, .chatButton = true});
    if (views.get(view::CHATTING)) announce(RedBagWish{false});
    closeSelfView();
}

// --- what it shows ---

void RoleView::standHero() {
    constexpr int boy = 1;
    // Any value other than 1 shows the girl. The wind is started only for the figure that is
    // visible.
    const bool isBoy = cache::Player().getRoleSex() == boy;
    find("boy")->setVisible(isBoy);
    find("girl")->setVisible(!isBoy);
    letWindBlow(*find(isBoy ? "boy" : "girl"));
}

void RoleView::updateUi() {
    updateRole();
    updateTitle();
    updateMoney();
    updateCounters();
}

void RoleView::updateRole() {
    const PlayerCache& player = cache::Player();
    find<Label>("Text_name")->setText(player.getName());
    find<Label>("Text_level")->setText(text("Lv.", player.getLevel()));
    find<DigitLabel>("power")->setText(toText(player.getPower()));
    find<Image>("Image_head")->setPicture(G_GetHeadIcon(player.getHead()));
    find<Image>("Image_frame")->setPicture(frameByPower(player.getPower()));
    find<Image>("Image_vip")->setPicture(text("word:VIP", player.getVip(), "?look=gold&size=40"));
    // The experience needed depends on the level, so the bar has to follow each change of the
    // role.
    updateExp();
}

void RoleView::updateExp() {
    const std::optional<std::int64_t> needed = conf::Role().getExp(cache::Player().getLevel());
    // Without a row for this level, or with a need of zero, label and bar keep what they showed
    // before. This also keeps the division below from dividing by zero.
    if (!needed || *needed <= 0) return;
    const std::int64_t exp = cache::Player().getRoleInfo().roleExp;
    const bool full = exp >= *needed;
    find<Label>("Text_exp")->setText(full ? text(*needed, "/???") : text(exp, "/", *needed));
    find<ProgressBar>("LoadingBar_exp")
        ->setPercent(full ? 100 : 100 * static_cast<float>(exp) / static_cast<float>(*needed));
}

void RoleView::updateTitle() {
    const TitleRow* title = wornTitle();
    find("title")->setVisible(title != nullptr);
    // Icon and name keep their old content here, which does not show because their title node has
    // just been hidden.
    if (!title) return;
    find<Image>("titleIcon")->setPicture(conf::Title().getIcon(title->id));
    find<Label>("titleName")->setText(title->name);
}

void RoleView::updateMoney() {
    for (const money::Type type : purses)
        find<Label>(text("money_", static_cast<int>(type)))->setText(toText(cache::Fortune().getMoneyByType(type)));
}

void RoleView::updateCounters() {
    showCounter(*find("tili"), counters::stamina);
    showCounter(*find("advent"), counters::adventure);
    showCounter(*find("arena"), counters::arena);
}
