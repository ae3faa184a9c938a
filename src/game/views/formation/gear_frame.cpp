/*
 * Draws one gear place of the line-up from a WornLook. A worn piece and an empty place use two
 * separate groups of nodes, and both are switched on each call, so a frame can be drawn again
 * after its state changes. The light and the blinking marks keep their state in the nodes
 * themselves, which lets a redraw leave running effects alone.
 */
#include "game/views/formation/gear_frame.hpp"

#include "game/base/ui_text.hpp"
#include "game/common/name_color.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr const char* suitLight = "404803";

// Parts count from 1. Parts 1 to 4 use the keys here, later ones the spirit list from its start:
// part 5 gives 5 - 4 - 1 = 0.
std::string captionOf(std::int32_t part) {
    constexpr const char* captions[] = {"EQUIPMENT_NAME_TOU", "EQUIPMENT_NAME_WUQI", "EQUIPMENT_NAME_YIFU",
                                        "EQUIPMENT_NAME_PIFENG"};
    constexpr std::int32_t plain = std::size(captions);
    return part <= plain ? uiText(captions[part - 1]) : uiTexts("TEAM_SPIRIT_PARTS")[part - plain - 1].text();
}

std::string figureOf(std::int32_t part) {
    constexpr const char* figures[] = {"hood", "wood-club", "fur-shirt", "linked-rings", "key", "stone-tablet"};
    return text("sign:", figures[part - 1], "?size=46&color=7d6a9a");
}

// Blinks while it is seen.
void blink(Node& mark, bool shown, Action (*once)()) {
    // Visibility doubles as the record that the mark is blinking, so a redraw with the same state
    // does not restart the rhythm.
    if (shown == mark.visible()) return;
    mark.setVisible(shown);
    mark.stopActions();
    // The fade may have been stopped halfway, so full opacity is restored before the next run.
    mark.setOpacity(255);
    if (shown) mark.run(action::forever(once()));
}

void showPiece(Node& frame, const WornLook& look) {
    ItemLook item = conf::Item().look(look.piece->mId, 0, look.piece->propertys);
    if (look.level > 0) item.badge = text("+", look.level);
    item.still = true;
    showItem(*frame.find("piece"), item);
    frame.find<Image>("halo")->setTint(COLOR(item.quality));
    auto* name = frame.find<Label>("name");
    name->setText(conf::Item().getName(*look.piece));
    name->setColor(nameColor(item.quality));
}

// A level above 0 in opensAt means the place is still locked: 30 gives the lock picture and
// "LV.30" in place of the part's name.
void showNothing(Node& frame, const WornLook& look) {
    const bool closed = look.opensAt > 0;
    frame.find<Image>("place")->setPicture(closed ? "theme:slot-locked?size=96" : "theme:slot?size=96");
    frame.find<Image>("figure")->setPicture(closed ? "" : figureOf(look.part));
    frame.find<Label>("caption")->setText(closed ? text("LV.", look.opensAt) : captionOf(look.part));
}

}  // namespace

void showGearFrame(Node& frame, const WornLook& look) {
    const bool worn = look.piece != nullptr;
    for (const char* part : {"halo", "piece", "plate"}) frame.find(part)->setVisible(worn);
    for (const char* part : {"place", "figure", "caption"}) frame.find(part)->setVisible(!worn);
    (worn ? showPiece : showNothing)(frame, look);

    Node& light = *frame.find("light");
    // The children tell whether the effect is already there, so redrawing neither stacks a second
    // one nor restarts it.
    if (!look.ofSuit) light.removeChildren();
    else if (light.children().empty()) showEffect(light, suitLight);
    blink(*frame.find("plus"), look.waits,
          [] { return action::sequence(action::fadeOut(0.5F), action::fadeIn(0.3F)); });
    blink(*frame.find("arrow"), look.rises, [] { return action::blink(4, 4); });
}
