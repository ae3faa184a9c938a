// How the player comes into a guild, and what its leaders say about who does.
#include "game/cache/guild_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/tips.hpp"
#include "game/manager/proxy.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "message/status.hpp"

namespace {

// Covers searching, founding and applying, and the notice. Search results and failed searches meet
// in show, so the list screen gets the same kind of data from both.
class GuildEntryProxy : public BaseProxy {
public:
    GuildEntryProxy() {
        add(&GuildEntryProxy::onFound, &GuildEntryProxy::onNoneFound);
        add(&GuildEntryProxy::onFounded);
        add(&GuildEntryProxy::onApplied);
        add(&GuildEntryProxy::onNotice, &GuildEntryProxy::onNoNotice);
        add<GuildLogReply>();
        add<AdmissionReply>();
        add<SetAdmissionReply>();
    }

private:
    // The ask travels with the result, so the screen can tell which search it is looking at.
    static void show(const GuildsFound& found) {
        mgr::ViewMgr().showAnswer(view::GUILD_LIST, found.asked.opens, found);
    }
    void onFound(const GuildSearchReply& reply, const GuildSearchAsk& asked) {
        show({reply, asked});
        // A search may also succeed with an empty list; the list is shown first and the tip
        // follows.
        if (reply.guildList.empty()) G_TipsOfstr(uiText("GUILD_DEC22"));
    }
    void onNoneFound(int status, const GuildSearchReply&, const GuildSearchAsk& asked) {
        G_TipsError(status);
        // An empty result is shown under the same ask, just as if the search had succeeded. Other
        // errors only bring the tip and leave the list alone.
        if (status == guild::nothingFound) show({{}, asked});
    }

    void onFounded(const FoundGuildReply&) { goTo(view::GUILD_VIEW); }

    // Whoever is in at once has heard of it already.
    void onApplied(const ApplyReply& reply) {
        // The flag picks the wording for joining at once or for having applied; a reply without
        // isOk says nothing.
        if (reply.isOk) G_TipsOfstr(uiText(reply.autoJoinFlag ? "GUILD_DEC23" : "GUILD_DEC23_0"));
    }

    void onNotice(const GuildNoticeReply&, const GuildNoticeAsk& asked) {
        // The reply is not read: the text that was accepted is the one in the ask, so it is copied
        // from there.
        cache::Guild().change([&](GuildInfo& info) { info.guildGonggao = asked.gonggaoStr; });
    }
    void onNoNotice(int status) {
        // In front of :: only namespaces and types are looked up, so the parameter called status
        // does not hide the scope of the same name.
        if (status == status::nameBlank) G_TipsOfstr(uiText("CHAT_TIPS13"));
        else G_TipsError(status);
    }
};

LISTENER(GuildEntryProxy)

}  // namespace
