#pragma once
// Who has recharged most today: six are listed, praised by all others, and paid at midnight. Both hubs have such a
// ranking, and they talk alike.
#include "message/item.hpp"

namespace property_index {
enum : std::int32_t { OPEN_ACT_PRAISE = 40726 };  // praises left today (activity 1012)
}

struct RichPlace {
    std::int32_t index{};  // from 1
    std::string roleName;
    std::int32_t dianZan{};  // praises
    std::int64_t czZs{};     // diamonds recharged
    std::int32_t roleSex{};
    FIELDS(RichPlace, index, roleName, dianZan, czZs, roleSex);
};

template <int first>
struct RichRankMessages {
    struct Ask {
        static constexpr int id = first;
        FIELDS(Ask);
    };
    struct Reply {
        static constexpr int id = first + 400'000;
        std::int32_t todayZan{};               // praises that he has left
        std::int64_t lastTime{}, todayTime{};  // until it closes, and until the day is settled
        std::int64_t sumMoneyZs{};             // what the six would get now
        std::vector<RichPlace> qmthList;
        FIELDS(Reply, todayZan, lastTime, todayTime, sumMoneyZs, qmthList);
    };
    struct PraiseAsk {
        static constexpr int id = first + 1;
        std::int32_t index{};
        FIELDS(PraiseAsk, index);
    };
    struct PraiseReply {
        static constexpr int id = first + 400'001;
        enum Refusal { tooYoung = 21070025, oftenEnough = 21070028, himself };
        std::int32_t todayZan{};
        std::int64_t awardZs{};
        std::vector<RichPlace> qmthList;
        FIELDS(PraiseReply, todayZan, awardZs, qmthList);
    };
};
// Their rules are single values of a table; the server reads the same names for both.
struct LimitedRichRank : RichRankMessages<116081> {
    static constexpr std::int32_t event = 3001;
    static constexpr const char *table = "special_active_var", *coefficients = "quanmingtuhao", *praises = "today_zan",
                                *thanks = "qmdz_dz_award_zs", *most = "qmdz_rank_max";
};
struct OpeningRichRank : RichRankMessages<116111> {
    static constexpr std::int32_t event = 1012;
    static constexpr const char *table = "open_act_var", *coefficients = "open_act_qmth_xishu",
                                *praises = "open_act_qmth_dz", *thanks = "open_act_qmdz_dz_award",
                                *most = "open_act_qmdz_rank_max";
};

struct YesterdayAsk {
    static constexpr int id = 116113;
    FIELDS(YesterdayAsk);
};
struct YesterdayReply {
    static constexpr int id = 516113;
    struct Place {  // as above
        std::int32_t index{};
        std::string roleName;
        std::int64_t czZs{};
        std::int32_t dianZan{};
        FIELDS(Place, index, roleName, czZs, dianZan);
    };
    std::vector<Place> preList;
    FIELDS(YesterdayReply, preList);
};
