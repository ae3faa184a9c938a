/*
 * Gathers presses into batches and keeps the experience each should reach until its answer comes.
 * A press joins the last unsent batch or starts a new one; the timer, flush or a press of another
 * kind sends it. Each answer removes the front batch, so answers must come in the order of
 * sending. After a bag reply, catchUp sends again what the gear still lacks. The shown piece and
 * the held amount are worked out from the same queue.
 */
#include "game/proxy/feeding.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/gear_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/item_kinds.hpp"
#include "message/pack.hpp"
#include "platform/engine.hpp"

namespace {
constexpr double gatheringTime = 0.3;
}

// After a lost line the bag comes anew, and tells which batches have arrived.
Feeding::Feeding() {
    hear<RoleEntering>([this](const auto&) { batches_.clear(); });
    // Put off by a timer of zero, since catchUp compares with the gear cache, which must hold the
    // new bag by then.
    hear<PackReply>([this](const auto&) { catchingUp_ = engine().realTime().after(0, [this] { catchUp(); }); });
}

void Feeding::press(const PackItem& piece, const Polish& with) {
    const auto isGathered = [&] {
        return !batches_.empty() && !batches_.back().sent && batches_.back().piece == piece.index &&
               batches_.back().with.mId == with.mId;
    };
    if (!isGathered()) {
        // Sending the old batch first keeps the rule that only the last one can be unsent.
        flush();
        const Batch* before = lastOf(piece);
        // Starts where the piece's last batch ends, not where the piece is now: at 100 with 20 on
        // the way, a press worth 5 reaches 125.
        batches_.push_back({.piece = piece.index, .with = with, .reaches = before ? before->reaches : polished(piece)});
        gathering_ = engine().realTime().after(gatheringTime, [this] { flush(); });
    }
    ++batches_.back().count;
    batches_.back().reaches += with.exp;
}

void Feeding::flush() {
    gathering_.stop();
    if (!batches_.empty() && !batches_.back().sent) send(batches_.back());
}

void Feeding::send(Batch& batch) {
    const auto thing = cache::Pack().getIteminfoByMid(pack_type::PRO, batch.with.mId);
    mgr::NetMgr().sendEach(RefineAsk{.amount = batch.count,
                                     .sourceIndex = batch.piece,
                                     .type = RefineAsk::polish,
                                     .costIndexs = {thing ? thing->index : 0}});
    batch.sent = true;
}

void Feeding::answered(const RefineAsk& asked, bool refused) {
    if (asked.type != RefineAsk::polish || batches_.empty()) return;
    const Batch done = batches_.front();
    batches_.pop_front();
    // What was refused never arrives, so later batches of that piece aim lower: 2 presses of 10
    // refused turn 145 into 125.
    for (Batch& later : batches_)
        if (refused && later.piece == done.piece) later.reaches -= done.count * done.with.exp;
}

void Feeding::catchUp() {
    // While a refinement still awaits its answer, sending the queue again could feed it twice.
    if (mgr::NetMgr().isAsked<RefineAsk>()) return;
    std::erase_if(batches_, [](const Batch& batch) {
        const auto piece = cache::Equipment().isKey(batch.piece);
        // Dropped are batches whose piece is gone or refined, and those whose goal is already met:
        // only their answer was lost.
        return !piece || isRefined(*piece) || polished(*piece) >= batch.reaches;
    });
    for (Batch& batch : batches_) send(batch);
    announce(FeedingCaughtUp{});
}

const Feeding::Batch* Feeding::lastOf(const PackItem& piece) const {
    const auto found = std::find_if(batches_.rbegin(), batches_.rend(),
                                    [&](const Batch& batch) { return batch.piece == piece.index; });
    return found == batches_.rend() ? nullptr : &*found;
}

PackItem Feeding::shown(const PackItem& piece) const {
    const Batch* last = lastOf(piece);
    return last ? refinedWith(piece, std::max<std::int64_t>(0, last->reaches - polished(piece))) : piece;
}

std::int64_t Feeding::held(ItemId polish) const {
    std::int64_t left = cache::Pack().getItemAmountByMid(pack_type::PRO, polish);
    // Sent and unsent batches both count: 10 in the bag and batches of 3 and 2 leave 5.
    for (const Batch& batch : batches_)
        if (batch.with.mId == polish) left -= batch.count;
    return std::max<std::int64_t>(0, left);
}
