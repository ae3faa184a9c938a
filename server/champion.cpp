// The champion of the tournament: who praises him, how they are thanked, and the shops for all who took part.
#include "message/rules/tournament.hpp"
#include "message/tournament.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/guild.hpp"
#include "server/offers.hpp"
#include "server/tournament.hpp"

namespace {

struct Praise {
    std::int64_t at{};  // the last time
    FIELDS(Praise, at);
};

// Compares day numbers, not hours passed, so a praise late in the evening frees the player again
// on the next day without any reset.
bool hasPraised(Player& player) { return dayNumber(player.state<Praise>().at) == player.today(); }

// How he thanks today. 0: he has not chosen.
std::int32_t thanksOf(const Reign& reign) {
    const auto chosen = reign.thanks.find(reign.day());
    return chosen == reign.thanks.end() ? 0 : chosen->second;
}
// The map is sorted by day, so its last key is the furthest day chosen; 0 means none yet.
std::int32_t lastChosen(const Reign& reign) { return reign.thanks.empty() ? 0 : reign.thanks.rbegin()->first; }
// The champion may choose ahead, so two things end it: the reign is past its last day, or that
// last day already has its thanks.
bool mayChoose(const Reign& reign, Player& player) {
    return reign.isHeldBy(player) && reign.day() <= tournament::reign && lastChosen(reign) < tournament::reign;
}

void tellChampion(Session& s, const ChampionAsk&) {
    const Reign& reign = tournamentOf(s.server).reign;
    // Without this refusal the first place would be read from an empty list.
    if (reign.places.empty()) return s.refuse<ChampionReply>(tournament::noChampion);
    const Entrant& champion = reign.places.front();
    s.reply(ChampionReply{.roleId = champion.who,
                          .roleName = champion.name,
                          .roleIcon = champion.head,
                          .zanCount = reign.praises,
                          .zanType = thanksOf(reign),
                          .isZan = hasPraised(s.player()),
                          .flag = reign.isHeldBy(s.player())});
}

void praise(Session& s, const PraiseChampionAsk&) {
    Reign& reign = tournamentOf(s.server).reign;
    // The champion can't praise himself, and without a champion there is nobody to praise.
    if (reign.places.empty() || reign.isHeldBy(s.player())) return s.refuse<PraiseChampionReply>(status::notHere);
    if (hasPraised(s.player())) return s.refuse<PraiseChampionReply>(status::usedUp);
    s.player().state<Praise>().at = GameServer::now();
    ++reign.praises;
    const std::int32_t thanks = thanksOf(reign);
    // If nothing was chosen for today, thanks is 0 and the gold comes from row 1; the reply below
    // still says 0.
    if (const ThanksRow* row = Table<ThanksRow>().find(std::max(1, thanks))) s.player().earn(money::gold, row->zan_jb);
    s.reply(PraiseChampionReply{1, reign.praises, thanks});
}

void tellDays(Session& s, const ChampionDaysAsk&) {
    const Reign& reign = tournamentOf(s.server).reign;
    ChampionDaysReply reply{.currDay = reign.day()};
    // Each day gets a 0 first, so the client also sees those without a choice. Choices of 2 for
    // day 1 and 1 for day 3 give 2, 0, 1 and zeros after that.
    for (std::int32_t day = 1; day <= tournament::reign; ++day) reply.awards[day] = 0;
    for (const auto& [day, thanks] : reign.thanks) reply.awards[day] = thanks;
    s.reply(reply);
}

// Day after day; those that have passed meanwhile are left out.
int choose(Player& player, const ChooseThanksAsk& ask) {
    Reign& reign = tournamentOf(player.server()).reign;
    const ThanksRow* row = Table<ThanksRow>().find(ask.zanType);
    if (!mayChoose(reign, player)) return status::notUsable;
    // Just one day is open at a time. With day 2 chosen last and today being day 4, it is max(3,
    // 4) = 4; with day 5 chosen last it is 6. After mayChoose this can't pass the end of the
    // reign.
    if (!row || ask.day != std::max(lastChosen(reign) + 1, reign.day())) return status::notHere;
    if (!hasRoom(player, row->reward)) return status::bagFull;
    // The charge is the last thing that can fail, so a refused choice is neither recorded nor
    // rewarded.
    if (const int fault = charge(player, {{money::diamonds, row->cost}})) return fault;
    reign.thanks[ask.day] = ask.zanType;
    player.give(row->reward);
    return 0;
}

void tellRanks(Session& s, const TournamentRanksAsk&) {
    TournamentRanksReply reply;
    auto guilds = guildNames(s.server);
    // The rank is the length of the reply so far plus one, so it follows the order of places: 1,
    // 2, 3.
    for (const Entrant& one : tournamentOf(s.server).reign.places)
        reply.ranks.push_back(
            {static_cast<std::int32_t>(reply.ranks.size()) + 1, one.who, one.name, guilds[one.who], one.head});
    s.reply(reply);
}

// --- the shops: what was bought comes back with the next champion ---

struct Bargains {
    std::int64_t season{};
    std::map<std::int32_t, std::int32_t> bought;
    FIELDS(Bargains, season, bought);
};
// Reach the purchases through this call, not through the state itself: it empties them on the
// first look in a new season, so no sweep over all players is needed.
std::map<std::int32_t, std::int32_t>& boughtBy(Player& player) {
    Bargains& own = player.state<Bargains>();
    const std::int64_t season = tournamentOf(player.server()).reign.season;
    if (own.season != season) own = {.season = season};
    return own.bought;
}

void tellShop(Session& s, const TournamentShopAsk& ask) {
    const Tournament& all = tournamentOf(s.server);
    if (!Table<TournamentShopRow>().find(ask.shopId)) return s.refuse<TournamentShopReply>(status::notHere);
    TournamentShopReply reply{.refreshTime = all.untilCrowned(),
                              .vqntRank = placeOf(all.reign, s.player().role().roleId)};
    auto& bought = boughtBy(s.player());
    // Goods never bought are entered with 0 by the lookup, so the reply names each one in the
    // shop. Any shop may be looked at; only buy asks for the right league.
    for (const TournamentGoodsRow& goods : Table<TournamentGoodsRow>())
        if (goods.shopid == ask.shopId) reply.shopList[goods.id] = bought[goods.id];
    s.reply(reply);
}

int buy(Player& player, std::int32_t id) {
    const TournamentGoodsRow* goods = Table<TournamentGoodsRow>().find(id);
    if (!goods) return status::notHere;
    const Reign& reign = tournamentOf(player.server()).reign;
    // The player's place in the current reign decides the league, and goods of another league's
    // shop are refused.
    if (goods->shopid != leagueOf(placeOf(reign, player.role().roleId))) return tournament::forOthers;
    // This refers to the stored count, made as 0 if new. It is not raised here but handed on to
    // sell along with the limit of 1.
    std::int32_t& bought = boughtBy(player)[id];
    if (bought > 0) return tournament::boughtAlready;
    return sell(player, {.item = goods->itemid, .limit = 1, .costs = {{goods->type, goods->buyprice}}}, 1, bought);
}

const Handlers handlers{
    on<ChampionAsk>(tellChampion),
    on<PraiseChampionAsk>(praise, {property_index::REAND_XUNSHOUWANG}),
    on<ChampionDaysAsk>(tellDays),
    on<TournamentRanksAsk>(tellRanks),
    on<TournamentShopAsk>(tellShop),
    on<ChooseThanksAsk>(
        [](Session& s, const ChooseThanksAsk& ask) {
            if (const int fault = choose(s.player(), ask)) return s.refuse<ChooseThanksReply>(fault);
            s.reply(ChooseThanksReply{ask.day, ask.zanType});
        },
        {property_index::REAND_XUNSHOUWANGSET}),
    on<TournamentBuyAsk>([](Session& s, const TournamentBuyAsk& ask) {
        if (const int fault = buy(s.player(), ask.shop_index)) return s.refuse<TournamentBuyReply>(fault);
        s.reply(TournamentBuyReply{ask.shop_index});
    }),
};

// Shows the player what is open to him: the first mark follows the same conditions under which
// praise would not refuse, the second those of choose.
const Updates waiting{[](Player& player) {
    if (!canEnter(player)) return;
    const Reign& reign = tournamentOf(player.server()).reign;
    mark(player, property_index::REAND_XUNSHOUWANG,
         !reign.places.empty() && !reign.isHeldBy(player) && !hasPraised(player));
    mark(player, property_index::REAND_XUNSHOUWANGSET, mayChoose(reign, player));
}};

}  // namespace

// Counts calendar days from 1: a reign begun on day 100 is in its day 3 on day 102. A start that
// lies ahead still gives 1, never 0 or less.
std::int32_t Reign::day() const {
    return static_cast<std::int32_t>(std::max<std::int64_t>(0, dayNumber(GameServer::now()) - dayNumber(since))) + 1;
}
// With no places taken, nobody holds it; the test for that must come before the first place is
// read.
bool Reign::isHeldBy(Player& player) const { return !places.empty() && places.front().who == player.role().roleId; }
