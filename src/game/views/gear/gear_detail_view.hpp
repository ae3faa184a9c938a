#pragma once
// What there is to know about a piece of equipment, section by section. One that is worn leads on to the forge, to
// others of its part, and to its neighbours.
#include "game/screens/gear.hpp"
#include "game/widgets/gear_section.hpp"

class GearDetailView : public BaseView {
public:
    void init() override;

protected:
    virtual void addSections(const PackItem& piece) = 0;
    virtual bool isNeighbour(const PackItem& piece) const = 0;

    Node& add(const GearSection& section) { return addSection(*this, section, place_.has_value()); }
    void grow(int page);  // on the strengthen screen
    std::shared_ptr<PackItem> piece() const;
    const std::optional<WornPlace>& place() const { return place_; }  // none: it can only be looked at

private:
    void selectUpdate(const WornPlace& place);
    void setOnlySee(const ItemSeen& seen);
    void show(const PackItem& piece);
    void leaf(int way);

    std::optional<WornPlace> place_;
};
