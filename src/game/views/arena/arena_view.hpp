#pragma once
// The arena: a house front with a balcony for each rank, and the player on one of them.
#include "game/manager/view.hpp"
#include "game/screens/shared.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/arena.hpp"
#include "platform/scrolling.hpp"

class AthleticsView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void comeBack(const FightEnd& end);
    void showAttempts();
    void drawLadder();
    void buildHouse();
    void fill(Node& row, std::size_t index);
    void fill(Node& row, const LadderEntry& entry);
    bool standsLeft(std::size_t index) const;

    void knockOff(const LadderEntry& beaten);
    void scrollToPlayer(float seconds);
    void speak();

    void challenge(const LadderEntry& entry);
    void sweep(const LadderEntry& entry);

    TableView* table_{};
    LadderList ladder_;
    LadderEntry own_;
    Ref<SpeechBubble> bubble_;
    std::size_t nextLine_{}, nextSpeaker_{};
};
