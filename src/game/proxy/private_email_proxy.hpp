#pragma once
// Letters to other players. Theirs come with the mail.
#include "game/manager/proxy.hpp"
#include "message/chat.hpp"

class PrivateEmailProxy : public BaseProxy {
public:
    PrivateEmailProxy();
    void sendMsg(Id64 to, const std::string& words, Id64 answers = {}) { send(LetterAsk{to, words, answers}); }

private:
    void sendMsgCallBack(const LetterReply& reply, const LetterAsk& asked);
};

namespace proxy {
PrivateEmailProxy& PrivateEmail();
}
