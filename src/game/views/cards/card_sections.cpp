/*
 * Turns a card into rows of text and pictures, one function for each section of a description
 * list. Each function reads the card along with the rule tables or caches, then writes straight
 * into the node it is given; nothing is kept between calls, so they can run in any order. Where
 * the number of entries varies, Rows first removes the copies left by the previous call and then
 * clones the section's template for each new entry, which lets the same section be filled again
 * for another card. These sections are hidden when their source list gives nothing, while
 * showValues writes into rows that already exist.
 */
#include "game/views/cards/card_sections.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/gear_checks.hpp"
#include "game/common/name_color.hpp"
#include "game/common/skill_words.hpp"
#include "game/conf/card_growth_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/path_mgr.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/rules/growth.hpp"
#include "platform/layout.hpp"
#include "platform/tones.hpp"

namespace {

// Copies of the section's template, in place of those it showed.
class Rows {
public:
    // Copies are told from the template by name: "skill" stays the template and "skill_row" marks
    // a copy. The template must exist in the section, since the result of find is used unchecked.
    Rows(Node& section, std::string_view name) : model_(*section.find(name)), in_(*model_.parent()) {
        const std::string copies = text(name, "_row");
        // Walks its own list of the children, because remove() changes the one that belongs to the
        // parent.
        for (const auto& child : Children(in_.children()))
            if (child->name() == copies) child->remove();
        copies_ = copies;
    }
    // Behind the template, before what follows it.
    Node& add() {
        // The new name is what lets the next Rows find and remove this copy. It also keeps a
        // search for the template from hitting a copy.
        Node* row = addCopy(model_, in_);
        row->setName(copies_);
        return *row;
    }

private:
    Node& model_;
    Node& in_;
    std::string copies_;
};

}  // namespace

// The section must hold as many numbered rows as there are ids: the default six fill Panel__p1 to
// Panel__p6, in the order of the list. An id serves twice, as the key of its caption and as the
// property to read.
void showValues(Node& section, const PackItem& card, std::initializer_list<std::int32_t> shown) {
    int place = 0;
    for (const std::int32_t property : shown) {
        Node* row = section.find(text("Panel__p", ++place));
        row->find<Label>("caption")->setText(uiTexts("DEC_NEW_03")[toText(property)].text());
        row->find<Label>("value")->setText(toText(card.property(property)));
    }
}

// --- skills ---

namespace {

// Without a detail, known is false and level 0 means "not told" instead of "not learnt". Only a
// known level 0 on a card of quality learnsFrom or higher makes a skill wait; below that quality a
// skill at level 0 still gets its values.
void showSkill(Node& row, const PackItem& card, const CardSkill& skill, std::int32_t level, bool known) {
    const bool learns = conf::Item().getItemQuality(card.mId) >= learnsFrom, waits = known && learns && level == 0;
    const Color shade = waits && !skill.open ? tone::faint : tone::plain;
    const SkillRow* rule = conf::Skill().getInfoById(skill.id);
    // A skill without a row in the table still gets a line, with an empty pictogram name in the
    // card's quality.
    row.find<Image>("icon")->setPicture(
        PathMgr::getItemImagePath(rule ? rule->pictogram : "", conf::Item().getItemQuality(card.mId), 64));
    row.find<Image>("icon")->setFilter(waits && !skill.open ? Filter::grey : Filter::none);
    row.find<Label>("name")->setText(conf::Skill().getSkillName(skill.id));
    row.find<Label>("level")->setText(known ? uiText("SKILL_LEVEL", {level}) : "");
    std::optional<SkillValues> values;
    if (known && !waits) values = valuesOf(skill, level);
    std::vector<RichText::Run> words = skillWords(skill.id, values, shade, 19);
    // A waiting skill has no values to put into its words, so the condition from its row for level
    // 0 follows them instead, if there is one.
    const SkillLevelRow* unlearnt = waits ? skill.at(0) : nullptr;
    if (unlearnt && !unlearnt->condi.empty())
        words.push_back({.text = "  " + unlearnt->condi, .color = tone::warm, .size = 19});
    row.find<RichText>("words")->setRuns(std::move(words));
}

}  // namespace

void showSkills(Node& section, const PackItem& card, const CardDetail* detail) {
    const std::vector<CardSkill> skills = skillsOf(card);
    Rows rows(section, "skill");
    for (const CardSkill& skill : skills)
        showSkill(rows.add(), card, skill, detail ? levelIn(detail->skillInfo, skill.id) : 0, detail != nullptr);
    // The detail is tested first, as G_isCanSkillUp needs a real one; a card shown without it gets
    // 0.
    setBadge(*section.find("train"), detail && G_isCanSkillUp(*detail) ? -1 : 0);
    showIf(!skills.empty(), section);
}

// --- talents ---

namespace {

// "明火+5": as the card is called then.
std::string momentOf(const PackItem& card, std::int64_t position) {
    // A stage takes stepsOfStage + 1 positions, because step 0 counts too. With ten steps,
    // position 16 gives stage 16 / 11 = 1 and step 16 % 11 = 5: the name of the second stage with
    // "+5". Names count from 1, hence the added one. Position 11 is step 0 and shows the name
    // alone.
    const std::int64_t stage = position / (stepsOfStage + 1), step = position % (stepsOfStage + 1);
    const std::string name = conf::Item().getJieName(card.mId, static_cast<int>(stage) + 1);
    return step ? text(name, "+", step) : name;
}

}  // namespace

void showTalents(Node& section, const PackItem& card) {
    const ItemRow* item = conf::Item().getItemConf(card.mId);
    Rows rows(section, "talent");
    for (std::size_t i = 0; item && i < item->tianfu_ids.size(); ++i) {
        Node& row = rows.add();
        // A talent beyond the end of open_tf_lv counts as opening at position 0. The positions
        // must be counted as evolutionOf counts them, since both are compared directly.
        const std::int64_t opensAt = i < item->open_tf_lv.size() ? item->open_tf_lv[i] : 0;
        const bool isOpen = opensAt <= evolutionOf(card);
        row.find<Image>("light")->setPicture(isOpen ? "theme:star?size=24" : "theme:star-off?size=24");
        row.find<Label>("name")->setText(conf::CardGift().getGiftName(item->tianfu_ids[i]));
        row.find<Label>("name")->setColor(isOpen ? tone::title : tone::soft);
        row.find<Label>("words")->setText(conf::CardGift().getDescription(item->tianfu_ids[i]));
        row.find<Label>("words")->setColor(isOpen ? tone::good : tone::faint);
        row.find<Label>("when")->setText(isOpen ? "" : uiText("CARD_TALENT_AT", {momentOf(card, opensAt)}));
    }
    showIf(item && !item->tianfu_ids.empty(), section);
}

// --- bonds ---

void showBonds(Node& section, const PackItem& card) {
    const auto slot = static_cast<std::int32_t>(card.property(item_property::TEAM_SLOT));
    const std::vector<std::int32_t> bonds = conf::Item().getIntimacyID(card.mId);
    Rows rows(section, "bond");
    for (const std::int32_t id : bonds) {
        const BondRow* bond = conf::CardIntimacy().getIntimacy(id);
        // Later lines read the first member, so a bond without any must be left out here.
        if (!bond || bond->effect_ids.empty()) continue;
        const bool isActive = G_isJiHuo(id, card.mId, slot);
        // The first member speaks for the whole bond: if it is a card, the words for cards are
        // used, otherwise the other ones.
        const bool friends = conf::Item().getType(bond->effect_ids[0]) == pack_type::SPRITE;
        const auto run = [&](std::string words, bool lit) {
            return RichText::Run{.text = std::move(words), .color = lit ? tone::good : tone::faint, .size = 19};
        };
        std::vector<RichText::Run> runs{run(text("【", bond->name, "】", bond->plus, "  "), isActive),
                                        run(uiText(friends ? "RES_TEAM_3" : "RES_TEAM_4"), isActive)};
        for (const ItemId member : bond->effect_ids) {
            if (member != bond->effect_ids[0]) runs.push_back(run("、", isActive));
            // In an inactive bond the names of things found in the pack are still lit, so the
            // player sees which members are missing.
            runs.push_back(run(conf::Item().getName(member), isActive || cache::Pack().gettjListItemByid(member)));
        }
        // The template "bond" must itself be a RichText; the cast to a reference throws for any
        // other node.
        dynamic_cast<RichText&>(rows.add()).setRuns(std::move(runs));
    }
    showIf(!bonds.empty(), section);
}

// --- what spirit gear wakes in it ---

namespace {

// One pass over the needed pieces builds the line of names and the cells, and finds out whether
// the set is complete. A single piece that is not worn leaves the effect faint.
void showSpirit(Node& row, const PackItem& card, const SpiritTalentRow& talent) {
    bool complete = true;
    std::vector<RichText::Run> names{{.text = uiText("RES_TEAM_56"), .color = tone::plain, .size = 19}};
    Rows cells(row, "piece");
    for (const ItemId piece : talent.need_ids) {
        const bool worn = G_isWear(card.mId, piece).has_value();
        complete = complete && worn;
        // The heading is already in the list, so a size above 1 means that a piece came before and
        // a separator is due. For two pieces the sizes are 1, then 2: one separator between them.
        if (names.size() > 1) names.push_back({.text = uiText("RES_TEAM_57"), .color = tone::faint, .size = 19});
        names.push_back(
            {.text = conf::Item().getName(piece), .color = nameColor(conf::Item().getItemQuality(piece)), .size = 19});
        ItemLook look = conf::Item().look(piece);
        look.grey = !worn;
        showItem(cells.add(), look);
    }
    row.find<RichText>("needs")->setRuns(std::move(names));
    row.find<Label>("effect")->setText(uiText("RES_TEAM_56_1") + talent.dec);
    row.find<Label>("effect")->setColor(complete ? tone::good : tone::faint);
}

}  // namespace

void showSpirits(Node& section, const PackItem& card) {
    const ItemRow* item = conf::Item().getItemConf(card.mId);
    Rows rows(section, "spirit");
    bool any = false;
    // A card without an item row walks an empty list. Ids missing from the talent table are
    // skipped, so the section is shown by the rows really added and not by the length of lt_suit.
    for (const std::int32_t id : item ? item->lt_suit : std::vector<std::int32_t>())
        if (const SpiritTalentRow* talent = growthTables().spiritTalents.find(id)) {
            showSpirit(rows.add(), card, *talent);
            any = true;
        }
    showIf(any, section);
}
