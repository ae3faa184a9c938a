#pragma once
// A member of the player's guild in a list, or somebody who would like to be one.
#include "message/guild.hpp"
#include "platform/node.hpp"

void showMember(Node& row, const GuildMemberEntry& one);  // in a <MemberRow>
std::string jobName(std::int32_t job);

bool canDismiss(const GuildMemberEntry& one);  // the player can
void dismiss(const GuildMemberEntry& one);     // asks him first
