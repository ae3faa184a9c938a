#pragma once
// What the calendar brings, and what of it waits for a player.
#include "message/sign_in.hpp"
#include "message/tables.hpp"

struct SignInRow {
    std::int32_t id{};  // the day
    ItemEntries awards;
    std::int32_t vip_lvl{};  // from this level on the award comes twice; 0: it never does
    FIELDS(SignInRow, id, awards, vip_lvl);
};
const Table<SignInRow>& signInDays();

struct SignInStreakRow {
    std::int32_t id{};  // so many days without a gap
    ItemEntries award;
    FIELDS(SignInStreakRow, id, award);
};
const SignInStreakRow& signInStreak(const SignInReply& page);  // the next one

bool streakGiftWaits(const SignInReply& page);
bool secondHelpingWaits(const SignInReply& page, std::int32_t day, std::int32_t vip);
bool signInWaits(const SignInReply& page, std::int32_t vip);  // anything at all: the mark on the town's button
