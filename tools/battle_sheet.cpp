// Plays a battle and draws moments of it side by side, to look at. What is said is tapped on every two seconds.
//     battle_sheet OUT.png REPORT [FROM [STEP [COUNT [TYPE]]]]     in seconds as the player has them
// REPORT is a scripted one (res/plotfight) or a .json file. TYPE is that of the fight cache. A single moment is large.
#include <cmath>
#include <cstdio>
#include <cstdlib>

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/manager/app.hpp"
#include "game/manager/bone_load_mgr.hpp"

namespace {

constexpr int columns = 6;

struct Reply {
    FightReport fightReport;
};

FightReport load(const std::string& name) {
    if (!name.ends_with(".json")) return scriptedFight(name);
    const auto report = parseJson(readFile(name).value_or(""), name);
    if (!report) fail(name, " cannot be read");
    return fromValue<FightReport>(*report);
}

void placeHalved(Bitmap& on, const Bitmap& frame, int left, int top) {
    for (int y = 0; y < frame.height / 2; ++y)
        for (int x = 0; x < frame.width / 2; ++x) {
            std::uint32_t sum = 0;
            for (int shift = 0; shift < 32; shift += 8) {
                std::uint32_t light = 0;
                for (const int at : {0, 1, 2, 3}) light += frame.at(2 * x + at % 2, 2 * y + at / 2) >> shift & 255;
                sum |= light / 4 << shift;
            }
            on.at(left + x, top + y) = sum;
        }
}

void advance(Engine& engine, double now) {
    constexpr double reading = 2;
    const bool due = std::fmod(now, reading) < 1.0 / Engine::framesPerSecond;
    if (due) engine.tap({engine.screen().width / 2, engine.screen().height / 2});
    engine.step();
}

void draw(const char* to, const char* report, double from, double step, int count, int type) {
    Engine engine;
    App app;
    cache::Fight().curFightName = "摘星楼主";
    cache::Fight().setData(Reply{load(report)}, static_cast<fight_vs_type>(type));
    cache::Player().setPlayerName("提灯的人");
    mgr::BoneLoad().loadCache(*cache::Fight().getFightReport());
    engine.step(0);

    const int width = static_cast<int>(engine.screen().width) / 2,
              height = static_cast<int>(engine.screen().height) / 2;
    Bitmap sheet(width * std::min(count, columns), height * ((count + columns - 1) / columns));
    double now = 0;
    for (int i = 0; i < count; ++i) {
        for (; now < from + step * i; now += 1.0 / Engine::framesPerSecond) advance(engine, now);
        if (count == 1) sheet = engine.capture();
        else placeHalved(sheet, engine.capture(), width * (i % columns), height * (i / columns));
    }
    if (!writePng(sheet, to)) fail(to, " cannot be written");
}

}  // namespace

int main(int count, char** arguments) {
    if (count < 3) return std::puts("battle_sheet OUT.png REPORT [FROM [STEP [COUNT [TYPE]]]]"), EXIT_FAILURE;
    const auto number = [&](int place, double otherwise) {
        return place < count ? std::strtod(arguments[place], nullptr) : otherwise;
    };
    const bool fine = guarded("drawing", [&] {
        draw(arguments[1], arguments[2], number(3, 0), number(4, 0.2), static_cast<int>(number(5, 24)),
             static_cast<int>(number(6, 3)));
    });
    return fine ? EXIT_SUCCESS : EXIT_FAILURE;
}
