/*
 * Builds picture names for a FruitRow at a given size; fruitPicture() and seedPicture() pass its
 * color on as the quality, while hangingFruit() leaves the quality out.
 */
#pragma once
#include "message/rules/orchard.hpp"
#include "platform/text.hpp"

// A fruit in the frame of its quality.
inline std::string fruitPicture(const FruitRow& fruit, int size) {
    return text("item:", fruit.fruit_icon, "?list=fruits&quality=", fruit.color, "&size=", size);
}
inline std::string hangingFruit(const FruitRow& fruit, int size) {
    return text("sign:", fruit.fruit_icon, "?list=fruits&size=", size);
}
inline std::string seedPicture(const FruitRow& fruit, int size) {
    return text("item:apple-seeds?quality=", fruit.color, "&size=", size);
}
