// The dialog in which a guild gets a new name, or a role with its card.
#include "game/cache/player_cache.hpp"
#include "game/common/tips.hpp"
#include "game/common/trimmed.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/pack.hpp"
#include "message/guild.hpp"
#include "message/item_kinds.hpp"
#include "platform/font.hpp"

namespace {

// One dialog for two purposes. useCard and renameGuild each let ask() set the texts and lengths
// and then store in send_ what the button is to do with the name.
class Changename : public BaseView {
public:
    struct Length {  // of a name, in characters
        std::size_t shortest{}, longest{};
    };

    void init() override;

private:
    void useCard(const ItemInUse& card);
    void renameGuild(const GuildRenaming& guild);
    void ask(int title, const std::string& oldName, Length length, const std::string& rule);

    // Empty until one of the two has run; until then the button sends nothing.
    std::function<void(const std::string& name)> send_;
    std::size_t shortest_{};
    std::string rule_;  // what a name has to be
};

// The numbers index the texts of CAHNGE_NAME, so their order has to match that list.
enum { ofRole, ofGuild };  // the titles of the dialog
constexpr Changename::Length lengthOfGuild{guild::shortestName, guild::longestName};

}  // namespace

VIEW(CAHNGENAME, Changename)

void Changename::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&Changename::useCard);
    takes(&Changename::renameGuild);
    find("Button_send")->onTap([this] {
        // Trimmed first, so blanks at the ends do not help a name reach the shortest length.
        const std::string name = trimmed(find<TextField>("newName")->text());
        if (!name.empty() && countCharacters(name) < shortest_) G_TipsOfstr(rule_);
        else if (send_) send_(name);
    });
    // Sending leaves the dialog open; it is the reply that closes it.
    hear<RenameReply>([this](const RenameReply&) { closeSelfView(); });
}

void Changename::useCard(const ItemInUse& card) {
    const PlayerCache& player = cache::Player();
    // Any card other than the role's is taken for a guild's.
    const auto kind = card.mId == item_id::RENAMING_CARD ? RenameAsk::player : RenameAsk::guild;
    if (kind == RenameAsk::player) ask(ofRole, player.getName(), {1, 5}, uiText("LOGIN_DEC_06"));
    else ask(ofGuild, player.getguildName(), lengthOfGuild, uiText("GUILD_DEC2"));
    // Kind and index are copied, for the tap comes after this call and its reference to the card
    // are over.
    send_ = [kind, index = card.index](const std::string& name) { proxy::pack().send_103005({kind, name, index}); };
}

void Changename::renameGuild(const GuildRenaming& guild) {
    ask(ofGuild, guild.oldName, lengthOfGuild, uiText("GUILD_DEC2"));
    // The sender is copied for the same reason.
    send_ = [send = guild.send](const std::string& name) {
        print("公会改名");
        send(name);
    };
}

void Changename::ask(int title, const std::string& oldName, Length length, const std::string& rule) {
    shortest_ = length.shortest;
    rule_ = rule;
    const std::string caption = uiTexts("CAHNGE_NAME")[static_cast<std::size_t>(title)].text();
    find<Image>("titleImage")->setPicture(text("word:", caption, "?look=gold&size=36"));
    find<Label>("oldName")->setText(oldName);
    auto* field = find<TextField>("newName");
    // The field itself stops at the longest length, while the shortest is checked at the tap.
    field->setMaxLength(length.longest);
    field->setPlaceholder(rule);
}
