// Coupons for a card that nobody sells. What recharges have brought follows from the recharges themselves.
#include "message/god_cards.hpp"

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/engine.hpp"
#include "server/events.hpp"
#include "server/mail.hpp"

namespace {

// Joins the rule of an edition with its two tables, so that callers need only one pointer.
struct Edition {
    explicit Edition(const GodCardEdition& one) : rule(one), awards(one.awards), tiers(one.tiers) {}
    GodCardEdition rule;
    Table<GodCardRow> awards;
    Table<GodCardTierRow> tiers;
};
// Null for an activity that is neither of the two. The result points into what the engine keeps,
// so callers hold it without owning it.
const Edition* editionOf(std::int32_t activity) {
    struct Editions {
        Edition all[2]{Edition(godCards[0]), Edition(godCards[1])};
    };
    for (const Edition& edition : engine().files().kept<Editions>().all)
        if (edition.rule.activity == activity) return &edition;
    return nullptr;
}

enum Done : std::int32_t {
    dailyOnes,
    lastDay,
    spent
};  // what its page counts, in coupons, and the last with a free one

// Compares days instead of keeping a flag, so nothing has to be reset at midnight.
bool isTakenToday(Player& player, EventPage& page) { return page.done[lastDay] == player.today(); }

// The last tier reached replaces those before it, so the table must run from small to large. With
// tiers at 100 and 500, a payment of 600 brings the coupons of the second only.
std::int64_t couponsFor(const Edition& edition, std::int64_t diamonds) {
    std::int64_t coupons = 0;
    for (const GodCardTierRow& tier : edition.tiers)
        if (diamonds >= tier.money) coupons = tier.coupon;
    return coupons;
}
// The balance is worked out afresh each time: daily coupons, less those spent, plus what the
// payments bring. Each payment is judged by itself, so two of 300 do not reach a tier at 500.
std::int64_t couponsOf(const Edition& edition, EventPage& page) {
    std::int64_t coupons = page.done[dailyOnes] - page.done[spent];
    for (const auto& [diamonds, times] : page.paid) coupons += times * couponsFor(edition, diamonds);
    return coupons;
}

void list(Session& s, const GodCardAsk& ask) {
    Player& player = s.player();
    const Edition* edition = editionOf(ask.actId);
    if (!edition || !runOf(player, ask.actId)) return s.refuse<GodCardReply>(GodCardReply::isOver);
    EventPage& page = pageOf(player, ask.actId);
    GodCardReply reply{.conponCnt = couponsOf(*edition, page),
                       .isDayTimesGet = isTakenToday(s.player(), page),
                       .actLeftTime = secondsLeft(player, ask.actId)};
    // Awards with a count of 0 have no limit and are left out of the map.
    for (const GodCardRow& award : edition->awards)
        if (award.count > 0) reply.leftTimesMap[award.id] = award.count - page.taken[award.id];
    s.reply(reply);
}

int takeDaily(Player& player, const Edition& edition, EventPage& page) {
    if (isTakenToday(player, page)) return status::usedUp;
    // The day is marked together with the gain, so a second request on the same day is refused
    // above.
    page.done[lastDay] = player.today();
    page.done[dailyOnes] += eventValue(edition.rule.daily).integer();
    return 0;
}

int exchange(Player& player, const Edition& edition, EventPage& page, std::int32_t index, ItemEntries& got) {
    const GodCardRow* award = edition.awards.find(index);
    if (!award) return status::notHere;
    if (couponsOf(edition, page) < award->cost_coupon) return status::tooFewItems;
    const ItemEntries items{{.mId = award->mid, .amount = award->amount}};
    // A limited award passes its full count as the number earned. An unlimited one passes one more
    // than was taken, for example 4 after 3, so the limit never stops it.
    const std::int64_t earned = award->count > 0 ? award->count : page.taken[index] + 1;
    if (const int fault = claim(player, {edition.rule.activity, index, earned, items})) return fault;
    // Coupons are spent only after the claim has succeeded, and got is filled only then too, so a
    // refusal costs nothing.
    page.done[spent] += award->cost_coupon;
    got = items;
    return 0;
}

void take(Session& s, const GodCardTakeAsk& ask) {
    const Edition* edition = editionOf(ask.actId);
    if (!edition || !runOf(s.player(), ask.actId)) return s.refuse<GodCardTakeReply>(GodCardReply::isOver);
    EventPage& page = pageOf(s.player(), ask.actId);
    GodCardTakeReply reply;
    const int fault = ask.type == GodCardTakeAsk::daily ? takeDaily(s.player(), *edition, page)
                                                        : exchange(s.player(), *edition, page, ask.index, reply.items);
    if (fault) return s.refuse<GodCardTakeReply>(fault);
    s.reply(reply);
}

// The activity is a template argument because the table below holds functions that receive just
// the player.
template <std::int32_t activity>
std::int64_t couponWaits(Player& player) {
    return !isTakenToday(player, pageOf(player, activity));
}
const EventMark marks[] = {{1045, property_index::OPEN_CARD_1, couponWaits<1045>},
                           {1046, property_index::OPEN_CARD_2, couponWaits<1046>}};

// The coupons that are left are worth gold.
void settle(Player& player, const EventPage& was) {
    constexpr std::int32_t unused = 100068;
    // Needs no null check, as settle is registered below only for activities that editionOf knows.
    const Edition& edition = *editionOf(was.event);
    // A copy, because couponsOf needs a page that it may modify and the ended one is const.
    EventPage page = was;
    const std::int64_t left = couponsOf(edition, page), worth = left * eventValue(edition.rule.inGold).integer();
    // No coupons left means no mail at all.
    if (worth > 0) sendMail(player, unused, {{"count", toText(left)}}, {}, {{.mId = item_id::GOLD, .amount = worth}});
}
const EventEnd ends[] = {{godCards[0].activity, settle}, {godCards[1].activity, settle}};

const Handlers cards{on<GodCardAsk>(list),
                     on<GodCardTakeAsk>(take, {property_index::OPEN_CARD_1, property_index::OPEN_CARD_2})};

}  // namespace
