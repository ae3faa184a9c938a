/*
 * Walks the open scene and tells which texts of one screen are too small, cut off, covered,
 * overlapping or too faint. Page gathers the texts once, each with its box, its scale and the
 * pictures beneath it, and the checks then work on that list. The colour check also needs a
 * capture of the same scene with the labels hidden, so the engine must not step between the
 * reading and the capture: boxes and label pointers would no longer fit. The result starts with
 * the texts under the bars, then follows the order of reading.
 */
#include "tools/draw/reading.hpp"

#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/screens/main.hpp"
#include "platform/engine.hpp"
#include "platform/scrolling.hpp"
#include "platform/skin.hpp"

namespace {

struct Written {
    std::string words;
    TextStyle style;
    float scale{};
    Rect box;                  // what is seen of it
    Label* label{};            // none for what stands on a button
    std::vector<Rect> ground;  // the pictures that it stands on, the nearest last
};

class Page {
public:
    explicit Page(const ViewName& screen) : screen_(screen) { read(*engine().scene(), {}); }
    const std::vector<Written>& all() const { return written_; }

private:
    struct Around {
        bool isScreen{};
        std::vector<Rect> ground{};
        std::optional<Rect> window{};  // of what scrolls
    };

    // Around comes by value, so what a node adds to it reaches its children but not its siblings.
    // The ground of a text is therefore made of the pictures among its ancestors, and of the node
    // itself if that is one.
    void read(Node& node, Around around) {
        if (!node.visible() || node.opacity() < 1 || node.name() == "badge") return;
        const auto* area = dynamic_cast<const ScrollArea*>(&node);
        if (area && area->direction() == Direction::both) return;  // who travels over a map meets somebody everywhere
        const Rect box = around.window ? node.worldBox().common(*around.window) : node.worldBox();
        // A view inside another decides anew, so texts of a different view nested in this screen
        // are left out.
        if (const auto* view = dynamic_cast<const BaseView*>(&node)) around.isScreen = view->viewName() == screen_;
        const auto add = [&](const std::string& words, const TextStyle& style, Label* label = nullptr) {
            // The mean of both directions: stretched to 2 across and 0.5 up, the area is 1 and so
            // is the scale. A mirrored node has a negative area, hence the abs.
            const float scale = std::sqrt(std::abs(node.toWorld().area()));
            const bool isEmpty = words.find_first_not_of(" \n") == words.npos;
            if (around.isScreen && !isEmpty && scale > 0)
                written_.push_back({words, style, scale, box, label, around.ground});
        };
        if (auto* label = dynamic_cast<Label*>(&node)) add(label->text(), label->style(), label);
        if (const auto* button = dynamic_cast<const Button*>(&node)) add(button->title(), button->titleStyle());
        if (const auto* field = dynamic_cast<const TextField*>(&node)) add(field->text(), field->style());
        if (const auto* image = dynamic_cast<const Image*>(&node); image && image->picture())
            around.ground.push_back(box);
        // The box is already cut to the outer window, so nested windows narrow each other.
        // Pictures outside the window are forgotten here, and texts in it are measured only
        // against pictures inside it.
        if (node.clips()) around.window = box, around.ground.clear();
        for (const auto& child : node.children()) read(*child, around);
    }

    const ViewName& screen_;
    std::vector<Written> written_;
};

// --- its place ---

bool leavesGround(const Written& one) {
    constexpr float rim = 6;
    // The box was cut to its window, so a box lower than one line of letters means that the window
    // hides part of it.
    if (one.box.height < one.style.size * one.scale) return false;  // it scrolls out of sight
    // From the nearest picture outwards, the first one under the middle of the text counts as its
    // ground. Without one there is nothing to leave.
    const auto ground = std::ranges::find_if(one.ground.rbegin(), one.ground.rend(),
                                             [&](const Rect& box) { return box.contains(one.box.centre()); });
    if (ground == one.ground.rend()) return false;
    const Rect seen = one.box.common(*ground);
    // Boxes may stick out by up to 6 in sum: of a text 100 wide, 94 on the ground will do, 93 will
    // not.
    return seen.width < one.box.width - rim || seen.height < one.box.height - rim;
}

bool liesOn(const Written& upper, const Written& lower) {
    const Rect common = upper.box.common(lower.box);
    // Boxes that merely touch at their edges are let pass.
    if (common.width < 4 || common.height < 10) return false;
    return !std::ranges::any_of(upper.ground, [&](const Rect& ground) {  // a panel of its own covers the lower one
        return ground.contains(common.centre()) && !std::ranges::count(lower.ground, ground);
    });
}

// --- its colour ---

// As much light as eyes see in it, 0 to 1.
double lightOf(std::uint32_t red, std::uint32_t green, std::uint32_t blue) {
    // Turns a stored value into an amount of light: 128 of 255 gives about 0.22, not 0.5. The
    // weights below add up to 1, so white gives 1.
    const auto part = [](std::uint32_t value) { return std::pow(value / 255.0, 2.2); };
    return 0.2126 * part(red) + 0.7152 * part(green) + 0.0722 * part(blue);
}

double lightIn(const Bitmap& picture, const Rect& box) {
    double light = 0, count = 0;
    for (int y = static_cast<int>(box.y); y < static_cast<int>(box.y + box.height); y += 2)
        for (int x = static_cast<int>(box.x); x < static_cast<int>(box.x + box.width); x += 2, ++count) {
            // Boxes count y from the bottom, the bitmap counts rows from the top. The box must lie
            // within the picture. Every second pixel of every second row is enough for a mean.
            const std::uint32_t pixel = picture.at(x, picture.height - 1 - y);
            light += lightOf(pixel & 255, pixel >> 8 & 255, pixel >> 16 & 255);
        }
    return count > 0 ? light / count : 0;
}

// A dark rim makes bright letters stand out from any ground, but not coloured ones.
bool isPale(const Written& one, const Bitmap& ground) {
    constexpr double bright = 0.6, least = 3;
    const TextStyle& style = one.style;
    const double own = lightOf(style.color.r, style.color.g, style.color.b);
    if (own > bright && style.outline > 0) return false;
    const double behind = lightIn(ground, one.box.common({0, 0, engine().screen().width, engine().screen().height}));
    // The lighter over the darker, where 0.05 keeps black from dividing by zero. A text of 0.5 on
    // a ground of 0.2 gives 0.55 / 0.25 = 2.2 and is pale; on black it gives 11.
    return (std::max(own, behind) + 0.05) / (std::min(own, behind) + 0.05) < least;
}

// What lies behind the texts.
Bitmap groundOf(const std::vector<Written>& all) {
    std::vector<float> opacities;
    // Texts without a label get an entry too, so that both lists keep the same index when the
    // opacities are put back.
    for (const Written& one : all) opacities.push_back(one.label ? one.label->opacity() : 0);
    for (const Written& one : all)
        if (one.label) one.label->setOpacity(0);
    Bitmap ground = engine().capture();
    for (std::size_t i = 0; i < all.size(); ++i)
        if (all[i].label) all[i].label->setOpacity(opacities[i]);
    return ground;
}

// Gathers what can hide a text beneath: pictures and buttons that are fully opaque. A node that is
// hidden or partly transparent takes its whole branch out.
void collectPictures(Node& node, std::vector<Rect>& into) {
    if (!node.visible() || node.opacity() < 1) return;
    if (const auto* image = dynamic_cast<const Image*>(&node); image && image->picture())
        into.push_back(node.worldBox());
    if (dynamic_cast<const Button*>(&node)) into.push_back(node.worldBox());
    for (const auto& child : node.children()) collectPictures(*child, into);
}

}  // namespace

std::vector<std::string> hardToRead(const ViewName& screen) {
    const Page page(screen);
    std::vector<std::string> covered;
    const BaseView* own = mgr::ViewMgr().get(screen);
    if (own && (own->showtype == view_show_type::UI || own->showtype == view_show_type::TIPS))
        for (const ViewName* bar : {&view::HEAD, &view::MAIN_TOP_LAYER, &view::GUILD_BAR}) {
            // A bar cannot cover itself when it is the screen in question.
            BaseView* over = *bar == screen ? nullptr : mgr::ViewMgr().get(*bar);
            if (!over || !over->onStage()) continue;
            std::vector<Rect> boxes;
            collectPictures(*over, boxes);
            for (const Written& one : page.all())
                for (const Rect& box : boxes) {
                    const Rect common = one.box.common(box);
                    // Texts mostly scrolled out of their window don't count, nor do overlaps
                    // smaller than 12 by 8.
                    if (one.box.height < one.style.size * one.scale * 0.9F || common.width < 12 || common.height < 8)
                        continue;
                    covered.push_back(text("COVERED “", one.words, "” by ", bar->constant));
                    // One line for a text and a bar is enough, however many pictures of the bar
                    // lie over it.
                    break;
                }
        }
    const Bitmap ground = groundOf(page.all());
    std::vector<std::string> faults = covered;
    for (const Written& one : page.all()) {
        const std::string name = text("“", one.words, "”");
        const float size = one.style.size * one.scale;
        // The small allowance keeps a size that rounding brought just below the limit from being
        // told.
        if (size < leastSize - 0.01F) faults.push_back(text(name, " is only ", size, " points high"));
        if (leavesGround(one)) faults.push_back(text(name, " leaves its ground"));
        // Only texts read earlier are compared, so each pair is looked at once and the later text
        // is the upper one.
        for (const Written* other = page.all().data(); other != &one; ++other)
            if (liesOn(one, *other)) faults.push_back(text(name, " lies on “", other->words, "”"));
        // Titles of buttons and texts of fields stay visible in the capture, so their ground
        // cannot be measured.
        if (one.label && isPale(one, ground)) faults.push_back(text(name, " hardly stands out from its ground"));
    }
    return faults;
}
