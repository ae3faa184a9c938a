/*
 * Shows a gem socket, filled or empty, and lists what a gem gives. showGemCell draws the gem, or a
 * faint grey picture of the kind that fits, and then switches two animations: a glint for a gem, a
 * blinking plus for an empty place that invites one.
 */
#include "game/widgets/gem_cell.hpp"

#include "game/common/name_color.hpp"
#include "game/conf/gems_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/chance.hpp"
#include "platform/tones.hpp"
#include "platform/widgets.hpp"

namespace {

// Now and then it catches the light, each time with another facet.
void flash(Node& glint, Size place) {
    using namespace action;
    // At scale 0 the glint is unseen while it waits, so it can change its place without a visible
    // jump.
    glint.setScale(0);
    // The last step calls flash again instead of repeating the sequence, which would reuse the
    // delay and size drawn here.
    glint.run(sequence(delay(chance(0.4F, 3.5F)), call([&glint, place] {
                           glint.setPosition({place.width * chance(0.25F, 0.75F), place.height * chance(0.35F, 0.8F)});
                       }),
                       spawn(scaleTo(0.18F, chance(0.6F, 1), sineOut), rotateBy(0.36F, 40)), scaleTo(0.25F, 0, sineIn),
                       call([&glint, place] { flash(glint, place); })));
}

void showGlint(Node& cell, bool shines) {
    Node& glint = *cell.find("glint");
    // Both are compared, so a glint that is visible but has stopped moving is started again, while
    // a running one is not disturbed.
    if (glint.visible() == shines && glint.acting() == shines) return;
    glint.stopActions();
    glint.setVisible(shines);
    if (shines) flash(glint, cell.find("Button_frame")->size());
}

void showPlus(Node& plus, bool invites) {
    using namespace action;
    if (plus.visible() == invites && plus.acting() == invites) return;
    plus.stopActions();
    plus.setOpacity(255);
    plus.setVisible(invites);
    if (invites) plus.run(forever(sequence(fadeOut(0.5F), fadeIn(0.3F))));
}

}  // namespace

std::vector<AttributeLine> gemLines(const PackItem& gem) {
    const GemAttRow* row = conf::StoneSystem().getStoneAddition(gem.mId);
    // A gem without a row still gets its experience line.
    std::vector<AttributeLine> lines = attributeLines(row ? row->att : PropertyMap());
    lines.push_back({.icon = "exp", .value = toText(gemWorth(gem))});
    return lines;
}

void showGemCell(Node& cell, const GemCell& shown) {
    constexpr float faint = 110;
    ItemLook look = conf::Item().look(shown.gem ? shown.gem->mId : shown.fits);
    look.still = true;  // the cell takes the touch
    // Quality 1 keeps the frame of an empty place plain, whatever the quality of the gem that
    // fits.
    if (!shown.gem) look.grey = true, look.quality = 1;
    showItem(*cell.find("Button_frame"), look);
    cell.find("Button_frame")->setOpacity(shown.gem ? 255 : faint);
    showGlint(cell, shown.gem != nullptr);
    showPlus(*cell.find("plus"), !shown.gem && shown.invites);
    auto* caption = cell.find<Label>("caption");
    caption->setText(shown.caption);
    caption->setColor(shown.gem ? nameColor(look.quality) : tone::soft);
}
