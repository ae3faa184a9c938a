#pragma once
// What the screens of the line-up are opened with. HONORVIEWTIP takes the title itself.
#include "game/base/view_name.hpp"
#include "message/card_growth.hpp"
#include "message/item.hpp"
#include "message/team_side.hpp"
#include "message/title.hpp"

VIEW_NAME(BATTLE_LIST, "formation.BattleListView")
VIEW_NAME(CHANGE_FORMATION, "formation.ChangeFormationView")
VIEW_NAME(CRADFRIEND, "formation.CardFriend")
VIEW_NAME(CRADFRIEND_LIAS, "formation.CardFriendList")
VIEW_NAME(FORMATION, "formation.FormationView")
VIEW_NAME(FORMATIONTIP, "formation.FormationTipView")
VIEW_NAME(HONORVIEW, "formation.HonorView")
VIEW_NAME(HONORVIEWTIP, "formation.HonorTipView")
VIEW_NAME(OTHER_VIEW, "formation.FormationOtherView")
VIEW_NAME(PET_PEO_VALUE, "formation.PetProdetailView")
VIEW_NAME(POWER_CHANGE, "formation.PowerChange")
VIEW_NAME(TITLE_LIST, "formation.TitleView")

struct LineUpSlot {  // FORMATION
    int slot{1};
};

struct TitleStates {  // TITLE_LIST; without it the player's own
    enum State : std::int32_t { owned = 1, used, locked };
    std::map<std::int32_t, std::int32_t> states;  // by title; one that is missing is locked
};
struct TitlePlace {  // HONORVIEW: the place of the line-up whose card is to wear one
    std::int32_t pos{1};
};
struct TitleWon {  // HONORVIEW: just now, so the screen points it out
    Title title;
};

struct PowerChange {  // POWER_CHANGE
    std::int64_t before{}, after{};
};
struct MasterReached {    // FORMATIONTIP
    std::int32_t type{};  // of the item properties from FIRST_MASTER to LAST_MASTER
    std::int64_t lv{};
    ItemId mId{};
};

struct CardWanted {  // BATTLE_LIST: sends the request for the one that is chosen
    PlaceCardAsk::Deed deed{PlaceCardAsk::enterSlot};
    std::int32_t to{};  // a slot of the line-up or a cell of the grid, as the deed has it
};
struct TeamSeen {  // OTHER_VIEW
    TeamSide side;
    std::int32_t card{};  // the slot in the bag of the one to begin with; 0: the first
    bool acrossServers{};
    bool ofArena{};  // an inhabitant of the ladder, whom the arena knows
};
