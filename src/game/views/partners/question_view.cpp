// One question, and three answers to pick from.
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/rules/partners.hpp"

namespace {

// Asks one question, lets the player pick once, and shows the right answer before reporting the
// pick. setData fills in the texts, pick marks a wrong choice, reveal brings the right one to the
// middle, and answer announces the pick and closes. Timers lead from one step to the next.
class CardFriendAsk : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerQuestion& question);
    void pick(std::int32_t option);
    void reveal();
    void answer();
    Node* option(std::int32_t place) { return find(text("option_", place)); }

    // Both are places counted from 1. A picked_ of 0 means that nothing has been picked yet.
    std::int32_t right_{}, picked_{};
};

constexpr std::int32_t options = 3, middle = 2;

// Long answers are written smaller.
float sizeFor(std::size_t characters) {
    // Three characters or fewer get 36, four 30, five 24, and six or more 20.
    return characters <= 3 ? 36 : characters == 4 ? 30 : characters == 5 ? 24 : 20;
}

}  // namespace

VIEW(CARD_FRIEND_ASK, CardFriendAsk)

void CardFriendAsk::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&CardFriendAsk::setData);
    for (std::int32_t place = 1; place <= options; ++place) option(place)->onTap([this, place] { pick(place); });
}

void CardFriendAsk::setData(const PartnerQuestion& question) {
    const QuestionRow* row = partnerTables().questions.find(question.subject);
    // Without a row there is nothing to ask, so the view closes and announces no answer.
    if (!row) return closeSelfView();
    right_ = row->answer;
    find<Label>("Text_question")->setText(row->dec);
    for (std::int32_t place = 1; place <= options; ++place) {
        const auto at = static_cast<std::size_t>(place - 1);
        // Places count from 1 and the texts from 0, so place 1 reads the first text. A missing
        // text leaves its option blank.
        const std::string words = at < row->dec_3.size() ? row->dec_3[at] : "";
        auto* label = option(place)->find<Label>("words");
        label->setText(words);
        label->setFontSize(sizeFor(countCharacters(words)));
    }
    constexpr int width = 185;
    find("figure")->add<StandingFigure>(question.card, PropertyMap(), width);
    showItemName(*find<Label>("Text_name"), question.card, {});
}

void CardFriendAsk::pick(std::int32_t place) {
    constexpr float regret = 1.5F;
    // The first pick stands; taps during the pause and the animation change nothing.
    if (picked_) return;
    picked_ = place;
    if (place == right_) return reveal();
    option(place)->find("wrong")->setVisible(true);
    after(regret, [this] {
        option(picked_)->find("wrong")->setVisible(false);
        reveal();
    });
}

// The others go, and the right one comes to the middle.
void CardFriendAsk::reveal() {
    using namespace action;
    constexpr float change = 0.5F, seen = 1;
    Node* right = option(right_);
    for (std::int32_t place = 1; place <= options; ++place)
        if (place != right_) option(place)->run(fadeOut(change));
    // The time until the right answer is in place: none if it is already in the middle, otherwise
    // 0.5 seconds for the others to fade and 0.5 for its own move.
    const float way = right_ == middle ? 0 : 2 * change;
    if (way > 0) {
        // With the right answer at 100 and the middle at 300 the distance is 200, so halfway
        // through it is shifted by 100. From the right-hand place the distance is negative.
        const float distance = option(middle)->position().x - right->position().x;
        right->run(sequence(delay(change), each(change, [distance](Node& node, float part) {
                                node.setShift({distance * part, 0});
                            })));
    }
    after(way, [right] { right->find("right")->setVisible(true); });
    // The mark stays visible for a second, so the answer goes out after 1 second from the middle
    // place and after 2 from the others.
    after(way + seen, [this] { answer(); });
}

void CardFriendAsk::answer() {
    // What the player picked is reported, not what was right.
    announce(PartnerAnswer{picked_});
    closeSelfView();
}
