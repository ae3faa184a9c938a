#pragma once
// The marks of the main screen and its page bar: something waits behind this entry. The screens know no feature; each
// adds its own marks in its source file:
//     BADGE(guild, [] { return cache::Guild().requests(); })
// and announces `BadgesChanged` when they may be different. What follows from properties, money or the bag needs no
// word.
#include <cstdint>
#include <string>

#include "game/base/view_name.hpp"

enum class Entry {
    recharge,  // buttons of the main screen
    vipShop,
    signIn,
    tasks,
    bag,
    friends,
    firstRecharge,
    limitedEvents,
    festival,
    mail,  // its houses
    activity,
    lottery,
    compose,
    guild,
    contest,
    shop,
    corps,
    artifacts,
    lineUp,  // the page bar
    campaign,
    adventure,
    trials,
    events,
    chat,
};

// Above 0: so many; below 0: a dot.
using BadgeCount = std::int64_t (*)();
bool addBadge(Entry entry, BadgeCount count);
// Counts add up; a dot shows where there are none. Nothing waits behind a screen that is not built.
std::int64_t badgeOf(Entry entry, const ViewName& screen);
std::int64_t badgeOf(Entry entry);

#define BADGE(entry, ...) static const bool entry##Badge = addBadge(Entry::entry, __VA_ARGS__);

struct BadgesChanged {};

// What stands beside a house: how near its next treasure is. Asked for each second.
using EntryHint = std::string (*)();
bool addHint(Entry entry, EntryHint hint);
std::string hintOf(Entry entry);

#define HINT(entry, ...) static const bool entry##Hint = addHint(Entry::entry, __VA_ARGS__);
