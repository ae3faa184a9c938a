// Gifts for VIP levels: one of each, one a week, one a day.
#include "message/shop.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/deeds.hpp"

namespace {

const VipGiftTables& gifts() { return engine().files().kept<VipGiftTables>(); }

struct VipGifts {
    std::vector<std::int32_t> once, weekly, daily;  // taken
    std::int64_t weekEnds{};
    FIELDS(VipGifts, once, weekly, daily, weekEnds);
};

// The week is renewed here, when somebody asks, not by a timer. When the coming Monday differs
// from the stored one, the weekly list is emptied. Code that reads weekly must therefore come
// through here and not straight from the player's state.
VipGifts& giftsOf(Player& player) {
    auto& taken = player.state<VipGifts>();
    const std::int64_t weekEnds = nextMonday(GameServer::now());
    if (std::exchange(taken.weekEnds, weekEnds) != weekEnds) taken.weekly.clear();
    return taken;
}

// It holds references, not copies: what is added to taken goes into the player's state, even
// through a const Page.
struct Page {
    const Table<VipGiftRow>& gifts;
    std::vector<std::int32_t>& taken;

    bool isTaken(const VipGiftRow& gift) const { return std::ranges::count(taken, gift.id) > 0; }
};
Page pageOf(Player& player, std::int32_t number) {
    VipGifts& taken = giftsOf(player);
    switch (number) {
        case vip_gifts::once: return {gifts().once, taken.once};
        case vip_gifts::weekly: return {gifts().weekly, taken.weekly};
        // Any other number means the daily page.
        default: return {gifts().daily, taken.daily};
    }
}

// A mark in the client tells that one of today waits.
void tellWhatWaits(Player& player) {
    const Page today = pageOf(player, vip_gifts::daily);
    bool waits = false;
    for (const VipGiftRow& gift : today.gifts) waits |= gift.vip <= player.role().vip && !today.isTaken(gift);
    // Set only when it changes, since this is called on many occasions that alter nothing.
    if (player.property(property_index::DAY_AWARD) != waits) player.setProperty(property_index::DAY_AWARD, waits);
}

// What both replies tell of a page.
template <class Reply>
Reply stateOf(Player& player, std::int32_t number) {
    const Page page = pageOf(player, number);
    Reply reply{.showType = number};
    // The first two pages tell the ids that were taken. The daily one instead lists each gift that
    // the VIP level allows, with whether it was taken.
    if (number == vip_gifts::once) reply.vipGiftSigns = page.taken;
    else if (number == vip_gifts::weekly) reply.vipWeekSigns = page.taken;
    else
        for (const VipGiftRow& gift : page.gifts)
            if (gift.vip <= player.role().vip) reply.dayAwardSigns[gift.id] = page.isTaken(gift);
    return reply;
}

void list(Session& s, const VipGiftsAsk& ask) {
    auto reply = stateOf<VipGiftsReply>(s.player(), ask.showType);
    reply.leftWeekRestTime = giftsOf(s.player()).weekEnds - GameServer::now();
    s.reply(reply);
}

// The checks that cost nothing come first and payment last, so a refusal leaves money and lists as
// they were. The gift may be null, when the id isn't on the page.
int take(Player& player, const Page& page, const VipGiftRow* gift) {
    if (!gift) return status::notHere;
    if (page.isTaken(*gift)) return status::usedUp;
    if (player.role().vip < gift->vip) return status::notYet;
    if (!hasRoom(player, gift->items)) return status::bagFull;
    if (gift->money_price > 0 && !player.pay(gift->money_type, gift->money_price)) return status::tooFewDiamonds;
    page.taken.push_back(gift->id);
    player.give(gift->items);
    // A gift without a price is no purchase, so it isn't told as one.
    if (gift->money_price > 0) happened(player, Deed::goodsBought, 1, shop_id::vipGifts);
    return 0;
}

void give(Session& s, const VipGiftAsk& ask) {
    const Page page = pageOf(s.player(), ask.showType);
    const VipGiftRow* gift = page.gifts.find(ask.buyId);
    // gift is used further down only because take has refused a null one.
    if (const int fault = take(s.player(), page, gift)) return s.refuse<VipGiftReply>(fault);
    // The mark is brought up to date after the gift was noted as taken; before that, it would
    // still count as waiting.
    tellWhatWaits(s.player());
    auto reply = stateOf<VipGiftReply>(s.player(), ask.showType);
    reply.gotItems = gift->items;
    s.reply(reply);
}

const NewDays nextDay{[](Player& player) {
    // The list must be emptied before the mark is worked out, or yesterday's gifts would still
    // count as taken.
    player.state<VipGifts>().daily.clear();
    tellWhatWaits(player);
}};
const SeasonedPlayers patron{tellWhatWaits};
const Deeds higherLevel{[](Player& player, Deed deed, std::int64_t, std::int32_t) {
    // A recharge may raise the VIP level, and with it the daily gifts that are open.
    if (deed == Deed::recharged) tellWhatWaits(player);
}};
const Handlers vipGifts{on<VipGiftsAsk>(list), on<VipGiftAsk>(give)};

}  // namespace
