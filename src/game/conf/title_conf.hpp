#pragma once
// Titles that a role can win.
#include "game/base/conf.hpp"
#include "message/title.hpp"

class TitleConf : public BaseConf {
public:
    TitleConf();
    const std::vector<const TitleRow*>& getData() const { return sorted_; }  // as screens show them
    const TitleRow* getDataById(std::int32_t id) const { return titles_.find(id); }
    std::string getIcon(std::int32_t id) const;  // a picture's name; "" for an unknown title

private:
    Table<TitleRow> titles_;
    std::vector<const TitleRow*> sorted_;
};

namespace conf {
TitleConf& Title();
}
