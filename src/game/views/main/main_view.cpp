/*
 * Builds the town page, connects its entries to their screens and keeps its badges and timed
 * buttons up to date. init sets everything up once and ends with a first updateUi; after that,
 * game events redraw the whole page, while a tick each second refreshes what can change by time
 * alone. The entries come from the table of mainEntries(), which serves both the taps and the
 * badges. The update methods keep no state of their own and read the player's properties anew, so
 * they can run in any order and as often as needed.
 */
#include "game/views/main/main_view.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/online_gift.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/invitations_proxy.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/helper.hpp"
#include "game/screens/main.hpp"
#include "game/screens/welcome.hpp"
#include "game/views/main/entries.hpp"
#include "game/views/main/town.hpp"
#include "game/widgets/badge.hpp"
#include "message/activities.hpp"
#include "message/double_eleven.hpp"
#include "message/item_kinds.hpp"
#include "message/recharge.hpp"
#include "message/rules/constants.hpp"
#include "message/welcome.hpp"

VIEW(MAIN, MainView)

namespace {

using namespace property_index;

// Those of houses hang on the corner of the name plate, and tell a number only when it is more than one.
void mark(Node& entry, std::int64_t count) {
    const Node* plate = entry.child("plate");
    // Entries without a name plate show the count as it is, even a 1.
    if (!plate) return setBadge(entry, count);
    // -1 draws the mark without a number.
    if (count == 1) count = -1;
    // The inset is measured from the far corner of the entry. With an entry 100 wide and a plate
    // at x 20 that is 60 wide, it is 100 - 20 - 60 + 5 = 25, which puts the mark 5 further in than
    // the plate's edge.
    const Rect box = plate->box();
    setBadge(entry, count,
             {.inset = {entry.size().width - box.x - box.width + 5, entry.size().height - box.y - box.height + 5}});
}

// A thing in the bag that must be kept for some time before it can be used.
const PackItem* timedItem() {
    const auto id = static_cast<ItemId>(constant("tool_time")[0].integer());
    // A bare pointer into the pack, null if there is no such item. Use it at once and do not keep
    // it, as the pack may change.
    return cache::Pack().getIteminfoByMid(pack_type::PRO, id).get();
}
std::string timeLeft(const PackItem& item) {
    const std::int64_t wait = constant("tool_time")[1].integer();
    // An item without the HELD property counts as held long enough. With a wait of 3600 and 600
    // held, 3000 seconds are shown; from 3600 on the text to collect it stands there, so the time
    // shown is never zero or negative.
    const std::int64_t held = item.propertys.contains(item_property::HELD) ? item.property(item_property::HELD) : wait;
    return held >= wait ? uiText("MAILVIEW_GET") : formatNumberToTimeString(wait - held);
}

}  // namespace

void MainView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    buildTown(*find("town"));
    // 1024 by 768 gives 1.33 and squeezes the height to 0.8; 1920 by 1080 gives 1.78 and leaves
    // the town as it is.
    if (size().height / size().width < 1.4F) find("town")->setScale(1, 0.8F);  // a broad screen shows all of it, too
    wireEntries();
    placeHelper();
    hideWhatIsNotToBeHad();
    // Must exist before the timer below starts, because tick uses it without asking.
    reminder_.emplace(*find("reminder"));
    updateUi();

    takes(&MainView::setGuide);
    redrawOn<PropertyChanged, MoneyChanged, NewItemsChanged, ItemsPushed, BadgesChanged>();
    every(1, [this] { tick(); });
}

void MainView::entered() {
    BaseView::entered();
    // A player without a code sends no invitation.
    if (const std::string& code = cache::Player().code; !code.empty()) proxy::Invatate().invitate(code);
}

void MainView::wireEntries() {
    for (const MainEntry& entry : mainEntries()) {
        Node* element = find(entry.element);
        if (!entry.house.empty()) standHouse(*find("town"), *element, entry.house);
        // The handler keeps a reference to the entry, so the list behind mainEntries() must live
        // longer than the buttons.
        element->onTap([&entry] {
            // The sound belongs to the way there: it is played only if the screen opened and the
            // entry has one.
            if (goTo(entry.screen, entry.page) && entry.cue > 0) G_PlaySoundByid(entry.cue);
        });
    }
    find("Button_horn")->onTap([] { goTo(view::HORN); });
    find("Button_helper")->onTap([] { goTo(view::LITTLEHELPER); });
    find("onlineGift")->onTap([] { goTo(view::ACT_FIRST_CHANGE); });
    find("timedItem")->onTap([] { goTo(view::OPEN_FUNC, TimedThing{}); });
}

// A wisp that calls. It takes the place of the online gift once that has been claimed.
void MainView::placeHelper() {
    Node* helper = find("Button_helper");
    showEffect(*helper, "404862", 2, -1)->setMirrored(true, false);
    if (property(ATT_40914) > 0) helper->setPosition({helper->position().x, find("Button_task")->position().y});
}

void MainView::hideWhatIsNotToBeHad() {
    if (inReview()) {
        Node *recharge = find("Button_recharge"), *vipShop = find("Button_9_3");
        vipShop->setVisible(false);
        // The recharge button moves sideways into the gap that the hidden shop leaves and keeps
        // its own height.
        recharge->setPosition({vipShop->position().x, recharge->position().y});
    }
    hidbtn();
    if (!vars().banshu) return;
    for (const char* name : {"Panel_lottery", "Panel_contest", "Panel_guild", "Button_recharge", "Button_friends"})
        find(name)->setVisible(false);
}

void MainView::hidbtn() {
    if (!vars().stop || vars().platform == "win32") return;
    for (const char* name : {"Button_9_3", "Button_activity", "Button_friends"}) find(name)->setVisible(false);
}

void MainView::tick() {
    reminder_->tick();
    updateOnlineGift();
    updateTimedItem();
    updateHint();
}

void MainView::setGuide(const GuidePlace& asked) {
    constexpr int workshop = 1;
    // Other places are ignored. The point is given within the panel and handed on in world
    // coordinates, as the caller does not know where the panel lies.
    if (asked.index == workshop && asked.callFunc) asked.callFunc(find("Panel_compose")->toWorld(Point{45, 40}));
}

// --- what waits for the player ---

void MainView::updateUi() {
    for (const MainEntry& entry : mainEntries()) mark(*find(entry.element), badgeOf(entry.mark, entry.screen));
    updateOnlineGift();
    updateTimedItem();
    updateEvents();
    updateHint();
}

void MainView::updateOnlineGift() {
    Node* gift = find("onlineGift");
    const std::optional<std::int64_t> seconds = secondsToOnlineGift();
    // No value means there is no gift to wait for. Zero means it can be claimed: the button stays,
    // the frame goes and the mark appears.
    gift->setVisible(seconds.has_value());
    if (!seconds) return;
    gift->find("frame")->setVisible(*seconds > 0);
    gift->find<Label>("time")->setText(formatNumberToTimeString(*seconds));
    setBadge(*gift, *seconds > 0 ? 0 : -1);
}

void MainView::updateTimedItem() {
    const PackItem* item = inReview() ? nullptr : timedItem();
    Node* button = find("timedItem");
    button->setVisible(item != nullptr);
    if (item) button->find<Label>("time")->setText(timeLeft(*item));
}

void MainView::updateEvents() {
    // Goes only when both hold, a first recharge and all its gifts taken. With gifts still open
    // the button remains.
    find("firstRecharge")->setVisible(!inReview() && !(property(FIRST) > 0 && property(FIRST_RED) == allGiftsTaken));
    find("festival")->setVisible(property(REAND_11_OPEN) > 0);
    Node* events = find("limitedEvents");
    events->setVisible(property(RICHRANK) >= 1);
    rearrangeAround(*events);
}

void MainView::updateHint() {
    const std::string hint = inReview() ? "" : hintOf(Entry::artifacts);
    find("hint")->setVisible(!hint.empty());
    find<Label>("hintText")->setText(hint);
}
