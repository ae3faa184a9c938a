#pragma once
// Pictograms: thousands of one-colour shapes, found by name in one file.
#include <memory>
#include <string>
#include <string_view>

#include "platform/canvas.hpp"
#include "platform/files.hpp"

class Pictograms {
public:
    explicit Pictograms(const Files& files);
    ~Pictograms();

    bool has(std::string_view name) { return !path(name).empty(); }
    Mask draw(std::string_view name, int size);
    // The pictogram of this name or, from a list of theme/pictograms.json, what the name means there. Another name or
    // an id always gets the same one of the list.
    std::string find(std::string_view name, std::string_view list);

private:
    class MappedFile;
    std::string_view path(std::string_view name);

    const Files& files_;
    std::unique_ptr<const MappedFile> file_;
    Value lists_;
};

Mask drawPictogram(std::string_view path, int size);  // an SVG path on a field of 512 by 512
