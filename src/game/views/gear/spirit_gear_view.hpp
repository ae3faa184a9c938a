#pragma once
// A piece of spirit gear: refined and broken through, and the talents that it helps to wake.
#include "game/views/gear/gear_detail_view.hpp"

class EquipmenJingLingView : public GearDetailView {
private:
    void addSections(const PackItem& piece) override;
    bool isNeighbour(const PackItem& piece) const override;

    void addRefinement(const PackItem& piece);
    void addBreakthrough(const PackItem& piece);
    void addTalents(const PackItem& piece);
    void refine();
    void breakThrough();
};
