// A month card has just been switched on.
#include "game/base/ui_text.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/month_cards.hpp"
#include "message/artifacts.hpp"
#include "message/month_cards.hpp"

namespace {

// Announces which month cards were won, using the MonthCardsWon it is opened with, and on closing
// asks for the artifacts again. won.cards names one card, or the sum of the two ids when both came
// together.
class active_month_award : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&active_month_award::setGrayPic);
        mgr::Sound().playGetGood();
    }
    // With a card comes an artifact.
    void onCloseHandler() override { mgr::NetMgr().send(ArtifactListAsk{}); }

private:
    void setGrayPic(const MonthCardsWon& won) {
        constexpr std::int32_t both = MonthCardRow::common + MonthCardRow::extreme;
        for (const std::int32_t card : {MonthCardRow::common, MonthCardRow::extreme}) {
            Node* place = find(text("card_", card));
            place->setVisible(won.cards == card || won.cards == both);
            // A single card moves to the middle of the window and keeps its height; two stay where
            // the layout puts them.
            if (won.cards == card) place->setPosition({widget()->size().width / 2, place->position().y});
        }
        const char* const words[] = {"DUI_DEC_94", "DUI_DEC_95", "DUI_DEC_96"};
        // The texts are picked by won.cards - 1, so 1 reads the first; a value outside the range
        // leaves the label as it was.
        if (won.cards >= 1 && won.cards <= both) find<Label>("words")->setText(uiText(words[won.cards - 1]));
    }
};

}  // namespace

VIEW(ACTIVEMONTH_AWARD, active_month_award)
