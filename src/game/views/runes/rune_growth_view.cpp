// A worn rune grows by devouring others.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/runes_cache.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/runes_proxy.hpp"
#include "game/screens/runes.hpp"
#include "game/views/runes/rune_parts.hpp"
#include "game/widgets/growth_lines.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/swipes.hpp"
#include "message/pack.hpp"

namespace {

// Feeds chosen runes from the bag to a worn one and shows beforehand what this will bring. place_
// names the worn rune and chosen_ its food; each change of either ends in updateUi, which drops
// what is no longer valid and lets updateinfo draw. Food comes from the list view through
// setSelectList or from chooseForMe. press checks and may ask, send pays attention to the gold and
// sends the request, and setServerCallBack plays the effect before the new state is drawn.
class RunelvView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    void setSelectIndex(const RunePlace& place);
    void leaf(int way);
    void updateinfo(const PackItem& rune);
    void setSelectList(const PackItems& chosen);
    bool checkmax(const PackItem& rune, bool countMatters) const;
    void choose();
    void chooseForMe();
    void press();
    void send();
    void setServerCallBack(const FeedRuneReply& reply);

    std::shared_ptr<PackItem> curData() const;

    // Only the place is kept, and curData looks the rune up anew each time, so a rune replaced in
    // the cache is picked up.
    RunePlace place_{1, 1};
    PackItems chosen_;
    // The level at the moment of sending, from which the reply's level gives the number of levels
    // gained.
    std::int64_t levelBefore_{};
    // True from the reply until the effect has ended. Meanwhile choosing, leafing, pressing and
    // redrawing are all held back.
    bool playing_{};
};

using namespace item_property;

constexpr const char* crucible = "404805";
constexpr std::int32_t lastPlain = 3;  // the quality up to which runes go by themselves

std::int32_t quality(const PackItem& rune) { return conf::Item().getItemQuality(rune.mId); }

}  // namespace

VIEW(RUNE_LV, RunelvView)

void RunelvView::init() {
    showtype = view_show_type::UI;
    withHead = true;
    addSelfView();
    takes(&RunelvView::setSelectIndex);
    for (std::size_t slot = 1; slot <= FeedRuneAsk::most; ++slot)
        find(text("slot_", slot))->onTap([this] { choose(); });
    find("target")->onTap([this] { choose(); });
    find("Button_auto")->onTap([this] { chooseForMe(); });
    find("Button_up")->onTap([this] { press(); });
    onLeaf(*this, "ring", 10, [this](int way) { leaf(way); });
    showEffect(*find("light"), crucible, 0, -1);
    redrawOn<StoreChanged, MoneyChanged, PackReply>();
    hear(&RunelvView::setServerCallBack);
    redrawSoon();
}

void RunelvView::setSelectIndex(const RunePlace& place) {
    // A place without a rune is ignored, and the view stays with the one it had.
    if (!cache::Rune().getRuneAt(place)) return;
    place_ = place;
    // The food was chosen for the previous rune, whose quality and missing experience may differ.
    chosen_.clear();
    updateUi();
}

void RunelvView::leaf(int way) {
    if (const auto next = cache::Rune().next(place_, way); next && !playing_) setSelectIndex(*next);
}

std::shared_ptr<PackItem> RunelvView::curData() const { return cache::Rune().getRuneAt(place_); }

// What the server has made of it is shown when it has been played.
void RunelvView::updateUi() {
    // Events from the store or the pack can come between the request and the end of the effect.
    // They are let pass here, and the end of the effect calls updateUi once more.
    if (playing_ || mgr::NetMgr().isAsked<FeedRuneAsk>()) return;
    // When the rune has left its place, the view moves to a neighbour, and it closes if that
    // yields no rune either.
    if (!curData()) place_ = cache::Rune().next(place_, -1).value_or(RunePlace{});
    const auto rune = curData();
    if (!rune) return onCloseSelfView();
    // Food that has left the bag is dropped before drawing, since the slots, the price and the
    // request are all made from chosen_.
    std::erase_if(chosen_, [](const auto& one) { return !cache::Rune().getPackinfo().contains(one->index); });
    updateinfo(*rune);
}

namespace {

// Sets the rune beside its grown self, line by line. Later values are filled in only if the level
// rises, so experience that stays within a level promises no better attributes.
std::vector<GrowthLine> growthOf(const PackItem& rune, const PackItem& grown) {
    const std::int64_t level = rune.property(RUNE_LEVEL), then = grown.property(RUNE_LEVEL);
    std::vector<GrowthLine> lines{levelLine("RUNE_LEVEL", level, then, topRuneLevel(rune.mId))};
    const auto now = runeLines(rune, 2), later = runeLines(grown, 2);
    // Stops at the shorter list, so that both have an entry at each position.
    for (std::size_t at = 0; at < now.size() && at < later.size(); ++at)
        lines.push_back({text("sign:", now[at].icon, "?list=attributes&size=22"), now[at].name, now[at].value,
                         then > level ? later[at].value : ""});
    lines.push_back({"sign:305?list=attributes&size=22", uiText("RUNE_POWER"), toText(conf::Item().getPower(rune)),
                     then > level ? toText(conf::Item().getPower(grown)) : ""});
    return lines;
}

}  // namespace

void RunelvView::updateinfo(const PackItem& rune) {
    showRune(*find("target"), rune, true);
    showItemName(*find<Label>("Text_name"), rune);
    for (std::size_t slot = 0; slot < FeedRuneAsk::most; ++slot) {
        Node& place = *find(text("slot_", slot + 1));
        // The nodes count from 1 and the choice from 0: slot_1 shows chosen_[0]. Slots beyond the
        // choice show the plus sign.
        const bool filled = slot < chosen_.size();
        if (filled) showNamedRune(*place.find("rune"), *chosen_[slot]);
        place.find("rune")->setVisible(filled);
        place.find("plus")->setVisible(!filled);
    }

    const std::int64_t added = experienceIn(chosen_), gathered = rune.property(RUNE_EXP);
    const RuneLevelRow* next = runeLevel(rune.mId, rune.property(RUNE_LEVEL) + 1);
    // Without a next level, or with a need of zero, the bar is full and nothing is divided.
    const auto percent = [next](std::int64_t exp) {
        return next && next->need_exp > 0 ? 100 * static_cast<float>(exp) / static_cast<float>(next->need_exp) : 100;
    };
    find<ProgressBar>("Bar_exp")->setPercent(percent(gathered));
    auto* promised = find<ProgressBar>("Bar_promised");
    // The second bar shows where the food would lead: with 100 gathered, 200 added and a need of
    // 400, the bars stand at 25 and 75. With no food or no next level it is empty.
    promised->setPercent(next && added > 0 ? percent(gathered + added) : 0);
    // Each redraw first ends the blinking of the last one and restores full opacity. Otherwise the
    // endless actions would pile up, and a bar stopped halfway would stay faint.
    promised->stopActions();
    promised->setOpacity(255);
    if (added > 0) promised->run(action::forever(action::sequence(action::fadeOut(0.3F), action::fadeIn(0.3F))));
    find<Label>("Text_exp")->setText(next ? text(gathered, "/", next->need_exp) : uiText("PROMOTE_FULL"));
    showText(*this, "Text_added", added > 0 ? text("+", added) : "");
    showPrice(*find("price"), runePrice(added));

    // Without food the rune is compared with itself, so no growth is shown.
    showGrowth(*find("lines"), growthOf(rune, added > 0 ? runeFedWith(rune, added) : rune));
}

// --- what it devours ---

void RunelvView::setSelectList(const PackItems& chosen) {
    chosen_ = chosen;
    updateUi();
}

// Whether it takes one more.
bool RunelvView::checkmax(const PackItem& rune, bool countMatters) const {
    const std::string_view why = whyNoMore(rune, chosen_, countMatters);
    // The tooMany reason stays silent, since a full set of slots is no mistake; any other reason
    // is told to the player.
    if (!why.empty() && why != tooMany) G_TipsOfstr(uiText(why));
    return why.empty();
}

void RunelvView::choose() {
    const auto rune = curData();
    // The count is left out of the check, so that the list still opens with full slots and the
    // choice can be changed there.
    if (!rune || playing_ || !checkmax(*rune, false)) return;
    mgr::ViewMgr().showView(
        view::RUNE_LIST_TUNSHI,
        RunesToDevour{*rune, chosen_, whileOpen([this](const PackItems& chosen) { setSelectList(chosen); })});
}

// Plain ones only, the least first.
void RunelvView::chooseForMe() {
    const auto rune = curData();
    if (!rune || playing_ || !checkmax(*rune, true)) return;
    if (cache::Rune().getPackinfo().empty()) return G_TipsOfstr(uiText("DEC_NEW_37"));
    PackItems candidates;
    for (const auto& [index, one] : cache::Rune().getPackinfo())
        if (quality(*one) <= std::min(lastPlain, quality(*rune)) &&
            std::ranges::none_of(chosen_, [&](const auto& taken) { return taken->index == one->index; }))
            candidates.push_back(one);
    if (candidates.empty()) return G_TipsOfstr(uiText("RES_RES_43"));
    std::ranges::sort(candidates, {}, [](const auto& one) {
        return std::tuple(quality(*one), conf::Item().getPower(*one), one->index);
    });
    for (const auto& one : candidates) {
        chosen_.push_back(one);
        // Checks after each rune whether one more would fit. The check at the start has passed, so
        // at least one is added.
        if (!checkmax(*rune, true)) break;
    }
    updateUi();
}

// --- growth ---

void RunelvView::press() {
    const auto rune = curData();
    if (!rune || playing_) return;
    if (chosen_.empty()) return G_TipsOfstr(uiText("DEC_NEW_21"));
    if (!runeLevel(rune->mId, rune->property(RUNE_LEVEL) + 1)) return G_TipsOfstr(uiText("DEC_NEW_22"));
    // Only food of a higher quality than the rune itself needs the player's consent; equal quality
    // goes straight to send.
    if (std::ranges::none_of(chosen_, [&](const auto& one) { return quality(*one) > quality(*rune); })) return send();
    showTips({.richtext = uiText("DUI_DEC_67"), .sure = whileOpen([this] { send(); }), .cancels = true});
}

void RunelvView::send() {
    // Rune and choice are checked again, because the player may have taken a while to answer the
    // question in press.
    const auto rune = curData();
    if (!rune || chosen_.empty() || !G_BuyAnything(money::gold, runePrice(experienceIn(chosen_)))) return;
    levelBefore_ = rune->property(RUNE_LEVEL);
    // The order matters: the first index is the rune that grows, and those after it are its food.
    std::vector<std::int32_t> items{rune->index};
    for (const auto& one : chosen_) items.push_back(one->index);
    proxy::Rune().send120203(std::move(items));
}

void RunelvView::setServerCallBack(const FeedRuneReply& reply) {
    using namespace action;
    // Set before the effect starts, so that updateUi cannot show the new level too early.
    playing_ = true;
    cover(3);
    Node* burst = find("shows")->add<Node>();
    burst->setPosition(find("shows")->toOwn(find("target")->worldBox().centre()));
    // The gain is worked out when the reply comes and kept by value, apart from later changes to
    // levelBefore_.
    showEffect(*burst, crucible, 1)->onComplete([this, burst, gained = reply.lev - levelBefore_] {
        // Must be cleared before updateUi, which would otherwise return without drawing.
        playing_ = false;
        uncover();
        chosen_.clear();
        updateUi();
        // Without a new level there is no word to show, and the node goes at once.
        if (gained <= 0) return burst->remove();
        auto* word = burst->add<Image>(text("word:", uiText("RUNE_LEVEL"), "+", gained, "?look=gold&size=46"));
        word->setScale(0.8F);
        word->run(sequence(scaleTo(0.4F, 1), moveBy(0.8F, {0, 65}), removeSelf()));
        // The word needs 0.4 + 0.8 = 1.2 seconds, so its parent may go after 1.3 without cutting
        // it short.
        burst->run(sequence(delay(1.3F), removeSelf()));
    });
}
