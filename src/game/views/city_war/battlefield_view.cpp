// Who has fought for a city lately, and where the player was one of them.
#include "game/common/abroad.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/city_war.hpp"
#include "game/widgets/match_row.hpp"
#include "game/widgets/page_button.hpp"
#include "message/rules/city_war.hpp"
#include "platform/calendar.hpp"

namespace {

// A side without a name stands for undefended walls; otherwise the town is cut off.
std::string nameOf(const CityBattle::Side& side) {
    return side.name.empty() ? uiText("CITY_NOBODY") : partsOf(side.name).name;
}

void showBattle(Node& row, const CityBattle& battle) {
    const std::tm when = calendarTime(battle.time);
    // Binds references to the two sides, so nothing is copied.
    const auto& [attacker, defender] = std::tie(battle.attacker, battle.defender);
    // Hours and minutes are padded, so five past nine reads 09:05. Each side follows with its
    // power before and after the battle.
    row.find<Label>("title")->setText(
        uiText("CITY_FOUGHT", {formatText("%02d:%02d", {when.tm_hour, when.tm_min}), attacker.before, attacker.after,
                               defender.before, defender.after}));
    // The empty handler means that there is no replay to watch.
    showMatch(row, nameOf(attacker), nameOf(defender), battle.won, {});
}

class KingBattlefieldView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        // The table is given battles_ once; setData() later changes that same vector and reloads.
        find<TableView>("battles")->setList(battles_, showBattle);
        takes(&KingBattlefieldView::choose);
        hear(&KingBattlefieldView::setData);
        pages_.addTabs(*this, uiTexts("CITY_LOG_PAGES"));
        pages_.setBtnCallBack([this](int page, bool) { return askPage(page), true; });
        // Repeats the request for the page that is open, with the city chosen before.
        askAgain([this] { askPage(pages_.getSelectedIndex()); });
    }

private:
    void choose(const CityChosen& chosen) {
        // Must be set before the first click, as askPage() sends city_ along.
        city_ = chosen.cityId;
        pages_.initClick(CityLogAsk::everybody);
    }
    void askPage(int page) const { request(CityLogAsk{page, city_}); }

    void setData(const CityLogReply& reply) {
        battles_.clear();
        // Entries that cannot be read are left out. Of three events with one unreadable, two rows
        // remain, and the note for an empty list depends on what was read.
        for (const std::string& event : reply.events)
            if (auto battle = CityBattle::read(event)) battles_.push_back(std::move(*battle));
        find("nothing")->setVisible(battles_.empty());
        find<TableView>("battles")->reload();
    }

    std::int32_t city_{};
    std::vector<CityBattle> battles_;
    PageButton pages_;
};

VIEW(KING_BATTLE_FIELD, KingBattlefieldView)

}  // namespace
