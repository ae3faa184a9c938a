// The six sockets of a piece that somebody wears.
#include "game/cache/gear_cache.hpp"
#include "game/cache/gems_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/worn.hpp"
#include "game/common/gates.hpp"
#include "game/common/name_color.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/conf/gems_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/gems_proxy.hpp"
#include "game/screens/gems.hpp"
#include "game/widgets/gem_cell.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/pack.hpp"
#include "message/property_index.hpp"

namespace {

// All that is shown hangs on place_: setData stores it and redraws, and updateUi looks up the
// piece and its gems anew in the caches, so the view keeps no gem that could grow stale. Gems are
// set only through set, which sends a request and leaves the picture as it is.
class GemsView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setData(const WornPlace& place);
    void leaf(int way);
    void showPiece(const PackItem& piece);
    void showSocket(std::int32_t hole);
    void touchSocket(std::int32_t hole);
    void changeStone();

    GemPlace socket(std::int32_t hole) const { return {place_.slot, place_.part, hole}; }
    // Each pair names a gem by its index in the bag first and then the socket that it shall go
    // into.
    void set(const std::vector<std::pair<std::int32_t, GemPlace>>& gems) const;  // slots of the bag

    WornPlace place_;
};

}  // namespace

VIEW(STONE_SYSTEM, GemsView)
ENTRANCE(STONE_SYSTEM, {.admits = [] { return !isClosed("baoshixiangqiang", "LV38OPEN_XIANQIAN"); }})

void GemsView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&GemsView::setData);
    // Holes count from 1, in the node names as in GemPlace. Each handler needs its own copy of the
    // number, since the loop variable is gone by the time of a tap.
    for (std::int32_t hole = 1; hole <= socketsOfPiece; ++hole)
        find(text("socket_", hole))->onTap([this, hole] { touchSocket(hole); });
    find("Button_left")->onTap([this] { leaf(-1); });
    find("Button_right")->onTap([this] { leaf(1); });
    find("Button_all")->onTap([this] { changeStone(); });
    redrawOn<StoreChanged, PackReply>();
}

void GemsView::setData(const WornPlace& place) {
    place_ = place;
    updateUi();
}

void GemsView::updateUi() {
    const auto piece = cache::Equipment().isKey(place_.index());
    if (!piece) return closeSelfView();  // it was taken off elsewhere
    showPiece(*piece);
    for (std::int32_t hole = 1; hole <= socketsOfPiece; ++hole) showSocket(hole);
    // The sums are read anew from the whole piece, and each label is found by the number of its
    // property, so a property added here needs a node "gift_" with that number.
    const PropertyMap gifts = gemGifts(place_);
    for (const std::int32_t property : {property_index::MAX_HP, property_index::ATK, property_index::DEF})
        find(text("gift_", property))->find<Label>("value")->setText(text("+", valueIn(gifts, property)));
    // The arrows go only when the cache counts exactly one entry. Whether there is a piece to turn
    // to is decided in leaf.
    for (const char* arrow : {"Button_left", "Button_right"})
        find(arrow)->setVisible(cache::Equipment().getEquitpmentDataInfo().size() != 1);
}

void GemsView::showPiece(const PackItem& piece) {
    ItemLook look = conf::Item().look(piece);
    look.still = true;
    look.amount = 0;
    showItem(*find("piece"), look);
    find<Image>("halo")->setTint(nameColor(look.quality));
    showItemName(*find<Label>("Text_piece"), piece);
    // A place without a fighter gives an empty text, which also wipes the name left from the piece
    // shown before.
    const auto wearer = cache::Pack().cardAt(place_.slot);
    showText(*this, "Text_wearer", wearer ? uiText("EQUIP_PUT") + conf::Item().getName(*wearer) : "");
}

void GemsView::showSocket(std::int32_t hole) {
    // A socket without a row has no kind of gem, so it is left undrawn here and passed over in
    // touchSocket and changeStone too.
    const GemSlotRow* row = socketAt(socket(hole));
    if (!row) return;
    const auto gem = cache::stoneSystem().getStoneAt(socket(hole));
    showGemCell(*find(text("socket_", hole)), {.gem = gem.get(),
                                               .fits = gemForSale(row->gem_pre),
                                               .invites = !cache::stoneSystem().getStones(row->gem_pre).empty(),
                                               .caption = gem ? conf::Item().getItemDescribe(gem->mId) : row->des});
}

// From one piece of this fighter to the next that has sockets.
void GemsView::leaf(int way) {
    // Only pieces with sockets on the same fighter count. If none is found, the view stays with
    // the piece it has.
    const auto next = nextWorn(place_, way, [this](const PackItem& piece) {
        return WornPlace::at(piece.index).slot == place_.slot && hasSockets(piece);
    });
    if (next) setData(*next);
}

// --- the sockets ---

void GemsView::touchSocket(std::int32_t hole) {
    const GemSlotRow* row = socketAt(socket(hole));
    if (!row) return;
    // A filled socket leads to the upgrade, an empty one to the choice from the bag, or to the
    // shop if the bag has nothing of its kind. The trailing void() drops the result of showView,
    // so that this void method can return in one go.
    if (cache::stoneSystem().getStoneAt(socket(hole)))
        return mgr::ViewMgr().showView(view::STONE_UPGRADE, socket(hole)), void();
    PackItems gems = cache::stoneSystem().getStones(row->gem_pre);
    if (gems.empty())
        return mgr::ViewMgr().showView(view::STONE_BUYINFO, GemPurchase{gemForSale(row->gem_pre)}), void();
    // The list is moved away, so it must have been tested for being empty before this. The
    // callback works out the socket from place_ when a gem is chosen, not when the socket is
    // touched.
    mgr::ViewMgr().showView(view::STONE_SELECT, GemWanted{std::move(gems), whileOpen([this, hole](const auto& gem) {
                                                              set({{gem->index, socket(hole)}});
                                                          })});
}

// The best gems that there are, and of two sockets of a kind the lower one comes first.
void GemsView::changeStone() {
    // Counts how many gems of a kind are already given out, so that no entry of a list is used
    // twice. With two gems of a kind and three empty sockets for it, the first socket takes entry
    // 0, the second entry 1, and the third stays empty because 2 is not below 2.
    std::map<std::int32_t, std::size_t> taken;  // of each kind
    std::vector<std::pair<std::int32_t, GemPlace>> chosen;
    std::int32_t filled = 0;
    for (std::int32_t hole = 1; hole <= socketsOfPiece; ++hole) {
        const GemSlotRow* row = socketAt(socket(hole));
        if (!row) continue;
        if (cache::stoneSystem().getStoneAt(socket(hole))) {
            ++filled;
            continue;
        }
        const PackItems gems = cache::stoneSystem().getStones(row->gem_pre);
        // A kind met for the first time starts at 0. It has to be a reference, or the increase
        // below would be lost for the next socket.
        if (std::size_t& next = taken[row->gem_pre]; next < gems.size())
            chosen.emplace_back(gems[next++]->index, socket(hole));
    }
    if (!chosen.empty()) return set(chosen);
    // Nothing could be set: either all sockets are filled already, or the bag has no gem for those
    // that are empty.
    G_TipsOfstr(uiText(filled == socketsOfPiece ? "STONE_INFO_MAX" : "STONE_INFO_17"));
}

// The two lists of the request belong together by position, the gem at one place going into the
// slot at the same place, so they must grow in the same step.
void GemsView::set(const std::vector<std::pair<std::int32_t, GemPlace>>& gems) const {
    SetGemsAsk ask{.equipIndex = place_.index()};
    for (const auto& [gem, socket] : gems) {
        ask.gemIndexList.push_back(gem);
        ask.slotList.push_back(socket.index());
    }
    proxy::StoneSystem().sendStoneMosaicMsg(ask);
}
