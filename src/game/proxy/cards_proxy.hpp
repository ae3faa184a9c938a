#pragma once
// Requests that make cards grow, or change the line-up. How a card has changed comes by the server's pushes.
#include "game/manager/proxy.hpp"
#include "message/card_growth.hpp"
#include "message/cards.hpp"
#include "message/compare.hpp"

struct HelperPlaced {
    std::int32_t card{};  // its slot in the bag
};

class CardProxy : public BaseProxy {
public:
    CardProxy();

    // --- growth ---
    void reqLvUp(const LevelUpAsk& ask) { request(ask); }
    void reqJINHUA(std::int32_t card, std::vector<std::int32_t> given);
    void resTuihua(std::int32_t index, CardRebirthAsk::Extent extent) { request(CardRebirthAsk{index, extent}); }
    void send_104009(const TakeInAsk& ask) { request(ask); }
    void send_104010(const CopiesBackAsk& ask) { request(ask); }
    void send_104011(std::int32_t index) { request(CopiesAsk{index}); }
    void send_104013(const RaiseSkillAsk& ask) { request(ask); }
    void send_104014(ItemId wanted) { request(ComposeAsk{wanted}); }

    // --- the line-up ---
    void reqBattle(const PlaceCardAsk& ask);
    void send_104008(const HelperAsk& ask) { request(ask); }
    void send_101202(const FighterAsk& ask) { request(ask); }  // about somebody else's fighter
    void send_123012(const FighterAcrossAsk& ask) { request(ask); }
    // The slot that the player has put a card into: the line-up shows it when the changes arrive. -1: none.
    void setToindx(std::int32_t place) { place_ = place; }
    std::int32_t returnToindx() const { return place_; }

private:
    void onLevelled(const LevelUpReply& reply);
    void onEvolved(const EvolveReply& reply);
    void onBack(const CardRebirthReply&) {}  // screens hear it
    void onCopiesBack(const CopiesBackReply&) {}
    void onPlaced(const PlaceCardReply&) {}
    void onHelper(const HelperReply& reply, const HelperAsk& asked);
    void onSkill(const RaiseSkillReply& reply);
    void onComposed(const ComposeReply& reply);
    void onRefused(int status);

    std::int32_t place_{-1};
};

namespace proxy {
CardProxy& card();
}
