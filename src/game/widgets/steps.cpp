/*
 * Hands each button's signed amount to `step`: with `far` 10 these are -10, -1, 1 and 10.
 */
#include "game/widgets/steps.hpp"

#include "platform/text.hpp"

void onSteps(Node& row, std::int32_t far, const std::function<void(std::int32_t)>& step) {
    for (const std::int32_t by : {-far, -1, 1, far}) row.find(text("Button_", by))->onTap([step, by] { step(by); });
}
