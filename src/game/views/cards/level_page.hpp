#pragma once
// A card rises in level by stones that give experience: up to five at a time, or as many as it takes.
#include "game/views/cards/card_page.hpp"
#include "message/card_growth.hpp"

class LevelPage : public CardPage {
public:
    explicit LevelPage(SpirteLvUpView& screen);
    void show(const PackItem& card) override;
    void leave() override { chosen_.clear(); }
    bool isAsking() const override { return mgr::NetMgr().isAsked<LevelUpAsk>(); }
    const char* panel() const override { return "Panel_level"; }

private:
    std::int64_t chosenExperience() const;
    void showStones(bool full);
    void preview(const PackItem& card, std::int64_t experience) const;
    bool isAtLimit() const;  // with a word to the player
    void fill();
    void choose();
    void feed();
    void chooseLevel();
    void ask(const LevelUpAsk& wish);
    void play();
    void sayLevels(std::int64_t gained) const;

    std::vector<std::int32_t> chosen_;  // as the request names them
    std::int64_t before_{};             // the level that the card had when it was asked for
    Hearing result_ = hear<LevelUpReply>([this](const auto&) { play(); });
};
