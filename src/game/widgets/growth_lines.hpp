#pragma once
// What the next step makes of a thing, line by line, and what it takes: for all screens where something grows.
#include <functional>
#include <string>
#include <vector>

#include "message/item.hpp"
#include "platform/node.hpp"

// A value now, and after the next step. Without a next one it goes no further.
struct GrowthLine {
    std::string icon, name, now, next;
};
GrowthLine levelLine(const char* name, std::int64_t level, std::int64_t next, std::int64_t most);
void addWorth(std::vector<GrowthLine>& lines, const PackItem& now, const PackItem& next);
void showGrowth(Node& lines, const std::vector<GrowthLine>& shown);  // in its rows, line_1 and on

// Something that a step uses up.
struct Material {
    ItemId mId{};  // 0: it has yet to be chosen
    std::int32_t quality{1};
    std::int64_t held{}, needed{};
    std::function<void()> tap{};
    std::string name{};  // in place of its own
    bool grey{};         // known, and yet to be chosen
};
void showMaterial(Node& slot, const Material& material);
void showPrice(Node& panel, std::int64_t gold);  // red for who cannot pay it
