// The evolution palaces: packs for diamonds, a few of each a day.
#include "game/common/spending.hpp"
#include "game/screens/palace.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/palace.hpp"
#include "message/tables.hpp"

namespace {

// Fills one page template for two palaces; the Palace type names the messages and the table of
// packs. Each Reply redraws the rows. A BuyReply is not read at all but sends a new Ask, so the
// counts on the page come from a full Reply and are not reckoned here.
ACTIVITY(3003, {view::PALACE})
ACTIVITY(1011, {view::OPENACTPALACE})

template <class Palace>
class PalaceView : public ActivityPage {
public:
    void init() override {
        open();
        hear(&PalaceView::setGiftInfo);
        hear<typename Palace::BuyReply>([](const auto&) { request(typename Palace::Ask{}); });
        ask(typename Palace::Ask{});
    }

private:
    void setGiftInfo(const typename Palace::Reply& reply) {
        const std::string note = uiText("ACT2_PALACE_DESC3");
        if constexpr (std::same_as<Palace, LimitedPalace>) lasts(reply.lastTime, note);
        else staysAfter(reply.lastTime, note);
        // A new day can change the counts, so the page asks again when todayTime has run out.
        dayLasts(reply.todayTime, [] { request(typename Palace::Ask{}); });
        std::vector<RewardRow> rows;
        for (const PalacePackRow& pack : packs_) {
            const std::int32_t left = valueOf(reply.canBuys, pack.id, pack.count);
            // A count of 99'999 or more is shown in words, 99'998 still as a number. At 0 the pack
            // stays in the list, marked as taken and with another title on its button.
            const std::string count = left >= endless ? uiText("RICH_RANK_DESC29") : toText(left);
            rows.push_back({.caption = pack.name,
                            .note = text(uiText("RICH_RANK_DESC19"), count),
                            .items = pack.gifts,
                            .state = left > 0 ? RewardRow::ready : RewardRow::taken,
                            .price = pack.price,
                            .before = pack.original_price,
                            .button = uiText(left > 0 ? "BUY" : "JUST_BUY"),
                            .take = [id = pack.id, price = pack.price] {
                                if (G_BuyAnything(money::diamonds, price)) request(typename Palace::BuyAsk{id});
                            }});
        }
        showRows(std::move(rows), RewardRows::asGiven);
    }

    static constexpr std::int32_t endless = 99'999;
    Table<PalacePackRow> packs_{Palace::packs};
};

using EvolutionPalaceView = PalaceView<LimitedPalace>;
using OpenEvoPalaceView = PalaceView<OpeningPalace>;

}  // namespace

VIEW(PALACE, EvolutionPalaceView)
VIEW(OPENACTPALACE, OpenEvoPalaceView)
