#pragma once
// Layouts: XML files whose elements become nodes, with rows, columns and docking.
#include <memory>
#include <string>

#include "platform/node.hpp"

// Where a child stands in its parent; applied again whenever the parent changes its size.
struct Placement;
void placeChildren(Node& parent);

// "MailView" loads res/views/MailView.xml. A broken or missing file is reported and gives an empty panel, so the
// screen opens all the same. The root takes the size.
std::shared_ptr<Node> loadLayout(const std::string& name, Size size);
std::shared_ptr<Node> buildLayout(std::string_view xml, std::string_view name, Size size);
