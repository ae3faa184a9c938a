#pragma once
// The names of the pictures that data tables choose by a pictogram, or by an id that stands for one.
#include <string>

struct PathMgr {
    // Nothing, and a console line, when there is no such picture.
    static std::string getItemImagePath(const std::string& icon, int quality = 1, float width = 80);
    static std::string getImageHeadPath(const std::string& icon, float width = 80);
};
