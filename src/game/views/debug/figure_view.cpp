/*
 * Writes a level, a VIP level and an experience bar into a sample panel; setLv must precede
 * setExp, whose cap depends on the level.
 */
#include "game/views/debug/figure_view.hpp"

void FigureView::init() {
    showtype = view_show_type::UI;
    addSelfView("FigureView");
}

void FigureView::setLv(int level) {
    level_ = level;
    find<Label>("level")->setText(text("Lv.", level));
}

void FigureView::seVip(int level) { find<Label>("vip")->setText(text("VIP", level)); }

void FigureView::setExp(int experience) {
    // Level 3 gives a cap of 30, level 12 one of 80. Experience at or above the cap leaves the bar
    // unchanged.
    const int cap = std::clamp(level_, 1, 8) * 10;
    if (experience >= cap) return print("数据异常");
    find<ProgressBar>("exp")->setPercent(100.0F * static_cast<float>(experience) / static_cast<float>(cap));
    find<Label>("exp_text")->setText(text(experience, "/", cap));
}
