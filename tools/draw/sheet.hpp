/*
 * Collects pictures and lays them out in rows, left to right and top to bottom, each in a cell as
 * large as the first.
 */
#pragma once
// Pictures of one size, side by side.
#include <algorithm>
#include <vector>

#include "platform/picture.hpp"

class Sheet {
public:
    explicit Sheet(int columns) : columns_(columns) {}
    void add(Bitmap picture) { pictures_.push_back(std::move(picture)); }
    int count() const { return static_cast<int>(pictures_.size()); }
    Bitmap picture() const {
        const int width = pictures_.front().width, height = pictures_.front().height;
        // Needs at least one picture. Seven in 5 columns make a sheet 5 wide and (7 + 4) / 5 = 2
        // high; three make it only 3 wide.
        Bitmap all(width * std::min(count(), columns_), height * ((count() + columns_ - 1) / columns_));
        for (int i = 0; i < count(); ++i)
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x)
                    all.at(i % columns_ * width + x, i / columns_ * height + y) =
                        pictures_[static_cast<std::size_t>(i)].at(x, y);
        return all;
    }

private:
    int columns_;
    std::vector<Bitmap> pictures_;
};
