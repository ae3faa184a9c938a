// The connection dialog. Only the network manager opens, fills and closes it.
#include "game/common/dialogs.hpp"
#include "game/common/show_effect.hpp"
#include "game/screens/tips.hpp"
#include "game/widgets/base_tips_view.hpp"
#include "platform/armature.hpp"

namespace {

// Puts a question about the connection and replaces it with a spinner while the answer is being
// carried out. setData keeps the callbacks and shows the panel; confirming switches to waiting and
// runs the stored callback, and the next setData ends the waiting.
class NetRestTipsView : public BaseTipsView {
public:
    void init() override;
    bool isReConnet() const { return waiting_; }  // the player has pressed the button, and nothing is known yet

protected:
    void onCallBack() override;
    void oncancelCallBack() override;

private:
    void setData(const NetTips& tips);
    void wait(bool waiting);

    NetTips tips_;
    bool waiting_{};
    Ref<Armature> ring_;
};

constexpr const char* spinner = "404825";

}  // namespace

VIEW(NET_REST_TIPS, NetRestTipsView)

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
    // The old ring goes in both directions, so repeated waits do not pile up spinners.
    if (ring_) ring_->remove();
    if (!waiting) return;
    ring_ = showEffect(*this, spinner, 0, 5);
    ring_->setPosition(ring_->position() + Point{-5, -30});
}

void NetRestTipsView::onCallBack() {
    // A copy is called, because the callback may lead to setData, which overwrites tips_.
    const auto sure = tips_.sure;
    if (!sure) return;
    // Waiting starts before the callback; the other way round it would hide a question that the
    // callback had just brought up.
    wait(true);
    sure();
}

void NetRestTipsView::oncancelCallBack() {
    if (const auto cancel = tips_.cancel) cancel();
}
