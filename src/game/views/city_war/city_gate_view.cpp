// Before the gate of a city: who holds it, and how much spirit power the player carries against him.
#include "game/cache/fight_cache.hpp"
#include "game/common/abroad.hpp"
#include "game/common/battles.hpp"
#include "game/common/compare.hpp"
#include "game/common/format.hpp"
#include "game/common/gates.hpp"
#include "game/common/head_code.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/city_war.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/city_war/cities.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/slider.hpp"
#include "platform/tones.hpp"

namespace {

// Choosing a city sends two requests. CitiesReply is just kept in state_, and CityReply then
// merges both into city_ and redraws. An attack takes the same way: it asks for fresh data first
// and starts from setData().
class KingAreaOperatingView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&KingAreaOperatingView::choose);
        hear<CitiesReply>([this](const auto& reply) { state_ = reply; });
        hear(&KingAreaOperatingView::setData);
        // A refused attack suggests that the screen is out of date, so the city is fetched again.
        hear<Refused<CityFightReply>>([this](const auto&) { refresh(); });
        // Without this a later, ordinary refresh would start the attack that was asked for
        // earlier.
        hear<Refused<CityReply>>([this](const auto&) { attacks_ = false; });
        slider_.open(*find("slider"), [this](std::int64_t) { showForecast(); });
        find("refresh")->onTap([this] { refresh(); });
        find("attack")->onTap([this] { prepareAttack(); });
        find("log")->onTap([this] { mgr::ViewMgr().showView(view::KING_BATTLE_FIELD, CityChosen{city_.cityId}); });
        find("look")->onTap([this] { compareAcross(city_.ocpCrossRoleId); });
        askAgain([this] {
            attacks_ = false;  // what was lost with the line is his to ask for again
            refresh();
        });
    }
    void onCloseHandler() override { refreshCities(); }

private:
    void choose(const CityChosen& chosen) {
        // Just the id is known yet. The rest of city_ is filled by the reply, and body stays out
        // of use until then.
        city_.cityId = chosen.cityId;
        find<Image>("sight")->setPicture(text("room/city-", chosen.cityId, ".png"));
        find("plate")->find<Label>("Text_title")->setText(cityName(chosen.cityId));
        refresh();
    }
    // The power that the player has comes with the first answer.
    void refresh() {
        refreshCities();
        request(CityAsk{city_.cityId});
    }

    void setData(const CityReply& reply) {
        const CityReply::Info& now = reply.cityInfo;
        // A reply for another city must not overwrite the one on the screen.
        if (now.cityId != city_.cityId) return;
        // Has to be worked out before city_ is overwritten below. The first reply, while body is
        // hidden, counts as a new holder too.
        const bool isNewHolder = !find("body")->visible() || city_.ocpCrossRoleId != now.ocpCrossRoleId;
        const auto listed = std::ranges::find(state_.cityList, now.cityId, &City::cityId);
        // The list brings what CityReply does not set here, such as ocpTime for the peace and the
        // fire and sex for the figure. The fields of the newer reply are then laid over it.
        if (listed != state_.cityList.end()) city_ = *listed;
        city_.occupyName = now.occupyName;
        city_.ocpPower = now.ocpPower;
        city_.leftLl = now.leftLl;
        city_.ocpCrossRoleId = now.ocpCrossRoleId;
        find("body")->setVisible(true);
        if (isNewHolder) showHolder();
        showFire(*find("fire"), city_);
        find<Label>("left")->setText(toText(city_.leftLl));
        find<Label>("strength")->setText(city_.ocpPower ? G_FormatPower(city_.ocpPower) : "—");
        find<Label>("income")->setText(uiText("CITY_PER_MINUTE", {perMinute(scoreSpeed(city_.cityId, 1))}));
        // Empty means that an attack is possible. The slider, the button and the waiting attack
        // all depend on this one answer.
        const std::string why = obstacle();
        find("carry")->setVisible(why.empty());
        find("why")->setVisible(!why.empty());
        showObstacle(why);
        find<Button>("attack")->setEnabled(why.empty());
        // The upper end is the smaller of what the player has and what the rules allow: with 5000
        // in hand and a limit of 3000 it is 3000.
        slider_.setRange(least(), std::min(state_.curLl, cityWarRule("max_cost_ll").integer()));
        // With 400 left this asks for 800, half of which still equals 400. For an unchanged holder
        // the player's own choice stays.
        if (isNewHolder) slider_.setValue(2 * city_.leftLl);  // so that it falls in any case
        showForecast();
        // Against somebody else he thinks again.
        if (std::exchange(attacks_, false) && why.empty() && !isNewHolder) attack();
    }

    void showHolder() {
        constexpr int width = 170;
        const bool isFree = city_.occupyName.empty();
        const NameAbroad who = partsOf(city_.occupyName);
        find<Label>("name")->setText(isFree ? uiText("CITY_FREE") : who.name);
        find<Label>("town")->setText(isFree ? uiText("CITY_FREE_HINT") : who.town);
        // There is nobody to compare with in a free city, and no use in comparing with oneself.
        find("look")->setVisible(!isFree && !isOwn(city_));
        Node* place = find("holder");
        place->removeChildren();
        if (!isFree) place->addChild(StandingFigure::ofPlayer(headByName(who.name, city_.sex), width));
    }

    // --- an attack ---

    std::int64_t least() const { return cityWarTables().cities.find(city_.cityId)->min_li; }

    // The holder is left out, because showObstacle() asks this on its own and would otherwise
    // write the peace over the note that the city is his.
    bool hasPeace() const { return peaceLeft(city_) > 0 && !isOwn(city_); }
    void showObstacle(const std::string& why) {
        auto* label = find<Label>("why");
        // A countdown still running on this label would write over the new text.
        stopCountDown(*label);
        label->setText(why);
        // The same order as in obstacle(): while the war is closed, that note stays and no peace
        // is counted. At zero a refresh brings the slider and the button back.
        if (state_.leftTime > 0 && hasPeace())
            countDown(*label, {.seconds = peaceLeft(city_),
                               .over = [this] { refresh(); },
                               .write = [](std::int64_t left) { return uiText("CITY_PEACE", {left}); }});
    }
    // Why nobody can attack it now.
    std::string obstacle() const {
        // The first reason that applies is shown, so the order matters: closed hours go before
        // ownership, then peace, then too little power.
        if (state_.leftTime <= 0) return uiText("CITY_CLOSED");
        if (isOwn(city_)) return uiText("CITY_IS_OWN");
        if (hasPeace()) return uiText("CITY_PEACE", {peaceLeft(city_)});
        if (state_.curLl < least()) return uiText("CITY_TOO_WEAK", {least()});
        return "";
    }

    // A battle that is lost takes half as much out of the city.
    void showForecast() {
        const std::int64_t carried = slider_.value();
        find<Label>("carried")->setText(toText(carried));
        auto* forecast = find<Label>("forecast");
        // With 300 left, 299 carried leaves 1, 300 makes the city fall if the battle is won, and
        // 600 in any case. The halving rounds down, so 599 counts as 299 and is not enough.
        const bool falls = carried >= city_.leftLl, fallsAnyway = carried / 2 >= city_.leftLl;
        forecast->setText(fallsAnyway ? uiText("CITY_FALLS_ANYWAY")
                          : falls     ? uiText("CITY_FALLS")
                                      : uiText("CITY_STANDS", {city_.leftLl - carried}));
        forecast->setColor(fallsAnyway ? tone::gold : falls ? tone::good : tone::warm);
    }

    // With what the city is like now, not when the player came.
    void prepareAttack() {
        // Below the level for the city war nothing is asked for and no attack is noted.
        if (closedUntil(cityWarLevel())) return;
        // Must be set before the reply can come. setData() takes the mark back with that reply,
        // whether it attacks or not, so one tap starts one attack at most.
        attacks_ = true;
        refresh();
    }
    void attack() {
        // The battle reads its opponent from this cache, and its land from curFightIndex, so all
        // three must be set before it starts.
        FightCache& fight = cache::Fight();
        fight.curFightName = partsOf(city_.occupyName).name;
        fight.curFightSex = city_.sex;
        fight.curFightIndex = city_.cityId;
        startBattle(CityFightAsk{city_.cityId, slider_.value()});
    }

    City city_;
    CitiesReply state_;
    Slider slider_;
    bool attacks_{};
};

VIEW(KING_AREA, KingAreaOperatingView)

}  // namespace
