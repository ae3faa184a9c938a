#pragma once
// Screens that are built and that nothing opens: the debug view lists them. In the screen's source file, with what it
// is opened with where it shows nothing without:
//     const Unopened listed{view::TITLE_LIST};
#include <any>
#include <vector>

#include "game/base/view_names.hpp"

class Unopened {
public:
    using Data = std::any (*)();
    struct Screen {
        const ViewName* name;
        Data data;
    };
    explicit Unopened(
        const ViewName& screen, Data data = [] { return std::any(); }) {
        all().push_back({&screen, data});
    }
    static std::vector<Screen>& all() {
        static std::vector<Screen> screens;
        return screens;
    }
};
