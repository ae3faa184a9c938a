// When the limited activities come, and what they are about.
#include "game/conf/activities_conf.hpp"
#include "game/views/activities/activity_page.hpp"

namespace {

ACTIVITY(3013, {view::ACTIVITYTIME})

class ActivityTimeView : public ActivityPage {
public:
    void init() override {
        open("ActivityTimeView");
        for (const ActivityRow* row : conf::active().getallactive())
            if (row->active_type == ActivityRow::limited && row->id != activity() && findActivity(row->id))
                entries_.push_back(row);
        find<TableView>("entries")->setList(entries_, [this](Node& entry, const ActivityRow* row) {
            entry.find<Image>("icon")->setPicture(pictureOf(*row, 66));
            entry.find<Label>("name")->setText(row->name);
            entry.find<Label>("when")->setText(whenIs(row->id));
            entry.find<Label>("about")->setText(row->says);
        });
    }

private:
    std::string whenIs(std::int32_t id) const {
        const EventDaysRow* event = days_.find(id);
        if (!event || event->days == 0 || event->days >= event->every) return uiText("ACT2_LIMIT_ALWAYS");
        return uiText("ACT2_LIMIT_EVERY", {event->every, event->days});
    }

    std::vector<const ActivityRow*> entries_;
    Table<EventDaysRow> days_;
};

}  // namespace

VIEW(ACTIVITYTIME, ActivityTimeView)
