// The guard of the next island.
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/format.hpp"
#include "game/screens/dig.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/dig/island_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/islands.hpp"

// setData draws the guard of the chosen island, and the fight button asks for a battle with the
// guard that guardOf gives for the page's number.
class DigChallengeView : public IslandPage {
public:
    void init() override {
        openPage();
        takes(&DigChallengeView::setData);
        // number() is read at the tap and not here, since the island arrives later, through
        // setData.
        find("fight")->onTap([this] { startBattle(IslandFightAsk{guardOf(number())}); });
    }

private:
    void setData(const IslandChosen& chosen) {
        show(chosen.number);
        const IslandTables& tables = islandTables();
        const auto& guards = vars().g_ios_state == 0 ? tables.guardsInReview : tables.guards;
        const IslandGuardRow* guard = guards.find(guardOf(chosen.number));
        // Without a row for the guard the page closes before his figure, awards and power are
        // filled in.
        if (!guard) return closeSelfView();
        // Islands count from 1, the texts from 0: island 3 takes entry 2.
        find<Label>("about")->setText(uiTexts("DIG_DEC6")[chosen.number - 1].text());
        Node& place = *find("boss");
        // Cleared first, so that a second call of setData does not leave two figures.
        place.removeChildren();
        const auto boss = StandingFigure::ofModel(guard->boss_id, 250);
        boss->setPosition({place.size().width / 2, 0});
        place.addChild(boss);
        ItemEntries awards;
        for (const StageAward& award : guard->awards) awards.push_back({award.id, award.amount});
        showRewards(*find("awards"), awards);
        constexpr Color strong{255, 106, 90}, weak{154, 232, 111};
        auto* power = find<Label>("power");
        power->setText(G_transFormMoney_w(guard->power));
        // Equal power gets the weak colour: a guard of 5000 is strong for a player of 4999, but
        // not for one of 5000.
        power->setColor(guard->power > cache::Player().getPower() ? strong : weak);
    }
};

VIEW(DIG_CHALLENGE, DigChallengeView)
