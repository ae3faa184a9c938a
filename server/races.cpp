// Races for the highest level and the greatest power: those who lead are praised, and those who led are paid.
#include "message/races.hpp"

#include "message/rules/constants.hpp"
#include "platform/engine.hpp"
#include "server/event_ranks.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/ranking.hpp"
#include "server/title.hpp"

namespace {

// Kept in the world, so the praise of all players adds up in one place. The key names a place and
// not a person: whoever moves up to place 3 finds the count of place 3.
struct Praises {
    std::map<std::int32_t, std::int32_t> given;  // by race * 100 + place
    FIELDS(Praises, given);
};

// Every race other than level gets 1030. leaders and LastRaces::of choose in the same way, so
// event, list and kept standings agree for whatever number is passed.
constexpr std::int32_t eventOf(std::int32_t race) { return race == RaceAsk::level ? 1029 : 1030; }
std::int64_t praisesADay() { return constant("act_level_rank_praise_count").integer(); }

Ranking leaders(GameServer& server, std::int32_t race) {
    constexpr std::int64_t lastDay = 7;
    const Measured& by = measured(race == RaceAsk::level ? "level" : "power");
    Ranking all = newcomers(server, lastDay, by.ofInhabitant, by.ofPlayer);
    // min lets resize only shorten. With 30 racers and a limit of 50 the list stays at 30 instead
    // of gaining 20 blank ones.
    all.resize(std::min(all.size(), static_cast<std::size_t>(constant("act_level_rank_limit_count").integer())));
    return all;
}

// Takes the key apart again: 107 is race 1, place 7. This holds only while places stay below 100,
// since place 100 of race 1 would be 200 and read as race 2.
std::map<std::int32_t, std::int32_t> praisesIn(GameServer& server, std::int32_t race) {
    std::map<std::int32_t, std::int32_t> praises;
    for (const auto& [place, count] : server.world.of<Praises>().given)
        if (place / 100 == race) praises[place % 100] = count;
    return praises;
}

// The standings at the end of each race. settle writes them, and show reads them once no time
// remains.
struct LastRaces {
    std::vector<Racer> level, power;
    FIELDS(LastRaces, level, power);

    std::vector<Racer>& of(std::int32_t race) { return race == RaceAsk::level ? level : power; }
};
std::vector<Racer> racers(const Ranking& leaders) {
    std::vector<Racer> all;
    for (const Ranked& one : leaders) all.push_back({one.name, one.value, one.sex(), one.guild});
    return all;
}

void show(Session& s, const RaceAsk& ask) {
    const std::int32_t event = eventOf(ask.type);
    RaceReply reply{.type = ask.type, .remainTime = secondsLeft(s.player(), event)};
    // While the race runs the list is reckoned afresh for each question. After the end the kept
    // one is shown, so later growth doesn't move anybody; if nothing was kept, the next line falls
    // back to the present leaders.
    if (reply.remainTime == 0) reply.rankList = s.server.world.of<LastRaces>().of(ask.type);
    if (reply.rankList.empty()) reply.rankList = racers(leaders(s.server, ask.type));
    reply.praiseCount = pageOf(s.player(), event).taken[0];
    reply.totalPraiseMap = praisesIn(s.server, ask.type);
    reply.openServerTime = openedAt(s.server);
    s.reply(reply);
}

// Type and place are checked before claim, and the shared count grows only after claim has
// succeeded. So a refused praise leaves no trace in the world.
void praise(Session& s, const PraiseAsk& ask) {
    if (ask.type != RaceAsk::level && ask.type != RaceAsk::power) return s.refuse<PraiseReply>(status::notHere);
    const auto places = static_cast<std::int32_t>(leaders(s.server, ask.type).size());
    if (ask.index < 1 || ask.index > places) return s.refuse<PraiseReply>(status::notHere);
    const ItemEntries thanks = inDiamonds(constant("act_level_rank_praise_get_diamond").integer());
    const std::int32_t event = eventOf(ask.type);
    if (const int fault = claim(s.player(), {event, 0, praisesADay(), thanks})) return s.refuse<PraiseReply>(fault);
    ++s.server.world.of<Praises>().given[ask.type * 100 + ask.index];
    s.reply(PraiseReply{pageOf(s.player(), event).taken[0], praisesIn(s.server, ask.type)});
}

struct Tables {
    Table<RaceAwardRow> awards;
};

// Without only, the race is settled for the whole server and the standings are kept. With it, one
// player is paid by the present leaders, and the kept standings stay as they are.
template <std::int32_t race>
void settle(GameServer& server, const Player* only, std::int64_t) {
    constexpr std::int32_t letter = 100040;
    const Ranking last = leaders(server, race);
    if (!only) server.world.of<LastRaces>().of(race) = racers(last);
    for (const Ranked& one : last) {
        const std::int32_t place = placeIn(last, one.who);
        const auto* award = engine().files().kept<Tables>().awards.find(RaceAwardRow::idOf(race, place));
        Player* racer = playerOf(server, one.who);
        // Passed over are racers with no player behind them, places that have no award row and,
        // when only is set, everybody else.
        if (!racer || !award || (only && racer != only)) continue;
        sendMail(*racer, letter, {{"rank", toText(place)}}, {}, award->awardList);
        if (award->titleId) awardTitle(*racer, award->titleId);
    }
}
const EventEnd levelEnds{eventOf(RaceAsk::level), settle<RaceAsk::level>},
    powerEnds{eventOf(RaceAsk::power), settle<RaceAsk::power>};

// The race is a template argument so that each mark below can be given a function that takes
// nothing but the player.
template <std::int32_t race>
std::int64_t canPraise(Player& player) {
    return pageOf(player, eventOf(race)).taken[0] < praisesADay();
}
const EventMark levelMark{eventOf(RaceAsk::level), property_index::RANK_LEVEL, canPraise<RaceAsk::level>},
    powerMark{eventOf(RaceAsk::power), property_index::RANK_POWER, canPraise<RaceAsk::power>};

// Clearing slot 0 makes praisesADay a limit for the day rather than for the whole event. The page
// is touched only while the event runs for this player.
const NewDays praisesAgain{[](Player& player) {
    for (const std::int32_t event : {eventOf(RaceAsk::level), eventOf(RaceAsk::power)})
        if (runOf(player, event)) pageOf(player, event).taken[0] = 0;
}};

const Handlers races{on<RaceAsk>(show),
                     on<PraiseAsk>(praise, {property_index::RANK_LEVEL, property_index::RANK_POWER})};
const OpensWithLevel later{eventOf(RaceAsk::level), {RaceAsk::id, PraiseAsk::id}};  // both of them

}  // namespace
