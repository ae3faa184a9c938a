// The code that a player gives to others, and the one of who has invited him.
#include "game/common/tips.hpp"
#include "game/common/trimmed.hpp"
#include "game/common/unopened.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/invitations_proxy.hpp"
#include "game/screens/invitations.hpp"
#include "game/sdk/sdk.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Shows the player's own code and takes the code of the one who invited him. A code that arrives
// in the first reply or in the answer to an invitation goes through bind, which replaces the entry
// with the bound code. The second view adds rewards and sharing by extending init and reqInfoSucc,
// and calls the base version first in both.
ACTIVITY(1009, {view::INVITATEFRIEND})

class InvitationView : public ActivityPage {
public:
    void init() override {
        argument = 1009;  // also for those who are not led here by the hub
        open("InvitationView");
        find("Button_send")->onTap([this] { send(); });
        find("Button_list")->onTap([] { proxy::Invatate().invitatedFriend(); });
        showIf(false, *find("bound"));
        showIf(false, *find("rewards"));
        // reqInfoSucc is virtual, so this one registration also reaches the override in the
        // derived view.
        hear(&InvitationView::reqInfoSucc);
        hear<InviteReply>([this](const InviteReply& reply) { bind(reply.tarRoleKey); });
        ask(InvitationAsk{});
    }

protected:
    virtual void reqInfoSucc(const InvitationReply& info) {
        info_ = info;
        find<Label>("own")->setText(info.roleKey);
        find<Label>("count")->setText(uiText("HSUI_DESC39", {info.renCount}));
        bind(info.tarRoleKey);
    }
    InvitationReply info_;

private:
    void bind(const std::string& code) {
        // An empty code means that nobody is bound yet, and the entry stays as it is.
        if (code.empty()) return;
        showIf(false, *find("entry"));
        showIf(true, *find("bound"));
        find<Label>("bound_code")->setText(code);
    }
    void send() {
        const std::string& code = find<TextField>("code")->text();
        // Blanks alone count as empty. Until the first reply info_.roleKey is empty too, so it
        // matches no code that gets past this test.
        if (trimmed(code).empty()) G_TipsOfstr(uiText("INVITATE_TIPS1"));
        else if (code == info_.roleKey) G_TipsOfstr(uiText("INVITATE_TIPS5"));
        else proxy::Invatate().invitate(code);
    }
};

// Where rewards wait for those who bring many.
class InvitationView_tw : public InvitationView {
public:
    void init() override {
        InvitationView::init();
        showIf(true, *find("rewards"));
        find("Button_rewards")->onTap([this] {
            // info_ is read at the tap, so the list gets the counts of the latest reply.
            mgr::ViewMgr().showView(view::INVITATEAWARD, InvitationRewards{info_.levCount, info_.levSign});
        });
        find("Button_share")->onTap([] {
            constexpr std::int32_t sharing = 310011;
            mgr::sdk().share();
            proxy::Invatate().reqShare(sharing);
        });
    }

private:
    void reqInfoSucc(const InvitationReply& info) override {
        InvitationView::reqInfoSucc(info);
        find<Label>("progress")->setText(uiText("ACTIVE_TEXT36", {info.levCount}));
    }
};

UNOPENED(INVITATEFRIEND_TW)

}  // namespace

VIEW(INVITATEFRIEND, InvitationView)
VIEW(INVITATEFRIEND_TW, InvitationView_tw)
