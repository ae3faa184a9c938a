// The artifacts' shrine: one of them floats above the altar, and its power is with whoever wears it.
#include "game/cache/artifacts_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/artifacts_conf.hpp"
#include "game/conf/skill_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/activities.hpp"
#include "game/screens/artifacts.hpp"
#include "message/rules/artifacts.hpp"
#include "message/rules/constants.hpp"
#include "platform/layout.hpp"
#include "platform/scrolling.hpp"

namespace {

constexpr int monthCards = 1013;  // an activity

// Shows the artifacts as pages with a row of niches beneath. rows_, niches_ and the pages share
// one order, so a single place addresses all three. Turning only moves the pages; once they
// settle, place_ is set and updateUi() redraws names, button and niches from the cache.
class WuqiMainView : public BaseView {
public:
    void init() override;
    void updateUi() override;
    void onCloseSelfView() override { G_mainView(); }

private:
    void addArtifact(const ArtifactRow& row);
    void show(const ArtifactChosen& chosen) { turnTo(placeOf(chosen.id), 0); }
    void turnTo(std::size_t place, float seconds = 0.3F);
    void press();
    std::size_t placeOf(std::int32_t id) const;  // the first, if it is none of them

    std::vector<const ArtifactRow*> rows_;  // as they stand there
    std::vector<Ref<Node>> niches_;         // likewise
    std::size_t place_{};                   // of the one that is seen
};

VIEW(WUQI_SYS, WuqiMainView)
ENTRANCE(WUQI_SYS, {.admits = [] { return !closedUntil(setting("artifact_global", "open_lev").integer()); }})

// What the player can do with an artifact now.
enum class Way { none, takeUp, change, buyCard, inUse };

// The order of the tests matters: a missing artifact comes first, since the others need its data,
// and an expired one is offered for purchase again even if it is still marked as in use. Of the
// valid ones, the button says change when another is in use and takeUp when none is.
Way wayWith(const ArtifactRow& row) {
    const Artifact* own = cache::WuQi().getDataById(row.id);
    const bool comesWithCard = row.got_type == ArtifactRow::monthCard || row.got_type == ArtifactRow::greatMonthCard;
    if (!own) return comesWithCard ? Way::buyCard : Way::none;
    if (isExpired(*own, row, cache::Player().getSeverTime())) return Way::buyCard;
    return own->use ? Way::inUse : cache::WuQi().getUseData() ? Way::change : Way::takeUp;
}

// Where he left off: the one in use, or else the newest.
std::int32_t firstSeen() {
    if (const Artifact* own = cache::WuQi().getUseData()) return own->id;
    const std::vector<Artifact>& all = cache::WuQi().getData().artifactList;
    // max_element gives the end for an empty list; the 0 returned then matches no artifact as a
    // rule, and placeOf() falls back to the first place.
    const auto newest = std::ranges::max_element(all, {}, &Artifact::gotTime);
    return newest == all.end() ? 0 : newest->id;
}

void WuqiMainView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    for (const ArtifactRow& row : conf::WuQi().getAllItem()) rows_.push_back(&row);
    // Has to be done before pages and niches are made, as these take over the order. Equal sort
    // values keep the order of the table.
    std::ranges::stable_sort(rows_, {}, &ArtifactRow::sort);
    for (const ArtifactRow* row : rows_) addArtifact(*row);
    // The single spot where place_ changes, so swiping, the arrows and the niches all end in the
    // same redraw.
    find<PageView>("pages")->onSettled([this](std::size_t page) {
        place_ = page;
        updateUi();
    });
    // At place 0 the unsigned subtraction wraps around to a huge number, which turnTo() ignores.
    find("Button_left")->onTap([this] { turnTo(place_ - 1); });
    find("Button_right")->onTap([this] { turnTo(place_ + 1); });
    find("Button_use")->onTap([this] { press(); });
    takes(&WuqiMainView::show);
    // Both a new list and a change of the one in use can alter the button and the marks of all
    // niches.
    redrawOn<ArtifactListReply, ArtifactUseReply>();
    ask(ArtifactListAsk{});  // one may have come with the hour
    // Uses what the cache holds now, without waiting for the list just asked for.
    turnTo(placeOf(firstSeen()), 0);
}

void WuqiMainView::addArtifact(const ArtifactRow& row) {
    auto* pages = find<PageView>("pages");
    Node* page = pages->addPage(owned(new Node));
    Node* figure = showEffect(*page, toText(row.icon));
    figure->setScale(1.3F);
    // The figure's page breathes: it shrinks to 98 percent of its height and back, 0.8 seconds
    // each way.
    page->run(action::forever(action::sequence(action::scaleTo(0.8F, 1, 0.98F), action::scaleTo(0.8F, 1))));
    Node* niche = addCopy(*find("niche"), *find("niches"));
    niche->find<Image>("sign")->setPicture(text("sign:", row.head_icon, "?size=58"));
    // The size before the new niche is added is just the place this niche will have.
    niche->onTap([this, place = niches_.size()] { turnTo(place); });
    niches_.emplace_back(niche);
}

std::size_t WuqiMainView::placeOf(std::int32_t id) const {
    const auto found = std::ranges::find(rows_, id, &ArtifactRow::id);
    return found == rows_.end() ? 0 : static_cast<std::size_t>(found - rows_.begin());
}

// Places outside the list are ignored, so callers can add or subtract one without testing the
// ends.
void WuqiMainView::turnTo(std::size_t place, float seconds) {
    if (place < rows_.size()) find<PageView>("pages")->showPage(place, seconds);
}

void WuqiMainView::updateUi() {
    // Indexed by Way, so the titles must stay in the order of its values: none, takeUp, change,
    // buyCard, inUse.
    constexpr const char* titles[] = {"COPY_56", "COPY_55", "COPY_65", "COPY_69", "COPY_63"};
    const ArtifactRow& row = *rows_[place_];
    const Way way = wayWith(row);
    find<Image>("name")->setPicture(text("word:", row.name, "?look=gold&font=brush&size=54"));
    find<Label>("gift")->setText(conf::Skill().getSkillDec(row.skill));
    // How to get the artifact is told only while the player lacks it or it has expired.
    find<Label>("way")->setText(
        inReview() || way == Way::takeUp || way == Way::change || way == Way::inUse ? "" : row.getdec);
    auto* button = find<Button>("Button_use");
    button->setTitle(uiText(titles[static_cast<std::size_t>(way)]));
    // Without the artifact, or with it already in use, there is nothing to press; press() relies
    // on this and does not test for it.
    button->setEnabled(way != Way::none && way != Way::inUse);
    find("Button_left")->setVisible(place_ > 0);
    // Written as a sum, because size() - 1 would wrap around for an empty list.
    find("Button_right")->setVisible(place_ + 1 < rows_.size());
    for (std::size_t place = 0; place < rows_.size(); ++place) {
        Node& niche = *niches_[place];
        const Way wayThere = wayWith(*rows_[place]);
        // An expired artifact counts as buyCard and turns grey like one that was never owned.
        const bool isLost = wayThere == Way::none || wayThere == Way::buyCard;
        niche.find<Image>("sign")->setFilter(isLost ? Filter::grey : Filter::none);
        niche.find("chosen")->setVisible(place == place_);
        niche.find("worn")->setVisible(wayThere == Way::inUse);
    }
}

void WuqiMainView::press() {
    const ArtifactRow& row = *rows_[place_];
    // Taking up and changing send the same request; the reply brings the redraw registered in
    // init().
    if (wayWith(row) == Way::buyCard) goTo(view::ACTIVITY, monthCards);
    else request(ArtifactUseAsk{row.id});
}

}  // namespace
