// The altar of souls: what is drawn from its water becomes souls again, or shards.
#include <set>

#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/duels.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/soul_altar.hpp"

namespace {

using namespace soul_altar;

// Lets the player draw things for souls, light lamps, and turn picked things into souls or shards.
// altar_ is the one copy of the state: setData replaces it, take adds what was drawn, and
// removeItem takes out what was given up, each ending in show. picked_ runs beside it and holds
// the chosen things by their index, which change sends along. Draws and lamps are checked against
// the souls in altar_ before they are requested.
UNOPENED(CROSS_WAR_XIN)

class CrossWarXinView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        ShowAll = true;
        addSelfView();
        find("draw")->onTap([this] { draw(); });
        find("raise")->onTap([this] { raise(); });
        find("convert")->onTap([this] { change<SoulConvertAsk>(); });
        find("break")->onTap([this] { change<SoulBreakAsk>(); });
        find("exchange")->onTap([] { mgr::ViewMgr().showView(view::CROSS_XIN_DUIHUAN); });
        find<TableView>("things")->setSource({.count = [this] { return altar_.items.size(); },
                                              .fill = [this](Node& cell, std::size_t at) { fill(cell, at); }});
        hear(&CrossWarXinView::setData);
        hear(&CrossWarXinView::serverChouCall);
        hear(&CrossWarXinView::setLzCallBack);
        hear<SoulConvertReply>([this](const SoulConvertReply& reply) {
            // Worked out before removeItem overwrites the old number: from 120 to 150 the message
            // says 30. A reply without resNum compares as less than any number, so it brings no
            // message and is not dereferenced.
            if (reply.resNum > altar_.resNum) G_TipsOfstr(uiText("RES_RES_25", {*reply.resNum - altar_.resNum}));
            removeItem(reply);
        });
        hear<SoulBreakReply>([this](const SoulBreakReply& reply) {
            G_TipsOfstr(uiText("DUI_DEC_93"));
            removeItem(reply);
        });
        hear<SoulExchangeReply>([this](const SoulExchangeReply& reply) {
            // An exchange made in the shard shop is heard here too, so the shards are right when
            // the player comes back.
            altar_.spNum = reply.spNum;
            show();
        });
        ask(SoulAltarAsk{});
    }

private:
    void setData(const SoulAltarReply& altar) {
        altar_ = altar;
        // The picks belong to the list just replaced, and its indices need not fit the new one.
        picked_.clear();
        show();
    }
    void show() {
        find<Label>("souls")->setText(toText(altar_.resNum));
        find<Label>("shards")->setText(toText(altar_.spNum));
        // Lamps up to lzId burn and the rest are dark: with lzId 3, lamps 1 to 3 are lit.
        for (std::int32_t lamp = 1; lamp <= lamps; ++lamp)
            find<Image>(text("lamp_", lamp))
                ->setPicture(text("sign:candle-light?size=46&color=", lamp <= altar_.lzId ? "7fffe0" : "5a6a8c"));
        find<Label>("draw_price")->setText(uiText("ALTAR_SOULS", {forDrawing}));
        const bool isFull = altar_.lzId >= lamps;
        // At the last lamp there is nothing more to pay for, so forLamp isn't asked for a price.
        find<Label>("raise_price")->setText(isFull ? "" : uiText("ALTAR_SOULS", {forLamp(altar_.lzId)}));
        auto* raise = find<Button>("raise");
        raise->setEnabled(!isFull);
        raise->setTitle(uiText(isFull ? "ALTAR_FULL" : "ALTAR_RAISE"));
        find("nothing")->setVisible(altar_.items.empty());
        find<TableView>("things")->reload(true);
    }
    void fill(Node& cell, std::size_t at) {
        const SoulThing thing = altar_.items[at];
        const SoulThingRow* row = Table<SoulThingRow>().find(thing.id);
        if (!row) return;
        showItem(*cell.find("item"), {.id = row->id, .quality = row->quality, .icon = row->src, .still = true});
        cell.find<Label>("name")->setText(row->name);
        cell.find<Label>("worth")->setText(uiText("ALTAR_WORTH", {row->souls, row->shards}));
        // Looked up by the thing's index and not its position, since new things are put in at the
        // front and move the others down.
        cell.find("picked")->setVisible(picked_.contains(thing.index));
        cell.onTap([this, index = thing.index] {
            // Erasing gives 0 when the thing was not picked, and only then is it added, so each
            // tap turns the pick over.
            if (!picked_.erase(index)) picked_.insert(index);
            find<TableView>("things")->refreshVisible();
        });
    }

    // --- the water ---

    bool canPay(std::int64_t souls) const {
        // The message is given here, so callers just stop when the answer is false.
        if (altar_.resNum < souls) G_TipsOfstr(uiText("ALTAR_TOO_FEW"));
        return altar_.resNum >= souls;
    }
    void draw() {
        // lzId is 0 until the altar has arrived. It is tested first, so an early tap does nothing
        // and brings no message about souls.
        if (altar_.lzId && canPay(forDrawing)) request(SoulDrawAsk{altar_.lzId});
    }
    void raise() {
        if (altar_.lzId && canPay(forLamp(altar_.lzId))) request(SoulLampAsk{});
    }
    void serverChouCall(const SoulDrawReply& reply) {
        showEffect(*find("water"), "404837");
        take(reply);
    }
    void setLzCallBack(const SoulLampReply& reply) { take(reply); }
    // Serves both draws and lamps, whose replies share these fields; what a reply leaves out keeps
    // its old value.
    template <class Reply>
    void take(const Reply& reply) {
        altar_.lzId = reply.lzId.value_or(altar_.lzId);
        altar_.resNum = reply.resNum.value_or(altar_.resNum);
        // New things go to the front, in the order of the reply, and so appear at the top.
        altar_.items.insert(altar_.items.begin(), reply.gots.begin(), reply.gots.end());
        show();
    }

    // --- what becomes of things ---

    template <class Ask>
    void change() {
        // The server is not asked with an empty list.
        if (picked_.empty()) return G_TipsOfstr(uiText("ALTAR_PICK"));
        request(Ask{{picked_.begin(), picked_.end()}});
    }
    template <class Reply>
    void removeItem(const Reply& reply) {
        altar_.resNum = reply.resNum.value_or(altar_.resNum);
        altar_.spNum = reply.spNum.value_or(altar_.spNum);
        for (const SoulThing& gone : reply.changeList) {
            // Matched by index and not by id, because two things of the same kind share an id and
            // only one may have gone.
            std::erase_if(altar_.items, [&](const SoulThing& one) { return one.index == gone.index; });
            // Otherwise the next ask would still name a thing that is gone.
            picked_.erase(gone.index);
        }
        show();
    }

    SoulAltarReply altar_;
    // Holds values of SoulThing::index, not positions in items, so the picks stay right after a
    // draw.
    std::set<std::int32_t> picked_;
};

VIEW(CROSS_WAR_XIN, CrossWarXinView)

}  // namespace
