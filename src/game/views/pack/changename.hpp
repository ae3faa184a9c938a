#pragma once
// The dialog in which a guild gets a new name, or a role with its card.
#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"

class Changename : public BaseView {
public:
    void init() override;

private:
    void useCard(const ItemInUse& card);
    void renameGuild(const GuildRenaming& guild);
    void ask(int title, const std::string& oldName, std::size_t longest, const char* placeholder);

    std::function<void(const std::string& name)> send_;
};
