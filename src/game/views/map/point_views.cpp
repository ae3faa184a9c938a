// A field of the world map: what there is, who holds it, and what the player can do about it.
#include "game/base/colors.hpp"
#include "game/base/ui_text.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/map.hpp"
#include "game/views/map/dialog_parts.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

// The same key serves for the name of a point and for its power in powerOf().
std::int32_t keyOf(const MapPoint& point) { return pointKey(point.modelId, point.resLev); }
// The speed is converted to the yield of half an hour before it is formatted.
std::string rateOf(const MapPoint& point) {
    return text(G_transFormMoney(inHalfAnHour(point.collectSpeed)), "(", uiText("RES_BIG_80"), ")");
}
// An empty robName means that nobody holds the point; powerOf() makes the same test.
std::string holderOf(const MapPoint& point) { return point.robName.empty() ? uiText("RES_BIG_33") : point.robName; }

// Fills what both dialogs have in common, so the layouts of both need the facts "left", "rate",
// "place" and "holder".
void showPoint(Node& dialog, const MapPoint& point) {
    const Tile tile{point.x, point.y};
    showSight(dialog, tile, {.gridId = worldGrid().idOf(tile), .gridModelId = point.modelId, .leftNum = point.leftNum});
    setFact(dialog, "left", G_transFormMoney(point.leftNum));
    setFact(dialog, "rate", rateOf(point));
    setFact(dialog, "place", placeName(tile));
    setFact(dialog, "holder", holderOf(point));
}

}  // namespace

// Answers a GridReply with a short look at a point. From here the player either asks for its
// details or goes on to choose an attack. The prices depend on the rules and on what is held, not
// on the point, so they can be drawn before show() has run.
class DWorldMBView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DWorldMBView::show);
        showPrices();
        hear<MoneyChanged>([this](const auto&) { showPrices(); });
    }

private:
    // One of the two is paid.
    void showPrices() {
        const std::vector<Cost>& prices = mapRules().dispatch;
        // The layout has two places, price_1 and price_2; a third price in the rules would not be
        // shown.
        for (std::size_t i = 0; i < 2; ++i) {
            Node& place = *find(text("price_", i + 1));
            showIf(i < prices.size(), place);
            // The place is already hidden by now, and going on would read past the end of the
            // prices.
            if (i >= prices.size()) continue;
            const std::int64_t held = cache::Fortune().getMoneyByType(prices[i].type);
            place.find<Label>("held")->setText(G_transFormMoney(held));
            // Holding exactly the amount is enough: with a price of 5, holding 5 is shown as good
            // and 4 as bad.
            place.find<Label>("held")->setColor(held < prices[i].amount ? tone::bad : tone::good);
            showSum(place, prices[i].type, text(prices[i].amount, "/"));
        }
        showIf(prices.size() > 1, *find("or"));
        placeChildren(*find("prices"));
    }

    void show(const GridReply& reply) {
        const MapPoint& point = reply.result;
        showPoint(*this, point);
        setFact(*this, "name", pointName(keyOf(point)));
        setFact(*this, "spoils", G_transFormMoney(seizedFrom(point.collectedNum)));
        // The point is copied into both handlers, since the reply is only borrowed for the length
        // of this call.
        find("details")->onTap([this, point] {
            request(PointAsk{point.x, point.y});
            closeSelfView();
        });
        find("attack")->onTap([this, point] {
            // The machine is checked first, and the target view is opened only if that passes.
            // This view closes only when the other one was really opened, so a refusal leaves the
            // player where they were.
            if (isMachineReady({point.x, point.y}) && showOver(view::DWORLD_SELF_TOWAR, MapTarget(point)))
                closeSelfView();
        });
    }
};

// Shows a point in full, from a PointReply. Its single button changes its meaning with the holder:
// the player leaves an own point and attacks a foreign one.
class DWorldMsgView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DWorldMsgView::show);
    }

private:
    void show(const PointReply& reply) {
        const MapPoint& point = reply.result;
        showPoint(*this, point);
        find<Label>("Text_title")->setText(pointName(keyOf(point)));
        setFact(*this, "collected", G_transFormMoney(point.collectedNum));
        setFact(*this, "guild", point.robGuild.empty() ? uiText("GUILD_DEC58") : point.robGuild);
        find<Label>("power")->setText(powerOf(point));
        const bool isAllied = point.sameGuild == 1;
        find("allied")->setVisible(isAllied);

        auto* act = find<Button>("act");
        act->setTitle(uiText(reply.me ? "RES_BIG_81" : "RES_BIG_38"));
        // Three cases: an own point can be left, even if it also counts as allied; an allied point
        // of somebody else turns the button grey and dead; anything else can be attacked.
        act->setEnabled(reply.me || !isAllied);
        act->setGrey(!reply.me && isAllied);
        act->onTap([this, point, isOwn = reply.me != 0] { isOwn ? askToLeave(point) : attack(point); });
    }
    // Without a holder the power comes from the rules by the key of the point. Otherwise it is the
    // holder's own, followed by weekCoef when that is above zero.
    static std::string powerOf(const MapPoint& point) {
        if (point.robName.empty()) return G_FormatPower(pointPower(keyOf(point)));
        return G_FormatPower(point.power) + (point.weekCoef > 0 ? uiText("RES_BIG_107", {point.weekCoef}) : "");
    }
    // If the team is not free, nothing is sent and the view stays open.
    void attack(const MapPoint& point) {
        if (!isTeamFree()) return;
        request(DispatchAsk{point.x, point.y, DispatchAsk::go});
        closeSelfView();
    }
    void askToLeave(const MapPoint& point) {
        showTips({.richtext = uiText("RES_BIG_82"),
                  .sure =
                      [self = Ref<BaseView>(this), point] {
                          // The request goes out even when this view has closed while the question
                          // was open; only the closing needs the view, which is why self is
                          // tested.
                          request(LeavePointAsk{point.x, point.y});
                          if (self) self->closeSelfView();
                      },
                  .cancels = true});
    }
};

VIEW(DWORLD_MB_SOURE, DWorldMBView)
VIEW(DWORLD_MB_MSG, DWorldMsgView)
