// One house after the other, until nothing is missing, the player has had enough, or somebody wakes up.
#include "game/cache/plunder_cache.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/plunder.hpp"
#include "game/views/plunder/plunder.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/plunder.hpp"
#include "platform/scrolling.hpp"

namespace {

// Robs house after house for the missing pieces of one spirit and adds a row for each. begin
// stores the spirit and next sends the first request; addHouse shows the reply and, after a pause,
// calls next again, so one request follows the other. The chain ends when missingPiece gives 0 or
// a request is refused, as nothing calls next then.
class QdOneKeyView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        actionType = openWinAction::CENTER_TO_CENTER;
        addSelfView();
        takes(&QdOneKeyView::begin);
        find("Button_take")->onTap([this] { closeSelfView(); });
        hear(&QdOneKeyView::addHouse);
        // Before the first house there is nothing to read, so the window closes. Later the rows
        // stay until the player leaves.
        hear<Refused<QuickPlunderReply>>([this](const auto&) {
            if (houses_ == 0) closeSelfView();
        });
        endWithLine();
    }

private:
    void begin(const SpiritChosen& chosen) {
        spirit_ = chosen.spirit;
        next();
    }
    void next() const {
        // The piece is looked up anew for each house, so the aim moves on once enough of one is
        // held. A result of 0 sends nothing.
        if (const ItemId piece = missingPiece(spirit_)) request(QuickPlunderAsk{piece});
    }

    void addHouse(const QuickPlunderReply& reply) {
        constexpr double pause = 0.8;
        auto* list = find<ListView>("houses");
        Node& row = *addCopy(*find("house"), *list);
        // Raised before it is shown, so the first house is number 1.
        row.find<Label>("number")->setText(uiText("RES_TEAM_108", {++houses_}));
        showFind(*row.find("drop"), reply.dropItems, uiText(reply.dropItems.empty() ? "RES_TEAM_109" : "RES_TEAM_110"));
        showFind(*row.find("flop"), reply.flopItems, uiText("RES_TEAM_111"));
        row.find("drop")->slideIn({-500, 0}, 0.3F);
        row.find("flop")->slideIn({-500, 0}, 0.3F, 0.2F);
        list->scrollTo(100, 0.2F);
        after(pause, [this] { next(); });
    }
    // Only the first entry is shown, however many were found. With none, the caption stays alone,
    // and the return keeps front() from being called on an empty list.
    static void showFind(Node& place, const ItemEntries& found, const std::string& caption) {
        place.find<Label>("caption")->setText(caption);
        showIf(!found.empty(), *place.find("item"));
        showIf(!found.empty(), *place.find("name"));
        if (found.empty()) return;
        showItem(*place.find("item"), conf::Item().look(found.front().mId, found.front().amount));
        showItemName(*place.find<Label>("name"), found.front().mId);
    }

    ItemId spirit_{};
    int houses_{};
};

VIEW(QD_ONYKEY, QdOneKeyView)

}  // namespace
