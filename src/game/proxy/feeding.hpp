#pragma once
// What spirit gear is fed, press by press. Quick presses are gathered and go out together, each batch for one piece and
// one thing. Until the server has answered, a piece is shown as it will be; and what was shown comes true, also when
// the screen closes or the line is lost meanwhile.
#include <deque>

#include "game/base/announce.hpp"
#include "message/gear.hpp"
#include "message/rules/gear.hpp"
#include "platform/timers.hpp"

struct FeedingCaughtUp {};  // after a lost line: now it is known what is left of each thing

class Feeding : Hearer {
public:
    Feeding();

    void press(const PackItem& piece, const Polish& with);
    void flush();  // without waiting for more presses
    void answered(const RefineAsk& asked, bool refused);

    PackItem shown(const PackItem& piece) const;  // as it will be
    std::int64_t held(ItemId polish) const;       // without what has been pressed

private:
    struct Batch {
        std::int32_t piece{};  // where it is worn
        Polish with;
        std::int32_t count{};
        std::int64_t reaches{};  // all the experience that is in the piece then
        bool sent{};
    };

    void send(Batch& batch);
    void catchUp();
    const Batch* lastOf(const PackItem& piece) const;

    std::deque<Batch> batches_;  // in the order of the answers; at the end the one that is gathered
    Timer gathering_, catchingUp_;
};
