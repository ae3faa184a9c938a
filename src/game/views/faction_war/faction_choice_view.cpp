// In front of the two camps: whoever has joined none yet, or has come while their flags rest.
#include "game/cache/faction_war_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/trials.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/faction_war.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/faction_war/factions.hpp"
#include "game/widgets/speech_bubble.hpp"

namespace {

// Shows the two camps and a herald who speaks for them, and offers to join while the war is on.
// init places the herald before the first updateUi, which already speaks through words_. A
// CampChanged redraws the view from the cached state, so the join button only has to send its
// request.
class CampFirstView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        find("rules")->onTap([] { showRules(14); });
        find("join")->onTap([] { request(CampJoinAsk{}); });
        placeHerald();
        redrawOn<CampChanged>();
        askAgain([] { request(CampAsk{}); });
        updateUi();
    }
    void onCloseSelfView() override { backToTrials(*this); }

    void updateUi() override {
        const CampState& state = cache::Camp().getData();
        const bool isWar = state.timeStatu == 1;
        showCamps(*this, state);
        find("join")->setVisible(isWar);
        // Outside the war the herald names the winner instead of calling in turn: a sun score of
        // 120 against 100 gives camp 1, and an equal score gives camp 2.
        if (isWar) words_->sayInTurn(uiTexts("CAMP_CALLS"), 5);
        else words_->say(uiText("CAMP_OVER", {campName(state.sunScore > state.moonScore ? 1 : 2)}));
    }

private:
    void placeHerald() {
        constexpr std::int32_t watchman = 631400501;
        constexpr int width = 170;
        Node* place = find("herald");
        place->addChild(StandingFigure::ofModel(watchman, width));
        words_ = place->add<SpeechBubble>(290.0F);
        // Follows from the figure's width: 170 puts the bubble at 75, a little left of the middle,
        // and 180 high.
        words_->setPosition({width / 2 - 10, width + 10});
    }

    SpeechBubble* words_{};
};

VIEW(CAMP_FIRSTR, CampFirstView)

}  // namespace
