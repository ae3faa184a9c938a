#pragma once
// A picture that is never still: drawn without steps from pixel to pixel. Its origin is its middle.
#include "platform/node.hpp"
#include "platform/picture.hpp"

class Figure : public Node {
public:
    explicit Figure(const std::string& picture);
    explicit Figure(PictureRef picture) : picture_(std::move(picture)) {}

    const PictureRef& picture() const { return picture_; }
    void setPicture(PictureRef picture) { picture_ = std::move(picture); }
    void setTint(Color tint) { tint_ = tint; }
    void draw(Renderer& renderer) const override;
    CLONES(Figure)

private:
    PictureRef picture_;
    Color tint_;
};

// The card on which a fighter steps into battle.
std::string fighterPicture(std::int32_t model, int width = 128);
