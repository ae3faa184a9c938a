// Tells a story: two speakers take turns, and at the end they may ask the player something.
#include "game/cache/player_cache.hpp"
#include "game/conf/guide_conf.hpp"
#include "game/manager/guide_mgr.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/proxy/guide_proxy.hpp"
#include "game/screens/guide.hpp"
#include "game/things/fighter_card.hpp"
#include "game/utils/user_default.hpp"

namespace {

// A story runs from enterDialog through tell and goOn, one line at a time, to ask and offer;
// choose then leads into another plot or back to goOn, which closes when nothing is left. Between
// two lines the next move waits in step_, where either a tap on the mask or the clock fetches it.
// Every way out goes through onCloseSelfView.
class DialogView : public BaseView {
public:
    void init() override;
    void enterDialog(const PlotEntry& entry);
    void onCloseSelfView() override;

private:
    // --- its course ---
    void tell(const PlotContextRow* plot);
    void goOn();
    void ask(const PlotDialogRow& question);
    void offer(const PlotDialogRow& question);
    void choose(std::int32_t answer);
    void follow(double seconds, std::function<void()> step);

    // --- its sights ---
    void speak(const PlotDialogRow& line);
    void showSpeaker(char side, const std::optional<PlotSpeaker>& speaker, bool speaks);
    void growBubble(const PlotDialogRow& line, const Node& speaker, float offset);

    // --- its end ---
    void addDefaultAnswers();
    void remember();

    PlotEntry entry_;
    std::vector<std::int32_t> lines_;
    // Index of the line to be spoken next, already past the one on the screen.
    std::size_t next_{};
    // Asked once the lines are through; 0 when there is no question or it has been asked.
    std::int32_t question_{};
    // Answers in the order given, sent together at the end.
    std::vector<std::int32_t> chosen_;
    std::function<void()> step_;  // what a tap does, and what happens by itself before long
    Timer waiting_;
    bool over_{};
};

using namespace action;

// Buttons appear 0.46 seconds after the question begins, and a reply stays for 1.46 seconds.
constexpr double idle = 5, settled = 0.46, answered = settled + 1;
constexpr int aboveTheGuide = 10;
// Bounds the search in addDefaultAnswers, which would not end if answers in the tables led round
// in a circle.
constexpr std::size_t longestStory = 100;  // of questions

const GuideConf& tables() { return conf::guide(); }

// Null when the plot has no question for the player's sex, or when the table lacks the line.
const PlotDialogRow* questionOf(const PlotContextRow& plot) {
    const std::int32_t* line = PlotContextRow::ofSex(plot.question, cache::Player().getRoleSex());
    return line ? tables().getPlotDialog(*line) : nullptr;
}

}  // namespace

VIEW(DIALOG_VIEW, DialogView)

void DialogView::init() {
    showtype = view_show_type::GUIDE;
    setDepth(aboveTheGuide);
    addSelfView();
    find("mask")->onTap([this] {
        // step_ is emptied before the step runs, because the step may set the next one through
        // follow; emptying it afterwards would wipe that out.
        if (const auto step = std::exchange(step_, {})) step();
    });
    find("skip")->onTap([this] { onCloseSelfView(); });
    takes(&DialogView::enterDialog);
}

void DialogView::enterDialog(const PlotEntry& entry) {
    constexpr float slide = 0.2F;
    entry_ = entry;
    find("above")->slideIn({0, 150}, slide);
    find("below")->slideIn({0, -350}, slide);
    Node* veil = find("veil");
    // The target is the opacity the veil has by design, so it must be read before the next line
    // sets it to 0.
    veil->run(fadeTo(slide, veil->opacity()));
    veil->setOpacity(0);
    follow(slide, [this] { tell(tables().getPlotContextById(entry_.plot)); });
}

// --- its course ---

// Of several steps the last one counts: the player may have been faster than the clock.
void DialogView::follow(double seconds, std::function<void()> step) {
    // Tap and clock share this one place and both empty it on taking, so a step runs once,
    // whichever comes first.
    step_ = std::move(step);
    waiting_ = after(seconds, [this] {
        if (const auto due = std::exchange(step_, {})) due();
    });
}

// An unknown plot ends the story, be it the first one or one that an answer leads to.
void DialogView::tell(const PlotContextRow* plot) {
    if (!plot) return onCloseSelfView();
    const PlotDialogRow* question = questionOf(*plot);
    question_ = question ? question->id : 0;
    const auto* lines = PlotContextRow::ofSex(plot->dialog, cache::Player().getRoleSex());
    lines_ = lines ? *lines : std::vector<std::int32_t>();
    next_ = 0;
    goOn();
}

void DialogView::goOn() {
    // Ids missing from the table are skipped without a pause. The first line found is spoken and
    // ends the call; the loop takes up again from next_ after five seconds or a tap.
    while (next_ < lines_.size())
        if (const PlotDialogRow* line = tables().getPlotDialog(lines_[next_++])) {
            speak(*line);
            return follow(idle, [this] { goOn(); });
        }
    // The question is cleared before it is asked, so that the next goOn closes the story instead
    // of asking again.
    if (question_) ask(*tables().getPlotDialog(std::exchange(question_, 0)));
    else onCloseSelfView();
}

void DialogView::ask(const PlotDialogRow& question) {
    speak(question);
    // A question without answers is just a last line: after a second goOn finds nothing more and
    // closes.
    if (question.answer.empty()) follow(1, [this] { goOn(); });
    else follow(settled, [this, &question] { offer(question); });
}

// Now only an answer leads on. Who says nothing has said the first.
void DialogView::offer(const PlotDialogRow& question) {
    find("hint")->setVisible(false);
    find("question")->setVisible(true);
    find<Label>("asked")->setText(question.context);
    Node* answers = find("answers");
    for (const auto& old : answers->children())
        if (old->visible()) old->remove();
    for (const std::int32_t id : question.answer) {
        const PlotRewardRow* answer = tables().getplotreward(id);
        auto* button = dynamic_cast<Button*>(addCopy(*find("answer"), *answers));
        if (!button) continue;
        button->setTitle(answer ? answer->context : "");
        button->onTap([this, id] { choose(id); });
    }
    // The clock is set directly and not through follow, so step_ stays empty and a tap on the mask
    // does nothing while the buttons are up. With the 0.46 seconds before, the question has 5
    // seconds in all, 4.54 of them here.
    waiting_ = after(idle - settled, [this, first = question.answer.front()] { choose(first); });
}

void DialogView::choose(std::int32_t id) {
    find("question")->setVisible(false);
    find("hint")->setVisible(true);
    const PlotRewardRow* answer = tables().getplotreward(id);
    // An id that the table does not know is not recorded, and the story goes on as if nothing had
    // been asked.
    if (!answer) return goOn();
    chosen_.push_back(id);
    // A next plot replaces lines, index and question through tell. Without one goOn closes, as all
    // lines are read and the question is cleared.
    const auto then = [this, next = answer->yd_id] { next ? tell(tables().getPlotContextById(next)) : goOn(); };
    const PlotDialogRow* reply = tables().getPlotDialog(answer->speak_id);
    if (!reply) return then();
    speak(*reply);
    follow(answered, then);
}

// --- its sights ---

void DialogView::speak(const PlotDialogRow& line) {
    constexpr float aside = 45, shaking = 0.02F;
    const bool left = line.target == "a";
    showSpeaker('a', line.role_a, left);
    showSpeaker('b', line.role_b, !left);
    Node* speaker = find(left ? "role_a" : "role_b");
    // The three moves add up to 0, so the speaker ends where he stood.
    speaker->run(sequence(moveBy(shaking, {10, 0}), moveBy(shaking, {-20, 0}), moveBy(shaking, {10, 0})));
    growBubble(line, *speaker, left ? aside : -aside);
}

// Who speaks stands in front and in the light.
void DialogView::showSpeaker(char side, const std::optional<PlotSpeaker>& speaker, bool speaks) {
    constexpr Color light, shadow{128, 116, 148};
    Node *place = find(std::string("role_") + side), *plate = find(std::string("plate_") + side);
    place->setVisible(speaker.has_value());
    plate->setVisible(speaker.has_value());
    if (!speaker) return;
    auto* figure = place->find<Image>("figure");
    figure->setPicture(portraitOf(speaker->picture));
    figure->setTint(speaks ? light : shadow);
    place->setScale(static_cast<float>(speaker->scale > 0 ? speaker->scale : 1));
    place->setDepth(speaks ? 1 : 0);
    plate->find<Label>("name")->setText(speaker->name);
}

void DialogView::growBubble(const PlotDialogRow& line, const Node& speaker, float offset) {
    constexpr float widest = 380, edge = 24, tip = 20, tipAt = 38, gap = 6;
    const Node* figure = speaker.child("figure");
    auto* bubble = find<Image>("bubble");
    auto* words = find<Label>("words");
    words->setWrapWidth(widest);
    words->setText(line.context);
    // Room for the text, an edge on both sides and the tip below: words of 200 by 40 give a bubble
    // of 248 by 108.
    const Size size{words->size().width + 2 * edge, words->size().height + 2 * edge + tip};
    const float top = find("above")->position().y;
    // The bubble stands above the speaker's head, but is pushed down if its top would come closer
    // than 8 to the upper bar.
    const Point at{
        speaker.position().x + offset,
        std::min(speaker.position().y + figure->size().height * speaker.scaleY() + gap, top - size.height - 8)};
    bubble->setPicture(text("theme:", line.bg_Image));
    bubble->fit(size);
    bubble->setMirrored(offset < 0);
    // The anchor lies at the tip, so the bubble grows out of it. At a width of 248 that is 38 /
    // 248, about 0.15 from the left, or 0.85 when mirrored.
    bubble->setAnchor({offset < 0 ? 1 - tipAt / size.width : tipAt / size.width, 0});
    bubble->setPosition(at);
    bubble->setVisible(true);
    bubble->setScale(0.1F);
    bubble->run(scaleTo(0.4F, 1, elasticOut));

    auto* mood = find<Image>("mood");
    mood->setVisible(!line.mood.empty());
    if (!line.mood.empty()) mood->setPicture(text("sign:", line.mood, "?size=52&color=star"));
    mood->setPosition({speaker.position().x + (offset < 0 ? -1 : 1) * 110, at.y - 80});
}

// --- its end ---

// What follows may open a screen or ask for a battle: the story is still there then, and gone when that comes.
void DialogView::onCloseSelfView() {
    // Marks the end first, so a second call, even one out of onDone, does nothing.
    if (std::exchange(over_, true)) return;
    const Ref<DialogView> self = this;
    // Neither a tap nor the clock may carry the story on while onDone runs.
    step_ = {};
    waiting_.stop();
    if (entry_.onDone) guarded("after a story", entry_.onDone);
    remember();
    addDefaultAnswers();
    // Must come after addDefaultAnswers, which completes the list. Whoever leaves before the first
    // answer sends nothing.
    if (!chosen_.empty()) mgr::NetMgr().unasked([this] { proxy::guide().sendAnswers({entry_.condition, chosen_}); });
    if (self) closeSelfView();
}

// Whoever leaves early has given the first answer to all that would still have been asked.
void DialogView::addDefaultAnswers() {
    // Goes from the last answer to its plot, from there to the question, and adds that question's
    // first answer, until one link is missing. If the plot asks for 7 or 8, then 7 is added and
    // followed next.
    for (std::size_t i = 0; !chosen_.empty() && i < longestStory; ++i) {
        const PlotRewardRow* last = tables().getplotreward(chosen_.back());
        const PlotContextRow* plot = last ? tables().getPlotContextById(last->yd_id) : nullptr;
        const PlotDialogRow* question = plot ? questionOf(*plot) : nullptr;
        if (!question || question->answer.empty()) return;
        chosen_.push_back(question->answer.front());
    }
}

void DialogView::remember() {
    using namespace user_default_keys;
    // Adds to the end without looking for the id, so a story told twice stands there twice: ",7"
    // becomes ",7,9" and then ",7,9,9".
    MyUserDefault::setStringForKey(PLOT_IDS, text(MyUserDefault::getStringForKey(PLOT_IDS), ",", entry_.plot));
}
