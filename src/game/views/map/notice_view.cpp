// What happened on the world map, to the player and to others: to be watched, and to be avenged.
#include "game/base/ui_text.hpp"
#include "game/cache/map_cache.hpp"
#include "game/common/battles.hpp"
#include "game/common/dialogs.hpp"
#include "game/manager/view.hpp"
#include "game/screens/map.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/lines.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"
#include "platform/tones.hpp"

namespace {

// What fills the slots of a template: the field of the notice, how it is shown, and whether it names a point.
struct Slot {
    // Counted from 1, as Notice::field() takes it; fields 1 to 3 hold the event, the battle and
    // the enemy, so slots start at 4.
    std::size_t field;
    enum Tone { good, bad } tone;
    // The field then holds a point key, which wordsOf() turns into a name instead of printing the
    // number.
    bool isPoint{};
};
constexpr auto good = Slot::good, bad = Slot::bad;

// Slots stand in the order of the gaps in the event's text, not in the order of the fields: 60104
// fills its third gap from field 8 and its fourth from field 6. An event missing here is not shown
// at all, while an empty list, as for 60204, means that its text has no gaps.
const std::map<std::int32_t, std::vector<Slot>>& slotsOfEvents() {
    static const std::map<std::int32_t, std::vector<Slot>> all{
        {60101, {{4, good}, {5, good}, {6, bad}, {7, good}, {8, good}, {9, bad, true}}},
        {60102, {{4, bad}, {7, good}, {8, good}, {9, bad, true}}},
        {60103, {{4, bad}, {5, good}, {6, good}, {7, good}, {8, bad, true}}},
        {60104, {{4, good}, {5, good}, {8, bad, true}, {6, good}, {7, good}}},
        {60105, {{4, good}, {5, good}, {8, bad, true}, {6, good}, {7, good}}},
        {60106, {{4, good}, {5, good}, {6, good}, {7, good}, {8, bad, true}}},
        {60107, {{4, good}, {5, good}, {6, good}, {7, good}}},
        {60108, {{4, good}, {5, good}, {6, good}}},
        {60109, {{4, good}, {5, good}, {6, good}, {7, good}, {8, good}, {9, bad}}},
        {60110, {{4, good}, {5, good}, {6, good}, {7, good}}},
        {60111, {{4, good}, {5, good}, {6, good}, {7, good}, {8, good, true}}},
        {60112, {{4, good}, {5, good}, {6, good}, {7, good}, {8, good}}},
        {60201, {{4, bad}, {5, good}, {6, good}, {7, good}, {8, good}, {9, good}, {10, bad, true}}},
        {60202, {{4, good}, {5, good}, {6, good}, {7, good}, {8, good}, {9, good}}},
        {60203, {{4, good}, {5, good}, {6, good}, {7, bad}, {8, bad}}},
        {60204, {}}};
    return all;
}

// One line of news, cut into fields. The constructor resolves the event, and the rest is read on
// demand by number.
struct Notice {
    std::vector<std::string> fields;  // counted from 1
    // Null when the first field is no number, when slotsOfEvents() lacks the id or when the events
    // table has no row for it. show() skips such notices, so wordsOf() and addRow() use the
    // pointer unchecked.
    const MapEventRow* event{};

    explicit Notice(const std::string& line) : fields(fieldsOf(line)) {
        const auto id = parseInteger(fields.front());
        const bool isKnown = id && slotsOfEvents().contains(static_cast<std::int32_t>(*id));
        event = isKnown ? mapTables().events.find(*id) : nullptr;
    }
    // Past the last field the answer is empty text, so a short line leaves gaps instead of
    // failing. Zero must not be asked for, since the index is the number minus one.
    std::string field(std::size_t number) const { return number <= fields.size() ? fields[number - 1] : ""; }
    std::int64_t number(std::size_t number) const { return parseInteger(field(number)).value_or(0); }
    // A missing, unreadable or negative number ends up as 0 here and in enemy(), before it becomes
    // an Id64.
    Id64 battle() const { return Id64(std::max<std::int64_t>(0, number(2))); }
    Id64 enemy() const { return Id64(std::max<std::int64_t>(0, number(3))); }
};

// Lays the pieces of the event's text and the values of the notice in turn: piece 0, slot 0, piece
// 1, slot 1 and so on. Only notices with a known event may come here.
std::vector<RichText::Run> wordsOf(const Notice& notice) {
    constexpr float size = 20;
    const std::vector<Slot>& slots = slotsOfEvents().at(notice.event->id);
    if (slots.empty()) return {{.text = notice.event->content_str, .color = tone::good, .size = size}};
    const std::vector<std::string> pieces = fieldsOf(notice.event->content_str);
    std::vector<RichText::Run> runs;
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        if (!pieces[i].empty()) runs.push_back({.text = pieces[i], .size = size});
        // A value belongs between two pieces, so none follows the last. With 3 pieces and 4 slots
        // only the first two slots are used; with 6 pieces and 4 slots the last two pieces follow
        // each other directly.
        if (i + 1 >= pieces.size() || i >= slots.size()) continue;
        const Slot& slot = slots[i];
        const std::string value =
            slot.isPoint ? pointName(static_cast<std::int32_t>(notice.number(slot.field))) : notice.field(slot.field);
        if (!value.empty())
            runs.push_back({.text = value, .color = slot.tone == good ? tone::good : tone::bad, .size = size});
    }
    return runs;
}

}  // namespace

// A tab leads to show(), which rebuilds the list from the cache; each row then carries its own
// handlers for revenge and replay.
class DWorldNotice : public BaseView {
public:
    void init() override {
        constexpr std::int32_t rulesOfMap = 24;
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&DWorldNotice::open);
        find("rules")->onTap([] { showRules(rulesOfMap); });
        tabs_.addTabs(*this, uiTexts("MAP_NEWS_TABS"));
        tabs_.setBtnCallBack([this](int page, bool) {
            show(page);
            return true;
        });
    }

private:
    // show() compares the number it gets from the tabs with these, so their order has to follow
    // that of the tabs.
    enum Page : int { enemies = 1, own, all };

    void open(const NoticesPage& wanted) { tabs_.initClick(wanted.page); }

    // The pages for enemies and for the player's own news both read selfs; the first only leaves
    // out notices without an enemy. The page is set in the cache before the notices are fetched
    // from it.
    void show(int page) {
        cache::BigWorld().setPage(page);
        const MapNoticesReply& news = cache::BigWorld().getNotice();
        auto* list = find<ListView>("notices");
        list->clear();
        for (const std::string& line : page == all ? news.alls : news.selfs) {
            const Notice notice(line);
            if (notice.event && (page != enemies || notice.enemy())) addRow(notice);
        }
        list->arrange();
        list->scrollTo(0);
        // Rows are counted rather than lines, so the hint also appears when every line was
        // filtered out.
        find("nothing")->setVisible(list->count() == 0);
    }

    // The row is a clone of the "notice" node. Its handlers keep the ids by value, because the
    // notice itself lives only for one turn of the loop in show().
    void addRow(const Notice& notice) {
        Node& row = *find<ListView>("notices")->append(find("notice")->clone());
        showText(row, "heading", notice.event->title);
        row.find<RichText>("words")->setRuns(wordsOf(notice));
        showIf(static_cast<bool>(notice.enemy()), *row.find("revenge"));
        showIf(static_cast<bool>(notice.battle()), *row.find("replay"));
        row.find("revenge")->onTap([this, who = notice.enemy()] {
            request(FindBaseAsk{who});
            closeSelfView();
        });
        row.find("replay")->onTap([battle = notice.battle()] { startBattle(FightReplayAsk{battle}); });
    }

    PageButton tabs_;
};

VIEW(DWORLD_NOTICE_MSG, DWorldNotice)
