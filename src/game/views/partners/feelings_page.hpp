#pragma once
// One partner, how close he is, and the two games that bring him closer.
#include "game/common/partners.hpp"
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"

class CardFriendfeel : public BaseView {
public:
    void init() override;
    void updateUi() override;  // prices and the initiative of all

private:
    void setData(const PartnerSeen& wish);
    const PartnerCard* partner() const;
    void show();
    void setFeelLv();
    void leaf(int way);

    // --- rounds ---
    void askForGames() const;
    void tick(std::int32_t game);
    bool playsOn(std::int32_t game) { return find<CheckBox>(text("CheckBox_", game))->checked(); }
    void press(std::int32_t game);
    void answer(const PartnerAnswer& answer);
    void nextRound(const PartnerRounds& rounds);
    void send_129502(std::int32_t game, std::int32_t option);
    void onRound(const PartnerRoundReply& reply);

    // --- what they brought ---
    void exp_addCallBack();
    void step();
    void rise();

    std::vector<PartnerCard> partners_;  // as they stood when the screen opened
    std::size_t index_{};
    Feeling shown_;  // runs after that in the cache
    std::optional<FeelingReply> games_;
    bool automatic_{};  // the round that is under way is one of several
    Timer steps_;
};
