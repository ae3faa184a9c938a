/*
 * Gives the red bag screens a common start, sender's part and way out. A derived view begins with
 * addRedBag and fills in the sender once its record arrives. On the way out the view closes first,
 * and RedBagWish{false} is announced only if the chat is open.
 */
#include "game/views/red_bags/red_bag_screen.hpp"

#include "game/cache/player_cache.hpp"
#include "game/common/main_events.hpp"
#include "game/common/markup.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/people.hpp"
#include "game/widgets/portrait.hpp"
#include "platform/tones.hpp"

void RedBagScreen::addRedBag() {
    showtype = view_show_type::TOP;
    addSelfView();
}

void RedBagScreen::onCloseSelfView() {
    closeSelfView();
    if (mgr::ViewMgr().isOpen(view::CHATTING)) announce(RedBagWish{false});
}

void RedBagScreen::showSender(const RedBagRecord& record) {
    showPortrait(*find("head"), record.said.vipIcon, record.said.vipLevel);
    greet(*find("head"), record.said.roleId);
    find<Label>("sender")->setText(record.said.roleName);
    constexpr float widest = 380;
    find<RichText>("blessing")->setRuns(messageRuns(record.said.contentStr, {.color = tone::gold, .size = 24}), widest);
}

void RedBagScreen::greet(Node& head, Id64 who) {
    head.onTap([who] {
        if (who == cache::Player().getRoleId()) G_TipsOfstr(uiText("CHAT_TIPS7"));
    });
}

std::string RedBagScreen::moneyOf(const RedBagRecord& record, int size) {
    const ItemRow* row = conf::Item().getItemConf(record.got.mId);
    // Without a table row the kind falls back to 1, so size 52 gives "money:1?size=52".
    return text("money:", row ? row->ext03 : 1, "?size=", size);
}
