/*
 * Confirms a sent letter with a tip; nothing in the reply itself is read.
 */
#include "game/proxy/private_email_proxy.hpp"

#include "game/common/tips.hpp"

FEATURE(proxy, PrivateEmail, PrivateEmailProxy)

PrivateEmailProxy::PrivateEmailProxy() { add(&PrivateEmailProxy::sendMsgCallBack); }

void PrivateEmailProxy::sendMsgCallBack(const LetterReply&) { G_TipsOfstr(uiText("CHAT_TIPS17")); }
