// The champion of all towns, for everybody to worship once a day.
#include "game/common/abroad.hpp"
#include "game/common/head_code.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/championship.hpp"
#include "game/things/standing_figure.hpp"
#include "message/championship.hpp"
#include "message/rules/constants.hpp"

namespace {

// WorshippedReply draws the whole screen, while WorshipReply, the answer to a tap, renews just the
// count and the button and leaves the figure alone.
class Cross2WinnerView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        find<Label>("gift")->setText(toText(constant("cross_tzzz_today_mb_award").integer()));
        find("worship")->onTap([] { request(WorshipAsk{}); });
        hear(&Cross2WinnerView::setData);
        hear(&Cross2WinnerView::setserverData);
        ask(WorshippedAsk{});
    }

private:
    void setData(const WorshippedReply& reply) {
        constexpr int width = 240;
        // An empty name means that there is no champion. This must be set before showWorships(),
        // which reads it for the button.
        isThere_ = !reply.tzzzName.empty();
        find<Label>("name")->setText(isThere_ ? reply.tzzzName : uiText("STAR_NO_CHAMPION"));
        Node* place = find("figure");
        place->removeChildren();
        // The name comes with its town in one string. The head is looked up by the bare name, so
        // it is split first.
        const NameAbroad who = partsOf(reply.tzzzName);
        place->addChild(isThere_ ? StandingFigure::ofPlayer(headByName(who.name, reply.sex), width)
                                 : StandingFigure::ofNobody(width));
        showWorships(reply.mbrs, reply.todayMb != 0);
    }
    void setserverData(const WorshipReply& reply) {
        G_TipsOfstr(uiText("RES_BIG_60", {reply.mbAward}));
        showEffect(*find("stage"), "404837");
        // The count comes from the server's reply and is not added up here, so worships by others
        // are in it too.
        showWorships(reply.mbrs, reply.todayMb != 0);
    }
    void showWorships(std::int32_t count, bool isDone) {
        find<Label>("count")->setText(uiText("STAR_WORSHIPS", {count}));
        auto* button = find<Button>("worship");
        // Needs a champion and a worship still open for today. The title depends on the second
        // alone, so without a champion the button is disabled but may still invite.
        button->setEnabled(isThere_ && !isDone);
        button->setTitle(uiText(isDone ? "STAR_WORSHIPPED" : "STAR_WORSHIP"));
    }

    // Outlives the reply that set it, because a later WorshipReply does not tell whether there is
    // a champion.
    bool isThere_{};
};

VIEW(CROSS_2_WINNER, Cross2WinnerView)

}  // namespace
