// Whoever can't wait pays for it. Nothing leads here.
#include "game/cache/islands_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/spending.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/player.hpp"
#include "message/rules/islands.hpp"

namespace {

// Offers to hasten the practice on an island for diamonds. The PracticeInHaste handed over holds
// all that is shown and asked for; a tap sends the request, and only the server's IslandHasteReply
// closes the view.
class Dig_JiaSuview : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&Dig_JiaSuview::show);
        hear<IslandHasteReply>([this](const auto&) { closeSelfView(); });
    }

private:
    void show(const PracticeInHaste& practice) {
        showReward(*find("reward"), {conf::Item().getArg1(practice.item).arg5, practice.reward});
        find<Label>("price")->setText(toText(practice.price));
        find<Label>("hours")->setText(uiText("HASTE_HOURS", {practice.hours}));
        // The practice is copied into the handler, which runs long after the reference has ended.
        find("Button_sure")->onTap([practice] {
            if (G_BuyAnything(money::diamonds, practice.price)) request(IslandHasteAsk{practice.island});
        });
    }
};

VIEW(DIG_JIASU_SECOND, Dig_JiaSuview)

// The first island where somebody still practises.
UNOPENED(DIG_JIASU_SECOND, []() -> std::any {
    constexpr ItemId sandbag = 221015051;
    // These values stand if no island has a running practice.
    PracticeInHaste wish{.item = sandbag, .reward = 10'000, .price = priceOfHaste(1), .hours = 1};
    for (const Island& one : cache::Dig().getData().islandList) {
        const std::int64_t left = practiceLeft(one, cache::Player().getSeverTime());
        if (one.state != island::practising || left < 0) continue;
        // Begun hours count in full: 3600 seconds left give 7199 / 3600 = 1 hour, 3601 give 7200 /
        // 3600 = 2. The commas set the three fields in turn and then return wish.
        return wish.island = one.islandId, wish.price = priceOfHaste(left), wish.hours = (left + 3599) / 3600, wish;
    }
    return wish;
})

}  // namespace
