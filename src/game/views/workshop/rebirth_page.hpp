#pragma once
// The workshop's page for growth that is taken back: of whatever the player picks.
#include "game/views/workshop/rebirth_view.hpp"

class FenjieTuihui : public TuiView {
public:
    void init() override;

private:
    void setWish(const Rebirth& wish) override;
    void showStates(const PropertyMap& worth, const std::optional<PackItem>& after, const PropertyMap& then) override;
    bool mayGoBack() override;
    std::int32_t rules() const override;

    void clear();
    void pick();
    bool wearsGems() const;
};
