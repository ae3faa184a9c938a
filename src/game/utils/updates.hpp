#pragma once
// The data that the client runs on: what was shipped, with the updates installed since over it.
#include <cstdint>
#include <filesystem>

std::int64_t pkgVersion();                                  // read anew each time: an update may just have come
std::int64_t versionOf(const std::filesystem::path& data);  // from any thread
std::filesystem::path updateFolder();                       // where they are installed
void useUpdates();                                          // at start-up: from now on their files win
