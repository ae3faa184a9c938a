#pragma once
// A card takes its last form: another card, that begins anew.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "message/card_growth.hpp"

class Sprite7sView : public BaseView {
public:
    void init() override;

private:
    void setData(const LastForm& wanted);
    void showSide(const char* side, const PackItem& card);
    std::string conditions() const;
    void start();
    void play();
    void evolveOn();

    PackItem card_, form_;
};
