// What the player can do for the fighter in front: dress him, teach him, awaken him, look after his masters.
#include "game/cache/worn.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/gates.hpp"
#include "game/common/gear_checks.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/awakening.hpp"
#include "game/screens/cards.hpp"
#include "game/screens/gear.hpp"
#include "game/screens/pack.hpp"
#include "game/views/line_up/line_up_view.hpp"
#include "game/views/line_up/wardrobe.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/gear.hpp"
#include "message/worn.hpp"

// --- what he wears ---

void FormationView::touchGear(std::int32_t part) {
    // This tap is not wrapped by opens(), so it has to look for a card itself.
    if (!card()) return;
    const bool spirit = part >= firstSpiritPart;
    const WornPlace place{slot(), part};
    woreSpirit_ = false;
    // hearNews takes a positive value here for the place of a newly come card; -1 makes sure that
    // a change of gear does not turn the page.
    proxy::card().setToindx(-1);
    mgr::Guide().continueGuide__("formationview");
    // Asked before the level, so a piece that is already worn can be opened in any case.
    if (wornBy(slot()).contains(part)) {
        woreSpirit_ = spirit;
        mgr::ViewMgr().showView(spirit ? view::LINGTIMSG : view::EQUIPMENT_MESSAGE, place);
        return;
    }
    if (closedUntil(opensAt(part), "COPY_10")) return;
    woreSpirit_ = spirit;
    // Parts count from 1, the list of texts from 0: part 1 reads entry 0.
    const auto wanted = static_cast<ItemId>(uiTexts("EQUIPMENT_FRAME")[part - 1].integer());
    // If the search finds something for the part, the player may choose. If not, he is shown the
    // wanted item: for common gear its tips, for spirit gear the talents it belongs to.
    if (!G_autoSearchEquipment(part).empty()) mgr::ViewMgr().showView(view::EQUIPMENT, place);
    else if (!spirit) mgr::ViewMgr().showView(view::PRO_TIPS, ItemTips{.mId = wanted, .formation = true});
    else mgr::ViewMgr().showView(view::PETSPECIALVIEW, SpiritTalents{*card(), wanted});
}

// Both pieces are there, and something in him wakes.
void FormationView::showTalents(const WearReply&) {
    const auto worn = wornBy(slot());
    // The spirit parts run from firstSpiritPart to wornParts, and both ends must be worn.
    // woreSpirit_ limits this to replies that follow a tap on a spirit frame.
    if (!woreSpirit_ || !card() || !worn.contains(firstSpiritPart) || !worn.contains(wornParts) || !G_is_JiHuo(*card()))
        return;
    // Cleared so that the next WearReply does not open the talents again.
    woreSpirit_ = false;
    mgr::ViewMgr().showView(view::PETSPECIALVIEW, SpiritTalents{*card()});
}

void FormationView::wearBest() {
    const PackItems better = betterGear(slot());
    // One request for each better piece; the part comes from the item's configuration. The list is
    // made before the first request, so answers cannot disturb the loop.
    for (const auto& piece : better)
        proxy::Equipment().reqWearEquipment({slot(), conf::Item().getItemPart(piece->mId)}, piece->index);
    if (better.empty()) G_TipsOfstr(uiText("EQ_YJZB_DESC_1"));
}

// --- masters and gems ---

void FormationView::showMasters(bool shown) {
    Node* list = find("masters");
    // While the buttons are still sliding in, another tap is ignored.
    if (list->acting()) return;
    list->setVisible(shown);
    // After the visibility is set, because showMarks decides by it which button carries the badge.
    showMarks();
    if (!shown) return;
    // Does nothing but keep the list acting for as long as the two buttons slide, 2 x 0.13
    // seconds. Another button or another speed needs a new value here.
    list->run(action::delay(0.26F));
    Armature* passing = showEffect(*list, light, lightPasses);
    passing->setPosition(find("Button_master")->position());
    passing->setRotation(-90);
    passing->onComplete([passing] { passing->remove(); });
    float from = -86;
    float delay = 0;
    for (const char* button : {"Button_master", "Button_gems"}) {
        find(button)->slideIn({0, from}, 0.13F, delay);
        // The second button starts as the first one arrives.
        delay += 0.13F;
    }
}

void FormationView::openMasters(int page) {
    if (!card()) return G_TipsOfstr(uiText("TEAM_NOBODY"));
    goTo(view::EQUITMENT, MasterPage{slot(), page});
}

// --- what he learns ---

void FormationView::learnAll() {
    // Without the details the skills can't be judged, so this tap only asks for them. card() is
    // there because the button is wrapped by opens().
    if (detail_.propertys.empty()) return proxy::pack().reqDetailed(card()->index);  // it has not come
    const std::vector<SkillToRaise> skills = G_calculateSkillList(detail_);
    const auto count = [&](SkillToRaise::State state) {
        return std::ranges::count(skills, state, &SkillToRaise::state);
    };
    if (skills.empty()) return G_TipsOfstr(uiText("COPY_68"));
    for (const SkillToRaise& skill : skills)
        if (skill.state == SkillToRaise::ready)
            proxy::card().send_104013({card()->index, RaiseSkillAsk::all, skill.id});
    // One skill that could be raised is enough to stay silent. Otherwise the first reason that
    // fits is told: if one skill lacks gold and another is held back by the card, the gold is
    // named.
    if (count(SkillToRaise::ready)) return;
    G_TipsOfstr(uiText(count(SkillToRaise::tooLittleGold) ? "NO_ENOUGH_JB"
                       : count(SkillToRaise::atCard)      ? "RES_PPP_21"
                                                          : "PET_DEC_31"));
}

void FormationView::awaken() {
    if (isClosed("huoban")) return;  // whatever his quality
    const std::int64_t quality = gate("huoban_color").integer();
    // The quality is checked after the gate, and the tip names the one that is needed.
    if (conf::Item().getItemQuality(card()->mId) < quality) return G_TipsOfstr(uiText("RES_TEAM_68", {quality}));
    goTo(view::JX_MAIN, CardToAwaken{card()});
}
