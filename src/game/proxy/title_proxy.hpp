#pragma once
// Requests about titles and heads, and what the server tells of them.
#include "game/manager/proxy.hpp"
#include "message/title.hpp"

class TitleProxy : public BaseProxy {
public:
    TitleProxy();

    void reqTitle1() { send(TitleListAsk{}); }
    void reqReplaceTitle(const WearTitleAsk& ask) { send(ask); }
    void reqHeadIcon() { request(HeadListAsk{.opens = true}); }
    void reqReplaceHead(std::int32_t headId) { send(ReplaceHeadAsk{headId}); }

private:
    void onTitles(const TitleListReply& reply);
    void onWorn(const WearTitleReply& reply);
    void onChange(const TitlePush& push);
    void onHeads(const HeadListReply& reply, const HeadListAsk& asked);
    void onHead(const ReplaceHeadReply& reply);
    void onHeadRefused(int) {}
    static void countUnworn();
    void endTitles();

    std::ptrdiff_t over_{};  // titles that have run out, as far as it was told
};

namespace proxy {
TitleProxy& Title();
}
