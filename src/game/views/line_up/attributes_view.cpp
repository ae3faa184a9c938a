// All attributes of one card.
#include "game/common/attributes.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/shared.hpp"
#include "message/cards.hpp"

namespace {

// Lists the attributes of a card in two groups of rows. What was handed over is shown at once; for
// the player's own card setData also asks the server for details, and updateInfo shows them in
// place of the first values. Both ways end in show, which builds the rows anew.
class PetProdetailView : public BaseView {
public:
    void init() override;

private:
    void setData(const ItemSeen& seen);
    void updateInfo(const CardDetailReply& reply);
    void show(const PropertyMap& values);

    // 0 for a card of somebody else, for which no details are asked.
    std::int32_t card_{};  // its slot in the bag
};

constexpr std::int32_t gap = 0;  // stands beside power, which has a row to itself
// The order here is the order of the rows; the first list goes to group_1, the second to group_2.
const std::vector<std::int32_t> groups[] = {{305, gap, 129, 102, 105, 103},
                                            {110, 109, 106, 108, 220, 119, 127, 121, 107, 128}};

std::string written(std::int32_t property, std::int64_t value) {
    // Rates come in hundredths of a percent: 1250 is written as 12.50%.
    return isRate(property) ? formatText("%.2f%%", {static_cast<double>(value) / 100}) : toText(value);
}

}  // namespace

VIEW(PET_PEO_VALUE, PetProdetailView)

void PetProdetailView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&PetProdetailView::setData);
    hear(&PetProdetailView::updateInfo);
}

// Other players' cards are told as they were sent.
void PetProdetailView::setData(const ItemSeen& seen) {
    card_ = seen.own ? seen.item.index : 0;
    show(seen.item.propertys);
    if (card_) proxy::pack().reqDetailed(card_);
}

void PetProdetailView::updateInfo(const CardDetailReply& reply) {
    // A late answer about another card must not overwrite the one on view.
    if (reply.itemInfo.index == card_) show(reply.itemInfo.propertys);
}

void PetProdetailView::show(const PropertyMap& values) {
    for (std::size_t group = 0; group < std::size(groups); ++group) {
        Node* rows = find(text("group_", group + 1))->find("values");
        // The pattern for all rows, so it stays when the old ones go.
        const Node* model = rows->find("value");
        for (const auto& old : rows->children())
            if (old.get() != model) old->remove();
        for (const std::int32_t property : groups[group]) {
            Node* row = addCopy(*model, *rows);
            // Under another name, so that the next search for the pattern doesn't find a copy.
            row->setName("shown");
            row->setOpacity(property == gap ? 0 : 255);
            if (property == gap) continue;
            row->find<Image>("icon")->setPicture(text("sign:", property, "?list=attributes&size=26"));
            row->find<Label>("caption")->setText(uiTexts("DEC_NEW_03")[toText(property)].text());
            row->find<Label>("value")->setText(written(property, valueIn(values, property)));
        }
    }
}
