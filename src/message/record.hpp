#pragma once
// Records: messages, table rows, anything with named fields. Each is described once, by its FIELDS line; the codec, the
// table loader, the console dump and the JSON form all read that description at run time.
//
//     struct MailEntry {
//         Id64 mailId;
//         std::string title;
//         FIELDS(MailEntry, mailId, title);
//     };
//     struct MailList {
//         static constexpr int id = 509001;  // of a message
//         std::vector<MailEntry> mails;
//         FIELDS(MailList, mails);
//     };
#include <compare>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "platform/value.hpp"

// The id of a role, guild, mail or boss. It travels as two halves and is written "high_low".
struct Id64 {
    std::uint32_t high{}, low{};

    constexpr Id64() = default;
    constexpr Id64(std::uint32_t highHalf, std::uint32_t lowHalf) : high(highHalf), low(lowHalf) {}
    constexpr explicit Id64(std::int64_t number)
        : high(static_cast<std::uint32_t>(number >> 32)), low(static_cast<std::uint32_t>(number)) {}
    explicit Id64(std::string_view text);  // "high_low", or the low half alone

    constexpr explicit operator bool() const { return high || low; }
    std::string key() const;
    constexpr auto operator<=>(const Id64&) const = default;
};
inline std::string toText(Id64 id) { return id.key(); }

template <>
struct std::hash<Id64> {
    std::size_t operator()(Id64 id) const noexcept {
        return std::hash<std::uint64_t>()(std::uint64_t{id.high} << 32 | id.low);
    }
};

// A text that no dump shows: login signs, tokens.
struct Secret : std::string {
    using std::string::string;
    Secret(std::string text) : std::string(std::move(text)) {}
};

// What a field can hold, by the letter of its wire form where it has one.
enum class FieldKind : char {
    int8 = 'b',
    int16 = 'h',
    int32 = 'i',
    id64 = 'L',
    int64 = 'H',
    number = 'd',
    text = 'S',
    yes = 'B',  // travels as an int8
    list = '&',
    record = '$',
    shared = '*',    // a record that several hold; travels like one
    map32 = 'M',     // "#M#": 32-bit keys and values
    map64 = 'N',     // "#N#": 32-bit keys, 64-bit values
    optional = '?',  // where absent is not 0; in a message it stands last
    value = 'V',     // in tables: a cell of any shape
};

struct Format;

// How a value of one type lies in memory.
struct FieldType {
    struct Elements {
        const void* first;
        std::size_t count;
    };

    FieldKind kind;
    std::size_t size;
    const Format& (*record)(){};  // of a record

    // Of a list, a shared record or an optional: what it holds.
    const FieldType* element{};
    Elements (*elements)(const void* holder){};
    void* (*refill)(void* holder, std::size_t count){};  // with blank elements; gives the first

    bool secret{};
};

struct Field {
    std::string_view name;
    const FieldType* type;
    std::size_t offset;
};

struct Format {
    struct Member {
        const void* at;
        const FieldType* type;
    };
    struct Making {
        void* (*create)();
        void (*destroy)(void*);
        void (*describe)(const void* record, Format& format);
    };

    std::string_view name;
    int id;  // of a message, else 0
    std::vector<Field> fields;
    const void* blank;  // a record with empty values

    std::shared_ptr<void> make() const { return {making_.create(), making_.destroy}; }

    Format(std::string_view name, int id, std::string_view fieldNames, const Making& making);
    ~Format();
    Format(const Format&) = delete;
    Format& operator=(const Format&) = delete;
    void setMembers(std::initializer_list<Member> members);

private:
    Making making_;
};

// A message is known by its id as soon as anything in the program sends or handles it.
const Format* findMessage(int id);

template <class T>
concept Described = requires {
    T::format().fields;
};

// --- JSON form ---

std::optional<std::int64_t> parseInteger(std::string_view digits);  // nothing, unless all of it is one number

enum class Secrets { shown, masked };
Value toValue(const Format& format, const void* record, Secrets secrets = Secrets::shown);

// Unknown entries are ignored, and a list gives the fields in their order. `fault` hears of what does not fit.
using Fault = std::function<void(const std::string&)>;
void fromValue(const Format& format, void* record, const Value& value, const Fault& fault = {});

template <Described T>
Value toValue(const T& record) {
    return toValue(T::format(), &record);
}
template <Described T>
T fromValue(const Value& value) {
    T record{};
    fromValue(T::format(), &record, value);
    return record;
}

// --- console ---

// Prints what is inside, one line for each entry. Secrets are masked.
void printt(const Value& value);
void printt(const Format& format, const void* record);
template <Described T>
void printt(const T& record) {
    printt(T::format(), &record);
}

// --- behind FIELDS ---

// Templates, so that a source file pays only for the records whose format it asks for.
#define FIELDS(Type, ...)                                                                               \
    bool operator==(const Type&) const = default;                                                       \
    template <class Self = Type>                                                                        \
    static const Format& format() {                                                                     \
        static const Format made(#Type, fields::messageId<Self>(), #__VA_ARGS__, fields::making<Self>); \
        return made;                                                                                    \
    }                                                                                                   \
    void describeFields_(auto& format) const { fields::describe(format __VA_OPT__(, ) __VA_ARGS__); }

namespace fields {

bool enlist(int id, const Format& (*format)());
template <class T>
struct Known {
    static inline const bool yes = enlist(T::id, &T::template format<>);
};

// A table row may have a column of that name.
template <class T>
int messageId() {
    if constexpr (requires { requires std::same_as<decltype(&T::id), const int*>; }) {
        (void)Known<T>::yes;
        return T::id;
    }
    return 0;
}

// Named functions rather than lambdas: every record brings them, and these compile faster.
template <class T>
void* createRecord() {
    return new T{};
}
template <class T>
void destroyRecord(void* record) {
    delete static_cast<T*>(record);
}
template <class T>
void describeRecord(const void* record, Format& format) {
    static_cast<const T*>(record)->describeFields_(format);
}
template <class T>
inline constexpr Format::Making making{&createRecord<T>, &destroyRecord<T>, &describeRecord<T>};

template <class T>
FieldType::Elements listElements(const void* holder) {
    const auto& list = *static_cast<const std::vector<T>*>(holder);
    return {list.data(), list.size()};
}
template <class T>
void* refillList(void* holder, std::size_t count) {
    auto& list = *static_cast<std::vector<T>*>(holder);
    list = std::vector<T>(count);
    return list.data();
}
template <class Holder>
FieldType::Elements oneElement(const void* holder) {
    const auto& held = *static_cast<const Holder*>(holder);
    if (!held) return {nullptr, 0};
    return {&*held, 1};
}
template <class T>
void* refillShared(void* holder, std::size_t count) {
    auto& held = *static_cast<std::shared_ptr<T>*>(holder);
    held = count ? std::static_pointer_cast<T>(T::format().make()) : nullptr;
    return held.get();
}
template <class T>
void* refillOptional(void* holder, std::size_t count) {
    auto& held = *static_cast<std::optional<T>*>(holder);
    held.reset();
    return count ? &held.emplace() : nullptr;
}

template <class T>
inline constexpr FieldType type{FieldKind::record, sizeof(T), &T::template format<>};
template <>
inline constexpr FieldType type<std::int8_t>{FieldKind::int8, sizeof(std::int8_t)};
template <>
inline constexpr FieldType type<std::int16_t>{FieldKind::int16, sizeof(std::int16_t)};
template <>
inline constexpr FieldType type<std::int32_t>{FieldKind::int32, sizeof(std::int32_t)};
template <>
inline constexpr FieldType type<std::int64_t>{FieldKind::int64, sizeof(std::int64_t)};
template <>
inline constexpr FieldType type<double>{FieldKind::number, sizeof(double)};
template <>
inline constexpr FieldType type<bool>{FieldKind::yes, sizeof(bool)};
template <>
inline constexpr FieldType type<Id64>{FieldKind::id64, sizeof(Id64)};
template <>
inline constexpr FieldType type<std::string>{FieldKind::text, sizeof(std::string)};
template <>
inline constexpr FieldType type<Secret>{.kind = FieldKind::text, .size = sizeof(Secret), .secret = true};
template <>
inline constexpr FieldType type<Value>{FieldKind::value, sizeof(Value)};
template <>
inline constexpr FieldType type<std::map<std::int32_t, std::int32_t>>{FieldKind::map32, sizeof(std::map<int, int>)};
template <>
inline constexpr FieldType type<std::map<std::int32_t, std::int64_t>>{FieldKind::map64, sizeof(std::map<int, int>)};
template <class T>
inline constexpr FieldType type<std::vector<T>>{.kind = FieldKind::list,
                                                .size = sizeof(std::vector<T>),
                                                .element = &type<T>,
                                                .elements = &listElements<T>,
                                                .refill = &refillList<T>};
template <class T>
inline constexpr FieldType type<std::shared_ptr<T>>{.kind = FieldKind::shared,
                                                    .size = sizeof(std::shared_ptr<T>),
                                                    .element = &type<T>,
                                                    .elements = &oneElement<std::shared_ptr<T>>,
                                                    .refill = &refillShared<T>};
template <class T>
inline constexpr FieldType type<std::optional<T>>{.kind = FieldKind::optional,
                                                  .size = sizeof(std::optional<T>),
                                                  .element = &type<T>,
                                                  .elements = &oneElement<std::optional<T>>,
                                                  .refill = &refillOptional<T>};

template <class... Members>
void describe(Format& format, const Members&... members) {
    format.setMembers({{&members, &type<Members>}...});
}

}  // namespace fields
