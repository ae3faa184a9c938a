#pragma once
// The clearing where sleepwalkers are sealed, one strip of paper after the other.
#include "game/manager/view.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/adventure.hpp"
#include "message/rules/adventure.hpp"
#include "platform/widgets.hpp"

class StandingFigure;

class AdventureView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;
    void updateUi() override;

    Point getQiyuBtnPoint() const;  // where an announced encounter flies to

private:
    struct Share {  // of what a reply has brought, lying on the ground
        Ref<Node> icon;
        std::int64_t exp{}, gold{};
    };

    // --- who stands there ---
    void meet(const SleeperRow& sleeper);
    void showLife(std::int64_t life);
    void showAttempts();
    void speak(const std::vector<std::string>& first);
    void stick(std::size_t number);
    void snore();

    // --- blows ---
    void strike();
    void play(const AdventureStrikeReply& reply);
    void hit(std::int64_t damage, std::int64_t exp, std::int64_t gold);
    void slash(bool great);
    void fall(const ItemEntries& left);
    void drop(const std::string& picture, Share share);
    void sumUp();

    // --- all strips at once ---
    void setAllAtOnce(bool wanted);

    void pointAtBoss();

    const SleeperRow* sleeper_{};
    Ref<StandingFigure> figure_;
    Ref<SpeechBubble> bubble_;
    std::int64_t life_{};  // that the bar shows
    std::size_t strips_{};
    bool playing_{}, asksFirst_{true};
    std::vector<Share> shares_;
    Timer speech_;
    Ref<Node> hint_;
};
