#pragma once
// What is known of a rebel boss, as all of its screens show it: its layout is the style `Wanted`.
#include "message/rebels.hpp"
#include "platform/node.hpp"

void showRebel(Node& poster, const RebelBoss& boss);
