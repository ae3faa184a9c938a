// How long the frames of a whole battle take with the software renderer, from the loading overlay to the last blow: six
// against six, and every skill there is.
#include <SDL.h>

#include <cstdio>

#include "clock.hpp"
#include "game/cache/fight_cache.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/app.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "game/manager/scene_mgr.hpp"
#include "platform/renderer.hpp"
#include "platform/spare_time.hpp"

namespace {

// Holds the report under the name fightReport, which is how play() hands it to the fight cache.
struct Reply {
    FightReport fightReport;
};

// Reads no more than the id of a row, so the same type serves for both the card and the
// skill_config table.
struct Named {
    std::int32_t id{};
    FIELDS(Named, id);
};

// One bout for each skill that has an attack_effect; the sides take turns at striking.
FightReport everySkill() {
    FightReport report{.start = 3};
    const Table<Named> cards("card");
    // The iterator runs on from the first side to the second, so the fighters are the first twelve
    // rows of the table, which must have that many.
    auto card = cards.begin();
    for (const std::int32_t side : {1, 2})
        for (std::int32_t cell = 1; cell <= 6; ++cell, ++card)
            (side == 1 ? report.selfArmy : report.targetArmy)
                .push_back(
                    {.index = side * 10 + cell, .mid = (*card).id, .maxHp = 1'000'000, .maxMp = 6, .spriteEffect = 1});
    std::int32_t turn = 0;
    for (const Named& skill : Table<Named>("skill_config")) {
        const SkillRow& row = *conf::Skill().getInfoById(skill.id);
        if (!row.attack_effect) continue;
        // Turn 0 is fighter 11 against side 2, turn 1 fighter 21 against side 1, turn 2 fighter
        // 12. Turn 11 is fighter 26, and turn 12 begins bout 2 with fighter 11 again.
        const std::int32_t side = turn % 2 + 1, other = 3 - side;
        BoutRecord bout{.bout = turn / 12 + 1, .atk = side * 10 + turn / 2 % 6 + 1, .skillId = skill.id};
        // The cells wrap after six, so a skill with more targets than that names the same fighters
        // twice.
        for (std::int32_t i = 0; i < row.skill_num; ++i)
            bout.targets.push_back({.tar = other * 10 + i % 6 + 1, .hurts = {{i % 3 ? 401 : 406, 12345}}});
        report.bouts.push_back(std::move(bout));
        ++turn;
    }
    return report;
}

std::vector<double> play() {
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 640, 960, 32, SDL_PIXELFORMAT_RGB888);
    SDL_Renderer* target = SDL_CreateSoftwareRenderer(surface);
    std::vector<double> frames;
    {
        SpareTime::isMeasured = true;
        Engine engine;
        App app;
        Renderer renderer(target, Engine::design, Renderer::Use::frames, surface);
        const auto frame = [&] {
            engine.step();
            renderer.drawScene(*engine.scene());
            SDL_RenderFlush(target);
        };
        mgr::SceneMgr().LoadingScene(scene::MAIN);
        // These frames are not timed: the main scene comes first, and the battle starts from
        // there.
        for (int i = 0; i < 30; ++i) frame();
        cache::Fight().setData(Reply{everySkill()}, fight_vs_type::tower);
        // Loading counts as the first entry of the list.
        frames.push_back(milliseconds([&] { mgr::BoneLoad().loadCache(*cache::Fight().getFightReport()); }));
        // The battle is known by its time scale: it has begun once that is no longer 1, and is
        // over when it is 1 again.
        while (mgr::SceneMgr().checkCurScene() != scene::FIGHT || engine.timeScale() == 1)
            frames.push_back(milliseconds(frame));
        while (engine.timeScale() != 1) frames.push_back(milliseconds(frame));
    }
    // The engine, the app and the renderer went with the block above, before the target that they
    // drew on.
    SDL_DestroyRenderer(target);
    SDL_FreeSurface(surface);
    return frames;
}

}  // namespace

// Each time the same battle, so the shortest of its times is that of a frame.
int main() {
    std::vector<double> frames = play();
    for (int again = 0; again < 4; ++again) {
        const std::vector<double> others = play();
        // Compares frame by frame, as far as both lists reach; frames past the shorter one keep
        // the time they had.
        for (std::size_t i = 0; i < std::min(frames.size(), others.size()); ++i)
            frames[i] = std::min(frames[i], others[i]);
    }
    std::ranges::sort(frames);
    // A share from 0 to 1 becomes an index into the sorted times: with 201 frames, 0.95 is entry
    // 190 and 1 the last.
    const auto part = [&](double share) {
        return frames[static_cast<std::size_t>(share * static_cast<double>(frames.size() - 1))];
    };
    std::printf("%zu frames, milliseconds: half below %.2f, 95%% below %.2f, 99%% below %.2f, longest %.2f\n",
                frames.size(), part(0.5), part(0.95), part(0.99), part(1));
}
