#pragma once
#include <functional>

#include "message/item.hpp"
#include "platform/node.hpp"

// A card takes a new form, over everything in `in`. When that has been seen, a tap closes it.
void G_playerJingjie(const PackItem& before, const PackItem& after, Node& in, std::function<void()> closed = {});
