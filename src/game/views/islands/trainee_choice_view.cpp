// The strongest come first. Whoever practises already isn't here, and neither are others of his kind.
#include "game/cache/islands_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/screens/islands.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/thing_row.hpp"
#include "platform/scrolling.hpp"

// Lists the cards from the bag that can be sent to an island and announces the one picked as a
// CardForIsland, then closes. Each time a CardForIsland comes in, setData gathers the cards anew,
// sorts them by power and reloads the table. The virtual offers lets a derived view narrow the
// list and leave the rest as it is.
class DigOneCardView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView("DigOneCardView");
        takes(&DigOneCardView::setData);
        find<TableView>("cards")->setList(cards_, [this](Node& row, const auto& one) { fill(row, *one); });
    }

protected:
    // Asked while cards_ is still being filled, so an override can look at those already taken.
    virtual bool offers(const PackItem&) const { return true; }

    PackItems cards_;

private:
    void setData(const CardForIsland& chosen) {
        chosen_ = chosen.card.mId;
        cards_.clear();
        for (const auto& [index, card] : cache::Pack().getTypePackInfo(pack_type::SPRITE))
            if (!cache::Dig().isMid(card->mId) && offers(*card)) cards_.push_back(card);
        // Cards of equal power keep the order they have in the bag.
        std::ranges::stable_sort(cards_, std::greater(), [](const auto& card) { return conf::Item().getPower(*card); });
        find("nobody")->setVisible(cards_.empty());
        find<TableView>("cards")->reload();
    }
    void fill(Node& row, const PackItem& card) {
        const ItemRow* kind = conf::Item().getItemConf(card.mId);
        // 0 means that no shard is known, and the label stays empty.
        const ItemId shard = kind ? kind->dj_id : 0;
        showOwn(*row.find("head"), card);
        showItemName(*row.find<Label>("name"), card);
        row.find<Label>("shards")->setText(
            shard ? text(uiText("DIG_DEC60"), cache::Pack().getItemAmountByMid(pack_type::RUNE, shard)) : "");
        // Compared by mId, so further cards of the same kind can't be chosen either.
        row.find<Button>("choose")->setEnabled(card.mId != chosen_);
        row.find("choose")->onTap([this, card] {
            announce(CardForIsland{card});
            closeSelfView();
        });
    }

    ItemId chosen_{};
};

VIEW(DIG_SET_CARD, DigOneCardView)

// Only those with a name in the world, one of each. Nothing leads here.
class Dig_FriendList : public DigOneCardView {
    // cards_ isn't sorted yet at this point: of several cards of one kind the first one met stays.
    bool offers(const PackItem& card) const override {
        constexpr std::int32_t known = 5;
        return conf::Item().getItemQuality(card.mId) >= known &&
               std::ranges::none_of(cards_, [&](const auto& other) { return other->mId == card.mId; });
    }
};

VIEW(DIG_FRIENDLIST, Dig_FriendList)
UNOPENED(DIG_FRIENDLIST, []() -> std::any { return CardForIsland{}; })
