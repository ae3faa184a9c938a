#pragma once
// What most of the client's sources include anyway. Nothing that a feature adds to.
#include "game/base/client.hpp"
#include "game/base/conf.hpp"
#include "message/player.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"
#include "platform/widgets.hpp"
