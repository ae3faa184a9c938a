/*
 * Loads the texts of all features into one map and fills their places with values. A pattern is
 * walked from left to right: placeLength recognises a place, fillPlace writes the next value for
 * it, and the rest is copied. Looking up a missing key adds it to the map, so even a const Texts
 * can change.
 */
#include "message/texts.hpp"

#include <cstdio>

#include "platform/console.hpp"
#include "platform/files.hpp"

namespace {

// The place for a value at the beginning of a text, such as "%02d": its length, or 0 when there is none.
std::size_t placeLength(std::string_view text) {
    // The 1 steps over the percent sign that the caller has seen. "%02d" goes to 2 by the flag 0,
    // to 3 by the width 2, and the d makes it 4; "%%" has no kind after the sign and gives 0.
    std::size_t end = 1;
    const auto skip = [&](std::string_view characters, std::size_t most) {
        for (; most > 0 && end < text.size() && characters.find(text[end]) != text.npos; --most) ++end;
    };
    skip("+-0", 3);
    skip("0123456789", 2);
    if (text.substr(end).starts_with('.')) {
        ++end;
        skip("0123456789", 2);
    }
    return end < text.size() && std::string_view("dsf").find(text[end]) != text.npos ? end + 1 : 0;
}

template <class Number>
std::string written(const std::string& form, Number number) {
    char room[64];
    // form must suit the type of number. What does not fit the room, such as "%99d", is written
    // plainly instead.
    const int size = std::snprintf(room, sizeof room, form.c_str(), number);
    return size > 0 && size < static_cast<int>(sizeof room) ? std::string(room) : toText(number);
}

std::string fillPlace(std::string_view place, const Value& value) {
    const char kind = place.back();
    const bool numeric = !std::isnan(value.number(std::nan("")));
    if (kind == 's' || !numeric) return value.text();
    if (kind == 'f') return written(std::string(place), value.number());
    // The value goes in as a long long, so "%02d" becomes "%02lld", and 5 gives "05".
    return written(text(place.substr(0, place.size() - 1), "lld"), static_cast<long long>(value.integer()));
}

}  // namespace

std::string formatText(std::string_view pattern, const Value::List& values) {
    std::string filled;
    auto value = values.begin();
    for (std::size_t at = 0; at < pattern.size();) {
        const std::string_view rest = pattern.substr(at);
        const std::size_t place = rest[0] == '%' ? placeLength(rest) : 0;
        if (place && value != values.end()) {
            filled += fillPlace(rest.substr(0, place), *value++);
        } else {
            if (place) print("too few values for the text \"", pattern, "\"");
            filled += rest.substr(0, std::max<std::size_t>(place, 1));
        }
        // "%%" has put out one sign but is passed as two.
        at += rest.starts_with("%%") ? 2 : std::max<std::size_t>(place, 1);
    }
    return filled;
}

// Of two texts with the same key the one read first stays.
Texts::Texts(const Files& files) {
    for (const std::string& name : files.list("text", ".json")) {
        const auto part = files.readJson(name);
        if (!part) continue;
        for (const auto& [key, text] : part->map())
            if (!texts_.emplace(key, text).second) mistake(name, "the text ", key, " stands elsewhere too");
    }
}

const Value& Texts::operator[](std::string_view key) const {
    const auto text = texts_.find(key);
    if (text != texts_.end()) return text->second;
    print("there is no text ", key);
    return texts_.emplace(key, std::string(key)).first->second;
}

std::string Texts::fill(std::string_view key, const Value::List& values) const {
    return formatText((*this)[key].text(), values);
}
