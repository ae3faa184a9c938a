// The court where the guild's red bags hang: what the player gives, what he can take down, and the chests that many of
// them open for everybody.
#include "game/cache/fortune_cache.hpp"
#include "game/cache/guild_cache.hpp"
#include "game/cache/player_cache.hpp"
#include "game/common/dialogs.hpp"
#include "game/common/gates.hpp"
#include "game/common/got_items.hpp"
#include "game/common/navigation.hpp"
#include "game/common/show_effect.hpp"
#include "game/common/spending.hpp"
#include "game/common/tips.hpp"
#include "game/manager/view.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/guild.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/guild/bags_to_grab.hpp"
#include "game/views/guild/guild_card.hpp"
#include "game/widgets/chests.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/speech_bubble.hpp"
#include "message/guild_red_bags.hpp"
#include "message/rules/constants.hpp"
#include "message/rules/guild.hpp"

namespace {

// Three pages hang behind one set of tabs: kinds of bag to buy, filled from the rules for the
// guild's level; bags to take, left to BagsToGrab; and a bar of chests, rebuilt from state_
// whenever it is needed. A reply about sent bags and a push about a new one both end in refresh(),
// which reloads the bags and asks for the welfare state. The answer to that goes to showWelfare(),
// and a claimed chest passes through there as well. The values count from 1 because they also
// complete the node names, as in "page_2".
enum Page { giving = 1, taking, welfare };

class GuildRedBagView : public BaseView {
public:
    void init() override {
        constexpr const char* petals = "404814";
        showtype = view_show_type::UI;
        ShowAll = true;
        bottomType = 2;
        addSelfView();
        showEffect(*find("air"), petals);
        find("rules")->onTap([] { showRules(36); });
        // Worked out at the tap, not here, so the popup gets the state as it is by then.
        find("next")->onTap([this] { lookIntoChest(chests(), nextChest()); });
        placeKeeper();
        fillKinds();
        // Built only now because it needs a node that exists once addSelfView() has run; refresh()
        // uses bags_ unchecked, so this also has to precede the replies.
        bags_.emplace(*find("page_2"));
        for (const char* name : {"tab_1", "tab_2", "tab_3"}) tabs_.addButton(find<Button>(name));
        tabs_.setBtnCallBack([this](int page, bool) {
            for (const int other : {giving, taking, welfare}) find(text("page_", other))->setVisible(other == page);
            return true;
        });
        tabs_.initClick(giving);

        hear<GuildChanged>([this](const auto&) { showGuildHead(*find("guild")); });
        hear<MoneyChanged>([this](const auto&) { showGuildHead(*find("guild")); });
        hear<PropertyChanged>([this](const auto&) { setRedPoint(); });
        hear(&GuildRedBagView::onNews);
        hear(&GuildRedBagView::showSent);
        hear(&GuildRedBagView::showWelfare);
        hear(&GuildRedBagView::takeFromChest);
        showGuildHead(*find("guild"));
        setRedPoint();
        ask([] {
            // A look carries no kind, unlike the purchase in send(). Its reply reaches showSent(),
            // which goes on to refresh(), so no separate question about the chests is needed at
            // the start.
            request(SendGuildBagAsk{SendGuildBagAsk::look});
            request(GuildBagRecordsAsk{});
        });
    }
    void onCloseSelfView() override { G_MainGuild(); }

private:
    void setRedPoint() {
        using namespace property_index;
        // Any value above 0 becomes -1, so a property of 1 and one of 3 mark the tab alike.
        tabs_.setNumber(taking, cache::Player().getProperty(RED_REDBAG) > 0 ? -1 : 0);
        tabs_.setNumber(welfare, cache::Player().getProperty(RED_WELFARE) > 0 ? -1 : 0);
    }

    // Somebody has hung one up.
    void onNews(const PropertyPush& push) {
        // Other properties come by the same push; only this one is worth a reload.
        if (push.find(property_index::RED_BAG_PUSH)) refresh();
    }
    void refresh() {
        bags_->reload();
        request(WelfareAsk{});
    }

    // --- to give ---

    void placeKeeper() {
        constexpr std::int32_t lanternBoy = 631200101;
        constexpr int width = 120;
        Node* place = find("keeper");
        place->addChild(StandingFigure::ofModel(lanternBoy, width));
        auto* words = place->add<SpeechBubble>(350.0F);
        words->setPosition({width / 2, width});
        words->sayInTurn(uiTexts("GUILD_RED_DEC_3"), 5);
    }

    void fillKinds() {
        const GuildInfo* guild = cache::Guild().info();
        // Without a guild the rules of level 1 are shown.
        const GuildRedBagRow* row = guildTables().redBags.find(guild ? guild->guildLevel : 1);
        if (!row) return;
        // Indexed by kind, one text for each: a row with a fourth bag would need a fourth text
        // here and a node "bag_3" in the layout.
        constexpr const char* amounts[] = {"GUILD_RED_DEC_4", "GUILD_RED_DEC_8", "GUILD_RED_DEC_9"};
        for (std::int32_t kind = 0; const GuildRedBagKind& bag : row->red_bag_list) {
            Node& place = placeOf(kind);
            place.find<Label>("holds")->setText(text(bag.holds, uiText(amounts[kind])));
            place.find<Label>("shares")->setText(text(bag.shares, uiText("GUILD_RED_DEC_5")));
            place.find<Label>("exp")->setText(text("+", bag.exp));
            place.find<Label>("points")->setText(text("+", bag.points));
            place.find<Label>("cost")->setText(toText(bag.price));
            // Both are copied: kind is counted up on the next line, and a reference to it would
            // dangle once the loop is done.
            place.find("send")->onTap([kind, price = bag.price] { send(kind, price); });
            ++kind;
        }
    }
    Node& placeOf(std::int32_t kind) { return *find(text("bag_", kind)); }

    static void send(std::int32_t kind, std::int64_t price) {
        // Money is checked first, then the gate on the player's level, and the dialog opens only
        // if both let him through. The request waits for his consent.
        if (!G_BuyAnything(money::diamonds, price)) return;
        if (closedUntil(constant("guild_red_bag_send_level_limit").integer(), "GUILD_RED_DEC_21")) return;
        showTips({.pieces = {{uiText("GUILD_RED_ASK_1")},
                             {.img = "money:2?size=28"},
                             {text(price, uiText("GUILD_RED_ASK_2"))}},
                  .sure =
                      [kind] {
                          request(SendGuildBagAsk{SendGuildBagAsk::buy, kind});
                      },
                  .cancels = true,
                  .zs = true});
    }

    void showSent(const SendGuildBagReply& reply) {
        // Kinds count from 0 here as in fillKinds(), so the key names the node directly. A state
        // of 1 locks the button and shows the mark; any other value opens it again, as on a new
        // day.
        for (const auto& [kind, sent] : reply.redBagState) {
            placeOf(kind).find<Button>("send")->setEnabled(sent != 1);
            placeOf(kind).find("sent")->setVisible(sent == 1);
        }
        refresh();
    }

    // --- what many of them open ---

    ChestBar chests() const {
        std::vector<Chest> all;
        for (const WelfareChest& chest : welfareChests()) {
            // The server's keys are positions in the rule table counted from 0, and all.size() is
            // just that while one chest is added per step: for the third chest it is 2. A chest
            // that the map doesn't mention counts as not reached.
            const auto told = state_.awardStateMap.find(static_cast<std::int32_t>(all.size()));
            const std::int32_t state = told == state_.awardStateMap.end() ? guild::chestFar : told->second;
            all.push_back({chest.needed, chest.awards, state == guild::chestOpened, state == guild::chestWaits});
        }
        // Read before the list is moved away: the fields below are initialised in order, so all
        // would be empty by the time .full is set. The last chest sets the length of the bar, so
        // the rules must name at least one.
        const std::int64_t full = all.back().needed;
        // The bar numbers chests from 1 and the server from 0, so claiming chest 3 sends 2.
        return {.chests = std::move(all),
                .reached = state_.curSendNum,
                .full = full,
                .needs = "GUILD_RED_DEC_13",
                .popup = view::GUILD_REDBAG_WELFARE,
                .claim = [](int number) { request(WelfareChestAsk{number - 1}); }};
    }
    int nextChest() const {  // the first that isn't open, or the first of all
        const auto all = chests().chests;
        // A chest that waits to be claimed isn't opened either: with two opened and the third
        // waiting the result is 3, and with all opened it is 1.
        const auto next = std::ranges::find(all, false, &Chest::opened);
        return next == all.end() ? 1 : static_cast<int>(next - all.begin()) + 1;
    }

    void showWelfare(const WelfareReply& reply) {
        // Kept whole, since chests() and nextChest() read it later, when the reply is gone.
        state_ = reply;
        find<Label>("sentToday")->setText(uiText("GUILD_RED_DEC_11", {reply.curSendNum}));
        showChests(*find("chests"), chests());
    }
    void takeFromChest(const WelfareChestReply& reply) {
        // This reply brings only the states of the chests; the number of bags sent stays as the
        // last WelfareReply told it.
        state_.awardStateMap = reply.awardStateMap;
        // Hands over a copy because showWelfare() assigns its argument to state_, which would
        // otherwise be assigned to itself.
        showWelfare(WelfareReply(state_));
        // Comes after the new states are in, so the popup moves on to the next chest that isn't
        // opened.
        lookIntoChest(chests(), nextChest());
        const bool waits = std::ranges::any_of(reply.awardStateMap,
                                               [](const auto& chest) { return chest.second == guild::chestWaits; });
        // The mark on the tab is worked out here from the new states, without waiting for the
        // server: it stays while any chest can still be claimed.
        cache::Player().updateProperty(property_index::RED_WELFARE, waits);
        if (!reply.awardItemList.empty()) showGotItems({.items = reply.awardItemList, .onlyOne = true});
    }

    PageButton tabs_;
    std::optional<BagsToGrab> bags_;
    WelfareReply state_;
};

VIEW(GUILD_REDBAG, GuildRedBagView)

}  // namespace
