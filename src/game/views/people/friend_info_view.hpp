#pragma once
// The card of another player, and what can be done about him.
#include "game/manager/view.hpp"
#include "message/people.hpp"

class FriendInfoView : public BaseView {
public:
    void init() override;

private:
    void setData(const PlayerCardReply& card);
    void makeOrPart();
    void write();
    void whisper();
    void block();
    bool isWelcome(const char* refusal) const;

    PlayerCardReply card_;
};
