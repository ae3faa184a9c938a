#pragma once
// The strategy book: topics, the questions of each, and the answers.
#include "game/base/conf.hpp"

struct StrategyRow {
    enum Kind : std::int32_t { topic = 1, introduction };

    std::int32_t id{};
    std::string title;  // of the page
    std::string content, iconSrc;

    // First page.
    std::int32_t res_type{};
    std::vector<std::string> img_font;               // of an introduction: the heading of each section
    std::vector<std::vector<std::string>> pro_desc;  // and its lines

    // The others.
    std::int32_t hasNext{};  // 1: it has answers
    Value viewid;            // a way that it shows
    std::int32_t limited_LV{};
    FIELDS(StrategyRow, id, title, content, iconSrc, res_type, img_font, pro_desc, hasNext, viewid, limited_LV);

    std::int32_t group() const { return id / 100; }  // the row of the page before that it belongs to
};

class StrategyConf : public BaseConf {
public:
    StrategyConf() : BaseConf("StrategyConf") {}
    std::vector<const StrategyRow*> getPageData(int page, std::int32_t group) const;
    const StrategyRow* getTopic(std::int32_t id) const { return get(pages_[0], id); }

private:
    Table<StrategyRow> pages_[3]{Table<StrategyRow>("strategy_conf"), Table<StrategyRow>("strategy_conf_2"),
                                 Table<StrategyRow>("strategy_conf_3")};
};

namespace conf {
StrategyConf& strategy();
}
