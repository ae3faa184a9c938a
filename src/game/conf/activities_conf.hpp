#pragma once
// The tabs of the activity hubs, and the modes of the trial hub. Each activity reads its own tables itself.
#include "game/base/conf.hpp"
#include "message/activities.hpp"

struct FubenRow {
    std::int32_t id{};  // see trials.hpp
    std::string name, src, desc1, desc2;
    std::int32_t lv{}, isopen{}, sort{};
    std::string show_tips;  // why it is closed, in place of the level
    // What is seen of it: a room, and how far down in its picture the middle of the card is; or, on the landscape
    // `src`, a single thing and its size in per cent.
    std::string scene, sight;
    std::int32_t scene_at{}, sight_size{};
    FIELDS(FubenRow, id, name, src, desc1, desc2, lv, isopen, sort, show_tips, scene, sight, scene_at, sight_size);
};

class ActiveConf : public BaseConf {
public:
    ActiveConf() : BaseConf("activeConf") {}
    std::vector<const FubenRow*> getallFuben() const;
    std::vector<const ActivityRow*> getallactive() const;  // in the order of their tabs
    const ActivityRow* getConfItem(std::int32_t activity) const { return activities_.find(activity); }
    const EventDaysRow* daysOf(std::int32_t activity) const { return days_.find(activity); }
    std::int32_t groupOf(std::int32_t activity) const;  // see `ActivityRow`; a group's own number: itself

private:
    Table<ActivityRow> activities_;
    Table<EventDaysRow> days_;
    Table<FubenRow> trials_{"fuben_active"};
};

namespace conf {
ActiveConf& active();
}
