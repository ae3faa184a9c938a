// The fruit trees of one place in the line-up, step by step.
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/orchard_proxy.hpp"
#include "game/screens/orchard.hpp"
#include "game/screens/settings.hpp"
#include "game/views/orchard/fruit_picture.hpp"
#include "game/widgets/page_button.hpp"
#include "message/rules/orchard.hpp"

namespace {

// Asks the server for one tree at a time and draws what comes back. setFidx and the tabs lead to
// openPage, which sends the request. setData takes the answer and reloads the table, whose rows go
// through fill and showHole. A grow reply comes in by composeCallback and ends in the same reload.
class FruitPageView : public BaseView {
public:
    void init() override;

private:
    void setFidx(const Orchard& orchard);
    bool openPage(int page);
    void setData(const FruitInfoReply& reply);
    void composeCallback(const GrowFruitReply& reply);
    void showFigures(std::int64_t gift, std::int32_t percent);
    void fill(Node& row, std::int32_t step);
    void showHole(Node& place, const FruitRow& fruit);
    FruitState stateOf(const FruitRow& fruit) const;
    std::size_t growingStep() const;
    void follow();

    PageButton tabs_;
    // shown_ follows page_ only in setData, so rows keep drawing the old tree while a request is
    // under way. It is 0 until the first answer is taken.
    std::int32_t place_{}, page_{}, shown_{};  // the tree that is wanted, and the one that is there
    // Set by the tab callback and taken back by the next accepted answer, so a plain refresh
    // leaves the scroll position alone.
    bool turned_{};                            // to another tree, whose answer hasn't come yet
    // Keyed by the fruit id plus place_ times fruitKeysOfPlace. A missing key means locked, 0
    // means open, and more than 0 means grown.
    std::map<std::int32_t, std::int32_t> fruitMap_;
};

}  // namespace

VIEW(FRUIT_COMPOSE_PAGE, FruitPageView)
ENTRANCE(FRUIT_COMPOSE_PAGE, {.admits = [] { return !isClosed("orchard"); }})

void FruitPageView::init() {
    showtype = view_show_type::TIPS;
    withHead = true;
    addSelfView();
    hideWhile(view::SETTINGS);
    takes(&FruitPageView::setFidx);
    for (const char* tab : {"Button_tree_1", "Button_tree_2"}) tabs_.addButton(find<Button>(tab));
    tabs_.setBtnCallBack([this](int page, bool) {
        turned_ = true;
        return openPage(page);
    });
    auto* steps = find<TableView>("steps");
    // Rows count from 0 and steps from 1, so row 0 draws step 1.
    steps->setSource({.count = [this] { return static_cast<std::size_t>(stepsOf(shown_)); },
                      .fill = [this](Node& row, std::size_t at) { fill(row, static_cast<std::int32_t>(at) + 1); }});
    steps->onScroll([this] { follow(); });
    hear(&FruitPageView::setData);
    hear(&FruitPageView::composeCallback);
    // Goes straight to openPage with the current page, so turned_ isn't set and the list doesn't
    // jump.
    askAgain([this] { openPage(page_); });
    // Put off, so that setFidx can first be called with a real place. If place_ is still 0 by
    // then, a default Orchard starts the page.
    after(0, [this] {
        if (!place_) setFidx({});  // nobody has said more
    });
}

void FruitPageView::setFidx(const Orchard& orchard) {
    place_ = orchard.place;
    tabs_.initClick(1);
}

// What was there stays until the answer comes.
bool FruitPageView::openPage(int page) {
    page_ = page;
    proxy::Fruit().reqFruitinfo(place_, page_);
    return true;
}

void FruitPageView::setData(const FruitInfoReply& reply) {
    // Gets the place back out of the first key. If id / fruitKeysOfPlace is 100 and the place is
    // 3, the division gives 103 and % 100 leaves 3. This needs places below 100.
    const bool ofThisPlace =  // a tree that is still closed names none
        reply.fruitMap.empty() || reply.fruitMap.begin()->first / fruitKeysOfPlace % 100 == place_;
    // Drops an answer for a tree that was left in the meantime. turned_ stays set, so the awaited
    // answer still scrolls.
    if (reply.pageType != page_ || !ofThisPlace) return;
    shown_ = page_;
    fruitMap_ = reply.fruitMap;
    showFigures(reply.atk, reply.schedule);
    for (const int page : {1, 2}) {
        const auto waiting = reply.redMap.find(page);
        tabs_.setNumber(page, waiting != reply.redMap.end() && waiting->second > 0 ? -1 : 0);
    }
    find<TableView>("steps")->reload(true);
    // growingStep reads shown_ and fruitMap_, so both must be new by now. Steps count from 1 and
    // cells from 0: step 4 scrolls to cell 3, and a tree with nothing open to cell 0.
    if (std::exchange(turned_, false)) find<TableView>("steps")->scrollToCell(growingStep() - 1);
}

void FruitPageView::composeCallback(const GrowFruitReply& reply) {
    G_TipsOfstr(uiText("FRUIT_DESC18"));
    // The tip above appears for each reply, but the data is taken only when its first key belongs
    // to the page in front. An empty map can't tell its page and is passed over.
    if (reply.fruitMap.empty() || pageOfFruit(reply.fruitMap.begin()->first) != page_) return;  // he has turned on
    fruitMap_ = reply.fruitMap;
    showFigures(reply.atk, reply.schedule);
    tabs_.setNumber(page_, reply.pageRed > 0 ? -1 : 0);
    find<TableView>("steps")->reload(true);
}

void FruitPageView::showFigures(std::int64_t gift, std::int32_t percent) {
    find<Label>("Text_property")->setText(uiTexts("FRUIT_PAGE_PRO")[page_ - 1].text());
    find<Label>("Text_gift")->setText(text("+", gift));
    find<Label>("Text_done")->setText(text(percent, "%"));
    rearrangeAround(*find("Text_gift"));
}

// --- the tree ---

// The lowest one where something can grow.
std::size_t FruitPageView::growingStep() const {
    // Takes the first open fruit, so the result is the lowest only as long as fruitsOf lists the
    // steps upwards.
    for (const FruitRow* fruit : fruitsOf(shown_))
        if (stateOf(*fruit) == FruitState::open) return static_cast<std::size_t>(fruit->jie);
    return 1;
}

void FruitPageView::fill(Node& row, std::int32_t step) {
    row.find<Image>("bough")->setPicture(text("room/bough-", shown_, ".png"));
    row.find<DigitLabel>("number")->setText(toText(step));
    const std::vector<const FruitRow*> fruits = fruitsOf(shown_, step);
    Node* holes = row.find("holes");
    const auto places = holes->children();
    // The row has a fixed set of holes. With four holes and three fruits, the fourth is hidden and
    // not filled.
    for (std::size_t at = 0; at < places.size(); ++at) {
        places[at]->setVisible(at < fruits.size());
        if (at < fruits.size()) showHole(*places[at], *fruits[at]);
    }
    rearrangeAround(*places.front());
}

FruitState FruitPageView::stateOf(const FruitRow& fruit) const {
    const auto found = fruitMap_.find(fruit.id + place_ * fruitKeysOfPlace);
    if (found == fruitMap_.end()) return FruitState::locked;
    return found->second > 0 ? FruitState::grown : FruitState::open;
}

void FruitPageView::showHole(Node& place, const FruitRow& fruit) {
    using namespace action;
    const FruitState state = stateOf(fruit);
    auto* picture = place.find<Image>("picture");
    picture->setPicture(state == FruitState::grown  ? hangingFruit(fruit, 58)
                        : state == FruitState::open ? seedPicture(fruit, 68)
                                                    : "theme:slot-locked?size=68");
    place.find("ripe")->setVisible(state == FruitState::grown);
    Node* waiting = place.find("waiting");
    waiting->setVisible(state == FruitState::open);
    // The same hole is filled again on later reloads, and this check keeps a second endless blink
    // from being added to the first.
    if (!waiting->acting()) waiting->run(forever(sequence(fadeOut(0.5F), fadeIn(0.5F))));
    // The tap keeps the id and state of this filling. After a reload, fill sets a new tap with the
    // new state.
    place.onTap([this, state, id = fruit.id] {
        mgr::ViewMgr().showView(view::FRUIT_COMPOSE, FruitHole{id, place_, state});
    });
}

// The sky behind the tree moves along, from its top to its bottom.
void FruitPageView::follow() {
    const auto* steps = find<TableView>("steps");
    const float hidden = steps->innerSize().height - steps->size().height;
    // When all steps fit there is nothing to follow, and the division below would have no usable
    // divisor.
    if (hidden <= 0) return;
    // With 1000 of content in a window of 600, 400 is hidden. An offset of -100 is then a quarter
    // of the way and gives 75. The clamp holds the sky still when the list is pulled past its
    // ends.
    find<ScrollArea>("sky")->scrollTo(100 - 100 * std::clamp(-steps->offset().y / hidden, 0.0F, 1.0F), 0.1F);
}
