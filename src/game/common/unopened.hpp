#pragma once
// Screens that are built and that nothing opens: the debug view lists them. In the screen's source file:
//     const Unopened listed{view::TITLE_LIST};
#include <vector>

#include "game/base/view_names.hpp"

class Unopened {
public:
    explicit Unopened(const ViewName& screen) { all().push_back(&screen); }
    static std::vector<const ViewName*>& all() {
        static std::vector<const ViewName*> screens;
        return screens;
    }
};
