#pragma once
// The first thing the login scene shows: brings the data up to date, then hands over to the login screen.
#include "game/manager/view.hpp"
#include "game/utils/update_checker.hpp"

class UpdateCheckView : public BaseView, public UpdateScreen {
public:
    void init() override;
    void entered() override;
    void left() override { updater_.reset(); }

    void setWordMiddle(const std::string& text, const std::string& suffix = "") override;
    void updateIng(const std::string& text, float percent) override;
    void ask(const std::string& text, const std::string& answer, std::function<void()> then) override;
    void startChecking() override;
    void restartCheck() override;

private:
    std::unique_ptr<UpdateChecker> updater_;
    Node* panelUpdate_{};
    Label *lab_middel_{}, *lab_{}, *info_{};
    ProgressBar* bar_{};
};
