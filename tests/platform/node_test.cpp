/*
 * Checks the tree of nodes: the order and search of children, how long nodes live, their time,
 * their transforms and their copies. The fixture puts an empty scene on the stage, and time moves
 * on only when a test calls step on the engine. Parents share ownership of their children, so the
 * raw pointers used here are good only while the node stays in the tree or somebody holds it.
 */
#include "platform/node.hpp"

#include <gmock/gmock.h>

#include "platform/engine.hpp"

namespace {

using ::testing::ElementsAre;
using ::testing::HasSubstr;

std::vector<std::string> names(const Node& node) {
    std::vector<std::string> result;
    for (const auto& child : node.children()) result.push_back(child->name());
    return result;
}

Node* addNamed(Node& parent, const std::string& name, int depth = 0) {
    auto child = std::make_shared<Node>();
    child->setName(name);
    parent.addChild(child, depth);
    return child.get();
}

class NodeTest : public ::testing::Test {
protected:
    // The step after replaceScene brings the new scene on stage before a test begins.
    NodeTest() {
        engine_.replaceScene(scene);
        engine_.step();
    }
    std::shared_ptr<Node> scene = std::make_shared<Node>();
    Engine engine_;
};

TEST_F(NodeTest, DrawOrderIsDepthThenOrderOfAdding) {
    Node* a = addNamed(*scene, "a");
    Node* b = addNamed(*scene, "b", 5);
    addNamed(*scene, "c");
    addNamed(*scene, "d", -1);
    EXPECT_THAT(names(*scene), ElementsAre("d", "a", "c", "b"));
    a->setDepth(9);
    b->setDepth(0);
    // Here b comes before c, since nodes of the same depth follow the order of adding, not that of
    // the last change.
    EXPECT_THAT(names(*scene), ElementsAre("d", "b", "c", "a"));
    a->setDepth(0);
    EXPECT_THAT(names(*scene), ElementsAre("d", "a", "b", "c"));
}

TEST_F(NodeTest, ChildrenMayComeAndGoWhileTheyAreGoneThrough) {
    for (const char* name : {"a", "b", "c", "d"}) addNamed(*scene, name);
    std::string seen;
    for (const auto& child : scene->children()) {
        seen += child->name();
        // Both the depth and the removal change the list being gone through, yet the loop must see
        // a to d once each and none of the new ones. The depth of c becomes -3, so it ends up
        // first.
        child->setDepth(-static_cast<int>(seen.size()));
        if (child->name() != "c") child->remove();
        addNamed(*scene, "new");
    }
    EXPECT_EQ(seen, "abcd");
    EXPECT_THAT(names(*scene), ElementsAre("c", "new", "new", "new", "new"));
}

TEST_F(NodeTest, IsFoundByNameNearestFirst) {
    Node* panel = addNamed(*scene, "panel");
    Node* deep = addNamed(*addNamed(*panel, "row"), "icon");
    Node* near = addNamed(*scene, "other");
    EXPECT_EQ(scene->seek("icon"), deep);
    // Directly below the scene, it now wins over the older icon two levels down.
    near->setName("icon");
    EXPECT_EQ(scene->seek("icon"), near);
    EXPECT_EQ(scene->child("row"), nullptr);

    std::string lines;
    ConsoleTap tap([&](std::string_view line) { lines += line; });
    panel->find("price")->setOpacity(7);  // goes on with an unseen one
    EXPECT_THAT(lines, HasSubstr("panel: it has no \"price\""));
    // The call to find has hung an unseen node of that name into the panel, so child no longer
    // gives null.
    EXPECT_FALSE(panel->child("price")->visible());
}

TEST_F(NodeTest, LivesUntilTheFrameEndsWhenRemovedInItsOwnCallback) {
    Ref<> node = addNamed(*scene, "node");
    bool alive = false;
    node->after(0.01, [&, node] {
        // The Ref does not keep its node alive: the node lasts until the step ends, and using the
        // Ref after that throws.
        node->detach();
        node->setName("still here");
        alive = static_cast<bool>(node);
    });
    engine_.step();
    EXPECT_TRUE(alive);
    EXPECT_FALSE(node);
    EXPECT_THROW(node->name(), Error);
}

TEST_F(NodeTest, KeepsItsTimeWhileSomebodyHoldsItOffStage) {
    int ticks = 0, frames = 0;
    const std::shared_ptr<Node> held = addNamed(*scene, "held")->shared_from_this();
    held->every(1, [&] { ++ticks; });
    held->eachFrame([&](float) { ++frames; });
    held->run(action::moveTo(2, {200, 0}));
    engine_.step(0.75);
    held->remove();
    engine_.step(10);
    engine_.replaceScene(std::make_shared<Node>());
    engine_.step(10);
    // On stage 0.75 has passed, and the 20 off stage count for nothing. Then 0.95 gives no tick
    // and 1.05 gives one, with the move at 200 * 1.05 / 2 = 105.
    EXPECT_EQ(ticks, 0);
    engine_.scene()->addChild(held);
    engine_.step(0.2);
    EXPECT_EQ(ticks, 0);
    engine_.step(0.1);
    EXPECT_EQ(ticks, 1);
    EXPECT_EQ(frames, 3);
    EXPECT_NEAR(held->position().x, 105, 0.01);
}

// Logs its name with + on entering and - on leaving. The log is held by reference and must outlive
// the node. Removing itself in left changes the tree in the middle of a departure.
struct Witness : Node {
    Witness(std::string& log, std::string name) : log_(log) { setName(std::move(name)); }
    void entered() override { log_ += "+" + name(); }
    void left() override {
        log_ += "-" + name();
        remove();  // screens close themselves at any time
    }
    std::string& log_;
};

TEST_F(NodeTest, IsToldWhenItEntersAndLeavesTheStage) {
    std::string log;
    auto panel = std::make_shared<Witness>(log, "panel");
    panel->add<Witness>(log, "row");
    EXPECT_EQ(log, "");
    scene->addChild(panel);
    scene->add<Node>()->addChild(panel);
    // Children enter before their parent and leave after it. Going to another parent counts as
    // leaving and entering; the row removed itself on the way, so only the panel comes back.
    EXPECT_EQ(log, "+row+panel-panel-row+panel");
    engine_.replaceScene(std::make_shared<Node>());
    engine_.step();
    EXPECT_EQ(log, "+row+panel-panel-row+panel-panel");
}

TEST_F(NodeTest, CannotBeAddedToItself) {
    Node* inner = addNamed(*addNamed(*scene, "a"), "b");
    EXPECT_THROW(inner->addChild(scene->child("a")->shared_from_this()), Error);
    EXPECT_THROW(inner->addChild(nullptr), Error);
    // The refused call has to leave a where it was.
    EXPECT_THAT(names(*scene), ElementsAre("a"));
}

TEST_F(NodeTest, PlacesItsContentInTheWorld) {
    Node* parent = addNamed(*scene, "parent");
    Node* node = addNamed(*parent, "node");
    parent->setPosition({100, 100});
    node->setSize({40, 20});
    struct Case {
        const char* what;
        std::function<void()> change;
        Point corner, opposite;  // of the node, in the world
    };
    // Each change builds on those before it, so the order matters. The position is that of the
    // anchor: in the middle of 40x20 it takes the corner from 100,100 to 80,90, and the scale of
    // -1 and 2 then takes it to 120,80.
    const std::vector<Case> cases{
        {"as made", [] {}, {100, 100}, {140, 120}},
        {"anchored at its centre",
         [&] {
             node->setAnchor({0.5F, 0.5F});
         },
         {80, 90},
         {120, 110}},
        {"mirrored and scaled", [&] { node->setScale(-1, 2); }, {120, 80}, {80, 120}},
        {"turned clockwise", [&] { node->setScale(1), node->setRotation(90); }, {90, 120}, {110, 80}},
        {"skewed alike on both axes: turned",
         [&] { node->setRotation(0), node->setSkew(90, 90); },
         {90, 120},
         {110, 80}},
        {"seen from behind", [&] { node->setSkew(0, 0), node->setTurn(180); }, {120, 90}, {80, 110}},
        {"with its parent",
         [&] {
             parent->setPosition({0, 0}), parent->setScale(2);
         },
         {40, -20},
         {-40, 20}},
    };
    for (const auto& [what, change, corner, opposite] : cases) {
        change();
        EXPECT_LT(distance(node->toWorld({0, 0}), corner), 0.001F) << what;
        EXPECT_LT(distance(node->toWorld({40, 20}), opposite), 0.001F) << what;
        EXPECT_LT(distance(node->toOwn(opposite), {40, 20}), 0.001F) << what;
    }
    EXPECT_EQ(node->worldBox().width, 80);
}

struct Tile : Node {
    int kind{};
    CLONES(Tile)
};

TEST_F(NodeTest, ClonesAreDeepAndStartAfresh) {
    Node* row = addNamed(*scene, "row");
    row->setPosition({3, 4});
    row->onTap([] { FAIL() << "a clone has no callbacks"; });
    row->run(action::moveTo(1, {9, 9}));
    row->payload = 12;
    Tile* tile = row->add<Tile>();
    tile->kind = 7;
    tile->setTag(15);

    const auto twin = row->clone();
    EXPECT_EQ(twin->parent(), nullptr);
    EXPECT_EQ(twin->position(), (Point{3, 4}));
    EXPECT_EQ(std::any_cast<int>(twin->payload), 12);
    EXPECT_FALSE(twin->acting());
    EXPECT_TRUE(twin->touchable());
    ASSERT_NE(dynamic_cast<Tile*>(twin->child(15)), nullptr);
    EXPECT_EQ(dynamic_cast<Tile*>(twin->child(15))->kind, 7);
    EXPECT_NE(twin->child(15), tile);
    // The original would answer this tap with FAIL; its copy has to do nothing.
    twin->touched(TouchPhase::ended, {});
}

TEST_F(NodeTest, AHundredThousandComeAndGoWithoutATrace) {
    long calls = 0;
    for (int round = 0; round < 10; ++round) {
        Node* crowd = scene->add<Node>();
        for (int i = 0; i < 10000; ++i) {
            Node* node = crowd->add<Node>();
            node->every(0.01, [&calls] { ++calls; });
            // Far beyond the steps taken here, so it is still waiting when its node goes and has
            // to vanish with it.
            node->after(100, [&calls] { ++calls; });
            node->run(action::forever(action::sequence(action::moveBy(0.02F, {1, 0}), action::call([&] { ++calls; }))));
            if (i % 3 == 0) node->run(action::sequence(action::delay(0.01F), action::removeSelf()));
        }
        engine_.step();
        crowd->remove();
        engine_.step();
    }
    // One call for each of the 100000 nodes would not be enough, so timers and actions did run
    // before they were dropped.
    EXPECT_GT(calls, 100000);
    EXPECT_EQ(engine_.sceneTime().count(), 0);
    EXPECT_TRUE(scene->children().empty());
}

}  // namespace
