// How a material is made, down to those that are found in stages, and the way there.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/common/bag_checks.hpp"
#include "game/common/format.hpp"
#include "game/common/item_details.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/awakening_proxy.hpp"
#include "game/screens/awakening.hpp"
#include "game/views/awakening/gifts.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/way_rows.hpp"
#include "message/pack.hpp"
#include "message/rules/awakening.hpp"
#include "platform/tones.hpp"

namespace {

// Works along path_: tapping a part appends it, having enough of the last one drops it again, and
// what is drawn follows from the path. When the first material is there, it is announced and the
// view closes.
class JuXinCaiLiaoLastGo : public BaseView {
public:
    void init() override;
    void updateUi() override;         // amounts and price
    void onCloseSelfView() override;  // one step back, or away
    // The whole path is kept, so that setinfo can go on at the same part when the player returns.
    std::any asSeen() const override { return MaterialChain{path_}; }

private:
    void setData(const MaterialToMake& root);
    void setinfo(const MaterialChain& chain);

    // --- the material that is shown is the last of the path ---
    void show();
    void showPath();
    void showParts();
    void showWays();
    void showCell(Node& slot, const ItemEntry& material, std::function<void()> tap);
    std::int64_t needed(std::size_t step) const;  // for one of the material before it
    bool isThere(std::size_t step) const;

    void compose(std::int32_t way);
    void composeCallBack(const MakeMaterialReply& reply);
    void flyTogether();
    void stepBack();
    void finish();

    // From the material first wanted to the part now shown. Empty until setData or setinfo has
    // run, which is why updateUi, compose and the reply handler test it.
    std::vector<ItemId> path_;
    WayRows ways_;
};

// Parts stand in slot_1 to slot_3; slot_0 is the material they make.
constexpr std::size_t mostParts = 3;

// Null also for a row without parts: such a material is found, not made, and show then offers the
// ways to it.
const MaterialRow* recipeOf(ItemId material) {
    const MaterialRow* row = awakeningTables().materials.find(material);
    return row && !row->cost_items.empty() ? row : nullptr;
}

}  // namespace

VIEW(JX_CL_HC, JuXinCaiLiaoLastGo)

void JuXinCaiLiaoLastGo::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    takes(&JuXinCaiLiaoLastGo::setData);
    // Two ways in: a single material starts a new path, a chain takes up an old one.
    takes(&JuXinCaiLiaoLastGo::setinfo);
    find("Button_one")->onTap([this] { compose(MakeMaterialAsk::fromParts); });
    find("Button_all")->onTap([this] { compose(MakeMaterialAsk::fromAll); });
    find("Button_detail")->onTap([this] {
        if (!path_.empty()) G_openItem(path_.back());
    });
    hear(&JuXinCaiLiaoLastGo::composeCallBack);
    redrawOn<MaterialReply, StoreChanged, MoneyChanged>();
}

void JuXinCaiLiaoLastGo::setData(const MaterialToMake& root) {
    path_ = {root.id};
    show();
}

// The player comes back from the stage where the last one is found.
void JuXinCaiLiaoLastGo::setinfo(const MaterialChain& chain) {
    if (chain.ids.empty()) return closeSelfView();
    path_ = chain.ids;
    // Enough has been brought back, so the view goes on with the material before it, or finishes
    // if this was the first.
    if (isThere(path_.size() - 1)) stepBack();
    else show();
}

// The first material is needed once. For a later step the recipe of the one before it tells: if A
// takes 3 of B, then in the path A, B step 0 needs 1 and step 1 needs 3.
std::int64_t JuXinCaiLiaoLastGo::needed(std::size_t step) const {
    const MaterialRow* whole = step > 0 ? recipeOf(path_[step - 1]) : nullptr;
    if (!whole) return 1;
    const auto part = std::ranges::find(whole->cost_items, path_[step], &ItemEntry::mId);
    return part == whole->cost_items.end() ? 1 : part->amount;
}

bool JuXinCaiLiaoLastGo::isThere(std::size_t step) const {
    // The amount is read from the store at each call, so a path that was kept for a while is
    // judged by what is held now.
    return cache::Material().getAmount(path_[step]) >= needed(step);
}

// --- what is shown ---

void JuXinCaiLiaoLastGo::show() {
    const ItemId material = path_.back();
    const bool isMade = recipeOf(material) != nullptr, isRoot = path_.size() == 1;
    find<Label>("Text_title")->setText(uiTexts("JX_CAILIAO_TITLE")[isMade ? 0 : 1].text());
    showItemName(*find<Label>("Text_name"), material);
    rearrangeAround(*find("Text_name"));
    find("Panel_make")->setVisible(isMade);
    find("Panel_ways")->setVisible(!isMade);
    // The first material is made with fromAll, a part further down with fromParts; just one of the
    // two buttons shows.
    find("Button_one")->setVisible(!isRoot);
    find("Button_all")->setVisible(isRoot);
    showPath();
    updateUi();
    // Left out of updateUi, so that a change of amounts does not build the list again.
    if (!isMade) showWays();
}

void JuXinCaiLiaoLastGo::showPath() {
    Node* strip = find("path");
    const Node* model = find("step");
    for (const auto& step : strip->children())
        if (step.get() != model) step->remove();
    for (std::size_t step = 0; step < path_.size(); ++step) {
        const bool last = step + 1 == path_.size();
        Node* frame = addCopy(*model, *strip);
        frame->find("chosen")->setVisible(last);
        frame->find("arrow")->setVisible(!last);
        showItem(*frame->find("frame"), conf::Item().look(path_[step]), [this, step] {
            // Keeps the steps up to the tapped one: tapping step 0 of three leads back to the
            // first material, and tapping the last changes nothing.
            path_.resize(step + 1);
            show();
        });
    }
}

void JuXinCaiLiaoLastGo::updateUi() {
    // A store can change before the view has its data.
    if (path_.empty()) return;
    // The empty handler makes this cell a still one.
    showCell(*find("slot_0"), {path_.back(), needed(path_.size() - 1)}, {});
    const MaterialRow* recipe = recipeOf(path_.back());
    if (!recipe) return;
    showParts();
    std::vector<RichText::Run> price = costRuns(recipe->cost_money);
    if (!price.empty())
        price.insert(price.begin(), {.text = uiText("RES_TEAM_85") + " ", .color = tone::soft, .size = 20});
    find<RichText>("Text_price")->setRuns(std::move(price));
    setBadge(*find("Button_all"), G_isCanCompos(path_.front(), 1) ? -1 : 0);
}

void JuXinCaiLiaoLastGo::showParts() {
    // Read without a test: updateUi comes here only when there is a recipe.
    const ItemEntries& parts = recipeOf(path_.back())->cost_items;
    Node* row = find("parts");
    for (std::size_t place = 0; place < mostParts; ++place) {
        Node* slot = find(text("slot_", place + 1));
        slot->setVisible(place < parts.size());
        if (place < parts.size())
            showCell(*slot, parts[place], [this, part = parts[place].mId] {
                // The part's id was copied into the handler, since the path and the cells change
                // once it is tapped.
                path_.push_back(part);
                show();
            });
    }
    placeChildren(*row);
}

void JuXinCaiLiaoLastGo::showCell(Node& slot, const ItemEntry& material, std::function<void()> tap) {
    const std::int64_t held = cache::Material().getAmount(material.mId);
    ItemLook look = conf::Item().look(material.mId);
    // Must be asked before tap is moved away in the next call.
    look.still = !tap;
    showItem(*slot.find("frame"), look, std::move(tap));
    auto* count = slot.find<Label>("count");
    count->setText(text(G_transFormMoney_w(held), "/", std::max<std::int64_t>(1, material.amount)));
    // Compares the amounts, not the written text: 2 held of 3 is bad, 3 of 3 is good.
    count->setColor(held < material.amount ? tone::bad : tone::good);
}

// Only stages: this is about what is found on the road.
void JuXinCaiLiaoLastGo::showWays() {
    std::vector<ItemWay> ways = waysTo(path_.back());
    std::erase_if(ways, [](const ItemWay& way) { return !way.stage; });
    // Has to come before ways is moved into the list.
    showIf(ways.empty(), *find("Text_nowhere"));
    ways_.show(*find<ListView>("ListView"), std::move(ways), [this] { closeSelfView(); });
}

// --- making it ---

void JuXinCaiLiaoLastGo::compose(std::int32_t way) {
    const MaterialRow* recipe = path_.empty() ? nullptr : recipeOf(path_.back());
    // Only the money is checked here, not the parts. canPay has already spoken to the player when
    // it fails.
    if (recipe && canPay(recipe->cost_money))
        proxy::Juexing().send_jx(MakeMaterialAsk{.opType = way, .tarMid = path_.back()});
}

void JuXinCaiLiaoLastGo::composeCallBack(const MakeMaterialReply& reply) {
    constexpr float flight = 0.15F;
    // The player may have gone to another material since asking. Then only amounts and price are
    // drawn again, without flight or step back.
    if (path_.empty() || reply.tarMid != path_.back()) return updateUi();
    cover();
    flyTogether();
    // The wait of 0.15 seconds is longer than the 0.1 of the move, so the copies have arrived
    // before the slots are drawn again. Each cover needs its uncover, whichever way it goes on.
    after(flight, [this] {
        uncover();
        if (isThere(path_.size() - 1)) stepBack();
        else updateUi();
    });
}

void JuXinCaiLiaoLastGo::flyTogether() {
    using namespace action;
    const Point target = find("slot_0")->worldBox().centre();
    for (std::size_t place = 1; place <= mostParts; ++place) {
        Node* slot = find(text("slot_", place));
        // updateUi has hidden the slots that the recipe does not use.
        if (!slot->visible()) continue;
        const std::shared_ptr<Node> flying = slot->find("frame")->clone();
        addChild(flying);
        // Half the size is taken off because a position is that of the corner: a frame of 80 by 80
        // with its centre at 200, 100 is put at 160, 60.
        flying->setPosition(toOwn(slot->find("frame")->worldBox().centre()) -
                            Point{flying->size().width / 2, flying->size().height / 2});
        flying->run(sequence(moveTo(0.1F, toOwn(target) - Point{flying->size().width / 2, flying->size().height / 2}),
                             removeSelf()));
    }
}

void JuXinCaiLiaoLastGo::stepBack() {
    // The first material is never popped, so path_ does not become empty here.
    if (path_.size() < 2) return finish();
    path_.pop_back();
    show();
}

// The material that all this was for is there.
void JuXinCaiLiaoLastGo::finish() {
    const ItemId material = path_.front();
    mgr::ViewMgr().closeOpen({view::JX_CL_SEE});
    // The awakening view hears this in checkAndOpenByMid and opens the hole that asks for the
    // material.
    announce(MaterialAtHand{material});
    closeSelfView();
}

void JuXinCaiLiaoLastGo::onCloseSelfView() {
    // Leaving at the first material closes without announcing anything, unlike finish. Further
    // down, the player goes up one step whether or not the part is there.
    if (path_.size() < 2) return closeSelfView();
    stepBack();
}
