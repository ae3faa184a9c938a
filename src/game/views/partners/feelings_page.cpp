// One partner, how close he is, and the two games that bring him closer.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/navigation.hpp"
#include "game/common/partners.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/partners_proxy.hpp"
#include "game/screens/islands.hpp"
#include "game/screens/partners.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/partners/feeling_panel.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/swipes.hpp"
#include "message/rules/constants.hpp"
#include "platform/tones.hpp"

namespace {

// The screen holds two states of a feeling: shown_ is what the bar displays, the cache what has
// been reached. A round goes out through send_129502, onRound takes the reply, and exp_addCallBack
// then lets shown_ run up to the cache.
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
    // Empty until the first reply. It holds the free rounds used and the current question, and no
    // round is sent without it.
    std::optional<FeelingReply> games_;
    bool automatic_{};  // the round that is under way is one of several
    Timer steps_;
};

constexpr std::int32_t games[] = {PartnerRoundAsk::guess, PartnerRoundAsk::quiz};

}  // namespace

VIEW(CARD_FRIEND_FEEL, CardFriendfeel)

void CardFriendfeel::init() {
    showtype = view_show_type::UI;
    addSelfView();
    takes(&CardFriendfeel::setData);
    hear(&CardFriendfeel::answer);
    hear(&CardFriendfeel::nextRound);
    // Just the partners the player has are copied, and index_ counts in this list.
    for (const PartnerCard& card : partnerCards())
        if (card.isget) partners_.push_back(card);

    onLeaf(
        *this, "stage", 40, [this](int way) { leaf(way); }, Finger::draws);
    find("plate")->onTap([] { mgr::ViewMgr().showView(view::CARD_FEIEND_MAP); });
    find("Button_help")->onTap([this] {
        if (partner()) mgr::ViewMgr().showView(view::CARD_FEIEND_TIPS, PartnerFeeling{partner()->mId, shown_.level});
    });
    for (const std::int32_t game : games) {
        find<Label>(text("gain_", game))->setText(text(uiText("CARD_12"), "+", partnerGame(game).gain));
        find(text("Button_game_", game))->onTap([this, game] { press(game); });
        find(text("auto_", game))->onTap([this, game] { tick(game); });
        find(text("auto_", game))->setVisible(!inReview());
    }
    find("panel")->slideIn({0, -300}, 0.5F);

    hear<FeelingReply>([this](const FeelingReply& reply) { games_ = reply; });
    askAgain([this] { askForGames(); });
    hear(&CardFriendfeel::onRound);
    redrawOn<PartnersChanged>();
    hear<CardBondsReply>([this](const auto&) { show(); });  // after a lost line
    redrawOn<MoneyChanged>();
    // The bar starts to run when one of these two screens has gone, so the player sees it move.
    hear<ViewGone>([this](const ViewGone& gone) {
        if (*gone.name == view::DIG_HELPOVER || *gone.name == view::CARD_FRIEND_ONEKEY) exp_addCallBack();
    });
}

void CardFriendfeel::updateUi() {
    find<Label>("Text_initiative")->setText(toText(G_team_111()));
    rearrangeAround(*find("Text_initiative"));
    // Both games are paid from the same money, so one amount is compared with each price. Having
    // exactly the price is enough.
    const std::int64_t held = cache::Fortune().getMoneyByType(money::activity);
    for (const std::int32_t game : games) {
        const std::int64_t price = partnerGame(game).price;
        auto* label = find<Label>(text("held_", game));
        label->setText(G_transFormMoney(held));
        label->setColor(held < price ? tone::bad : tone::bright);
        find<Label>(text("price_", game))->setText(text("/", G_transFormMoney(price)));
        rearrangeAround(*label);
    }
}

// --- who is shown ---

void CardFriendfeel::setData(const PartnerSeen& wish) {
    // A card that is not in the list falls back to the first partner.
    const auto found = std::ranges::find(partners_, wish.card, &PartnerCard::mId);
    index_ = found == partners_.end() ? 0 : static_cast<std::size_t>(found - partners_.begin());
    updateUi();
    show();
}

// Null when the list is empty, which callers have to check before they use it.
const PartnerCard* CardFriendfeel::partner() const { return index_ < partners_.size() ? &partners_[index_] : nullptr; }

void CardFriendfeel::leaf(int way) {
    if (partners_.size() < 2) return;
    const std::size_t count = partners_.size();
    // Adding the count first lets a step of -1 work in unsigned numbers: from 0 among 5 partners
    // it gives 4, and +1 from 4 gives 0.
    index_ = (index_ + count + static_cast<std::size_t>(way)) % count;
    show();
}

void CardFriendfeel::show() {
    // A bar still running belongs to the partner shown before; its next step would otherwise work
    // on the new one.
    steps_.stop();
    const PartnerCard* card = partner();
    for (const char* part : {"plate", "panel", "Button_left", "Button_right"}) find(part)->setVisible(card != nullptr);
    find("nobody")->setVisible(!card);
    if (!card) return;
    askForGames();
    // Takes over what has been reached at once, without a run of the bar.
    shown_ = cache::CardFriend().getDataByMid(card->mId)->feeling;
    announce(PartnerSeen{card->mId});

    constexpr int width = 210;
    find("figure")->removeChildren();
    find("figure")->add<StandingFigure>(card->mId, card->propertys(), width);
    showItemName(*find<Label>("Text_name"), card->mId, card->propertys());
    find("Image_team")->setVisible(card->card != nullptr);
    setFeelLv();
}

// Needs a partner. Level, bar and gifts are drawn from shown_, not from the cache, so the gifts
// rise together with the bar.
void CardFriendfeel::setFeelLv() {
    const ItemId card = partner()->mId;
    showFeeling(*find("feeling"), card, shown_);
    showGifts(*find("gifts"), worthOfFeeling(card, shown_.level), partner()->card != nullptr);
}

// --- rounds ---

void CardFriendfeel::askForGames() const {
    if (partner()) proxy::CardFriend().send_msg(FeelingAsk{partner()->mId});
}

// The box is switched by hand, since a tick counts only if the level or the VIP level is high
// enough; one of the two will do. Otherwise it is cleared and the player is asked to recharge.
void CardFriendfeel::tick(std::int32_t game) {
    auto* box = find<CheckBox>(text("CheckBox_", game));
    const Value& least = gate("hbqm_lv");  // the player's level, or his VIP level
    const bool open =
        cache::Player().getLevel() >= least[0].integer() || cache::Player().getVip() >= least[1].integer();
    if (open) return box->setChecked(!box->checked());
    box->setChecked(false);
    askRecharge(uiText("CARD_29", {least[1], least[0]}));
}

void CardFriendfeel::press(std::int32_t game) {
    // A tap is dropped while a round is still waiting for its reply, so two taps do not send two
    // rounds.
    if (!partner() || mgr::NetMgr().isAsked<PartnerRoundAsk>()) return;
    // Without a question from the server the tap merely asks for one, and the player has to tap
    // again.
    if (!games_ || !games_->subjectId) return askForGames();
    // Money is looked at just when the free round of this game is spent.
    if (isSpent(games_->freeSign, game) && !G_BuyAnything(money::activity, partnerGame(game).price)) return;
    // Brings shown_ level with the cache, so the next line judges the level reached and not one
    // the bar is still passing.
    show();
    if (shown_.level >= topFeeling(partner()->mId)) return G_TipsOfstr(uiText("CARD_13"));
    // With the box ticked, a window for several rounds opens. Otherwise the quiz first asks its
    // question and sends when the answer comes in, while the guess is sent at once.
    if (playsOn(game)) {
        mgr::ViewMgr().showView(view::CARD_FRIEND_ONEKEY, PartnerRounds{game});
    } else if (game == PartnerRoundAsk::quiz) {
        mgr::ViewMgr().showView(view::CARD_FRIEND_ASK, PartnerQuestion{games_->subjectId, partner()->mId});
        mgr::Guide().completeGuide("onbtnAskCall");
    } else {
        automatic_ = false;
        send_129502(game, 0);
        mgr::Guide().completeGuide("onbtnQuanCall");
    }
}

void CardFriendfeel::answer(const PartnerAnswer& answer) {
    automatic_ = false;
    send_129502(PartnerRoundAsk::quiz, answer.option);
}

// Whoever lets them play on knows every answer.
void CardFriendfeel::nextRound(const PartnerRounds& rounds) {
    // Looked up for each round, because a quiz reply brings the next question. An unknown question
    // is answered with 0.
    const QuestionRow* question = games_ ? partnerTables().questions.find(games_->subjectId) : nullptr;
    automatic_ = true;
    send_129502(rounds.game, question ? question->answer : 0);
}

// All rounds pass through here, so the conditions are checked again: several rounds in a row can
// reach the highest level without another press. The level comes from the cache because the bar
// may lag behind.
void CardFriendfeel::send_129502(std::int32_t game, std::int32_t option) {
    if (!partner() || !games_) return;
    const ItemId card = partner()->mId;
    if (cache::CardFriend().getDataByMid(card)->feeling.level >= topFeeling(card))
        return G_TipsOfstr(uiText("CARD_13"));
    if (mgr::NetMgr().isAsked<PartnerRoundAsk>()) return;
    const bool asks = game == PartnerRoundAsk::quiz;
    // Question and answer belong to the quiz; the guess sends 0 for both.
    proxy::CardFriend().send_msg(PartnerRoundAsk{card, game, asks ? games_->subjectId : 0, asks ? option : 0});
}

void CardFriendfeel::onRound(const PartnerRoundReply& reply) {
    if (!games_) return;
    // Games are kept as bits, so a free round is marked as used without touching the other: 1
    // joined with 2 gives 3.
    games_->freeSign |= reply.upType;
    // The id of the next question replaces the one just answered.
    if (reply.upType == PartnerRoundAsk::quiz) games_->subjectId = reply.subjectId;
    if (!partner()) return;
    if (automatic_) {
        // While the window for several rounds is open the bar waits, and its closing starts the
        // run. If it has closed before the reply, the run starts here.
        if (!mgr::ViewMgr().isOpen(view::CARD_FRIEND_ONEKEY)) exp_addCallBack();
        return;
    }
    if (reply.upType == PartnerRoundAsk::quiz)
        mgr::ViewMgr().showView(view::DIG_HELPOVER, PartnerResult{reply.upType, reply.win == 1});
    else
        mgr::ViewMgr().showView(view::DIG_HELPVIEW,
                                GuessingGame{{.mId = reply.mid, .propertys = partner()->propertys()}, reply.win == 1});
}

// --- what they brought: the bar runs up to it, level by level ---

void CardFriendfeel::exp_addCallBack() {
    constexpr double pace = 0.2;
    // Nothing to run when the display already matches the cache.
    if (!partner() || cache::CardFriend().getDataByMid(partner()->mId)->feeling == shown_) return;
    steps_ = every(pace, [this] { step(); });
}

// One beat of the run. The cache is read anew each time, so closeness won in the meantime moves
// the goal along.
void CardFriendfeel::step() {
    constexpr std::int64_t stepsOfLevel = 10;
    const Feeling& reached = cache::CardFriend().getDataByMid(partner()->mId)->feeling;
    const bool sameLevel = reached.level <= shown_.level;
    // On the way to a higher level the goal is the full bar of the level on display; on the last
    // level it is the closeness actually reached.
    const std::int64_t goal = sameLevel ? reached.exp : neededAt(partner()->mId, shown_.level);
    // A goal of 100 moves by 10 a step. A goal of 7 would give 0, and the bar would stand still
    // for good, hence at least 1.
    shown_.exp += std::max<std::int64_t>(1, goal / stepsOfLevel);
    if (shown_.exp >= goal) {
        // show() stops the timer and takes the exact values from the cache, so a step beyond the
        // goal does not stay on display.
        if (sameLevel) return show();
        rise();
    }
    setFeelLv();
}

// Moves the display up by one level and empties the bar. What the last step went too far is
// dropped, as the true amount is in the cache.
void CardFriendfeel::rise() {
    constexpr const char* light = "404809";
    constexpr std::size_t burst = 3;
    ++shown_.level;
    shown_.exp = 0;
    auto* effect = showEffect(*find("lights"), light, burst);
    // The effect takes itself away when it has played, so repeated rises do not pile up on the
    // node.
    effect->onComplete([effect] { effect->remove(); });
    G_TipsOfstr(uiText("CARD_86"));
}
