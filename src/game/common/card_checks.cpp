#include "game/common/card_checks.hpp"

#include "game/cache/pack_cache.hpp"
#include "game/conf/item_conf.hpp"

// No card can grow yet.
CanUp G_isCanUp(const PackItem&) { return {}; }
bool G_isCanSkillUp(const CardDetail&) { return false; }

bool G_isJiHuo(std::int32_t bond, ItemId card, std::int32_t slot) {
    const auto* active = slot >= 1 && slot <= 6 ? cache::Pack().getQimiMapByMid(card) : nullptr;
    return active && active->contains(bond);
}

PackItems G_autoSearchEquipment(std::int32_t part) {
    PackItems found;
    for (const auto& [index, piece] : cache::Pack().getTypePackInfo(pack_type::EQUIPMENT))
        if (conf::Item().getItemPart(piece->mId) == part) found.push_back(piece);
    std::ranges::stable_sort(found, std::greater(), [](const auto& piece) {
        return std::tuple(conf::Item().getItemQuality(piece->mId), piece->mId, piece->property(item_property::REFINE),
                          piece->property(item_property::STRENGTHEN));
    });
    return found;
}
