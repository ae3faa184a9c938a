// Treasures from the tower: each can be bought for a while.
#include "game/base/colors.hpp"
#include "game/cache/tower_cache.hpp"
#include "game/common/got_items.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/tower_proxy.hpp"
#include "game/screens/tower.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "platform/layout.hpp"

namespace {

class TowerTreasures : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CLICK_TO_CENTER;
        addSelfView();
        hear<TowerChanged>([this](const auto&) { showAll(); });
        hear<TowerTreasureReply>([this](const auto&) { showGotItems({.items = {asked_}}); });
        askAgain([] { proxy::Tower().askTreasures(); });
        every(1, [this] { dropOld(); });
        showAll();
    }

private:
    void showAll() {
        auto& list = *find<ListView>("offers");
        list.clear();
        shown_ = cache::Tower().treasures();
        for (const TowerTreasure& offer : shown_) fill(*addCopy(*find("offer"), list), offer);
        showIf(shown_.empty(), *find("nothing"));
    }

    void fill(Node& row, const TowerTreasure& offer) {
        showItemName(*row.find<Label>("name"), offer.item.mId);
        showItem(*row.find("picture"), conf::Item().look(offer.item.mId, offer.item.amount));
        row.find<Label>("before")->setText(toText(offer.price * 5 / 4));
        row.find<Label>("price")->setText(toText(offer.price));
        countDown(*row.find<Label>("time"), {.seconds = offer.secondsLeft(), .write = [](std::int64_t seconds) {
                                                 return text("(", formatNumberToTimeString(seconds), ")");
                                             }});
        row.find("buy")->onTap([this, offer] {
            asked_ = offer.item;
            mgr::ViewMgr().showView(
                view::TOWER_CURRENT,
                TowerQuestion{
                    .type = TowerQuestion::treasure, .price = offer.price, .item = offer.item, .index = offer.index});
        });
    }

    // The last one gone, the tower is asked what it has now.
    void dropOld() {
        const std::size_t left = cache::Tower().treasures().size();
        if (left == shown_.size()) return;
        showAll();
        if (left == 0) request(TowerAsk{});
    }

    std::vector<TowerTreasure> shown_;
    ItemEntry asked_;
};

}  // namespace

VIEW(TOWER_TOWERTREASURES, TowerTreasures)
