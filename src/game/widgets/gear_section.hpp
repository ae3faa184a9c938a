#pragma once
// The parts of a <GearDetail>: what there is to know about a thing that is worn, section by section.
#include <functional>
#include <string>
#include <vector>

#include "game/manager/view.hpp"
#include "message/gear_tables.hpp"

struct GearSection {
    std::string title, note{};  // the note: why its button would not help
    std::string button{};       // "": none
    std::function<void()> tap{};
    std::vector<std::pair<std::string, std::string>> lines{};
    std::string about{};

    void add(const PropertyMap& values, std::string_view sign = "");  // four at most
};
Node& addSection(BaseView& screen, const GearSection& section, bool leadsOn);

// A suit: who wears which of its members, and what so many of them give.
struct SuitWorn {
    std::function<bool(ItemId)> isWorn;
    std::size_t count{};
    std::function<std::string(std::size_t)> label;  // of so many members
    Color lit{};
};
void showSuit(Node& section, const SuitRow& suit, const SuitWorn& worn);
