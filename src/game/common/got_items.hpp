#pragma once
// The popup that shows what the player has just received, for every feature. The stores change by the server's pushes.
#include <functional>

#include "message/item.hpp"
#include "platform/node.hpp"

struct GotItems {
    ItemEntries items;
    std::string title{};           // "": PACK_GOT
    std::string note{};            // a line above the items
    std::string surestr{};         // "": HSUI_DESC12
    std::function<void()> sure{};  // runs when it has closed
    bool onlyOne{};                // an open popup stays as it is
    bool hideCount{};              // no number on equipment
    bool compact{};                // up to three items close together
    bool grand{};                  // a single one is shown larger than life
    bool firstCharge{};            // the first-recharge gift: then its screen follows
    enum class Second { none, drawAgain, recharge } second{Second::none};  // another button
    std::string hint{};                                                    // above it
};

// An open popup takes the new list, except with `onlyOne`: then nothing.
Ref<Node> showGotItems(GotItems got);

// Both helpings in one: the popup marks them, and tells how much one is.
ItemEntries doubled(ItemEntries items);
ItemEntries entriesOf(const PackItems& items);
// By quality; `most`: not more than so many.
ItemEntries bestFirst(ItemEntries items, std::size_t most = 1000);

struct GotItemsConfirmed {  // by the player, who wants to go on
    bool firstCharge{};
};
struct DrawAgainWanted {};
