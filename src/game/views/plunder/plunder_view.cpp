// The table in the attic: the pieces lie around what they will be, and those that are missing are somebody else's.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/plunder_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/gear_checks.hpp"
#include "game/common/got_items.hpp"
#include "game/common/name_color.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/plunder.hpp"
#include "game/screens/world_boss.hpp"
#include "game/views/plunder/plunder.hpp"
#include "game/widgets/growth_lines.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/gear_tables.hpp"
#include "message/pack.hpp"
#include "message/plunder.hpp"
#include "platform/tones.hpp"

namespace {

// Shows a spirit amid the pieces it is made of, and lets the player assemble it or rob what is
// missing. show sets spirit_ and makes one node in pieces_ for each entry of the recipe; updateUi
// fills them by the same index, so the two must keep the same length and order. assemble only
// asks: the reply starts play, which redraws when its lights have met. Losses gather in lost_
// until they are told together.
class QdMainView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void show(const SpiritChosen& chosen);
    void showPiece(Node& cell, int number, const ItemEntry& piece);
    void breathe();
    void showPeace();
    void noticeLoss(const ItemPushed& change);
    void tellLoss();
    void assemble();
    void robWithOneKey();
    void play(ItemId made);

    const AssemblyRow* recipe() const { return gearTables().assemblies.find(spirit_); }

    ItemId spirit_{};
    std::vector<Ref<Node>> pieces_;
    std::vector<ItemId> lost_;  // to other hands
};

VIEW(QD_MAIN_VIEW, QdMainView)

constexpr const char* passingOver = "404809";
// The values go to showEffect as the number of the animation, so another order would play other
// ones.
enum Passing : std::size_t { rest, orb, leaving, arriving };

// Around the table, from the far side on; who sits nearer is larger.
struct Seat {
    Point at;
    float size;
};
// Goes around an ellipse, starting at the far side. Of four seats, number 0 lies at (0, 138) with
// size 0.87 and number 2 at (0, -138) with size 1.13. The count must be above 0, since it divides.
Seat seat(std::size_t number, std::size_t of) {
    constexpr float wide = 218, deep = 138, perspective = 0.13F, turn = 6.2831853F;
    const float angle = turn * static_cast<float>(number) / static_cast<float>(of);
    return {{wide * std::sin(angle), deep * std::cos(angle)}, 1 - perspective * std::cos(angle)};
}

void QdMainView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    takes(&QdMainView::show);
    find("Button_assemble")->onTap([this] { assemble(); });
    find("Button_onekey")->onTap([this] { robWithOneKey(); });
    find("Button_peace")->onTap([] { mgr::ViewMgr().showView(view::QD_MIANZHAN); });
    find("Button_shop")->onTap([] { goTo(view::BOSS_SHOP); });

    redrawOn<PlunderReply>();
    // While an AssembleAsk is under way, a redraw would show the pieces as spent before play has
    // let them fly. play redraws at its end instead.
    hear<StoreChanged>([this](const auto&) {
        if (!mgr::NetMgr().isAsked<AssembleAsk>()) redrawSoon();
    });
    hear<AssembleReply>([this](const AssembleReply& reply) { play(reply.mid); });
    // After a refusal play doesn't run, so whatever was held back above is drawn here.
    redrawOn<Refused<AssembleReply>>();
    hear<PeaceReply>([this](const auto&) { showPeace(); });
    hear<SecondPassed>([this](const auto&) { showPeace(); });
    redrawOn<MoneyChanged>();
    // Single items are only noted; ItemsPushed is the moment to tell them, so that several losses
    // make one message.
    hear(&QdMainView::noticeLoss);
    hear<ItemsPushed>([this](const auto&) { tellLoss(); });
    showPeace();
    breathe();
}

// The candles flicker, each in its own time, and what lies in the middle floats.
void QdMainView::breathe() {
    // Each candle runs 0.17 slower than the one before, at 0.5, 0.67, 0.84 and so on, which keeps
    // them from flickering in step.
    float pace = 0.5F;
    for (const auto& light : find("candles")->children()) {
        light->run(action::forever(action::sequence(action::fadeTo(pace, 120), action::fadeTo(pace * 0.6F, 220),
                                                    action::fadeTo(pace * 0.4F, 160), action::fadeTo(pace, 240))));
        pace += 0.17F;
    }
    // Up and down are the same 9, so the picture doesn't wander off however long this repeats.
    find("spirit")->run(action::forever(action::sequence(action::moveBy(1.4F, {0, 9}, action::sineOut),
                                                         action::moveBy(1.4F, {0, -9}, action::sineIn))));
}

// --- what lies on the table ---

void QdMainView::show(const SpiritChosen& chosen) {
    spirit_ = chosen.spirit;
    // pieces_ is emptied in the same step, so no removed node is left in it when the next recipe
    // has fewer entries.
    for (const Ref<Node>& piece : std::exchange(pieces_, {}))
        if (piece) piece->remove();
    // An item without a recipe gets no seats, and updateUi returns at once for it.
    const std::size_t count = recipe() ? recipe()->id_list.size() : 0;
    for (std::size_t number = 0; number < count; ++number) {
        const auto [at, size] = seat(number, count);
        Node* piece = addCopy(*find("piece"), *find("table"), at);
        piece->setScale(size);
        // Nearer seats have a lower y and so a greater depth: -138 becomes 138, which puts them in
        // front of those behind.
        piece->setDepth(static_cast<int>(-at.y));
        pieces_.emplace_back(piece);
    }
    updateUi();
}

void QdMainView::updateUi() {
    if (!recipe()) return;
    const ItemRow& spirit = *conf::Item().getItemConf(spirit_);
    showItemName(*find<Label>("name"), spirit_);
    // The texts begin with pro_type 2, which reads entry 0.
    find<Label>("kind")->setText(uiTexts("TEAM_SPIRIT_PARTS")[spirit.pro_type - 2].text());
    placeChildren(*find("plate"));
    const bool isWhole = G_hl_isCanHc(spirit_);
    auto* picture = find<Image>("spirit");
    picture->setPicture(text("sign:", spirit.icon, "?size=150"));
    picture->setFilter(isWhole ? Filter::none : Filter::grey);
    Node& light = *find("light");
    // Clears what the last redraw or play left here; otherwise the effects would pile up.
    light.removeChildren();
    if (isWhole) showEffect(light, passingOver, rest)->setScale(2.4F);
    find<Image>("halo")->setOpacity(isWhole ? 255 : 90);
    for (std::size_t number = 0; number < pieces_.size(); ++number)
        showPiece(*pieces_[number], static_cast<int>(number) + 1, recipe()->id_list[number]);
    showIf(recipe()->money > 0, *find("cost"));
    showPrice(*find("cost"), recipe()->money);
}

void QdMainView::showPiece(Node& cell, int number, const ItemEntry& piece) {
    const std::int64_t held = cache::QiangDuo().getAmountBymId(piece.mId);
    ItemLook look = conf::Item().look(piece.mId);
    look.grey = held < piece.amount;
    look.fragment = false;
    look.badge = held > 0 ? text("×", held) : "";
    // The amount is captured as it was drawn; each redraw sets a new handler with the current one.
    showItem(*cell.find("item"), look, [held, id = piece.mId] {
        if (held > 0) G_TipsOfstr(uiText("RES_TEAM_103"));
        else mgr::ViewMgr().showView(view::QD_QDLIST, FragmentWanted{id});
    });
    cell.find<Label>("number")->setText(toText(number));
    cell.find("hand")->setVisible(look.grey);
}

void QdMainView::assemble() {
    if (missingPiece(spirit_)) {
        // The table may still show an older state, so it is redrawn to agree with the message.
        updateUi();
        return G_TipsOfstr(uiText("RES_TEAM_94"));
    }
    request(AssembleAsk{spirit_});
}

// Each piece becomes a light, which jumps up and flies into the middle. There they are one thing.
void QdMainView::play(ItemId made) {
    // Both times depend on the moves below. The light needs 0.1 + 0.1 + 0.3 + 0.15 = 0.65 to reach
    // the middle, so the arrival at 0.66 follows directly, and the result comes 0.3 later. Whoever
    // changes a move has to adjust these too.
    constexpr double meet = 0.66, shown = 0.96;
    cover();
    Node& table = *find("table");
    for (const Ref<Node>& piece : pieces_) {
        piece->setVisible(false);
        const Point at = piece->position();
        const auto lightAt = [&](Passing animation) {
            auto* place = table.add<Node>();
            place->setPosition(at);
            place->setDepth(500);
            showEffect(*place, passingOver, animation);
            return place;
        };
        lightAt(leaving)->run(action::sequence(action::delay(1), action::removeSelf()));
        // Both jumps are measured from the seat: first 120 above it, then 60 below it, before the
        // flight to the middle.
        lightAt(orb)->run(action::sequence(action::moveTo(0.1F, at + Point{0, 120}),
                                           action::moveTo(0.1F, at - Point{0, 60}), action::delay(0.3F),
                                           action::moveTo(0.15F, {0, 120}), action::removeSelf()));
    }
    after(meet, [this] { showEffect(*find("light"), passingOver, arriving)->setScale(1.5F); });
    after(shown, [this, made] {
        uncover();
        // The nodes were only hidden and are used again. updateUi doesn't touch their visibility,
        // so it is restored here.
        for (const Ref<Node>& piece : pieces_) piece->setVisible(true);
        updateUi();
        showGotItems({.items = {{made, 1}}, .grand = true});
    });
}

// --- what others have ---

void QdMainView::robWithOneKey() {
    // The refusals come before the question about peace, so nobody is asked to give it up for a
    // robbery that wouldn't be allowed anyway.
    constexpr std::int64_t fromVip = 3;
    if (!missingPiece(spirit_)) return G_TipsOfstr(uiText("RES_TEAM_95"));
    if (cache::Player().getVip() < fromVip) return G_TipsOfstr(uiText("RES_TEAM_95_1"));
    // The spirit is copied because the question may be answered much later.
    breakPeace([spirit = spirit_] { mgr::ViewMgr().showView(view::QD_ONYKEY, SpiritChosen{spirit}); });
}

void QdMainView::showPeace() {
    const std::int64_t left = cache::QiangDuo().peaceLeft();
    find<Label>("peace")->setText(left > 0 ? formatNumberToTimeString(left) : uiText("QD_NO_PEACE"));
    find<Label>("peace")->setColor(left > 0 ? tone::good : tone::soft);
}

// Only spent fragments count as lost. Nothing is merged: a piece that is reported twice is named
// twice.
void QdMainView::noticeLoss(const ItemPushed& change) {
    if (change.band == ItemBand::fragments && change.opType == PackChange::spend) lost_.push_back(change.item->mId);
}

void QdMainView::tellLoss() {
    if (lost_.empty()) return;
    TipsData tips{.pieces = {{.text = uiText("RES_TEAM_115")}}};
    // Taking the list out empties lost_, so the next ItemsPushed doesn't tell the same losses
    // again.
    for (const ItemId piece : std::exchange(lost_, {})) {
        // With only the opening words there the size is 1 and no comma is set; three pieces get
        // two.
        if (tips.pieces.size() > 1) tips.pieces.push_back({.text = "，"});
        tips.pieces.push_back(
            {.text = conf::Item().getName(piece), .color = nameColor(conf::Item().getItemQuality(piece))});
    }
    tips.pieces.push_back({.text = uiText("RES_TEAM_116")});
    showTips(std::move(tips));
}

}  // namespace
