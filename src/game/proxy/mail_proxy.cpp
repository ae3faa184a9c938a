/*
 * Keeps the mail cache in step with the server. The Pages of each tab decide which page may be
 * asked for, and the reply or refusal is booked under the tab named in the request. Changes of
 * state carry a told value, which helps decide what the player sees once the cache is updated.
 */
#include "game/proxy/mail_proxy.hpp"

#include "game/cache/mail_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"

FEATURE(proxy, Mail, MailProxy)

MailProxy::MailProxy() {
    add(&MailProxy::returnback, &MailProxy::onNoList);
    add(&MailProxy::returngetback, &MailProxy::onNoChange);
}

void MailProxy::sendMessage(std::int32_t tab, bool first) {
    Pages& pages = cache::Mail().pages(tab);
    if (first) pages.restart();
    if (const std::optional<int> page = pages.ask()) send(MailListAsk{.stype = tab, .pageIndex = *page});
    else if (pages.atEnd() && pages.count() > 1) G_TipsOfstr(uiText("MAIL_NOMOREMESSAGE"));
}

void MailProxy::returnback(const MailListReply& reply, const MailListAsk& asked) {
    cache::Mail().setDataInfo(reply, asked.stype, asked.pageIndex);
}

void MailProxy::onNoList(int status, const MailListReply&, const MailListAsk& asked) {
    print("邮件信息返回失败 ", status);
    cache::Mail().pages(asked.stype).refused();
}

void MailProxy::sendGet(Id64 mailId, std::int32_t state, MailStateAsk::Told told) {
    send(MailStateAsk{.mailId = mailId, .mState = state, .told = told});
}

void MailProxy::returngetback(const MailStateReply& reply, const MailStateAsk& asked) {
    constexpr const char* wholeTab[] = {"DEC_NEW_18", "DEC_NEW_19", "DEC_NEW_20"};
    cache::Mail().setCounts(reply.counts);
    const ItemEntries items = cache::Mail().update(asked);
    // The whole-tab states must follow one another from that of the news, since the difference is
    // the index into three texts. A state one above wholeTab(mail::news) gives 1 and so
    // DEC_NEW_19.
    if (asked.mailId == mail::all) G_TipsOfstr(uiText(wholeTab[asked.mState - mail::wholeTab(mail::news)]));
    else if (asked.told == MailStateAsk::Told::done) G_TipsOfstr(uiText("MAILVIEW_DEC4"));
    else if (asked.told == MailStateAsk::Told::gains && asked.mState == mail::done && !items.empty())
        showGotItems({.items = items, .onlyOne = true});
}

// What was done already is seen as done.
void MailProxy::onNoChange(int status, const MailStateReply&, const MailStateAsk& asked) {
    G_TipsError(status);
    // The items that update() returns are dropped here, so no gains are shown for a refused
    // request.
    if (status == MailStateReply::gone) cache::Mail().update(asked);
}
