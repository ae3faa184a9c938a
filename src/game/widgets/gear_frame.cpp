/*
 * Draws one place for worn things, with its piece or with what stands there while it is empty. The
 * three public functions, for gear, role equipment and runes, reduce their input to a FrameLook,
 * and showFrame puts that on the nodes of the frame. A frame can be shown repeatedly: the suit
 * light and the blinking marks change only when their state does, while pictures and texts are set
 * anew.
 */
#include "game/widgets/gear_frame.hpp"

#include "game/base/ui_text.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/item_details.hpp"
#include "game/common/name_color.hpp"
#include "game/common/rune_checks.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/growth.hpp"
#include "message/worn.hpp"
#include "platform/widgets.hpp"

namespace {

constexpr const char* suitLight = "404803";

// The piece decides the form: with one, the badge is shown and figure, caption and closed are
// ignored; without one it is the other way round. ofSuit, waits and rises count in both forms.
struct FrameLook {
    const PackItem* piece{};
    std::string badge;            // on it
    std::string figure, caption;  // of the empty place
    bool closed{}, ofSuit{}, waits{}, rises{};
};

std::string captionOf(std::int32_t part) {
    constexpr const char* captions[] = {"EQUIPMENT_NAME_TOU", "EQUIPMENT_NAME_WUQI", "EQUIPMENT_NAME_YIFU",
                                        "EQUIPMENT_NAME_PIFENG"};
    // Parts count from 1. Parts 1 to 4 have text keys of their own; part 5 becomes index 5 - 4 - 1
    // = 0 of the spirit list.
    constexpr std::int32_t plain = std::size(captions);
    return part <= plain ? uiText(captions[part - 1]) : uiTexts("TEAM_SPIRIT_PARTS")[part - plain - 1].text();
}

std::string figureOf(std::int32_t part) {
    constexpr const char* figures[] = {"hood", "wood-club", "fur-shirt", "linked-rings", "key", "stone-tablet"};
    return text("sign:", figures[part - 1], "?size=46&color=7d6a9a");
}

// Blinks while it is seen.
void blink(Node& mark, bool shown, Action (*once)()) {
    // An unchanged mark is left alone, so a refresh does not start its blinking over.
    if (shown == mark.visible()) return;
    mark.setVisible(shown);
    mark.stopActions();
    // A fade stopped halfway would otherwise leave the mark pale when it is shown again.
    mark.setOpacity(255);
    if (shown) mark.run(action::forever(once()));
}

void showPiece(Node& frame, const FrameLook& look) {
    ItemLook item = conf::Item().look(look.piece->mId, 0, look.piece->propertys);
    item.badge = look.badge;
    // A still cell is not touchable; where taps are wanted, they are set on the frame's own nodes.
    item.still = true;
    showItem(*frame.find("piece"), item);
    frame.find<Image>("halo")->setTint(COLOR(item.quality));
    showItemName(*frame.find<Label>("name"), *look.piece);
}

void showNothing(Node& frame, const FrameLook& look) {
    frame.find<Image>("place")->setPicture(look.closed ? "theme:slot-locked?size=96" : "theme:slot?size=96");
    frame.find<Image>("figure")->setPicture(look.closed ? "" : look.figure);
    frame.find<Label>("caption")->setText(look.caption);
}

void showFrame(Node& frame, const FrameLook& look) {
    const bool worn = look.piece != nullptr;
    for (const char* part : {"halo", "piece", "plate"}) frame.find(part)->setVisible(worn);
    for (const char* part : {"place", "figure", "caption"}) frame.find(part)->setVisible(!worn);
    (worn ? showPiece : showNothing)(frame, look);

    Node& light = *frame.find("light");
    // The effect is added only while the light is empty, or each refresh would stack another one
    // on it.
    if (!look.ofSuit) light.removeChildren();
    else if (light.children().empty()) showEffect(light, suitLight);
    blink(*frame.find("plus"), look.waits,
          [] { return action::sequence(action::fadeOut(0.5F), action::fadeIn(0.3F)); });
    blink(*frame.find("arrow"), look.rises, [] { return action::blink(4, 4); });
}

// --- runes ---

// The steps of evolution that open it.
std::int64_t stepsFor(std::int32_t runePlace) {
    // For places counted from 1. The first two need no steps, so they are open even without a
    // card; a card with 11 steps opens places 1 to 4.
    constexpr std::int64_t steps[RunePlace::places] = {0, 0, 5, 11, 22, 33};
    return steps[runePlace - 1];
}

bool isOpen(const RuneLook& look) {
    const std::int64_t reached = look.card ? evolutionOf(*look.card) : 0;
    return reached >= stepsFor(look.place.place) || (look.card && G_is7sCard(look.card->mId));
}

}  // namespace

void showGearFrame(Node& frame, const WornLook& look) {
    const bool closed = look.opensAt > 0;
    // Gear and spirit gear keep their level under different properties.
    const std::int32_t growth = look.part < firstSpiritPart ? item_property::STRENGTHEN : item_property::REFINE;
    const std::int64_t level = look.piece ? look.piece->property(growth) : 0;
    showFrame(frame, {.piece = look.piece,
                      .badge = level > 0 ? text("+", level) : "",
                      .figure = figureOf(look.part),
                      .caption = closed ? text("LV.", look.opensAt) : captionOf(look.part),
                      .closed = closed,
                      .ofSuit = look.ofSuit,
                      .waits = look.waits,
                      .rises = look.rises});
}

void showRoleEquipmentFrame(Node& frame, const PackItem* piece) {
    const std::int64_t level = piece ? piece->property(item_property::STRENGTHEN) : 0;
    showFrame(frame, {.piece = piece, .badge = level > 0 ? text("+", level) : "", .caption = uiText("RES_BIG_18")});
    Node& part = *frame.find("part");
    // Without a piece the handler of an earlier one stays set, but the part no longer takes the
    // touch that would run it.
    part.setTouchable(piece != nullptr);
    // Keeps a copy, since the pointer need not last until the tap.
    if (piece) part.onTap([own = *piece] { G_OpenEquip(own); });
}

void showRuneFrame(Node& frame, const RuneLook& look, std::function<void()> tap) {
    const bool open = isOpen(look);
    const std::int64_t level = look.rune ? look.rune->property(item_property::RUNE_LEVEL) : 0;
    // Places 1 and 2 need no steps, so closed ones run from 3 to 6 and their keys from DEC_NEW_06
    // to DEC_NEW_09.
    const std::string opensAfter = open ? "" : uiText(text("DEC_NEW_0", look.place.place + 3));
    showFrame(frame, {.piece = look.rune,
                      .badge = text("Lv.", level),
                      .figure = "sign:rune-stone?size=46&color=7d6a9a",
                      .caption = opensAfter,
                      .closed = !open,
                      .ofSuit = look.rune && G_isRuneSuit(*look.rune),
                      .waits = open && look.card && !look.rune && G_isRuneForCard(look.place.slot)});
    // Part and frame take turns: in an open place the part runs the caller's action, in a closed
    // one the frame answers with what it takes to open it.
    frame.find("part")->setTouchable(open);
    frame.find("part")->onTap(std::move(tap));
    frame.setTouchable(!open);
    frame.onTap([opensAfter] { G_TipsOfstr(uiText("RUNE_PLACE_CLOSED", {opensAfter})); });
}
