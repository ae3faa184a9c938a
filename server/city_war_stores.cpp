// What a player puts into his cities and gets out of the war: spirit power and its veins, ranks, and a shop.
#include "platform/text.hpp"
#include "server/city_war.hpp"
#include "server/inhabitants.hpp"
#include "server/offers.hpp"
#include "server/towns.hpp"

namespace {

// --- allotment ---

int assign(Player& player, Warrior& own, Besieged* city, std::int64_t amount) {
    // Moves whole power from his store to a city that he holds now. Everything is tested before
    // either side changes, so the sum of both stays the same.
    if (!warHours().isOn) return status::notYet;
    if (!city || city->who != player.role().roleId) return city_war::changedHands;
    if (amount < 1 || amount > own.power / fine) return status::wrongAmount;
    own.power -= amount * fine;
    city->power += amount;
    return 0;
}

// The percents come in the order of war.cities, one for each. All are tested before the first is
// stored, so a refusal leaves the old shares whole.
int share(Player& player, Warrior& own, const CityWar& war, const std::vector<std::int32_t>& percents) {
    std::int64_t sum = 0;
    for (const std::int32_t percent : percents) {
        if (percent < 0) return status::wrongAmount;
        sum += percent;
    }
    // Up to 100 in all, or fill() would give away more than the veins bring. Percents for cities
    // of others count here too, though they are stored as 0.
    if (sum > 100 || percents.size() != war.cities.size()) return status::wrongAmount;
    for (std::size_t at = 0; at < percents.size(); ++at)
        own.shares[war.cities[at].cityId] = war.cities[at].who == player.role().roleId ? percents[at] : 0;
    return 0;
}

// A request of neither type changes nothing and just gets the list of his cities.
void allot(Session& s, const AllotmentAsk& ask) {
    Player& player = s.player();
    Warrior& own = warriorOf(player);
    auto& war = s.server.world.of<CityWar>();
    int fault = 0;
    // An empty list is read as 0, which assign refuses. It also takes care of an unknown city.
    if (ask.reqType == AllotmentAsk::assign)
        fault = assign(player, own, war.find(ask.cityId), ask.assignValue.empty() ? 0 : ask.assignValue.front());
    if (ask.reqType == AllotmentAsk::share) fault = share(player, own, war, ask.assignValue);
    if (fault) return s.refuse<AllotmentReply>(fault);
    AllotmentReply reply{.reqType = ask.reqType};
    for (const Besieged& city : war.cities)
        if (city.who == player.role().roleId)
            reply.myCityList.push_back({city.cityId, city.power, own.shares[city.cityId]});
    s.reply(reply);
}

// --- veins ---

template <class Level>
int raise(Player& player, std::int32_t& level, const Level* next) {
    if (!next) return status::usedUp;
    if (player.role().vip < next->vip) return status::notYet;
    if (const int fault = charge(player, {{money::diamonds, next->cost_zs}})) return fault;
    ++level;
    return 0;
}

int unlock(Player& player, Vein& vein) {
    if (vein.active) return status::usedUp;
    if (const int fault = charge(player, {{money::diamonds, cityWarTables().veins.find(vein.lmId)->need_zs}}))
        return fault;
    vein.active = 1;
    return 0;
}

// Raising needs an active vein, unlocking one that is not. The row of the next level is looked up,
// so its price and rank apply, not those of the present one.
int grow(Player& player, Vein& vein, std::int32_t how) {
    if (how == VeinAsk::unlock) return unlock(player, vein);
    if (!vein.active) return status::notYet;
    if (how == VeinAsk::speed) return raise(player, vein.speedLev, veinSpeed(vein.lmId, vein.speedLev + 1));
    if (how == VeinAsk::store) return raise(player, vein.storeLev, veinStore(vein.lmId, vein.storeLev + 1));
    return status::notHere;
}

void growVein(Session& s, const VeinAsk& ask) {
    // This also credits the time until now at the old speed, so a raise counts only from here on.
    Warrior& own = warriorOf(s.player());
    const auto vein = std::ranges::find(own.veins, ask.lmId, &Vein::lmId);
    const int fault = vein == own.veins.end() ? status::notHere : grow(s.player(), *vein, ask.reqType);
    if (fault) return s.refuse<VeinReply>(fault);
    s.reply(VeinReply{ask.reqType, own.veins});
}

// --- ranks ---

void showRanks(Session& s, const CityRanksAsk&) {
    constexpr std::size_t best = 50;
    // Needed because cityRanking does not do it itself.
    cityWar(s.server);  // lives up to now
    const Ranking all = cityRanking(s.server);
    CityRanksReply reply{.myRankInfo = {placeIn(all, s.player().role().roleId)}};
    for (const Ranked& one : all) {
        if (reply.rankingList.size() == best) break;
        // Those who can't be found any more are passed over. The rank is counted from the list, so
        // it shows no gaps, while his own comes from the full ranking.
        if (const auto side = sideOf(s.server, one.who))
            reply.rankingList.push_back({static_cast<std::int32_t>(reply.rankingList.size()) + 1, one.head,
                                         side->tarLvl, one.value, side->tarPower, nameAbroad(s.server, *side),
                                         one.who});
    }
    s.reply(reply);
}

// --- the shop ---

struct CityPurchases {  // today, by row
    std::map<std::int32_t, std::int32_t> goods, awards;
    FIELDS(CityPurchases, goods, awards);
};

// Goods and awards share this, each with its own table and its own counts.
int buy(Player& player, const Table<CityGoodsRow>& goods, std::map<std::int32_t, std::int32_t>& bought,
        const CityShopAsk& ask, ItemEntries& got) {
    const CityGoodsRow* row = goods.find(ask.index);
    if (!row || row->items.empty()) return status::notHere;
    // The best score opens the row and is not used up, so it stays open in later wars.
    if (warriorOf(player).best < row->max_score) return status::notYet;
    const ItemEntry& thing = row->items.front();
    const Offer offer{.item = thing.mId,
                      .amount = thing.amount,
                      .limit = row->day_count,
                      .costs = {{money::warJade, row->cost_ly * ask.amount}},
                      .shop = shop_id::cities};
    if (const int fault = sell(player, offer, ask.amount, bought[row->id])) return fault;
    got = {{thing.mId, thing.amount * ask.amount}};
    return 0;
}

void shop(Session& s, const CityShopAsk& ask) {
    Player& player = s.player();
    auto& bought = player.state<CityPurchases>();
    CityShopReply reply;
    // If neither kind is asked for, this stays 0 and the reply only shows what was bought today.
    int fault = 0;
    if (ask.reqType == CityShopAsk::buyGoods)
        fault = buy(player, cityWarTables().goods, bought.goods, ask, reply.items);
    if (ask.reqType == CityShopAsk::buyAward)
        fault = buy(player, cityWarTables().awards, bought.awards, ask, reply.items);
    if (fault) return s.refuse<CityShopReply>(fault);
    reply.shopStateMap = bought.goods;
    reply.awardStateMap = bought.awards;
    reply.historyMaxScore = warriorOf(player).best;
    s.reply(reply);
}
const NewDays restocked{[](Player& player) { player.state<CityPurchases>() = {}; }};

// He has fought here before, and still holds the smallest one.
const SeasonedPlayers proven{[](Player& player) {
    constexpr std::int64_t score = 86'400, garrison = 7'200;
    Warrior& own = warriorOf(player);
    for (Vein& vein : own.veins) vein = {vein.lmId, 2, 2, 1};
    // After the veins, since the size of the store depends on them.
    own.power = storeOf(own.veins) * fine;
    // Set directly and not through earn(), so no jade comes with it. The score is in thousandths,
    // the best one below in whole points.
    own.score = score * fine;
    own.best = 2 * score;
    CityWar& war = cityWar(player.server());
    // warriorOf has already lived the war up to now, so taking the city here does not earn him
    // anything for the time before.
    war.cities.back() = {war.cities.back().cityId, player.role().roleId, garrison, war.livedTo};
}};

const Handlers stores{on<AllotmentAsk>(allot), on<VeinAsk>(growVein), on<CityRanksAsk>(showRanks),
                      on<CityShopAsk>(shop)};

}  // namespace
