/*
 * Gathers the counting callbacks of the entries and calls them afresh whenever a mark is asked
 * for; nothing is stored between calls. Hints are kept apart, one for each entry.
 */
#include "game/common/badges.hpp"

#include <map>
#include <vector>

#include "game/manager/view_mgr.hpp"

namespace {

struct Source {
    Entry entry;
    BadgeCount count;
};

std::vector<Source>& sources() {
    static std::vector<Source> all;
    return all;
}

std::map<Entry, EntryHint>& hints() {
    static std::map<Entry, EntryHint> all;
    return all;
}

}  // namespace

bool addBadge(Entry entry, BadgeCount count) {
    sources().push_back({entry, count});
    return true;
}

// Counts of 3 and 2 beside a dot give 5, since the dot is only remembered; a dot alone gives -1.
std::int64_t badgeOf(Entry entry) {
    std::int64_t sum = 0;
    bool dot = false;
    for (const Source& source : sources()) {
        if (source.entry != entry) continue;
        const std::int64_t count = source.count();
        if (count > 0) sum += count;
        else dot |= count < 0;
    }
    return sum > 0 ? sum : dot ? -1 : 0;
}

std::int64_t badgeOf(Entry entry, const ViewName& screen) {
    return mgr::ViewMgr().isBuilt(screen) ? badgeOf(entry) : 0;
}

// `emplace` keeps the first hint of an entry; a second one is dropped and yields false.
bool addHint(Entry entry, EntryHint hint) { return hints().emplace(entry, hint).second; }

std::string hintOf(Entry entry) {
    const auto hint = hints().find(entry);
    return hint == hints().end() ? "" : hint->second();
}
