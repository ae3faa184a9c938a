/*
 * Finds single settings by name or id in whichever table is asked for, and derives opening levels
 * from the tables of screens, gates and activities. A missing setting is reported and read as a
 * null value.
 */
#include "message/rules/constants.hpp"

#include "message/activities.hpp"
#include "message/guide.hpp"
#include "message/tables.hpp"
#include "platform/console.hpp"

namespace {

struct Setting {
    std::int32_t id{};
    std::string name;
    Value value;
    FIELDS(Setting, id, name, value);
};

const Setting* rowOf(std::string_view table, auto key) { return Table<Setting>(std::string(table), "name").find(key); }

const Value& valueIn(std::string_view table, auto key) {
    // It is static because callers get a reference, which must outlive this call.
    static const Value none;
    const Setting* row = rowOf(table, key);
    if (!row) mistake(table, "it has no ", key);
    return row ? row->value : none;
}

}  // namespace

std::int64_t openingLevel(std::string_view feature) {
    for (const OpenFuncRow& row : Table<OpenFuncRow>())
        if (row.win_name == feature) return row.level;
    // The gate counts only if no screen has that name; with neither, the feature is open from 0.
    const Setting* gate = rowOf("kai", feature);
    return gate ? gate->value.integer() : 0;
}
std::int64_t openingLevel(std::int32_t activity) {
    const ActivityRow* row = Table<ActivityRow>().find(activity);
    return row && row->lv > 1 ? row->lv : 0;
}
const Value& setting(std::string_view table, std::int64_t id) { return valueIn(table, id); }
const Value& setting(std::string_view table, std::string_view name) { return valueIn(table, name); }
