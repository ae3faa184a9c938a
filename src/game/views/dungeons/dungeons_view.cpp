/*
 * Runs the screen of the daily dungeons and settles how their battles start, end and lead back to
 * it. setData sorts the dungeons, gives each an entry and a page with its boss, and selects one.
 * After that a tap on an entry only turns the page, and the page selects its dungeon once it has
 * settled. The place in dungeons_ links entry, page and selected_, so they have to be rebuilt
 * together. select also keeps the page number that a battle later uses to come back.
 */
#include "game/views/dungeons/dungeons_view.hpp"

#include "game/base/player_events.hpp"
#include "game/cache/dungeons_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/entrances.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/trials.hpp"
#include "game/conf/dungeons_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/dungeons_proxy.hpp"
#include "game/screens/dungeons.hpp"
#include "game/things/standing_figure.hpp"
#include "message/dungeons.hpp"
#include "message/player.hpp"
#include "message/steps.hpp"
#include "platform/chance.hpp"

VIEW(FUBEN_DAY, DayFubenView)
ENTRANCE(FUBEN_DAY, {.below = main_page::trials, .ask = [](int) { request(DailyDungeonsAsk{.opens = true}); }})
TRIAL(dailyDungeons, {view::FUBEN_DAY, [] { return cache::Player().getProperty(property_index::REAND_DAYFUBEN); }})

namespace {

// "周二、六、日"
std::string daysOf(const DungeonRow& dungeon) {
    const Value& names = uiTexts("DEC_NEW_28");
    std::string days;
    // Days count from 1 but the names from 0, so day 2 reads names[1]. The first day finds the
    // text still empty and gets the prefix; the later ones get the separator.
    for (const std::int32_t day : dungeon.open_time) days += (days.empty() ? "周" : "、") + names[day - 1].text();
    return days;
}

std::int32_t attemptsLeft(const DungeonRow& dungeon, const OpenDungeon& open) {
    // Bought attempts add to the common limit: a limit of 2 with 3 bought sets 5 against those
    // played. Widening the limit first keeps the sum from overflowing 32 bits.
    return leftOf(std::int64_t{dungeon.comm_limit} + open.vipBuyCount, open.playCount);
}

// Where ext_award is 1 the result doesn't depend on won: it shows the damage and two lists of
// things, the second with a caption. Elsewhere a defeat gives an empty result, and diamonds are
// listed only when there are some.
BattleResult plundered(const FightData& battle, bool won) {
    const auto& reply = replyOf<DungeonFightReply>(battle);
    const DungeonRow* dungeon = conf::DayFuben().getDungeon(dungeonOf(reply.sId));
    if (dungeon && dungeon->ext_award == 1)
        return {.grade = 0,
                .gains = {{.caption = uiText("RESULT_HURT"), .amount = reply.hurt}},
                .things = {{reply.items}, {reply.extItems, uiText("DUNGEON_PREVIEW")}}};
    BattleResult result;
    if (!won) return result;
    if (reply.moneyZs > 0) result.gains = {moneyGain(money::diamonds, reply.moneyZs)};
    constexpr std::size_t shown = 4;
    result.things = {{firstOf(reply.items, shown)}};
    return result;
}
void backToDungeons(const FightData&, bool) {
    // The number is copied before the screen opens, because select overwrites the kept one as soon
    // as setData picks a first page. The copy then goes to warCallBack as a DungeonPage.
    const DungeonPage last{cache::DayFuben().getCurPage()};  // the screen begins with another
    backTo(view::FUBEN_DAY, [last](BaseView& opened) { opened.setData(last); });
}
// Where damage counts, nobody loses.
void enterDungeon(BattleMode& mode, const FightData& battle) {
    const DungeonRow* dungeon = conf::DayFuben().getDungeon(dungeonOf(battle.sId));
    if (!dungeon) return;
    mode.land = dungeon->mapid;
    mode.greatFigures = dungeon->ext_award == 1;
    // Sets the win whatever the report says. Other dungeons keep the outcome that mode already
    // had.
    if (mode.greatFigures) mode.won = true;
}
BATTLE(dayFuben, {.opening = BattleMode::banner, .result = plundered, .leave = backToDungeons, .adapt = enterDungeon})

}  // namespace

void DayFubenView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    // Made before setData runs, since its select already lets the boss speak.
    bubble_ = find("words")->add<SpeechBubble>(220);
    find("rules")->onTap([] { showRules(15); });
    find("fight")->onTap([this] { fight(); });
    find("preview")->onTap(
        [this] { mgr::ViewMgr().showView(view::PREVIEW, DungeonChosen{dungeons_[*selected_]->id}); });
    find<PageView>("pages")->onSettled([this](std::size_t page) { select(page); });
    takes(&DayFubenView::warCallBack);
    hear<DungeonsChanged>([this](const DungeonsChanged& change) {
        // Without anew the order of the dungeons holds, so refreshing the fight panel is enough
        // and the player stays on the page. With anew the list is rebuilt, or the screen closes
        // when no dungeon is open.
        if (!change.anew) return showFight();
        if (cache::DayFuben().getData()->openFuben.empty()) return onCloseSelfView();
        setData();
    });
    askAgain([] { request(DailyDungeonsAsk{}); });
    setData();
}

void DayFubenView::onCloseSelfView() { backToTrials(*this); }

void DayFubenView::setData() {
    turning_.stop();  // to a page that is another one now
    dungeons_.clear();
    for (const DungeonRow& dungeon : conf::DayFuben().getListAll()) dungeons_.push_back(&dungeon);
    // False sorts before true, so open dungeons lead, by id. Closed ones follow by falling sort,
    // then id: sorts 3 and 5 become -3 and -5, which puts the 5 first.
    std::ranges::sort(dungeons_, {}, [](const DungeonRow* dungeon) {
        const bool isOpen = cache::DayFuben().find(dungeon->id) != nullptr;
        return std::tuple(!isOpen, isOpen ? 0 : -dungeon->sort, dungeon->id);
    });
    // The same place may now hold another dungeon. Without the reset, select would take it for the
    // one already shown and return early.
    selected_.reset();
    auto* pages = find<PageView>("pages");
    pages->clearPages();
    for (std::size_t place = 0; place < dungeons_.size(); ++place) {
        Node* entry = find(text("dungeon_", place + 1));
        showEntry(*entry, *dungeons_[place]);
        // A DungeonPage counts from 1, and warCallBack takes the 1 off again.
        entry->onTap([this, place] { warCallBack({static_cast<int>(place) + 1}); });

        const auto page = std::make_shared<Node>();
        page->setSize(pages->size());
        const auto boss = StandingFigure::ofModel(dungeons_[place]->boss_id, 330);
        boss->setPosition({page->size().width / 2, 40});
        page->addChild(boss);
        pages->addPage(page);
    }
    const int first = firstPage();
    pages->showPage(static_cast<std::size_t>(first - 1), 0);
    // Selects at once instead of waiting for the page to settle. If the settling is reported as
    // well, select finds the same page and does nothing.
    select(static_cast<std::size_t>(first - 1));
}

// The last one that still has something for nothing, else the first.
int DayFubenView::firstPage() const {
    constexpr std::int32_t free = 2;
    // Later matches overwrite earlier ones: open dungeons with 0, 1 and 2 plays give page 2. The
    // result counts from 1, and 1 also stands when nothing matches.
    int page = 1;
    for (std::size_t place = 0; place < dungeons_.size(); ++place)
        if (const OpenDungeon* open = cache::DayFuben().find(dungeons_[place]->id); open && open->playCount < free)
            page = static_cast<int>(place) + 1;
    return page;
}

void DayFubenView::warCallBack(const DungeonPage& wanted) {
    // A page of 0 or less becomes the first; one beyond the last is dropped.
    const auto page = static_cast<std::size_t>(std::max(0, wanted.page - 1));
    if (page >= dungeons_.size()) return;
    // Held in turning_ so that setData can stop a turn that is still waiting.
    turning_ = after(0.2, [this, page] { find<PageView>("pages")->showPage(page); });
}

// The days are written only for a closed dungeon, whose icon is grey; an open one has the text
// cleared, as entries are reused when the order changes.
void DayFubenView::showEntry(Node& entry, const DungeonRow& dungeon) {
    const bool isOpen = cache::DayFuben().find(dungeon.id) != nullptr;
    auto* icon = entry.find<Image>("icon");
    icon->setPicture(text("item:", dungeon.icon, "?quality=5&size=76"));
    icon->setFilter(isOpen ? Filter::none : Filter::grey);
    entry.find<Label>("name")->setText(dungeon.name);
    entry.find<Label>("days")->setText(isOpen ? "" : daysOf(dungeon));
}

void DayFubenView::select(std::size_t page) {
    // Choosing the same page again changes nothing, so the boss isn't interrupted.
    if (page >= dungeons_.size() || selected_ == page) return;
    selected_ = page;
    cache::DayFuben().keepPage(static_cast<int>(page) + 1);
    for (std::size_t place = 0; place < dungeons_.size(); ++place) {
        Node* entry = find(text("dungeon_", place + 1));
        entry->find("chosen")->setVisible(place == page);
        entry->setTouchable(place != page);
    }
    find<Image>("place")->setPicture(text("background:", dungeons_[page]->mapid, "?size=640x1140"));
    showFight();
    speak();
}

void DayFubenView::showFight() {
    // Nothing is selected while the list is empty, and a change can still call this.
    if (!selected_) return;
    const DungeonRow& dungeon = *dungeons_[*selected_];
    const OpenDungeon* open = cache::DayFuben().find(dungeon.id);
    find<Label>("boss")->setText(dungeon.name);
    find("preview")->setVisible(dungeon.ext_award == 1);
    find("attempts")->setVisible(open != nullptr);
    find("fight")->setVisible(open != nullptr);
    auto* closed = find<Label>("closed");
    closed->setVisible(!open);
    // A closed dungeon names its days instead; the attempts and the button are hidden by now, so
    // their texts can stay as they are.
    if (!open) return closed->setText(uiText("DEC_NEW_36", {daysOf(dungeon)}));
    const std::int32_t left = attemptsLeft(dungeon, *open);
    find<Label>("caption")->setText(uiText("DEC_NEW_25") + ":");
    find<Label>("count")->setText(toText(left));
    find<Button>("fight")->setEnabled(left > 0);
}

void DayFubenView::fight() {
    const DungeonRow& dungeon = *dungeons_[*selected_];
    // Where damage counts there is no choice of doors: the first difficulty is fought straight
    // away, so the row must have at least one.
    if (dungeon.ext_award == 1) proxy::DayFuben().fight(dungeon.difficulty.front());
    else mgr::ViewMgr().showView(view::FUBEN_DAY_REWARD, DungeonChosen{dungeon.id});
}

void DayFubenView::speak() {
    const std::vector<std::string>& lines = dungeons_[*selected_]->speak;
    // An empty list has no line to draw by chance.
    if (!lines.empty() && bubble_) {
        bubble_->setPosition({403, 630});  // beside the head
        bubble_->say(lines[chance(lines.size())]);
    }
    constexpr double pause = 3.8;
    // Each call plans the next one 3.8 seconds ahead, even for a boss without lines. The dungeon
    // is looked up anew every time, so the words follow the selection.
    speaking_ = after(pause, [this] { speak(); });
}
