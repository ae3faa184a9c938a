// Races for the highest level and the greatest power.
#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/common/tips.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/races.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/races.hpp"
#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"

namespace {

using namespace property_index;

constexpr std::int32_t powerRace = 1030;
// Both activities open the same view. They differ in the property behind their count, the same one
// that clearMark sets to 0.
ACTIVITY(1029, {view::ACTIVE_LEVEL, countOf<RANK_LEVEL>})
ACTIVITY(1030, {view::ACTIVE_LEVEL, countOf<RANK_POWER>})

class RankLevel : public ActivityPage {
public:
    void init() override {
        open("RankLevel");
        // The list is still empty here; showPraises reloads the table once a reply has filled it.
        find<TableView>("ranks")->setList(state_.rankList, [this](Node& row, const Racer& racer) { fill(row, racer); });
        find("Button_awards")->onTap([this] {
            // Before the first reply, or with nobody ranked, the tap does nothing.
            if (!state_.rankList.empty()) mgr::ViewMgr().showView(view::ACTIVE_LEVEL_AWARD, state_);
        });
        hear(&RankLevel::setData);
        hear(&RankLevel::updatePraise);
        ask(RaceAsk{race()});
    }

private:
    // The activity number decides which race this page asks for, praises in and clears the mark
    // of.
    std::int32_t race() const { return activity() == powerRace ? RaceAsk::power : RaceAsk::level; }

    void setData(const RaceReply& reply) {
        // The level page and the power page hear the same kind of reply, so one for the other race
        // must not overwrite this state.
        if (reply.type != race()) return;
        state_ = reply;
        const ActivityRow* row = conf::active().getConfItem(activity());
        // The time for which the ranks stay up after the race. With openDay 10 and clearingDay 7
        // it is three days, and four hours more if fengce is set. Without a row the days count as
        // 0.
        const std::int64_t standing =
            (row ? (row->openDay - row->clearingDay) * aDay : 0) + (vars().fengce ? 4 * anHour : 0);
        // With three days of standing, four days remaining mean a race with one day to go, while
        // exactly three mean that it is over.
        runs_ = reply.remainTime > standing;
        if (runs_) lasts(reply.remainTime - standing, [this] { request(RaceAsk{race()}); });
        else staysAfter(reply.remainTime, uiText("ACTIVE_TEXT81"));
        showPraises();
    }
    // Takes over just the counts. The ranks and the times stay as the last RaceReply left them.
    void updatePraise(const PraiseReply& reply) {
        state_.praiseCount = reply.praiseCount;
        state_.totalPraiseMap = reply.totalPraiseMap;
        showPraises();
    }
    std::int64_t praisesLeft() const {
        // Never below 0, even if more praises were given than the constant now allows, so the test
        // for 0 is enough elsewhere.
        return std::max<std::int64_t>(0, constant("act_level_rank_praise_count").integer() - state_.praiseCount);
    }
    void clearMark() const { cache::Player().updateProperty(race() == RaceAsk::power ? RANK_POWER : RANK_LEVEL, 0); }
    void showPraises() {
        // Nothing is left to do here once the race is over or the praises are used up, so the mark
        // goes.
        if (!runs_ || praisesLeft() == 0) clearMark();
        tell(uiText("ACTIVE_TEXT62", {constant("act_level_rank_praise_get_diamond").integer(), praisesLeft()}));
        find<TableView>("ranks")->reload(true);
    }

    void fill(Node& row, const Racer& racer) {
        // The place comes from the address: the third element is 2 past the start, which gives 3.
        // It holds only while the table passes elements of state_.rankList itself and not copies.
        const auto place = static_cast<std::int32_t>(&racer - state_.rankList.data()) + 1;
        showRankRow(row, {.place = place,
                          .head = headByName(racer.playerName, racer.sex),
                          .name = racer.playerName,
                          .below = racer.guildName,
                          .value = G_transFormMoney_w(racer.value)});
        auto* praise = row.find<Button>("praise");
        praise->setTitle(uiText("ACTIVE_PRAISE", {valueOf(state_.totalPraiseMap, place)}));
        // Keeps the place and not the racer, whose reference would dangle after the next reply.
        // The race and the praises left are checked at the tap, so they are up to date.
        praise->onTap([this, place] {
            if (!runs_) return G_TipsOfstr(uiText("ACTIVE_TEXT80"));
            if (praisesLeft() == 0) return G_TipsOfstr(uiText("ACTIVE_TEXT68"));
            request(PraiseAsk{race(), place});
        });
    }

    RaceReply state_;
    bool runs_{};
};

}  // namespace

VIEW(ACTIVE_LEVEL, RankLevel)
