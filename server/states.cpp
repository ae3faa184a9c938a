/*
 * Keeps records of many types behind untyped pointers and turns them into one saved value and
 * back. Types enlist their formats through a static member before any record is loaded. In memory
 * a record is found by the address of its format, in the saved value by the format's name, so
 * renaming a format loses what was saved under the old name.
 */
#include "server/states.hpp"

#include "platform/console.hpp"

namespace {

std::vector<const Format& (*)()>& enlisted() {
    // Inside the function, so that it exists for whichever static initialiser enlists first; their
    // order across files isn't fixed.
    static std::vector<const Format& (*)()> all;
    return all;
}

const Format* kindCalled(std::string_view name) {
    // Built once, at the first call: a type enlisted after that would not be found. Two formats
    // with one name would overwrite each other in the save, hence the failure.
    static const auto all = [] {
        std::map<std::string_view, const Format*> byName;
        for (const auto kind : enlisted())
            if (!byName.emplace(kind().name, &kind()).second) fail("two kinds of state are called ", kind().name);
        return byName;
    }();
    const auto found = all.find(name);
    return found == all.end() ? nullptr : found->second;
}

}  // namespace

bool States::enlist(const Format& (*kind)()) {
    enlisted().push_back(kind);
    return true;
}

void* States::find(const Format& format) {
    std::shared_ptr<void>& record = records_[&format];
    // The first request for a type makes its record; later ones get the same object.
    if (!record) record = format.make();
    return record.get();
}

Value States::save() const {
    Value all{Value::Map()};
    for (const auto& [format, record] : records_) all.set(std::string(format->name), toValue(*format, record.get()));
    return all;
}

void States::load(const Value& saved, const Fault& fault) {
    for (const auto& [name, record] : saved.map())
        if (const Format* kind = kindCalled(name))
            fromValue(*kind, find(*kind), record, [&](const std::string& what) { fault(text(name, ": ", what)); });
        else fault(text("nobody keeps a ", name));
}
