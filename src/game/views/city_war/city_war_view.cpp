// The land of the six cities: who holds which of them, which burn, and what the player can carry against them.
#include "game/cache/player_cache.hpp"
#include "game/common/abroad.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/trials.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/city_war.hpp"
#include "game/views/city_war/cities.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

// Both ends of the hours count as open, and the player must have reached the level. The server's
// time is converted before it is compared with them.
bool isOpen() {
    const CityWarHours hours = cityWarHours();
    const std::int64_t now = G_severTime(cache::Player().getSeverTime());
    return cache::Player().getLevel() >= cityWarLevel() && now >= hours.start && now <= hours.end;
}

ENTRANCE(KING_MAIN, {.below = main_page::trials})
TRIAL(cityWar, {view::KING_MAIN, []() -> std::int64_t { return isOpen() ? -1 : 0; }})

class KingContentionView : public BaseView {
public:
    // Puts the handlers on the map and then asks for the cities. From there each CitiesReply
    // redraws everything, whether it was caused by the timer, a countdown that ran out or another
    // screen that was closed.
    void init() override {
        constexpr double othersFight = 20;
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        // Both the city itself and its plate lead to its gate. The handlers take the id by value,
        // as they outlast the loop.
        for (const CityRow& row : cityWarTables().cities)
            for (const char* part : {"touch", "plate"})
                place(row.id).find(part)->onTap(
                    [id = row.id] { mgr::ViewMgr().showView(view::KING_AREA, CityChosen{id}); });
        for (const auto& [button, screen] : {std::pair("allotment", &view::KING_CHOOSE),
                                             {"veins", &view::KING_MAIN_LM},
                                             {"ranks", &view::KING_RANK},
                                             {"shop", &view::KING_SHOP}})
            find(button)->onTap([screen] { mgr::ViewMgr().showView(*screen); });
        find("rules")->onTap([] { showRules(40); });
        hear(&KingContentionView::setData);
        // What others do on the map is not reported by itself, so the cities are asked for every
        // 20 seconds.
        every(othersFight, refreshCities);
        ask(CitiesAsk{});
    }
    void onCloseSelfView() override { backToTrials(*this); }

private:
    // The node is used without a check, so each city in the rules or in a reply needs one named
    // after its id.
    Node& place(std::int32_t cityId) { return *find(text("city_", cityId)); }

    void setData(const CitiesReply& reply) {
        // Time left means that the war is on. The same label then counts to its end, and otherwise
        // to the next beginning.
        const bool isOn = reply.leftTime > 0;
        find<Label>("until")->setText(uiText(isOn ? "CITY_ENDS" : "CITY_BEGINS"));
        // At zero the cities are asked for again, and the reply turns the label round from one
        // case to the other.
        countDown(*find<Label>("time"),
                  {.seconds = isOn ? reply.leftTime : reply.nextStartLeftTime, .over = refreshCities});
        find<Label>("power")->setText(uiText("CITY_OWN_POWER", {reply.curLl, reply.storeMax}));
        // The lower bound of 1 avoids a division by zero while there is no store. With 30 of 120
        // the bar stands at 25.
        find<ProgressBar>("store")->setPercent(100 * static_cast<float>(reply.curLl) /
                                               static_cast<float>(std::max<std::int64_t>(1, reply.storeMax)));
        for (const City& city : reply.cityList) show(city);
    }

    // Runs for each city of every reply, so whatever a former state has left on the plate must be
    // overwritten or hidden here.
    void show(const City& city) {
        Node& spot = place(city.cityId);
        showFire(*spot.find("fire"), city);
        // The flag is looked up in the whole view and not below the city's own node.
        showFlag(*find(text("flag_", city.cityId)), city);
        Node* plate = spot.find("plate");
        // Shown from here on, once there is something to write on it.
        plate->setVisible(true);
        plate->find<Label>("name")->setText(cityName(city.cityId));
        plate->find<Label>("power")->setText(G_transFormMoney_w(city.leftLl));
        auto* holder = plate->find<Label>("holder");
        // Tested first, for the text and the colour alike: a free city has no holder whose name
        // could be split.
        const bool isFree = city.occupyName.empty();
        holder->setText(isFree        ? uiText("CITY_FREE")
                        : isOwn(city) ? uiText("CITY_OWN")
                                      : partsOf(city.occupyName).name);
        holder->setColor(isFree ? tone::good : isOwn(city) ? tone::gold : tone::plain);
        const std::int64_t peace = peaceLeft(city);
        // Hidden when the peace is over, so no countdown needs to be started for it.
        showIf(peace > 0, *plate->find("peace"));
        // When the peace ends, a new reply hides the note; the plate does not change by itself.
        if (peace > 0) countDown(*plate->find<Label>("peaceLeft"), {.seconds = peace, .over = refreshCities});
        // Comes last, because the texts and the visibility of the peace note decide how much room
        // the parts take.
        placeChildren(*plate);
    }
};

VIEW(KING_MAIN, KingContentionView)

}  // namespace
