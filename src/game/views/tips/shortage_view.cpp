// Something is used up, or is done again and again.
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/screens/tips.hpp"
#include "game/widgets/tips_view.hpp"
#include "message/player.hpp"
#include "message/rules/extras.hpp"
#include "platform/tones.hpp"

namespace {

// Turns a NoEnough question into the data of the general tips dialog. ask keeps the question and
// copies its buttons and callbacks, writeBody adds the text that suits its body, and the inherited
// setData displays the result. A BuyStaminaReply asks an amount question again at the next price.
class Noenoughtview : public TestTipsView {
public:
    void init() override;

private:
    void ask(const NoEnough& question);
    void send101006Callback(const BuyStaminaReply&);

    NoEnough question_;
};

// Fills only the text and, for adv and cross, the label of the checkbox. Some bodies use coloured
// pieces and others a single rich text, so a new body needs its own case or the dialog stays
// without words.
void writeBody(const NoEnough& question, TipsData& tips) {
    using Body = NoEnough::Body;
    switch (question.body) {
        case Body::vip:
            tips.pieces = {{question.text + "\n", tone::pale},
                           {uiText("RES_VIP_VIP") + uiText("ACTIVE_TEXT42"), tone::gold}};
            break;
        case Body::adv:
            tips.richtext = question.text;
            tips.checktext = uiText("NOT_AGAIN_TODAY");
            break;
        case Body::over:
        case Body::vipshop: tips.richtext = question.text; break;
        case Body::cross:
            tips.pieces = {{uiText("DEC_NEW_55"), tone::pale},
                           {.img = "money:2?size=30"},
                           {question.text, tone::gold},
                           {"，" + uiText("DEC_NEW_56"), tone::pale}};
            tips.checktext = uiText("NOT_AGAIN_TODAY");
            break;
        case Body::amount:
            tips.pieces = {{uiText("ACTIVE_TEXT39"), tone::pale},
                           {question.text, tone::gold},
                           {uiText("ACTIVE_TEXT40"), tone::pale}};
            break;
    }
}

}  // namespace

VIEW(NOENOUGHTVIEW, Noenoughtview)

void Noenoughtview::init() {
    TestTipsView::init();
    takes(&Noenoughtview::ask);
    hear(&Noenoughtview::send101006Callback);
}

void Noenoughtview::ask(const NoEnough& question) {
    // Kept so that the reply can ask again with the same buttons and callbacks.
    question_ = question;
    TipsData tips{.sure = question.sure,
                  .cancel = question.cancel,
                  .cancels = question.cancels,
                  .surestr = question.surestr,
                  .cancelstr = question.cancelstr,
                  .title = true};
    writeBody(question, tips);
    setData(tips);
}

// Of adventure attempts: the next one has its own price.
void Noenoughtview::send101006Callback(const BuyStaminaReply&) {
    // In the other bodies the text is not this price and must not be overwritten.
    if (question_.body != NoEnough::Body::amount) return;
    // The count comes from the player cache, not from the reply: at 4 purchases the text becomes
    // the price of the fifth.
    question_.text = toText(priceOf(Extra::adventure, cache::Player().advbuyCount + 1));
    // A copy is passed because ask assigns its argument to question_, which would otherwise be
    // assigned to itself.
    ask(NoEnough(question_));
}
