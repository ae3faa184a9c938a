// The player's own cities: he sends spirit power there, and says how much of what his veins bring goes to each.
#include <numeric>

#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/city_war.hpp"
#include "game/views/city_war/cities.hpp"
#include "game/widgets/slider.hpp"

namespace {

// Shows the cities the player holds and turns his taps into orders that are checked before they go
// out. A tap on the send or share button stores the order in wish_ and asks for the list again;
// when setData receives that list and the city is still held, it sends the order. The answer to
// the order runs through setData once more, which then refreshes the cities and opens the success
// view. Percentages are changed locally in cities_ and leave this view only with a share order.
class KingChooseView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<TableView>("cities")->setList(cities_, [this](Node& row, const OwnCity& city) { fill(row, city); });
        slider_.open(*find("slider"), [this](std::int64_t) { showAmount(); });
        find("assign")->onTap([this] {
            if (slider_.value() < 1) return G_TipsOfstr(uiText("CITY_NO_POWER"));
            confirm({chosen_, AllotmentAsk::assign, {static_cast<std::int32_t>(slider_.value())}});
        });
        find("share")->onTap([this] { confirm({chosen_, AllotmentAsk::share, shares()}); });
        hear(&KingChooseView::setData);
        hear<CitiesReply>([this](const auto& reply) {
            power_ = reply.curLl;
            slider_.setRange(0, power_);
            // This comes last because it reads both the slider and power_.
            showAmount();
        });
        hear(&KingChooseView::onRefused);
        ask([this] { askAll(); });
    }
    void onCloseHandler() override { refreshCities(); }

private:
    static void askAll() {
        refreshCities();
        request(AllotmentAsk{});
    }
    void onRefused(const Refused<AllotmentReply>&, const AllotmentAsk& asked) {
        wish_.reset();
        // A refused order hints that the screen is out of date, so everything is asked for again.
        // A refused listing is not repeated, or refusals could follow one another without end.
        if (asked.reqType != AllotmentAsk::show) askAll();
    }
    // It goes out when the player has seen that the cities are still his.
    void confirm(AllotmentAsk wish) {
        wish_ = std::move(wish);
        request(AllotmentAsk{});
    }

    void setData(const AllotmentReply& reply) {
        // A listing and a completed order arrive as the same reply type, so reqType alone tells
        // them apart.
        const bool isAnswer = reply.reqType != AllotmentAsk::show;
        // The old list is kept for the loop below: the reply brings its own percentages, which
        // would wipe out changes not yet sent. A city that was not in the old list keeps the
        // figure from the reply.
        const std::vector<OwnCity> before = std::exchange(cities_, reply.myCityList);
        if (reply.reqType != AllotmentAsk::share)  // he may still be choosing them
            for (OwnCity& city : cities_)
                if (const auto same = std::ranges::find(before, city.cityId, &OwnCity::cityId); same != before.end())
                    city.autoPercent = same->autoPercent;
        if (!isHeld(chosen_)) chosen_ = cities_.empty() ? 0 : cities_.front().cityId;
        find("nothing")->setVisible(cities_.empty());
        find("body")->setVisible(!cities_.empty());
        stretch();
        show();
        if (isAnswer) {
            refreshCities();
            mgr::ViewMgr().showView(view::KING_CHOOSE_SUCCESS);
        } else if (const auto wish = std::exchange(wish_, {}); wish && isHeld(wish->cityId)) {
            // The exchange has already emptied wish_, so one confirmation sends its order once and
            // later listings do not repeat it.
            request(*wish);
        }
    }
    bool isHeld(std::int32_t cityId) const { return std::ranges::count(cities_, cityId, &OwnCity::cityId) > 0; }

    // --- shares ---

    std::int32_t rest() const {
        // Starts at 100 and takes off each city's percentage: 30, 20 and 10 leave 40.
        return std::accumulate(cities_.begin(), cities_.end(), 100, [](std::int32_t left, const OwnCity& city) {
            return left - std::clamp(city.autoPercent, 0, 100);
        });
    }
    std::vector<std::int32_t> shares() const {  // of all six
        std::vector<std::int32_t> percents;
        for (const CityRow& row : cityWarTables().cities) {
            const auto own = std::ranges::find(cities_, row.id, &OwnCity::cityId);
            // The position in the list tells which city a figure belongs to, so cities that are
            // not held must still add their 0.
            percents.push_back(own == cities_.end() ? 0 : own->autoPercent);
        }
        return percents;
    }
    void change(std::int32_t cityId, std::int32_t by) {
        const auto city = std::ranges::find(cities_, cityId, &OwnCity::cityId);
        if (city == cities_.end()) return;
        // The upper bound is the city's own share plus what is left over. With 30 here and 65
        // elsewhere the rest is 5, so a step of 10 ends at 35; a step down from 5 ends at 0.
        city->autoPercent = std::clamp(city->autoPercent + by, 0, city->autoPercent + rest());
        show();
    }

    // --- what is seen ---

    void fill(Node& row, const OwnCity& city) {
        constexpr std::int32_t step = 10;
        row.find<Image>("sight")->setPicture(text("room/city-", city.cityId, ".png"));
        row.find<Label>("name")->setText(cityName(city.cityId));
        row.find<Label>("power")->setText(toText(city.leftLl));
        row.find<Label>("percent")->setText(text(city.autoPercent, "%"));
        row.find("chosen")->setVisible(city.cityId == chosen_);
        // The handlers keep the id and not the city, because setData replaces the whole vector the
        // reference points into.
        row.find("less")->onTap([this, id = city.cityId] { change(id, -step); });
        row.find("more")->onTap([this, id = city.cityId] { change(id, step); });
        row.onTap([this, id = city.cityId] {
            chosen_ = id;
            show();
        });
    }
    // As high as the list has to be.
    void stretch() {
        constexpr float row = 110, around = 318, least = 460;
        Node* frame = find("frame");
        // One city would need 428 and gets the least height of 460; two need 538.
        const float height = std::max(least, around + row * static_cast<float>(cities_.size()));
        frame->setSize({frame->size().width, height});
    }
    void show() {
        find<TableView>("cities")->reload(true);
        find<Label>("rest")->setText(uiText("CITY_REST", {rest()}));
        find<Label>("to")->setText(uiText("CITY_SEND_TO", {cityName(chosen_)}));
        showAmount();
    }
    void showAmount() {
        find<Label>("amount")->setText(toText(slider_.value()));
        find<Label>("own")->setText(uiText("CITY_HELD", {power_}));
    }

    std::vector<OwnCity> cities_;
    // It is 0 while no city is held.
    std::int32_t chosen_{};
    std::int64_t power_{};
    // Holds one order between the tap and the next listing; a second tap before that replaces the
    // first.
    std::optional<AllotmentAsk> wish_;
    Slider slider_;
};

// It has arrived.
class KingChooseSuccessView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
    }
};

VIEW(KING_CHOOSE, KingChooseView)
VIEW(KING_CHOOSE_SUCCESS, KingChooseSuccessView)

}  // namespace
