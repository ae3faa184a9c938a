// The champion of the tournament, for everybody to praise.
#include "game/cache/player_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/compare.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/tournament_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/tournament.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/badge.hpp"
#include "message/tournament.hpp"

// Shows the champion, takes praise for him, and leads to the ranking, the thanks settings and a
// comparison. Once ChampionReply or its refusal arrives, setData draws everything from the contest
// cache rather than from the message. A praise reply goes to updateinfo instead, which plays the
// effects and passes the new count to showPraise.
ENTRANCE(CONTEST_WIN_MIAN, {.entered = [] { mgr::Sound().playViewXunshoushizhiwang(); }})

namespace {

// More than a test: it also tells the player when there is no champion. It belongs in tap
// handlers, not in drawing code.
bool isThere() {
    if (cache::Contest().getIswinnernull()) G_TipsOfstr(uiText("CONTEST_DEC42"));
    return !cache::Contest().getIswinnernull();
}

class Contest_WinnerMain : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        showEffect(*find("glory"), glory);
        find("champion")->onTap([this] { compare(); });
        find("ranks")->onTap([] {
            if (isThere()) mgr::ViewMgr().showView(view::CONTEST_WIN_RANK);
        });
        find("settings")->onTap([] { mgr::ViewMgr().showView(view::CONTEST_WIN_SET); });
        find("praise")->onTap([] {
            if (isThere()) request(PraiseChampionAsk{});
        });
        hear<ChampionReply>([this](const auto&) { setData(); });
        // A refusal draws too, so the view can show the figure of nobody if the cache has no
        // champion.
        hear<Refused<ChampionReply>>([this](const auto&) { setData(); });
        hear(&Contest_WinnerMain::updateinfo);
        hear<PropertyChanged>([this](const auto&) { setRedPoint(); });
        // Needed once here, as the handler above runs only when a property changes.
        setRedPoint();
        ask(ChampionAsk{});
        ask([] { mgr::NetMgr().unasked(ChampionDaysAsk{}); });  // for the champion alone
    }
    void onCloseSelfView() override { G_mainView(); }

private:
    static constexpr const char* glory = "404837";

    void setData() {
        constexpr int width = 260;
        const ContestCache& contest = cache::Contest();
        const ChampionReply& champion = contest.getWinnerMsg();
        const bool none = contest.getIswinnernull();
        Node* place = find("champion");
        // setData can run more than once, and without this the figures would pile up.
        place->removeChildren();
        const auto figure = none ? StandingFigure::ofNobody(width) : StandingFigure::ofPlayer(champion.roleIcon, width);
        figure->setPosition({place->size().width / 2, 0});
        place->addChild(figure);
        find("plate")->setVisible(!none);
        find("news")->setVisible(!none);
        find<Label>("nobody")->setText(none ? uiText("CONTEST_DEC42") : "");
        // The rest reads fields of the champion, which mean nothing when there is none; plate and
        // news are already hidden.
        if (none) return;
        find<Label>("name")->setText(champion.roleName);
        // A zanType of 0 counts as kind 1, so the name and the thanks both come from the first
        // kind.
        const std::int32_t kind = std::max(1, champion.zanType);
        find<Label>("kind")->setText(uiText(text("CONTEST_DEC_", kind)));
        if (const ThanksRow* thanks = conf::Contest().getItemByIndex(kind))
            find<Label>("thanks")->setText(toText(thanks->zan_jb));
        showPraise(champion.zanCount, champion.isZan == 1);
    }
    void showPraise(std::int32_t count, bool isDone) {
        find<Label>("count")->setText(uiText("CONTEST_DEC37", {count}));
        auto* button = find<Button>("praise");
        // Disabled once the player has praised, and for the champion himself.
        button->setEnabled(!isDone && !cache::Contest().getIsWinner());
        button->setTitle(uiText(isDone ? "CONTEST_PRAISED" : "CONTEST_PRAISE"));
    }
    void setRedPoint() {
        // The property serves as a flag: 1 and 5 both give -1, and 0 gives 0.
        setBadge(*find("settings"), cache::Player().getProperty(property_index::REAND_XUNSHOUWANGSET) > 0 ? -1 : 0);
    }

    // They clap, and then he hears what it was worth.
    void updateinfo(const PraiseChampionReply& reply) {
        constexpr double applause = 1.5;
        constexpr std::size_t clapping = 2;
        mgr::Sound().playViewZhaoCai();
        showEffect(*find("reward"), "404818");
        showEffect(*find("reward"), "404804");
        showEffect(*find("stage"), glory, clapping, 5);
        // The amount is read from the label when the delay ends, so the tip repeats what the view
        // shows at that moment.
        after(applause, [this] { G_TipsOfstr(uiText("CONTEST_DEC35", {find<Label>("thanks")->text()})); });
        // Runs without waiting for the applause, so the button is already disabled during it if
        // the reply says praised.
        showPraise(reply.zanCount, reply.isZan == 1);
    }

    static void compare() {
        const Id64 champion = cache::Contest().getWinnerMsg().roleId;
        // isThere comes first, so a missing champion is announced; an id of 0 is passed over
        // silently.
        if (isThere() && champion) compareWith(champion);
    }
};

}  // namespace

VIEW(CONTEST_WIN_MIAN, Contest_WinnerMain)
