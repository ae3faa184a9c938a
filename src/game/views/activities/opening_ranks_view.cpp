// The first seven days of a server: who stands on the steps, ranking by ranking, and a target in each.
#include "game/common/dialogs.hpp"
#include "game/common/format.hpp"
#include "game/common/head_code.hpp"
#include "game/common/tips.hpp"
#include "game/conf/item_conf.hpp"
#include "game/conf/title_conf.hpp"
#include "game/screens/opening_ranks.hpp"
#include "game/things/standing_figure.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/item_cell.hpp"
#include "game/widgets/page_button.hpp"
#include "game/widgets/parts.hpp"
#include "message/opening_ranks.hpp"
#include "platform/calendar.hpp"

namespace {

// Shows who leads in the opening rankings, page by page, together with the player's own standing
// and a target with a gift. page_ is the ranking looked at and now_ the one running; both are 0
// until the first reply. Choosing a tab or taking a gift ends in an OpeningRanksAsk, and setData
// decides whether its reply still fits before drawing. That same reply may reveal that the next
// ranking has begun.
ACTIVITY(3020, {view::SEVENDAYSRANK, countOf<property_index::KAIFURANK_RED>})

class SevenDaysRank : public ActivityPage {
public:
    void init() override {
        constexpr std::int32_t rules = 43;
        open("SevenDaysRank");
        find("rules")->onTap([] { showRules(rules); });
        find("take")->onTap([this] { request(OpeningTargetAsk{page_}); });
        tabs_.addTabs(*this, uiTexts("SEVENDAY_PAGES"));
        tabs_.setBtnCallBack([this](int page, bool) { return choose(page); });
        hear(&SevenDaysRank::setData);
        hear<OpeningTargetReply>([this](const auto&) { request(OpeningRanksAsk{page_}); });
        // Draws the empty steps from a default reply, so the page isn't left with the layout's own
        // contents while the first answer is on its way.
        showPage({});
        ask([this] { request(OpeningRanksAsk{page_}); });
    }

private:
    bool choose(int page) {
        // Rankings that haven't begun are refused, and the false is handed back to the tabs.
        // Before the first reply now_ is 0, so numbered pages are refused too.
        if (page > now_) {
            G_TipsOfstr(uiText("SEVENDAY_1"));
            return false;
        }
        page_ = page;
        request(OpeningRanksAsk{page_});
        return true;
    }

    void setData(const OpeningRanksReply& reply) {
        if (page_ != 0 && reply.reqType != page_) return;  // he has gone on
        // The running page is updated first and its old value kept, because the test below needs
        // both.
        const std::int32_t before = std::exchange(now_, openingPageOn(reply.curDay));
        // Say he looks at page 2 while it runs and the reply says 3 runs now: page_ goes back to 0
        // and the server is asked without a page, so its answer picks one. If he looks at an older
        // page, he is left there.
        if (page_ != 0 && page_ == before && now_ > before) {  // the next one has begun while he looks
            page_ = 0;
            return request(OpeningRanksAsk{});
        }
        // Matters when page_ was 0: the page the server chose becomes the current one.
        page_ = reply.reqType;
        tabs_.setSelectButton(page_);
        showTime(reply.leftTime);
        showPage(reply);
    }
    // The last hours are called out.
    void showTime(std::int64_t left) {
        constexpr std::int64_t lastHours = 2 * anHour;
        const std::function<void()> again = [this] { request(OpeningRanksAsk{page_}); };
        // With 3 hours left, 1 hour is counted and then the state is asked for again; that reply
        // falls into the last two hours and gets the caption.
        if (left > lastHours) lasts(left - lastHours, again);
        else if (page_ == openingPages) lasts(left, uiText("ACTIVE_TEXT82"));
        else lasts(left, again, uiText("ACTIVE_TEXT82"));
    }

    void showPage(const OpeningRanksReply& reply) {
        const OpeningRankRow* page = pages_.find(reply.reqType);
        find("target")->setVisible(page);
        // The steps are drawn before the return below, so they appear even when the reply names no
        // known ranking.
        for (std::int32_t place = 1; place <= 3; ++place) showPlace(*find(text("place_", place)), reply, place);
        showIf(page && page->titleId, *find("honour"));
        if (!page) return;
        if (page->titleId) find<Image>("honour_icon")->setPicture(conf::Title().getIcon(page->titleId));
        const OwnOpeningPlace& own = reply.myRankVo;
        const std::string value = G_transFormMoney_w(own.value);
        // A ranking that has ended gets a closing text; otherwise the text depends on whether the
        // player is placed, since a ranking of 0 means he isn't.
        tell(reply.reqType < now_ ? uiText("SEVENDAY_OVER")
             : own.ranking > 0    ? uiText("SEVENDAY_MINE", {page->desc, value, own.ranking})
                                  : uiText("SEVENDAY_MINE_0", {page->desc, value}));
        find<Label>("wanted")->setText(uiText("SEVENDAY_TARGET", {page->desc, G_transFormMoney_w(page->target)}));
        // The smaller value caps the bar: 150 of 200 gives 75 percent, and 300 of 200 gives 100.
        find<ProgressBar>("bar")->setPercent(100 * static_cast<float>(std::min(own.value, page->target)) /
                                             static_cast<float>(page->target));
        find<Label>("done")->setText(text(value, "/", G_transFormMoney_w(page->target)));
        for (std::size_t at = 0; at < page->target_award.size(); ++at) {
            const ItemEntry& gift = page->target_award[at];
            showItem(*find(text("gift_", at + 1)), conf::Item().look(gift.mId, gift.amount));
        }
        const bool isTaken = reply.targetSign > 0;
        auto* button = find<Button>("take");
        // The gift can be taken once, and only when the player's value reaches the target; a taken
        // one gets its own title.
        button->setEnabled(!isTaken && own.value >= page->target);
        button->setTitle(uiText(isTaken ? "HSUI_DESC2" : "HSUI_DESC1"));
    }
    void showPlace(Node& step, const OpeningRanksReply& reply, std::int32_t place) const {
        // Places count from 1 and the list from 0. A place beyond the end of the list is drawn
        // vacant, with a default OpeningPlace whose name is replaced by a set text.
        const bool isHeld = place <= std::ssize(reply.rankList);
        const OpeningPlace who = isHeld ? reply.rankList[static_cast<std::size_t>(place) - 1] : OpeningPlace{};
        Node& figure = *step.find("figure");
        // Cleared even when nobody follows, so that a former leader doesn't stay on a vacant step.
        figure.removeChildren();
        if (isHeld) {
            const std::int64_t head = headByName(who.roleName, who.sex);
            auto person = StandingFigure::ofPlayer(head, static_cast<int>(figure.size().width));
            person->setPosition({figure.size().width / 2, 0});
            figure.addChild(person);
        }
        step.find<Label>("name")->setText(isHeld ? who.roleName : uiText("RES_GG_70"));
        step.find<Label>("value")->setText(G_transFormMoney_w(who.value));
        // Awards are keyed by ranking and place together; where no row exists the prize is hidden.
        // Of an award's items the first is shown.
        const OpeningAwardRow* award = awards_.find(OpeningAwardRow::idOf(reply.reqType, place));
        step.find("prize")->setVisible(award);
        if (award) showReward(*step.find("prize"), award->awards.front());
    }

    Table<OpeningRankRow> pages_;
    Table<OpeningAwardRow> awards_;
    std::int32_t page_{}, now_{};  // that he looks at, and the one that runs; 0: not told yet
    PageButton tabs_;
};

}  // namespace

VIEW(SEVENDAYSRANK, SevenDaysRank)
