/*
 * Answers questions about a guild's levels, chapters, tasks and research from its tables and
 * constants. Most lookups turn a missing row into 0, null or an empty value, so callers need not
 * tell a gap from a plain zero unless it matters to them. The lists of chests and research prizes
 * are built from loosely typed values by the constructors of small local structs and kept by the
 * engine's files, as the tables are. References and pointers handed out lead into that kept data
 * and are not the caller's to free.
 */
#include "message/rules/guild.hpp"

#include "message/rules/constants.hpp"
#include "platform/calendar.hpp"
#include "platform/engine.hpp"

const GuildTables& guildTables() { return engine().files().kept<GuildTables>(); }

std::int64_t guildExpNeeded(std::int32_t level) {
    const GuildLevelRow* row = guildTables().levels.find(level);
    return row ? row->exp : 0;
}

std::int32_t membersAllowed(std::int32_t level) {
    const GuildLevelRow* row = guildTables().levels.find(level);
    return row ? row->limit_count : 0;
}

bool inSameWatch(std::int64_t one, std::int64_t other) {
    constexpr std::int64_t watch = 8 * anHour;
    // A day has three watches. Both checks are needed: the same hour on two days falls into
    // watches of the same number, while 07:59 and 08:00 on one day do not.
    return sameDay(one, other) && secondOfDay(one) / watch == secondOfDay(other) / watch;
}

std::string guildProgress(std::int32_t stage) {
    constexpr std::int32_t percentOfAStage = 25;
    const GuildChapterRow* chapter = guildTables().chapters.find(chapterOfStage(stage));
    // The last digit of a stage counts from 1, and the stage itself is not yet done: a 3 there
    // shows 50%. Past the chapters in the table all is done.
    return chapter ? text(chapter->title, (stage % 10 - 1) * percentOfAStage, "%") : "100%";
}

std::int32_t getMaxChapterIdx() {
    std::int32_t last = 1;
    for (const GuildChapterRow& chapter : guildTables().chapters) last = std::max(last, chapterNumber(chapter.id));
    return last;
}

bool isOpenChapter(std::int32_t chapter) {
    const GuildChapterRow* row = guildTables().chapters.find(chapter);
    // The chapter with the highest number never counts as open, even when it is not forbidden.
    return row && !row->forbiden && chapterNumber(chapter) < getMaxChapterIdx();
}

const std::vector<Property>& strengthening(std::int32_t chapter, std::int32_t days) {
    static const std::vector<Property> none;
    const GuildChapterRow* row = guildTables().chapters.find(chapter);
    // Day 1 takes the first entry, and days beyond the list stay at its last. Zero or fewer days
    // give the empty list, which is static because a reference to it is returned.
    const std::int32_t step = row ? std::min(days, static_cast<std::int32_t>(row->strong_buff.size())) : 0;
    return step > 0 ? row->strong_buff[static_cast<std::size_t>(step) - 1] : none;
}

const GuildStageRow* getGuildFb(std::int32_t stage, bool inReview) {
    return (inReview ? guildTables().reviewStages : guildTables().stages).find(stage);
}

const std::vector<WelfareChest>& welfareChests() {
    struct Chests {
        std::vector<WelfareChest> all;
        Chests() {
            for (const Value& needed : constant("guild_red_bag_bouns_send_num").list()) {
                WelfareChest chest{static_cast<std::int32_t>(needed.integer())};
                // The awards are matched to the numbers by place. The size of the list is the
                // place of this chest only until it is pushed.
                for (const Value& award : constant("guild_red_bag_bouns_awards")[all.size()].list())
                    chest.awards.push_back(fromValue<ItemEntry>(award));
                all.push_back(std::move(chest));
            }
        }
    };
    return engine().files().kept<Chests>().all;
}

std::int32_t getTaskVar(guild_setting::Task id) {
    const GuildSettingRow* row = guildTables().taskSettings.find(id);
    return row ? static_cast<std::int32_t>(row->value.integer()) : 0;
}

const Value& getTechVar(guild_setting::Research id) {
    static const Value none;
    const GuildSettingRow* row = guildTables().research.find(id);
    return row ? row->value : none;
}

const std::vector<ResearchPrize>& getAllTechList() {
    struct Prizes {
        std::vector<ResearchPrize> all;
        Prizes() {
            for (const Value& prize : getTechVar(guild_setting::prizes).list())
                all.push_back(fromValue<ResearchPrize>(prize));
        }
    };
    return engine().files().kept<Prizes>().all;
}

const ResearchPrize* getTechList(std::int32_t index) {
    const auto& all = getAllTechList();
    // Goes by the prize's own index, which need not be its place in the list.
    const auto found = std::ranges::find(all, index, &ResearchPrize::index);
    return found == all.end() ? nullptr : &*found;
}

// Beyond the last one it stays the same.
std::int64_t researchPrice(std::int64_t uncovered) {
    const Value& costs = getTechVar(guild_setting::prices);
    const std::int64_t free = getTechVar(guild_setting::freeCups).integer();
    // An empty list must be caught here, since its size less one would wrap around below. With 2
    // free and prices 10 and 20, the third costs 10 and the fourth and later ones 20.
    if (uncovered < free || costs.size() == 0) return 0;
    return costs[std::min(static_cast<std::size_t>(uncovered - free), costs.size() - 1)].integer();
}

const MeritDayRow* getLimitAcieve(std::int32_t playerLevel) {
    for (const MeritDayRow& band : guildTables().meritDays)
        if (playerLevel >= band.lvl.at(0) && playerLevel <= band.lvl.at(1)) return &band;
    return nullptr;
}
