#pragma once
// Tables that lead the player: so far the functions that open at a level.
#include "game/base/conf.hpp"

struct OpenFuncRow {
    std::int32_t id{}, index{}, level{};
    std::string win_name;  // the key of its screen
    std::int32_t guid_id{};
    std::string img_id, font, dec;
    FIELDS(OpenFuncRow, id, index, level, win_name, guid_id, img_id, font, dec);
};

class GuideConf : public BaseConf {
public:
    GuideConf() : BaseConf("GuideConf") {}
    const Table<OpenFuncRow>& getOpenFunc() const { return openFunc_; }

private:
    Table<OpenFuncRow> openFunc_{"open_func"};
};

namespace conf {
GuideConf& guide();
}
