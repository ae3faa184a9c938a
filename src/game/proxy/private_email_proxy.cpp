#include "game/proxy/private_email_proxy.hpp"

#include "game/common/tips.hpp"
#include "game/proxy/mail_proxy.hpp"

FEATURE(proxy, PrivateEmail, PrivateEmailProxy)

PrivateEmailProxy::PrivateEmailProxy() { add(&PrivateEmailProxy::sendMsgCallBack); }

// A letter is answered once the answer is on its way, even if the player has closed his desk meanwhile.
void PrivateEmailProxy::sendMsgCallBack(const LetterReply&, const LetterAsk& asked) {
    G_TipsOfstr(uiText("CHAT_TIPS17"));
    if (asked.answers) proxy::Mail().sendGet(asked.answers, mail::agreed, MailStateAsk::Told::nothing);
}
