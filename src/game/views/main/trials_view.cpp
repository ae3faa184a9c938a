// The trial hub: all other ways to fight, each with its level and its mark. The modes register what they do.
#include "game/base/player_events.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/common/tips.hpp"
#include "game/common/trials.hpp"
#include "game/conf/activities_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/main.hpp"
#include "game/widgets/badge.hpp"
#include "platform/tones.hpp"

namespace {

// The list is built once in init, and entries_ keeps each table row with its card in list order.
// Taps and next steps both go through enter, which checks the level before it changes the screen;
// guide requests and returns from a trial only scroll the list through lookAt.
class FubenView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override;

private:
    void addEntry(const FubenRow& row);
    void enter(const FubenRow& row);
    void nextStep(const NextStep& step);
    void setGuide(const GuidePlace& asked);
    void comeBack(const TrialLeft& left);
    void lookAt(const Node& card);

    std::vector<std::pair<const FubenRow*, Node*>> entries_;  // as they are listed
};

// The settings can open what the table keeps closed, once it is built.
bool isOpen(const FubenRow& row) {
    // The table alone is enough to list a mode. One opened by the settings must also have been
    // registered, or it stays out of the list.
    return row.isopen == 1 || (std::ranges::count(vars().open_modes, row.id) > 0 && findTrial(row.id));
}
bool isListed(const FubenRow& row) {
    const bool hidden = inReview() && row.id == trial::plunder;
    return isOpen(row) && !hidden;
}

bool isReached(const FubenRow& row) { return cache::Player().getLevel() >= row.lv; }

// Without a scene, the place is a background seeded with the row's id, and a sight stands on it,
// sized in percent: 80 gives a scale of 0.8. With a scene, a detail of that scene fills the place
// and the sight stays as the layout has it.
void showPlace(Node& card, const FubenRow& row) {
    auto *place = card.find<Image>("place"), *sight = card.find<Image>("sight");
    if (row.scene.empty()) {
        place->setPicture(text("background:", row.src, "?size=580x216&seed=", row.id));
        sight->setPicture(row.sight);
        sight->setScale(static_cast<float>(row.sight_size) / 100);
    } else {
        place->setPicture(text("detail:", row.scene, "?size=580x216&at=", row.scene_at));
    }
}

}  // namespace

VIEW(FUNBENVIEW, FubenView)

void FubenView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    std::vector<const FubenRow*> rows = conf::active().getallFuben();
    std::erase_if(rows, [](const FubenRow* row) { return !isListed(*row); });
    // Rows of equal level keep their order from the table. This order also decides the side an
    // entry comes from and the index by which the guide finds it.
    std::ranges::stable_sort(rows, {}, &FubenRow::lv);
    for (const FubenRow* row : rows) addEntry(*row);
    find<ListView>("list")->arrange();
    updateUi();

    takes(&FubenView::nextStep);
    takes(&FubenView::setGuide);
    takes(&FubenView::comeBack);
    redrawOn<BadgesChanged, PropertyChanged>();
}

void FubenView::onCloseSelfView() { G_mainView(); }

// They come in from both sides.
void FubenView::addEntry(const FubenRow& row) {
    constexpr float outside = 400;
    // Counted before the new entry is stored, so the first comes from the left, the second from
    // the right, and so on.
    const bool left = entries_.size() % 2 == 0;
    Node* entry = addCopy(*find(left ? "fromLeft" : "fromRight"), *find<ListView>("list"));
    Node* card = entry->find("entry");
    showPlace(*card, row);
    card->find<Image>("title")->setPicture(text("word:", row.name, "?font=brush&size=56"));
    card->find<RichText>("words")->setRuns({{.text = row.desc1 + "\n", .size = 20, .outline = 1},
                                            {.text = row.desc2, .color = tone::gold, .size = 20, .outline = 1}});
    card->find("lock")->setVisible(!isReached(row));
    card->find<Label>("level")->setText(uiText("FUEBN_SUO", {row.lv}));
    // The row is held by reference, here and in entries_, so the table's rows must live as long as
    // this view.
    card->onTap([this, &row] { enter(row); });
    card->slideIn({left ? -outside : outside, 0}, 0.5F);
    entries_.emplace_back(&row, card);
}

void FubenView::updateUi() {
    for (const auto& [row, entry] : entries_) {
        const Trial* mode = findTrial(row->id);
        // No badge (0) for a mode that is not registered, has no badge function, or lies above the
        // player's level.
        setBadge(*entry, mode && mode->badge && isReached(*row) ? mode->badge() : 0);
    }
}

void FubenView::enter(const FubenRow& row) {
    const Trial* mode = findTrial(row.id);
    // The row's own words come first when the level is too low. Without such words, closedUntil
    // decides whether to stop here. A mode that is listed but not registered ends in the last tip.
    if (!isReached(row) && !row.show_tips.empty()) return G_TipsOfstr(row.show_tips);
    if (closedUntil(row.lv)) return;
    if (mode) goTo(mode->screen);
    else G_TipsOfstr(uiText("FUNCTION_NOT_OPEN"));
}

void FubenView::nextStep(const NextStep& step) {
    // The page is compared with the row's id, not with its position in the list. A page that is
    // not listed is ignored.
    const auto wanted = std::ranges::find(entries_, step.page, [](const auto& entry) { return entry.first->id; });
    if (wanted != entries_.end()) enter(*wanted->first);
}

// The entry moves into sight first.
void FubenView::setGuide(const GuidePlace& asked) {
    constexpr double scrolling = 0.6;
    // The guide counts from 1, so index 1 means entries_[0]. Anything outside the list, or a
    // request without a callback, is dropped before the subtraction below.
    if (asked.index < 1 || asked.index > static_cast<int>(entries_.size()) || !asked.callFunc) return;
    Node* entry = entries_[static_cast<std::size_t>(asked.index - 1)].second;
    lookAt(*entry);
    // The position is read only when the delay is over, so the guide gets the place where the
    // entry has come to rest and not the one it had before scrolling.
    entry->after(scrolling, [entry, tell = asked.callFunc] { tell(entry->worldBox().centre()); });
}

void FubenView::comeBack(const TrialLeft& left) {
    if (mgr::Guide().isGuide()) return;  // it may point at another one
    // If several rows lead to the same screen, the last of them decides where the list stands.
    for (const auto& [row, entry] : entries_)
        if (const Trial* mode = findTrial(row->id); mode && mode->screen == *left.screen) lookAt(*entry);
}

// In the middle, as far as the list goes.
void FubenView::lookAt(const Node& card) {
    auto* list = find<ListView>("list");
    // The card's parent is measured, since the card itself is shifted sideways while it slides in.
    // In a list 800 high, an entry centred at 1000 gives an offset of 400 - 1000 = -600.
    list->setOffset({0, list->size().height / 2 - card.parent()->box().centre().y});
}
