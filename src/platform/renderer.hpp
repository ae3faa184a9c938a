#pragma once
// Draws one scene onto a window or a picture. Nodes call it from `draw`, in their own space.
#include <cstdint>
#include <memory>
#include <vector>

#include "platform/changes.hpp"
#include "platform/geometry.hpp"
#include "platform/picture.hpp"

class Node;
struct SDL_Point;
struct SDL_Rect;
struct SDL_Renderer;
struct SDL_Surface;
struct SDL_Texture;

class Renderer {
public:
    // A still is looked at closely: everything is drawn at its best at once, not only what stays as it is.
    enum class Use { frames, still };

    // A target in memory also gives the surface that it draws on.
    Renderer(SDL_Renderer* target, Size screen, Use use = Use::frames, SDL_Surface* memory = nullptr);
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    // In memory, frames draw only what has changed since the last one. False: nothing has.
    bool drawScene(const Node& scene);

    void picture(const Picture& picture, const Rect& where, Color tint = {}, bool mirrored = false);
    void slices(const Picture& picture, const Rect& where, Color tint = {}, bool mirrored = false);  // as a nine-slice
    // Of a strip or an atlas; `source` counts from the top left.
    void part(const Picture& picture, const Rect& source, const Rect& where, Color tint = {});
    // One of many small moving pictures, its centre at the origin of `pose`. Opacity from 0 to 1.
    void sprite(const Picture& picture, const Transform& pose, float opacity, Color tint = {});
    void fill(const Rect& where, Color color, float opacity = 255);
    bool sees(const Rect& where) const;  // for nodes that have to prepare what they draw

    struct Look;  // how a picture comes out on the screen

private:
    void drawPart(const Node& scene, const Rect& part);
    Parts changes(const Node& scene);
    bool compares(const Rect& where, Stroke stroke, const Picture* picture = nullptr);
    Stroke strokeOf(const Picture& picture, Color tint, bool mirrored) const;
    Rect whole() const { return {0, 0, screen_.width, screen_.height}; }
    void visit(const Node& node, float opacity);
    void clipTo(const Rect& clip);
    Picture::Textures& texturesOf(const Picture& picture) const;
    bool placeFinished(const Picture& picture, const Rect& where, Size sliced, Color tint, bool mirrored);
    SDL_Texture* finished(const Picture& picture, const Rect& where, const Look& look);
    void spriteInMemory(const Picture& picture, float opacity, Color tint) const;
    void place(SDL_Texture* texture, const Rect* source, const Rect& where, bool mirrored) const;
    void slant(SDL_Texture* texture, const SDL_Rect* source, const Rect& where, bool mirrored) const;
    void triangles(const std::vector<Point>& corners, Color color, float opacity);
    SDL_Rect onScreen(const Rect& world) const;
    SDL_Point pixels(const Rect& where) const;
    std::uint8_t shownOpacity(float own = 255) const;

    SDL_Renderer* target_;
    SDL_Surface* memory_;
    Size screen_;
    Use use_;
    bool software_{}, smooth_{};        // without a graphics card, turning smoothly takes twice the time
    std::shared_ptr<const bool> life_;  // textures end with their renderer
    std::uint32_t frame_{};
    Transform world_;
    float opacity_{255};
    Rect clip_;
    std::vector<Stroke> strokes_;  // of the last frame
    bool comparing_{};             // nothing is drawn yet
    Parts unfinished_;             // these look better in the next frame
};
