/*
 * Takes the stake when a bet is placed, keeps the bet in open and settles all bets on a match at
 * once when its winner is known.
 */
#include "server/guesses.hpp"

#include "message/item_kinds.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"

int Guesses::bet(Player& player, std::int32_t match, Id64 on, std::int64_t gold) {
    if (gold <= 0) return status::wrongAmount;
    if (of(player, match)) return status::usedUp;
    // Paid last, so a second bet on the same match costs nothing.
    if (!player.pay(money::gold, gold)) return status::tooLittleGold;
    open.push_back({match, player.role().roleId, on, gold});
    return 0;
}

const Guess* Guesses::of(Player& player, std::int32_t match) const {
    const auto found = std::ranges::find_if(
        open, [&](const Guess& one) { return one.match == match && one.who == player.role().roleId; });
    return found == open.end() ? nullptr : &*found;
}

std::int64_t Guesses::staked(std::int32_t match, Id64 on) const {
    std::int64_t sum = 0;
    for (const Guess& one : open)
        if (one.match == match && one.on == on) sum += one.gold;
    return sum;
}

void Guesses::pay(GameServer& server, std::int32_t match, Id64 winner, double odds, Letters letters) {
    // Bets leave open before any mail goes out, so settling the match again finds nothing to pay.
    std::vector<Guess> settled;
    std::erase_if(open, [&](const Guess& one) {
        if (one.match == match) settled.push_back(one);
        return one.match == match;
    });
    for (const Guess& one : settled) {
        Player* player = playerOf(server, one.who);
        if (!player) continue;
        // Rounded to the nearest whole, halves upwards: 101 at odds of 1.5 gives 151.5, so 152 is
        // sent.
        const auto won = static_cast<std::int64_t>(std::llround(static_cast<double>(one.gold) * odds));
        if (one.on == winner) sendMail(*player, letters.right, {}, {}, {{item_id::GOLD, won}});
        else sendMail(*player, letters.wrong);
    }
}
