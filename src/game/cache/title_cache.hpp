#pragma once
// The titles that the player owns, and who wears them.
#include "game/base/cache.hpp"
#include "message/title.hpp"

struct TitlesChanged {};

class TitleCache : public BaseCache {
public:
    void init() override { titles_.clear(); }

    const std::map<std::int32_t, Title>& getTitles() const { return titles_; }
    const Title* getTitle(std::int32_t id) const;
    static bool isOver(const Title& title);  // it lasts for a while only
    void setTitles(const std::vector<Title>& titles);
    void add(const Title& title);
    void remove(std::int32_t id);
    void wear(std::int32_t id, std::int32_t fightSeq);  // a place of the line-up; 0: nobody

private:
    std::map<std::int32_t, Title> titles_;
};

namespace cache {
TitleCache& Title();
}
