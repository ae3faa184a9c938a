/*
 * Reads the fields and the steps of the pot from two lists of one settings table, where each entry
 * is a pair of integers. They are built anew at each call, in the order of the list.
 */
#include "message/rules/cornucopia.hpp"

#include "message/rules/constants.hpp"

namespace {

const auto& rows(const char* name) { return setting("act_treasure_pot", name).list(); }

}  // namespace

std::vector<PotField> potFields() {
    std::vector<PotField> fields;
    for (const Value& row : rows("range"))
        fields.push_back({static_cast<std::int32_t>(row[0].integer()), static_cast<std::int32_t>(row[1].integer())});
    return fields;
}
std::vector<PotStep> potSteps() {
    std::vector<PotStep> steps;
    for (const Value& row : rows("times")) steps.push_back({row[0].integer(), row[1].integer()});
    return steps;
}
