/*
 * Fills most of the workshop screens from the player's pack, so what the pictures show depends on
 * the account. shards picks the things that can be melted, and gains works out from that same list
 * what they would give, so the choice and the preview agree.
 */
#include "game/screens/workshop.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/screens/compose.hpp"
#include "game/views/compose/compose.hpp"
#include "game/views/workshop/workshop.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/workshop.hpp"
#include "tools/draw/draw.hpp"

namespace {

PackItems shards() {
    PackItems all;
    // The kind given to canMelt has to be the one gains passes to meltedInto, or the preview would
    // be reckoned for another craft.
    for (const auto& [index, thing] : cache::Pack().getTypePackInfo(pack_type::RUNE))
        if (canMelt(craft::cards, *thing)) all.push_back(thing);
    return all;
}
ItemEntries gains() {
    ItemEntries all;
    // A thing can yield several items, so the yields are collected in one flat list and put
    // through merged once at the end.
    for (const auto& thing : shards())
        for (const ItemEntry& gain : meltedInto(craft::cards, *thing)) all.push_back(gain);
    return merged(all);
}

const Example examples[] = {
    {view::FENJIE_TOP, [] { return CraftPage{craft::cards}; }},
    {view::FENJIE_5FENJIE, [] { return CraftPage{craft::spiritGear}; }},
    {view::FENJIE_TUIHUA,
     [] {
         // Needs an equipped card, which is named by its index and not by its item id.
         return Rebirth{Rebirth::card, cache::Pack().getEquipCards().at(0)->index};
     }},
    {view::COMPOSELIST,
     [] {
         // The done handler is empty, so choosing materials here has no effect.
         MaterialWanted wanted{.done = [](const auto&) {}};
         for (const auto& [index, thing] : cache::Pack().getTypePackInfo(pack_type::SPRITE))
             if (isForComposing(*thing)) wanted.things[craft::cards].push_back(thing);
         return wanted;
     }},
    {view::FENJIE_CHOOSE, [] { return ThingsWanted{.kind = craft::cards, .things = shards()}; }},
    {view::FENJIE_WILLGET, [] { return Melting{.gains = gains(), .sure = [] {}}; }},
    {view::FENJIE_ONE_KEY,
     [] { return EitherWay{.title = "一键分解", .question = "五星的伙伴碎片，也一起放进来吗？", .cancel = [] {}}; }},
};

}  // namespace
