// Who could help: those with most friends in the line-up first.
#include "game/cache/pack_cache.hpp"
#include "game/common/card_checks.hpp"
#include "game/common/entrances.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/cards_proxy.hpp"
#include "game/screens/line_up.hpp"
#include "game/screens/partners.hpp"
#include "game/screens/tavern.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "message/rules/growth.hpp"

namespace {

// Lists the cards that could take a helper slot, ranked by their ties to the present line-up, and
// sends the chosen one to the server. setPos goes through the bag once and learns both who may
// come and whether the slot is already held. send_shang turns the latter into replace or enter, as
// it stood when setPos ran, and closes the view without waiting for an answer.
class CardFriendList : public BaseView {
public:
    void init() override;

private:
    struct Candidate {
        std::shared_ptr<PackItem> card;
        int ties{};
    };

    void setPos(const HelperWanted& wanted);
    void fill(Node& row, const Candidate& candidate);
    void send_shang(const PackItem& card);

    std::int32_t slot_{};
    bool taken_{};
    std::vector<Candidate> candidates_;
};

}  // namespace

VIEW(CRADFRIEND_LIAS, CardFriendList)

void CardFriendList::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&CardFriendList::setPos);
    find("tavern")->onTap([this] {
        closeSelfView();
        goTo(view::LUCKYDRAW);
    });
    find<TableView>("table")->setList(candidates_, [this](Node& row, const auto& one) { fill(row, one); });
}

void CardFriendList::setPos(const HelperWanted& wanted) {
    slot_ = wanted.slot;
    // The loop only ever sets it, so it has to start anew for each slot.
    taken_ = false;
    candidates_.clear();
    const PackItems team = cache::Pack().getEquipCards();
    for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE)) {
        // Stands before the checks that skip cards, so that a helper who isn't offered himself
        // still marks the slot as taken.
        taken_ |= card->property(item_property::HELPER_SLOT) == slot_;
        const ItemRow* row = conf::Item().getItemConf(card->mId);
        if (!row || row->isexpcard || G_CheckFriend_qm(card->mId)) continue;
        std::size_t ties = 0;
        // Summed over the whole team: two ties with one member and one with another make 3. Cards
        // with none stay in the list.
        for (const auto& member : team) ties += tiesBetween(member->mId, card->mId).size();
        candidates_.push_back({card, static_cast<int>(ties)});
    }
    // Compared from left to right, the highest first: 3 ties with quality 4 come before 2 ties
    // with quality 6. The mId decides between kinds that are otherwise equal, since this sort
    // doesn't keep their order.
    std::ranges::sort(candidates_, std::greater(), [](const Candidate& one) {
        const PackItem& card = *one.card;
        return std::tuple(one.ties, conf::Item().getItemQuality(card.mId), conf::Item().getPower(card), card.mId);
    });
    find("nobody")->setVisible(candidates_.empty());
    find<TableView>("table")->reload();
}

void CardFriendList::fill(Node& row, const Candidate& candidate) {
    const PackItem& card = *candidate.card;
    showOwn(*row.find("head"), card);
    showItemName(*row.find<Label>("name"), card);
    row.find<Label>("level")->setText(text("Lv.", levelOf(card)));
    row.find<Label>("ties")->setText(uiText("RES_GG_16", {candidate.ties}));
    // The row is there, because setPos leaves out cards without one.
    showIf(conf::Item().getItemConf(card.mId)->zhuan > 0, *row.find("seven"));
    // Holding the shared pointer keeps the card alive even if candidates_ is filled anew.
    row.find("choose")->onTap([this, card = candidate.card] { send_shang(*card); });
}

void CardFriendList::send_shang(const PackItem& card) {
    proxy::card().send_104008({slot_, card.index, taken_ ? HelperAsk::replace : HelperAsk::enter});
    closeSelfView();
}
