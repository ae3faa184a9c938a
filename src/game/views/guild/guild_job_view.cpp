// A new job for a member of the guild.
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/widgets/portrait.hpp"

namespace {

void appoint(const Appointment& wish, std::int32_t job) {
    // Every job but vice is requested at once, and vice too while nobody holds it. Otherwise the
    // player is told so and the view closes without a request.
    if (job != guild::vice || !wish.hasVice) return request(AppointAsk{wish.member.roleId, job});
    G_TipsOfstr(uiText("GUILD_DEC17"));
    mgr::ViewMgr().closeOpen({view::GUILD_RENMING});
}

void askFirst(const Appointment& wish, std::int32_t job) {
    // Indexed by job minus 1, so the jobs must run from 1 to 3 in the order of these questions.
    static constexpr const char* questions[] = {"GUILD_DEC14", "GUILD_DEC15", "GUILD_DEC16"};
    showTips({.richtext = uiText(questions[job - 1], {wish.member.roleName}),
              .sure = [wish, job] { appoint(wish, job); },
              .cancels = true,
              .surestr = uiText("SURE")});
}

class GuildRMView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&GuildRMView::show);
        // The view closes on the reply, not on the tap, so it stays open if the player cancels.
        hear<AppointReply>([this](const auto&) { closeSelfView(); });
    }

private:
    void show(const Appointment& wish) {
        showPortrait(*find("head"), wish.member.roleIcon, wish.member.vipLevel, wish.member.power);
        find<Label>("name")->setText(wish.member.roleName);
        for (std::int32_t job = guild::leader; job <= guild::member; ++job)
            find(text("job_", job))->onTap([wish, job] { askFirst(wish, job); });
    }
};

VIEW(GUILD_RENMING, GuildRMView)

}  // namespace
