#pragma once
// The map of the campaign: the chapters, the stages of one of them, and its boxes.
#include "game/cache/campaign_cache.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/shared.hpp"

class CopyView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseHandler() override;

private:
    // --- difficulty and chapters ---
    void wireChapters();
    void switchTo(std::int32_t difficulty);
    void showDifficulty(std::int32_t centre);  // the stage to begin with
    void fillChapter(Node& cell, std::int32_t number);
    void choose(std::int32_t number);
    void showChapter();
    void refreshChapter(const ChapterChanged& change);
    std::int32_t chapter() const { return chapterOf(centre_); }

    // --- its stages ---
    void showStages(bool fresh);
    void showNext(const ChapterInfo& info);
    void scrollToCentre();
    void tellStory();
    void pointAt(const GuidePlace& place);

    // --- its stars ---
    void showStars(const ChapterInfo& info);
    void showBox(int number, std::int32_t stars, const ChapterInfo& info);
    void showGuest(const ItemEntries& box, bool waits);
    void openBox(int number);

    // --- beside the road: copy_view_sides.cpp ---
    void wireSides();
    void showRole();
    void showSides();
    void passSecond();
    void showRebel();
    void introduceArtifact(bool afterBattle);
    void bringArtifact();

    void comeBack(const FightEnd& end) { end_ = end; }
    void nextStep(const NextStep& step);

    TableView* chapters_{};
    std::int32_t centre_{}, furthest_{};  // stages
    std::optional<FightEnd> end_;         // the battle that the player comes from
    bool drawn_{};
};
