#pragma once
// What opens by itself, as celebrations and news do: never over a battle, a story or the loading overlay, and one after
// the other. Where nothing stands in the way it opens at once.
#include <any>
#include <functional>

#include "game/base/view_name.hpp"

void whenInTown(const ViewName& screen, std::any data = {});

// For screens that end by themselves: what had opened above them opens again where they lead.
void withNews(const std::function<void()>& leave);
