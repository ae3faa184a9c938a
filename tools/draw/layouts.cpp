// Layouts alone. Lists and tables show their template a few times.
#include "message/texts.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "platform/scrolling.hpp"
#include "tools/draw/draw.hpp"

namespace {

// Loads by layout name or by file path, told apart by the ending: shop is looked up as
// views/shop.xml among the engine's files, while tmp/shop.xml is read as the path given. Either
// way it fails with a message when there is nothing to load.
std::shared_ptr<Node> layout(const std::string& name, Size size) {
    if (!name.ends_with(".xml")) {
        if (!engine().files().exists("views/" + name + ".xml")) fail("there is no screen and no layout ", name);
        return loadLayout(name, size);
    }
    const auto xml = readFile(name);
    if (!xml) fail("there is no ", name);
    return buildLayout(*xml, name, size);
}

// Tables get 30 rows whose fill does nothing, so each row keeps the look its template has in the
// layout. In a list that counts no items, hidden children are taken for templates and copied,
// while visible ones are left alone. The walk then goes on into the children, so nested lists are
// filled too.
void showTemplates(Node& node) {
    if (auto* table = dynamic_cast<TableView*>(&node))
        table->setSource({.count = [] { return 30; }, .fill = [](Node&, std::size_t) {}});
    else if (auto* list = dynamic_cast<ListView*>(&node); list && list->count() == 0)
        for (const auto& child : list->children())
            for (int i = 0; !child->visible() && i < 5; ++i) addCopy(*child, *list);
    for (const auto& child : node.children()) showTemplates(*child);
}

}  // namespace

namespace {

// A layout on the stage, with its texts.
struct Shown {
    // The order of the members matters: texts is built from engine.files(), and on destruction
    // scene and texts go before the engine.
    Engine engine;
    Texts texts{engine.files()};
    std::shared_ptr<Node> scene;

    Shown(const std::string& name, Size size) : engine({.screen = size}) {
        // Set before the layout is built, so that its texts can be looked up by key. The lambda
        // keeps this, so a Shown has to stay where it was made.
        engine.layouts().texts = [this](std::string_view key) { return texts[key].text(); };
        scene = layout(name, size);
        engine.replaceScene(scene);
        engine.step();
    }
};

}  // namespace

void tellPlace(const Order& order) {
    if (order.what.size() != 3) fail("place LAYOUT ELEMENT");
    const Shown shown(order.what[1], order.size);
    const Node* element = shown.scene->seek(order.what[2]);
    if (!element) fail("there is no ", order.what[2], " in ", order.what[1]);
    const Point centre = element->worldBox().centre();
    // The height is taken from the other edge of the screen: at a height of 1136, a centre at 100
    // is printed as 1036.
    print(std::lround(centre.x), " ", std::lround(order.size.height - centre.y));
}

void drawLayout(const Order& order) {
    Shown shown(order.what.front(), order.size);
    Engine& engine = shown.engine;
    const auto& scene = shown.scene;
    showTemplates(*scene);
    // The constructor's step came before the templates were filled, so another is needed for the
    // capture to show them.
    engine.step();
    save(engine.capture(), order.to);
}
