// The investment plan: bought once, it pays back with the role's levels. For the whole town there is more, the more
// have bought it.
#include "message/investment.hpp"

#include <cmath>

#include "message/rules/constants.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/bag.hpp"
#include "server/events.hpp"
#include "server/offers.hpp"
#include "server/papers.hpp"

namespace {

constexpr std::int32_t investment = 1028;

struct Investment {
    bool isMade{};
    std::map<std::int32_t, std::int32_t> growth, welfare;  // taken, by `need_con`
    FIELDS(Investment, isMade, growth, welfare);
};
// Counts the real buyers alone; the neighbours are added on reading, in `investors`, and are not
// saved.
struct Investors {
    std::int64_t players{};
    FIELDS(Investors, players);
};

struct Tables {
    Table<InvestmentRow> growth{InvestmentRow::growth}, welfare{InvestmentRow::welfare};
};
const Tables& tables() { return engine().files().kept<Tables>(); }

// The neighbours follow, few at first and then more and more: five thousand after sixty days.
std::int64_t investors(GameServer& server) {
    constexpr double all = 5000, faster = 1.25;
    constexpr std::int64_t until = 60 * aDay;
    // After 30 of the 60 days this is 0.5, which makes 2102 neighbours. The clamp keeps the number
    // at 5000 afterwards and keeps a time before the opening from giving `pow` a negative base,
    // which has no real result with this exponent.
    const double part = static_cast<double>(GameServer::now() - openedAt(server)) / until;
    return server.world.of<Investors>().players +
           static_cast<std::int64_t>(all * std::pow(std::clamp(part, 0.0, 1.0), faster));
}

// Both ways in, the purchase and the card, end here. The caller must have checked `isMade`, for a
// second call would count the same player twice.
void invest(Player& player) {
    player.state<Investment>().isMade = true;
    ++player.server().world.of<Investors>().players;
    player.server().changed();
}

void buy(Session& s, const InvestmentBuyAsk&) {
    Player& player = s.player();
    if (player.state<Investment>().isMade) return s.refuse<InvestmentBuyReply>(status::usedUp);
    if (player.role().vip < constant("invest_vip_lev").integer())
        return s.refuse<InvestmentBuyReply>(status::notUsable);
    // Paying is the last thing that can fail, and it comes before `invest`: a refused payment
    // leaves him neither marked nor counted.
    if (const int fault = charge(player, {{money::diamonds, constant("invest_plan_cost").integer()}}))
        return s.refuse<InvestmentBuyReply>(fault);
    invest(player);
    s.reply(InvestmentBuyReply{1, investors(s.server)});
}

// The card asks for neither VIP level nor diamonds. If the plan is already his, he gets diamonds
// in its place, and `runsAlready` instead of 0 tells the caller which of the two happened.
const ItemUse paper{item_id::INVESTMENT_CARD, [](Player& player) -> int {
                        if (!player.state<Investment>().isMade) return invest(player), 0;
                        player.earn(money::diamonds, constant("investment_card_compensate").integer());
                        return ItemUse::runsAlready;
                    }};

// --- what it brings ---

template <InvestmentClaimAsk::Type type>
struct Returns {
    static const Table<InvestmentRow>& rows() {
        return type == InvestmentClaimAsk::growth ? tables().growth : tables().welfare;
    }
    static std::map<std::int32_t, std::int32_t>& taken(Player& player) {
        Investment& own = player.state<Investment>();
        return type == InvestmentClaimAsk::growth ? own.growth : own.welfare;
    }
    static std::int64_t reached(Player& player) {
        // Welfare is open to those who haven't bought the plan, too. For growth they count as
        // level 0, which keeps rows with a higher `need_con` closed to them.
        if (type == InvestmentClaimAsk::welfare) return investors(player.server());
        return player.state<Investment>().isMade ? player.level() : 0;
    }
    static std::int64_t waiting(Player& player) {
        const std::int64_t upTo = reached(player);
        std::int64_t count = 0;
        // Each row adds 1 if it is reached and not yet taken, the same conditions as in `take`.
        // Room in the bag isn't considered, so a counted row may still be refused.
        for (const InvestmentRow& row : rows())
            count += row.need_con <= upTo && !taken(player).contains(static_cast<std::int32_t>(row.need_con));
        return count;
    }
    static void take(Session& s, std::int32_t index) {
        Player& player = s.player();
        const InvestmentRow* row = rows().find(index);
        if (!row) return s.refuse<InvestmentClaimReply>(status::notHere);
        // The ask names a row by its index, but what is remembered is its `need_con`. Within one
        // table that number has to be unique, or taking one row would close the other; growth and
        // welfare may share numbers, as each has its own map.
        const auto sign = static_cast<std::int32_t>(row->need_con);
        if (taken(player).contains(sign)) return s.refuse<InvestmentClaimReply>(status::usedUp);
        if (row->need_con > reached(player)) return s.refuse<InvestmentClaimReply>(status::notUsable);
        // Has to come before the mark is set: a row refused for want of room can then be claimed
        // again later.
        if (!hasRoom(player, row->itemList)) return s.refuse<InvestmentClaimReply>(status::bagFull);
        taken(player)[sign] = 1;
        player.give(row->itemList);
        // Only the new sign goes back, not the whole map.
        s.reply(InvestmentClaimReply{row->itemList, {{sign, 1}}});
    }
};
using Growth = Returns<InvestmentClaimAsk::growth>;
using Welfare = Returns<InvestmentClaimAsk::welfare>;

const EventMark marks[] = {{investment, property_index::GROWTH_DAY, Growth::waiting},
                           {investment, property_index::WELARE_DAY, Welfare::waiting},
                           {investment, property_index::TOUZI_BUY, [](Player& player) -> std::int64_t {
                                return !player.state<Investment>().isMade && player.role().vip >= investorsVip;
                            }}};

const Handlers plan{on<InvestmentAsk>([](Session& s, const InvestmentAsk&) {
                        const Investment& own = s.player().state<Investment>();
                        s.reply(InvestmentReply{own.isMade, own.growth, own.welfare, investors(s.server)});
                    }),
                    on<InvestmentBuyAsk>(buy, {property_index::TOUZI_BUY}),
                    on<InvestmentClaimAsk>(
                        [](Session& s, const InvestmentClaimAsk& ask) {
                            // Whatever isn't growth is treated as welfare, unknown values
                            // included.
                            const bool isGrowth = ask.opType == InvestmentClaimAsk::growth;
                            (isGrowth ? Growth::take : Welfare::take)(s, ask.index);
                        },
                        {property_index::GROWTH_DAY, property_index::WELARE_DAY})};

}  // namespace
