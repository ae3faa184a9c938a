#pragma once
// The attributes of an item or card, by name, with what holds where there is none.
#include <optional>

#include "game/base/property_index.hpp"
#include "message/item.hpp"

using PropertyMap = decltype(PackItem::propertys);

namespace ConfMgr {

inline std::optional<std::int64_t> find(const PropertyMap& propertys, std::int32_t id) {
    const auto found = propertys.find(id);
    return found == propertys.end() ? std::nullopt : std::optional(found->second);
}

inline std::int64_t getLv(const PropertyMap& propertys) { return find(propertys, 304).value_or(1); }
inline std::int64_t getExp(const PropertyMap& propertys) { return find(propertys, 101).value_or(0); }  // within the level
inline std::int64_t getPower(const PropertyMap& propertys) { return find(propertys, 305).value_or(0); }
inline std::int64_t getItemQhLV(const PropertyMap& propertys) { return find(propertys, 303).value_or(0); }  // strengthened
inline std::int64_t getItemJh(const PropertyMap& propertys) { return find(propertys, 311).value_or(0); }    // refined

}  // namespace ConfMgr
