/*
 * Brings pictures to disk and shrinks them to half their size.
 */
#include <cstdio>
#include <filesystem>

#include "platform/console.hpp"
#include "tools/draw/draw.hpp"

void save(const Bitmap& picture, const std::string& to) {
    const std::filesystem::path folder = std::filesystem::path(to).parent_path();
    if (!folder.empty()) std::filesystem::create_directories(folder);
    if (!writePng(picture, to)) fail(to, " cannot be written");
    std::puts(to.c_str());  // also while a client keeps the console to itself
}

Bitmap halved(const Bitmap& picture) {
    // An odd last column or row is dropped: 5 by 7 becomes 2 by 3.
    Bitmap half(picture.width / 2, picture.height / 2);
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x) {
            std::uint32_t sum = 0;
            for (int shift = 0; shift < 32; shift += 8) {
                std::uint32_t light = 0;
                // One channel of a 2 by 2 block: at 0 to 3 gives the offsets (0,0), (1,0), (0,1),
                // (1,1). Dividing by 4 rounds down, so 10, 11, 11, 11 becomes 10.
                for (const int at : {0, 1, 2, 3}) light += picture.at(2 * x + at % 2, 2 * y + at / 2) >> shift & 255;
                sum |= light / 4 << shift;
            }
            half.at(x, y) = sum;
        }
    return half;
}
