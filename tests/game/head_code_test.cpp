/*
 * Checks how a player's head travels as one nine-digit number. A code is split into its parts and
 * packed back, and the two must undo each other. Codes too short to hold all parts still yield a
 * sex and a plain picture. The last test asks the engine whether the named pictures exist.
 */
#include "game/common/head_code.hpp"

#include <gmock/gmock.h>

#include "support/stage.hpp"

namespace {

TEST(HeadCode, HoldsFiveNumbers) {
    struct Case {
        std::int64_t code;
        int sex, vip, dw, power, icon;
    };
    // From the left a code is one digit of sex, then pairs for vip, dw, power and icon:
    // 101'050'203 reads 1, 01, 05, 02, 03.
    const Case cases[] = {{101'050'203, 1, 1, 5, 2, 3},
                          {216'000'001, 2, 16, 0, 0, 1},
                          {299'999'999, 2, 99, 99, 99, 99},
                          {100'000'000, 1, 0, 0, 0, 0}};
    for (const Case& one : cases) {
        const HeadCode head = G_Split_Back(one.code);
        EXPECT_EQ(std::tie(head.sex, head.vip, head.dw, head.power, head.icon),
                  std::tie(one.sex, one.vip, one.dw, one.power, one.icon));
        EXPECT_EQ(packHead(head), one.code);
    }
}

TEST(HeadCode, ShowsAPlainHeadForCodesThatAreTooShort) {
    EXPECT_EQ(G_GetPlayerSex(0), 2);
    EXPECT_EQ(G_GetPlayerSex(150'000), 2);
    EXPECT_EQ(G_GetPlayerSex(250'000), 1);
    EXPECT_EQ(G_GetPlayerSex(300'000), 0);
    for (const std::int64_t code : {250'000, 300'000, 99'999'999}) {
        EXPECT_EQ(G_GetHeadIcon(code), G_GetHeadIcon(100'000'000));
        EXPECT_EQ(G_Split_Back(code).frame_img, G_Split_Back(100'000'000).frame_img);
    }
}

TEST(HeadCode, HasPicturesForAllItNames) {
    Stage stage;
    for (std::int64_t code : {100'000'000, 200'000'000, 100'000'011, 200'000'011})
        EXPECT_TRUE(engine().pictures().exists(G_GetHeadIcon(code))) << code;
    struct Case {
        std::int64_t power;
        int frame;
    };
    const Case cases[] = {{-1, 1},     {1'999, 1},  {2'000, 2},  {9'999, 2},
                          {10'000, 3}, {50'000, 4}, {99'999, 4}, {100'000, 5}};
    for (const Case& one : cases) {
        const std::string frame = G_GetRoleFrameByPower(one.power);
        // The frame number goes into the power pair, so frame 2 is asked for as 100'000'200.
        EXPECT_EQ(frame, G_Split_Back(100'000'000 + one.frame * 100).frame_img);
        EXPECT_TRUE(engine().pictures().exists(frame)) << frame;
    }
    // Power pair 09 is beyond the five frames and falls back to the lowest.
    EXPECT_EQ(G_Split_Back(100'000'900).frame_img, G_GetRoleFrameByPower(0));
}

}  // namespace
