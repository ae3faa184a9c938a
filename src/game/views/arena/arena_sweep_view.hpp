#pragma once
// What the sweeps of one opponent have brought: up to five, one after the other.
#include "game/manager/view.hpp"
#include "message/arena.hpp"

class AthleticsWipeView : public BaseView {
public:
    void init() override;
    void onCloseHandler() override;

private:
    void rWipeInfo(const ArenaSweepReply& reply);
    float slideIn(Node& card);

    ListView* list_{};
    Timer next_;
};
