// The notice beside the guild's door.
#include "game/cache/guild_cache.hpp"
#include "game/common/trimmed.hpp"
#include "game/common/writing.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/widgets/writing_view.hpp"

namespace {

class GuildSendView : public WritingView {
public:
    void init() override {
        constexpr chat::Limits limits{.characters = guild::longestNotice, .mayBeBlank = true};
        // The limits are copied, as the callback runs after init() has returned.
        addWriting([limits](const std::string& typed) {
            // Trimmed before the check, so spaces at the ends do not count towards the length.
            // Blank is allowed, which lets an empty notice replace the old one.
            const std::string words = trimmed(typed);
            if (isFitToSend(words, limits, "GUILD_DEC41")) request(GuildNoticeAsk{words});
        });
        find<Label>("Text_title")->setText(uiText("GUILD_TEXT34"));
        find<TextField>("message")->setPlaceholder(uiText("GUILD_TEXT33"));
        find("Button_face")->setVisible(false);
        find<Button>("Button_send")->setTitle(uiText("SURE"));
        // The present notice is put in for editing; without info about the guild the field is left
        // as it is.
        if (const GuildInfo* guild = cache::Guild().info()) write(guild->guildGonggao);
        // Closes on the reply, so the words stay in the field until then.
        hear<GuildNoticeReply>([this](const auto&) { closeSelfView(); });
    }
};

VIEW(GUILD_CHANGE, GuildSendView)

}  // namespace
