#pragma once
// The attributes of an item or card, by name, with what holds where there is none. The tables' own columns are read
// from `conf::Item()` and `conf::Card()`.
#include <optional>

#include "message/item_kinds.hpp"
#include "message/property_index.hpp"

namespace ConfMgr {

inline std::optional<std::int64_t> find(const PropertyMap& propertys, std::int32_t id) {
    const auto found = propertys.find(id);
    return found == propertys.end() ? std::nullopt : std::optional(found->second);
}

inline std::int64_t getLv(const PropertyMap& propertys) { return find(propertys, property_index::LV).value_or(1); }
inline std::int64_t getExp(const PropertyMap& propertys) {
    return valueIn(propertys, property_index::EXP);
}  // within the level
inline std::int64_t getPower(const PropertyMap& propertys) { return valueIn(propertys, property_index::POWER); }
inline std::int64_t getItemQhLV(const PropertyMap& propertys) { return valueIn(propertys, item_property::STRENGTHEN); }
inline std::int64_t getItemJh(const PropertyMap& propertys) { return valueIn(propertys, item_property::REFINE); }

}  // namespace ConfMgr
