#pragma once
// A piece of gear: strengthened, refined, with its gems and its suit.
#include "game/views/gear/gear_detail_view.hpp"

class EquipmentMessageView : public GearDetailView {
private:
    void addSections(const PackItem& piece) override;
    bool isNeighbour(const PackItem& piece) const override;

    void addStrengthening(const PackItem& piece);
    void addRefinement(const PackItem& piece);
    void addGems(const PackItem& piece);
    void addSuit(const PackItem& piece);
    void strengthen();
    void refine();
    void setGems();
};
