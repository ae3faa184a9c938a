#pragma once
// Integers and texts kept on the device; each write is on disk before the call returns.
#include <filesystem>
#include <map>
#include <string>

class KeyValueStore {
public:
    explicit KeyValueStore(std::filesystem::path file);

    std::int64_t integer(const std::string& key) const;  // absent: 0
    std::string text(const std::string& key) const;      // absent: ""
    void set(const std::string& key, std::int64_t value);
    void set(const std::string& key, const std::string& value);

private:
    void flush() const;

    std::filesystem::path file_;
    std::map<std::string, std::string> entries_;
};
