#pragma once
// The rebel army.
#include "message/record.hpp"

struct RebelCampVisit {  // the server needs to know, and does not answer
    enum Way : std::int32_t { leave, enter };
    static constexpr int id = 129607;
    std::int32_t opType{};
    FIELDS(RebelCampVisit, opType);
};
