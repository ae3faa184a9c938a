#pragma once
// The player's partners as screens list them, and what they are worth together.
#include "game/cache/partners_cache.hpp"

struct PartnerCard : Partner {
    std::shared_ptr<const PackItem> card;  // as it stands in the line-up; none: it doesn't
    std::int64_t pos() const;              // its place there
    PropertyMap propertys() const { return card ? card->propertys : PropertyMap(); }
};
std::vector<PartnerCard> partnerCards();  // the line-up first, then those who have come, the best first

std::int64_t G_team_111();  // the initiative that all of them give
bool G_IsQmRedPoint();      // somebody could come closer, and a round is paid for
