// Who hands over, or to whom.
#include "game/cache/pack_cache.hpp"
#include "game/common/partners.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/partners.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"

namespace {

// Lists the partners who fit one side of a hand-over and announces the one picked. setData filters
// and sorts the list for the side wanted, fill draws a row, and a tap sends a PartnerChosen and
// closes the view.
class CardFriendChoose : public BaseView {
public:
    void init() override;

private:
    void setData(const PartnerWanted& wanted);
    void fill(Node& row, const PartnerCard& partner);

    std::vector<PartnerCard> partners_;
    bool asTarget_{};
};

bool isFull(const PartnerCard& partner) { return partner.feeling.level >= topFeeling(partner.mId); }

// Whoever feels something can hand it over, also when he has left. He who takes it must have been here.
bool isFit(const PartnerCard& partner, bool asTarget) {
    if (asTarget) return !isFull(partner) && cache::Pack().gettjListItemByid(partner.mId);
    // Experience alone is enough: level 0 with 12 experience can still be handed over.
    return partner.feeling.level > 0 || partner.feeling.exp > 0;
}

}  // namespace

VIEW(CARD_FEIEND_CHOOSE, CardFriendChoose)

void CardFriendChoose::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&CardFriendChoose::setData);
    find<TableView>("table")->setList(partners_, [this](Node& row, const auto& one) { fill(row, one); });
}

void CardFriendChoose::setData(const PartnerWanted& wanted) {
    asTarget_ = wanted.asTarget;
    partners_ = partnerCards();
    // Both ids already on the page are left out, whichever side is being chosen, so nobody can
    // hand over to himself.
    std::erase_if(partners_, [&](const PartnerCard& one) {
        return one.mId == wanted.source || one.mId == wanted.target || !isFit(one, wanted.asTarget);
    });
    // False sorts before true and the numbers are negated, so partners with a card come first,
    // then higher colour, then higher level. Colour 5 at level 10 stands before colour 4 at level
    // 30. Equals keep the order of partnerCards().
    std::ranges::stable_sort(partners_, {}, [](const PartnerCard& one) {
        return std::tuple(one.card == nullptr, -one.colorlv, -one.feeling.level);
    });
    find("nobody")->setVisible(partners_.empty());
    // The table must be reloaded after partners_ has changed, or it would still show the rows from
    // before.
    find<TableView>("table")->reload();
}

void CardFriendChoose::fill(Node& row, const PartnerCard& partner) {
    const PropertyMap propertys = partner.propertys();
    ItemLook look = conf::Item().look(partner.mId, 0, propertys);
    look.still = true;
    showItem(*row.find("head"), look);
    showItemName(*row.find<Label>("name"), partner.mId, propertys);
    row.find<Label>("feeling")->setText(
        text(uiText("CARD_09"), partner.feeling.level, isFull(partner) ? uiText("CARD_30") : ""));
    showIf(partner.card != nullptr, *row.find("team"));
    // The row keeps its own copy of the choice, with the side it was made for.
    row.find("choose")->onTap([this, chosen = PartnerChosen{partner.mId, asTarget_}] {
        announce(chosen);
        closeSelfView();
    });
}
