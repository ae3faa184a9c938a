#pragma once
// The fighters: one row for each stage of a card, and for each monster.
#include "game/base/announce.hpp"
#include "game/base/conf.hpp"

struct CardRow {
    std::int32_t id{};
    std::string name;
    std::int32_t res_id{}, img_src{};  // whose body and whose head it shows
    std::string icon;
    std::int32_t effect_id{};  // stands in for the body in some battles
    std::vector<std::int32_t> skills;
    std::map<std::int32_t, std::int64_t> att;  // base values, by property id
    std::string fight_speak;
    FIELDS(CardRow, id, name, res_id, img_src, icon, effect_id, skills, att, fight_speak);
};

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

    Table<CardRow> cards_{"card"};
    Hearing inReview_;
};

namespace conf {
CardConf& Card();
}
