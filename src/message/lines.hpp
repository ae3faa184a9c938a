#pragma once
// Lines of logs and notices: fields with "#" between them.
#include <string>
#include <string_view>
#include <vector>

std::string lineOf(const std::vector<std::string>& fields);  // a "#" that somebody has in his name becomes "＃"
std::vector<std::string> fieldsOf(std::string_view line);    // always at least one
