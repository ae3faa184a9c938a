#pragma once
// The rules of the features, by number.
#include "game/base/conf.hpp"

struct GuizeRow {
    std::int32_t id{};
    std::vector<std::string> text;  // one line each; "=" is shown as ":"
    FIELDS(GuizeRow, id, text);
};

class GuizeConf : public BaseConf {
public:
    GuizeConf() : BaseConf("GuizeConf") {}
    std::vector<std::string> getTextById(std::int32_t id) const;

private:
    Table<GuizeRow> rules_{"guize"};
};

namespace conf {
GuizeConf& Guize();
}
