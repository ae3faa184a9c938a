#pragma once
// The daily dungeons: those of today first. Each has a page with its boss, who has something to say.
#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/rules/dungeons.hpp"

class DayFubenView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void setData();
    void warCallBack(const DungeonPage& wanted);
    int firstPage() const;
    void select(std::size_t page);
    void showEntry(Node& entry, const DungeonRow& dungeon);
    void showFight();
    void fight();
    void speak();

    std::vector<const DungeonRow*> dungeons_;
    std::optional<std::size_t> selected_;
    Ref<SpeechBubble> bubble_;
    Timer speaking_, turning_;
};
