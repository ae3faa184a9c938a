#pragma once
// Something is used up, or is done again and again.
#include "game/common/dialogs.hpp"
#include "game/widgets/tips_view.hpp"
#include "message/player.hpp"

class Noenoughtview : public TestTipsView {
public:
    void init() override;

private:
    void ask(const NoEnough& question);
    void send101006Callback(const BuyStaminaReply&);

    NoEnough question_;
};
