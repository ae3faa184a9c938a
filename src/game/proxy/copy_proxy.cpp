#include "game/proxy/copy_proxy.hpp"

#include "game/cache/fight_cache.hpp"
#include "game/common/main_events.hpp"
#include "game/manager/bone_load_mgr.hpp"

FEATURE(proxy, copy, CopyProxy)

CopyProxy::CopyProxy() {
    add<StageTimesReply>();
    add<ChapterMarksReply>();
    entered_ = hear<FirstEntry>([this](const auto&) { send_107006(); });
    add(&CopyProxy::onReplay);
}

void CopyProxy::onReplay(const FightReplay& reply) {
    cache::Fight().setData(reply, fight_vs_type::bigWorldVideo);
    mgr::BoneLoad().loadCache(reply.fightReport);
}
