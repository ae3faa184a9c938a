/*
 * Turns an item id, with the properties of the owned piece where they matter, into what screens
 * show: names, icons, figures, skills. Lookups that go through row, sought or quietly get a shared
 * blank row for an unknown id, so they need no null check. Cards take a further step: their stage
 * picks an entry of srcs, and that id leads to a fighter in CardConf.
 */
#include "game/conf/item_conf.hpp"

#include "game/conf/cards_conf.hpp"
#include "game/conf/path_mgr.hpp"
#include "message/rules/lucky_star.hpp"
#include "message/worn.hpp"
#include "platform/console.hpp"

FEATURE(conf, Item, ItemConf)

namespace {

// Equipment whose part nobody knows counts as the first.
const ItemRow& unknownItem() {
    // A single static row: references to it stay valid, and getCardMaxjie knows it by its address.
    static const ItemRow row{.part = 1, .att_type = 1};
    return row;
}

// STAGE counts from 0, places from 1: STAGE 2 is place 3.
int stageOf(const PropertyMap& propertys) {
    constexpr std::int64_t last = 1000;  // of any item, and more
    // Clamped before the cast, so that a huge value cannot wrap round into a valid place: 5000
    // becomes place 1001.
    return static_cast<int>(std::clamp(valueIn(propertys, item_property::STAGE), -last, last)) + 1;
}

// Null for a place outside the list, 0 and negative ones included. The pointer leads into the
// caller's list and lives no longer than it.
template <class Entry>
const Entry* entryAt(const std::vector<Entry>& list, int place) {
    return place >= 1 && place <= static_cast<int>(list.size()) ? &list[static_cast<std::size_t>(place - 1)] : nullptr;
}

std::string withSteps(std::string name, std::int64_t steps) { return steps > 0 ? text(name, "+", steps) : name; }

}  // namespace

const ItemRow& ItemConf::row(ItemId id) const {
    const ItemRow* found = get(items_, id);
    return found ? *found : unknownItem();
}

const ItemRow& ItemConf::sought(ItemId id) const {
    const ItemRow* found = items_.find(id);
    if (!found) print("找不到ID", id, "物品！");
    return found ? *found : unknownItem();
}

const ItemRow& ItemConf::quietly(ItemId id) const {
    const ItemRow* found = items_.find(id);
    return found ? *found : unknownItem();
}

// --- as players see it ---

std::string ItemConf::getName(ItemId id) const { return row(id).name; }

// A card is named after the fighter of its stage, and has an empty name if there is none. `next`
// counts for cards only.
std::string ItemConf::getName(ItemId id, const PropertyMap& propertys, bool next) const {
    const ItemRow& item = row(id);
    const auto value = [&](std::int32_t property) { return valueIn(propertys, property); };
    // Items with isexpcard 1 have no such fighter to show and keep the table's name.
    if (item.type == pack_type::SPRITE && item.isexpcard != 1) {
        const std::int32_t* card = entryAt(item.srcs, stageOf(propertys));
        const CardRow* fighter = card ? conf::Card().getCard(*card) : nullptr;
        // `next` adds as 1: EVOLUTION 2 reads "+2", or "+3" with it.
        return fighter ? withSteps(fighter->name, value(item_property::EVOLUTION) + next) : "";
    }
    // Parts from firstSpiritPart on show their strengthening, those before it their refining.
    if (item.type == pack_type::EQUIPMENT)
        return withSteps(item.name,
                         value(item.part < firstSpiritPart ? item_property::REFINE : item_property::STRENGTHEN));
    return item.name;
}

// Fragments show what they make.
std::string ItemConf::getIcon(ItemId id, const PropertyMap& propertys) const {
    const ItemRow& item = row(id);
    if (!item.icon.empty()) return item.icon;
    // Without an icon of its own it borrows one: from the item with the id that getSrc gives, else
    // from the fighter with that id.
    const std::int32_t shown = getSrc(id, propertys);
    // An item whose src is its own id would find its empty icon again, so it is passed over here
    // and below.
    if (const ItemRow* other = items_.find(shown); other && other != &item) return other->icon;
    const CardRow* fighter = shown && shown != id ? conf::Card().getCard(shown) : nullptr;
    return fighter ? fighter->icon : "";
}

std::string ItemConf::getItemSrcbymid(ItemId id, const PropertyMap& propertys, float width) const {
    const std::string icon = getIcon(id, propertys);
    return icon.empty() ? "" : PathMgr::getItemImagePath(icon, row(id).color, width);
}

ItemLook ItemConf::look(ItemId id, std::int64_t amount, const PropertyMap& propertys) const {
    // Answered before the table is asked: this prize has a fixed look.
    if (id == StarPrize::doubleCard) return {.id = id, .quality = 7, .icon = "card-joker"};
    const ItemRow* item = get(items_, id);
    // An unknown id shows as an empty place, with id 0.
    if (!item) return {};
    // Quality starts at 1, even where the row's color is 0.
    return {.id = id,
            .quality = std::max(1, item->color),
            .icon = getIcon(id, propertys),
            .amount = amount,
            .fragment = G_isSui(id)};
}

std::string ItemConf::getExt03Icon(ItemId id) const {
    const std::int32_t money = sought(id).ext03;
    // Money 2 gives "money:2?size=32"; outside 1 to 4 there is no icon.
    return money >= 1 && money <= 4 ? text("money:", money, "?size=32") : "";
}

// --- cards ---

std::vector<std::int32_t> ItemConf::getIntimacyID(ItemId id) const {
    const Value& bonds = row(id).qm_id;
    // The column holds either one bond as a bare number or a list of them.
    if (bonds.isNumber()) return {static_cast<std::int32_t>(bonds.integer())};
    std::vector<std::int32_t> ids;
    for (const Value& bond : bonds.list()) ids.push_back(static_cast<std::int32_t>(bond.integer()));
    return ids;
}

std::int32_t ItemConf::getCardId(ItemId id, int stage) const {
    const std::int32_t* card = entryAt(row(id).srcs, stage);
    return card ? *card : 0;
}

std::int32_t ItemConf::getCardMaxjie(ItemId id) const {
    const ItemRow& item = row(id);
    // An unknown id counts as one stage, while a known item without srcs has 0. Comparing
    // addresses tells the two apart.
    return &item == &unknownItem() ? 1 : static_cast<std::int32_t>(item.srcs.size());
}

std::int32_t ItemConf::getSrc(ItemId id, const PropertyMap& propertys) const {
    // A picture set on the item itself goes before that of its stage.
    if (const std::int32_t own = row(id).src) return own;
    const std::int32_t card = getCardId(id, stageOf(propertys));
    const CardRow* fighter = card ? conf::Card().getCard(card) : nullptr;
    return fighter ? fighter->img_src : 0;
}

std::int32_t ItemConf::getModel(ItemId id, const PropertyMap& propertys) const {
    const ItemRow* item = getItemConf(id);
    // Leaves before getModelByJJ, whose lookup through row would report the unknown id.
    if (!item) return 0;
    return item->src ? item->src : getModelByJJ(id, stageOf(propertys));
}

std::int32_t ItemConf::getModelByJJ(ItemId id, int stage) const {
    const std::int32_t card = getCardId(id, stage);
    const CardRow* fighter = card ? conf::Card().getCard(card) : nullptr;
    return fighter ? fighter->res_id : 0;
}

std::vector<std::int32_t> ItemConf::getSkillList(ItemId id, const PropertyMap& propertys) const {
    const std::int32_t card = getCardId(id, stageOf(propertys));
    const CardRow* fighter = card ? conf::Card().getCard(card) : nullptr;
    return fighter ? fighter->skills : std::vector<std::int32_t>();
}

std::string ItemConf::getJieName(ItemId id, int stage) const {
    const ItemRow& item = sought(id);
    // Stages below 1 read as the first; one past the end gives an empty name.
    const std::string* name = entryAt(item.jienname, std::max(1, stage));
    // Only a list that is too short is reported: items without stage names are normal.
    if (!name && !item.jienname.empty()) print("配置表 没有这个阶段..", stage);
    return name ? *name : "";
}

std::string ItemConf::getSkillDesc(ItemId id, int kind) const {
    const ItemRow& item = sought(id);
    switch (kind) {
        case 1: return item.desc_skill_pt;
        case 2: return item.desc_skill_nq;
        case 3: return item.desc_skill_ql;
        default: return "";
    }
}

std::vector<std::int32_t> ItemConf::getLingTiId(ItemId id) const {
    const ItemRow& item = row(id);
    // Ids from lt_suit come first, then those of lt_suit_equip; an id in both appears twice.
    std::vector<std::int32_t> suits = item.lt_suit;
    for (const SpiritSuit& suit : item.lt_suit_equip) suits.push_back(suit.id);
    return suits;
}

// Runes count, and PRO items with sp_type 1. An unknown id is no fragment.
bool G_isSui(ItemId id) {
    const ItemRow* item = conf::Item().getItemConf(id);
    return item && (item->type == pack_type::RUNE || (item->type == pack_type::PRO && item->sp_type == 1));
}
