#pragma once
// Diagnostic output of the game room. Records and values are shown by `printt`.
#include <initializer_list>

#include "message/record.hpp"
#include "platform/console.hpp"
#include "platform/node.hpp"

// A numbered block that stands out on the console.
void debugprint(std::string_view line);

// What is inside a value, between rules for each level.
void pprint(const Value& value, bool recurse = true, int level = 0);

// The descendant that a path of tags leads to, or none.
Node* getChildByTableTag(Node* node, std::initializer_list<int> tags);
