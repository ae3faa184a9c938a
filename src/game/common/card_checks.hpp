#pragma once
// What a card could gain now: for the marks on it, and for the buttons that do it all at once.
#include "message/cards.hpp"

// --- growth ---

struct CanUp {
    bool lv_is{};     // with the experience stones in the bag
    bool color_is{};  // its next step of evolution
};
CanUp G_isCanUp(const PackItem& card);

bool G_isHeCompose(ItemId card, std::int64_t stage);  // it can take in copies of others
bool G_is7sCard(ItemId card);                         // in its last form
ItemId lastFormOf(ItemId card);                       // 0: it has none, or is there
inline bool G_isNextCard(const PackItem& card) { return lastFormOf(card.mId) > 0; }

// --- skills: those of cards above four stars can be raised ---

struct SkillToRaise {
    std::int32_t id{};
    enum State { ready, tooLittleGold, atCard, atTop } state{};  // its level is the card's, or the highest
};
std::vector<SkillToRaise> G_calculateSkillList(const CardDetail& card);  // those it has learnt, in their order
bool G_isCanSkillUp(const CardDetail& card);

// --- bonds ---

bool G_isJiHuo(std::int32_t bond, ItemId card, std::int32_t slot);  // the bond is active, for that card in that slot
int G_isQiMiCanJiHuo(ItemId card = 0);              // so many of its bonds wait to be activated; of the whole line-up
bool G_CanJiHuoEquipQm(ItemId card, ItemId thing);  // it is fond of the thing, or of what its fragments make
bool G_CheckFriend_qm(ItemId card);                 // somebody of its kind is in the line-up or helps it
bool G_CheckFriend();                               // somebody could help who is of another kind than all these

// What ties the character of a card to others, once for each of them: in all, to those in the line-up (and beside it),
// and to one of them.
enum class Among { lineUp, helpersToo };
int G_CountQM(ItemId card, Among whom = Among::helpersToo);
std::vector<std::string> tiesBetween(ItemId card, ItemId other);
std::vector<std::string> bondsThrough(ItemId card, ItemId helper);  // that work now that he helps

// --- equipment ---

bool G_isSuitonWear(ItemId piece, std::int32_t slot);  // another piece of its suit is worn there, too
PackItems G_autoSearchEquipment(std::int32_t part);    // in the bag, the best first
PackItems G_autoSearchEquipLQment(std::int32_t part);  // likewise of spirit gear
