// The three veins that spirit power comes from: each runs faster and holds more with its levels.
#include "game/cache/player_cache.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/city_war.hpp"
#include "game/views/city_war/cities.hpp"
#include "platform/tones.hpp"

namespace {

// Shows the state of the spirit veins and sells their unlocking and their next levels for
// diamonds. The first view redraws itself from the vein list in either of two replies and opens
// the second with a VeinGrowth, which names the vein, the side to be raised and the present level.
// The second looks up the present and the next level, shows both and sends the request. The vein
// reply that follows closes the second view and redraws the first, so neither changes a level by
// itself.
std::string speedAt(const VeinSpeedRow& level) { return uiText("CITY_VEIN_FLOWS", {perMinute(level.speed)}); }

class KingLingliCultivateView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        hear<CitiesReply>([this](const auto& reply) { show(reply.myLmList); });
        hear<VeinReply>([this](const auto& reply) { show(reply.myLmList); });
        ask(CitiesAsk{});
    }
    void onCloseHandler() override { refreshCities(); }

private:
    void show(const std::vector<Vein>& veins) {
        for (const Vein& vein : veins)
            if (const VeinRow* row = cityWarTables().veins.find(vein.lmId)) show(vein, *row);
        for (const char* part : {"veins", "all"}) find(part)->setVisible(true);
        find<Label>("sum")->setText(uiText("CITY_VEINS_SUM", {perMinute(powerSpeed(veins)), storeOf(veins)}));
    }
    void show(const Vein& vein, const VeinRow& row) {
        Node& place = *find(text("vein_", vein.lmId));
        place.find("open")->setVisible(vein.active == 1);
        place.find("closed")->setVisible(vein.active != 1);
        place.find<Label>("name")->setText(row.name);
        place.find<Label>("about")->setText(row.desc);
        place.find<Label>("why")->setText(row.desc);
        place.find<Label>("cost")->setText(toText(row.need_zs));
        // The row is held by reference and read at the tap, so the table it comes from has to stay
        // in place while the view is open.
        place.find("unlock")->onTap([&row] {
            if (G_BuyAnything(money::diamonds, row.need_zs)) request(VeinAsk{VeinAsk::unlock, row.id});
        });
        const VeinSpeedRow* speed = veinSpeed(vein.lmId, vein.speedLev);
        const VeinStoreRow* store = veinStore(vein.lmId, vein.storeLev);
        place.find<Label>("speed")->setText(speed ? speedAt(*speed) : "");
        place.find<Label>("store")->setText(store ? toText(store->max) : "");
        // A missing row for the next level means that the vein is fully grown. At speed level 3
        // the row for level 4 is looked up; if there is none, the null pointer becomes false and
        // the button is disabled.
        letRaise(place, "raise_speed", veinSpeed(vein.lmId, vein.speedLev + 1), {vein.lmId, false, vein.speedLev});
        letRaise(place, "raise_store", veinStore(vein.lmId, vein.storeLev + 1), {vein.lmId, true, vein.storeLev});
    }
    static void letRaise(Node& place, const char* name, bool isPossible, const VeinGrowth& growth) {
        auto* button = place.find<Button>(name);
        button->setEnabled(isPossible);
        button->setTitle(uiText(isPossible ? "CITY_VEIN_RAISE" : "CITY_VEIN_FULL"));
        // The growth is copied into the handler, since the argument is a temporary that is gone
        // when letRaise returns.
        button->onTap([growth] { mgr::ViewMgr().showView(view::PET_UP_DIAMOND, growth); });
    }
};

class PetDiamondUpView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&PetDiamondUpView::choose);
        // The level offered was fixed when the view opened and is outdated once the vein has
        // changed, so the view closes instead of offering it again.
        hear<VeinReply>([this](const auto&) {
            G_TipsOfstr(uiText("RES_BIG_17"));
            closeSelfView();
        });
        endWithLine();
    }

private:
    void choose(const VeinGrowth& growth) {
        const VeinRow* vein = cityWarTables().veins.find(growth.lmId);
        find("plate")->find<Label>("Text_title")->setText(vein ? vein->name : "");
        find<Label>("what")->setText(uiText(growth.isStore ? "CITY_VEIN_STORE" : "CITY_VEIN_SPEED"));
        const auto stored = [](const VeinStoreRow& level) { return toText(level.max); };
        if (growth.isStore) offer(growth, veinStore, stored);
        else offer(growth, veinSpeed, speedAt);
    }
    // Speed and store levels are rows of different types. The lookup passed in settles the type,
    // and the writer given with it must accept the same one.
    template <class Level, class Write>
    void offer(const VeinGrowth& growth, const Level* (*levelOf)(std::int32_t, std::int32_t), Write write) {
        const Level *now = levelOf(growth.lmId, growth.level), *next = levelOf(growth.lmId, growth.level + 1);
        // Without both levels there is nothing to compare, and neither the labels nor the button
        // are set.
        if (!now || !next) return;
        find<Label>("now")->setText(write(*now));
        find<Label>("next")->setText(write(*next));
        find<Label>("cost")->setText(toText(next->cost_zs));
        // The condition belongs to the next level, not the present one. If that asks for VIP 5 and
        // the player has 4, the label takes the bad tone and a tap leads to recharging instead of
        // buying.
        const bool isReached = cache::Player().getVip() >= next->vip;
        auto* vip = find<Label>("vip");
        vip->setText(text("VIP", next->vip));
        vip->setColor(isReached ? tone::good : tone::bad);
        find("raise")->onTap([growth, next, isReached] {
            if (!isReached) return askRecharge(uiText("CITY_VEIN_VIP", {next->vip}));
            if (G_BuyAnything(money::diamonds, next->cost_zs))
                request(VeinAsk{growth.isStore ? VeinAsk::store : VeinAsk::speed, growth.lmId});
        });
    }
};

VIEW(KING_MAIN_LM, KingLingliCultivateView)
VIEW(PET_UP_DIAMOND, PetDiamondUpView)

}  // namespace
