/*
 * Keeps worn runes and those in the bag in two stores, both by index. A `PackReply` fills both
 * anew, and a push alters one rune through `change`, which also announces it. Runes pass through
 * `G_CalculateRunePro` on both ways in, with the result written back into the shared object. The
 * lookups by card and place translate between index and `RunePlace`.
 */
#include "game/cache/runes_cache.hpp"

#include "message/pack.hpp"
#include "message/rules/runes.hpp"

FEATURE(cache, Rune, RuneCache)

// A worn rune lies at the place of a card: any other index would name none.
static bool isPlace(std::int32_t index) { return RunePlace::at(index).index() == index; }

RuneCache::RuneCache() {
    hear<PackReply>([this](const PackReply& reply) {
        init();  // all of them: some may have gone
        for (const auto& rune : reply.fwUsedInfo)
            if (isPlace(rune->index)) useinfo_[rune->index] = rune;
        for (const auto& rune : reply.fwPackInfo) packdata_[rune->index] = rune;
        // Writes into the objects themselves, so the reply's pointers see the result as well.
        for (PackSlots* store : {&useinfo_, &packdata_})
            for (const auto& [index, rune] : *store) *rune = G_CalculateRunePro(*rune);
    });
    hear<ItemPushed>([this](const ItemPushed& pushed) {
        if (pushed.band == ItemBand::runes || pushed.band == ItemBand::wornRunes) change(pushed.item);
    });
}

std::map<std::int32_t, std::shared_ptr<PackItem>> RuneCache::getUseinfoOf(std::int32_t slot) const {
    std::map<std::int32_t, std::shared_ptr<PackItem>> worn;
    // Places without a rune are missing from the result rather than null.
    for (const auto& [index, rune] : useinfo_)
        if (RunePlace::at(index).slot == slot) worn[RunePlace::at(index).place] = rune;
    return worn;
}

std::shared_ptr<PackItem> RuneCache::getRuneAt(RunePlace place) const {
    const auto rune = useinfo_.find(place.index());
    return rune == useinfo_.end() ? nullptr : rune->second;
}

std::optional<RunePlace> RuneCache::next(RunePlace from, int way) const {
    if (useinfo_.empty()) return {};
    // The map is sorted by index. Forward takes the first one beyond `from`, back the last one
    // before it, and both wrap round: with runes at 1, 5 and 9, forward from 9 gives 1 and back
    // from 1 gives 9. `from` itself may be empty; a single rune leads to itself. `way` must not be
    // 0.
    auto found = way > 0 ? useinfo_.upper_bound(from.index()) : useinfo_.lower_bound(from.index());
    if (way > 0 && found == useinfo_.end()) found = useinfo_.begin();
    if (way < 0) found = std::prev(found == useinfo_.begin() ? useinfo_.end() : found);
    return RunePlace::at(found->first);
}

void RuneCache::change(const std::shared_ptr<PackItem>& rune) {
    // The store is chosen by the index of the rune, not by the band of the push.
    const ItemBand band = itemBand(rune->index);
    if (band == ItemBand::wornRunes && !isPlace(rune->index)) return;
    PackSlots& store = band == ItemBand::wornRunes ? useinfo_ : packdata_;
    std::shared_ptr<PackItem> before;
    // Takes the old rune out but keeps it for the announcement. With an amount of 0 nothing is put
    // back.
    if (auto held = store.extract(rune->index)) before = held.mapped();
    if (rune->amount > 0) {
        *rune = G_CalculateRunePro(*rune);
        // Only what arrives in the bag is marked new; putting a rune on clears the mark.
        rune->isNew = band == ItemBand::runes;
        store[rune->index] = rune;
    }
    // The removal of a rune that wasn't held is not announced.
    if (before || rune->amount > 0) announce(StoreChanged{band, before, rune->amount > 0 ? rune : nullptr});
}
