// The tournament: its arena, who is left in it, and what can be done right now.
#include "game/views/tournament/tournament_view.hpp"

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/tournament_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guide.hpp"
#include "game/screens/tournament.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/tournament/ring.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "game/widgets/swipes.hpp"
#include "message/rules/constants.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

ENTRANCE(CONTEST_MAIN,
         {.below = main_page::trials, .isOver = true, .entered = [] { mgr::Sound().playViewXunshoushidasai(); }})
TRIAL(tournament, {view::CONTEST_MAIN, []() -> std::int64_t {
                       // Only whether the property is above zero matters: 1 and 5 both give -1,
                       // and zero gives 0.
                       return cache::Player().getProperty(property_index::REAND_XUNSHOUBAOMING) > 0 ? -1 : 0;
                   }})

namespace {

using namespace tournament;

// What one state of the tournament looks like. The defaults describe the stage with the champion
// alone, so sceneOf writes only what differs.
struct Scene {
    const char* heading;
    std::int32_t seats{};  // none: the champion stands there alone
    bool isBetOn{};        // the pair in front fights soon, or right now
    const char* round{};   // its name, when few are left
};
// The seats shrink from 8 to 4 to 2 as the rounds go on. States without a case, such as open and
// signedUp, take the default and with it the champion's stage.
Scene sceneOf(std::int32_t state) {
    switch (state) {
        case drawing: return {"CONTEST_DEC16", 8};
        case groupsFight: return {"CONTEST_DEC29", 8};
        case betsOnEight: return {"CONTEST_DEC18", 8, true};
        case eightFight: return {"CONTEST_DEC19", 8, true};
        case betsOnFour: return {"CONTEST_DEC18", 4, true, "CONTEST_DEC8"};
        case fourFight: return {"CONTEST_DEC20", 4, true, "CONTEST_DEC8"};
        case betsOnTwo: return {"CONTEST_DEC18", 2, true, "CONTEST_DEC9"};
        case twoFight: return {"CONTEST_DEC21", 2, true, "CONTEST_DEC9"};
        case decided: return {"CONTEST_DEC22"};
        default: return {"CONTEST_DEC17"};
    }
}

std::string timeLeft(std::int64_t seconds) {
    constexpr std::int64_t anHour = 3600;
    // Exactly an hour is still written in minutes, as 60:00, and 125 seconds as 02:05; from 3601
    // on the longer form is used.
    return seconds > anHour ? formatNumberToTimeString(seconds) : formatText("%02d:%02d", {seconds / 60, seconds % 60});
}

// What is said about it: the news of this week, then what is always true.
std::vector<std::string> commentary(const TournamentReply& state) {
    // A copy, because the constant lines are added to it and the cached reply must stay as it is.
    std::vector<std::string> lines = state.rankStrs;
    for (const Value& line : constant("contest_word").list()) lines.push_back(line.text());
    return lines;
}

}  // namespace

// Asking has an effect: when the answer is no, the tip is shown at once. So call it when the
// player tries something, not while drawing. The fights in the groups count as quiet, though the
// drawing doesn't.
bool isQuiet() {
    const std::int32_t state = cache::Contest().getContest().dsState;
    const bool fights = state == drawing || state == eightFight || state == fourFight || state == twoFight;
    if (fights) G_TipsOfstr(uiText("CONTEST_DEC16"));
    return !fights;
}

// The view keeps no state of the tournament itself: a request changes the cache, ContestChanged
// follows, and build draws everything anew from there. Between two builds only the ring moves, and
// it reports back through onTurned and onChosen.
class ContestView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        showEffect(*find("stage"), "404836");
        // Made before anything below can use it: the swipes, build and bet all go through this
        // pointer.
        ring_ = find("ring")->add<Ring>();
        ring_->onTurned = [this] { showPair(); };
        ring_->onChosen = [](const Contestant& who) { showVideos({who.roleId, who.roleName}); };
        constexpr float part = 0.125F, longEnough = 80;
        const Size room = size();
        // Swipes count in the middle three quarters of the height: in a room 800 high the area
        // starts at 100 and is 600 tall.
        add<ScollLayer>(Swipe{.area = {0, room.height * part, room.width, room.height * (1 - 2 * part)},
                              .minLength = longEnough,
                              .left = [this] { ring_->turn(-1); },
                              .right = [this] { ring_->turn(1); }});
        // The guide's step is completed at the tap, before any answer comes; what the button shows
        // changes only with the next build.
        find("btnBaoming")->onTap([] {
            mgr::Guide().completeGuide("onbtnBaoming");
            request(SignUpAsk{});
        });
        find("btnCai")->onTap([this] { bet(); });
        find("champion")->onTap([] {
            mgr::Guide().completeGuide("onpanClick");
            goTo(view::CONTEST_WIN_MIAN);
        });
        find("rewards")->onTap([] { mgr::ViewMgr().showView(view::CONTEST_REWARD); });
        find("shop")->onTap([] { mgr::ViewMgr().showView(view::CONTEST_SHOP); });
        find("rules")->onTap([] { showRules(3); });
        hear(&ContestView::introduce);
        hear<ContestChanged>([this](const auto&) { build(); });
        ask(TournamentAsk{});
    }
    void onCloseSelfView() override { backToTrials(*this); }

private:
    // Both a tap on a fighter in the ring and the videos button come through here, so both are
    // refused with a tip during a fight.
    static void showVideos(const VideosOf& fighter) {
        if (isQuiet()) goTo(view::CONTEST_VIDEO, fighter);
    }

    void build() {
        const TournamentReply& state = cache::Contest().getContest();
        const Scene scene = sceneOf(state.dsState);
        find<Label>("heading")->setText(uiText(scene.heading));
        // At zero the state is asked for again, which brings the next phase without the player
        // doing anything.
        countDown(
            *find<Label>("time"),
            {.seconds = cache::Contest().secondsLeft(), .over = [] { request(TournamentAsk{}); }, .write = timeLeft});
        find("head")->setVisible(true);
        placeChildren(*find("head"));
        speak(commentary(state));

        // The ring is filled first, since showPair takes its fighters from it and showChampion its
        // number of seats.
        ring_->fill(state.users, scene.seats);
        showPair();
        showChampion(state);
        // The button stays visible after signing up, but can only be pressed while the state is
        // open.
        const bool isOpen = state.dsState == open, isIn = state.dsState == signedUp;
        auto* signUp = find<Button>("btnBaoming");
        signUp->setVisible(isOpen || isIn);
        signUp->setEnabled(isOpen);
        signUp->setTitle(uiText(isIn ? "CONTEST_SIGNED_UP" : "CONTEST_SIGN_UP"));
        find("versus")->setVisible(scene.isBetOn);
        find<Image>("round")->setPicture(scene.round ? text("word:", uiText(scene.round), "?look=gold&size=36") : "");
        find("btnCai")->setVisible(scene.isBetOn);
        showVideoButton(state);
        // Comes last, because it chooses by which of the buttons and the champion were made
        // visible above.
        pointAtWhatCanBeDone();
    }

    // One button with two uses: the group while the groups are drawn or fight, the videos
    // afterwards. Before that it is hidden.
    void showVideoButton(const TournamentReply& state) {
        auto* button = find<Button>("videos");
        const bool inGroups = state.dsState == drawing || state.dsState == groupsFight;
        button->setVisible(state.dsState != open && state.dsState != signedUp);
        button->setTitle(uiText(inGroups ? "CONTEST_DEC13" : "CONTEST_DEC12"));
        // Both flags are copied as they are now; the handler outlives this call, and the next
        // build sets a new one.
        button->onTap([inGroups, ready = state.isReady == 1] {
            if (!inGroups) showVideos({cache::Player().getRoleId(), cache::Player().getName()});
            else if (ready) mgr::ViewMgr().showView(view::CONTEST_GROUP);
            else G_TipsOfstr(uiText("CONTEST_DEC26"));
        });
    }

    // --- who stands there ---

    void showPair() {
        for (const auto& [name, place] : {std::pair("left", 1), std::pair("right", 2)}) {
            // Places 1 and 2 are the pair in front. A null fighter hides his panel.
            const Ring::Fighter* fighter = ring_->at(place);
            Node* panel = find(name);
            panel->setVisible(fighter != nullptr);
            if (!fighter) continue;
            panel->find<DigitLabel>("number")->setText(text(fighter->number(ring_->seats())));
            // A seat can be there before its fighter is known: with a roleId of 0 it keeps its
            // number and shows question marks for the name.
            panel->find<Label>("name")->setText(fighter->who.roleId ? fighter->who.roleName : "？？？");
        }
    }

    // Of this time, when it is over; before it begins, the one of the last.
    void showChampion(const TournamentReply& state) {
        constexpr int width = 230;
        Node* place = find("champion");
        // No seats in the ring means the champion's stage. With seats the place is hidden and the
        // rest needn't be drawn.
        place->setVisible(ring_->seats() == 0);
        if (!place->visible()) return;
        // The lowest index stands for the champion. With no users at all the search gives end,
        // which has to be tested before roleId is read; both cases show nobody.
        const auto champion = std::ranges::min_element(state.users, {}, &Contestant::index);
        const bool isThere = champion != state.users.end() && champion->roleId;
        Node* figure = place->find("figure");
        // This runs at each build, so the figure and bubble of the last time are removed, or they
        // would pile up.
        figure->removeChildren();
        const auto standing =
            isThere ? StandingFigure::ofPlayer(champion->roleIcon, width) : StandingFigure::ofNobody(width);
        standing->setPosition({figure->size().width / 2, 0});
        figure->addChild(standing);
        auto* bubble = figure->add<SpeechBubble>(210.0F);
        bubble->setPosition({figure->size().width * 0.62F, figure->size().height * 0.82F});
        bubble->setDepth(1);
        bubble->sayInTurn({uiText(isThere ? "CONTEST_DEC23" : "CONTEST_DEC25"), ""}, 4);
        place->find("crown")->setVisible(state.dsState == decided);
        place->find("plate")->setVisible(isThere);
        place->find<Label>("since")->setText(uiText(state.dsState == decided ? "CONTEST_NOW" : "CONTEST_LAST"));
        place->find<Label>("champion_name")->setText(isThere ? champion->roleName : "");
    }

    // Line after line moves up, and behind the last one comes the first again.
    void speak(const std::vector<std::string>& lines) {
        constexpr float gap = 10, speed = 30;
        Node* box = find("words");
        box->removeChildren();
        auto* column = box->add<Node>();
        float height = 0;
        const auto put = [&](const std::string& line) {
            auto* label = column->add<Label>(
                line, TextStyle{.size = 20, .color = tone::title, .wrapWidth = box->size().width * 0.95F});
            label->setAnchor({0, 1});
            // Labels hang from their upper left corner, and height grows with each, so the next
            // line starts lower by the label and the gap.
            label->setPosition({box->size().width * 0.025F, -height});
            height += label->size().height + gap;
        };
        std::ranges::for_each(lines, put);
        // Measured after one pass: the second put below makes height twice as large, but the
        // column must move by one round only.
        const float round = height, top = box->size().height - gap / 2;
        column->setPosition({0, top});
        // Lines that fit into the box stand still and need no second copy.
        if (round <= box->size().height) return;
        // The second copy makes the jump invisible: once the column has risen by one round, the
        // copy stands where the first lines stood, and the column can be set back to top. A round
        // of 300 at speed 30 takes 10 seconds.
        std::ranges::for_each(lines, put);
        column->run(action::forever(
            action::sequence(action::moveTo(round / speed, {0, top + round}), action::call([column, top] {
                                 column->setPosition({0, top});
                             }))));
    }

    // --- what can be done ---

    void bet() {
        mgr::Guide().completeGuide("onbtnCaiCallBack");
        const Ring::Fighter *one = ring_->at(1), *other = ring_->at(2);
        // isQuiet is asked last, so its tip appears only when there are two seats to bet on.
        if (!one || !other || !isQuiet()) return;
        // A seat may still be empty, with roleId 0; then a tip is given and no comparison is
        // opened.
        if (one->who.roleId && other->who.roleId) goTo(view::CONTEST_COMPARE, TournamentPair{one->who, other->who});
        else G_TipsOfstr(uiText("CONTEST_DEC3"));
    }

    // --- the first time ---

    // Two of the town show how it is done.
    void introduce(const GuideEndPlotCall&) {
        // Other plots end with the same call, so only the guide's step of the tournament starts
        // the battle.
        if (mgr::Guide().newGuideId() != afterTheShow) return;
        // The script has to be in the cache before playBattle is called. Sex 2 takes one script,
        // any other value the second.
        cache::Fight().setScript(cache::Player().getRoleSex() == 2 ? "contest_hers" : "contest_his",
                                 fight_vs_type::contest);
        playBattle();
    }
    void pointAtWhatCanBeDone() {
        constexpr int signUp = 3803, bets = 3804, champion = 3805;
        if (mgr::Guide().newGuideId() != afterTheShow || mgr::ViewMgr().isOpen(view::GUIDE_VIEW)) return;
        // The first visible thing wins: betting before signing up, and signing up before the
        // champion. If none is visible the guide is set to 0.
        mgr::Guide().setGuideId(find("btnCai")->visible()       ? bets
                                : find("btnBaoming")->visible() ? signUp
                                : find("champion")->visible()   ? champion
                                                                : 0);
        mgr::Guide().triggerGuide(getClassName(), this);
    }

    static constexpr int afterTheShow = 3806;
    Ring* ring_{};
};

VIEW(CONTEST_MAIN, ContestView)
