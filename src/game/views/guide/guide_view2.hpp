#pragma once
// A card that covers a scripted battle: some words, then a picture. It stays until the battle is left.
#include "game/manager/view.hpp"

class GuideView2 : public BaseView {
public:
    void init() override;
    void beginFade(const std::function<void()>& then);  // which goes on after the words
};
