// The cores of the stars: copies go in, and the whole line-up shines a little more.
#include "message/rules/science_core.hpp"

#include "message/rules/growth.hpp"
#include "server/bag.hpp"
#include "server/growth.hpp"

namespace {

constexpr std::int64_t experienceOfBox = 10;

// The stored state has the same type as the reply, so the answer to CoresAsk is the state itself.
CoresReply& coresOf(Player& player) { return player.state<CoresReply>(); }

void feed(Session& s, const CoreFeedAsk& ask) {
    Player& player = s.player();
    CoresReply& cores = coresOf(player);
    const CoreRow* core = coreTables().cores.find(ask.mid);
    if (!core) return s.refuse<CoreFeedReply>(status::notUsable);
    if (!isUsable(cores, starOf(*core), player.level())) return s.refuse<CoreFeedReply>(core_status::closed);
    const std::int32_t step = stepOf(cores, core->id);
    // The step counts the copies already put in, and cons has one entry for each: with 3 entries,
    // steps 0, 1 and 2 still take a copy and step 3 is full.
    if (step >= std::ssize(core->cons)) return s.refuse<CoreFeedReply>(core_status::full);
    PackItem* copy = player.item(ask.packIndex);
    if (!copy) return s.refuse<CoreFeedReply>(core_status::wrongCard);
    if (!isSpare(*copy)) return s.refuse<CoreFeedReply>(core_status::inLineUp);
    if (!takes(*core, step, *copy)) return s.refuse<CoreFeedReply>(core_status::wrongCard);
    // Everything has been checked by now; the copy and the step change together, and then the
    // strength is reckoned anew.
    player.takeFrom(*copy, 1);
    cores.allStep[core->id] = step + 1;
    reckon(player);
    s.reply(CoreFeedReply{core->id, step + 1});
}

void takeBack(Session& s, const CoreTakeBackAsk& ask) {
    Player& player = s.player();
    const CoreRow* core = coreTables().cores.find(ask.mid);
    const std::int32_t step = core ? stepOf(coresOf(player), core->id) : 0;
    // Step 0 has nothing to give back, which also covers an unknown core. Once the box is open,
    // its copies stay in.
    if (step < 1 || step >= core::opened) return s.refuse<CoreTakeBackReply>(core_status::opened);
    if (!hasRoom(player, {{core->id, 1}})) return s.refuse<CoreTakeBackReply>(status::bagFull);
    player.give(core->id, 1);
    PackItem& copy = player.state<Pack>().items.back();
    // The copy returns at the stage asked for by the step that is undone: going back from step 3
    // uses cons[2], the entry for the step from 2 to 3.
    copy.propertys[item_property::STAGE] = core->cons[static_cast<std::size_t>(step - 1)];
    coresOf(player).allStep[core->id] = step - 1;
    reckon(player, copy);
    s.reply(CoreTakeBackReply{core->id, step - 1, {{core->id, 1}}});
}

void openBox(Session& s, const CoreBoxAsk& ask) {
    Player& player = s.player();
    CoresReply& cores = coresOf(player);
    const CoreRow* core = coreTables().cores.find(ask.mid);
    if (!core || !isFull(*core, stepOf(cores, core->id))) return s.refuse<CoreBoxReply>(core_status::opened);
    // Room is checked before the step changes, so a full bag leaves the box closed and still to be
    // had.
    if (!hasRoom(player, core->award)) return s.refuse<CoreBoxReply>(status::bagFull);
    const std::int32_t star = starOf(*core);
    player.give(core->award);
    cores.allStep[core->id] = core::opened;
    // Adds and keeps the new total for the reply: 20 before becomes 30 in both.
    const std::int64_t experience = cores.starExp[star] += experienceOfBox;
    s.reply(CoreBoxReply{core->id, core::opened, star, experience, core->award});
}

void reward(Session& s, const StarRewardAsk& ask) {
    Player& player = s.player();
    const StarRow* star = coreTables().stars.find(ask.starIndex);
    if (!star || rewardOf(coresOf(player), *star) != StarReward::ready)
        return s.refuse<StarRewardReply>(status::notYet);
    if (!hasRoom(player, star->award)) return s.refuse<StarRewardReply>(status::bagFull);
    player.give(star->award);
    // Noted after the gift is handed over; rewardOf, asked above, reads the same state to tell
    // whether a reward is ready.
    coresOf(player).starSign[star->id] = 1;
    s.reply(StarRewardReply{star->id, 1, star->award});
}

const Growth shine{[](Player& player, const PackItem& card, PropertyMap& values) {
    // Cards outside the line-up get nothing; each one inside gets the gifts of all cores,
    // whichever card was fed to them.
    if (card.property(item_property::TEAM_SLOT) <= 0) return;
    for (const auto& [id, step] : coresOf(player).allStep)
        if (const CoreRow* core = coreTables().cores.find(id)) addGift(values, giftOf(*core, step));
}};

// The first star shines, and waits to be thanked; the second one has its first cards.
const SeasonedPlayers stargazer{[](Player& player) {
    CoresReply& cores = coresOf(player);
    std::int32_t step = 0;
    for (const CoreRow& core : coreTables().cores) {
        const std::int32_t star = starOf(core);
        // The experience grows by 10 for each core of the first star, as it would if the boxes had
        // been opened one by one.
        if (star == 1) cores.allStep[core.id] = core::opened, cores.starExp[star] += experienceOfBox;
        // The old value is stored before counting on: the cores of the second star get 0, 1, 2 and
        // so on, staying below core::opened, and the rest are left alone.
        if (star == 2 && step < core::opened) cores.allStep[core.id] = step++;
    }
    reckon(player);
}};

const Handlers cores{
    on<CoresAsk>([](Session& s, const CoresAsk&) { s.reply(coresOf(s.player())); }),
    on<CoreFeedAsk>(feed),
    on<CoreBoxAsk>(openBox),
    on<CoreTakeBackAsk>(takeBack),
    on<StarRewardAsk>(reward),
};

}  // namespace
