// Draws moments of effects side by side, to look at: effect_sheet OUT.png [WIDTHxHEIGHT] 404007 404086/4 ...
#include <cstdio>
#include <cstdlib>
#include <iostream>

#include "platform/armature.hpp"
#include "platform/armature_data.hpp"
#include "platform/engine.hpp"
#include "platform/renderer.hpp"

namespace {

constexpr int moments = 8;
// The size of one picture. An argument such as 300x400 changes it for the whole sheet, wherever it
// stands among the effects.
Size cell{240, 300};

// The ground behind each moment: a fill that leaves a gap of 2 on each side, and a card in the
// middle if there is one.
class Backdrop : public Node {
public:
    void draw(Renderer& renderer) const override {
        renderer.fill({2, 2, cell.width - 4, cell.height - 4}, {58, 42, 52});
        if (const auto card = engine().pictures().get("theme:card?size=90&quality=3&figure=orc-head"))
            renderer.picture(*card, {(cell.width - card->size.width) / 2, (cell.height - card->size.height) / 2,
                                     card->size.width, card->size.height});
    }
};

}  // namespace

int main(int count, char** arguments) {
    std::vector<std::pair<std::string, std::size_t>> rows;
    Engine sizes;
    Armatures armatures;
    for (int i = 2; i < count; ++i) {
        // A bare number such as 404007 fills only the width and gives 1, so it goes on as an
        // effect.
        if (Size size; std::sscanf(arguments[i], "%fx%f", &size.width, &size.height) == 2) {
            cell = size;
            continue;
        }
        const std::string wish = arguments[i], name = wish.substr(0, wish.find('/'));
        const std::size_t animations = armatures.create(name)->animations();
        // Without a slash, all animations get a row; "404086/4" takes only index 4. The name is
        // compared first because without a slash there is no text after it to read.
        for (std::size_t k = 0; k < animations; ++k)
            if (name == wish || k == std::strtoul(wish.c_str() + name.size() + 1, nullptr, 10))
                rows.emplace_back(name, k);
    }
    if (rows.empty()) return std::cerr << "usage: effect_sheet OUT.png EFFECT[/ANIMATION]...\n", 1;

    EngineOptions options;
    options.screen = {cell.width * moments, cell.height * static_cast<float>(rows.size())};
    Engine stage(options);
    const auto scene = std::make_shared<Node>();
    stage.replaceScene(scene);
    stage.step(0);
    constexpr double longest = 12;
    for (std::size_t row = 0; row < rows.size(); ++row)
        for (int i = 0; i < moments; ++i) {
            auto* box = scene->add<Backdrop>();
            box->setSize(cell);
            // y grows upwards, so the first row gets the highest place: of three rows 300 high, it
            // stands at 600.
            box->setPosition(
                {cell.width * static_cast<float>(i), cell.height * static_cast<float>(rows.size() - 1 - row)});
            const auto figure = armatures.create(rows[row].first);
            figure->setPosition({cell.width / 2, cell.height / 2});
            const double seconds = figure->seconds(rows[row].second);
            // The starts are staggered so that one capture shows all moments. For an effect of 4
            // seconds, the first figure starts at 11.75 and has played 0.25 at the end, the last
            // starts at 8.25 and has played 3.75. The longest effect must fit into these 12
            // seconds.
            scene->after(longest - seconds * (i + 0.5) / moments, [=, index = rows[row].second] {
                box->addChild(figure);
                figure->playAsMade(index);
            });
        }
    // Carries the clock over all the starts to the moment that is captured.
    stage.step(longest);
    return writePng(stage.capture(), arguments[1]) ? 0 : 1;
}
