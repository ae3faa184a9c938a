/*
 * Draws a slot of the line-up as filled, open and inviting, or locked with the level that opens
 * it. The card and the level are judged apart: a card in a locked slot hides the lock text and can
 * be touched, though the place keeps its locked picture.
 */
#include "game/widgets/slot_head.hpp"

#include "game/base/ui_text.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/open_conf.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr const char *waiting = "404808", *chosenLight = "404835";
constexpr std::size_t small = 1;

// An effect that plays for as long as it is wanted.
void keepEffect(Node& in, const char* effect, std::size_t animation, bool wanted) {
    // Whether the effect plays is told by the node having children, so repeated calls do not start
    // it again. The node must hold nothing else, since everything in it is removed.
    if (!wanted) in.removeChildren();
    else if (in.children().empty()) showEffect(in, effect, animation);
}

}  // namespace

bool isOpenSlot(int slot) { return cache::Player().getLevel() >= conf::Open().getLockLv(slot); }

void showHead(Node& head, int slot, const PackItem* card) {
    const bool open = isOpenSlot(slot);
    head.find<Image>("place")->setPicture(open ? "theme:slot?size=80" : "theme:slot-locked?size=80");
    head.find<Label>("Text_lock")
        ->setText(card || open ? "" : text("LV.", conf::Open().getLockLv(slot), "\n", uiText("DUI_DEC_05")));
    keepEffect(*head.find("invitation"), waiting, small, !card && open);
    head.find("head")->setTouchable(card || open);

    Node& face = *head.find("face");
    face.setVisible(card != nullptr);
    // The earlier face stays in the node, hidden, until another card is shown.
    if (!card) return;
    ItemLook look = conf::Item().look(*card);
    look.still = true;
    showItem(face, look);
}

void setChosen(Node& head, bool chosen) { keepEffect(*head.find("light"), chosenLight, 0, chosen); }
