// Whom the player has met on his adventure, and what can be done with each.
#include "game/base/player_events.hpp"
#include "game/cache/adventure_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/battle_mode.hpp"
#include "game/common/battles.hpp"
#include "game/common/entrances.hpp"
#include "game/common/format.hpp"
#include "game/common/main_pages.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/adventure.hpp"
#include "game/things/standing_figure.hpp"
#include "game/widgets/badge.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/rules/adventure.hpp"

namespace {

using Ending = AdventureCache::Ending;

// Shows the encounters from the adventure cache as a row of cells, and one chosen encounter as a
// page with figure, rewards, time and button. The choice is kept as an id and looked up anew
// whenever it is needed, so a changed list is followed or the id simply finds nothing. offerOf()
// picks the rewards, deedOf() the words and state of the button, and begin() does what the button
// promises. A change of the encounters redraws cells and page, while each passing second only runs
// showTime().
std::int64_t now() { return cache::Player().getSeverTime(); }
// An unknown kind yields a static empty row, so callers can read fields without a check and the
// returned reference stays valid.
const EncounterKindRow& kindOf(const Encounter& met) {
    static const EncounterKindRow none{};
    const EncounterKindRow* kind = adventureTables().kinds.find(met.advenType);
    return kind ? *kind : none;
}
// useStopTime is 0 until a practice starts, and after that the moment it ends. With an end at 500,
// the practice still runs at 499 and counts as done at 500.
bool isPractised(const Encounter& met) { return met.useStopTime > 0 && met.useStopTime <= now(); }
bool isPractising(const Encounter& met) { return met.useStopTime > now(); }

// What the button says, and whether it can be pressed.
struct Deed {
    std::string title;
    bool isOpen{};
};
// Returns that give only a title leave isOpen at false, so the button is disabled. A boss goes by
// invalidTime alone, the other kinds by how the encounter ended. An open practice has three
// stages: not started (enabled), running (disabled) and done (enabled), the last two under the
// same title.
Deed deedOf(const Encounter& met) {
    const Ending ending = cache::Adventure().endingOf(met.advenId);
    const bool isOpen = ending == Ending::open;
    switch (met.advenType) {
        case encounter::boss: return {uiText(met.invalidTime > 0 ? "DIG_DEC40" : "DIG_DEC79"), met.invalidTime > 0};
        case encounter::merchant:
            if (ending == Ending::missed) return {uiText("ENCOUNTER_SHOP_IGNORE")};
            return {uiText(isOpen ? "SHOP_DEC_01" : "SHOP_DEC_29"), isOpen};
        case encounter::practice:
            if (!isOpen) return {uiText("DOUBLE_DEC11")};
            if (met.useStopTime == 0) return {uiText("ENCOUNTER_PRACTICE_BTN"), true};
            return {uiText("ACT_HATCH_DESC4"), isPractised(met)};
        default: return {uiText(isOpen ? "CARD_113" : "CARD_114"), isOpen};
    }
}

void begin(const Encounter& met) {
    // An encounter whose time has run out only gets a tip. A finished practice is let through, so
    // its rewards can still be collected after invalidTime.
    if (met.invalidTime <= now() && !isPractised(met)) return G_TipsOfstr(uiText("ENCOUNTER_NOT_ITEM_2"));
    switch (met.advenType) {
        case encounter::boss: return startBattle(EncounterFightAsk{met.advenId});
        case encounter::merchant: return request(MerchantAsk{MerchantAsk::buy, met.advenId});
        case encounter::practice:
            // Anything not finished is sent as a start, a running practice too; deedOf() keeps the
            // button disabled during that stage.
            if (isPractised(met)) request(PracticeCollectAsk{met.advenId});
            else request(PracticeStartAsk{met.advenId});
            return;
        case encounter::quiz: mgr::ViewMgr().showView(view::ENCOUNTERANSWERVIEW, met);
    }
}

// What stands below the figure: a line, and things that each may have a word above them.
struct Offer {
    std::string caption;
    ItemEntries sure, things;
    std::vector<std::string> when;
};
// The kind of reward follows from which table knows the encounter's id, not from advenType. The
// order is boss, merchant, practice, quiz, and the first hit wins. If none matches, the offer is
// empty and the page shows neither caption nor things.
Offer offerOf(const Encounter& met) {
    const AdventureTables& tables = adventureTables();
    if (const EncounterBossRow* boss = tables.bosses.find(met.bossId)) {
        Offer offer{.caption = uiText("ENCOUNTER_BOSS"), .sure = boss->awards};
        for (const EncounterBossRow::Lucky& lucky : boss->gailv_awards)
            offer.things.push_back({lucky.id, lucky.amount});
        return offer;
    }
    if (const MerchantRow* row = tables.merchants.find(met.shopId))
        return {.caption = uiText("ENCOUNTER_SHOP"), .things = {{row->mid, row->amount}}};
    if (const PracticeRow* row = tables.practices.find(met.practiceId))
        return {.caption = uiText("ENCOUNTER_PRACTICE"), .things = row->awards};
    const QuizRow* quiz = tables.quizzes.find(met.subjectId);
    if (!quiz) return {};
    // The two words go by place, not by list: the first stands above thing 0, the second above
    // thing 1. With one award and one fail award, each gets its own word.
    Offer offer{.caption = uiText("ENCOUNTER_QUESTION"),
                .things = quiz->awards,
                .when = {uiText("ENCOUNTER_ANSWER_1"), uiText("ENCOUNTER_ANSWER_2")}};
    offer.things.insert(offer.things.end(), quiz->fail_awards.begin(), quiz->fail_awards.end());
    return offer;
}

}  // namespace

class EncounterView : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        takes(&EncounterView::setData);
        find("act")->onTap([this] {
            if (const Encounter* met = chosen()) begin(*met);
        });
        // Sends the id alone; showPage() shows this button only for a merchant that is still open.
        find("pass")->onTap([this] { request(MerchantAsk{MerchantAsk::ignore, chosen_}); });
        redrawOn<EncountersChanged>();
        // Only the time and the button follow the clock, so cells and rewards are not rebuilt
        // every second.
        hear<SecondPassed>([this](const auto&) { showTime(); });
        askAgain([] { request(EncounterListAsk{}); });
    }
    void updateUi() override {
        showCells();
        if (const Encounter* met = chosen()) showPage(*met);
    }

private:
    void setData(const EncounterChosen& first) {
        const std::vector<Encounter>& all = cache::Adventure().encounters;
        // An id that is passed in wins. With 0 the present choice stays if it is still in the
        // cache, otherwise the first encounter is taken. With an empty list chosen_ is left as it
        // is.
        if (first.advenId) chosen_ = first.advenId;
        else if (!chosen() && !all.empty()) chosen_ = all.front().advenId;
        updateUi();
    }
    // Null once the encounter has left the cache, so callers have to check. The pointer is used at
    // once and not stored, because the list behind it can change.
    const Encounter* chosen() const { return cache::Adventure().find(chosen_); }

    void choose(std::int32_t encounter) {
        chosen_ = encounter;
        updateUi();
    }

    void showCells() {
        auto& list = *find<ListView>("cells");
        list.clear();
        for (const Encounter& met : cache::Adventure().encounters) {
            Node* cell = addCopy(*find("cell"), list);
            cell->find<Image>("icon")->setPicture(text("sign:", kindOf(met).img_icon, "?size=52&color=gold"));
            cell->find<Label>("kind")->setText(kindOf(met).name);
            // The id is copied into the handler, since the reference to the encounter may no
            // longer hold when the tap comes.
            cell->onTap([this, id = met.advenId] { choose(id); });
            // Marks a practice that has finished and whose rewards are still to be collected.
            const bool waits = isPractised(met) && cache::Adventure().endingOf(met.advenId) == Ending::open;
            setBadge(*cell->find("badge"), waits ? -1 : 0, {.inset = {15, 15}});
            if (met.advenId == chosen_) showEffect(*cell->find("frame"), "404835")->setScale(0.9F);
        }
    }

    void showPage(const Encounter& met) {
        showPerson(met);
        const Offer offer = offerOf(met);
        find<Label>("caption")->setText(offer.caption);
        find("sure")->setVisible(!offer.sure.empty());
        // The page has two places for sure gains, and further entries are not shown. With one
        // entry gain_1 is filled and gain_2 hidden; the continue keeps the code from reading past
        // the end of the list.
        for (std::size_t at = 0; at < 2; ++at) {
            Node& gain = *find(text("gain_", at + 1));
            gain.setVisible(at < offer.sure.size());
            if (!gain.visible()) continue;
            const BattleResult::Gain sure = gainOf(offer.sure[at]);
            gain.find<Image>("sign")->setPicture(sure.sign + "?size=28");
            gain.find<Label>("amount")->setText(toText(sure.amount));
        }
        std::size_t shown = 0;
        // The layout decides how many things fit. Places beyond the list are hidden before
        // anything is read from it, and their word is emptied so that none remains from the
        // encounter shown before.
        for (const auto& place : find("things")->children()) {
            place->setVisible(shown < offer.things.size());
            if (place->visible()) showReward(*place->find("item"), offer.things[shown]);
            showText(*place, "when", shown < offer.when.size() ? offer.when[shown] : "");
            ++shown;
        }
        placeChildren(*find("things"));
        placeChildren(*find("offer"));

        const MerchantRow* goods = adventureTables().merchants.find(met.shopId);
        find("prices")->setVisible(goods != nullptr);
        if (goods) {
            find<Label>("before")->setText(uiText("CONTEST_TEXT2", {goods->money_price}));
            find<Label>("now")->setText(uiText("CONTEST_TEXT2_0", {goods->discount}));
            placeChildren(*find("prices"));
        }
        showIf(goods && cache::Adventure().endingOf(met.advenId) == Ending::open, *find("pass"));
        showTime();
    }

    void showPerson(const Encounter& met) {
        // The page is redrawn on every change of the list. Without this check the figure would be
        // built anew and the bubble would speak again each time, though the person is the same.
        if (shown_ == met.advenId) return;
        shown_ = met.advenId;
        const EncounterKindRow& kind = kindOf(met);
        const EncounterBossRow* boss = adventureTables().bosses.find(met.bossId);
        find<Image>("land")->setPicture("background:" + kind.land);
        // A boss brings his own name and model; the land and the words still come from the kind.
        find<Label>("name")->setText(boss ? boss->boss_name : kind.name);
        Node& place = *find("figure");
        place.removeChildren();
        const auto figure = StandingFigure::ofModel(boss ? boss->leader() : kind.src, 280);
        figure->setPosition({place.size().width / 2, 0});
        place.addChild(figure);
        auto* bubble = place.add<SpeechBubble>(210.0F);
        bubble->setPosition({place.size().width / 2 + 70, 262});
        bubble->say(kind.words);
    }

    // Also what the button says: a practice can end before the player's eyes.
    void showTime() {
        const Encounter* met = chosen();
        if (!met) return;
        const bool isOpen = cache::Adventure().endingOf(met->advenId) == Ending::open;
        // Once a practice has started, its end is what counts; before that, and for the other
        // kinds, it is the moment the encounter expires.
        const std::int64_t end = met->useStopTime > 0 ? met->useStopTime : met->invalidTime;
        // The end is raised to now at the least, so the rest never turns negative. An encounter
        // that is no longer open shows 0, which also hides "lasts".
        const std::int64_t left = isOpen ? std::max(end, now()) - now() : 0;
        find<Label>("until")->setText(uiText(isPractising(*met) ? "ENCOUNTER_ENDS" : "ENCOUNTER_LEFT"));
        // For example, 3725 seconds left read as 01:02:05.
        find<Label>("time")->setText(formatText("%02d:%02d:%02d", {left / 3600 % 24, left / 60 % 60, left % 60}));
        showIf(left > 0, *find("lasts"));
        find("bar")->setVisible(met->useStopTime > 0);
        // At least 1, because a kind without use_time, or an unknown one, would make the next line
        // divide by zero.
        const std::int64_t whole = std::max<std::int64_t>(1, kindOf(*met).use_time);
        // Counted in thousandths so that the label can show one decimal. With a use_time of 3600
        // and 900 seconds left, 1000 - 1000 * 900 / 3600 gives 750, shown as 75 percent.
        const std::int64_t thousandths = std::clamp<std::int64_t>(1000 - 1000 * std::min(left, whole) / whole, 0, 1000);
        find<ProgressBar>("progress")->setPercent(static_cast<float>(thousandths) / 10);
        find<Label>("percent")->setText(text(static_cast<double>(thousandths) / 10, "%"));

        // Worked out again on every tick, so the button becomes enabled in the second the practice
        // ends, without any message arriving.
        const Deed deed = deedOf(*met);
        auto& button = *find<Button>("act");
        button.setTitle(deed.title);
        button.setEnabled(deed.isOpen);
    }

    // Ids of the encounter whose page is open and of the one whose figure was built last; 0 means
    // none yet.
    std::int32_t chosen_{}, shown_{};
};

VIEW(ENCOUNTER, EncounterView)
ENTRANCE(ENCOUNTER,
         {.below = main_page::adventure, .ask = [](int) { request(EncounterListAsk{.opens = true}); }, .isOver = true})
