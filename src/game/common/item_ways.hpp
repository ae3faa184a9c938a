#pragma once
// Where an item can be found, and how to get there: stages of the campaign, and screens.
#include <functional>
#include <optional>

#include "game/cache/material_cache.hpp"
#include "game/common/navigation.hpp"

struct ItemWay {
    std::string title, desc;
    std::optional<GoView> stage;  // otherwise it leads to a screen
    ViewWay screen;
    std::int32_t level{};  // that the screen needs
    std::int32_t mark{};   // how good a way it is, 1 the best; 0: nobody says

    std::int32_t stageId() const { return stage ? stage->zid * 100 + stage->jid : 0; }
    bool isReached() const;  // a stage that the player has come to
};

std::vector<ItemWay> waysTo(ItemId item);
ItemWay screenWay(const Value& cell);  // as tables write it: ["FUNBENVIEW", 4], perhaps with steps inside that screen

// Tells the player why, when it is not open yet. Otherwise `leave` closes what stands in the way.
void follow(const ItemWay& way, const std::function<void()>& leave);
