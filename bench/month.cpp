// What becomes of a month: players of three habits live through it on the local game server, and care for what they
// have. How fast they grow, where the road stops them, and what piles up in their bags:
//     build/play/bench_month          # thirty days, in a few minutes
//     build/play/bench_month 45 3     # only the third habit
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ranges>
#include <set>

#include "message/adventure.hpp"
#include "message/arcane.hpp"
#include "message/arena.hpp"
#include "message/campaign.hpp"
#include "message/cards.hpp"
#include "message/daily_gifts.hpp"
#include "message/daily_goals.hpp"
#include "message/dungeons.hpp"
#include "message/guild.hpp"
#include "message/guild_dungeon.hpp"
#include "message/guild_prayer.hpp"
#include "message/guild_shop.hpp"
#include "message/joined.hpp"
#include "message/mail.hpp"
#include "message/meals.hpp"
#include "message/opening_ranks.hpp"
#include "message/opening_week.hpp"
#include "message/partners.hpp"
#include "message/races.hpp"
#include "message/rules/arcane.hpp"
#include "message/rules/arena.hpp"
#include "message/rules/awakening.hpp"
#include "message/rules/campaign.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/devices.hpp"
#include "message/rules/dungeons.hpp"
#include "message/rules/skills.hpp"
#include "message/rules/tavern.hpp"
#include "message/rules/tower.hpp"
#include "message/shop.hpp"
#include "message/sign_in.hpp"
#include "message/tasks.hpp"
#include "message/tournament.hpp"
#include "message/tower.hpp"
#include "message/welcome.hpp"
#include "message/world_boss.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "server/chance.hpp"
#include "support/captain.hpp"

namespace {

using namespace property_index;

// --- what is written down about a player ---

struct StageStory {
    // Days count from 1. No stars means not won yet, and only then does wonDay tell nothing.
    int tries{}, firstDay{}, wonDay{}, stars{};
    bool firstLost{};
};
// What he held at the last booking, and the sums of all gains and all losses since the first.
struct Account {
    std::int64_t held{}, in{}, used{};
};
struct Standing {
    std::int32_t place{};  // 0: none
    std::int64_t own{}, best{};
};
// Outlives the single visits: live() hands the same one to each of them.
struct Diary {
    std::map<int, std::int32_t> levels;         // by day
    std::map<std::string, Standing> standings;  // when each ranking of the first week ended
    int firstBreakthrough{};                    // on which day
    std::map<std::int32_t, StageStory> stages;
    std::map<std::string_view, Account> accounts;
};

// This and the two below have the same signature, so that the table of things can hold them as
// plain function pointers.
template <std::int32_t type>
std::int64_t money(Player& player) {
    return player.money(type);
}
// Adds up several items as one thing, as the three kinds of polish.
template <ItemId... items>
std::int64_t held(Player& player) {
    return (player.held(items) + ...);
}
std::int64_t stories(Player& player) {  // the experience in them
    std::int64_t sum = 0;
    for (const ItemId story : EXP_STONE_ID) sum += player.held(story) * player.server().items.find(story)->exp;
    return sum;
}
// What book() keeps account of. The names are literals, so the views that serve as keys in the
// diary stay valid.
const std::pair<std::string_view, std::int64_t (*)(Player&)> things[] = {
    {"gold", money<money::gold>},         {"diamonds", money<money::diamonds>},
    {"activity", money<money::activity>}, {"stories", stories},
    {"tinder", held<221033001>},          {"sparks", held<221033002>},
    {"embers", held<221033003>},          {"polish", held<221061003, 221062003, 221063003>}};

// --- one visit, from the login to the last thing that he can afford ---

class Visit : public Captain {
public:
    // The seconds are his patience: fights and sweeps use it up, everything else is free.
    Visit(Player& player, Caller& caller, Diary& diary, int day, int seconds)
        : Captain(player, caller), diary_(diary), day_(day), patience_(seconds) {}

    // Two rounds, which differ in the pastime after the road. Gifts and growing come before each
    // walk, so he fights as strong as he can be, and once more at the end, for what the shop
    // brought.
    void pass() {
        for (const auto& pastime : {&Visit::goOut, &Visit::shop}) {
            takeGifts();
            grow();
            walk();
            (this->*pastime)();
            book();
        }
        takeGifts();
        grow();
        // A later visit on the same day writes over this, so the last level of the day stands.
        diary_.levels[day_] = player_.level();
        compare();
    }

private:
    // Reads the answer without a look at its status, unlike fight(), which has to know whether it
    // was refused.
    template <class Reply, Described Ask>
    Reply heard(const Ask& ask) {
        return caller_.replyTo<Reply>(ask).template as<Reply>();
    }
    // Asks from left to right and goes on after a refusal.
    template <Described... Asks>
    void tryAll(const Asks&... asks) {
        (did(asks), ...);
    }
    // Until he is refused, but a hundred times at most, so an ask that always succeeds cannot hold
    // him forever.
    template <Described Ask>
    void repeat(const Ask& ask) {
        for (int times = 0; times < 100 && did(ask); ++times) {}
    }
    std::vector<PackItem> bag() { return player_.state<Pack>().items; }  // a copy: what he does changes it
    // Compares what he holds with the last booking: 70 after 100 adds 30 to what was used. Gains
    // and losses between two bookings cancel out, which is why it is called after every stage of a
    // visit. At the first one, all that he holds counts as gained.
    void book() {
        for (const auto& [name, heldBy] : things) {
            Account& account = diary_.accounts[name];
            const std::int64_t more = heldBy(player_) - std::exchange(account.held, heldBy(player_));
            (more > 0 ? account.in : account.used) += std::abs(more);
        }
        const auto hasBrokenThrough = [](const PackItem& item) { return item.property(item_property::STAGE) > 0; };
        // Only the first day is kept; afterwards the bag is not even searched.
        if (diary_.firstBreakthrough == 0 && std::ranges::any_of(bag(), hasBrokenThrough))
            diary_.firstBreakthrough = day_;
    }

    // Where he stands among the others.
    void compare() {
        // Each visit overwrites the standing of the ranking that is on now, so the last one before
        // it ended remains. Without a row for it, or with nobody in it, nothing is noted.
        const auto opening = heard<OpeningRanksReply>(OpeningRanksAsk{});
        if (const auto* page = Table<OpeningRankRow>().find(opening.reqType); page && !opening.rankList.empty())
            diary_.standings[page->by] = {opening.myRankVo.ranking, opening.myRankVo.value,
                                          opening.rankList.front().value};
        // A race that is over is left alone, and its last standing remains.
        for (const auto& [race, name] : {std::pair(RaceAsk::level, "level race"), {RaceAsk::power, "power race"}})
            if (const auto all = heard<RaceReply>(RaceAsk{race}); all.remainTime > 0 && !all.rankList.empty()) {
                const auto own = std::ranges::find(all.rankList, player_.role().roleName, &Racer::playerName);
                const bool isIn = own != all.rankList.end();
                // The place is the position in the list, from 1. If his name is not there, it is
                // 0, but his own value is noted all the same.
                diary_.standings[name] = {isIn ? static_cast<std::int32_t>(own - all.rankList.begin()) + 1 : 0,
                                          race == RaceAsk::level ? player_.level() : player_.role().power,
                                          all.rankList.front().value};
            }
    }

    // Mostly he asks for everything without knowing whether it is due; a refusal costs nothing.
    void takeGifts() {
        // The sign-in day is needed to build the fifth ask, so that question goes out before the
        // first claim.
        tryAll(MailStateAsk{mail::all, mail::wholeTab(mail::news)}, DayGiftClaimAsk{}, OnlineGiftAsk{}, EatAsk{},
               SignInClaimAsk{SignInClaimAsk::ofDay, heard<SignInReply>(SignInAsk{}).currDay},
               SignInClaimAsk{SignInClaimAsk::ofStreak}, LevelTaskAsk{});
        for (const auto& [level, state] : heard<LevelGiftsReply>(LevelGiftsAsk{}).awards) did(LevelGiftAsk{level});
        for (int number = 1; number <= 7; ++number)
            tryAll(OpeningDaysAsk{number, OpeningDaysAsk::claim}, LoginDayAsk{number}, OpeningTargetAsk{number},
                   DailyGoalClaimAsk{number});
        // The first answer tells the days, a second one for each day its tasks. Only those that
        // wait to be claimed are asked for.
        for (const auto& [day, waiting] : heard<WeekReply>(WeekAsk{}).redMap)
            for (const auto& [task, state] : heard<WeekReply>(WeekAsk{day}).taskMap)
                if (state == WeekReply::waiting) did(WeekTaskAsk{task});
        for (const int kind : {TaskListAsk::daily, TaskListAsk::achievements})
            for (const TaskEntry& task : heard<TaskListReply>(TaskListAsk{kind}).taskInfos)
                if (task.is_get == TaskEntry::done) did(TaskClaimAsk{task.taskId});
        for (int chest = 1; chest <= 4; ++chest) did(ActivityChestAsk{chest});
        // Three boxes to a chapter, and only for chapters whose count says that something is
        // there.
        for (const auto& [chapter, count] : heard<ChapterMarksReply>(ChapterMarksAsk{}).chapterRedMap)
            for (int box = 0; count > 0 && box < 3; ++box) did(BoxAsk{chapter, box});
        if (player_.property(RED_COPY_RANK) > 0)
            for (const StarAwardRow& row : Table<StarAwardRow>()) did(StarAwardAsk{row.stars});
        // Booked now, before growing uses up what the gifts brought.
        book();
    }

    // --- growing ---

    void grow() {
        // Opened first, so that the contents can be used below, and booked at once: what comes out
        // of a chest and is spent right away would otherwise not show.
        unpack();
        book();
        care();
        refine();
        for (std::int32_t place = 1; place <= lineUpPlaces; ++place)
            if (const PackItem* card = standingAt(place)) raise(place, *card);
        // Each node is raised until it is refused before the next one has its turn, so the earlier
        // ones get the most.
        for (const ArcaneNodeRow& node : arcaneTables().nodes) repeat(ArcaneNodeAsk{node.id});
        did(ArcaneDoorAsk{});
        for (const DeviceRow& device : deviceTables().devices)
            for (const Property& wheel : device.value) repeat(WheelAsk{wheelKey(device.id, wheel.type)});
        book();
    }
    // Walks through a copy of the bag, as using an item changes the real one.
    void unpack() {
        for (const PackItem& item : bag()) {
            const ItemRow& row = rowOf(item);
            const bool isPieces = row.sp_type > 0 && row.args.s_arg1.empty();
            // Pieces go only in whole sets: 47 of them at 20 each make 40, and 19 make 0, which is
            // skipped. The least is 1, so that a row without a number does not divide by zero.
            const std::int64_t each = isPieces ? std::max(1, row.args.arg2) : 1, count = item.amount / each * each;
            if (row.type == pack_type::PRO && count > 0 && (isPieces || !row.args.s_arg1.empty() || isToken(item.mId)))
                did(UseItemAsk{item.index, static_cast<std::int32_t>(count), item.mId, 1});
        }
    }
    // For each part worn at each of the places, first gathers what could be fed to it, then asks.
    // The order matters, as the asks change the bag while worn points into it.
    void refine() {
        for (std::int32_t slot = 1; slot <= lineUpPlaces; ++slot)
            for (std::int32_t part = 1; part <= wornParts; ++part) {
                const std::int32_t place = WornPlace{slot, part}.index();
                const PackItem* worn = player_.item(place);
                if (!worn || !isWorthRefining(*worn)) continue;
                std::vector<std::int32_t> spares, polish;
                for (const PackItem& thing : bag()) {
                    if (!isWorn(thing.index) && canFeed(thing, *worn)) spares.push_back(thing.index);
                    if (std::ranges::count(polishes(), thing.mId, &Polish::mId)) polish.push_back(thing.index);
                }
                // Lower parts take spare ones, each in an ask of its own, so that one refusal does
                // not spoil the rest. From firstSpiritPart on, all the polish goes in at once.
                if (part < firstSpiritPart)
                    for (const std::int32_t spare : spares) did(RefineAsk{1, place, RefineAsk::spare, {spare}});
                else if (!polish.empty()) did(RefineAsk{1, place, RefineAsk::polishes, polish});
            }
    }
    // What the card learns, who plays with it and helps it, and what awakes in its place.
    void raise(std::int32_t place, const PackItem& card) {
        // Copied at the start, because the card belongs to the player's state, and the asks below
        // change that.
        const std::int32_t index = card.index;
        const ItemId kind = card.mId;
        if (rowOf(card).color >= learnsFrom)
            for (const CardSkill& skill : skillsOf(card))
                if (skill.open) did(RaiseSkillAsk{index, RaiseSkillAsk::all, skill.id});
        repeat(PartnerRoundAsk{kind, PartnerRoundAsk::guess});
        const auto helps = [=](const PackItem& item) { return item.property(item_property::HELPER_SLOT) == place; };
        // The levels are listed from 0 and the places from 1. A helper is looked for only if his
        // level is high enough and no item helps at this place yet; the first spare card that is
        // accepted ends the search.
        if (constant("xhb_hole_lev")[place - 1].integer() <= player_.level() && std::ranges::none_of(bag(), helps))
            for (const PackItem& other : bag())
                if (isSpareCard(other) && did(HelperAsk{place, other.index, HelperAsk::enter})) break;
        const auto state = heard<AwakeningReply>(AwakeningAsk{place});
        for (std::int32_t hole = 1; hole <= holesOfLevel; ++hole)
            if (const HoleRow* row = holeAt(state.awakenLev, hole); row && !isFilled(state, place, hole)) {
                // Tries to make the material, then looks through a new copy of the bag, which has
                // it if that worked or if he had it before.
                did(MakeMaterialAsk{MakeMaterialAsk::fromAll, row->fill_id.mId, 1});
                for (const PackItem& item : bag())
                    if (item.mId == row->fill_id.mId) did(FillHoleAsk{place, hole, item.index});
            }
        // Asked even if holes are still empty; it is then up to the server to refuse.
        did(AwakenAsk{place});
    }

    // --- the road ---

    // The next stage, until it has beaten him three times, then the hard road, then what he knows.
    void walk() {
        // Begins anew with every walk, so a road that was too hard before is tried again. A win
        // does not take defeats back.
        std::map<std::int32_t, int> losses;  // by difficulty
        // Stamina comes from what he has, then from food, and only then from diamonds: the next is
        // tried when the one before fails.
        while (patience_ > 0 && (player_.property(TILI) > 0 || eat() || buyStamina())) {
            const std::int32_t level = player_.level(), next = nextStage(losses);
            // With no stage left this entry plays no part, as both uses below ask for a stage
            // first.
            int& lost = losses[difficultyOf(chapterOf(next))];
            if (next == 0 && !sweep()) break;
            // Counts as three defeats at once, so nextStage() turns to the other road instead of
            // offering the same stage forever. The next line makes it four, which changes nothing.
            if (next != 0 && !fight(next)) lost = enough;  // it is closed to him
            // Only the first defeat on a road sends him off to grow; after the second and third he
            // just tries again.
            if (next != 0 && diary_.stages[next].stars == 0 && ++lost == 1) grow();
            if (player_.level() > level) care();
        }
        book();
    }
    // The first stage in the order of the table that is not won and whose road is not given up, or
    // 0. Looking a stage up creates an empty story for it, which is why tellRoad() skips those
    // without a try.
    std::int32_t nextStage(std::map<std::int32_t, int>& losses) {
        for (const StageRow& stage : stages_)
            if (diary_.stages[stage.id].stars == 0 && losses[difficultyOf(chapterOf(stage.id))] < enough)
                return stage.id;
        return 0;
    }
    // False means that the server refused, and then neither patience nor the story changes. A lost
    // fight is true.
    bool fight(std::int32_t stage) {
        const Caller::Heard answer = caller_.replyTo<StageFightReply>(StageFightAsk{stage});
        if (answer.status != 0) return false;
        // Half a minute for a fight: 1,600 seconds last for at most 54 of them, as the last one
        // may overdraw.
        patience_ -= 30;
        StageStory& story = diary_.stages[stage];
        // Anything below zero counts as no stars, a defeat.
        const std::int32_t stars = std::max(0, answer.as<StageFightReply>().fightReport.start);
        if (story.tries++ == 0) {
            story.firstDay = day_;
            story.firstLost = stars == 0;
        }
        // Moves along with every try until the stage is won, so it has to come before the stars
        // are updated. Later wins leave it alone.
        if (story.stars == 0) story.wonDay = day_;
        story.stars = std::max(story.stars, stars);
        return true;
    }
    bool sweep() {
        patience_ -= 2;
        // From the highest stage id down, and only those won with three stars. One that was
        // refused is remembered, so the rest of the visit does not ask for it again.
        for (const auto& [stage, story] : diary_.stages | std::views::reverse)
            if (story.stars == 3 && !sweptOut_.contains(stage)) {
                if (did(SweepAsk{stage})) return true;
                sweptOut_.insert(stage);
            }
        return false;
    }
    // Only with more than 300 diamonds in hand, so the last ones are not spent on stamina.
    bool buyStamina() { return player_.money(money::diamonds) > 300 && did(BuyCountAsk{TILI, 1}); }

    // --- what else there is ---

    void goOut() {
        repeat(AdventureStrikeAsk{1});
        // He collects from a practice before he starts one, so the same visit can do both.
        for (const Encounter& one : heard<EncounterListReply>(EncounterListAsk{}).advenList)
            tryAll(QuizAnswerAsk{one.advenId, one.subjectId, 1}, PracticeCollectAsk{one.advenId},
                   PracticeStartAsk{one.advenId}, EncounterFightAsk{one.advenId});
        // The stages of a dungeon are tried from the last one backwards, each until it is refused.
        for (const OpenDungeon& one : heard<DailyDungeonsReply>(DailyDungeonsAsk{}).openFuben)
            for (const std::int32_t stage : Table<DungeonRow>().find(one.fbType)->difficulty | std::views::reverse)
                repeat(DungeonFightAsk{stage});
        repeat(BossFightAsk{BossFightAsk::one});
        compete();
        climb();
        // Without a guild he applies to each one on the list, and does not wait for an answer.
        if (!player_.role().guildId)
            for (const GuildRow& one : heard<GuildSearchReply>(GuildSearchAsk{}).guildList)
                did(ApplyAsk{one.guildId, 1});
        tryAll(PrayAsk{1}, SignUpAsk{});
        repeat(GuildFightAsk{heard<GuildDungeonReply>(GuildDungeonAsk{}).fbId});
    }
    // Against the first who is weaker than himself.
    void compete() {
        // The list is asked for again after each fight, since ranks and the number of tries may
        // have changed.
        for (auto arena = heard<ArenaReply>(ArenaAsk{}); arena.aCount > 0; arena = heard<ArenaReply>(ArenaAsk{})) {
            const auto other = std::ranges::find_if(arena.arenaList, [this](const LadderEntry& one) {
                return one.uId != player_.role().roleId && one.uPower < player_.role().power;
            });
            // If nobody is weaker, he takes on the last of the list, which must not be empty for
            // this. The rank travels in the place of an id.
            const std::int32_t rank = other == arena.arenaList.end() ? arena.arenaList.back().uRank : other->uRank;
            if (!did(ArenaFightAsk{Id64(0, static_cast<std::uint32_t>(rank))})) break;
        }
        did(ArenaRewardAsk{});
    }
    // Without what costs diamonds there.
    void climb() {
        // Starts over only if he has not done so yet, then sweeps, then climbs by hand.
        if (heard<TowerState>(TowerAsk{}).resetCount == 0) did(TowerAsk{1});
        did(TowerSweepAsk{});
        for (bool goesOn = true; goesOn;) {
            const auto tower = heard<TowerState>(TowerAsk{});
            const auto offers = heard<TowerOffersReply>(TowerOffersAsk{}).randBuffList;
            // Takes the first of the offers if he has the guts for it, before the fight, so that
            // it can help there.
            if (!offers.empty() && getTowerRandBuff(numbersIn(offers[0])[0])->guts <= tower.guts)
                did(TowerChoiceAsk{{1}});
            const int floor = TowerFloor::at(tower.passFbId).floor + 1;
            // The second number is 3 without life, 2 with a life of 1, and 1 from 2 on. The climb
            // ends with the first ask that fails.
            goesOn = did(TowerFightAsk{TowerFloor{floor, std::max(1, 3 - tower.life)}.id()});
        }
        tryAll(TowerStarsClaimAsk{1, 0}, TowerFirstsClaimAsk{1, 0}, TowerTotalClaimAsk{1, 0});
    }
    void shop() {
        repeat(DrawAsk{DrawAsk::ticket});
        // The count of free draws is read afresh each time; a refused draw ends the loop as well.
        while (freeDiamondDraws(player_.state<DrawReply>()) > 0 && did(DrawAsk{DrawAsk::diamonds})) {}
        // Ten at a time, as long as 300 diamonds remain after paying.
        while (player_.money(money::diamonds) > tavernRules().priceOfTen + 300 && did(DrawAsk{DrawAsk::tenDiamonds})) {}
        // From the last place down to 0: the test looks at the old value, the body sees one less.
        for (auto place = static_cast<std::int32_t>(arenaGoods().size()); place-- > 0;) {
            did(ArenaAwardAsk{place});
            repeat(ArenaExchangeAsk{1, place, 1});
        }
        std::vector<TowerGoodsRow> goods = getTowerEquipConf();
        // The dearest first, so that cheap goods do not eat up what he saved. Equal prices keep
        // their order.
        std::ranges::stable_sort(goods, std::greater(), &TowerGoodsRow::price);
        for (const TowerGoodsRow& row : goods) repeat(TowerExchangeAsk{row.id, 1});
        for (const SoulGoodsRow& row : SoulGoodsTables().first) did(SoulShopAsk<1>{row.id, SoulShopAsk<1>::purchase});
        // Tries rows 1 to 59 in both shops without looking whether they exist; what is refused is
        // passed over.
        for (int row = 1; row < 60; ++row)
            tryAll(HonourBuyAsk{.index = row, .amount = 1}, GuildExchangeAsk{GuildExchangeAsk::exchange, row, 1});
    }

    static constexpr int enough = 3;  // defeats
    Diary& diary_;
    int day_, patience_;
    // For this visit only, as each visit is a new object.
    std::set<std::int32_t> sweptOut_;
    const Table<StageRow> stages_;
};

// --- what came of it ---

// Chapters by ten; what is not won yet still makes him wait.
void tellRoad(const Diary& diary, int days) {
    struct Stretch {
        int stages{}, firstLost{}, longest{};
    };
    std::map<std::pair<std::int32_t, std::int32_t>, Stretch> road;
    for (const auto& [stage, story] : diary.stages) {
        if (story.tries == 0) continue;
        // Chapters 1 to 10 go under 1, chapter 11 under 11 and chapter 27 under 21, separately for
        // each difficulty.
        Stretch& stretch = road[{difficultyOf(chapterOf(stage)), (numberOf(chapterOf(stage)) - 1) / 10 * 10 + 1}];
        ++stretch.stages;
        stretch.firstLost += story.firstLost;
        // A stage first tried on day 12 and won on day 15 is a wait of 3. Not won in a month of
        // thirty days, it is 18.
        stretch.longest = std::max(stretch.longest, (story.stars ? story.wonDay : days) - story.firstDay);
    }
    // A stretch exists only once a stage was counted in it, so the division is by 1 at least.
    for (const auto& [from, stretch] : road)
        std::printf("    %s road from chapter %2d: %2d%% of first tries lost, longest wait %d days\n",
                    from.first == difficulty::normal ? "normal" : "hard  ", from.second,
                    100 * stretch.firstLost / stretch.stages, stretch.longest);
}
void tell(const Diary& diary, int days) {
    // Takes the last entry on or before the day: whoever comes every other evening has none for
    // day 14, so day 13 speaks for it. Every habit has an hour after 18, so day 1 has one.
    for (const int day : {1, 3, 7, 14, 30, 45})
        if (day <= days) std::printf("  day %d: level %d", day, std::prev(diary.levels.upper_bound(day))->second);
    std::puts("");
    tellRoad(diary, days);
    for (const auto& [name, one] : diary.standings)
        std::printf("    %-10s place %2d with %lld, the best has %lld\n", name.c_str(), one.place,
                    static_cast<long long>(one.own), static_cast<long long>(one.best));
    std::printf("    first breakthrough of a card on day %d (0: none)\n", diary.firstBreakthrough);
    // With nothing gained it divides by 1, and the share is 0.
    for (const auto& [name, account] : diary.accounts)
        std::printf(
            "    %-9s%10lld came in, %3.0f%% of it used\n", std::string(name).c_str(),
            static_cast<long long>(account.in),
            100 * static_cast<double>(account.used) / static_cast<double>(std::max<std::int64_t>(1, account.in)));
}

// Hours may be fractions, 12.5 is half past twelve. The seconds are for each visit, not for the
// day.
struct Habit {
    std::string_view name;
    std::vector<double> hours;   // at which he comes
    int everyDays{}, seconds{};  // for which he fights
};
const Habit habits[] = {{"four visits a day", {8, 12.5, 18.5, 21.5}, 1, 1600},
                        {"two visits a day", {18.5, 21.5}, 1, 2400},
                        {"every other evening", {18.5, 21.5}, 2, 2400}};

Diary live(const Habit& habit, int days) {
    constexpr double firstHour = 18;  // on the first day
    Engine engine;
    // The same seed for each habit, so they differ by what they do and not by how the dice start.
    dice().seed(1);
    // Day 1 begins at the midnight after the engine's present time.
    const std::int64_t midnight = nextMidnight(static_cast<std::int64_t>(engine.wallTime()));
    GameServer server;
    Diary diary;
    for (int day = 1; day <= days; day += habit.everyDays)
        for (const double hour : habit.hours) {
            // He joins in the evening: of four visits, the first day has only those at 18.5 and
            // 21.5.
            if (day == 1 && hour < firstHour) continue;
            // The clock jumps straight to the visit. Day 3 at 12.5 is midnight plus two days and
            // 45,000 seconds.
            engine.setWallTime(static_cast<double>(midnight + (day - 1) * aDay) + hour * 3600);
            // Every visit logs in anew, while the server and its player live on. The account comes
            // first, then a role if there is none, then the login of that role, after which the
            // player can be asked for.
            Caller caller(server);
            caller.ask(AccountLoginAsk{.accountId = "ann", .serverId = 1});
            if (!server.hasRole("ann", 1))
                caller.replyTo<CreateRoleReply>(CreateRoleAsk{.career = 1, .roleSex = 1, .roleName = "ann"});
            caller.replyTo<RoleLoginReply>(RoleLoginAsk{});
            Visit(server.player("ann"), caller, diary, day, habit.seconds).pass();
        }
    return diary;
}

}  // namespace

// The second number counts the habits from 1; with 0, or without it, all of them are lived. Any
// other number finds none, and nothing is printed.
int main(int count, char** words) {
    const int days = count > 1 ? std::atoi(words[1]) : 30, only = count > 2 ? std::atoi(words[2]) : 0;
    const ConsoleTap quiet([](std::string_view) {});
    for (int number = 1; const Habit& habit : habits)
        if (const int own = number++; only == 0 || only == own) {
            std::printf("%s\n", std::string(habit.name).c_str());
            tell(live(habit, days), days);
        }
}
