// The practice islands. Nothing happens there by the clock: what somebody has found by now follows from when he came.
#include "message/islands.hpp"

#include "message/item_kinds.hpp"
#include "message/lines.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/islands.hpp"
#include "message/texts.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/chance.hpp"
#include "server/deeds.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/offers.hpp"
#include "server/people.hpp"
#include "server/tower.hpp"

namespace {

// One who answers on the spot has `at` equal to `heard`: rescue() and settle() write it that way,
// while callFriends() puts the time for rowing between the two.
struct Call {                    // for help
    std::int64_t at{}, heard{};  // when it went out, and when somebody comes
    Id64 helper;
    FIELDS(Call, at, heard, helper);
};
// Nothing of what came of a practice is kept here; Telling works out finds, riots and thanks anew
// from these fields. `row` has to be in the practices table, as endOf() relies on it. `figure` is
// taken at the start, so a card that grows meanwhile keeps the figure it came with.
struct Practice {
    std::int32_t island{}, row{};
    ItemId card{};
    std::int32_t figure{};
    std::int64_t began{};
    std::vector<Call> calls;
    std::int64_t skipped{};  // seconds, for diamonds: it seems to have begun earlier by so many
    FIELDS(Practice, island, row, card, figure, began, calls, skipped);
};
// This stays with the rescuer, because an inhabitant is built anew for a visit and forgets what
// was done for him. settle() turns these back into calls.
struct Rescue {  // of an inhabitant, by a player
    Id64 who;
    std::int32_t island{};
    std::int64_t at{};
    FIELDS(Rescue, who, island, at);
};
// `open` starts at one and grows with each guard beaten, whatever the level; openTo() brings the
// level in. `past` still counts in riotsUntil(), so dropping an entry too early would change the
// riots of practices that are running.
struct Islands {
    std::int32_t open{1};
    std::vector<Practice> practices;
    std::vector<Practice> past;   // whose riots kept others from making trouble, too
    std::vector<Rescue> rescues;  // lately
    std::int32_t helped{};        // today
    FIELDS(Islands, open, practices, past, rescues, helped);
};
constexpr std::int32_t rescuesADay = 5;
const NewDays rested{[](Player& player) {
    // An inhabitant's turn lasts 12 hours, so a rescue more than a day old belongs to a turn that
    // is over and settle() has no more use for it.
    std::erase_if(player.state<Islands>().rescues,
                  [](const Rescue& rescue) { return rescue.at < GameServer::now() - aDay; });
    player.state<Islands>().helped = 0;
}};

// So many islands are open to him: none, before his level opens them.
std::int32_t openTo(Player& player) {
    return player.level() < openingLevel("dig.DigMainFrame") ? 0 : player.state<Islands>().open;
}

// The pointer leads into the vector: once a practice is added or removed, it must be looked up
// again.
Practice* practiceOn(Player& player, std::int32_t island) {
    auto& all = player.state<Islands>().practices;
    const auto found = std::ranges::find(all, island, &Practice::island);
    return found == all.end() ? nullptr : &*found;
}

// --- what happens meanwhile ---

// Whoever comes too late for that has at least been loud.
bool isRescued(Id64 owner, std::int64_t at) {
    // The draw hangs on the owner and the second alone, so rescue() and Telling::save() reach the
    // same result without anybody storing it. It is out of 100'000: a help_rate of 60'000 would
    // let six in ten succeed.
    return static_cast<std::int64_t>(fated(100'000, {owner.low, at})) < islandSetting("help_rate");
}

std::int64_t endOf(const Practice& practice) {
    return practice.began + islandTables().practices.find(practice.row)->seconds();
}

// What fate has for a practice at this time.
std::size_t lot(Player& player, const Practice& practice, std::size_t count, std::int64_t at, std::int64_t of) {
    // Haste is taken back out of both times, so it changes no lot: a start moved from 1000 to 399
    // by 601 skipped seconds still goes in as 1000. `of` tells the draws of one moment apart: 0
    // for the find, 1 for whether there is a riot, 2 for its kind, and the event type for the
    // wording.
    return fated(count, {player.role().roleId.low, practice.island, practice.began + practice.skipped,
                         at + practice.skipped, of});
}

struct Riot {
    std::int32_t island{}, kind{};
    std::int64_t at{}, over{};
    Id64 helper;  // none: nobody came before the end
};

// Whoever sits there stays until a friend has heard of it. They don't come to all islands at once.
Riot riotAt(Player& player, const Practice& practice, std::int64_t at) {
    // The kind is 1 or 2, which leaves 0 to mean in Story that nobody makes trouble. Until a call
    // shortens it, the riot lasts as long as the practice.
    Riot riot{practice.island, static_cast<std::int32_t>(1 + lot(player, practice, 2, at, 2)), at, endOf(practice)};
    // A call from before the riot was for an earlier one. Of the others, the one heard first
    // counts: with calls heard at 500 and 420 and an end at 900, the riot is over at 420. Help
    // that would come at the end or after it changes nothing.
    for (const Call& call : practice.calls)
        if (call.at >= at && call.heard < riot.over) {
            riot.over = call.heard;
            riot.helper = call.helper;
        }
    return riot;
}
// The limits are shared by all islands, so their riots have to be reckoned together, even when one
// story is wanted. Each is decided from those before it, so a later `now` adds riots and leaves
// the earlier ones as they were.
std::vector<Riot> riotsUntil(Player& player, std::int64_t now) {
    const auto& islands = player.state<Islands>();
    const std::int64_t pause = islandSetting("riot_diff");
    std::vector<std::pair<std::int64_t, const Practice*>> chances;
    // There is a chance after each full pause, but none at the end itself: a pause of 3600 and a
    // practice of 14400 seconds give 3600, 7200 and 10800. The loop gets on only if riot_diff is
    // above 0.
    for (const auto* all : {&islands.past, &islands.practices})
        for (const Practice& practice : *all)
            for (std::int64_t at = practice.began + pause; at < std::min(now, endOf(practice)); at += pause)
                if (static_cast<std::int64_t>(lot(player, practice, 100, at, 1)) < islandSetting("riot_rate"))
                    chances.emplace_back(at, &practice);
    // The limits fill up in order of time, not island by island. Chances in the same second stay
    // as gathered, those from `past` first.
    std::ranges::stable_sort(chances, {}, &std::pair<std::int64_t, const Practice*>::first);

    std::vector<Riot> riots;
    for (const auto& [at, practice] : chances) {
        // `present` counts riots still going on at this time, `today` also those of the same day
        // that are over. A chance that meets a limit is lost, not put off: with riot_scene_max at
        // 2 and two riots running, the third does not happen later.
        std::int64_t present = 0, today = 0;
        bool isThere = false;
        for (const Riot& riot : riots) {
            present += riot.over > at;
            today += sameDay(riot.at, at);
            isThere |= riot.over > at && riot.island == practice->island;
        }
        if (!isThere && present < islandSetting("riot_scene_max") && today < islandSetting("day_riot_max"))
            riots.push_back(riotAt(player, *practice, at));
    }
    return riots;
}

struct Story {
    std::vector<std::pair<std::int64_t, std::string>> lines;  // with their time
    ItemEntries found;
    std::int32_t riot{};  // who makes trouble now
};

// The constructor does all the telling and story() moves the result out, so one Telling serves
// once. It holds references: player and practice must outlive it.
class Telling {
public:
    Telling(Player& player, const Practice& practice, std::int64_t now)
        : player_(player),
          practice_(practice),
          row_(*islandTables().practices.find(practice.row)),
          ends_(endOf(practice)),
          until_(std::min(now, ends_)) {
        tell(practice.began, IslandEventRow::begins, {name(practice.card)});
        // The find at the very end counts, too: with an award_diff of 600 and a practice of 1800
        // seconds there are finds at 600, 1200 and 1800. award_diff has to be above 0.
        for (std::int64_t at = practice.began + row_.award_diff; at <= until_; at += row_.award_diff) search(at);
        riots();
        if (now >= ends_) end();
        // Finds and riots were written one kind after the other and are put in order of time here.
        // Lines of the same second keep their order, so the last find still stands before the line
        // about the end.
        std::ranges::stable_sort(story_.lines, {}, &std::pair<std::int64_t, std::string>::first);
    }
    Story story() && { return std::move(story_); }

private:
    std::string name(ItemId item) const {
        const ItemRow* row = player_.server().items.find(item);
        return row ? row->name : "";
    }
    // `who` brings the words for the line; the id of the wording and the time of day are put
    // before them. The wording is a lot as well, so it stays the same whenever the story is told
    // again. The events table needs at least one row for each type told here.
    void tell(std::int64_t at, std::int32_t type, std::vector<std::string> who) {
        std::vector<std::int32_t> choice;
        for (const IslandEventRow& event : islandTables().events)
            if (event.type == type) choice.push_back(event.id);
        const std::tm time = calendarTime(at);
        who.insert(who.begin(), {toText(choice[lot(player_, practice_, choice.size(), at, type)]),
                                 formatText("%02d:%02d", {time.tm_hour, time.tm_min})});
        story_.lines.emplace_back(at, lineOf(who));
    }
    void find(std::int64_t at, std::int32_t type, const ItemEntry& thing) {
        story_.found.push_back(thing);
        tell(at, type, {toText(practice_.figure), name(thing.mId), toText(thing.amount)});
    }

    void search(std::int64_t at) {
        std::size_t all = 0;
        for (const auto& find : row_.items) all += static_cast<std::size_t>(find.weight);
        // The draw walks along the weights until it falls below zero. With weights 50, 30 and 20
        // and a draw of 60, the first leaves 10 and the second makes it -20, so the second thing
        // is found.
        auto drawn = static_cast<std::int64_t>(lot(player_, practice_, all, at, 0));
        for (const auto& thing : row_.items)
            if ((drawn -= thing.weight) < 0) return find(at, IslandEventRow::found, {thing.id, thing.amount});
    }

    void riots() {
        for (const Riot& riot : riotsUntil(player_, until_)) {
            // A practice in `past` may have been on the same island; its riots are not part of
            // this story.
            if (riot.island != practice_.island || riot.at < practice_.began) continue;
            tell(riot.at, IslandEventRow::riot, {toText(riot.kind)});
            // Somebody heard at this very second has already ended the riot, so a rescue shows at
            // once. A riot that nobody ended stops with the practice and gets no further line.
            if (riot.over > until_) story_.riot = until_ < ends_ ? riot.kind : 0;
            else if (riot.helper) save(riot.over, riot.kind, riot.helper);
        }
    }
    void save(std::int64_t at, std::int32_t kind, Id64 who) {
        const auto helper = seen(player_.server(), who);
        // Haste has moved `at` back, but rescue() drew with the time as it was then; adding the
        // skipped seconds gives the same draw again.
        const bool won = isRescued(player_.role().roleId, at + practice_.skipped);
        // The owner gets fruit either way; the outcome decides between the first and the second
        // amount in help_other.
        const ItemEntry thanks{item_id::FRIENDSHIP_FRUIT, islandSetting("help_other", won ? 0 : 1)};
        story_.found.push_back(thanks);
        tell(at, won ? IslandEventRow::saved : IslandEventRow::scared,
             {helper ? helper->roleName : "", toText(kind), name(thanks.mId), toText(thanks.amount)});
    }

    void end() {
        const ItemRow* card = player_.server().items.find(practice_.card);
        constexpr std::int32_t great = 7;
        // A card below colour 7 that has a dj_id brings sp_num of that item. Others, and a card
        // that the item table doesn't know, bring what seven_got lists.
        const bool hasShards = card && card->color < great && card->dj_id;
        if (hasShards) find(ends_, IslandEventRow::ends, {card->dj_id, row_.sp_num});
        else
            for (const ItemEntry& thing : row_.seven_got) find(ends_, IslandEventRow::ends, thing);
    }

    Player& player_;
    const Practice& practice_;
    const IslandPracticeRow& row_;
    std::int64_t ends_, until_;
    Story story_;
};

Story storyOf(Player& player, const Practice& practice) { return Telling(player, practice, GameServer::now()).story(); }

// --- how the islands stand ---

Island islandOf(Player& player, std::int32_t number) {
    const Practice* practice = practiceOn(player, number);
    if (!practice) return {.islandId = number};
    return {number,         island::practising, practice->began,
            practice->card, practice->row,      storyOf(player, *practice).riot};
}
std::vector<Island> islandsOf(Player& player) {
    std::vector<Island> all;
    for (std::int32_t number = 1; number <= openTo(player); ++number) all.push_back(islandOf(player, number));
    return all;
}

// The client reckons it in the same way.
const Updates waiting{[](Player& player) {
    std::int64_t count = 0;
    for (std::int32_t number = 1; number <= openTo(player); ++number) {
        const Practice* practice = practiceOn(player, number);
        // Card and riot are not filled in, which spares telling a whole story for each island just
        // to count.
        const Island one{number, practice ? island::practising : island::idle, practice ? practice->began : 0, 0,
                         practice ? practice->row : 0};
        count += waitsForPlayer(one, GameServer::now());
    }
    player.state<Properties>().byId[property_index::REAND_DIG] = count;
}};

// --- whose they are ---

std::int32_t figureOf(const GameServer& server, const PackItem& card) {
    const auto& figures = server.items.find(card.mId)->srcs;
    // A stage beyond the last figure shows the last one: stage 3 with two figures takes index 1.
    // The check for an empty list has to come first, since size() - 1 would wrap around.
    const auto stage = static_cast<std::size_t>(valueIn(card.propertys, item_property::STAGE));
    return figures.empty() ? 0 : figures[std::min(stage, figures.size() - 1)];
}

// Inhabitants have partners who practise, too, one after the other; now and then some friend looks in.
void settle(Player& host, const TeamSide& side, Player& visitor) {
    constexpr std::int64_t wholeTurn = 12 * anHour;
    constexpr std::int32_t levelsForOne = 18;
    // The host comes in blank and is furnished from `side` for this one visit. Whatever is to look
    // the same next time must follow from his id and the time, which is why fated() is used here
    // and not chance().
    host.role().roleId = side.roleId;
    host.role().roleName = side.tarName;
    host.role().roleLevel = side.tarLvl;
    if (openTo(host) == 0) return;
    const auto& others = inhabitants(host.server());
    auto& islands = host.state<Islands>();
    // One island to begin with and another for every 18 levels: if the islands opened at level 30,
    // level 70 would give 1 + 40 / 18 = 3.
    islands.open =
        std::clamp(1 + (side.tarLvl - static_cast<std::int32_t>(openingLevel("dig.DigMainFrame"))) / levelsForOne, 1,
                   island::count);
    for (std::int32_t number = 1; number <= islands.open && number <= std::ssize(side.tarCards); ++number) {
        // `began + late` is a multiple of 12 hours, so the start stays put for a whole turn. With
        // now at 100000 and late at 5000, 105000 % 43200 is 18600 and the practice began at 81400.
        // `late` differs by island, so that the partners need not all start together.
        const auto late = static_cast<std::int64_t>(fated(wholeTurn, {side.roleId.low, number}));
        const PackItem card{.mId = side.tarCards[static_cast<std::size_t>(number - 1)].mId,
                            .propertys = side.tarCards[static_cast<std::size_t>(number - 1)].propertys};
        Practice practice{.island = number,
                          .row = practiceId(number, 1, 3),
                          .card = card.mId,
                          .figure = figureOf(host.server(), card),
                          .began = GameServer::now() - (GameServer::now() + late) % wholeTurn};
        // Friends look in one hour after the start and every two hours from then on, and are heard
        // at once.
        for (std::int64_t at = practice.began + anHour; at < GameServer::now(); at += 2 * anHour)
            practice.calls.push_back({at, at, others[fated(others.size(), {side.roleId.low, at})].roleId});
        // What the visitor did here earlier is put back in. Rescues from a former turn may come
        // along, but riotAt() passes over calls older than the riot.
        for (const Rescue& rescue : visitor.state<Islands>().rescues)
            if (rescue.who == side.roleId && rescue.island == number)
                practice.calls.push_back({rescue.at, rescue.at, visitor.role().roleId});
        std::ranges::sort(practice.calls, {}, &Call::at);
        islands.practices.push_back(std::move(practice));
    }
}

// The player himself, another one, or an inhabitant as he is now. Nobody: false.
template <class Visit>
bool visit(Player& visitor, Id64 owner, const Visit& visitHim) {
    GameServer& server = visitor.server();
    if (!owner || owner == visitor.role().roleId) return visitHim(visitor), true;
    if (Player* player = playerOf(server, owner)) return visitHim(*player), true;
    const auto side = sideOf(server, owner);
    if (!side) return false;
    // This host ends with the visit: what `visitHim` writes to him is lost, and no pointer to him
    // or his practices may be kept.
    Player host(server);
    settle(host, *side, visitor);
    visitHim(host);
    return true;
}

void all(Session& s, const IslandsAsk& ask) {
    Player& player = s.player();
    const bool isThere = visit(player, ask.roleId, [&](Player& owner) {
        // All of this is the owner's, except myHelpCount: that is how many rescues the visitor has
        // left today.
        s.reply(IslandsReply{.roleId = owner.role().roleId,
                             .roleName = owner.role().roleName,
                             .islandList = islandsOf(owner),
                             .passIslandCount = openTo(owner),
                             .myHelpCount = rescuesADay - player.state<Islands>().helped});
    });
    if (!isThere) s.refuse<IslandsReply>(status::notHere);
}

void describe(Session& s, Player& player, const IslandAsk& ask) {
    if (ask.daoId < 1 || ask.daoId > openTo(player)) return s.refuse<IslandReply>(status::notYet);
    const Island island = islandOf(player, ask.daoId);
    IslandReply reply{.islandId = island.islandId,
                      .state = island.state,
                      .startTime = island.startTime,
                      .cardId = island.cardId,
                      .islandConfId = island.islandConfId,
                      .riotState = island.riotState,
                      .roleId = player.role().roleId};
    if (const Practice* practice = practiceOn(player, ask.daoId)) {
        Story story = storyOf(player, *practice);
        reply.styleId = practice->figure;
        for (auto& [time, line] : story.lines) reply.eventStrs.push_back(std::move(line));
        reply.randItems = std::move(story.found);
    }
    s.reply(reply);
}
void one(Session& s, const IslandAsk& ask) {
    // When describe() refuses, visit() still returns true, so the second refusal is not sent on
    // top of it.
    if (!visit(s.player(), ask.roleId, [&](Player& owner) { describe(s, owner, ask); }))
        s.refuse<IslandReply>(status::notHere);
}

// --- friends ---

void listFriends(Session& s, const IslandFriendsAsk&) {
    Player& player = s.player();
    IslandFriendsReply reply;
    // A friend who is neither a player nor an inhabitant is passed over, as visit() then calls
    // nothing.
    for (const Id64 who : friendsOf(player))
        visit(player, who, [&](Player& owner) {
            const auto one = seen(s.server, who);
            if (!one) return;
            const auto all = islandsOf(owner);
            const auto riots = std::ranges::count_if(all, [](const Island& island) { return island.riotState > 0; });
            reply.friendList.push_back({.roleId = who,
                                        .roleIcon = one->roleIcon,
                                        .level = one->roleLevel,
                                        .roleName = one->roleName,
                                        .helpCount = static_cast<std::int32_t>(riots),
                                        .lastTime = one->listTime});
        });
    s.reply(reply);
}

// Who lives here gets into his boat; other players find a letter.
void callFriends(Session& s, const IslandHelpAsk& ask) {
    constexpr std::size_t atLeast = 120, atMost = 900;
    constexpr std::int64_t pause = 1200;
    constexpr std::int32_t cry = 100032;
    Player& player = s.player();
    const std::int64_t now = GameServer::now();
    Practice* practice = practiceOn(player, ask.islandId);
    if (!practice || !storyOf(player, *practice).riot) return;
    // Twenty minutes must lie between calls. Rescuers are in the same list, so somebody's visit
    // starts the pause anew.
    if (!practice->calls.empty() && now - practice->calls.back().at < pause) return;
    std::vector<Id64> near;
    for (const Id64 who : friendsOf(player)) {
        Player* other = playerOf(s.server, who);
        if (!other) near.push_back(who);
        else if (!waitsFor(*other, mail::islands, player.role().roleId))
            sendMail(*other, cry, {{"name", player.role().roleName}}, player.role().roleId);
    }
    // With players alone among the friends no call is noted, so the pause doesn't start either;
    // waitsFor() is then what holds back a second letter.
    if (near.empty()) return;
    // The way takes from 120 to 899 seconds. It is drawn by chance and can't be worked out again,
    // so it is stored in the call.
    const auto rowing = static_cast<std::int64_t>(atLeast + chance(atMost - atLeast));
    practice->calls.push_back({now, now + rowing, near[chance(near.size())]});
}

void rescue(Session& s, const IslandRescueAsk& ask) {
    Player& player = s.player();
    auto& own = player.state<Islands>();
    const std::int64_t now = GameServer::now();
    if (own.helped >= rescuesADay) return s.refuse<IslandRescueReply>(status::usedUp);
    bool hasRiot = false;
    visit(player, ask.roleId, [&](Player& owner) {
        // Nobody rescues himself: for his own islands, an empty id included, there is no practice
        // to be found here.
        Practice* practice = &owner == &player ? nullptr : practiceOn(owner, ask.daoId);
        hasRiot = practice && storyOf(owner, *practice).riot;
        // This call ends the riot, so the question whether there is one has to come before it. The
        // next rescuer finds no riot and is refused.
        if (hasRiot) practice->calls.push_back({now, now, player.role().roleId});
    });
    if (!hasRiot) return s.refuse<IslandRescueReply>(status::notHere);
    ++own.helped;
    own.rescues.push_back({ask.roleId, ask.daoId, now});
    const bool won = isRescued(ask.roleId, now);
    using property_index::ATHLETICS_COUT;
    player.setProperty(ATHLETICS_COUT, player.property(ATHLETICS_COUT) + islandSetting("self_help_jl"));
    if (const std::int64_t thanks = islandSetting("help_self", won ? 0 : 1)) player.earn(money::diamonds, thanks);
    s.reply(IslandRescueReply{won});
}

// --- practising ---

int payFor(Player& player, const std::vector<Cost>& costs) {
    using property_index::ATHLETICS_COUT;
    // Arena attempts are a property and not money, so they are taken out of the costs and summed
    // up: 500 gold, 1 attempt and 2 attempts become 500 gold for charge() and 3 attempts.
    std::vector<Cost> money = costs;
    std::int64_t attempts = 0;
    std::erase_if(money, [&](const Cost& cost) {
        if (cost.type != money::arenaAttempts) return false;
        attempts += cost.amount;
        return true;
    });
    // The attempts are checked before the money is charged and taken after it, so a refusal for
    // either leaves both as they were.
    if (player.property(ATHLETICS_COUT) < attempts) return status::usedUp;
    if (const int fault = charge(player, money)) return fault;
    if (attempts) player.setProperty(ATHLETICS_COUT, player.property(ATHLETICS_COUT) - attempts);
    return 0;
}

int begin(Player& player, const IslandPracticeAsk& ask) {
    auto& islands = player.state<Islands>();
    const IslandPracticeRow* row = islandTables().practices.find(ask.islandDetConfId);
    const PackItem* card = player.item(ask.index);
    if (!row || row->island_id != ask.islandId || ask.islandId > islands.open) return status::notUsable;
    if (practiceOn(player, ask.islandId)) return status::usedUp;
    if (!card || player.server().items.find(card->mId)->type != pack_type::SPRITE) return status::notHere;
    if (std::ranges::count(islands.practices, card->mId, &Practice::card)) return status::usedUp;
    // A vip of 0 counts as 1, so rows that ask for 1 are open to everybody.
    if (std::max(1, player.role().vip) < row->vip_lev) return status::notYet;
    // Paying is the last thing that can fail; a check added after it would refuse somebody who has
    // already paid.
    if (const int fault = payFor(player, row->cost_money)) return fault;
    islands.practices.push_back({.island = ask.islandId,
                                 .row = row->id,
                                 .card = card->mId,
                                 .figure = figureOf(player.server(), *card),
                                 .began = GameServer::now()});
    happened(player, Deed::practised);
    return 0;
}

void leave(Player& player, std::int32_t island) {
    auto& [open, practices, past, rescues, helped] = player.state<Islands>();
    // The caller must have made sure that there is a practice on this island, as the result is
    // used as it is.
    const auto left = std::ranges::find(practices, island, &Practice::island);
    past.push_back(std::move(*left));
    practices.erase(left);
    std::int64_t earliest = GameServer::now();
    for (const Practice& practice : practices) earliest = std::min(earliest, practice.began);
    // Riots of past practices count for the day and for those present, so whatever ended on or
    // after the day on which the oldest running practice began is kept. If that was day 100, an
    // end on day 99 goes and one on day 100 stays.
    std::erase_if(past, [&](const Practice& one) { return dayNumber(endOf(one)) < dayNumber(earliest); });
}

void collect(Session& s, const IslandCollectAsk& ask) {
    Player& player = s.player();
    IslandCollectReply reply{.opType = ask.opType};
    int fault = status::notYet;
    for (const std::int32_t number : ask.islandList) {
        // An island named twice in the list is passed over the second time, because leave() has
        // taken its practice away.
        const Practice* practice = practiceOn(player, number);
        if (!practice || !isPracticeOver(islandOf(player, number), GameServer::now())) continue;
        ItemEntries all = storyOf(player, *practice).found;
        all.insert(all.begin(), reply.items.begin(), reply.items.end());
        all = merged(all);
        // The room is asked for everything gathered so far, not for this island alone. What
        // doesn't fit stays on its island for another time, and the next one in the list may still
        // fit.
        if (!hasRoom(player, all)) {
            fault = status::bagFull;
            continue;
        }
        reply.items = std::move(all);
        leave(player, number);
    }
    if (reply.items.empty()) return s.refuse<IslandCollectReply>(fault);
    player.give(reply.items);
    s.reply(reply);
}

// What is skipped happens all the same: as if he had come earlier, and whoever helped him, too.
void hasten(Session& s, const IslandHasteAsk& ask) {
    Player& player = s.player();
    Practice* practice = practiceOn(player, ask.daoId);
    if (!practice) return s.refuse<IslandHasteReply>(status::notHere);
    const std::int64_t left = endOf(*practice) - GameServer::now();
    if (left < 0) return s.refuse<IslandHasteReply>(status::usedUp);
    if (const int fault = charge(player, {{money::diamonds, priceOfHaste(left)}}))
        return s.refuse<IslandHasteReply>(fault);
    // One second more than is left, so that the end lies in the past: with 600 seconds left, 601
    // are skipped and it was over a second ago.
    const std::int64_t skipped = left + 1;
    practice->began -= skipped;
    practice->skipped += skipped;
    // The calls move along with the start, or they would no longer meet the riots they were made
    // for.
    for (Call& call : practice->calls) call.at -= skipped, call.heard -= skipped;
    s.reply(IslandHasteReply{});
}

// --- the next island ---

void fight(Session& s, const IslandFightAsk& ask) {
    Player& player = s.player();
    auto& islands = player.state<Islands>();
    const IslandGuardRow* guard = findGuard(ask.fId, s.server.web.inReview);
    // Only the guard of the next island can be fought, so `open` grows by one at a time and no
    // prize is won twice.
    if (!guard || ask.fId != guardOf(islands.open + 1)) return s.refuse<IslandFightReply>(IslandFightReply::tooEarly);
    if (!hasRoom(player)) return s.refuse<IslandFightReply>(status::bagFull);
    IslandFightReply reply;
    reply.fightReport = s.server.fights.resolve(s.server.fights.lineUpOf(player),
                                                guardians(s.server, guard->army, guard->power), dice()());
    if (reply.fightReport.start > 0) {
        ++islands.open;
        player.give(guard->prizes());
    }
    s.reply(reply);
}

// begin() and fight() compare with `open`, which is 1 even for a beginner, and don't ask for the
// level themselves. Collecting, haste and calls for help need a running practice anyway.
const OpensWithLevel later{"dig.DigMainFrame", {IslandPracticeAsk::id, IslandRescueAsk::id, IslandFightAsk::id}};
const Handlers islands{
    on<IslandsAsk>(all),
    on<IslandAsk>(one),
    on<IslandPracticeAsk>([](Session& s, const IslandPracticeAsk& ask) {
        if (const int fault = begin(s.player(), ask)) return s.refuse<IslandPracticeReply>(fault);
        s.reply(IslandPracticeReply{});
    }),
    on<IslandCollectAsk>(collect),
    on<IslandHasteAsk>(hasten),
    on<IslandHelpAsk>(callFriends),
    on<IslandRescueAsk>(rescue),
    on<IslandFriendsAsk>(listFriends),
    on<IslandFightAsk>(fight),
};

}  // namespace
