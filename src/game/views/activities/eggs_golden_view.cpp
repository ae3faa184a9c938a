// The golden egg, and mallets for those who recharge.
#include "game/common/dialogs.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/screens/eggs.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/eggs.hpp"
#include "message/rules/constants.hpp"
#include "message/tables.hpp"

namespace {

// Lets the player strike a golden egg once or ten times with mallets and lists how many mallets
// each recharge tier gives. The prizes and tiers are laid out once at the start, and the replies
// then update the count of mallets and the tiers reached. A hit sends a request, and its reply
// starts the blow. The won items are shown after the animation, when the egg is whole again.
ACTIVITY(3002, {view::HITEGG})

class HitEggView : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t rules = 13;
        open("HitEggView");
        int place = 0;
        // Each prize is a pair of item id and amount. The first goes to prize_1, the next to
        // prize_2, so the layout needs a node for each entry of the list.
        for (const Value& prize : eventValue("zadan").list())
            showItem(*find(text("prize_", ++place)),
                     conf::Item().look(static_cast<ItemId>(prize[0].integer()), prize[1].integer()));
        for (const MalletRow& row : tiers_) {
            Node* tier = addCopy(*find("tier"), *find<ListView>("tiers"));
            tier->find<Label>("mallets")->setText(text("×", row.hammer));
            tier->find<Label>("money")->setText(uiText("RICH_RANK_DESC17", {row.money}));
            // The cell is kept with its row id because the reply lists the tiers reached by id and
            // not by position.
            cells_.emplace_back(row.id, tier);
        }
        find("hit_1")->onTap([this] { hit(1); });
        find("hit_10")->onTap([this] { hit(10); });
        find("recharge")->onTap(G_GoReCharge);
        find("rules")->onTap([] { showRules(rules); });
        hear(&HitEggView::setData);
        hear(&HitEggView::hitEggSucc);
        onRecharge([] { request(GoldenEggAsk{}); });
        showEgg(true);
        ask(GoldenEggAsk{});
    }

private:
    void setData(const GoldenEggReply& reply) {
        staysAfter(reply.lastTime, uiText("RICH_RANK_DESC5", {yuan(reply.sumMoneyZs)}));
        showMallets(reply.zdCount);
        for (const auto& [id, cell] : cells_) {
            const auto tier = reply.awards.find(id);
            cell->find("reached")->setVisible(tier != reply.awards.end() && tier->second > 0);
        }
    }
    void showMallets(std::int32_t count) {
        mallets_ = count;
        find<Label>("held")->setText(uiText("RICH_RANK_DESC18", {count}));
    }
    void showEgg(bool isWhole) {
        find("whole")->setVisible(isWhole);
        find("broken")->setVisible(!isWhole);
        // A broken egg leaves the mallet alone: this call comes from the middle of the blow, whose
        // last step still has to swing the mallet back.
        if (!isWhole) return;
        Node* mallet = find("mallet");
        // The old swing is stopped and the angle reset, otherwise two actions would turn the same
        // mallet.
        mallet->stopActions();
        mallet->setRotation(0);
        mallet->run(action::forever(action::sequence(action::rotateTo(0.6F, 20), action::rotateTo(0.6F, 0))));
    }

    void hit(std::int32_t times) const {
        // mallets_ is the count from the last reply and 0 until the first one, so an early tap
        // gives the tip and sends nothing.
        if (mallets_ <= 0) return G_TipsOfstr(uiText("RICH_RANK_DESC31"));
        request(GoldenEggHitAsk{times});
    }
    void hitEggSucc(const GoldenEggHitReply& reply) {
        ItemEntries won = reply.awards;
        // The flags belong to the prizes by position, and the shorter list sets the limit: with
        // ten prizes and three flags, the first three are marked.
        for (std::size_t at = 0; at < std::min(won.size(), reply.bjs.size()); ++at) won[at].bj = reply.bjs[at];
        showMallets(reply.zdCount);
        Node* mallet = find("mallet");
        mallet->stopActions();
        mallet->run(action::sequence(action::rotateTo(0.35F, 60, action::sineOut), action::rotateTo(0.1F, -60),
                                     action::call([this] {
                                         mgr::Sound().playQianghua();
                                         showEffect(*find("burst"), "404891")->setScale(1.5F);
                                         showEgg(false);
                                     }),
                                     action::rotateTo(0.4F, 0)));
        // The blow lands after 0.45 seconds and the mallet is back after 0.85, so the broken egg
        // stays in view for about a second before the idle swing starts anew. The prizes are
        // captured by copy, as the reply does not live that long.
        watch(1.5F, [this, won] {
            showEgg(true);
            received(won);
        });
    }

    const Table<MalletRow> tiers_;
    std::vector<std::pair<std::int32_t, Ref<Node>>> cells_;
    std::int32_t mallets_{};
};

}  // namespace

VIEW(HITEGG, HitEggView)
