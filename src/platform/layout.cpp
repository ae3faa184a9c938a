/*
 * Turns XML layouts into trees of nodes and reports errors with the document's name and line.
 * LayoutReader takes a document from the store in Layouts or parses it, then walks it recursively.
 * The attributes of an XML element are gathered in an Element, names that are no built-in kind are
 * resolved through LayoutStyles, the kind's make function builds the node, and put hangs it in its
 * parent. Attributes are marked as they are read, so those left unmarked can be reported.
 * Documents and shared styles stay in Layouts until forgetAll.
 */
#include "platform/layout.hpp"

#include <charconv>
#include <pugixml.hpp>
#include <ranges>

#include "platform/engine.hpp"
#include "platform/placement.hpp"
#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"

// Keeps the text next to the tree because load_buffer parses a copy; the untouched source is what
// report counts lines in.
struct LayoutDocument {
    std::string name, source;
    pugi::xml_document xml;
};

namespace {

// A place in a document, used for messages. It does not own the document, so it must not outlive
// it.
struct Spot {
    const LayoutDocument* document;
    std::ptrdiff_t offset;
};

template <class... Parts>
void report(Spot spot, const Parts&... parts) {
    const std::string& source = spot.document->source;
    const auto end = source.begin() + std::clamp<std::ptrdiff_t>(spot.offset, 0, std::ssize(source));
    mistake(text(spot.document->name, ":", std::count(source.begin(), end, '\n') + 1), parts...);
}

// Hands back a document even when the XML is broken: the error is reported, and what pugixml had
// read up to it stays in the tree.
std::shared_ptr<const LayoutDocument> parse(std::string name, std::string source) {
    auto document = std::make_shared<LayoutDocument>();
    document->name = std::move(name);
    document->source = std::move(source);
    const auto result = document->xml.load_buffer(document->source.data(), document->source.size());
    if (!result) report({document.get(), result.offset}, result.description());
    return document;
}

// --- values ---

std::optional<float> takeNumber(std::string_view& text) {
    // from_chars takes a leading minus but no plus, so the plus goes first. On success the text
    // moves past the number, and what follows, such as % or another term, is left for the caller.
    if (text.starts_with('+')) text.remove_prefix(1);
    float number{};
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc()) return {};
    text.remove_prefix(static_cast<std::size_t>(end - text.data()));
    return number;
}

// "12", "50%", "100%-80", "100%-80-20"
std::optional<Length> toLength(std::string_view text) {
    // Adds up signed terms, keeping shares and points apart: "100%-80-20" gives part 1 and points
    // -100. The sign stays in the text as the start of the next term. Anything left over, as in
    // "12px", makes the whole text invalid.
    Length sum;
    do {
        const std::optional<float> number = takeNumber(text);
        if (!number) return {};
        const bool isPart = text.starts_with('%');
        if (isPart) text.remove_prefix(1);
        (isPart ? sum.part : sum.points) += isPart ? *number / 100 : *number;
    } while (text.starts_with('+') || text.starts_with('-'));
    return text.empty() ? std::optional(sum) : std::nullopt;
}

// "640x960" or "8,4,8,4"
template <class Item, class Read>
std::optional<std::vector<Item>> toList(std::string_view text, Read read) {
    // An empty item reaches the reader as empty text, so with numbers or lengths "8,,4" or a
    // trailing comma fails the whole list. A list that succeeds has at least one item.
    std::vector<Item> items;
    while (true) {
        const std::size_t end = text.find_first_of("x,");
        const std::optional<Item> item = read(text.substr(0, end));
        if (!item) return {};
        items.push_back(*item);
        if (end == text.npos) return items;
        text.remove_prefix(end + 1);
    }
}

// Takes the whole text or nothing: "12" is a number, "12%" is not.
std::optional<float> toNumber(std::string_view text) {
    const std::optional<float> number = takeNumber(text);
    return text.empty() ? number : std::nullopt;
}

std::optional<std::vector<Length>> toSize(std::string_view text) {
    auto size = toList<Length>(text, toLength);
    return size && size->size() == 2 ? size : std::nullopt;
}

std::optional<bool> toYes(std::string_view text) {
    if (text == "true") return true;
    if (text == "false") return false;
    return {};
}

template <class Choice>
struct Choices {
    // The names are views, so they must come from literals or other text that outlives the table.
    std::vector<std::pair<std::string_view, Choice>> list;
    std::optional<Choice> operator()(std::string_view text) const {
        for (const auto& [name, choice] : list)
            if (name == text) return choice;
        return {};
    }
};

// --- elements ---

struct Attribute {
    std::string name, value;
    Spot spot;
    // Set when something takes the attribute or a {name} refers to it; read reports those that
    // remain unset.
    bool used{};
};

// The attributes that {name} can stand for.
struct Scope {
    // Both pointers are borrowed. Inner names hide outer ones, so in nested repeats {n} is the
    // innermost count.
    std::vector<Attribute>* attributes;
    const Scope* outer{};

    // The pointer lasts only until that vector grows, so use it before adding attributes.
    Attribute* find(std::string_view name) const {
        for (const Scope* scope = this; scope; scope = scope->outer)
            for (Attribute& attribute : *scope->attributes)
                if (attribute.name == name) return &attribute;
        return nullptr;
    }
};

// Nothing when it names an attribute that the use does not have.
std::optional<std::string> filled(std::string_view value, const Scope* scope) {
    std::string result;
    // Without a scope the text stays as it is, braces and all, and so does the rest after an
    // opening brace that is not closed. With title "Shop", "Go to {title}!" becomes "Go to Shop!".
    // The inserted value is not searched for braces again.
    while (scope && !value.empty()) {
        const std::size_t open = value.find('{'), close = value.find('}', open);
        if (close == value.npos) break;
        Attribute* named = scope->find(value.substr(open + 1, close - open - 1));
        if (!named) return {};
        named->used = true;
        result.append(value.substr(0, open)).append(named->value);
        value.remove_prefix(close + 1);
    }
    return result.append(value);
}

// One XML element with its attributes, after definitions and references have been applied. Reading
// removes nothing, so an attribute can be read twice, as anchor is by readPlacement and
// readCommon.
class Element {
public:
    explicit Element(Spot place) : spot(place) {}

    // Does not mark the attribute, so asking here does not keep it from being reported as unknown.
    bool has(std::string_view name) const { return std::ranges::count(attributes, name, &Attribute::name) > 0; }

    const std::string* take(std::string_view name) {
        const auto found = std::ranges::find(attributes, name, &Attribute::name);
        if (found == attributes.end()) return nullptr;
        found->used = true;
        return &found->value;
    }

    // A missing attribute gives `otherwise` silently; one that cannot be read gives it too, but
    // with a report. The reader returns an optional, empty for text it rejects.
    template <class Value, class Read>
    Value get(std::string_view name, Value otherwise, Read read) {
        const std::string* given = take(name);
        if (!given) return otherwise;
        const auto value = read(std::string_view(*given));
        if (!value) report(spot, name, "=\"", *given, "\" is not understood");
        return value ? Value(*value) : otherwise;
    }

    float number(std::string_view name, float otherwise = 0) { return get(name, otherwise, toNumber); }
    bool yes(std::string_view name, bool otherwise = false) { return get(name, otherwise, toYes); }
    Color color(std::string_view name, Color otherwise = {}) { return get(name, otherwise, parseColor); }
    // Stays empty when the attribute is absent, so a length that was not given differs from a
    // length of 0.
    std::optional<Length> length(std::string_view name) { return get(name, std::optional<Length>(), toLength); }

    std::string word(std::string_view name) {
        const std::string* given = take(name);
        return given ? *given : "";
    }

    std::string text(std::string_view name) {
        std::string given = word(name);
        const auto& texts = engine().layouts().texts;
        // After @ comes a key for the texts function; if none is set, the key itself is shown.
        // This returns at once, so only text written in the layout gets its backslash-n pairs
        // turned into line breaks below.
        if (given.starts_with('@')) return texts ? texts(given.substr(1)) : given.substr(1);
        for (std::size_t at; (at = given.find("\\n")) != given.npos;) given.replace(at, 2, "\n");
        return given;
    }

    // As many numbers as there are in `otherwise`; one number stands for all.
    std::vector<float> numbers(std::string_view name, std::vector<float> otherwise) {
        // Taken before the defaults are moved away, since their count decides how many numbers are
        // accepted.
        const std::size_t count = otherwise.size();
        return get(name, std::move(otherwise), [count](std::string_view value) {
            auto list = toList<float>(value, toNumber);
            if (list && list->size() == 1) list->resize(count, list->front());
            // Where four are wanted, two repeat in turn: "8,4" becomes 8, 4, 8, 4.
            if (list && list->size() == 2 && count == 4) list = {{(*list)[0], (*list)[1], (*list)[0], (*list)[1]}};
            return list && list->size() == count ? list : std::nullopt;
        });
    }

    Spot spot;
    std::vector<Attribute> attributes;
};

// --- kinds ---

const Choices<Align> aligns{{{"left", Align::left}, {"centre", Align::centre}, {"right", Align::right}}};
const Choices<Direction> directions{
    {{"vertical", Direction::vertical}, {"horizontal", Direction::horizontal}, {"both", Direction::both}}};
const Choices<Filter> filters{{{"grey", Filter::grey}, {"bright", Filter::bright}}};

// Each reading marks its attribute, so an element whose make function calls this accepts all six
// names. Fractions of an outline are cut off: 1.5 gives 1.
TextStyle textStyle(Element& element) {
    return {.size = element.number("font", 24),
            .color = element.color("color"),
            .outline = static_cast<int>(element.number("outline")),
            .outlineColor = element.color("outlineColor", {0, 0, 0}),
            .bold = element.yes("bold"),
            .align = element.get("align", Align::left, aligns)};
}

std::shared_ptr<Node> makeImage(Element& element) {
    auto image = std::make_shared<Image>(element.word("picture"));
    image->setTint(element.color("tint"));
    image->setFilter(element.get("filter", Filter::none, filters));
    image->setMirrored(element.yes("mirrored"));
    return image;
}

// The anchor is set before readCommon runs, which takes the node's present anchor as its default.
// An anchor in the XML therefore still wins.
std::shared_ptr<Node> makePanel(Element& element) {
    auto panel = makeImage(element);
    panel->setAnchor({0, 0});
    return panel;
}

std::shared_ptr<Node> makeColor(Element& element) {
    return std::make_shared<ColorLayer>(element.color("color", {0, 0, 0}));
}

std::shared_ptr<Node> makeText(Element& element) {
    return std::make_shared<Label>(element.text("text"), textStyle(element));
}

// The text is read with word, so an @ at its start is not looked up. Only the first character of
// "first" counts, and '.' takes its place when the attribute is absent or empty.
std::shared_ptr<Node> makeDigits(Element& element) {
    const auto glyph = element.numbers("glyph", {30, 41});
    const std::string first = element.word("first");
    return std::make_shared<DigitLabel>(element.word("strip"), Size{glyph[0], glyph[1]}, first.empty() ? '.' : first[0],
                                        element.word("text"));
}

std::shared_ptr<Node> makeRich(Element& element) {
    auto rich = std::make_shared<RichText>();
    const TextStyle style = textStyle(element);
    rich->setAlign(style.align);
    rich->setLineGap(element.number("lineGap", 4));
    rich->setRuns({{.text = element.text("text"), .color = style.color, .size = style.size, .outline = style.outline}});
    return rich;
}

std::shared_ptr<Node> makeButton(Element& element) {
    auto button = std::make_shared<Button>();
    button->setPictures(element.word("picture"), element.word("pressed"), element.word("disabled"));
    button->setTitleStyle(textStyle(element));
    button->setTitle(element.text("text"));
    button->setPressZoom(element.number("zoom", 0.1F));
    button->setBright(element.yes("bright", true));
    button->setHighlighted(element.yes("highlighted"));
    button->setGrey(element.yes("grey"));
    if (!element.yes("enabled", true)) button->setEnabled(false);
    return button;
}

std::shared_ptr<Node> makeCheckBox(Element& element) {
    auto box = std::make_shared<CheckBox>();
    box->setPictures(element.word("picture"), element.word("tick"));
    box->setChecked(element.yes("checked"));
    if (!element.yes("enabled", true)) box->setEnabled(false);
    return box;
}

std::shared_ptr<Node> makeBar(Element& element) {
    auto bar = std::make_shared<ProgressBar>();
    bar->setPictures(element.word("picture"), element.word("fill"));
    bar->setPercent(element.number("percent"));
    return bar;
}

std::shared_ptr<Node> makeInput(Element& element) {
    auto field = std::make_shared<TextField>();
    field->setStyle(textStyle(element));
    field->setText(element.text("text"));
    field->setPlaceholder(element.text("placeholder"));
    field->setPlaceholderColor(element.color("placeholderColor", {150, 140, 160}));
    // Negative values are raised to 0 first, because converting them to an unsigned type would be
    // undefined.
    field->setMaxLength(static_cast<std::size_t>(std::max(0.0F, element.number("max"))));
    field->setSecret(element.yes("secret"));
    field->setWraps(element.yes("wraps"));
    return field;
}

template <class Area>
std::shared_ptr<Area> makeArea(Element& element, Direction usual = Direction::vertical) {
    auto area = std::make_shared<Area>();
    area->setDirection(element.get("direction", usual, directions));
    area->setBounces(element.yes("bounces", true));
    return area;
}

Arrangement readArrangement(Element& element, Arrangement::Kind usual) {
    using Kind = Arrangement::Kind;
    Arrangement how;
    how.kind = element.get("arrange", usual,
                           Choices<Kind>{{{"row", Kind::row}, {"column", Kind::column}, {"grid", Kind::grid}}});
    const auto pad = element.numbers("pad", {0, 0, 0, 0});
    how.padding = {pad[0], pad[1], pad[2], pad[3]};
    // pad is read before this return, so it is accepted without an arrangement as well. gap,
    // columns and align are then left unread here, and count as unknown unless the kind itself
    // reads them.
    if (how.kind == Kind::none) return how;
    how.gap = element.number("gap");
    how.columns = static_cast<int>(element.number("columns", 1));
    // A marker outside the places 0 to 1. It passes unchanged from the table to pack, so the exact
    // comparison below holds.
    constexpr float spread = -1;
    const Choices<float> places{
        {{"left", 0}, {"top", 0}, {"centre", 0.5F}, {"right", 1}, {"bottom", 1}, {"spread", spread}}};
    how.pack = element.get("align", 0.0F, places);
    how.spread = how.pack == spread;
    return how;
}

// Two placements are involved: the one for the inner node, which holds the children, is made here,
// and the one for the area itself comes later from make.
std::shared_ptr<Node> makeScroll(Element& element) {
    auto area = makeArea<ScrollArea>(element);
    auto content = std::make_shared<Placement>();
    const auto size = element.get("content", std::vector<Length>{{1, 0}, {1, 0}}, toSize);
    content->x.size = size[0];
    content->y.size = size[1];
    content->staysPut = true;
    content->children = readArrangement(element, Arrangement::Kind::none);
    if (content->children.kind != Arrangement::Kind::none) {
        // The whole axis is replaced, so a content size given for the scrolling direction gives
        // way to fitting the children. With direction "both" this is the vertical axis.
        Axis& along = area->direction() == Direction::horizontal ? content->x : content->y;
        along = {.fits = true};
    }
    area->inner()->setPlacement(std::move(content));
    return area;
}

std::shared_ptr<Node> makeList(Element& element) {
    auto list = makeArea<ListView>(element);
    list->setGap(element.number("gap", 6));
    list->setPadding(element.number("pad"));
    return list;
}

std::shared_ptr<Node> makeTable(Element& element) {
    auto table = makeArea<TableView>(element);
    table->setGrid(static_cast<int>(element.number("columns", 1)), element.number("gap", 6));
    return table;
}

std::shared_ptr<Node> makePage(Element& element) { return makeArea<PageView>(element, Direction::horizontal); }

// How one built-in element is made. The fields after the function feed readPlacement.
struct Kind {
    std::shared_ptr<Node> (*make)(Element&);
    bool fills{};
    Arrangement::Kind children{};
    bool scrolls{};  // arranges its content itself
};

// read looks here before it looks for definitions, so a definition with one of these names is not
// used. "Panel" has to stay, as unknown elements are built with it.
const std::map<std::string_view, Kind> kinds{
    {"Node", {[](Element&) { return std::make_shared<Node>(); }}},
    {"Panel", {makePanel, true}},
    {"Row", {makePanel, true, Arrangement::Kind::row}},
    {"Column", {makePanel, true, Arrangement::Kind::column}},
    {"Grid", {makePanel, true, Arrangement::Kind::grid}},
    {"Color", {makeColor, true}},
    {"Image", {makeImage}},
    {"Text", {makeText}},
    {"Digits", {makeDigits}},
    {"Rich", {makeRich}},
    {"Button", {makeButton}},
    {"CheckBox", {makeCheckBox}},
    {"Bar", {makeBar}},
    {"Input", {makeInput}},
    {"Scroll", {makeScroll, true, {}, true}},
    {"List", {makeList, true, {}, true}},
    {"Table", {makeTable, true, {}, true}},
    {"Page", {makePage, true, {}, true}},
};

// --- what all elements have ---

void readAxis(Element& element, Axis& axis, std::string_view low, std::string_view high, std::string_view size,
              std::string_view at) {
    axis.low = element.length(low);
    axis.high = element.length(high);
    axis.at = element.length(at);
    // The word "fit" is checked before the length is read, since toLength would reject it and
    // cause a report. Without the attribute the size stays empty.
    if (const std::string* given = element.take(size); given && *given == "fit") axis.fits = true;
    else axis.size = element.length(size);
}

Placement readPlacement(Element& element, const Kind& kind) {
    Placement rule;
    rule.fills = kind.fills;
    readAxis(element, rule.x, "left", "right", "width", "x");
    readAxis(element, rule.y, "bottom", "top", "height", "y");
    rule.y.most = element.length("most");
    rule.grow = element.number("grow");
    rule.shrinks = element.yes("shrinks");
    // Only whether an anchor was given matters here; readCommon reads its value.
    rule.anchored = element.take("anchor") != nullptr;
    // The scrolling kinds are left out because their make functions deal with the content.
    // Otherwise the arrangement of a Scroll would be applied a second time, to the area itself.
    if (!kind.scrolls) rule.children = readArrangement(element, kind.children);
    return rule;
}

// Runs after the kind's make function, since opacity, anchor and clips default to what the node
// already has. touchable is set only when given, so the node otherwise keeps its own setting.
void readCommon(Element& element, Node& node) {
    node.setName(element.word("name"));
    node.setTag(static_cast<int>(element.number("tag")));
    // A template is hidden unless visible says otherwise, and put tells templates from content by
    // this.
    node.setVisible(element.yes("visible", !element.yes("template")));
    node.setOpacity(element.number("opacity", node.opacity()));
    const auto scale = element.numbers("scale", {1, 1}),
               anchor = element.numbers("anchor", {node.anchor().x, node.anchor().y});
    node.setScale(scale[0], scale[1]);
    node.setAnchor({anchor[0], anchor[1]});
    node.setRotation(element.number("rotation"));
    node.setDepth(static_cast<int>(element.number("depth")));
    if (element.has("touchable")) node.setTouchable(element.yes("touchable"));
    node.setSwallows(element.yes("swallows", true));
    node.setClips(element.yes("clips", node.clips()));
}

// Puts a child where children of this kind of node belong. Hidden ones are templates and stay beside the content.
void put(std::shared_ptr<Node> child, Node& parent) {
    // Visibility counts as it is at this moment, so it has to be settled before the call.
    const bool content = child->visible();
    if (auto* list = dynamic_cast<ListView*>(&parent); list && content) return void(list->append(std::move(child)));
    if (auto* pages = dynamic_cast<PageView*>(&parent); pages && content) return void(pages->addPage(std::move(child)));
    // Whatever stands in a table serves as a template: once hidden, it fails the visibility test
    // below and goes to the table itself, not to its inner node.
    if (dynamic_cast<TableView*>(&parent)) child->setVisible(false);
    auto* area = dynamic_cast<ScrollArea*>(&parent);
    (area && child->visible() ? *area->inner() : parent).addChild(std::move(child));
}

}  // namespace

// Own elements, by name.
class LayoutStyles {
public:
    // The element is a handle into the document's tree, so a Style is valid only while that
    // document lives.
    struct Style {
        const LayoutDocument* document;
        pugi::xml_node element;
    };

    // Keeps only the document's address, so the caller must hold the document for as long as these
    // styles are used. A later element replaces an earlier one of the same name, and an empty node
    // adds nothing.
    void add(const LayoutDocument& document, pugi::xml_node styles) {
        for (const pugi::xml_node element : styles.children())
            if (element.type() == pugi::node_element) styles_[element.name()] = {&document, element};
    }
    // Also holds on to the document, for styles that outlast a single build.
    void add(std::shared_ptr<const LayoutDocument> document) {
        add(*document, document->xml.document_element());
        documents_.push_back(std::move(document));
    }
    const Style* find(const std::string& name) const {
        const auto found = styles_.find(name);
        return found == styles_.end() ? nullptr : &found->second;
    }

private:
    std::map<std::string, Style> styles_;
    std::vector<std::shared_ptr<const LayoutDocument>> documents_;
};

// Made afresh for each layout, because own_ collects that document's definitions and open_ follows
// the ones in progress.
class LayoutReader {
public:
    std::shared_ptr<Node> load(const std::string& name, Size size) {
        // This is a reference into the store, so assigning to it also keeps the document for the
        // next load. For a missing file an empty panel is kept, so the report does not come again
        // until forgetAll.
        auto& document = kept_.documents_[name];
        if (!document) {
            const std::string file = text("views/", name, ".xml");
            const auto source = engine().files().read(file);
            if (!source) mistake(file, "there is no such layout");
            document = parse(file, source.value_or("<Panel/>"));
        }
        return build(document, size);
    }

    // The document lives until the layout is built, whatever is forgotten meanwhile.
    std::shared_ptr<Node> build(std::shared_ptr<const LayoutDocument> document, Size size) {
        const pugi::xml_node root = document->xml.document_element();
        // The document's own definitions must be in place before read, which looks names up as it
        // goes.
        own_.add(*document, root.child("Styles"));
        auto node = root ? read(*document, root, nullptr) : std::make_shared<Node>();
        // The root is shown even if it is marked as a template. It takes the caller's size, and
        // its children are placed once that is set.
        node->setVisible(true);
        node->setSize(size);
        placeChildren(*node);
        return node;
    }

private:
    // The style files are read at the first name that the document does not define itself, then
    // kept for later readers.
    const LayoutStyles& shared() {
        if (!kept_.styles_) {
            auto styles = std::make_shared<LayoutStyles>();
            for (const std::string& file : engine().files().list("views/styles", ".xml"))
                styles->add(parse(file, engine().files().read(file).value_or("")));
            kept_.styles_ = std::move(styles);
        }
        return *kept_.styles_;
    }

    // A document's own definition hides a shared one of the same name.
    const LayoutStyles::Style* style(const std::string& name) {
        const LayoutStyles::Style* own = own_.find(name);
        return own ? own : shared().find(name);
    }

    // Those that refer to others come after them.
    static void addAttributes(Element& element, const LayoutDocument& document, pugi::xml_node from,
                              const Scope* scope) {
        // The first pass takes plain values, the second those with a brace. For a definition the
        // scope is the element itself, so text="{title}" finds title="Shop" from the same
        // definition, whichever is written first.
        for (const bool refers : {false, true})
            for (const pugi::xml_attribute attribute : from.attributes()) {
                const std::string_view name = attribute.name(), value = attribute.value();
                if (name == "repeat" || name == "is" || (value.find('{') != value.npos) != refers) continue;
                const auto filledIn = filled(value, scope);
                // A value that names an absent attribute drops out, so a definition further along
                // the chain can still supply it, or the usual default applies.
                if (!filledIn) continue;
                // What is there already stays, so the use wins over its definitions. A part made
                // from margin or size also gives way when the same element states it: margin="5"
                // left="20" gives 20 on the left and 5 on the other sides.
                for (auto& [single, part] : singles(name, *filledIn))
                    if (!element.has(single) && (single == name || !from.attribute(single.c_str())))
                        element.attributes.push_back({single, part, {&document, from.offset_debug()}});
            }
    }

    // Some attributes stand for several.
    static std::vector<std::pair<std::string, std::string>> singles(std::string_view name, const std::string& value) {
        if (name == "margin") return {{"left", value}, {"right", value}, {"top", value}, {"bottom", value}};
        const std::size_t middle = value.find_first_of("x,");
        // "100%x50" becomes a width of 100% and a height of 50. Without a separator the attribute
        // goes on unsplit under its own name.
        if (name == "size" && middle != value.npos)
            return {{"width", value.substr(0, middle)}, {"height", value.substr(middle + 1)}};
        return {{std::string(name), value}};
    }

    // Builds the node for one XML element and everything below it. `scope` holds the names known
    // where the element is written, while `inside` holds the element's own attributes and is all
    // that its definitions can refer to.
    std::shared_ptr<Node> read(const LayoutDocument& document, pugi::xml_node from, const Scope* scope) {
        Element element({&document, from.offset_debug()});
        addAttributes(element, document, from, scope);
        // `inside` has no outer scope, so definitions find the counters only if they are copied
        // in. An attribute called n on the element itself takes precedence.
        if (from.attribute("repeat"))  // its own element can use {n} and {it}, too
            for (const Attribute& counted : *scope->attributes)
                if (!element.has(counted.name)) element.attributes.push_back(counted);
        const Scope inside{&element.attributes};
        std::vector<LayoutStyles::Style> styles;
        std::string name = from.name();
        // Follows "is" from definition to definition until a built-in kind. If Shout is a Title
        // and Title is a Text, this collects Shout, then Title, and ends at Text. The limit of 10
        // stops definitions that refer to each other in a circle. A chain that reaches no kind is
        // reported and built as a Panel.
        for (; !kinds.contains(name) && styles.size() < 10; name = styles.back().element.attribute("is").value()) {
            const LayoutStyles::Style* found = style(name);
            if (!found) break;
            styles.push_back(*found);
            addAttributes(element, *found->document, found->element, &inside);
        }

        const auto kind = kinds.find(name);
        const bool known = kind != kinds.end();
        if (!known) report(element.spot, "unknown element ", name);
        const auto node = make(element, known ? kind->second : kinds.at("Panel"));
        // Goes from the most basic definition to the one the element names, so inherited children
        // come before added ones. Those written at the use follow last.
        for (const auto& [in, definition] : std::views::reverse(styles)) {
            // open_ holds the definitions being read further up, and entering one again would
            // recurse without end. A Card written inside a Card at the use is fine, because the
            // outer definition is closed by then.
            if (std::ranges::count(open_, definition)) {
                report(element.spot, from.name(), " contains itself");
                continue;
            }
            open_.push_back(definition);
            readChildren(*node, *in, definition, &inside);
            open_.pop_back();
        }
        // These children were written at the use, so their references look in the surrounding
        // scope and not in this element.
        readChildren(*node, document, from, scope);
        // Has to come after the children, whose references mark attributes too. Nothing is
        // reported for an unknown element, as there is no telling which attributes belong to it.
        for (const Attribute& attribute : element.attributes)
            if (!attribute.used && known)
                report(attribute.spot, "unknown attribute ", attribute.name, " of ", from.name());
        if (node->size() != Size{}) placeChildren(*node);
        return node;
    }

    static std::shared_ptr<Node> make(Element& element, const Kind& kind) {
        auto node = kind.make(element);
        auto rule = std::make_shared<Placement>(readPlacement(element, kind));
        readCommon(element, *node);
        node->setPlacement(std::move(rule));
        return node;
    }

    void readChildren(Node& parent, const LayoutDocument& document, pugi::xml_node from, const Scope* scope) {
        for (const pugi::xml_node child : from.children()) {
            // Text and comments between elements are passed over, and so is Styles, which holds
            // definitions and no content.
            if (child.type() != pugi::node_element || std::string_view(child.name()) == "Styles") continue;
            const pugi::xml_attribute repeat = child.attribute("repeat");
            if (!repeat) put(read(document, child, scope), parent);
            for (auto& turn : repeat ? turns(repeat.value()) : Turns()) {
                // Each turn is a scope on top of the current one, so {n} changes from copy to copy
                // while outer names stay within reach.
                const Scope counted{&turn, scope};
                put(read(document, child, &counted), parent);
            }
        }
    }

    using Turns = std::vector<std::vector<Attribute>>;

    // What {n} and {it} stand for. "4": 1 to 4; "0-28"; or a list of words.
    static Turns turns(std::string_view repeat) {
        Turns all;
        const auto add = [&](std::size_t n, std::string it) {
            // Marked as used from the start, since a repeat need not mention its counters and they
            // would otherwise be reported as unknown.
            all.push_back({{"n", std::to_string(n), {}, true}, {"it", std::move(it), {}, true}});
        };
        std::string_view numbers = repeat;
        // "0-28" makes 29 turns, with n and it running from 0 to 28. In "2,3" neither the end nor
        // a minus follows the first number, so it is read as words: n is 1 and 2, while it is 2
        // and 3.
        if (const std::optional<float> first = takeNumber(numbers)) {
            const std::optional<float> last = numbers.starts_with('-') ? toNumber(numbers.substr(1)) : std::nullopt;
            if (last || numbers.empty())
                for (float n = last ? *first : 1; n <= last.value_or(*first); ++n)
                    add(static_cast<std::size_t>(n), toText(n));
            if (!all.empty()) return all;
        }
        for (const auto word : std::views::split(repeat, ','))
            add(all.size() + 1, std::string(std::string_view(word.begin(), word.end())));
        return all;
    }

    Layouts& kept_ = engine().layouts();
    LayoutStyles own_;
    std::vector<pugi::xml_node> open_;  // the own elements whose children are being read
};

std::shared_ptr<Node> loadLayout(const std::string& name, Size size) { return LayoutReader().load(name, size); }

// Parses the text on each call and keeps nothing in Layouts; the name serves for messages.
std::shared_ptr<Node> buildLayout(std::string_view xml, std::string_view name, Size size) {
    return LayoutReader().build(parse(std::string(name), std::string(xml)), size);
}

// The copy is made visible before put, which would otherwise treat the copy of a hidden template
// as a template again. The returned pointer does not own the copy.
Node* addCopy(const Node& of, Node& to) {
    const auto copy = of.clone();
    copy->setVisible(true);
    put(copy, to);
    // put can hang the copy under another node, such as the inner one of a scroll area. The
    // rearranging is for a copy that became a direct child.
    if (copy->parent() == &to) rearrangeAround(*copy);
    return copy.get();
}

// Adds the copy as a direct child whatever kind of node `to` is, without going through put.
Node* addCopy(const Node& of, Node& to, Point at) {
    const auto copy = of.clone();
    // The copy gets a rule of its own, so setting staysPut leaves the original's rule as it was. A
    // node without a rule starts from the defaults.
    auto rule = std::make_shared<Placement>(of.placement() ? *of.placement() : Placement());
    rule->staysPut = true;
    copy->setPlacement(std::move(rule));
    copy->setVisible(true);
    copy->setPosition(at);
    placeIn(*copy, {0, 0, to.size().width, to.size().height});
    to.addChild(copy);
    return copy.get();
}

// Also drops the empty panels kept for missing files, so the next load looks for each file again.
// The shared styles are read anew when a name next needs them.
void Layouts::forgetAll() {
    documents_.clear();
    styles_ = nullptr;
}
