#pragma once
// A card from all sides: in a place that suits it, with the forms that it can still take, and all that can be said of
// it. Leafs through a list of cards.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "message/cards.hpp"

class ScollLayer;

class PetDetailView : public BaseView {
public:
    void init() override;
    void updateUi() override;  // the line-up has changed

private:
    void setCards(const CardsToRead& wish);
    void setSeen(const ItemSeen& seen);

    void select(int place, bool asks = true);
    void turn(int by);
    void updateSecond(const CardDetailReply& reply);
    std::shared_ptr<PackItem> card() const;

    void showFigure(const PackItem& card);
    void showForms(const PackItem& card);
    void showSections(const PackItem& card);

    void grow(int page, const char* tooLow, const char* guide);
    void learn();
    void replace();
    void takeOff();

    PackItems cards_;
    int place_{1};
    bool own_{true};     // otherwise it is another player's
    bool grows_{true};   // here: otherwise it is only read about
    CardDetail detail_;  // the latest
    Ref<ScollLayer> swipe_;
};
