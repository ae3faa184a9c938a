// A board around a wheel: the wheel says how far the meeple walks.
#include "game/common/dialogs.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/chessboard.hpp"
#include "game/views/activities/activity_page.hpp"
#include "message/chessboard.hpp"
#include "message/tables.hpp"

namespace {

ACTIVITY(1049, {view::CHESSBOARDAWARDS, dotFor<property_index::CHESSBOARD_RP>})

class ChessboardView : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t rules = 46;
        open("ChessboardView");
        // Square 0 is the start, hence one place more than `chessSquares`.
        for (std::int32_t square = 0; square <= chessSquares; ++square) showSquare(square);
        for (const ChessTierRow& tier : Table<ChessTierRow>()) {
            Node* row = addCopy(*find("tier"), *find("tiers"));
            row->find<Label>("charge_num")->setText(uiText("ACTIVE_CHESS_4", {yuan(tier.gold)}));
            row->find<Label>("add_times")->setText(uiText("ACTIVE_CHESS_5", {tier.times}));
        }
        find("chess_start")->onTap([this] { press(); });
        find("goto_charge")->onTap(G_GoReCharge);
        find("rules")->onTap([] { showRules(rules); });
        hear(&ChessboardView::setData);
        // Recharging can bring more throws, so the count is asked for again.
        onRecharge([] { request(ChessAsk{}); });
        ask(ChessAsk{});
    }

private:
    // Up at the left, over the top, down at the right, and back below. The start lies inside the first corner.
    static Point placeOf(std::int32_t square) {
        // The last square on each side. Counting columns and rows from 0, square 7 is at column 0,
        // row 6; 8 at column 1, row 6; 16 at column 8, row 5; and 22 at column 7, row 0. The tests
        // run from the highest down, so each needs only its lower bound.
        constexpr int up = 7, across = 15, down = 21;
        constexpr Size step{69.5F, 73};
        int column = 1, row = 1;
        if (square > down) column = 8 - (square - down), row = 0;
        else if (square > across) column = 8, row = 6 - (square - across);
        else if (square > up) column = square - up, row = 6;
        else if (square > 0) column = 0, row = square - 1;
        // The half leads to the middle of a cell: square 1 lies at 34.75, 36.5.
        return {step.width * (static_cast<float>(column) + 0.5F), step.height * (static_cast<float>(row) + 0.5F)};
    }
    void showSquare(std::int32_t square) {
        Node* place = addCopy(*find("grid"), *find("squares"), placeOf(square));
        const ChessSquareRow* row = squares_.find(square);
        // A row without a picture is treated like no row at all.
        const bool isSpecial = row && !row->scr.empty();
        const bool isMove = isSpecial && row->grid_type == ChessSquareRow::moves;
        constexpr int pale = 1, green = 2, start = 3, lucky = 5, dark = 6;  // qualities
        // The order decides: the start wins over whatever its row says, then squares that move the
        // meeple, then other special ones. Plain squares alternate, odd ones pale and even ones
        // dark.
        const int ground = square == 0 ? start : isMove ? green : isSpecial ? lucky : square % 2 ? pale : dark;
        place->find<Image>("ground")->setPicture(text("theme:festive-row?quality=", ground));
        place->find("icon")->setVisible(isSpecial || square == 0);
        if (isSpecial) place->find<Image>("icon")->setPicture(text("sign:", row->scr, "?size=42&color=ffe9b8"));
        place->find<Label>("amount")->setText(isSpecial ? text(isMove ? "+" : "", row->amount) : "");
    }

    void setData(const ChessReply& reply, const ChessAsk& asked) {
        times_ = reply.times;
        find<Label>("Text_times")->setText(uiText("ACTIVE_CHESS_3", {reply.times}));
        // A draw's answer goes to the animation, which ends in `stand` itself. Standing on
        // `curStep` already here would show the goal before the wheel has turned.
        if (asked.type == ChessAsk::draw) return dialMove(reply);
        lasts(reply.actLastTime);
        stand(reply.curStep);
    }
    // Who has reached the end stands at the start again.
    void stand(std::int32_t square) {
        // The clamp comes first, so the remainder stays on the board; `chessSquares` itself
        // becomes 0.
        stands_ = std::clamp(square, 0, chessSquares) % chessSquares;
        // A jump still under way would carry the meeple off again.
        find("pitch_on")->stopActions();
        find("pitch_on")->setPosition(placeOf(stands_));
    }

    void press() const {
        // Empty until the first reply. A tap before that does nothing, rather than sending a
        // player to recharge who may have throws left.
        if (!times_) return;
        if (*times_ > 0) request(ChessAsk{ChessAsk::draw});
        else askRecharge(uiText("ACTIVE_CHESS_6"));
    }

    void dialMove(const ChessReply& reply) {
        constexpr float aStep = 0.26F, aField = 60, rounds = 3 * 360;
        // Both numbers are brought into range, as they set the dial's angle and the squares to
        // walk.
        const std::int32_t thrown = std::clamp(reply.curChessNum, 1, chessThrow);
        const std::int32_t goal = std::clamp(reply.curStep, 0, chessSquares);
        // Each number takes 60 degrees. A throw of 3 rests at -120; the dial runs to -1200, three
        // full rounds further, and is put back to -120 at the end, which looks the same.
        const float turned = -aField * static_cast<float>(thrown - 1);
        Node* dial = find("chosse");
        dial->setRotation(0);
        dial->run(action::rotateTo(1.8F, turned - rounds, action::sineOut));
        mgr::Sound().playChoujiang();

        // Adds up how long `way` takes, for the `watch` below. It begins with 2 because the dial
        // turns for 1.8 seconds before the meeple may start.
        float seconds = 2;
        std::vector<Action> way;
        way.push_back(action::delay(seconds));
        const auto walk = [&](std::int32_t from, std::int32_t to) {
            // Begins after `from` and includes `to`, so equal squares add nothing.
            for (std::int32_t square = from + 1; square <= to; ++square, seconds += aStep) {
                way.push_back(action::jumpTo(aStep, placeOf(square), 16));
                way.push_back(action::call([] { mgr::Sound().playXingXing(); }));
            }
        };
        // The throw is walked first, and what is left up to `goal` is the extra from the square it
        // ends on. From 5 with a throw of 3 and a goal of 10, the meeple jumps to 8, the tip names
        // 2 more, and it goes on to 10, after 4.1 seconds in all. If `goal` is the start again,
        // the second walk is left out.
        const std::int32_t first = std::min(chessSquares, stands_ + thrown);  // `goal` may be the start already
        walk(stands_, first);
        if (first < goal) {
            constexpr float surprise = 0.8F;
            way.push_back(action::call([more = goal - first] { G_TipsOfstr(uiText("ACTIVE_CHESS_1", {more})); }));
            way.push_back(action::delay(surprise));
            seconds += surprise;
            walk(first, goal);
        }
        find("pitch_on")->run(action::inOrder(std::move(way)));
        // The 0.3 seconds let the last jump finish before `stand` stops the actions. The items are
        // copied, as the reply will be gone by then.
        watch(seconds + 0.3F, [this, goal, turned, won = reply.items] {
            find("chosse")->stopActions();
            find("chosse")->setRotation(turned);
            stand(goal);
            if (won.empty()) G_TipsOfstr(uiText("ACTIVE_CHESS_2"));
            else received(won);
        });
    }

    const Table<ChessSquareRow> squares_;
    std::optional<std::int32_t> times_;
    // Where the next walk begins. Only `stand` changes it, so `dialMove` still finds the old
    // square while the reply holds the new one.
    std::int32_t stands_{};
};

}  // namespace

VIEW(CHESSBOARDAWARDS, ChessboardView)
