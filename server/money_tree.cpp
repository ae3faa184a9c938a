// The money tree.
#include "message/money_tree.hpp"

#include "platform/engine.hpp"
#include "server/chance.hpp"
#include "server/events.hpp"
#include "server/purchases.hpp"

namespace {

constexpr std::int32_t moneyTree = 1001;

struct Tables {
    Table<ShakeGoldRow> gold;
    Table<ShakeLuckRow> luck;
};
const Tables& tables() { return engine().files().kept<Tables>(); }

std::int32_t most(Player& player) { return static_cast<std::int32_t>(mostOf(Extra::moneyTree, player.role().vip)); }
std::int32_t left(Player& player) { return std::max(0, most(player) - boughtToday(player, Extra::moneyTree)); }

// Draws one row of luck by weight and multiplies: 1000 gold with times at 2 falls as 2000. The id
// of the row goes along with the sum.
Shaken fall(std::int64_t gold) {
    const ShakeLuckRow& luck = *someOf(tables().luck, 1, &ShakeLuckRow::weight).front();
    return {gold * luck.times, luck.id};
}

void shake(Session& s, const ShakeAsk& ask) {
    Player& player = s.player();
    // Must come before buyAttempt, which gets the count just as it was asked for.
    if (ask.count < 1 || ask.count > shakesAtOnce) return s.refuse<ShakeReply>(status::notHere);
    // The whole count is bought in one attempt before any luck is drawn, so a refusal leaves no
    // shake half done. What is left for the reply is read only afterwards.
    if (const int fault = buyAttempt(player, Extra::moneyTree, 0, ask.count)) return s.refuse<ShakeReply>(fault);
    const ShakeGoldRow* row = tables().gold.find(player.level());
    ShakeReply reply{left(player)};
    std::int64_t sum = 0;
    // Each shake draws its own luck and is listed by itself, while the gold is paid out once as a
    // sum. A level without a row counts as 0 gold.
    for (std::int32_t i = 0; i < ask.count; ++i)
        sum += reply.moneyJbCrit.emplace_back(fall(row ? row->reward_jb : 0)).value;
    player.earn(money::gold, sum);
    s.reply(reply);
}

const EventMark leftToday{moneyTree, property_index::REAND_ZHAOCAI,
                          [](Player&player) -> std::int64_t { return left(player); }},
    firstOfTheDay{moneyTree, property_index::ZHAOCAI_NEW_RP, [](Player&player) -> std::int64_t {
                      // Both must hold: no shake bought today, and diamonds enough for the first
                      // one.
                      return boughtToday(player, Extra::moneyTree) == 0 &&
                             player.money(money::diamonds) >= priceOf(Extra::moneyTree, 1);
                  }};

const Handlers tree{on<MoneyTreeAsk>([](Session& s, const MoneyTreeAsk&) {
                        s.reply(MoneyTreeReply{left(s.player()), most(s.player())});
                    }),
                    on<ShakeAsk>(shake, {property_index::REAND_ZHAOCAI})};

}  // namespace
