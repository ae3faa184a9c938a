#pragma once
// A fighter from head to foot: it breathes, and throws a shadow on the ground. Its place is that between its feet.
#include "message/item.hpp"
#include "platform/widgets.hpp"

class StandingFigure : public Node {
public:
    explicit StandingFigure(ItemId card, const PropertyMap& propertys = {}, int width = 300);  // at its stage
    static std::shared_ptr<StandingFigure> ofModel(std::int32_t model, int width = 300);
    static std::shared_ptr<StandingFigure> ofPlayer(std::int64_t headCode, int width = 300);
    static std::shared_ptr<StandingFigure> ofNobody(int width, int sex = 1);  // the shadow of who isn't known yet

    void setTint(Color tint) { tint_ = tint; }
    void draw(Renderer& renderer) const override;
    CLONES(StandingFigure)

private:
    StandingFigure(const std::string& picture, std::int32_t model);

    PictureRef picture_;
    Color tint_;
    float phase_{};  // not all breathe in step
};
