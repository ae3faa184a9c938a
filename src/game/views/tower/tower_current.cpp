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
#include "game/widgets/test_tips_view.hpp"
#include "platform/tones.hpp"

namespace {

// The texts of a question with its values between them: text, value, text, value ...
std::vector<TipsPiece> between(std::size_t question, const std::vector<TipsPiece>& values) {
    // Questions are counted from 1 and the list from 0, so question 4 reads entry 3.
    const Value& texts = uiTexts("CLIMB_DLG_STR")[question - 1];
    std::vector<TipsPiece> pieces;
    // Runs to the end of the longer list, so that neither a closing text nor a last value is lost.
    // Texts a, b, c with values x, y become a x b y c.
    for (std::size_t place = 0; place < std::max(texts.size(), values.size()); ++place) {
        if (place < texts.size()) pieces.push_back({texts[place].text(), tone::pale});
        if (place < values.size()) pieces.push_back(values[place]);
    }
    return pieces;
}
TipsPiece number(std::int64_t value) { return {toText(value), tone::gold}; }
TipsPiece diamonds() { return {.img = "money:2?size=28"}; }

// One dialog for all questions of the tower. The TowerQuestion it is opened with reaches ask(),
// where the type picks texts and handlers, and a single setData() at the end puts them on the
// screen.
class TowerCurrent : public TestTipsView {
public:
    void init() override {
        TestTipsView::init();
        takes(&TowerCurrent::ask);
    }

private:
    void ask(const TowerQuestion& question) {
        // The balance is read once, when the question is put. The handlers that compare it with a
        // price carry the outcome with them and do not look again when they are tapped.
        const std::int64_t held = cache::Fortune().getMoneyByType(money::diamonds);
        TipsData tips{.cancels = true, .title = true};
        const TowerState& state = cache::Tower().state;
        // Shared by the free and the paid ways to begin anew. It captures nothing, so the paid
        // handler can hold a copy of it after ask() has returned.
        const auto reset = [] { request(TowerAsk{.isRest = true}); };
        switch (question.type) {
            case TowerQuestion::resetAlive:
            case TowerQuestion::reset:
                // The type itself is the place of the text, counted from 1.
                tips.richtext = uiTexts("CLIMB_DLG_STR")[question.type - 1].text();
                tips.sure = reset;
                break;
            case TowerQuestion::noBlessing:
                tips.pieces = between(2, {});
                tips.checktext = uiText("NOT_AGAIN_TODAY");
                // The tick counts only together with a yes. It is remembered for today after the
                // refusal has been sent as -1.
                tips.sure = [](bool ticked) {
                    proxy::Tower().choose({-1});
                    if (ticked) MyUserDefault::rememberToday(user_default_keys::TOWER_BUFF_REMIND);
                };
                // Going back asks for the offers again, so that the player can still choose one.
                tips.cancel = [] { proxy::Tower().askOffers(); };
                break;
            case TowerQuestion::payForCourage:
                tips.pieces = between(3, {diamonds(), number(question.price)});
                // The question shows the price alone, but what is owed must be covered too: a
                // price of 50 with 30 owed needs 80 diamonds. The whole question is copied because
                // its own sure() is called later.
                tips.sure = [question, enough = held >= question.price + question.owed] {
                    if (enough) question.sure();
                    else askRecharge(uiText("NO_ENOUGH_ZS"));
                };
                break;
            case TowerQuestion::sweep:
                // The state holds the id of a floor and difficulty; TowerFloor::at() gives the
                // floor number that the text needs.
                tips.pieces = between(4, {number(TowerFloor::at(state.maxSweepFbId).floor)});
                tips.sure = [] { proxy::Tower().sweep(); };
                break;
            case TowerQuestion::paidResetAlive:
            case TowerQuestion::paidReset: {
                // The two paid questions differ in what follows when the diamonds do not suffice:
                // one asks about a recharge in general, the other opens TOWER_RECHARGE.
                const bool alive = question.type == TowerQuestion::paidResetAlive;
                // The third value is the number of the purchase now offered: after 2 bought resets
                // it says 3, followed by the most that are allowed.
                tips.pieces = between(static_cast<std::size_t>(question.type),
                                      {diamonds(), number(question.price), number(state.buyResetCount + 1),
                                       number(state.maxBuyResetCount)});
                tips.sure = [reset, alive, enough = held >= question.price] {
                    if (enough) reset();
                    else if (alive) askRecharge(uiText("NO_ENOUGH_ZS"));
                    else mgr::ViewMgr().showView(view::TOWER_RECHARGE);
                };
                break;
            }
            case TowerQuestion::treasure: {
                const std::int32_t quality = conf::Item().getItemQuality(question.item.mId);
                tips.pieces = between(8, {diamonds(), number(question.price)});
                // The break puts the picture and the name of the thing on a line of their own
                // below the question.
                tips.pieces.push_back({"\n", tone::pale});
                tips.pieces.push_back({.img = conf::Item().getItemSrcbymid(question.item.mId, {}, 84)});
                tips.pieces.push_back(
                    {::text(conf::Item().getName(question.item.mId), "x", question.item.amount), nameColor(quality)});
                // Copies the index, so that the handler does not lean on the question it was made
                // from.
                tips.sure = [index = question.index] { proxy::Tower().buyTreasure(index); };
                break;
            }
            case TowerQuestion::moreResets:
                tips.pieces = between(11, {});
                tips.sure = [] { G_GoReCharge(); };
                break;
        }
        setData(tips);
    }
};

// The way up has ended, and there are too few diamonds for another one.
class TowerRecharge : public TestTipsView {
public:
    void init() override {
        TestTipsView::init();
        // The words are fixed, so this dialog takes no message and is filled at once, after the
        // base class has set itself up.
        setData({.richtext = uiText("CLIMB_RECHARGE"),
                 .sure = [] { G_GoReCharge(); },
                 .cancels = true,
                 .surestr = uiText("CLIMB_DESC50")});
    }
};

}  // namespace

VIEW(TOWER_CURRENT, TowerCurrent)
VIEW(TOWER_RECHARGE, TowerRecharge)
