// draw LAYOUT OUT.png [WIDTHxHEIGHT]: draws a layout, by its name or as a path to an .xml file. Lists and tables show
// their template a few times.
#include <cstdio>
#include <cstdlib>

#include "platform/engine.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"

namespace {

void showTemplates(Node& node) {
    if (auto* table = dynamic_cast<TableView*>(&node))
        table->setSource({.count = [] { return 30; }, .fill = [](Node&, std::size_t) {}});
    else if (auto* list = dynamic_cast<ListView*>(&node); list && list->count() == 0)
        for (const auto& child : list->children())
            for (int i = 0; !child->visible() && i < 5; ++i) addCopy(*child, *list);
    for (const auto& child : node.children()) showTemplates(*child);
}

std::shared_ptr<Node> layout(const std::string& name, Size size) {
    if (!name.ends_with(".xml")) return loadLayout(name, size);
    const auto xml = readFile(name);
    if (!xml) fail("there is no ", name);
    return buildLayout(*xml, name, size);
}

}  // namespace

int main(int count, char** arguments) {
    Size size{640, 960};
    if (count < 3 || (count > 3 && std::sscanf(arguments[3], "%fx%f", &size.width, &size.height) != 2)) {
        std::puts("draw LAYOUT OUT.png [WIDTHxHEIGHT]");
        return EXIT_FAILURE;
    }
    bool written = false;
    guarded("drawing", [&] {
        Engine engine({.screen = size});
        const auto scene = layout(arguments[1], size);
        engine.replaceScene(scene);
        engine.step();
        showTemplates(*scene);
        engine.step();
        written = writePng(engine.capture(), arguments[2]);
        if (!written) print(arguments[2], " cannot be written");
    });
    return written ? EXIT_SUCCESS : EXIT_FAILURE;
}
