/*
 * Works out a stage's experience and gold, and lists what it can drop without repeats.
 */
#include "message/rules/campaign.hpp"

#include <algorithm>

StageGain gainOf(const StageRow& stage, const StageGainRow* level) {
    const StageGainRow once;
    const StageGainRow& more = level ? *level : once;
    // Coefficients are percentages: 150 multiplies by 1.5, and one that is absent by 1.
    const auto part = [&](std::size_t at) { return at < stage.got_coef.size() ? stage.got_coef[at] / 100.0 : 1; };
    return {part(0) * stage.exp * more.fb_exp_coef, part(1) * stage.money_jb * more.fb_jb_coef};
}

std::vector<ItemId> dropsOf(const StageRow& stage, const std::function<std::int32_t(ItemId)>& quality) {
    std::vector<ItemId> ids;
    for (const auto* list : {&stage.box, &stage.awards, &stage.auto_gift})
        for (const StageAward& award : *list)
            if (!std::ranges::count(ids, award.id)) ids.push_back(award.id);
    // Quality is negated so that the highest comes first; equal ones go by ascending id.
    std::ranges::sort(ids, {}, [&](ItemId id) { return std::pair(-quality(id), id); });
    return ids;
}
