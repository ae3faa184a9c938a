#pragma once
// What the screens of the workshop hand to each other.
#include <functional>
#include <map>
#include <memory>
#include <string>

#include "message/item.hpp"
#include "message/workshop.hpp"

struct CraftPage {  // FENJIE_TOP, FENJIE_5FENJIE
    craft::Kind kind{};
};

using Chosen = std::map<int, std::shared_ptr<PackItem>>;  // by place, from 1

struct ThingsWanted {  // FENJIE_CHOOSE
    craft::Kind kind{};
    PackItems things;
    Chosen chosen;
    int place{1};       // where the next one goes
    bool forRebirth{};  // a single one, which closes the list
    std::function<void(const Chosen&)> done;
};

struct Melting {  // FENJIE_WILLGET
    ItemEntries gains;
    std::string doubt;  // asked once more; "": no need
    std::function<void()> sure;
};

struct EitherWay {  // FENJIE_ONE_KEY
    std::string title, question;
    std::string surestr, cancelstr;
    std::function<void()> sure, cancel;  // without `cancel` there is one button
};
