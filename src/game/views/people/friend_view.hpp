#pragma once
// Friends, those who could become some, the stamina that they sent, and the black list.
#include "game/cache/people_cache.hpp"
#include "game/manager/view.hpp"
#include "game/widgets/page_button.hpp"

class FriendView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    bool openTab(int tab);
    void setListData(const PeopleChanged& change);
    void showHeader();
    void fill(Node& row, std::size_t at);
    void act(const Acquaintance& one);
    void search();
    void takeAll();
    bool canTake() const;  // otherwise the player has been told why
    const FriendCache::List& list() const { return cache::Friend().list(tab_); }

    PageButton tabs_;
    TableView* table_{};
    int tab_{FriendCache::friends};
    std::int64_t hadStamina_{};
};
