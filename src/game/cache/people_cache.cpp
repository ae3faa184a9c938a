/*
 * Keeps four lists of people, one for each tab, and announces the tab after an edit. A list comes
 * whole through `setList`, except that the black list grows page by page through `addBlocked`,
 * with `blackPages` tracking what to ask for next. `given` and `asked` mark one person in place.
 */
#include "game/cache/people_cache.hpp"

FEATURE(cache, Friend, FriendCache)

FriendCache::People sortItems(FriendCache::People people) {
    std::ranges::sort(people, {}, [](const Acquaintance& one) {
        return std::tuple(one.listTime, -one.power, one.isTl, one.roleId.key());
    });
    return people;
}

void FriendCache::init() {
    lists_ = {};
    blackPages.restart();
}

void FriendCache::setList(int tab, People people, std::int32_t number) {
    // Whoever is marked already goes to the end, as `given` does later; a stable sort keeps the
    // order within both groups.
    if (tab == friends) std::ranges::stable_sort(people, {}, &Acquaintance::isTl);
    of(tab) = {std::move(people), number, true};
    announce(PeopleChanged{tab});
}

void FriendCache::addBlocked(const BlackListReply& page) {
    const bool first = page.page == 1;
    List& list = of(blackList);
    if (first) list.people.clear();
    list.number = page.total;
    list.isKnown = true;
    list.people.insert(list.people.end(), page.blackList.begin(), page.blackList.end());
    // An empty page ends the asking even if the total was never reached. With a total of 25 and 20
    // held after page 2, page 3 is next.
    const bool more = !page.blackList.empty() && std::ssize(list.people) < page.total && page.page < page.total;
    blackPages.arrived(page.page, more ? page.page + 1 : page.page);
    announce(PeopleChanged{blackList, !first});
}

FriendCache::People::iterator FriendCache::markDone(int tab, Id64 who) {
    People& people = of(tab).people;
    const auto found = std::ranges::find(people, who, &Acquaintance::roleId);
    if (found != people.end()) found->isTl = 1;
    return found;
}

void FriendCache::given(Id64 who) {
    // Marking doesn't resize the list, so this end still holds afterwards.
    const auto end = of(friends).people.end();
    if (const auto friendOfHis = markDone(friends, who); friendOfHis != end)
        std::rotate(friendOfHis, friendOfHis + 1, end);
    announce(PeopleChanged{friends, true});
}

void FriendCache::asked(Id64 who) {
    markDone(strangers, who);
    announce(PeopleChanged{strangers, true});
}
