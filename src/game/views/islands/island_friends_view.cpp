// Friends to visit. Where most trouble is, help is needed first.
#include "game/common/format.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/portrait.hpp"
#include "message/islands.hpp"
#include "platform/scrolling.hpp"
#include "platform/tones.hpp"

// Lists friends with their troubles and leads to the islands of the one chosen. setData keeps the
// reply's list in friends_, sorts it and reloads the table, which has fill write each row. A touch
// on a row opens the islands view for that friend and closes this one.
class DigFriend : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DigFriend::setData);
        find<TableView>("people")->setList(friends_, [this](Node& row, const auto& one) { fill(row, one); });
    }

private:
    void setData(const IslandFriendsReply& reply) {
        friends_ = reply.friendList;
        // Stable, so friends with equal counts keep the order of the reply: counts 0, 2, 1, 2
        // become the second, fourth, third and first friend.
        std::ranges::stable_sort(friends_, std::greater(), &IslandFriend::helpCount);
        find<TableView>("people")->reload();
    }
    void fill(Node& row, const IslandFriend& one) {
        showPortrait(*row.find("head"), one.roleIcon);
        row.find<Label>("name")->setText(one.roleName);
        row.find<Label>("level")->setText(text("Lv.", one.level));
        row.find<Label>("seen")->setText(lastSeen(one.lastTime));
        row.find<Label>("seen")->setColor(one.lastTime > 0 ? tone::faint : tone::good);
        row.find<Label>("count")->setText(toText(one.helpCount));
        showIf(one.helpCount > 0, *row.find("riots"));
        // The id is copied, since `one` refers into a list that the next reply replaces.
        row.find("visit")->onTap([this, who = one.roleId] {
            mgr::ViewMgr().showView(view::DIG_MIAN, FriendsIslands{who});
            closeSelfView();
        });
    }

    std::vector<IslandFriend> friends_;
};

VIEW(DIG_FRIEND, DigFriend)
