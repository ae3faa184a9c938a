// The arena: a house front with a balcony for each rank, and the player on one of them.
#include "game/base/colors.hpp"
#include "game/cache/arena_cache.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/battles.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/game_clock.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/arena_proxy.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/shared.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/arena.hpp"
#include "platform/engine.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"

namespace {

// Draws the ladder from the cache whenever a reply or the end of a fight calls for it.
// drawLadder() copies the cached list into ladder_ and the player's entry into own_, and the
// table, the scrolling, the speech and the fights work from these copies. Positions in the ladder
// begin with 1, because row 0 of the table belongs to the roof; hence the entry of row n is
// ladder_[n - 1].
class AthleticsView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void comeBack(const FightEnd& end);
    void showAttempts();
    void drawLadder();
    void buildHouse();
    void fill(Node& row, std::size_t index);
    void fill(Node& row, const LadderEntry& entry);
    bool standsLeft(std::size_t index) const;

    void knockOff(const LadderEntry& beaten);
    void scrollToPlayer(float seconds);
    void speak();

    void challenge(const LadderEntry& entry);
    void sweep(const LadderEntry& entry);

    TableView* table_{};
    LadderList ladder_;
    LadderEntry own_;
    Ref<SpeechBubble> bubble_;
    std::size_t nextLine_{}, nextSpeaker_{};
};

using namespace property_index;

constexpr std::size_t floors = 22;  // of the house; above them lies its roof
constexpr std::int32_t topTen = 10, farFromTheTop = 20;
constexpr float ownPlace = 0.6F;  // of the ladder's height, with the next below in sight

struct Speech {
    std::int32_t id{};
    std::vector<std::string> speak;
    FIELDS(Speech, id, speak);
};
struct Lines {
    Table<Speech> rows{"arena_speak"};
};
// The lines are those of the row with id 1. The result is a reference, so the empty list for a
// missing row has to be static.
const std::vector<std::string>& getJJCSpeak() {
    static const std::vector<std::string> silence;
    const Speech* speech = engine().files().kept<Lines>().rows.find(1);
    return speech ? speech->speak : silence;
}

}  // namespace

VIEW(ATHLETICS, AthleticsView)

ENTRANCE(ATHLETICS, {.below = main_page::trials, .ask = [](int) { request(ArenaAsk{.opens = true}); }})
TRIAL(arena, {view::ATHLETICS, [] { return property(ATHLETICS_COUT); }})

void AthleticsView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    viewSave = true;  // it waits until a battle is over
    addSelfView();
    table_ = find<TableView>("ladder");
    // One row more than there are floors, for the roof. A ladder of 15 entries still gets 22 + 1
    // rows, one of 30 gets 31; without a ladder there are no rows.
    table_->setSource({.count = [this] { return ladder_.empty() ? 0 : std::max(floors, ladder_.size()) + 1; },
                       .fill = [this](Node& row, std::size_t index) { fill(row, index); }});
    // Needs table_, as the house is hung into its inner node; drawLadder() later looks it up there
    // by name.
    buildHouse();
    find("Button_shop")->onTap([] { goTo(view::ALTHLETICS_SHOP); });
    find("Button_reward")->onTap([] { proxy::Arena().claimReward(); });
    takes(&AthleticsView::comeBack);
    hear<ArenaReply>([this](const auto&) { drawLadder(); });
    hear<ArenaRewardReply>([this](const auto&) { showAttempts(); });
    // Keeps the countdown to the next attempt running.
    hear<SecondPassed>([this](const auto&) { showAttempts(); });
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == ATHLETICS_COUT || change.id == ATHLETICS_SHOP_RP) showAttempts();
    });
    askAgain([] { request(ArenaAsk{}); });
    find("info")->slideIn({300, 0});
    every(3, [this] { speak(); });
}

void AthleticsView::onCloseSelfView() { backToTrials(*this); }

void AthleticsView::comeBack(const FightEnd&) { drawLadder(); }

// --- the player's own numbers ---

void AthleticsView::showAttempts() {
    // With all attempts in hand there is nothing to wait for, and the time shows 0.
    const Regeneration attempts = Regeneration::of(counters::arena);
    const bool full = attempts.count >= attempts.cap;
    find<Label>("Text_time")->setText(formatNumberToTimeString(full ? 0 : attempts.untilNext()));
    find<Label>("Text_count")->setText(text(attempts.count, "/", attempts.cap));
    setBadge(*find("Button_shop"), property(ATHLETICS_SHOP_RP) > 0 ? -1 : 0);
    find("Button_reward")->setVisible(proxy::Arena().rewardWaits());
}

// --- the ladder ---

// One long picture behind the rows. It begins a little below the lowest, and the evening is seen above its roof.
void AthleticsView::buildHouse() {
    constexpr float below = 84, roof = 430;
    constexpr int parts = 4;
    auto* house = table_->inner()->add<Node>();
    house->setName("house");
    house->setDepth(-1);
    // The bottom edge of the next picture. Each part is put there and then raises it by its own
    // height.
    float height = -below;
    const auto put = [&](const std::string& picture, float bottom) {
        auto* image = house->add<Image>(picture);
        image->setAnchor({0.5F, 0});
        image->setPosition({0, bottom});
        return image;
    };
    // From the ground upwards: part 4 is the lowest and part 1 the top.
    for (int part = parts; part >= 1; --part) height += put(text("ladder/", part, ".png"), height)->size().height;
    // Starts 430 below the top edge of the house and lies behind it, so that the sky shows around
    // the roof without a gap.
    put("background:town-dusk?size=640x700", height - roof)->setDepth(-1);
    showEffect(*house, "ladder")->setPosition({-320, -below});
}

void AthleticsView::drawLadder() {
    ArenaCache& arena = cache::Arena();
    find<Label>("Text_badges")->setText(toText(arena.badges));
    showAttempts();
    // Without a ladder the numbers above are still brought up to date, and what was drawn before
    // stays.
    if (arena.ladder.empty()) return;
    ladder_ = arena.ladder;
    // If the player is missing from the list, own_ keeps the last known entry.
    if (const LadderEntry* own = ownEntry(ladder_)) own_ = *own;
    find<DigitLabel>("Label_rank")->setText(toText(own_.uRank));
    // The bubble hangs in one of the rows that are about to be filled again, perhaps with somebody
    // else.
    if (bubble_) bubble_->remove();
    nextLine_ = nextSpeaker_ = 0;

    Node* house = table_->inner()->child("house");
    house->setPosition({table_->size().width / 2, 0});
    // The house is mirrored about its middle by the same flag that standsLeft() uses, so the
    // balconies and the figures change sides together.
    house->setScale(arena.getJJCFlag() == 1 ? 1.0F : -1.0F, 1);
    table_->reload();
    // Comes before knockOff(), which needs the player's row to be present in the table.
    scrollToPlayer(0);

    // A copy, since setJJCData() replaces the kept ladder a few lines below.
    const LadderList before = arena.getJJCData();
    // Reset while it is read, so a later redraw does not play the same victory again.
    const auto beaten = static_cast<std::size_t>(std::exchange(cache::Fight().curFightIndex, 0));
    arena.setJJCData(ladder_);
    // The scene is played only if the player now holds the very rank of the opponent he fought.
    // For index 5, before[4] must have had this rank and must be somebody else; after a defeat the
    // ranks differ and nothing happens.
    if (beaten > 0 && beaten <= before.size() && before[beaten - 1].uRank == own_.uRank &&
        before[beaten - 1].uId != own_.uId)
        knockOff(before[beaten - 1]);
}

void AthleticsView::scrollToPlayer(float seconds) {
    const auto place = static_cast<std::size_t>(own_.index);
    // The row number equals the entry's index, thanks to the roof in row 0.
    if (seconds == 0) return table_->scrollToCell(place, ownPlace);
    // The table is asked to jump so that the target offset can be read. The motion then starts
    // from the old offset: halfway between 100 and 300 it stands at 200.
    const Point from = table_->offset();
    table_->scrollToCell(place, ownPlace);
    const Point to = table_->offset();
    table_->run(action::each(
        seconds, [this, from, to](Node&, float part) { table_->setOffset(from + (to - from) * part); },
        action::sineOut));
}

// Counted from the street, every other rank stands on the same side.
bool AthleticsView::standsLeft(std::size_t index) const {
    // With 22 floors, row 22 gives 0 and row 21 gives 1: with the flag at 1 the lowest stands left
    // and the one above it right. The index must not exceed the larger of the two numbers, or the
    // unsigned difference would wrap around.
    const std::size_t floor = std::max(floors, ladder_.size()) - index;
    return (floor % 2 == 0) == (cache::Arena().getJJCFlag() == 1);
}

void AthleticsView::fill(Node& row, std::size_t index) {
    // The roof and the floors beyond the last entry show neither side. The test also keeps
    // standsLeft() and the list access below to valid positions.
    const bool empty = index == 0 || index > ladder_.size();
    row.find("left")->setVisible(!empty && standsLeft(index));
    row.find("right")->setVisible(!empty && !standsLeft(index));
    if (!empty) fill(row, ladder_[index - 1]);
}

void AthleticsView::fill(Node& row, const LadderEntry& entry) {
    // The side is read from what is visible, so it must be set beforehand: by the other fill(), or
    // by cloning a finished row as knockOff() does.
    const bool left = row.find("left")->visible(), own = entry.uId == own_.uId, top = entry.uRank <= topTen;
    Node& side = *row.find(left ? "left" : "right");
    side.find<Image>("plate")->setPicture(own ? "theme:row-on" : top ? "theme:panel-warm" : "theme:row");
    side.find<Label>("name")->setText(entry.uName);
    auto* rank = side.find<Label>("rank");
    // The ranks 1 to 10 appear in the large digits and leave the number out here; from 11 on it is
    // the other way round.
    rank->setText(text(uiText("ATHLET_DESC7"), top ? "" : toText(entry.uRank)));
    side.find<DigitLabel>("digits")->setText(top ? toText(entry.uRank) : "");
    auto* power = side.find<Label>("power");
    power->setText(text(uiText("ATHLET_DESC8"), G_FormatPower(entry.uPower)));
    for (Label* label : {rank, power}) label->setColor(own ? COLOR_TEXT(7) : COLOR_TEXT(1));
    placeChildren(*side.find("ranks"));
    // Offered against opponents who stand lower than the player, that is, with a larger rank
    // number.
    side.find("sweep")->setVisible(entry.uRank > own_.uRank);
    side.find("sweep")->onTap([this, entry] { sweep(entry); });
    auto* title = side.find<Image>("title");
    title->setVisible(entry.uRank == 1);
    if (title->visible()) title->setPicture(conf::Title().getIcon(title_id::ownerOfTheArena));

    Node& ground = *side.find("figure");
    // A row can be filled repeatedly, and each time would otherwise add one more figure.
    ground.removeChildren();
    auto figure = StandingFigure::ofPlayer(headByName(entry.uName, entry.uSex), 128);
    figure->setPosition({ground.size().width / 2, 0});
    // Everybody looks at the middle of the stairs.
    figure->setScale(left ? 1.0F : -1.0F, 1);
    ground.addChild(figure);
    if (own) showEffect(ground, "404831", 1, -1)->setScale(1.2F);
    // Pressing shrinks the figure and letting go restores it; moves are ignored so that it does
    // not jump back under the finger. The sign is carried along to keep the figure facing the same
    // way.
    ground.onTouch([figure = Ref<Node>(figure), left](TouchPhase phase, const Touch&) {
        const float size = phase == TouchPhase::began ? 0.9F : 1;
        if (figure && phase != TouchPhase::moved) figure->setScale(left ? size : -size, size);
    });
    for (Node* place : {&ground, side.find("plate")}) place->onTap([this, entry] { challenge(entry); });
}

// The player comes flying and takes the place of the one whom he has beaten, who leaves in the other direction.
void AthleticsView::knockOff(const LadderEntry& beaten) {
    // If the row is not there, the scene is dropped; the ladder itself has already been drawn in
    // its new order.
    Node* row = table_->cell(static_cast<std::size_t>(own_.index));
    if (!row) return;
    const float outward = row->find("left")->visible() ? -1 : 1;
    // A clone keeps the visible side of the row, which fill() relies on. It hangs in the inner
    // node rather than in the row, so it can fly freely and stays visible when the row is hidden.
    const auto stand = [&](const LadderEntry& who) {
        std::shared_ptr<Node> copy = row->clone();
        copy->setPlacement(nullptr);
        table_->inner()->addChild(copy, 5);
        fill(*copy, who);
        return copy;
    };
    // Both copies have to be made before the row is hidden, or they would be hidden too.
    const std::shared_ptr<Node> loser = stand(beaten), winner = stand(own_);
    const Point place = row->position();
    row->setVisible(false);
    // For a player on the left, outward is -1: he comes from 200 to the left and 200 above, and
    // the loser leaves towards 600 to the right.
    winner->setPosition(place + Point{200 * outward, 200});
    cover(2);
    // Swaps the copy for the real row, uncovers the view and brings the player back into sight.
    // The references are tested because the nodes may have gone during the flight.
    const auto settle = [this, winner = Ref<Node>(winner), shown = Ref<Node>(row)] {
        if (winner) winner->remove();
        if (shown) shown->setVisible(true);
        uncover();
        scrollToPlayer(0.6F);
    };
    const auto leave = [loser = Ref<Node>(loser), place, outward, settle] {
        if (!loser) return;
        // The spinning has no end of its own; it stops when the other sequence removes the node.
        loser->run(action::forever(action::sequence(action::rotateTo(0.2F, 180), action::rotateTo(0.2F, 360))));
        loser->run(action::sequence(action::moveTo(0.8F, place + Point{-600 * outward, 100}), action::call(settle),
                                    action::removeSelf()));
    };
    // The loser leaves only when the winner has landed: 0.4 seconds of flight, 0.8 for the
    // departure, then settle.
    winner->run(action::sequence(action::moveTo(0.4F, place, action::sineIn), action::call(leave)));
}

// --- what they say ---

// One after the other, from below; the player himself listens.
void AthleticsView::speak() {
    const std::vector<std::string>& lines = getJJCSpeak();
    std::vector<std::size_t> seen;
    // Only opponents whose row is present in the table can speak. Counting down to 1 ends the loop
    // before the unsigned index could pass 0.
    for (std::size_t index = ladder_.size(); index >= 1; --index)
        if (table_->cell(index) && ladder_[index - 1].uId != own_.uId) seen.push_back(index);
    // Also keeps the remainders below from dividing by zero.
    if (lines.empty() || seen.empty()) return;
    // The counter runs on while the visible rows change, so the remainder is taken from the
    // present ones: with the rows 14, 13, 12 and the counter at 4, row 13 speaks.
    const std::size_t speaker = seen[nextSpeaker_++ % seen.size()];
    const bool left = standsLeft(speaker);
    if (bubble_) bubble_->remove();
    bubble_ = table_->cell(speaker)->find(left ? "left" : "right")->add<SpeechBubble>(250.0F, !left);
    bubble_->setDepth(9);
    bubble_->setPosition({left ? 205.0F : 435.0F, 140});
    bubble_->say(lines[nextLine_++ % lines.size()]);
}

// --- fights ---

namespace {

// Tells the player when nothing is left, so callers need no message of their own and should ask
// last.
bool hasAttempts() {
    if (property(ATHLETICS_COUT) > 0) return true;
    G_TipsForNoEnough(money::arenaAttempts);
    return false;
}

}  // namespace

void AthleticsView::challenge(const LadderEntry& entry) {
    if (entry.uId == own_.uId) return G_TipsOfstr(uiText("ATHLET_DESC11"));
    // From beyond rank 20 the first ten of the ladder cannot be attacked straight away; agreeing
    // leads to the comparison instead. A player at 21 who taps entry 3 gets the question, one at
    // 20 goes on to the fight.
    if (entry.index <= topTen && own_.uRank > farFromTheTop)
        return showTips({.richtext = uiText("ATHLET_DESC12"),
                         .sure = [id = entry.uId](bool) { proxy::Arena().compareWith(id); },
                         .cancels = true,
                         .surestr = uiText("ATHLET_DESC13")});
    if (hasAttempts()) proxy::Arena().fight(entry);
}

void AthleticsView::sweep(const LadderEntry& entry) {
    // The id is built from the opponent's rank, not from his uId. The following rounds use the
    // roleId that comes with the reply.
    if (hasAttempts()) proxy::Arena().sweep({.uId = Id64(0, static_cast<std::uint32_t>(entry.uRank)), .opens = true});
}
