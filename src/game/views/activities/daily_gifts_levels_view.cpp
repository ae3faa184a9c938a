// A gift for each few levels.
#include "game/screens/daily_gifts.hpp"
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
        // Erasing is enough to mark the gift as taken: showGifts reads a reached level without an
        // entry in just that way.
        hear<LevelGiftReply>([this](const LevelGiftReply& reply) {
            awards_.erase(reply.level);
            showGifts();
        });
        ask(LevelGiftsAsk{});
    }

private:
    // The player's level is stored together with the awards and must not be read afresh in
    // showGifts. If the reply came at level 20 it has no entry for 25; on reaching 25 with the
    // page open, that gift would look taken.
    void setData(const LevelGiftsReply& reply) {
        awards_ = reply.awards;
        level_ = cache::Player().getLevel();
        showGifts();
    }

    void showGifts() {
        tell(uiText("ACTIVE_TEXT33", {level_}));
        std::vector<RewardRow> rows;
        for (const LevelGiftRow& gift : dailyGifts().levels) {
            // At level 20, a gift for 10 without an entry is taken, one for 20 whose entry says
            // waiting can be claimed, and one for 30 still waits. A reached level with any other
            // entry also waits.
            const bool isTaken = gift.level <= level_ && !awards_.contains(gift.level);
            const bool isReady = valueOf(awards_, gift.level) == LevelGiftsReply::waiting;
            rows.push_back({.caption = uiText("HSUI_DESC11", {gift.level}),
                            .items = gift.gifts,
                            .state = isTaken   ? RewardRow::taken
                                     : isReady ? RewardRow::ready
                                               : RewardRow::waits,
                            .take = [level = gift.level] { request(LevelGiftAsk{level}); }});
        }
        // The rows are built anew after each reply, so a claim needs no search for the row it
        // belongs to.
        showRows(std::move(rows));
    }

    std::map<std::int32_t, std::int32_t> awards_;  // see `LevelGiftsReply`
    std::int32_t level_{};                         // of the player, when it came
};

}  // namespace

VIEW(LEVELBIGIFT, LevelBigGiftView)
