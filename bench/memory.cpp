// How much memory the game takes after long play: screen after screen, each touched here and there, and now and then a
// battle. `bench_memory [SCREENS]`; the local game server's share is in it.
#include <cstdio>
#include <fstream>
#include <random>
#include <span>

#include "game/cache/fight_cache.hpp"
#include "game/manager/bone_load_mgr.hpp"
#include "tools/draw/example.hpp"
#include "tools/draw/visit.hpp"

namespace {

// Wraps the report under the name by which fight() hands it to the cache.
struct Reply {
    FightReport fightReport;
};
// Only the id of a card is read.
struct Fighter {
    std::int32_t id{};
    FIELDS(Fighter, id);
};

// Without the program's own pages and other files, which the system takes back when it needs room.
double ownMegabytes() {
    // The file counts in pages: all, resident, and those shared with files. The sum takes a page
    // as 4,096 bytes; if nothing can be read, the answer is 0.
    std::size_t whole = 0, resident = 0, ofFiles = 0;
    std::ifstream("/proc/self/statm") >> whole >> resident >> ofFiles;
    return static_cast<double>(resident - ofFiles) * 4096 / 1e6;
}

class Visitor {
public:
    // The list must not be empty, as size() - 1 would wrap around. The answer refers into the
    // list.
    template <class List>
    const typename List::value_type& oneOf(const List& list) {
        return list[std::uniform_int_distribution<std::size_t>(0, list.size() - 1)(random_)];
    }
    void lookAt(const ViewName& screen) {
        visit_.comeBack();  // a battle may have begun late
        openExample(screen);
        play(1);
        // The taps may land on anything and lead elsewhere, so the visit comes back before it
        // leaves the screen.
        for (int touches = 0; touches < 4; ++touches) {
            engine().tap({anywhere(engine().screen().width), anywhere(engine().screen().height)});
            play(0.5);
        }
        visit_.comeBack();
        visit_.goHome(screen);
    }
    void fight() {
        FightReport report = scriptedFight("newer");
        // Other enemies each time, so that many different figures get loaded in the long run.
        for (ArmyEntry& enemy : report.targetArmy) enemy.mid = oneOf(fighters_);
        // The report has to be in the cache first, because the next line loads from there.
        cache::Fight().setData(Reply{std::move(report)}, fight_vs_type::tower);
        mgr::BoneLoad().loadCache(*cache::Fight().getFightReport());
        play(60);
        mgr::SceneMgr().LoadingScene(scene::MAIN);
        play(2);
    }

private:
    float anywhere(float length) { return std::uniform_real_distribution<float>(0, length)(random_); }
    void play(double seconds) {
        // Plays by counted frames, not by the clock, so the visit goes as fast as the machine can.
        for (int frames = static_cast<int>(seconds * Engine::framesPerSecond); frames > 0; --frames) {
            visit_.step();
            canvas_.draw(*engine().scene());
        }
    }

    // Members are made in this order: the canvas asks the engine for its screen, so it has to come
    // after the visit.
    Visit visit_{true};
    Offscreen canvas_{engine().screen(), Renderer::Use::frames};
    // Starts from the default seed, so every run makes the same choices.
    std::minstd_rand random_;
    const std::vector<std::int32_t> fighters_ = [] {
        std::vector<std::int32_t> all;
        for (const Fighter& card : Table<Fighter>("card")) all.push_back(card.id);
        return all;
    }();
};

}  // namespace

int main(int count, char** arguments) {
    const int screens = count > 1 ? std::atoi(arguments[1]) : 2000;
    Visitor visitor;
    std::vector<const ViewName*> open;
    for (const ViewName& screen : allViewNames())
        if (!leadsAway(screen) && mgr::ViewMgr().isBuilt(screen)) open.push_back(&screen);
    double most = 0;
    // Runs one visit more than asked, so that there is a line at the start and one at the end:
    // 2,000 screens give a line every 100. With fewer than twenty there is one for each.
    for (int seen = 0; seen <= screens; ++seen) {
        if (seen % std::max(1, screens / 20) == 0) {
            // Taken before the pictures are purged; the last figure of the line is what remains
            // after that.
            const double now = ownMegabytes();
            engine().pictures().purge();
            std::printf("%5d screens: %.0f MB, the most %.0f; %.0f without pictures that nobody shows\n", seen, now,
                        most, ownMegabytes());
            std::fflush(stdout);
        }
        visitor.lookAt(*visitor.oneOf(open));
        if (seen % 20 == 19) visitor.fight();
        // Noted after each visit, so the purges do not hide the peak between two lines.
        most = std::max(most, ownMegabytes());
    }
}
