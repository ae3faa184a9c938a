#pragma once
// Tells a story: two speakers take turns, and at the end they may ask the player something.
#include "game/conf/guide_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"

class DialogView : public BaseView {
public:
    void init() override;
    void enterDialog(const PlotEntry& entry);
    void onCloseSelfView() override;

private:
    // --- its course ---
    void tell(const PlotContextRow* plot);
    void goOn();
    void ask(const PlotDialogRow& question);
    void offer(const PlotDialogRow& question);
    void choose(std::int32_t answer);
    void follow(double seconds, std::function<void()> step);

    // --- its sights ---
    void speak(const PlotDialogRow& line);
    void showSpeaker(char side, const std::optional<PlotSpeaker>& speaker, bool speaks);
    void growBubble(const PlotDialogRow& line, const Node& speaker, float offset);

    // --- its end ---
    void addDefaultAnswers();
    void remember();

    PlotEntry entry_;
    std::vector<std::int32_t> lines_;
    std::size_t next_{};
    std::int32_t question_{};
    std::vector<std::int32_t> chosen_;
    std::function<void()> step_;  // what a tap does, and what happens by itself before long
    Timer waiting_;
    bool over_{};
};
