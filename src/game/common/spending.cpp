/*
 * Compares prices with the money held and, where it falls short, answers by currency: with a
 * toast, a question or a dialog that refills attempts. buyStamina and buyArenaAttempts offer a
 * refill only below the maximum. Extra attempts are priced by how many were bought today and
 * limited by the VIP level; the purchase itself is left to the caller's callback.
 */
#include "game/common/spending.hpp"

#include "game/base/client.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/recharge_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/arena.hpp"
#include "game/screens/shared.hpp"
#include "game/screens/tips.hpp"

bool G_BuyAnything(std::int32_t moneyType, std::int64_t price, std::int64_t count) {
    const std::int64_t held = cache::Fortune().getMoneyByType(moneyType), total = price * count;
    // A count of 0 makes the total 0, which anybody could pay. The price of one piece is then
    // tested instead: with 50 held, price 80 and count 0, the player reads about the money, not
    // about the count.
    if (held < total || (total == 0 && held < price)) {
        G_TipsForNoEnough(moneyType);
        return false;
    }
    // One piece could be paid for, but none was asked for: the message differs, and the result is
    // still false.
    if (total == 0) G_TipsOfstr(uiText("NO_ENOUGH_COUT"));
    return total != 0;
}

bool G_BuyAll(const std::vector<Cost>& prices, std::int64_t count) {
    // No further price is tested after one has failed, so the player gets a single message.
    return std::ranges::all_of(prices,
                               [&](const Cost& price) { return G_BuyAnything(price.type, price.amount, count); });
}

void G_TipsForNoEnough(std::int32_t moneyType) {
    switch (moneyType) {
        case money::gold: return G_TipsOfstr(uiText("NO_ENOUGH_JB"));
        case money::badges: return G_TipsOfstr(uiText("NO_ENOUGH_HZ"));
        // G_TipsOfstr recognises this text and asks whether to go to the tasks instead of showing
        // a toast.
        case money::activity: return G_TipsOfstr(uiText("NO_ENOUGH_HY"));
        case money::arenaAttempts: return G_Buy_byinex(Attempts::arena);
        case money::diamonds:
            return showTips({.richtext = uiText("NO_ENOUGH_ZS"), .sure = G_GoReCharge, .cancels = true});
        case money::guildPoints: return G_TipsOfstr(uiText("GUILD_DEC39"));
        default: return G_TipsOfstr(uiText("NO_ENOUGH_ITEM"));
    }
}

void G_GoBuyTili() { G_Buy_byinex(Attempts::stamina); }

void buyStamina() {
    const PlayerCache& player = cache::Player();
    if (player.getProperty(property_index::TILI) < player.getProperty(property_index::MAX_TILI)) G_GoBuyTili();
    else G_TipsOfstr(uiText("ROLE_TILI_MAX"));
}

void buyArenaAttempts() {
    using namespace property_index;
    // The level gate comes first: while the arena is closed, no refill is offered.
    if (closedUntil(cache::Player().opensAtLevel(view::ATHLETICS.key))) return;
    if (cache::Player().getProperty(ATHLETICS_COUT) < cache::Player().getProperty(ATHLETICS_MAX))
        G_TipsForNoEnough(money::arenaAttempts);
    else G_TipsOfstr(uiText("ROLE_JJC_MAX"));
}

void buyGold() {
    // The player is already at the place this leads to, so only a voice is played.
    if (mgr::ViewMgr().get(view::ACTIVITY)) mgr::Sound().playViewZhaocaiShuohua();
    else goTo(view::ACTIVITY);
}

void offerAttempt(Extra extra, std::int64_t boughtToday, std::function<void()> buy, std::int64_t amount,
                  std::string_view higherVip, std::optional<std::int64_t> allowed) {
    // A limit from the server replaces the one of the VIP level. With 2 bought and 3 allowed,
    // purchase 3 is offered at its own price; with 3 bought, purchase 4 is refused.
    const std::int64_t most = allowed.value_or(mostOf(extra, cache::Player().getVip())), purchase = boughtToday + 1;
    if (purchase > most) {
        // If even the highest VIP level allows no more than this, recharging would not help, and a
        // toast says so. Otherwise the player is asked to recharge.
        const bool isHighest = most >= mostOf(extra, conf::Recharge().getVipcount());
        return isHighest ? G_TipsOfstr(uiText("CARD_103")) : askRecharge(uiText(higherVip));
    }
    mgr::ViewMgr().showView(view::ATHLETICS_ALERT, AttemptForSale{.price = priceOf(extra, purchase),
                                                                  .amount = amount,
                                                                  .purchase = purchase,
                                                                  .most = most,
                                                                  .buy = std::move(buy)});
}

void G_Buy_byinex(Attempts kind) { mgr::ViewMgr().showView(view::BUY_FUNCK_VIEW, kind); }

void G_Buy_BOSS() { mgr::ViewMgr().showView(view::BUY_TIMES, BuyTimes{}); }
