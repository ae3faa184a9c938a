#include "message/rules/constants.hpp"

#include "message/tables.hpp"
#include "platform/engine.hpp"

namespace {

struct NamedValue {
    std::string name;
    Value value;
    FIELDS(NamedValue, name, value);
};
struct Opening {
    std::string win_name;
    std::int64_t level{};
    FIELDS(Opening, win_name, level);
};
struct Openings {
    Table<Opening> screens{"open_func", "win_name"};
};
struct Constants {
    Table<NamedValue> values{"sys_conf", "name"}, gates{"kai", "name"}, shops{"shop_global", "name"},
        events{"special_active_var", "name"};
};

const Value& valueOf(const Table<NamedValue>& table, std::string_view name) {
    static const Value none;
    const NamedValue* found = table.find(name);
    return found ? found->value : none;
}

}  // namespace

const Value& constant(std::string_view name) { return valueOf(engine().files().kept<Constants>().values, name); }
const Value& gate(std::string_view name) { return valueOf(engine().files().kept<Constants>().gates, name); }
std::int64_t openingLevel(std::string_view feature) {
    const Opening* opening = engine().files().kept<Openings>().screens.find(feature);
    return opening ? opening->level : gate(feature).integer();
}
const Value& shopValue(std::string_view name) { return valueOf(engine().files().kept<Constants>().shops, name); }
const Value& eventValue(std::string_view name) { return valueOf(engine().files().kept<Constants>().events, name); }
