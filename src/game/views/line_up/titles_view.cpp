// The titles of the player, to be worn by the card at one place of the line-up.
#include "game/base/colors.hpp"
#include "game/cache/pack_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/cache/title_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/name_color.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/manager/scene.hpp"
#include "game/manager/scene_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/title_proxy.hpp"
#include "game/screens/line_up.hpp"
#include "game/widgets/growth_show.hpp"
#include "game/widgets/parts.hpp"
#include "message/item_kinds.hpp"
#include "platform/calendar.hpp"
#include "platform/scrolling.hpp"
#include "platform/tones.hpp"

namespace {

// The title cache holds the truth, and this view only orders and draws it. arrange sorts and
// reloads whenever titles, place or new title change; passTime goes over the existing rows each
// second without a reload. Wearing and taking off are only asked for here, and the rows follow
// when the cache reports a change.
class HonorView : public BaseView {
public:
    void init() override;
    void onCloseSelfView() override;

private:
    void setPlace(const TitlePlace& place);
    void keepNewHonor(const TitleWon& won);
    void arrange();
    void showWorn();
    void passTime();
    void fill(Node& row, const TitleRow& title);
    void showState(Node& row, const TitleRow& title);
    void lightUp(Node& row, std::int32_t title);

    TableView* table_{};
    // In the order of the table: passTime takes the cell and the title by the same index.
    std::vector<const TitleRow*> rows_;
    std::optional<std::int32_t> pos_;  // the place; none until somebody has said it
    std::int32_t newTitle_{};          // won just now, and not seen yet
    // Set when a title arrives before any place was given; closing the view then leads on to the
    // line-up.
    bool openedByPush_{};
};

constexpr const char* newRowLight = "404084";
constexpr int bonusPlaces = 3;

// Got at 1000, lasting 600 and now 1200 leaves 400. Without a time the result means nothing, so
// showState asks only for titles with one.
std::int64_t secondsLeft(const TitleRow& title, const Title& own) {
    return own.gotTime + title.time.value_or(0) - cache::Player().getSeverTime();
}

bool isUsable(const Title* own) { return own && !TitleCache::isOver(*own); }

// Exactly one day is still shown as a clock time; days begin above that.
std::string lasting(std::int64_t seconds) {
    return seconds > aDay ? uiText("TITLE_TEXT17", {seconds / aDay}) : formatNumberToTimeString(seconds);
}

struct Status {
    std::string text{};
    Color color = tone::warm;
};

// Somebody else wears it: the card there, by its name.
Status wearer(std::int32_t place) {
    const auto card = cache::Pack().cardAt(place);
    if (!card) return {uiText("TITLE_TEXT22", {place})};
    return {text(conf::Item().getName(card->mId, card->propertys), uiText("TITLE_TEXT23")),
            nameColor(conf::Item().getItemQuality(card->mId))};
}

}  // namespace

VIEW(HONORVIEW, HonorView)

void HonorView::init() {
    showtype = view_show_type::TOP;
    ShowAll = true;
    addSelfView();
    takes(&HonorView::setPlace);
    takes(&HonorView::keepNewHonor);
    table_ = find<TableView>("ListView_1");
    // rows_ is still empty here; arrange fills it and reloads the table.
    table_->setList(rows_, [this](Node& row, const auto& one) { fill(row, *one); });
    hear<TitlesChanged>([this](const TitlesChanged&) { arrange(); });
    hear<SecondPassed>([this](const SecondPassed&) { passTime(); });
    hear<WearTitleReply>([this](const WearTitleReply& reply) {
        if (reply.opType == WearTitleAsk::wear) takeStrength(*find("stage"), *find("wearer"));
    });
    askAgain([] { proxy::Title().reqTitle1(); });
    arrange();
}

void HonorView::setPlace(const TitlePlace& place) {
    pos_ = place.pos;
    // Without a card at the place, the figure is left as it was. The rows are arranged in either
    // case, since their order depends on pos_.
    if (const auto card = cache::Pack().cardAt(place.pos)) placeFighter(*find("wearer"), *card);
    arrange();
}

void HonorView::keepNewHonor(const TitleWon& won) {
    // Stored before anything is arranged, because rank and lightUp compare with it.
    newTitle_ = won.title.titleId;
    if (!pos_) {
        openedByPush_ = true;
        proxy::Title().reqTitle1();
        // From here on pos_ has a value, so a second title takes the other branch and
        // openedByPush_ stays set.
        setPlace({});
    } else {
        arrange();
    }
    const TitleRow* row = conf::Title().getDataById(newTitle_);
    if (row && row->tip_window == TitleRow::atOnce) mgr::ViewMgr().showView(view::HONORVIEWTIP, won.title);
}

// A title that came by itself leads to the line-up, where it can be worn.
void HonorView::onCloseSelfView() {
    // goTo can destroy this view; self tells whether there is still something to close.
    const Ref<HonorView> self = this;
    if (openedByPush_) goTo(view::FORMATION);
    if (self) closeSelfView();
}

// --- the rows ---

void HonorView::arrange() {
    // From the top: the new title while unworn, others unworn, the one worn at this place, those
    // worn elsewhere, and those not owned. The new title loses its lead as soon as it is worn.
    const auto rank = [this](const TitleRow* row) {
        const Title* own = cache::Title().getTitle(row->id);
        if (!own) return 4;
        if (own->fightSeq == 0) return row->id == newTitle_ ? 0 : 1;
        return own->fightSeq == pos_.value_or(1) ? 2 : 3;
    };
    // Taken afresh each time, so that equal ranks fall back to the configured order and not to
    // that of the last sorting.
    rows_ = conf::Title().getData();
    std::ranges::stable_sort(rows_, {}, rank);
    table_->reload(true);
    showWorn();
}

// Above the one who stands there.
void HonorView::showWorn() {
    const auto isWorn = [this](const TitleRow* row) {
        const Title* own = cache::Title().getTitle(row->id);
        // A title whose time is over can still carry the place in fightSeq, so that alone is not
        // enough.
        return own && own->fightSeq == pos_.value_or(1) && isUsable(own);
    };
    const auto worn = std::ranges::find_if(rows_, isWorn);
    const bool any = worn != rows_.end();
    for (const char* part : {"worn", "light"}) find(part)->setVisible(any);
    find("unworn")->setVisible(!any);
    if (any) find<Image>("worn")->setPicture(text("word:", (*worn)->name, "?look=gold&size=38"));
}

void HonorView::passTime() {
    for (std::size_t index = 0; index < rows_.size(); ++index)
        if (Node* row = table_->cell(index)) showState(*row, *rows_[index]);
    // The worn title may have run out in this very second.
    showWorn();
}

void HonorView::fill(Node& row, const TitleRow& title) {
    row.find<Image>("icon")->setPicture(conf::Title().getIcon(title.id));
    row.find<Label>("name")->setText(title.name);
    row.find<Label>("desc")->setText(title.desc);
    showAttributes(*row.find("bonuses"), attributeLines(title.att, bonusPlaces), true);
    // Makes the handler for a button. The title is fixed when the row is filled, but the place is
    // read at the tap, with 1 standing in while none is set.
    const auto send = [this, id = title.id](WearTitleAsk::Kind kind) {
        return [=, this] { proxy::Title().reqReplaceTitle({id, pos_.value_or(1), kind}); };
    };
    row.find("Button_wear")->onTap(send(WearTitleAsk::wear));
    row.find("Button_off")->onTap(send(WearTitleAsk::takeOff));
    showState(row, title);
    lightUp(row, title.id);
}

// Called again and again on the same row, so it sets each part both ways and leaves nothing over
// from an earlier state.
void HonorView::showState(Node& row, const TitleRow& title) {
    const Title* own = cache::Title().getTitle(title.id);
    // usable includes that own is not null; the later reads of own rely on being behind it.
    const bool usable = isUsable(own), worn = usable && own->fightSeq > 0;
    const std::int32_t place = pos_.value_or(1);

    Status status;
    if (worn && own->fightSeq != place) status = wearer(own->fightSeq);
    else if (usable && title.time > 0) status = {lasting(secondsLeft(title, *own))};

    row.find("Button_wear")->setVisible(usable && !worn);
    row.find("Button_off")->setVisible(worn);
    row.find("missing")->setVisible(!usable);
    row.find("light")->setVisible(usable);
    row.find<Image>("icon")->setFilter(usable ? Filter::none : Filter::grey);
    auto* label = row.find<Label>("status");
    label->setText(status.text);
    label->setColor(status.color);
    label->setVisible(!status.text.empty());
    placeChildren(*row.find("state"));
}

// Until the player takes it.
void HonorView::lightUp(Node& row, std::int32_t title) {
    // Removed first, as a row is filled more than once; otherwise lights would pile up or stay on
    // a row whose title is no longer new.
    if (Node* old = row.child("newLight")) old->remove();
    const Title* own = cache::Title().getTitle(title);
    if (title == newTitle_ && own && own->fightSeq == 0) showEffect(row, newRowLight)->setName("newLight");
}
