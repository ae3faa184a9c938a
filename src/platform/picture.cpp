/*
 * Turns names into shared pictures and makes their pixels as late as it can. Pictures::get looks
 * in the cache; if the name is new, make asks the file or the painter of its scheme for pixels, or
 * for a size and a way to paint. Picture::bitmap paints when pixels are needed and not there.
 * purge drops entries that nobody else holds. The paint functions point back at their Pictures, so
 * that object must outlive every picture that may still need painting.
 */
#include "platform/picture.hpp"

#include <SDL_image.h>

#include <atomic>
#include <charconv>
#include <cmath>
#include <cstring>
#include <fstream>

#include "platform/console.hpp"
#include "platform/files.hpp"
#include "platform/memory.hpp"
#include "platform/painters.hpp"
#include "platform/png.hpp"

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Bitmap toBitmap(SDL_Surface* loaded) {
    Surface original(loaded, SDL_FreeSurface);
    if (!original) return {};
    const bool asWanted = original->format->format == SDL_PIXELFORMAT_RGBA32;
    const Surface surface =
        asWanted ? std::move(original)
                 : Surface(SDL_ConvertSurfaceFormat(original.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!surface) return {};
    Bitmap bitmap(surface->w, surface->h);
    const auto row = static_cast<std::size_t>(surface->w);
    for (int y = 0; y < surface->h; ++y)
        std::memcpy(&bitmap.pixels[y * row], static_cast<char*>(surface->pixels) + y * surface->pitch, row * 4);
    return bitmap;
}

// Of the same pixels.
Surface asSurface(const Bitmap& bitmap) {
    // The surface borrows the bitmap's memory and doesn't free it, so the bitmap must outlive it.
    // What is drawn on the surface lands in the bitmap, which stretched relies on.
    return {SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(bitmap.pixels.data()), bitmap.width,
                                               bitmap.height, 32, bitmap.width * 4, SDL_PIXELFORMAT_RGBA32),
            SDL_FreeSurface};
}

SDL_RWops* reading(std::string_view bytes) { return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())); }

std::uint32_t grey(std::uint32_t pixel) {
    // The weights add up to 256, so white stays 255; pure red gives 255 * 77 >> 8 = 76. The
    // product with 0x010101 copies that to all three colours.
    const std::uint32_t light = ((pixel & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel >> 16 & 255) * 29) >> 8;
    return (pixel & 0xff000000) | light * 0x010101;
}

std::uint32_t bright(std::uint32_t pixel) {
    // Cuts the distance to 255 to three quarters: 0 becomes 64 and 155 becomes 180.
    const auto lift = [&](int shift) { return (255 - (255 - (pixel >> shift & 255)) * 3 / 4) << shift; };
    return (pixel & 0xff000000) | lift(0) | lift(8) | lift(16);
}

// Smears each pixel over its neighbours along one direction, as a spinning reel looks.
Bitmap smeared(const Bitmap& from, int stepX, int stepY) {
    constexpr int reach = 6;
    Bitmap to(from.width, from.height);
    for (int y = 0; y < from.height; ++y)
        for (int x = 0; x < from.width; ++x) {
            std::uint32_t sums[4]{}, count{};
            for (int i = -reach; i <= reach; ++i) {
                const int fromX = x + i * stepX, fromY = y + i * stepY;
                // Points outside aren't counted, so edges don't fade: smearing across, the first
                // column has 7 points instead of 13.
                if (fromX < 0 || fromY < 0 || fromX >= from.width || fromY >= from.height) continue;
                const std::uint32_t pixel = from.at(fromX, fromY), alpha = pixel >> 24;
                // Colour is weighted by alpha, so clear pixels don't darken it. One opaque pixel
                // among 12 clear ones keeps its colour and gets alpha 255 / 13 = 19.
                for (int channel = 0; channel < 3; ++channel) sums[channel] += (pixel >> channel * 8 & 255) * alpha;
                sums[3] += alpha;
                ++count;
            }
            if (sums[3] == 0) continue;
            to.at(x, y) = sums[0] / sums[3] | sums[1] / sums[3] << 8 | sums[2] / sums[3] << 16 | sums[3] / count << 24;
        }
    return to;
}

Size sizeOf(const Bitmap& bitmap) { return {static_cast<float>(bitmap.width), static_cast<float>(bitmap.height)}; }

bool isOpaque(const Bitmap& bitmap) {
    return std::ranges::all_of(bitmap.pixels, [](std::uint32_t pixel) { return pixel >> 24 == 255; });
}

std::uint64_t nextSerial() {
    static std::atomic<std::uint64_t> last;
    return ++last;
}

}  // namespace

// The head of a PNG tells its size.
Pictures::Painted pictureFile(const Files& files, std::string_view name) {
    const auto path = files.find(name);
    if (!path) return {};
    // A PNG starts with its signature and a chunk length, then has IHDR at 12, the width at 16 and
    // the height at 20, highest byte first. A shorter file leaves zeros here, so the IHDR test
    // below turns it down.
    std::array<unsigned char, 24> head{};
    std::ifstream(*path, std::ios::binary).read(reinterpret_cast<char*>(head.data()), head.size());
    const auto number = [&](std::size_t at) {
        return head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3];
    };
    const auto decode = [path = *path] {
        const std::string bytes = readFile(path).value_or("");
        Bitmap made = readMadePng(bytes);
        if (!made) made = decodePicture(bytes);
        return made;
    };
    if (std::memcmp(&head[12], "IHDR", 4) != 0) return {decode()};
    return {.size = Size(number(16), number(20)), .later = decode};
}

Bitmap decodePicture(std::string_view bytes) { return toBitmap(IMG_Load_RW(reading(bytes), 1)); }

Bitmap drawSvg(std::string_view svg, int width, int height) {
    // This loader leaves its source open, unlike IMG_Load_RW when given 1, so it is closed here.
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> source(reading(svg), SDL_RWclose);
    return toBitmap(IMG_LoadSizedSVG_RW(source.get(), width, height));
}

Size sizeOfSvg(std::string_view svg, int width) {
    // The space that starts a mark keeps stroke-width from being taken for the width.
    const auto length = [&](std::string_view mark) {
        const std::size_t at = svg.find(mark);
        float value = 0;
        if (at != svg.npos) std::from_chars(svg.data() + at + mark.size(), svg.data() + svg.size(), value);
        return value;
    };
    const Size own{length(" width=\""), length(" height=\"")};
    // An own size of 100 by 50, asked for at width 250, gives 250 by 125.
    const float scale = width > 0 ? static_cast<float>(width) / own.width : 1;
    return {std::ceil(own.width * scale), std::ceil(own.height * scale)};
}

Bitmap filtered(const Bitmap& from, Filter filter) {
    if (filter == Filter::blurAcross) return smeared(from, 1, 0);
    if (filter == Filter::blurDown) return smeared(from, 0, 1);
    Bitmap to = from;
    if (filter == Filter::grey) std::transform(to.pixels.begin(), to.pixels.end(), to.pixels.begin(), grey);
    if (filter == Filter::bright) std::transform(to.pixels.begin(), to.pixels.end(), to.pixels.begin(), bright);
    return to;
}

Bitmap stretched(const Bitmap& from, int width, int height) {
    if (!from) return {};
    Bitmap to(width, height);
    SDL_SoftStretchLinear(asSurface(from).get(), nullptr, asSurface(to).get(), nullptr);
    return to;
}

bool writePng(const Bitmap& bitmap, const std::string& path) {
    const Surface surface = asSurface(bitmap);
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

// The size is read before the bitmap is moved away, because members are set in the order of the
// class.
Picture::Picture(std::string pictureName, Bitmap bitmap, Slices margins, bool light)
    : name(std::move(pictureName)),
      size(sizeOf(bitmap)),
      slices(margins),
      shines(light),
      serial(nextSerial()),
      bitmap_(std::move(bitmap)) {}

// The size is a promise that bitmap() checks, so it must be in whole numbers: 100.5 would never
// match.
Picture::Picture(std::string pictureName, Size itsSize, Slices margins, bool light, std::function<Bitmap()> paint)
    : name(std::move(pictureName)),
      size(itsSize),
      slices(margins),
      shines(light),
      serial(nextSerial()),
      paint_(std::move(paint)) {}

const Bitmap& Picture::bitmap() const {
    if (!bitmap_ && paint_) {
        guarded(name, [&] { bitmap_ = paint_(); });
        // An empty or wrongly sized result is replaced by a clear bitmap of the promised size, so
        // that pixels and size agree.
        if (sizeOf(bitmap_) != size) {
            print("picture ", name, " is broken");
            bitmap_ = Bitmap(static_cast<int>(size.width), static_cast<int>(size.height));
        }
    }
    return bitmap_;
}

bool Picture::opaque() const {
    if (!opaque_) opaque_ = isOpaque(bitmap());
    return *opaque_;
}

Pictures::Pictures(const Files& files, Size screen) : files_(files), screen_(screen) {
    addPainters(*this, files, screen);
}

// A later painter of the same scheme replaces the earlier one, which forgetAll needs.
void Pictures::addPainter(std::string scheme, Painter painter) { painters_[std::move(scheme)] = std::move(painter); }

PictureRef Pictures::get(const std::string& name, Filter filter) {
    if (name.empty()) return {};
    const std::string key = filter == Filter::none ? name : text(name, "|", static_cast<int>(filter));
    // A running number in place of a clock: the higher, the later. unseenOf and purge compare it.
    ++asked_;
    if (const auto found = made_.find(key); found != made_.end()) {
        found->second.asked = asked_;
        return found->second.picture;
    }

    std::shared_ptr<Picture> picture;
    if (filter != Filter::none) {
        if (const PictureRef plain = get(name))
            picture = std::make_shared<Picture>(key, plain->size, plain->slices, plain->shines, [this, name, filter] {
                // Asks by name again instead of holding the plain picture: a held one would have a
                // use count above 1, and purge could not drop it.
                const PictureRef source = get(name);
                return source ? filtered(source->bitmap(), filter) : Bitmap();
            });
    } else if (Painted painted = make(name)) {
        const Size size = painted.later ? painted.size : sizeOf(painted.bitmap);
        picture =
            std::make_shared<Picture>(name, size, painted.slices, painted.shines, [this, name] { return paint(name); });
        picture->bitmap_ = std::move(painted.bitmap);
    } else {
        print("picture ", name, " is missing or broken");
    }
    made_[key] = {picture, asked_};  // a missing one too, so that it is told once
    return picture;
}

Pictures::Painted Pictures::make(const std::string& name) const {
    Painted painted;
    // Splits at the first colon only, so the rest may hold more of them. An unknown scheme gives
    // an empty result, which get reports as missing.
    if (const std::size_t colon = name.find(':'); colon == std::string::npos) {
        painted = pictureFile(files_, name);
    } else if (const auto painter = painters_.find(name.substr(0, colon)); painter != painters_.end()) {
        guarded(name, [&] { painted = painter->second(std::string_view(name).substr(colon + 1)); });
    }
    return painted;
}

Bitmap Pictures::paint(const std::string& name) const {
    // Makes the recipe anew rather than keeping the first one: what paints later may refer to the
    // text of the name, and here that text lives until the painting is done.
    Painted painted = make(name);
    return painted.later ? painted.later() : std::move(painted.bitmap);
}

// Only its painter knows of a painted one, and whoever asks wants it next.
bool Pictures::exists(const std::string& name) {
    if (const auto found = made_.find(name); found != made_.end()) return found->second.picture != nullptr;
    return name.find(':') == std::string::npos ? files_.exists(name) : get(name) != nullptr;
}

std::vector<PictureRef> Pictures::unseenOf(const std::function<void()>& work) {
    const std::uint64_t before = asked_;
    work();
    std::vector<PictureRef> unseen;
    for (const auto& [key, made] : made_)
        if (made.asked > before && made.picture && !made.picture->isPainted()) unseen.push_back(made.picture);
    return unseen;
}

void Pictures::purge(std::size_t spared) {
    std::vector<std::pair<std::uint64_t, std::string>> unheld;
    // A count of 1 is the cache's own. Missing ones are null pointers with count 0, so they stay
    // remembered.
    for (const auto& [key, made] : made_)
        if (made.picture.use_count() == 1) unheld.emplace_back(made.asked, key);
    std::ranges::sort(unheld, std::greater());
    // Latest first. With 1000 spared, 400 is kept and leaves 600; 700 doesn't fit, so it goes and
    // spared falls to 0, which drops a still older 100 as well. Those without pixels count 0 bytes
    // and stay.
    for (const auto& [asked, key] : unheld) {
        const std::size_t bytes = made_[key].picture->bytes();
        if (spared < bytes) spared = 0, made_.erase(key);
        else spared -= bytes;
    }
    for (const auto& [key, made] : made_)
        if (made.picture) made.picture->letGo();
    returnSpareMemory();
}

void Pictures::forgetAll() {
    // Pictures held elsewhere live on, but the next get makes a new one with a new serial.
    made_.clear();
    addPainters(*this, files_, screen_);  // they remember files too
}
