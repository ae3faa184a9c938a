// The corps: ways to make the whole line-up stronger.
#include "game/cache/arcane_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/science_core_cache.hpp"
#include "game/common/badges.hpp"
#include "game/common/navigation.hpp"
#include "game/common/partners.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/arcane.hpp"
#include "game/screens/corps.hpp"
#include "game/screens/devices.hpp"
#include "game/screens/partners.hpp"
#include "game/screens/science_core.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/badge.hpp"
#include "message/arcane.hpp"
#include "message/tables.hpp"
#include "platform/layout.hpp"

namespace {

// One row of the corps_in table; type picks the matching item of entries, and sort gives its place
// on the screen.
struct CorpsRow {
    static constexpr auto table = "corps_in";
    std::int32_t id{}, sort{}, type{};
    std::string desc, font, icon;  // its name, and its landscape
    FIELDS(CorpsRow, id, sort, type, desc, font, icon);
};

class CorpsView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override { G_mainView(); }

private:
    void addEntry(const CorpsRow& row);

    std::map<std::int32_t, Ref<Node>> entries_;  // by type
};

VIEW(CORPSVIEW, CorpsView)

// --- its entries ---

void showTree(Node& place) { place.add<Image>("room/arcane-1-lit.png")->setScale(0.42F); }

// Shows at most two partners: x starts at -70 and grows by 140, so figures stand at -70 and 70,
// and the next x, 210, is past 80 and ends the loop. The exchange hands over the old x while
// moving it on. With fewer partners the places just stay empty.
void showPartners(Node& place) {
    constexpr int width = 150;
    float x = -70;
    for (const PartnerCard& partner : partnerCards()) {
        if (x > 80) break;
        place.add<StandingFigure>(partner.mId, partner.propertys(), width)
            ->setPosition({std::exchange(x, x + 140), -90});
    }
}

void showStar(Node& place) {
    place.add<Image>("theme:halo?size=230&color=cool");
    place.add<Image>("sign:star-swirl?size=130&color=cool");
}

void showDevice(Node& place) {
    place.add<Image>("theme:halo?size=260");
    place.add<Image>("room/device-orrery.png")->setScale(0.46F);
}

// The hub closes only if goTo reports success; otherwise the player would be left without either
// screen.
void goToPartners() {
    if (goTo(view::CARD_FRIEND_TOP, PartnerPage{1})) mgr::ViewMgr().closeView(view::CORPSVIEW);
}

// Plain function pointers let the table below be constexpr, so its lambdas must not capture
// anything. Whatever they need has to come from the caches or the place they are given.
struct Entry {
    std::int32_t type;
    void (*show)(Node& place);
    void (*enter)();
    bool (*waits)();
};
// Joins a row's type to its picture, its destination and its badge condition. A new type in
// corps_in needs an item here as well, or addEntry passes it over.
constexpr Entry entries[] = {
    {10001, showTree, [] { goTo(view::ARCANE_MAIN); },
     [] { return cache::Player().getProperty(property_index::MIFA_RESET) > 0 || cache::Arcane().isDoorReady(); }},
    {10002, showPartners, goToPartners, G_IsQmRedPoint},
    {10003, showStar, [] { goTo(view::SCIENCECORE); }, [] { return cache::Science().hasReward(); }},
    {10004, showDevice, [] { mgr::ViewMgr().showView(view::INHERITING); }, [] { return false; }},
};

// --- the hub ---

void CorpsView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    // The rows are sorted through pointers into the table, so the table has to live until the loop
    // below has finished.
    std::vector<const CorpsRow*> rows;
    const Table<CorpsRow> table;
    for (const CorpsRow& row : table) rows.push_back(&row);
    // Rows with an equal sort keep the order of the table.
    std::ranges::stable_sort(rows, {}, &CorpsRow::sort);
    for (const CorpsRow* row : rows) addEntry(*row);
    // These are the changes that can alter the answer of some entry's waits, so the badges follow
    // them.
    redrawOn<ArcaneChanged, CoresChanged, PropertyChanged, MoneyChanged, BadgesChanged>();
    ask(ArcaneAsk{});
    ask(CoresAsk{});
    updateUi();
}

// They come from the left and from the right in turn.
void CorpsView::addEntry(const CorpsRow& row) {
    const auto entry = std::ranges::find(entries, row.type, &Entry::type);
    if (entry == std::end(entries)) return;
    // Counts the tiles already added, not the rows read, so a skipped row doesn't upset the turns:
    // the third tile finds a size of 2 and comes from the left.
    const bool fromLeft = entries_.size() % 2 == 0;
    Node& tile = *addCopy(*find(fromLeft ? "left" : "right"), *find("entries"));
    tile.find<Image>("land")->setPicture(text("background:", row.icon, "?size=598x160&seed=", row.id));
    tile.find<Image>("title")->setPicture(text("word:", row.font, "?font=brush&size=50"));
    tile.find<Label>("words")->setText(row.desc);
    entry->show(*tile.find("figure"));
    tile.onTap(entry->enter);
    tile.slideIn({fromLeft ? -400.0F : 400.0F, 0}, 0.5F);
    entries_[row.type] = &tile;
}

void CorpsView::updateUi() {
    // Goes by entries rather than by the tiles, because a type that the table lacks has no tile
    // and must be passed over.
    for (const Entry& entry : entries)
        if (const auto tile = entries_.find(entry.type); tile != entries_.end())
            setBadge(*tile->second, entry.waits() ? -1 : 0, {.inset = {22, 22}});
}

}  // namespace
