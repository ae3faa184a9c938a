#pragma once
// Whether the player can pay, and what to do about a currency that falls short. Nothing is spent here.
#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "message/rules/costs.hpp"
#include "message/rules/extras.hpp"

// False, after a word to the player, when it is too much, and when there is nothing to pay for.
bool G_BuyAnything(std::int32_t moneyType, std::int64_t price, std::int64_t count = 1);
bool G_BuyAll(const std::vector<Cost>& prices, std::int64_t count = 1);  // stops at the first that falls short

void G_TipsForNoEnough(std::int32_t moneyType);
void G_GoBuyTili();
void buyStamina();        // not while there is enough
void buyArenaAttempts();  // likewise
void buyGold();           // at the money tree

// One more of what a day gives, for diamonds; `amount`: how much it is. When his VIP level allows no further purchase
// today, the player reads whether a higher one would. `allowed`: how many there are, where the server says so.
void offerAttempt(Extra extra, std::int64_t boughtToday, std::function<void()> buy, std::int64_t amount = 1,
                  std::string_view higherVip = "COPY_5", std::optional<std::int64_t> allowed = {});

// Attempts that are refilled in a dialog: with what is in the bag, or for diamonds. In store review nothing is for
// sale.
enum class Attempts : std::int32_t { stamina = 1, arena, adventure, rebels, worldBoss };  // BUY_FUNCK_VIEW takes it
void G_Buy_byinex(Attempts kind);

struct BuyTimes {          // BUY_TIMES takes it
    std::int32_t kind{1};  // 1: attacks on the world boss
};
void G_Buy_BOSS();
