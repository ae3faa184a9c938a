// All attacks on the world boss one after the other, without a look.
#include "game/common/format.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/world_boss_proxy.hpp"
#include "game/screens/world_boss.hpp"
#include "platform/layout.hpp"

// Opening this dialog already spends the attacks: init() sends them off and callBack() lists what
// each brought, with the sum below. Whoever shows it must have checked first that attacks are
// left.
class BossOneKeyView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        find("sure")->onTap([this] { closeSelfView(); });
        // The handlers are set up before fightAll() below, so that no reply can arrive unheard.
        hear<BossFightReply>([this](const BossFightReply& reply) { callBack(reply.fightResultList); });
        hear<Refused<BossFightReply>>([this](const auto&) { closeSelfView(); });
        hear<ReconnectReply>([this](const auto&) {
            if (find<ListView>("results")->count() == 0) closeSelfView();  // what came of it is lost
        });
        proxy::Boss().fightAll();
    }

private:
    void callBack(const std::vector<BossFightReply::Result>& results) {
        auto* list = find<ListView>("results");
        std::int64_t hurt = 0, honour = 0;
        for (const BossFightReply::Result& result : results) {
            Node* row = addCopy(*find("result"), *list);
            // The row is already in the list when it is counted, so the first one gets number 1.
            row->find<Label>("number")->setText(uiText("COPY_SWEEP", {list->count()}));
            row->find<Label>("hurt")->setText(G_transFormMoney(result.totalHurt));
            row->find<Label>("honour")->setText(text("+", result.accRy));
            // The last value grows by 0.1 a row, 0.1 for the first and 0.5 for the fifth, so the
            // rows come in one after the other.
            row->slideIn({-500, 0}, 0.2F, 0.1F * static_cast<float>(list->count()));
            hurt += result.totalHurt;
            honour += result.accRy;
        }
        list->arrange();
        find<Label>("sum")->setText(uiText("BOSS_SUM", {G_transFormMoney(hurt), honour}));
    }
};

VIEW(BOSS_ONEKEY, BossOneKeyView)
