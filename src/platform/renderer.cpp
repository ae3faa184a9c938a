/*
 * Draws a tree of nodes through SDL and, where it has the target's memory, repaints only what
 * changed. For that the tree is walked twice: first the drawing calls only write down strokes,
 * which are compared with those of the frame before, then each changed part is painted with the
 * clip set to it. The walk sets world_, opacity_ and clip_, and the drawing calls read them.
 * Textures hang on the pictures, and a software renderer also keeps finished copies there, at the
 * size and in the colours shown. World coordinates run upwards and SDL's downwards; the turn is
 * made just before SDL is called.
 */
#include "platform/renderer.hpp"

#include <SDL.h>

#include <array>
#include <cmath>
#include <numbers>

#include "platform/node.hpp"
#include "platform/sprites.hpp"

namespace {

constexpr float unseen = 0.5F;     // less opacity than this is none
constexpr float seamless = 0.01F;  // how far a size may be off whole pixels and still count as whole

// Rounds the edges and derives the size from them, so that rectangles with a common edge meet.
// From 0.4 with a width of 10.2 the edges 0.4 and 10.6 become 0 and 11, so the width is 11.
SDL_Rect between(const Rect& edges) {
    const auto pixel = [](float at) { return static_cast<int>(std::floor(at + 0.5F)); };
    const int left = pixel(edges.x), top = pixel(edges.y);
    return {left, top, pixel(edges.x + edges.width) - left, pixel(edges.y + edges.height) - top};
}

// Its own inverse: it serves for filling a texture and for reading one back.
std::uint32_t redAboveBlue(std::uint32_t pixel) {
    return (pixel & 0xff00ff00) | (pixel & 0xff) << 16 | (pixel >> 16 & 0xff);
}

// Owns one SDL texture and can be moved but not copied. SDL destroys textures along with their
// renderer, so the weak pointer tells whether there is still something to destroy. The handle is
// null where SDL could not make the texture, and the object then counts as false.
class Texture {
public:
    Texture() = default;
    Texture(SDL_Renderer* target, const std::shared_ptr<const bool>& life, const Bitmap& bitmap, SDL_BlendMode blend,
            bool smooth, bool readable)
        : handle_(SDL_CreateTexture(target, SDL_PIXELFORMAT_ARGB8888,
                                    readable ? SDL_TEXTUREACCESS_STREAMING : SDL_TEXTUREACCESS_STATIC, bitmap.width,
                                    bitmap.height)),
          life_(life),
          blend_(blend) {
        if (!handle_) return;
        SDL_SetTextureScaleMode(handle_, smooth ? SDL_ScaleModeLinear : SDL_ScaleModeNearest);
        constexpr int most = 32;  // rows at a time, so that it needs little memory
        const auto width = static_cast<std::size_t>(bitmap.width);
        // The buffer is used again for each strip. Seventy rows go up as 32, 32 and 6, which is
        // why the last strip's height is worked out anew.
        std::vector<std::uint32_t> pixels(width * std::min(most, bitmap.height));
        for (int y = 0; y < bitmap.height; y += most) {
            const SDL_Rect rows{0, y, bitmap.width, std::min(most, bitmap.height - y)};
            const std::uint32_t* from = &bitmap.pixels[static_cast<std::size_t>(y) * width];
            std::transform(from, from + width * rows.h, pixels.begin(), redAboveBlue);
            SDL_UpdateTexture(handle_, &rows, pixels.data(), bitmap.width * 4);
        }
    }
    ~Texture() {
        if (handle_ && !life_.expired()) SDL_DestroyTexture(handle_);
    }
    // Swapping with a fresh object leaves the other one empty, so its destructor destroys nothing.
    Texture(Texture&& other) noexcept { *this = std::move(other); }
    Texture& operator=(Texture&& other) noexcept {
        std::swap(handle_, other.handle_);
        std::swap(life_, other.life_);
        std::swap(blend_, other.blend_);
        return *this;
    }

    // SDL keeps blend mode, tint and opacity in the texture itself. They are set before each use,
    // as otherwise those of the previous use would still hold.
    SDL_Texture* dressed(Color tint, std::uint8_t opacity) const {
        if (!handle_) return nullptr;
        // Without blending SDL would ignore the opacity, so a picture that is otherwise just
        // copied has to blend while it fades.
        const bool fades = blend_ == SDL_BLENDMODE_NONE && opacity < 255;
        SDL_SetTextureBlendMode(handle_, fades ? SDL_BLENDMODE_BLEND : blend_);
        SDL_SetTextureColorMod(handle_, tint.r, tint.g, tint.b);
        SDL_SetTextureAlphaMod(handle_, opacity);
        return handle_;
    }
    SDL_Texture* plain() const { return dressed({}, 255); }
    // Without a graphics card the texture is memory as well, and the picture needs no other.
    const std::uint32_t* pixels() const {
        // SDL locks only textures made for streaming, so this needs one that was created as
        // readable.
        void* pixels = nullptr;
        int pitch = 0;
        if (SDL_LockTexture(handle_, nullptr, &pixels, &pitch) == 0) SDL_UnlockTexture(handle_);
        return static_cast<const std::uint32_t*>(pixels);
    }
    explicit operator bool() const { return handle_; }
    bool belongsTo(const std::shared_ptr<const bool>& life) const { return life_.lock() == life; }

private:
    SDL_Texture* handle_{};
    std::weak_ptr<const bool> life_;
    SDL_BlendMode blend_{};
};

// Copying without blending is right only if no pixel lets anything through, neither by itself nor
// by the opacity it is shown at.
SDL_BlendMode blendOf(const Picture& picture, std::uint8_t opacity = 255) {
    if (picture.shines) return SDL_BLENDMODE_ADD;
    return picture.opaque() && opacity == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND;
}

// Where a picture is cut along one axis, and where the cuts lie when it is shown at another length.
struct Cuts {
    std::array<float, 4> source, shown;
};

// Borders keep their size and the middle stretches: size 100 with borders 20 and 30 at length 200
// is cut at 20 and 70 and shown with cuts at 20 and 170. If the borders do not fit, both shrink
// alike: at length 25 they become 10 and 15, and the middle vanishes.
Cuts cut(int size, float low, float high, float length) {
    const auto whole = static_cast<float>(size);
    const float by = low + high > length ? length / (low + high) : 1;
    return {{0, low, whole - high, whole}, {0, low * by, length - high * by, length}};
}

// The stretch of the source that one pixel shows.
struct Span {
    float from, to;
};

// Takes the centre of each pixel back to the shown length, finds the part it lies in and maps it
// to the source from there.
std::vector<Span> spans(const Cuts& cuts, int pixels) {
    std::vector<Span> result(static_cast<std::size_t>(pixels));
    const float zoom = static_cast<float>(pixels) / cuts.shown[3];
    for (std::size_t i = 0; i < result.size(); ++i) {
        const float at = (static_cast<float>(i) + 0.5F) / zoom;
        // The pixel's centre lies inside the part that is chosen, so that part has some length and
        // the division for the scale is never by zero.
        const std::size_t part = at < cuts.shown[1] ? 0 : at < cuts.shown[2] ? 1 : 2;
        // A part with no pixels in the source borrows the next one, so that its span does not
        // become empty.
        const float first = cuts.source[part], last = std::max(cuts.source[part + 1], first + 1);
        const float scale = (cuts.source[part + 1] - first) / (cuts.shown[part + 1] - cuts.shown[part]);
        const float centre = first + (at - cuts.shown[part]) * scale;
        // Scale over zoom is the number of source pixels for one on the screen. From 100 to 50
        // that is 2, so the first pixel, with its centre at 1, takes in 0 to 2.
        const float reach = std::max(scale / zoom, 1.0F) / 2;  // enlarged: between two neighbours
        // Kept within the part, so that a border does not mix with the stretched middle.
        result[i] = {std::max(first, centre - reach), std::min({last, centre + reach, cuts.source[3]})};
    }
    return result;
}

using Light = std::array<float, 4>;  // colours weighed by their opacity, so that unseen ones do not show

// Each source pixel counts by how much of the span it covers, and the shares add up to one. A span
// from 0.5 to 2 takes a third from pixel 0 and two thirds from pixel 1.
template <class Pixel>
Light average(const Span& span, Pixel pixel) {
    Light sum{};
    for (auto i = static_cast<std::size_t>(span.from); static_cast<float>(i) < span.to; ++i) {
        const auto low = static_cast<float>(i);
        const float share = (std::min(low + 1, span.to) - std::max(low, span.from)) / (span.to - span.from);
        const Light light = pixel(i);
        for (std::size_t channel = 0; channel < 4; ++channel) sum[channel] += light[channel] * share;
    }
    return sum;
}

Light weighed(std::uint32_t pixel) {
    const auto opacity = static_cast<float>(pixel >> 24);
    return {static_cast<float>(pixel & 255) * opacity, static_cast<float>(pixel >> 8 & 255) * opacity,
            static_cast<float>(pixel >> 16 & 255) * opacity, opacity};
}

// Divides the opacity out again. Opaque red averaged with an unseen green pixel stays full red at
// opacity 128, with no trace of green. Where nothing is seen there is nothing to divide by, hence
// the early return.
std::uint32_t pixelOf(const Light& light, Color tint, std::uint8_t opacity) {
    if (light[3] <= 0) return 0;
    const auto channel = [](float value) { return static_cast<std::uint32_t>(std::min(value, 255.0F) + 0.5F); };
    return channel(light[0] / light[3] * static_cast<float>(tint.r) / 255) |
           channel(light[1] / light[3] * static_cast<float>(tint.g) / 255) << 8 |
           channel(light[2] / light[3] * static_cast<float>(tint.b) / 255) << 16 |
           channel(light[3] * static_cast<float>(opacity) / 255) << 24;
}

}  // namespace

// How a picture comes out on the screen. A look that stays is made once and then only copied: without a graphics card
// that takes a sixth of the time, and it is smooth.
struct Renderer::Look {
    int width{}, height{};
    Size sliced{};  // a nine-slice: its size before scaling
    Color tint{};
    std::uint8_t opacity{255};
    bool mirrored{};
    // The key by which finished copies are found: a difference in any field means another copy.
    bool operator==(const Look&) const = default;
};

namespace {

// Scales in two steps, first each source row across, then the columns down. The result already
// contains tint, opacity and mirroring, so that it can be copied as it is.
Bitmap finish(const Picture& picture, const std::uint32_t* pixels, const Renderer::Look& look) {
    const int width = static_cast<int>(picture.size.width), height = static_cast<int>(picture.size.height);
    const auto [left, top, right, bottom] = look.sliced == Size{} ? Slices{} : picture.slices;
    const Size size = look.sliced == Size{} ? Size(look.width, look.height) : look.sliced;
    auto across = spans(cut(width, left, right, size.width), look.width);
    // Only the spans across may be reversed. Those down have to run downwards, because the rows
    // are made in that order.
    if (look.mirrored) std::ranges::reverse(across);
    const auto down = spans(cut(height, top, bottom, size.height), look.height);

    // Of the rows made as wide as wanted, only those that the next one below needs are kept.
    Bitmap result(look.width, look.height);
    // The rows form a ring, with row y at y modulo kept. A span from 0.5 to 2.5 touches three rows
    // though it is only 2 long; the extra three make room for such partly covered rows, so none is
    // overwritten while it is needed.
    std::size_t kept = 1, made = 0;
    for (const Span& span : down) kept = std::max(kept, static_cast<std::size_t>(span.to - span.from) + 3);
    std::vector<Light> rows(kept * across.size());
    const auto row = [&](std::size_t y) { return &rows[y % kept * across.size()]; };
    for (std::size_t y = 0; y < down.size(); ++y) {
        // No span ends beyond the picture's height, so no row is read past its last one.
        for (; static_cast<float>(made) < down[y].to; ++made)
            std::ranges::transform(across, row(made), [&](const Span& span) {
                const std::uint32_t* line = pixels + made * static_cast<std::size_t>(width);
                return average(span, [&](std::size_t i) { return weighed(redAboveBlue(line[i])); });
            });
        for (std::size_t x = 0; x < across.size(); ++x)
            result.pixels[y * across.size() + x] =
                pixelOf(average(down[y], [&](std::size_t i) { return row(i)[x]; }), look.tint, look.opacity);
    }
    return result;
}

}  // namespace

// What a picture keeps for one renderer: the texture at its own size, and the finished copies with
// the frame in which each was last asked for.
struct Picture::Textures {
    struct Finished {
        Renderer::Look look;
        std::uint32_t lastFrame;
        // Empty until the look has proved to stay.
        Texture texture;
    };
    Texture whole;
    std::vector<Finished> finished;
};

Renderer::Renderer(SDL_Renderer* target, Size screen, Use use, SDL_Surface* memory)
    : target_(target), memory_(memory), screen_(screen), use_(use), life_(std::make_shared<bool>(true)) {
    SDL_RendererInfo info;
    software_ = SDL_GetRendererInfo(target, &info) == 0 && (info.flags & SDL_RENDERER_SOFTWARE) != 0;
    // Software scales by the nearest pixel unless it makes a still; there the smoothness comes
    // from the finished copies.
    smooth_ = !software_ || use == Use::still;
}

// --- the scene ---

bool Renderer::drawScene(const Node& scene) {
    // Has to come first: frame 1 means that all is painted, and the age of finished copies is
    // measured against this number.
    ++frame_;
    if (!memory_ || use_ == Use::still) {
        drawPart(scene, whole());
        return true;
    }
    // The comparison takes the list of unfinished places before the painting below adds to it for
    // the next frame.
    const Parts changed = changes(scene);
    for (const Rect& part : changed.all()) drawPart(scene, part);
    return !changed.all().empty();
}

// Paints all that falls into one part, from a black ground upwards. Pose and opacity are reset
// first, since the fill goes through both and the previous walk left its own values there.
void Renderer::drawPart(const Node& scene, const Rect& part) {
    clipTo(part.common(whole()));
    world_ = {};
    opacity_ = 255;
    fill(clip_, {0, 0, 0});
    visit(scene, 255);
}

Parts Renderer::changes(const Node& scene) {
    // Places that were put off in the last frame are due now, even if their strokes are the same.
    Parts result = std::exchange(unfinished_, {});
    if (frame_ == 1) result.add(whole());
    const auto before = std::exchange(strokes_, {});
    strokes_.reserve(before.size());
    comparing_ = true;
    // The strokes are recorded against the whole screen; the clip left by the last painted part
    // would cut them short.
    clipTo(whole());
    visit(scene, 255);
    comparing_ = false;
    addChanges(result, before, strokes_);
    return result;
}

// Holds the opacity in the rounded form that is shown, so a change too small to alter it causes no
// painting.
Stroke Renderer::strokeOf(const Picture& picture, Color tint, bool mirrored) const {
    return {.picture = picture.serial, .tint = tint, .opacity = shownOpacity(), .mirrored = mirrored};
}

// True: this time it is only written down. A picture that could hide all is painted to see whether it does.
bool Renderer::compares(const Rect& where, Stroke stroke, const Picture* picture) {
    if (!comparing_) return false;
    stroke.pose = world_;
    stroke.to = where;
    stroke.seen = world_.apply(where).common(clip_);
    // An opaque stroke over the whole screen makes all earlier ones pointless. Dropping them means
    // that changes beneath it cause no painting. A picture that shines is added to what lies below
    // and so cannot hide it.
    const bool hidesAll = stroke.opacity == 255 && world_.upright() && stroke.seen == whole() &&
                          (stroke.opaque || (picture && picture->opaque() && !picture->shines));
    if (hidesAll) strokes_.clear();
    strokes_.push_back(stroke);
    return true;
}

// Draws the children with a negative depth, then the node, then the other children. The children
// have to be sorted by depth, as they are split at the first that is not negative.
void Renderer::visit(const Node& node, float opacity) {
    if (!node.visible_) return;
    const float own = opacity * std::clamp(node.opacity_, 0.0F, 255.0F) / 255;
    // A node that does not cascade passes on 255, so the opacity of its ancestors stops there too.
    // Otherwise the values multiply: 128 within 128 gives about 64.
    const float passed = node.cascades_ ? own : 255;
    const auto children = node.children();
    const auto front = std::ranges::find_if(children, [](const auto& child) { return child->depth_ >= 0; });
    const Rect outside = clip_;
    const auto visitAll = [&](auto from, auto to) {
        if (from == to || passed < unseen) return;
        // The clip can only get narrower on the way down.
        if (node.clips_) clipTo(outside.common(node.worldBox()));
        if (clip_.width > 0 && clip_.height > 0)
            for (; from != to; ++from) visit(**from, passed);
        // Put back before the node itself is drawn, so its box clips its children but not its own
        // drawing.
        if (node.clips_) clipTo(outside);
    };

    visitAll(children.begin(), front);
    if (own >= unseen) {
        // Set only here, because the children behind the node have overwritten both by now.
        world_ = node.toWorld();
        opacity_ = own;
        guarded("drawing", [&] { node.draw(*this); });
    }
    visitAll(front, children.end());
}

// The clip is held twice, in points for the tests here and in pixels by SDL. Changing it through
// this method keeps the two together.
void Renderer::clipTo(const Rect& clip) {
    clip_ = clip;
    const SDL_Rect rect = onScreen(clip);
    SDL_RenderSetClipRect(target_, &rect);
}

// With the pixels that it shares with its neighbours.
bool Renderer::sees(const Rect& where) const {
    const Rect box = world_.apply(where);
    return clip_.meets({box.x - 1, box.y - 1, box.width + 2, box.height + 2});
}

// --- pictures ---

void Picture::letGo() const {
    // The bitmap goes only if paint_ is set and a texture or a sprite already holds the pixels.
    if (paint_ && ((textures_ && textures_->whole) || sprite_)) bitmap_ = {};
}

// Makes the textures at first use, and again if they belong to another renderer; the finished
// copies of the old one go with them. A texture that failed still notes its renderer, so it is not
// tried again in each frame.
Picture::Textures& Renderer::texturesOf(const Picture& picture) const {
    auto& textures = picture.textures_;
    if (!textures || !textures->whole.belongsTo(life_)) {
        textures = std::make_shared<Picture::Textures>(
            Texture(target_, life_, picture.bitmap(), blendOf(picture), smooth_, software_));
        // Only after the texture is made, as it is filled from the bitmap.
        picture.letGo();
    }
    return *textures;
}

bool Renderer::placeFinished(const Picture& picture, const Rect& where, Size sliced, Color tint, bool mirrored) {
    const SDL_Point size = pixels(where);
    // In an upright pose the mirroring is made part of the finished copy. What is then handed to
    // place() cancels the sign of world_.a, so no flip across is left to do. In a turned pose the
    // copy is not mirrored and place() does it.
    const bool flips = world_.upright() && (world_.a < 0) != mirrored;
    SDL_Texture* texture = finished(picture, where, {size.x, size.y, sliced, tint, shownOpacity(), flips});
    if (texture) place(texture, nullptr, where, mirrored != flips);
    return texture;
}

// None: it has to be drawn from the whole picture this time.
SDL_Texture* Renderer::finished(const Picture& picture, const Rect& where, const Look& look) {
    // Gives the whole texture, a finished copy, or null if the caller has to scale the whole one
    // itself.
    auto& [whole, looks] = texturesOf(picture);
    if (!whole) return nullptr;  // its file is broken
    const Look plain{.width = static_cast<int>(picture.size.width), .height = static_cast<int>(picture.size.height)};
    // At its own size, untinted and fully opaque, the whole texture is already the finished look,
    // with or without a graphics card.
    if (look == plain) return whole.plain();
    // A copy of 2048 by 2048 takes 16 MiB.
    constexpr int largest = 2048;
    if (!software_ || std::min(look.width, look.height) < 1 || std::max(look.width, look.height) > largest)
        return nullptr;
    // Notes the place, so that the next frame paints it again though nothing has moved. Without
    // this a picture at rest would keep its rough first form.
    const auto later = [&]() -> SDL_Texture* {
        unfinished_.add(world_.apply(where).common(clip_));
        return nullptr;
    };

    auto known = std::ranges::find(looks, look, &Picture::Textures::Finished::look);
    if (known == looks.end()) {
        // Old copies are cleared when a new look comes in: one last used in frame 100 can go from
        // frame 161 on. This has to precede the insertion, since erasing makes iterators invalid.
        std::erase_if(looks, [this](const auto& old) { return old.lastFrame + 60 < frame_; });
        known = looks.insert(looks.end(), {look, frame_, {}});
        if (use_ == Use::frames) return later();
    }
    // A look stays if it was also asked for in the frame before. First seen in frame 7 it is only
    // noted; in frame 8 the copy is made. Something that changes size all the time thus never
    // costs a copy. A still has no next frame, so it gets its copy at once.
    const bool stays = std::exchange(known->lastFrame, frame_) + 1 == frame_ || use_ == Use::still;
    if (!known->texture && stays)
        known->texture = Texture(target_, life_, finish(picture, whole.pixels(), look), blendOf(picture, look.opacity),
                                 smooth_, software_);
    return known->texture ? known->texture.plain() : later();
}

void Renderer::picture(const Picture& picture, const Rect& where, Color tint, bool mirrored) {
    if (!sees(where) || picture.empty()) return;
    if (compares(where, strokeOf(picture, tint, mirrored), &picture)) return;
    if (memory_ && use_ == Use::frames && !world_.upright() && !mirrored) {  // it turns
        const Point centre = where.centre();
        // The sprite is drawn around the origin at the picture's own size. This pose scales it to
        // the wanted one and moves it to the centre: a picture 100 wide shown at 50 gets 0.5.
        const Transform pose{where.width / picture.size.width,   0,        0,
                             where.height / picture.size.height, centre.x, centre.y};
        const Transform around = std::exchange(world_, world_ * pose);
        spriteInMemory(picture, static_cast<float>(shownOpacity()) / 255, tint);
        world_ = around;
        return;
    }
    // The whole texture steps in while there is no finished copy.
    if (!placeFinished(picture, where, {}, tint, mirrored))
        place(texturesOf(picture).whole.dressed(tint, shownOpacity()), nullptr, where, mirrored);
}

void Renderer::slices(const Picture& picture, const Rect& where, Color tint, bool mirrored) {
    // At its own size the cuts would change nothing.
    if (!picture.slices.any() || picture.size == Size{where.width, where.height})
        return this->picture(picture, where, tint, mirrored);
    if (!sees(where) || picture.empty()) return;
    if (compares(where, strokeOf(picture, tint, mirrored), &picture)) return;
    // The size goes along unscaled because the borders are cut in points: at a scale of 2, a width
    // of 100 makes 200 pixels and a border of 20 makes 40.
    if (placeFinished(picture, where, {where.width, where.height}, tint, mirrored)) return;

    SDL_Texture* texture = texturesOf(picture).whole.dressed(tint, shownOpacity());
    const auto [left, top, right, bottom] = picture.slices;
    const Cuts across = cut(static_cast<int>(picture.size.width), left, right, where.width);
    const Cuts down = cut(static_cast<int>(picture.size.height), top, bottom, where.height);
    for (std::size_t y = 0; y < 3; ++y)
        for (std::size_t x = 0; x < 3; ++x) {
            const Rect source{across.source[x], down.source[y], across.source[x + 1] - across.source[x],
                              down.source[y + 1] - down.source[y]};
            // Mirrored, the columns change sides, and place() flips each piece as well.
            const float from = mirrored ? where.width - across.shown[x + 1] : across.shown[x];
            // The source counts its rows from the top and the world from the bottom, so the first
            // row goes to the upper end.
            place(texture, &source,
                  {where.x + from, where.y + where.height - down.shown[y + 1], across.shown[x + 1] - across.shown[x],
                   down.shown[y + 1] - down.shown[y]},
                  mirrored);
        }
}

void Renderer::part(const Picture& picture, const Rect& source, const Rect& where, Color tint) {
    if (!sees(where) || picture.empty()) return;
    // The cut-out belongs to the stroke, so a change of it alone is painted too.
    if (compares(where, {.picture = picture.serial, .from = source, .tint = tint, .opacity = shownOpacity()})) return;
    // The copy is asked for at the picture's own size, whatever size is shown, so that the source
    // rectangle fits it as well as the whole texture.
    SDL_Texture* texture = finished(
        picture, where,
        {static_cast<int>(picture.size.width), static_cast<int>(picture.size.height), {}, tint, shownOpacity()});
    place(texture ? texture : texturesOf(picture).whole.dressed(tint, shownOpacity()), &source, where, false);
}

void Renderer::sprite(const Picture& picture, const Transform& pose, float opacity, Color tint) {
    const Rect where{-picture.size.width / 2, -picture.size.height / 2, picture.size.width, picture.size.height};
    // The pose applies within the node's own, and the old one is put back at the end whether or
    // not anything was drawn.
    const Transform around = std::exchange(world_, world_ * pose);
    // Here the opacity runs from 0 to 1, while shownOpacity() takes 0 to 255.
    const std::uint8_t shown = shownOpacity(opacity * 255);
    const bool seen = shown > 0 && sees(where) && !picture.empty();
    if (seen && !compares(where, {.picture = picture.serial, .tint = tint, .opacity = shown})) {
        if (memory_) spriteInMemory(picture, static_cast<float>(shown) / 255, tint);
        else place(texturesOf(picture).whole.dressed(tint, shown), nullptr, where, false);
    }
    world_ = around;
}

void Renderer::spriteInMemory(const Picture& picture, float opacity, Color tint) const {
    if (!picture.sprite_) {
        picture.sprite_ = std::make_shared<const SpritePixels>(picture.bitmap());
        if (picture.shines) picture.letGo();  // they are many, and hardly ever drawn in another way
    }
    // Turns the world upside down for the memory: on a screen 600 high, 100 becomes 500.
    const Transform downwards{1, 0, 0, -1, 0, screen_.height};
    // Takes pixels counted from the upper left to points around the centre: in a picture of 40 by
    // 20 the first corner becomes -20, 10.
    const Transform centred{1, 0, 0, -1, -picture.size.width / 2, picture.size.height / 2};
    SDL_RenderFlush(target_);  // what lies below it has to be there
    const SDL_Rect clip = onScreen(clip_);
    // The sprite is written past SDL, whose clip does not hold it, so the clip goes along. The
    // pitch is in bytes and a pixel has four.
    const PixelArea area{static_cast<std::uint32_t*>(memory_->pixels),
                         memory_->pitch / 4,
                         clip.x,
                         clip.y,
                         clip.x + clip.w,
                         clip.y + clip.h};
    picture.sprite_->draw(area, downwards * world_ * centred, opacity, tint, picture.shines);
}

// Chooses the cheapest way that the pose allows: a plain copy, a flipped or turned one, or two
// triangles if it is skewed.
void Renderer::place(SDL_Texture* texture, const Rect* source, const Rect& where, bool mirrored) const {
    if (!texture) return;
    SDL_Rect cutOut;
    if (source) cutOut = between(*source);
    const SDL_Rect* from = source ? &cutOut : nullptr;
    const auto flip = [](bool across, bool down) {
        return static_cast<SDL_RendererFlip>((across ? SDL_FLIP_HORIZONTAL : 0) | (down ? SDL_FLIP_VERTICAL : 0));
    };

    if (world_.upright()) {
        SDL_Rect to = onScreen(world_.apply(where));
        // A whole texture takes the size for which finished copies are made, so these are copied
        // pixel by pixel. A piece keeps its rounded edges, so that it meets the pieces beside it.
        if (!source) to.w = pixels(where).x, to.h = pixels(where).y;
        const auto flips = flip((world_.a < 0) != mirrored, world_.d < 0);
        if (flips == SDL_FLIP_NONE) SDL_RenderCopy(target_, texture, from, &to);
        else SDL_RenderCopyEx(target_, texture, from, &to, 0, nullptr, flips);
    } else if (std::abs(world_.a * world_.c + world_.b * world_.d) < 0.001F * std::abs(world_.area())) {
        const Point centre = world_.apply(where.centre());
        const auto width = static_cast<float>(pixels(where).x), height = static_cast<float>(pixels(where).y);
        const SDL_FRect to{centre.x - width / 2, screen_.height - centre.y - height / 2, width, height};
        // SDL turns clockwise and the world the other way, hence the minus: a quarter turn with a
        // at 0 and b at 1 gives -90.
        const float degrees = std::atan2(-world_.b, world_.a) * 180 / std::numbers::pi_v<float>;
        // A negative area means that the pose mirrors. The angle already follows the x axis, so
        // the flip has to be the one down.
        SDL_RenderCopyExF(target_, texture, from, &to, degrees, nullptr, flip(mirrored, world_.area() < 0));
    } else {
        slant(texture, from, where, mirrored);
    }
}

// Skewed: no rectangle any more.
void Renderer::slant(SDL_Texture* texture, const SDL_Rect* source, const Rect& where, bool mirrored) const {
    int width = 1, height = 1;
    SDL_Color color{255, 255, 255, 255};
    SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
    // SDL_RenderGeometry goes by the colours of the corners, so the texture's tint and opacity are
    // carried over to them.
    SDL_GetTextureColorMod(texture, &color.r, &color.g, &color.b);
    SDL_GetTextureAlphaMod(texture, &color.a);
    const SDL_Rect from = source ? *source : SDL_Rect{0, 0, width, height};
    std::array<SDL_Vertex, 4> corners;
    for (std::size_t i = 0; i < corners.size(); ++i) {
        // The corners run from the lower left by way of the lower right and upper right to the
        // upper left.
        const bool right = i == 1 || i == 2, top = i >= 2;
        const Point at =
            world_.apply(Point{right ? where.x + where.width : where.x, top ? where.y + where.height : where.y});
        const int u = right != mirrored ? from.x + from.w : from.x, v = top ? from.y : from.y + from.h;
        corners[i] = {
            {at.x, screen_.height - at.y},
            color,
            {static_cast<float>(u) / static_cast<float>(width), static_cast<float>(v) / static_cast<float>(height)}};
    }
    // Both triangles share the diagonal from corner 0 to corner 2.
    constexpr std::array<int, 6> halves{0, 1, 2, 0, 2, 3};
    SDL_RenderGeometry(target_, texture, corners.data(), 4, halves.data(), 6);
}

// --- shapes ---

void Renderer::fill(const Rect& where, Color color, float opacity) {
    if (!sees(where) || compares(where, {.tint = color, .opacity = shownOpacity(opacity), .opaque = true})) return;
    if (!world_.upright()) {
        // A rectangle that is not upright becomes two triangles along its diagonal.
        const Point a{where.x, where.y}, b{where.x + where.width, where.y};
        const Point c{where.x + where.width, where.y + where.height}, d{where.x, where.y + where.height};
        return triangles({a, b, c, a, c, d}, color, opacity);
    }
    const std::uint8_t visible = shownOpacity(opacity);
    const SDL_Rect to = onScreen(world_.apply(where));
    SDL_SetRenderDrawBlendMode(target_, visible == 255 ? SDL_BLENDMODE_NONE : SDL_BLENDMODE_BLEND);
    SDL_SetRenderDrawColor(target_, color.r, color.g, color.b, visible);
    SDL_RenderFillRect(target_, &to);
}

void Renderer::triangles(const std::vector<Point>& corners, Color color, float opacity) {
    const SDL_Color ink{color.r, color.g, color.b, shownOpacity(opacity)};
    SDL_SetRenderDrawBlendMode(target_, SDL_BLENDMODE_BLEND);
    // Corners left over after the last full three are ignored: seven make two triangles.
    for (std::size_t i = 0; i + 2 < corners.size(); i += 3) {
        std::array<SDL_Vertex, 3> triangle;
        for (std::size_t k = 0; k < 3; ++k) {
            const Point at = world_.apply(corners[i + k]);
            triangle[k] = {{at.x, screen_.height - at.y}, ink, {}};
        }
        SDL_RenderGeometry(target_, nullptr, triangle.data(), 3, nullptr, 0);
    }
}

// Joins the drawing's own opacity with that of the walk: 128 within 128 comes to 64.
std::uint8_t Renderer::shownOpacity(float own) const {
    return static_cast<std::uint8_t>(std::lround(std::clamp(own, 0.0F, 255.0F) * opacity_ / 255));
}

// --- from points to pixels ---

// Neighbours share their edges.
SDL_Rect Renderer::onScreen(const Rect& world) const {
    // The upper edge in the world becomes the top on the screen: at height 600, a box from 10 to
    // 30 starts at 570.
    return between({world.x, screen_.height - world.y - world.height, world.width, world.height});
}

// As many pixels as a picture takes before it is turned. Never too few, so that tiles leave no gaps.
SDL_Point Renderer::pixels(const Rect& where) const {
    // Rounds up, but forgives small errors of reckoning: 10.004 stays 10, while 10.2 becomes 11.
    const auto covering = [](float length) { return static_cast<int>(std::ceil(length - seamless)); };
    // The lengths of the transformed axes, which a turn does not change, so a turning picture
    // keeps its size in pixels.
    return {covering(where.width * std::hypot(world_.a, world_.b)),
            covering(where.height * std::hypot(world_.c, world_.d))};
}
