#pragma once
// Tables that lead the player: so far the functions that open at a level, and the steps of scripted battles.
#include "game/base/conf.hpp"

struct OpenFuncRow {
    std::int32_t id{}, index{}, level{};
    std::string win_name;  // the key of its screen
    std::int32_t guid_id{};
    std::string img_id, font, dec;
    FIELDS(OpenFuncRow, id, index, level, win_name, guid_id, img_id, font, dec);
};

// A step of a scripted battle: the first of these that it has.
struct GuideRow {
    std::int32_t id{};
    std::vector<std::int32_t> dialogues;  // lines of dialogue_config
    std::int32_t model{};                 // who takes the place of the fighter whose turn it is
    Value info;                           // its army entry
    std::int32_t effect{};
    std::string movie, bgUrl;
    FIELDS(GuideRow, id, dialogues, model, info, effect, movie, bgUrl);
};

class GuideConf : public BaseConf {
public:
    GuideConf() : BaseConf("GuideConf") {}
    const Table<OpenFuncRow>& getOpenFunc() const { return openFunc_; }
    const GuideRow* getGuideById(std::int32_t id) const { return guides_.find(id); }

private:
    Table<OpenFuncRow> openFunc_{"open_func"};
    Table<GuideRow> guides_{"guide_config"};
};

namespace conf {
GuideConf& guide();
}
