/*
 * Shows a picture in a node, with a filter, tint or mirroring. The plain picture is kept beside
 * the shown one, so that another filter starts from the original and not from a filtered copy. The
 * node follows the size of its picture until fit() fixes it; fitOwnSize() lets it follow again.
 */
#include "platform/engine.hpp"
#include "platform/placement.hpp"
#include "platform/skin.hpp"
#include "platform/widgets.hpp"

PictureRef withFilter(const PictureRef& plain, Filter filter) {
    if (!plain || filter == Filter::none) return plain;
    Pictures& pictures = engine().pictures();
    // A picture known by name gets its filtered form from the shared store; one made at run time
    // is filtered here, anew on each call.
    if (pictures.exists(plain->name)) return pictures.get(plain->name, filter);
    return std::make_shared<Picture>(plain->name, filtered(plain->bitmap(), filter), plain->slices);
}

void drawOver(Renderer& renderer, const PictureRef& picture, const Rect& area, Color tint, bool mirrored) {
    if (!picture) return;
    // At its own size there is nothing to stretch, so even a sliced picture is drawn whole.
    if (picture->slices.any() && Size{area.width, area.height} != picture->size)
        renderer.slices(*picture, area, tint, mirrored);
    else renderer.picture(*picture, area, tint, mirrored);
}

void Image::setPicture(const std::string& name) { setPicture(engine().pictures().get(name)); }

void Image::setPicture(PictureRef picture) {
    plain_ = std::move(picture);
    shown_ = withFilter(plain_, filter_);
    if (!fixedSize_) takeOwnSize();
}

void Image::fit(Size size) {
    fixedSize_ = true;
    setSize(size);
}

void Image::fitOwnSize() { takeOwnSize(); }

void Image::takeOwnSize() {
    if (plain_ && plain_->size != size()) {
        setSize(plain_->size);
        rearrangeAround(*this);
    }
    fixedSize_ = false;
}

void Image::setFilter(Filter filter) {
    filter_ = filter;
    shown_ = withFilter(plain_, filter_);
}

void Image::draw(Renderer& renderer) const { drawOver(renderer, shown_, areaOf(*this), tint_, mirrored_); }

void ColorLayer::draw(Renderer& renderer) const { renderer.fill(areaOf(*this), color_); }
