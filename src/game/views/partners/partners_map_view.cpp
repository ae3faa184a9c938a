// Everybody who is or could be a partner.
#include "game/base/colors.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/partners.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/partners.hpp"
#include "game/widgets/item_cell.hpp"
#include "platform/tones.hpp"

namespace {

// Shows the partners in a table and leads from a known one to his feeling page. init takes the
// list once, and the table's callbacks reach into it by position. fill draws a cell, and choose
// answers a tap with either a tip or the page.
class CardFriendMap : public BaseView {
public:
    void init() override;

private:
    void fill(Node& cell, const PartnerCard& partner);
    void choose(const PartnerCard& partner);

    // Not refreshed while the view is open; cells and taps use the same positions in it.
    std::vector<PartnerCard> partners_;
};

}  // namespace

VIEW(CARD_FEIEND_MAP, CardFriendMap)

void CardFriendMap::init() {
    showtype = view_show_type::TIPS;
    addSelfView();
    partners_ = partnerCards();
    find<Label>("Text_initiative")->setText(toText(G_team_111()));
    find<TableView>("table")->setSource({.count = [this] { return partners_.size(); },
                                         .fill = [this](Node& cell, std::size_t at) { fill(cell, partners_[at]); },
                                         .tapped = [this](Node&, std::size_t at) { choose(partners_[at]); }});
}

void CardFriendMap::fill(Node& cell, const PartnerCard& partner) {
    // Known means that the pack finds an entry for this id. All others are drawn grey, with a
    // fixed text in place of their level.
    const bool known = cache::Pack().gettjListItemByid(partner.mId);
    ItemLook look = conf::Item().look(partner.mId);
    look.still = true;
    look.grey = !known;
    showItem(*cell.find("frame"), look);
    cell.find<Label>("name")->setText(conf::Item().getName(partner.mId));
    cell.find<Label>("name")->setColor(known ? nameColor(partner.colorlv) : tone::cool);
    auto* feeling = cell.find<Label>("feeling");
    feeling->setText(known ? text(uiText("CARD_09"), partner.feeling.level) : uiText("CARD_23"));
    feeling->setColor(known ? COLOR_TEXT(4) : tone::white);
    // A card alone is not enough here; the partner must be known as well.
    cell.find("team")->setVisible(known && partner.card != nullptr);
}

void CardFriendMap::choose(const PartnerCard& partner) {
    // The same test as in fill, so a cell drawn grey answers with a tip and the map stays open.
    if (!cache::Pack().gettjListItemByid(partner.mId)) return G_TipsOfstr(uiText("CARD_26"));
    mgr::ViewMgr().showView(view::CARD_FRIEND_FEEL, PartnerSeen{partner.mId});
    // The page is asked for first and the map closes 0.2 seconds later.
    after(0.2, [this] { closeSelfView(); });
}
