// What members do for their guild, and what that is worth: to themselves each day, to everybody each week.
#include "message/guild_tasks.hpp"

#include "message/rules/guild.hpp"
#include "platform/calendar.hpp"
#include "server/bag.hpp"
#include "server/guild.hpp"
#include "server/inhabitants.hpp"
#include "server/mail.hpp"
#include "server/offers.hpp"
#include "server/task_kinds.hpp"

namespace {

// Counts what players do for their guild each day, turns finished tasks into merit, and pays
// diamonds for the week's merit. Deeds add to the sums in Merit, tasksOf() measures the tasks by
// them, and claim() passes a task's points to earn(), which raises the sums of day, week and all
// time. The day's sum opens chests. The week's is kept by guild, and weekIsOver pays each guild's
// part by mail before it clears them.
struct Merit {
    struct Work {
        Id64 guild;
        std::int64_t merit{};
        FIELDS(Work, guild, merit);
    };
    DeedSums today;
    std::vector<std::int32_t> claimed, opened;  // tasks and chests of today
    std::int32_t ofToday{};
    std::int64_t ofWeek{}, total{}, at{};         // when the last one was earned
    std::map<std::int32_t, std::int32_t> bought;  // today, by row of the shop
    Id64 guild;                                   // for which `ofWeek` was earned
    std::vector<Work> elsewhere;                  // this week, for guilds that he has left
    FIELDS(Merit, today, claimed, opened, ofToday, ofWeek, total, at, bought, guild, elsewhere);

    // Must run before merit is added for another guild. Whoever earned 300 for A and then 50 for B
    // has A with 300 in `elsewhere`; when he works for A again, B goes there with 50, and `ofWeek`
    // is 300 once more. The old guild is added before the search, as adding could make the found
    // place void.
    void workFor(Id64 other) {
        if (guild == other) return;
        if (ofWeek > 0) elsewhere.push_back({guild, ofWeek});
        const auto back = std::ranges::find(elsewhere, other, &Work::guild);
        ofWeek = back == elsewhere.end() ? 0 : back->merit;
        if (back != elsewhere.end()) elsewhere.erase(back);
        guild = other;
    }
    // Each guild once, and none with 0. Until he earns something in a new guild, `ofWeek` still
    // belongs to the one before.
    std::vector<Work> week() const {
        std::vector<Work> all = elsewhere;
        if (ofWeek > 0) all.push_back({guild, ofWeek});
        return all;
    }
};

// --- the tasks ---

bool isClaimed(const Merit& merit, std::int32_t task) { return std::ranges::count(merit.claimed, task) > 0; }

// A task stays hidden until the one before it is claimed, not merely done. Claims are cleared each
// day, so such a chain starts from its beginning every day.
GuildTaskEntry::State stateOf(Player& player, const GuildTaskRow& task, std::int64_t pass) {
    const Merit& merit = player.state<Merit>();
    const bool follows = task.pre_task_id == 0 || isClaimed(merit, task.pre_task_id);
    if (!follows || player.level() < task.open_task_level) return GuildTaskEntry::hidden;
    if (isClaimed(merit, task.id)) return GuildTaskEntry::claimed;
    return pass >= task.finish_value ? GuildTaskEntry::done : GuildTaskEntry::underWay;
}

std::vector<GuildTaskEntry> tasksOf(Player& player) {
    std::vector<GuildTaskEntry> tasks;
    for (const GuildTaskRow& task : guildTables().tasks) {
        const TaskKindRow* kind = taskKinds().find(task.condition_type);
        // A kind that isn't known counts as no progress. Tasks of the same kind read the same
        // sums, so one deed can move several of them.
        const std::int64_t pass = kind ? kind->progress(player.state<Merit>().today, task.finish_value) : 0;
        tasks.push_back({task.id, pass, stateOf(player, task, pass)});
    }
    return tasks;
}

// By place from 0, and empty if there is no row for the player's level. Unlike the chests of the
// red bags, those still out of reach have an entry too.
std::map<std::int32_t, std::int32_t> chestsOf(Player& player) {
    std::map<std::int32_t, std::int32_t> states;
    const Merit& merit = player.state<Merit>();
    const MeritDayRow* band = getLimitAcieve(player.level());
    if (!band) return states;
    for (std::int32_t place = 0; const std::int32_t needed : band->achieve_value) {
        const bool isOpened = std::ranges::count(merit.opened, place) > 0;
        states[place++] = isOpened ? guild::chestOpened : merit.ofToday >= needed ? guild::chestWaits : guild::chestFar;
    }
    return states;
}

// What is done without a guild isn't counted, nor made up for after joining one.
const Deeds counting{[](Player& player, Deed deed, std::int64_t count, std::int32_t which) {
    if (!player.role().guildId) return;
    for (const TaskKindRow* kind : kindsOf(deed, which)) kind->add(player.state<Merit>().today, count);
}};

const Updates marks{[](Player& player) {
    if (!player.exists()) return;
    std::int64_t waiting = 0;
    if (player.role().guildId && player.level() >= getTaskVar(guild_setting::taskPlayerLevel)) {
        // The mark is a number: two finished tasks and one waiting chest make 3. The plus turns
        // the enumerator into a plain integer, to compare with is_get.
        waiting = std::ranges::count(tasksOf(player), +GuildTaskEntry::done, &GuildTaskEntry::is_get);
        for (const auto& [chest, state] : chestsOf(player)) waiting += state == guild::chestWaits;
    }
    if (player.property(property_index::GUILD_TASK_RP) != waiting)
        player.setProperty(property_index::GUILD_TASK_RP, waiting);
}};

void earn(Player& player, std::int32_t points) {
    Merit& merit = player.state<Merit>();
    // First of all, or the points would go to the guild he worked for before.
    merit.workFor(player.role().guildId);
    merit.ofWeek += points;
    merit.ofToday += points;
    merit.total += points;
    merit.at = GameServer::now();
}

int claim(Player& player, std::int32_t id) {
    const auto tasks = tasksOf(player);
    const auto task = std::ranges::find(tasks, id, &GuildTaskEntry::taskId);
    // Relies on the order of the states: hidden and under way have to be below done, and claimed
    // above it. An unknown task gets the same answer.
    if (task == tasks.end() || task->is_get < GuildTaskEntry::done) return status::notYet;
    if (task->is_get == GuildTaskEntry::claimed) return status::usedUp;
    player.state<Merit>().claimed.push_back(id);
    earn(player, guildTables().tasks.find(id)->achieve_awards);
    return 0;
}

// A place found in the states proves that there is a row for this level, so it is used unchecked
// below. Its awards must be as many as its needed values, since both go by the same place.
int openChest(Player& player, std::int32_t place) {
    const auto states = chestsOf(player);
    const auto state = states.find(place);
    if (state == states.end() || state->second == guild::chestFar) return status::notYet;
    if (state->second == guild::chestOpened) return status::usedUp;
    const ItemEntry& award = getLimitAcieve(player.level())->awards.at(static_cast<std::size_t>(place));
    if (!hasRoom(player, {award})) return status::bagFull;
    player.state<Merit>().opened.push_back(place);
    player.give(award.mId, award.amount);
    return 0;
}

void work(Session& s, const GuildTasksAsk& ask) {
    Player& player = s.player();
    if (!guildOf(player)) return s.refuse<GuildTasksReply>(guild::noGuild);
    const int fault = ask.type == GuildTasksAsk::claim       ? claim(player, ask.taskId)
                      : ask.type == GuildTasksAsk::openChest ? openChest(player, ask.index)
                                                             : 0;
    if (fault) return s.refuse<GuildTasksReply>(fault);
    // Worked out anew after the claim, so a task that was waiting for it, or a chest it has made
    // ready, is already in the answer.
    s.reply(GuildTasksReply{tasksOf(player), player.state<Merit>().ofToday, player.level(), chestsOf(player)});
}

// --- what the whole guild has done: whoever lives here without a player does his part when he prays ---

constexpr std::int64_t meritOf(std::int64_t contributed) { return contributed / 250; }

std::int64_t earnedFor(Player& player, Id64 guild) {
    std::int64_t merit = 0;
    for (const Merit::Work& work : player.state<Merit>().week())
        if (work.guild == guild) merit += work.merit;
    return merit;
}
// Goes over all players and not over the members, as merit earned for a guild stays with it when
// the player leaves. A guild that is gone still has that part.
std::int64_t meritOf(GameServer& server, Id64 id) {
    const Guild* guild = findGuild(server, id);
    std::int64_t merit = guild ? meritOf(guild->givenByOthers) : 0;
    for (auto& [account, player] : server.players()) merit += earnedFor(player, id);
    return merit;
}

// Whoever has done less than others gets less, and who has done nothing gets nothing. Each guild that he has worked for
// pays its part.
std::int64_t dividend(Player& player, Id64 guild) {
    // If a guild's merit brings 200 diamonds, the usual merit is 400, and he earned 300 in all,
    // 100 of it here, then he is at 75 percent. If the bounds allow that, he gets 200 * 75 * 100 /
    // 300 / 100 = 50. Dividing comes last to lose less by rounding.
    const std::int64_t ofGuild = meritOf(player.server(), guild), own = earnedFor(player, guild);
    // Also keeps the division below from meeting 0, since `inAll` is at least `own`.
    if (own <= 0) return 0;
    std::int64_t diamonds = 0, inAll = 0;
    // The last row reached counts, so the rows must be sorted by rising merit. Below the first one
    // there is nothing to share.
    for (const MeritWeekRow& band : guildTables().meritWeeks)
        if (ofGuild >= band.guild_achieve.at(0)) diamonds = band.zs_awards;
    for (const Merit::Work& work : player.state<Merit>().week()) inAll += work.merit;
    const Value bounds = guildTables().taskSettings.find(guild_setting::shareBounds)->value;
    const std::int64_t percent = inAll * 100 / std::max(1, getTaskVar(guild_setting::usualMerit));
    return diamonds * std::clamp(percent, bounds[0].integer(), bounds[1].integer()) * own / inAll / 100;
}

void showDividend(Session& s, const DividendAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<DividendReply>(guild::noGuild);
    s.reply(
        DividendReply{meritOf(s.server, guild->id), earnedFor(s.player(), guild->id), dividend(s.player(), guild->id)});
}

// Also by guilds that he has left, and by those that are gone.
void payWeek(Player& player) {
    constexpr std::int32_t letter = 100014;
    for (const Merit::Work& work : player.state<Merit>().week())
        if (const std::int64_t amount = dividend(player, work.guild); amount > 0)
            sendMail(player, letter,
                     {{"merit", toText(meritOf(player.server(), work.guild))}, {"money_zs", toText(amount)}}, {},
                     inDiamonds(amount));
}
const Midnights weekIsOver{[](GameServer& server, std::int64_t midnight) {
    if (weekday(midnight) != 1) return;
    std::vector<Guild>& all = guilds(server, midnight);
    // Everybody is paid before anybody is cleared: a dividend depends on the merit of all who
    // worked for the guild, so clearing along the way would leave less for those who come later.
    // For the same reason `givenByOthers` is set to 0 at the very end.
    for (auto& [account, player] : server.players()) payWeek(player);
    for (auto& [account, player] : server.players()) {
        player.state<Merit>().ofWeek = 0;
        player.state<Merit>().elsewhere.clear();
    }
    for (Guild& guild : all) guild.givenByOthers = 0;
}};

// The sums of the week and of all time stay, and so does `at`, by which listMerit() knows whether
// `ofToday` is of today.
const NewDays nextDay{[](Player& player) {
    Merit& merit = player.state<Merit>();
    merit.today.clear(), merit.claimed.clear(), merit.opened.clear(), merit.bought.clear();
    merit.ofToday = 0;
}};

void listMerit(Session& s, const MeritListAsk&) {
    const Guild* guild = guildOf(s.player());
    if (!guild) return s.refuse<MeritListReply>(guild::noGuild);
    MeritListReply reply;
    for (const GuildMember& member : guild->members) {
        GuildMemberEntry& entry = reply.guildAchieveList.emplace_back(entryOf(s.server, member.who));
        entry.job = member.job;
        Player* player = playerOf(s.server, member.who);
        // If he has earned nothing today, `ofToday` may still be that of an earlier day, so 0 is
        // shown. For members without a player, the merit comes from what they gave.
        const bool worksToday = player && isToday(player->state<Merit>().at);
        entry.todayPoint = !player ? meritOf(member.givenToday()) : worksToday ? player->state<Merit>().ofToday : 0;
        entry.totalPoint = player ? player->state<Merit>().total : meritOf(member.total);
    }
    s.reply(reply);
}

// --- the shop ---

int buy(Player& player, const Guild& guild, const MeritShopAsk& ask) {
    const MeritGoodsRow* goods = guildTables().meritGoods.find(ask.cfgId);
    if (!goods) return status::notHere;
    if (guild.level < goods->guild_lvl) return status::notYet;
    return sell(player,
                {.item = goods->mid,
                 .amount = goods->amount,
                 .limit = goods->limit_count,
                 .costs = {{money::merit, goods->cost_count * ask.amount}},
                 .shop = shop_id::merit},
                ask.amount, player.state<Merit>().bought[goods->id]);
}

void trade(Session& s, const MeritShopAsk& ask) {
    Player& player = s.player();
    const Guild* guild = guildOf(player);
    if (!guild) return s.refuse<MeritShopReply>(guild::noGuild);
    if (ask.type == MeritShopAsk::buy)
        if (const int fault = buy(player, *guild, ask)) return s.refuse<MeritShopReply>(fault);
    MeritShopReply reply{.achieveCardCount = player.money(money::merit)};
    // Lists all goods, also those the guild's level doesn't allow yet. With a limit of 5 and 2
    // bought, 3 are left; goods never bought get an entry of 0 in `bought` by being looked up.
    for (const MeritGoodsRow& goods : guildTables().meritGoods)
        reply.leftItemList[goods.id] = goods.limit_count - player.state<Merit>().bought[goods.id];
    s.reply(reply);
}

const Handlers tasks{on<GuildTasksAsk>(work, {property_index::GUILD_TASK_RP}), on<DividendAsk>(showDividend),
                     on<MeritListAsk>(listMerit), on<MeritShopAsk>(trade)};

}  // namespace
