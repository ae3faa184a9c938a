// A red bag of the player's own, with a few words on it.
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/writing.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/red_bags_proxy.hpp"
#include "game/screens/red_bags.hpp"
#include "game/screens/shared.hpp"
#include "game/widgets/item_cell.hpp"

namespace {

// The bag handed in is kept in redBag_ until the button sends it. The view closes on
// SendRedBagReply and not on the tap, so words that are turned down stay in the field for another
// try.
class SendRedBagView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        takes(&SendRedBagView::setMid);
        find("Button_send")->onTap([this] { send(); });
        hear<SendRedBagReply>([this](const auto&) { closeSelfView(); });
    }

private:
    void setMid(const ItemInUse& redBag) {
        // Kept before the row is looked up, since send needs the id and the index but nothing from
        // the table.
        redBag_ = redBag;
        const ItemRow* row = conf::Item().getItemConf(redBag.mId);
        if (!row) return;
        ItemLook look = conf::Item().look(redBag.mId);
        look.still = true;
        showItem(*find("bag"), look);
        find<Label>("name")->setText(row->name);
        find<Label>("total")->setText(uiText("HSUI_DESC28", {row->ext01, row->ext02}));
        find<Image>("money")->setPicture(text("money:", row->ext03, "?size=30"));
    }

    void send() {
        const std::string& typed = find<TextField>("message")->text();
        // An empty field is replaced by the stock wording, which then goes through the same check
        // as typed words.
        const std::string words = typed.empty() ? uiText("HSUI_DESC29") : typed;
        if (isFitToSend(words, chat::blessing)) proxy::Redbag().sendRedBag({redBag_.mId, redBag_.index, words});
    }

    ItemInUse redBag_;
};

}  // namespace

VIEW(SEND_REDBAG, SendRedBagView)
ENTRANCE(SEND_REDBAG, {.admits = [] { return !isClosed("redBag"); }})
