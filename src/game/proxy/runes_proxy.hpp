/*
 * Sends the two rune requests, wearing and feeding; each has a private handler for its answer and
 * one that takes the status of a refusal.
 */
#pragma once
// Requests about runes.
#include "game/manager/proxy.hpp"
#include "message/runes.hpp"

class RuneProxy : public BaseProxy {
public:
    RuneProxy();

    void send120201(const WearRuneAsk& ask) { request(ask); }
    void send120203(std::vector<std::int32_t> items) { request(FeedRuneAsk{std::move(items)}); }

private:
    void ChangeCallBack(const WearRuneReply& reply);
    void onChangeRefused(int status);
    void lvCallBack(const FeedRuneReply& reply, const FeedRuneAsk& asked);
    void onLevelRefused(int status);
};

namespace proxy {
RuneProxy& Rune();
}
