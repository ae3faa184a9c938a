/*
 * Works out which gear would suit a slot better; it equips nothing and leaves that to the caller.
 * betterGear goes down from the highest quality on offer, and in each round choose prefers a suit
 * and then fills the remaining parts singly. The picks are entered into a local copy of what is
 * worn, so later rounds judge by them. Spirit gear is judged apart, by the card's talents before
 * quality and growth.
 */
#include "game/views/line_up/wardrobe.hpp"

#include <ranges>
#include <set>

#include "game/cache/worn.hpp"
#include "game/common/card_checks.hpp"
#include "game/conf/gear_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "message/item_kinds.hpp"
#include "message/rules/gear.hpp"

namespace {

using namespace item_property;
using Piece = std::shared_ptr<PackItem>;
using Worn = std::map<std::int32_t, Piece>;            // by part
using Targets = std::map<std::int32_t, std::int32_t>;  // parts, and the quality that they can have

std::int32_t quality(const Piece& piece) { return conf::Item().getItemQuality(piece->mId); }
std::int32_t partOf(const Piece& piece) { return conf::Item().getItemPart(piece->mId); }

// How far it has come, with the weightier first.
auto growth(const Piece& piece) { return std::pair(piece->property(REFINE), piece->property(STRENGTHEN)); }

// --- suits ---

struct Group {  // pieces of one suit that can be worn together
    PackItems pieces;
    std::int64_t refined{}, strengthened{};
    bool begun{};  // one of them is worn already
};

// A piece takes the place of its like only when it has come further.
void join(PackItems& group, const Piece& piece) {
    const auto like = std::ranges::find(group, piece->mId, [](const Piece& one) { return one->mId; });
    if (like == group.end()) group.push_back(piece);
    else if (growth(piece) > growth(*like)) *like = piece;
}

Group weighed(PackItems pieces) {
    Group group{std::move(pieces)};
    for (const Piece& piece : group.pieces) {
        group.refined += piece->property(REFINE);
        group.strengthened += piece->property(STRENGTHEN);
        group.begun |= isWorn(piece->index);
    }
    return group;
}

// The number of pieces decides first, and strengthened counts only when the refined sums are
// equal. The empty group that bestSuit starts from has size 0, so the first real suit beats it by
// number alone.
bool isBetter(const Group& group, const Group& best) {
    if (group.pieces.size() != best.pieces.size()) return group.pieces.size() > best.pieces.size();
    if (group.refined != best.refined) return group.refined > best.refined && group.begun;
    return group.strengthened > best.strengthened || (group.strengthened == best.strengthened && group.begun);
}

PackItems bestSuit(const Worn& worn, const Targets& targets, std::int32_t sought) {
    std::map<std::int32_t, PackItems> suits;
    const auto add = [&](const Piece& piece) {
        const std::int32_t suit = conf::Item().getItemSuitId(piece->mId);
        // Suit 0 stands for none, and pieces of another quality wait for their own round.
        if (suit && quality(piece) == sought) join(suits[suit], piece);
    };
    // Worn pieces go in first: join replaces only by one that has come further, so a tie keeps
    // what is already on.
    for (const auto& [part, piece] : worn) add(piece);
    for (const auto& [part, best] : targets) {
        if (best != sought) continue;
        std::set<ItemId> seen;
        // Only the first candidate with a given mId is taken; further copies of it are passed
        // over.
        for (const Piece& candidate : G_autoSearchEquipment(part))
            if (seen.insert(candidate->mId).second) add(candidate);
    }
    Group best;
    // One piece alone is no suit and is left to the single choice in choose.
    for (const auto& [suit, pieces] : suits)
        if (Group group = weighed(pieces); group.pieces.size() > 1 && isBetter(group, best)) best = std::move(group);
    return best.pieces;
}

// --- all parts ---

Targets targetsFor(const Worn& worn) {
    Targets targets;
    for (std::int32_t part = 1; part < firstSpiritPart; ++part) {
        const PackItems candidates = G_autoSearchEquipment(part);
        const auto own = worn.find(part);
        // Equal quality still makes a target, since growth or a suit may yet speak for a change.
        // Worn 4 against a first candidate of 5 gives the target 5; worn 5 against 4 gives none.
        if (!candidates.empty() && (own == worn.end() || quality(own->second) <= quality(candidates.front())))
            targets[part] = quality(candidates.front());
    }
    return targets;
}

// Everything of the highest quality that is left.
PackItems choose(const Worn& worn, Targets& targets) {
    // Needs at least one target, as an empty range has no maximum; the loop in betterGear sees to
    // that.
    const std::int32_t sought = std::ranges::max(targets | std::views::values);
    PackItems chosen = bestSuit(worn, targets, sought);
    // Parts that the suit fills are no longer open, so the single choice below cannot replace
    // them.
    for (const Piece& piece : chosen) targets.erase(partOf(piece));
    for (auto target = targets.begin(); target != targets.end();) {
        if (target->second != sought) {
            ++target;
            continue;
        }
        // A part became a target only because its candidates were not empty, so there is a first
        // one.
        const Piece candidate = G_autoSearchEquipment(target->first).front();
        const auto own = worn.find(target->first);
        // Quality outweighs growth, and a full tie keeps the worn piece.
        if (own == worn.end() ||
            std::pair(sought, growth(candidate)) > std::pair(quality(own->second), growth(own->second)))
            chosen.push_back(candidate);
        // Erased whether or not the candidate was chosen. That makes every round shorten the
        // targets, and so the loop in betterGear ends.
        target = targets.erase(target);
    }
    return chosen;
}

// --- spirit gear ---

// None: its last talent is unknown.
std::optional<std::vector<ItemId>> talentPieces(ItemId card) {
    const std::vector<std::int32_t> talents = conf::Item().getLingTiId(card);
    if (talents.empty()) return std::vector<ItemId>();
    const SpiritTalentRow* talent = conf::EquipmentJh().getneed_ids(talents.back());
    return talent ? std::optional(talent->need_ids) : std::nullopt;
}

}  // namespace

PackItems betterGear(std::int32_t slot) {
    Worn worn = wornBy(slot);
    Targets targets = targetsFor(worn);
    PackItems better;
    while (!targets.empty())
        for (const Piece& piece : choose(worn, targets)) {
            // Entered even if the piece is worn already; only pieces that are not worn yet go into
            // the result.
            worn[partOf(piece)] = piece;
            if (!isWorn(piece->index)) better.push_back(piece);
        }
    return better;
}

bool hasBetterSpirit(const PackItem& card, std::int32_t part) {
    const PackItems candidates = G_autoSearchEquipLQment(part);
    const Worn worn = wornBy(static_cast<std::int32_t>(card.property(TEAM_SLOT)));
    const auto found = worn.find(part);
    // Settles two cases at once: no candidates means no, and a free part with any candidate means
    // yes.
    if (candidates.empty() || found == worn.end()) return !candidates.empty();

    const Piece& own = found->second;
    const auto pieces = talentPieces(card.mId);
    const auto wakes = [&](const Piece& piece) { return pieces && std::ranges::count(*pieces, piece->mId) > 0; };
    // Strengthening weighs more than refining here, the reverse of growth.
    const auto further = [](const Piece& piece) {
        return std::pair(piece->property(STRENGTHEN), piece->property(REFINE));
    };
    // A piece that wakes the talent wins if it is another item than the worn one, or the same item
    // further along. Quality is not asked.
    if (const auto first = std::ranges::find_if(candidates, wakes);
        first != candidates.end() && ((*first)->mId != own->mId || further(*first) > further(own)))
        return true;
    // Reached when no waking piece is an improvement. A worn piece that wakes the talent is not
    // given up for quality; otherwise the rest compete by quality, then by how far they have come.
    return pieces && !wakes(own) && std::ranges::any_of(candidates, [&](const Piece& piece) {
               return !wakes(piece) &&
                      std::pair(quality(piece), further(piece)) > std::pair(quality(own), further(own));
           });
}
