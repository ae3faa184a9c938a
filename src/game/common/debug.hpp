#pragma once
// Diagnostic output of the game room.
#include <initializer_list>
#include <string_view>

#include "platform/console.hpp"
#include "platform/node.hpp"

struct Format;

// A numbered block that stands out on the console.
void debugprint(std::string_view line);

// A record with all it holds, one line for each field. Secret fields are masked.
void printt(const Format& format, const void* record);
template <class Record>
void printt(const Record& record) {
    printt(Record::format(), &record);
}

// The descendant that a path of tags leads to, or none.
Node* getChildByTableTag(Node* node, std::initializer_list<int> tags);
