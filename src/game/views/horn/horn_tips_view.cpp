// Lies over the main scene: words that run across its top, and a red bag that floats about.
#include <deque>

#include "game/cache/chat_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/red_bags_cache.hpp"
#include "game/common/main_events.hpp"
#include "game/common/markup.hpp"
#include "game/common/show_effect.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/red_bags_proxy.hpp"
#include "game/screens/horn.hpp"
#include "game/utils/user_default.hpp"
#include "game/widgets/floating.hpp"
#include "message/chat.hpp"
#include "message/rules/constants.hpp"
#include "platform/tones.hpp"

namespace {

// Two things run side by side here. Calls go through setData into one of two queues, and showNext
// takes them off, being called again at the end of each animation until both are empty. The red
// bag is shown, hidden or sent up by showRedBag, where the events about it end.
class HornTipsView : public BaseView {
public:
    void init() override;

private:
    struct Call {
        std::string name, words;
    };
    void setData(std::int32_t type, const Call& call);
    void showNext();

    void floatRedBag();
    void showRedBag(bool pops);
    void grab();

    std::deque<Call> data, sysData;  // of players, and of the server, which goes first
    // True while a call is on the bar; setData then just queues, and the running animation fetches
    // the next.
    bool isRun{};
    bool allowed_{true};
    bool arriving_{};  // the red bag is on its way home
    Point home_;
};

}  // namespace

VIEW(HORNTIPS, HornTipsView)

void HornTipsView::init() {
    showtype = view_show_type::OTHER;
    addSelfView();
    setTouchable(false);
    find("bar")->setVisible(false);
    hear<ChatHeard>([this](const ChatHeard& heard) {
        const ChatPush& said = heard.record.said;
        if (heard.record.msgType == ChatRecord::horn) setData(said.chatType, {said.roleName, said.contentStr});
    });
    hear<HornPush>([this](const HornPush& push) { setData(push.cType, {push.roleName, push.contentStr}); });
    hear<RedBagsWaiting>([this](const RedBagsWaiting& waiting) { showRedBag(waiting.pops); });
    hear<RedBagWish>([this](const RedBagWish& wish) {
        // Remembered, because later RedBagsWaiting events have to respect it too.
        allowed_ = wish.allowed;
        showRedBag(true);
    });
    floatRedBag();
}

// --- words ---

void HornTipsView::setData(std::int32_t type, const Call& call) {
    constexpr std::size_t maxHornCount = 20;
    auto& queue = type == chat::horn ? data : sysData;
    // With 20 calls of players waiting, the oldest makes room for the new one, so the queue stays
    // at 20. sysData is not capped.
    if (type == chat::horn && data.size() >= maxHornCount) data.pop_front();
    queue.push_back(call);
    if (!isRun) showNext();
}

// It opens like a scroll.
void HornTipsView::showNext() {
    using namespace action;
    constexpr float opens = 1, stays = 3, widest = 570;
    // Chosen anew for each call, so one from the server waits for the call on the bar but passes
    // the players' calls still queued.
    auto& queue = sysData.empty() ? data : sysData;
    isRun = !queue.empty();
    if (!isRun) return;
    // Copied, since pop_front destroys the original.
    const Call call = queue.front();
    queue.pop_front();

    std::vector<RichText::Run> runs{{.text = call.name + ":", .color = tone::marked, .size = 22, .outline = 1}};
    std::ranges::copy(messageRuns(call.words, {.size = 22, .outline = 1}), std::back_inserter(runs));
    Node* bar = find("bar");
    fitRuns(*find<RichText>("words"), runs, widest);
    find("content")->setVisible(false);
    bar->setVisible(true);
    bar->setScale(0, 1);
    bar->setOpacity(0);
    // Two actions run at once: this one opens the bar in 1 second, while the next waits that long,
    // shows the content, stays for 3 and moves on, so a call takes about 4 seconds.
    bar->run(spawn(scaleTo(opens, 1, 1, backOut), fadeIn(opens / 2)));
    bar->run(sequence(delay(opens), action::call([this] {
                          find("content")->setVisible(true);
                          showEffect(*find("bar"), "404834", 0, 1)->setScale(0.8F);
                      }),
                      delay(stays), hide(), action::call([this] { showNext(); })));
}

// --- the red bag ---

void HornTipsView::floatRedBag() {
    Node* bag = find("redbag");
    bag->setVisible(false);
    letFloat(*bag, MyUserDefault::ownKey(user_default_keys::REDBAG_POS), 0.8, [this] { grab(); });
    // Read after letFloat, which is handed the key for the bag's position, and before showRedBag,
    // which flies the bag to this point.
    home_ = bag->position();
    showRedBag(true);
}

void HornTipsView::grab() {
    const auto& waiting = cache::Redbag().waiting();
    // With no bag waiting, a tap does nothing.
    if (!waiting.empty()) proxy::Redbag().reqGetRedbag(waiting.front());
}

// Comes up from below, and goes on breathing.
void HornTipsView::showRedBag(bool pops) {
    using namespace action;
    Node* bag = find("redbag");
    const PlayerCache& player = cache::Player();
    const bool may = allowed_ && player.getShowRedbag() && player.getLevel() >= gate("showMainRedBag").integer();
    const bool shown = may && !cache::Redbag().waiting().empty();
    // In flight the position is just a point on the way, which must not become the home.
    if (bag->visible() && !arriving_) home_ = bag->position();  // the player may have moved it
    // Without pops, a bag that is already out stays and a hidden one is not brought out; a bag
    // that may not be shown is hidden whatever pops says.
    if (!shown || !pops) return bag->setVisible(shown && bag->visible());
    // Ends the endless breathing or an unfinished flight, which would otherwise pull at the same
    // scale and position as the new one.
    bag->stopActions();
    arriving_ = true;
    bag->setVisible(true);
    bag->setScale(0);
    bag->setOpacity(0);
    bag->setPosition({size().width / 2, 0});
    bag->run(sequence(spawn(scaleTo(0.2F, 1.3F), moveTo(0.2F, home_), fadeIn(0.2F)),
                      action::call([this] { arriving_ = false; }), scaleTo(0.1F, 1),
                      forever(sequence(scaleTo(1, 0.9F), scaleTo(1, 1)))));
}
