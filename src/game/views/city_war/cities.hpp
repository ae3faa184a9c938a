#pragma once
// What several screens show of a city.
#include "message/rules/city_war.hpp"
#include "platform/node.hpp"

std::string cityName(std::int32_t cityId);
bool isOwn(const City& city);
std::int64_t peaceLeft(const City& city);  // seconds; 0: it can be attacked

// For some minutes after it has changed hands, one sees it.
void showFire(Node& place, const City& city);
void showFlag(Node& place, const City& city);  // of whoever holds it

void refreshCities();  // the map hears the answer
