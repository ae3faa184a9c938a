/*
 * Keeps the titles in a map by id, so one that comes again replaces its older entry. Setting and
 * adding are announced; removing or wearing a title that is not owned does nothing and stays
 * silent.
 */
#include "game/cache/title_cache.hpp"

#include "game/cache/player_cache.hpp"
#include "game/conf/title_conf.hpp"

FEATURE(cache, Title, TitleCache)

const Title* TitleCache::getTitle(std::int32_t id) const {
    const auto found = titles_.find(id);
    return found == titles_.end() ? nullptr : &found->second;
}

bool TitleCache::isOver(const Title& title) {
    const TitleRow* row = conf::Title().getDataById(title.titleId);
    // A title without a row or a time gets 0 and never ends. One got at 1000 that lasts 60 is over
    // from 1060 on, that second included.
    const std::int64_t lasts = row ? row->time.value_or(0) : 0;
    return lasts > 0 && title.gotTime + lasts <= cache::Player().getSeverTime();
}

void TitleCache::setTitles(const std::vector<Title>& titles) {
    titles_.clear();
    for (const Title& title : titles) titles_[title.titleId] = title;
    announce(TitlesChanged{});
}

void TitleCache::add(const Title& title) {
    titles_[title.titleId] = title;
    announce(TitlesChanged{});
}

void TitleCache::remove(std::int32_t id) {
    if (titles_.erase(id) > 0) announce(TitlesChanged{});
}

void TitleCache::wear(std::int32_t id, std::int32_t fightSeq) {
    const auto worn = titles_.find(id);
    if (worn == titles_.end()) return;
    worn->second.fightSeq = fightSeq;
    announce(TitlesChanged{});
}
