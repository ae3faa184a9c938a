#pragma once
// Data tables: conf/<name>.json, one object with a row for each id. A table in several parts has them in the folder
// conf/<name>/. Rows are read when somebody asks for them, and never change. Everybody who names the same table shares
// what is read of it.
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "message/record.hpp"

class Files;

class TableData {
public:
    TableData(std::string name, const Format& row, std::string_view keyColumn, const Files* files)
        : name_(std::move(name)), keyColumn_(keyColumn), row_(&row), files_(files) {}

    const void* find(std::int64_t id) const;
    const void* find(std::string_view key) const;
    const void* at(std::size_t place) const;  // in ascending order of the ids
    std::size_t size() const;
    std::vector<std::string> faults() const;

private:
    struct Content;
    Content& content() const;

    std::string name_, keyColumn_;
    const Format* row_;
    const Files* files_;
    mutable std::shared_ptr<Content> content_;  // once somebody asked
};

// A row that stands in one table alone names it: struct StageRow { static constexpr auto table = "base_fuben"; ... };
template <class Row>
class Table {
public:
    Table() requires requires { Row::table; } : Table(Row::table) {
    }
    // With a key column, rows are also found by its text. Without files, the engine's serve.
    explicit Table(std::string name, std::string_view keyColumn = "", const Files* files = nullptr)
        : data_(std::move(name), Row::format(), keyColumn, files) {}

    const Row* find(std::int64_t id) const { return static_cast<const Row*>(data_.find(id)); }
    const Row* find(std::string_view key) const { return static_cast<const Row*>(data_.find(key)); }

    struct Iterator {
        const TableData* data;
        std::size_t place;
        const Row& operator*() const { return *static_cast<const Row*>(data->at(place)); }
        Iterator& operator++() { return ++place, *this; }
        bool operator==(const Iterator&) const = default;
    };
    Iterator begin() const { return {&data_, 0}; }
    Iterator end() const { return {&data_, data_.size()}; }
    std::size_t size() const { return data_.size(); }

    // Everything that does not fit the row type. For checks: it reads the whole table.
    std::vector<std::string> faults() const { return data_.faults(); }

private:
    TableData data_;
};
