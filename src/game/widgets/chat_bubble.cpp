#include "game/widgets/chat_bubble.hpp"

#include "game/base/colors.hpp"
#include "game/common/markup.hpp"

namespace {

constexpr float widest = 300;
constexpr double shownFor = 5;
constexpr float grows = 0.3F;
constexpr Color cyan = COLOR(3);

std::vector<RichText::Run> runsOf(const WorldChat& message) {
    constexpr float size = 20;
    std::vector<RichText::Run> runs{{.text = message.sender + ":", .color = cyan, .size = size}};
    std::ranges::copy(messageRuns(message.text, {.color = cyan, .size = size}), std::back_inserter(runs));
    return runs;
}

}  // namespace

void G_world_chat(const WorldChat& message) { announce(message); }

ChatBubble::ChatBubble() {
    setName("other_redpoint_0");
    setAnchor({0, 0.5F});
    setScale(0);
    heard_ = hear<WorldChat>([this](const WorldChat& message) { show(message); });
}

void ChatBubble::show(const WorldChat& message) {
    for (const Node* node = this; node; node = node->parent())
        if (!node->visible()) return;  // the chat button is put away

    setRuns(runsOf(message), widest);
    stopActions();
    run(action::sequence(action::scaleTo(scaleX() < 1 ? grows : 0, 1, action::backOut), action::delay(shownFor),
                         action::scaleTo(grows, 0)));
}
