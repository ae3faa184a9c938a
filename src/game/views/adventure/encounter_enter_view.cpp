// Somebody new stands by the way. It waits a second for a tap, then it shows where he can be found.
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/adventure.hpp"
#include "game/screens/guide.hpp"
#include "game/views/adventure/adventure_view.hpp"

// Pops up for one newly met encounter and shows the sign and name of its kind. A tap within the
// first second asks for the encounter list and closes the view. Otherwise flyHome() shrinks the
// sign into the button point that the adventure view supplies, and closes when the flight is over.
class EncounterEnterView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        bBackGround = true;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        mgr::ViewMgr().closeOpen({view::OPEN_FUNC});
        takes(&EncounterEnterView::setData);
        find("met")->onTap([this] {
            request(EncounterListAsk{.opens = true});
            closeSelfView();
        });
        after(1, [this] { flyHome(); });
    }

private:
    void setData(const Encounter& met) {
        const EncounterKindRow* kind = adventureTables().kinds.find(met.advenType);
        if (!kind) return;
        find<Image>("icon")->setPicture(text("sign:", kind->img_icon, "?size=84&color=gold"));
        find<Label>("kind")->setText(kind->name);
    }
    void flyHome() {
        const auto* adventure = dynamic_cast<AdventureView*>(mgr::ViewMgr().get(view::ADVENTUREVIEW));
        // Without an adventure view there is no point to fly to, so the view just closes.
        if (!adventure) return closeSelfView();
        constexpr float flight = 0.3F;
        Node& met = *find("met");
        // From here the sequence does the closing; a tap in mid-flight would ask for the list and
        // close as well.
        met.setTouchable(false);
        met.run(action::sequence(
            action::spawn(action::moveTo(flight, met.parent()->toOwn(adventure->getQiyuBtnPoint()), action::sineIn),
                          action::scaleTo(flight, 0)),
            action::call([this] { closeSelfView(); })));
    }
};

VIEW(ENCOUNTERENTER, EncounterEnterView)
