/*
 * Sends what the player does with the bag and tells what came of it. A successful use first shows
 * its gain, worked out from the item table and the amount in the request, and then announces
 * ItemUsed. Bonds and new names go into the caches.
 */
#include "game/proxy/pack_proxy.hpp"

#include "game/base/debug.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "message/card_growth.hpp"
#include "message/status.hpp"

FEATURE(proxy, pack, PackProxy)

namespace {

// The text that says what a prop has restored; none for other props.
const char* gainText(ItemId prop) {
    if (checkMid(prop, PRO_USE_TL)) return "PACK_USEFORTILI";
    if (checkMid(prop, PRO_USE_TM)) return "PACK_USELADV";
    if (checkMid(prop, PRO_USE_ATHELETICS)) return "PACK_USELFORAREAN";
    if (checkMid(prop, PRO_USE_BOSS)) return "CARD_74";
    if (checkMid(prop, PRO_USE_XF)) return "COPY_51";
    return nullptr;
}

void tellGain(const UseItemAsk& use) {
    const ItemRow* item = conf::Item().getItemConf(use.mId);
    // Items without a row and those that are not props end here, so the row can be read freely
    // below.
    if (!item || item->type != pack_type::PRO) return;
    // The gain is the row's exp times the amount: 50 with 3 used shows 150. Widening to 64 bits
    // before multiplying keeps large products from overflowing.
    if (const char* gain = gainText(use.mId)) G_TipsOfstr(uiText(gain, {std::int64_t{item->exp} * use.amount}));
    else if (isToken(use.mId)) G_TipsOfstr(uiText("DOUBLE_DEC22", {std::int64_t{item->args.arg1} * use.amount}));
    else if (item->sp_type > 0)
        showGotItems(
            {.items = {{item->args.arg1, 1}}, .surestr = uiText("PACK_DEC_07"), .onlyOne = true, .hideCount = true});
}

}  // namespace

PackProxy::PackProxy() {
    add(&PackProxy::onUsed, &PackProxy::onUseRefused);
    add(&PackProxy::onDetail, &PackProxy::onDetailRefused);
    add(&PackProxy::onRenamed);
    add(&PackProxy::onBond);
    add<CardBondsReply>();
    // Friends may come together, and a last form has bonds of its own.
    askWith<RoleEntering, PlaceCardReply, HelperReply, EvolveReply>([this] { send(CardBondsAsk{}); });
}

// --- use ---

void PackProxy::reqGetPack(const UseItemAsk& use) {
    // Noted before sending, so the id is already in the player cache when the reply arrives.
    if (isMonthCard(use.mId)) cache::Player().packItemID = use.mId;
    send(use);
}

void PackProxy::onUsed(const UseItemReply&, const UseItemAsk& use) {
    tellGain(use);
    announce(ItemUsed{use.mId, use.amount});
}

void PackProxy::onUseRefused(int status) {
    debugprint("使用失败");
    if (status == status::notHere) G_TipsOfstr(uiText("PACK_DEC3"));
    else G_TipsError(status);
}

// --- cards and names ---

void PackProxy::onDetailRefused(int) { debugprint("103004 请求 503004 没有返回 "); }

void PackProxy::onRenamed(const RenameReply& reply) {
    PlayerCache& player = cache::Player();
    // Any other type renames the guild, whose id is passed back unchanged.
    if (reply.reqType == RenameAsk::player) player.setPlayerName(reply.name);
    else player.setGuild(player.getGuildId(), reply.name);
}

void PackProxy::onBond(const ActivateBondReply& reply) { cache::Pack().setQimiMap(reply.mid, reply.activeMap); }
