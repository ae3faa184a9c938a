// A new guild.
#include "game/common/gates.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/common/trimmed.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "message/guild.hpp"
#include "message/player.hpp"
#include "message/rules/constants.hpp"
#include "platform/font.hpp"

namespace {

// Whether it can be founded under this name; otherwise the player has been told why not.
bool canFound(const std::string& name) {
    // The checks run in this order and the first that fails ends them, so the player hears one
    // reason at a time. Both bounds of the length are themselves allowed.
    const std::size_t length = countCharacters(name);
    if (length < guild::shortestName || length > guild::longestName) return G_TipsOfstr(uiText("GUILD_DEC2")), false;
    if (!G_BuyAnything(money::diamonds, guild::founding)) return false;
    // The caller has trimmed the name, so a space found here stands between other characters.
    if (name.find(' ') != name.npos) return G_TipsOfstr(uiText("LOGIN_ACCCOUNT_EXIT_NO")), false;
    return !closedUntil(constant("guild_lv_limit").integer(), "GUILD_DEC72");
}

class GuildCreateView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        find<Label>("price")->setText(text("x", guild::founding));
        for (std::int32_t icon = 1; icon <= guild::icons; ++icon)
            find(text("icon_", icon))->onTap([this, icon] { choose(icon); });
        find("Button_create")->onTap([this] {
            // Read at the tap, so what is checked and sent is what the field holds at that moment.
            const std::string name = trimmed(find<TextField>("name")->text());
            if (canFound(name)) request(FoundGuildAsk{icon_, name});
        });
        // icon_ starts at 0, which is no icon; this makes 1 the choice before the player can found
        // anything.
        choose(1);
    }

private:
    void choose(std::int32_t chosen) {
        icon_ = chosen;
        // Every icon is set anew, so the former choice loses its mark without being remembered.
        for (std::int32_t icon = 1; icon <= guild::icons; ++icon)
            find(text("icon_", icon))->find("chosen")->setVisible(icon == chosen);
    }

    std::int32_t icon_{};
};

VIEW(GUILD_CREATE, GuildCreateView)

}  // namespace
