/*
 * Keeps the fetched letters tab by tab: setDataInfo merges a page into its tab, update writes a
 * changed state into the stored letters, and both announce what they did.
 */
#include "game/cache/mail_cache.hpp"

FEATURE(cache, Mail, MailCache)

std::int32_t MailCache::getCoutbytype(std::int32_t tab) const {
    const auto found = counts_.find(tab);
    return found == counts_.end() ? 0 : found->second;
}

void MailCache::setDataInfo(const MailListReply& reply, std::int32_t tab, std::int32_t page) {
    auto& [mails, pages] = lists_[tab];
    counts_ = reply.counts;
    pages.arrived(page, reply.maxPage);
    // Page 1 starts the tab's list afresh, and other pages are appended.
    if (page == 1) mails.clear();
    // New letters push the others on: some come a second time.
    for (const MailRecord& mail : reply.mailInfos)
        if (std::ranges::find(mails, mail.mailId, &MailRecord::mailId) == mails.end()) mails.push_back(mail);
    announce(MailsChanged{tab, page == 1});
}

ItemEntries MailCache::update(const MailStateAsk& change) {
    if (change.mailId == mail::all) {
        // A change of a whole tab carries the tab inside the state, as the distance from
        // wholeTab(0).
        const std::int32_t tab = change.mState - mail::wholeTab(0);
        for (MailRecord& mail : lists_[tab].mails) mail.mState = tab == mail::letters ? mail::refused : mail::done;
        announce(MailsChanged{tab});
        return {};
    }
    ItemEntries items;
    // The change names no tab, so all of them are searched.
    for (auto& [tab, list] : lists_)
        for (MailRecord& mail : list.mails)
            if (mail.mailId == change.mailId) mail.mState = change.mState, items = mail.items;
    announce(MailChanged{change.mailId});
    return items;
}
