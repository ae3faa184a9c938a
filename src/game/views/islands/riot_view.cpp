// The guard of the next island.
#include "game/cache/islands_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/format.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/islands/island_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/islands.hpp"
#include "platform/tones.hpp"

// Shows who guards an island, with figure, rewards and power, and starts the battle against him.
// The island comes in as an IslandChosen; setData hands its number to show, and the fight button
// and the IslandsChanged handler read it back through number().
class DigChallengeView : public IslandPage {
public:
    void init() override {
        openPage();
        takes(&DigChallengeView::setData);
        find("fight")->onTap([this] { startBattle(IslandFightAsk{guardOf(number())}); });
        // The battle may have been won, and only the answer lost.
        hear<IslandsChanged>([this](const auto&) {
            // Only an island that is among the player's own and idle leads on to DIG_SET; in other
            // cases the guard stays on view.
            const Island* own = cache::Dig().find(number());
            if (own && own->state == island::idle) mgr::ViewMgr().showView(view::DIG_SET, IslandChosen{number()});
        });
    }

private:
    void setData(const IslandChosen& chosen) {
        show(chosen.number);
        const IslandGuardRow* guard = findGuard(guardOf(chosen.number), inReview());
        if (!guard) return closeSelfView();
        // Islands count from 1 and the texts from 0.
        find<Label>("about")->setText(uiTexts("DIG_DEC6")[chosen.number - 1].text());
        Node& place = *find("boss");
        // A second IslandChosen would otherwise put another figure on top of the first.
        place.removeChildren();
        const auto boss = StandingFigure::ofModel(guard->boss_id, 250);
        boss->setPosition({place.size().width / 2, 0});
        place.addChild(boss);
        showRewards(*find("awards"), guard->prizes());
        auto* power = find<Label>("power");
        power->setText(G_transFormMoney_w(guard->power));
        // Equal power still counts as good.
        power->setColor(guard->power > cache::Player().getPower() ? tone::bad : tone::good);
    }
};

VIEW(DIG_CHALLENGE, DigChallengeView)
