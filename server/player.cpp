/*
 * Holds what a player owns and is: money, properties, level, the passing of time and the pack. A
 * change is written to his state first and then pushed, and the push is dropped when nobody is
 * playing, so the state alone has to be complete. Amounts of money pass through earn and amounts
 * of items through change, which also tell the client. Time is not counted by a clock of its own:
 * regenerate works out what the seconds since the last call have brought, and starts a new day
 * when one has begun.
 */
#include "server/player.hpp"

#include "message/pack.hpp"
#include "message/role_rows.hpp"
#include "message/rules/growth.hpp"
#include "message/rules/vip.hpp"
#include "message/tables.hpp"
#include "platform/calendar.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "server/deeds.hpp"

namespace {

// The band is the range of slot numbers in which an item lies. freeSlot counts up from it and
// change reads it back from the index, so the choice made here also decides how the client is
// told.
ItemBand bandOfKind(std::int32_t kind) {
    switch (kind) {
        case 7: return ItemBand::materials;
        case 8: return ItemBand::fragments;
        case 9: return ItemBand::gems;
        case 11: return ItemBand::runes;
        default: return ItemBand::bag;
    }
}

// Things that want to lie in the bag for a while. The client counts what is written on them: up, or down.
struct Slow {
    std::int32_t mId, property;
    std::int64_t seconds;
};
constexpr Slow slowThings[] = {{221015025, item_property::LEFT, 60},
                               {221015026, item_property::LEFT, 600},
                               {221015027, item_property::LEFT, 3600},
                               {item_id::NEIGHBOURS_GIFT, item_property::HELD, 7200}};

// Goes by slot, not by item: freeSlot overwrites the time when a number is used again.
struct Arrivals {
    std::map<std::int32_t, std::int64_t> bySlot;  // when
    FIELDS(Arrivals, bySlot);
};
// Goes by item id, so the number outlives the heap and is written on the next one that arrives.
struct Uses {
    std::map<std::int32_t, std::int64_t> byItem;
    FIELDS(Uses, byItem);
};

// Four property ids that belong together: how many there are, how many there may be, the seconds
// until the next one and the seconds that one takes.
struct Counter {
    std::int32_t count, limit, countdown, interval;
};
constexpr Counter counters[] = {
    {property_index::TILI, property_index::MAX_TILI, property_index::TILI_TIMES, property_index::TILI_TIMES_RESET},
    {property_index::ADVENT_COUNT, property_index::ADVENT_MAXCOUNT, property_index::ADVENT_TIMES,
     property_index::ADVENT_TIMES_RESET},
    {property_index::ATHLETICS_COUT, property_index::ATHLETICS_MAX, property_index::ATHLETICS_TIMES_LAST,
     property_index::ATHLETICS_TIMES_RESET}};

// Everybody begins well rested.
const NewPlayers attempts{[](Player& player) {
    for (const Counter& one : counters) player.setProperty(one.count, vipLimit(player.role().vip, one.limit));
}};

// What cards and equipment come with.
PropertyMap untrained(const ItemRow& item) {
    if (item.type != pack_type::EQUIPMENT && item.type != pack_type::SPRITE) return {};
    PropertyMap values = worthOf({.mId = item.id});
    if (item.type == pack_type::SPRITE) values[property_index::LV] = 1;
    return values;
}

// A time of 0 means that regenerate has not run yet, which it takes as the sign of a first visit.
struct LastSeen {
    std::int64_t at{}, daysAway{};
    BegunDays days;
    FIELDS(LastSeen, at, daysAway, days);
};

// The console takes any number: what is held stays small enough to reckon with.
constexpr std::int64_t mostHeld = 1'000'000'000'000'000;
std::int64_t within(std::int64_t number) { return std::clamp(number, -mostHeld, mostHeld); }

}  // namespace

void Player::push(const Format& format, const void* record) {
    if (session && session->playing) session->push(format, record);
}

// True only the first time a day is seen among the last 40 begun. Should the clock go back to a
// remembered day, that day does not begin again. The newest entry stands at the end, where today
// looks for it.
bool BegunDays::begins(std::int64_t at) {
    constexpr std::size_t kept = 40;
    const std::int64_t day = dayNumber(at);
    if (std::ranges::count(last, day)) return false;
    if (last.size() == kept) last.erase(last.begin());
    last.push_back(day);
    return true;
}

// --- money ---

std::int64_t Player::money(std::int32_t type) { return state<Money>().amountOf(type); }

void Player::earn(std::int32_t type, std::int64_t amount) {
    std::int64_t* held = state<Money>().ofType(type);
    if (!held) return print("there is no money of type ", type);
    // The result stays between 0 and mostHeld, whatever amount is asked for.
    const std::int64_t before = std::exchange(*held, std::clamp<std::int64_t>(*held + within(amount), 0, mostHeld));
    // From here on amount is what really moved. With 30 held, a loss of 50 leaves 0 and is
    // reported as 30 spent.
    amount = *held - before;
    push(MoneyPush{{{type, *held}}});
    if (amount > 0) happened(*this, Deed::moneyEarned, amount, type);
    if (amount < 0) happened(*this, Deed::moneySpent, -amount, type);
}

// All or nothing: when the money is short nothing is taken and false comes back.
bool Player::pay(std::int32_t type, std::int64_t amount) {
    if (money(type) < amount) return false;
    earn(type, -amount);
    return true;
}

void Player::tellMoney() {
    MoneyPush all;
    for (std::int32_t type = money::gold; type <= money::last; ++type)
        if (const std::int64_t* held = state<Money>().ofType(type)) all.money[type] = *held;
    push(all);
}

// --- properties ---

// What the role record tells stands only there.
std::int64_t Player::property(std::int32_t id) {
    // An id without an entry reads as 0, and looking does not create one.
    const auto& all = state<Properties>().byId;
    const auto found = all.find(id);
    switch (id) {
        case property_index::EXP: return role().roleExp;
        case property_index::LV: return level();
        case property_index::POWER: return role().power;
        case property_index::HEAD_CODE: return role().vipIcon;
        case property_index::VIPLV: return role().vip;
        default: return found == all.end() ? 0 : found->second;
    }
}

// The counterpart of property. Both need the same five cases, or a value would be written in one
// place and read in another.
void Player::write(std::int32_t id, std::int64_t value) {
    switch (id) {
        case property_index::EXP: role().roleExp = value; break;
        case property_index::LV: role().roleLevel = static_cast<std::int32_t>(value); break;
        case property_index::POWER: role().power = value; break;
        case property_index::HEAD_CODE: role().vipIcon = static_cast<std::int32_t>(value); break;
        case property_index::VIPLV: role().vip = static_cast<std::int32_t>(value); break;
        default: state<Properties>().byId[id] = value;
    }
}

void Player::setProperties(std::vector<Property> values) {
    for (auto& [id, value] : values) {
        value = within(value);
        write(id, value);
    }
    // What the session reckons for itself is stored above but not sent. If nothing else is left,
    // there is no push.
    if (session) std::erase_if(values, [this](const Property& one) { return session->reckons(one.type); });
    if (!values.empty()) push(PropertyPush{values});
}

// The stamina and attempts may go beyond their limits; regenerate then adds none until they have
// fallen below again.
void Player::reachLevel(std::int64_t level) {
    setProperties({{property_index::LV, level},
                   {property_index::TILI, property(property_index::TILI) + 5},
                   {property_index::ADVENT_COUNT, property(property_index::ADVENT_COUNT) + 2}});
    happened(*this, Deed::levelReached, level);
}

// Experience counts from the start of the present level. If level 1 needs 100 and level 2 needs
// 150, then 80 held and 200 learned make 280: level 2 with 180 left, then level 3 with 30.
void Player::learn(std::int64_t experience) {
    const Table<RoleLevelRow> levels;
    std::int64_t held = property(property_index::EXP) + experience;
    // Without a row for the next level the climb ends, and the surplus stays as experience.
    for (const RoleLevelRow* level = levels.find(this->level()); level && levels.find(level->id + 1);
         level = levels.find(level->id + 1)) {
        const std::int64_t needed = valueIn(level->att, property_index::EXP);
        if (held < needed) break;
        held -= needed;
        reachLevel(level->id + 1);
    }
    // Written once, after the climb; until then the property still shows the old experience.
    setProperty(property_index::EXP, held);
}

std::int64_t Player::seenAt() { return state<LastSeen>().at; }
// The day that regenerate last began, which can lag behind the clock. Before the first one the
// calendar answers.
std::int64_t Player::today() {
    const auto& begun = state<LastSeen>().days.last;
    return begun.empty() ? dayNumber(GameServer::now()) : begun.back();
}
std::int64_t Player::daysAway() { return state<LastSeen>().daysAway; }

void Player::regenerate(std::int64_t now) {
    const std::int64_t before = std::exchange(state<LastSeen>().at, now);
    // A clock that went back counts as no time passed.
    const std::int64_t elapsed = std::max<std::int64_t>(0, now - before);
    if (session && session->playing) state<Properties>().byId[property_index::ONLINE_TIME] += elapsed;
    BegunDays& days = state<LastSeen>().days;
    // The day of the last visit is entered first, so a second visit on it does not count as a new
    // day.
    if (before != 0) days.begins(before);
    // begins stands first so that the day is recorded on a first visit too, though nothing is run
    // then. daysAway is set before the run, where it can be read.
    if (days.begins(now) && before != 0) {
        state<LastSeen>().daysAway = dayNumber(now) - dayNumber(before);
        NewDays::run(*this);
    }
    auto& all = state<Properties>().byId;
    for (const Counter& one : counters) {
        // Limits and intervals are taken afresh from the VIP level, so a rise in it takes effect
        // at the next call.
        for (const std::int32_t privilege : {one.limit, one.interval}) all[privilege] = vipLimit(role().vip, privilege);
        const std::int64_t missing = all[one.limit] - all[one.count], interval = all[one.interval];
        if (missing <= 0 || interval <= 0 || elapsed <= 0) continue;
        // A countdown of 0 means that none was running, so a whole interval lies ahead.
        const std::int64_t left = all[one.countdown] > 0 ? all[one.countdown] : interval;
        // With 100 seconds left, an interval of 360 and 900 elapsed, the first comes after 100 and
        // the remaining 800 bring two more: 3 gained. The next is then 100 + 3 * 360 - 900 = 280
        // seconds away.
        const std::int64_t gained = elapsed < left ? 0 : 1 + (elapsed - left) / interval;
        all[one.count] += std::min(gained, missing);
        // A full counter has nothing to wait for, so its countdown stops at 0.
        all[one.countdown] = gained < missing ? left + gained * interval - elapsed : 0;
    }
}

// --- items ---

std::int64_t Player::held(std::int32_t mId) {
    std::int64_t sum = 0;
    for (const PackItem& item : state<Pack>().items)
        if (item.mId == mId) sum += item.amount;
    return sum;
}

// Points into the pack, so it holds only until a slot is added or removed.
PackItem* Player::item(std::int32_t index) {
    auto& items = state<Pack>().items;
    const auto found =
        std::find_if(items.begin(), items.end(), [=](const PackItem& one) { return one.index == index; });
    return found == items.end() ? nullptr : &*found;
}

// Takes the lowest free number above the start of the band. The new slot has no amount yet, by
// which change knows it as new. Adding it can move the whole pack in memory, so references to
// other items must be fetched again.
PackItem& Player::freeSlot(std::int32_t mId, ItemBand band) {
    std::set<std::int32_t> used;
    for (const PackItem& one : state<Pack>().items) used.insert(one.index);
    std::int32_t index = static_cast<std::int32_t>(band) + 1;
    while (used.contains(index)) ++index;
    PackItem& slot = state<Pack>().items.emplace_back(
        PackItem{.index = index, .mId = mId, .propertys = untrained(*server_.items.find(mId))});
    // Has to come before secondsToWait, which reads this time.
    state<Arrivals>().bySlot[index] = GameServer::now();
    secondsToWait(slot);
    if (const std::int64_t made = uses(mId)) slot.propertys[item_property::USED] = made;
    // Runs before the caller fills the slot through change, so what is written on the item here
    // reaches the client with its first push.
    NewItems::run(*this, slot);
    return slot;
}

std::int64_t Player::secondsToWait(PackItem& item) {
    const auto slow = std::ranges::find(slowThings, item.mId, &Slow::mId);
    if (slow == std::end(slowThings)) return 0;
    // After 1500 seconds a thing that counts up to 7200 shows 1500 and 5700 is returned; one that
    // counts down from 3600 shows 2100 and returns the same.
    const std::int64_t held = passedSince(state<Arrivals>().bySlot[item.index], GameServer::now());
    const std::int64_t left = std::max<std::int64_t>(0, slow->seconds - held);
    item.propertys[slow->property] = slow->property == item_property::HELD ? held : left;
    return left;
}

std::int64_t& Player::uses(std::int32_t mId) { return state<Uses>().byItem[mId]; }

void Player::give(std::int32_t mId, std::int64_t amount) {
    if (const std::int32_t type = moneyOfItem(mId)) return earn(type, amount);
    const ItemRow* row = server_.items.find(mId);
    if (!row) return print("there is no item ", mId);
    auto& owned = state<Pack>().owned;
    // A card is noted here once, however many copies arrive. Taking it out of the pack leaves the
    // note, so owned tells what he has ever been given.
    if (row->type == pack_type::SPRITE && !std::ranges::count(owned, mId)) owned.push_back(mId);
    // A heap holds at least one; with 0 the loop below would open slots without using up the
    // amount.
    const std::int64_t most = std::max(row->overlap, 1);
    const ItemBand band = bandOfKind(row->type);
    if (band != ItemBand::gems)  // the client keeps each heap of gems as it came
        for (PackItem& item : state<Pack>().items)
            if (item.mId == mId && item.amount < most && amount > 0) {
                const std::int64_t added = std::min(amount, most - item.amount);
                amount -= added;
                change(item, added);
            }
    constexpr int mostSlots = 500;  // at once
    for (int slots = 0; amount > 0 && slots < mostSlots; ++slots) {
        const std::int64_t added = std::min(amount, most);
        amount -= added;
        change(freeSlot(mId, band), added);
    }
}

// Foresees how many new slots give would open, without changing anything. Only the bag counts:
// money, unknown items and the other bands give 0. With heaps of 10, one of 7 held and 25 to come,
// 22 remain after filling it, which need 3 slots.
std::int64_t Player::slotsFor(std::int32_t mId, std::int64_t amount) {
    const ItemRow* row = moneyOfItem(mId) ? nullptr : server_.items.find(mId);
    if (!row || bandOfKind(row->type) != ItemBand::bag) return 0;
    const std::int64_t most = std::max(row->overlap, 1);
    for (const PackItem& item : state<Pack>().items)
        if (item.mId == mId) amount -= most - item.amount;
    return amount > 0 ? (amount - 1) / most + 1 : 0;
}

void Player::give(const ItemEntries& items) {
    for (const ItemEntry& item : items) give(item.mId, item.amount);
}

bool Player::take(std::int32_t mId, std::int64_t amount) {
    // Tested before anything is touched, so a failed call takes nothing. It also ensures that the
    // search below finds a heap while some amount is left.
    if (held(mId) < amount) return false;
    while (amount > 0) {
        // Looked up anew in each round, because takeFrom may erase the heap and shift the others.
        PackItem& item = *std::ranges::find(state<Pack>().items, mId, &PackItem::mId);
        const std::int64_t taken = std::min(amount, item.amount);
        amount -= taken;
        takeFrom(item, taken);
    }
    return true;
}

void Player::takeFrom(PackItem& item, std::int64_t amount) {
    change(item, -std::min(amount, item.amount));
    // Empty heaps go only after change has told the client. The reference that was passed in must
    // not be used after this.
    std::erase_if(state<Pack>().items, [](const PackItem& one) { return one.amount == 0; });
}

// For a heap whose properties changed while its amount did not.
void Player::changed(const PackItem& item) { push(PackPush{{PackChange::add, {std::make_shared<PackItem>(item)}}}); }

// Each store of the client hears of a change in its own way: the bag takes the new total, materials the difference,
// gems whole heaps, fragments a heap that takes the place of the old one.
void Player::change(PackItem& item, std::int64_t difference) {
    const bool isNew = item.amount == 0;
    const ItemBand band = itemBand(item.index);
    const auto tell = [this](std::int32_t operation, PackItem told) {
        push(PackPush{{operation, {std::make_shared<PackItem>(std::move(told))}}});
    };
    // Goes out with the old amount, before it changes; the heap then comes back below as a new
    // one, unless it is empty.
    if (band == ItemBand::gems && !isNew) tell(PackChange::remove, item);
    item.amount += difference;
    if (band == ItemBand::gems && item.amount == 0) return;
    // A copy, so the amount written for the client does not touch the pack.
    PackItem told = item;
    // When a heap of 50 loses 20, materials hear remove with 20, fragments remove with 30, and the
    // bag add with 30.
    if (band == ItemBand::materials) told.amount = std::abs(difference);
    const bool lessens = band == ItemBand::materials && difference < 0,
               replaces = band == ItemBand::fragments && !isNew;
    tell(lessens || replaces ? PackChange::remove : PackChange::add, told);
}
