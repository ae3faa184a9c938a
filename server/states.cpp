#include "server/states.hpp"

#include "platform/console.hpp"

void* States::find(const Format& format) {
    std::shared_ptr<void>& record = records_[&format];
    if (!record) {
        for (const auto& [other, held] : records_)
            if (held && other->name == format.name) fail("two kinds of state are called ", format.name);
        record = format.make();
        if (const Value& saved = saved_[format.name]) fromValue(format, record.get(), saved);
    }
    return record.get();
}

Value States::save() const {
    Value all = saved_;
    for (const auto& [format, record] : records_)
        if (record) all.set(std::string(format->name), toValue(*format, record.get()));
    return all;
}
