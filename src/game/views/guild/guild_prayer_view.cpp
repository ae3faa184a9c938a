// Where the guild prays: each member lights one of three lamps, and their light opens the chests of the day.
#include "game/base/player_events.hpp"
#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/net_mgr.hpp"
#include "game/manager/view.hpp"
#include "game/screens/guild.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/guild_prayer.hpp"
#include "message/player.hpp"
#include "message/rules/guild.hpp"

namespace {

// Rows of the rule table label the lamps once when the view opens; whatever changes later is
// repainted from server replies. The first question, a claimed chest and the turn of a watch lead
// to a PrayersAsk, whose reply goes to show(). A tap on a lamp goes through choose() and a
// confirmation to a PrayAsk, and its reply goes to celebrate(), which calls show() too before it
// plays the light. So show() is where lit_ and people_ get their values, and choose() and
// showPeople() work from these.
constexpr const char* blessing = "404833";

class GuildQifu : public BaseView {
public:
    void init() override {
        showtype = view_show_type::TOP;
        addSelfView();
        showEffect(*find("air"), blessing);
        find("rules")->onTap([] { showRules(9); });
        for (const PrayerRow& lamp : guildTables().prayers) showLamp(lamp);
        // Must come before any reply is handled, because show() uses words_ without a check and
        // placeKeeper() is what sets it.
        placeKeeper();
        hear<PrayersReply>([this](const PrayersReply& reply) { show(reply.prayers); });
        hear(&GuildQifu::celebrate);
        // Nothing is read from the chest's own reply: the state of the chests comes back with the
        // prayers asked for here.
        hear<PrayerChestReply>([](const auto&) { request(PrayersAsk{}); });
        hear<MoneyChanged>([this](const auto&) { showGuildHead(*find("guild")); });
        hear<GuildChanged>([this](const auto&) {
            showGuildHead(*find("guild"));
            showPeople();
        });
        showGuildHead(*find("guild"));
        // std::exchange stores the new time and hands back the one before, so each tick is
        // compared with the previous tick and a change of watch asks once, not every second after
        // it.
        hear<SecondPassed>([this](const SecondPassed& time) {
            if (!inSameWatch(std::exchange(shownAt_, time.serverTime), time.serverTime)) request(PrayersAsk{});
        });
        ask([] {
            meetGuild();
            request(PrayersAsk{});
        });
    }

private:
    Node& lampOf(std::int32_t kind) { return *find(text("lamp_", kind)); }

    void showLamp(const PrayerRow& lamp) {
        Node& place = lampOf(lamp.id);
        place.find<Label>("progress")->setText(text("+", lamp.add_jingdu));
        place.find<Label>("exp")->setText(text("+", lamp.add_exp));
        place.find<Label>("points")->setText(text("+", lamp.add_gongxian));
        place.find<Image>("money")->setPicture(text("money:", lamp.type, "?size=34"));
        place.find<Label>("cost")->setText(toText(lamp.cost));
        // The row is captured by reference, so the rule table has to stay in place for as long as
        // the lamp can be tapped.
        place.onTap([this, &lamp] { choose(lamp); });
    }

    void placeKeeper() {
        constexpr std::int32_t nun = 631600901;
        constexpr int width = 118;
        constexpr float widest = 190;
        Node* place = find("keeper");
        place->addChild(StandingFigure::ofModel(nun, width));
        words_ = place->add<SpeechBubble>(widest, true);
        words_->setPosition({-14, width + 34});
    }

    // --- what the guild has prayed ---

    void show(const Prayers& prayers) {
        // Stored before showPeople() runs, since that reads the field and not the message. It is
        // also called on GuildChanged, when no message is at hand.
        people_ = prayers.qfRenshu;
        showPeople();
        // With isQf 2, the lamp with id 2 shows its light and hides its price, and the others do
        // the reverse.
        for (const PrayerRow& lamp : guildTables().prayers) showWhetherLit(lampOf(lamp.id), lamp.id == prayers.isQf);
        lit_ = prayers.isQf;
        showChestsOf(prayers);
        if (prayers.qfInfos.empty()) words_->sayInTurn(uiTexts("GUILD_DEC43"));
        else words_->sayInTurn(prayers.qfInfos);
    }

    void showPeople() {
        // With 12 who prayed in a guild of 30 this reads "12/30"; while no guild is known it is
        // just "12".
        const GuildInfo* guild = cache::Guild().info();
        find<Label>("people")->setText(guild ? text(people_, "/", guild->guildCount) : toText(people_));
    }

    static void showWhetherLit(Node& lamp, bool lit) {
        lamp.find("light")->setVisible(lit);
        lamp.find("done")->setVisible(lit);
        lamp.find("price")->setVisible(!lit);
    }

    void showChestsOf(const Prayers& prayers) {
        const GuildLevelRow* row = guildTables().levels.find(prayers.qfAwardId);
        // Without a row for this award id, the chests and the day's figure stay as they were.
        if (!row) return;
        find<Label>("today")->setText(text(prayers.qfJindu, "/", row->qf_jindu));
        std::vector<Chest> chests;
        for (const GuildChest& chest : row->qf_awards) {
            // qfAwards holds the progress marks of chests that can still be claimed. With qfJindu
            // 60 and qfAwards {40}, the chest at 20 counts as opened, the one at 40 is reached but
            // not opened, and the one at 80 is still out of reach.
            const bool waits = std::ranges::count(prayers.qfAwards, chest.progress) > 0;
            chests.push_back({.needed = chest.progress,
                              .items = {{chest.item, chest.amount}},
                              .opened = chest.progress <= prayers.qfJindu && !waits});
        }
        // The bar counts its chests from 1, while the server wants the progress mark: chest 2 of
        // marks 20, 40, 80 sends 40. The closure keeps a pointer to the table row, not a copy.
        showChests(*find("chests"),
                   {.chests = std::move(chests),
                    .reached = prayers.qfJindu,
                    .full = row->qf_jindu,
                    .needs = "GUILD_DEC21",
                    .popup = view::GUIILD_REWARAD,
                    .claim = [row](int number) {
                        request(PrayerChestAsk{row->qf_awards.at(static_cast<std::size_t>(number - 1)).progress});
                    }});
    }

    // --- to pray ---

    void choose(const PrayerRow& lamp) {
        // Empty until the first reply, so a tap before that does nothing; after it, any lamp but 0
        // means that the player has prayed already.
        if (!lit_) return;
        if (*lit_) return G_TipsOfstr(uiText("GUILD_DEC27"));
        if (!G_BuyAnything(lamp.type, lamp.cost)) return;
        showTips({.pieces = {{uiText("GUILD_DEC24")},
                             {.img = text("money:", lamp.type, "?size=28")},
                             {text(lamp.cost, "，", uiText("GUILD_DEC25"))}},
                  .sure = [kind = lamp.id] { request(PrayAsk{kind}); },
                  .cancels = true,
                  .surestr = uiText("SURE")});
    }

    void celebrate(const PrayReply& reply) {
        const PrayerRow* lamp = guildTables().prayers.find(reply.prayers.isQf);
        // Runs before the check of the row, so the figures are brought up to date even when there
        // is no lamp to celebrate.
        show(reply.prayers);
        if (!lamp) return;
        cover();
        find("keeper")->setVisible(false);
        if (reply.isCrit > 1) showTimes(reply.isCrit);
        Armature* light = showEffect(*find("show"), blessing, static_cast<std::size_t>(lamp->id));
        // The factor is copied because the reply may be gone when the effect ends. It multiplies
        // exp and points but not progress: at a factor of 2, 100 exp is told as 200, while 5
        // progress stays 5. This is also where cover() is undone and the keeper returns.
        light->onComplete([this, light, lamp, times = reply.isCrit] {
            light->remove();
            uncover();
            find("keeper")->setVisible(true);
            G_TipsOfstr(text(uiText("GUILD_DEC36", {lamp->add_jingdu}), " ",
                             uiText("GUILD_DEC37", {lamp->add_exp * times}), " ",
                             uiText("GUILD_DEC38", {lamp->add_gongxian * times})));
        });
    }

    void showTimes(std::int32_t times) {
        using namespace action;
        constexpr float grown = 2, rise = 200;
        auto* word = add<Image>(text("word:x", times, "?look=gold&size=60"));
        word->setPosition({size().width * 2 / 3, size().height / 2});
        word->setDepth(1);
        // Growing takes 0.5 seconds and rising 1.5; the sequence waits for the longer one before
        // it removes the word.
        word->run(sequence(spawn(scaleTo(0.5F, grown), moveBy(1.5F, {0, rise})), removeSelf()));
    }

    std::optional<std::int32_t> lit_;  // the lamp that the player has lit; 0: he can still choose
    std::int32_t people_{};            // who have prayed
    SpeechBubble* words_{};
    std::int64_t shownAt_{cache::Player().getSeverTime()};
};

VIEW(GUIILD_QIFU, GuildQifu)

}  // namespace
