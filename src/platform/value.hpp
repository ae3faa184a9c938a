#pragma once
// A value of unknown shape: a JSON document, a cell that holds a nested list, a text that is a list.
#include <concepts>
#include <cstdint>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

class Value {
public:
    using List = std::vector<Value>;
    using Map = std::map<std::string, Value, std::less<>>;

    Value() = default;
    Value(bool yes) : held_(yes) {}
    template <std::integral Number>
    Value(Number number) : held_(static_cast<std::int64_t>(number)) {}
    template <std::floating_point Number>
    Value(Number number) : held_(static_cast<double>(number)) {}
    Value(const char* text) : held_(std::string(text)) {}
    Value(std::string text) : held_(std::move(text)) {}
    Value(List list) : held_(std::move(list)) {}
    Value(Map map) : held_(std::move(map)) {}
    Value(const Value&);  // these are much code, so it stands once
    Value(Value&&) noexcept;
    Value& operator=(const Value&);
    Value& operator=(Value&&) noexcept;
    ~Value();

    bool isNull() const { return held_.index() == 0; }
    explicit operator bool() const { return !isNull(); }
    bool isNumber() const {
        return std::holds_alternative<std::int64_t>(held_) || std::holds_alternative<double>(held_);
    }
    bool isText() const { return std::holds_alternative<std::string>(held_); }
    bool isList() const { return std::holds_alternative<List>(held_); }
    bool isMap() const { return std::holds_alternative<Map>(held_); }
    bool isBool() const { return std::holds_alternative<bool>(held_); }

    // Numbers may come as numeric text, and the other way round.
    std::int64_t integer(std::int64_t otherwise = 0) const;
    double number(double otherwise = 0) const;
    bool yes(bool otherwise = false) const;
    std::string text(std::string_view otherwise = "") const;

    // Absent entries read as a null value, so look-ups can be chained.
    const List& list() const;
    const Map& map() const;
    std::size_t size() const;
    const Value& operator[](std::size_t index) const;  // from 0
    const Value& operator[](int index) const { return (*this)[static_cast<std::size_t>(index)]; }
    const Value& operator[](std::string_view key) const;
    const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }

    void set(std::string key, Value value);  // becomes a map
    void append(Value value);                // becomes a list

    bool operator==(const Value&) const;

private:
    friend struct JsonWriter;
    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Map> held_;
};

// `name` names the source in the line that tells of a fault and its place; without one nothing is told.
std::optional<Value> parseJson(std::string_view json, std::string_view name = {});
std::string writeJson(const Value& value);

// A record with all that it takes over from the part that it is "like", which may itself be like another.
Value unfolded(const Value& record, const Value& parts);
