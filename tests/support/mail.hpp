/*
 * Defines a reply with nested shared records, texts, a map and a list of numbers, and make() fills
 * it with the same content for the same count.
 */
#pragma once
// A list reply of the usual kind, for tests and benchmarks of the codec.
#include "message/record.hpp"

namespace mails {

struct Entry {
    Id64 mailId;
    std::string title, sender;
    std::int32_t state{}, time{}, icon{};
    std::map<std::int32_t, std::int64_t> awards;
    FIELDS(Entry, mailId, title, sender, state, time, icon, awards);
};

struct Reply {
    static constexpr int id = 599001;
    std::int32_t page{};
    std::vector<std::shared_ptr<Entry>> mails;
    std::vector<std::int32_t> read;
    FIELDS(Reply, page, mails, read);
};

inline Reply make(int count) {
    Reply reply{.page = 3};
    for (int i = 1; i <= count; ++i) {
        // Entries are numbered from 1. The fourth has state 4 % 3 = 1, time 1'700'000'004 and icon
        // 4, and read gets a 4; a count of 0 leaves both lists empty.
        const auto entry = std::make_shared<Entry>();
        *entry = {.mailId = Id64(7, static_cast<std::uint32_t>(i)),
                  .title = "竞技场每日排名奖励",
                  .sender = "系统",
                  .state = i % 3,
                  .time = 1'700'000'000 + i,
                  .icon = i,
                  .awards = {{221051001, 20000}, {221051002, i}}};
        reply.mails.push_back(entry);
        reply.read.push_back(i);
    }
    return reply;
}

}  // namespace mails
