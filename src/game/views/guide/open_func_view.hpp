#pragma once
// Presents a function that the player's level has just opened. Its other panel shows a present that has to wait.
#include "game/conf/guide_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guide.hpp"

class OpenFuncView : public BaseView {
public:
    void init() override;

private:
    void present(const OpenFuncRow& opened);
    void showTimed(const TimedThing&);
    void showFeatured();
    void wait(std::int64_t seconds);
    void useThing(const PackItem& thing);
};
