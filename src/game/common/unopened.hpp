#pragma once
// Screens that are built and that nothing opens: the debug view lists them. In the screen's source file, with what it
// is opened with where it shows nothing without:
//     UNOPENED(TITLE_LIST)
#include <any>
#include <map>
#include <vector>

#include "game/base/view_name.hpp"

class Unopened {
public:
    using Data = std::any (*)();
    explicit Unopened(const ViewName& screen, Data wish = nullptr) {
        all().push_back(&screen);
        if (wish) data()[&screen] = wish;
    }
    static std::vector<const ViewName*>& all() {
        static std::vector<const ViewName*> screens;
        return screens;
    }
    static std::any dataOf(const ViewName& screen) {
        const auto wish = data().find(&screen);
        return wish == data().end() ? std::any() : wish->second();
    }

private:
    static std::map<const ViewName*, Data>& data() {
        static std::map<const ViewName*, Data> all;
        return all;
    }
};

#define UNOPENED(constant, ...) static const Unopened unopened##constant{view::constant __VA_OPT__(, ) __VA_ARGS__};
