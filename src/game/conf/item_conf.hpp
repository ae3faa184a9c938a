#pragma once
// Every item of the game, whatever its kind.
#include "game/base/conf.hpp"
#include "game/conf/item_look.hpp"
#include "message/item_kinds.hpp"
#include "message/item_row.hpp"
#include "message/property_index.hpp"

class ItemConf : public BaseConf {
public:
    ItemConf() : BaseConf("ItemConf") {}

    const ItemRow* getItemConf(ItemId id) const { return items_.find(id); }
    const Table<ItemRow>& getall() const { return items_; }

    // --- as players see it ---
    std::string getName(ItemId id) const;  // as the table names it
    // As its owner sees it: a card by its stage, with "+3" for what was put into it. `next`: one step further.
    std::string getName(ItemId id, const PropertyMap& propertys, bool next = false) const;
    std::string getName(const PackItem& item) const { return getName(item.mId, item.propertys); }
    std::string getIcon(ItemId id, const PropertyMap& propertys = {}) const;  // its pictogram
    std::string getItemSrcbymid(ItemId id, const PropertyMap& propertys = {}, float width = 80) const;
    ItemLook look(ItemId id, std::int64_t amount = 0, const PropertyMap& propertys = {}) const;  // for `showItem`
    ItemLook look(const PackItem& item) const { return look(item.mId, item.amount, item.propertys); }

    // --- one column; nothing, and a console line, for an unknown id ---
    std::int32_t getType(ItemId id) const { return row(id).type; }
    std::int32_t getItemQuality(ItemId id) const { return row(id).color; }
    std::int32_t getItemPart(ItemId id) const { return row(id).part; }
    std::int32_t getSort(ItemId id) const { return row(id).sort.value_or(0); }
    ItemId getHcid(ItemId id) const { return row(id).hc_id; }
    ItemId getDj_id(ItemId id) const { return row(id).dj_id; }
    const ItemArgs& getArg1(ItemId id) const { return row(id).args; }
    const ItemEntries& getS_Arg1(ItemId id) const { return getArg1(id).s_arg1; }
    std::int32_t getItemSuitId(ItemId id) const { return row(id).suit_id; }
    const std::string& getPosDec(ItemId id) const { return row(id).pos; }
    std::vector<std::int32_t> getIntimacyID(ItemId id) const;

    // Where its rows of the growth tables begin.
    std::int32_t getItemQhPre(ItemId id) const { return row(id).qh_att_pre; }
    std::int32_t getItemJlPre(ItemId id) const { return row(id).jl_att_pre; }
    std::int32_t getEquipmentQhId(ItemId id, std::int32_t level) const { return getItemQhPre(id) + level; }

    // Without a line.
    std::int32_t getExp(ItemId id) const { return quietly(id).exp; }
    std::int32_t getCardMaxlv(ItemId id) const { return quietly(id).max_lvl; }
    std::int32_t getMaxQhLv(ItemId id) const { return std::max(1, quietly(id).max_lvl); }
    std::int32_t getMaxJhLv(ItemId id) const { return std::max(1, quietly(id).max_rank); }

    const std::string& getItemDescribe(ItemId id) const { return sought(id).describe; }
    std::int32_t getItemoverlap(ItemId id) const { return sought(id).overlap; }
    std::int32_t getPrice(ItemId id) const { return sought(id).price; }
    std::string getExt03Icon(ItemId id) const;  // the money in a red bag

    // What it gives before any growth.
    std::int64_t getAtt(ItemId id, std::int32_t property) const { return valueIn(sought(id).att, property); }

    // --- cards. Places of stages count from 1 ---
    std::int32_t getSrc(ItemId id, const PropertyMap& propertys = {}) const;    // whose picture it shows
    std::int32_t getModel(ItemId id, const PropertyMap& propertys = {}) const;  // whose figure
    std::int32_t getModelByJJ(ItemId id, int stage) const;
    std::int32_t getCardId(ItemId id, int stage) const;  // the fighter; 0: there is no such stage
    std::int32_t getCardMaxjie(ItemId id) const;         // how many stages
    std::vector<std::int32_t> getSkillList(ItemId id, const PropertyMap& propertys = {}) const;
    std::string getJieName(ItemId id, int stage = 1) const;
    std::string getSkillDesc(ItemId id, int kind) const;     // 1 normal, 2 anger, 3 passive
    std::vector<std::int32_t> getLingTiId(ItemId id) const;  // the suits of spirit gear that it goes with

    // --- things that the player owns ---
    std::int64_t getBattleProperty(const PackItem& item) const { return item.property(item_property::TEAM_SLOT); }
    std::int64_t getBattlePropertyTo(const PackItem& item) const { return item.property(item_property::GRID_CELL); }
    std::int64_t getPower(const PackItem& item) const { return item.property(property_index::POWER); }
    std::int64_t getLv(const PackItem& item) const { return item.property(property_index::LV); }

private:
    // What an unknown id reads as is a row, too: without anything on it.
    const ItemRow& row(ItemId id) const;      // with a line that names the accessor
    const ItemRow& sought(ItemId id) const;   // with a line that names the item
    const ItemRow& quietly(ItemId id) const;  // it is no surprise

    Table<ItemRow> items_;
};

namespace conf {
ItemConf& Item();
}

bool G_isSui(ItemId id);  // a fragment: of a card or of equipment
