#pragma once
// The texts that players read, by key: text/<feature>.json, one object in each. A text can be a list or a map of texts.
#include <map>
#include <string>
#include <string_view>

#include "platform/value.hpp"

class Files;

// Fills %d, %s, %02d, %.1f and their like; %% is a percent sign. A value that is missing is reported and leaves its
// place as it stands.
std::string formatText(std::string_view pattern, const Value::List& values);

class Texts {
public:
    explicit Texts(const Files& files);

    // A missing text is reported once and shows its key.
    const Value& operator[](std::string_view key) const;
    std::string fill(std::string_view key, const Value::List& values) const;

private:
    mutable Value::Map texts_;
};
