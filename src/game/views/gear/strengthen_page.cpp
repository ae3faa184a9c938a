/*
 * Sends the wish to strengthen and plays the reply as a row of blows on the forge. show() draws
 * the resting state; press() checks and asks; play() works out the levels passed on the way and
 * queues one action after another, ending in sumUp() and end(). Replies may overlap, so playing_
 * counts them, and the screen is drawn anew when the last has ended.
 */
#include "game/views/gear/strengthen_page.hpp"

#include "game/cache/fortune_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/attributes.hpp"
#include "game/common/tips.hpp"
#include "game/manager/sound_mgr.hpp"
#include "game/proxy/gear_proxy.hpp"
#include "message/item_kinds.hpp"
#include "message/property_index.hpp"
#include "message/rules/growth.hpp"
#include "platform/tones.hpp"

namespace {

using namespace item_property;
using namespace action;

// Steps, not levels: ten steps need eleven levels, as the one they start from counts too.
constexpr std::size_t stepsShown = 10;
// A single blow takes 1.05 seconds; one of several takes 1.05 / 4.5, about 0.23 seconds.
constexpr float stepTime = 1.05F, fast = 4.5F;

std::int64_t capOf(const PackItem& piece) { return strengthenCap(piece, cache::Player().getLevel()); }

}  // namespace

StrengthenPage::StrengthenPage(StrengthenView& screen) : GrowthPage(screen) {
    at("Button_once").onTap([this] { press(StrengthenAsk::once); });
    at("Button_auto").onTap([this] { press(StrengthenAsk::all); });
    result_ = hear<StrengthenReply>([this](const StrengthenReply& reply) { play(reply); });
}

void StrengthenPage::show(const PackItem& piece) {
    showPanel("Panel_strengthen");
    const std::int64_t level = piece.property(STRENGTHEN);
    const bool atTop = level >= capOf(piece);
    reach(piece, level);
    showPrice(at("Panel_strengthen"), strengthenPrice(piece));
    // Price and cap text exclude each other. The row is arranged after both are set, since it
    // depends on what is visible.
    at("price").setVisible(!atTop);
    at("Text_cap").setVisible(atTop);
    rearrangeAround(at("price"));
}

// Where the piece stands, or stands for a moment while a result is played.
void StrengthenPage::reach(const PackItem& piece, std::int64_t level) const {
    const std::int64_t cap = capOf(piece);
    std::vector<GrowthLine> lines{levelLine("EQUIPMENT_DEC2", level, cap)};
    // At the cap both sides have the same level, so the line promises no growth.
    addWorth(lines, grown(piece, STRENGTHEN, level), grown(piece, STRENGTHEN, level < cap ? level + 1 : level));
    showLines(lines);
}

void StrengthenPage::press(StrengthenAsk::Extent extent) {
    const auto piece = screen_.piece();
    mgr::Sound().playQianghua();
    if (!piece || isBusy_) return G_TipsOfstr(uiText("EQUIPMENT_MAXLV"));
    // Gold is looked at before the cap, so a player short of gold hears of that first. The forge
    // strikes after the last check, just before the request goes out.
    if (cache::Fortune().getMoneyByType(money::gold) < strengthenPrice(*piece))
        return G_TipsOfstr(uiText("NO_ENOUGH_JB"));
    if (piece->property(STRENGTHEN) >= capOf(*piece)) return G_TipsOfstr(uiText("EQUIPMENT_MAXLV"));
    screen_.forge().strike();
    proxy::Equipment().reqQhEquipment(piece->index, extent);
}

// The last steps one by one, those before them at once.
void StrengthenPage::play(const StrengthenReply& reply) {
    const auto piece = screen_.piece();
    // A result for another piece, or one that comes while the panel is hidden, is not played.
    if (!piece || piece->index != reply.index || !at("Panel_strengthen").visible()) return;
    // Goes back from the final level by the gain of each step. With level 20 and gains of 1, 2 and
    // 1 it gathers 20, 19, 17, 16, which turned round is 16, 17, 19, 20. With twelve gains the
    // first two are skipped and the start is the level after them.
    std::vector<std::int64_t> reached{reply.lvl};
    for (auto step = reply.ups.rbegin(); step != reply.ups.rend() && reached.size() <= stepsShown; ++step)
        reached.push_back(reached.back() - step->second);
    std::ranges::reverse(reached);

    const bool several = reply.ups.size() > 1;
    const float speed = several ? fast : 1;
    // A single blow leaves the buttons free, so another result may start before it ends; playing_
    // keeps count of them.
    isBusy_ = several;
    ++playing_;
    reach(*piece, reached.front());
    std::vector<Action> show;
    for (std::size_t step = 1; step < reached.size(); ++step) {
        const bool isFirst = step == 1, isLast = step + 1 == reached.size();
        const std::int64_t gained = reached[step] - reached[step - 1];
        show.push_back(call([this, gained, speed, isFirst] {
            if (!isFirst) screen_.forge().strike();
            screen_.forge().say(text(uiText("EQUIPMENT_DEC8"), "+", gained), speed);
        }));
        show.push_back(delay(stepTime / speed));
        // The last level is not written here: it waits until sumUp() has flown its words and end()
        // redraws the screen.
        if (!isLast) show.push_back(call([this, piece, level = reached[step]] { reach(*piece, level); }));
    }
    // With no steps in the reply both sides are the final level, and sumUp() finds no gain to
    // write.
    const std::int64_t before = reached.size() > 1 ? reached[reached.size() - 2] : reply.lvl;
    show.push_back(call([this, before = grown(*piece, STRENGTHEN, before),
                         after = grown(*piece, STRENGTHEN, reply.lvl)] { sumUp(before, after); }));
    // As long as the words of sumUp() take: 0.15 + 0.25 + 0.05 + 0.25 seconds. Change both
    // together, or the numbers change before the words arrive.
    show.push_back(delay(0.7F));
    show.push_back(call([this] { end(); }));
    screen_.forge().shows().run(inOrder(std::move(show)));
}

// What the last step has brought flies to where it is written.
void StrengthenPage::sumUp(const PackItem& before, const PackItem& after) {
    Node& shows = screen_.forge().shows();
    auto* words = shows.add<RichText>();
    std::vector<RichText::Run> runs;
    const auto add = [&runs](const std::string& name, std::int64_t gained) {
        // What has not grown gets no line, and the line break goes before every name but the
        // first.
        if (gained <= 0) return;
        runs.push_back({.text = text(runs.empty() ? "" : "\n", name), .color = tone::gold, .outline = 2});
        runs.push_back({.text = text("+", gained), .color = tone::good, .outline = 2});
    };
    add(uiText("EQUIPMENT_DEC1"), after.property(STRENGTHEN) - before.property(STRENGTHEN));
    const PropertyMap worth = worthOf(after), worthBefore = worthOf(before);
    for (const std::int32_t property : {property_index::ATK, property_index::MAX_HP})
        add(attributeLine(property, 0).name, valueIn(worth, property) - valueIn(worthBefore, property));
    words->setRuns(std::move(runs));
    words->setPosition(screen_.forge().above() + Point{130, 10});
    words->setScale(0.5F);
    const Node& written = *at("line_1").find("now");
    const Point there = shows.toOwn(written.worldBox().centre());
    words->run(sequence(scaleTo(0.15F, 1), delay(0.25F), scaleTo(0.05F, 1.1F),
                        spawn(moveTo(0.25F, there, sineIn), scaleTo(0.25F, 0.8F)), removeSelf()));
}

void StrengthenPage::end() {
    // Of several overlapping results the last one redraws the screen; the earlier ones just leave
    // the count.
    if (--playing_ > 0) return;
    isBusy_ = false;
    screen_.updateUi();
    for (const char* line : {"line_1", "line_2", "line_3"})
        at(line).find("now")->run(sequence(scaleTo(0.1F, 1.6F), scaleTo(0.2F, 1)));
}

void StrengthenPage::leave() {
    // Without this plays() would stay true and press() would stay shut when the page is shown
    // again.
    playing_ = 0;
    isBusy_ = false;
}
