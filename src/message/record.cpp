/*
 * Turns records into `Value` trees and back, prints them to the console, and finds the format of a
 * message by its id. All of it works on untyped memory: a `Format` lists the fields of a record
 * with their types and their byte offsets, measured on a blank instance, and the code steps from
 * the address of a record to its members. `toValue` and `Filling` recurse over the same kinds in
 * opposite directions, so a new kind needs a case in both. Faults in incoming values go to a
 * callback and do not stop the filling.
 */
#include "message/record.hpp"

#include <charconv>
#include <limits>

#include "platform/console.hpp"

namespace {

// For a name of blanks alone both searches give npos, so the test must come before the
// subtraction.
std::string_view trimmed(std::string_view name) {
    const auto first = name.find_first_not_of(" \n\t"), last = name.find_last_not_of(" \n\t");
    return first == name.npos ? std::string_view() : name.substr(first, last - first + 1);
}

// The cast is unchecked: the kind in the field's type must match the real member at this address,
// or the behaviour is undefined.
template <class T>
T& as(void* at) {
    return *static_cast<T*>(at);
}
template <class T>
const T& as(const void* at) {
    return *static_cast<const T*>(at);
}
void* offset(void* base, std::size_t bytes) { return static_cast<char*>(base) + bytes; }
const void* offset(const void* base, std::size_t bytes) { return static_cast<const char*>(base) + bytes; }

// --- to a value ---

template <class Number>
Value mapToValue(const std::map<std::int32_t, Number>& map) {
    Value::Map entries;
    // Keys turn into decimal text here, and `fillMap` parses them back.
    for (const auto& [key, number] : map) entries.emplace(std::to_string(key), std::int64_t{number});
    return entries;
}

// `secrets` is handed down through records, lists and optionals, so masking also reaches text that
// is nested deeply.
Value toValue(const FieldType& type, const void* at, Secrets secrets) {
    switch (type.kind) {
        case FieldKind::int8: return as<std::int8_t>(at);
        case FieldKind::int16: return as<std::int16_t>(at);
        case FieldKind::int32: return as<std::int32_t>(at);
        case FieldKind::int64: return as<std::int64_t>(at);
        case FieldKind::id64: return as<Id64>(at).key();
        case FieldKind::number: return as<double>(at);
        case FieldKind::yes: return as<bool>(at);
        case FieldKind::text: return type.secret && secrets == Secrets::masked ? "***" : as<std::string>(at);
        case FieldKind::record: return toValue(type.record(), at, secrets);
        case FieldKind::map32: return mapToValue(as<std::map<std::int32_t, std::int32_t>>(at));
        case FieldKind::map64: return mapToValue(as<std::map<std::int32_t, std::int64_t>>(at));
        case FieldKind::value: return as<Value>(at);
        case FieldKind::shared:
        case FieldKind::optional: {
            const auto held = type.elements(at);
            // Nothing held gives a null value, which the overload for whole records then leaves
            // out of its map.
            return held.count ? toValue(*type.element, held.first, secrets) : Value();
        }
        case FieldKind::list: {
            const auto held = type.elements(at);
            Value::List list;
            list.reserve(held.count);
            // Elements lie side by side, `size` bytes apart. Null ones are kept here, so the
            // positions of the others do not shift.
            for (std::size_t i = 0; i < held.count; ++i)
                list.push_back(toValue(*type.element, offset(held.first, i * type.element->size), secrets));
            return list;
        }
    }
    // Each case above returns, so only a kind without a case gets here.
    return {};
}

// --- from a value ---

// Fills records from values and remembers where it is, so that a fault can be found.
class Filling {
public:
    explicit Filling(const Fault& fault) : fault_(fault) {}

    // A list fills the fields by position, a map by name. For `RechargeTier`, [6, 60, 0] sets
    // moneyRmb to 6, moneyZs to 60 and isFirst to 0. A shorter list leaves the remaining fields as
    // they were.
    void fill(const Format& format, void* record, const Value& value) {
        const auto& fields = format.fields;
        if (value.isList()) {
            for (std::size_t i = 0; i < std::min(fields.size(), value.size()); ++i)
                fillField(fields[i], record, value[i]);
            if (value.size() > fields.size()) misfit("more entries than fields");
        } else if (value.isMap()) {
            for (const Field& field : fields) {
                fillField(field, record, value[field.name]);
                // Table rows may spread a map over several columns. This runs after the field
                // itself was filled, so a column replaces an entry with the same id.
                if (isMap(field)) collect(field, record, value);
            }
            // The check compares the names in the value with the fields one by one, so it is
            // skipped when nobody listens.
            if (fault_) reportUnknown(format, value);
        } else {
            misfit("a record is expected");
        }
    }

private:
    static bool isMap(const Field& field) {
        return field.type->kind == FieldKind::map32 || field.type->kind == FieldKind::map64;
    }
    // The entry of a map field that a column such as att_102 belongs to.
    static std::optional<std::int64_t> entryOf(const Field& field, std::string_view column) {
        // The 2 leaves room for the underscore and at least one digit, which also keeps the index
        // below in range. For the field att, the column att_102 gives 102, while attack and att_x
        // give nothing.
        if (!isMap(field) || column.size() < field.name.size() + 2 || !column.starts_with(field.name)) return {};
        return column[field.name.size()] == '_' ? parseInteger(column.substr(field.name.size() + 1)) : std::nullopt;
    }

    void fillField(const Field& field, void* record, const Value& value) {
        // Null keeps what the record already holds, so a default such as the 1 in
        // `RechargeTierRow::count` survives.
        if (value.isNull()) return;
        // Nested fills change `field_` too. Putting the outer name back afterwards lets later
        // faults name the right field.
        const std::string_view outer = std::exchange(field_, field.name);
        fill(*field.type, offset(record, field.offset), value);
        field_ = outer;
    }

    void fill(const FieldType& type, void* at, const Value& value) {
        switch (type.kind) {
            case FieldKind::int8: return fillInteger<std::int8_t>(at, value);
            case FieldKind::int16: return fillInteger<std::int16_t>(at, value);
            case FieldKind::int32: return fillInteger<std::int32_t>(at, value);
            case FieldKind::int64: return fillInteger<std::int64_t>(at, value);
            case FieldKind::number: as<double>(at) = value.number(); return;
            case FieldKind::yes: as<bool>(at) = value.yes(value.integer() != 0); return;
            case FieldKind::id64: as<Id64>(at) = Id64(value.text()); return;
            case FieldKind::text: as<std::string>(at) = value.text(); return;
            case FieldKind::value: as<Value>(at) = value; return;
            case FieldKind::record: return fill(type.record(), at, value);
            case FieldKind::map32: return fillMap<std::int32_t>(at, value);
            case FieldKind::map64: return fillMap<std::int64_t>(at, value);
            case FieldKind::shared:
            // `refill` provides the one element to write into. A null field was already turned
            // away in `fillField`, so it does not create one.
            case FieldKind::optional: return fill(*type.element, type.refill(at, 1), value);
            case FieldKind::list: return fillList(type, at, value);
        }
    }

    template <class Number>
    void fillInteger(void* at, const Value& value) {
        const std::int64_t number = value.integer();
        // The range is checked before the cast, which would otherwise wrap. 300 for an int8
        // exceeds 127: it is reported, and the old number stays.
        if (number < std::numeric_limits<Number>::min() || number > std::numeric_limits<Number>::max())
            return misfit("the number is too large");
        // NaN stands for "does not read as a number", as no real number tests as NaN. This only
        // reports; the integer reading is still stored.
        if (std::isnan(value.number(std::nan("")))) misfit("a number is expected");
        as<Number>(at) = static_cast<Number>(number);
    }

    template <class Number>
    void fillMap(void* at, const Value& value) {
        if (!value.isMap()) return misfit("a map is expected");
        for (const auto& [key, number] : value.map())
            if (const auto id = parseInteger(key)) fillInteger<Number>(&entry<Number>(at, *id), number);
    }
    template <class Number>
    static Number& entry(void* map, std::int64_t id) {
        return as<std::map<std::int32_t, Number>>(map)[static_cast<std::int32_t>(id)];
    }

    void fillList(const FieldType& type, void* at, const Value& value) {
        if (!value.isList()) return misfit("a list is expected");
        // The list gets its full length before the first entry is written, because growing it on
        // the way could move the elements under the pointer. Entries skip `fillField`, so a null
        // one is not passed over.
        void* element = type.refill(at, value.size());
        for (const Value& entry : value.list()) {
            fill(*type.element, element, entry);
            element = offset(element, type.element->size);
        }
    }

    void collect(const Field& field, void* record, const Value& row) {
        void* map = offset(record, field.offset);
        for (const auto& [column, number] : row.map()) {
            const auto id = entryOf(field, column);
            if (!id) continue;
            // The number type must follow the field's kind, since `entry` casts the address to a
            // map of exactly that type.
            if (field.type->kind == FieldKind::map32) fillInteger<std::int32_t>(&entry<std::int32_t>(map, *id), number);
            else fillInteger<std::int64_t>(&entry<std::int64_t>(map, *id), number);
        }
    }

    void reportUnknown(const Format& format, const Value& value) const {
        for (const auto& [name, entry] : value.map()) {
            const auto takes = [&, column = std::string_view(name)](const Field& field) {
                // What counts is whether an id was found, not its value, so att_0 is known as
                // well.
                return field.name == column || entryOf(field, column);
            };
            if (std::none_of(format.fields.begin(), format.fields.end(), takes))
                fault_(text(format.name, " has no field ", name));
        }
    }

    // Returns nothing, so that callers can report and leave in one statement. Outside any field
    // the name before the colon is empty.
    void misfit(std::string_view what) const {
        if (fault_) fault_(text(field_, ": ", what));
    }

    // Only a reference: the callback has to outlive this object, as it does within the single
    // statement of `fromValue`.
    const Fault& fault_;
    // The innermost field being filled, for the reports.
    std::string_view field_;
};

// --- console ---

void printEntries(const Value& value, std::size_t depth);

void printEntry(std::string_view key, const Value& value, std::size_t depth) {
    // Four blanks for each level. They follow the letter for the kind, so the letters of all
    // levels line up in the first column.
    const std::string place = text(std::string(depth * 4, ' '), ".", key);
    if (value.isMap() || value.isList()) {
        print("T ", place);
        printEntries(value, depth + 1);
    } else if (value.isNumber()) {
        const std::int64_t number = value.integer();
        // From 2147483647 on, that number included, the blank after the colon is dropped.
        print("N ", place, number >= std::numeric_limits<std::int32_t>::max() ? ":" : ": ", number);
    } else if (value.isText()) {
        print("S ", place, ": \"", value.text(), "\"");
    } else if (value.isBool()) {
        print("B ", place, ": ", value.yes());
    } else {
        print(place, " is empty");
    }
}

// Both loops run whatever the value is, relying on `map()` and `list()` being empty for other
// kinds. List entries are numbered from 1.
void printEntries(const Value& value, std::size_t depth) {
    for (const auto& [key, entry] : value.map()) printEntry(key, entry, depth);
    for (std::size_t i = 0; i < value.list().size(); ++i) printEntry(std::to_string(i + 1), value[i], depth);
}

}  // namespace

std::optional<std::int64_t> parseInteger(std::string_view digits) {
    std::int64_t number = 0;
    const char* end = digits.data() + digits.size();
    const auto parsed = std::from_chars(digits.data(), end, number);
    // The whole text must be used up: "12a" stops before the a and gives nothing. Empty text,
    // leading blanks, a plus sign and numbers beyond 64 bits give nothing either.
    if (parsed.ec != std::errc() || parsed.ptr != end) return {};
    return number;
}

// "3_17" sets high to 3 and low to 17; a plain "17" sets only low. A half that does not parse
// becomes 0. Negative halves wrap, -1 to 4294967295, and `PlunderTarget::isPlayer` casts them back
// to see the sign.
Id64::Id64(std::string_view text) {
    const auto bar = text.find('_');
    if (bar != text.npos) high = static_cast<std::uint32_t>(parseInteger(text.substr(0, bar)).value_or(0));
    low = static_cast<std::uint32_t>(parseInteger(bar == text.npos ? text : text.substr(bar + 1)).value_or(0));
}

// Both halves are written even if high is 0, so the constructor reads the same id back.
std::string Id64::key() const { return text(high, "_", low); }

// Until `setMembers` has run, the fields have names but a null type and offset 0, so the format
// cannot be used for converting before that.
Format::Format(std::string_view recordName, int messageId, std::string_view fieldNames, const Making& making)
    : name(recordName), id(messageId), blank(making.create()), making_(making) {
    while (!fieldNames.empty()) {
        // Without another comma the end counts as one. "id, quota" first gives id and leaves "
        // quota"; that is then taken whole, and the second minimum keeps the cut within the text.
        const auto comma = std::min(fieldNames.find(','), fieldNames.size());
        fields.push_back({trimmed(fieldNames.substr(0, comma)), nullptr, 0});
        fieldNames.remove_prefix(std::min(comma + 1, fieldNames.size()));
    }
    making.describe(blank, *this);
}

// The format owns its blank instance. It is held as const, hence the cast.
Format::~Format() { making_.destroy(const_cast<void*>(blank)); }

// Members are matched to names by position alone: they must come in the order of the names, and
// there must not be more of them.
void Format::setMembers(std::initializer_list<Member> members) {
    Field* field = fields.data();
    for (const Member& member : members) {
        field->type = member.type;
        // `member.at` has to point into `blank`; the distance from its start then holds for every
        // record of this type.
        field->offset = static_cast<std::size_t>(static_cast<const char*>(member.at) - static_cast<const char*>(blank));
        ++field;
    }
}

Value toValue(const Format& format, const void* record, Secrets secrets) {
    Value::Map entries;
    for (const Field& field : format.fields) {
        Value value = toValue(*field.type, offset(record, field.offset), secrets);
        if (!value.isNull()) entries.emplace(field.name, std::move(value));
    }
    return entries;
}

// Fields that the value does not set keep their contents, so a reused record carries old data
// over.
void fromValue(const Format& format, void* record, const Value& value, const Fault& fault) {
    Filling(fault).fill(format, record, value);
}

void printt(const Value& value) { printEntries(value, 0); }
// Records are printed with their secret texts masked, but a `Value` given to the overload above is
// printed as it is.
void printt(const Format& format, const void* record) { printt(toValue(format, record, Secrets::masked)); }

// --- messages by id ---

namespace {

// Created at the first call, so `enlist` also works from initializers of statics in other source
// files, whatever order they run in.
std::map<int, const Format& (*)()>& knownMessages() {
    static std::map<int, const Format& (*)()> known;
    return known;
}

}  // namespace

bool fields::enlist(int id, const Format& (*format)()) {
    // `emplace` keeps the entry that came first; a second record with the same id is reported and
    // ignored.
    const bool first = knownMessages().emplace(id, format).second;
    if (!first) print("two records describe message ", id);
    return first;
}

const Format* findMessage(int id) {
    const auto known = knownMessages().find(id);
    // The registry holds functions, so a format is asked for only here. The reference it returns
    // must stay valid, since its address is handed out.
    return known == knownMessages().end() ? nullptr : &known->second();
}
