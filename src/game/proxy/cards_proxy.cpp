/*
 * Handles the replies about growing and placing cards. Refusals of levelling, evolving, giving
 * back and placing share one handler, which has its own texts for some of them. Successes mostly
 * just move the guide on, and replies added without a handler change nothing here.
 */
#include "game/proxy/cards_proxy.hpp"

#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/guide_mgr.hpp"
#include "message/status.hpp"

FEATURE(proxy, card, CardProxy)

namespace {

// What a refusal means here, in place of what it means elsewhere.
const std::map<int, const char*> refusals{{card_status::topLevel, "CARD_HERO_MAX"},
                                          {card_status::tooFewItems, "NO_ENOUGH_ITEM"},
                                          {card_status::tooFewCards, "NO_ENOUGH_COLOR"},
                                          {card_status::tooFewDiamonds, "NO_ENOUGH_ZS"},
                                          {card_status::slotNotFree, "STONE_INFO_ERROR_3"}};

}  // namespace

CardProxy::CardProxy() {
    add(&CardProxy::onLevelled, &CardProxy::onRefused);
    add(&CardProxy::onEvolved, &CardProxy::onRefused);
    add(&CardProxy::onBack, &CardProxy::onRefused);
    add(&CardProxy::onCopiesBack, &CardProxy::onRefused);
    add(&CardProxy::onPlaced, &CardProxy::onRefused);
    add(&CardProxy::onHelper);
    add(&CardProxy::onSkill);
    add(&CardProxy::onComposed);
    add<FighterReply>();
    add<FighterAcrossReply>();
    add<TakeInReply>();
    add<CopiesReply>();
}

// Looks the status up among the texts above; one that is not listed gets the general message.
void CardProxy::onRefused(int status) {
    const auto text = refusals.find(status);
    if (text == refusals.end()) G_TipsError(status);
    else G_TipsOfstr(uiText(text->second));
}

// --- growth ---

void CardProxy::reqJINHUA(std::int32_t card, std::vector<std::int32_t> given) {
    // An evolution that uses up no cards is still sent with a list of one 0, never with an empty
    // one.
    if (given.empty()) given.push_back(0);
    request(EvolveAsk{card, std::move(given)});
}

void CardProxy::onLevelled(const LevelUpReply&) { mgr::Guide().continueGuide__("cardproxy3"); }

void CardProxy::onEvolved(const EvolveReply&) { mgr::Guide().continueGuide__("cardproxy2"); }

void CardProxy::onSkill(const RaiseSkillReply&) { mgr::Guide().continueGuide__("cardproxy1"); }

void CardProxy::onComposed(const ComposeReply& reply) { showGotItems({.items = {{reply.tarMid, 1}}}); }

// --- the line-up ---

void CardProxy::reqBattle(const PlaceCardAsk& ask) {
    // Only entering a slot or replacing a card has a target slot. For other operations -1 clears
    // what an earlier one left, so the line-up does not show a stale place.
    const bool toSlot = ask.opType == PlaceCardAsk::enterSlot || ask.opType == PlaceCardAsk::replace;
    // Noted before the request goes out, so that it is there when the changes arrive.
    setToindx(toSlot ? ask.toIndex : -1);
    request(ask);
}

// The reply is not read; the bag slot comes from the question.
void CardProxy::onHelper(const HelperReply&, const HelperAsk& asked) { announce(HelperPlaced{asked.packIndex}); }
