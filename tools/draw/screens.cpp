// Screens, as a player sees them who has just come to town, or who has lived there for a long time.
#include "game/screens/guide.hpp"
#include "platform/widgets.hpp"
#include "tools/draw/draw.hpp"
#include "tools/draw/reading.hpp"
#include "tools/draw/sheet.hpp"
#include "tools/draw/visit.hpp"

namespace {

// A Visit that opens screens by name and takes from them a picture, a caption or a list of faults.
// After look the screen is still open unless it closed by itself, and caption and tellFaults work
// on whatever stands there then.
class Viewer : public Visit {
public:
    explicit Viewer(const Order& order) : Visit(order.seasoned, order.size) {}

    // What `see` gives when all has come that belongs to it.
    template <class See>
    auto look(const ViewName& screen, See see) {
        openExample(screen);
        play(0.5);
        if (!mgr::ViewMgr().isOpen(screen)) fail(screen.constant, " does not stay open: does it need an example?");
        if (screen != view::DIALOG_VIEW) mgr::ViewMgr().closeOpen({view::DIALOG_VIEW});  // a story that it began
        // see runs twice for a screen that stays: once here, and again when it has settled. The
        // first result counts only if the screen has closed in the meantime.
        auto early = see();  // some are shows that end by themselves
        play(1.5);
        checkErrors(screen.constant);
        return mgr::ViewMgr().isOpen(screen) ? see() : early;
    }
    Bitmap look(const ViewName& screen) {
        return look(screen, [] { return engine().capture(); });
    }
    // The picture's name, for a sheet.
    Bitmap caption(std::string_view words) {
        constexpr float height = 48;
        auto* strip = engine().scene()->add<ColorLayer>(Color{20, 14, 30}, 255.0F);
        // Puts the strip above the rest of the scene, whatever the screen has opened.
        strip->setDepth(2'000'000);
        strip->setSize({engine().screen().width, height});
        strip->add<Label>(std::string(words), TextStyle{.size = 30})->setPosition({engine().screen().width / 2, 24});
        const Bitmap all = engine().capture();
        strip->remove();
        Bitmap cut(all.width, static_cast<int>(height));
        // Rows are stored from the top, so the strip at the bottom is the end of the pixels: for a
        // width of 640, the last 640 * 48 = 30720.
        std::copy(all.pixels.end() - static_cast<std::ptrdiff_t>(cut.pixels.size()), all.pixels.end(),
                  cut.pixels.begin());
        return cut;
    }
    // Whatever the player cannot see whole, or cannot read.
    void tellFaults(const ViewName& screen) {
        tellWhatLeaves({0, 0, engine().screen().width, engine().screen().height}, *engine().scene());
        for (const std::string& fault : hardToRead(screen)) std::puts(fault.c_str());
    }

private:
    // Prints a node when more than 1 of its width or height lies outside: 100 wide at x = -2 shows
    // 98 and is told, at x = -1 it is not. Children of a clipping node are passed over, since that
    // node cuts them to its own box.
    static void tellWhatLeaves(const Rect& screen, const Node& node) {
        if (!node.visible()) return;
        const Rect box = node.worldBox(), seen = box.common(screen);
        if (box.width > seen.width + 1 || box.height > seen.height + 1) {
            const auto* label = dynamic_cast<const Label*>(&node);
            std::printf("%s leaves the screen: %.0f,%.0f %.0fx%.0f\n", (label ? label->text() : node.name()).c_str(),
                        box.x, box.y, box.width, box.height);
        }
        for (const auto& child : node.children())
            if (!node.clips()) tellWhatLeaves(screen, *child);
    }
};

// Both must have the same width, because the rows are simply laid end to end; the lower picture
// goes on where copying the upper one stopped.
Bitmap above(const Bitmap& upper, const Bitmap& lower) {
    Bitmap both(upper.width, upper.height + lower.height);
    std::ranges::copy(lower.pixels, std::ranges::copy(upper.pixels, both.pixels.begin()).out);
    return both;
}

// Also the unit in which the work is split into parts, so that no sheet is shared between two
// parts.
constexpr int onASheet = 10;

// All that this player can see, or a part of it. Returns what went wrong, a line each.
std::string visitAll(const Order& order, const std::function<void(Viewer&, const ViewName&, int place)>& show) {
    // One visitor goes from screen to screen as long as each lets it return home. A screen that
    // fails is noted and the round goes on, so a single run tells all such faults.
    int part = 1, parts = 1, place = 0;
    if (order.what.size() > 1 && std::sscanf(order.what[1].c_str(), "%d/%d", &part, &parts) != 2) fail("which part?");
    std::string faults;
    std::optional<Viewer> visit;
    for (const ViewName& screen : allViewNames()) {
        if (!visit) visit.emplace(order);
        if (!mgr::ViewMgr().isBuilt(screen) || mgr::Guide().opensAtLevel(screen) > 0) continue;
        if (!order.seasoned && Example::viewerOf(screen) == Example::seasoned) continue;
        // Only screens that passed the tests above are numbered. With "2/3", places 10 to 19 give
        // 1 % 3 = 1 and are taken, then 40 to 49. The show gets the number after this one, counted
        // from 1.
        if (place++ / onASheet % parts != part - 1) continue;
        bool fine = false;
        try {
            show(*visit, screen, place);
            if (!leadsAway(screen)) visit->goHome(screen);
            fine = true;
        } catch (const std::exception& fault) { faults += text("\n", fault.what()); }
        // After a failure, or where a screen leads out of the town, the next screen gets a new
        // client, as the state of this one is unknown.
        if (!fine || leadsAway(screen)) visit.reset();
    }
    return faults;
}

}  // namespace

Bitmap pictureScreen(const Order& order) {
    Viewer visit(order);
    const ViewName& screen = *findView(order.what.front());
    // The picture comes first, because the search for faults hides the labels for a moment.
    const Bitmap seen = visit.look(screen);
    visit.tellFaults(screen);
    return seen;
}

void drawScreen(const Order& order) { save(pictureScreen(order), order.to); }

void drawAllScreens(const Order& order) {
    constexpr int columns = 5;
    Sheet sheet(columns);
    int number = 0;
    // Saves the sheet under the number it was filled for and leaves an empty one. The 4 is the
    // length of ".png": all.png becomes all-3.png. The first call finds no pictures and does
    // nothing.
    const auto finish = [&] {
        if (sheet.count() == 0) return;
        std::string to = order.to;
        save(std::exchange(sheet, Sheet(columns)).picture(), to.insert(to.size() - 4, text("-", number)));
    };
    const std::string faults = visitAll(order, [&](Viewer& visit, const ViewName& screen, int place) {
        // Places 1 to 10 belong to sheet 1, 11 to 20 to sheet 2. The number comes from the place
        // in the whole list, so parts drawn in separate runs write different files.
        const int next = (place + onASheet - 1) / onASheet;
        if (next != number) finish();
        number = next;
        const Bitmap seen = visit.look(screen);
        sheet.add(halved(above(seen, visit.caption(screen.constant))));
    });
    // The last sheet is saved before any fault is told, so what could be drawn is kept.
    finish();
    if (!faults.empty()) fail("these cannot be drawn:", faults);
}

void readAllScreens(const Order& order) {
    std::string unread;
    const std::string faults = visitAll(order, [&](Viewer& visit, const ViewName& screen, int) {
        // The texts are judged in place of a capture, so a screen that ends by itself is judged by
        // its early look.
        const auto found = visit.look(screen, [&] { return hardToRead(screen); });
        for (const std::string& fault : found) unread += text("\n", screen.constant, ": ", fault);
    });
    if (!faults.empty() || !unread.empty()) fail("these cannot be read:", faults, unread);
}
