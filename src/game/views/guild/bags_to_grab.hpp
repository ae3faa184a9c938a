#pragma once
// The page of the guild's red bags that still hold something for the player, and of who has got what lately.
#include "game/base/events.hpp"
#include "game/base/pages.hpp"
#include "game/manager/net_mgr.hpp"
#include "message/guild_red_bags.hpp"
#include "platform/scrolling.hpp"

class BagsToGrab : public Hearer {
public:
    explicit BagsToGrab(Node& page);
    void reload();  // from the first page on

private:
    void askForMore();
    void showBags(const GuildBagsReply& reply);
    void showGrabbed(const GrabGuildBagReply& reply);
    void showRecords(const std::vector<GuildBagShare>& records);

    Node& page_;
    TableView *hanging_, *lately_;
    std::vector<GuildBag> bags_;
    std::vector<GuildBagShare> records_;
    Pages pages_;
};
