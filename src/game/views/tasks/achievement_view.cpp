// Achievements on two pages: those on the way, the nearest first, and those reached.
#include <array>

#include "game/cache/tasks_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/achievements_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/tasks_proxy.hpp"
#include "game/screens/tasks.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/tasks.hpp"

namespace {

// Sorts the achievements of the task cache into two lists and shows the one whose tab is chosen.
// AchievementsChanged leads to setData(), which rebuilds both, and the table reads its rows
// through shown(), so page_ decides what is drawn. A claim only sends the id; its reply raises a
// banner in tips(), while the rows wait for the next AchievementsChanged. page_ has to be 1 or 2,
// since shown() takes one off to get the index.
class AchievementView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void setData();
    void initAllPanle(int page);
    void tips(const TaskClaimReply& reply);
    void fill(Node& row, const TaskEntry& entry);
    const std::vector<TaskEntry>& shown() const { return pages_[static_cast<std::size_t>(page_ - 1)]; }

    std::array<std::vector<TaskEntry>, 2> pages_;
    int page_{1};
    TableView* list_{};
    PageButton tabs_;
    Ref<Node> banner_;
};

constexpr int underWay = 1, reached = 2;

// 30 of 120 gives 0.25; the casts keep the division from being cut to 0. An unknown achievement or
// a total of zero counts as 0, so nothing is divided by zero.
double share(const TaskEntry& entry) {
    const TaskHonorRow* row = conf::achieve().getItem(entry.taskId);
    return row && row->total_count > 0 ? static_cast<double>(entry.pass) / static_cast<double>(row->total_count) : 0;
}

}  // namespace

VIEW(ACHIEVEMENTVIEW, AchievementView)

void AchievementView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    list_ = find<TableView>("achievements");
    // Both functions call shown() anew each time, so a change of page needs a reload but no new
    // source.
    list_->setSource({.count = [this] { return shown().size(); },
                      .fill = [this](Node& row, std::size_t at) { fill(row, shown()[at]); }});
    for (const char* name : {"Button_tab_1", "Button_tab_2"}) tabs_.addButton(find<Button>(name));
    // The callback has to return a bool and initAllPanle() returns nothing, so the comma adds
    // true: no tab is refused.
    tabs_.setBtnCallBack([this](int page, bool) { return initAllPanle(page), true; });
    // Shows what the cache holds already, before the ask below is answered.
    setData();
    tabs_.initClick(underWay);

    hear<AchievementsChanged>([this](const auto&) { setData(); });
    hear(&AchievementView::tips);
    ask([] { proxy::task().sendMessagetype(TaskListAsk::achievements); });
}

void AchievementView::onCloseSelfView() { G_mainView(); }

void AchievementView::setData() {
    for (auto& page : pages_) page.clear();
    // The second page takes whatever is not under way, claimed or not.
    for (const TaskEntry& entry : cache::Taskinfo().getAchievement())
        pages_[entry.is_get == TaskEntry::underWay ? 0 : 1].push_back(entry);
    // The minus puts the largest share first: 0.9 comes before 0.25. The id settles ties, so equal
    // ones keep their order from one rebuild to the next.
    std::ranges::sort(pages_[0], {}, [](const TaskEntry& entry) { return std::pair(-share(entry), entry.taskId); });
    // Sorting by state first keeps those still to be claimed apart from those claimed.
    std::ranges::sort(pages_[1], {}, [](const TaskEntry& entry) { return std::pair(entry.is_get, entry.taskId); });
    tabs_.setNumber(reached, cache::Taskinfo().achievementsToClaim());
    find("frame")->setVisible(!cache::Taskinfo().getAchievement().empty());
    showIf(shown().empty(), *find("nothing"));
    list_->reload(true);
}

void AchievementView::initAllPanle(int page) {
    page_ = page;
    showIf(shown().empty(), *find("nothing"));
    list_->reload();
}

void AchievementView::fill(Node& row, const TaskEntry& entry) {
    const TaskHonorRow* achievement = conf::achieve().getItem(entry.taskId);
    // Set both ways, so that a row hidden for an unknown achievement shows again when it is filled
    // with a known one.
    row.setVisible(achievement != nullptr);
    if (!achievement) return;
    row.find<Image>("icon")->setPicture(text("item:", achievement->src, "?quality=", achievement->color, "&size=84"));
    row.find<Label>("what")->setText(achievement->des);

    const bool isCount = achievement->is_sum == 1;
    // Without a count the bar knows two states, 0/1 and 1/1. With one, 30 of 120 fills it to 25
    // percent, and the total is raised to at least 1 before dividing.
    const std::int64_t total = isCount ? achievement->total_count : 1;
    const std::int64_t pass = isCount ? entry.pass : entry.is_get != TaskEntry::underWay;
    row.find<ProgressBar>("bar")->setPercent(static_cast<float>(pass) * 100 /
                                             static_cast<float>(std::max<std::int64_t>(1, total)));
    row.find<Label>("progress")->setText(text(G_transFormMoney_w(pass), "/", G_transFormMoney_w(total)));

    const ItemEntry& award = achievement->award;
    showIf(award.amount > 0, *row.find("award"));
    // Keeps the number of the picture at 1 or more, whatever moneyOfItem() gives.
    row.find<Image>("sign")->setPicture(text("money:", std::max(1, moneyOfItem(award.mId)), "?size=24"));
    row.find<Label>("amount")->setText(toText(award.amount));

    row.find("done")->setVisible(entry.is_get == TaskEntry::claimed);
    Node* claim = row.find("claim");
    claim->setVisible(entry.is_get == TaskEntry::done);
    // Copies the id, because setData() clears the lists in which entry lives.
    claim->onTap([id = entry.taskId] { proxy::task().sendMessageGet(id); });
}

// It rises from below to the middle of the screen.
void AchievementView::tips(const TaskClaimReply& reply) {
    const TaskHonorRow* achievement = conf::achieve().getItem(reply.taskInfo.taskId);
    if (!achievement) return;
    // A second claim in quick succession replaces the first banner instead of covering it.
    if (banner_) banner_->remove();
    Node* banner = addCopy(*find("claimed"), *widget(), {size().width / 2, size().height / 4});
    banner_ = banner;
    banner->find<Label>("what")->setText(text(uiText("ACHI_DEC1"), "“", achievement->des, "”", uiText("ACHI_DEC2")));
    banner->find<Image>("sign")->setPicture(
        text("money:", std::max(1, moneyOfItem(achievement->award.mId)), "?size=30"));
    banner->find<Label>("amount")->setText(toText(achievement->award.amount));
    using namespace action;
    banner->setOpacity(0);
    // Runs beside the sequence below: it fades in during the first third of the rise, and after
    // 1.5 seconds of rising and 1.5 of rest the banner removes itself.
    banner->run(fadeTo(0.5F, 255));
    banner->run(sequence(moveTo(1.5F, {size().width / 2, size().height / 2}), delay(1.5F), removeSelf()));
}
