#pragma once
// What has been said: what nobody has read yet, and the last words on each page of the chat.
#include <array>
#include <vector>

#include "game/base/cache.hpp"
#include "message/chat.hpp"

struct ChatRecord {
    enum Kind { text, horn, redBag };
    Kind msgType{};
    chat::Channel chatType{};  // world, guild or whisper
    ChatPush said;
};
struct ChatHeard {  // it is among the unread ones now
    ChatRecord record;
};

class ChatCache : public BaseCache {
public:
    enum Tab { world = 1, guild, whisper, all };  // the last one is of the world, too, with its red bags
    using Records = std::vector<ChatRecord>;

    void init() override;

    // --- unread, of all channels in the order in which they came ---
    void addUnread(const ChatRecord& record);
    Records take(chat::Channel channel);  // from now on they are read
    std::int64_t unread(chat::Channel channel) const;
    std::int64_t unread() const { return std::ssize(unread_); }

    // --- read ---
    const Records& readData(int tab) const { return read_.at(static_cast<std::size_t>(tab - 1)); }
    void addData(const ChatRecord& record, int tab);  // the oldest goes when there are too many

    void forget(chat::Channel channel);  // read and unread: the player has left it

private:
    Records unread_;
    std::array<Records, 4> read_;
};

namespace cache {
ChatCache& Chat();
}
