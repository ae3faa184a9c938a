/*
 * Sends the player's story answers and passes the reply to onAnswered, which looks only at the
 * items gained.
 */
#pragma once
// What the player answers in stories.
#include "game/manager/proxy.hpp"
#include "message/guide.hpp"

class GuideProxy : public BaseProxy {
public:
    GuideProxy() { add(&GuideProxy::onAnswered); }

    void sendAnswers(const PlotAnswersAsk& answers) { send(answers); }

private:
    void onAnswered(const PlotAnswersReply& reply);
};

namespace proxy {
GuideProxy& guide();
}
