#pragma once
// The lists of people that were told last: of friends, of strangers, of those who gave stamina, of the unwanted.
#include <array>
#include <vector>

#include "game/base/cache.hpp"
#include "game/base/pages.hpp"
#include "message/people.hpp"

struct PeopleChanged {
    int tab{};
    bool goesOn{};  // more of the same list
};

class FriendCache : public BaseCache {
public:
    enum Tab { friends = 1, strangers, gifts, blackList };
    using People = std::vector<Acquaintance>;
    struct List {
        People people;
        std::int32_t number{};  // gifts that can still be taken; all who are on the black list
        bool isKnown{};         // the server has told it
    };

    void init() override;

    const List& list(int tab) const { return lists_.at(static_cast<std::size_t>(tab - 1)); }
    void setList(int tab, People people, std::int32_t number = 0);
    void addBlocked(const BlackListReply& page);
    void given(Id64 who);  // stamina; whoever still waits for it stands before him
    void asked(Id64 who);  // whether he wants to be a friend

    Pages blackPages;

private:
    People::iterator markDone(int tab, Id64 who);
    List& of(int tab) { return lists_.at(static_cast<std::size_t>(tab - 1)); }
    std::array<List, 4> lists_;
};

// Who is here comes first, then who has just left; the strong before the weak.
FriendCache::People sortItems(FriendCache::People people);

namespace cache {
FriendCache& Friend();
}
