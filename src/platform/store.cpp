/*
 * Keeps settings in a map that is read from its file once and written back as a whole after each
 * change. Integers are stored as texts.
 */
#include "platform/store.hpp"

#include "platform/console.hpp"
#include "platform/files.hpp"

KeyValueStore::KeyValueStore(std::filesystem::path file) : file_(std::move(file)) {
    const Value kept = readOwnFile(file_);
    for (const auto& [key, value] : kept.map()) entries_[key] = value.text();
}

std::int64_t KeyValueStore::integer(const std::string& key) const { return Value(text(key)).integer(); }

std::string KeyValueStore::text(const std::string& key) const {
    auto found = entries_.find(key);
    return found != entries_.end() ? found->second : "";
}

void KeyValueStore::set(const std::string& key, std::int64_t value) { set(key, toText(value)); }

void KeyValueStore::set(const std::string& key, const std::string& value) {
    auto [entry, added] = entries_.try_emplace(key, value);
    // An unchanged value costs no write; a new key is written even when its value is empty.
    if (!added && entry->second == value) return;
    entry->second = value;
    flush();
}

void KeyValueStore::flush() const {
    Value all{Value::Map()};
    for (const auto& [key, value] : entries_) all.set(key, value);
    // After a failure the entries stay in memory, and the next change writes them all again.
    if (!writeFileSafely(file_, writeJson(all))) print("The settings could not be written: ", file_.string());
}
