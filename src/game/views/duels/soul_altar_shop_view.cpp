// What the shards of the altar buy.
#include "game/common/got_items.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/duels.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/soul_altar.hpp"

namespace {

// Offers the goods of a table for shards and shows how many shards the player has. The opening
// reply and the reply to each exchange both pass through setData, so the shown number and the one
// checked on a tap are the same. The goods themselves come from the table and don't change with
// the replies.
UNOPENED(CROSS_XIN_DUIHUAN)

class CrossXinDuihuanView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        for (const ShardGoodsRow& row : Table<ShardGoodsRow>()) goods_.push_back(&row);
        find<TableView>("offers")->setList(goods_, [this](Node& cell, const ShardGoodsRow* row) { fill(cell, *row); });
        hear<SoulAltarReply>([this](const SoulAltarReply& reply) { setData(reply.spNum); });
        hear<SoulExchangeReply>([this](const SoulExchangeReply& reply) {
            setData(reply.spNum);
            showGotItems({.items = reply.gots, .onlyOne = true});
        });
        ask(SoulAltarAsk{});
    }

private:
    void setData(std::int64_t shards) {
        shards_ = shards;
        find<Label>("shards")->setText(toText(shards));
    }
    void fill(Node& cell, const ShardGoodsRow& row) {
        showReward(*cell.find("item"), {row.item, row.amount});
        cell.find<Label>("price")->setText(uiText("ALTAR_PRICE", {row.price}));
        // Captures the view and not the number, so a tap is checked against the shards held at
        // that moment, even if the cell was filled before an exchange.
        cell.find("buy")->onTap([this, &row] {
            if (shards_ < row.price) G_TipsOfstr(uiText("ALTAR_FEW_SHARDS"));
            else request(SoulExchangeAsk{row.id, 1});
        });
    }

    std::vector<const ShardGoodsRow*> goods_;
    // Zero until the first reply, so an early tap on anything with a price only brings the message
    // about too few shards.
    std::int64_t shards_{};
};

VIEW(CROSS_XIN_DUIHUAN, CrossXinDuihuanView)

}  // namespace
