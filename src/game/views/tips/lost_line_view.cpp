#include "game/views/tips/lost_line_view.hpp"

#include "game/common/show_effect.hpp"
#include "game/screens/tips.hpp"

VIEW(NET_REST_TIPS, NetRestTipsView)

namespace {
constexpr const char* spinner = "404825";
}

void NetRestTipsView::init() {
    open(view_show_type::NET);
    takes(&NetRestTipsView::setData);
}

void NetRestTipsView::setData(const NetTips& tips) {
    tips_ = tips;
    writeButtons(tips.surestr, tips.cancelstr, tips.cancel != nullptr);
    write(tips.richtext);
    arrange();
    wait(false);
}

void NetRestTipsView::wait(bool waiting) {
    waiting_ = waiting;
    panel()->setVisible(!waiting);
    if (ring_) ring_->remove();
    if (!waiting) return;
    ring_ = showEffect(*this, spinner, 0, 5);
    ring_->setPosition(ring_->position() + Point{-5, -30});
}

void NetRestTipsView::onCallBack() {
    const auto sure = tips_.sure;
    if (!sure) return;
    wait(true);
    sure();
}

void NetRestTipsView::oncancelCallBack() {
    if (const auto cancel = tips_.cancel) cancel();
}
