/*
 * Plays the upkeep of a line-up by sending asks through the caller and reading the outcome from
 * the player's state on the server. care() runs the steps in order: free cards are seated, the
 * seated ones are levelled, then evolved with spare cards, and at last equipped. Every ask goes
 * through did(), whose answer decides whether a loop goes on. The pack is read anew between asks,
 * since an agreed ask may change it.
 */
#pragma once
// Somebody who cares for his team: he seats the best whom he has, and spends on them what he earns. Cards of three
// stars stay as they are: their screens open from four on.
#include "message/card_growth.hpp"
#include "message/gear.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "message/rules/gear.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/line_up.hpp"
#include "message/worn.hpp"
#include "support/caller.hpp"

class Captain {
public:
    Captain(Player& player, Caller& caller) : player_(player), caller_(caller) {}

    void care() {
        seat();
        feed();
        evolve();
        dress();
    }

    bool eat() {  // what gives stamina
        for (const PackItem& item : player_.state<Pack>().items)
            if (checkMid(item.mId, PRO_USE_TL)) return did(UseItemAsk{item.index, 1, item.mId});
        return false;
    }

    // Whether the server agreed.
    template <Described Ask>
    bool did(const Ask& ask) {
        // A reply carries the id of its ask plus 400'000, and status 0 means agreed. Pushes that
        // arrive before it are discarded by reply().
        caller_.send(ask);
        return caller_.reply(Ask::id + 400'000).status == 0;
    }
    // Finds the card whose TEAM_SLOT equals the place, or null if nobody stands there. The pointer
    // leads into the pack itself, so look it up again after an ask instead of keeping it.
    const PackItem* standingAt(std::int64_t place) const {
        const auto& items = player_.state<Pack>().items;
        const auto card = std::ranges::find(
            items, place, [](const PackItem& item) { return item.property(item_property::TEAM_SLOT); });
        return card == items.end() ? nullptr : &*card;
    }
    static bool isSpareCard(const PackItem& item) {
        return rowOf(item).type == pack_type::SPRITE && !rowOf(item).isexpcard && isSpare(item);
    }

private:
    // A better one takes the place of another, and hears all that he knew.
    void seat() {
        // Works on a copy, because placing and feeding cards may change the pack during the loop.
        // With the best colour first, a card seated in this pass is not displaced by a later one,
        // which is at most its equal.
        std::vector<PackItem> spare = player_.state<Pack>().items;
        std::erase_if(spare, [](const PackItem& item) { return !isSpareCard(item); });
        std::ranges::stable_sort(spare, std::greater(), [](const PackItem& card) { return rowOf(card).color; });
        for (const PackItem& card : spare)
            for (std::int32_t place = 1; place <= placesAt(player_.level()); ++place)
                if (seat(card, place)) break;
    }
    bool seat(const PackItem& card, std::int32_t place) {
        const PackItem* other = standingAt(place);
        // An equal colour is no reason to swap; the caller then tries the next place.
        if (other && rowOf(*other).color >= rowOf(card).color) return false;
        // The index is noted before the swap, as other points into the pack that the ask may
        // change. 0 stands for an empty place, where there is nobody to feed to the newcomer.
        const std::int32_t leaving = other ? other->index : 0;
        const auto way = other ? PlaceCardAsk::replace : PlaceCardAsk::enterSlot;
        if (!did(PlaceCardAsk{place, card.index, card.mId, way})) return false;
        if (leaving) did(LevelUpAsk{card.index, LevelUpAsk::feed, {leaving}});
        return true;
    }

    // Whoever is furthest behind comes first.
    void feed() {
        const auto youngest = [this] {
            const PackItem* found = nullptr;
            for (std::int32_t place = 1; place <= lineUpPlaces; ++place)
                if (const PackItem* card = standingAt(place);
                    card && rowOf(*card).color >= growsFrom && (!found || levelOf(*card) < levelOf(*found)))
                    found = card;
            return found;
        };
        // Raises one level per ask and then chooses again, so the levels even out. With levels 3
        // and 5 under a player of level 5, the first card is asked to 4, then 5; the next would be
        // 6, above the player, and the loop ends. Nobody else could rise either, since the
        // youngest has the lowest level. A refusal ends it too.
        while (const PackItem* card = youngest()) {
            const auto next = static_cast<std::int32_t>(levelOf(*card) + 1);
            if (next > player_.level() || !did(LevelUpAsk{card->index, LevelUpAsk::toLevel, {next}})) break;
        }
    }
    // The best go first, and among them whoever has come furthest. What his breakthrough takes is kept for him.
    void evolve() {
        std::vector<std::int32_t> places{1, 2, 3, 4, 5, 6};
        std::ranges::stable_sort(places, std::greater(), [this](std::int32_t place) {
            const PackItem* card = standingAt(place);
            // Pairs compare colour first and evolution second, so (5, 1) goes before (4, 9). An
            // empty place counts as (0, 0) and falls behind.
            return card ? std::pair(rowOf(*card).color, evolutionOf(*card)) : std::pair(0, std::int64_t{0});
        });
        for (const std::int32_t place : places) {
            // Each round looks the card up again and takes one step, until there is no further
            // step or the server refuses.
            while (evolve(standingAt(place))) {}
            const PackItem* card = standingAt(place);
            // A card that has done all steps of its stage and still has a cost ahead stops the
            // whole round, so that cards further down do not use up the spare ones it needs.
            if (card && stepCost(*card) && card->property(item_property::EVOLUTION) == stepsOfStage) break;
        }
    }
    bool evolve(const PackItem* card) {
        const std::optional<StepCost> cost = card ? stepCost(*card) : std::nullopt;
        if (!cost) return false;
        EvolveAsk ask{card->index, {}};
        // Gathers at most as many cards as both parts of the cost need together. The ask is sent
        // even with fewer, and the server's refusal then ends the loop in evolve().
        for (const PackItem& other : player_.state<Pack>().items)
            if (std::ssize(ask.toIndexs) < cost->spareCards + cost->sameCard.amount && isSpareCard(other) &&
                feeds(other, *cost, *card))
                ask.toIndexs.push_back(other.index);
        return did(ask);
    }
    void dress() {
        for (std::int32_t slot = 1; slot <= lineUpPlaces; ++slot)
            for (std::int32_t part = 1; part <= wornParts; ++part) {
                const std::int32_t place = WornPlace{slot, part}.index();
                if (const PackItem* better = foundFor(place)) did(WearAsk{place, better->index});
                // Strengthening comes after the change of gear, so it is spent on the piece that
                // stays. Parts from firstSpiritPart on are left out.
                if (part < firstSpiritPart && player_.item(place)) did(StrengthenAsk{place, StrengthenAsk::all});
            }
    }
    const PackItem* foundFor(std::int32_t place) {
        const PackItem *worn = player_.item(place), *best = nullptr;
        // An empty place starts at 0 and only a strictly higher colour wins. With 3 worn and 4, 5,
        // 5 in the pack, the first 5 is taken; with 3 at best, the result is null and nothing
        // changes.
        std::int32_t quality = worn ? rowOf(*worn).color : 0;
        for (const PackItem& piece : player_.state<Pack>().items)
            if (rowOf(piece).type == pack_type::EQUIPMENT && rowOf(piece).part == WornPlace::at(place).part &&
                !isWorn(piece.index) && rowOf(piece).color > quality) {
                best = &piece;
                quality = rowOf(piece).color;
            }
        return best;
    }

protected:
    Player& player_;
    Caller& caller_;
};
