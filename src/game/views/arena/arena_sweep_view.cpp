// What the sweeps of one opponent have brought: up to five, one after the other.
#include "game/common/navigation.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/arena_proxy.hpp"
#include "game/screens/arena.hpp"
#include "game/widgets/item_cell.hpp"
#include "message/arena.hpp"
#include "platform/layout.hpp"

namespace {

// The replies drive the sequence: each one adds a card to the list and, if another round is due,
// sets the timer that requests the next sweep. The first sweep is requested by the ladder view, so
// this view merely listens until a reply comes.
class AthleticsWipeView : public BaseView {
public:
    void init() override;
    void onCloseHandler() override;

private:
    void rWipeInfo(const ArenaSweepReply& reply);
    float slideIn(Node& card);

    ListView* list_{};
    Timer next_;
};

constexpr std::size_t rounds = 5;
constexpr double untilNext = 0.5;

// Prizes whose index is 0 or less are left out.
ItemEntries entriesOf(const std::vector<ArenaPrize>& prizes) {
    ItemEntries entries;
    for (const ArenaPrize& prize : prizes)
        if (prize.index > 0) entries.push_back({prize.mId, prize.amount});
    return entries;
}

}  // namespace

VIEW(ATHLETICS_WIPE, AthleticsWipeView)

void AthleticsWipeView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    list_ = find<ListView>("results");
    for (const char* button : {"Button_close", "Button_collect"}) find(button)->onTap([this] { onCloseSelfView(); });
    hear(&AthleticsWipeView::rWipeInfo);
}

// The page bar closes it, too.
void AthleticsWipeView::onCloseHandler() { G_DelayRoleUp(); }

void AthleticsWipeView::rWipeInfo(const ArenaSweepReply& reply) {
    Node& card = *addCopy(*find("result"), *list_);
    // The new card is already in the list, so count() is the number of this round, beginning with
    // 1.
    card.find<Label>("round")->setText(uiText("ATHLET_DESC10", {list_->count()}));
    card.find<Label>("badges")->setText(toText(reply.money_hz));
    card.find<Label>("exp")->setText(toText(reply.exp));
    showRewards(*card.find("items"), entriesOf(reply.items));
    list_->scrollTo(100, 0.2F);
    const float shown = slideIn(card);
    // The former timer is dropped before the decision, so none is left over when the sequence
    // ends.
    next_ = {};
    // Ends after the fifth card, or earlier when no attempts remain. With two fixed parts and
    // three items slideIn() gives 0.6, so the next request leaves 1.1 seconds after this reply.
    if (list_->count() < rounds && reply.jjcCount > 0)
        next_ = after(shown + untilNext, [opponent = reply.roleId] { proxy::Arena().sweep({.uId = opponent}); });
}

// One after the other; gives the time until the last has arrived.
float AthleticsWipeView::slideIn(Node& card) {
    constexpr float step = 0.1F;
    float shown = 0;
    std::vector<Node*> parts{card.find("money"), card.find("experience")};
    // Hidden cells are skipped, as they would lengthen the wait without anything to be seen.
    for (const auto& item : card.find("items")->children())
        if (item->visible()) parts.insert(parts.begin() + 2, item.get());
    // The delay grows before it is used: five parts start at 0.1 to 0.5 seconds, and the last one
    // needs another step to arrive.
    for (Node* part : parts) part->slideIn({-500, 0}, step, shown += step);
    return shown + step;
}
