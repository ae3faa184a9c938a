#include "platform/picture.hpp"

#include <SDL_image.h>
#include <malloc.h>

#include <atomic>
#include <cstring>

#include "platform/console.hpp"
#include "platform/files.hpp"
#include "platform/painted.hpp"
#include "platform/painters.hpp"

namespace {

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

Bitmap toBitmap(SDL_Surface* loaded) {
    Surface original(loaded, SDL_FreeSurface);
    if (!original) return {};
    const Surface surface(SDL_ConvertSurfaceFormat(original.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!surface) return {};
    Bitmap bitmap(surface->w, surface->h);
    const auto row = static_cast<std::size_t>(surface->w);
    for (int y = 0; y < surface->h; ++y)
        std::memcpy(&bitmap.pixels[y * row], static_cast<char*>(surface->pixels) + y * surface->pitch, row * 4);
    return bitmap;
}

SDL_RWops* reading(std::string_view bytes) { return SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())); }

std::uint32_t grey(std::uint32_t pixel) {
    const std::uint32_t light = ((pixel & 255) * 77 + (pixel >> 8 & 255) * 150 + (pixel >> 16 & 255) * 29) >> 8;
    return (pixel & 0xff000000) | light * 0x010101;
}

std::uint32_t bright(std::uint32_t pixel) {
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
                if (fromX < 0 || fromY < 0 || fromX >= from.width || fromY >= from.height) continue;
                const std::uint32_t pixel = from.at(fromX, fromY), alpha = pixel >> 24;
                for (int channel = 0; channel < 3; ++channel) sums[channel] += (pixel >> channel * 8 & 255) * alpha;
                sums[3] += alpha;
                ++count;
            }
            if (sums[3] == 0) continue;
            to.at(x, y) = sums[0] / sums[3] | sums[1] / sums[3] << 8 | sums[2] / sums[3] << 16 | sums[3] / count << 24;
        }
    return to;
}

bool isOpaque(const Bitmap& bitmap) {
    return std::ranges::all_of(bitmap.pixels, [](std::uint32_t pixel) { return pixel >> 24 == 255; });
}

std::uint64_t nextSerial() {
    static std::atomic<std::uint64_t> last;
    return ++last;
}

}  // namespace

Bitmap decodePicture(std::string_view bytes) { return toBitmap(IMG_Load_RW(reading(bytes), 1)); }

Bitmap drawSvg(std::string_view svg, int width, int height) {
    const std::unique_ptr<SDL_RWops, decltype(&SDL_RWclose)> source(reading(svg), SDL_RWclose);
    return toBitmap(IMG_LoadSizedSVG_RW(source.get(), width, height));
}

Bitmap filtered(const Bitmap& from, Filter filter) {
    if (filter == Filter::blurAcross) return smeared(from, 1, 0);
    if (filter == Filter::blurDown) return smeared(from, 0, 1);
    Bitmap to = from;
    if (filter == Filter::grey) std::transform(to.pixels.begin(), to.pixels.end(), to.pixels.begin(), grey);
    if (filter == Filter::bright) std::transform(to.pixels.begin(), to.pixels.end(), to.pixels.begin(), bright);
    return to;
}

bool writePng(const Bitmap& bitmap, const std::string& path) {
    const Surface surface(
        SDL_CreateRGBSurfaceWithFormatFrom(const_cast<std::uint32_t*>(bitmap.pixels.data()), bitmap.width,
                                           bitmap.height, 32, bitmap.width * 4, SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    return surface && IMG_SavePNG(surface.get(), path.c_str()) == 0;
}

Picture::Picture(std::string pictureName, Bitmap bitmap, Slices margins, bool light)
    : name(std::move(pictureName)),
      size{static_cast<float>(bitmap.width), static_cast<float>(bitmap.height)},
      slices(margins),
      shines(light),
      opaque(isOpaque(bitmap)),
      serial(nextSerial()),
      bitmap_(std::move(bitmap)) {}

const Bitmap& Picture::bitmap() const {
    if (bitmap_.pixels.empty() && again_) bitmap_ = again_();
    return bitmap_;
}

Pictures::Pictures(const Files& files, Size screen) : files_(files), screen_(screen) {
    addPainters(*this, files, screen);
}
Pictures::~Pictures() = default;

void Pictures::addPainter(std::string scheme, Painter painter) { painters_[std::move(scheme)] = std::move(painter); }

void Pictures::keepIn(const std::filesystem::path& folder, std::string origin) {
    painted_ = std::make_unique<PaintedPictures>(folder, std::move(origin));
    paintLandscapes(*painted_, files_, screen_);
}

PictureRef Pictures::get(const std::string& name, Filter filter) {
    if (name.empty()) return {};
    const std::string key = filter == Filter::none ? name : text(name, "|", static_cast<int>(filter));
    ++asked_;
    if (const auto found = made_.find(key); found != made_.end()) {
        found->second.asked = asked_;
        return found->second.picture;
    }

    std::shared_ptr<Picture> picture;
    if (filter == Filter::none) {
        Painted painted = make(name);
        if (painted.bitmap) {
            picture = std::make_shared<Picture>(name, std::move(painted.bitmap), painted.slices, painted.shines);
            picture->again_ = [this, name] { return make(name).bitmap; };
        } else {
            print("picture ", name, " is missing or broken");
        }
    } else if (const PictureRef plain = get(name)) {
        picture = std::make_shared<Picture>(key, filtered(plain->bitmap(), filter), plain->slices, plain->shines);
        picture->again_ = [this, name, filter] { return filtered(get(name)->bitmap(), filter); };
    }
    made_[key] = {picture, asked_};  // a missing one too, so that it is told once
    return picture;
}

Pictures::Painted Pictures::make(const std::string& name) const {
    using Clock = std::chrono::steady_clock;
    constexpr std::chrono::milliseconds tooLong(3);
    if (painted_)
        if (Painted kept = painted_->find(name); kept.bitmap) return kept;

    const auto began = Clock::now();
    Painted painted;
    if (const std::size_t colon = name.find(':'); colon == std::string::npos) {
        if (const std::optional<std::string> bytes = files_.read(name)) painted.bitmap = decodePicture(*bytes);
    } else if (const auto painter = painters_.find(name.substr(0, colon)); painter != painters_.end()) {
        guarded(name, [&] { painted = painter->second(std::string_view(name).substr(colon + 1)); });
    }
    if (painted_ && painted.bitmap && Clock::now() - began > tooLong) painted_->keep(name, painted);
    return painted;
}

// Only its painter knows of a painted one, and whoever asks wants it next.
bool Pictures::exists(const std::string& name) {
    if (const auto found = made_.find(name); found != made_.end()) return found->second.picture != nullptr;
    return name.find(':') == std::string::npos ? files_.exists(name) : get(name) != nullptr;
}

void Pictures::purge(std::size_t spared) {
    std::vector<std::pair<std::uint64_t, std::string>> unheld;
    for (const auto& [key, made] : made_)
        if (made.picture.use_count() == 1) unheld.emplace_back(made.asked, key);
    std::ranges::sort(unheld, std::greater());
    for (const auto& [asked, key] : unheld) {
        const std::size_t bytes = made_[key].picture->bytes();
        if (spared < bytes) spared = 0, made_.erase(key);
        else spared -= bytes;
    }
    for (const auto& [key, made] : made_)
        if (made.picture) made.picture->letGo();
    malloc_trim(0);  // what is free lies between what is used, and the system doesn't know
}

void Pictures::forgetAll() {
    made_.clear();
    if (painted_) {
        painted_->forgetAll();
        paintLandscapes(*painted_, files_, screen_);
    }
    addPainters(*this, files_, screen_);  // they remember files too
}
