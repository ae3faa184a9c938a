/*
 * Splits a table into rows by id without parsing what is in them, and turns a row into a record
 * only when it is looked up. TableData is a thin handle: its first lookup fetches the Content
 * filed under its name, key column and row format, so equal tables share rows and records. Lookups
 * by id search the sorted rows; those by a key column go through a map that is filled on first
 * use. Records belong to the Content and are lent out as plain pointers.
 */
#include "message/tables.hpp"

#include "platform/console.hpp"
#include "platform/engine.hpp"

namespace {

// Finds the entries of a JSON object without reading what is in them.
class Entries {
public:
    // The views handed out point into json, so its text must outlive them.
    explicit Entries(std::string_view json) : at_(json.data()), end_(at_ + json.size()) {
        if (json.starts_with("\xEF\xBB\xBF")) at_ += 3;  // a byte order mark
        sound_ = take('{');
    }

    struct Entry {
        std::string_view key, value;
    };
    // Nothing comes back both at the closing brace and at a break; sound() tells which it was.
    std::optional<Entry> next() {
        if (take('}') || !sound_) return {};
        Entry entry{string()};
        if (!take(':')) sound_ = false;
        entry.value = value();
        if (!take(',') && peek() != '}') sound_ = false;
        return sound_ ? std::optional(entry) : std::nullopt;
    }
    bool sound() const { return sound_; }

private:
    char peek() {
        while (at_ < end_ && static_cast<unsigned char>(*at_) <= ' ') ++at_;
        return at_ < end_ ? *at_ : '\0';
    }
    bool take(char wanted) { return peek() == wanted && ++at_; }

    // Gives the characters between the quotes with their escapes undecoded. A backslash steps over
    // the character after it, so an escaped quote does not end the string.
    std::string_view string() {
        if (!take('"')) return sound_ = false, std::string_view();
        const char* from = at_;
        while (at_ < end_ && *at_ != '"') at_ += *at_ == '\\' ? 2 : 1;
        if (at_ >= end_) return sound_ = false, std::string_view();
        return {from, static_cast<std::size_t>(at_++ - from)};
    }

    // Runs to the comma or brace that ends the entry at depth 0: in {"a":[1,2]}, the depth goes 1,
    // 2, 1, 0, and the comma inside the list is passed over. Strings are skipped whole, so
    // brackets in them do not count.
    std::string_view value() {
        peek();
        const char* from = at_;
        for (int depth = 0; at_ < end_ && sound_;) {
            const char next = *at_;
            if (next == '"') {
                string();
                continue;
            }
            if (depth == 0 && (next == ',' || next == '}')) break;
            if (next == '{' || next == '[') ++depth;
            if (next == '}' || next == ']') --depth;
            ++at_;
        }
        return {from, static_cast<std::size_t>(at_ - from)};
    }

    // at_ has to stand first: the constructor computes end_ from it.
    const char *at_, *end_;
    bool sound_{true};
};

}  // namespace

struct TableData::Content {
    struct Row {
        std::int64_t id;
        std::string_view json;
        std::shared_ptr<void> record;  // once somebody asked for it
    };

    const std::string name;
    const Format& format;

    // The json of each row is a view into these strings, so all parts are loaded before the first
    // is indexed; a later push_back could move them.
    std::vector<std::string> texts;
    std::vector<Row> rows;
    std::unordered_map<std::string_view, std::size_t> byKey;

    Content(const std::string& itsName, const Format& row, const Files& files) : name(itsName), format(row) {
        std::vector<std::string> parts = files.list(text("conf/", name), ".json");
        parts.push_back(text("conf/", name, ".json"));
        for (const std::string& part : parts)
            if (auto json = files.read(part)) texts.push_back(std::move(*json));
        if (texts.empty()) print("there is no table ", name);
        for (const std::string& json : texts) index(json);
        // Equal ids stay in the order they were read, so a search by id lands on the first of
        // them.
        std::stable_sort(rows.begin(), rows.end(), [](const Row& a, const Row& b) { return a.id < b.id; });
        const auto twice = std::ranges::adjacent_find(rows, {}, &Row::id);
        if (twice != rows.end()) mistake(name, "two rows have the id ", twice->id);
    }

    void index(const std::string& json) {
        Entries entries(json);
        while (const auto entry = entries.next()) {
            if (const auto id = parseInteger(entry->key)) rows.push_back({*id, entry->value, nullptr});
            else print("table ", name, ": ", entry->key, " is not an id");
        }
        if (!entries.sound()) parseJson(json, name);  // says where it is broken
    }

    // A row that cannot be parsed counts as an empty Value. If the format has a field id and the
    // row gives none, the number it is filed under serves.
    Value json(const Row& row) const {
        Value value = parseJson(row.json, text(name, " ", row.id)).value_or(Value());
        const bool wantsId = std::any_of(format.fields.begin(), format.fields.end(),
                                         [](const Field& field) { return field.name == "id"; });
        if (wantsId && value.isMap() && !value["id"]) value.set("id", row.id);
        return value;
    }

    const void* record(std::size_t place) {
        Row& row = rows[place];
        if (!row.record) {
            row.record = format.make();
            fromValue(format, row.record.get(), json(row));
        }
        return row.record.get();
    }

    // Makes a record of every row. Of rows with the same key the one with the lowest id is kept,
    // as emplace leaves an earlier entry alone.
    void indexBy(std::string_view keyColumn) {
        const auto column = std::find_if(format.fields.begin(), format.fields.end(),
                                         [&](const Field& field) { return field.name == keyColumn; });
        if (column == format.fields.end() || column->type->kind != FieldKind::text)
            fail("table ", name, " has no text column ", keyColumn);
        for (std::size_t place = 0; place < rows.size(); ++place) {
            const auto* at = static_cast<const char*>(record(place)) + column->offset;
            byKey.emplace(*reinterpret_cast<const std::string*>(at), place);
        }
    }
};

TableData::Content& TableData::content() const {
    struct Shared {
        mutable std::map<std::tuple<std::string, std::string, const Format*>, std::shared_ptr<Content>> all;
    };
    if (!content_) {
        const Files& files = files_ ? *files_ : engine().files();
        // The key column and the format belong to the key because byKey and the records depend on
        // them.
        auto& shared = files.kept<Shared>().all[{name_, keyColumn_, row_}];
        if (!shared) shared = std::make_shared<Content>(name_, *row_, files);
        content_ = shared;
    }
    return *content_;
}

const void* TableData::find(std::int64_t id) const {
    Content& table = content();
    const auto row = std::lower_bound(table.rows.begin(), table.rows.end(), id,
                                      [](const Content::Row& one, std::int64_t wanted) { return one.id < wanted; });
    if (row == table.rows.end() || row->id != id) return nullptr;
    return table.record(static_cast<std::size_t>(row - table.rows.begin()));
}

const void* TableData::find(std::string_view key) const {
    Content& table = content();
    if (keyColumn_.empty()) {
        const auto id = parseInteger(key);
        return id ? find(*id) : nullptr;
    }
    if (table.byKey.empty()) table.indexBy(keyColumn_);
    const auto row = table.byKey.find(key);
    return row == table.byKey.end() ? nullptr : table.record(row->second);
}

const void* TableData::at(std::size_t place) const { return content().record(place); }
std::size_t TableData::size() const { return content().rows.size(); }

std::vector<std::string> TableData::faults() const {
    Content& table = content();
    std::vector<std::string> faults;
    std::int64_t id = 0;
    const Fault remember = [&](const std::string& fault) { faults.push_back(text(table.name, " ", id, ": ", fault)); };
    for (const Content::Row& row : table.rows) {
        // The rows are sorted, so twins are neighbours. id still holds that of the row before; the
        // first row has none, and without the address check an id of 0 would match the starting
        // value.
        if (&row != table.rows.data() && row.id == id) remember("two rows have this id");
        id = row.id;
        const auto record = table.format.make();
        fromValue(table.format, record.get(), table.json(row), remember);
    }
    return faults;
}
