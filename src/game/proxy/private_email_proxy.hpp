#pragma once
// Letters to other players. Theirs come with the mail.
#include "game/manager/proxy.hpp"
#include "message/chat.hpp"

class PrivateEmailProxy : public BaseProxy {
public:
    PrivateEmailProxy() { add<LetterReply>(); }
    void sendMsg(Id64 to, const std::string& words) { send(LetterAsk{to, words}); }
};

namespace proxy {
PrivateEmailProxy& PrivateEmail();
}
