// A gift for each few levels.
#include "game/views/activities/activity_page.hpp"
#include "message/daily_gifts.hpp"
#include "message/rules/daily_gifts.hpp"

namespace {

ACTIVITY(1003, {view::LEVELBIGIFT, countOf<property_index::REAND_DENGJIJL>})

class LevelBigGiftView : public ActivityPage {
public:
    void init() override {
        open();
        hear(&LevelBigGiftView::setData);
        hear<LevelGiftReply>([this](const LevelGiftReply& reply) {
            awards_.erase(reply.level);
            showGifts();
        });
        ask(LevelGiftsAsk{});
    }

private:
    void setData(const LevelGiftsReply& reply) {
        awards_ = reply.awards;
        showGifts();
    }

    void showGifts() {
        const std::int32_t level = cache::Player().getLevel();
        tell(uiText("ACTIVE_TEXT33", {level}));
        std::vector<RewardRow> rows;
        for (const LevelGiftRow& gift : dailyGifts().levels) {
            const bool waits = awards_.contains(gift.level) && awards_.at(gift.level) == LevelGiftsReply::waiting;
            rows.push_back({.caption = uiText("HSUI_DESC11", {gift.level}),
                            .items = gift.gifts,
                            .state = waits                 ? RewardRow::ready
                                     : level >= gift.level ? RewardRow::taken
                                                           : RewardRow::waits,
                            .take = [level = gift.level] { request(LevelGiftAsk{level}); }});
        }
        showRows(std::move(rows));
    }

    std::map<std::int32_t, std::int32_t> awards_;  // see `LevelGiftsReply`
};

}  // namespace

VIEW(LEVELBIGIFT, LevelBigGiftView)
