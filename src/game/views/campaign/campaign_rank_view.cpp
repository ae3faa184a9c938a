// Who has won the most stars, and what all stars together are worth.
#include "game/cache/player_cache.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/campaign.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/rank_place.hpp"
#include "message/campaign.hpp"
#include "message/stage_row.hpp"
#include "platform/tones.hpp"

namespace {

// Two pages share one reply: the ranking and the rewards for stars. initData fills both from it;
// the answer to a claim only marks the reward in `data_` and draws the reward list again.
class CopyRankView : public BaseView {
public:
    void init() override;

private:
    void initData(const StarRankReply& reply);
    void onR507005(const StarAwardReply& reply);
    void setRedPoint();
    void showTitle();
    void show(int page);

    void fillGazer(Node& row, std::size_t at);
    void fillOwn();
    void sortRewards();
    void fillReward(Node& row, std::size_t at);
    // Only the presence of the key counts; the value stored under it is not looked at.
    bool isClaimed(const StarAwardRow& reward) const { return data_.gotStars.contains(reward.stars); }

    StarRankReply data_;
    // Points at the rows of the configuration, in the order in which they are shown. The rows must
    // stay where they are for as long as the view uses them.
    std::vector<const StarAwardRow*> rewards_;
    TableView *gazers_{}, *rewardList_{};
    PageButton tabs_;
};

constexpr int ranking = 1, rewards = 2;

std::string guildText(const std::string& guild) {
    return guild.empty() ? uiText("COPY_DESC_GHW") : uiText("COPY_DESC_GHMZ", {guild});
}

// Serves the rows of the table as well as the player's own line. Ranks 1 to 3 are marked; 0 stays
// white just as 4 does.
void showGazer(Node& row, std::int32_t rank, const std::string& name, const std::string& guild, std::int32_t stars) {
    const bool isGreat = rank >= 1 && rank <= 3;
    showRank(row, rank);
    for (const auto& [label, words] :
         {std::pair("name", name), std::pair("guild", guildText(guild)), std::pair("stars", toText(stars))}) {
        row.find<Label>(label)->setText(words);
        row.find<Label>(label)->setColor(isGreat ? tone::marked : tone::white);
    }
}

}  // namespace

VIEW(COPY_RANK, CopyRankView)

void CopyRankView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&CopyRankView::initData);
    hear(&CopyRankView::onR507005);
    askAgain([] { request(StarRankAsk{}); });
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == property_index::RED_COPY_RANK) setRedPoint();
    });
    // Both tables read `data_` and `rewards_` through `this` whenever they ask, so a change needs
    // a reload but no new source.
    gazers_ = find<TableView>("gazers");
    gazers_->setSource({.count = [this] { return data_.ranking.size(); },
                        .fill = [this](Node& row, std::size_t at) { fillGazer(row, at); }});
    rewardList_ = find<TableView>("rewards");
    rewardList_->setSource({.count = [this] { return rewards_.size(); },
                            .fill = [this](Node& row, std::size_t at) { fillReward(row, at); }});
    for (const char* name : {"Button_ranking", "Button_rewards"}) tabs_.addButton(find<Button>(name));
    tabs_.setBtnCallBack([this](int page, bool) { return show(page), true; });
    showTitle();
    setRedPoint();
}

void CopyRankView::showTitle() {
    const TitleRow* title = conf::Title().getDataById(title_id::firstByStars);
    // Without a row for this title, icon and words stay as the layout has them.
    if (!title) return;
    find<Image>("titleIcon")->setPicture(conf::Title().getIcon(title->id));
    std::string words = uiText("CARD_110");
    const Value& names = uiTexts("DEC_NEW_03");
    // The names are looked up by the property's number as text, and the values are hundredths of a
    // percent: 500 is written as +5%.
    for (const int property : {202, 203, 205})
        words += text(names[toText(property)].text(), "+", valueIn(title->att, property) / 100, "%  ");
    find<Label>("titleWords")->setText(words);
}

// Places that nobody holds yet are seen, too.
void CopyRankView::initData(const StarRankReply& reply) {
    constexpr std::size_t atLeast = 10;
    data_ = reply;
    // A short ranking is filled up to ten: after 7 entries come the ranks 8, 9 and 10. A longer
    // one stays as it is.
    while (data_.ranking.size() < atLeast)
        data_.ranking.push_back(
            {.ranking = static_cast<std::int32_t>(data_.ranking.size()) + 1, .roleName = uiText("RES_GG_70")});
    sortRewards();
    fillOwn();
    // Chosen last, because show draws its table from what was prepared above.
    tabs_.initClick(ranking);
}

void CopyRankView::show(int page) {
    find("Panel_ranking")->setVisible(page == ranking);
    find("Panel_rewards")->setVisible(page == rewards);
    // Only the table in sight is reloaded; the other catches up when its tab is chosen.
    if (page == ranking) gazers_->reload();
    else rewardList_->reload();
}

void CopyRankView::setRedPoint() {
    tabs_.setNumber(rewards, cache::Player().getProperty(property_index::RED_COPY_RANK));
}

// --- the ranking ---

void CopyRankView::fillGazer(Node& row, std::size_t at) {
    const StarGazer& gazer = data_.ranking[at];
    // The rank shown is the place in the list, not the entry's own `ranking`, so the order of the
    // reply decides.
    const auto rank = static_cast<std::int32_t>(at) + 1;
    row.find<Image>("plate")->setPicture(rank <= 3 ? "theme:row-on" : "theme:row");
    showGazer(row, rank, gazer.roleName, gazer.guildName, gazer.value);
}

void CopyRankView::fillOwn() {
    // The name comes from the player's cache and the stars from the sum in the reply, so the line
    // is complete even if the player is not among the rows.
    showGazer(*find("own"), data_.myRanking.ranking, cache::Player().getName(), data_.myRanking.guildName,
              data_.starSum);
}

// --- the rewards ---

void CopyRankView::sortRewards() {
    rewards_.clear();
    for (const StarAwardRow& row : conf::Copy().getFbAwards()) rewards_.push_back(&row);
    // False sorts before true, so open rewards come first and claimed ones last, each group from
    // few stars to many: with 10 claimed, and 20 and 30 open, the order is 20, 30, 10.
    std::ranges::stable_sort(rewards_, {},
                             [this](const StarAwardRow* row) { return std::pair(isClaimed(*row), row->stars); });
}

void CopyRankView::fillReward(Node& row, std::size_t at) {
    const StarAwardRow& reward = *rewards_[at];
    // The exact number is enough: 30 stars reach a reward for 30, but not one for 31.
    const bool claimed = isClaimed(reward), reached = reward.stars <= data_.starSum;
    row.find<Label>("needed")->setText(text(uiText("COPY_DESC_ZYTGD1"), reward.stars));
    row.find<Label>("progress")
        ->setText(data_.starSum <= reward.stars ? text("(", data_.starSum, "/", reward.stars, ")") : "");
    showRewards(*row.find("items"), reward.award);
    auto* claim = row.find<Button>("claim");
    claim->setEnabled(reached && !claimed);
    claim->setTitle(uiText(claimed ? "COPY_DESC5" : "HSUI_DESC1"));
    // The number of stars is copied into the handler, as the place of a reward in `rewards_`
    // changes with the next sorting.
    claim->onTap([stars = reward.stars] { request(StarAwardAsk{stars}); });
}

void CopyRankView::onR507005(const StarAwardReply& reply) {
    // An answer with 0 stars marks nothing. Otherwise the key alone makes isClaimed true, and the
    // sorting below moves the reward behind the open ones.
    if (reply.star > 0) data_.gotStars[reply.star] = 1;
    sortRewards();
    rewardList_->reload(true);
}
