/*
 * Draws the map of the campaign and follows the cache as it changes. updateUi picks the difficulty
 * and the stage to begin with; from there showDifficulty, showChapter and showStages build the
 * screen, the last one only when the chapter's data is there. `centre_` decides which chapter is
 * shown, `furthest_` which ones are open, and `drawn_` whether the present chapter has had its
 * first full drawing. That first drawing also scrolls to the stage and tells the stories; later
 * news only refreshes cells and stars.
 */
#include "game/views/campaign/campaign_view.hpp"

#include "game/cache/fight_cache.hpp"
#include "game/cache/material_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/entrances.hpp"
#include "game/common/gates.hpp"
#include "game/common/stages.hpp"
#include "game/common/tips.hpp"
#include "game/conf/campaign_conf.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/pool_mgr.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/proxy/campaign_proxy.hpp"
#include "game/screens/campaign.hpp"
#include "game/screens/rebels.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/campaign/land.hpp"
#include "game/views/campaign/stage_cell.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/chests.hpp"
#include "message/item_kinds.hpp"

VIEW(COPY, CopyView)

namespace {

constexpr int boxes = 3;

bool isHard() { return cache::Copy().curHardLevel == difficulty::hard; }

// Stages have cells that outlive the screen: a chapter shows as many as it has.
Node* cellOf(Node& stages, const Node& model, int place) {
    const auto& cells = mgr::Pool().getFbCells();
    // The model is cloned once for each place and the clone stays with the pool. The fifth stage
    // of one chapter and of the next therefore share a node, which has to be named and filled anew
    // each time.
    if (!cells.contains(place)) mgr::Pool().addFbCell(place, model.clone());
    const std::shared_ptr<Node>& cell = cells.at(place);
    // showChapter and onCloseHandler take the cells out of their parent, so they are put back
    // here; a cell still in place is not added twice.
    if (cell->parent() != &stages) stages.addChild(cell);
    return cell.get();
}

// A claimed box is opened whatever the stars say. Otherwise the exact number is enough: with 20
// stars a box for 20 is waiting and one for 21 closed.
ChapterBox::State stateOf(std::int32_t stars, const ChapterInfo& info) {
    if (std::ranges::count(info.gotStars, stars)) return ChapterBox::opened;
    return info.stars() >= stars ? ChapterBox::waiting : ChapterBox::closed;
}

}  // namespace

void CopyView::init() {
    showtype = view_show_type::UI;
    ShowAll = true;
    addSelfView();
    wireChapters();
    wireSides();
    takes(&CopyView::comeBack);
    takes(&CopyView::nextStep);
    takes(&CopyView::pointAt);
    hear(&CopyView::refreshChapter);
    // Before the first drawing `centre_` is 0 and there is no chapter to ask for.
    askAgain([this] {
        if (centre_) proxy::copy().askChapter(chapter());
    });
    redrawSoon();  // whoever opens it may have something to say first
}

// Also when the player comes back to an open map.
void CopyView::updateUi() {
    // The cache is asked only if the player comes from a battle; otherwise an earlier fight would
    // pull the map back to its stage.
    const FightData* battle = end_ ? cache::Fight().getData() : nullptr;
    const std::int32_t fought = battle ? battle->sId : 0;
    // The difficulty follows the fought stage, since the chapter list and the furthest stage are
    // worked out from it next.
    if (fought) cache::Copy().curHardLevel = difficultyOf(chapterOf(fought));
    showDifficulty(fought);
    showRole();
    showSides();
}

// The pool keeps the cells for the next time; here they only leave this view.
void CopyView::onCloseHandler() { find("stages")->removeChildren(); }

void CopyView::nextStep(const NextStep& step) {
    enum { toNormal = 1, toHard, toRebels };
    if (step.page == toNormal) switchTo(difficulty::normal);
    if (step.page == toHard) switchTo(difficulty::hard);
    if (step.page == toRebels) goTo(view::XF_MAIN);
}

// --- difficulty and chapters ---

void CopyView::wireChapters() {
    chapters_ = find<TableView>("chapters");
    // The table counts its cells from 0 and the chapters count from 1, hence the + 1 in both
    // handlers.
    chapters_->setSource(
        {.count = [] { return static_cast<std::size_t>(lastChapter); },
         .fill = [this](Node& cell, std::size_t at) { fillChapter(cell, static_cast<std::int32_t>(at) + 1); },
         .tapped = [this](Node&, std::size_t at) { choose(static_cast<std::int32_t>(at) + 1); }});
    find("Button_normal")->onTap([this] { switchTo(difficulty::normal); });
    find("Button_hard")->onTap([this] { switchTo(difficulty::hard); });
    for (int number = 1; number <= boxes; ++number)
        find(text("box_", number))->onTap([this, number] { openBox(number); });
}

void CopyView::switchTo(std::int32_t difficulty) {
    if (difficulty == difficulty::hard && isClosed("hardlevel")) return;
    if (cache::Copy().curHardLevel == difficulty) return;
    mgr::ViewMgr().showView(view::COPY_ANIMATION);
    // Must be set before the redraw, because showDifficulty works out the chapter ids and the
    // furthest stage from it.
    cache::Copy().curHardLevel = difficulty;
    redrawSoon();
}

void CopyView::showDifficulty(std::int32_t centre) {
    for (const auto& [name, on] : {std::pair("Button_normal", !isHard()), std::pair("Button_hard", isHard())}) {
        find<Button>(name)->setHighlighted(on);
        find(name)->setTouchable(!on);
    }
    furthest_ = cache::Copy().getFbMax(cache::Copy().curHardLevel);
    // With nothing reached yet, the first stage of the first chapter stands in, so that there is a
    // chapter to show.
    if (furthest_ == 0) furthest_ = firstStageOf(cache::Copy().curHardLevel * 1000 + 1);
    // A centre of 0 stands for the furthest stage.
    centre_ = centre ? centre : furthest_;
    chapters_->reload();
    constexpr std::int32_t before = 3;  // it is the third in sight
    // Cells count from 0: chapter 7 scrolls to cell 4, which is chapter 5, and so stands third.
    // Chapters 1 to 3 leave the list at its start.
    chapters_->scrollToCell(static_cast<std::size_t>(std::max(0, numberOf(chapter()) - before)));
    showChapter();
}

void CopyView::fillChapter(Node& cell, std::int32_t number) {
    // A chapter's id is the difficulty times 1000 plus its number: difficulty 2 and number 7 make
    // 2007.
    const std::int32_t id = cache::Copy().curHardLevel * 1000 + number;
    const ChapterRow* row = conf::Copy().getChapterInfo(id);
    const bool isOpen = number <= numberOf(chapterOf(furthest_));
    cell.find<Label>("number")->setText(toText(number));
    cell.find<Label>("name")->setText(row ? row->name : "");
    constexpr float room = 80;
    auto* sight = cell.find<Image>("sight");
    if (row) sight->setPicture(row->icon);
    // Pictures are only ever made smaller: one 160 high is halved, one 60 high keeps its size. The
    // inner max avoids a division by 0 while there is no height.
    sight->setScale(std::min(1.0F, room / std::max(1.0F, sight->size().height)));
    sight->setFilter(isOpen ? Filter::none : Filter::grey);
    sight->setOpacity(isOpen ? 255 : 90);
    cell.find("lock")->setVisible(!isOpen);
    cell.find("perfect")->setVisible(cache::Copy().Iswanmei(id));
    cell.find("chosen")->setVisible(id == chapter());
    // The arrow calls the player back to the furthest chapter while he looks at another.
    beckon(*cell.find("arrow"), id == chapterOf(furthest_) && id != chapter());
    setBadge(*cell.find("badge"), cache::Copy().getRedPoint(id), {.inset = {15, 15}});
}

void CopyView::choose(std::int32_t number) {
    const std::int32_t furthest = numberOf(chapterOf(furthest_));
    // Chapters that are still locked and the one already shown are ignored.
    if (number > furthest || number == numberOf(chapter())) return;
    // The furthest chapter opens at the furthest stage, an earlier one at its first.
    centre_ = number == furthest ? furthest_ : firstStageOf(cache::Copy().curHardLevel * 1000 + number);
    chapters_->refreshVisible();
    showChapter();
    mgr::Guide().continueGuide__("copyview");
}

// The land is there at once, its stages when the server has told of them.
void CopyView::showChapter() {
    const ChapterRow* row = conf::Copy().getChapterInfo(chapter());
    if (!row) return;
    cache::Fight().curFightIndex = 0;
    // Until showStages has run for this chapter, refreshChapter takes the next news of it for the
    // first drawing.
    drawn_ = false;
    showLand(*find("land"), row->mapid2, isHard());
    find<Label>("Text_chapter")->setText(uiText("COPY_CHAPTER", {numberOf(row->id), row->name}));
    find<Label>("Text_line")->setText(row->line);
    Node* heading = find("heading");  // then it leaves the view to the road
    heading->stopActions();
    heading->setOpacity(255);
    heading->run(action::sequence(action::delay(4), action::fadeOut(1)));
    // The cells are shared between chapters, so all must go first: a chapter of 8 stages would
    // otherwise keep the ninth and tenth of the one before.
    find("stages")->removeChildren();
    // If the cache does not have the chapter yet, the stages come later, through refreshChapter.
    if (cache::Copy().getData(chapter())) showStages(true);
    else proxy::copy().askChapter(chapter());
}

void CopyView::refreshChapter(const ChapterChanged& change) {
    // Never lowered: the cache may still say 0 while `furthest_` holds the first stage that stands
    // in for it.
    furthest_ = std::max(furthest_, cache::Copy().getFbMax(cache::Copy().curHardLevel));
    chapters_->refreshVisible();
    // News of another chapter changes only the list above. A chapter already drawn is refreshed
    // without scrolling or story.
    if (change.chapter == chapter() && centre_) showStages(!drawn_);
}

// --- its stages ---

void CopyView::showStages(bool fresh) {
    const ChapterRow* row = conf::Copy().getChapterInfo(chapter());
    const ChapterInfo* info = cache::Copy().getData(chapter());
    if (!row || !info) return;
    Node* stages = find("stages");
    for (int place = 1; const std::int32_t id : row->levels) {
        Node* cell = cellOf(*stages, *find("stage"), place);
        cell->setName(text("stage_", place));
        const auto entry = info->find(id);
        if (const StageRow* stage = conf::Copy().getFbInfo(id))
            showStage(*cell, *stage, entry, [entry] {
                cache::Material().setGoView({});  // he has changed his mind
                enterStage(entry);
            });
        cell->setDepth(static_cast<int>(stages->size().height - cell->position().y));  // the near ones in front
        if (fresh) popIn(*cell, place);
        ++place;
    }
    showStars(*info);
    // A mere refresh ends here, or the map would scroll away from where the player has moved it
    // and the story would start again.
    if (!fresh) return;
    drawn_ = true;
    scrollToCentre();
    tellStory();
}

// As far below the upper edge as the map allows.
void CopyView::scrollToCentre() {
    constexpr float below = 500;
    const StageRow* stage = conf::Copy().getFbInfo(centre_);
    auto* map = find<ScrollArea>("map");
    const float inner = map->innerSize().height, room = inner - map->size().height;
    if (!stage || room <= 0) return;
    // Positions count from below, the scrolling from above. With 3000 inside, 1000 in sight and a
    // stage at 1500, (3000 - 1500 - 500) / 2000 gives 50 percent; a stage at 2800 would be
    // negative and stays at 0.
    const float y = static_cast<float>(stage->position.at(1));
    map->scrollTo(100 * std::clamp((inner - y - below) / room, 0.0F, 1.0F));
}

// One after the other: the end of a battle's story, which only its winner hears, or the beginning of the chapter's;
// then the artifact, or the guide.
void CopyView::tellStory() {
    // Taken out of `end_`, so that the battle is spoken of once and a later redraw begins at the
    // furthest stage again.
    const std::optional<FightEnd> end = std::exchange(end_, {});
    const FightCache& fight = cache::Fight();
    const bool won = end && end->won;
    // The stories take time and the map may be gone when they end, so the Ref is tested. The guide
    // does not depend on the view.
    const auto goOn = [view = Ref(this), isBack = end.has_value()] {
        if (view) view->introduceArtifact(isBack);
        if (!cache::Copy().cachecopy) mgr::Guide().startGuide();  // otherwise the artifact's guardian speaks
    };
    // After a victory the plot of the fought stage is next, without a battle that of the chapter;
    // after a defeat it goes straight on.
    const auto meet = [won, isBack = end.has_value(), stage = fight.curCopyFightId, chapter = chapter(), goOn] {
        cache::Copy().hasFinish = false;
        if (won) mgr::Guide().checkPlot(plot_condition::fight_end, stage, goOn);
        else if (!isBack) mgr::Guide().checkPlot(plot_condition::chapter, chapter, goOn);
        else goOn();
    };
    // Only a won fight with `isFightPlot` set has a closing story, and meet then waits for its
    // end; otherwise meet runs at once.
    const StageRow* stage = won && fight.isFightPlot ? conf::Copy().getFbInfo(fight.curCopyFightId) : nullptr;
    if (stage && stage->plot_end) mgr::Guide().startFightPlot({.id = stage->plot_end, .endPlotCall = meet});
    else meet();
}

void CopyView::pointAt(const GuidePlace& place) {
    constexpr float chest = 95;  // of whoever stands there
    const auto& cells = mgr::Pool().getFbCells();
    const auto cell = cells.find(place.index);
    // The pool also holds cells that are not on the stage now, and those have no parent to reckon
    // a position from.
    if (cell == cells.end() || !cell->second->onStage() || !place.callFunc) return;
    place.callFunc(cell->second->parent()->toWorld(cell->second->position() + Point{0, chest}));
}

// --- its stars ---

void CopyView::showStars(const ChapterInfo& info) {
    const ChapterRow* row = conf::Copy().getChapterInfo(chapter());
    const std::int32_t stars = info.stars(), all = row->allStars();
    find<Label>("Text_stars")->setText(text(stars, "/", all));
    find<ProgressBar>("Bar_stars")->setPercent(all ? 100 * static_cast<float>(stars) / static_cast<float>(all) : 0);
    for (int number = 1; number <= boxes; ++number) {
        // There must be an entry for each of the three boxes; an entry of 0 hides its box.
        const std::int32_t needed = row->cstars.at(static_cast<std::size_t>(number - 1));
        Node* box = find(text("box_", number));
        box->setVisible(needed > 0);
        if (needed == 0) continue;
        // A box stands where the bar reaches it: 15 of 60 stars on a width of 400 is at 100.
        const float along = static_cast<float>(needed) / static_cast<float>(all);
        box->setPosition({box->parent()->size().width * along, box->parent()->size().height / 2});
        showBox(number, needed, info);
    }
    showGuest(row->award.back(), stateOf(all, info) != ChapterBox::opened);
    constexpr std::int32_t guideOfSecond = 3300, guideOfThird = 3400;
    const std::int32_t number = numberOf(chapter());
    // Only the normal chapters 2 and 3 have a guide here, and only while the box for all stars is
    // waiting.
    if (isHard() || (number != 2 && number != 3) || stateOf(all, info) != ChapterBox::waiting) return;
    mgr::Guide().setGuideId(number == 2 ? guideOfSecond : guideOfThird);
    mgr::Guide().triggerGuide(getClassName(), this);
}

void CopyView::showBox(int number, std::int32_t stars, const ChapterInfo& info) {
    const ChapterBox::State state = stateOf(stars, info);
    Node* box = find(text("box_", number));
    box->find<Image>("chest")->setPicture(
        text("road/", state == ChapterBox::opened ? "opened" : "chest", number, ".png"));
    box->find<Label>("stars")->setText(toText(stars));
    shineBehind(*box->find("glow"), state == ChapterBox::waiting);
}

// Somebody who can be won with the last box looks over the edge.
void CopyView::showGuest(const ItemEntries& box, bool waits) {
    constexpr int width = 84;
    Node* place = find("guest");
    // This runs at each refresh, so the guest of the last one is removed before another is placed.
    place->removeChildren();
    const auto card = std::ranges::find(box, pack_type::SPRITE,
                                        [](const ItemEntry& entry) { return conf::Item().getType(entry.mId); });
    if (!waits || card == box.end()) return;
    auto* guest = place->add<StandingFigure>(card->mId, PropertyMap(), width);
    guest->run(action::forever(action::sequence(action::moveBy(0.5F, {0, 7}, action::sineOut),
                                                action::moveBy(0.5F, {0, -7}, action::sineIn), action::delay(0.8F))));
}

void CopyView::openBox(int number) {
    const ChapterRow* row = conf::Copy().getChapterInfo(chapter());
    const ChapterInfo* info = cache::Copy().getData(chapter());
    if (!row || !info) return;
    const std::int32_t stars = row->cstars.at(static_cast<std::size_t>(number - 1));
    // The state is worked out at the tap, so the award screen gets the one that holds now.
    mgr::ViewMgr().showView(view::CHAPTER_AWARD, ChapterBox{chapter(), number, stateOf(stars, *info)});
    mgr::Guide().continueGuide__("copyview2");
}
