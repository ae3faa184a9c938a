#pragma once
// What the workshop offers.
#include "game/base/conf.hpp"

struct CraftRow {
    static constexpr std::int32_t composing = 4;  // the others: see `craft`
    std::int32_t id{}, sort{};
    std::string dec;
    FIELDS(CraftRow, id, sort, dec);
};

class FenjieConf : public BaseConf {
public:
    FenjieConf() : BaseConf("FenjieConf") {}
    std::vector<CraftRow> getTitleConf() const;  // in their order

private:
    Table<CraftRow> crafts_{"fenjietitle_in"};
};

namespace conf {
FenjieConf& Fenjie();
}
