#pragma once
// A card rises in level by stones that give experience: up to five at a time, or as many as it takes.
#include "game/views/promote/card_page.hpp"
#include "message/card_growth.hpp"

class LevelPage : public CardPage {
public:
    explicit LevelPage(SpirteLvUpView& screen);
    void show(const PackItem& card) override;
    void leave() override { chosen_.clear(); }
    bool isAsking() const override { return question_.isOpen(); }
    const char* panel() const override { return "Panel_level"; }

private:
    void showStones();
    void preview(const PackItem& card, const PackItem& next) const;
    bool isAtLimit() const;  // with a word to the player
    void fill();
    void choose();
    void feed();
    void chooseLevel();
    void ask(const LevelUpAsk& wish);
    void play();

    std::vector<ItemId> chosen_;
    std::int64_t before_{};  // the level that the card had when it was asked for
    Question<LevelUpReply> question_;
    Hearing result_;
};
