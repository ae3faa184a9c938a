// A house by night: in each storey sleeps somebody who has the wanted fragment.
#include "game/cache/fight_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/plunder.hpp"
#include "game/views/plunder/plunder.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/portrait.hpp"
#include "game/widgets/snore.hpp"
#include "message/plunder.hpp"
#include "message/rules/constants.hpp"
#include "platform/scrolling.hpp"
#include "platform/tones.hpp"

namespace {

// A FragmentWanted starts the search: lookFor() keeps the fragment, look() asks for people, and
// showPeople() turns the answer into storeys. Button_rob on a storey leads through breakPeace() to
// rob(), which starts the battle. people_ is what the other steps share: it tells whether an
// answer brings anybody new, whether a refusal leaves the screen empty, and who snores.
class QdRoleView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&QdRoleView::lookFor);
        find("Button_others")->onTap([this] { look(PlunderTargetsAsk::others); });
        hear(&QdRoleView::showPeople);
        hear<MoneyChanged>([this](const auto&) { showEnergy(); });
        hear<Refused<PlunderTargetsReply>>([this](const auto&) {
            // A refusal closes the screen only while nobody is listed; later the people already
            // found stay.
            if (people_.empty()) closeSelfView();
        });
        // Asks anew, not for others, so that the same people are accepted as an answer.
        askAgain([this] { look(PlunderTargetsAsk::anew); });
        showEnergy();
        every(1.4, [this] { breathe(); });
    }

private:
    void lookFor(const FragmentWanted& wanted) {
        // Must be set before look(), which puts it into the request.
        fragment_ = wanted.fragment;
        showItem(*find("wanted"), conf::Item().look(fragment_));
        showItemName(*find<Label>("wantedName"), fragment_);
        look(PlunderTargetsAsk::anew);
    }
    void look(PlunderTargetsAsk::Kind kind) { request(PlunderTargetsAsk{fragment_, kind}); }

    void showEnergy() {
        constexpr std::int32_t energy = 11;
        const std::int64_t held = cache::Fortune().getMoneyByType(money::arenaAttempts);
        const std::int64_t needed = setting("soul_global", energy).integer();
        find<Label>("held")->setText(toText(held));
        find<Label>("needed")->setText(toText(needed));
        // Exactly enough is enough: 5 held of 5 needed keeps the title colour.
        find<Label>("needed")->setColor(held < needed ? tone::bad : tone::title);
        placeChildren(*find("energy"));
    }

    // Whoever asks for others at once finds the same.
    void showPeople(const PlunderTargetsReply& reply, const PlunderTargetsAsk& asked) {
        // The comparison goes by order too, so the same people in another order are shown afresh.
        if (asked.reqType == PlunderTargetsAsk::others && reply.playerList == people_)
            return G_TipsOfstr(uiText("QD_SAME_PEOPLE"));
        // Rows are added in the order of people_, since breathe() finds a sleeper's row by his
        // index.
        people_ = reply.playerList;
        auto* house = find<ListView>("people");
        house->clear();
        for (const PlunderTarget& one : people_) addStorey(*house, one);
    }
    void addStorey(ListView& house, const PlunderTarget& one) {
        Node& storey = *addCopy(*find("storey"), house);
        showPortrait(*storey.find("head"), headOf(one));
        storey.find<Label>("name")->setText(one.roleName);
        storey.find<Label>("level")->setText(uiText("DEC_ARCDOOR_1", {one.lev}));
        storey.find<Label>("power")->setText(G_FormatPower(one.score));
        const Value& sleep = uiTexts("RES_TEAM_101");
        constexpr Color colors[] = {tone::good, tone::warm, tone::soft};
        // A rateType outside 1 to low counts as low, so 0 cannot lead to index -1 below. Type 1
        // takes the first text and the first colour.
        const int depth = one.rateType >= 1 && one.rateType <= PlunderTarget::low ? one.rateType : PlunderTarget::low;
        storey.find<Label>("sleep")->setText(sleep[depth - 1].text());
        storey.find<Label>("sleep")->setColor(colors[depth - 1]);
        // The person is copied into both closures, because people_ may be replaced before they
        // run.
        storey.find("Button_rob")->onTap([one] { breakPeace([one] { rob(one); }); });
    }
    static std::int64_t headOf(const PlunderTarget& one) {
        if (one.isPlayer()) return one.roleIcon;
        // For somebody who is no player only the icon part is zeroed; the other parts are packed
        // again as they were.
        HeadCode plain = G_Split_Back(one.roleIcon);
        plain.icon = 0;
        return packHead(plain);
    }
    static void rob(const PlunderTarget& one) {
        // Name and sex are stored first, as the request itself carries only the role id.
        cache::Fight().curFightName = one.roleName;
        cache::Fight().curFightSex = G_GetPlayerSex(one.roleIcon);
        startBattle(PlunderFightAsk{one.roleId});
    }

    // The better his sleep, the louder it is.
    void breathe() {
        auto* house = find<ListView>("people");
        // A row may be missing, and low sleepers make no sound; high ones snore at 0.7, the others
        // at 0.4.
        for (std::size_t place = 0; place < people_.size(); ++place)
            if (Node* storey = house->row(place); storey && people_[place].rateType < PlunderTarget::low)
                snore(*storey->find("head"), {78, 60}, people_[place].rateType == PlunderTarget::high ? 0.7F : 0.4F);
    }

    ItemId fragment_{};
    std::vector<PlunderTarget> people_;
};

VIEW(QD_QDLIST, QdRoleView)

}  // namespace
