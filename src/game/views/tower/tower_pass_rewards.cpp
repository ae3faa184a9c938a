// What the stars and the first passes of the tower are worth: three ladders of rewards.
#include "game/cache/tower_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "platform/layout.hpp"

namespace {

using tower_reward::State;

// The numbers of the tabs are cast to this type, so the order and the start at 1 must agree with
// the tabs.
enum Page { stars = 1, firstPasses, allStars };

struct RewardRow {
    std::string label;
    bool starred{};  // the label is a number of stars
    // Points into the tables of the game, not into a copy, and so stays good when the rows are
    // built anew.
    const ItemEntries* items{};
    State state{};
    std::int32_t index{};  // by which it is claimed
};

// The first two numbers of an entry are an id and its state: 7 and 2 store state 2 under id 7.
// Entries with fewer numbers are passed over, and of two entries with the same id the later one
// counts.
std::map<std::int32_t, State> statesIn(const Joined& list) {
    std::map<std::int32_t, State> states;
    for (const std::string& entry : list)
        if (const auto numbers = numbersIn(entry); numbers.size() > 1)
            states[numbers[0]] = static_cast<State>(numbers[1]);
    return states;
}
// An id that the list does not name has not been reached. That is why a page can be drawn with an
// empty map before its reply is there.
State stateOf(const std::map<std::int32_t, State>& states, std::int32_t id) {
    const auto found = states.find(id);
    return found == states.end() ? State::notReached : found->second;
}

// Serves both star ladders, which differ in table and label. The id of a row finds its state and
// is also the index sent when it is claimed.
std::vector<RewardRow> starRows(const Table<TowerStarRow>& table, const char* word,
                                const std::map<std::int32_t, State>& states) {
    std::vector<RewardRow> rows;
    for (const TowerStarRow& row : table)
        rows.push_back({text(uiText(word), row.star), true, &row.items, stateOf(states, row.id), row.id});
    return rows;
}
// Each third floor has one, on the hard way.
std::vector<RewardRow> floorRows(const std::map<std::int32_t, State>& states) {
    constexpr int every = 3, hard = 3;
    std::vector<RewardRow> rows;
    // Goes through floors 3, 6, 9 and so on until one has no row. A floor without first awards
    // adds no line, but does not end the loop.
    for (int floor = every; const TowerFloorRow* row = towerFloorRow(TowerFloor{floor, hard}.id()); floor += every)
        if (!row->first_awards.empty())
            rows.push_back({row->name, false, &row->first_awards, stateOf(states, row->id), row->id});
    return rows;
}

// Three ladders share one table, and page_ says which of them is open. It decides which request is
// sent; the replies come back through take() or takeClaimed(), and show() builds the rows again
// from the states they bring. Nothing is marked as claimed before the reply says so.
class TowerPassRewards : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        table_ = find<TableView>("rewards");
        table_->setList(rows_, [this](Node& row, const auto& one) { fill(row, one); });
        tabs_.addTabs(*this, uiTexts("CLIMB_BTN_STR"));
        tabs_.setBtnCallBack([this](int page, bool) {
            // Draws the ladder at once with nothing reached, and the reply then brings the real
            // states.
            show(static_cast<Page>(page), {});
            askForPage();
            return true;
        });
        find("Button_all")->onTap([this] { claimAll(); });
        // show() keeps this button hidden until boxes_ has a value, so there is one to read here.
        find("Button_box")->onTap([this] { mgr::ViewMgr().showView(view::TOWER_BOX, *boxes_); });

        hear<TowerStarsReply>([this](const auto& reply) {
            // Must come before take(), because show() looks at boxes_ to decide about the button.
            // It is kept even while another page is open.
            boxes_ = StarBoxes{reply.canBuyCount};
            take(stars, reply.starAwardInfoList);
        });
        hear<TowerFirstsReply>([this](const auto& reply) { take(firstPasses, reply.stateList); });
        hear<TowerTotalReply>([this](const auto& reply) { take(allStars, reply.totalStarAwardInfo); });
        hear<TowerStarsClaimReply>([this](const auto& reply) { takeClaimed(stars, reply.starAwardInfoList); });
        hear<TowerFirstsClaimReply>([this](const auto& reply) { takeClaimed(firstPasses, reply.stateList); });
        hear<TowerTotalClaimReply>([this](const auto& reply) { takeClaimed(allStars, reply.totalStarAwardInfoList); });
        askAgain([this] { askForPage(); });
        // The reply that opened this screen comes next, with the first page.
        tabs_.setSelectButton(stars);
        show(stars, {});
    }

private:
    void askForPage() const {
        switch (page_) {
            case stars: return request(TowerStarsAsk{});
            case firstPasses: return request(TowerFirstsAsk{});
            case allStars: return request(TowerTotalAsk{});
        }
    }
    // Type 0 claims the one row named by index; type 1 claims all that can be claimed, and its
    // index is 0.
    void claim(std::int32_t type, std::int32_t index) const {
        switch (page_) {
            case stars: return request(TowerStarsClaimAsk{type, index});
            case firstPasses: return request(TowerFirstsClaimAsk{type, index});
            case allStars: return request(TowerTotalClaimAsk{type, index});
        }
    }
    void claimAll() {
        // Drops what an earlier claim may have left, so that its items are not shown along with
        // these.
        asked_.clear();
        for (const RewardRow& row : rows_)
            if (row.state == State::claimable) asked_.insert(asked_.end(), row.items->begin(), row.items->end());
        claim(1, 0);
    }

    void take(Page page, const Joined& states) {
        // A reply may arrive after the player has turned to another page. Drawing it would throw
        // him back, so it is dropped; turning to that page asks again.
        if (page == page_) show(page, statesIn(states));
    }
    void takeClaimed(Page page, const Joined& states) {
        // Stands before the check of the page, so the items are shown even if the player has moved
        // on. The exchange empties asked_, and a further reply does not show them twice.
        if (!asked_.empty()) showGotItems({.items = merged(std::exchange(asked_, {}))});
        take(page, states);
    }

    // What was claimed stands at the end.
    void show(Page page, const std::map<std::int32_t, State>& states) {
        page_ = page;
        rows_ = page == firstPasses ? floorRows(states)
                : page == stars     ? starRows(getTowerPassStarList(), "CLIMB_REACH", states)
                                    : starRows(getTowerTotalstarList(), "CLIMB_IN_ALL", states);
        // Stable, so both groups keep the order of the ladder: claimed 1, claimable 2 and not
        // reached 3 become 2, 3, 1.
        std::ranges::stable_partition(rows_, [](const RewardRow& row) { return row.state != State::claimed; });
        const TowerState& state = cache::Tower().state;
        find("standing")->setVisible(page != firstPasses);
        find("Button_box")->setVisible(page == stars && boxes_.has_value());
        find<Label>("standing_caption")->setText(uiText(page == stars ? "CLIMB_NOW" : "CLIMB_IN_ALL"));
        find<Label>("standing_value")->setText(toText(page == stars ? state.star : state.totalStar));
        rearrangeAround(*find("standing_value"));
        // With nothing to claim the button is off, so claimAll() is not sent for an empty list.
        find<Button>("Button_all")->setEnabled(std::ranges::count(rows_, State::claimable, &RewardRow::state) > 0);
        table_->reload();
    }

    void fill(Node& cell, const RewardRow& row) {
        cell.find<Label>("label")->setText(row.label);
        cell.find("star")->setVisible(row.starred);
        rearrangeAround(*cell.find("label"));
        showRewards(*cell.find("items"), *row.items);
        auto* button = cell.find<Button>("claim");
        // The states count from 1 and the titles from 0.
        button->setTitle(uiTexts("CLIMB_BTN_GET_STR")[row.state - 1].text());
        button->setEnabled(row.state == State::claimable);
        // Takes a copy of the row, because show() replaces rows_ with each reply.
        button->onTap([this, row] {
            // Replaces the list instead of adding to it: this claim brings the items of one row.
            asked_ = *row.items;
            claim(0, row.index);
        });
    }

    Page page_{stars};
    PageButton tabs_;
    TableView* table_{};
    std::vector<RewardRow> rows_;
    std::optional<StarBoxes> boxes_;  // for sale today
    ItemEntries asked_;               // what the claim that is on its way will bring
};

}  // namespace

VIEW(TOWER_REWARDS, TowerPassRewards)
