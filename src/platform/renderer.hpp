#pragma once
// Draws one scene onto a window or a picture. Nodes call it from `draw`, in their own space.
#include <cstdint>
#include <memory>
#include <vector>

#include "platform/geometry.hpp"
#include "platform/picture.hpp"

class Node;
struct SDL_Renderer;

class Renderer {
public:
    Renderer(SDL_Renderer* target, Size screen);
    ~Renderer();
    Renderer(const Renderer&) = delete;
    Renderer& operator=(const Renderer&) = delete;

    void drawScene(const Node& scene);

    void picture(const Picture& picture, const Rect& where, Color tint = {}, bool mirrored = false);
    void slices(const Picture& picture, const Rect& where, Color tint = {});  // as a nine-slice
    void part(const Picture& picture, const Rect& source, const Rect& where,
              Color tint = {});  // source from the top left
    void fill(const Rect& where, Color color, float opacity = 255);
    void triangles(const std::vector<Point>& corners, Color color, float opacity = 255);

private:
    void visit(const Node& node, float opacity);
    struct Clip;

    SDL_Renderer* target_;
    Size screen_;
    std::uint64_t id_;
    Transform world_;
    float opacity_{255};
};
