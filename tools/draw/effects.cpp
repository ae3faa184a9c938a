// Moments of effects side by side.
#include <cstdlib>

#include "platform/armature.hpp"
#include "platform/armature_data.hpp"
#include "platform/console.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"
#include "tools/draw/draw.hpp"

namespace {

constexpr int moments = 8;
constexpr Size cell{240, 300};
// In seconds, the time at which all cells are captured. The last moment lies at 15/16 of an
// animation, so one of up to 12.8 seconds still gets a start that isn't negative.
constexpr double longest = 12;

class Backdrop : public Node {
public:
    // The margin of 2 on each side leaves a gap of 4 between neighbouring cells. Without the card
    // the plain ground remains.
    void draw(Renderer& renderer) const override {
        renderer.fill({2, 2, cell.width - 4, cell.height - 4}, {58, 42, 52});
        if (const auto card = engine().pictures().get("theme:card?size=90&quality=3&figure=orc-head"))
            renderer.picture(*card, {(cell.width - card->size.width) / 2, (cell.height - card->size.height) / 2,
                                     card->size.width, card->size.height});
    }
};

struct Row {
    std::string effect;
    std::size_t animation;
};

std::vector<Row> rowsOf(const Order& order, Armatures& armatures) {
    std::vector<Row> rows;
    for (std::size_t i = 1; i < order.what.size(); ++i) {
        // For 404007/2 the name is 404007 and the rest picks animation 2, counted from 0. Without
        // a slash name and asked are equal, which takes all animations and keeps the test below
        // from reading past the end of the text.
        const std::string &asked = order.what[i], name = asked.substr(0, asked.find('/'));
        const std::size_t animations = armatures.create(name)->animations();
        for (std::size_t k = 0; k < animations; ++k)
            if (name == asked || k == std::strtoul(asked.c_str() + name.size() + 1, nullptr, 10))
                rows.push_back({name, k});
    }
    return rows;
}

void stage(Node& scene, Armatures& armatures, const Row& row, int moment, Point at) {
    auto* box = scene.add<Backdrop>();
    box->setSize(cell);
    box->setPosition(at);
    const auto figure = armatures.create(row.effect);
    figure->setPosition({cell.width / 2, cell.height / 2});
    // The middle of one of eight equal parts: for an animation of 2 seconds, moment 3 is at 2 *
    // 3.5 / 8 = 0.875. It therefore starts at 11.125, and has played just that long at 12.
    const double passed = figure->seconds(row.animation) * (moment + 0.5) / moments;
    scene.after(longest - passed, [=, index = row.animation] {
        box->addChild(figure);
        figure->playAsMade(index);
    });
}

}  // namespace

void drawEffects(const Order& order) {
    // The height of the picture depends on the number of rows, so the effects are read under one
    // engine before a second is made to draw them.
    Engine reading;
    Armatures armatures;
    const std::vector<Row> rows = rowsOf(order, armatures);
    if (rows.empty()) fail("there is no such effect");

    const float count = static_cast<float>(rows.size());
    Engine drawing({.screen = {cell.width * moments, cell.height * count}});
    const auto scene = std::make_shared<Node>();
    drawing.replaceScene(scene);
    // A step of no length comes before the timers are set, so they count from 0 in the new scene.
    drawing.step(0);
    // Heights count from the bottom, so the first effect asked for gets the highest place: with
    // three rows it stands at 600 and the last at 0.
    for (std::size_t row = 0; row < rows.size(); ++row)
        for (int moment = 0; moment < moments; ++moment)
            stage(*scene, armatures, rows[row], moment,
                  {cell.width * static_cast<float>(moment), cell.height * (count - 1 - static_cast<float>(row))});
    drawing.step(longest);
    save(drawing.capture(), order.to);
}
