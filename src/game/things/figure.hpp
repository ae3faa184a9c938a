#pragma once
// A picture that is never still: drawn without steps from pixel to pixel. Its origin is its middle.
#include "platform/node.hpp"
#include "platform/picture.hpp"

class Figure : public Node {
public:
    explicit Figure(const std::string& picture);

    void draw(Renderer& renderer) const override;
    CLONES(Figure)

private:
    PictureRef picture_;
};
