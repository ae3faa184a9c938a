/*
 * Tracks the stages, stars and waiting boxes of each chapter, and the furthest open stage of each
 * difficulty. The entering role brings the furthest stages, and chapter replies fill the stage
 * lists. Fights, sweeps and resets then change the shared stage entries in place. Chapter replies
 * and first victories both go through reach, which opens the stage that follows.
 */
#include "game/cache/campaign_cache.hpp"

#include "game/conf/campaign_conf.hpp"

FEATURE(cache, Copy, CopyCache)

namespace {

constexpr std::int32_t lastStage = 6010;  // of any difficulty

bool isLastOfChapter(std::int32_t stage) {
    const ChapterRow* chapter = conf::Copy().getChapterInfo(chapterOf(stage));
    // Without a row or levels the answer is false, and reach then tries the next number in the
    // same chapter.
    return chapter && !chapter->levels.empty() && chapter->levels.back() == stage;
}

}  // namespace

std::shared_ptr<StageEntry> ChapterInfo::find(std::int32_t stage) const {
    const auto found = std::ranges::find(fbInfo, stage, [](const auto& entry) { return entry->fId; });
    return found == fbInfo.end() ? nullptr : *found;
}

std::int32_t ChapterInfo::stars() const {
    std::int32_t sum = 0;
    // An entry counts for 0 to 3 stars: 3, 5 and -1 add up to 6.
    for (const auto& entry : fbInfo) sum += std::clamp(entry->start, 0, 3);
    return sum;
}

CopyCache::CopyCache() {
    hear<RoleEntering>([this](const RoleEntering& role) { setZjInfo(role.reply.fbInfos); });
}

void CopyCache::init() {
    chapters_.clear();
    furthest_.clear();
    stars_.clear();
    boxes_.clear();
    told_.clear();
    curHardLevel = difficulty::normal;
    hasFinish = cachecopy = cachewuqi = false;
}

// --- chapters ---

const ChapterInfo* CopyCache::getData(std::int32_t chapter) const {
    const auto found = chapters_.find(chapter);
    return found == chapters_.end() ? nullptr : &found->second;
}

void CopyCache::initData(std::int32_t chapter, const ChapterReply& reply) {
    chapters_[chapter] = {reply.fbInfo, reply.gotStars};
    for (const auto& [id, stars] : reply.zjStars) stars_[id] = stars;
    // The loop runs over the reply and not over the kept list, because reach may append to that
    // list.
    for (const auto& entry : reply.fbInfo)
        if (entry->start > 0) reach(entry->fId);
    announce(ChapterChanged{chapter});
}

// Only the stage lists go. The furthest stages, star sums and box counts stay, so getFbMax,
// Iswanmei and getRedPoint answer as before.
void CopyCache::forgetChapters() { chapters_.clear(); }

std::shared_ptr<StageEntry> CopyCache::getStage(std::int32_t stage) const {
    const ChapterInfo* chapter = getData(chapterOf(stage));
    return chapter ? chapter->find(stage) : nullptr;
}

bool CopyCache::isFirstFight(std::int32_t stage) const {
    // A chapter that is not kept says nothing against a first fight; in a kept one, the stage must
    // be listed and without stars.
    if (!getData(chapterOf(stage))) return true;
    const auto entry = getStage(stage);
    return entry && entry->start <= 0;
}

bool CopyCache::Iswanmei(std::int32_t chapter) const {
    const ChapterRow* row = conf::Copy().getChapterInfo(chapter);
    const auto stars = stars_.find(chapter);
    // A chapter without a row or a known star sum is not complete.
    return row && stars != stars_.end() && stars->second >= row->allStars();
}

// --- what the server grants ---

void CopyCache::updateData(const StageFightReply& fight) {
    const std::int32_t stars = fight.fightReport.start, chapter = chapterOf(fight.sId);
    const auto entry = getStage(fight.sId);
    // A lost fight or a stage that is not kept changes nothing, not even the boxes. Past this line
    // the chapter exists, so chapters_[chapter] below creates none.
    if (stars <= 0 || !entry) return;
    // Must be read before the stars are raised, or no victory would look like the first.
    const bool isFirst = entry->start == 0;
    // The best result stays: 1 star after 3 leaves 3.
    entry->start = std::max(entry->start, stars);
    entry->fbCount = fight.maxCount;
    if (isFirst) {
        reach(fight.sId);
        // A first victory elsewhere in a chapter sets this back to false.
        hasFinish = isLastOfChapter(fight.sId);
    }
    stars_[chapter] = chapters_[chapter].stars();
    setBoxes(fight.chapterRedMap);
}

// The stage behind one that was won is open.
void CopyCache::reach(std::int32_t stage) {
    if (!conf::Copy().getFbInfo(stage)) return;
    // After the last stage of a chapter comes the first of the next one; otherwise the number
    // grows by 1.
    const std::int32_t next = isLastOfChapter(stage) ? firstStageOf(chapterOf(stage) + 1) : stage + 1;
    const StageRow* row = conf::Copy().getFbInfo(next);
    std::int32_t& furthest = furthest_[difficultyOf(chapterOf(stage))];
    // The furthest stage only moves forward here, so winning an early stage again changes nothing.
    // A difficulty not seen before starts at 0, which is also what getFbMax gives for an unknown
    // one.
    if (!row || next <= furthest) return;
    furthest = next;
    // The next chapter may not be kept yet; it is then created with this stage alone, until
    // initData replaces it.
    ChapterInfo& its = chapters_[chapterOf(next)];
    if (!its.find(next))
        its.fbInfo.push_back(std::make_shared<StageEntry>(StageEntry{.fId = next, .fbCount = row->max_count}));
}

void CopyCache::updateCopyTimes(const SweepReply& sweep) {
    if (const auto entry = getStage(sweep.sId)) entry->fbCount = sweep.maxCount;
}

void CopyCache::resetBuy(const ResetStageReply& reset) {
    const auto entry = getStage(reset.fbId);
    const StageRow* row = conf::Copy().getFbInfo(reset.fbId);
    if (!entry || !row) return;
    // The attempts come from the table, while restCount is taken from the reply.
    entry->fbCount = row->max_count;
    entry->restCount = reset.restCount;
}

void CopyCache::set30Award(std::int32_t chapter, std::int32_t stars) {
    if (const auto found = chapters_.find(chapter); found != chapters_.end()) found->second.gotStars.push_back(stars);
    // One box fewer, but not below 0; a chapter without a count starts from 0 and stays there.
    boxes_[chapter] = std::max(0, getRedPoint(chapter) - 1);
    announce(ChapterChanged{chapter});
}

// --- the furthest stages ---

void CopyCache::setZjInfo(const std::map<std::int32_t, std::int32_t>& furthest) {
    furthest_.clear();
    // Only these three difficulties are taken over, each capped at its own last stage. For a digit
    // of 2 the cap is 2 * 100000 + 6010 = 206010, so 206011 becomes 206010.
    for (const std::int32_t digit : {difficulty::normal, difficulty::hard, difficulty::nightmare})
        if (const auto known = furthest.find(digit); known != furthest.end())
            furthest_[digit] = std::min(known->second, digit * 100'000 + lastStage);
}

std::int32_t CopyCache::getFbMax(std::int32_t difficulty) const {
    const auto stage = furthest_.find(difficulty);
    return stage == furthest_.end() ? 0 : stage->second;
}

// --- boxes that wait ---

void CopyCache::refreshHongdian(const std::map<std::int32_t, std::int32_t>& boxesByChapter) {
    setBoxes(boxesByChapter);
    announce(ChapterChanged{});
}

void CopyCache::setBoxes(const std::map<std::int32_t, std::int32_t>& byChapter) {
    // Chapters that are not named keep their counts, and an entry for chapter 0 is passed over.
    for (const auto& [chapter, count] : byChapter)
        if (chapter != 0) boxes_[chapter] = count;
}

std::int32_t CopyCache::getRedPoint(std::int32_t chapter) const {
    const auto found = boxes_.find(chapter);
    return found == boxes_.end() ? 0 : found->second;
}
