/*
 * Keeps the cached runes in step after they are changed or fed. A change brings the items
 * themselves, while feeding brings only the new level and experience, which are put into a copy of
 * the worn rune.
 */
#include "game/proxy/runes_proxy.hpp"

#include "game/cache/runes_cache.hpp"
#include "game/common/tips.hpp"
#include "message/status.hpp"

FEATURE(proxy, Rune, RuneProxy)

RuneProxy::RuneProxy() {
    add(&RuneProxy::ChangeCallBack, &RuneProxy::onChangeRefused);
    add(&RuneProxy::lvCallBack, &RuneProxy::onLevelRefused);
}

void RuneProxy::ChangeCallBack(const WearRuneReply& reply) {
    for (const RuneChanges& change : reply.changeInfos)
        for (const auto& rune : change.itemBaseInfo) {
            const ItemBand band = itemBand(rune->index);
            // The changes may hold items of other bands, which are left out here.
            if (band == ItemBand::runes || band == ItemBand::wornRunes) cache::Rune().change(rune);
        }
}

void RuneProxy::onChangeRefused(int status) {
    if (status == rune_status::sameKind) G_TipsOfstr(uiText("DEC_NEW_34"));
    else if (status == rune_status::notForWearing) G_TipsOfstr(uiText("DEC_NEW_46"));
    else G_TipsError(status);
}

// What it has devoured goes by itself.
void RuneProxy::lvCallBack(const FeedRuneReply& reply, const FeedRuneAsk& asked) {
    const PackSlots& worn = cache::Rune().getUseinfo();
    // The first item of the ask is taken as the rune that was fed. With an empty ask, or a rune no
    // longer worn, nothing is changed.
    const auto rune = asked.items.empty() ? worn.end() : worn.find(asked.items.front());
    if (rune == worn.end()) return;
    // Copied, so that the item others may still hold stays as it was until change() brings in the
    // new one.
    const auto grown = std::make_shared<PackItem>(*rune->second);
    grown->propertys[item_property::RUNE_LEVEL] = reply.lev;
    grown->propertys[item_property::RUNE_EXP] = reply.extExp;
    cache::Rune().change(grown);
}

void RuneProxy::onLevelRefused(int status) {
    if (status == status::tooLittleGold) G_TipsOfstr(uiText("NO_ENOUGH_JB"));
    else G_TipsError(status);
}
