#pragma once
// The base of a feature's tables and their look-ups.
#include "game/base/features.hpp"
#include "message/tables.hpp"

class BaseConf : public Feature {
protected:
    explicit BaseConf(std::string_view declaredName) : name_(declaredName) {}

    // The row, or nothing and a line that names the accessor and the id.
    template <class Row>
    const Row* get(const Table<Row>& table, std::int64_t id) const {
        const Row* row = table.find(id);
        if (!row) Error(id);
        return row;
    }
    void Error(std::int64_t id) const { Error(std::string_view(std::to_string(id))); }
    void Error(std::string_view what) const;

private:
    std::string_view name_;
};
