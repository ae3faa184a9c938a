/*
 * Asks a picture store for files, painted pictures and theme pieces by name, and checks the
 * pixels, sizes, stretch borders and console lines that come back. The part of a name before the
 * colon picks a painter, the rest is handed to it, and options follow a question mark. Getting a
 * picture settles its size, but its pixels may only be painted once bitmap() is called. Trouble
 * therefore shows as an empty reference, as a line on the console, or as both.
 */
#include "platform/picture.hpp"

#include <gmock/gmock.h>

#include "platform/console.hpp"
#include "platform/files.hpp"
#include "support/folder.hpp"

namespace {

using ::testing::HasSubstr;

// The members are built from top to bottom, each from those above it: files needs the folder,
// pictures needs files, and the tap writes into lines. The tap is the first to go at the end, so
// no console line reaches a list that is gone.
class PicturesTest : public ::testing::Test {
protected:
    PicturesTest() {
        files.searchLast("res");
        files.searchLast("res/made");
    }

    TestFolder folder;
    Files files{folder.path()};
    Pictures pictures{files};
    std::vector<std::string> lines;
    ConsoleTap tap{[this](std::string_view line) { lines.emplace_back(line); }};
};

TEST_F(PicturesTest, KeepsPixelsFromAndToFiles) {
    Bitmap bitmap(2, 1);
    // The highest byte is the opacity and the lowest is red: a solid red pixel and a half seen
    // green one.
    bitmap.pixels = {0xFF0000FF, 0x8000FF00};
    ASSERT_TRUE(writePng(bitmap, folder / "a.png"));
    EXPECT_EQ(pictures.get("a.png")->bitmap().pixels, bitmap.pixels);
    EXPECT_FALSE(writePng(bitmap, folder / "none/a.png"));
    // Half seen red stays red.
    const Bitmap half =
        drawSvg("<svg width='4' height='4'><rect width='4' height='4' fill='#f00' fill-opacity='.5'/></svg>", 8, 8);
    EXPECT_EQ(half.width, 8);
    EXPECT_EQ(half.at(4, 4) & 0xFFFFFF, 0x0000FFU);
    EXPECT_NEAR(half.at(4, 4) >> 24, 128, 1);
}

TEST_F(PicturesTest, TellsOnceOfEachThatIsMissingOrBroken) {
    // The signature is right but no chunk follows, so this one fails in decoding, not in finding
    // the file.
    writeFileSafely(folder / "broken.png", "\x89PNG\r\n\x1a\n and then nothing");
    pictures.addPainter("fails", [](std::string_view) -> Pictures::Painted { fail("no colours left"); });
    for (const std::string name :
         {"none.png", "broken.png", "nobody:paints", "fails:always", "theme:none", "icon:none", "background:none"}) {
        lines.clear();
        // Asking with another filter, and then again without one, must not tell it a second time:
        // the failure is remembered for the name.
        for (const Filter filter : {Filter::none, Filter::grey, Filter::none}) EXPECT_FALSE(pictures.get(name, filter));
        EXPECT_THAT(lines, ::testing::Contains(HasSubstr(name + " is missing")).Times(1)) << name;
        EXPECT_FALSE(pictures.exists(name));
    }
    EXPECT_FALSE(pictures.get(""));
}

TEST_F(PicturesTest, FilteredCopiesAreMadeOnce) {
    pictures.addPainter("dots", [](std::string_view) {
        Bitmap bitmap(1, 30);
        bitmap.at(0, 15) = 0xFF0000FF;
        return Pictures::Painted{bitmap, {0, 3, 0, 3}};
    });
    const PictureRef grey = pictures.get("dots:", Filter::grey);
    EXPECT_EQ(grey, pictures.get("dots:", Filter::grey));
    EXPECT_EQ(grey->slices.top, 3);
    const std::uint32_t pixel = grey->bitmap().at(0, 15);
    EXPECT_EQ(pixel & 255, pixel >> 8 & 255);
    // The column is one pixel wide, with its only red at row 15. Blurring down carries it three
    // rows up, undimmed by the clear pixels around it; blurring across leaves row 12 empty.
    const Bitmap& down = pictures.get("dots:", Filter::blurDown)->bitmap();
    EXPECT_EQ(down.at(0, 12) & 0xFFFFFF, 0x0000FFU);  // smeared, with its colour
    EXPECT_EQ(pictures.get("dots:", Filter::blurAcross)->bitmap().at(0, 12), 0U);
}

TEST_F(PicturesTest, PurgeDropsWhatNobodyHolds) {
    int painted = 0;
    // The height numbers the paintings: held is 1 and dropped is 2, so a height of 3 below proves
    // that dropped was painted anew and held was not.
    pictures.addPainter("count", [&](std::string_view) { return Pictures::Painted{Bitmap(1, ++painted), {}}; });
    const PictureRef held = pictures.get("count:held");
    pictures.get("count:dropped");
    pictures.purge();
    EXPECT_EQ(pictures.get("count:held"), held);
    EXPECT_EQ(pictures.get("count:dropped")->size.height, 3);
    // Unlike purge, this lets go even of what somebody still holds; held itself goes on referring
    // to the old picture.
    pictures.forgetAll();
    EXPECT_NE(pictures.get("count:held"), held);
}

TEST_F(PicturesTest, ArePaintedWhenTheyAreFirstSeen) {
    int painted = 0;
    pictures.addPainter("wide", [&](std::string_view rest) {
        // The width is worked out at once, as rest is only a view and the painting runs after this
        // function has returned.
        return Pictures::Painted{
            .slices = {1, 2, 3, 4}, .size = Size(31, 17), .later = [&painted, width = rest == "as told" ? 31 : 30] {
                ++painted;
                return Bitmap(width, 17);
            }};
    });
    PictureRef seen;
    const std::vector<PictureRef> unseen = pictures.unseenOf([&] {
        seen = pictures.get("wide:as told");
        pictures.get("wide:as told", Filter::grey);
        pictures.get("icon:anvil/4")->bitmap();
    });
    // The plain picture and its grey copy were asked for but not painted. The pixels of the icon
    // were read inside, so it does not count.
    EXPECT_EQ(unseen.size(), 2U);
    EXPECT_EQ(std::tuple(painted, seen->size, seen->slices.bottom), std::tuple(0, Size(31, 17), 4.0F));
    EXPECT_FALSE(seen->opaque());
    EXPECT_EQ(seen->bitmap().width, 31);
    EXPECT_EQ(painted, 1);
    EXPECT_THAT(lines, ::testing::IsEmpty());
    EXPECT_EQ(pictures.get("wide:less")->bitmap().width, 31) << "whoever draws it counts on its size";
    EXPECT_THAT(lines, ::testing::ElementsAre(HasSubstr("wide:less is broken")));
}

TEST_F(PicturesTest, AllOfTheThemeCanBePainted) {
    const Value theme = *files.readJson("theme/theme.json"), lists = *files.readJson("theme/pictograms.json"),
                moods = *files.readJson("theme/landscapes.json");
    for (const auto& [name, part] : theme["parts"].map()) {
        const PictureRef picture = pictures.get("theme:" + name);
        ASSERT_TRUE(picture) << name;
        EXPECT_LT(picture->slices.left + picture->slices.right, picture->size.width) << name;
        EXPECT_LT(picture->slices.top + picture->slices.bottom, picture->size.height) << name;
        EXPECT_FALSE(part["use"].text().empty()) << name;
        for (const char* size : {"", "?size=33", "?size=97", "?size=205"})  // each as large as it said before
            EXPECT_FALSE(pictures.get(text("theme:", name, size))->bitmap().pixels.empty()) << name;
    }
    for (const auto& [mood, data] : moods.map())
        EXPECT_TRUE(pictures.get("background:" + mood + "?size=64x96")->opaque()) << mood;
    for (const auto& [list, names] : lists.map()) {
        if (list == "use") continue;
        for (const Value& name : names.list())
            EXPECT_TRUE(pictures.get("icon:" + name.text() + "/4")->bitmap()) << name.text();
        // Only the part before a slash names the pictogram. Without a slash, find gives npos and
        // substr keeps the whole name.
        for (const auto& [meaning, name] : names.map())
            EXPECT_TRUE(pictures.get("icon:" + name.text().substr(0, name.text().find('/')) + "/4")->bitmap())
                << meaning;
    }
    EXPECT_THAT(lines, ::testing::IsEmpty());
}

TEST_F(PicturesTest, AnIdKeepsItsPictogramAndOddWishesDoNoHarm) {
    const auto pixels = [&](const std::string& name) { return pictures.get(name)->bitmap().pixels; };
    EXPECT_EQ(pixels("item:112013001?quality=3"), pixels("item:112013001?quality=3&size=80"));
    EXPECT_NE(pixels("item:112013001?quality=3"), pixels("item:112013002?quality=3"));
    EXPECT_NE(pixels("item:112013001?quality=3"), pixels("item:112013001?quality=4"));
    EXPECT_EQ(pixels("word:谁?"), pixels("word:谁??size=40"));
    EXPECT_EQ(pictures.get("digits:red?cell=26x45")->size, Size(26 * 12, 45));
    EXPECT_EQ(pictures.get("background:hub?size=9x7")->size, Size(9, 7));
    EXPECT_EQ(Pictures(files, {90, 160}).get("background:hub")->size, Size(90, 160));
    for (const std::string name :
         {"item:anvil?quality=99&size=-5", "item:?&&==", "item:anvil?size=1", "icon:anvil/x/zzzzzz",
          "digits:none?cell=0x0", "card:anvil?size=99999999999", "word:?size=9999", "icon:anvil/-1",
          "background:hub?size=0x0", "word:\xff\xfe", "theme:-pressed"})
        EXPECT_TRUE(guarded(name, [&] {
            // Painting may have been put off until now, so getting the picture is not enough. No
            // picture at all is a fine answer, too; a failure that gets out is not.
            if (const PictureRef picture = pictures.get(name)) picture->bitmap();
        })) << name;
}

}  // namespace
