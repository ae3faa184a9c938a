/*
 * Holds values of changing kind, reads and writes them as JSON and merges records that build on
 * others. When parsing, the reader's events go to a Builder, which keeps a stack of open lists and
 * maps and adds each finished value to the innermost one; writing recurses through the held kinds.
 * Access is lenient: numbers and texts are converted where possible, a missing entry gives an
 * empty value, and the caller's default covers the rest. Lookups can therefore be chained without
 * checks between them.
 */
#include "platform/value.hpp"

#include <rapidjson/encodedstream.h>
#include <rapidjson/error/en.h>
#include <rapidjson/memorystream.h>
#include <rapidjson/reader.h>
#include <rapidjson/stringbuffer.h>
#include <rapidjson/writer.h>

#include <charconv>

#include "platform/console.hpp"

namespace {

constexpr std::size_t deepest = 200;  // lists within lists

// The whole text must be the number, apart from spaces around it: " 12 " gives 12, while "12px"
// and a number outside the type's range give nothing.
template <class Number>
std::optional<Number> parseNumber(std::string_view text) {
    while (text.starts_with(' ')) text.remove_prefix(1);
    while (text.ends_with(' ')) text.remove_suffix(1);
    Number number{};
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (text.empty() || error != std::errc() || end != text.data() + text.size()) return {};
    return number;
}

// Builds the value while the reader goes through the text.
class Builder : public rapidjson::BaseReaderHandler<rapidjson::UTF8<>, Builder> {
public:
    Value result;

    bool Null() { return add({}); }
    bool Bool(bool yes) { return add(yes); }
    bool Int(int number) { return add(number); }
    bool Uint(unsigned number) { return add(number); }
    bool Int64(std::int64_t number) { return add(number); }
    bool Uint64(std::uint64_t number) {  // beyond the signed range only the digits are exact
        return std::in_range<std::int64_t>(number) ? add(number) : add(std::to_string(number));
    }
    bool Double(double number) { return add(number); }
    bool String(const char* text, rapidjson::SizeType length, bool) { return add(std::string(text, length)); }
    // The key waits in the innermost open map until its value is finished, which may be a whole
    // nested map with keys of its own.
    bool Key(const char* text, rapidjson::SizeType length, bool) {
        open_.back().key.assign(text, length);
        return true;
    }
    bool StartObject() { return open(Value::Map()); }
    bool EndObject(rapidjson::SizeType) { return close(); }
    bool StartArray() { return open(Value::List()); }
    bool EndArray(rapidjson::SizeType) { return close(); }

private:
    struct Open {
        Value value;
        std::string key;
    };

    // The 201st open level returns false, which makes the reader stop with a termination error.
    // The limit matters beyond parsing, since writing a value recurses once for each level.
    bool open(Value value) {
        open_.push_back({std::move(value), {}});
        return open_.size() <= deepest;
    }
    // Taken off the stack first, so that add() puts it into its parent, or into `result` if it was
    // the outermost.
    bool close() {
        Value value = std::move(open_.back().value);
        open_.pop_back();
        return add(std::move(value));
    }
    bool add(Value value) {
        // When a key occurs twice in a map, set() lets the later value win.
        if (open_.empty()) result = std::move(value);
        else if (open_.back().value.isMap()) open_.back().value.set(std::move(open_.back().key), std::move(value));
        else open_.back().value.append(std::move(value));
        return true;
    }

    std::vector<Open> open_;
};

}  // namespace

struct JsonWriter {
    rapidjson::StringBuffer buffer;
    rapidjson::Writer<rapidjson::StringBuffer> out{buffer};

    // The visit picks the overload for the held kind; lists and maps come back here for each
    // entry.
    void write(const Value& value) {
        std::visit([this](const auto& held) { write(held); }, value.held_);
    }
    void write(std::monostate) { out.Null(); }
    void write(bool yes) { out.Bool(yes); }
    void write(std::int64_t number) { out.Int64(number); }
    // JSON has no notation for infinity or NaN, so these are written as null and are read back as
    // such.
    void write(double number) { std::isfinite(number) ? out.Double(number) : out.Null(); }
    void write(const std::string& text) { out.String(text.data(), static_cast<rapidjson::SizeType>(text.size())); }
    void write(const Value::List& list) {
        out.StartArray();
        for (const Value& entry : list) write(entry);
        out.EndArray();
    }
    void write(const Value::Map& map) {
        out.StartObject();
        for (const auto& [key, entry] : map) {
            write(key);
            write(entry);
        }
        out.EndObject();
    }
};

Value::Value(const Value&) = default;
Value::Value(Value&&) noexcept = default;
Value& Value::operator=(const Value&) = default;
Value& Value::operator=(Value&&) noexcept = default;
Value::~Value() = default;
bool Value::operator==(const Value&) const = default;

// Whole numbers, also those in texts, are taken without passing through a double, which would lose
// digits beyond 2^53.
std::int64_t Value::integer(std::int64_t otherwise) const {
    if (auto* whole = std::get_if<std::int64_t>(&held_)) return *whole;
    if (auto* text = std::get_if<std::string>(&held_))
        if (auto whole = parseNumber<std::int64_t>(*text)) return *whole;
    // NaN stands for "no number" and fails the comparison below, as do values too large for the
    // cast. The rest is cut towards zero: 2.7 gives 2, and so does the text "2.7".
    const double any = number(std::nan(""));
    return std::abs(any) < 0x1p63 ? static_cast<std::int64_t>(any) : otherwise;
}

double Value::number(double otherwise) const {
    if (auto* whole = std::get_if<std::int64_t>(&held_)) return static_cast<double>(*whole);
    if (auto* any = std::get_if<double>(&held_)) return *any;
    if (auto* text = std::get_if<std::string>(&held_)) return parseNumber<double>(*text).value_or(otherwise);
    return otherwise;
}

bool Value::yes(bool otherwise) const {
    if (auto* held = std::get_if<bool>(&held_)) return *held;
    // The default passes through as 1 or 0. The text "0" gives false, "2" gives true, and "abc"
    // gives the default.
    return number(otherwise) != 0;
}

std::string Value::text(std::string_view otherwise) const {
    if (auto* held = std::get_if<std::string>(&held_)) return *held;
    if (auto* held = std::get_if<std::int64_t>(&held_)) return toText(*held);
    if (auto* held = std::get_if<double>(&held_)) return toText(*held);
    if (auto* held = std::get_if<bool>(&held_)) return toText(*held);
    return std::string(otherwise);
}

const Value::List& Value::list() const {
    // Static, so the reference returned for another kind stays valid.
    static const List none;
    auto* held = std::get_if<List>(&held_);
    return held ? *held : none;
}

const Value::Map& Value::map() const {
    static const Map none;
    auto* held = std::get_if<Map>(&held_);
    return held ? *held : none;
}

std::size_t Value::size() const { return isMap() ? map().size() : list().size(); }

const Value& Value::operator[](std::size_t index) const {
    static const Value none;
    return index < list().size() ? list()[index] : none;
}

const Value& Value::operator[](std::string_view key) const {
    static const Value none;
    auto found = map().find(key);
    return found != map().end() ? found->second : none;
}

void Value::set(std::string key, Value value) {
    // A value of another kind loses what it held and starts as an empty map.
    if (!isMap()) held_ = Map();
    std::get<Map>(held_).insert_or_assign(std::move(key), std::move(value));
}

void Value::append(Value value) {
    if (!isList()) held_ = List();
    std::get<List>(held_).push_back(std::move(value));
}

std::optional<Value> parseJson(std::string_view json, std::string_view name) {
    rapidjson::MemoryStream bytes(json.data(), json.size());
    rapidjson::EncodedInputStream<rapidjson::UTF8<>, rapidjson::MemoryStream> stream(bytes);  // skips a byte order mark
    rapidjson::Reader reader;
    Builder builder;
    // The iterative parser keeps its state off the call stack, so deep nesting cannot exhaust it
    // before the Builder refuses.
    constexpr unsigned how = rapidjson::kParseIterativeFlag | rapidjson::kParseFullPrecisionFlag;
    const auto outcome = reader.Parse<how>(stream, builder);
    if (!outcome.IsError()) return std::move(builder.result);
    // Without a name the failure is silent, and the empty result is the only sign of it.
    if (name.empty()) return {};

    const auto before = json.substr(0, outcome.Offset());
    const auto line = 1 + std::ranges::count(before, '\n');
    const auto column = before.size() - (before.rfind('\n') + 1) + 1;
    // Only open() in the Builder ever returns false, so a termination always means too much depth.
    const bool ours = outcome.Code() == rapidjson::kParseErrorTermination;
    print(name, ":", line, ":", column, ": ",
          ours ? "Too many lists within lists." : rapidjson::GetParseError_En(outcome.Code()));
    return {};
}

std::string writeJson(const Value& value) {
    JsonWriter writer;
    writer.write(value);
    return {writer.buffer.GetString(), writer.buffer.GetSize()};
}

// Follows "like" from the record through the parts, then lays each over the one it builds on. With
// a record {like: "b", x: 5} and a part b of {x: 3, y: 2}, the result is {x: 5, y: 2}. Entries are
// replaced whole; maps inside them are not merged.
Value unfolded(const Value& record, const Value& parts) {
    std::vector<const Value*> line{&record};
    while (const Value& like = (*line.back())["like"]) {
        const Value& part = parts[like.text()];
        // At most nine parts can follow the record, so a part that is like itself ends in fail()
        // too.
        if (!part || line.size() > 9) fail("there is no part \"", like.text(), "\"");
        line.push_back(&part);
    }
    if (line.size() == 1) return record;
    Value whole = *line.back();
    // Runs from the last part but one down to the record at 0, so the record has the final word.
    for (std::size_t i = line.size() - 1; i-- > 0;)
        for (const auto& [key, value] : line[i]->map())
            if (key != "like") whole.set(key, value);
    return whole;
}
