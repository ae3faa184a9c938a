// Bosses of the world map: one in each region, a new one every few hours. Those who live there go for it, each at his
// own time, and mostly they get it.
#include "platform/calendar.hpp"
#include "platform/engine.hpp"
#include "server/campaign.hpp"
#include "server/chance.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/map.hpp"

namespace {

// Works out which boss stands in a region at a given time and how the hunt for it goes, without
// storing the boss itself. Its place, time and life follow from the region and the clock; only the
// strikes of players are saved, in `Hunts`. `courseOf` merges these with the reckoned strikes of
// settlers and replays them in order of time, and life, ranks, killer and rewards are all read
// from that replay. `strike` adds the blow of a player, and `rewardHunters` pays out once the boss
// is dead or its time is up.
constexpr std::int64_t stays = 4 * anHour;

struct Strike {
    Id64 who;
    std::int64_t at{}, hurt{};
    FIELDS(Strike, who, at, hurt);
};
struct Hunt {  // that players take part in
    std::int32_t grid{};
    std::int64_t came{};
    std::vector<Strike> strikes;
    bool rewarded{};
    FIELDS(Hunt, grid, came, strikes, rewarded);
};
struct Hunts {
    std::vector<Hunt> all;
    FIELDS(Hunts, all);
};

// --- where they are ---

struct Lairs {
    std::map<std::int32_t, std::vector<std::int32_t>> byRegion;

    // Ids are collected in rising order and `bossOf` picks by index, so another order would move
    // the bosses that are standing now.
    Lairs() {
        const WorldGrid& grid = worldGrid();
        for (std::int32_t id = 1; id <= grid.width * grid.height; ++id)
            if (const Tile tile = grid.tileOf(id); grid.groundAt(tile) == WorldGrid::boss)
                byRegion[grid.regionAt(tile)].push_back(id);
    }
};

// `life` and `left` stay 0 here, so the boss counts as dead until `fieldBosses` fills them in from
// its course.
FieldBoss bossOf(const MapRegionRow& region, std::int64_t at) {
    const auto late = static_cast<std::int64_t>(fated(stays, {region.id}));  // not all of them come at once
    // Any time within one stay gives the same `came`, and so the same boss. With `late` at 1 hour
    // and `at` at hour 10, (10 + 1) % 4 is 3: it came at hour 7 and leaves at hour 11, when the
    // next one comes.
    const std::int64_t came = at - (at + late) % stays;
    const auto& lairs = engine().files().kept<Lairs>().byRegion.at(region.id);
    return {.grid = lairs[fated(lairs.size(), {region.id, came})],
            .model = region.id,
            .level = region.tier,
            .came = came,
            .leaves = came + stays};
}

// Grid and arrival are both compared, since a later boss may be drawn on the same tile. The
// pointer goes into the saved list and holds only until a hunt is added or erased.
Hunt* huntOf(GameServer& server, const FieldBoss& boss) {
    for (Hunt& hunt : server.world.of<Hunts>().all)
        if (hunt.grid == boss.grid && hunt.came == boss.came) return &hunt;
    return nullptr;
}

// --- who strikes it ---

constexpr std::int64_t hurtForPower = 55;  // of one attack, as battles go

// Those of the neighbours up to the end, whether or not it is still there.
std::vector<Strike> neighboursOf(GameServer& server, const FieldBoss& boss) {
    constexpr std::int64_t each = 3;
    std::vector<Strike> strikes;
    for (const Settler& settler : settlers(server)) {
        if (worldGrid().regionAt(worldGrid().tileOf(settler.grid)) != boss.model) continue;
        const Id64 who = settler.side->roleId;
        for (std::int64_t turn = 0; turn < each; ++turn) {
            // `after` is below `stays`, so these strikes fall before the boss leaves.
            const auto after = static_cast<std::int64_t>(fated(stays, {who.low, boss.came, turn}));
            // Luck runs from 80 to 120 percent: a power of 1000 with a luck of 90 does 55 * 1000 *
            // 90 / 100 = 49500.
            const auto luck = static_cast<std::int64_t>(80 + fated(41, {boss.came, who.low, turn}));
            strikes.push_back({who, boss.came + after, hurtForPower * settler.side->tarPower * luck / 100});
        }
    }
    return strikes;
}

struct Course {  // of a hunt up to some time
    std::vector<Strike> strikes;
    std::int64_t life{1}, left{1};
};
Course courseOf(GameServer& server, const FieldBoss& boss, std::int64_t at) {
    Course course{.strikes = neighboursOf(server, boss)};
    std::int64_t all = 0;
    for (const Strike& strike : course.strikes) all += strike.hurt;
    // Life is three quarters of what the settlers do in the whole stay, whatever `at` is. Strikes
    // of players are added only afterwards, so they shorten the hunt without raising the life.
    // With no settlers it is 1, which keeps a boss alive that nobody has struck.
    course.life = course.left = std::max<std::int64_t>(1, all * 3 / 4);
    if (const Hunt* hunt = huntOf(server, boss))
        course.strikes.insert(course.strikes.end(), hunt->strikes.begin(), hunt->strikes.end());
    // Players' strikes were appended behind the others, so the replay needs this sort. It is
    // stable: at the same second the settler goes first.
    std::ranges::stable_sort(course.strikes, {}, &Strike::at);
    std::size_t done = 0;
    // Four strikes of 100 give a life of 300: the third brings `left` to 0 and the fourth no
    // longer counts. The last blow is not cut to fit, so `left` may end below 0.
    for (; done < course.strikes.size() && course.strikes[done].at <= at && course.left > 0; ++done)
        course.left -= course.strikes[done].hurt;
    // In a finished hunt the last strike kept is the deadly one. `left` starts at 1 or more, so a
    // dead boss has at least one strike, and the uses of `strikes.back()` rely on that.
    course.strikes.resize(done);
    return course;
}

// Adds the strikes of one hunter to his first one. They come in order of time and the sort is
// stable, so of two equal sums the one who struck first ranks higher.
std::vector<Strike> ranked(const Course& course) {
    std::vector<Strike> sums;
    for (const Strike& strike : course.strikes) {
        const auto own = std::ranges::find(sums, strike.who, &Strike::who);
        if (own == sums.end()) sums.push_back(strike);
        else own->hurt += strike.hurt;
    }
    std::ranges::stable_sort(sums, std::greater(), &Strike::hurt);
    return sums;
}

// --- rewards ---

std::vector<std::string> whereAndWho(const FieldBoss& boss) {
    std::vector<std::string> words = placeWords(boss.grid);
    words.push_back(fieldBossOf(boss.key()).name);
    return words;
}

void rewardKiller(GameServer& server, const FieldBoss& boss, Id64 killer) {
    constexpr std::int32_t lastBlow = 100412;
    const FieldBossRow& row = fieldBossOf(boss.key());
    const Guild* guild = guildOf(server, killer);
    Player* player = playerOf(server, killer);
    // The whole guild gets this mail, even if the killer himself is no player. Without a guild it
    // goes to him alone.
    for (Player* member : guild ? playersIn(server, *guild) : std::vector<Player*>{player})
        if (member) sendMail(*member, lastBlow, {{"name", row.name}}, {}, row.atk_awards);
    if (!player) return;
    std::vector<std::string> words = whereAndWho(boss);
    words.push_back(guild ? guild->name : "独行");
    words.push_back(player->role().roleName);
    tellAll(server, MapEvent::bossKilled, words);
}

void reward(GameServer& server, const FieldBoss& boss, const Course& course) {
    constexpr std::int32_t place = 100410, hunt = 100411;
    const FieldBossRow& row = fieldBossOf(boss.key());
    const std::vector<Strike> all = ranked(course);
    // Settlers keep their ranks though they get nothing here: with two of them ahead, the best
    // player is third and gets `rank_awards[2]`, if there is one.
    for (std::size_t rank = 0; rank < all.size(); ++rank) {
        Player* player = playerOf(server, all[rank].who);
        if (!player) continue;
        std::vector<std::string> words = whereAndWho(boss);
        const std::string number = toText(rank + 1);
        if (rank < row.rank_awards.size()) {
            sendMail(*player, place, {{"name", row.name}, {"rank", number}}, {}, row.rank_awards[rank]);
            words.push_back(number);
            tell(*player, MapEvent::bossPlace, words);
        }
        sendMail(*player, hunt, {{"name", row.name}}, {}, row.join_awards);
        tell(*player, MapEvent::bossHunt, whereAndWho(boss));
    }
    if (course.left <= 0) rewardKiller(server, boss, course.strikes.back().who);
}

// --- what players ask ---

void show(Session& s, const FieldBossAsk& ask) {
    const auto boss = findFieldBoss(s.server, ask.gridId, GameServer::now());
    if (!boss) return s.refuse<FieldBossReply>(map_status::bossGone);
    s.reply(FieldBossReply{.gridId = boss->grid,
                           .bossModel = boss->model,
                           .bossLev = boss->level,
                           .maxHp = boss->life,
                           .curHp = std::max<std::int64_t>(0, boss->left),
                           .die = boss->isDead()});
}

void showRanks(Session& s, const FieldBossRanksAsk& ask) {
    const auto boss = findFieldBoss(s.server, ask.gridId, GameServer::now());
    if (!boss) return s.refuse<FieldBossRanksReply>(map_status::bossGone);
    const Course course = courseOf(s.server, *boss, GameServer::now());
    const std::vector<Strike> all = ranked(course);
    auto guilds = guildNames(s.server);
    const auto nameOf = [&](Id64 who) { return sideOf(s.server, who).value_or(TeamSide{}).tarName; };
    FieldBossRanksReply reply;
    // The loop goes on when the shown list is full, so that a player further down still learns his
    // rank and damage. `one` must stay a reference into `all`, because its address gives the rank.
    for (const Strike& one : all) {
        if (reply.rankList.size() < fieldBossOf(boss->key()).rank_awards.size())
            reply.rankList.push_back({nameOf(one.who), one.hurt, guilds[one.who]});
        if (one.who != s.player().role().roleId) continue;
        reply.myHurt = one.hurt;
        reply.myRank = static_cast<std::int32_t>(&one - all.data()) + 1;
    }
    if (course.left <= 0) {
        reply.atkName = nameOf(course.strikes.back().who);
        reply.atkGuild = guilds[course.strikes.back().who];
    }
    s.reply(reply);
}

const Handlers bosses{onMap<FieldBossAsk>(show), onMap<FieldBossRanksAsk>(showRanks)};

}  // namespace

std::vector<FieldBoss> fieldBosses(GameServer& server, std::int64_t at) {
    std::vector<FieldBoss> all;
    for (const MapRegionRow& region : mapTables().regions) {
        FieldBoss& boss = all.emplace_back(bossOf(region, at));
        const Course course = courseOf(server, boss, at);
        boss.life = course.life;
        boss.left = course.left;
    }
    return all;
}

std::optional<FieldBoss> findFieldBoss(GameServer& server, std::int32_t grid, std::int64_t at) {
    // Checked first, as the search below replays the hunts of all regions.
    if (worldGrid().groundAt(worldGrid().tileOf(grid)) != WorldGrid::boss) return {};
    const auto all = fieldBosses(server, at);
    const auto found = std::ranges::find(all, grid, &FieldBoss::grid);
    return found == all.end() ? std::nullopt : std::optional(*found);
}

void strike(Player& player, const FieldBoss& boss, const Flight& flight, std::int64_t at) {
    GameServer& server = player.server();
    std::vector<std::string> words = clockOf(at);
    std::ranges::move(whereAndWho(boss), std::back_inserter(words));
    // No strike is saved for a dead boss, so coming too late earns no reward.
    if (boss.isDead()) return tell(player, MapEvent::bossWasDead, words);
    LineUp army = bossAlone(server, fieldBossOf(boss.key()).src, mapTables().regions.find(boss.model)->level);
    // The boss enters the battle with what the hunt has left of it. `boss` therefore has to be as
    // it was at `at`, with `life` and `left` filled in.
    army.front().att[property_index::MAX_HP] = boss.life;
    army.front().life = boss.left;
    const Id64 who = player.role().roleId;
    const auto& battle = player.state<MapNews>().battles.fight(
        server, {who, player.role().roleName, flight.force}, {{}, fieldBossOf(boss.key()).name, army},
        static_cast<std::int64_t>(fated(1'000'000, {who.low, at})));
    const std::int64_t hurt = damageTo(2, battle.run(server));
    words.push_back(toText(hurt));
    tell(player, MapEvent::bossStruck, words, {battle.match.id, {}});
    Hunt* hunt = huntOf(server, boss);
    // A hunt is saved from the first strike of a player on; those of settlers alone are not.
    if (!hunt) hunt = &server.world.of<Hunts>().all.emplace_back(Hunt{.grid = boss.grid, .came = boss.came});
    hunt->strikes.push_back({who, at, hurt});
}

void rewardHunters(GameServer& server) {
    const std::int64_t now = GameServer::now();
    auto& hunts = server.world.of<Hunts>().all;
    for (std::size_t at = 0; at < hunts.size(); ++at) {
        if (hunts[at].rewarded) continue;
        // Asked for the time of its arrival, so the same boss is found even when another has taken
        // its place by now.
        const auto boss = findFieldBoss(server, hunts[at].grid, hunts[at].came);
        if (!boss) {  // the map was another one
            hunts[at].rewarded = true;
            continue;
        }
        const Course course = courseOf(server, *boss, std::min(now, boss->leaves));
        if (course.left > 0 && now < boss->leaves) continue;
        hunts[at].rewarded = true;
        reward(server, *boss, course);
    }
    // A rewarded hunt stays until the boss would have left anyway. Without its strikes `courseOf`
    // could show the dead boss alive again.
    std::erase_if(hunts, [now](const Hunt& hunt) { return hunt.rewarded && now >= hunt.came + stays; });
}
