/*
 * Shows a ranking by stars and the rewards for them, both fed by one stored reply. The reward list
 * only points at configuration rows and is sorted anew when a claim is answered, since claimed
 * rewards go to the end.
 */
#pragma once
// Who has won the most stars, and what all stars together are worth.
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"
#include "message/campaign.hpp"
#include "message/stage_row.hpp"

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
    bool isClaimed(const StarAwardRow& reward) const { return data_.gotStars.contains(reward.stars); }

    StarRankReply data_;
    std::vector<const StarAwardRow*> rewards_;
    TableView *gazers_{}, *rewardList_{};
    PageButton tabs_;
};
