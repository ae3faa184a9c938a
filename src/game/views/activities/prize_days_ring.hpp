#pragma once
// Seven prizes around a button that draws one of them a day: a part of two screens. In a node with a <RingPrize> for
// each and a button `draw`.
#include <functional>

#include "game/widgets/prize_ring.hpp"
#include "platform/calendar.hpp"

class BaseView;

class DayPrizes {
public:
    void showIn(Node& place, std::int32_t event, std::function<void()> draw);
    void show(const auto& reply) {
        isLastDay_ = reply.leftTime <= aDay;
        show(reply.gotGoods, reply.awardSign == 1);
    }
    void draw(BaseView& screen, const auto& reply) { draw(screen, reply.gotGoods, reply.awardSign == 1, reply.items); }

private:
    void show(const std::vector<std::int32_t>& won, bool isDone);
    void draw(BaseView& screen, const std::vector<std::int32_t>& won, bool isDone, const ItemEntries& items);
    void showButton(const std::vector<std::int32_t>& won, bool isDone);

    Ref<Node> place_;
    std::int32_t event_{};
    bool isLastDay_{};
    PrizeRing ring_;
};
