#pragma once
// What the screens of the main scene are opened with.
#include <string>

#include "message/record.hpp"

struct LetterTo {  // PRIVATEEMAIL
    Id64 roleId;
    std::string name;
    Id64 answers{};   // the letter that he has sent
    bool answered{};  // once more
};
