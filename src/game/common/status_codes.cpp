#include "game/common/status_codes.hpp"

#include "message/tables.hpp"
#include "platform/console.hpp"

// Refusals are rare: the table is read for each, and so is always the current one.
std::optional<StatusCode> statusCode(int status) {
    const Table<StatusCode> table("status_codes");
    if (const StatusCode* found = table.find(status)) return *found;
    print("status ", status, " has no message");
    return {};
}
