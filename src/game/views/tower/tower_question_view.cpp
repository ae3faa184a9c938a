// What the tower asks before something is spent or given up.
#include "game/base/colors.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/utils/user_default.hpp"
#include "game/widgets/tips_view.hpp"
#include "platform/tones.hpp"

namespace {

// The texts of a question with its values between them: text, value, text, value ...
std::vector<TipsPiece> between(std::size_t question, const std::vector<TipsPiece>& values) {
    // The number of a question starts at 1, its place in the list at 0.
    const Value& texts = uiTexts("CLIMB_DLG_STR")[question - 1];
    std::vector<TipsPiece> pieces;
    // Takes turns until both lists are used up. Two texts around one value give text, value, text;
    // with no values the texts simply follow one another.
    for (std::size_t place = 0; place < std::max(texts.size(), values.size()); ++place) {
        if (place < texts.size()) pieces.push_back({texts[place].text(), tone::pale});
        if (place < values.size()) pieces.push_back(values[place]);
    }
    return pieces;
}
TipsPiece number(std::int64_t value) { return {toText(value), tone::gold}; }
TipsPiece diamonds() { return {.img = "money:2?size=28"}; }

// --- the questions ---

void beginAnew() { request(TowerAsk{.isRest = true}); }
// Exactly enough is enough. The handlers call this when the player answers, so the balance of that
// moment decides, not the one at the opening.
bool canPay(std::int64_t diamonds) { return diamonds <= cache::Fortune().getMoneyByType(money::diamonds); }

// Used for two types, whose texts differ while the answer does the same. The type finds the text.
TipsData toBeginAnew(const TowerQuestion& question) {
    return {.richtext = uiTexts("CLIMB_DLG_STR")[question.type - 1].text(), .sure = beginAnew};
}

// Also serves two types. With enough diamonds both begin anew; without them, one asks about a
// recharge and the other opens TOWER_RECHARGE.
TipsData toPayForThat(const TowerQuestion& question) {
    const TowerState& state = cache::Tower().state;
    const bool isAlive = question.type == TowerQuestion::paidResetAlive;
    TipsData tips;
    // One is added because the text speaks of the purchase on offer: with 2 made and 5 allowed it
    // names 3 and 5.
    tips.pieces = between(question.type, {diamonds(), number(question.price), number(state.buyResetCount + 1),
                                          number(state.maxBuyResetCount)});
    tips.sure = [isAlive, price = question.price] {
        if (canPay(price)) beginAnew();
        else if (isAlive) askRecharge(uiText("NO_ENOUGH_ZS"));
        else mgr::ViewMgr().showView(view::TOWER_RECHARGE);
    };
    return tips;
}

TipsData toTakeNoBlessing(const TowerQuestion& question) {
    TipsData tips;
    tips.pieces = between(question.type, {});
    tips.checktext = uiText("NOT_AGAIN_TODAY");
    // Sends -1 in place of a blessing. The wish not to be asked again today is stored only on this
    // path, so a tick followed by cancel is forgotten.
    tips.sure = [](bool ticked) {
        proxy::Tower().choose({-1});
        if (ticked) MyUserDefault::rememberToday(user_default_keys::TOWER_BUFF_REMIND);
    };
    // Cancel does not give up the blessings: the offers are asked for once more.
    tips.cancel = [] { proxy::Tower().askOffers(); };
    return tips;
}

// The player reads the price, but the check adds what he owes already: 50 and 30 need a balance of
// 80. The handler copies the whole question, since the action to run is part of it.
TipsData toPayForCourage(const TowerQuestion& question) {
    return {.pieces = between(question.type, {diamonds(), number(question.price)}), .sure = [question] {
                if (canPay(question.price + question.owed)) question.sure();
                else askRecharge(uiText("NO_ENOUGH_ZS"));
            }};
}

TipsData toSweep(const TowerQuestion& question) {
    // maxSweepFbId is an id made of floor and difficulty, and the text wants the floor alone.
    const int floor = TowerFloor::at(cache::Tower().state.maxSweepFbId).floor;
    return {.pieces = between(question.type, {number(floor)}), .sure = [] { proxy::Tower().sweep(); }};
}

TipsData toBuyTreasure(const TowerQuestion& question) {
    const ItemConf& items = conf::Item();
    const ItemId thing = question.item.mId;
    TipsData tips;
    tips.pieces = between(question.type, {diamonds(), number(question.price)});
    // Begins a second line, which holds the picture, the name with its amount, and the colour of
    // the quality.
    tips.pieces.push_back({"\n", tone::pale});
    tips.pieces.push_back({.img = items.getItemSrcbymid(thing, {}, 84)});
    tips.pieces.push_back(
        {text(items.getName(thing), "x", question.item.amount), nameColor(items.getItemQuality(thing))});
    // The purchase is named by its index among the treasures; the item itself serves only for the
    // words above.
    tips.sure = [index = question.index] { proxy::Tower().buyTreasure(index); };
    return tips;
}

TipsData toHaveMoreResets(const TowerQuestion&) {
    // The type of this question is 9, but its words stand at 11, so the type cannot be used to
    // find them as in the other questions.
    constexpr std::size_t words = 11;
    return {.pieces = between(words, {}), .sure = G_GoReCharge};
}

// By their types, from 1.
constexpr TipsData (*questions[])(const TowerQuestion&) = {toBeginAnew,  toTakeNoBlessing, toPayForCourage,
                                                           toSweep,      toPayForThat,     toBeginAnew,
                                                           toPayForThat, toBuyTreasure,    toHaveMoreResets};

// Puts one question at a time. The type picks a function from the table above, which returns the
// texts and the handlers; ask() adds what all questions share and hands the whole to the base
// class.
class TowerCurrent : public TestTipsView {
public:
    void init() override {
        TestTipsView::init();
        takes(&TowerCurrent::ask);
    }

private:
    void ask(const TowerQuestion& question) {
        // The types start at 1, so type 4 finds toSweep at place 3. The table must keep the order
        // of the types, and a new type needs its entry at the same place.
        TipsData tips = questions[question.type - 1](question);
        // Set here for all questions, so the functions above leave both out.
        tips.cancels = tips.title = true;
        setData(tips);
    }
};

// The way up has ended, and there are too few diamonds for another one.
class TowerRecharge : public TestTipsView {
public:
    void init() override {
        TestTipsView::init();
        // Takes no message, since its words do not depend on anything. The base class must be set
        // up before the data is given to it.
        setData({.richtext = uiText("CLIMB_RECHARGE"),
                 .sure = [] { G_GoReCharge(); },
                 .cancels = true,
                 .surestr = uiText("CLIMB_DESC50")});
    }
};

}  // namespace

VIEW(TOWER_CURRENT, TowerCurrent)
VIEW(TOWER_RECHARGE, TowerRecharge)
