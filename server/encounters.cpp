// Encounters on an adventure: a boss, a merchant, a partner who practises, and an old man who asks questions.
#include "server/encounters.hpp"

#include "message/adventure.hpp"
#include "message/rules/adventure.hpp"
#include "server/bag.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/offers.hpp"

namespace {

// met only grows and gives the next encounter its id, so a forgotten id isn't used again; steps is
// walkOn's count and goes back to 0 when it lets somebody appear.
struct Encounters {
    std::vector<Encounter> open;  // the oldest first
    std::int32_t met{};           // ever
    std::int32_t steps{};         // since the last one
    FIELDS(Encounters, open, met, steps);
};

const std::vector<std::int32_t>& setting(std::string_view name) { return adventureTables().settings.find(name)->value; }

// A practice that has begun waits for whoever began it.
bool isOver(const Encounter& one) { return one.useStopTime == 0 && one.invalidTime <= GameServer::now(); }

// Time alone removes nobody: what has run out is swept out here, before the list is read. Sweeping
// moves elements, so a pointer from an earlier find may not be used after another call.
std::vector<Encounter>& openTo(Player& player) {
    auto& open = player.state<Encounters>().open;
    std::erase_if(open, isOver);
    return open;
}

// The kind has to fit as well as the id, so a merchant's id can't answer a quiz. The pointer leads
// into the vector and holds until something is added or erased.
Encounter* find(Player& player, std::int32_t id, std::int32_t kind) {
    auto& open = openTo(player);
    const auto found = std::ranges::find(open, id, &Encounter::advenId);
    return found == open.end() || found->advenType != kind ? nullptr : &*found;
}
void forget(Player& player, std::int32_t id) {
    std::erase_if(player.state<Encounters>().open, [&](const Encounter& one) { return one.advenId == id; });
}

// The client counts, too.
const Updates counted{
    [](Player& player) { player.state<Properties>().byId[property_index::QIYU_RED] = std::ssize(openTo(player)); }};

template <class Row>
std::int32_t oneOf(const Table<Row>& rows) {
    return someOf(rows, 1, &Row::gailv).front()->id;
}

// Ids begin at 1, for met is raised before it is read. The kind needs a row in the kinds table,
// which says how long the encounter is valid.
void meet(Player& player, std::int32_t kind) {
    const AdventureTables& tables = adventureTables();
    auto& own = player.state<Encounters>();
    Encounter one{.advenId = ++own.met, .advenType = kind};
    one.invalidTime = GameServer::now() + tables.kinds.find(kind)->valid_time;
    switch (kind) {
        case encounter::boss: one.bossId = oneOf(tables.bosses); break;
        case encounter::merchant: one.shopId = oneOf(tables.merchants); break;
        case encounter::practice: one.practiceId = oneOf(tables.practices); break;
        case encounter::quiz: one.subjectId = oneOf(tables.quizzes); break;
    }
    own.open.push_back(one);
    player.push(EncounterPush{one});
}

const SeasonedPlayers known{[](Player& player) {
    for (const EncounterKindRow& kind : adventureTables().kinds) meet(player, kind.id);
}};
const Commands commands{
    {"meet", "KIND: 1 a boss, 2 a merchant, 3 a practice, 4 a quiz", [](Session& s, std::istream& words) {
         std::int32_t kind = 0;
         if (words >> kind && adventureTables().kinds.find(kind)) meet(s.player(), kind);
     }}};

void list(Session& s, const EncounterListAsk&) {
    const auto& open = openTo(s.player());
    // Nobody there is a refusal, not an empty reply. Otherwise the newest goes first, the reverse
    // of how they are kept.
    if (open.empty()) return s.refuse<EncounterListReply>(status::notHere);
    s.reply(EncounterListReply{{open.rbegin(), open.rend()}});
}

// --- each kind ---

void answer(Session& s, const QuizAnswerAsk& ask) {
    Player& player = s.player();
    const Encounter* quiz = find(player, ask.advenId, encounter::quiz);
    const QuizRow* question = quiz ? adventureTables().quizzes.find(quiz->subjectId) : nullptr;
    if (!question) return s.refuse<QuizAnswerReply>(status::notHere);
    // A wrong answer ends the quiz too, with fail_awards. The reference leads into the table, not
    // into the encounter, so it holds after forget.
    const ItemEntries& items = ask.answerId == question->answer ? question->awards : question->fail_awards;
    // Checked before the quiz is forgotten: with a full bag he keeps it and can answer again.
    if (!hasRoom(player, items)) return s.refuse<QuizAnswerReply>(status::bagFull);
    forget(player, ask.advenId);
    player.give(items);
    s.reply(QuizAnswerReply{items});
}

void practise(Session& s, const PracticeStartAsk& ask) {
    Encounter* practice = find(s.player(), ask.advenId, encounter::practice);
    if (!practice) return s.refuse<PracticeStartReply>(status::notHere);
    // Only the first request sets the time. With a use_time of 600, a start at 1000 gives 1600,
    // and asking again at 1200 still answers 1600. Once it is set, isOver no longer drops the
    // practice, however late he comes.
    if (practice->useStopTime == 0)
        practice->useStopTime = GameServer::now() + adventureTables().kinds.find(encounter::practice)->use_time;
    s.reply(PracticeStartReply{practice->useStopTime});
}

void collect(Session& s, const PracticeCollectAsk& ask) {
    Player& player = s.player();
    const Encounter* practice = find(player, ask.advenId, encounter::practice);
    if (!practice) return s.refuse<PracticeCollectReply>(status::notHere);
    // Not begun and not finished get the same answer; at the very second of useStopTime it can be
    // fetched.
    if (practice->useStopTime == 0 || practice->useStopTime > GameServer::now())
        return s.refuse<PracticeCollectReply>(status::notYet);
    const ItemEntries& awards = adventureTables().practices.find(practice->practiceId)->awards;
    if (!hasRoom(player, awards)) return s.refuse<PracticeCollectReply>(status::bagFull);
    player.give(awards);
    forget(player, ask.advenId);
    s.reply(PracticeCollectReply{});
}

void trade(Session& s, const MerchantAsk& ask) {
    Player& player = s.player();
    const Encounter* merchant = find(player, ask.advenId, encounter::merchant);
    if (!merchant) return s.refuse<MerchantReply>(status::notHere);
    // With another type the merchant is sent away without a purchase.
    if (ask.type == MerchantAsk::buy) {
        const MerchantRow& offer = *adventureTables().merchants.find(merchant->shopId);
        // This starts at 0 with each request, so the limit of 1 knows of no earlier purchase; it
        // is forgetting the merchant that makes it the only one. If the sale fails, he stays.
        std::int32_t bought = 0;
        const int fault =
            sell(player,
                 {.item = offer.mid, .amount = offer.amount, .limit = 1, .costs = {{offer.money_type, offer.discount}}},
                 1, bought);
        if (fault) return s.refuse<MerchantReply>(fault);
    }
    forget(player, ask.advenId);
    s.reply(MerchantReply{});
}

// The fixed awards and one lucky one. The weights stand in the order of gailv_awards, so the index
// drawn fits both: with 70 and 30, index 1 is the second prize. The awards are copied because the
// table's row must stay as it is.
ItemEntries prizeOf(const EncounterBossRow& boss) {
    std::vector<std::int32_t> weights;
    for (const EncounterBossRow::Lucky& lucky : boss.gailv_awards) weights.push_back(lucky.weight);
    const EncounterBossRow::Lucky& lucky = boss.gailv_awards[chance(weights)];
    ItemEntries items = boss.awards;
    items.push_back({lucky.id, lucky.amount});
    return items;
}

// He can be fought once, however it ends.
void fight(Session& s, const EncounterFightAsk& ask) {
    Player& player = s.player();
    const Encounter* met = find(player, ask.advenId, encounter::boss);
    if (!met) return s.refuse<EncounterFightReply>(status::notHere);
    // The prize isn't known yet, so this asks for room in general, and before the boss is
    // forgotten: a refusal doesn't cost him the fight.
    if (!hasRoom(player)) return s.refuse<EncounterFightReply>(status::bagFull);
    const EncounterBossRow& boss = *adventureTables().bosses.find(met->bossId);
    // From here on met may not be used; boss is a row of the table and stays.
    forget(player, ask.advenId);
    // A stage made up for this one fight, because opponentsAt takes a stage. At level 40 with
    // harder at 5, match_level is 45.
    StageRow ground;
    ground.match_level = player.level() + boss.harder;
    ground.army = boss.basic_army;
    ground.boss_id = {boss.leader()};
    EncounterFightReply reply;
    reply.fightReport =
        s.server.fights.resolve(s.server.fights.lineUpOf(player), opponentsAt(s.server, ground), dice()());
    if (reply.fightReport.start > 0) reply.itemList = prizeOf(boss);
    player.give(reply.itemList);
    s.reply(reply);
}

const OpensWithLevel later{"adventure.AdventureView", {1300, EncounterFightAsk::id}};
const Handlers encounters{
    on<EncounterListAsk>(list),      on<QuizAnswerAsk>(answer), on<PracticeStartAsk>(practise),
    on<PracticeCollectAsk>(collect), on<MerchantAsk>(trade),    on<EncounterFightAsk>(fight),
};

}  // namespace

// Not at once after the last one; sooner or later for certain.
void walkOn(Player& player) {
    // rate[0] is the first step on which somebody can come, rate[1] the one on which somebody
    // surely does, rate[2] the chance in 10'000 between them. With 5, 20 and 1500, steps 1 to 4
    // are empty, 5 to 19 have 15 percent each, and step 20 is certain.
    const auto& rate = setting("refresh_qy_rate");
    std::int32_t& steps = player.state<Encounters>().steps;
    ++steps;
    const bool isLucky = static_cast<std::int32_t>(chance(10'000)) < rate[2];
    if (steps < rate[0] || (steps < rate[1] && !isLucky)) return;
    steps = 0;
    // The setting holds weights in the order of the kinds, and the index drawn counts from 0:
    // index 2 becomes kind 3, a practice.
    meet(player, 1 + static_cast<std::int32_t>(chance(setting("refresh_every_rate"))));
}
