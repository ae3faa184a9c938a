// Partners come closer: what two games bring each day, and what one hands over to another.
#include "message/partners.hpp"

#include "message/rules/growth_tables.hpp"
#include "message/rules/partners.hpp"
#include "server/bonds.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/growth.hpp"

namespace {

enum Refusal : int { tooLittleActivity = 20010009, atTop = 21900003 };

// --- the two games ---

std::int32_t someQuestion() { return static_cast<std::int32_t>(chance(partnerTables().questions.size())) + 1; }

// A subjectId of 0 means that no question is open yet. someQuestion counts from 1, so a drawn
// question cannot be mistaken for that, and the first look at the games draws one.
FeelingReply& gamesOf(Player& player) {
    auto& games = player.state<FeelingReply>();
    if (!games.subjectId) games.subjectId = someQuestion();
    return games;
}

Feeling feelingOf(Player& player, ItemId card) {
    const CardBonds& bonds = bondsOf(player, card);
    return {bonds.feelLev, bonds.feelExtExp};
}
void keep(Player& player, ItemId card, Feeling feeling) {
    CardBonds& bonds = bondsOf(player, card);
    bonds.feelLev = feeling.level;
    bonds.feelExtExp = static_cast<std::int32_t>(feeling.exp);
}

// Gives 0 when the card can still come closer. The row is tested first because isPartner needs
// one, and owned is asked rather than the pack.
int partnerFault(Session& s, ItemId card) {
    const ItemRow* row = s.server.items.find(card);
    const auto& owned = s.player().state<Pack>().owned;
    if (!row || !isPartner(*row) || !std::ranges::count(owned, card)) return status::notUsable;
    return feelingOf(s.player(), card).level < topFeeling(card) ? 0 : atTop;
}

// A guess is settled by the draw alone. The question is looked up without a test: play has already
// matched subjectId with the one drawn from 1 to the number of questions, so the table needs those
// ids without gaps.
bool isWon(const PartnerRoundAsk& ask) {
    if (ask.upType == PartnerRoundAsk::guess) return chance(2) == 0;
    return partnerTables().questions.find(ask.subjectId)->answer == ask.answerId;
}

// freeSign holds a bit for a game whose free round is gone. A later round costs activity, and when
// that is lacking the sign stays as it was.
int payRound(Player& player, std::int32_t game) {
    std::int32_t& spent = gamesOf(player).freeSign;
    if (isSpent(spent, game) && !player.pay(money::activity, partnerGame(game).price)) return tooLittleActivity;
    spent |= game;
    return 0;
}

void play(Session& s, const PartnerRoundAsk& ask) {
    Player& player = s.player();
    const bool asks = ask.upType == PartnerRoundAsk::quiz;
    if ((!asks && ask.upType != PartnerRoundAsk::guess) || (asks && ask.subjectId != gamesOf(player).subjectId) ||
        player.held(ask.mid) == 0)
        return s.refuse<PartnerRoundReply>(status::notUsable);
    if (const int fault = partnerFault(s, ask.mid)) return s.refuse<PartnerRoundReply>(fault);
    // Paying comes after the other checks, so a refused round costs nothing.
    if (const int fault = payRound(player, ask.upType)) return s.refuse<PartnerRoundReply>(fault);

    const bool won = isWon(ask);
    const PartnerGame game = partnerGame(ask.upType);
    const Feeling now = raised(ask.mid, feelingOf(player, ask.mid), game.gain + (won ? game.bonus : 0));
    keep(player, ask.mid, now);
    // Right or wrong, an answered question is replaced, and the reply brings the next one. A guess
    // leaves the open question alone.
    if (asks) gamesOf(player).subjectId = someQuestion();
    reckon(player);
    happened(player, Deed::partnerRaised);
    s.reply(PartnerRoundReply{ask.mid, now.level, now.exp, ask.upType, won, gamesOf(player).subjectId});
}

// --- handing over ---

void handOver(Session& s, const HandOverAsk& ask) {
    Player& player = s.player();
    // A copy, so price and amount still rest on the old feeling after the record is emptied below.
    const Feeling source = feelingOf(player, ask.srcMid);
    if (ask.srcMid == ask.tarMid || gathered(ask.srcMid, source) == 0)
        return s.refuse<HandOverReply>(status::notUsable);
    if (const int fault = partnerFault(s, ask.tarMid)) return s.refuse<HandOverReply>(fault);
    if (!player.pay(money::gold, handOverPrice(ask.srcMid, source)))
        return s.refuse<HandOverReply>(status::tooLittleGold);
    const Feeling target = raised(ask.tarMid, feelingOf(player, ask.tarMid), gathered(ask.srcMid, source));
    keep(player, ask.srcMid, {});
    keep(player, ask.tarMid, target);
    reckon(player);
    s.reply(HandOverReply{.srcMid = ask.srcMid, .tarMid = ask.tarMid, .tarLev = target.level, .tarExp = target.exp});
}

// --- what cards have of it ---

const Growth closeness{[](Player& player, const PackItem& card, PropertyMap& values) {
    if (card.property(item_property::TEAM_SLOT) <= 0) return;
    PropertyMap gift = worthOfFeeling(card.mId, feelingOf(player, card.mId).level);
    // First strike counts as initiative. Taking it out of the gift keeps the loop from adding it
    // again under its own id: 10 of it and 5 initiative give 15 initiative.
    if (auto first = gift.extract(property_index::FIRST_STRIKE)) values[property_index::INITIATIVE] += first.mapped();
    for (const auto& [id, value] : gift) values[id] += value;
}};

// The open question stays overnight; only the free rounds return.
const NewDays freeRounds{[](Player& player) { gamesOf(player).freeSign = 0; }};

// He has spent some evenings with everybody.
const SeasonedPlayers oldPartners{[](Player& player) {
    player.earn(money::activity, 500);
    // Levels run from 8 to 36 in steps of 4: an id that leaves 3 when divided by 8 gets 8 + 3 * 4
    // = 20.
    for (const ItemRow& card : growthTables().items)
        if (isPartner(card)) keep(player, card.id, {8 + card.id % 8 * 4, 5});
    reckon(player);
}};

const OpensWithLevel later{"card.CardFriendfeel", {1295}};
const Handlers partners{
    on<FeelingAsk>([](Session& s, const FeelingAsk&) { s.reply(gamesOf(s.player())); }),
    on<PartnerRoundAsk>(play),
    on<HandOverAsk>(handOver),
};

}  // namespace
