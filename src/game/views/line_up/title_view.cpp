// The second list of titles: those of one player, by their state.
#include "game/cache/title_cache.hpp"
#include "game/common/tips.hpp"
#include "game/common/unopened.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/title_proxy.hpp"
#include "game/screens/line_up.hpp"

namespace {

// init fills the list with the player's own titles at once; states that are handed to the view
// replace them through the same setData. stateOf is the one place where a title is matched with
// its state.
class TitleView : public BaseView {
public:
    void init() override;

private:
    void setData(const TitleStates& titles);
    void fill(Node& row, const TitleRow& title);
    std::int32_t stateOf(const TitleRow& title) const;

    // State by title id. A title without an entry counts as locked, so ownTitles need not list
    // what the player lacks.
    std::map<std::int32_t, std::int32_t> states_;
    std::vector<const TitleRow*> rows_;
};

UNOPENED(TITLE_LIST)

// Those in use come first, then the others that he owns.
int placeOf(std::int32_t state) {
    switch (state) {
        case TitleStates::used: return 0;
        case TitleStates::owned: return 1;
        default: return 2;
    }
}

TitleStates ownTitles() {
    TitleStates own;
    // Goes through the configured titles and not the cache, so an owned title without a row there
    // is left out. A fightSeq above 0 means that a card wears it.
    for (const TitleRow* row : conf::Title().getData())
        if (const Title* title = cache::Title().getTitle(row->id))
            own.states[row->id] = title->fightSeq > 0 ? TitleStates::used : TitleStates::owned;
    return own;
}

}  // namespace

VIEW(TITLE_LIST, TitleView)

void TitleView::init() {
    showtype = view_show_type::TOP;
    addSelfView();
    takes(&TitleView::setData);
    // The list closes on an answer to wearing a title, whichever view asked for it.
    hear<WearTitleReply>([this](const auto&) {
        G_TipsOfstr(uiText("TITLE_TIPS1"));
        closeSelfView();
    });
    setData(ownTitles());
}

std::int32_t TitleView::stateOf(const TitleRow& title) const {
    const auto state = states_.find(title.id);
    return state == states_.end() ? TitleStates::locked : state->second;
}

void TitleView::setData(const TitleStates& titles) {
    // Has to be set first, as both the filter and the sorting below ask stateOf.
    states_ = titles.states;
    rows_.clear();
    for (const TitleRow* row : conf::Title().getData())
        if (row->show != 0 || stateOf(*row) != TitleStates::locked) rows_.push_back(row);
    // Being stable, it keeps the configured order within a group: locked A, owned B, used C, owned
    // D become C, B, D, A.
    std::ranges::stable_sort(rows_, {}, [this](const TitleRow* row) { return placeOf(stateOf(*row)); });
    find<TableView>("ListView_1")->setList(rows_, [this](Node& row, const auto& one) { fill(row, *one); });
}

void TitleView::fill(Node& row, const TitleRow& title) {
    const std::int32_t state = stateOf(title);
    const bool owned = state == TitleStates::owned;
    row.find<Image>("icon")->setPicture(conf::Title().getIcon(title.id));
    row.find<Label>("name")->setText(title.name);
    row.find<Label>("desc")->setText(title.desc);
    auto* button = row.find<Button>("Button_use");
    button->setTitle(uiText(owned ? "HSUI_DESC36" : state == TitleStates::used ? "HSUI_DESC37" : "HSUI_DESC35"));
    // A used title and a locked one both have a dead button; only its words tell them apart.
    button->setEnabled(owned);
    // The 1 is the place in the line-up that is to wear it, so this list does not let one choose
    // the place.
    button->onTap([id = title.id] { proxy::Title().reqReplaceTitle({id, 1, WearTitleAsk::wear}); });
}
