/*
 * Asks for the chapter marks on first entry, and hands replays and refused fights on to the common
 * battle code, replays under their own fight type.
 */
#include "game/proxy/copy_proxy.hpp"

#include "game/common/battles.hpp"
#include "game/common/main_events.hpp"

FEATURE(proxy, copy, CopyProxy)

CopyProxy::CopyProxy() {
    add<StageTimesReply>();
    add<ChapterMarksReply>();
    entered_ = hear<FirstEntry>([this](const auto&) { send_107006(); });
    add(&CopyProxy::onReplay, &CopyProxy::onFightRefused);
}

void CopyProxy::onReplay(const FightReplay& reply) { battleCame(reply, fight_vs_type::bigWorldVideo); }
void CopyProxy::onFightRefused(int status) { battleRefused(status); }
