/*
 * Checks drawing by reading single pixels of a captured screen of 100 by 100. A test sprite passes
 * its picture to the renderer, and the fixture places one, half red and half green, at (50, 20).
 * Tests then change nodes, capture again and look at points just inside and outside the expected
 * edges. One test compares frames that redraw only changes with frames drawn afresh.
 */
#include <gmock/gmock.h>

#include "platform/engine.hpp"
#include "platform/renderer.hpp"
#include "platform/widgets.hpp"
#include "platform/window.hpp"

namespace {

// Red sits in the lowest byte and opacity in the highest, so `& 255` further down reads the red
// part.
constexpr std::uint32_t red = 0xFF0000FF, green = 0xFF00FF00, blue = 0xFFFF0000, black = 0xFF000000;

Bitmap twoHalves(int width, int height) {  // red on the left, green on the right
    Bitmap bitmap(width, height);
    for (int i = 0; i < width * height; ++i)
        bitmap.pixels[static_cast<std::size_t>(i)] = i % width < width / 2 ? red : green;
    return bitmap;
}

struct Sprite : Node {
    // The size is read from the member, since the parameter has been moved from by then.
    explicit Sprite(PictureRef shown) : picture(std::move(shown)) { setSize(picture->size); }
    void draw(Renderer& renderer) const override {
        const Rect where{0, 0, size().width, size().height};
        // Pictures with margins are drawn in slices and without the tint.
        if (picture->slices.any()) renderer.slices(*picture, where);
        else renderer.picture(*picture, where, tint);
    }
    PictureRef picture;
    Color tint;
};

class Drawing : public ::testing::Test {
protected:
    Drawing() {
        engine_.replaceScene(std::make_shared<Node>());
        engine_.step(0);
        node = engine_.scene()->add<Sprite>(std::make_shared<Picture>("halves", twoHalves(20, 10)));
        node->setPosition({50, 20});
    }
    std::uint32_t at(int x, int y) {  // from the lower left
        // Rows are stored from the top while tests count from the bottom: y 0 is row 99.
        return shot_.pixels[static_cast<std::size_t>((99 - y) * 100 + x)];
    }
    void draw() { shot_ = engine_.capture(); }

    Bitmap shot_;
    Engine engine_{{.screen = {100, 100}}};
    Sprite* node;
};

TEST_F(Drawing, PutsPicturesWhereTheirNodesAre) {
    struct Case {
        const char* what;
        std::function<void()> change;
        Point leftHalf, rightHalf, outside;
    };
    // The sprite covers x 50 to 70 and y 20 to 30, red up to 60. Changes build on each other, so
    // later ones undo earlier ones. Turned by 90 degrees it hangs down from y 20 to 0; skewed by
    // 45, its left edge at y 26 has moved to x 56, which leaves (51, 26) outside.
    const std::vector<Case> cases{
        {"as made", [] {}, {51, 21}, {69, 29}, {70, 25}},
        {"mirrored", [&] { node->setScale(-1, 1); }, {49, 21}, {31, 29}, {50, 25}},
        {"enlarged", [&] { node->setScale(2); }, {52, 38}, {88, 22}, {50, 41}},
        {"turned clockwise", [&] { node->setScale(1), node->setRotation(90); }, {55, 18}, {55, 2}, {55, 21}},
        {"skewed", [&] { node->setRotation(0), node->setSkew(45, 0); }, {54, 22}, {72, 25}, {51, 26}},
    };
    for (const auto& [what, change, left, right, outside] : cases) {
        change();
        draw();
        const auto pixel = [&](Point p) { return at(static_cast<int>(p.x), static_cast<int>(p.y)); };
        EXPECT_EQ(pixel(left), red) << what;
        EXPECT_EQ(pixel(right), green) << what;
        EXPECT_EQ(pixel(outside), black) << what;
    }
}

TEST_F(Drawing, OpacityReachesChildrenWhereItCascades) {
    Node* child = node->add<Sprite>(node->picture);
    child->setPosition({0, 30});
    node->setOpacity(102);
    draw();
    // Over black, an opacity of 102 leaves a red of 102, for the child as well.
    EXPECT_NEAR(at(51, 21) & 255, 102, 1);
    EXPECT_NEAR(at(51, 51) & 255, 102, 1);
    // Without cascading, the node itself vanishes while its child keeps full strength.
    node->setCascades(false);
    node->setOpacity(0);
    draw();
    EXPECT_EQ(at(51, 21), black);
    EXPECT_EQ(at(51, 51), red);
}

TEST_F(Drawing, CutsChildrenAtTheEdgesOfNodesThatClip) {
    node->setClips(true);
    // The child covers x 40 to 60 and y 25 to 35, of which the node's area leaves 50 to 60 and 25
    // to 30.
    node->add<Sprite>(node->picture)->setPosition({-10, 5});
    draw();
    EXPECT_EQ(at(51, 26), green);  // the child's right half
    EXPECT_EQ(at(45, 26), black);
    EXPECT_EQ(at(51, 31), black);
}

TEST_F(Drawing, FinishedPicturesKeepMarginsAndTints) {
    Bitmap frame(9, 9);
    std::ranges::fill(frame.pixels, blue);
    frame.pixels[0] = red;  // the upper left corner
    // Margins of 3 keep their size when 9 by 9 is stretched to 60 by 40, so the red corner stays a
    // single pixel.
    const auto skin = std::make_shared<Picture>("skin", std::move(frame), Slices{3, 3, 3, 3});
    Sprite* panel = engine_.scene()->add<Sprite>(skin);
    panel->setSize({60, 40});
    // This tint takes the red away: the red half turns black and the green one stays.
    node->tint = {0, 255, 255};
    // The panel was added later and covers part of the sprite, which therefore has to move in
    // front.
    node->setDepth(1);
    draw();
    EXPECT_EQ(at(0, 39), red);
    EXPECT_EQ(at(1, 39), blue);
    EXPECT_EQ(at(0, 38), blue);
    EXPECT_EQ(at(59, 0), blue);
    EXPECT_EQ(at(51, 21), black);
    EXPECT_EQ(at(69, 21), green);
}

TEST_F(Drawing, APictureWhoseFileIsCutShortHarmsNobody) {
    // The picture claims a size but its loader returns an empty bitmap. Though laid over the
    // sprite, it must leave the sprite's red visible.
    const auto broken = std::make_shared<Picture>("short", Size{20, 10}, Slices{}, false, [] { return Bitmap(); });
    engine_.scene()->add<Sprite>(broken)->setSize({60, 40});
    draw();
    EXPECT_EQ(at(51, 21), red);
}

TEST_F(Drawing, FramesThatDrawOnlyWhatHasChangedLookLikeWholeOnes) {
    Node& scene = *engine_.scene();
    Sprite* mirrored = scene.add<Sprite>(node->picture);
    mirrored->setPosition({40, 60});
    mirrored->setScale(-1.5F, 1.5F);
    ColorLayer* veil = scene.add<ColorLayer>(Color{0, 0, 255}, 128.0F);
    veil->setSize({70, 60});
    veil->setDepth(1);
    Offscreen frames(engine_.screen(), Renderer::Use::frames);
    // Changes add up from one to the next. "gone" has to stay last, as the sprite it removes is
    // still used by the ones before.
    const std::vector<std::pair<const char*, std::function<void()>>> changes{
        {"moved",
         [&] {
             node->setPosition({43.5F, 31});
         }},
        {"turned", [&] { node->setRotation(30); }},
        {"tinted",
         [&] {
             mirrored->tint = {255, 0, 255};
         }},
        {"faded", [&] { mirrored->setOpacity(90); }},
        {"in front of the veil", [&] { node->setDepth(2); }},
        {"another picture", [&] { node->picture = std::make_shared<Picture>("other", Bitmap(twoHalves(10, 20))); }},
        {"one more",
         [&] {
             scene.add<Sprite>(mirrored->picture)->setPosition({60, 80});
         }},
        {"gone", [&] { mirrored->remove(), engine_.step(); }},
    };
    frames.draw(scene);
    EXPECT_TRUE(frames.draw(scene)) << "what stays has to be finished";
    for (const auto& [what, change] : changes) {
        change();
        // After a change one frame draws it and another may finish what stays; the third must find
        // nothing to do.
        EXPECT_TRUE(frames.draw(scene)) << what;
        frames.draw(scene);
        EXPECT_FALSE(frames.draw(scene)) << what;
        Offscreen whole(engine_.screen(), Renderer::Use::frames);
        // Drawn twice too, so the fresh picture is as finished as the one it is compared with.
        for (int i = 0; i < 2; ++i) whole.draw(scene);
        EXPECT_EQ(frames.capture(scene).pixels, whole.capture(scene).pixels) << what;
    }
}

TEST(Screens, AreWholePointsHigh) { EXPECT_EQ(seenOn({1080, 1920}).height, 1138); }

TEST_F(Drawing, PicturesAndEnginesMayGoInAnyOrder) {
    const PictureRef picture = node->picture;
    draw();
    {
        Engine other({.screen = {100, 100}});
        other.replaceScene(std::make_shared<Sprite>(picture));
        other.step(0);
        // The sprite stands at the origin, and this index is the lower left pixel.
        EXPECT_EQ(other.capture().pixels[99 * 100], red);
    }
    draw();
    EXPECT_EQ(at(51, 21), red);
    // The local reference keeps the picture beyond its node, so it is released after the second
    // engine but before the first.
    node->remove();
    engine_.step();
}

}  // namespace
