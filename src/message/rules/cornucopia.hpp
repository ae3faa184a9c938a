/*
 * Hands out the pot's fields and steps as fresh copies.
 */
#pragma once
#include <vector>

#include "message/cornucopia.hpp"

std::vector<PotField> potFields();
std::vector<PotStep> potSteps();
