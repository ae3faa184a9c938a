// The little helper, on three pages: what a fighter lags behind in, line-ups, money.
#include "game/cache/pack_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/open_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/awakening_proxy.hpp"
#include "game/proxy/pack_proxy.hpp"
#include "game/screens/helper.hpp"
#include "game/screens/line_up.hpp"
#include "game/views/helper/growth_checks.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/slot_head.hpp"
#include "message/arcane.hpp"
#include "message/awakening.hpp"

namespace {

// The first page works as a chain: showLineUp resets chosen_, clickHeadIcon picks a fighter and
// asks for his details, and each answer is stored and sends the next question, until
// keepJuexingData has the checks drawn. The other two pages draw rows that init has sorted once.
class LittleHelperView : public BaseView {
public:
    void init() override;

private:
    void show(int page);

    void showLineUp();
    void touchHead(int slot);
    void clickHeadIcon(int slot);
    void keepSkillData(const CardDetailReply& reply);
    void keepArcaneData(const ArcaneReply& reply);
    void keepJuexingData(const AwakeningReply& reply);
    void showChecks();

    void fillLineUp(Node& cell, const HelperLineUpRow& row);
    void fillMoney(Node& cell, const HelperResRow& row);

    // Filled bit by bit by the chain of answers; while its card is null nobody is chosen, and
    // answers that come in are dropped.
    LaggingCard chosen_;
    std::vector<const HelperLineUpRow*> lineUps_;
    std::vector<const HelperResRow*> money_;
    PageButton tabs_;
};

constexpr int stronger = 1, pages = 3, slots = 6;

// Sorts pointers to the rows by the field that place names; rows with equal values keep their
// table order. The table must outlive the result.
template <class Row>
std::vector<const Row*> inOrder(const Table<Row>& table, std::int32_t Row::*place) {
    std::vector<const Row*> rows;
    for (const Row& row : table) rows.push_back(&row);
    std::ranges::stable_sort(rows, {}, [place](const Row* row) { return row->*place; });
    return rows;
}

}  // namespace

VIEW(LITTLEHELPER, LittleHelperView)
ENTRANCE(LITTLEHELPER, {.isOver = true})

void LittleHelperView::init() {
    showtype = view_show_type::TOP;
    actionType = openWinAction::CENTER_TO_CENTER;
    addSelfView();
    lineUps_ = inOrder(conf::Helper().getAllLineUp(), &HelperLineUpRow::sort);
    money_ = inOrder(conf::Helper().getAllResData(), &HelperResRow::id);
    find<TableView>("page_2")->setList(lineUps_, [this](Node& cell, const auto& one) { fillLineUp(cell, *one); });
    find<TableView>("page_3")->setList(money_, [this](Node& cell, const auto& one) { fillMoney(cell, *one); });
    // The listeners are set before the first click, because opening page 1 sends a question whose
    // answer they take.
    hear(&LittleHelperView::keepSkillData);
    hear(&LittleHelperView::keepArcaneData);
    hear(&LittleHelperView::keepJuexingData);
    askAgain([this] { show(tabs_.getSelectedIndex()); });
    tabs_.addTabs(*this, uiTexts("HELPER_BUTTON"));
    // show returns nothing, so the comma lets the callback answer true for whichever page was
    // clicked.
    tabs_.setBtnCallBack([this](int page, bool) { return show(page), true; });
    tabs_.initClick(stronger);
}

void LittleHelperView::show(int page) {
    for (int other = 1; other <= pages; ++other) find(text("page_", other))->setVisible(other == page);
    if (page == stronger) showLineUp();
    else find<TableView>(text("page_", page))->reload();
}

// --- to grow stronger ---

void LittleHelperView::showLineUp() {
    // Emptied here and not just in showChecks, since an empty line-up sends no question and would
    // keep the old rows.
    find<ListView>("checks")->clear();
    // Assigning a whole new LaggingCard also drops the old card, skills, arcane and awakening.
    chosen_ = {.lineUp = cache::Pack().lineUp()};
    for (int slot = 1; slot <= slots; ++slot) {
        Node* head = find(text("head_", slot));
        const auto card = std::ranges::find(chosen_.lineUp, slot, [](const auto& one) {
            return static_cast<int>(conf::Item().getBattleProperty(*one));
        });
        showHead(*head, slot, card == chosen_.lineUp.end() ? nullptr : card->get());
        setChosen(*head, false);
        head->find("head")->setTouchable(true);
        head->find("head")->onTap([this, slot] { touchHead(slot); });
    }
    find("nobody")->setVisible(chosen_.lineUp.empty());
    if (!chosen_.lineUp.empty())
        clickHeadIcon(static_cast<int>(conf::Item().getBattleProperty(*chosen_.lineUp.front())));
}

// A locked slot gives a tip with its lock level, a filled one picks its fighter, and an open but
// empty one leads to the line-up screen. The lock is tested first.
void LittleHelperView::touchHead(int slot) {
    const bool isTaken = std::ranges::any_of(
        chosen_.lineUp, [slot](const auto& one) { return conf::Item().getBattleProperty(*one) == slot; });
    if (!isOpenSlot(slot)) G_TipsOfstr(uiText("HELPER_OPEN", {conf::Open().getLockLv(slot)}));
    else if (isTaken) clickHeadIcon(slot);
    else goTo(view::FORMATION);
}

// What is known of him comes in three answers, one after the other.
void LittleHelperView::clickHeadIcon(int slot) {
    for (int other = 1; other <= slots; ++other) setChosen(*find(text("head_", other)), other == slot);
    const auto card = std::ranges::find(
        chosen_.lineUp, slot, [](const auto& one) { return static_cast<int>(conf::Item().getBattleProperty(*one)); });
    // Read without a test, so the slot must hold a card. touchHead makes sure of it with isTaken,
    // showLineUp by taking the slot from a card of the line-up.
    chosen_.card = *card;
    // Counted from 1: the first card, at distance 0, gets place 1.
    chosen_.place = static_cast<int>(card - chosen_.lineUp.begin()) + 1;
    proxy::pack().reqDetailed(chosen_.card->index);
}

void LittleHelperView::keepSkillData(const CardDetailReply& reply) {
    // An answer about another card, or one that arrives while another page is open, is dropped,
    // and the chain ends there.
    if (!chosen_.card || reply.itemInfo.index != chosen_.card->index || tabs_.getSelectedIndex() != stronger) return;
    chosen_.skills = reply.itemInfo.skillInfo;
    request(ArcaneAsk{.view_type = 1});
}

void LittleHelperView::keepArcaneData(const ArcaneReply& reply) {
    if (!chosen_.card) return;
    std::int64_t levels = 0;
    for (const auto& [tree, level] : reply.mfTreeLevMap) levels += level;
    // Trees at 3, 5 and 0 give 8. No trees give 0, which counts as known, unlike the empty
    // optional, so isUnread can judge it.
    chosen_.arcane = levels;
    proxy::Juexing().send_jx(AwakeningAsk{chosen_.slot()});
}

void LittleHelperView::keepJuexingData(const AwakeningReply& reply) {
    if (!chosen_.card) return;
    chosen_.awakenLev = reply.awakenLev;
    // The last answer is in, so the rules now have what they read from chosen_.
    showChecks();
}

void LittleHelperView::showChecks() {
    auto* list = find<ListView>("checks");
    const Node *first = find("first"), *further = find("further");
    list->clear();
    for (const HelperStrongRow* check : inOrder(conf::Helper().getAllStrong(), &HelperStrongRow::sort)) {
        if (!isLagging(*check, chosen_)) continue;
        // The count is taken before the copy goes in, so the top row comes from one pattern and
        // the later ones from the other.
        Node* row = addCopy(list->count() == 0 ? *first : *further, *list);
        row->find<Image>("icon")->setPicture(text("item:", check->icon, "?quality=5&size=92"));
        row->find<Label>("name")->setText(check->name);
        row->find<Label>("hint")->setText(check->hint);
        row->find("go")->onTap([this, check] {
            // Copied before the view closes, so that mend does not work on a member of a closed
            // view.
            const LaggingCard one = chosen_;
            closeSelfView();
            mend(*check, one);
        });
    }
    constexpr float room = 260;
    // Visible while more than 260 stays free below the rows: in a list 700 high, rows of 439 leave
    // it there and rows of 440 hide it.
    find("fairy")->setVisible(list->innerSize().height + room < list->size().height);
}

// --- line-ups and money ---

void LittleHelperView::fillLineUp(Node& cell, const HelperLineUpRow& row) {
    cell.find<Label>("title")->setText(row.name);
    cell.find<Label>("desc")->setText(row.desc);
    std::size_t place = 0;
    for (const auto& node : cell.find("cards")->children()) {
        // Nodes and cards are paired in order until either runs out.
        if (place >= row.linedata.size()) break;
        const ItemId card = row.linedata[place++];
        ItemLook look = conf::Item().look(card);
        look.caption = conf::Item().getName(card);
        look.grey = !cache::Pack().gettjListItemByid(card);
        showItem(*node, look, [card] { mgr::ViewMgr().showView(view::PETHELPERVIEW, WhereToGet{.id = card}); });
    }
}

void LittleHelperView::fillMoney(Node& cell, const HelperResRow& row) {
    cell.find<Image>("icon")->setPicture(text("item:", row.icon, "?quality=5&size=80"));
    cell.find<Label>("name")->setText(row.name);
    cell.find<Label>("desc")->setText(row.desc);
    cell.onTap([id = row.id] { mgr::ViewMgr().showView(view::PETHELPERVIEW, WhereToGet{WhereToGet::currency, id}); });
}
