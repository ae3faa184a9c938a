// Plays a battle and draws moments of it side by side. What is said is tapped on every two seconds. A single moment is
// large.
#include <cmath>
#include <cstdlib>

#include "game/cache/fight_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/manager/app.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "platform/console.hpp"
#include "tools/draw/draw.hpp"
#include "tools/draw/sheet.hpp"

namespace {

// The cache is handed a reply that carries the report as a member, and this is the smallest one.
struct Reply {
    FightReport fightReport;
};

// Anything that doesn't end in .json is the name of a scripted fight. A missing file goes to the
// parser as empty text.
FightReport load(const std::string& name) {
    if (!name.ends_with(".json")) return scriptedFight(name);
    const auto report = parseJson(readFile(name).value_or(""), name);
    if (!report) fail(name, " cannot be read");
    return fromValue<FightReport>(*report);
}

void advance(Engine& engine, double now) {
    constexpr double reading = 2;
    // The remainder is below one frame's length only at the start of each two-second span, so a
    // tap falls there and not on every frame. The first comes at 0.
    const bool due = std::fmod(now, reading) < 1.0 / Engine::framesPerSecond;
    if (due) engine.tap({engine.screen().width / 2, engine.screen().height / 2});
    engine.step();
}

}  // namespace

std::vector<Bitmap> pictureBattle(const Order& order) {
    // Optional arguments are read by place, and a missing one takes the default. The battle itself
    // is at place 1, so the numbers start at 2.
    const auto number = [&](std::size_t place, double otherwise) {
        return place < order.what.size() ? std::strtod(order.what[place].c_str(), nullptr) : otherwise;
    };
    if (order.what.size() < 2) fail("which battle?");
    const double from = number(2, 0), step = number(3, 0.2);
    const int count = static_cast<int>(number(4, 24)), type = static_cast<int>(number(5, 3));

    Engine engine({.screen = order.size});
    App app;
    cache::Fight().curFightName = "摘星楼主";
    // The report must be in the cache before loadCache below, which is given it from there.
    cache::Fight().setData(Reply{load(order.what[1])}, static_cast<fight_vs_type>(type));
    cache::Player().setPlayerName("提灯的人");
    mgr::BoneLoad().loadCache(*cache::Fight().getFightReport());
    while (!engine.scene()) engine.step();

    std::vector<Bitmap> moments;
    // The time runs on from one moment to the next and is never reset. Moment k is captured once
    // now has reached from + step * k: with 1 and 0.2, the third picture is taken at 1.4 seconds.
    for (double now = 0; std::ssize(moments) < count; moments.push_back(engine.capture()))
        for (; now < from + step * static_cast<double>(moments.size()); now += 1.0 / Engine::framesPerSecond)
            advance(engine, now);
    return moments;
}

void drawBattle(const Order& order) {
    const std::vector<Bitmap> moments = pictureBattle(order);
    if (moments.size() == 1) return save(moments.front(), order.to);
    Sheet sheet(6);
    for (const Bitmap& moment : moments) sheet.add(halved(moment));
    save(sheet.picture(), order.to);
}
