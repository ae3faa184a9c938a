// Diamonds that are frozen for a while and come out as more.
#include "game/common/format.hpp"
#include "game/common/tips.hpp"
#include "game/screens/diamond_ice.hpp"
#include "game/views/activities/activity_page.hpp"
#include "game/widgets/countdown.hpp"
#include "game/widgets/parts.hpp"
#include "message/diamond_ice.hpp"

namespace {

// Shows what the next exchange of diamonds costs and yields, and how long it is until it can be
// made. The page asks for the state when it opens, and setData fills everything from the reply:
// the sums of two days, the offer and the wait. The exchange button only sends a request, and the
// page changes when the answer arrives. When a wait runs out, the state is asked for again.
ACTIVITY(1019, {view::ACTIVETIANZS})

class Active_tianZS : public ActivityPage {
public:
    void init() override {
        open("Active_tianZS");
        tell(uiText("RES_RES_85"));
        find("exchange")->onTap([] { request(DiamondIceExchangeAsk{}); });
        hear(&Active_tianZS::setData);
        ask(DiamondIceAsk{});
        lastsAsPlanned();
    }

private:
    void setData(const DiamondIceReply& reply) {
        // yield_ still holds the offer just exchanged here, so the tip has to come before
        // showOffer overwrites it.
        if (reply.type == DiamondIceReply::exchanged) G_TipsOfstr(uiText("RES_RES_91", {yield_}));
        const DiamondIceRow *today = days_.find(reply.day), *tomorrow = days_.find(std::int64_t{reply.day} + 1);
        if (!today) return;
        find<Label>("today")->setText(toText(today->sum()));
        find("tomorrowLine")->setVisible(tomorrow != nullptr);
        if (tomorrow) find<Label>("tomorrow")->setText(text(tomorrow->sum(), "!"));

        const auto number = static_cast<std::size_t>(reply.count);
        // The count indexes today's offers. With three of them, counts 0 to 2 show one of today's,
        // and count 3 shows the first of tomorrow's, or the end if there is no tomorrow.
        const bool isLeft = number < today->costStatus.size();
        const bool isOver = !isLeft && !tomorrow;
        for (const char* part : {"offer", "exchange"}) find(part)->setVisible(!isOver);
        find("over")->setVisible(isOver);
        if (isOver) return showText(*this, "waits", "");
        showOffer(isLeft ? today->costStatus[number] : tomorrow->costStatus.front());
        showWait(reply.remainTime);
    }
    void showOffer(const std::vector<std::int64_t>& time) {
        yield_ = time.at(1);
        find<Label>("price")->setText(toText(time.at(0)));
        find<Label>("yield")->setText(toText(yield_));
    }
    void showWait(std::int64_t seconds) {
        find<Button>("exchange")->setEnabled(seconds <= 0);
        find("light")->setVisible(seconds <= 0);
        auto& label = *find<Label>("waits");
        // The old countdown must stop first, because a reply without a wait returns below before a
        // new one is started.
        stopCountDown(label);
        showText(*this, "waits", "");
        if (seconds <= 0) return;
        label.setVisible(true);
        countDown(label, {.seconds = seconds,
                          .over = [] { request(DiamondIceAsk{}); },
                          .write = [](auto left) { return uiText("RES_RES_89") + G_getTimeStr(left); }});
    }

    Table<DiamondIceRow> days_;
    std::int64_t yield_{};  // of what is offered
};

}  // namespace

VIEW(ACTIVETIANZS, Active_tianZS)
