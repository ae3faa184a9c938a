// Rankings of the festival square, by touch.
#include "message/rules/rich_ranks.hpp"
#include "support/activity_pages.hpp"

namespace {

class Ranks : public ActivityPages {
protected:
    void tapHeart(std::string_view place) { engine().tap(the(place).find("praise")->worldBox().centre()); }
};

TEST_F(Ranks, ThoseOnTheStageArePraised) {
    createRole();
    ann().reachLevel(30);
    enterGame();
    engine().setWallTime(static_cast<double>(nextMidnight(GameServer::now()) + 12 * anHour));
    openOn(1, 1012, view::OPENACTPRAISE);
    const std::int64_t diamonds = ann().money(money::diamonds);
    tapHeart("place_1");
    tapHeart("place_1");
    waitUntil([] { return isOpen(view::PACKGETITEM); }, "thanks");
    tapOn("Button_sure");
    run(1);
    EXPECT_EQ(ann().money(money::diamonds), diamonds + 10);
    EXPECT_EQ(value(property_index::OPEN_ACT_PRAISE), 9);
    loseAnswer([this] { tapHeart("place_2"); });
    run(1);
    EXPECT_EQ(textOf("fact"), uiText("RICH_RANK_DESC6", {8}));

    server.trouble.refuse[OpeningRichRank::PraiseAsk::id] = OpeningRichRank::PraiseReply::oftenEnough;
    tapHeart("place_2");
    waitUntil([this] { return toast() == uiText("RICH_RANK_DESC41"); }, "the refusal");
    tapOn("refresh");
    run(0.5);
    tapOn("refresh");
    EXPECT_EQ(toast(), uiText("RICH_RANK_DESC39", {5}));
    tapOn("yesterday");
    run(0.5);
    look("yesterday");
    EXPECT_TRUE(isOpen(view::OPEN_YESTERDAY_RANK));
}

}  // namespace
