/*
 * Builds small trees of nodes from XML and compares the boxes they get with ones worked out by
 * hand. The fixture's build wraps elements in a Panel, 200x100 unless told otherwise; the tests
 * then change a size, a text or a list and look at the boxes again. The y axis points up, so what
 * hangs at the top moves when its parent gets higher. Faults in the XML do not stop a build but
 * are written to the console, which the fixture listens to, so an empty list of lines means that
 * all was understood.
 */
#include "platform/layout.hpp"

#include <gmock/gmock.h>

#include <fstream>

#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"
#include "support/folder.hpp"
#include "support/stage.hpp"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

// GoogleTest finds this through the namespace of its argument, so it stands outside the unnamed
// one. Failed comparisons then show readable numbers.
void PrintTo(const Rect& rect, std::ostream* out) {
    *out << rect.x << "," << rect.y << " " << rect.width << "x" << rect.height;
}

namespace {

class LayoutTest : public testing::Test {
protected:
    std::shared_ptr<Node> build(std::string_view inside, Size size = {200, 100}) {
        return buildLayout(text("<Panel>", inside, "</Panel>"), "test", size);
    }
    // Hidden children are left out, so templates and unseen nodes do not show up in the expected
    // lists.
    static std::vector<Rect> boxes(const Node& parent) {
        std::vector<Rect> all;
        for (const auto& child : parent.children())
            if (child->visible()) all.push_back(child->box());
        return all;
    }

    // Stands before the tap, which writes into it: members are destroyed in reverse order, so the
    // tap goes before its list.
    std::vector<std::string> lines;
    ConsoleTap tap{[this](std::string_view line) { lines.emplace_back(line); }};
    Stage stage;
};

TEST_F(LayoutTest, PlacesChildrenAgainWhenTheParentChangesItsSize) {
    struct {
        // With left='10%' and right='10%+4' a parent of 200 leaves 200 - 20 - 24 = 156. A size
        // without an edge is centred: (200 - 50) / 2 = 75. The x and y of a Button mean its
        // centre, those of a Panel its lower left corner, so x='25%' y='80' gives 25,70 for the
        // one and 50,80 for the other.
        const char* element;
        Rect inSmall, inLarge;  // 200x100, 400x300
    } cases[] = {
        {"<Panel/>", {0, 0, 200, 100}, {0, 0, 400, 300}},
        {"<Panel margin='10' top='30'/>", {10, 10, 180, 60}, {10, 10, 380, 260}},
        {"<Panel size='50x20'/>", {75, 40, 50, 20}, {175, 140, 50, 20}},
        {"<Panel left='5' top='6' size='50x20'/>", {5, 74, 50, 20}, {5, 274, 50, 20}},
        {"<Button right='5' bottom='6' size='50x20'/>", {145, 6, 50, 20}, {345, 6, 50, 20}},
        {"<Button left='10%' right='10%+4' height='50%'/>", {20, 25, 156, 50}, {40, 75, 316, 150}},
        {"<Button x='25%' y='80' size='50x20'/>", {25, 70, 50, 20}, {75, 70, 50, 20}},
        {"<Panel x='25%' y='80' size='50x20'/>", {50, 80, 50, 20}, {100, 80, 50, 20}},
        {"<Panel width='100%-80' bottom='0' height='10'/>", {40, 0, 120, 10}, {40, 0, 320, 10}},
    };
    for (const auto& [element, inSmall, inLarge] : cases) {
        const auto root = build(element);
        EXPECT_THAT(boxes(*root), ElementsAre(inSmall)) << element;
        // The new size alone makes the children find their places again; nothing else is called.
        root->setSize({400, 300});
        EXPECT_THAT(boxes(*root), ElementsAre(inLarge)) << element;
    }
    EXPECT_THAT(lines, IsEmpty());
}

TEST_F(LayoutTest, ArrangesRowsColumnsAndGrids) {
    const auto three = "<Node size='20x10'/><Node size='30x10'/><Node size='40x20'/>";
    struct {
        const char* parent;
        std::string children;
        // In "spread" the three nodes leave 110 free, which makes two gaps of 55. In the row with
        // grow, 40 and two gaps of 10 leave 140, shared 1 to 2: 46.67 and 93.33. A cell of the
        // grid is (200 - 10) / 2 = 95 wide, and the node of 20 stands in its middle, at 37.5.
        std::vector<Rect> boxes;  // in 200x100
    } cases[] = {
        {"Row gap='5'", three, {{0, 45, 20, 10}, {25, 45, 30, 10}, {60, 40, 40, 20}}},
        {"Row gap='5' align='right'", three, {{100, 45, 20, 10}, {125, 45, 30, 10}, {160, 40, 40, 20}}},
        {"Row align='spread'", three, {{0, 45, 20, 10}, {75, 45, 30, 10}, {160, 40, 40, 20}}},
        {"Column gap='5' align='centre'", three, {{90, 65, 20, 10}, {85, 50, 30, 10}, {80, 25, 40, 20}}},
        {"Column pad='10,20'", three, {{90, 70, 20, 10}, {85, 60, 30, 10}, {80, 40, 40, 20}}},
        {"Row gap='10'",
         "<Panel width='40'/><Panel/><Button grow='2' height='20'/>",
         {{0, 0, 40, 100}, {50, 0, 46.666668F, 100}, {106.666668F, 40, 93.333336F, 20}}},
        {"Row gap='0'",
         "<Node size='20x10' bottom='0'/><Node visible='false' size='50x10'/><Node size='30x10' top='0'/>",
         {{0, 0, 20, 10}, {20, 90, 30, 10}}},
        {"Grid columns='2' gap='10'", three, {{37.5F, 90, 20, 10}, {137.5F, 90, 30, 10}, {27.5F, 60, 40, 20}}},
        {"Grid columns='2' gap='10'", "<Panel/><Panel/><Panel/>", {{0, 55, 95, 45}, {105, 55, 95, 45}, {0, 0, 95, 45}}},
    };
    for (const auto& [parent, children, expected] : cases) {
        // The closing tag needs the name without its attributes. Each parent has to contain a
        // space to end the name: without one find gives npos, which is no length for a string made
        // from a pointer.
        const std::string kind(parent, std::string_view(parent).find(' '));
        const auto root = build(text("<", parent, ">", children, "</", kind, ">"));
        EXPECT_EQ(boxes(*root->children()[0]), expected) << parent << children;
    }
    EXPECT_THAT(lines, IsEmpty());
}

TEST_F(LayoutTest, TextsGrowAwayFromTheirEdgeAndMoveTheirNeighbours) {
    const auto root = build(
        "<Text name='left' left='10' text='a'/><Text name='right' right='10' text='a'/><Text name='middle' text='a'/>"
        "<Row align='centre' gap='4'><Text name='count' text='1'/><Node name='icon' size='20x20'/></Row>");
    const auto box = [&](const char* name) { return root->find(name)->box(); };
    // The left edge of the count plus the right edge of the icon is twice the middle of the group,
    // so the sum stays the same while the row is centred.
    const float middle = box("middle").centre().x, group = box("count").x + box("icon").x + 20;
    for (const char* name : {"left", "right", "middle", "count"}) root->find<Label>(name)->setText("a long text");
    EXPECT_EQ(box("left").x, 10);
    EXPECT_EQ(box("right").x + box("right").width, 190);
    EXPECT_NEAR(box("middle").centre().x, middle, 1);
    EXPECT_EQ(box("icon").x, box("count").x + box("count").width + 4);
    EXPECT_NEAR(box("count").x + box("icon").x + 20, group, 1);
}

TEST_F(LayoutTest, FitsAroundTextsThatWrap) {
    const auto root = build(
        "<Column name='letter' top='0' height='fit' pad='10' gap='5'>"
        "<Text name='title' left='0' text='a'/><Text name='body' left='0' right='0' text='b'/></Column>");
    Node* letter = root->find("letter");
    auto* body = root->find<Label>("body");
    const float line = body->size().height;
    EXPECT_EQ(letter->size(), (Size{200, 20 + 5 + 2 * line}));
    body->setText("为了守护这片土地，勇士们再次踏上了征途。");  // 20 characters of 24 points in 180
    // Seven characters of 24 take 168 of the 180, so 20 of them need three lines.
    EXPECT_NEAR(body->size().height, 3 * line, 3);
    const float height = 25 + line + body->size().height;
    // The upper edge is held by top='0', so the letter grows downwards and its y sinks as its
    // height rises.
    EXPECT_EQ(letter->box(), (Rect{0, 100 - height, 200, height}));
    EXPECT_EQ(root->find("title")->box().y + line, letter->size().height - 10);
}

TEST_F(LayoutTest, FitsAroundAListUpToItsLimit) {
    // The frame is as high as its highest visible child with that child's edges, and at most 100 -
    // 10 - 20 = 70. Heights of children in a Panel are not added up, as they are in the Column.
    const auto root = build(
        "<Panel name='frame' height='fit' most='100%-10-20'><Column top='10' bottom='10' gap='4'>"
        "<Text name='note' text='a' visible='false'/><Table name='rows' gap='2'><Node height='10'/></Table></Column>"
        "<Node height='25'/><Node name='nothing' height='68' visible='false'/></Panel>");
    // The table asks for count again when it is reloaded; filled is one more than the index of the
    // row filled last.
    std::size_t count = 0, filled = 0;
    root->find<TableView>("rows")->setSource(
        {.count = [&count] { return count; }, .fill = [&filled](Node&, std::size_t at) { filled = at + 1; }});
    const auto heightFor = [&](std::size_t rows) {
        count = rows;
        root->find<TableView>("rows")->reload();
        EXPECT_EQ(root->find("frame")->box().centre(), root->box().centre());
        return root->find("frame")->size().height;
    };
    // Without rows the column needs only its two edges of 10, so the Node of 25 decides.
    EXPECT_EQ(heightFor(0), 25);
    EXPECT_EQ(heightFor(3), 20 + 3 * 12 - 2);
    EXPECT_EQ(filled, 3U) << "at once, as what was out of sight before is seen now";
    EXPECT_EQ(heightFor(100), 70);
    EXPECT_EQ(heightFor(1), 30);
    auto* note = root->find<Label>("note");
    note->setVisible(true);
    refitAround(*note);
    EXPECT_EQ(root->find("frame")->size().height, 30 + 4 + note->size().height);

    // The list has grown already when something higher beside it goes.
    note->setVisible(false);
    refitAround(*note);
    auto* nothing = root->find("nothing");
    for (const bool isThere : {true, false}) {
        nothing->setVisible(isThere);
        // The frame shrinks from 68, the height of the other node, to 54 while the list grows from
        // nothing to 34, so both change in one pass.
        count = isThere ? 0 : 3;
        rearrangeAround(*nothing);
        root->find<TableView>("rows")->reload();
        EXPECT_EQ(root->find("frame")->box().centre(), root->box().centre());
    }
    EXPECT_EQ(root->find("frame")->size().height, 54);
    EXPECT_EQ(root->find("rows")->parent()->box(), (Rect{0, 10, 200, 34}));
}

TEST_F(LayoutTest, ADialogIsAsHighAsItsListUntilTheListScrolls) {
    const auto root = build(
        "<Panel name='dialog' width='100' height='fit' most='80%'>"
        "<Panel name='frame' margin='4' top='20'><List name='rows' margin='1' gap='2'>"
        "<Panel name='row' template='true' height='10'/></List></Panel></Panel>"
        "<Panel name='shelf' top='0' height='fit'><Table name='cells' gap='2'><Panel height='10'/></Table></Panel>");
    Node* dialog = root->find("dialog");
    // Edges alone make 26: 4 and 20 around the frame, 1 and 1 around the list. The template does
    // not count as a row.
    EXPECT_EQ(dialog->box(), (Rect{50, 37, 100, 26}));
    // Each row adds 10 and, after the first, a gap of 2. The fifth would make 26 + 58 = 84, but
    // most='80%' stops the dialog at 80, and the list keeps 54.
    for (const float height : {36.0F, 48.0F, 60.0F, 72.0F, 80.0F, 80.0F}) {
        addCopy(*root->find("row"), *root->find("rows"));
        EXPECT_EQ(dialog->box(), (Rect{50, 50 - height / 2, 100, height}));
        EXPECT_EQ(root->find("rows")->size().height, height - 26);
    }
    root->find<ListView>("rows")->clear();
    EXPECT_EQ(dialog->size().height, 26);

    std::vector<int> cells{1, 2, 3};
    auto* table = root->find<TableView>("cells");
    table->setList(cells, [](Node&, int) {});
    EXPECT_EQ(root->find("shelf")->box(), (Rect{0, 66, 200, 34}));
    EXPECT_TRUE(table->cell(2));
    // The table reads this very vector, so it has to live as long as the table uses it, and a
    // reload is enough to show the change.
    cells = {1};
    table->reload();
    EXPECT_EQ(root->find("shelf")->box(), (Rect{0, 90, 200, 10}));
}

TEST_F(LayoutTest, CopiesTemplatesWithAllTheyHold) {
    const auto root = build(
        "<Row name='cells' gap='10'><Button name='cell' tag='7' template='true' size='50x40'>"
        "<Text name='text' tag='3' text='x' right='5'/></Button></Row>"
        "<List name='list' gap='2'><Panel name='row' visible='false' height='30'/><Panel name='head' "
        "height='20'/></List>");
    Node* cells = root->find("cells");
    for (int i = 0; i < 2; ++i) addCopy(*root->find("cell"), *cells);
    EXPECT_EQ(boxes(*cells), (std::vector<Rect>{{0, 30, 50, 40}, {60, 30, 50, 40}}));
    // The template is still child 0, so this is the second copy.
    Node* copy = cells->children()[2].get();
    EXPECT_EQ(copy->tag(), 7);
    EXPECT_EQ(copy->find("text")->box(), root->find("cell")->find("text")->box());
    // The rule right='5' is copied as well as the place: at a width of 80 the text has to end at
    // 75.
    copy->setSize({80, 40});
    EXPECT_EQ(copy->child(3)->box().x + copy->child(3)->box().width, 75);

    auto* list = root->find<ListView>("list");
    ASSERT_EQ(list->count(), 1U);
    addCopy(*list->find("row"), *list);
    // The copy is visible although its model is not. The content is 20 + 2 + 30 = 52 high, with
    // the head at the top and the copy below it.
    EXPECT_EQ(boxes(*list->inner()), (std::vector<Rect>{{0, 32, 200, 20}, {0, 0, 200, 30}}));
}

TEST_F(LayoutTest, LeavesAloneWhatCodePutsSomewhereOrMoves) {
    const auto root =
        buildLayout(R"(<Panel><Row name="row" height="40" width="200"><Node name="first" size="20x20"/></Row>
        <Text name="model" template="true" text="a"/></Panel>)",
                    "test", {400, 400});
    // A copy that is given a point stays out of the arrangement: neither a new size of the root
    // nor rearranging the row may move it.
    Node* word = addCopy(*root->find("model"), *root, {30, 50});
    Node* extra = addCopy(*root->find("first"), *root->find("row"), {150, 30});
    root->setSize({600, 800});
    rearrangeAround(*root->find("first"));
    EXPECT_EQ(word->position(), (Point{30, 50}));
    EXPECT_EQ(extra->position(), (Point{150, 30}));
    EXPECT_EQ(extra->size(), (Size{20, 20}));

    stage.scene().addChild(root);
    Node* first = root->find("first");
    const Point place = first->toWorld({0, 0});
    first->slideIn({-100, 0}, 0.5F, 0.1F);
    EXPECT_EQ(first->toWorld({0, 0}).x, place.x - 100);
    stage.run(0.3);
    // Placed anew in the middle of its slide, the node must still end where it belongs. The two
    // runs make 0.8, more than the 0.5 and 0.1 of the slide.
    placeChildren(*root->find("row"));
    stage.run(0.5);
    EXPECT_EQ(first->toWorld({0, 0}), place);
}

TEST_F(LayoutTest, ScrollsWhatDoesNotFit) {
    const auto root = build(
        "<Scroll name='texts' arrange='column' gap='10'><Panel height='80' repeat='3'/></Scroll>"
        "<Scroll name='map' direction='both' content='300%x100%+50'><Panel name='land'/></Scroll>");
    const auto* texts = root->find<ScrollArea>("texts");
    EXPECT_EQ(texts->innerSize(), (Size{200, 260}));
    // This is 100 - 260: the content is moved down so that its top is seen first.
    EXPECT_EQ(texts->offset(), (Point{0, -160}));
    EXPECT_EQ(boxes(*texts->inner())[0], (Rect{0, 180, 200, 80}));
    root->setSize({100, 100});
    EXPECT_EQ(root->find("land")->size(), (Size{300, 150}));
}

TEST_F(LayoutTest, MakesOwnElementsAndRepeatsThem) {
    // Over a list {n} counts from 1, over a range it takes the numbers themselves, so 0-3 gives
    // grid_0 to grid_3. Attributes where an element is used win over those of its style: tab_2 has
    // the tag 2, while last keeps the 5 that Tab has from Base.
    const auto root = build(
        "<Styles><Base is='Button' size='40x20' tag='5'/>"
        "<Tab is='Base' width='60' title='none'><Text name='{title}_{n}' text='{title}'/></Tab></Styles>"
        "<Row><Tab repeat='one,two' name='tab_{n}' title='{it}' tag='{n}'/><Tab name='last' text='{}'/>"
        "<Node repeat='0-3' name='grid_{n}'/></Row>");
    EXPECT_EQ(root->find<Button>("tab_2")->tag(), 2);
    EXPECT_EQ(root->find<Label>("two_2")->text(), "two");
    EXPECT_EQ(root->find<Button>("last")->tag(), 5);
    EXPECT_EQ(root->find<Button>("last")->title(), "{}");
    for (const char* name : {"grid_0", "grid_3"}) EXPECT_TRUE(root->seek(name)) << name;
    EXPECT_THAT(lines, IsEmpty());
}

TEST_F(LayoutTest, TellsFileAndLineOfFaultsAndGoesOn) {
    struct {
        const char* xml;
        const char* line;
    } cases[] = {
        {"<Panel>\n<Buton><Node name='here'/></Buton></Panel>", "test:2: unknown element Buton"},
        {"<Panel>\n\n<Node name='here' colour='1'/></Panel>", "test:3: unknown attribute colour of Node"},
        {"<Panel>\n<Node name='here' width='wide'/></Panel>", "test:2: width=\"wide\" is not understood"},
        {"<Panel><Node name='here'/>\n<Node></Panel>", "test:2: "},
        {"<Panel><Styles><A is='Panel'><A/></A></Styles>\n<Node name='here'/><A/></Panel>",
         "test:1: A contains itself"},
    };
    for (const auto& [xml, line] : cases) {
        lines.clear();
        // The rest is built in spite of the fault, even what stands inside the unknown element.
        EXPECT_TRUE(buildLayout(xml, "test", {100, 100})->seek("here")) << xml;
        EXPECT_THAT(lines, ElementsAre(HasSubstr(line))) << xml;
    }
    lines.clear();
    EXPECT_EQ(buildLayout("", "empty", {100, 50})->size(), (Size{100, 50}));
    EXPECT_EQ(loadLayout("NoSuchView", {100, 50})->size(), (Size{100, 50}));
    EXPECT_THAT(lines, ElementsAre(HasSubstr("empty:1: "), HasSubstr("views/NoSuchView.xml: ")));
}

TEST_F(LayoutTest, ReadsFilesAgainAfterAnUpdate) {
    const TestFolder folder;
    EngineOptions options;
    options.writable = folder.path();
    Engine engine(options);
    // Gets the key without its @; a text that has none is taken as it is.
    engine.layouts().texts = [](std::string_view key) { return text("<", key, ">"); };
    std::filesystem::create_directories(folder / "views");
    const auto title = [&](const char* attribute) {
        // The stream is a temporary and closes at the end of this statement, so the load below
        // reads a complete file.
        std::ofstream(folder / "views/UpdatedView.xml")
            << "<Panel><Text name='title' text='" << attribute << "'/></Panel>";
        return loadLayout("UpdatedView", {100, 100})->find<Label>("title")->text();
    };
    EXPECT_EQ(title("@TITLE"), "<TITLE>");
    // Still the first text, though the file has changed: a layout once read is kept until
    // forgetAll.
    EXPECT_EQ(title("new"), "<TITLE>");
    engine.layouts().forgetAll();
    EXPECT_EQ(title("two\\nlines"), "two\nlines");
}

TEST_F(LayoutTest, TheSampleScreenHasNoFaultsOnAnyScreen) {
    for (const float height : {960.0F, 1136.0F, 1386.0F}) {
        const auto root = buildLayout(*readFile("tests/platform/fixtures/BagSample.xml"), "sample", {640, height});
        root->find<TableView>("Table_items")
            ->setSource({.count = [] { return 50; }, .fill = [](Node&, std::size_t) {}});
        std::vector<Node*> nodes{root.get()};
        // Goes by index, as push_back inside the loop may move the contents of the vector and make
        // iterators invalid.
        for (std::size_t i = 0; i < nodes.size(); ++i) {
            // What clips its content may hold more than fits, so nothing beneath it is checked.
            if (nodes[i]->clips()) continue;
            for (const auto& child : nodes[i]->children()) {
                const Rect box = child->box();
                EXPECT_TRUE(box.x >= 0 && box.y >= 0 && box.x + box.width <= nodes[i]->size().width + 0.01F &&
                            box.y + box.height <= nodes[i]->size().height + 0.01F)
                    << child->name() << " sticks out of " << nodes[i]->name() << " at " << height;
                nodes.push_back(child.get());
            }
        }
    }
    EXPECT_THAT(lines, IsEmpty());
}

}  // namespace
