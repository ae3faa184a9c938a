// The altar of souls.
#include "message/soul_altar.hpp"

#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/server.hpp"

namespace {

using namespace soul_altar;

// `last` only grows, so the index of a thing is not given twice, even after others are gone.
struct SoulAltar {
    std::int32_t lit{1}, last{};  // `last`: the place that was given last
    std::int64_t shards{};
    std::vector<SoulThing> things;
    FIELDS(SoulAltar, lit, last, shards, things);
};

void tell(Session& s, const SoulAltarAsk&) {
    const auto& altar = s.player().state<SoulAltar>();
    s.reply(SoulAltarReply{altar.lit, s.player().money(money::warCoins), altar.shards, altar.things});
}

void draw(Session& s, const SoulDrawAsk& ask) {
    constexpr std::size_t most = 60;
    auto& altar = s.player().state<SoulAltar>();
    // The client names the lamp it believes lit; a draw for another one is refused before anything
    // is paid.
    if (ask.lzId != altar.lit) return s.refuse<SoulDrawReply>(status::notHere);
    if (altar.things.size() >= most) return s.refuse<SoulDrawReply>(status::bagFull);
    if (!s.player().pay(money::warCoins, forDrawing)) return s.refuse<SoulDrawReply>(status::tooFewItems);
    std::vector<std::int32_t> weights, ids;
    for (const SoulThingRow& row : Table<SoulThingRow>()) {
        // Each lamp has its own column of weights: with lamp 3 lit, index 2 is read. `weights` and
        // `ids` grow together, so the place that `chance` picks fits both.
        weights.push_back(row.weights[static_cast<std::size_t>(altar.lit - 1)]);
        ids.push_back(row.id);
    }
    const SoulThing thing = altar.things.emplace_back(++altar.last, ids[chance(weights)]);
    // Each draw puts the altar back to the first lamp, and the reply has to carry that.
    altar.lit = 1;
    s.reply(SoulDrawReply{altar.lit, s.player().money(money::warCoins), {thing}});
}

void light(Session& s, const SoulLampAsk&) {
    auto& altar = s.player().state<SoulAltar>();
    if (altar.lit >= lamps) return s.refuse<SoulLampReply>(status::usedUp);
    // The price goes by the lamp that is lit now; the next one is lit only once that is paid.
    if (!s.player().pay(money::warCoins, forLamp(altar.lit))) return s.refuse<SoulLampReply>(status::tooFewItems);
    s.reply(SoulLampReply{++altar.lit, s.player().money(money::warCoins), {}});
}

// Those that are still there.
template <class Reply, class Ask>
void change(Session& s, const Ask& ask) {
    // Serves both asks: converting turns things into war coins, breaking turns them into shards.
    auto& altar = s.player().state<SoulAltar>();
    Reply reply;
    std::int64_t souls = 0;
    for (const std::int32_t index : ask.indexs) {
        // An index named twice is found once, since the thing is erased the first time; unknown
        // ones are passed over.
        const auto thing = std::ranges::find(altar.things, index, &SoulThing::index);
        const SoulThingRow* row = thing == altar.things.end() ? nullptr : Table<SoulThingRow>().find(thing->id);
        if (!row) continue;
        if constexpr (std::is_same_v<Ask, SoulConvertAsk>) souls += row->souls;
        else altar.shards += row->shards;
        // Copied first, as erasing makes `thing` invalid.
        reply.changeList.push_back(*thing);
        altar.things.erase(thing);
    }
    if (reply.changeList.empty()) return s.refuse<Reply>(status::notHere);
    if (souls > 0) s.player().earn(money::warCoins, souls);
    reply.resNum = s.player().money(money::warCoins);
    reply.spNum = altar.shards;
    s.reply(reply);
}

void exchange(Session& s, const SoulExchangeAsk& ask) {
    constexpr std::int32_t most = 100;
    auto& altar = s.player().state<SoulAltar>();
    const ShardGoodsRow* goods = Table<ShardGoodsRow>().find(ask.goods);
    // The amount has to be within 1 to 100 before it is multiplied: a negative one would turn the
    // price into a gain.
    if (!goods || ask.amount < 1 || ask.amount > most) return s.refuse<SoulExchangeReply>(status::wrongAmount);
    if (altar.shards < goods->price * ask.amount) return s.refuse<SoulExchangeReply>(status::tooFewItems);
    const ItemEntries items{{goods->item, goods->amount * ask.amount}};
    // The last check comes before the shards are taken, so a refusal changes nothing.
    if (!hasRoom(s.player(), items)) return s.refuse<SoulExchangeReply>(status::bagFull);
    altar.shards -= goods->price * ask.amount;
    s.player().give(items);
    s.reply(SoulExchangeReply{altar.shards, items});
}

const OpensWithLevel abroad{"cross_war", {122}};
const Handlers handlers{on<SoulAltarAsk>(tell),
                        on<SoulDrawAsk>(draw),
                        on<SoulLampAsk>(light),
                        on<SoulConvertAsk>(change<SoulConvertReply, SoulConvertAsk>),
                        on<SoulBreakAsk>(change<SoulBreakReply, SoulBreakAsk>),
                        on<SoulExchangeAsk>(exchange)};

const SeasonedPlayers gathered{[](Player& player) {
    constexpr std::int64_t shards = 60;
    auto& altar = player.state<SoulAltar>();
    altar.shards = shards;
    // On a new altar these get the indexes 1 to 6, and the next draw gets 7.
    for (const std::int32_t thing : {1, 2, 3, 2, 4, 5}) altar.things.push_back({++altar.last, thing});
}};

}  // namespace
