#pragma once
// Leads the player through a step: somebody speaks from a scroll, then a finger shows the one place to touch.
#include "game/conf/guide_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/widgets/touch_hole.hpp"
#include "platform/armature.hpp"

// Where a step points at something, the middle of that. Its height counts from above, from below, in parts of the
// screen, or down from its middle, for dialogs.
std::optional<Point> placeOf(const GuideRow& step);

class GuideView : public BaseView {
public:
    void init() override;

    void enterGuide(const GuideEntry& entry);
    void hideFinger(const GuideWaits& = {});              // until it is known where to point
    void keepInReach(Node* button) { button_ = button; }  // also while somebody speaks

private:
    // --- lines ---
    void showLine();
    void speak();
    void showSpeaker(std::int32_t picture);
    void onPanel(TouchPhase phase, const Touch& touch);
    void goOn();

    // --- their end ---
    void point(std::optional<Point> at);
    bool tellEnd();

    // --- what it points at ---
    bool isThere(const GuideRow& step, Point middle) const;
    void watch(double seconds);
    void pressed();

    // --- sights ---
    void playNewerEffect();
    void playDeviceFlash();

    GuideEntry entry_;
    const GuideRow* step_{};
    std::size_t next_{};  // the line that is spoken next
    bool listens_{};      // a tap leads on: the scroll has unrolled

    Node *panel_{}, *speaker_{}, *plate_{}, *mark_{};
    RichText* words_{};
    Ref<> button_;
    Ref<Armature> scroll_, finger_;
    Ref<TouchHole> hole_;
    std::optional<Point> middle_;  // where it points
    double lost_{};                // seconds since that was last in reach
    int presses_{};                // that led nowhere
};
