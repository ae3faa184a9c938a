#pragma once
// The fighters.
#include "game/base/announce.hpp"
#include "game/base/conf.hpp"
#include "message/card_row.hpp"

class CardConf : public BaseConf {
public:
    CardConf();

    const CardRow* getCard(std::int32_t id) const { return get(cards_, id); }

    std::string getName(std::int32_t id) const { return row(id).name; }
    std::int32_t getModel(std::int32_t id) const { return row(id).res_id; }
    std::int32_t getEffect(std::int32_t id) const { return row(id).effect_id; }
    const std::string& getSpeak(std::int32_t id) const;  // also for an unknown id without a line

    void init_ios() { cards_ = Table<CardRow>("card_ios_sh"); }  // other names and figures, for store review

private:
    const CardRow& row(std::int32_t id) const;

    Table<CardRow> cards_;
};

namespace conf {
CardConf& Card();
}
