// The guild's game of cups: nine prizes lie on the table until the cups come down, and then nobody knows where.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/got_items.hpp"
#include "game/common/show_effect.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/utils/user_default.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/parts.hpp"
#include "message/guild_research.hpp"
#include "message/rules/guild.hpp"
#include "platform/tones.hpp"

namespace {

// Nine prizes lie open until the player starts; then cups fall, meet, change places for show and
// settle over them. What lies where is decided by the server's list in places_, which the movement
// doesn't alter. layOut() draws any resting state from places_ and the stored flag of
// isShuffled(). start(), drop(), gather(), shuffle() and settle() follow one another through
// callbacks, with isMoving_ holding back redraws meanwhile. A pick is remembered in picked_ and
// shown by reveal() once setData() has the answer.
constexpr const char* game = "404870";
// Passed to showEffect() as numbers along with game, so the order of these names matters.
enum Show : std::size_t { dealt, flight, shadow, stack, sheen, greatPrize };

// Cups are numbered from 1, row by row, three to a row, which makes 5 the centre. Arrays are
// indexed by number - 1.
constexpr int cups = 9, middle = 5, columns = 3;
// Where each cup goes in each round. Then it is back at once: all look alike.
constexpr int rounds[][cups] = {{7, 3, 2, 5, 4, 8, 1, 9, 6}, {4, 8, 2, 6, 1, 3, 9, 5, 7}, {2, 3, 1, 6, 8, 4, 5, 9, 7}};

struct Place {
    const ResearchPrize* prize{};
    bool isUncovered{};
};

// The prizes in some order, the great one in the middle.
void arrange(std::vector<Place>& places) {
    // Compares the indexes as text, so 10 comes before 2; the open prizes therefore lie in an
    // order of their own, not that of the cups.
    std::ranges::sort(places, {}, [](const Place& one) { return toText(one.prize->index); });
    const auto great = std::ranges::find_if(places, [](const Place& one) { return one.prize->isGrand; });
    // The prize that was fifth takes the great one's old position. at() throws with fewer than
    // five places, but layOut() calls this only with nine.
    if (great != places.end()) std::swap(*great, places.at(middle - 1));
}

// Kept in the user's stored settings and not in the view, so the cups are still down when he
// closes it and returns.
bool isShuffled() { return MyUserDefault::getIntegerForKey(user_default_keys::ISCUP) == 1; }
void setShuffled(bool shuffled) { MyUserDefault::setIntegerForKey(user_default_keys::ISCUP, shuffled); }

class GuildScience : public BaseView {
public:
    void init() override {
        showtype = view_show_type::UI;
        ShowAll = true;
        addSelfView();
        for (int number = 1; number <= cups; ++number) {
            Node& cup = cupAt(number);
            // The homes are taken from the layout before anything moves; every later movement
            // measures from them.
            homes_.push_back(cup.position());
            showEffect(*cup.find("shadow"), game, shadow);
            showEffect(*cup.find("sheen"), game, sheen);
            cup.onTap([this, number] { pick(number); });
        }
        showEffect(*find("stack"), game, stack);
        find("start")->onTap([this] { start(); });
        find("reset")->onTap([this] { reset(); });
        find("rules")->onTap([] { showRules(37); });
        find("records")->onTap([] { mgr::ViewMgr().showView(view::GUILD_TEC_RECORD); });
        hear(&GuildScience::setData);
        hear<MoneyChanged>([this](const auto&) { showPrice(); });
        hear<PropertyPush>([](const PropertyPush& push) {
            if (push.find(property_index::SCIENCE_RESET)) mgr::NetMgr().unasked(ResearchAsk{});
        });
        ask(ResearchAsk{});
    }

private:
    Node& cupAt(int number) { return *find(text("cup_", number)); }
    Node& slotAt(int number) { return *find(text("slot_", number)); }

    // Other prizes will lie there, to be seen: also if the answer gets lost, and he comes back another day.
    void reset() {
        // Cleared before the request, so that the answer is laid out with open prizes. With no
        // resets left the flag stays and the cups remain down.
        if (resetsLeft() > 0) setShuffled(false);
        request(ResearchAsk{ResearchAsk::reset, -1});
    }
    std::int64_t resetsLeft() const {
        // Held at 0, so that a count above the limit, say 4 used of 3, doesn't turn negative.
        return std::max<std::int64_t>(0, getTechVar(guild_setting::resets).integer() - resets_);
    }

    void setData(const ResearchReply& reply) {
        resets_ = reply.freeResetCount;
        places_.clear();
        for (const std::string& entry : reply.itemList) {
            const auto numbers = numbersIn(entry);
            const ResearchPrize* prize = numbers.size() > 1 ? getTechList(numbers[0]) : nullptr;
            // The second number tells whether the cup is lifted. Entries without a known prize are
            // left out, and with fewer than nine places neither layOut() nor reveal() does
            // anything.
            if (prize) places_.push_back({prize, numbers[1] == 1});
        }
        // During the movement the new data is only stored; settle() draws it at the end.
        if (!isMoving_) layOut();
        // The exchange empties picked_, so one pick is revealed once and later answers don't lift
        // the cup again. It follows layOut(), which would otherwise hide the cup just shown for
        // its rise.
        if (const int picked = std::exchange(picked_, 0); picked && places_.size() == cups) reveal(picked);
    }

    void layOut() {
        if (places_.size() != cups) return;
        // A copy, because arrange() reorders it, while places_ must keep the order of the cups for
        // reveal().
        std::vector<Place> places = places_;
        const bool hidden = isShuffled();
        if (!hidden) arrange(places);
        for (int number = 1; number <= cups; ++number) {
            const Place& place = places[static_cast<std::size_t>(number - 1)];
            // Once the cups are down, only those already lifted show their prize; before that, all
            // nine lie open.
            const bool isCovered = hidden && !place.isUncovered;
            showPrize(slotAt(number), *place.prize, !isCovered);
            cupAt(number).setVisible(isCovered);
        }
        find("stack")->setVisible(!hidden);
        find("start")->setVisible(!hidden);
        find("reset")->setVisible(hidden);
        showFigures();
    }

    static void showPrize(Node& slot, const ResearchPrize& prize, bool isSeen) {
        slot.setVisible(isSeen);
        showItem(*slot.find("thing"), conf::Item().look(prize.item, prize.amount));
        // Slots are used again for other prizes, so the light of an earlier great prize has to go
        // first.
        for (const char* light : {"rays", "frame"}) slot.find(light)->removeChildren();
        if (!prize.isGrand || !isSeen) return;
        showEffect(*slot.find("rays"), game, greatPrize);
        showEffect(*slot.find("frame"), "404847");
    }

    // --- what it costs ---

    std::int64_t uncovered() const { return std::ranges::count(places_, true, &Place::isUncovered); }

    void showFigures() {
        const std::int64_t resets = resetsLeft();
        // With 1 free cup and 3 lifted this is 0, not -2.
        const std::int64_t free =
            std::max<std::int64_t>(0, getTechVar(guild_setting::freeCups).integer() - uncovered());
        find<Label>("resetsLeft")->setText(text(resets, "/", getTechVar(guild_setting::resets).integer()));
        find<Label>("freeLeft")->setText(toText(free));
        // Locked while a free cup is left, unless there are no more resets to spend.
        find<Button>("reset")->setEnabled(free == 0 || resets == 0);
        showPrice();
        // With neither a free cup nor a reset left, the mark is put out here without waiting for
        // the server.
        if (free == 0 && resets == 0) cache::Player().updateProperty(property_index::SCIENCE_RESET, 0);
    }
    void showPrice() {
        // The price depends on how many cups are lifted already; 0 is written as a word and hides
        // the diamond.
        const std::int64_t price = researchPrice(uncovered());
        find<Label>("price")->setText(price ? toText(price) : uiText("GUILD_CUP_FREE"));
        find<Label>("price")->setColor(cache::Fortune().getMoneyByType(money::diamonds) < price ? tone::bad
                                                                                                : tone::title);
        showIf(price > 0, *find("diamond"));
    }

    // --- the cups come down ---

    void start() {
        constexpr float longest = 8;
        // After the dealt effect the steps take about 2.5 seconds: 0.45 + 0.3 + 0.4 to fall, 0.9
        // to gather and 3 × 0.15 to shuffle. The limit of 8 leaves room for the effect itself.
        watch(longest, [this] { settle(); });
        isMoving_ = true;
        find("start")->setVisible(false);
        find("stack")->setVisible(false);
        Armature* thrown = showEffect(*find("stackPlace"), game, dealt);
        thrown->onComplete([this, thrown] {
            thrown->remove();
            drop();
        });
    }

    void drop() {
        using namespace action;
        constexpr float wait = 0.05F, fall = 0.3F, rest = 0.4F;
        for (int number = 1; number <= cups; ++number) {
            Node& cup = cupAt(number);
            const Point home = homeOf(number);
            showEffect(*cup.find("flight"), game, flight);
            cup.setPosition({home.x, home.y + size().height});
            cup.setVisible(true);
            // The wait grows with the number, 0.05 seconds for cup 1 and 0.45 for cup 9, so the
            // ninth lands last and can start the next step for all.
            cup.run(sequence(delay(wait * static_cast<float>(number)), moveTo(fall, home), delay(rest),
                             call([this, number] {
                                 if (number == cups) gather();
                             })));
        }
    }

    // All meet in the middle, and come back by way of a place a little further out.
    void gather() {
        using namespace action;
        constexpr float out = 10;
        for (int number = 1; number <= cups; ++number) {
            const Point home = homeOf(number);
            // Both run from -1 to 1 around the centre: cup 1 gets column -1 and row 1 and swings
            // out to the upper left, cup 5 gets 0 and 0, and cup 9 gets 1 and -1.
            const int column = (number - 1) % columns - 1, row = 1 - (number - 1) / columns;
            slotAt(number).setVisible(false);
            // All nine take equally long and cup 9 is started last, so its end stands for the end
            // of all.
            cupAt(number).run(sequence(
                moveTo(0.1F, homeOf(middle)), delay(0.1F),
                moveTo(0.2F, {home.x + out * static_cast<float>(column), home.y + out * static_cast<float>(row)}),
                delay(0.2F), moveTo(0.3F, home), call([this, number] {
                    cupAt(number).find("flight")->removeChildren();
                    if (number == cups) shuffle(0);
                })));
        }
    }

    void shuffle(std::size_t round) {
        using namespace action;
        if (round == std::size(rounds)) return settle();
        // In the first round cup 1 glides to the home of cup 7 and is then set back on its own.
        // Cup numbers thus still match places_, and no permutation has to be remembered.
        for (int number = 1; number <= cups; ++number)
            cupAt(number).run(sequence(moveTo(0.15F, homeOf(rounds[round][number - 1])), call([this, number, round] {
                                           cupAt(number).setPosition(homeOf(number));
                                           if (number == cups) shuffle(round + 1);
                                       })));
    }

    // Also before its time: the player has seen enough.
    void settle() {
        uncover();
        isMoving_ = false;
        find("stackPlace")->removeChildren();
        for (int number = 1; number <= cups; ++number) {
            // Running moves are stopped before the cups are put home; otherwise they would pull
            // them away again, and their callbacks would start the next step.
            cupAt(number).stopActions();
            cupAt(number).setPosition(homeOf(number));
            cupAt(number).find("flight")->removeChildren();
        }
        // Has to precede layOut(), which reads this flag to decide whether the cups cover the
        // prizes.
        setShuffled(true);
        layOut();
    }
    Point homeOf(int number) const { return homes_[static_cast<std::size_t>(number - 1)]; }

    // --- one is lifted ---

    void pick(int number) {
        picked_ = number;
        request(ResearchAsk{ResearchAsk::uncover, number});
    }

    void reveal(int number) {
        using namespace action;
        const Place& place = places_.at(static_cast<std::size_t>(number - 1));
        // If the server's answer doesn't have this cup lifted, nothing is played.
        if (!place.isUncovered) return;
        constexpr float seconds = 0.35F, height = 90;
        Node& cup = cupAt(number);
        // layOut() has just hidden this cup because its prize is uncovered; it is shown once more
        // for its rise.
        cup.setVisible(true);
        cup.run(sequence(spawn(moveBy(seconds, {0, height}), fadeOut(seconds)), call([this, number] {
                             // Hidden, then put back in place and made opaque again, so that the
                             // same node can serve after a reset.
                             cupAt(number).setVisible(false);
                             cupAt(number).setPosition(homeOf(number));
                             cupAt(number).setOpacity(255);
                         })));
        Armature* light = showEffect(slotAt(number), "404804", 0, 1);
        // Copies the pointer to the prize instead of referring to place, because setData() may
        // clear places_ before the light ends.
        light->onComplete([light, prize = place.prize] {
            light->remove();
            if (prize->isGrand) showGotItems({.items = {{prize->item, prize->amount}}, .onlyOne = true, .grand = true});
        });
    }

    std::vector<Place> places_;  // by cup
    std::int32_t resets_{};      // used today
    std::vector<Point> homes_;
    bool isMoving_{};
    int picked_{};  // a cup, until the server has said what lies there
};

VIEW(GUILD_SCIENCE, GuildScience)

}  // namespace
