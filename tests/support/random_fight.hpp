/*
 * The constructor draws a whole fight report from a seed: first both armies, then up to twelve
 * bouts, which take slots from those armies. survivors() plays the finished report through on a
 * map from slot to fighter and leaves the report as it is. A slot is the side times ten plus the
 * cell, so 24 is cell 4 of side 2. One generator serves all draws: adding or moving one changes
 * what follows it for the same seed.
 */
#pragma once
// Battles that no server would send, and what remains of their fighters in the end.
#include <random>

#include "message/fight.hpp"
#include "message/tables.hpp"

class RandomFight {
public:
    // A skip leaves out damage beside the skills. It can be left out from the beginning.
    explicit RandomFight(unsigned seed, bool forSkip = false) : random_(seed), forSkip_(forSkip) {
        for (std::int32_t side : {1, 2})
            for (ArmyEntry& entry : army(side)) (side == 1 ? report.selfArmy : report.targetArmy).push_back(entry);
        const int bouts = pick(1, 12);
        for (int bout = 1; bout <= bouts; ++bout) {
            report.bouts.push_back(pick(1, 12) == 1 ? entrance() : turn());
            report.bouts.back().bout = bout;
        }
    }

    FightReport report;

    // A slot counts as soon as a bout brings somebody into it, even if it was also filled from the
    // start.
    bool hasNewcomer(std::int32_t slot) const {
        return std::ranges::any_of(report.bouts, [&](const BoutRecord& bout) {
            return std::ranges::any_of(bout.player, [&](const ArmyEntry& entry) { return entry.index == slot; });
        });
    }

    // The hit points of those who live, as the report says it. Who dies is gone, whatever comes after.
    // After a skip nobody is seen any more who would still have entered.
    std::map<std::int32_t, std::int64_t> survivors(bool withNewcomers = true) const {
        std::map<std::int32_t, ArmyEntry> living;
        for (const auto* side : {&report.selfArmy, &report.targetArmy}) enter(living, *side);
        for (const BoutRecord& bout : report.bouts) {
            enter(living, bout.player);
            if (bout.player.empty()) play(living, bout);
        }
        std::map<std::int32_t, std::int64_t> life;
        for (const auto& [slot, fighter] : living)
            if (withNewcomers || !hasNewcomer(slot)) life[slot] = fighter.currHp;
        return life;
    }

private:
    using Living = std::map<std::int32_t, ArmyEntry>;

    int pick(int from, int to) { return std::uniform_int_distribution(from, to)(random_); }
    template <class Row>
    std::int32_t anyId(const Table<Row>& table) {
        if (pick(1, 15) == 1) return 123456;  // there is no such row
        auto row = table.begin();
        // The table needs at least one row: with none the range would be 0 to -1, which the
        // distribution does not allow.
        for (int skip = pick(0, static_cast<int>(table.size()) - 1); skip > 0; --skip) ++row;
        return (*row).id;
    }
    std::int32_t anySlot() {
        const auto& army = pick(1, 2) == 1 ? report.selfArmy : report.targetArmy;
        if (pick(1, 5) == 1) return pick(1, 2) * 10 + pick(1, 6);  // perhaps nobody stands there
        // These are the armies as they began, so the slot may be that of somebody who has died
        // since.
        return army[static_cast<std::size_t>(pick(0, static_cast<int>(army.size()) - 1))].index;
    }

    std::vector<ArmyEntry> army(std::int32_t side) {
        std::vector<ArmyEntry> entries;
        for (std::int32_t cell = 1; cell <= 6; ++cell)
            if (pick(1, 2) == 1 || (cell == 6 && entries.empty())) entries.push_back(fighter(side * 10 + cell));
        return entries;
    }
    ArmyEntry fighter(std::int32_t slot) {
        const std::int64_t life = pick(1, pick(1, 2) == 1 ? 1000 : 10000);
        // Half is rounded up, so that a life of 1 gives 1 and not the 0 of the other cases.
        return {slot, anyId(cards_), life, pick(1, 3) == 1 ? (life + 1) / 2 : 0, pick(0, 9), pick(0, 1)};
    }

    BoutRecord entrance() {
        BoutRecord bout;
        // Cell 6 is always filled, because survivors() takes a bout without newcomers for a turn.
        for (std::int32_t cell = 1, side = pick(1, 2); cell <= 6; ++cell)
            if (pick(1, 3) == 1 || cell == 6) bout.player.push_back(fighter(side * 10 + cell));
        return bout;
    }
    BoutRecord turn() {
        BoutRecord bout;
        // A number up to 2 names a side instead of a slot; play() looks for the fighter.
        bout.atk = pick(1, 6) == 1 && !forSkip_ ? pick(1, 2) : anySlot();
        bout.skillId = anyId(skills_);
        const bool heals = pick(1, 5) == 1;
        const int targets = pick(0, 6), hits = pick(1, 4) == 1 ? pick(2, 5) : 1;
        // The slot is drawn once for each target, so its hits stay together: two targets with
        // three hits make six entries.
        for (int i = 0; i < targets; ++i)
            for (std::int32_t hit = 0, slot = anySlot(); hit < hits; ++hit) bout.targets.push_back(strike(slot, heals));
        if (pick(1, 4) == 1) bout.buffs[anyId(buffs_)] = 1;
        if (pick(1, 6) == 1) bout.buffs[100 + anySlot()] = anyId(buffs_);
        if (pick(1, 6) == 1) bout.buffs[BoutRecord::landingCell] = pick(1, 6);
        if (pick(1, 5) == 1) bout.buffHurt[anyId(buffs_)] = pick(1, 600);
        // The key carries the slot: 524 is damage to slot 24, and play() takes it apart again. The
        // three kinds below are built alike, but play() does not count them as life.
        if (pick(1, 5) == 1 && !heals && !forSkip_) bout.buffHurt[500 + anySlot()] = pick(1, 600);
        if (pick(1, 8) == 1) bout.buffHurt[600 + anySlot()] = pick(-3, 3);
        if (pick(1, 8) == 1) bout.buffHurt[700 + anySlot()] = pick(1, 6);
        if (pick(1, 8) == 1) bout.buffHurt[800 + anySlot()] = pick(1, 600);
        if (pick(1, 12) == 1) bout.guide.push_back(pick(1, 2));
        return bout;
    }
    TargetEntry strike(std::int32_t slot, bool heals) {
        static constexpr std::int32_t harm[] = {401, 403, 405, 406, 407, 408, 411, 412}, cure[] = {408, 409, 410};
        TargetEntry entry{.tar = slot};
        // A code that is drawn twice keeps only its last amount, so three draws may leave fewer
        // codes.
        for (int codes = pick(1, 4) == 1 ? 3 : 1; codes > 0; --codes)
            entry.hurts[heals ? cure[pick(0, 2)] : harm[pick(0, 7)]] = pick(1, 700);
        if (const std::int64_t lost = lossOf(entry); lost > 0 && pick(1, 8) == 1)
            entry.hurts[hurt_code::heal] = lost - pick(0, static_cast<int>(lost));  // some of it comes back at once
        if (pick(1, 6) == 1) entry.buffs[anyId(buffs_)] = 1;
        return entry;
    }

    // Positive if life is lost on balance, negative if it is gained: 300 taken and 120 given make
    // 180.
    static std::int64_t lossOf(const TargetEntry& entry) {
        std::int64_t loss = 0;
        for (const auto& [code, amount] : entry.hurts)
            loss += hurt_code::takesLife(code) ? amount : hurt_code::givesLife(code) ? -amount : 0;
        return loss;
    }
    // Who enters replaces whoever stood in that slot. Entries are copied, so the report keeps its
    // own currHp.
    static void enter(Living& living, const std::vector<ArmyEntry>& entries) {
        for (ArmyEntry entry : entries) {
            entry.currHp = entry.hp();
            living[entry.index] = entry;
        }
    }
    void play(Living& living, const BoutRecord& bout) const {
        std::int32_t actor = bout.atk;
        // For side 2 the search starts at 20 and may find slot 23 as the first one living. The
        // side is checked because a search for side 1 runs on into side 2 when its own are all
        // gone.
        if (actor <= 2)
            if (const auto first = living.lower_bound(actor * 10);
                first != living.end() && sideOf(first->first) == actor)
                actor = first->first;
        // Keys from 1001 on are buff ids, whose amounts fall on the actor before the blow. The
        // dead are buried after each, so a later healing buff cannot bring him back. An id without
        // a row counts as harm.
        for (auto hurt = bout.buffHurt.lower_bound(1001); hurt != bout.buffHurt.end(); ++hurt) {
            const bool heals = buffs_.find(hurt->first) && buffs_.find(hurt->first)->show_id == 115;
            change(living, actor, heals ? -hurt->second : hurt->second);
            bury(living);
        }
        // Here everything is added up before anybody is buried: with 100 left, a hit of 150 and a
        // cure of 80 leave 30.
        for (const TargetEntry& target : bout.targets) change(living, target.tar, lossOf(target));
        for (const auto& [key, amount] : bout.buffHurt)
            if (key / 100 == 5 && !bout.targets.empty()) change(living, key % 100, amount);
        bury(living);
    }
    // Healing stops at maxHp: 900 of 1000 with a loss of -300 becomes 1000. A slot where nobody
    // lives is passed over.
    static void change(Living& living, std::int32_t slot, std::int64_t loss) {
        const auto found = living.find(slot);
        if (found != living.end()) found->second.currHp = std::min(found->second.currHp - loss, found->second.maxHp);
    }
    static void bury(Living& living) {
        std::erase_if(living, [](const auto& fighter) { return fighter.second.currHp <= 0; });
    }

    struct Buff {
        std::int32_t id{}, show_id{};
        FIELDS(Buff, id, show_id);
    };
    struct Named {
        std::int32_t id{};
        FIELDS(Named, id);
    };
    std::minstd_rand random_;
    const bool forSkip_;
    const Table<Named> cards_{"card"}, skills_{"skill_config"};
    const Table<Buff> buffs_{"buff_affect"};
};
