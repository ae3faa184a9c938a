/*
 * Common ground of the activity pages. `open` loads the layout, dresses it from the activity's row
 * and listens for the server closing the activity; it has to come before `tell` and `showRows`,
 * which need its widgets. The two `lasts` announce the time left together with what follows it.
 * `staysAfter` and `lastsAsPlanned` build on them, while `dayLasts` runs a timer of its own.
 */
#include "game/views/activities/activity_page.hpp"

#include "game/cache/activities_cache.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/widgets/parts.hpp"
#include "platform/calendar.hpp"
#include "platform/layout.hpp"

static const std::string& lookOf(std::int32_t color) {
    static const std::string looks[] = {"white", "green", "blue", "red", "gold", "violet", "orange"};
    // Colours count from 1, so 1 is white and 7 orange; 0 is taken for 1 and 9 for 7, which keeps
    // the index inside the table.
    return looks[static_cast<std::size_t>(std::clamp(color, 1, 7)) - 1];
}

std::int32_t ActivityPage::activity() const {
    return argument ? static_cast<std::int32_t>(argument.integer()) : activityOf(viewName());
}

void ActivityPage::open(const std::string& layout) {
    showtype = view_show_type::UI;
    addSelfView(layout);
    showHost(activity());
    if (auto* rows = dynamic_cast<TableView*>(seek("rows"))) rows_.showIn(*rows);
    hear<ActivitiesReply>([this](const auto&) {
        // A page that is not on stage leaves the player where he is.
        if (onStage() && !cache::Active().isOpen(activity())) leaveEnded();
    });
}

void ActivityPage::showHost(std::int32_t activity) {
    const ActivityRow* row = conf::active().getConfItem(activity);
    if (!row) return;
    dynamic_cast<Image&>(*widget()).setPicture(text("background:", row->land));
    find<Image>("person")->setPicture(text("building:person/", row->person, "?size=205"));
    auto* title = find<Image>("title");
    title->setPicture(text("word:", row->name, "?look=", lookOf(row->color), "&size=42"));
    placeChildren(*title->parent());
    find<Label>("says")->setText(row->says);
    if (Node* scene = seek("scene")) {
        scene->setVisible(!row->scene.empty());
        if (!row->scene.empty()) scene->find<Image>("things")->setPicture(text("room/", row->scene, ".png"));
        placeChildren(*scene);
    }
    if (auto* frame = dynamic_cast<Image*>(seek("frame")))
        frame->setPicture(text("theme:festive?quality=", row->color));
    if (auto* awning = dynamic_cast<Image*>(seek("awning")))
        awning->setPicture(text("theme:awning?quality=", row->color));
}

void ActivityPage::lasts(std::int64_t seconds, const std::string& note) {
    announce(ActivityLasts{seconds, whileOpen(leaveEnded), note});
}
void ActivityPage::lasts(std::int64_t seconds, std::function<void()> next, const std::string& note) {
    if (seconds > 0) announce(ActivityLasts{seconds, whileOpen(std::move(next)), note});
}
// When the time is up it calls itself with 0 and so lands in the other branch, which puts up the
// notice without leading away.
void ActivityPage::staysAfter(std::int64_t seconds, const std::string& note) {
    if (seconds > 0)
        lasts(
            seconds, [this] { staysAfter(0); }, note);
    else announce(ActivityLasts{.note = uiText("ACTIVITY_OVER")});
}

void ActivityPage::lastsAsPlanned() {
    const std::int64_t now = cache::Player().getSeverTime();
    const auto span = spanOf(activity());
    // `end` is the first day after the span. On day 100, an hour past midnight, an `end` of 102
    // leaves two days less an hour. Before the first day nothing is announced.
    if (span && span->first <= dayNumber(now))
        lasts((span->end - dayNumber(now)) * aDay - secondOfDay(now),
              [] { mgr::NetMgr().send(ActivitiesAsk{ActivitiesAsk::login}); });
}

void ActivityPage::dayLasts(std::int64_t seconds, std::function<void()> next) {
    // The extra second keeps the question from going out just before the day turns. A later call
    // replaces the timer.
    if (seconds > 0)
        nextDay_ = after(static_cast<double>(seconds) + 1, [next = std::move(next)] { mgr::NetMgr().unasked(next); });
}

void ActivityPage::onRecharge(std::function<void()> askAgain) {
    hear<PropertyChanged>([askAgain = std::move(askAgain)](const PropertyChanged& changed) {
        // A recharge is recognised by its effect on VIPEXP, so whatever else changes that asks
        // again, too.
        if (changed.id == property_index::VIPEXP) askAgain();
    });
}

void ActivityPage::tell(const std::string& fact) {
    find<Label>("fact")->setText(fact);
    showIf(!fact.empty(), *find("telling"));
}

void ActivityPage::showRows(std::vector<RewardRow> rows, RewardRows::Order order) {
    rows_.show(std::move(rows), order);
}
