#include "game/proxy/copy_proxy.hpp"

#include "game/common/main_events.hpp"

FEATURE(proxy, copy, CopyProxy)

CopyProxy::CopyProxy() {
    add<StageTimesReply>();
    add<ChapterMarksReply>();
    entered_ = hear<FirstEntry>([this](const auto&) { send_107006(); });
}
