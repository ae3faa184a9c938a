/*
 * Draws a white square with SpritePixels into a small image in memory and looks at the pixels.
 * Each draw paints the ground red first, so the cases do not build on each other. The tests go
 * through mixing, tinting and adding, then through poses and cuts, and last through poses so
 * extreme that little more is asked than that drawing ends.
 */
#include "platform/sprites.hpp"

#include <gmock/gmock.h>

namespace {

// In this image red is the highest of the three colour bytes.
constexpr std::uint32_t red = 0x800000;

class Sprites : public ::testing::Test {
protected:
    std::uint32_t pixel(int x, int y) { return image[static_cast<std::size_t>(y * 40 + x)]; }
    // Draws a white picture of 10 x 10 pixels on a red ground.
    void draw(const Transform& pose, float opacity = 1, Color tint = {}, bool shines = false) {
        std::ranges::fill(image, red);
        Bitmap white(10, 10);
        std::ranges::fill(white.pixels, 0xffffffff);
        SpritePixels(white).draw(area, pose, opacity, tint, shines);
    }

    // Has to come before area, which points into it, and must not change its size afterwards.
    std::vector<std::uint32_t> image = std::vector<std::uint32_t>(40 * 30);
    PixelArea area{image.data(), 40, 0, 0, 40, 30};
};

TEST_F(Sprites, AreMixedWithWhatIsBelow) {
    // The last two numbers move the square to 15 to 25 across and 10 to 20 down. So (20, 15) is
    // its middle, and (13, 15) lies outside and must stay untouched.
    const Transform pose{1, 0, 0, 1, 15, 10};
    const auto near = [](std::uint32_t expected, std::uint32_t seen) {
        for (int shift : {0, 8, 16})
            if (std::abs(static_cast<int>(expected >> shift & 255) - static_cast<int>(seen >> shift & 255)) > 2)
                return false;
        return true;
    };
    struct Case {
        const char* what;
        float opacity;
        Color tint;
        bool shines;
        std::uint32_t expected;
    };
    // Half of white over red 0x80 gives (255 + 128) / 2, about 0xc0, and 0x80 for the others.
    // Adding three quarters of white gives 128 + 191 in red, which stops at 255.
    for (const auto& [what, opacity, tint, shines, expected] :
         {Case{"covers", 1, {}, false, 0xffffff}, Case{"half covers", 0.5F, {}, false, 0xc08080},
          Case{"is tinted", 1, {0x20, 0x40, 0x60}, false, 0x204060},
          Case{"adds, to white at most", 0.75F, {}, true, 0xffc0c0},
          Case{"adds its tint", 1, {0x20, 0x40, 0x60}, true, 0xa04060}}) {
        draw(pose, opacity, tint, shines);
        EXPECT_TRUE(near(expected, pixel(20, 15))) << what << ": " << std::hex << pixel(20, 15);
        EXPECT_EQ(pixel(13, 15), red) << what;
    }
}

TEST_F(Sprites, AreTurnedScaledMirroredAndCut) {
    // Looks at the lowest byte, which is 0 in the red ground and 255 in white, so a pixel counts
    // once it is at least about half covered.
    const auto covered = [this] {
        int count = 0;
        for (int y = 0; y < 30; ++y)
            for (int x = 0; x < 40; ++x) count += (pixel(x, y) & 0xff) > 127;
        return count;
    };
    const float s = std::sqrt(0.5F);
    draw({1.5F, 0, 0, 1.5F, 10, 5});
    EXPECT_NEAR(covered(), 225, 16);
    draw({-1, 0, 0, 1, 25, 10});
    EXPECT_NEAR(covered(), 100, 10);
    // Turned by 45 degrees, the square stands on a corner with its top at (20, 8). Two rows
    // further down it is only about 4 wide, so (15, 10) is still ground.
    draw({s, s, -s, s, 20, 8});
    EXPECT_NEAR(covered(), 100, 10);
    EXPECT_EQ(pixel(15, 10), red);  // beside the upper corner
    draw({1, 0, 0, 1, -5, -5});
    EXPECT_NEAR(covered(), 25, 5);
    // The last four numbers are the left, top, right and bottom limits, the latter two exclusive:
    // 12 to 15 both ways leaves 3 x 3 pixels of a square that would cover the whole image.
    area = {image.data(), 40, 12, 12, 15, 15};
    draw({4, 0, 0, 4, 0, 0});
    EXPECT_EQ(covered(), 9);
}

TEST_F(Sprites, StandAnyPose) {
    const std::vector<std::pair<Transform, int>> poses{{{0, 0, 0, 0, 20, 15}, 0},
                                                       {{1, 0, 0, 1, 1e9F, -1e9F}, 0},
                                                       {{1e-7F, 0, 0, 1e4F, 20, 15}, 0},
                                                       {{1e6F, 0, 0, 1e6F, -5e6F, -5e6F}, 40 * 30}};
    for (const auto& [pose, covered] : poses) {
        draw(pose);
        EXPECT_EQ(std::ranges::count(image, red), 40 * 30 - covered);
    }
    // The determinant is only 0.0001, so turning the pose round gives huge numbers. Nothing is
    // checked but that the call returns.
    draw({1, 1, 1, 1.0001F, 0, 0});  // nearly a line
}

}  // namespace
