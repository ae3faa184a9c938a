/*
 * Moves lists, tables and pages with a simulated finger or by call, and checks where their content
 * ends up. Lists hold their rows, tables fill a few cells from a source and use them again, and
 * pages come to rest on whole pages. World coordinates grow upwards, so vertical content begins at
 * a negative offset and reaches its end at 0, while sideways content begins at 0 and goes
 * negative. Gliding, springing back and settling take time, so the tests let the stage run before
 * they look at the result.
 */
#include "platform/scrolling.hpp"

#include <gmock/gmock.h>

#include "platform/layout.hpp"
#include "platform/widgets.hpp"
#include "support/stage.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class ScrollingTest : public testing::Test {
protected:
    template <class Area>
    Area* add(Size size, Node* to = nullptr) {
        auto* area = (to ? to : &stage.scene())->add<Area>();
        area->setSize(size);
        return area;
    }
    static std::shared_ptr<Node> block(float width, float height) {
        auto node = std::make_shared<Node>();
        node->setSize({width, height});
        return node;
    }
    ListView* addList(int rows, float height, Size size = {200, 300}) {
        auto* list = add<ListView>(size);
        list->setGap(0);
        for (int i = 0; i < rows; ++i) list->append(block(size.width, height));
        return list;
    }
    // How far the content is from its start.
    static float passed(const ScrollArea& area) {
        // At the start the top edges of content and area meet, which puts the offset at the area's
        // height less the content's. Ten rows of 100 in an area of 300 start at -700, where this
        // gives 0, and end at offset 0, where it gives 700.
        return area.offset().y - (area.size().height - area.innerSize().height);
    }

    Stage stage;
};

TEST_F(ScrollingTest, FollowsTheFingerAndStaysWithinTheContent) {
    ListView* list = addList(10, 100);
    int taps = 0;
    for (std::size_t i = 0; i < list->count(); ++i) list->row(i)->onTap([&] { ++taps; });

    // A way of 11 is still too short to scroll, so the row under the finger gets its tap.
    stage.drag({100, 50}, {0, 11});
    EXPECT_EQ(passed(*list), 0);
    EXPECT_EQ(taps, 1);
    stage.drag({100, 50}, {0, 100});
    EXPECT_NEAR(passed(*list), 80, 20.1F);  // less the way to the takeover
    EXPECT_EQ(taps, 1);

    // The list has passed 100 at most, so following the finger all the way would take it to about
    // -150 or further. The finger stays down while this is measured, as letting go starts the way
    // back.
    stage.press({100, 50}, {0, -250});  // beyond the start it follows less, and comes back
    EXPECT_LT(passed(*list), -20);
    EXPECT_GT(passed(*list), -100);
    stage.release();
    stage.run(1);
    EXPECT_EQ(passed(*list), 0);

    list->setBounces(false);
    // Looked at before the release, so this shows that the list never left its start, not that it
    // came back.
    stage.press({100, 50}, {0, -250});
    EXPECT_EQ(passed(*list), 0);
    stage.release();
    list->setScrolling(false);
    stage.drag({100, 50}, {0, 100});
    EXPECT_EQ(passed(*list), 0);
}

TEST_F(ScrollingTest, GlidesOnAndIsStoppedByATouch) {
    ListView* list = addList(100, 100);
    bool tapped = false;
    for (std::size_t i = 0; i < list->count(); ++i) list->row(i)->onTap([&] { tapped = true; });
    stage.swipe({100, 50}, {0, 200});
    const float atRelease = passed(*list);
    stage.run(0.3);
    const float later = passed(*list);
    EXPECT_GT(later, atRelease + 100);
    // The first touch only stops the glide and must not reach the row beneath. The same tap on the
    // resting list does.
    stage.engine.tap({100, 100});
    stage.run(0.5);
    EXPECT_NEAR(passed(*list), later, 1);
    EXPECT_FALSE(tapped);
    stage.engine.tap({100, 100});
    EXPECT_TRUE(tapped);

    for (int i = 0; i < 30; ++i) stage.swipe({100, 20}, {0, 280}, 2);
    stage.run(3);
    EXPECT_EQ(list->offset().y, 0);  // the end
    // The place is given in percent of the way there is: the content of 10000 less the area of 300
    // leaves 9700, and half of that is 4850.
    list->scrollTo(50);
    EXPECT_EQ(passed(*list), (100 * 100 - 300) / 2);
    list->scrollTo(0, 0.1F);
    stage.run(0.2);
    EXPECT_EQ(passed(*list), 0);
}

TEST_F(ScrollingTest, TheGesturesDirectionDecidesBetweenNestedLists) {
    ListView* outer = addList(5, 100);
    auto inner = std::make_shared<ListView>();
    inner->setDirection(Direction::horizontal);
    inner->setSize({200, 100});
    for (int i = 0; i < 5; ++i) inner->append(block(100, 80));
    outer->insert(inner, 1);
    const Point onInner = inner->worldBox().centre();

    // Mostly sideways, so the inner list takes it and the outer one does not move at all. The next
    // drag starts at the same point and goes the other way round.
    stage.drag(onInner, {-60, 5});
    EXPECT_LT(inner->offset().x, -30);
    EXPECT_EQ(passed(*outer), 0);
    const float across = inner->offset().x;
    stage.drag(onInner, {5, 60});
    EXPECT_EQ(inner->offset().x, across);
    EXPECT_GT(passed(*outer), 30);
}

TEST_F(ScrollingTest, ListsStackRowsAndKeepTheirPlace) {
    ListView* list = addList(0, 0);
    list->setGap(10);
    list->setPadding(5);
    for (const float height : {100.0F, 200.0F, 300.0F}) list->append(block(190, height));
    list->insert(block(190, 50), 1);
    std::vector<float> heights;
    for (std::size_t i = 0; i < list->count(); ++i) heights.push_back(list->row(i)->size().height);
    EXPECT_THAT(heights, ElementsAre(100, 50, 200, 300));
    // The rows add up to 650, the three gaps between them to 30, and the padding at both ends to
    // 10.
    EXPECT_EQ(list->innerSize(), (Size{200, 650 + 30 + 10}));
    EXPECT_EQ(list->row(0)->box(), (Rect{5, 690 - 5 - 100, 190, 100}));
    EXPECT_EQ(list->row(3)->box(), (Rect{5, 5, 190, 300}));

    list->setOffset({0, -200});
    const float before = passed(*list);
    // The new row and its gap make the content 110 longer, and the start moves from -390 to -500.
    // The offset has to go from -200 to -310 for the list to stay 190 past its start.
    list->append(block(190, 100));
    EXPECT_EQ(passed(*list), before);
    const Point seen = list->row(2)->toWorld({0, 0});
    // The removed row lay above what is seen. The others keep their place in the world, and the
    // way passed shrinks by 110 instead.
    list->removeRow(0);
    EXPECT_EQ(list->row(1)->toWorld({0, 0}), seen) << "what is seen stays in its place";
    // There is no such row, so nothing is removed and the count stays at four.
    list->removeRow(9);
    EXPECT_EQ(list->count(), 4U);
    EXPECT_EQ(list->row(4), nullptr);

    const auto copy = std::dynamic_pointer_cast<ListView>(list->clone());
    copy->clear();
    EXPECT_EQ(copy->count(), 0U);
    EXPECT_EQ(list->count(), 4U);
    list->clear();
    EXPECT_EQ(passed(*list), 0);
}

// Gives a table its source and notes what the table asks of it. The source reads count anew at
// each call, so a test can change it and then reload. The log in filled keeps the order of the
// calls, and made counts the cells that were created rather than used again.
class TableTest : public ScrollingTest {
protected:
    TableView* addTable(std::size_t rows, int columns = 1) {
        auto* table = add<TableView>({200, 300});
        count = rows;
        table->setSource({.count = [this] { return count; },
                          .fill =
                              [this](Node& cell, std::size_t index) {
                                  cell.setName(std::to_string(index));
                                  filled.push_back(index);
                              },
                          .tapped = [this](Node& cell, std::size_t index) { tapped = text(cell.name(), ":", index); },
                          .make =
                              [this] {
                                  ++made;
                                  return std::make_shared<Node>();
                              }},
                         {90, 50}, columns, 10);
        return table;
    }
    std::size_t count{};
    int made{};
    std::vector<std::size_t> filled;
    std::string tapped;
};

TEST_F(TableTest, MakesOnlyTheCellsThatAreSeen) {
    TableView* table = addTable(1000);
    // A cell and its gap take 60, so an area of 300 shows five.
    EXPECT_THAT(filled, ElementsAre(0, 1, 2, 3, 4));
    EXPECT_EQ(table->innerSize().height, 1000 * 60 - 10);
    // The first cell reaches from 300 down to 250 and the second from 240 to 190, so a tap at 220
    // hits cell 1.
    stage.engine.tap({100, 300 - 60 - 20});
    EXPECT_EQ(tapped, "1:1");

    filled.clear();
    table->scrollToCell(500);
    EXPECT_THAT(filled, ElementsAre(500, 501, 502, 503, 504));
    EXPECT_EQ(table->cell(500)->worldBox(), (Rect{55, 250, 90, 50}));
    EXPECT_EQ(table->cell(0), nullptr);
    table->scrollToCell(500, 1);
    EXPECT_EQ(table->cell(500)->worldBox(), (Rect{55, 0, 90, 50}));
    // At most six cells can be partly in sight at once. With seven made after a way through half
    // the table, they must have been used again.
    for (float y = -30000; y <= 0; y += 37) table->setOffset({0, y});
    EXPECT_LE(made, 7);
    table->scrollTo(100);
    EXPECT_EQ(table->cell(999)->worldBox().y, 0);

    filled.clear();
    // Cell 998 is in sight and is filled again; cell 3 is not, so asking for it does nothing.
    table->refresh(998);
    table->refresh(3);
    EXPECT_THAT(filled, ElementsAre(998));
}

TEST_F(TableTest, ReloadsFromTheStartOrInPlace) {
    TableView* table = addTable(100, 2);
    // Two cells and their gap are 190 wide, which leaves 5 on each side. Cell 3 is the second in
    // the second row: 5 + 100 across, and 300 - 60 - 50 up.
    EXPECT_EQ(table->cell(3)->worldBox(), (Rect{105, 190, 90, 50}));
    table->setOffset({0, -1000});
    const float before = passed(*table);
    count = 120;
    table->reload(true);
    EXPECT_EQ(passed(*table), before);
    count = 3;
    // Three cells make two rows, which are shorter than the area, so there is no place left to
    // keep and the table returns to its start.
    table->reload(true);
    EXPECT_EQ(passed(*table), 0);
    EXPECT_EQ(table->cell(3), nullptr);
    count = 100;
    table->setOffset({0, -1000});
    table->reload();
    EXPECT_EQ(passed(*table), 0);
    count = 0;
    table->reload();
    EXPECT_EQ(table->cell(0), nullptr);
}

TEST_F(TableTest, RunsSidewaysToo) {
    TableView* table = addTable(50, 2);  // two cells above each other in each column
    table->setDirection(Direction::horizontal);
    table->reload();
    EXPECT_EQ(table->innerSize(), (Size{25 * 100 - 10, 300}));
    // Cells run down each column first, so cell 3 is the lower one of the second column. The two
    // cells and their gap are 110 high and stand in the middle of 300, which leaves 95 below.
    EXPECT_EQ(table->cell(3)->worldBox(), (Rect{100, 95, 90, 50}));
    EXPECT_EQ(table->cell(4), nullptr);
    table->scrollToCell(21, 1);
    EXPECT_EQ(table->cell(21)->worldBox().x, 110);
    stage.drag({150, 100}, {-80, 0});
    EXPECT_LT(table->cell(21)->worldBox().x, 60);
}

TEST_F(TableTest, ACellMayAskForMoreRowsOrFail) {
    auto* table = add<TableView>({200, 300});
    count = 4;
    std::vector<std::string> lines;
    const ConsoleTap tap([&](std::string_view line) { lines.emplace_back(line); });
    table->setSource({.count = [this] { return count; },
                      .fill =
                          [&](Node&, std::size_t index) {
                              filled.push_back(index);
                              // The reload comes from inside a fill. It has to wait until this
                              // round is over: right after setSource each cell has been filled
                              // once, and the six come with the next frames. Without the limit of
                              // 6 the last cell would ask for more each time.
                              if (index + 1 == count && count < 6) {
                                  count = 6;
                                  table->reload(true);
                              }
                              // One failing cell is told on the console, and the cells after it
                              // are filled all the same.
                              if (index == 1) fail("no such row");
                          }},
                     {200, 40});
    EXPECT_THAT(filled, ElementsAre(0, 1, 2, 3));
    EXPECT_FALSE(lines.empty());
    filled.clear();
    stage.run(0.1);
    EXPECT_THAT(filled, ElementsAre(0, 1, 2, 3, 4, 5));
}

TEST_F(ScrollingTest, PagesSettleOnceAtTheEndOfEveryMove) {
    auto* pages = add<PageView>({200, 300});
    std::vector<std::size_t> settled;
    pages->onSettled([&](std::size_t page) { settled.push_back(page); });
    for (int i = 0; i < 4; ++i) pages->addPage(block(0, 0));
    // Makes one move, gives it a second to come to rest, checks that a whole page is shown and
    // returns a copy of the pages that were reported meanwhile.
    const auto after = [&](auto move) {
        settled.clear();
        move();
        stage.run(1);
        EXPECT_EQ(pages->offset().x, -200 * static_cast<float>(pages->page()));
        return settled;
    };
    EXPECT_THAT(after([&] { pages->showPage(3); }), ElementsAre(3));
    EXPECT_THAT(after([&] { pages->showPage(3); }), ElementsAre(3));
    // There are only four pages, so 9 ends at the last one. Even a jump without any time, to the
    // page already shown, is reported.
    EXPECT_THAT(after([&] { pages->showPage(9, 0); }), ElementsAre(3));
    EXPECT_THAT(after([&] { pages->showPage(0), pages->showPage(1); }), ElementsAre(1));
    EXPECT_THAT(after([&] { stage.swipe({150, 100}, {-60, 0}); }), ElementsAre(2));  // a flick
    EXPECT_THAT(after([&] { stage.drag({150, 100}, {-60, 0}); }), ElementsAre(2));   // too short
    EXPECT_THAT(after([&] { stage.drag({20, 100}, {150, 0}); }), ElementsAre(1));
    EXPECT_THAT(after([&] { stage.swipe({100, 250}, {0, -200}); }), IsEmpty());
    EXPECT_THAT(after([&] {
                    pages->clearPages();
                    pages->addPage(block(0, 0));
                    pages->showPage(0);
                }),
                ElementsAre(0));
    EXPECT_THAT(after([&] {
                    pages->addPage(block(0, 0));
                    pages->showPage(1);
                    stage.run(0.1);
                    // Which page it settles on is left open; it has to be reported exactly once.
                    stage.engine.tap({100, 100});  // stops it between two pages
                }),
                testing::SizeIs(1));
}

}  // namespace
