/*
 * Sends draws and purchases of the tavern and hands on what they bring. A draw passes through
 * sendMessage, where canPay may stop it; its reply is cached, then announced as cards. The way of
 * the latest draw is remembered, so that another one can be asked for without naming it.
 */
#include "game/proxy/tavern_proxy.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/tavern_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/got_items.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "message/item_kinds.hpp"
#include "message/login.hpp"
#include "message/rules/tavern.hpp"

FEATURE(proxy, lucky, LuckyProxy)

BADGE(lottery, []() -> std::int64_t { return cache::Lucky().getLuckyDrawRedNum() ? -1 : 0; })

LuckyProxy::LuckyProxy() {
    add(&LuckyProxy::keepDataInfo);
    add(&LuckyProxy::ReturnShop);
    add<LuckyCountReply>();
    // Sent directly and not by sendMessage, as a look at the state needs no payment.
    askWith<RoleEntering, DayChanged>([this] { send(DrawAsk{DrawAsk::state}); });
    // Repeats the last way without the free flag, so a draw that followed a free one has to be
    // paid for.
    hear<DrawAgainWanted>([this](const auto&) { sendMessage(last_); });
    hear<DrawsChanged>([](const auto&) { announce(BadgesChanged{}); });
}

// --- guests ---

bool LuckyProxy::canPay(DrawAsk::Way way, bool free) {
    // Not a silent test: a missing ticket brings a tip, and the diamond ways go through
    // G_BuyAnything.
    const TavernRules& rules = tavernRules();
    const auto hasTicket = [&] {
        if (cache::Pack().getItemAmountByMid(pack_type::PRO, rules.ticket) > 0) return true;
        G_TipsOfstr(uiText("NO_ENOUGH_ITEM"));
        return false;
    };
    // Only the single draws heed `free`. With free set, `diamonds` passes without G_BuyAnything,
    // while `tenDiamonds` still goes through it with priceOfTen. For `tickets` one ticket in the
    // bag is enough.
    switch (way) {
        case DrawAsk::ticket: return free || hasTicket();
        case DrawAsk::tickets: return hasTicket();
        case DrawAsk::diamonds: return free || G_BuyAnything(money::diamonds, rules.price);
        case DrawAsk::tenDiamonds: return G_BuyAnything(money::diamonds, rules.priceOfTen);
        default: return true;
    }
}

void LuckyProxy::sendMessage(DrawAsk::Way way, bool free) {
    // A look at the state must not replace the way to repeat. The way is kept before payment is
    // checked, so a draw that failed for lack of tickets is remembered too.
    if (way != DrawAsk::state) last_ = way;
    if (canPay(way, free)) request(DrawAsk{way});
}

void LuckyProxy::keepDataInfo(const DrawReply& reply, const DrawAsk& asked) {
    cache::Lucky().setDatainfo(reply);
    // A state reply brings no cards, so it ends before the sound and the announcement.
    if (asked.ctype == DrawAsk::state) {
        if (freeDiamondDraws(reply) == 0) mgr::Guide().wasDone("luckyproxy");
        return;
    }
    mgr::Sound().playChoujiang();
    announce(CardsDrawn{reply.items, asked.ctype});
    mgr::Guide().continueGuide__("luckyproxy");
}

// --- the bar ---

void LuckyProxy::ReturnShop(const LuckyShopReply& shop, const LuckyShopAsk& asked) {
    // A purchase whose index is not above zero passes without a tip.
    if (asked.type == LuckyShopAsk::purchase && shop.index > 0) G_TipsOfstr(uiText("BUY_SUCCESS"));
}
