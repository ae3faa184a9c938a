#pragma once
// The skills of a card, one at a time: what it does, what its level is worth, and what the next one costs.
#include "game/manager/view.hpp"
#include "game/screens/cards.hpp"
#include "message/card_growth.hpp"
#include "message/cards.hpp"
#include "message/rules/skills.hpp"

class PetSkillView : public BaseView {
public:
    void init() override;
    void updateUi() override { Upadate(); }
    void closeSelfView() override;

private:
    void setCards(const CardsToRead& wish);
    void select(int place);
    void askForDetail();
    void setSkillData(const CardDetailReply& reply);
    void headListview();
    void choose(std::size_t skill);

    void Upadate();  // of the chosen skill
    void showCells();
    void showLevels(const CardSkill& skill, std::int32_t level);
    void showPrice(const CardSkill& skill, std::int32_t level);
    void showInspiration(const CardSkill& skill, std::int32_t level);
    void raise(RaiseSkillAsk::Extent extent);

    PackItem card() const { return {.index = detail_.index, .mId = detail_.mId, .propertys = detail_.propertys}; }

    PackItems cards_;
    int place_{1};
    CardDetail detail_;  // of the shown card, once it has come
    std::vector<CardSkill> skills_;
    std::size_t chosen_{};
    enum class Verdict { may, tooLittleGold, atCard } verdict_{};
    double lastTap_{-10};
};
