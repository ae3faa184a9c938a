/*
 * Writes random rows for four tables and a handful of animation files into a folder, all from the
 * constructor. The rows refer to one another by id through anyEffect(), which now and then names
 * an id outside the range. One seeded generator is shared by all rows, so adding a draw changes
 * the rows after it.
 */
#pragma once
// Skills, effects and buffs that nobody would make: every way to stage a skill, with every fault that a row can have.
#include <filesystem>
#include <fstream>
#include <random>

#include "platform/console.hpp"

class OddSkills {
public:
    static constexpr int first = 407001, count = 120;  // the ids of all of them

    // Further parts of the tables in a client's writable folder.
    OddSkills(std::filesystem::path folder, unsigned seed) : folder_(std::move(folder)), random_(seed) {
        std::string effects, skills, buffs, guides;
        for (int id = first; id < first + count; ++id) {
            effects += row(id, effect());
            skills += row(id, skill());
            // Buff ids lie 100'000 higher, from 507001 to 507120, while the other three tables
            // share 407001 to 407120.
            buffs += row(100'000 + id, buff());
            guides += row(id, guide());
        }
        write("conf/effect_config/odd.json", effects);
        write("conf/skill_config/odd.json", skills);
        write("conf/buff_affect/odd.json", buffs);
        write("conf/guide_config/odd.json", guides);
        // The last entry is empty and gives an animation that runs for half a second without any
        // event.
        const char* events[] = {R"([0.2, "hurt_call"])", R"([0.1, "next_effect"])",
                                R"([0.1, "hit_action_call"], [0.4, "hit_action_end"])",
                                R"([0.1, "hurt_call"], [0.2, "back_call"], [0.3, "hurt_call"])", ""};
        for (int i = 0; i < 5; ++i)
            write(text("effect/", armature + i, ".json"),
                  text(R"("animations": [{"seconds": 0.5, "events": [)", events[i], "]}]"));
    }

private:
    static constexpr int armature = 409901;

    int pick(int from, int to) { return std::uniform_int_distribution(from, to)(random_); }
    bool once(int in) { return pick(1, in) == 1; }
    // One reference in twenty leads to 123456, which is not among the ids written here. The rest
    // may point to any row, even the one that holds them.
    int anyEffect() { return once(20) ? 123456 : pick(first, first + count - 1); }

    std::string effect() {
        static constexpr const char* places[] = {"pos_1", "pos_3", "pos_7", "pos_10", "pos_99"};
        // Files are written for armature + 0 to 4, but the draw reaches + 5, so some effects name
        // 409906, for which none is written here.
        std::string columns =
            text(R"("effect_id": )", armature + pick(0, 5), R"(, "effect_type": )", pick(0, 7), R"(, "layer": )",
                 pick(0, 5), R"(, "pos": )", pick(0, 8), R"(, "trigger_fun": )", once(2) ? 1 : anyEffect());
        // The value is an argument and so is worked out before the toss: its draws are used up
        // even when the column is left out.
        const auto maybe = [&](int in, const char* column, const auto& value) {
            if (once(in)) columns += text(", \"", column, "\": ", value);
        };
        maybe(2, "action", once(4) ? text("[", pick(1002, 1039), ", ", pick(2000, 2002), "]") : text(pick(1002, 1039)));
        maybe(3, "player_pos", text('"', places[pick(0, 4)], '"'));
        maybe(3, "is_end", 1);
        maybe(3, "black", 1);
        maybe(3, "multi", pick(1, 5));
        maybe(3, "play_index", once(2) ? 1 : 10);
        maybe(3, "move_time", once(2) ? "0" : "0.7");
        maybe(3, "effect_trigger", 2);
        maybe(3, "effect_end", R"("pos_12")");
        maybe(3, "mirror", 1);
        return columns;
    }
    std::string skill() {
        // The anger comes out as -4, -2, 0 or 2. The delay is absent in a quarter of the rows, so
        // its default is met as well.
        std::string columns = text(R"("attack_effect": )", anyEffect(), R"(, "skill_num": )", pick(0, 6),
                                   R"(, "anger": )", pick(-2, 1) * 2, R"(, "shake_type": )", pick(0, 2),
                                   R"(, "depth": )", pick(0, 1), R"(, "smitten_effect": [)", anyEffect(), ", 0]");
        if (!once(4)) columns += text(R"(, "delay": )", once(3) ? "0" : "0.3");
        return columns;
    }
    std::string buff() {
        static constexpr int signs[] = {1, 102, 103, 104, 105, 110, 115}, kinds[] = {1, 12, 14};
        return text(R"("show_id": )", signs[pick(0, 6)], R"(, "affect_type": )", kinds[pick(0, 2)], R"(, "step": )",
                    pick(0, 2), R"(, "max_bout": )", pick(0, 3), R"(, "effect_id": )", once(2) ? 0 : anyEffect());
    }
    std::string guide() {
        // The three outcomes are equally likely: a third have an effect, half of the other two
        // thirds a movie, and the rest only their id.
        if (once(3)) return text(R"("effect": )", anyEffect());
        if (once(2)) return R"("movie": "none")";
        return "";
    }

    static std::string row(int id, const std::string& columns) {
        // Each row starts with a comma so that rows can simply be joined; write() cuts the first
        // one off. Without columns the row is just , "407001": {"id": 407001}.
        return text(", \"", id, "\": {\"id\": ", id, columns.empty() ? "" : ", ", columns, "}");
    }
    void write(const std::string& name, const std::string& content) {
        // The stream does not create folders, so they must exist before it opens the file.
        std::filesystem::create_directories((folder_ / name).parent_path());
        std::ofstream(folder_ / name) << "{" << content.substr(content.starts_with(", ") ? 2 : 0) << "}";
    }

    const std::filesystem::path folder_;
    std::minstd_rand random_;
};
