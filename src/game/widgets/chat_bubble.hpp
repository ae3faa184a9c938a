#pragma once
// Shows the latest word of the world channel for a few seconds, beside the chat button of the page bar.
#include "game/base/client.hpp"
#include "game/widgets/message_item.hpp"

struct WorldChat {
    std::string sender, text;  // "[05]" in it is a face
};
// From the chat, while its own screen is closed.
void G_world_chat(const WorldChat& message);

class ChatBubble : public MessageItem {
public:
    ChatBubble();

private:
    void show(const WorldChat& message);
    void standBeside(const Node& button, const std::vector<RichText::Run>& words);

    Hearing heard_;
};
