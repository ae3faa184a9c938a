// What the line-up shows of the fighter in front: himself, what he wears, what waits for him, his titles.
#include "game/base/colors.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/means.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/gear_checks.hpp"
#include "game/conf/item_conf.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/views/line_up/line_up_view.hpp"
#include "game/views/line_up/title_strip.hpp"
#include "game/views/line_up/wardrobe.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/fighter.hpp"
#include "game/widgets/gear_frame.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/title.hpp"
#include "message/worn.hpp"

namespace {

// Draws the fighter in front and the marks that tell what could be done for him. showCard leads
// through it all, and its order matters: drawing the gear also counts into toMaster_ what the
// masters' badge shows later. The skill marks rest on detail_, which is asked for here and arrives
// later, so those parts are drawn again when the answer comes. Marks without a number are given to
// setBadge as -1, none as 0.
void dot(Node& on, bool shown) { setBadge(on, shown ? -1 : 0); }

}  // namespace

void FormationView::showCard() {
    const bool somebody = card() != nullptr;
    find("nobody")->setVisible(!somebody);
    for (const char* part : {"plate_name", "Button_awaken", "titles"}) find(part)->setVisible(somebody);
    // With nobody there the ground is drawn as for quality 1.
    showPlace(*find("ground"), somebody ? conf::Item().getItemQuality(card()->mId) : 1);
    // Before the early return, because the frames are drawn for an empty page, too.
    showGear();
    if (!somebody) return find("raise")->setVisible(false);

    // Both are compared, since the same index may come to hold another card.
    if (detail_.index != card()->index || detail_.mId != card()->mId) {
        // Index and id are noted before the answer is there, so redraws in the meantime find a
        // match and do not ask again. The properties stay empty until then, which is how others
        // see that the details have not come.
        detail_ = {.index = card()->index, .mId = card()->mId};  // asked for once
        proxy::pack().reqDetailed(card()->index);
    } else if (!detail_.propertys.empty()) {
        // The card may have risen since the details came, so its level is carried over. Empty
        // details are left alone, or they would look as if they had arrived.
        detail_.propertys[property_index::LV] = levelOf(*card());
    }
    showFighter(*this, {card()->mId, card()->propertys, cache::Player().getLevel()},
                [this](std::int32_t bond) { return G_isJiHuo(bond, card()->mId, slot()); });
    showRaise();
    showMarks();
    showTitles();
}

// A mark beside him says what he could become, in turn if there is more than one thing.
void FormationView::showRaise() {
    // The order counts: the values index both the signs below and the texts of TEAM_RISES.
    enum Way : std::size_t { evolve, level, learn };
    static constexpr const char* signs[] = {"star-swirl?size=44&color=star", "upgrade?size=44&color=good",
                                            "spell-book?size=44&color=cool"};
    Node* mark = find("raise");
    // The old loop holds the old list of ways, so it has to end before a new one starts or the
    // mark is hidden.
    mark->stopActions();
    const CanUp can = G_isCanUp(*card());
    std::vector<Way> ways;
    if (can.color_is) ways.push_back(evolve);
    if (can.lv_is) ways.push_back(level);
    if (G_isCanSkillUp(detail_)) ways.push_back(learn);
    mark->setVisible(!ways.empty());
    if (ways.empty()) return;

    const auto show = [mark](Way way) {
        mark->find<Image>("sign")->setPicture(text("sign:", signs[way]));
        mark->find<Label>("caption")->setText(uiTexts("TEAM_RISES")[way].text());
    };
    show(ways.front());
    constexpr std::size_t bobsOfEach = 5;
    // Moves the mark by up to 10 across and -5 along the height and, with out false, back again by
    // running the same way in reverse.
    const auto bob = [](float seconds, bool out) {
        return action::each(seconds, [out](Node& node, float part) {
            const float way = out ? part : 1 - part;
            node.setShift({10 * way, -5 * way});
        });
    };
    mark->run(action::forever(
        action::sequence(bob(0.4F, true), bob(0.5F, false), action::call([show, ways, bobs = std::size_t{0}]() mutable {
                             // One bob lasts 0.9 seconds, so a sign stays for 4.5. With two ways,
                             // the fifth bob gives 5 / 5 % 2 = 1, the second sign, and the tenth
                             // gives 0, the first again. The list is captured by value because the
                             // loop outlives this call.
                             if (++bobs % bobsOfEach == 0) show(ways[bobs / bobsOfEach % ways.size()]);
                         }))));
}

void FormationView::showGear() {
    const auto worn = wornBy(slot());
    // Read once, so that all parts are judged by the same means.
    const Means held = means();
    constexpr std::int64_t countedFrom = 10;  // the player's level
    // Starts afresh at each drawing; the pieces below add to it, and showMarks reads the sum.
    toMaster_ = card() ? G_isCanJL_lt(*card()) : 0;
    for (std::int32_t part = 1; part <= wornParts; ++part) {
        const auto found = worn.find(part);
        const PackItem* piece = found == worn.end() ? nullptr : found->second.get();
        const bool spirit = part >= firstSpiritPart, open = held.level >= opensAt(part);
        // For an open part opensAt is 0; otherwise it carries the level at which the part opens.
        WornLook look{.part = part, .piece = piece, .opensAt = open ? 0 : opensAt(part)};
        if (piece) {
            look.ofSuit = G_isSuitonWear(piece->mId, slot());
            look.rises = !spirit && canStrengthen(*piece, held);
            // Spirit gear counts for breaking through, whatever the level. Other gear counts from
            // level 10 and may add twice, for strengthening and for refining.
            if (spirit) toMaster_ += canBreakThrough(*piece, held);
            else if (held.level >= countedFrom) toMaster_ += canStrengthen(*piece, held) + canRefine(*piece, held);
        } else {
            // An empty frame beckons only if somebody is there to wear a piece, the part is open
            // and the search finds something for it.
            look.waits = card() && open && !G_autoSearchEquipment(part).empty();
        }
        Node* frame = find(text("frame_", part));
        showGearFrame(*frame, look);
        if (spirit) dot(*frame->find("part"), card() && open && hasBetterSpirit(*card(), part));
    }
}

void FormationView::showMarks() {
    // Needed here as well, since showMasters calls this without asking for a card.
    if (!card()) return;
    const PackItem& shown = *card();
    setBadge(*find("bonds"), G_isQiMiCanJiHuo(shown.mId));
    const auto& awakenings = cache::Pack().getJxPoint();
    const auto waiting = awakenings.find(slot());
    // Three things must hold: points are waiting for this slot, the player's level opens
    // awakening, and the card has the quality for it.
    dot(*find("Button_awaken"), waiting != awakenings.end() && waiting->second > 0 &&
                                    cache::Player().getLevel() >= gate("huoban").integer() &&
                                    conf::Item().getItemQuality(shown.mId) >= gate("huoban_color").integer());
    dot(*find("Button_wear"), !betterGear(slot()).empty());
    dot(*find("Button_strengthen"), std::ranges::any_of(wornBy(slot()), [held = means()](const auto& worn) {
        return canStrengthen(*worn.second, held);
    }));
    dot(*find("Button_learn"), G_isCanSkillUp(detail_));
    const bool mastersOpen = cache::Player().getLevel() >= gate("dashi").integer();
    // A single thing to do is shown as a plain mark, several as their number: 1 becomes -1, 3
    // stays 3. Below the gate's level there is no mark.
    const std::int64_t count = !mastersOpen ? 0 : toMaster_ == 1 ? -1 : toMaster_;
    setBadge(*find("Button_master"), count);
    // While the list is open, the button inside it carries the mark, so this one gives it up.
    setBadge(*find("Button_masters"), find("masters")->visible() ? 0 : count);
}

// --- titles ---

void FormationView::showTitles() {
    const std::int64_t unworn = cache::Player().getProperty(property_index::TITLE_RED);
    std::vector<std::int32_t> worn;
    for (const auto& [id, title] : cache::Title().getTitles())
        if (slot() > 0 && title.fightSeq == slot() && !TitleCache::isOver(title)) worn.push_back(id);
    ::showTitles(*find("strip"), worn);
    setBadge(*find("Button_title"), unworn);

    auto* hint = find<Label>("Text_title");
    // Blinking switches the visibility, so it must stop before the next line sets it.
    hint->stopActions();
    hint->setVisible(worn.empty());
    hint->setText(uiText(unworn > 0 ? "TITLE_TEXT19" : "TITLE_TEXT18"));
    hint->setColor(unworn > 0 ? COLOR_TEXT(7) : COLOR(1));
    if (worn.empty() && unworn > 0) hint->run(action::forever(action::blink(3, 4)));
}
