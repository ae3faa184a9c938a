// Banners for the achievements that were just finished.
#include "game/cache/tasks_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/achievements_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/screens/tasks.hpp"
#include "platform/engine.hpp"

namespace {

constexpr const char *newest = "imgtaskinfo", *older = "old";
constexpr Size bannerSize{600, 92};
constexpr float stampTime = 0.3F, reactionTime = 0.6F, shownFor = 2;

// Won in battles: a banner would be lost behind the battle's own screens.
bool waitsForEndOfFight(const TaskHonorRow& achievement) {
    constexpr std::int32_t types[] = {125, 127, 201, 208, 210};
    return std::ranges::count(types, achievement.type) > 0;
}

void showBanner(BaseScene& scene, const TaskHonorRow& achievement) {
    const std::shared_ptr<Node> banner = loadLayout("AchievementBanner", bannerSize);
    banner->find<Label>("des")->setText(achievement.des);
    banner->find<Image>("sign")->setPicture(text("money:", moneyOfItem(achievement.award.mId), "?size=34"));
    banner->find<Label>("award")->setText(toText(achievement.award.amount));
    // Whoever was about to touch what it covers still does.
    Node* go = banner->find("go");
    go->setTouchable(false);
    go->after(reactionTime, [go] { go->setTouchable(true); });
    go->onTap([] { goTo(view::ACHIEVEMENTVIEW); });

    // A column of them hangs from the upper edge, where they hide nothing that has to be decided.
    const Size screen = engine().screen();
    float y = screen.height - bannerSize.height / 2 - 6;
    if (Node* above = scene.child(newest)) {
        y = above->position().y - bannerSize.height;
        above->setName(older);
    }
    banner->setName(newest);
    banner->setAnchor({0.5F, 0.5F});
    banner->setPosition({screen.width / 2, y});
    scene.addChild(banner);
    banner->slideIn({0, 2 * bannerSize.height}, 0.25F);

    Node* stamp = banner->find("stamp");
    stamp->setScale(5);
    stamp->run(action::sequence(action::show(), action::scaleTo(stampTime, 1)));
    banner->run(action::sequence(action::delay(stampTime + shownFor), action::removeSelf()));
}

}  // namespace

void G_TaskShow(bool forced) {
    if (mgr::SceneMgr().checkCurScene() != scene::MAIN) return;
    const std::vector<TaskEntry> done = cache::Taskinfo().getCurDoneAchi();
    for (const TaskEntry& entry : done) {
        if (!isAchievement(entry.taskId)) return;
        const TaskHonorRow* achievement = conf::achieve().getItem(entry.taskId);
        if (achievement && !forced && waitsForEndOfFight(*achievement)) return;
        cache::Taskinfo().clearTask(entry.taskId);
        if (achievement) showBanner(*mgr::SceneMgr().getNowShowScene(), *achievement);
    }
}
