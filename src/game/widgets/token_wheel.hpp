#pragma once
// A wheel that is turned for one of each of four tokens: what is on it, what the player holds, and whether he wants to
// turn it many times at once. In a screen with a <TokenWheel>.
#include <functional>

#include "message/item.hpp"
#include "platform/node.hpp"

class BaseView;

class TokenWheel {
public:
    struct Desk {
        std::int32_t event{};                 // whose prizes, see `wheelFields`
        const char* notAgain{};               // the setting for "not again today"
        std::function<void(bool many)> turn;  // asks the server
    };
    void showIn(BaseView& screen, Desk desk);
    void showTokens();  // that he holds now
    // It turns until that field is on top, and tells then what was won.
    void stopAt(std::int32_t field, const ItemEntries& won);

private:
    void warn(bool many) const;
    void press();

    Desk desk_;
    Ref<BaseView> screen_;
    bool canTurn_{};
};
