#pragma once
// The attributes of an item or card, by name, with what holds where there is none. The tables' own columns are read
// from `conf::Item()` and `conf::Card()`.
#include <optional>

#include "message/item_kinds.hpp"

namespace ConfMgr {

inline std::optional<std::int64_t> find(const PropertyMap& propertys, std::int32_t id) {
    const auto found = propertys.find(id);
    return found == propertys.end() ? std::nullopt : std::optional(found->second);
}

inline std::int64_t getLv(const PropertyMap& propertys) { return find(propertys, 304).value_or(1); }
inline std::int64_t getExp(const PropertyMap& propertys) { return valueIn(propertys, 101); }  // within the level
inline std::int64_t getPower(const PropertyMap& propertys) { return valueIn(propertys, 305); }
inline std::int64_t getItemQhLV(const PropertyMap& propertys) { return valueIn(propertys, item_property::STRENGTHEN); }
inline std::int64_t getItemJh(const PropertyMap& propertys) { return valueIn(propertys, item_property::REFINE); }
inline std::int64_t getItemJJ(const PropertyMap& propertys) { return valueIn(propertys, item_property::STAGE); }
inline std::int64_t getItemJH(const PropertyMap& propertys) { return valueIn(propertys, item_property::EVOLUTION); }
inline std::int64_t getCrit(const PropertyMap& propertys) { return valueIn(propertys, 106); }
inline std::int64_t getDodge(const PropertyMap& propertys) { return valueIn(propertys, 109); }
inline std::int64_t getHit(const PropertyMap& propertys) { return valueIn(propertys, 110); }

// Nothing where the thing has no such attribute.
inline std::optional<std::int64_t> getItemAtK(const PropertyMap& propertys) { return find(propertys, 102); }
inline std::optional<std::int64_t> getItemDef(const PropertyMap& propertys) { return find(propertys, 103); }
inline std::optional<std::int64_t> getItemHp(const PropertyMap& propertys) { return find(propertys, 105); }
inline std::optional<std::int64_t> getCritSh(const PropertyMap& propertys) { return find(propertys, 107); }
inline std::optional<std::int64_t> getResistantCrit(const PropertyMap& propertys) { return find(propertys, 108); }
inline std::optional<std::int64_t> getMz(const PropertyMap& propertys) { return find(propertys, 110); }

}  // namespace ConfMgr
