#pragma once
// A page of the activity hubs. It asks for its state with `ask(...)`, fills itself when it hears the reply, and tells
// how long it lasts; its hub shows that.
#include "game/common/activities.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/widgets/reward_row.hpp"

// What an answer says of a row.
inline std::int32_t valueOf(const std::map<std::int32_t, std::int32_t>& told, std::int32_t row,
                            std::int32_t otherwise = 0) {
    const auto found = told.find(row);
    return found == told.end() ? otherwise : found->second;
}

class ActivityPage : public BaseView {
protected:
    // Land, host, words and colour come from the activity's row. A layout of its own has an <ActivityHost/>, too.
    void open(const std::string& layout = "ActivityPage");
    std::int32_t activity() const;         // whose page this is
    void showHost(std::int32_t activity);  // another one, on a page of several
    void tell(const std::string& fact);    // below his words; "": nothing

    // From each reply that says how long. When nothing is left, the page says that it is over and leads back to the
    // town; and so it does, whatever was told before, when the server closes its activity.
    void lasts(std::int64_t seconds, const std::string& note = "");
    // Or how long a part of it lasts, a day perhaps: `next` asks what follows. Without time, nothing was told.
    void lasts(std::int64_t seconds, std::function<void()> next, const std::string& note = "");
    void staysAfter(std::int64_t seconds, const std::string& note = "");  // it only says that it is over
    void lastsAsPlanned();                                                // where no reply says it
    // Beside all that: until the server's day is over, which may be at noon.
    void dayLasts(std::int64_t seconds, std::function<void()> next);
    void onRecharge(std::function<void()> askAgain);  // what it shows has changed with it
    void showRows(std::vector<RewardRow> rows, RewardRows::Order order = RewardRows::readyFirst);  // in its <Rewards>
    void toFirstRow() { find<TableView>("rows")->scrollTo(0); }                                    // of another tab

private:
    RewardRows rows_;
    Timer nextDay_;
};
