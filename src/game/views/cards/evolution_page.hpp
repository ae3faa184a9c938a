#pragma once
// A card evolves: ten steps in each stage, then the breakthrough to the next one. Shows it before and after the next
// step, and what the step takes.
#include "game/views/cards/card_page.hpp"
#include "message/card_growth.hpp"
#include "message/rules/growth.hpp"

class EvolutionPage : public CardPage {
public:
    explicit EvolutionPage(SpirteLvUpView& screen);
    void show(const PackItem& card) override;
    void leave() override { gifts_.clear(); }
    bool isAsking() const override { return mgr::NetMgr().isAsked<EvolveAsk>(); }
    const char* panel() const override { return "Panel_evolution"; }

private:
    // Things that the player chooses: pieces of gear, or cards.
    struct Gift {
        ItemEntry wanted;  // without an id: any card of the same quality
        bool isGear{};
        std::shared_ptr<PackItems> chosen = std::make_shared<PackItems>();  // the picker writes into it

        bool isShort() const { return std::ssize(*chosen) < wanted.amount; }
    };
    void prepare(const PackItem& card, const StepCost& cost);
    PackItems candidates(const Gift& gift) const;

    void showPerfect(const PackItem& card) const;
    void showStep(const PackItem& card, const StepCost& cost);
    void showCosts(const PackItem& card, const StepCost& cost);
    void showGift(Node& place, std::size_t index);
    void choose(std::size_t index);

    void press();
    void findMore(const Gift& gift) const;
    void play(const EvolveReply& reply);
    void settle(const PackItem& now, const ItemEntries& returned) const;

    std::vector<Gift> gifts_;  // gear first, as the request has them
    std::int64_t step_{};      // that they are for
    PackItem before_;          // when it was asked for
    Hearing result_ = hear<EvolveReply>([this](const EvolveReply& reply) {
        const auto now = screen_.card();
        if (now && now->mId == before_.mId) play(reply);  // its last form has a screen of its own
    });
};
