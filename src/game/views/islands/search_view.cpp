// To the islands of somebody whose name is known. Nothing leads here.
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/islands.hpp"
#include "message/people.hpp"

namespace {

class Dig_SearchView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        find("Button_search")->onTap([this] { search(); });
        hear(&Dig_SearchView::visit);
    }

private:
    void search() {
        name_ = find<TextField>("name")->text();
        if (name_.empty() || name_.find(' ') != name_.npos) return G_TipsOfstr(uiText("LOGIN_ACCCOUNT_EXIT_NO"));
        request(RecommendAsk{name_});
    }
    // Whoever is called just so, or else somebody who is called nearly so.
    void visit(const RecommendReply& found) {
        if (name_.empty() || found.friendList.empty()) return;
        const auto same = std::ranges::find(found.friendList, name_, &Acquaintance::roleName);
        const Acquaintance& host = same == found.friendList.end() ? found.friendList.front() : *same;
        mgr::ViewMgr().showView(view::DIG_MIAN, FriendsIslands{host.roleId});
        closeSelfView();
    }

    std::string name_;
};

VIEW(DIG_SEARCH, Dig_SearchView)
UNOPENED(DIG_SEARCH)

}  // namespace
