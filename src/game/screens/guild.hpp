#pragma once

struct GuildsWanted {};  // those that one can join
