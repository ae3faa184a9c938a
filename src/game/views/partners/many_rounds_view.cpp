// Several rounds of a game in a row, and what each of them brought.
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"
#include "message/partners.hpp"
#include "message/rules/partners.hpp"

namespace {

// Runs five rounds of one game, each asked for only after the reply to the one before. setData
// stores the game and announces the first wish through next. Each reply reaches initItem_1, which
// adds a row and, after a pause, calls next again.
class CardFriendOneKeyView : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerRounds& rounds);
    void next();
    void initItem_1(const PartnerRoundReply& reply);

    // played_ counts replies, not wishes, and numbers the rows. game_ must be set before the first
    // reply, which is judged by it.
    std::int32_t game_{}, played_{};
};

}  // namespace

VIEW(CARD_FRIEND_ONEKEY, CardFriendOneKeyView)

void CardFriendOneKeyView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&CardFriendOneKeyView::setData);
    hear(&CardFriendOneKeyView::initItem_1);
    find("Button_sure")->onTap([this] { closeSelfView(); });
}

void CardFriendOneKeyView::setData(const PartnerRounds& rounds) {
    game_ = rounds.game;
    find<Label>("Text_title")->setText(uiText(game_ == PartnerRoundAsk::quiz ? "CARD_15" : "CARD_14"));
    next();
}

void CardFriendOneKeyView::next() { announce(PartnerRounds{game_}); }

void CardFriendOneKeyView::initItem_1(const PartnerRoundReply& reply) {
    constexpr std::int32_t rounds = 5;
    constexpr double pause = 1;
    const PartnerGame game = partnerGame(game_);
    // A quiz round counts as won whatever the reply says. With a gain of 10 and a bonus of 5, a
    // win shows 15 and a loss 10.
    const bool asked = game_ == PartnerRoundAsk::quiz, won = asked || reply.win == 1;
    auto* list = find<ListView>("ListView");
    Node* row = addCopy(*find("round"), *list);
    row->find<Label>("number")->setText(uiText("RES_TEAM_108", {++played_}));
    row->find<Label>("result")->setText(uiText(asked ? "CARD_17" : won ? "CARD_18" : "CARD_19"));
    row->find<Label>("gain")->setText(text(uiText("CARD_12"), "+", game.gain + (won ? game.bonus : 0)));
    for (const char* part : {"result", "gain"}) row->find(part)->slideIn({-400, 0}, 1);
    list->scrollTo(100);
    // Replies one to four ask for another round; the fifth ends the row.
    if (played_ < rounds) after(pause, [this] { next(); });
}
