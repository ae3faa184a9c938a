#pragma once
// Pictures by name: files, and those that painters make. Each is made once and shared.
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/geometry.hpp"

class Files;
class SpritePixels;

// Pixels as R, G, B, A bytes, rows from the top.
struct Bitmap {
    int width{}, height{};
    std::vector<std::uint32_t> pixels;
    Bitmap() = default;
    Bitmap(int w, int h) : width(w), height(h), pixels(static_cast<std::size_t>(w) * static_cast<std::size_t>(h)) {}
    explicit operator bool() const { return !pixels.empty(); }
    std::uint32_t& at(int x, int y) {
        return pixels[static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x)];
    }
    std::uint32_t at(int x, int y) const { return const_cast<Bitmap*>(this)->at(x, y); }
};

// Margins of a nine-slice: they keep their size when the middle is stretched.
struct Slices {
    float left{}, top{}, right{}, bottom{};
    bool any() const { return left > 0 || top > 0 || right > 0 || bottom > 0; }
};

class Picture {
public:
    Picture(std::string pictureName, Bitmap bitmap, Slices margins = {}, bool light = false);
    // Painted when it is first seen.
    Picture(std::string pictureName, Size itsSize, Slices margins, bool light, std::function<Bitmap()> paint);
    Picture(const Picture&) = delete;
    Picture& operator=(const Picture&) = delete;

    const std::string name;
    const Size size;
    const Slices slices;
    const bool shines;             // a light: added to what is behind it
    const std::uint64_t serial;    // an address may be used again
    const Bitmap& bitmap() const;  // painted now, if it isn't there
    bool opaque() const;           // nothing shines through: it can be drawn without blending
    bool empty() const { return size == Size{}; }
    bool isPainted() const { return bitmap_ || textures_ || sprite_; }
    std::size_t bytes() const { return isPainted() ? static_cast<std::size_t>(size.width * size.height) * 4 : 0; }

private:
    friend class Pictures;
    friend class Renderer;
    void letGo() const;  // the pixels, once what draws it has its own

    mutable Bitmap bitmap_;
    mutable std::optional<bool> opaque_;
    std::function<Bitmap()> paint_;
    struct Textures;
    mutable std::shared_ptr<Textures> textures_;  // made by the renderer that drew it last
    mutable std::shared_ptr<const SpritePixels> sprite_;
};
using PictureRef = std::shared_ptr<const Picture>;

enum class Filter { none, grey, bright, blurAcross, blurDown };

class Pictures {
public:
    // With the painters of `painters.hpp`. Backgrounds are as large as the screen.
    explicit Pictures(const Files& files, Size screen = {640, 960});

    struct Painted {
        Bitmap bitmap;
        Slices slices;
        bool shines{};
        // In place of a bitmap: how large it will be, and what paints it when it is seen. It may refer to `rest`.
        Size size{};
        std::function<Bitmap()> later{};
        explicit operator bool() const { return bitmap || later; }
    };
    using Painter = std::function<Painted(std::string_view rest)>;

    // "icon:anvil" is made by the painter of "icon" from "anvil". A painter may give an empty bitmap: no such picture.
    void addPainter(std::string scheme, Painter painter);

    // Painted when it is first seen. Nothing, and one console line, when there is no such picture.
    PictureRef get(const std::string& name, Filter filter = Filter::none);
    bool exists(const std::string& name);
    void purge(
        std::size_t spared = 0);  // drops those that nobody holds, but for so many bytes that were asked for last
    void forgetAll();             // after an update: files may have changed
    // What was asked for while `work` ran, and is still to be painted.
    std::vector<PictureRef> unseenOf(const std::function<void()>& work);

private:
    struct Made {
        PictureRef picture;
        std::uint64_t asked;  // the last time
    };
    Painted make(const std::string& name) const;
    Bitmap paint(const std::string& name) const;

    const Files& files_;
    Size screen_;
    std::unordered_map<std::string, Painter> painters_;
    std::unordered_map<std::string, Made> made_;
    std::uint64_t asked_{};
};

Pictures::Painted pictureFile(const Files& files, std::string_view name);
Bitmap decodePicture(std::string_view bytes);                 // PNG, JPEG, WebP
Bitmap drawSvg(std::string_view svg, int width, int height);  // 0: the picture's own size
Size sizeOfSvg(std::string_view svg, int width);              // as `drawSvg` makes it
Bitmap stretched(const Bitmap& from, int width, int height);
Bitmap filtered(const Bitmap& from, Filter filter);
bool writePng(const Bitmap& bitmap, const std::string& path);
