// Butterflies are caught for some days; then whoever has caught most is paid, and all are exchanged.
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/manager/view_mgr.hpp"
#include "game/screens/collections.hpp"
#include "game/screens/shop.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/rank_row.hpp"
#include "message/collections.hpp"
#include "platform/action.hpp"

namespace {

ACTIVITY(3016, {view::ACTIVECOLLECTVIEW, countOf<property_index::RED_COLLECT>})

class ActiveCollectView : public ActivityPage {
public:
    // Handlers are set up before the first request goes out. Replies to a claim carry nothing that
    // is read here: they lead to a fresh CollectorsAsk, so state_ is replaced whole by showState
    // and never patched in part.
    void init() override {
        open("ActiveCollectView");
        letFly();
        tabs_.addTabs(*this, uiTexts("COLLECT_PAGES"));
        tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
        // The list is handed over once. Later showState puts a new reply into state_ and calls
        // reload, without a second setList, so the rows have to come from this member and not from
        // a local copy of a reply.
        find<TableView>("ranks")->setList(state_.ranking, [](Node& row, const Collector& one) {
            showRankRow(row, {.place = one.ranking, .name = one.roleName, .value = toText(one.value)});
        });
        find("prizes")->onTap([this] { mgr::ViewMgr().showView(view::COLLECTAWARDVIEW, state_); });
        // The rank is worked out at the tap, from the reply that came last, and not when the
        // button is wired up.
        find("claim")->onTap([this] { request(CollectorsClaimAsk{CollectorsClaimAsk::prize, prizeOf(state_), 0}); });
        hear(&ActiveCollectView::showState);
        hear<CollectorsClaimReply>([](const auto&) { request(CollectorsAsk{}); });
        tabs_.initClick(1);
        ask(CollectorsAsk{});
    }

private:
    enum Page { item = 1, ranking, exchange };

    // Ranks up to 10 are sent as they are, anything beyond becomes 0: rank 3 asks for prize 3,
    // rank 25 for prize 0.
    static std::int32_t prizeOf(const CollectorsReply& state) {
        constexpr std::int32_t places = 10;
        return state.myRank <= places ? state.myRank : 0;
    }

    // They wander about, each in its own time.
    void letFly() {
        using namespace action;
        Node& sky = *find("sky");
        for (int at = 0; at < 9; ++at) {
            static constexpr const char* colors[] = {"7fe3ff", "ffd45e", "ff9ac8"};
            // Sizes repeat after four and colours after three, so among nine butterflies no two
            // share both. Number 3, for example, has size 90 and the first colour.
            auto* one = sky.add<Image>(text("sign:butterfly?size=", 48 + 14 * (at % 4), "&color=", colors[at % 3]));
            // The remainders scatter the homes without a random source, so they are the same each
            // time: number 3 starts at 73 + 40 = 113 and 81 + 30 = 111. The moduli also bound the
            // area, x below 600 and y below 360.
            const Point home{40.0F + static_cast<float>(at * 211 % 560), 30.0F + static_cast<float>(at * 137 % 330)};
            const float pace = 2.2F + 0.4F * static_cast<float>(at % 5), wide = at % 2 ? 70.0F : -60.0F;
            one->setPosition(home);
            // The three moves add up to nothing: wide less two halves of it, and 34 + 26 - 60.
            // Each round therefore ends at home. If one of them is changed alone, the butterfly
            // drifts a little further with each repeat and leaves the sky in the end.
            one->run(forever(
                sequence(moveBy(pace, {wide, 34}), moveBy(pace, {wide / -2, 26}), moveBy(pace, {wide / -2, -60}))));
            // Runs beside the flight as an action of its own: the width shrinks to 0.45 and grows
            // back in 0.32 seconds, which looks like beating wings.
            one->run(forever(sequence(scaleTo(0.16F, 0.45F, 1), scaleTo(0.16F, 1, 1))));
        }
    }

    bool choose(int page) {
        // The ranking page owns two nodes, the board and the prizes, hence pairs and not a map
        // from page to node.
        for (const auto& [name, at] :
             {std::pair{"catch", item}, {"board", ranking}, {"prizes", ranking}, {"frame", exchange}})
            find(name)->setVisible(at == page);
        return true;
    }

    // Reads state_, so a new reply must be stored there before anything asks for the phase.
    bool isSearching() const { return state_.dropLeftTime > 0; }

    // Redraws the page from one reply. Two counts are kept apart: myCollectNum is what is ranked
    // and what allows a claim, curPackNum is what exchanges are paid with.
    void showState(const CollectorsReply& reply) {
        state_ = reply;
        // When catching ends the state is asked for again, and that reply, with no dropLeftTime,
        // turns the page to claiming and exchanging.
        if (isSearching()) lasts(reply.dropLeftTime, [] { request(CollectorsAsk{}); });
        else lasts(reply.leftTime, uiText("COLLECT_16"));
        find<Label>("promise")->setText(uiText(isSearching() ? "COLLECT_4" : "COLLECT_4_OVER"));
        find("sky")->setVisible(isSearching());
        tell(uiText("COLLECT_2", {reply.curPackNum, reply.myCollectNum}));
        showItem(*find("butterfly"), conf::Item().look(reply.dropId, reply.curPackNum));
        showItemName(*find<Label>("what"), reply.dropId);
        find<TableView>("ranks")->reload(true);
        showRankRow(*find("own"), {.place = reply.myRank,
                                   .head = cache::Player().getHead(),
                                   .name = cache::Player().getName(),
                                   .value = toText(reply.myCollectNum)});
        auto* claim = find<Button>("claim");
        // Offered once catching is over, and just to those who caught something. After the claim
        // it stays visible but disabled, with the other title.
        claim->setVisible(!isSearching() && reply.myCollectNum > 0);
        claim->setEnabled(reply.myRankAwardSign == 0);
        claim->setTitle(uiText(reply.myRankAwardSign == 0 ? "HSUI_DESC1" : "HSUI_DESC2"));
        listExchanges();
    }

    void listExchanges() {
        std::vector<RewardRow> rows;
        for (const CollectorsExchangeRow& row : exchanges_) {
            // An id that exchMap lacks counts with the full limit_num. Below zero the row is left
            // out, at zero it is shown as taken, above zero it can be used.
            const std::int32_t left = valueOf(state_.exchMap, row.id, row.limit_num);
            if (left < 0) continue;
            // The button keeps a reference to the row, which holds because exchanges_ is a member
            // and not a local table. The number left is copied, and is renewed when the next reply
            // redraws the rows.
            rows.push_back({.caption = text(uiText("RICH_RANK_DESC19"), left),
                            .note = uiText("COLLECT_13", {row.need_con.amount}),
                            .items = row.itemList,
                            .state = left > 0 ? RewardRow::ready : RewardRow::taken,
                            .button = uiText("COLLECT_5"),
                            .take = [this, &row, left] { askHowOften(row, left); }});
        }
        showRows(std::move(rows), RewardRows::asGiven);
    }
    // Rows look ready while butterflies are still being caught, so the phase is checked here, then
    // whether one exchange can be paid. With a price of 5, 12 held and 3 left, the dialog is
    // opened with just these three numbers. The item list must not be empty, as its first entry is
    // shown.
    void askHowOften(const CollectorsExchangeRow& row, std::int32_t left) const {
        if (isSearching()) return G_TipsOfstr(uiText("COLLECT_15"));
        if (state_.curPackNum < row.need_con.amount) return G_TipsOfstr(uiText("COLLECT_21"));
        const ItemEntry& thing = row.itemList.front();
        mgr::ViewMgr().showView(view::PLURAL_BUY_TIPSVIEW,
                                AmountWanted{.mId = thing.mId,
                                             .amount = thing.amount,
                                             .price = row.need_con.amount,
                                             .myprices = state_.curPackNum,
                                             .maxcount = left,
                                             .figure_icon = "sign:butterfly?size=28&color=7fe3ff",
                                             .text = uiText("COLLECT_6"),
                                             .surestr = uiText("COLLECT_5"),
                                             .sure = [id = row.id](std::int32_t times) {
                                                 request(CollectorsClaimAsk{CollectorsClaimAsk::exchange, id, times});
                                             }});
    }

    CollectorsReply state_;
    Table<CollectorsExchangeRow> exchanges_;
    PageButton tabs_;
};

}  // namespace

VIEW(ACTIVECOLLECTVIEW, ActiveCollectView)
