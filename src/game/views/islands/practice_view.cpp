// Somebody practises: what he has seen and found so far, and who makes trouble.
#include "game/base/player_events.hpp"
#include "game/cache/islands_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/format.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/tips.hpp"
#include "game/conf/cards_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/screens/islands.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/islands/island_page.hpp"
#include "game/views/islands/riots.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/lines.hpp"
#include "message/rules/islands.hpp"

namespace {

// A template marks where its words go; they are not read as marks themselves.
std::vector<RichText::Run> runsOf(std::string_view pattern, const std::vector<std::string>& words) {
    constexpr Color plain{200, 226, 240}, bright{255, 214, 92};
    constexpr std::string_view opens = "<font>2,", closes = "</font>";
    std::vector<RichText::Run> runs;
    // Shared by all pieces of the pattern, so the words are used up in order, whether they stand
    // in plain or bright parts.
    std::size_t next = 0;
    const auto add = [&](std::string_view part, Color color) {
        std::string filled;
        for (std::size_t at = 0; at < part.size(); ++at) {
            // At the last character this is one character long and matches neither mark, so a lone
            // percent sign is kept as text.
            const std::string_view mark = part.substr(at, 2);
            if (mark != "%s" && mark != "%d") filled += part[at];
            else if (++at; next < words.size()) filled += words[next++];
        }
        // Pieces without text make no run, for instance when a pattern starts with a bright part.
        if (!filled.empty()) runs.push_back({.text = std::move(filled), .color = color, .size = 19});
    };
    // Each turn takes a plain part and the bright one after it. A pattern of "Met ", a bright "%s"
    // and a plain "!" with the word "fox" gives three runs: "Met ", "fox" and "!".
    while (!pattern.empty()) {
        // A missing mark is found at npos; the minimum turns that into the end of the text.
        // Without a closing mark all the rest is bright.
        const std::size_t mark = std::min(pattern.find(opens), pattern.size());
        add(pattern.substr(0, mark), plain);
        // Bounded, because removing more than there is left is undefined for a string_view.
        pattern.remove_prefix(std::min(mark + opens.size(), pattern.size()));
        const std::size_t end = std::min(pattern.find(closes), pattern.size());
        add(pattern.substr(0, end), bright);
        pattern.remove_prefix(std::min(end + closes.size(), pattern.size()));
    }
    return runs;
}

}  // namespace

// Follows one practice while it runs. setData keeps the reply in island_ and fills the screen from
// it; showTime runs each second, works out what is left, and calls look when a new find is due.
// The answer comes back through setData, so the screen renews itself until the practice is over
// and can be collected. lookedAt_ and wasRunning_ are not reset by a reply, which keeps this
// circle from asking twice for the same moment.
class DigProgressView : public IslandPage {
public:
    void init() override {
        openPage();
        takes(&DigProgressView::setData);
        find("collect")->onTap([this] { request(IslandCollectAsk{IslandCollectAsk::one, {number()}}); });
        find("help")->onTap([this] { help(); });
        hear<SecondPassed>([this](const auto&) { showTime(); });
        const auto lookAgain = [this] { request(IslandAsk{island_.roleId, island_.islandId}); };
        // A rescue changes the trouble on the island, so the island is asked for again rather than
        // patched here.
        hear<IslandRescueReply>([lookAgain](const auto&) { lookAgain(); });
        askAgain(lookAgain);
    }

private:
    void setData(const IslandReply& island) {
        // Has to come first: the figures, the log and the time are all read from this copy.
        island_ = island;
        show(island.islandId);
        const bool isOwn = cache::Dig().getIsSelf();
        showIf(isOwn, *find("collect"));
        showIf(island.riotState > 0 && !inReview(), *find("help"));
        find<Button>("help")->setTitle(uiText(isOwn ? "ISLANDS_CALL" : "ISLANDS_HELP"));
        showFigures();
        showLog();
        auto& finds = *find<ListView>("finds");
        finds.clear();
        for (const ItemEntry& thing : merged(island.randItems)) showReward(*addCopy(*find("find"), finds), thing);
        // Also settles at once whether collecting is possible, without waiting for the next
        // second.
        showTime();
    }

    // Both walk along the beach, and don't meet.
    void showFigures() {
        Node &card = *find("card"), &riot = *find("riot");
        // Each reply comes through here. Without clearing, figures would pile up, and a second
        // endless walk would be added to the first.
        for (Node* place : {&card, &riot}) {
            place->removeChildren();
            rest(*place);
        }
        const auto figure = StandingFigure::ofModel(island_.styleId, 170);
        figure->setPosition({card.size().width / 2, 0});
        card.addChild(figure);
        stroll(card, 1);
        // Leaves the place for the riot empty and still.
        if (island_.riotState == 0 || inReview()) return;
        showEffect(riot, riotFigure(island_.riotState), 1)->setScale(1.2F);
        stroll(riot, -1);
    }
    static void stroll(Node& who, float way) {
        constexpr float step = 1.5F;
        const auto to = [way](float x, float y) {
            return action::each(step, [from = Point(), x, y, way](Node& node, float part) mutable {
                // A leg starts wherever the figure is when it begins. The start is taken anew each
                // time part is 0, since the same leg comes again in every round.
                if (part == 0) from = node.shift();
                // Halfway from (45, 10) to (90, 0) the shift is (67.5, 5). With way -1 the
                // sideways part is mirrored: (-67.5, 5).
                node.setShift(from + (Point{way * x, y} - from) * part);
            });
        };
        // Four legs of 1.5 seconds make a round of 6. The last one ends at the start, so the next
        // round begins without a jump.
        who.run(action::forever(action::sequence(to(45, 10), to(90, 0), to(45, -6), to(0, 0))));
    }
    static void rest(Node& who) {
        who.stopActions();
        // Stopping alone would leave the figure wherever the walk had brought it.
        who.setShift({});
    }

    void showLog() {
        auto& log = *find<ListView>("log");
        log.clear();
        for (const std::string& line : island_.eventStrs) {
            std::vector<std::string> fields = fieldsOf(line);
            // At least six fields, so the ones read below exist even in a short line; missing ones
            // are empty and count as 0 when read as numbers.
            fields.resize(std::max<std::size_t>(6, fields.size()));
            const IslandEventRow* event = islandTables().events.find(std::atoll(fields[0].c_str()));
            // Lines with an event the table doesn't know are left out.
            if (!event) continue;
            const bool hasRiot = event->type >= IslandEventRow::riot && event->type <= IslandEventRow::scared;
            if (hasRiot) {
                // The number of the riot is in the third field for the event that starts it and in
                // the fourth for the others; its name takes its place.
                std::string& kind = fields[event->type == IslandEventRow::riot ? 2 : 3];
                kind = riotName(std::atoi(kind.c_str()));
            }
            // For these events the third field is a card's id. If the card is unknown, the id
            // stays in the text.
            if (event->type >= IslandEventRow::found)
                if (const CardRow* card = conf::Card().getCard(std::atoi(fields[2].c_str()))) fields[2] = card->name;
            Node& row = *addCopy(*find("line"), log);
            row.find<Label>("time")->setText(fields[1]);
            constexpr float width = 490;
            // The first two fields are the event's id and its time; the words for the pattern
            // begin at the third.
            row.find<RichText>("words")->setRuns(runsOf(event->content_str, {fields.begin() + 2, fields.end()}), width);
            placeChildren(row);
        }
        log.arrange();
        log.scrollTo(100);
    }

    void showTime() {
        const IslandPracticeRow* row = islandTables().practices.find(island_.islandConfId);
        // Seconds may pass before an island has arrived; without a practice row there is nothing
        // to show.
        if (!row) return;
        // Never more than the whole practice, whatever the clock says.
        const std::int64_t left =
            std::min(row->seconds(), practiceLeft(island_.island(), cache::Player().getSeverTime()));
        const bool isOver = left < 0;
        find<Label>("caption")->setText(uiText(isOver ? "DIG_DEC9" : "DIG_DEC56"));
        find<Label>("left")->setText(isOver ? "" : formatNumberToTimeString(left));
        // With 1500 seconds left and a find every 600, the next is 300 away; at 1200 it is 0 and
        // due. The lower limit of 1 prevents a division by zero.
        const std::int64_t toNext = isOver ? 0 : left % std::max<std::int64_t>(1, row->award_diff);
        find<Label>("roll")->setText(formatNumberToTimeString(toNext));
        showIf(!isOver, *find("next"));
        find<Button>("collect")->setEnabled(isOver);
        // The card stops walking, while a riot goes on.
        if (isOver) rest(*find("card"));
        // At the very start 0 may also come out, but nothing is due yet. Once over, toNext stays
        // 0, so only the first second after a running practice asks again.
        if (toNext == 0 && left != row->seconds() && (!isOver || std::exchange(wasRunning_, false))) look(left);
        // Stays false for a practice that was over already when the view opened, so that one
        // doesn't ask again.
        if (!isOver) wasRunning_ = true;
    }
    // Something was found: the answer fills the screen anew, perhaps within the same second.
    void look(std::int64_t left) {
        // The answer leads through setData back to showTime. If left is still the same then, this
        // ends the circle, which would otherwise ask without end.
        if (std::exchange(lookedAt_, left) == left) return;
        request(IslandAsk{island_.roleId, island_.islandId});
    }

    void help() {
        if (cache::Dig().getIsSelf()) {
            mgr::NetMgr().send(IslandHelpAsk{number()});
            // Hidden at once, so the call isn't sent again by a second touch. The next reply shows
            // the button again if the trouble lasts.
            showIf(false, *find("help"));
            return G_TipsOfstr(uiText("DIG_DEC23"));
        }
        // Helping a friend needs at least one rescue left; calling for help at home does not.
        if (cache::Dig().getData().myHelpCount < 1) return G_TipsOfstr(uiText("DIG_DEC29"));
        request(IslandRescueAsk{island_.roleId, island_.islandId});
    }

    IslandReply island_;
    std::int64_t lookedAt_{-1};  // by what was left then
    bool wasRunning_{};
};

VIEW(DIG_PROGRESS, DigProgressView)
