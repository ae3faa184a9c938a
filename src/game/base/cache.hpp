#pragma once
// The base of a feature's state.
#include "game/base/client.hpp"

// `init` puts every field into its empty state; it runs at creation and before each login. Changes are announced.
class BaseCache : public Feature {
public:
    virtual void init() = 0;
};
