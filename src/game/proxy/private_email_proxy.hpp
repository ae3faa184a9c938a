#pragma once
// Letters to other players. Theirs come with the mail.
#include "game/manager/proxy.hpp"
#include "message/chat.hpp"

class PrivateEmailProxy : public BaseProxy {
public:
    PrivateEmailProxy();
    void sendMsg(Id64 to, const std::string& words) { send(LetterAsk{to, words}); }

private:
    void sendMsgCallBack(const LetterReply& reply);
};

namespace proxy {
PrivateEmailProxy& PrivateEmail();
}
