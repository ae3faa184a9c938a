#pragma once
// The dialog in which a guild gets a new name, or a role with its card.
#include "game/manager/view.hpp"
#include "game/screens/pack.hpp"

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

    std::function<void(const std::string& name)> send_;
    std::size_t shortest_{};
    std::string rule_;  // what a name has to be
};
