/*
 * Writes diagnostic output and walks the node tree by tags. debugprint frames one line in numbered
 * banners, while pprint goes through a value recursively, one tab deeper for each level.
 */
#include "game/base/debug.hpp"

void debugprint(std::string_view line) {
    static int count = 0;  // of the whole run, so that a block can be found again
    const std::string rule(21, '='), space(52, ' '), banner = text(rule, "DebugPrint(", ++count, ")", rule);
    for (const std::string_view each :
         {std::string_view(banner), std::string_view(space), line, std::string_view(space), std::string_view(banner)})
        print(each);
}

void pprint(const Value& value, bool recurse, int level) {
    const std::string indent(static_cast<std::size_t>(level), '\t');
    const auto show = [&](const std::string& key, const Value& held) {
        // Only a nested container is opened, between two equal rules; with recurse off it is shown
        // as one line of JSON.
        const bool nested = recurse && (held.isMap() || held.isList());
        const std::string rule = text(indent, std::string(15, '-'), key, std::string(16, '-'));
        print(nested ? rule : text(indent, "key:\t", key, "\t\tvalue:\t", writeJson(held)));
        if (!nested) return;
        pprint(held, recurse, level + 1);
        print(rule);
    };
    for (const auto& [key, held] : value.map()) show(key, held);
    // List places are shown from 1, though value[i] counts from 0.
    for (std::size_t i = 0; i < value.list().size(); ++i) show(toText(i + 1), value[i]);
}

Node* getChildByTableTag(Node* node, std::initializer_list<int> tags) {
    // Once a child is missing, the rest of the path stays null; a null start ends the same way.
    for (const int tag : tags) node = node ? node->child(tag) : nullptr;
    return node;
}
