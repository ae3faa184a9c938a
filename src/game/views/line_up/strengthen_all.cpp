/*
 * Strengthens the gear of one slot by a chain of requests. start queues the parts that can still
 * gain, next asks for the one at the back, and go removes it when its reply comes and asks for the
 * following one. An empty parts_ means that no chain is running, so the replies have to be handed
 * to go for it to move on.
 */
#include "game/views/line_up/strengthen_all.hpp"

#include "game/cache/means.hpp"
#include "game/cache/worn.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "message/rules/gear.hpp"

namespace {

constexpr std::int32_t lowestQuality = 3;

bool isAtCap(const PackItem& piece) {
    return piece.property(item_property::STRENGTHEN) >= strengthenCap(piece, means().level);
}
bool isTooLow(const PackItem& piece) { return conf::Item().getItemQuality(piece.mId) < lowestQuality; }

}  // namespace

void StrengthenAll::start(std::int32_t slot) {
    stop();
    slot_ = slot;
    const auto worn = wornBy(slot);
    const auto all = [&](bool (*holds)(const PackItem&)) {
        return std::ranges::all_of(worn, [&](const auto& one) { return holds(*one.second); });
    };
    // The lowest part decides: if even that is spirit gear, there is nothing here to strengthen.
    if (worn.empty() || worn.begin()->first >= firstSpiritPart) return G_TipsOfstr(uiText("EQUIPMENT_NOT_EQ"));
    if (all(isAtCap)) return G_TipsOfstr(uiText("EQUIPMENT_MAXLV"));
    if (all(isTooLow)) return G_TipsOfstr(uiText("EQUIPMENT_LOWER3QH"));
    // Queued in reverse, since next takes from the back: with all four parts fit, 2 is asked for
    // first, then 1, 3 and 4.
    for (const std::int32_t part : {4, 3, 1, 2})  // the weapon comes first
        if (const auto piece = worn.find(part);
            piece != worn.end() && !isAtCap(*piece->second) && !isTooLow(*piece->second))
            parts_.push_back(part);
    if (parts_.empty()) return G_TipsOfstr(uiText("COPY_64"));
    next();
    // next empties parts_ when the gold does not reach, and then there is no sound.
    if (!parts_.empty()) mgr::Sound().playQianghua();
}

void StrengthenAll::go(const StrengthenReply& done) {
    // Replies for another place, or after the chain has ended, change nothing.
    if (parts_.empty() || done.index != WornPlace{slot_, parts_.back()}.index()) return;
    parts_.pop_back();
    if (parts_.empty()) G_TipsOfstr(uiText("COPY_64"));
    else next();
}

void StrengthenAll::next() {
    // Looked up anew for each request, because the gear can change between replies; a piece that
    // is gone ends the chain without a tip.
    const auto worn = wornBy(slot_);
    const auto piece = worn.find(parts_.back());
    if (piece == worn.end()) return stop();
    if (strengthenPrice(*piece->second) > means().money.amountOf(money::gold)) {
        stop();
        return G_TipsOfstr(uiText("NO_ENOUGH_JB"));
    }
    proxy::Equipment().reqQhEquipment(piece->second->index, StrengthenAsk::all);
}
