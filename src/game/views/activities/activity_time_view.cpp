// When the limited activities come, and what they are about.
#include "game/base/player_events.hpp"
#include "game/cache/activities_cache.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/screens/activities.hpp"
#include "game/views/activities/activity_page.hpp"
#include "platform/calendar.hpp"
#include "platform/tones.hpp"

namespace {

ACTIVITY(3013, {view::ACTIVITYTIME})

class ActivityTimeView : public ActivityPage {
public:
    void init() override {
        open("ActivityTimeView");
        find<TableView>("entries")->setList(entries_, showEntry);
        // With the day, both the order and the words of the entries can change, so the whole list
        // is built again.
        redrawOn<DayChanged>();
        updateUi();
    }

private:
    struct Entry {
        const ActivityRow* row;
        std::optional<EventSpan> span;  // none: it has no end
        // What the server says now; it need not agree with `span`.
        bool isOn;
    };

    void updateUi() override {
        entries_.clear();
        // This page is itself a limited activity and leaves itself out.
        for (const ActivityRow* row : conf::active().getallactive())
            if (row->active_type == ActivityRow::limited && row->id != activity() && findActivity(row->id))
                entries_.push_back({row, spanOf(row->id), cache::Active().isOpen(row->id)});
        // Open ones share the key 0 and come first, the others follow by their first day, and
        // those without a span come last. An open one, one from day 105 and one from day 101 end
        // up as open, 101, 105. Being stable, the sort keeps the table's order among equals.
        std::ranges::stable_sort(entries_, {}, [](const Entry& entry) {
            return entry.isOn ? 0 : entry.span ? entry.span->first : std::numeric_limits<std::int64_t>::max();
        });
        find<TableView>("entries")->reload(true);
    }
    static void showEntry(Node& node, const Entry& entry) {
        node.find<Image>("icon")->setPicture(pictureOf(*entry.row, 66));
        node.find<Label>("name")->setText(entry.row->name);
        std::string words = entry.row->says;  // there is room for one line
        std::erase(words, '\n');
        node.find<Label>("about")->setText(words);
        auto* when = node.find<Label>("when");
        when->setText(whenIs(entry));
        when->setColor(entry.isOn ? tone::good : tone::warm);
    }
    static std::string whenIs(const Entry& entry) {
        const EventDaysRow* days = conf::active().daysOf(entry.row->id);
        // No row, no days, or as many days as the cycle is long, such as 7 in every 7, all count
        // as always.
        if (!days || days->days == 0 || days->days == days->every) return uiText("ACT2_LIMIT_ALWAYS");
        const bool isPlanned = entry.span && entry.span->first <= dayNumber(cache::Player().getSeverTime());
        // Open although no planned span has begun: the plan's dates would mislead here, so other
        // words are used.
        if (entry.isOn && !isPlanned) return uiText("ACT2_LIMIT_OWN");
        // Only a closed one gets here without a span, as an open one has returned above.
        if (!entry.span) return "";
        // `end` is the day after the last: a span with first 100 and end 103 runs through 102.
        const std::string last = dateOf(entry.span->end - 1);
        return entry.isOn ? uiText("ACT2_LIMIT_NOW", {last}) : text(dateOf(entry.span->first), " - ", last);
    }
    static std::string dateOf(std::int64_t day) {
        const std::int64_t now = cache::Player().getSeverTime();
        // Starts from today's noon and moves by whole days, so that a clock shifted by an hour
        // still gives the right date. On day 100, day 103 is noon plus three days.
        const std::tm date = calendarTime(now - secondOfDay(now) + aDay / 2 + (day - dayNumber(now)) * aDay);
        // `tm_mon` counts from 0, so January needs the 1.
        return uiText("ACTIVE_CELEBRATE_DAY", {date.tm_mon + 1, date.tm_mday});
    }

    std::vector<Entry> entries_;
};

}  // namespace

VIEW(ACTIVITYTIME, ActivityTimeView)
