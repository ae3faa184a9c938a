#pragma once
// Reads the pictures of our own makers in half the time that a library for all kinds takes.
#include <string_view>

#include "platform/picture.hpp"

// Nothing where the PNG is of another kind, or broken. Rows below those that are wanted cost no time.
Bitmap readMadePng(std::string_view png, int rowsWanted = 1 << 14);
