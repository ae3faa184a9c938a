/*
 * Keeps chat lines in two stores: one list of unread lines from every channel, in order of
 * arrival, and one list of read lines per tab. Taking a channel's unread lines does not put them
 * on a tab; addData does that separately.
 */
#include "game/cache/chat_cache.hpp"

FEATURE(cache, Chat, ChatCache)

void ChatCache::init() {
    unread_.clear();
    read_ = {};
}

void ChatCache::addUnread(const ChatRecord& record) {
    unread_.push_back(record);
    // The new line is already counted, so a full channel is one over the limit here and loses its
    // own oldest line, not another channel's.
    if (unread(record.chatType) > std::int64_t{chat::kept})
        unread_.erase(std::ranges::find(unread_, record.chatType, &ChatRecord::chatType));
}

ChatCache::Records ChatCache::take(chat::Channel channel) {
    Records taken;
    std::ranges::copy_if(unread_, std::back_inserter(taken),
                         [channel](const ChatRecord& one) { return one.chatType == channel; });
    std::erase_if(unread_, [channel](const ChatRecord& one) { return one.chatType == channel; });
    return taken;
}

void ChatCache::forget(chat::Channel channel) {
    take(channel);
    for (Records& records : read_)
        std::erase_if(records, [channel](const ChatRecord& one) { return one.chatType == channel; });
}

std::int64_t ChatCache::unread(chat::Channel channel) const {
    return std::ranges::count(unread_, channel, &ChatRecord::chatType);
}

void ChatCache::addData(const ChatRecord& record, int tab) {
    // Tabs count from 1 and the array from 0: tab 4 is index 3, while 0 or 5 makes at() throw.
    Records& records = read_.at(static_cast<std::size_t>(tab - 1));
    if (records.size() >= chat::kept) records.erase(records.begin());
    records.push_back(record);
}
