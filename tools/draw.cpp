// draw LAYOUT OUT.png [WIDTHxHEIGHT]: draws a layout, by its name or as a path to an .xml file. Lists and tables show
// their template a few times. Tells what leaves the screen.
#include <cstdio>
#include <cstdlib>

#include "message/texts.hpp"
#include "platform/engine.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"

namespace {

std::shared_ptr<Node> layout(const std::string& name, Size size) {
    if (!name.ends_with(".xml")) return loadLayout(name, size);
    const auto xml = readFile(name);
    if (!xml) fail("there is no ", name);
    return buildLayout(*xml, name, size);
}

void showTemplates(Node& node) {
    if (auto* table = dynamic_cast<TableView*>(&node))
        table->setSource({.count = [] { return 30; }, .fill = [](Node&, std::size_t) {}});
    else if (auto* list = dynamic_cast<ListView*>(&node); list && list->count() == 0)
        for (const auto& child : list->children())
            for (int i = 0; !child->visible() && i < 5; ++i) addCopy(*child, *list);
    for (const auto& child : node.children()) showTemplates(*child);
}

void tellWhatLeaves(const Rect& screen, const Node& node) {
    if (!node.visible()) return;
    const Rect box = node.worldBox(), seen = box.common(screen);
    if (box.width > seen.width + 1 || box.height > seen.height + 1) {
        const auto* label = dynamic_cast<const Label*>(&node);
        print(label ? label->text() : node.name(), " leaves the screen: ", std::round(box.x), ",", std::round(box.y),
              " ", std::round(box.width), "x", std::round(box.height));
    }
    for (const auto& child : node.children())
        if (!node.clips()) tellWhatLeaves(screen, *child);
}

void draw(const char* name, Size size, const char* to) {
    Engine engine({.screen = size});
    const Texts texts(engine.files());
    engine.layouts().texts = [&](std::string_view key) { return texts[key].text(); };
    const auto scene = layout(name, size);
    engine.replaceScene(scene);
    engine.step();
    showTemplates(*scene);
    engine.step();
    tellWhatLeaves({0, 0, size.width, size.height}, *scene);
    if (!writePng(engine.capture(), to)) fail(to, " cannot be written");
}

}  // namespace

int main(int count, char** arguments) {
    Size size = Engine::design;
    if (count < 3 || (count > 3 && std::sscanf(arguments[3], "%fx%f", &size.width, &size.height) != 2)) {
        std::puts("draw LAYOUT OUT.png [WIDTHxHEIGHT]");
        return EXIT_FAILURE;
    }
    return guarded("drawing", [&] { draw(arguments[1], size, arguments[2]); }) ? EXIT_SUCCESS : EXIT_FAILURE;
}
