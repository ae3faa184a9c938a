#pragma once
// What the two screens of a red bag that was grabbed have in common: who has sent it, and the way back.
#include "game/cache/red_bags_cache.hpp"
#include "game/manager/view.hpp"

class RedBagScreen : public BaseView {
public:
    void onCloseSelfView() override;

protected:
    void addRedBag();
    void showSender(const RedBagRecord& record);
    static void greet(Node& head, Id64 who);  // the player is told when it is his own
    static std::string moneyOf(const RedBagRecord& record, int size);
};
