/*
 * Brings a world message to the player as a bubble that grows beside its parent button, stays a
 * while and shrinks again. G_world_chat() announces the message, the bubble hears it in show(),
 * and standBeside() picks side, width and place. The bubble must be a child of the button, as it
 * measures its parent and sits in that node's coordinates.
 */
#include "game/widgets/chat_bubble.hpp"

#include "game/base/colors.hpp"
#include "game/common/markup.hpp"
#include "platform/engine.hpp"
#include "platform/tones.hpp"

namespace {

constexpr float widest = 300, frame = 60;  // the words, and what is around them
constexpr double shownFor = 5;
constexpr float grows = 0.3F;
constexpr Color cyan = COLOR(3);

std::vector<RichText::Run> runsOf(const WorldChat& message) {
    constexpr float size = 20;
    std::vector<RichText::Run> runs{{.text = message.sender + "：", .color = tone::gold, .size = size}};
    std::ranges::copy(messageRuns(message.text, {.color = cyan, .size = size}), std::back_inserter(runs));
    return runs;
}

}  // namespace

void G_world_chat(const WorldChat& message) { announce(message); }

ChatBubble::ChatBubble() {
    setName("other_redpoint_0");
    setScale(0);
    heard_ = hear<WorldChat>([this](const WorldChat& message) { show(message); });
}

// On the side with more room, and not below the button: there are the pages.
void ChatBubble::standBeside(const Node& button, const std::vector<RichText::Run>& words) {
    const Rect place = button.worldBox();
    const float right = engine().screen().width - place.x - place.width;
    const bool isLeft = place.x > right;
    turn(isLeft);
    // With 340 of room on the better side the words get 280; with 500 they get 300, the most.
    setRuns(words, std::min(widest, std::max(place.x, right) - frame));
    setAnchor({isLeft ? 1.0F : 0.0F, 0.5F});
    setPosition({isLeft ? 0 : button.size().width, std::max(button.size().height, size().height) / 2});
}

void ChatBubble::show(const WorldChat& message) {
    for (const Node* node = this; node; node = node->parent())
        if (!node->visible()) return;  // the chat button is put away

    standBeside(*parent(), runsOf(message));
    // The earlier sequence must go first, or its end would shrink this message too soon.
    stopActions();
    // A bubble already at full size gets 0 seconds to grow, so a second message just changes the
    // words.
    run(action::sequence(action::scaleTo(scaleX() < 1 ? grows : 0, 1, action::backOut), action::delay(shownFor),
                         action::scaleTo(grows, 0)));
}
