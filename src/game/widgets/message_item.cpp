/*
 * Sizes a bubble around its rich text and sets the words beside the tip, so the side has to be
 * chosen before the runs are given.
 */
#include "game/widgets/message_item.hpp"

#include "game/common/markup.hpp"

MessageItem::MessageItem(bool mirrored) : Image("theme:bubble"), words_(add<RichText>()) { turn(mirrored); }

void MessageItem::turn(bool mirrored) {
    mirrored_ = mirrored;
    setMirrored(mirrored);
}

void MessageItem::setRuns(const std::vector<RichText::Run>& runs, float widest) {
    constexpr float edge = 18, tip = 16, leastHeight = 52;
    fitRuns(*words_, runs, widest);
    const Size room = words_->size();
    fit({room.width + tip + 2 * edge, std::max(leastHeight, room.height + edge)});
    // Half the tip to one side: 8 right of the middle, or 8 left when mirrored.
    words_->setPosition({(size().width + (mirrored_ ? -tip : tip)) / 2, size().height / 2});
}
