/*
 * Runs the page bar of the main scene, with its badges, the running notice and the floating chat
 * button. A tap and a PageWanted event both end in turnTo, which announces the page and asks the
 * main scene to change to it; setPageButtonIndex wraps it for turns that come from code and puts
 * the old button back when the page is closed. Events also keep hasNotice_, hasChat_ and covers_
 * up to date, and showWhatFloats derives from these three what floats over the page. init must
 * fill the marquee and the chat button before the handlers and updateUi use them.
 */
#include "game/views/main/main_top_layer_view.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/navigation.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/scenes/main_scene.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/main.hpp"
#include "game/screens/people.hpp"
#include "game/screens/tips.hpp"
#include "game/utils/user_default.hpp"
#include "game/widgets/chat_bubble.hpp"
#include "game/widgets/floating.hpp"
#include "message/activities.hpp"
#include "message/adventure.hpp"
#include "message/duels.hpp"
#include "message/dungeons.hpp"
#include "message/islands.hpp"
#include "message/title.hpp"
#include "message/tournament.hpp"
#include "message/tower.hpp"
#include "platform/engine.hpp"

VIEW(MAIN_TOP_LAYER, MainTopLayerView)

namespace {

using namespace property_index;

// updateUi walks this list and the page numbers in step, so the order must stay that of the pages,
// without gaps.
constexpr Entry marks[] = {Entry::lineUp, Entry::campaign, Entry::adventure, Entry::trials,
                           Entry::events};  // page 2 on

BADGE(lineUp, [] { return property(TITLE_RED); })
BADGE(campaign, [] { return property(TILI); })
BADGE(adventure, []() -> std::int64_t {
    // A positive level here means that the adventure gives no badge yet.
    if (mgr::Guide().opensAtLevel(view::ADVENTUREVIEW) > 0) return 0;
    // The comparison adds one at most: a count of 3 with QIYU_RED at 5 gives 4.
    return property(ADVENT_COUNT) + (property(QIYU_RED) > 0);
})
BADGE(trials, []() -> std::int64_t {
    const std::int32_t level = cache::Player().getLevel();
    // Each activity counts only from its own level, and the last one needs CROSS_WAR as well. The
    // result is -1, a mark without a number, however many of them wait.
    const bool waits = (property(ATHLETICS_COUT) > 0 && level >= 17) || (property(REAND_TOWER) == 1 && level >= 35) ||
                       (property(REAND_XUNSHOUBAOMING) > 0 && level >= 25) ||
                       (property(REAND_DIG) > 0 && level >= 32) ||
                       (property(REAND_DAYFUBEN) > 0 && level >= 50 && property(CROSS_WAR) > 0);
    return waits ? -1 : 0;
})

}  // namespace

void MainTopLayerView::init() {
    showtype = view_show_type::OTHER;
    addSelfView();
    setTouchable(false);
    wirePages();
    floatChat();
    marquee_.emplace(find("strip"));
    marquee_->createMarquee(cache::Player().getGongGao());
    hearWishes();
    // Comes after hearWishes, so that the handlers are in place when the first page is turned to.
    setPageButtonIndex(1);
    updateUi();
}

void MainTopLayerView::onCloseHandler() {
    // floatChat hangs the button into a layer of the main scene, outside this view's own nodes, so
    // it has to be taken away separately.
    if (btnChat_) btnChat_->remove();
}

void MainTopLayerView::hearWishes() {
    hear<PageBarWish>([this](const PageBarWish& wish) {
        setVisible(wish.shown);
        find("Panel_bottom")->setVisible(wish.buttons);
        hasNotice_ = wish.notice;
        hasChat_ = wish.chatButton;
        showWhatFloats();
    });
    hear<PageWanted>([this](const PageWanted& wanted) { setPageButtonIndex(wanted.page); });
    // Marks the button and no more: the page is there already, and turnTo would announce it a
    // second time.
    hear<PageShown>([this](const PageShown& shown) { pages_.setSelectButton(shown.page); });
    hear<NoticeChanged>([this](const auto&) { marquee_->createMarquee(cache::Player().getGongGao()); });
    redrawOn<PropertyChanged, BadgesChanged>();
    hear<ViewShown>([this](const ViewShown& shown) {
        // The view may be gone or not to be found by this name; then it covers nothing.
        const BaseView* view = mgr::ViewMgr().get(*shown.name);
        const bool covers = view && (view->showtype == view_show_type::UI || view->showtype == view_show_type::TIPS ||
                                     view->showtype == view_show_type::TOP || view->ShowAll);
        // The set holds a screen once, however often it is shown, so one ViewGone is enough to
        // clear it. It keeps views of the keys and not copies, so the names must outlive their
        // entries.
        if (covers && *shown.name != view::ROLE_BUY_TILI) covers_.insert(shown.name->key);
        showWhatFloats();
    });
    hear<ViewGone>([this](const ViewGone& gone) {
        // Screens that were not counted as covers come here too; erasing a missing key does
        // nothing.
        covers_.erase(gone.name->key);
        showWhatFloats();
    });
}

// --- pages ---

void MainTopLayerView::wirePages() {
    const Value& captions = uiTexts("MAIN_PAGES");
    // Pages count from 1 and captions from 0, and the buttons must be added in page order, as
    // PageButton is asked for them by number.
    for (int page = 1; page <= main_page::events; ++page) {
        auto* button = find<Button>(text("Button_page_", page));
        button->find<Label>("caption")->setText(captions[page - 1].text());
        pages_.addButton(button);
    }
    pages_.setBtnCallBack([this](int page, bool) { return turnTo(page, true); });
}

void MainTopLayerView::setPageButtonIndex(int page) {
    const int before = pages_.getSelectedIndex();
    // With no page remembered, turnTo cannot take a turn from code for the second half of a double
    // tap.
    pageindex_ = 0;
    pages_.setSelectButton(0);
    // Page 0 ends here, with no button selected and no page remembered.
    if (page == 0 || !vars().load_main_view) return;
    pages_.setSelectButton(turnTo(page, false) ? page : before);  // a page that is closed changes nothing
}

// Whether the page is open now.
bool MainTopLayerView::turnTo(int page, bool byTouch) {
    announce(PageChosen{page});
    // The map of the campaign is slow to come, and a second tap right behind the first is meant for the same button.
    constexpr double doubleTap = 0.2;
    const double now = engine().realTime().now();
    if (page == main_page::campaign && pageindex_ != main_page::campaign) campaignSince_ = now;
    // Campaign tapped at 10.00 and another button at 10.15: 0.15 s is under the limit, so the
    // campaign is chosen again and the tap is answered with false. The nested call ends there, as
    // its page is the campaign itself, and it starts the 0.2 s anew because pageindex_ was set
    // back to 0.
    if (page != main_page::campaign && pageindex_ == main_page::campaign && now - campaignSince_ < doubleTap)
        return setPageButtonIndex(main_page::campaign), false;
    // Set before the checks below, so it names the page last asked for, even if that one turns out
    // to be closed.
    pageindex_ = page;
    mgr::Guide().continueGuide__("maintoplayerview", page);

    if (byTouch && page == main_page::campaign) G_PlaySoundByid(2);
    if (byTouch && page == main_page::adventure) G_PlaySoundByid(3);
    if (page == main_page::lineUp && !G_CheckData()) return false;
    // The events are a screen of their own and not a page of the main scene, hence false: the bar
    // does not select the button here.
    if (page == main_page::events)
        return goTo(view::ACTIVITY, ActivityRow::daily), false;  // it selects it when it comes
    BaseScene* main = mgr::SceneMgr().getMainScene();
    return main && main->changeView(page);
}

void MainTopLayerView::updateUi() {
    for (int page = main_page::lineUp; const Entry mark : marks) {
        // Screen names count from 0: page 2 takes entry 1 of the list, and its badge goes to
        // button 2.
        const ViewName& screen = *getui_Name()[static_cast<std::size_t>(page) - 1];
        pages_.setNumber(page++, badgeOf(mark, screen));
    }
    // The chat shows a bare mark, not how much is waiting.
    setBadge(*btnChat_, badgeOf(Entry::chat) != 0 ? -1 : 0);
}

// --- the chat ---

// It lies over the pages, so that it can be drawn to any place.
void MainTopLayerView::floatChat() {
    btnChat_ = find("btnChat");
    auto* main = dynamic_cast<MainScene*>(mgr::SceneMgr().getMainScene());
    // Without a main scene the button stays where it is in this view.
    if (main) main->getLayer(static_cast<int>(view_show_type::GUIDE))->addChild(btnChat_.lock());
    btnChat_->add<ChatBubble>();
    letFloat(*btnChat_, MyUserDefault::ownKey(user_default_keys::CHATICON_POS), 1, [] { goTo(view::CHATTING); });
}

void MainTopLayerView::showWhatFloats() {
    // Both need the wish of the page and an empty covers_. The wish is kept while a screen lies
    // over the page, so the right things return when the last cover goes.
    btnChat_->setVisible(hasChat_ && covers_.empty());
    find("notice")->setVisible(hasNotice_ && covers_.empty());
}
