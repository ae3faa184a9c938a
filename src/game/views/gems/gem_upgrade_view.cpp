// A gem in its socket grows by what it is fed with, or is taken out.
#include "game/cache/gems_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/name_color.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/gems_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/gems_proxy.hpp"
#include "game/screens/gems.hpp"
#include "game/widgets/gem_cell.hpp"
#include "game/widgets/growth_show.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/gems.hpp"
#include "message/pack.hpp"
#include "message/property_index.hpp"

namespace {

// Feeds the gem in one socket with others from the bag. The player's choice lives in placed_
// alone: nothing is spent until send() passes the indices on. Target and bag are read from the
// cache at every redraw, and placed_ is cleaned against the bag there. When the store reports a
// change in the socket itself, onGrown() plays the feeding and empties the slots.
class GemUpgradeView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    static constexpr std::int32_t slots = 5;
    using Gem = std::shared_ptr<PackItem>;

    void setData(const GemPlace& socket);
    void onGrown(const Gem& gem);
    void showTarget(const PackItem& gem);
    void showSlots(const PackItem& gem);
    void preview(const PackItem& gem);

    Gem target() const;
    Gem inSlot(std::int32_t slot) const;
    std::int32_t emptySlots() const { return slots - static_cast<std::int32_t>(placed_.size()); }
    std::int64_t placedWorth() const;
    PackItems eligible(const PackItem& gem) const;  // the best first
    bool isStoneUpgrade(const PackItem& gem) const;

    void touchSlot(std::int32_t slot);
    void showChangeStone(const Gem& gem, std::int32_t slot);
    void addAll();
    void buy(const PackItem& gem, std::int32_t count = 1) const;
    void feed();
    void send();
    void takeOut();

    GemPlace socket_;
    // Holds at most one entry for each slot; emptySlots() relies on that.
    std::vector<std::pair<std::int32_t, Gem>> placed_;  // by slot, in the order in which they came
    std::int64_t power_{};                              // of the player
};

// Of a gem there is one attribute.
std::pair<std::int32_t, std::int64_t> giftOf(ItemId gem) {
    // A gem without a row or attribute counts as no health at all, so callers need no check and
    // differences come out as 0.
    const GemAttRow* row = conf::StoneSystem().getStoneAddition(gem);
    return row && !row->att.empty() ? *row->att.begin()
                                    : std::pair<const std::int32_t, std::int64_t>{property_index::MAX_HP, 0};
}

// True for a gem one level below the top. Such a gem is kept from being overfed by hand, while
// others may be given more than the level needs.
bool isNextTop(const PackItem& gem) { return !isTopGem(gem.mId) && isTopGem(rowOf(gem).next_level_id); }

void pulse(Node& node, bool on) {
    using namespace action;
    // A pulse still running must stop first, or each redraw would add another. The opacity is put
    // back, as it may have stopped half faded.
    node.stopActions();
    node.setOpacity(255);
    if (on) node.run(forever(sequence(fadeTo(0.5F, 90), fadeTo(0.5F, 255))));
}

}  // namespace

VIEW(STONE_UPGRADE, GemUpgradeView)

void GemUpgradeView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&GemUpgradeView::setData);
    for (std::int32_t slot = 1; slot <= slots; ++slot)
        find(text("slot_", slot))->onTap([this, slot] { touchSlot(slot); });
    find("target")->setTouchable(false);
    find("Button_all")->onTap([this] { addAll(); });
    find("Button_up")->onTap([this] { feed(); });
    find("Button_out")->onTap([this] { takeOut(); });
    showEffect(*find("light"), "404805", 0, -1);
    power_ = cache::Player().getPower();
    hear<StoreChanged>([this](const StoreChanged& slot) {
        // A change in the own socket means that the gem has grown or been replaced. Other changes
        // may touch the food, so they ask for a redraw.
        if (slot.now && slot.now->index == socket_.index()) onGrown(target());
        else redrawSoon();
    });
    redrawOn<PackReply>();
    hear<FeedGemReply>([this](const auto&) {
        // exchange() hands back the old power and keeps the new one, so the tip comes only for a
        // rise since the last look.
        if (cache::Player().getPower() > std::exchange(power_, cache::Player().getPower()))
            G_TipsOfstr(uiText("RES_BIG_17"));
    });
}

void GemUpgradeView::setData(const GemPlace& socket) {
    socket_ = socket;
    placed_.clear();
    updateUi();
}

void GemUpgradeView::updateUi() {
    const Gem gem = target();
    if (!gem) return closeSelfView();  // it was taken out
    // Food may leave the bag while the view is open, and its index may pass to another kind of
    // gem. Both cases are dropped before anything is drawn or summed.
    std::erase_if(placed_, [&](const auto& one) {
        const PackSlots& bag = cache::stoneSystem().getStoneInfo();
        const auto held = bag.find(one.second->index);
        return held == bag.end() || held->second->mId != one.second->mId;
    });
    showTarget(*gem);
    showSlots(*gem);
    preview(*gem);
}

// What it was fed with flies into it.
void GemUpgradeView::onGrown(const Gem& gem) {
    // The sideways share grows with the slot and changes sides: slots 1 to 5 give -5, 10, -15, 20
    // and -25, so the paths spread out.
    for (const auto& [slot, food] : placed_)
        passStrength(*find("shows"), *find(text("slot_", slot)), *find("target"),
                     static_cast<float>(slot * 5) * (slot % 2 ? -1.0F : 1.0F));
    // The flash waits until the food has arrived. Without food there is nothing to wait for and no
    // flash.
    if (!placed_.empty())
        find("shows")->run(
            action::sequence(action::delay(arrival), action::call([this] { showEffect(*find("light"), "404804"); })));
    // Emptied after the flights have been started from it and before the redraw, or the eaten gems
    // would still lie in the slots.
    placed_.clear();
    if (gem) updateUi();
}

// --- the state ---

GemUpgradeView::Gem GemUpgradeView::target() const { return cache::stoneSystem().getStoneAt(socket_); }

GemUpgradeView::Gem GemUpgradeView::inSlot(std::int32_t slot) const {
    const auto found = std::ranges::find(placed_, slot, &std::pair<std::int32_t, Gem>::first);
    return found == placed_.end() ? nullptr : found->second;
}

std::int64_t GemUpgradeView::placedWorth() const {
    std::int64_t sum = 0;
    for (const auto& [slot, gem] : placed_) sum += gemWorth(*gem);
    return sum;
}

PackItems GemUpgradeView::eligible(const PackItem& gem) const {
    // Removal keeps the order of the list, on which addAll() depends.
    PackItems found = cache::stoneSystem().getStones(rowOf(gem).gem_pre);
    std::erase_if(found, [&](const Gem& one) {
        // Gems of the top level are never food. The placed ones are known by index, not by kind,
        // so a second gem of the same kind can still be chosen.
        return isTopGem(one->mId) ||
               std::ranges::any_of(placed_, [&](const auto& placed) { return placed.second->index == one->index; });
    });
    return found;
}

// With the last level before it, a gem takes no more than that.
bool GemUpgradeView::isStoneUpgrade(const PackItem& gem) const {
    // Answers whether more food may be added, and gives the tip itself if not, so callers just
    // return. With a need of 100, 60 gathered and 40 placed it refuses with the tip for an exact
    // fit; with 50 placed, with the one for too much.
    if (!isNextTop(gem)) return true;
    const std::int64_t gathered = gem.property(item_property::GEM_EXP) + placedWorth(), need = gemNeed(gem);
    if (gathered >= need) G_TipsOfstr(uiText(gathered == need ? "STONE_INFO_10" : "STONE_INFO_11"));
    return gathered < need;
}

// --- what is seen of it ---

void GemUpgradeView::showTarget(const PackItem& gem) {
    const std::int32_t quality = conf::Item().getItemQuality(gem.mId);
    showGemCell(*find("target"), {.gem = &gem});
    find<Image>("halo")->setTint(nameColor(quality));
    showItemName(*find<Label>("Text_name"), gem.mId);
    const auto [property, value] = giftOf(gem.mId);
    find<Label>("Text_gift")->setText(text(attributeLine(property, 0).name, " +", value));
}

void GemUpgradeView::showSlots(const PackItem& gem) {
    // The slots invite only while there is food left that is not yet placed.
    const bool invites = !isTopGem(gem.mId) && !eligible(gem).empty();
    for (std::int32_t slot = 1; slot <= slots; ++slot) {
        const Gem food = inSlot(slot);
        showGemCell(*find(text("slot_", slot)), {.gem = food.get(),
                                                 .fits = gemForSale(rowOf(gem).gem_pre),
                                                 .invites = invites,
                                                 .caption = food ? uiText("STONE_FOOD_EXP", {gemWorth(*food)}) : ""});
    }
}

void GemUpgradeView::preview(const PackItem& gem) {
    const std::int64_t gathered = gem.property(item_property::GEM_EXP), added = placedWorth(), need = gemNeed(gem);
    // Rounded down, so the bar is not full too early: 999 of 1000 gives 99. A need of 0 gives 0
    // instead of a division by zero.
    const auto percent = [need](std::int64_t exp) {
        return need > 0 ? std::floor(100 * static_cast<float>(exp) / static_cast<float>(need)) : 0;
    };
    find<ProgressBar>("Bar_exp")->setPercent(percent(gathered));
    // The promised bar starts from zero and includes what is gathered: 30 gathered and 20 added of
    // 100 give 50 beside the plain 30.
    find<ProgressBar>("Bar_promised")->setPercent(added > 0 ? percent(gathered + added) : 0);
    find<Label>("Text_exp")->setText(need > 0 ? text(gathered, "/", need) : uiText("STONE_INFO_12"));
    showText(*this, "Text_added", added > 0 ? text("+", added) : "");
    // The gift of the gem as it would be after this meal, less the present one. It is 0, and not
    // written, as long as the food brings no new level.
    const std::int64_t more = giftOf(gemFedWith(gem, added).mId).second - giftOf(gem.mId).second;
    showText(*this, "Text_more", more > 0 ? text("+", more) : "");
    for (const char* promise : {"Bar_promised", "Text_added", "Text_more"}) pulse(*find(promise), added > 0);
}

// --- what it is fed with ---

void GemUpgradeView::touchSlot(std::int32_t slot) {
    const Gem gem = target();
    if (!gem) return;
    if (isTopGem(gem->mId)) return G_TipsOfstr(uiText("STONE_INFO_2"));
    PackItems food = eligible(*gem);
    // Nothing is held of this kind at all, which is not the same as food being empty: there the
    // gems may merely lie in the slots already.
    const bool isEmpty = !inSlot(slot) && cache::stoneSystem().getStones(rowOf(*gem).gem_pre).empty();
    if (isEmpty) return buy(*gem);
    // The tip comes first and the shop follows, but only if the gem can still take more.
    if (food.empty()) G_TipsOfstr(uiText("STONE_INFO_14"));
    if (!isStoneUpgrade(*gem)) return;
    if (food.empty()) return buy(*gem);
    // The answer may come after this view has closed, so the callback goes through whileOpen.
    mgr::ViewMgr().showView(
        view::STONE_SELECT,
        GemWanted{std::move(food), whileOpen([this, slot](const Gem& chosen) { showChangeStone(chosen, slot); })});
}

// It takes the place of what was there.
void GemUpgradeView::showChangeStone(const Gem& gem, std::int32_t slot) {
    // The old entry is overwritten in place. A second one for the same slot would be counted in
    // placedWorth() and sent, but never seen.
    const auto before = std::ranges::find(placed_, slot, &std::pair<std::int32_t, Gem>::first);
    if (before == placed_.end()) placed_.emplace_back(slot, gem);
    else before->second = gem;
    updateUi();
}

// The least first: nobody wants to see his best jewels go by themselves.
void GemUpgradeView::addAll() {
    const Gem gem = target();
    if (!gem) return;
    if (emptySlots() == 0) return G_TipsOfstr(uiText("STONE_INFO_15"));
    if (isTopGem(gem->mId)) return G_TipsOfstr(uiText("STONE_INFO_2"));
    // With no gems held the shop is opened for a full set of five; when those held are already
    // placed, for as many as the empty slots take.
    if (cache::stoneSystem().getStones(rowOf(*gem).gem_pre).empty()) return buy(*gem, slots);
    if (!isStoneUpgrade(*gem)) return;
    PackItems food = eligible(*gem);
    if (food.empty()) return buy(*gem, emptySlots());
    for (std::int32_t slot = 1; slot <= slots && !food.empty(); ++slot) {
        if (inSlot(slot)) continue;
        // Checked before each gem, so it stops once the need is met. With 40 of 100 and gems worth
        // 30 the sum goes 70, 100; the third is not placed.
        if (isNextTop(*gem) && gem->property(item_property::GEM_EXP) + placedWorth() >= gemNeed(*gem)) {
            G_TipsOfstr(uiText("STONE_INFO_13"));
            break;
        }
        // The list has the best first, so the least is taken from the back, which also costs no
        // shifting.
        placed_.emplace_back(slot, food.back());
        food.pop_back();
    }
    updateUi();
}

void GemUpgradeView::buy(const PackItem& gem, std::int32_t count) const {
    mgr::ViewMgr().showView(view::STONE_BUYINFO, GemPurchase{gemForSale(rowOf(gem).gem_pre, gem.mId), count});
}

void GemUpgradeView::feed() {
    const Gem gem = target();
    if (!gem) return;
    if (placed_.empty()) return G_TipsOfstr(uiText(isTopGem(gem->mId) ? "STONE_INFO_2" : "STONE_INFO_4"));
    // An exact fit goes without a question; only food beyond the room of the gem asks first.
    if (gemRoom(*gem) >= placedWorth()) return send();
    showTips({.richtext = uiText("STONE_INFO_TIPS"), .sure = whileOpen([this] { send(); }), .cancels = true});
}

void GemUpgradeView::send() {
    // Checked again, as a redraw may have emptied placed_ while the question stood open. It is not
    // cleared here: onGrown() still needs it for the flights.
    if (placed_.empty()) return;
    std::vector<std::int32_t> food;
    for (const auto& [slot, gem] : placed_) food.push_back(gem->index);
    proxy::StoneSystem().sendStoneUpgradeMsg(socket_, std::move(food));
}

void GemUpgradeView::takeOut() {
    proxy::StoneSystem().sendUnLoadStoneMsg(socket_);
    closeSelfView();
}
