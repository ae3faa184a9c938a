// The arcane trees, one at a time: six lights in the branches, and strings of small ones along the ways between them.
#include "game/cache/arcane_cache.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/arcane.hpp"
#include "game/widgets/page_button.hpp"
#include "message/rules/constants.hpp"
#include "message/texts.hpp"
#include "platform/layout.hpp"

namespace {

// Shows one arcane tree at a time, with tabs to change between them. choose() notes the wanted
// tree and asks for it; setData() turns the page only when the answer for that tree arrives, so
// page_ can lag behind wanted_. updateUi() then redraws from the cache: the land, the six lights,
// the ways between them, and the conditions if the tree is closed. hangLights() places the small
// lights once, and later redraws only change their tint, size and shine.
class ArcaneView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void hangLights();
    void choose(int tree);
    void setData(const ArcaneChanged& change);
    void showTree();
    void showConditions(const ArcaneTreeRow& tree);
    void showNode(int place, const ArcaneNodeRow& node);
    void showWays(const ArcaneTreeRow& tree);
    void askReset();

    PageButton tabs_;
    int wanted_{1}, page_{};                    // the tree that was asked for, and the one that is seen; 0: none yet
    std::vector<std::vector<Ref<Node>>> ways_;  // their small lights
};

constexpr int trees = 3, lights = 6;
constexpr std::int32_t rulesOfTrees = 34;
// play() keeps these values as the tag of a node and uses the value less 1 as index of the effect,
// so nothing has to stay 0 and the order of the other two matters.
enum Show : int { nothing, grown, ready };

// From a light to a light; the bough between them bends towards a point.
struct Way {
    // Numbers of the big lights, counted from 1 as in node_1 to node_6; the same number less 1 is
    // the index into up_conf.
    int from, to;
    Point bend;
};
constexpr Way ways[] = {{1, 2, {250, 130}}, {1, 3, {390, 130}}, {2, 4, {92, 290}},
                        {3, 5, {548, 290}}, {4, 6, {170, 500}}, {5, 6, {470, 500}}};
// A quadratic Bezier curve. Halfway, at part 0.5, the weights are 0.25, 0.5 and 0.25, so the bend
// pulls the line towards itself without the line having to pass through it.
Point along(Point from, Point bend, Point to, float part) {
    return from * ((1 - part) * (1 - part)) + bend * (2 * part * (1 - part)) + to * (part * part);
}

constexpr Color glow[trees] = {{255, 214, 120}, {140, 205, 255}, {255, 150, 90}};

// Trees count from 1 and the list of titles from 0, so this must not be called with 0, the value
// of page_ before the first answer.
std::string nameOfTree(int tree) { return uiTexts("ARCANE_TITLE")[static_cast<std::size_t>(tree - 1)].text(); }
std::string lightName(int place) { return text("node_", place); }

void play(Node& effect, Show show) {
    // The tag remembers what is playing. Without this check each redraw would start the effect
    // from its beginning.
    if (effect.tag() == show) return;
    effect.setTag(show);
    effect.removeChildren();
    if (show != nothing) showEffect(effect, "404863", static_cast<std::size_t>(show - 1));
}

}  // namespace

VIEW(ARCANE_MAIN, ArcaneView)
ENTRANCE(ARCANE_MAIN, {.admits = [] { return !closedUntil(constant("mf_openlimit").integer(), "CARD_85"); }})

void ArcaneView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    hangLights();
    find("Button_door")->onTap([this] {
        if (page_ > 0) mgr::ViewMgr().showView(view::ARCANE_DOOR);
    });
    find("Button_rules")->onTap([] { showRules(rulesOfTrees); });
    find("Button_reset")->onTap([this] { askReset(); });
    for (const ArcaneTreeRow& tree : arcaneTables().trees) {
        auto* tab = find<Button>(text("tree_", tree.id));
        tab->find<Image>("icon")->setPicture(text("sign:", tree.icon, "?size=50"));
        tab->find<Label>("name")->setText(nameOfTree(tree.id));
        tabs_.addButton(tab);
    }
    // Only asks for the tree. The tab is selected in setData(), when the answer has come.
    tabs_.setBtnCallBack([this](int tree, bool) { return choose(tree), false; });

    hear(&ArcaneView::setData);
    // After a refusal the wish falls back to the page that is seen, or to tree 1 if there is none.
    // With tree 1 on show and tree 3 refused, wanted_ is 1 again, and a later answer about tree 3
    // does not turn the page.
    hear<Refused<ArcaneReply>>([this](const auto&) { wanted_ = std::max(1, page_); });
    redrawOn<MoneyChanged>();
    // Of the player's properties only the level matters here, as conditions can depend on it.
    hear<PropertyChanged>([this](const PropertyChanged& change) {
        if (change.id == property_index::LV) redrawSoon();
    });
    ask([this] { choose(wanted_); });
}

void ArcaneView::onCloseSelfView() { G_mainView(); }

void ArcaneView::hangLights() {
    using namespace action;
    constexpr int onEach = 6;
    Node& tree = *find("tree");
    for (const Way& way : ways) {
        const Point from = tree.find(lightName(way.from))->position(), to = tree.find(lightName(way.to))->position();
        auto& string = ways_.emplace_back();
        for (int number = 1; number <= onEach; ++number) {
            // Dividing by 7 puts the six small lights at 1/7 to 6/7 of the way, so none lies on
            // the big light at either end.
            const float part = static_cast<float>(number) / (onEach + 1);
            Node* light = addCopy(*find("spark"), *find("ways"), along(from, way.bend, to, part));
            // Each light starts 0.18 seconds after the one before it, from 0.18 up to 1.08, which
            // makes the pulse travel from the first light towards the second.
            light->run(sequence(delay(0.18F * static_cast<float>(number)),
                                forever(sequence(fadeTo(0.5F, 130), fadeTo(0.7F, 255)))));
            string.emplace_back(light);
        }
    }
}

// --- which tree ---

void ArcaneView::choose(int tree) {
    // Set before the request, because setData() compares the answer with it.
    wanted_ = tree;
    request(ArcaneAsk{tree, 1});
}

// Others ask for trees, too: only the one that is wanted here is shown.
void ArcaneView::setData(const ArcaneChanged& change) {
    if (change.tree == wanted_) page_ = wanted_;
    // Runs for every answer, also one about another tree, and so puts the tab back to the page
    // that is really seen.
    tabs_.setSelectButton(page_);
    updateUi();
}

void ArcaneView::updateUi() {
    const AracaneCache& arcane = cache::Arcane();
    setBadge(*find("Button_door"), arcane.isDoorReady() ? -1 : 0);
    find<Label>("Text_points")->setText(uiText("DEC_ARCANE_5", {cache::Fortune().getMoneyByType(money::charm)}));
    // Until the first answer has come page_ is 0, and the lookups by page_ - 1 further down would
    // have no valid index.
    if (page_ > 0) showTree();
}

// --- the tree ---

void ArcaneView::showTree() {
    const ArcaneTreeRow* tree = arcaneTables().trees.find(page_);
    if (!tree) return;
    const ArcaneState& state = cache::Arcane().getData();
    const auto place = static_cast<std::size_t>(page_ - 1);
    find<Image>("land")->setPicture(text("background:", uiTexts("ARCANE_LANDS")[place].text(), "?size=640x1136"));
    find<Image>("asleep")->setPicture(text("room/arcane-", page_, ".png"));
    find<Image>("awake")->setPicture(text("room/arcane-", page_, "-lit.png"));
    find<Image>("Image_title")->setPicture(text("word:", nameOfTree(page_), "?look=gold&size=46"));
    find<Label>("Text_words")->setText(uiTexts("DEC_ARCANE_1")[place].text());
    find<Label>("Text_spent")->setText(uiText("DEC_ARCANE_11", {valueIn(state.typeCostMlMap, page_)}));

    const bool isOpen = cache::Arcane().isOpen(page_);
    find("about")->setVisible(isOpen);
    find("conditions")->setVisible(!isOpen);
    if (!isOpen) showConditions(*tree);
    int learnt = 0;
    for (int number = 1; number <= lights; ++number) {
        // up_conf names the node for each place: entry 0 belongs to node_1. A node missing from
        // the table leaves its light untouched and does not count as learnt.
        const ArcaneNodeRow* node = arcaneTables().nodes.find(tree->up_conf.at(static_cast<std::size_t>(number - 1)));
        if (!node) continue;
        showNode(number, *node);
        learnt += levelIn(state.mfTree, node->id) > 0;
    }
    // The lit picture shows more strongly the more lights are learnt: 3 of 6 give an opacity of
    // 127.5, all six the full 255.
    find("awake")->setOpacity(255.0F * static_cast<float>(learnt) / lights);
    showWays(*tree);
}

void ArcaneView::showConditions(const ArcaneTreeRow& tree) {
    const Value& lines = uiTexts(page_ == 2 ? "DEC_ARCANE_3" : "DEC_ARCANE_4");
    find<Label>("Text_level")->setText(formatText(lines[0].text(), {tree.open_player_lev}));
    find<Label>("Text_before")->setText(formatText(lines[1].text(), {tree.last_used_ml}));
}

void ArcaneView::showNode(int place, const ArcaneNodeRow& node) {
    const std::int32_t level = levelIn(cache::Arcane().getData().mfTree, node.id);
    const bool isFree = cache::Arcane().isFree(node), isLearnt = level > 0;
    const Color light = glow[page_ - 1];
    Node& widget = *find(lightName(place));
    widget.onTap([id = node.id] { mgr::ViewMgr().showView(view::ARCANE_INFO, ArcaneNodeSeen{id}); });
    widget.find<Image>("glow")->setTint(light);
    widget.find("glow")->setVisible(isLearnt);
    widget.find<Image>("icon")->setPicture(text("sign:", node.icon, "?size=54"));
    // Learnt lights and those free to learn get the colour of the tree; the rest stay grey and
    // carry the lock.
    widget.find<Image>("icon")->setTint(isLearnt || isFree ? light : Color{120, 112, 140});
    widget.find("lock")->setVisible(!isLearnt && !isFree);
    widget.find<Label>("name")->setText(node.name);
    widget.find<Label>("level")->setText(text(level, "/", node.max_lev));

    // A full light plays grown, and one not yet learnt but free plays ready. One in between, say
    // at level 3 of 5, plays nothing.
    play(*widget.find("effect"), level >= node.max_lev ? grown : !isLearnt && isFree ? ready : nothing);
}

// Light runs along a way when the light at its end has it, or could have it.
void ArcaneView::showWays(const ArcaneTreeRow& tree) {
    for (std::size_t way = 0; way < ways_.size(); ++way) {
        // ways_ was filled in the order of ways, so one index serves both. Only the far end
        // counts: when light 6 is learnt or free, the ways from 4 and from 5 shine together.
        const std::int32_t id = tree.up_conf.at(static_cast<std::size_t>(ways[way].to - 1));
        const ArcaneNodeRow* node = arcaneTables().nodes.find(id);
        const bool isLit = node && (levelIn(cache::Arcane().getData().mfTree, id) > 0 || cache::Arcane().isFree(*node));
        for (const Ref<Node>& light : ways_[way]) {
            light->find<Image>("shine")->setTint(glow[page_ - 1]);
            light->find("shine")->setVisible(isLit);
            light->setScale(isLit ? 1 : 0.6F);
        }
    }
}

// --- all points back ---

void ArcaneView::askReset() {
    const Value& gates = constant("mf_cz_levs");
    const std::int64_t spent = cache::Arcane().getCostMl();
    if (spent == 0) return G_TipsOfstr(uiText("DEC_ARCANE_10"));
    // Either gate is enough: the player is turned away only when both his VIP level and his own
    // level are too low. If the gates were 3 and 50, VIP 0 at level 60 would pass.
    if (cache::Player().getVip() < gates[0].integer() && cache::Player().getLevel() < gates[1].integer())
        return G_TipsOfstr(uiText("DEC_ARCANE_6", {gates[0], gates[1]}));
    // The tree is copied when the question is put, so a later change of wanted_ does not alter
    // which tree the confirmation resets.
    showTips({.pieces = {{.text = uiText("DEC_ARCANE_7")},
                         {.img = "money:2?size=30"},
                         {.text = text(constant("mf_cz_cost").integer())},
                         {.text = uiText("DEC_ARCANE_8")},
                         {.text = text(spent)},
                         {.text = uiText("DEC_ARCANE_9")}},
              .sure = [tree = wanted_] { request(ArcaneResetAsk{tree}); },
              .cancels = true});
}
