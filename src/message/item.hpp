#pragma once
// Items as the server keeps them, and as lists of rewards and prices name them.
#include "message/record.hpp"

using ItemId = std::int32_t;
using PropertyMap = std::map<std::int32_t, std::int64_t>;  // by property id

inline std::int64_t valueIn(const PropertyMap& propertys, std::int32_t id) {
    const auto found = propertys.find(id);
    return found == propertys.end() ? 0 : found->second;
}

// One slot of the bag or of a store. The slot's number tells which store it belongs to.
struct PackItem {
    std::int32_t index{}, mId{};
    std::int64_t amount{};
    PropertyMap propertys;
    FIELDS(PackItem, index, mId, amount, propertys);

    // The client's own marks.
    bool isNew{};
    std::int32_t sort{};

    std::int64_t property(std::int32_t id) const { return valueIn(propertys, id); }
};
using PackItems = std::vector<std::shared_ptr<PackItem>>;
// As the client's stores keep them. Screens share the records: a push puts a new one in place of the old, and never
// writes into it.
using PackSlots = std::map<std::int32_t, std::shared_ptr<PackItem>>;

// What somebody gets, pays or could win. In tables it is written [id, amount].
struct ItemEntry {
    ItemId mId{};
    std::int64_t amount{};
    PropertyMap propertys;
    FIELDS(ItemEntry, mId, amount, propertys);

    // How the got-items popup marks it.
    std::string desc;             // a line of its own: why it came
    std::int32_t isDoubleFlag{};  // 1: it came twice, `amount` says how much once; 2: the double card itself
    std::int32_t bj{};            // above 0: a lucky hit
};
using ItemEntries = std::vector<ItemEntry>;

// The same items added up, in the order of their first place.
inline ItemEntries merged(const ItemEntries& items) {
    ItemEntries sums;
    for (const ItemEntry& item : items) {
        const auto same = std::ranges::find(sums, item.mId, &ItemEntry::mId);
        if (same == sums.end()) sums.push_back(item);
        else same->amount += item.amount;
    }
    return sums;
}

// What a prop does when it is used.
struct ItemArgs {
    enum Kind : std::int32_t { bundle = 106, surprise = 107, choice = 108 };  // a box gives all, one, the one chosen
    std::int32_t arg_type{};
    std::int32_t arg1{}, arg2{};  // the item that it turns into and how many that takes; or an amount
    std::int32_t arg5{};
    ItemEntries s_arg1;  // what is in a box
    FIELDS(ItemArgs, arg_type, arg1, arg2, arg5, s_arg1);
};
