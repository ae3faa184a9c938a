#pragma once
// Fetches the letters page by page, and tells the server what the player did with them.
#include "game/manager/proxy.hpp"
#include "message/mail.hpp"

class MailProxy : public BaseProxy {
public:
    MailProxy();

    void sendMessage(std::int32_t tab, bool first);  // the first page, or the next one
    void sendGet(Id64 mailId, std::int32_t state, MailStateAsk::Told told = MailStateAsk::Told::gains);
    void sendAll(std::int32_t tab) { sendGet(mail::all, mail::wholeTab(tab)); }

private:
    void returnback(const MailListReply& reply, const MailListAsk& asked);
    void onNoList(int status, const MailListReply& reply, const MailListAsk& asked);
    void returngetback(const MailStateReply& reply, const MailStateAsk& asked);
    void onNoChange(int status, const MailStateReply& reply, const MailStateAsk& asked);
};

namespace proxy {
MailProxy& Mail();
}
