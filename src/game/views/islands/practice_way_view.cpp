// The better a way to practise, the more often something is found.
#include "game/cache/player_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/islands.hpp"

// Shows the three ways to practise on an island for one duration, each with its title, pause,
// price or VIP demand, and lets the player pick one. The choice so far comes in as a WayChosen,
// from which setData fills the places out of the practice table. A tap goes to choose, which
// announces the new WayChosen and redraws, or tells which VIP level is missing. The view stays
// open after a choice until the sure button closes it.
class Dig_SetViewChoose : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&Dig_SetViewChoose::setData);
        find("sure")->onTap([this] { closeSelfView(); });
    }

private:
    static constexpr std::int32_t ways = 3;

    // Without VIP the first way is open, too.
    static bool isOpen(const IslandPracticeRow& row) {
        // With VIP 0 the left side is still 1, so a row with vip_lev 1 is open and one with
        // vip_lev 2 is not.
        return std::max<std::int64_t>(1, cache::Player().getVip()) >= row.vip_lev;
    }
    void setData(const WayChosen& chosen) {
        for (std::int32_t way = 1; way <= ways; ++way) {
            Node& place = *find(text("way_", way));
            const IslandPracticeRow* row =
                islandTables().practices.find(practiceId(chosen.island, way, chosen.duration));
            if (!row) continue;
            place.find<Label>("title")->setText(uiTexts("ISLANDS_WAYS")[way - 1].text());
            place.find<Label>("pause")->setText(uiText("DIG_DEC14", {row->award_diff / 60}));
            // Only the first cost is shown, so the row must have at least one.
            const Cost& price = row->cost_money.front();
            place.find<Image>("money")->setPicture(text("money:", price.type, "?size=34"));
            place.find<Label>("amount")->setText(toText(price.amount));
            showIf(isOpen(*row), *place.find("price"));
            place.find<Label>("vip")->setText(isOpen(*row) ? ""
                                              : inReview() ? uiText("DIG_DEC25_IOS")
                                                           : uiText("DIG_DEC25", {row->vip_lev}));
            place.find("chosen")->setVisible(way == chosen.way);
            place.onTap([this, chosen, way, row] { choose({chosen.island, way, chosen.duration}, *row); });
        }
    }
    void choose(const WayChosen& chosen, const IslandPracticeRow& row) {
        if (!isOpen(row)) {
            if (inReview()) return G_TipsOfstr(uiText("DIG_DEC25_IOS"));
            // The tip may outlast this view, so its handler holds a Ref and looks whether the view
            // is still there before closing it.
            return showTips({.richtext = uiText("DIG_DEC32", {row.vip_lev}),
                             .sure =
                                 [self = Ref<BaseView>(this)] {
                                     if (self) self->closeSelfView();
                                     G_GoReCharge();
                                 },
                             .cancels = true});
        }
        announce(chosen);
        // Drawn again with the new way, so that the chosen mark moves to it.
        setData(chosen);
    }
};

VIEW(DIG_CHOOSE, Dig_SetViewChoose)
