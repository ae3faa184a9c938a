// Who has come by the player's code, and what that brought him.
#include "game/manager/view.hpp"
#include "game/screens/invitations.hpp"
#include "game/widgets/parts.hpp"
#include "message/invitations.hpp"
#include "platform/scrolling.hpp"

namespace {

// Lists the invited players with their names and two amounts each, or shows a note when there are
// none. The table pulls its rows from guests_ through callbacks, so setData replaces that list
// first and reloads the table last.
class InvitatedFriend : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&InvitatedFriend::setData);
        // Both callbacks read guests_ at the time they are called, so the count and the rows stay
        // in step after each reload.
        find<TableView>("guests")->setSource({.count = [this] { return guests_.size(); },
                                              .fill =
                                                  [this](Node& row, std::size_t at) {
                                                      const Invited& one = guests_[at];
                                                      row.find<Label>("name")->setText(one.roleName);
                                                      row.find<Label>("gold")->setText(toText(one.firstGlod));
                                                      row.find<Label>("diamonds")->setText(toText(one.awardZs));
                                                  }});
    }

private:
    void setData(const InvitedReply& reply) {
        // Kept as a copy, since rows can be filled after the reply is gone.
        guests_ = reply.roleKeyFriends;
        showIf(guests_.empty(), *find("nobody"));
        find<TableView>("guests")->reload();
    }
    std::vector<Invited> guests_;
};

}  // namespace

VIEW(INVITATEDFRIENDLIST, InvitatedFriend)
