#pragma once
// The letters that were fetched so far, tab by tab.
#include "game/base/cache.hpp"
#include "game/base/pages.hpp"
#include "message/mail.hpp"

struct MailsChanged {
    std::int32_t tab{};
    bool anew{};  // from the first one on
};
struct MailChanged {  // one of them
    Id64 mailId;
};

class MailCache : public BaseCache {
public:
    void init() override { lists_ = {}, counts_ = {}; }

    const std::vector<MailRecord>& getMails(std::int32_t tab) { return lists_[tab].mails; }
    std::int32_t getCoutbytype(std::int32_t tab) const;
    Pages& pages(std::int32_t tab) { return lists_[tab].pages; }

    void setDataInfo(const MailListReply& reply, std::int32_t tab, std::int32_t page);
    // What was in the mail; nothing for a whole tab.
    ItemEntries update(const MailStateAsk& change);
    void setCounts(const MailCounts& counts) { counts_ = counts; }

private:
    struct List {
        std::vector<MailRecord> mails;
        Pages pages;
    };
    std::map<std::int32_t, List> lists_;  // by tab
    MailCounts counts_;
};

namespace cache {
MailCache& Mail();
}
