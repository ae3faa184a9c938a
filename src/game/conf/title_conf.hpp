#pragma once
// Titles that a role can win.
#include "game/base/conf.hpp"

struct TitleRow {
    std::int32_t id{};
    std::string name, desc;
    std::string h_desc;  // the congratulation; "#" stands for the name
    std::string icon;
    std::int32_t show{}, sort{};
    std::optional<std::int64_t> time;  // seconds it lasts; 0: for good; absent: for good, and nothing is said of it
    std::int32_t tip_window{}, send_mail{};
    std::vector<std::int32_t> mail_ids;
    std::map<std::int32_t, std::int64_t> att;  // what it adds to the role
    FIELDS(TitleRow, id, name, desc, h_desc, icon, show, sort, time, tip_window, send_mail, mail_ids, att);
};

class TitleConf : public BaseConf {
public:
    TitleConf();
    const std::vector<const TitleRow*>& getData() const { return sorted_; }  // as screens show them
    const TitleRow* getDataById(std::int32_t id) const { return titles_.find(id); }
    std::string getIcon(std::int32_t id) const;  // a picture's name; "" for an unknown title

private:
    Table<TitleRow> titles_{"title_config"};
    std::vector<const TitleRow*> sorted_;
};

namespace conf {
TitleConf& Title();
}
