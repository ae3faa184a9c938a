#pragma once
// The player chooses a head among those it owns.
#include "game/conf/head_conf.hpp"
#include "game/manager/view.hpp"
#include "message/title.hpp"

class SelectHeadIconView : public BaseView {
public:
    void init() override;

private:
    struct Head {
        const HeadRow* row;
        std::int32_t state;
    };

    void setData(const HeadListReply& reply);
    void fill(Node& cell, const Head& head);

    std::vector<Head> heads_;
};
