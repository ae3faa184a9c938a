#pragma once
// Activities: which there are, and which are open now.
#include "message/record.hpp"

namespace property_index {
enum : std::int32_t {
    RICHRANK = 40724,     // limited-time activity hub open: below 1 hides its button
    RICHRANKNUM = 40725,  // limited-time activity hub count
};
}

struct ActivityRow {
    static constexpr auto table = "active";
    enum Group : std::int32_t { daily = 1, events, limited };  // of the page bar, the festival square, the limited hub
    std::int32_t id{};
    std::string name, src;                  // on its tab; `src` is a pictogram
    std::int32_t color{1};                  // of its tab and its page, as a quality
    std::string land, person, says;         // who invites to it, where, and with which words
    std::string scene;                      // what lies there, below a short list
    std::int32_t active_type{}, sort{};     // the group that lists it, and its place there
    std::int32_t lv{1};                     // from which level
    std::int32_t on_off{};                  // see `ActivitiesReply::State`, unless the server says otherwise
    std::int32_t openDay{}, clearingDay{};  // of a race: the ranks stand for the days between them
    FIELDS(ActivityRow, id, name, src, color, land, person, says, scene, active_type, sort, lv, on_off, openDay,
           clearingDay);
};

// When it runs, counted from the day on which the server opened.
struct EventDaysRow {
    static constexpr auto table = "event_days";
    std::int32_t id{};
    std::int32_t day{}, days{}, every{};  // the first; how many, 0: for ever; and again each so many
    FIELDS(EventDaysRow, id, day, days, every);
};

struct ActivitiesAsk {
    static constexpr int id = 116071;
    enum For : std::int32_t { hub = 1, login, limitedHub };
    std::int32_t actType{hub};
    FIELDS(ActivitiesAsk, actType);

    std::int32_t opens{};  // the hub, with the answer, at this activity or with this group. The client's own
};
struct ActivitiesReply {
    static constexpr int id = 516071;
    enum State : std::int32_t { asListed, open, closed };
    std::map<std::int32_t, std::int32_t> acts;
    std::optional<std::int64_t> openServerTime;  // the days of activities count from there
    FIELDS(ActivitiesReply, acts, openServerTime);
};
