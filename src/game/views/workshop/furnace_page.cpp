// What nobody needs goes into the furnace: up to five things side by side, or all of them at once.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/plunder_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/got_items.hpp"
#include "game/common/name_color.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/workshop_proxy.hpp"
#include "game/screens/shop.hpp"
#include "game/screens/tower.hpp"
#include "game/screens/workshop.hpp"
#include "game/screens/world_boss.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/workshop/workshop.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/pack.hpp"
#include "message/plunder.hpp"
#include "message/rules/workshop.hpp"

namespace {

// Keeps two collections in step: things_, all that this craft can melt, and chosen_, what lies in
// the places. updateUi rebuilds the first from the caches and then drops from the second what no
// longer fits. Both ways to melt, the chosen things or all of them, meet in offer, which opens the
// preview and hands it a callback; that callback sends the slots. When a melt reply arrives,
// settled shows the gains and empties the places.
class FenjieView : public BaseView {
public:
    void init() override;
    void updateUi() override;

private:
    static constexpr int places = 5;

    void setData(const CraftPage& craft);
    void show();
    void showPlace(int place);
    void showMoney();

    void choose(int place);
    void fillUp();
    void askForAll();
    void takeAll(std::int32_t bestQuality);
    void offer(const PackItems& things);
    void settled();
    void askFragments() const;

    std::string own(const char* key) const;  // the text of this craft

    craft::Kind kind_{craft::cards};
    PackItems things_;  // that can go into it, the least first
    // Keyed by place, from 1 to 5; a place without an entry is drawn as empty.
    Chosen chosen_;
    // Filled when the request goes out and emptied by settled, so a reply that finds nothing here
    // shows no gains.
    ItemEntries gains_;  // of what was sent
};

// From this quality on, offer adds a doubt text to the preview; it is also the higher of the two
// limits in askForAll.
constexpr std::int32_t precious = 5;  // a quality

// Of each craft: the money that it gives, and the shop that takes it.
struct Craft {
    std::int32_t money;
    int rules;
    const ViewName& shop;
};
constexpr Craft crafts[] = {{money::souls, 30, view::SHOP_SHENHUN},
                            {money::blackStones, 31, view::TOWER_SHOP},
                            {money::honour, 32, view::BOSS_SHOP}};
// Kinds count from 1 and the table from 0, so the rows must stand in the order of the kinds, and a
// new kind needs a row of its own.
const Craft& of(craft::Kind kind) { return crafts[kind - 1]; }

// Gear comes before its fragments.
PackItems meltable(craft::Kind kind) {
    PackItems found;
    const auto collect = [&](const PackSlots& store) {
        for (const auto& [index, thing] : store)
            if (canMelt(kind, *thing)) found.push_back(thing);
    };
    for (const std::int32_t store : {pack_type::EQUIPMENT, pack_type::PRO, pack_type::RUNE})
        collect(cache::Pack().getTypePackInfo(store));
    collect(cache::QiangDuo().getData());
    // Ascending by type, then quality, then id. fillUp takes from the front, so this order decides
    // what is put into the furnace first.
    std::ranges::stable_sort(found, {}, [](const auto& thing) {
        const ItemConf& items = conf::Item();
        return std::tuple(items.getType(thing->mId), items.getItemQuality(thing->mId), thing->mId);
    });
    return found;
}

}  // namespace

VIEW(FENJIE_5FENJIE, FenjieView)

void FenjieView::init() {
    showtype = view_show_type::UI;
    addSelfView();
    takes(&FenjieView::setData);
    for (int place = 1; place <= places; ++place) {
        Node& slot = *find(text("place_", place));
        slot.onTap([this, place] { choose(place); });
        slot.find("remove")->onTap([this, place] {
            chosen_.erase(place);
            show();
        });
    }
    find("fill")->onTap([this] { fillUp(); });
    find("melt")->onTap([this] {
        PackItems things;
        for (const auto& [place, thing] : chosen_) things.push_back(thing);
        offer(things);
    });
    find("all")->onTap([this] { askForAll(); });
    askAgain([this] { askFragments(); });
    find("shop")->onTap([this] { goTo(of(kind_).shop); });
    find("rules")->onTap([this] { showRules(of(kind_).rules); });

    hear<MoneyChanged>([this](const auto&) { showMoney(); });
    redrawOn<BagChanged, StoreChanged, PlunderReply>();
    hear<PackReply>([this](const auto&) {  // after a lost line
        askFragments();
        redrawSoon();
    });
    hear<MeltShardsReply>([this](const auto&) { settled(); });
    hear<MeltGearReply>([this](const auto&) { settled(); });
    hear<MeltSpiritGearReply>([this](const auto&) { settled(); });
}

// The texts are kept as one list per key, with the entry for kind 1 at index 0.
std::string FenjieView::own(const char* key) const { return uiTexts(key)[static_cast<std::size_t>(kind_ - 1)].text(); }

void FenjieView::setData(const CraftPage& craft) {
    kind_ = craft.kind;
    // The old choice belongs to the former craft and must not be carried into the new one.
    chosen_.clear();
    find<Button>("shop")->setTitle(own("FENJIE_SHOP"));
    find<Image>("money")->setPicture(text("money:", of(kind_).money, "?size=30"));
    showMoney();
    updateUi();
    // Asked last: the page is already drawn with what the caches hold, and the PlunderReply
    // redraws it.
    askFragments();
}

// Only they are not told from the beginning.
void FenjieView::askFragments() const {
    if (kind_ == craft::spiritGear) request(PlunderAsk{});
}

// A slot may hold something else by now: only what is still the same stays chosen.
void FenjieView::updateUi() {
    // Must come before the check below, which compares the choice with this fresh list.
    things_ = meltable(kind_);
    Chosen still;
    // The index alone is not enough, for a slot can be filled again with another id. What matches
    // is replaced by the entry from the new list, so that amounts are read from there.
    for (const auto& [place, chosen] : chosen_)
        for (const auto& thing : things_)
            if (thing->index == chosen->index && thing->mId == chosen->mId) still[place] = thing;
    chosen_ = still;
    show();
}

// --- what is shown ---

void FenjieView::showMoney() {
    find<Label>("held")->setText(G_transFormMoney_w(cache::Fortune().getMoneyByType(of(kind_).money)));
}

// Filling and melting take turns: with no place taken the fill button shows, and from the first
// chosen thing on the melt button does.
void FenjieView::show() {
    for (int place = 1; place <= places; ++place) showPlace(place);
    find("fill")->setVisible(chosen_.empty());
    find("melt")->setVisible(!chosen_.empty());
}

void FenjieView::showPlace(int place) {
    Node& slot = *find(text("place_", place));
    const auto chosen = chosen_.find(place);
    const bool full = chosen != chosen_.end();
    slot.find("remove")->setVisible(full);
    slot.find("plate")->setVisible(full);
    Node& stage = *slot.find("thing");
    // show runs again after each change, so without this the figures and effects of earlier calls
    // would pile up on the stage.
    stage.removeChildren();
    if (!full) {
        showEffect(stage, "404808");
        return;
    }
    const PackItem& thing = *chosen->second;
    auto* name = slot.find<Label>("name");
    name->setText(text(conf::Item().getName(thing), "x", thing.amount));
    name->setColor(nameColor(conf::Item().getItemQuality(thing.mId)));
    if (kind_ == craft::cards) {
        constexpr int width = 96;
        stage.add<StandingFigure>(conf::Item().getHcid(thing.mId), PropertyMap(), width)
            ->setPosition({stage.size().width / 2, 0});
    } else {
        ItemLook look = conf::Item().look(thing);
        look.still = true;
        showItem(stage, look);
    }
}

// --- choosing ---

void FenjieView::choose(int place) {
    mgr::ViewMgr().showView(view::FENJIE_CHOOSE, ThingsWanted{.kind = kind_,
                                                              .things = things_,
                                                              .chosen = chosen_,
                                                              .place = place,
                                                              .done = whileOpen([this](const Chosen& now) {
                                                                  // The answer replaces the whole choice, not just the
                                                                  // place that was tapped. updateUi then checks it
                                                                  // against the caches, since the pack may have
                                                                  // changed while the player was choosing.
                                                                  chosen_ = now;
                                                                  updateUi();
                                                              })});
}

void FenjieView::fillUp() {
    if (things_.empty()) return G_TipsOfstr(own("CARD_88"));
    // With three things, places 1 to 3 take the indexes 0 to 2 and the other two stay empty. The
    // button shows just while nothing is chosen, so no choice is overwritten.
    for (int place = 1; place <= std::min<int>(places, static_cast<int>(things_.size())); ++place)
        chosen_[place] = things_[static_cast<std::size_t>(place - 1)];
    show();
}

// Both buttons lead to melting and differ in the limit: sure takes qualities up to 5, cancel up to
// 4. The cancel callback is therefore not a way out.
void FenjieView::askForAll() {
    const auto take = [this](std::int32_t bestQuality) {
        return whileOpen([this, bestQuality] { takeAll(bestQuality); });
    };
    mgr::ViewMgr().showTipsView(view::FENJIE_ONE_KEY, EitherWay{.title = uiText("FENJIE_ONKEY"),
                                                                .question = own("RES_TEAM_46_2"),
                                                                .surestr = uiText("RES_TEAM_46_4"),
                                                                .cancelstr = uiText("RES_TEAM_46_3"),
                                                                .sure = take(precious),
                                                                .cancel = take(precious - 1)});
}

void FenjieView::takeAll(std::int32_t bestQuality) {
    // A copy, because things_ must stay complete for the places and for the picker.
    PackItems all = things_;
    std::erase_if(all, [&](const auto& thing) { return conf::Item().getItemQuality(thing->mId) > bestQuality; });
    // The places are emptied even if nothing passes the limit, since this offer no longer follows
    // from them.
    chosen_.clear();
    show();
    if (all.empty()) G_TipsOfstr(own("CARD_88"));
    else offer(all);
}

// --- into the furnace ---

void FenjieView::offer(const PackItems& things) {
    ItemEntries gains;
    std::vector<std::int32_t> slots;
    bool doubtful = false;
    for (const auto& thing : things) {
        const ItemEntries gain = meltedInto(kind_, *thing);
        gains.insert(gains.end(), gain.begin(), gain.end());
        slots.push_back(thing->index);
        // One thing of quality 5 or more is enough to put the extra question before the whole lot.
        doubtful = doubtful || conf::Item().getItemQuality(thing->mId) >= precious;
    }
    gains = merged(gains);
    // Slots and gains are captured by value, so what is sent is what the preview showed, even if
    // the places change meanwhile. gains_ is set in here and not earlier, as a preview that is
    // cancelled must leave no gains behind for settled.
    const auto melt = whileOpen([this, slots, gains] {
        gains_ = gains;
        proxy::Fenjie().melt(kind_, slots);
    });
    mgr::ViewMgr().showView(view::FENJIE_WILLGET,
                            Melting{.gains = gains, .doubt = doubtful ? own("RES_TEAM_59") : "", .sure = melt});
}

void FenjieView::settled() {
    // The exchange empties gains_ while handing it over, so the same gains are not shown again by
    // a later reply.
    if (!gains_.empty()) showGotItems({.items = std::exchange(gains_, {}), .onlyOne = true, .hideCount = true});
    chosen_.clear();
    updateUi();
}
