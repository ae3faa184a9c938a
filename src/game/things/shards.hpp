#pragma once
// A picture that breaks: it glows up, its pieces fly apart and fade. It removes itself.
#include "platform/node.hpp"
#include "platform/picture.hpp"

class Shards : public Node {
public:
    explicit Shards(const Bitmap& whole);
    void draw(Renderer& renderer) const override;

private:
    struct Shard {
        PictureRef picture, light;
        Point at, velocity;  // of its middle, from that of the whole
        float spin;
    };
    std::vector<Shard> shards_;
    float age_{};
};
