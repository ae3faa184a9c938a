// The battle grid: fighters are dragged to where they are to stand.
#include "game/base/player_events.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/line_up.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/slot_head.hpp"
#include "message/item.hpp"
#include "message/pack.hpp"

namespace {

// Shows the line-up on a grid of six cells and lets the player move fighters by dragging them.
// updateUi reads the cards from the bag and brings names, total power and figures in line with
// them. A touch goes through drag to drop, which finds the cell below, moves the figures at once
// and asks the server; its answer leads to another redraw from the bag. Both paths share figures_
// and dragged_, and a redraw waits as long as a finger holds a figure.
class ChangeFormationView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // from the bag, as the server has it

private:
    struct Figure {
        std::shared_ptr<PackItem> card;
        Ref<StandingFigure> node;
    };

    void showCell(int cell, const PackItem* card);
    void showFigure(const std::shared_ptr<PackItem>& card);
    Point placeIn(int cell);  // for somebody's feet
    void drag(std::int32_t card, TouchPhase phase, const Touch& touch);
    void drop(const Figure& figure);
    int cellBelow(const Figure& figure);  // that he has been dragged to; 0: none
    void settle(const Figure& figure, int cell);

    std::map<std::int32_t, Figure> figures_;  // by the cards' slots in the bag
    std::int32_t dragged_{};                  // one at a time; 0: none
};

using item_property::GRID_CELL;

constexpr int cells = 6;
constexpr const char* waiting = "404808";

int cellOf(const PackItem& card) { return static_cast<int>(card.property(GRID_CELL)); }

int openSlots() {
    int open = 0;
    for (int slot = 1; slot <= cells; ++slot) open += isOpenSlot(slot);
    return open;
}

}  // namespace

VIEW(CHANGE_FORMATION, ChangeFormationView)

void ChangeFormationView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    // An empty cell sends its own number along, so that the card picked in BATTLE_LIST enters just
    // there.
    for (int cell = 1; cell <= cells; ++cell)
        find(text("cell_", cell))->find("add")->onTap([cell] {
            mgr::ViewMgr().showView(view::BATTLE_LIST, CardWanted{PlaceCardAsk::enterCell, cell});
        });
    // Refusal and lost connection are heard, too: only a redraw takes back figures that drop has
    // already moved.
    redrawOn<ItemsPushed, PackReply, PlaceCardReply, Refused<PlaceCardReply>, ConnectionTrouble>();
    updateUi();
}

// Whoever stands here already only goes to his cell.
void ChangeFormationView::updateUi() {
    // A redraw now would settle the held figure back into its cell, away from the finger.
    if (dragged_) return redrawSoon();
    const PackItems cards = cache::Pack().getEquipCards();
    std::int64_t power = 0;
    for (int cell = 1; cell <= cells; ++cell) {
        const auto standing = std::ranges::find(cards, cell, [](const auto& card) { return cellOf(*card); });
        showCell(cell, standing == cards.end() ? nullptr : standing->get());
        if (standing != cards.end()) power += conf::Item().getPower(**standing);
    }
    find<DigitLabel>("power")->setText(toText(power));

    // Emptied first, then refilled: a figure taken over keeps its node and glides to its cell,
    // while a card without one gets a new node in showFigure.
    auto before = std::exchange(figures_, {});
    for (const auto& card : cards) {
        if (cellOf(*card) < 1 || cellOf(*card) > cells) continue;
        // The slot alone isn't enough, as it may hold another kind of card by now.
        if (auto old = before.extract(card->index); !old.empty() && old.mapped().card->mId == card->mId)
            figures_.insert(std::move(old));
        showFigure(card);
    }
    // What is left belongs to slots whose cards no longer stand on a cell.
    for (const auto& [index, gone] : before) gone.node->remove();
}

void ChangeFormationView::showCell(int cell, const PackItem* card) {
    auto* name = find<Label>(text("name_", cell));
    name->setText(card ? conf::Item().getName(*card) : "");
    if (card) name->setColor(nameColor(conf::Item().getItemQuality(card->mId)));
    Node* add = find(text("cell_", cell))->find("add");
    // With four open slots and four cards in the line-up, the two free cells offer nothing.
    add->setVisible(!card && std::ssize(cache::Pack().getEquipCards()) < openSlots());
    // Runs at each redraw, but the effect is to be added only once.
    if (add->children().empty()) showEffect(*add, waiting);
}

void ChangeFormationView::showFigure(const std::shared_ptr<PackItem>& card) {
    constexpr int width = 168;
    // For a new card this makes an entry without a node, which is then filled below.
    Figure& figure = figures_[card->index];
    figure.card = card;
    if (!figure.node) {
        figure.node = find("figures")->add<StandingFigure>(card->mId, card->propertys, width);
        figure.node->setPosition(placeIn(cellOf(*card)));
        // The handler keeps the slot and not the card, since each redraw puts a fresh card into
        // the entry.
        figure.node->onTouch(
            [this, index = card->index](TouchPhase phase, const Touch& touch) { drag(index, phase, touch); });
    }
    settle(figure, cellOf(*card));
}

Point ChangeFormationView::placeIn(int cell) {
    constexpr float floor = 40;
    const Rect box = find(text("cell_", cell))->worldBox();
    // Cells and figures lie in different nodes, so the point goes through world coordinates.
    return find("figures")->toOwn({box.centre().x, box.y + floor});
}

// The lower row stands before the upper one.
void ChangeFormationView::settle(const Figure& figure, int cell) {
    figure.node->setDepth(cell);
    // An earlier move still under way would pull against the new one.
    figure.node->stopActions();
    figure.node->run(action::moveTo(0.05F, placeIn(cell)));
}

// --- the finger ---

void ChangeFormationView::drag(std::int32_t card, TouchPhase phase, const Touch& touch) {
    constexpr int aboveAll = 100;
    // While one figure is held, a second finger on another starts nothing, and the check below
    // drops its later touches as well.
    if (phase == TouchPhase::began && !dragged_) {
        dragged_ = card;
        figures_[card].node->setDepth(aboveAll);
    }
    if (dragged_ != card) return;
    const Figure figure = figures_[card];
    if (phase == TouchPhase::moved)
        figure.node->setPosition(find("figures")->toOwn(touch.position) - Point{0, figure.node->size().height / 2});
    // A cancelled touch drops the figure just like a lifted finger.
    if (phase != TouchPhase::ended && phase != TouchPhase::cancelled) return;
    dragged_ = 0;
    drop(figure);
}

// He goes there at once, and comes back if the server does not agree.
void ChangeFormationView::drop(const Figure& figure) {
    const int from = cellOf(*figure.card), to = cellBelow(figure);
    // Without a new cell he goes back to his own, and the server isn't asked.
    settle(figure, to > 0 ? to : from);
    if (to == 0) return;
    // The two change places: if he goes from 2 to 5, whoever stands on 5 glides to 2. The cards
    // themselves still hold their old cells here.
    for (const auto& [index, other] : figures_)
        if (cellOf(*other.card) == to) settle(other, from);
    proxy::card().reqBattle(
        {.toIndex = to, .index = figure.card->index, .mid = figure.card->mId, .opType = PlaceCardAsk::changeCell});
}

// He has to cover some of its middle. Between two of them the nearer one counts.
int ChangeFormationView::cellBelow(const Figure& figure) {
    const Rect own = figure.node->worldBox();
    int nearest = 0;
    float least = 0;
    for (int cell = 1; cell <= cells; ++cell) {
        const Rect box = find(text("cell_", cell))->worldBox();
        // Half as wide and half as high as the cell: one from 0 to 100 has its middle from 25 to
        // 75.
        const Rect middle{box.x + box.width / 4, box.y + box.height / 4, box.width / 2, box.height / 2};
        const float away = distance(own.centre(), box.centre());
        // The first cell met counts whatever its distance, since least still starts at 0. At equal
        // distance the lower number stays.
        if (!own.meets(middle) || (nearest > 0 && away >= least)) continue;
        nearest = cell;
        least = away;
    }
    // His own cell counts as none, so drop asks for no change.
    return nearest == cellOf(*figure.card) ? 0 : nearest;
}
