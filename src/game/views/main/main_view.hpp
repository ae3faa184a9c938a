#pragma once
// The main page: the town, from which the player sets out to everything else.
#include <optional>

#include "game/manager/view.hpp"
#include "game/views/main/task_reminder.hpp"

struct GuidePlace;

class MainView : public BaseView {
public:
    void init() override;
    void entered() override;
    void updateUi() override;

private:
    void wireEntries();
    void placeHelper();
    void hideWhatIsNotToBeHad();
    void hidbtn();
    void tick();
    void setGuide(const GuidePlace& asked);

    // Buttons that come and go.
    void updateOnlineGift();
    void updateTimedItem();
    void updateEvents();
    void updateHint();

    std::optional<TaskReminder> reminder_;
};
