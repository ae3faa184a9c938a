// Every battle that counts as won ends here.
#include "game/common/show_effect.hpp"
#include "game/manager/fight/fighters.hpp"
#include "game/manager/fight_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/campaign.hpp"
#include "game/things/fighter_card.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/campaign/battle_end_view.hpp"
#include "game/views/campaign/reward_cards.hpp"

namespace {

// The way out opens at one of two moments: with reward cards when they have all been turned,
// without them when the title has fallen. fill() and titleFell() both test result_.cards, so
// exactly one of them calls letLeave().
class FightWinView : public BattleEndView {
public:
    FightWinView() : BattleEndView(true) {}
    void init() override;

private:
    void fill() override;
    void titleFalls(int grade) override;
    void titleFell() override;
    void addStar(int number, int count);
    void showHeroes();
    void addHero(std::int32_t model, float place, bool first);

    RewardCards cards_;
};

using namespace action;

bool stands(const ArmyEntry& entry) { return mgr::Fight().getPlayer(entry.index); }

// They cannot stand still.
Action rejoice(float wait) {
    // Up and down are equal relative moves, so a figure lands where it started however often this
    // repeats.
    const auto jump = [](float height) {
        return sequence(moveBy(0.16F, {0, height}, sineOut), moveBy(0.16F, {0, -height}, sineIn));
    };
    // A round takes 2.44 seconds whatever the wait: for 0.5 it is 0.5 + 0.64 + 1.3. Figures with
    // different waits thus stay out of step for good. The wait must not exceed 1.8.
    return forever(sequence(delay(wait), jump(26), jump(12), delay(1.8F - wait)));
}

}  // namespace

VIEW(FIGHT_WIN, FightWinView)

void FightWinView::init() {
    BattleEndView::init();
    mgr::Sound().playFightSuccess();
    find("rays")->run(forever(rotateBy(24, 360)));
    // Run beside the rotation and not after it, as a sequence would never get past an endless
    // action.
    find("rays")->run(fadeTo(0.8F, 210));
}

void FightWinView::fill() {
    showHeroes();
    if (result_.cards.empty()) return;
    cards_.deal(*find("cards"), result_.cards, [this] { letLeave(); });
    say(uiText("RESULT_CHOOSE"));
}

// The three best of those who still stand jump onto the stage; the very best in the middle.
void FightWinView::showHeroes() {
    if (!battle_.report) return;
    std::vector<std::int32_t> models;
    // If nobody stands, everyone in the army qualifies, so the stage is not left empty.
    const bool isOver = std::ranges::none_of(battle_.report->selfArmy, stands);  // nobody is on the field any more
    for (const ArmyEntry& entry : battle_.report->selfArmy)
        if (isOver || stands(entry)) models.push_back(Fighters::modelOf(entry.mid));
    // Best quality first. Equals keep their order in the army, which makes the choice repeatable.
    std::ranges::stable_sort(models, std::greater(), qualityOf);
    constexpr std::size_t most = 3;
    // The row is the number of heroes less one, the column the rank: two heroes stand at 0.36 and
    // 0.66 of the width, three at 0.5, 0.25 and 0.75. With no heroes the loop below never reads
    // the table.
    constexpr float places[most][most] = {{0.5F}, {0.36F, 0.66F}, {0.5F, 0.25F, 0.75F}};  // by how many there are
    const std::size_t count = std::min(models.size(), most);
    for (std::size_t i = 0; i < count; ++i)
        after(0.35 + 0.12 * static_cast<double>(i), [this, model = models[i], place = places[count - 1][i],
                                                     first = i == 0] { addHero(model, place, first); });
}

void FightWinView::addHero(std::int32_t model, float place, bool first) {
    Node& stage = *find("heroes");
    const auto hero = StandingFigure::ofModel(model, first ? 230 : 180);
    hero->setPosition({place * stage.size().width, 0});
    hero->setScale(0.1F);
    // The place doubles as the wait between jumps, which keeps neighbours from jumping together.
    // The endless part has to come last.
    hero->run(sequence(scaleTo(0.25F, 1, backOut), rejoice(place)));
    // `first` serves as the depth: 1 for the best hero, 0 for the others.
    stage.addChild(hero, first);
}

// --- stars ---

void FightWinView::titleFalls(int grade) {
    if (grade > 0) addStar(0, grade);
}

// With the end of its flight the next one comes.
void FightWinView::addStar(int number, int count) {
    constexpr float apart = 112, above = 112, arch = 18;
    // Centres the stars around 0. Three get -1, 0 and 1, so they stand 112 apart, the outer two 18
    // lower than the middle one; two get -0.5 and 0.5.
    const float place = static_cast<float>(number) - static_cast<float>(count - 1) / 2;
    Armature* star = showEffect(*find("lights"), "404086", 4, 100);
    star->setPosition(star->position() + Point{apart * place, above - arch * place * place});
    star->onEvent([this, number, count](const std::string& event) {
        // Other events of the effect are ignored; this one sounds the star and starts the next,
        // until `count` is reached.
        if (event != "1") return;
        mgr::Sound().playXingXing();
        if (number + 1 < count) addStar(number + 1, count);
    });
}

void FightWinView::titleFell() {
    if (result_.cards.empty()) letLeave();
}
