#pragma once
// A player of the bare game server, over the days of its activities.
#include "message/mail.hpp"
#include "platform/calendar.hpp"
#include "support/on_server.hpp"

class OnEventDays : public OnServer {
protected:
    OnEventDays() { caller.replyTo<RoleLoginReply>(RoleLoginAsk{}); }

    void pass(int days) { wait(days * aDay); }
    void wait(std::int64_t seconds) {
        engine.setWallTime(engine.wallTime() + static_cast<double>(seconds));
        caller.replyTo<HeartbeatReply>(HeartbeatAsk{});
    }
    void waitForClock(std::int64_t hour, std::int64_t minute = 0) {  // the next time that it shows this
        const std::int64_t now = secondOfDay(GameServer::now()), then = hour * anHour + minute * aMinute;
        wait(then > now ? then - now : then - now + aDay);
    }
    template <class Reply, class Ask>
    Reply told(const Ask& ask) {
        return caller.replyTo<Reply>(ask).template as<Reply>();
    }
    template <class Reply, class Ask>
    int fault(const Ask& ask) {
        return caller.replyTo<Reply>(ask).status;
    }
    // What he was sent under this title.
    std::vector<MailRecord> letters(std::string_view title) {
        auto all = told<MailListReply>(MailListAsk{.pateCount = 100, .stype = mail::news, .pageIndex = 1}).mailInfos;
        std::erase_if(all, [=](const MailRecord& one) { return one.titleStr != title; });
        return all;
    }
    // As the client sees it, once the last answer is through.
    std::int64_t mark(std::int32_t property) {
        caller.replyTo<HeartbeatReply>(HeartbeatAsk{});
        return player.property(property);
    }
};
