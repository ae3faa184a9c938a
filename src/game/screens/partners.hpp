#pragma once
// What the screens about partners are opened with.
#include "game/base/view_name.hpp"
#include "message/item.hpp"

VIEW_NAME(CARD_FEIEND_CHOOSE, "card.CardFriendChoose")
VIEW_NAME(CARD_FEIEND_MAP, "card.CardFriendMap")
VIEW_NAME(CARD_FEIEND_TIPS, "card.CardFriendTips")
VIEW_NAME(CARD_FRIEND_ASK, "card.CardFriendAsk")
VIEW_NAME(CARD_FRIEND_CHANGE, "card.CardFriendChange")
VIEW_NAME(CARD_FRIEND_FEEL, "card.CardFriendfeel")
VIEW_NAME(CARD_FRIEND_ONEKEY, "card.CardFriendOneKeyView")
VIEW_NAME(CARD_FRIEND_TOP, "card.CardFriendTop")

struct PartnerPage {  // CARD_FRIEND_TOP: 1 to grow closer, 2 to hand over
    int page{1};
    ItemId card{};  // 0: the first
};
struct PartnerSeen {  // CARD_FRIEND_FEEL, which announces whom it shows, and CARD_FRIEND_CHANGE
    ItemId card{};
};

struct HelperWanted {  // CRADFRIEND_LIAS
    std::int32_t slot{1};
};

// --- to grow closer ---

struct PartnerQuestion {  // CARD_FRIEND_ASK
    std::int32_t subject{};
    ItemId card{};
};
struct PartnerAnswer {  // announced by CARD_FRIEND_ASK: the place of what was picked
    std::int32_t option{};
};
struct PartnerRounds {  // CARD_FRIEND_ONEKEY, which announces each round: see `PartnerRoundAsk::Game`
    std::int32_t game{};
};
struct PartnerFeeling {  // CARD_FEIEND_TIPS
    ItemId card{};
    std::int32_t level{};
};

// --- to hand over ---

struct PartnerWanted {          // CARD_FEIEND_CHOOSE
    ItemId source{}, target{};  // who stands there already
    bool asTarget{};
};
struct PartnerChosen {  // announced by CARD_FEIEND_CHOOSE
    ItemId card{};
    bool asTarget{};
};
