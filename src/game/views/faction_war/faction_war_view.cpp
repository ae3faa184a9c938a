// The field between the two camps: how they stand, what the player has won for his, and who has just met whom.
#include "game/cache/faction_war_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/head_code.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/trials.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/faction_war.hpp"
#include "game/views/faction_war/factions.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/match_row.hpp"
#include "game/widgets/portrait.hpp"
#include "message/faction_war.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/tones.hpp"

namespace {

using namespace faction_war;

// Coming in asks with opens set, while the later refreshes in this view send a plain CampAsk. The
// gate is looked up at the moment of asking, not once at start.
ENTRANCE(CAMP_MIAN, {.admits = [] { return !isClosed("faction_war"); },
                     .below = main_page::trials,
                     .ask = [](int) { request(CampAsk{.opens = true}); }})
TRIAL(factionWar, {view::CAMP_MIAN, []() -> std::int64_t {
                       // The number itself is not passed on: a property of 3 gives -1 just as 1
                       // does, and 0 gives 0.
                       return cache::Player().getProperty(property_index::REAND_CAMP) > 0 ? -1 : 0;
                   }})

void play(const CampMatch& match) {
    // The fight cache has to be filled before the battle starts, since the fight's own view takes
    // names and heads from it. The moon's fighter takes the opponent's fields and the sun's
    // fighter the player's own, whichever camp the player belongs to.
    FightCache& fight = cache::Fight();
    fight.curFightName = match.moonName;
    fight.curFightSex = match.moonSex;
    fight.self_name = match.sunName;
    fight.self_sex = match.sunSex;
    startBattle(CampReplayAsk{match.rId});
}

void showFighter(Node& place, const std::string& name, std::int32_t sex, std::int64_t power) {
    showPortrait(*place.find("face"), headByName(name, sex), 0, power);
    place.find<Label>("power")->setText(uiText("ATHLET_DESC8") + toText(power));
}

void fillMatch(Node& row, const CampMatch& match) {
    const std::tm when = calendarTime(match.time);
    // Two digits for both, so five past nine reads 09:05 and the titles line up.
    const std::string time = formatText("%02d:%02d", {when.tm_hour, when.tm_min});
    auto* title = row.find<Label>("title");
    // The player's own match also tells the badges it brought and stands out in gold; others get
    // the bare time.
    title->setText(match.isOwn ? uiText("CAMP_OWN_MATCH", {time, match.badges}) : time);
    title->setColor(match.isOwn ? tone::gold : tone::faint);
    // The handler keeps its own copy of the match, so a tap still replays the right fight after a
    // refresh has replaced the cached list.
    showMatch(row, match.sunName, match.moonName, match.winner == sun, [match] { play(match); });
    showFighter(*row.find("one"), match.sunName, match.sunSex, match.sunPower);
    showFighter(*row.find("other"), match.moonName, match.moonSex, match.moonPower);
}

class CampMainView : public BaseView {
public:
    void init() override {
        constexpr const char* oldGiant = "70303503";
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        showEffect(*find("giant"), oldGiant);
        find("rules")->onTap([] { showRules(14); });
        find("ranks")->onTap([] { mgr::ViewMgr().showView(view::CAMP_RANK); });
        // Rows come from the cached state, so updateUi has to reload the table after the cache has
        // changed.
        find<TableView>("matches")->setList(cache::Camp().getData().matches, fillMatch);
        redrawOn<CampChanged>();
        askAgain([] { request(CampAsk{}); });
        updateUi();
    }
    void onCloseSelfView() override { backToTrials(*this); }

    void updateUi() override {
        const CampState& state = cache::Camp().getData();
        const CampState::Self& own = state.selfUserInfo;
        showCamps(*this, state);
        find<Label>("score")->setText(toText(own.score));
        find<Label>("wins")->setText(toText(own.wins));
        find<Label>("streak")->setText(toText(own.streak));
        // At zero the view asks for the state anew rather than working out the next round itself.
        countDown(*find<Label>("next"), {.seconds = own.nextTime, .over = askSoon});
        find<TableView>("matches")->reload(true);
    }

private:
    // Static, so the countdown can hold it without a pointer to this view.
    static void askSoon() { mgr::NetMgr().send(CampAsk{}); }
};

VIEW(CAMP_MIAN, CampMainView)

}  // namespace
