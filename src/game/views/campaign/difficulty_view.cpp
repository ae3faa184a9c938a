// The evening is drawn aside when the map turns to the other difficulty.
#include "game/cache/campaign_cache.hpp"
#include "game/manager/view.hpp"
#include "game/screens/campaign.hpp"

class CopyAnimation : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        const bool isHard = cache::Copy().curHardLevel == difficulty::hard;
        Node* curtain = find("curtain");
        // The curtain wears the look that is being left, dusk when hard comes on, so curHardLevel
        // must already hold the new difficulty.
        find(isHard ? "dusk" : "night")->setVisible(true);
        // Closing is the last step of the sequence, so the view lasts until the curtain has moved.
        curtain->run(action::sequence(action::moveTo(0.8F, {-curtain->size().width / 2, curtain->position().y}),
                                      action::call([this] { closeSelfView(); })));
    }
};

VIEW(COPY_ANIMATION, CopyAnimation)
