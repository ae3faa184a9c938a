// Six places on a stage, for those who have recharged most today. Everybody else claps.
#include "game/common/dialogs.hpp"
#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/screens/rich_ranks.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/rank_place.hpp"
#include "message/activities.hpp"
#include "message/rules/rich_ranks.hpp"
#include "platform/engine.hpp"

namespace {

using namespace property_index;

// Two activities with one page: RICHRANK is limited in time and has a list for yesterday,
// OPENACTPRAISE has neither the button nor a limited event behind it.
ACTIVITY(3001, {view::RICHRANK})
ACTIVITY(1012, {view::OPENACTPRAISE, countOf<OPEN_ACT_PRAISE>})

template <class Ranks>
class PraiseView : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t rules = 12;
        open("RichRankView");
        for (std::int32_t place = 1; place <= places; ++place) {
            Node& slot = *find(text("place_", place));
            showRank(slot, place);
            showEffect(*slot.find("heart"), "404858");
            // The place is copied, as the loop variable is gone by the time of a tap.
            slot.find("praise")->onTap([this, place] { praise(place); });
        }
        find("rules")->onTap([] { showRules(rules); });
        find("refresh")->onTap([this] { refresh(); });
        find("recharge")->onTap(G_GoReCharge);
        showIf(!isLimited, *find("yesterday"));
        find("yesterday")->onTap([] { request(YesterdayAsk{}); });
        hear(&PraiseView::setData);
        hear(&PraiseView::praiseSucc);
        // Fills the six places as empty ones, so the page does not stand with raw parts until the
        // reply comes.
        showPlaces({});
        ask(typename Ranks::Ask{});
    }

private:
    static constexpr std::int32_t places = 6;
    static constexpr bool isLimited = std::same_as<Ranks, LimitedRichRank>;

    void setData(const typename Ranks::Reply& reply) {
        // Captures nothing, so it can safely be kept by the countdown.
        const auto askAgain = [] { request(typename Ranks::Ask{}); };
        const std::string note = uiText("RICH_RANK_DESC36", {reply.sumMoneyZs});
        // The note is the same for both kinds; what differs is how the page treats the time that
        // is left.
        if constexpr (isLimited) lasts(reply.lastTime, note);
        else staysAfter(reply.lastTime, note);
        // A clock of its own, for the settling of the day. When it runs out the ranks are asked
        // for again.
        countDown(*find<Label>("settled"),
                  {.seconds = reply.todayTime, .over = askAgain, .write = [](std::int64_t left) {
                       return uiText("RICH_RANK_DESC28", {G_getLeftTimeStr(left)});
                   }});
        showPraisesLeft(reply.todayZan);
        showPlaces(reply.qmthList);
    }
    // A praise brings new counts and places but no times, so the countdowns run on untouched.
    void praiseSucc(const typename Ranks::PraiseReply& reply) {
        showPraisesLeft(reply.todayZan);
        showPlaces(reply.qmthList);
    }
    // Keeps the number for praise to check later. A player below the level reads about that and
    // not about his praises.
    void showPraisesLeft(std::int32_t left) {
        left_ = left;
        tell(mayPraise() ? uiText("RICH_RANK_DESC6", {left}) : uiText("RICH_RANK_DESC30"));
    }

    void showPlaces(const std::vector<RichPlace>& all) {
        for (std::int32_t place = 1; place <= places; ++place) {
            // Searched by index, so the list may come in any order and with gaps. A place that
            // nobody holds gets a null pointer.
            const auto rich = std::ranges::find(all, place, &RichPlace::index);
            showPlace(*find(text("place_", place)), rich == all.end() ? nullptr : &*rich);
        }
    }
    // Null means an empty place: its figure, praise button and score are hidden and the rest is
    // skipped. An empty name gets the same substitute text as an empty place.
    static void showPlace(Node& slot, const RichPlace* rich) {
        for (const char* part : {"figure", "praise", "score"}) slot.find(part)->setVisible(rich);
        slot.find<Label>("name")->setText(rich && !rich->roleName.empty() ? rich->roleName : uiText("RES_GG_70"));
        if (!rich) return;
        Node& figure = *slot.find("figure");
        // Places are drawn again with each reply, and without this the new figure would stand in
        // front of the old.
        figure.removeChildren();
        const std::int64_t head = headByName(rich->roleName, rich->roleSex);
        auto person = StandingFigure::ofPlayer(head, static_cast<int>(figure.size().width));
        person->setPosition({figure.size().width / 2, 0});
        figure.addChild(person);
        slot.find<Label>("diamonds")->setText(G_transFormMoney_w(rich->czZs));
        slot.find<Label>("praises")->setText(toText(rich->dianZan));
        // The share is in hundredths: 150 is written as ×1.5.
        slot.find<Label>("factor")->setText(text("×", toText(static_cast<double>(shareOf<Ranks>(rich->index)) / 100)));
    }

    static bool mayPraise() { return cache::Player().getLevel() >= richRankLevel(); }
    // The level is checked before the praises left, so a player below it learns the real
    // hindrance. Neither case sends a request.
    void praise(std::int32_t place) const {
        if (!mayPraise()) return G_TipsOfstr(uiText("RICH_RANK_DESC30"));
        if (left_ <= 0) return G_TipsOfstr(uiText("ACTIVE_TEXT68"));
        request(typename Ranks::PraiseAsk{place});
    }
    void refresh() {
        constexpr double pause = 5;
        const double now = engine().wallTime(), passed = now - refreshed_;
        // After 1.7 seconds the tip says 4, from 5 less the 1 full second, and it never falls
        // below 1. If the clock was set back, passed is negative and the refresh goes through,
        // otherwise the player might wait for hours.
        if (passed >= 0 && passed < pause)
            return G_TipsOfstr(uiText("RICH_RANK_DESC39", {static_cast<std::int64_t>(pause - std::floor(passed))}));
        // Set only when a request goes out, so tapping during the pause does not make it longer.
        refreshed_ = now;
        request(typename Ranks::Ask{});
    }

    std::int32_t left_{};
    double refreshed_{};
};

using RichRankView = PraiseView<LimitedRichRank>;
using ActivePraiseView = PraiseView<OpeningRichRank>;

}  // namespace

VIEW(RICHRANK, RichRankView)
VIEW(OPENACTPRAISE, ActivePraiseView)
